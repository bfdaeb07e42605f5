/*
 * Loads the player's settings into toggles, writes changes back and opens the other option dialogs
 * and web pages. The sound mutes are kept in the user save data, the notification switches in
 * Preferences. While OnStart fills the toggles, _isInitialize is true, and both saving helpers do
 * nothing, so a toggle callback raised meanwhile writes nothing. The balloon with the official
 * accounts is built on first use, then shown and hidden, and takes the first close request while
 * it is open.
 */
using Kiv.Client.Account;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Shop;
using Kiv.Client.Web;
using Kiv.Protocol;

namespace Kiv.Client.Options;

/// <summary>The player's settings, and the doors to help, account and official pages.</summary>
public sealed class UIDialogOption : UIDialog
{
    CompositeToggle m_ToggleBgm = null!, m_ToggleSe = null!, m_ToggleYellLocalPush = null!, m_ToggleTrainingLocalPush = null!;
    SceneObject m_IntroducingButton = null!, m_SnsBalloonParant = null!;
    UIAnimation m_SnsBalloonPrefab = null!;
    /// <summary>
    /// Null until the first tap on its button; the same instance is reused from then on.
    /// </summary>
    UIAnimation? _snsBalloon;
    bool _isInitialize;

    protected override void OnStart()
    {
        _isInitialize = true;
        var save = KivUserDataManager.GetUserSaveData();
        m_ToggleBgm.booleanValue = save.intBgmMuteFlg == 1;
        m_ToggleSe.booleanValue = save.intSeMuteFlg == 1;
        InitializeLocalPushSetting();
        // The invite button is set only when the answer arrives, and shown for just these two
        // status codes. AddTo ties the request to this dialog.
        new MasterInviteFriendStatusRequestPacket().Request(answer => m_IntroducingButton.SetActive(
            answer.InviteFriendEnableStatusCode is eInviteFriendEnableStatusCode.NO_REWARD or eInviteFriendEnableStatusCode.ENABLE))
            .AddTo(this);
        _isInitialize = false;
    }

    public void InitializeLocalPushSetting()
    {
        // A key that was never stored reads as 1, so both notifications are on by default.
        m_ToggleYellLocalPush.booleanValue = Preferences.GetInt(KivPrefsConstants.LocalNotificationYell, 1) == 1;
        m_ToggleTrainingLocalPush.booleanValue = Preferences.GetInt(KivPrefsConstants.LocalNotificationTraining, 1) == 1;
    }

    // ---- switches

    public void OnToggleBgmCallback(int on)
    {
        // The mute reaches the sound manager even while the toggles are being filled; only the
        // saving is held back. Without a sound manager the setting is still saved.
        SoundManager.Instance?.BgmMuteFlg.Value = on == 1;
        Save(save => save.intBgmMuteFlg = on);
    }

    public void OnToggleSeCallback(int on)
    {
        SoundManager.Instance?.SeMuteFlg.Value = on == 1;
        Save(save => save.intSeMuteFlg = on);
    }

    public void OnToggleYellLocalPushCallback(int on) => SavePreference(KivPrefsConstants.LocalNotificationYell, on);
    public void OnToggleTrainingLocalPushCallback(int on) => SavePreference(KivPrefsConstants.LocalNotificationTraining, on);

    void Save(Action<UserSaveData> change)
    {
        // During the first fill the values have just come from the save, so there is nothing to
        // write.
        if (!_isInitialize)
            KivUserDataManager.Change(change);
    }

    void SavePreference(string key, int on)
    {
        // Keeps the default of 1 from being stored as if the player had chosen it.
        if (_isInitialize)
            return;
        Preferences.SetInt(key, on);
        Preferences.Save();
    }

    // ---- doors

    public void OnClickPurchaseInfoCallback() => UIManager.ReqDialog<UIDialogPurchaseInfo>();
    public void OnClickDataMigrationCallback() => UIManager.ReqDialog<UIDialogDataMigration>();
    public void OnClickHowToPlayCallback() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.HowTo);
    public void OnClickHelpCallback() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Help);
    public void OnClickSupportCallback() => UIDialogWebView.Open(UIDialogWebView.eWebViewType.Support);
    public void OnClickOptionOtherCallback() => UIManager.ReqDialog<UIDialogOptionOther>();
    public void OnClickIntroducingButtonCallback() => UIManager.ReqDialog<UIDialogIntroducingFriends>();
    public void OnClickCacheClearCallback() => UIManager.ReqDialog<UIDialogCacheClear>();
    public void OnClickDeleteAccountCheckCallback() => UIManager.ReqDialog<UIDialogDeleteAccountCheck>();
    public void OnClickOfficialSiteCallback() => OfficialPages.Open(url => url.OfficialSiteUrl);

    public void OnClickOfficialSNSCallback()
    {
        if (_snsBalloon is null)
        {
            _snsBalloon = m_SnsBalloonPrefab.Clone(m_SnsBalloonParant);
            // Starts inactive so that the check below takes a new balloon as closed and the first
            // tap opens it.
            _snsBalloon.Owner.SetActive(false);
        }
        // The button works as a switch: a tap while the balloon is active hides it and stops here.
        if (_snsBalloon.Owner.ActiveSelf)
        {
            HideSnsBalloon();
            return;
        }
        _snsBalloon.Owner.SetActive(true);
        _snsBalloon.Show();
    }

    /// <summary>Also for taps beside the balloon.</summary>
    public void HideSnsBalloon()
    {
        // Does nothing when the balloon was never built or is already inactive. The object is
        // switched off only in the callback, since doing so at once would cut off the hide
        // animation.
        if (_snsBalloon is { Owner.ActiveSelf: true } balloon)
            balloon.Hide(false, () => balloon.Owner.SetActive(false));
    }

    /// <summary>An open balloon closes before its dialog.</summary>
    public override void OnCloseCallback()
    {
        // With the balloon open, this request only hides it; one made after it has become inactive
        // closes the dialog.
        if (_snsBalloon is { Owner.ActiveSelf: true })
            HideSnsBalloon();
        else
            base.OnCloseCallback();
    }
}
