/*
 * Keeps a row of icons in step with the page of the home screen and turns taps into page moves.
 * SetScreenHome links the two: PageIndex drives SelectIcon, while OnClickPageIcon asks the home
 * screen to move, or opens it on the wanted page when another screen is showing. The highlight
 * therefore follows the page and not the tap.
 */
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.UI;

/// <summary>The six pages of the home screen, with marks where something new waits.</summary>
[UIPrefab("UI/UIFooter", UILayer.Interaction)]
public sealed class UIFooter : UISingleton<UIFooter>
{
    /// <summary>
    /// Sections of the shop page that PageMove can lead to.
    /// </summary>
    public enum ePageMoveType { InValid = -1, Agent, OrderCard }

    const string Home = "UIScreenHome";

    HomePager? _screenHome;
    List<FooterIcon> m_FooterIconList = [];
    UIFooterSelectTarget m_SelectTarget = null!;

    /// <summary>The shop page opens this section, and sets it back.</summary>
    public ReactiveProperty<bool> OnMoveAgent { get; } = new(false);
    public ReactiveProperty<bool> OnMoveOrderCard { get; } = new(false);

    public IReadOnlyList<FooterIcon> footerIconList => m_FooterIconList;

    public void ShowFooter() => Show(false);
    public void HideFooter() => Hide(false);

    public void SetScreenHome(HomePager screen)
    {
        // Only the first screen is linked; going on would add a second subscription driving the
        // same icons.
        if (_screenHome != null)
            return;
        _screenHome = screen;
        for (var i = 0; i < m_FooterIconList.Count; i++)
            m_FooterIconList[i].SetFooterType((FooterIcon.eFooterType)i);
        m_SelectTarget.SetMaxIconNum(m_FooterIconList.Count);
        // Subscribing delivers the current page at once, so the icon types and the icon count have
        // to be set before this. The link ends with the screen or the footer, whichever goes
        // first.
        screen.PageIndex.Subscribe(SelectIcon).AddTo(screen).AddTo(this);
    }

    public void SelectIcon(int num)
    {
        // A page number without an icon leaves the selection as it was.
        if (num < 0 || num >= m_FooterIconList.Count)
            return;
        foreach (var icon in m_FooterIconList)
            if (icon == m_FooterIconList[num])
                icon.Select();
            else
                icon.UnSelect();
        m_SelectTarget.SetIndex(num);
        // The marker takes its place from the chosen icon, so it follows the icons' layout.
        m_SelectTarget.SetPosition(m_FooterIconList[num].Rect.AnchoredPosition.X);
    }

    public void OnClickPageIcon(int num)
    {
        if (UIManager.currentScreen is HomePager home)
            home.MovePage(num, false);
        else
            // Its pages come later than the screen.
            UIManager.ReqScreen(Home, new HomePager.Argument { Page = num });
    }

    /// <summary>
    /// Raises the flag of the wanted section before turning to page 0, the shop, so the request is
    /// already there when the page looks for it. InValid does nothing.
    /// </summary>
    public void PageMove(ePageMoveType moveType)
    {
        if (moveType == ePageMoveType.InValid)
            return;
        (moveType == ePageMoveType.Agent ? OnMoveAgent : OnMoveOrderCard).Value = true;
        OnClickPageIcon(0);
    }

    /// <summary>A lesson that leads to another page.</summary>
    public void SetTutorialText(eTutorialId id, int num) => TutorialManager.Instance?.TutorialTextProcessing(
        id, true, new UIDialogTutorialText.Argument.Mask
        {
            MaskTransform = m_FooterIconList[num].Rect, OnMaskButton = () => OnClickPageIcon(num),
        });

    /// <summary>-1 shows "!".</summary>
    public void UpdateUnreadIcon(FooterIcon.eFooterType footerType, bool isShow, int unreadCount) =>
        m_FooterIconList.ElementAtOrDefault((int)footerType)?.SetUnreadIcon(isShow, unreadCount);
}
