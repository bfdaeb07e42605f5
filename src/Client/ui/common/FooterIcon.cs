/*
 * Shows the state of a footer icon and moves the tab that marks the chosen one. The footer type is
 * only stored when set, and the picture follows at the next Select or UnSelect, so the type has to
 * come first. In the same way the tab needs its number of icons before its index, since SetIndex
 * does nothing while that number is below 1.
 */
using SkiaSharp;

namespace Kiv.Client.UI.Common;

public sealed class FooterIcon : Component
{
    public enum eFooterType { Shop, Team, League, Club, Transfer, Tournament }

    static readonly SKColor Chosen = new(0xFF1D1D1D), Resting = new(0xFFA9ADB0);

    AtlasImage m_IconImage = null!;
    Text m_Caption = null!, m_UnreadIconText = null!;
    SceneObject m_UnreadIconObj = null!;

    public eFooterType CurrentFooterType { get; private set; }
    public bool selected { get; private set; }

    public void SetFooterType(eFooterType footerType) => CurrentFooterType = footerType;
    public void Select() => Show(true);
    public void UnSelect() => Show(false);

    public void SetUnreadIcon(bool isShow, int unreadCount)
    {
        m_UnreadIconObj.SetActive(isShow);
        // -1 stands for a mark without a number; 99 is still written out, 100 becomes "99+".
        m_UnreadIconText.Content = unreadCount == -1 ? "!" : unreadCount > 99 ? "99+" : $"{unreadCount}";
    }

    protected override void OnWake() => SetUnreadIcon(false, 0);

    void Show(bool isSelected)
    {
        selected = isSelected;
        m_IconImage.spriteName = $"UI_icon_menu_{CurrentFooterType.ToString().ToLowerInvariant()}_{(isSelected ? "on" : "off")}";
        m_IconImage.Rect.SetSize(new(isSelected ? 46 : 38));
        m_Caption.Color = isSelected ? Chosen : Resting;
    }
}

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
        // With five icons, index 0 hides the left arrow and index 4 the right one.
        m_LeftArrow.SetActive(index > 0);
        m_RightArrow.SetActive(index == 0 || index < _maxIconNum - 1);
    }

    public void SetPosition(float x)
    {
        var all = Game.Current.Tweens;
        // A slide still under way is ended first, or two tweens would pull at the same position.
        all.Kill(SlideId);
        all.Position(Rect, Rect.AnchoredPosition with { X = x }, 0.2f).SetEase(Ease.OutCubic).SetId(SlideId);
    }
}
