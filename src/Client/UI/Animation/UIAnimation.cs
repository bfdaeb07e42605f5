/*
 * Takes one element through appearing, resting, being touched and disappearing, and passes showing
 * and hiding on to the animations linked below it. Show and Hide run through Change and
 * SetVisible, which serves the children first and then the element itself in Appear or Disappear.
 * The movements played are those of _state, so it is set before a play begins; Stop, which
 * restores by the movements of the state being left, runs before that. When show or click
 * movements end, Idle takes over. A waiting callback is checked at the end of each frame.
 */
namespace Kiv.Client.UI;

/// <summary>
/// The names double as animator triggers for states that give no trigger of their own, so renaming
/// a member changes what SetTrigger looks for.
/// </summary>
public enum UIState { None, Show, Normal, Hide, Click, Highlight, Disable }

/// <summary>
/// Lets an element appear, rest, answer to touches and disappear. Each state is a set of movements, and a trigger for the
/// element's animator. Animations below this one are shown and hidden with it.
/// </summary>
public class UIAnimation : UITweener
{
    UITweenData m_show = UITweenData.None, m_hide = UITweenData.None;

    /// <summary>
    /// A looping movement is refused on assignment, since isTransiting would stay true and
    /// CheckComplete would never get to the callback.
    /// </summary>
    public UITweenData show { get => m_show; set => m_show = Ending(value); }
    public UITweenData hide { get => m_hide; set => m_hide = Ending(value); }
    public UITweenData normal = UITweenData.None;
    public UITweenData click = UITweenData.None, highlight = UITweenData.None, disable = UITweenData.None;

    /// <summary>Plays only when it is told to, not with what lies above it.</summary>
    public bool m_IgnoreParentGroup;

    readonly List<UIAnimation> _children = [];
    UIAnimation? _parent;
    Animator? _animator;
    Selectable? _selectable;
    UIState _state;
    Action? _completeCallback;
    bool _pressed, _clicked;

    public bool isShow { get; set; }

    protected override UITweenData Movements => Of(_state);

    UITweenData Of(UIState state) => state switch
    {
        UIState.Show => show,
        UIState.Normal => normal,
        UIState.Hide => hide,
        UIState.Click => click,
        UIState.Highlight => highlight,
        UIState.Disable => disable,
        _ => UITweenData.None,
    };

    /// <summary>Resting movements do not count.</summary>
    public bool isTransitingSelf => _state is not (UIState.Normal or UIState.Disable) && IsPlaying;

    public bool isTransiting
    {
        get
        {
            if (isTransitingSelf)
                return true;
            foreach (var child in _children)
                if (child != null && child.isTransiting)
                    return true;
            return false;
        }
    }

    public bool IsInteractableActive => _selectable?.IsInteractable() ?? true;

    public void Show() => Show(false);
    public void Hide() => Hide(false);

    /// <summary>A callback that still waits is forgotten.</summary>
    public void Show(bool skipAnimation, Action? completeCb = null) => Change(true, skipAnimation, completeCb);
    public void Hide(bool skipAnimation, Action? completeCb = null) => Change(false, skipAnimation, completeCb);

    public void SetVisible(bool visible, bool skipAnimation)
    {
        isShow = visible;
        // Inactive children are passed over below. The loop takes a copy, because showing may run
        // code that relinks animations and so changes _children.
        _children.RemoveAll(static child => child == null);
        foreach (var child in _children.ToArray())
            if (child.IsActiveAndEnabled)
                child.SetVisible(visible, skipAnimation);
        if (visible)
            Appear(skipAnimation);
        else
            Disappear(skipAnimation);
    }

    /// <summary>The animations that an object shows and hides itself with: its own, or those at the top below it.</summary>
    public static void GetChildrenForPlay(SceneObject target, List<UIAnimation> result)
    {
        result.Clear();
        // An animation on the target itself passes the call on, so it is enough alone. Otherwise
        // _parent cannot decide by itself, as it is null until an animation has woken; FindParent
        // searches the hierarchy and leaves out those that belong to another animation.
        if (target.GetComponent<UIAnimation>() is { } own)
            result.Add(own);
        else
            foreach (var below in target.GetComponentsOnlyInChildren<UIAnimation>(true))
                if (below._parent == null && !below.m_IgnoreParentGroup && below.FindParent() is null)
                    result.Add(below);
    }

    public static void SetVisibleByParent(SceneObject target, bool visible, bool skipAnimation, List<UIAnimation> result)
    {
        GetChildrenForPlay(target, result);
        foreach (var animation in result)
            animation.SetVisible(visible, skipAnimation);
    }

    protected override void OnWake()
    {
        _animator = GetComponent<Animator>();
        _selectable = GetComponent<Selectable>();
        (_selectable as Clickable)?.Clicks.Subscribe(_ => Clicked()).AddTo(this);
        Link();
        base.OnWake();
    }

    protected override void OnParentChanged() => Link();

