using System.Collections;
using System.Globalization;
using System.Text;
using Kiv.Assets;
using Kiv.Client.Account;
using Kiv.Client.Api;
using Kiv.Client.Assets;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Matches;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Boot;

/// <summary>The way home, step by step: each begins when the one before has ended, and the first failure ends them all.</summary>
public sealed partial class UIScreenTitle
{
    const float ManifestLoaded = 0.4f, DownloadSpan = 0.3f;
    const float GameDataStart = 0.7f, GameDataEnd = 0.95f;
    const string CheckingUpdate = "Checking Update";

    Routine? _process;
    /// <summary>Reads the catalogue of the last time, while the server is still asked whether it holds.</summary>
    Task<Func<bool>>? _masterCache;

    /// <summary>A dialog lies over the title, or the title is about to be left.</summary>
    bool isHeldUp => child is not null || UIManager.isLoadingScene;

    public void StartProcess()
    {
        _process?.Stop();
        _masterCache = Task.Run(MasterDataModel.ReadCache);
        _process = StartRoutine(ProccessCoroutine());
        StartRoutine(WatchProcess(_process));
    }

    IEnumerator ProccessCoroutine()
    {
        yield return Login();
        yield return TermsCheck();
        yield return AssetBundleDownLoadCheck();
        yield return Connect();
        yield return GameDataRequest();
        _progressRate.Value = 1;
        yield return GoHome();
    }

    /// <summary>A step that breaks must not leave a title that stands still.</summary>
    IEnumerator WatchProcess(Routine process)
    {
        yield return process;
        if (process.Error is { } error)
            OnFailure(error);
    }

