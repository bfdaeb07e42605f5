/*
 * Turns pointer events, the Escape key and passing time into clicks, presses and holds. Pointer
 * down starts a press, OnUpdate measures it for holds and repeats, and pointer up ends it with a
 * click if it is still valid. Clicks run through ExecuteSubmit, which stamps the current frame in
 * state shared by the buttons of a game; enableClick compares with that stamp to refuse a second
 * tap. Enabled buttons with clickOnEscape are listed in the same shared state, where CheckEscape
 * looks for one to click.
 */
namespace Kiv.Client.UI;

/// <summary>
/// A button that can also answer to the press itself and to a long press. Two taps shortly after each other count as one, on
/// whatever buttons they fall.
/// </summary>
public class ButtonEx : Button
{
    [Flags]
    public enum CallbackCulling { Click = 1, Press = 2, Hold = 4 }

    const float kTimeIgnoreRapidClick = 0.2f;

    static readonly PerGame<Shared> s_Shared = new();
    static readonly List<Graphic> s_RaycastResult = [];

    public CallbackCulling callbackCulling = CallbackCulling.Click;
    public float holdThreshold = 1, repeatInterval = 1;
    public bool pressRepeat;

    TemplateEvent m_OnPress = new(), m_OnHold = new();
    bool m_ClickOnEscape;
    /// <summary>
    /// isPress lasts from pointer down to release or hold; isInside turns false once the pointer
    /// leaves, and stays so until the press is over.
    /// </summary>
    bool isInside, isPress;
    float timePressing, timeNextPress;

    public TemplateEvent onPress => m_OnPress;
    public TemplateEvent onHold => m_OnHold;

    /// <summary>The Escape key presses this button, if nothing lies over it.</summary>
    public bool clickOnEscape
    {
        get => m_ClickOnEscape;
        set
        {
            m_ClickOnEscape = value;
            // Removing first keeps the button from being listed twice. A disabled one only
            // remembers the wish, and OnEnable assigns the property again to enter it.
            s_Shared.Value.EscapeButtons.Remove(this);
            if (value && IsActiveAndEnabled)
                s_Shared.Value.EscapeButtons.Add(this);
        }
    }

    public bool enableClick => CanReact && callbackCulling.HasFlag(CallbackCulling.Click) && Since > Window;

    bool CanReact => IsActiveAndEnabled && IsInteractable();
    static int Since => Game.Current.Clock.FrameCount - s_Shared.Value.lastFrameTrigger;
    /// <summary>
    /// Counted in frames: at a target of 60 the window is 12, so a click is accepted from the 13th
    /// frame after the last one.
    /// </summary>
    static float Window => Game.Current.Clock.TargetFrameRate * kTimeIgnoreRapidClick;

    public static void SetAsEscapeKeyChecked() => s_Shared.Value.lastFrameTrigger = Game.Current.Clock.FrameCount;

    /// <summary>Nothing lies over the button's middle.</summary>
    public bool IsClickable()
    {
        if (!CanReact)
            return false;
        Game.Current.Events.HitTest(Rect.ToWorldPoint(Rect.Rect.Center), s_RaycastResult);
        var top = s_RaycastResult.FirstOrDefault()?.Owner;
        s_RaycastResult.Clear();
        // The topmost graphic may be a child such as the label, so its nearest Selectable is
        // compared, not the graphic itself.
        return top is not null && top.GetComponentInParent<Selectable>() == this;
    }

    /// <summary>Clicks, whatever the pointer does.</summary>
    public void ExecuteSubmit()
    {
        SetAsEscapeKeyChecked();
        // Calls the base because the override here would refuse: the stamp just set makes
        // enableClick false.
        base.OnSubmit(new PointerEvent());
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!CanReact)
            return;
        isInside = isPress = true;
        timePressing = 0;
        timeNextPress = repeatInterval;
        if (callbackCulling.HasFlag(CallbackCulling.Press))
            m_OnPress.Invoke();
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        // Remembered before it is cleared, since the test below needs to know whether this release
        // ends a press.
        var pressed = isPress;
        isPress = false;
        timePressing = 0;
        if (!pressed || !e.EligibleForClick || !isInside || !enableClick)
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
        isInside = !isPress;
    }

    public override void OnPointerExit(PointerEvent e)
    {
        base.OnPointerExit(e);
        isInside = false;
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
        isPress = isInside = false;
        s_Shared.Value.EscapeButtons.Remove(this);
    }

    protected override void OnUpdate()
    {
        // CheckEscape is static and serves the whole list, so whichever button updates first
        // handles the key for the others.
        if (Game.Current.Events.IsEscapeReleased)
            CheckEscape();
        if (!isPress || !isInside || !IsInteractable())
        {
            timePressing = 0;
            return;
        }
        if (timePressing > holdThreshold && callbackCulling.HasFlag(CallbackCulling.Hold))
        {
            // The press ends before the event is raised, so the release that follows a hold does
            // not click as well.
            isInside = isPress = false;
            timePressing = 0;
            m_OnHold.Invoke();
            return;
        }
        // With hold and repeat both at 1 second and both flags set, the hold above comes first and
        // ends the press before any repeat.
        if (pressRepeat && timePressing > timeNextPress && callbackCulling.HasFlag(CallbackCulling.Press))
        {
            // Counts on from the time reached, not from the time planned, so a slow frame does not
            // cause a burst of repeats.
            timeNextPress = timePressing + repeatInterval;
            m_OnPress.Invoke();
        }
        timePressing += Game.Current.Clock.UnscaledDelta;
    }

    /// <summary>The first button that nothing covers takes the key, and nobody else in this frame.</summary>
    static void CheckEscape()
    {
        // Right after a click, or behind a blocking barrier, the key is used up without clicking
        // anything.
        if (Since <= Window || UIBarrier.exists && UIBarrier.instance.isBlocking)
        {
            Game.Current.Events.TakeEscape();
            return;
        }
        // Buttons are asked in the order in which they were listed. If none can be clicked, the
        // key is not taken.
        foreach (var button in s_Shared.Value.EscapeButtons.ToArray())
            if (button.IsClickable())
            {
                Game.Current.Events.TakeEscape();
                button.ExecuteSubmit();
                return;
            }
    }

    sealed class Shared
    {
        /// <summary>
        /// Far enough back that a click in the very first frames is not taken for a rapid second
        /// one.
        /// </summary>
        public int lastFrameTrigger = -1000;
        public readonly List<ButtonEx> EscapeButtons = [];
    }
}
