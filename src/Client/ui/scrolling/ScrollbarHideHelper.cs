namespace Kiv.Client.UI;

/// <summary>Hides the scrollbar beside it half a second after the list has come to rest.</summary>
[Requires(typeof(UIAnimation))]
public sealed class ScrollbarHideHelper : Component
{
    const float Rest = 0.5f;

    /// <summary>The smallest handle, as a share of the bar.</summary>
    public float handleMinimumSize = 0.08f;

    Scrollbar? scrollbar;
    UIAnimation? anim;
    float hideDelay;
    bool activeOn = true;

    public void SetHideDelay()
    {
        hideDelay = Rest;
        ScrollbarActiveSet(true);
    }

    protected override void OnStart()
    {
        scrollbar = GetComponent<Scrollbar>();
        anim = GetComponent<UIAnimation>();
        ScrollbarActiveSet(false, true);
        scrollbar?.WatchEachFrame(bar => (bar.Value, bar.IsPressed)).Subscribe(_ =>
        {
            // A list that fits into its view has nothing to tell.
            if (scrollbar.Size < 1)
                SetHideDelay();
        }).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (!activeOn || scrollbar is not { IsPressed: false })
            return;
        hideDelay -= Game.Current.Clock.Delta;
        if (hideDelay <= 0 || scrollbar.Size >= 1)
            ScrollbarActiveSet(false);
    }

    protected override void OnLateUpdate()
    {
        if (scrollbar is not null && scrollbar.Size < handleMinimumSize)
            scrollbar.Size = handleMinimumSize;
    }

    /// <summary>A hidden bar takes no taps.</summary>
    void ScrollbarActiveSet(bool on, bool skipAnimation = false)
    {
        if (anim is null || activeOn == on)
            return;
        activeOn = on;
        if (on)
            anim.Show(skipAnimation);
        else
            anim.Hide(skipAnimation);
        scrollbar?.Handle?.Owner.GetComponent<Graphic>()?.TakesTaps = on;
    }
}
