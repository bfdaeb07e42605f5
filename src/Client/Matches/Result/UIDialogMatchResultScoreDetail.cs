/*
 * Shows the innings, the deciding pitchers, home runs, steals and player tables of one round, or a
 * notice in place of them. ShowRound is the centre: start, resume, a page turn and the reveal
 * button run it, and it asks the helper whether the score is open before SetData fills the parts.
 * The helper holds the current round, which goes back to the caller on closing.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>The box score of a round. Who has seen it knows the result, so the round counts as watched; one that is still a secret asks first.</summary>
public sealed class UIDialogMatchResultScoreDetail : UIDialog<UIDialogMatchResultScoreDetail, UIDialogMatchResultScoreDetail.Argument>
{
    public sealed class Argument : MatchResultArgument
    {
        /// <summary>Of all rounds; else those that were asked for last.</summary>
        public List<MatchResultResponseEntity>? Results;
    }

    Text m_Title = null!;
    RoundPages m_Rounds = null!;
    ScrollView m_Scroll = null!;
    SceneObject m_Secret = null!;
    Text m_SecretText = null!;
    MatchResultScoreLine m_AwayLine = null!, m_HomeLine = null!;
    MatchResultPitcherPick m_Win = null!, m_Save = null!, m_Lose = null!;
    MatchResultPickUpList m_HomeRuns = null!, m_StolenBases = null!;
    MatchResultPlayTeamData m_AwayPlayers = null!, m_HomePlayers = null!;

    MatchResultHelperBase _helper = null!;
    List<MatchResultResponseEntity> _results = [];

    MatchResultResponseEntity? Result => _results.Find(result => result.RoundCode == _helper.RoundCode);

    protected override void OnStart()
    {
        _helper = MatchResultHelperFactory.CreateHelper(Said);
        _results = Said.Results ?? [.. RegularSeriesDataModel.RegularResultDictionary.Values.Select(result => result.Value)];
        m_Title.Content = _helper.Title;
        m_Rounds.Setup(_helper.RoundCode, Said.Share, round =>
        {
            _helper.RoundCode = round;
            ShowRound();
        });
        ShowRound();
    }

    /// <summary>Back from the match, which has told everything.</summary>
    public override void OnResume()
    {
        base.OnResume();
        ShowRound();
    }

    public override void OnCloseCallback()
    {
        base.OnCloseCallback();
        Said.OnClickCloseCallback?.Invoke((int)_helper.RoundCode);
    }

    public void OnClickInGameButtonCallback()
    {
        if (Result is { } result)
            _helper.TransitionToInGame(result.MatchId);
    }

    public void OnClickRevealButtonCallback()
    {
        // The order matters: ShowRound reads IsScoreOpen anew, so the round has to be recorded as
        // seen before it runs.
        _helper.RecordBrowseHistory();
        ShowRound();
    }

    void ShowRound()
    {
        var isOpen = _helper.IsScoreOpen;
        m_Scroll.Owner.SetActive(isOpen);
        m_Secret.SetActive(!isOpen);
        m_SecretText.Content = $"第{(int)_helper.RoundCode + 1}戦はまだ観ていません";
        // Drops the scroll position left by the round before.
        m_Scroll.ContentPosition = default;
        if (isOpen)
            SetData();
    }

    void SetData()
    {
        if (Result is not { } result)
            return;
        var (away, home) = (result.AwayMatchTeamResult, result.HomeMatchTeamResult);
        var (awayInnings, homeInnings) = (result.MatchScoreBoard.AwayScoreList, result.MatchScoreBoard.HomeScoreList);
        m_AwayLine.SetData(away, [.. awayInnings.Select(runs => $"{runs}")], awayInnings.Sum());
        m_HomeLine.SetData(home, HomeInnings(awayInnings, homeInnings), homeInnings.Sum());

        m_Win.SetData(result, result.WinUniquePlayerId);
        m_Save.SetData(result, result.SaveUniquePlayerId);
        m_Lose.SetData(result, result.LoseUniquePlayerId);
        m_HomeRuns.SetData([away, home], player => player.HrList);
        m_StolenBases.SetData([away, home], player => player.SbList);

        m_AwayPlayers.SetData(away, result);
        m_HomePlayers.SetData(home, result);
        // Filling the tables is itself what records the round, also when the score was open
        // without the reveal button. With no result the method has returned above and nothing is
        // recorded.
        _helper.RecordBrowseHistory();
    }

    /// <summary>From the ninth inning on, a home team that leads does not bat, and stops as soon as it leads.</summary>
    public static List<string> HomeInnings(List<int> away, List<int> home)
    {
        const int last = 9;
        // visitors is the away side's final sum, total the home runs so far.
        var (visitors, total) = (away.Sum(), 0);
        var texts = new List<string>();
        foreach (var (inning, runs) in home.Index())
        {
            // Checked before this inning's runs are added: with the home side 4 to 3 ahead after
            // eight innings, a ninth entry becomes X whatever its runs are.
            var hasLed = inning + 1 >= last && total > visitors;
            total += runs;
            // Here the lead came in this inning: at 3 to 3 after eight, one run in the ninth makes
            // 1X. A home side still level or behind gets the plain number, as do all innings
            // before the ninth.
            texts.Add(hasLed ? "X" : inning + 1 >= last && total > visitors ? $"{runs}X" : $"{runs}");
        }
        return texts;
    }
}
