/*
 * Chooses the big words shown for hits that bring runs and for late changes of pitcher or batter.
 * Of looks at the current play and leaves hits to OfHit, which builds on NewsOf, the judgement of
 * how runs change the lead. Commentary uses NewsOf too, at the later play that brings the runs in,
 * so it must work for both moments.
 */
using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>What runs make of the score.</summary>
enum ScoreNews
{
    /// <summary>The same side leads as before.</summary>
    None,
    /// <summary>
    /// The alias is the word that OfHit puts in front of 弾, 打 and the like.
    /// </summary>
    [Alias("先制")] First,
    [Alias("同点")] Level,
    [Alias("逆転")] Turned,
    [Alias("勝ち越し")] Ahead,
    [Alias("サヨナラ")] Winning,
}

/// <summary>The words that great moments have on the field in place of the usual ones; without them the client has its own.</summary>
static class Lettering
{
    public static string Of(MatchStory story)
    {
        var play = story.Now;
        // At both changes inning 8 is the ninth. A negative lead puts the closer's side ahead,
        // while the pinch hitter's side is level or behind.
        return play.Kind switch
        {
            PlayKind.Hit => OfHit((eHitTypeCode)play.HitType, NewsOf(story), story.RunsToCome),
            PlayKind.PitcherChange when play.Inning == 8 && play.Substitute == Lineup.Closer && story.Lead < 0 => "守護神登場！",
            PlayKind.PinchHitter when play.Inning == 8 && story is { Lead: <= 0, PinchHitters: 0 } => "最後の切り札！",
            _ => "",
        };
    }

    public static ScoreNews NewsOf(MatchStory story)
    {
        // At a hit the runs are still to come; at a Runs play they are in the play itself.
        var (before, runs) = (story.Lead, story.Now.Kind == PlayKind.Runs ? story.Now.Runs : story.RunsToCome);
        var after = before + runs;
        // One behind, two runs give +1 and Turned, or Winning in the bottom of the ninth. A side
        // that led already or stays behind makes no news.
        return runs == 0 || before > 0 || after < 0 ? ScoreNews.None
            : after == 0 ? ScoreNews.Level
            : story.Now is { Inning: 8, Bottom: true } ? ScoreNews.Winning
            : before < 0 ? ScoreNews.Turned
            : story.Runs(0) == 0 ? ScoreNews.First : ScoreNews.Ahead;
    }

    static string OfHit(eHitTypeCode hit, ScoreNews news, int runs)
    {
        if (runs == 0 || hit is <= eHitTypeCode.ERR_RF or eHitTypeCode.HBP)
            return "";
        var isWon = news == ScoreNews.Winning;
        if (hit == eHitTypeCode.BB)
            return isWon ? "サヨナラ！" : "押し出し！";
        // Four runs from three behind give 逆転満塁弾！, while a solo home run without news gives
        // nothing.
        if (hit is >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF)
            return runs == 4 ? isWon || news == ScoreNews.Turned ? $"{news.GetAlias()}満塁弾！" : "満塁ホームラン！"
                : news != ScoreNews.None ? $"{news.GetAlias()}弾！" : runs == 3 ? "スリーラン！" : runs == 2 ? "ツーラン！" : "";
        // Walks and home runs have returned by now, so the two limits are enough to tell singles,
        // doubles and triples apart.
        var kind = hit < eHitTypeCode.DOUBLE_LF ? "打" : hit < eHitTypeCode.TRIPLE_LF ? "二塁打" : "三塁打";
        return isWon ? "サヨナラ！" : news != ScoreNews.None ? $"{news.GetAlias()}{kind}！" : kind == "打" ? "タイムリー！" : $"適時{kind}！";
    }
}
