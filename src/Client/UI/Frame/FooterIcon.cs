/*
 * Shows one footer entry: a sprite, a caption and an unread mark. The footer assigns the type
 * first and then selects or unselects the icon, which both end in Show, where sprite, size and
 * colour are set together.
 */
using Kiv.Client.Data;
using SkiaSharp;

namespace Kiv.Client.UI;

public sealed class FooterIcon : Component
{
    /// <summary>
    /// UIFooter casts an icon's list position to this type, so the order here must match its icons.
    /// </summary>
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
        // -1 becomes "!", 99 stays "99" and 100 becomes "99+".
        m_UnreadIconText.Content = unreadCount == -1 ? "!" : unreadCount > 99 ? "99+" : $"{unreadCount}";
    }

    protected override void OnWake() => SetUnreadIcon(false, 0);

    void Show(bool isSelected)
    {
        selected = isSelected;
        m_IconImage.spriteName = $"{ConvertFromDefine.GetFooterTypeImageName(CurrentFooterType)}_{(isSelected ? "on" : "off")}";
        m_IconImage.Rect.SetSize(new(isSelected ? 46 : 38));
        m_Caption.Color = isSelected ? Chosen : Resting;
    }
}
