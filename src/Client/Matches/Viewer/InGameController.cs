/*
 * Plays a recorded match event by event. Initialize builds the replay from the store, prepares a
 * blank screen and, after the introduction, calls EventUpdate(0). Each later move goes through
 * EventUpdate too: it ends the event that shows, sets panels, boards and field as the new one
 * finds them, and lets EventCommandExec carry on. OnUpdate types the commentary and drives
 * automatic play, which waits for both the typing and the presentation to end.
 */
using System.Collections;
using Kiv.Client.Assets;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>
/// Leads through the replay of a match. The record never changes; the viewer moves an index through its events. Each event first
/// finds the picture as <see cref="MatchReplay"/> says it must be, and then moves on from there.
/// </summary>
public sealed partial class InGameController : Component
{
    /// <summary>Characters a frame.</summary>
    const int EventMessagePutNum = 2;
    /// <summary>Second and third base.</summary>
    const int InScoringPosition = 6;

    public ScoreBoard scoreBoard = null!;
    public CountBoard countBoard = null!;
    public CompositeToggleGroup runnerToggleGroup = null!;
    public PlayerDataParts playerPartsLeft = null!, playerPartsRight = null!;
    public NextPlayerColumn nextPlayerLeft = null!, nextPlayerRight = null!;
    public Text commentaryText = null!, headerTitleText = null!;
    public Image stadiumImage = null!;
    public BallOrbitPlayer ballOrbitPlayer = null!;
    public FieldPlayers fieldPlayers = null!;
    public ThrownBalls thrownBalls = null!;
    public InGameEffectManager effectManager = null!;
    public CanvasGroup screenCanvasGroup = null!;
    public UIAnimation tension = null!;
    public CompositeToggle tensionToggle = null!;

    /// <summary>
    /// Timers of the event that shows; EndEvent disposes them, so that none fires into the picture
    /// of the next event.
    /// </summary>
    readonly List<IDisposable> _pending = [];
    string _commentary = "";
    int _typed;
    /// <summary>Of the event that shows, when it is a play.</summary>
    PlayTimetable? _times;
    FieldScene? _scene;
    bool _isPauseBgm;

    public MatchReplay? Replay { get; set; }
    /// <summary>
    /// Stays -1 until Initialize shows event 0, which keeps the buttons and automatic play from
    /// moving through a replay that is not ready.
    /// </summary>
    public int eventDataIndex { get; private set; } = -1;

    bool IsTyping => _typed < _commentary.Length;
    bool HasBegun => eventDataIndex >= 0;

    protected override void OnStart() => StartRoutine(Initialize());

    protected override void OnDestroy()
    {
        // The clock belongs to the whole game: leaving during double speed would otherwise keep it
        // at 2.
        Game.Current.Clock.Scale = 1;
        SoundManager.Instance?.StopSe();
    }

    protected override void OnUpdate()
    {
        if (IsTyping)
        {
            // The cap keeps the slice inside the text: five characters show as 2, 4, 5.
            _typed = Math.Min(_typed + EventMessagePutNum, _commentary.Length);
            commentaryText.Content = _commentary[.._typed];
        }
        if (HasBegun)
            StepAutoMode();
    }

    IEnumerator Initialize()
    {
        SoundManager.Instance?.Play(BgmType.eBgmType.Title, 0, false);
        (screenCanvasGroup.Alpha, screenCanvasGroup.Interactable) = (0, false);
        // OfStore takes the first two teams by position, so with fewer there is no match to build.
        // The canvas stays hidden and a dialog leads back.
        if (MatchDataModel.MatchDetailTeamDictionary.Count < 2)
        {
            UIManager.WhenFree(() => UIDialogCommon.Tell(KivTextConstants.DefaultErrorTitle, "試合の記録を読み込めませんでした。", UIManager.BackScreen));
            yield break;
        }
        var replay = Replay = MatchReplay.OfStore();
        // A missing screen counts as not ready, so this also waits while currentScreen is null.
        yield return new WaitWhile(() => UIManager.currentScreen is not { isTransiting: false });
        var introduction = UIDialogOpenMatchPerformance.Open(new() { homeTeam = replay.Home, awayTeam = replay.Away });
        yield return new WaitWhile(() => introduction is { isInitializedSelf: false } or { isTransitingSelf: true });

        // Fills the screen while its alpha is still 0, so that it appears with blank boards. The
        // first event waits until the introduction has gone.
        Prepare(replay);
        (screenCanvasGroup.Alpha, screenCanvasGroup.Interactable) = (1, true);
        yield return new WaitWhile(() => introduction.OrNull() is not null);

        PlayBgm(replay);
        EventUpdate(0);
        SetTutorial();
    }

