using System.Collections;

namespace Kiv.Client.UI;

/// <summary>
/// A screen, dialog or overlay. Those that were opened over each other form a chain from the screen to the last dialog; showing,
/// hiding and suspending go down that chain.
/// </summary>
[Requires(typeof(Canvas))]
public abstract class UIBase : Component
{
    readonly List<UIAnimation> m_Trans = [];
    UIBase? _parent, _child;
    int _changeFrame;
    bool _isInitializing;

    public UIBase? parent { get => _parent.OrNull(); set => _parent = value; }
    public UIBase? child { get => _child.OrNull(); set => _child = value; }
    public UIBase head => parent?.head ?? this;
    public UIBase tail => child?.tail ?? this;
    public Canvas canvas => field ??= GetComponent<Canvas>()!;

    public UIArgument? argument { get; set; }
    public UILayerRoot? layerRoot { get; set; }
    public bool isShow { get; set; }
    public bool isInitializedSelf { get; set; }
    /// <summary>On its way out for good, perhaps before it has ever come up.</summary>
    internal bool isClosed { get; set; }
    public virtual bool isTransitingSelf { get; set; }
    /// <summary>Of the last UI in the chain.</summary>
    public virtual bool isTransiting => child?.isTransiting ?? isTransitingSelf;
    public virtual bool isInitialized => child?.isInitialized ?? isInitializedSelf;

    /// <summary>Once, when the UI leaves; the listeners go with it.</summary>
    public event Action<UIBase>? onHidden;

    /// <summary>Prepares the UI before it shows. It must end within a frame or so: all input waits for it.</summary>
    protected virtual IEnumerator CoInit()
    {
        yield return null;
    }

    /// <summary>The last thing before the UI leaves.</summary>
    protected virtual void Final() { }

    public void Show() => Show(false);
    public void Hide() => Hide(false);
    public virtual void Show(bool skipAnimation) => SetVisible(true, skipAnimation);
    public virtual void Hide(bool skipAnimation) => SetVisible(false, skipAnimation);

    public virtual void SetVisible(bool visible, bool skipAnimation)
    {
        child?.SetVisible(visible, skipAnimation);
        isShow = visible;
        UIAnimation.SetVisibleByParent(Owner, visible, skipAnimation, m_Trans);
        isTransitingSelf = true;
        _changeFrame = Game.Current.Clock.FrameCount;
    }

    public virtual void OnSuspend()
    {
        argument?.suspendedObject = this;
        child?.OnSuspend();
    }

    public virtual void OnResume() => child?.OnResume();

    protected virtual void OnTransitingComplete()
    {
        if (!isShow)
        {
            Owner.SetActive(false);
            if (argument is { isPrefab: true, suspendedObject: null })
                Owner.Destroy();
        }
        argument?.suspendedObject = null;
    }

    /// <summary>Joins the end of the new parent's chain, with everything that hangs below this UI.</summary>
    public void Append(UIBase? newParent)
    {
        if (newParent == parent || newParent == this)
            return;
        parent?.child = null;
        parent = newParent.OrNull()?.tail;
        parent?.child = this;
    }

    public void StartInit()
    {
        isClosed = false;
        _isInitializing = true;
        StartRoutine(Initialize());

        IEnumerator Initialize()
        {
            // A routine of its own: a UI whose preparation fails still comes up, instead of blocking the game.
            yield return StartRoutine(CoInit());
            isInitializedSelf = true;
            _isInitializing = false;
            if (isClosed)
                yield break;
            if (parent is null or { isShow: true })
                Show(false);
            else
                // It comes up with the one below it.
                isTransitingSelf = false;
        }
    }

    /// <summary>Ends a running change of visibility at once.</summary>
    internal void FinishTransition()
    {
        if (!isTransitingSelf)
            return;
        isTransitingSelf = false;
        OnTransitingComplete();
    }

    protected override void OnLateUpdate()
    {
        // A UI is hidden while it initialises: that end is not one.
        if (!isTransitingSelf || _changeFrame == Game.Current.Clock.FrameCount || _isInitializing && !isShow)
            return;
        foreach (var animation in m_Trans)
            if (animation != null && animation.isTransiting)
                return;
        FinishTransition();
    }

    protected override void OnDisable()
    {
        if (argument is { suspendedObject: null })
            Leave();
    }

    protected override void OnDestroy()
    {
        if (argument?.suspendedObject is not null)
            Leave();
    }

    void Leave()
    {
        _isInitializing = false;
        Guard(Final);
        isInitializedSelf = false;
        parent?.child = child;
        child?.parent = parent;
        parent = child = null;
        var listeners = onHidden;
        onHidden = null;
        Guard(() => listeners?.Invoke(this));
        UIManager.activeUIList.Remove(this);
    }
}
