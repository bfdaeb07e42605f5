/*
 * Shows one round of a series at a time and lets the user watch, reveal, share or study it.
 * OnStart creates the helper, which holds the current round, and requests the scores; the answer
 * runs SetResultData, which copies the results and fills the page through SetTeamData. Turning to
 * a round sets the helper's RoundCode and runs SetTeamData again, so the teams shown follow from
 * that code and _results. Reveal uncovers a hidden score in steps, and Teach leads through the
 * buttons during the tutorial.
 */
using System.Collections;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>
/// A series, round by round: who won and with which players. A score stays a secret until its match was watched or it is revealed.
/// </summary>
public sealed class UIDialogMatchResult : UIDialog<UIDialogMatchResult, UIDialogMatchResult.Argument>
{
    public sealed class Argument : MatchResultArgument
    {
        /// <summary>A series between two other teams.</summary>
        public bool isOtherTeamMatch;
        public bool isRequestPractice;
        /// <summary>The opponent of a practice or tutorial series.</summary>
        public int VsTeamId;
    }

    Text m_Title = null!;
    Image m_Ballpark = null!;
    SceneObject m_Content = null!;
    RoundPages m_Rounds = null!;
    MatchResultTeam m_Home = null!, m_Away = null!;
    SceneObject m_WatchButton = null!, m_ScoreDetailButton = null!, m_ScoreRevealButton = null!, m_ShareButton = null!;
    List<MatchResultLineup> m_Lineups = [];

    MatchResultHelperBase _helper = null!;
    /// <summary>Of all rounds. Another dialog may fill the store with those of another series meanwhile.</summary>
    List<MatchResultResponseEntity> _results = [];

    /// <summary>
    /// Null until the scores have arrived, or if they hold no result for this round; callers then
    /// do nothing.
    /// </summary>
    MatchResultResponseEntity? Result => _results.Find(result => result.RoundCode == _helper.RoundCode);

    protected override void OnStart()
    {
        _helper = MatchResultHelperFactory.CreateHelper(Said);
        m_Content.SetActive(false);
        // Sharing goes to the club, so the button needs a club id above zero, and it stays hidden
        // for EC matches.
        m_ShareButton.SetActive(Said.MatchType != eMatchTypeCode.EC && TeamDataModel.TeamInfo.Value.ClubId.Value > 0);
        LoadAssetFile.LoadStadiumImageAsync(
            Said.MatchType == eMatchTypeCode.REGULAR ? Said.LeagueRankCode : TeamDataModel.TeamInfo.Value.LeagueRankCode.Value, m_Ballpark);
        // Setup does not call this callback, so the first round is filled only when the scores
        // arrive.
        m_Rounds.Setup(_helper.RoundCode, Said.Share, round =>
        {
            _helper.RoundCode = round;
            SetTeamData();
        });
        _helper.RequestMatchScore(() => this.OrNull()?.SetResultData());
        if (TutorialManager.IsTutorialId(eTutorialId.Image4_1))
            StartRoutine(Teach(eTutorialId.Text4_1));
    }

    void SetResultData()
    {
        _results = [.. RegularSeriesDataModel.RegularResultDictionary.Values.Select(result => result.Value)];
        m_Title.Content = _helper.Title;
        m_Content.SetActive(true);
        SetTeamData();
    }

    void SetTeamData()
    {
        // Without a result the page keeps what it showed before.
        if (Result is not { } result)
            return;
        var isLeague = Said.MatchType is eMatchTypeCode.REGULAR or eMatchTypeCode.TUTORIAL;
        // Runs are the sum of the innings. MatchResultCode is told from the home side, so the away
        // side gets it converted.
        m_Home.SetTeam(result.HomeMatchTeamResult, result.MatchScoreBoard.HomeScoreList.Sum(), result.MatchResultCode, isLeague);
        m_Away.SetTeam(
            result.AwayMatchTeamResult, result.MatchScoreBoard.AwayScoreList.Sum(),
            ConvertFromDefine.GetAwayResultCode(result.MatchResultCode), isLeague);
        foreach (var part in m_Lineups)
            part.Show(result.HomeMatchTeamResult, result.AwayMatchTeamResult);
        SetScoreOpenData();
    }

    void SetScoreOpenData()
    {
        var open = TutorialManager.IsTutorial() || _helper.IsScoreOpen;
        m_ScoreDetailButton.SetActive(open);
        m_ScoreRevealButton.SetActive(!open);
        m_Home.ShowScore(open);
        m_Away.ShowScore(open);
    }

    /// <summary>Back from the match, or from a dialog above.</summary>
    public override void OnResume()
    {
        base.OnResume();
        // IsScoreOpen may have changed while the match was watched. Before the scores arrive there
        // is nothing to open or hide.
        if (_results.Count > 0)
            SetScoreOpenData();
        if (TutorialManager.IsTutorialId(eTutorialId.Text4_4))
        {
            SetResultData();
            StartRoutine(Teach(eTutorialId.Text4_5));
        }
    }

