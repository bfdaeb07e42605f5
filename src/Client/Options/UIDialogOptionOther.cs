/*
 * Click handlers that each open the web view at one fixed page type, so a button of this dialog
 * needs no more than its handler and no state is kept.
 */
using Kiv.Client.Web;

namespace Kiv.Client.Options;

public sealed class UIDialogOptionOther : UIDialog
{
    public void OnClickCreditCallback() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Credit);
    public void OnClickTosCallback() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Tos);
    public void OnClickPrivacyCallback() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.PrivacyPolicy);
    public void OnClickPsaCallback() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Psa);
    public void OnClickSctCallback() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Sct);
}
