namespace Kiv.Client.UI;

/// <summary>A flash that covers a change of the page below.</summary>
[UIPrefab("UI/UIFade", UILayer.Foreground, 10000)]
public sealed class UIFade : UISingleton<UIFade>
{
    CanvasGroup m_CanvasGroup = null!;
    public float duration = 0.15f;
    public Curve curve = new((0, 0), (1, 1));

    Tween? _rise;

    public override void Show(bool skipAnimation)
    {
        base.Show(skipAnimation);
        // It may be asked for again while it still rises.
        _rise?.Kill();
        m_CanvasGroup.Alpha = 0;
        _rise = Game.Current.Tweens.To(Owner, () => m_CanvasGroup.Alpha, alpha => m_CanvasGroup.Alpha = alpha, 1, duration)
            .SetEase(curve).OnComplete(() => Hide(false));
    }
}