    public override void OnCloseCallback()
    {
        base.OnCloseCallback();
        Said.OnClickCloseCallback?.Invoke((int)_helper.RoundCode);
        if (TutorialManager.IsTutorial())
            TutorialManager.Instance?.TutorialImageProcessing(eTutorialId.Image4_2, () =>
                TutorialManager.TutorialStepRequest(eTutorialStepCode.STEP5,
                    _ => UIFooter.instance.OnClickPageIcon((int)UIScreenHome.ePageId.League)));
    }

    // ---- buttons

    public void OnClickInGameButtonCallback()
    {
        if (Result is { } result)
            _helper.TransitionToInGame(result.MatchId);
    }

    public void OnClickScoreDetailAnimationButtonCallback() => StartRoutine(Reveal());

    /// <summary>The board turns over, one side after the other; only then it is said who has won.</summary>
    IEnumerator Reveal()
    {
        // The barrier condition stays for the whole sequence and is removed at its end under the
        // same name.
        UIBarrier.instance.AddCondition(nameof(Reveal), this);
        // Recorded before the first side turns, so the reveal does not depend on the animation
        // reaching its end.
        _helper.RecordBrowseHistory();
        m_ScoreRevealButton.SetActive(false);
        m_ScoreDetailButton.SetActive(true);
        yield return m_Away.TurnScore();
        yield return new WaitForSeconds(0.35f);
        yield return m_Home.TurnScore();
        yield return new WaitForSeconds(0.25f);
        m_Home.StampResult();
        m_Away.StampResult();
        // The own side's sound plays; if neither side is the own team, the away side's does.
        SoundManager.Instance?.Play((m_Home.isMyTeam ? m_Home : m_Away).resultSound);
        yield return new WaitForSeconds(0.3f);
        UIBarrier.instance.RemoveCondition(nameof(Reveal));
    }

    /// <summary>
    /// Hands over this dialog's _results so that both show the same series. On closing, the round
    /// reached there is taken back: ShowNumber sets it without a slide, and SetTeamData fills the
    /// teams and checks again whether the score is open.
    /// </summary>
    public void OnClickScoreDetailButtonCallback() => UIDialogMatchResultScoreDetail.Open(new()
    {
        MatchType = Said.MatchType, LeagueId = Said.LeagueId, SeriesId = Said.SeriesId, LeagueRankCode = Said.LeagueRankCode,
        Season = Said.Season, Week = Said.Week, Share = Said.Share, roundCode = _helper.RoundCode, Results = _results,
        OnClickCloseCallback = round =>
        {
            _helper.RoundCode = (eRoundCode)round;
            m_Rounds.ShowNumber(_helper.RoundCode);
            SetTeamData();
        },
    });

    public void OnClickShareButtonCallback()
    {
        if (Result is { } result)
            UIDialogCommon.Ask("確認", "この試合を球会にシェアしますか？", () =>
                _helper.ShareMatchResult(result.MatchId, () => UIDialogCommon.Tell("確認", "試合を球会にシェアしました")));
    }

    public void OnClickTeamButtonCallback(bool isHome)
    {
        var team = isHome ? m_Home : m_Away;
        // A tap on the own team does nothing, nor does one during the tutorial.
        if (!team.isMyTeam && !TutorialManager.IsTutorial())
            UIDialogTeamProfile.Open(team.teamId);
    }

    // ---- the tutorial

    /// <summary>Points at what to tap next, once the dialog has come up.</summary>
    IEnumerator Teach(eTutorialId lesson)
    {
        UIBarrier.instance.AddCondition("tutorial", this);
        // One frame passes before isTransitingSelf is first read, even if no transition is
        // running.
        yield return null;
        while (isTransitingSelf)
            yield return null;
        UIBarrier.instance.RemoveCondition("tutorial");
        switch (lesson)
        {
            case eTutorialId.Text4_1:
                Point(m_WatchButton, true, OnClickInGameButtonCallback);
                break;
            case eTutorialId.Text4_5 or eTutorialId.Text4_6:
                // Tapping turns to the next round and starts the following lesson: from Text4_5 to
                // Text4_6, then to Text4_7, which points at the close button. Adding one relies on
                // these three ids being consecutive.
                Point(m_Rounds.nextButton, false, () =>
                {
                    m_Rounds.Next();
                    StartRoutine(Teach(lesson + 1));
                });
                break;
            case eTutorialId.Text4_7:
                // The button is found by its object name; First throws if none is called
                // CloseButton.
                Point(Owner.GetComponentsInChildren<KivButtonEx>().First(button => button.Owner.Name == "CloseButton").Owner,
                    false, OnCloseCallback);
                break;
        }

        void Point(SceneObject target, bool isDark, Action onTap) => TutorialManager.Instance?.TutorialTextProcessing(
            lesson, isDark,
            new UIDialogTutorialText.Argument.Mask { MaskTransform = target.Rect, OnMaskButton = onTap, IsHandText = isDark });
    }
}
