using Kiv.Client.Boot;
using Kiv.Protocol;

namespace Kiv.Client.Account;

/// <summary>Explains what the deletion of an account means, before it is asked for.</summary>
public sealed class UIDialogDeleteAccountCheck : UIDialog
{
    public void OnDeleteAccountCheckBtnCallBack() =>
        UIManager.ReqDialog<UIDialogDeleteAccount>()?.onCloseCallback = OnCloseCallback;
}

/// <summary>The last question. Whatever the server answers, the game starts over afterwards.</summary>
public sealed class UIDialogDeleteAccount : UIDialog
{
    public Action? onCloseCallback { get; set; }
    bool _onRequest;

    public void OnDeleteAccountBtnCallBack()
    {
        if (_onRequest)
            return;
        _onRequest = true;
        new AccountDeleteRequestPacket().Request(
            _ => ShowResult("アカウントの削除が完了しました。\nタイトル画面へ戻ります。"),
            _ => ShowResult("アカウントの削除に失敗しました。\n『オプション』画面から再度お試しください。"));
    }

    void ShowResult(string description)
    {
        _onRequest = false;
        Action restart = () => UIManager.ReqScreen("UIScreenSplash");
        UIManager.ReqDialog<UIDialogCommon>(new UIDialogCommon.Argument
        {
            Title = "アカウント削除", Description = description, Buttons = UIDialogCommon.eButtons.Single, OnClickOk = restart, OnClickClose = restart,
        });
    }

    public override void OnCloseCallback()
    {
        onCloseCallback?.Invoke();
        base.OnCloseCallback();
    }
}