    void Prepare(MatchReplay replay)
    {
        headerTitleText.Content = TitleOf(replay.Info);
        scoreBoard.SetTeamEmblemId(eHalfInningCode.TOP, replay.Away.TeamEmblemId);
        scoreBoard.SetTeamEmblemId(eHalfInningCode.BOTTOM, replay.Home.TeamEmblemId);
        scoreBoard.SetScore(MatchReplay.BlankScore(-1, -1), false);
        scoreBoard.Selected(0, 0, false);
        countBoard.SetInning(GetInningText(eInningCode.FIRST, eHalfInningCode.TOP));
        countBoard.SetCount(0, 0, 0);
        LoadAssetFile.LoadBgMatchStadiumImageAsync(GroundOf(replay.Home, replay.Away), stadiumImage);
        SetStage(Stage.Empty, 0);
        tension.SetVisible(false, true);
        SetAutoMode(false);
        SettingButtons();
    }

    /// <summary>The ballpark of the match, as the own team sees it.</summary>
    public static string GroundOf(MatchDetailTeamResponseEntity home, MatchDetailTeamResponseEntity away) =>
        home.TeamId == TeamDataModel.TeamId ? "home" : away.TeamId == TeamDataModel.TeamId ? "away" : "watch";

    /// <summary>
    /// Week and round count from 0 in the record, so week 0 reads as 1.
    /// </summary>
    static string TitleOf(MatchDetailInfoResponseEntity info) => TutorialManager.IsTutorial() ? "チュートリアル" : info.MatchTypeCode switch
    {
        eMatchTypeCode.EC => TournamentDataModel.EcSectionInfo.Value?.Name ?? "",
        eMatchTypeCode.PRACTICE => "練習試合",
        eMatchTypeCode.REGULAR => string.Format(KivTextConstants.InGameRegularTitle, info.Season, info.Week + 1, (int)info.RoundCode + 1),
        _ => "",
    };

    static void PlayBgm(MatchReplay replay)
    {
        var isTop = replay.Info.MatchTypeCode == eMatchTypeCode.REGULAR && replay.Home.LeagueRankCode > eLeagueRankCode.GOLD;
        if (replay.Info.MatchTypeCode == eMatchTypeCode.EC)
            SoundManager.Instance?.Play(BgmType.eBgmType.TournamentTop, 0);
        else
            SoundManager.Instance?.Play(isTop ? BgmType.eBgmType.HighGame : BgmType.eBgmType.LowGame, 0, false);
    }

    // ---- one event

