namespace Kiv.Client.UI;

/// <summary>Hides the scrollbar beside it half a second after the list has come to rest.</summary>
[Requires(typeof(UIAnimation))]
public sealed class ScrollbarHideHelper : Component
{
    const float Rest = 0.5f;

    /// <summary>The smallest handle, as a share of the bar.</summary>
    public float handleMinimumSize = 0.08f;
    /// <summary>The bar shows while this view moves, also when it is not the view's own.</summary>
    public ScrollView? scrollRect;
    /// <summary>A bar beyond the right edge of the canvas is brought back to it, and moved on by this.</summary>
    public float moveAddPosX;

    Scrollbar? _scrollbar;
    UIAnimation? _anim;
    float _hideDelay;
    bool _activeOn = true;

    public void SetHideDelay()
    {
        _hideDelay = Rest;
        ScrollbarActiveSet(true);
    }

    protected override void OnStart()
    {
        _scrollbar = GetComponent<Scrollbar>();
        _anim = GetComponent<UIAnimation>();
        var edge = (Rect.Parent?.Rect.Center.X + UIRootCanvas.main?.Owner.Rect.Width / 2) ?? float.MaxValue;
        if (Rect.LocalPosition.X > edge)
            Rect.LocalPosition = Rect.LocalPosition with { X = edge + moveAddPosX };
        ScrollbarActiveSet(false, true);
        _scrollbar?.WatchEachFrame(bar => (bar.Value, bar.IsPressed, scrollRect?.ContentPosition)).Subscribe(_ =>
        {
            // A list that fits into its view has nothing to tell.
            if (_scrollbar.Size < 1)
                SetHideDelay();
        }).AddTo(this);
    }

    /// <summary>An animation that was switched off has forgotten that its bar was hidden.</summary>
    protected override void OnEnable()
    {
        _activeOn = true;
        ScrollbarActiveSet(false, true);
    }

    protected override void OnUpdate()
    {
        if (!_activeOn || _scrollbar is not { IsPressed: false })
            return;
        _hideDelay -= Game.Current.Clock.Delta;
        if (_hideDelay <= 0 || _scrollbar.Size >= 1)
            ScrollbarActiveSet(false);
    }

    protected override void OnLateUpdate()
    {
        if (_scrollbar is not null && _scrollbar.Size < handleMinimumSize)
            _scrollbar.Size = handleMinimumSize;
    }

    /// <summary>A hidden bar takes no taps.</summary>
    void ScrollbarActiveSet(bool on, bool skipAnimation = false)
    {
        if (_anim is null || _activeOn == on)
            return;
        _activeOn = on;
        if (on)
            _anim.Show(skipAnimation);
        else
            _anim.Hide(skipAnimation);
        _scrollbar?.Handle?.Owner.GetComponent<Graphic>()?.TakesTaps = on;
    }
}
