using System.Collections;

namespace Kiv.Client.UI.TweenSystem;

/// <summary>A movement that several transitions share.</summary>
public sealed class UITransitionData : Component
{
    public TweenUIData tweenData = new();
}

/// <summary>
/// Shows and hides its element by running one movement there and back; a hide in the middle of a show turns round. Transitions
/// below follow. Screens and dialogs do not wait for it.
/// </summary>
public class UITransition : Component
{
    public enum TransitionType { Absolute, Relative }

    /// <summary>They take the place of the data's when the duration is 0 or more.</summary>
    public float overrideShowDuration = -1, overrideShowDelay = -1, overrideHideDuration = -1, overrideHideDelay = -1;
    /// <summary>What lies outside it jumps.</summary>
    public RectTransform? viewport;
    public TransitionType transitionType;
    public bool ignoreParentGroup;
    public bool m_ShowOnEnable;
    public TweenUIData data = new();
    /// <summary>Its movement takes the place of the own one.</summary>
    public UITransitionData? preset;
    /// <summary>With true after a show, with false after a hide.</summary>
    public TemplateEvent<bool> onTransitionComplete = new();

    readonly List<UITransition> _children = [];
    UITransition? _parent;
    Routine? m_CoWaitTransition;

    public bool isShow { get; set; }
    public TweenUI tween => field ??= Owner.GetOrAddComponent<TweenUI>();
    public float duration => Movement.duration;
    public float delay => Movement.delay;
    TweenUIData Movement => preset.OrNull()?.tweenData ?? data;

    public virtual bool isTransitingSelf => tween.IsActiveAndEnabled;
    public bool isTransiting => isTransitingSelf || _children.Exists(child => child != null && child.isTransiting);

    public void Show(bool skipAnimation) => SetVisible(true, skipAnimation);
    public void Hide(bool skipAnimation) => SetVisible(false, skipAnimation);
    // For the events of a template.
    public void Show() => Show(false);
    public void Hide() => Hide(false);

    /// <summary>All transitions of an object that have none above them, without knowing them.</summary>
    public static void SetVisibleByParent(SceneObject target, bool visible, bool skipAnimation)
    {
        var own = target.GetComponent<UITransition>();
        foreach (var top in own != null ? [own] : target.GetComponentsOnlyInChildren<UITransition>(true).ToArray())
            if (top == own || top._parent == null && !top.ignoreParentGroup)
                top.SetVisible(visible, skipAnimation);
    }

    public void SetVisible(bool visible, bool skipAnimation)
    {
        isShow = visible;
        _children.RemoveAll(static child => child == null);
        foreach (var child in _children.ToArray())
            child.SetVisible(visible, skipAnimation);
        StartTransition(skipAnimation);
        m_CoWaitTransition?.Stop();
        m_CoWaitTransition = IsActiveAndEnabled ? StartRoutine(WaitTransition()) : null;
    }

    protected virtual void StartTransition(bool skipAnimation)
    {
        var (ownDuration, ownDelay) = isShow ? (overrideShowDuration, overrideShowDelay) : (overrideHideDuration, overrideHideDelay);
        Play(tween, Movement, ownDuration, ownDuration >= 0 ? Math.Max(0, ownDelay) : delay, skipAnimation);
    }

    /// <summary>True when the element is on its way; else it is there already.</summary>
    protected bool Play(TweenUI tween, TweenUIData movement, float duration, float delay, bool skipAnimation)
    {
        tween.ResetTimeBeforePlay();
        tween.Take(movement);
        tween.relative = transitionType == TransitionType.Relative ? tween.relative ?? tween.Desample() : null;
        var moves = !skipAnimation && (viewport is null || IsOverlapRect(tween));
        (tween.duration, tween.delay) = !moves ? (0, 0) : (duration >= 0 ? duration : movement.duration, delay);
        tween.Play(isShow ? PlayDirection.Forward : PlayDirection.Reverse);
        return moves;
    }

    protected override void OnWake() => Link();
    protected override void OnParentChanged() => Link();
    protected override void OnDestroy() => _parent?._children.Remove(this);

    protected override void OnEnable()
    {
        if (isShow || m_ShowOnEnable)
            Show(false);
        else
            Hide(true);
    }

    /// <summary>Whether the element can be seen where its way begins or ends.</summary>
    bool IsOverlapRect(TweenUI tween)
    {
        var rect = tween.Rect;
        var (place, rotation, scale) = (rect.LocalPosition, rect.Rotation, rect.Scale);
        var seen = IsSeenAt(1) || IsSeenAt(0);
        (rect.LocalPosition, rect.Rotation, rect.Scale) = (place, rotation, scale);
        return seen;

        bool IsSeenAt(float factor)
        {
            tween.data.Sample(factor, rect, null, null, tween.relative);
            return rect.Overlap(viewport);
        }
    }

    IEnumerator WaitTransition()
    {
        while (isTransiting)
            yield return null;
        onTransitionComplete.Invoke(isShow);
    }

    void Link()
    {
        var above = ignoreParentGroup ? _parent : Owner.Parent?.GetComponentInParent<UITransition>(true);
        if (above == _parent)
            return;
        _parent?._children.Remove(this);
        _parent = above;
        _parent?._children.Add(this);
    }
}