    /// <summary>Shows the event, whatever was shown before.</summary>
    public void EventUpdate(int eventIndex)
    {
        if (eventIndex < 0 || eventIndex > Replay!.LastIndex)
            return;
        // Must come first: it clears the effects, timers and flags of the old event, which would
        // otherwise run on into the new one.
        EndEvent();
        eventDataIndex = eventIndex;
        var played = Replay.Events[eventIndex];
        _commentary = played.CommentMessage;
        // At double speed the typing would come after the outcome.
        _typed = autoModeType == eAutoMode.HighSpeed ? _commentary.Length : 0;
        commentaryText.Content = _commentary[.._typed];

        SetStage(Replay.StageBefore(eventIndex), eventIndex);
        // The score leaves out this event's own runs, so the board does not give the outcome away
        // at the start.
        scoreBoard.SetScore(Replay.ScoreBefore(eventIndex), false);
        scoreBoard.Selected((int)played.InningCode, (int)played.HalfInningCode,
            eventIndex > 0 && played.EventId is not (eGameEventId.PlayballStart or eGameEventId.PlayballEnd));
        countBoard.SetInning(GetInningText(played.InningCode, played.HalfInningCode));
        countBoard.SetCount(played.StrikeCount, played.BallCount, played.OutCount);
        runnerToggleGroup.Light(played.RunnerMask);
        // The timetable comes first because the scene is built from it; players and balls then
        // share that one scene.
        _times = PlayTimetable.Of(Replay, eventIndex);
        _scene = new FieldScene(Replay, eventIndex, _times);
        fieldPlayers.Play(_scene);
        thrownBalls.Play(_scene);
        // A runner mask of 5 gives 5 & 6 = 4 and is tense; a mask of 1 gives 0 and is not. The run
        // that ends the match is left out as well.
        ShowTension(played.HalfInningCode, (played.RunnerMask & InScoringPosition) != 0
            && !Replay.IsWinningRun(eventIndex));

        EventCommandExec(played);
        SettingButtons();
        TutorialEvent(played);
    }

    /// <summary>A hit would bring a run: good or bad news.</summary>
    void ShowTension(eHalfInningCode half, bool isTense)
    {
        // 0 when the own team bats, 1 when it fields, 2 when it is on neither side. The value is
        // left alone when the tension ends, so the picture does not switch while it goes.
        if (isTense)
            tensionToggle.indexValue = Replay!.TeamOf(half).TeamId == TeamDataModel.TeamId ? 0
                : TeamDataModel.TeamId == Replay.Home.TeamId || TeamDataModel.TeamId == Replay.Away.TeamId ? 1 : 2;
        if (isTense != tension.isShow)
            tension.SetVisible(isTense, false);
    }

    /// <summary>Leaves nothing of the event behind, and nobody who waits for its end.</summary>
    void EndEvent()
    {
        effectManager.ReturnEffectAll();
        effectManager.SetBallInPlay(false);
        ballOrbitPlayer.Reset();
        foreach (var step in _pending)
            step.Dispose();
        _pending.Clear();
        // Automatic play cannot step on until CompleteEventAnimationCallback sets _isComplete
        // again for the new event.
        _isComplete = _isPinchHitter = false;
        if (!_isPauseBgm)
            return;
        SoundManager.Instance?.ResumeBgm();
        _isPauseBgm = false;
    }

    /// <summary>Later in this event; never, when the next one comes first.</summary>
    void After(float seconds, Action action)
    {
        // Zero or less runs the action at once, within this call, so nothing is left for EndEvent
        // to dispose.
        if (seconds <= 0)
            action();
        else
            _pending.Add(Observable.Timer(TimeSpan.FromSeconds(seconds), Game.Current.Timers).Subscribe(_ => action()).AddTo(this));
    }

    void SetStage(Stage stage, int index)
    {
        playerPartsLeft.Set(stage.Away, Replay!, index);
        playerPartsRight.Set(stage.Home, Replay!, index);
        // The next batters are of one side, so the first tells whose column they fill, and the
        // other gets an empty list. With no batters this is false and both columns are cleared.
        var isAway = stage.Next.Length > 0 && Replay!.SideOf(stage.Next[0].TeamId) == eHalfInningCode.TOP;
        nextPlayerLeft.Set(isAway ? stage.Next : [], Replay!, index);
        nextPlayerRight.Set(isAway ? [] : stage.Next, Replay!, index);
    }

    /// <summary>
    /// Innings count from 0 in the record, so the top of code 0 reads as 1回表, with the half in
    /// colour.
    /// </summary>
    static string GetInningText(eInningCode inning, eHalfInningCode half) =>
        $"{(int)inning + 1}回<color=#e6b905>{(half == eHalfInningCode.TOP ? "表" : "裏")}</color>";
}
