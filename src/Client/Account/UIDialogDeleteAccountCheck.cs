namespace Kiv.Client.Account;

/// <summary>Explains what the deletion of an account means, before it is asked for.</summary>
public sealed class UIDialogDeleteAccountCheck : UIDialog
{
    public void OnDeleteAccountCheckBtnCallBack() =>
        UIManager.ReqDialog<UIDialogDeleteAccount>()?.onCloseCallback = OnCloseCallback;
}
