using System.Diagnostics;
using Kiv.Assets;
using Kiv.Client.Api;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.LocalServer;
using Kiv.Protocol;

namespace Kiv.GameDriver;

/// <summary>A new team on a game server of its own, with all that a start asks for, so that any screen can be looked at.</summary>
public sealed class LocalAccount : IDisposable
{
    readonly Driver _driver;
    readonly string _folder = Directory.CreateTempSubdirectory("kiv-account-").FullName;
    readonly LocalGameServer _server;

    public LocalAccount(Driver driver, string teamName = "汐見ランタンズ")
    {
        _driver = driver;
        // Drawing every card takes a while, so the pictures are kept for the next time.
        _server = LocalGameServer.Start(new()
        {
            DataFile = Path.Combine(_folder, "server.db"),
            CacheFolder = Path.Combine(Path.GetTempPath(), "kiv-pictures"), RandomSeed = 7, SkipTutorial = true,
        });
        KivApiConstants.ApiServerDomain = _server.Address;
        ApiManager.Initialize(new ApiRequestMeta { uid = "driver-0001", playerId = "-1", contentTypeCode = ContentTypeCode.JSON_UTF8 });

        Send(new RegistRequestPacket(teamName, 1990, 4, 1, "", -1));
        TeamDataModel.OverWriteTeamId(Send(new LoginRequestPacket()).TeamId);
        Send(new MasterSystemDataRequestPacket());
        Send(new MasterDataRequestPacket());
        Send(new TeamInfoRequestPacket());
        Send(new StockInfoRequestPacket());
        Send(new HomeRequestPacket());
        Send(new RegularInfoRequestPacket());
        Send(new MissionListRequestPacket());
        Send(new ShopInfoRequestPacket());
        Send(new TransferInfoRequestPacket());
        Send(new RecordAllRequestPacket());
        Send(new LeagueRankRequestPacket());
        TeamDataModel.IsLoggedin = true;
        LoadBundleList();
    }

    void LoadBundleList()
    {
        _ = AssetBundleManager.instance;
        var url = Send(new ResourceUrlRequestPacket()).ResourceUrl;
        AssetBundleManager.SetSourceAssetBundleURL($"{url}/{Utility.AssetBundlesOutputPath}");
        var isLoaded = false;
        AssetBundleManager.UpdateManifest(BundleManifest.ParseHash(url[(url.LastIndexOf('/') + 1)..]), _ => isLoaded = true);
        Wait(() => isLoaded, "the list of pictures");
        _driver.Step();
    }

    public TResponse Send<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        TResponse? answer = null;
        ApiRequestError? error = null;
        request.Request(response => answer = response, failure => error = failure);
        Wait(() => answer != null || error != null, typeof(TRequest).Name);
        return answer ?? throw new DriverException($"{typeof(TRequest).Name}: {error}");
    }

    void Wait(Func<bool> condition, string what)
    {
        for (var watch = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            if (watch.Elapsed.TotalMinutes > 2)
                throw new DriverException($"Waited in vain for {what}");
            _driver.Step();
        }
    }

    public void Dispose()
    {
        _server.Dispose();
        Directory.Delete(_folder, true);
    }
}
