/*
 * Opens the console's screen with its own ApiManager and finds the server that requests go to.
 * Open stores the task and creates the screen and the manager; OnStart then runs FindServer, which
 * waits for the task, downloads the version file and takes the server's address from it.
 */
using System.Collections;
using Kiv.Client.Api;
using Kiv.Client.Assets;
using Kiv.Client.Boot;
using Kiv.Protocol;

namespace Kiv.Client.DevTools;

/// <summary>The request console, for those who work on the game. Nothing in the game leads here.</summary>
public sealed class UIScreenApiTest : UIScreen
{
    static Task _serverIsReady = Task.CompletedTask;

    Text m_State = null!;

    /// <param name="serverIsReady">Done when it is known where the version file lies.</param>
    public static void Open(Task serverIsReady)
    {
        // Set before the screen opens, because FindServer reads it from there.
        _serverIsReady = serverIsReady;
        var root = UIStage.Open(nameof(UIScreenApiTest)).Owner;
        new SceneObject(nameof(ApiManager), root).AddComponent<ApiTestManager>();
    }

    protected override void OnStart()
    {
        ApiManager.isBusy.Subscribe(isBusy => m_State.Content = isBusy ? "<color=amberHi>●</color> 通信中" : "● 待機中").AddTo(this);
        StartRoutine(FindServer());
    }

    static IEnumerator FindServer()
    {
        UIBarrier.instance.AddCondition(nameof(FindServer));
        yield return _serverIsReady;
        var download = WebDownload.Start(KivApiConstants.AppVerDomain + KivApiConstants.AppVerFileName, KivApiConstants.RequestHeaderDic);
        yield return download;
        // Lifted before the file is parsed, so a bad file cannot leave the screen blocked.
        UIBarrier.instance.RemoveCondition(nameof(FindServer));
        try
        {
            KivApiConstants.ApiServerDomain = AppVersion.Parse(download.Data).prodUrl;
        }
        catch (FormatException e)
        {
            // Names the earliest cause: the failed task, then the download, then the unreadable
            // file.
            var problem = _serverIsReady.Exception?.GetBaseException().Message ?? (download.Error != "" ? download.Error : e.Message);
            UIDialogCommon.Tell("サーバーが見つかりません", problem.AsWritten());
        }
    }
}
