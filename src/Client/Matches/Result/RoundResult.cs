/*
 * Fills one cell for a round and remembers what the dialog will need when it is tapped. Both
 * SetResult overloads reduce their data to a result code, hand it to Show for the texts, and build
 * arg; one must run before a tap, because OnResultButtonCallback decides by that code and opens
 * the dialog with arg. Rounds not yet finished only raise a toast, and practice rounds request
 * their scores first.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>The cell of one round: how it ended, or question marks until it has been watched. A tap opens the series there.</summary>
public sealed class RoundResult : Component
{
    const string Amber = "#FFD940";

    Text m_RoundNum = null!, m_Score = null!;
    /// <summary>Its states are the result codes.</summary>
    CompositeToggle m_ResultToggle = null!;

    public eMatchResultCode resultCode { get; private set; }
    public UIDialogMatchResult.Argument? arg { get; private set; }

    /// <summary>A round between members of the club.</summary>
    public void SetResult(bool scoreOpenFlag, eRoundCode roundCode, ClubPracticeMatchEntity matchResult, Action<int>? closeCallback = null)
    {
        var round = roundCode switch
        {
            eRoundCode.ROUND_1 => matchResult.firstRoundResult,
            eRoundCode.ROUND_2 => matchResult.secondRoundResult,
            _ => matchResult.thirdRoundResult,
        };
        // The cell takes the home view only if the own team is at home; otherwise it takes the
        // away view, and VsTeamId below is the home team.
        var isHome = matchResult.homeTeamId == TeamDataModel.TeamId;
        Show(roundCode, scoreOpenFlag ? Compare(round.homeR, round.awayR, isHome) : eMatchResultCode.AFTER,
            round.homeR, round.awayR, isHome);
        arg = new()
        {
            MatchType = eMatchTypeCode.PRACTICE, roundCode = roundCode, SeriesId = matchResult.seriesId,
            VsTeamId = isHome ? matchResult.awayTeamId : matchResult.homeTeamId, OnClickCloseCallback = closeCallback,
        };
    }

    /// <summary>A round of a league or a tournament, as the home or the away side sees it.</summary>
    public void SetResult(
        bool scoreOpenFlag, eRoundCode roundCode, RegularSeriesInfoResponseEntity matchResult, long leagueId,
        eLeagueRankCode leagueRankCode, bool isOtherTeam, bool isHome, eMatchTypeCode matchTypeCode, Action<int>? closeCallback = null)
    {
        // The list is indexed by the round code, so it must hold an entry for the round asked for.
        var round = matchResult.RegularMatchSimpleResultList[(int)roundCode];
        // The series status decides first. A series still marked BEFORE is split by the clock:
        // once the round's PlayBallDateTime is reached, it shows as DURING. For statuses other
        // than these two the score is compared only if scoreOpenFlag is set; otherwise AFTER hides
        // it.
        Show(roundCode, matchResult.MatchStatusCode switch
        {
            eMatchStatusCode.INVALID => eMatchResultCode.BEFORE,
            eMatchStatusCode.BEFORE => ApiTimeUtil.Now < round.PlayBallDateTime ? eMatchResultCode.BEFORE : eMatchResultCode.DURING,
            _ => scoreOpenFlag ? Compare(round.HomeR, round.AwayR, isHome) : eMatchResultCode.AFTER,
        }, round.HomeR, round.AwayR, isHome);
        arg = new()
        {
            MatchType = matchTypeCode, roundCode = roundCode, SeriesId = matchResult.Series,
            Season = matchResult.Season, Week = matchResult.Week,
            LeagueId = leagueId, LeagueRankCode = leagueRankCode, OnClickCloseCallback = closeCallback, isOtherTeamMatch = isOtherTeam,
        };
    }

    public void OnResultButtonCallback()
    {
        switch (resultCode)
        {
            case eMatchResultCode.DURING:
                UIToast.instance.ShowToast("試合中です");
                break;
            case eMatchResultCode.BEFORE:
                UIToast.instance.ShowToast("試合開始前です");
                break;
            // Reached only by codes other than DURING and BEFORE. Opening waits for the answer to
            // the score request, and is skipped if OrNull yields null by then.
            case var _ when arg is { MatchType: eMatchTypeCode.PRACTICE } practice:
                MatchScoreRequestPacket.RequestPractice(practice.VsTeamId, practice.SeriesId, _ => this.OrNull()?.Open());
                break;
            default:
                Open();
                break;
        }
    }

    void Open() => UIDialogMatchResult.Open(arg);

    /// <summary>The home team's runs come first; those of the side that the cell speaks for are in amber.</summary>
    void Show(eRoundCode roundCode, eMatchResultCode result, int homeR, int awayR, bool isHome)
    {
        resultCode = result;
        m_ResultToggle.indexValue = (int)result;
        m_RoundNum.Content = $"{(int)roundCode + 1}";
        m_Score.Content = result switch
        {
            eMatchResultCode.WIN or eMatchResultCode.LOSE or eMatchResultCode.DRAW => isHome
                ? $"<color={Amber}>{homeR}</color> - {awayR}"
                : $"{homeR} - <color={Amber}>{awayR}</color>",
            eMatchResultCode.BEFORE or eMatchResultCode.DURING => "-",
            eMatchResultCode.AFTER => "? - ?",
            _ => "",
        };
    }

    /// <summary>
    /// The two truths are compared with each other: at 3 to 5 the home side does not lead, so
    /// isHome true gives LOSE and isHome false gives WIN. The draw must be sorted out first, or it
    /// would count as a win for the away side.
    /// </summary>
    static eMatchResultCode Compare(int homeR, int awayR, bool isHome) =>
        homeR == awayR ? eMatchResultCode.DRAW
        : homeR > awayR == isHome ? eMatchResultCode.WIN
        : eMatchResultCode.LOSE;
}
