using Kiv.Client.Web;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>The terms have changed: without the player's consent the game does not go on.</summary>
public sealed class UIDialogTermsCheck : UIDialog
{
    public void OnAgreeBtnCallBack() => new TermsAgreeRequestPacket().Request(_ => OnCloseCallback()).AddTo(this);
    public void OnDisagreeBtnCallBack() => UIManager.ReqScreen<UIScreenSplash>();
    public void OnTosBtnCallBack() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Tos);
}
