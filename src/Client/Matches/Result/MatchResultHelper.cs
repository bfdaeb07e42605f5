using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>Which series the dialogs of results show, and where they begin.</summary>
public abstract class MatchResultArgument : UIArgument
{
    public eMatchTypeCode MatchType;
    public long SeriesId;
    /// <summary>The round that shows first.</summary>
    public eRoundCode roundCode;
    /// <summary>When the dialog closes, with the round that it then showed.</summary>
    public Action<int>? OnClickCloseCallback;
    /// <summary>One shared round, without the others of its series.</summary>
    public bool Share;
    public long LeagueId;
    public eLeagueRankCode LeagueRankCode;
    public int Season, Week;
}

/// <summary>
/// What the kinds of matches do in their own ways: each dialog of results asks one of these. It also holds the round shown.
/// </summary>
public abstract class MatchResultHelperBase(eRoundCode roundCode)
{
    public eRoundCode RoundCode { get; set; } = roundCode;
    public abstract string Title { get; }
    /// <summary>What has not been watched keeps its score.</summary>
    public abstract bool IsScoreOpen { get; }

    public abstract void RequestMatchScore(Action onSuccess);
    /// <summary>Tells the own club's chat.</summary>
    public virtual void ShareMatchResult(long matchId, Action onSuccess) { }
    /// <summary>Fetches the account of the match and goes to watch it.</summary>
    public abstract void TransitionToInGame(long matchId);
    /// <summary>The round counts as watched from now on.</summary>
    public virtual void RecordBrowseHistory() { }

    protected void Record(eMatchTypeCode type, long seriesId)
    {
        if (MatchResultReadData.GetRead(type, seriesId, RoundCode))
            return;
        MatchResultReadData.SetRead(type, seriesId, RoundCode);
        MatchResultReadData.Apply(type);
    }

    protected static void ReqScreenInGame()
    {
        UIInteractionManager.HideIntraction();
        UIManager.ReqScreen<UIScreenInGame>();
    }
}

public static class MatchResultHelperFactory
{
    public static MatchResultHelperBase CreateHelper(MatchResultArgument said)
    {
        var series = said as UIDialogMatchResult.Argument;
        return said.MatchType switch
        {
            eMatchTypeCode.REGULAR => new RegularMatchResultHelper(said, series is { isOtherTeamMatch: true }),
            eMatchTypeCode.PRACTICE => new PracticeMatchResultHelper(said, series?.VsTeamId ?? 0, series is { isRequestPractice: true }),
            eMatchTypeCode.TUTORIAL => new TutorialMatchResultHelper(said),
            eMatchTypeCode.EC => new EcMatchResultHelper(said),
            _ => throw new ArgumentOutOfRangeException(nameof(said), said.MatchType, "不明なmatchTypeCode"),
        };
    }
}

public sealed class RegularMatchResultHelper(MatchResultArgument series, bool isOtherTeamMatch) : MatchResultHelperBase(series.roundCode)
{
    /// <summary>A match that the chat tells of comes without its league and season.</summary>
    public override string Title => series.Season < 1 ? "公式戦"
        : $"{ConvertFromDefine.GetLeagueRankName(series.LeagueRankCode)}リーグ {series.Season}シーズン {series.Week + 1}節";

    public override bool IsScoreOpen =>
        isOtherTeamMatch || MatchResultReadData.IsOpen(eMatchTypeCode.REGULAR, series.SeriesId, RoundCode);

    public override void RequestMatchScore(Action onSuccess) =>
        MatchScoreRequestPacket.RequestRegular(series.LeagueId, series.SeriesId, _ => onSuccess());

    public override void ShareMatchResult(long matchId, Action onSuccess) =>
        ClubShareRegularMatchRequestPacket.Request(matchId, series.LeagueId, _ => onSuccess());

    public override void TransitionToInGame(long matchId) => MatchDetailRequestPacket.RequestRegular(series.LeagueId, matchId, _ =>
    {
        Record(eMatchTypeCode.REGULAR, series.SeriesId);
        ReqScreenInGame();
    });

    /// <summary>
    /// The server counts for missions what has been watched. Whoever opens the last score knows as much, so it hears of that, too.
    /// </summary>
    public override void RecordBrowseHistory()
    {
        var wasSecret = SecretNumbers.IsSecret;
        Record(eMatchTypeCode.REGULAR, series.SeriesId);
        if (wasSecret && !SecretNumbers.IsSecret && RegularSeriesDataModel.LatestPlayed is { RegularMatchSimpleResultList: [.., var last] })
            new MatchDetailRequestPacket(series.LeagueId, last.MatchId) { isQuiet = true }.Request();
    }
}

/// <param name="isJustPlayed">Its scores stay hidden, whatever has been watched, until this dialog shows them.</param>
public sealed class PracticeMatchResultHelper(MatchResultArgument series, int vsTeamId, bool isJustPlayed)
    : MatchResultHelperBase(series.roundCode)
{
    public bool IsRequestPractice { get; private set; } = isJustPlayed;
    public override string Title => "練習試合";
    public override bool IsScoreOpen =>
        !IsRequestPractice && MatchResultReadData.IsOpen(eMatchTypeCode.PRACTICE, series.SeriesId, RoundCode);

    public override void RequestMatchScore(Action onSuccess) =>
        MatchScoreRequestPacket.RequestPractice(vsTeamId, series.SeriesId, _ => onSuccess());

    public override void ShareMatchResult(long matchId, Action onSuccess) =>
        ClubSharePracticeMatchRequestPacket.Request(matchId, vsTeamId, _ => onSuccess());

    public override void TransitionToInGame(long matchId)
    {
        // The series that was played last is still here.
        if (PracticeMatchDataModel.PracticeMatchRoundCollection is [var first, ..] && first.MatchDetailInfo.SeriesId == series.SeriesId)
        {
            PracticeMatchDataModel.FeedbackMatchDataModel(RoundCode);
            Watch();
        }
        else
            MatchDetailRequestPacket.RequestPractice(vsTeamId, matchId, _ => Watch());
    }

    public override void RecordBrowseHistory()
    {
        IsRequestPractice = false;
        Record(eMatchTypeCode.PRACTICE, series.SeriesId);
    }

    void Watch()
    {
        RecordBrowseHistory();
        ReqScreenInGame();
    }
}

/// <summary>Tournaments have no secrets.</summary>
public sealed class EcMatchResultHelper(MatchResultArgument series) : MatchResultHelperBase(series.roundCode)
{
    public override string Title => TournamentDataModel.EcSectionInfo.Value?.Name ?? "";
    public override bool IsScoreOpen => true;

    public override void RequestMatchScore(Action onSuccess) =>
        MatchScoreRequestPacket.RequestEc(series.LeagueId, series.SeriesId, _ => onSuccess());

    public override void TransitionToInGame(long matchId) =>
        MatchDetailRequestPacket.RequestEc(series.LeagueId, matchId, _ => ReqScreenInGame());
}

public sealed class TutorialMatchResultHelper(MatchResultArgument series) : MatchResultHelperBase(series.roundCode)
{
    public override string Title => "チュートリアル";
    public override bool IsScoreOpen => true;

    /// <summary>They came with the match.</summary>
    public override void RequestMatchScore(Action onSuccess) => onSuccess();

    public override void TransitionToInGame(long matchId)
    {
        TutorialDataModel.FeedbackMatchDataModel(RoundCode);
        ReqScreenInGame();
    }
}
