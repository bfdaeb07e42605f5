/*
 * Writes the app's version and the player's id when the dialog starts, and sends its buttons on to
 * another dialog or to a web page.
 */
using Kiv.Client.Data;
using Kiv.Client.Web;

namespace Kiv.Client.Options;

/// <summary>What helps before the player is known: on the title.</summary>
public sealed class UIDialogSupport : UIDialog
{
    Text m_VersionText = null!, m_TeamIdText = null!;

    protected override void OnStart()
    {
        m_VersionText.Content = $"ver {Device.ApplicationVersion}";
        // Written in OnStart alone, so an id that changes later is not picked up here.
        m_TeamIdText.Content = $"ID: {TeamDataModel.apiUserData.playerId}";
    }

    public void OnClickCacheClear() => UIManager.ReqDialog<UIDialogCacheClear>();
    public void OnClickInfomation() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Notice, "", NoticeCheck.Remember);
    public void OnClickToSupport() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Support);
}
