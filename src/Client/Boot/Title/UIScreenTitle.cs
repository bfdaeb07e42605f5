/*
 * Runs the title screen until the start process takes over. OnStart ties the progress properties
 * to the widgets and starts LoadAppVersion, which waits for StartScene.ServerIsReady, downloads
 * the version file and passes it to OnAppVersion. That either asks for an update and stops there,
 * or sets the server address and the request meta before StartProcess, whose first step already
 * sends a request. Failures end in a dialog that leads to the splash or quits the game.
 */
using System.Collections;
using Kiv.Client.Api;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Options;
using Kiv.Content.Pictures;
using Kiv.Engine;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>
/// Finds out which server to talk to, and then takes the player home. What happens on the way stands in the other parts of this class.
/// </summary>
public sealed partial class UIScreenTitle : RegistrationScreen
{
    const int FrameRate = 30;

    Text m_TextVersion = null!, m_TeamIdText = null!, m_TextProgressTitle = null!, m_TextProgressRate = null!;
    Slider m_SliderProgress = null!;

    /// <summary>
    /// The steps of the start write only to these two; the subscriptions made in OnStart carry the
    /// values to the widgets. The rate runs from 0 to 1.
    /// </summary>
    readonly ReactiveProperty<string> _progressTitle = new("");
    readonly ReactiveProperty<float> _progressRate = new(0);

    static ApiUserData apiUserData => TeamDataModel.apiUserData;

    protected override void OnStart()
    {
        // Stays false until GoHome, the last step of the start process, sets it.
        TeamDataModel.IsLoggedin = false;
        Game.Current.Clock.TargetFrameRate = FrameRate;
        // The splash stands in the dark.
        Game.Current.Screen.Surroundings ??= new(NightPark.Draw);
        SoundManager.Instance?.Play(BgmType.eBgmType.Title, 0, true);

        _progressTitle.Subscribe(title => m_TextProgressTitle.Content = title).AddTo(this);
        _progressRate.Subscribe(rate =>
        {
            m_SliderProgress.Value = rate;
            // Rounded to a whole percent: the 0.18 of the terms step reads 18%.
            m_TextProgressRate.Content = $"{MathF.Round(rate * 100)}%";
        }).AddTo(this);
        m_UiRegisterObject.SetActive(false);
        m_TextVersion.Content = $"ver {Device.ApplicationVersion}";
        // Shows the saved id for now; Login calls this again once the server has named the team.
        ShowTeamId();
        StartRoutine(LoadAppVersion());
    }

    void ShowTeamId() => m_TeamIdText.Content = $"ID: {apiUserData.playerId}";

    void ShowProgress(float rate, string title) => (_progressRate.Value, _progressTitle.Value) = (rate, title);

    IEnumerator LoadAppVersion()
    {
        ShowProgress(0, "Check AppVersion");
        yield return StartScene.ServerIsReady;
        // A task wraps its error in an AggregateException; unwrapping it lets the type test and
        // the message below see the real cause.
        if (StartScene.ServerIsReady.Exception?.GetBaseException() is { } problem)
        {
            // What the player can mend is a sentence, on the terminal too.
            if (problem is UnfitMachineException)
                Debug.LogError(problem.Message);
            else
                Debug.LogException(problem);
            ShowError(problem.Message, Game.Current.Quit);
            yield break;
        }
        var download = WebDownload.Start(KivApiConstants.AppVerDomain + KivApiConstants.AppVerFileName, KivApiConstants.RequestHeaderDic);
        yield return download;
        try
        {
            // Thrown so that a failed download and an unreadable file end in the same dialog,
            // which offers another try.
            if (download.Error != "")
                throw new IOException(download.Error);
            // Inside the try as well, because comparing versions throws a FormatException when the
            // app's own version lacks three numeric parts.
            OnAppVersion(AppVersion.Parse(download.Data));
        }
        catch (Exception e) when (e is IOException or FormatException)
        {
            Debug.LogError("The version file:", e.Message);
            ShowCommunicationError();
        }
        catch (InvalidDataException e)
        {
            // A setting of this installation: trying again would not help.
            Debug.LogError(e.Message);
            ShowError($"設定に誤りがあります。\n{e.Message}", Game.Current.Quit);
        }
    }