    /// <summary>Waits for the answer. After a failure the routine that waits does not go on.</summary>
    IEnumerator Ask<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request, Action<TResponse>? onSuccess = null)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        var isAnswered = false;
        request.Request(response =>
        {
            isAnswered = true;
            onSuccess?.Invoke(response);
        }, OnFailure).AddTo(this);
        // At the frame's end the road is free again: the next request leaves in the frame in which this one was answered.
        while (!isAnswered)
        {
            Game.Current.Clock.Hurry();
            yield return new WaitForEndOfFrame();
        }
    }

    void OnFailure(Exception error)
    {
        _process?.Stop();
        switch ((error as ApiRequestError)?.StatusCode)
        {
            // The error handler of all requests has a dialog of its own for these.
            case 503 or (int)eKivApiErrorCode.ACCOUNT_STOP or (int)eKivApiErrorCode.LIMITED_ACCOUNT_STOP:
                break;
            case (int)eKivApiErrorCode.TEAM_NOT_FOUND:
                UserRegistProcess();
                break;
            default:
                Debug.LogError("The start has failed:", error.Message);
                // The server may know better what is wrong, such as a disk that is full.
                ShowCommunicationError(error is ApiRequestError { Text: var text } && GameErrorManager.IsForPlayers(text) ? text : null);
                break;
        }
    }

    IEnumerator Login()
    {
        ShowProgress(0.1f, "Login");
        yield return Ask(new LoginRequestPacket(
            AttributionManualStart.AdId, AttributionManualStart.DeeplinkParamId, AttributionManualStart.DeeplinkParamCode,
            AttributionManualStart.DeeplinkParamParentTeamId), response =>
        {
            var meta = ApiManager.instance.requestMeta;
            meta.playerId = response.TeamId.ToString(CultureInfo.InvariantCulture);
            if (apiUserData.playerId != "" && apiUserData.playerId != meta.playerId)
            {
                // What this installation remembers belongs to another team; only this answer is the new one's.
                FormerTeam.Forget();
                LoginRequestPacket.response.Publish(response);
            }
            TeamDataModel.OverWriteTeamId(response.TeamId);
            ShowTeamId();
            if (apiUserData.uid != meta.uid)
                SaveIdentity();
        });
    }

    /// <summary>From now on this installation starts as the player that the server knows.</summary>
    static void SaveIdentity()
    {
        var meta = ApiManager.instance.requestMeta;
        (apiUserData.uid, apiUserData.playerId, apiUserData.platformCode) = (meta.uid, meta.playerId, meta.platformCode);
        apiUserData.Save();
    }

    IEnumerator TermsCheck()
    {
        ShowProgress(0.18f, "Terms");
        var isUpdate = false;
        yield return Ask(new TermsCheckRequestPacket(), response => isUpdate = response.IsUpdate);
        if (!isUpdate)
            yield break;
        yield return Ask(new MasterUrlDataRequestPacket());
        UIManager.ReqDialog<UIDialogTermsCheck>();
        while (isHeldUp)
            yield return null;
    }

    /// <summary>After an update the game's own server first has to draw what is new.</summary>
    IEnumerator TellOfDrawing()
    {
        yield return new WaitForSeconds(2);
        if (_progressTitle.Value == CheckingUpdate && _progressRate.Value < ManifestLoaded)
            _progressTitle.Value = "画像を準備しています";
    }

    IEnumerator AssetBundleDownLoadCheck()
    {
        ShowProgress(0.2f, CheckingUpdate);
        StartRoutine(TellOfDrawing());
        var url = "";
        yield return Ask(new ResourceUrlRequestPacket(), response => url = response.ResourceUrl.TrimEnd('/'));
        AssetBundleManager.SetSourceAssetBundleURL($"{url}/{Utility.AssetBundlesOutputPath}");
        // The list is installed at the end of the operation; that it is done is known a moment earlier.
        var isInstalled = false;
        var manifest = AssetBundleManager.UpdateManifest(BundleManifest.ParseHash(url[(url.LastIndexOf('/') + 1)..]),
            _ => isInstalled = true);
        while (!isInstalled && string.IsNullOrEmpty(manifest.error))
            yield return null;
        if (!string.IsNullOrEmpty(manifest.error))
            throw new IOException(manifest.error);

        _progressRate.Value = ManifestLoaded;
        var missing = AssetBundleManager.NotCached().Select(bundle => bundle.Name).ToList();
        if (missing.Count == 0)
            yield break;
        yield return DownLoadSizeCheck(missing);
        _progressTitle.Value = "Download";
        var download = AssetBundleManager.PreloadAssetBundle(null)!;
        while (!download.IsDone())
        {
            if (download.progress > 0)
                _progressRate.Value = ManifestLoaded + DownloadSpan * download.progress;
            yield return null;
        }
        if (!string.IsNullOrEmpty(download.error))
            throw new IOException(download.error);
        ClearAway();
        while (isHeldUp)
            yield return null;
    }

    /// <summary>Asks before a download of any size. Without a usable list of sizes it just begins.</summary>
    IEnumerator DownLoadSizeCheck(List<string> names)
    {
        var list = WebDownload.Start(AssetBundleManager.BaseDownloadingURL + "/size.txt");
        yield return list;
        if (list.Error != "" || DownloadSize.InMegabytes(Encoding.UTF8.GetString(list.Data), names) is not (> 0 and var size))
            yield break;
        UIDialogDownloadSizeCheck.Open(new() { DownloadSize = size });
        while (isHeldUp)
            yield return null;
    }

    /// <summary>Whatever has come through here, several times over. Nothing moves now, so nobody sees how long it takes.</summary>
    static void ClearAway() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);

    IEnumerator Connect()
    {
        _progressTitle.Value = "Connect";
        var isModified = true;
        yield return Ask(new MasterVersionRequestPacket(KivUserDataManager.GetUserSaveData().intMasterDataVersion),
            response => isModified = response.Modified);
        yield return _masterCache;
        if (isModified || _masterCache is not { IsCompletedSuccessfully: true, Result: var takeCache } || !takeCache())
        {
            MasterDataModelUtility.DeleteMasterCache();
            yield return Ask(new MasterDataRequestPacket());
            ClearAway();
        }
        while (isHeldUp)
            yield return null;
    }

    IEnumerator GameDataRequest()
    {
        _progressRate.Value = GameDataStart;
        TournamentResultReadData.Load();
        MatchResultReadData.LoadAll();
        SeasonResultDataModel.Initialize();
        Func<IEnumerator>[] entries =
        [
            () => Ask(new MasterSystemDataRequestPacket()),
            () => Ask(new HomeRequestPacket()),
            // These only begin to load: home finds them ready.
            () => Begin(() => LoadAssetFile.LoadBtnStadiumImageAsync(TeamDataModel.TeamInfo.Value.LeagueRankCode.Value, null)),
            () => Begin(() => LoadAssetFile.LoadBgStadiumImageAsync(TeamDataModel.TeamInfo.Value.LeagueRankCode.Value, null)),
            () => Begin(() => LoadAssetFile.LoadTutorialMasterAsync(null)),
            () => Begin(() => LoadAssetFile.LoadSoundBgmFileAsync(SoundManager.GetBgmClipName(BgmType.eBgmType.MainMenu)!)),
            () => Ask(new TeamInfoRequestPacket()),
            () => Ask(new StockInfoRequestPacket()),
            () => Ask(new RecordAllRequestPacket()),
            () => Ask(new MissionListRequestPacket()),
            () => Ask(new RegularInfoRequestPacket()),
            () => Ask(new LeagueRankRequestPacket()),
            () => Ask(new TransferInfoRequestPacket()),
            () => Ask(new ShopInfoRequestPacket()),
        ];
        foreach (var entry in entries)
        {
            yield return entry();
            _progressRate.Value += (GameDataEnd - GameDataStart) / entries.Length;
        }
        LocalNotificationManager.Initialise();
        if (LoginRequestPacket.response.Value?.RestStatus == eRestStatusCode.REST)
            UIManager.ReqDialog<UIDialogReturnUser>();
        while (isHeldUp)
            yield return null;

        static IEnumerator Begin(Func<object?> load)
        {
            load();
            yield break;
        }
    }

    IEnumerator GoHome()
    {
        TeamDataModel.IsLoggedin = true;
        GuideManager.Instance.Initialize();
        // Home asks the tutorial what to show, and would be told nothing without its texts.
        if (TutorialManager.Instance is { } tutorial)
            yield return tutorial.Initialize();
        if (TutorialManager.IsTutorialStep(eTutorialStepCode.INTRO))
            TutorialManager.TutorialStepRequest(eTutorialStepCode.STEP1, _ => UIManager.ReqScreen<UIScreenHome>());
        else
            UIManager.ReqScreen<UIScreenHome>();
    }
}
