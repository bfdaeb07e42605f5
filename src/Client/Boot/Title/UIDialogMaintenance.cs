/*
 * Shows a common dialog with an extra button that opens the web page named in the argument; the
 * button appears only when an address was given, so a caller without a page can leave it out.
 */
using Kiv.Client.Web;

namespace Kiv.Client.Boot;

/// <summary>A notice with a button that tells more on a page.</summary>
public sealed class UIDialogMaintenance : UIDialogCommonBase<UIDialogMaintenance, UIDialogMaintenance.Argument>
{
    public sealed class Argument : UIDialogCommon.Argument
    {
        public string NoticeUrl = "";
    }

    SceneObject m_InfoButton = null!;

    protected override void OnStart()
    {
        base.OnStart();
        m_InfoButton.SetActive(Said.NoticeUrl != "");
    }

    public void OnInfoButtonCallback() =>
        UIDialogWebView.Open(UIDialogWebView.eWebViewType.MaintenanceNotice, Said.NoticeUrl, NoticeCheck.Remember);
}
