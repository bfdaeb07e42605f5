/*
 * Shows which ways of taking the team over are set up, and lets the player set the transfer
 * password. The labels are filled once at the start from TeamDataModel. After that the password
 * goes from the input dialog through SetPassword to the server, and only its success callback
 * changes the label and tells the player the id needed on the new computer.
 */
using Kiv.Client.Data;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Account;

/// <summary>Sets the password with which the team can be taken over to another computer.</summary>
public sealed class UIDialogDataMigration : UIDialog
{
    public enum State { Wait, Migration, Close }

    static readonly SKColor EnableColor = new(230, 185, 5), DisableColor = new(163, 166, 168);

    Text m_GoogleMigrationStatusText = null!, m_TwitterMigrationStatusText = null!, m_PasswordMigrationStatusText = null!;
    State _state;

    protected override void OnStart()
    {
        ShowStatus(m_PasswordMigrationStatusText, false);
        // An entry for the password overrides the unset label from above, which stays if the
        // collection has none.
        foreach (var way in TeamDataModel.TeamDataMigrationCollection)
            ShowStatus(StatusOf(way.SnsAccountTypeCode), way.TeamDataMigrationStatusCode == eTeamDataMigrationStatusCode.CONFIGURE);
    }

    static void ShowStatus(Text? text, bool isSet)
    {
        text?.Content = isSet ? "設定済み" : "未設定";
        text?.Color = isSet ? EnableColor : DisableColor;
    }

    /// <summary>
    /// Null for a type without a label here, which ShowStatus passes over.
    /// </summary>
    Text? StatusOf(eSnsAccountTypeCode type) => type switch
    {
        eSnsAccountTypeCode.GOOGLE => m_GoogleMigrationStatusText,
        eSnsAccountTypeCode.TWITTER => m_TwitterMigrationStatusText,
        eSnsAccountTypeCode.PASSWORD => m_PasswordMigrationStatusText,
        _ => null,
    };

    public void OnClickPasswordMigrationCallback() =>
        UIDialogInputPasswordMigration.Open(new() { onClickOk = SetPassword });

    void SetPassword(string password)
    {
        // Read once, so that the message names the same id that was sent.
        var playerId = TeamDataModel.apiUserData.playerId;
        TeamConfigureDataMigrationRequestPacket.Request(eSnsAccountTypeCode.PASSWORD, password, playerId, Device.Model, "", _ =>
        {
            ShowStatus(m_PasswordMigrationStatusText.OrNull(), true);
            UIDialogCommon.Tell(
                "引継ぎパスワード設定",
                "引継ぎパスワードの設定が完了しました。\n\n引継ぎには以下ユーザーIDが必要になります。\nお控え頂くようお願い致します。\n"
                    + $"ID：「{playerId}」\n新端末で引継ぎ手続きを行ってください。");
        });
    }

    public void CloseDataMigration()
    {
        // The state leaves Wait only below, so a second tap closes nothing twice.
        if (isTransiting || _state != State.Wait)
            return;
        _state = State.Close;
        Close();
    }
}
