/*
 * Starts a game server on a temporary folder, points the client's static API settings at it, then
 * registers and logs in a team. Every request goes through Send, which steps the driver's frames
 * until an answer or error comes, so calls run strictly one after another. The constructor leaves
 * the team's data loaded; EnterGame must follow before pictures can be loaded from bundles.
 * Dispose ends the server and removes its data.
 */
using Kiv.Assets;
using Kiv.Client.Api;
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.LocalServer;
using Kiv.Protocol;
using Kiv.Tests;

namespace Kiv.GameDriver;

/// <summary>A new team on a game server of its own, with all that a start asks for.</summary>
public sealed class LocalAccount : IDisposable
{
    readonly Driver _driver;
    readonly string _folder = Directory.CreateTempSubdirectory("kiv-account-").FullName;
    readonly LocalGameServer _server;

    public LocalAccount(Driver driver, string teamName = "汐見ランタンズ", LocalServerOptions? options = null)
    {
        _driver = driver;
        // Drawing every card takes a while, so the pictures are kept for the next time.
        options ??= new() { CacheFolder = MadeOnce.Folder("pictures") };
        // These three override whatever the caller's options say: the database always lies in this
        // account's own folder, and the seed is always 7.
        _server = LocalGameServer.Start(
            options with { DataFile = Path.Combine(_folder, "server.db"), RandomSeed = 7, SkipTutorial = true });
        KivApiConstants.ApiServerDomain = _server.Address;
        ApiManager.Initialize(new ApiRequestMeta { uid = "driver-0001", playerId = "-1", contentTypeCode = ContentTypeCode.JSON_UTF8 });

        Send(new RegistRequestPacket(teamName, 1990, 4, 1, "", -1));
        // Registration comes first, since the login's answer supplies the team id that is stored
        // here.
        TeamDataModel.OverWriteTeamId(Send(new LoginRequestPacket()).TeamId);
        Send(new MasterSystemDataRequestPacket());
        Send(new MasterDataRequestPacket());
        AskForEverything();
    }

    /// <summary>All that a start asks for once the team is known.</summary>
    public void AskForEverything()
    {
        Send(new TeamInfoRequestPacket());
        Send(new StockInfoRequestPacket());
        Send(new HomeRequestPacket());
        Send(new RegularInfoRequestPacket());
        Send(new MissionListRequestPacket());
        Send(new ShopInfoRequestPacket());
        Send(new TransferInfoRequestPacket());
        Send(new RecordAllRequestPacket());
        Send(new LeagueRankRequestPacket());
    }

    /// <summary>Any screen can be looked at from here on.</summary>
    public void EnterGame()
    {
        TeamDataModel.IsLoggedin = true;
        _ = AssetBundleManager.instance;
        var url = Send(new ResourceUrlRequestPacket()).ResourceUrl;
        AssetBundleManager.SetSourceAssetBundleURL($"{url}/{Utility.AssetBundlesOutputPath}");
        var isLoaded = false;
        AssetBundleManager.UpdateManifest(BundleManifest.ParseHash(url[(url.LastIndexOf('/') + 1)..]), _ => isLoaded = true);
        _driver.WaitUntil(() => isLoaded, "the list of pictures is there");
        _driver.Step();
    }

    public TResponse Send<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        TResponse? answer = null;
        ApiRequestError? error = null;
        request.Request(response => answer = response, failure => error = failure);
        // An answer alone is not enough: the API must also be idle again before the next request
        // goes out. A failure ends the wait too, and is thrown below with the request's name.
        _driver.WaitUntil(() => (answer != null || error != null) && !ApiManager.isBusy.Value, $"{typeof(TRequest).Name} is answered");
        return answer ?? throw new DriverException($"{typeof(TRequest).Name}: {error}");
    }

    public void Dispose()
    {
        // The server goes first, because its database lies in the folder deleted next.
        _server.Dispose();
        Directory.Delete(_folder, true);
    }
}