    void OnAppVersion(AppVersion version)
    {
        // With review version 2.1.0 (20100) and lowest version 2.0.0 (20000), an app 2.1.0 gets
        // expoUrl, 2.0.5 (20005) gets prodUrl, and 1.9.9 (10909) is asked to update.
        var state = AppVersion.CheckAppVersion(Device.ApplicationVersion, version.reviewVersion, version.minVersion);
        if (state == eAppVerState.NeedUpdate)
        {
            AskForUpdate(version.androidNoticeUrl);
            return;
        }
        KivApiConstants.ApiServerDomain = state == eAppVerState.Review ? version.expoUrl : version.prodUrl;
        SetRequestMeta(version);
        StartProcess();
    }

    /// <summary>
    /// A saved uid is used together with its saved player id; otherwise the device identifier goes
    /// with "-1" until the login answers with a team id.
    /// </summary>
    void SetRequestMeta(AppVersion version)
    {
        var meta = ApiManager.instance.requestMeta;
        meta.appId = KivApiConstants.ApplicationId;
        // The splash resets the codes to INVALID, so the version file decides after it. The
        // protocol code guards both: where it is already set, the encrypt code is kept too.
        if (meta.packetProtocolCode == PacketProtocolCode.INVALID)
        {
            meta.packetEncryptCode = (PacketEncryptCode)version.packetEncryptCode;
            meta.packetProtocolCode = (PacketProtocolCode)version.packetProtocolCode;
        }
        if (meta.packetEncryptCode == PacketEncryptCode.ON)
            meta.key = KivApiConstants.ApiPacketKey;
        // Must follow the choice of protocol, from which it is derived: MSG_PACK gives
        // OCTET_STREAM, any other protocol JSON_UTF8.
        if (meta.contentTypeCode == ContentTypeCode.INVALID)
            meta.contentTypeCode = meta.packetProtocolCode == PacketProtocolCode.MSG_PACK
                ? ContentTypeCode.OCTET_STREAM
                : ContentTypeCode.JSON_UTF8;
        meta.appVersion = Device.ApplicationVersion;
        meta.languageCode = LanguageCode.JA;
        (meta.uid, meta.playerId) = apiUserData.uid != "" ? (apiUserData.uid, apiUserData.playerId) : (Device.UniqueIdentifier, "-1");
        meta.platformCode = PlatformCode.ANDROID;
        ApiManager.Initialize(meta);
        ShowProgress(0.1f, "Check ID");
    }

    /// <summary>
    /// Once the notice is hidden, the store opens and the splash returns, so the version is checked
    /// again and an app that is still too old comes back here.
    /// </summary>
    static void AskForUpdate(string noticeUrl) => UIManager.WhenFree(() =>
        UIDialogMaintenance.Open(new()
        {
            Title = KivTextConstants.DefaultErrorTitle, Description = KivTextConstants.AppUpdate, Buttons = UIDialogCommon.eButtons.Single,
            NoticeUrl = noticeUrl,
        })?.onHidden += _ =>
        {
            KivUtility.OpenUrlScheme(KivUtilityConstants.GoogleStorePakageName, KivUtilityConstants.GoogleStoreUrlScheme,
                KivUtilityConstants.GoogleStoreUrl);
            UIManager.ReqScreen<UIScreenSplash>();
        });

    /// <summary>
    /// Trying again goes through the splash instead of StartProcess, so the request codes are reset
    /// and the version file is read anew. Without a reason the general network text is shown.
    /// </summary>
    static void ShowCommunicationError(string? reason = null) => UIManager.WhenFree(() => UIDialogCommon.Open(new()
    {
        Title = KivTextConstants.DefaultErrorTitle, Description = reason ?? KivTextConstants.NetworkNotReachable,
        OkText = "もう一度試す", CloseText = "ゲームを終了",
        OnClickOk = () => UIManager.ReqScreen<UIScreenSplash>(), OnClickClose = Game.Current.Quit,
    }));

    /// <summary>
    /// The action runs when the dialog has been hidden, not when it opens: it quits the game, or
    /// repeats the request that failed before registration.
    /// </summary>
    static void ShowError(string description, Action then) => UIManager.WhenFree(() =>
        UIDialogCommon.Tell(KivTextConstants.DefaultErrorTitle, description)?.onHidden += _ => then());

    // --- buttons ---

    public void OnClickTitle() => UIManager.ReqScreen<UIScreenTitle>();

    public void OnClickSupport() => UIManager.ReqDialog<UIDialogSupport>();

    public void OnClickQuit() => UIDialogCommon.AskToQuit();
}
