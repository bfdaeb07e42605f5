using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>Greets an owner after a long absence, who may begin anew with stronger players.</summary>
public sealed class UIDialogReturnUser : UIDialog
{
    public void OnClickOkButton() => ChangePlayerRequest(eComebackOptionCode.CHANGE_PLAYER);

    public void OnClickCancelButton() => ChangePlayerRequest(eComebackOptionCode.NORMAL);

    /// <summary>After a failure the question still stands.</summary>
    void ChangePlayerRequest(eComebackOptionCode option) => TeamComebackRequestPacket.Request(option, _ =>
    {
        if (option == eComebackOptionCode.CHANGE_PLAYER)
            UIToast.instance.ShowToast("選手の入れ替えが完了しました");
        Close();
    }).AddTo(this);

    public void OnClickQuitButtonCallback() => UIDialogCommon.AskToQuit();
}
