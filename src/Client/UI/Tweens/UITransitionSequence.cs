using System.Collections;

namespace Kiv.Client.UI.TweenSystem;

/// <summary>One element of a sequence, and how long the next one waits after it.</summary>
[OwnedData]
public sealed class UITransitionStreamData
{
    public enum WaitType { NoWait, WaitTime, WaitPrevious }

    public RectTransform? target;
    public TweenUIData data = new();
    /// <summary>Its movement takes the place of the own one.</summary>
    public UITransitionData? transitionData;
    /// <summary>Below 0 the data's own.</summary>
    public float duration = -1;
    public WaitType waitType = WaitType.WaitTime;
    public float waitTime = 0.2f;

    internal TweenUIData Movement => transitionData.OrNull()?.tweenData ?? data;
}

/// <summary>Shows and hides several elements one after the other.</summary>
public abstract class UITransitionSequence : UITransition
{
    Routine? m_CoTransition;
    bool _isTransiting;

    public override bool isTransitingSelf => _isTransiting;

    protected abstract bool StartsTogether { get; }

    /// <summary>The elements in their order, each with whose wait comes before it.</summary>
    protected abstract IEnumerable<(RectTransform Target, UITransitionStreamData Settings, UITransitionStreamData? Wait)> InOrder();

    protected override void StartTransition(bool skipAnimation)
    {
        m_CoTransition?.Stop();
        _isTransiting = false;
        if (IsActiveAndEnabled)
            m_CoTransition = StartRoutine(Run(skipAnimation));
    }

    IEnumerator Run(bool skipAnimation)
    {
        _isTransiting = true;
        var order = InOrder().ToArray();
        var waits = !skipAnimation && !StartsTogether;
        var tweens = new List<TweenUI>();
        foreach (var (target, settings, _) in order)
            tweens.Add(target.Owner.GetComponent<TweenUI>() ?? Prepare(target, settings));
        TweenUI? moving = null;
        for (var i = 0; i < order.Length; i++)
        {
            var (_, settings, wait) = order[i];
            if (waits && moving is not null && wait is { waitType: UITransitionStreamData.WaitType.WaitTime })
                yield return new WaitForSeconds(wait.waitTime);
            else if (waits && moving is { } previous && wait is { waitType: UITransitionStreamData.WaitType.WaitPrevious })
                yield return new WaitWhile(() => previous != null && previous.IsActiveAndEnabled);
            moving = Play(tweens[i], settings.Movement, settings.duration, 0, skipAnimation) ? tweens[i] : null;
        }
        if (!skipAnimation)
            yield return new WaitWhile(() => tweens.Exists(tween => tween != null && tween.IsActiveAndEnabled));
        _isTransiting = false;
    }

    /// <summary>An element's first movement begins where the opposite one would have ended.</summary>
    TweenUI Prepare(RectTransform target, UITransitionStreamData settings)
    {
        var tween = target.Owner.AddComponent<TweenUI>();
        tween.Take(settings.Movement);
        tween.relative = transitionType == TransitionType.Relative ? tween.Desample() : null;
        tween.factor = isShow ? 0 : 1;
        tween.Sample(tween.factor, true);
        tween.Enabled = false;
        return tween;
    }
}

/// <summary>The children of its object, in the order of their places.</summary>
public sealed class UITransitionList : UITransitionSequence
{
    /// <summary>A list from left to right starts with the rightmost: templates count on it.</summary>
    public enum MethodType { SiblingSequential, SiblingReverse, Immediate, TopToBottom, BottomToTop, LeftToRight, RightToLeft }

    public MethodType showMethod, hideMethod;
    /// <summary>For all of them; it needs no target.</summary>
    public UITransitionStreamData settings = new();

    MethodType Method => isShow ? showMethod : hideMethod;
    protected override bool StartsTogether => Method == MethodType.Immediate;

    protected override IEnumerable<(RectTransform, UITransitionStreamData, UITransitionStreamData?)> InOrder()
    {
        var all = Owner.Children.Select(child => child.Rect);
        return (Method switch
        {
            MethodType.SiblingReverse => all.Reverse(),
            MethodType.TopToBottom => all.OrderByDescending(rect => rect.WorldPosition.Y),
            MethodType.BottomToTop => all.OrderBy(rect => rect.WorldPosition.Y),
            MethodType.LeftToRight => all.OrderByDescending(rect => rect.WorldPosition.X),
            MethodType.RightToLeft => all.OrderBy(rect => rect.WorldPosition.X),
            _ => all,
        }).Select(rect => (rect, settings, (UITransitionStreamData?)settings));
    }
}

/// <summary>Chosen elements, each with settings of its own. Backwards the same gaps lie between them.</summary>
public sealed class UITransitionStream : UITransitionSequence
{
    public enum MethodType { Sequential, Reverse, Immediate }

    public MethodType showMethod, hideMethod;
    public List<UITransitionStreamData> list = [];

    MethodType Method => isShow ? showMethod : hideMethod;
    protected override bool StartsTogether => Method == MethodType.Immediate;

    protected override IEnumerable<(RectTransform, UITransitionStreamData, UITransitionStreamData?)> InOrder()
    {
        var all = list.Where(entry => entry.target is not null).ToArray();
        return Method == MethodType.Reverse
            ? all.Reverse().Select(entry => (entry.target!, entry, (UITransitionStreamData?)entry))
            : all.Select((entry, i) => (entry.target!, entry, i > 0 ? all[i - 1] : null));
    }
}
