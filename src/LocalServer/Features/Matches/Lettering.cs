using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>The words that great moments have on the field in place of the usual ones; without them the client has its own.</summary>
static class Lettering
{
    public static string Of(MatchStory story)
    {
        var play = story.Now;
        return play.Kind switch
        {
            PlayKind.Hit => OfHit((eHitTypeCode)play.HitType, NewsOf(story), story.RunsToCome),
            PlayKind.PitcherChange when play.Inning == 8 && play.Substitute == Lineup.Closer && story.Lead < 0 => "守護神登場！",
            PlayKind.PinchHitter when play.Inning == 8 && story.Lead <= 0 => "最後の切り札！",
            _ => "",
        };
    }

    /// <summary>What these runs make of the score; nothing, if the same side leads as before.</summary>
    public static string NewsOf(MatchStory story)
    {
        var (before, runs) = (story.Lead, story.Now.Kind == PlayKind.Runs ? story.Now.Runs : story.RunsToCome);
        var after = before + runs;
        return runs == 0 || before > 0 || after < 0 ? ""
            : after == 0 ? "同点"
            : story.Now is { Inning: 8, Bottom: true } ? "サヨナラ"
            : before < 0 ? "逆転"
            : story.Runs(0) == 0 ? "先制" : "勝ち越し";
    }

    static string OfHit(eHitTypeCode hit, string news, int runs)
    {
        if (runs == 0 || hit is <= eHitTypeCode.ERR_RF or eHitTypeCode.HBP)
            return "";
        if (hit == eHitTypeCode.BB)
            return news == "サヨナラ" ? "サヨナラ！" : "押し出し！";
        if (hit is >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF)
            return runs == 4 ? news is "サヨナラ" or "逆転" ? $"{news}満塁弾！" : "満塁ホームラン！"
                : news != "" ? $"{news}弾！" : runs == 3 ? "スリーラン！" : runs == 2 ? "ツーラン！" : "";
        var kind = hit < eHitTypeCode.DOUBLE_LF ? "打" : hit < eHitTypeCode.TRIPLE_LF ? "二塁打" : "三塁打";
        return news == "サヨナラ" ? "サヨナラ！" : news != "" ? $"{news}{kind}！" : kind == "打" ? "タイムリー！" : $"適時{kind}！";
    }
}
