/*
 * Turns pointer, submit and Escape input into clicks, presses and holds. A pointer press starts in
 * OnPointerDown, is timed in OnUpdate for holding and repeating, and clicks in OnPointerUp if it
 * is still valid. Accepted clicks go through ExecuteSubmit, which stamps the frame in the state
 * shared by all buttons of a game; enableClick measures from that stamp. For Escape, the first
 * button updated in the frame runs CheckEscape on behalf of all registered ones.
 */
namespace Kiv.Client.UI;

/// <summary>
/// A button that can also answer to the press itself and to a long press. Two taps shortly after each other count as one, on
/// whatever buttons they fall.
/// </summary>
public class ButtonEx : Clickable
{
    [Flags]
    public enum CallbackCulling { Click = 1, Press = 2, Hold = 4 }

    const float kTimeIgnoreRapidClick = 0.2f;

    static readonly PerGame<Shared> _shared = new(() => new());
    static readonly List<Graphic> RaycastResult = [];

    public CallbackCulling callbackCulling = CallbackCulling.Click;
    public float holdThreshold = 1, repeatInterval = 1;
    public bool pressRepeat;

    TemplateEvent m_OnPress = new(), m_OnHold = new();
    bool m_ClickOnEscape;
    bool _isInside, _isPress;
    float _timePressing, _timeNextPress;

    public TemplateEvent onPress => m_OnPress;
    public TemplateEvent onHold => m_OnHold;

    /// <summary>The Escape key presses this button, if nothing lies over it.</summary>
    public bool clickOnEscape
    {
        get => m_ClickOnEscape;
        set
        {
            m_ClickOnEscape = value;
            // Removing first keeps a button in the list at most once. OnEnable assigns the
            // property to itself to register again, so a re-enabled button moves to the end, and
            // CheckEscape asks it last.
            _shared.Value.EscapeButtons.Remove(this);
            if (value && IsActiveAndEnabled)
                _shared.Value.EscapeButtons.Add(this);
        }
    }

    public bool enableClick => CanReact && callbackCulling.HasFlag(CallbackCulling.Click) && (TakesRapidClicks || Since > Window);

    /// <summary>
    /// True lifts only this button's own waiting time; its clicks still start the wait for other
    /// buttons.
    /// </summary>
    protected virtual bool TakesRapidClicks => false;

    bool CanReact => IsActiveAndEnabled && IsInteractable();
    static int Since => Game.Current.Clock.FrameCount - _shared.Value.lastFrameTrigger;
    /// <summary>
    /// The time is counted in frames: at a target rate of 60 it is 60 * 0.2 = 12, so the next click
    /// is accepted from the 13th frame on.
    /// </summary>
    static float Window => Game.Current.Clock.TargetFrameRate * kTimeIgnoreRapidClick;

    public static void SetAsEscapeKeyChecked() => _shared.Value.lastFrameTrigger = Game.Current.Clock.FrameCount;

    /// <summary>Nothing lies over the button's middle.</summary>
    public bool IsClickable()
    {
        if (!CanReact)
            return false;
        Game.Current.Events.HitTest(Rect.ToWorldPoint(Rect.Rect.Center), RaycastResult);
        var top = RaycastResult.FirstOrDefault()?.Owner;
        RaycastResult.Clear();
        // A label or icon inside the button counts as the button, because the nearest Selectable
        // above the topmost hit is compared. If nothing is hit, the answer is no.
        return top is not null && top.GetComponentInParent<Selectable>() == this;
    }

    /// <summary>Clicks, whatever the pointer does.</summary>
    public void ExecuteSubmit()
    {
        SetAsEscapeKeyChecked();
        // The base method is called directly, since the override here would refuse: the stamp just
        // set makes Since 0.
        base.OnSubmit(new PointerEvent());
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!CanReact)
            return;
        _isInside = _isPress = true;
        _timePressing = 0;
        _timeNextPress = repeatInterval;
        if (callbackCulling.HasFlag(CallbackCulling.Press))
            m_OnPress.Invoke();
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        var pressed = _isPress;
        _isPress = false;
        _timePressing = 0;
        // A hold has already cleared _isPress, and leaving the button has cleared _isInside, so
        // neither ends in a click.
        if (!pressed || !e.EligibleForClick || !_isInside || !enableClick)
            return;
        OnAccepted();
        ExecuteSubmit();
    }

    /// <summary>A tap counts, and is about to click.</summary>
    protected virtual void OnAccepted() { }

    /// <summary>Clicks come from the release.</summary>
    public override void OnPointerClick(PointerEvent e) { }

    public override void OnPointerEnter(PointerEvent e)
    {
        base.OnPointerEnter(e);
        // A press that has left the button is given up.
        _isInside = !_isPress;
    }

    public override void OnPointerExit(PointerEvent e)
    {
        base.OnPointerExit(e);
        _isInside = false;
    }

    public override void OnSubmit(PointerEvent e)
    {
        if (enableClick && IsClickable())
            ExecuteSubmit();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        clickOnEscape = m_ClickOnEscape;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _isPress = _isInside = false;
        _shared.Value.EscapeButtons.Remove(this);
    }

    protected override void OnUpdate()
    {
        if (Game.Current.Events.IsEscapeReleased)
            CheckEscape();
        if (!_isPress || !_isInside || !IsInteractable())
        {
            _timePressing = 0;
            return;
        }
        if (_timePressing > holdThreshold && callbackCulling.HasFlag(CallbackCulling.Hold))
        {
            _isInside = _isPress = false;
            _timePressing = 0;
            m_OnHold.Invoke();
            return;
        }
        if (pressRepeat && _timePressing > _timeNextPress && callbackCulling.HasFlag(CallbackCulling.Press))
        {
            // Counted from the frame that fired, not from the planned time: with an interval of
            // 0.5, a repeat at 0.52 puts the next one after 1.02. A hold that is due goes first
            // and ends the repeats.
            _timeNextPress = _timePressing + repeatInterval;
            m_OnPress.Invoke();
        }
        _timePressing += Game.Current.Clock.UnscaledDelta;
    }

    /// <summary>The first button that nothing covers takes the key, and nobody else in this frame.</summary>
    static void CheckEscape()
    {
        // Every active button calls this in the frame of the key, but only the first call does the
        // work.
        if (_shared.Value.EscapeFrame == Game.Current.Clock.FrameCount)
            return;
        _shared.Value.EscapeFrame = Game.Current.Clock.FrameCount;
        if (Since < Window || UIBarrier.exists && UIBarrier.instance.isBlocking)
        {
            Game.Current.Events.TakeEscape();
            return;
        }
        // A copy, because a click may enable or disable buttons and so change the list.
        foreach (var button in _shared.Value.EscapeButtons.ToArray())
            if (button.IsClickable())
            {
                Game.Current.Events.TakeEscape();
                button.OnAccepted();
                button.ExecuteSubmit();
                return;
            }
        // No button took the key, yet the waiting time for clicks starts all the same.
        SetAsEscapeKeyChecked();
    }

    sealed class Shared
    {
        /// <summary>
        /// Starting values that block nothing: at frame 0 the last trigger seems 1000 frames old,
        /// far more than the 12 of a 60 frame rate, and no frame has the number -1.
        /// </summary>
        public int lastFrameTrigger = -1000, EscapeFrame = -1;
        public readonly List<ButtonEx> EscapeButtons = [];
    }
}