    /// <summary>
    /// Polls the Selectable. A shown element goes to Idle when its usability no longer fits its
    /// state: unusable in Normal gives false == false, so Idle runs and picks Disable; usable in
    /// Normal gives true == false, and nothing happens.
    /// </summary>
    protected override void OnUpdate()
    {
        if (_selectable is null)
            return;
        // An element on its way in or out keeps its way: a greyed button would stop half visible.
        if (!isTransitingSelf && isShow && IsInteractableActive == (_state == UIState.Disable))
            Idle(true);
        if (_pressed == _selectable.IsPressed)
            return;
        _pressed = _selectable.IsPressed;
        if (_pressed)
            Pressed();
        else
            Released();
    }

    protected override void OnDisable()
    {
        Stop();
        isShow = true;
    }

    /// <summary>All input waits for the end of these states.</summary>
    static UITweenData Ending(UITweenData movements) => movements.channels.Any(data => data.loop is not null)
        ? throw new FormatException("Showing and hiding must not loop")
        : movements;

    void Change(bool visible, bool skipAnimation, Action? completeCb)
    {
        // A callback that already waits has a CheckComplete scheduled, which will find the new
        // callback in the field, so no second one is started. If SetVisible finished at once,
        // OnComplete has emptied the field and no check is needed.
        var waits = _completeCallback is not null;
        _completeCallback = completeCb;
        SetVisible(visible, skipAnimation);
        if (_completeCallback is not null && !waits)
            Game.Current.AtEndOfFrame(CheckComplete);
    }

    void CheckComplete()
    {
        if (_completeCallback is null || IsDestroyed)
            return;
        if (isTransiting)
            Game.Current.AtEndOfFrame(CheckComplete);
        else
            OnComplete();
    }

    /// <summary>What waits for the end goes on. An animator's clip may say so before the movements do.</summary>
    public void OnComplete()
    {
        // Emptied before the call, so that a callback which shows or hides again can leave a new
        // one here.
        var callback = _completeCallback;
        _completeCallback = null;
        callback?.Invoke();
    }

    void Appear(bool skipAnimation)
    {
        Stop();
        _state = UIState.Show;
        if (skipAnimation || show.channels.Length == 0)
        {
            Idle(true);
            OnComplete();
            return;
        }
        PlayForward();
        RestAfterwards();
        SetTrigger();
    }

    void Disappear(bool skipAnimation)
    {
        // Kill instead of Stop, so that hiding can start from where the element is now, even
        // halfway through appearing.
        Kill();
        _state = UIState.Hide;
        if (skipAnimation || hide.channels.Length == 0)
            OnComplete();
        PlayForward(skipAnimation);
        SetTrigger();
    }

    void Idle(bool trigger)
    {
        // Needed even when the old movements have ended: tweens that stay alive would make Prepare
        // keep them instead of building those of the new state.
        Kill();
        _state = IsInteractableActive ? UIState.Normal : UIState.Disable;
        PlayForward();
        if (trigger)
            SetTrigger();
    }

    void Pressed()
    {
        _clicked = false;
        if (highlight.channels.Length == 0)
        {
            SetTrigger(UIState.Highlight);
            return;
        }
        Stop();
        _state = UIState.Highlight;
        PlayForward();
        SetTrigger();
    }

    /// <summary>A press that has led to nothing is over for the animator, too.</summary>
    void Released()
    {
        if (_state == UIState.Highlight)
            PlayBackwards();
        // After a click the click's trigger must stand, so no resting trigger is set over it.
        if (!_clicked)
            SetTrigger(IsInteractableActive ? UIState.Normal : UIState.Disable);
    }

    void Clicked()
    {
        _clicked = true;
        if (click.channels.Length == 0)
        {
            SetTrigger(UIState.Click);
            return;
        }
        Stop();
        _state = UIState.Click;
        PlayForward();
        RestAfterwards();
        SetTrigger();
    }

    void RestAfterwards()
    {
        // Each tween reports its own end. With movements of 0.1 and 0.3 seconds, the first finds
        // the other still playing, and only the second leads to Idle.
        foreach (var tween in Tweens)
            tween.OnComplete(() =>
            {
                if (!isTransitingSelf)
                    Idle(true);
            });
    }

    /// <summary>An animator need not know every state.</summary>
    void SetTrigger() => SetTrigger(_state);

    void SetTrigger(UIState state)
    {
        var name = Of(state).triggerName is { Length: > 0 } own ? own : state.ToString();
        if (_animator is null || !_animator.Parameters.Exists(p => p.name == name))
            return;
        foreach (var parameter in _animator.Parameters)
            if (parameter.kind == ParameterKind.Trigger)
                _animator.ResetTrigger(parameter.name);
        _animator.SetTrigger(name);
    }

    UIAnimation? FindParent() => Owner.Parent?.GetComponentInParent<UIAnimation>(true);

    void Link()
    {
        // m_IgnoreParentGroup has its effect on the link only here, so changing it later does
        // nothing to _parent until the parent changes.
        var above = m_IgnoreParentGroup ? null : FindParent();
        if (above == _parent)
            return;
        _parent?._children.Remove(this);
        _parent = above;
        _parent?._children.Add(this);
    }
}
