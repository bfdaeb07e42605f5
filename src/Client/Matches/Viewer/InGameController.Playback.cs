namespace Kiv.Client.Matches;

/// <summary>By hand, by itself, back and forth.</summary>
public sealed partial class InGameController
{
    public enum eAutoMode
    {
        /// <summary>The last event shows: nothing is left to play.</summary>
        Invalid,
        None, Normal, HighSpeed,
    }

    /// <summary>Automatic play rests this long after an event, and takes at least this long from one to the next.</summary>
    const float AutoModeNextTimerMacro = 0.25f, AutoModeNextLowestTimer = 2;
    const float AutoModeGameSpeed = 2;

    public KivButtonEx rewindButton = null!, prevButton = null!, fastButton = null!,
        autoButton = null!, nextButton = null!, backButton = null!;
    public CompositeToggle nextButtonToggle = null!, autoButtonToggle = null!;

    float _autoModeNextTimer, _autoModeNextLowestTimer;
    bool _isComplete;
    /// <summary>A pinch hitter comes in, and the panels do not show him yet: no button may lead away, but for the one that leaves.</summary>
    bool _isPinchHitter;

    public eAutoMode autoModeType { get; private set; } = eAutoMode.None;

    /// <summary>The presentation of the event has ended.</summary>
    void CompleteEventAnimationCallback()
    {
        _isComplete = true;
        _autoModeNextTimer = AutoModeNextTimerMacro;
    }

    /// <summary>On to the next way of playing, or back to playing by hand.</summary>
    void SetAutoMode(bool setMode)
    {
        if (autoModeType != eAutoMode.Invalid)
            autoModeType = !setMode ? eAutoMode.None : autoModeType switch
            {
                eAutoMode.None => eAutoMode.Normal,
                eAutoMode.Normal => eAutoMode.HighSpeed,
                _ => eAutoMode.None,
            };
        autoButtonToggle.indexValue = (int)autoModeType;
        Game.Current.Clock.Scale = autoModeType == eAutoMode.HighSpeed ? AutoModeGameSpeed : 1;
    }

    void StepAutoMode()
    {
        // Nobody misses a play because he is asked something.
        if (autoModeType is not (eAutoMode.Normal or eAutoMode.HighSpeed) || UIManager.currentScreen?.child is not null)
            return;
        var seconds = Game.Current.Clock.Delta;
        if (_autoModeNextLowestTimer > 0)
        {
            _autoModeNextLowestTimer -= seconds;
            if (_isComplete && !IsTyping)
                _autoModeNextTimer = 0;
            return;
        }
        if (!_isComplete || IsTyping || autoModeType == eAutoMode.Normal && SoundManager.Instance is { } sound && sound.IsPlayingSe())
            return;
        _autoModeNextTimer -= seconds;
        if (_autoModeNextTimer > 0)
            return;
        _autoModeNextLowestTimer = AutoModeNextLowestTimer;
        NextEventUpdate();
    }

    void NextEventUpdate()
    {
        if (eventDataIndex < Replay!.LastIndex)
            JumpTo(eventDataIndex + 1);
    }

    void JumpTo(int target)
    {
        if (target == eventDataIndex)
            return;
        StopAndClick();
        EventUpdate(target);
    }

    static void StopAndClick()
    {
        SoundManager.Instance?.StopSe();
        SoundManager.Instance?.Play(SeType.eSeType.Positive, true);
    }

    /// <summary>What the buttons can do at this event.</summary>
    void SettingButtons()
    {
        var isLast = HasBegun && eventDataIndex > 0 && eventDataIndex >= Replay!.LastIndex;
        if (isLast != (autoModeType == eAutoMode.Invalid))
        {
            autoModeType = isLast ? eAutoMode.Invalid : eAutoMode.None;
            SetAutoMode(false);
        }
        nextButtonToggle.booleanValue = isLast;
        if (IsGuided)
            return;
        rewindButton.Interactable = prevButton.Interactable = eventDataIndex > 0;
        fastButton.Interactable = autoButton.Interactable = !isLast;
    }

    // ---- buttons

    /// <summary>To the start of this batter's turn, or of the turn before.</summary>
    public void OnClickPlayPrevButton() => Leap(() => Replay!.SearchPrevGameEventDataIndexFromBatter(Math.Max(eventDataIndex - 1, 0)));

    /// <summary>To the start of this half inning, or of the one before.</summary>
    public void OnClickPlayRewindButton() => Leap(() => Replay!.SearchPrevGameEventDataIndex(eventDataIndex));

    /// <summary>To the start of the next half inning; from a change, that is the one which begins.</summary>
    public void OnClickPlayFastButton() => Leap(() => Replay!.SearchNextGameEventDataIndex(eventDataIndex));

    public void OnClickPlayNextButton()
    {
        if (_isPinchHitter)
            return;
        SetAutoMode(false);
        if (nextButtonToggle.booleanValue)
            UIManager.BackScreen();
        else if (HasBegun)
            NextEventUpdate();
    }

    /// <summary>A tap on the field.</summary>
    public void OnClickPlayNextScreenButton()
    {
        if (!HasBegun || _isPinchHitter)
            return;
        if (autoModeType == eAutoMode.None)
            NextEventUpdate();
        else
            SetAutoMode(false);
    }

    public void OnClickPlayAutoButton()
    {
        if (!_isPinchHitter)
            SetAutoMode(true);
    }

    public void OnClickBackButton()
    {
        // After the last play there is nothing left to miss.
        if (nextButtonToggle.booleanValue)
            UIManager.BackScreen();
        else
            BackScreenHome();
    }

    void Leap(Func<int> target)
    {
        if (_isPinchHitter)
            return;
        SetAutoMode(false);
        if (HasBegun)
            JumpTo(target());
    }

    static void BackScreenHome() => UIDialogCommon.Ask("終了確認", "試合観戦を終了します\nよろしいですか？", UIManager.BackScreen, "終了", "キャンセル");
}
