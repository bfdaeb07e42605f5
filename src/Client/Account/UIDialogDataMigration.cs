using System.Globalization;
using Kiv.Client.Boot;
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
        foreach (var way in TeamDataModel.TeamDataMigrationCollection)
            ShowStatus(StatusOf(way.SnsAccountTypeCode), way.TeamDataMigrationStatusCode == eTeamDataMigrationStatusCode.CONFIGURE);
    }

    static void ShowStatus(Text? text, bool isSet)
    {
        text?.Content = isSet ? "設定済み" : "未設定";
        text?.Color = isSet ? EnableColor : DisableColor;
    }

    Text? StatusOf(eSnsAccountTypeCode type) => type switch
    {
        eSnsAccountTypeCode.GOOGLE => m_GoogleMigrationStatusText,
        eSnsAccountTypeCode.TWITTER => m_TwitterMigrationStatusText,
        eSnsAccountTypeCode.PASSWORD => m_PasswordMigrationStatusText,
        _ => null,
    };

    public void OnClickPasswordMigrationCallback() =>
        UIManager.ReqDialog<UIDialogInputPasswordMigration>(
            new UIDialogInputPasswordMigration.Argument { onClickOk = SetPassword });

    void SetPassword(string password)
    {
        var playerId = TeamDataModel.apiUserData.playerId;
        new TeamConfigureDataMigrationRequestPacket(eSnsAccountTypeCode.PASSWORD, password, playerId, Device.Model, "").Request(_ =>
        {
            ShowStatus(m_PasswordMigrationStatusText.OrNull(), true);
            UIManager.ReqDialog<UIDialogCommon>(new UIDialogCommon.Argument
            {
                Title = "引継ぎパスワード設定", OkText = "OK", Buttons = UIDialogCommon.eButtons.Single,
                Description = "引継ぎパスワードの設定が完了しました。\n\n引継ぎには以下ユーザーIDが\n必要になります。お控え頂くようお願い致します。\n"
                    + $"ID：「{playerId}」\n新端末で引継ぎ手続きを行ってください。",
            });
        });
    }

    public void CloseDataMigration()
    {
        if (isTransiting || _state != State.Wait)
            return;
        _state = State.Close;
        Close();
    }
}

/// <summary>Takes a team over to this installation.</summary>
public sealed class UIRegisterDialogDataMigration : UIDialog
{
    UIDialogDataMigration.State _state;

    public void OnClickPasswordMigrationCallback() =>
        UIManager.ReqDialog<UIDialogInputUserIdPasswordMigration>(
            new UIDialogInputUserIdPasswordMigration.Argument { onClickOk = TakeOver });

    void TakeOver(string userId, string password) =>
        new TeamDataMigrationRequestPacket(eSnsAccountTypeCode.PASSWORD, password, userId, Device.Model).Request(response =>
        {
            var identity = TeamDataModel.apiUserData;
            identity.uid = Api.ApiManager.instance.requestMeta.uid;
            identity.playerId = response.TeamId.ToString(CultureInfo.InvariantCulture);
            identity.Save();
            UIManager.ReqDialog<UIDialogCommon>(new UIDialogCommon.Argument
            {
                Title = "データ引継ぎ完了", OkText = "OK", Buttons = UIDialogCommon.eButtons.Single,
                Description = "データ引継ぎが完了しました。\nゲームが再起動します。\n\n<color=#ffb3a0>一度引継ぎを行うと設定情報はすべて解除されます。\n"
                    + "再度引継ぎを行う場合は、\nもう一度パスワードの設定を行ってください。</color>",
            })?.onHidden += _ =>
            {
                _state = UIDialogDataMigration.State.Close;
                UIManager.ReqScreen("UIScreenSplash");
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
