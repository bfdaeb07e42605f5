/*
 * Sends the entered id and password to the server and, when it agrees, makes this installation the
 * home of that team. The success callback clears what was kept of the former team, saves the new
 * identity and then tells the player; closing that message starts the game over from the splash
 * screen.
 */
using System.Globalization;
using Kiv.Client.Boot;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Account;

/// <summary>Takes a team over to this installation.</summary>
public sealed class UIRegisterDialogDataMigration : UIDialog
{
    UIDialogDataMigration.State _state;

    public void OnClickPasswordMigrationCallback() =>
        UIDialogInputUserIdPasswordMigration.Open(new() { onClickOk = TakeOver });

    void TakeOver(string userId, string password) =>
        TeamDataMigrationRequestPacket.Request(eSnsAccountTypeCode.PASSWORD, password, userId, Device.Model, response =>
        {
            FormerTeam.Forget();
            var identity = TeamDataModel.apiUserData;
            // The uid stays the one that requests already carry; only the player id comes from the
            // answer.
            identity.uid = Api.ApiManager.instance.requestMeta.uid;
            identity.playerId = response.TeamId.ToString(CultureInfo.InvariantCulture);
            identity.Save();
            UIDialogCommon.Tell(
                "データ引継ぎ完了",
                "データ引継ぎが完了しました。\nゲームが再起動します。\n\n<color=#ffb3a0>一度引継ぎを行うと設定情報はすべて解除されます。\n"
                    + "再度引継ぎを行う場合は、\nもう一度パスワードの設定を行ってください。</color>")?.onHidden += _ =>
            {
                // From here on CloseDataMigration does nothing, so the dialog is not closed while
                // the screen changes.
                _state = UIDialogDataMigration.State.Close;
                UIManager.ReqScreen<UIScreenSplash>();
            };
        });

    public void CloseDataMigration()
    {
        if (isTransiting || _state != UIDialogDataMigration.State.Wait)
            return;
        _state = UIDialogDataMigration.State.Close;
        Close();
    }
}
