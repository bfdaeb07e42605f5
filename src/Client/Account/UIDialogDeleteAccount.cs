/*
 * Sends the deletion at the player's tap and reports how it ended; success and failure differ only
 * in the text, and both lead to the splash screen once the message is answered.
 */
using Kiv.Client.Boot;
using Kiv.Protocol;

namespace Kiv.Client.Account;

/// <summary>The last question. Whatever the server answers, the game starts over afterwards.</summary>
public sealed class UIDialogDeleteAccount : UIDialog
{
    public Action? onCloseCallback { get; set; }
    bool _onRequest;

    public void OnDeleteAccountBtnCallBack()
    {
        // Taps while a request is under way are dropped; ShowResult opens the way again after
        // either outcome.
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
        UIDialogCommon.Tell("アカウント削除", description, () => UIManager.ReqScreen<UIScreenSplash>());
    }

    public override void OnCloseCallback()
    {
        // UIDialogDeleteAccountCheck puts its own handler here, so it runs along with this one.
        onCloseCallback?.Invoke();
        base.OnCloseCallback();
    }
}
