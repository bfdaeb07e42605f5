/*
 * Slides the tab to an icon's x and switches its arrows by the index; SetMaxIconNum has to come
 * before SetIndex, which until then changes nothing.
 */
namespace Kiv.Client.UI;

/// <summary>The amber tab below the chosen icon, with arrows to the pages beside it.</summary>
public sealed class UIFooterSelectTarget : Component
{
    const string SlideId = "UIFooterSelectTarget";

    SceneObject m_RightArrow = null!, m_LeftArrow = null!;
    int _maxIconNum;

    public void SetMaxIconNum(int num) => _maxIconNum = num;

    public void SetIndex(int index)
    {
        if (_maxIconNum < 1)
            return;
        m_LeftArrow.SetActive(index > 0);
        m_RightArrow.SetActive(index == 0 || index < _maxIconNum - 1);
    }

    public void SetPosition(float x)
    {
        var all = Game.Current.Tweens;
        // The old slide ends first, or two tweens would write the same position.
        all.Kill(SlideId);
        all.Position(Rect, Rect.AnchoredPosition with { X = x }, 0.2f).SetEase(Ease.OutCubic).SetId(SlideId);
    }
}
