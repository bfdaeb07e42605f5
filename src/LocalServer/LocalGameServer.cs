using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Kiv.Content.Bundles;
using Kiv.Content.Pictures;
using Kiv.LocalServer.Assets;
using Kiv.LocalServer.Features;
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Market;
using Kiv.LocalServer.Features.Master;
using Kiv.LocalServer.Features.Missions;
using Kiv.LocalServer.Features.Shop;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Realtime;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer;

/// <summary>The game server of this machine. It listens on the loopback address only and ends when it is disposed.</summary>
public sealed class LocalGameServer : IDisposable
{
    /// <summary>In bytes. The game's own are a few thousand.</summary>
    const int LongestRequest = 1 << 20;

    readonly WebApplication _app;
    bool _isOver;

    public GameServices Services { get; }
    public GameEndpoint Endpoint { get; }

    /// <summary>Ends in a slash. The version file lies right behind it and tells the client everything else.</summary>
    public string Address => Services.Address;

    LocalGameServer(WebApplication app, GameServices services, GameEndpoint endpoint) =>
        (_app, Services, Endpoint) = (app, services, endpoint);

    public static LocalGameServer Start(LocalServerOptions? given = null)
    {
        var options = given ?? new LocalServerOptions();
        // The world and the saved games have nothing to do with each other until the first request.
        var documents = Task.Run(() => new Documents(options.DataFile));
        var world = new GameWorld(options.WorldSeed);
        var master = MasterData.Create(world);
        // Pictures don't change with the announcements.
        var look = $"{master.masterDataVersion}";
        MasterData.Announce(master, world, JapaneseTime.DayOf(options.Time.GetUtcNow().ToUnixTimeSeconds()));
        var services = new GameServices(options, world, documents.GetAwaiter().GetResult(), master,
            new(() => BundleStore.OpenAsync(options.CacheFolder, options.Pictures ?? new PictureCatalog(PictureWorlds.Of(world)), look)));
        ReadSavedGames(services);
        // The first start draws everything; it is well under way before the client asks.
        if (options.PrepareBundles)
            _ = services.Downloads.Made;

        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.Logging.ClearProviders();
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, options.Port);
            kestrel.Limits.MaxRequestBodySize = LongestRequest;
        });
        var app = builder.Build();
        var endpoint = new GameEndpoint(services, AllFeatures.Register());
        if (services.Documents.IsRestored)
            endpoint.Between(TellOfRestoring);
        app.Run(http => Route(http, services, endpoint));
        try
        {
            app.Start();
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            services.Documents.Dispose();
            var reason = error is SocketException { SocketErrorCode: SocketError.AccessDenied } ? "管理者しか使えません" : "ほかのプログラムが使っています";
            throw new SettingsException($"ポート {options.Port} は、{reason}。\n設定 {nameof(options.Port)} を別の番号か 0（自動）にしてください。", error);
        }
        services.Address = app.Urls.First().TrimEnd('/') + "/";
        services.Chat = new ChatServer(endpoint, new Uri(services.Address).Port);
        return new LocalGameServer(app, services, endpoint);
    }

    /// <summary>What the first answers are made of, and the two seasons that the league page shows: now nobody waits for them.</summary>
    static void ReadSavedGames(GameServices services)
    {
        var documents = services.Documents;
        foreach (var team in documents.All<Account>().Select(account => account.TeamId))
        {
            documents.Find<Team>(team);
            documents.Find<Mailbox>(team);
            documents.Find<MissionBook>(team);
            documents.Find<MarketBook>(team);
            documents.Find<ShopBook>(team);
            var book = documents.Find<LeagueBook>(team);
            foreach (var season in new[] { book?.Current, book?.Last }.OfType<Season>())
                services.Leagues.Table(season);
        }
        documents.Commit();
    }

    static void TellOfRestoring(Session session)
    {
        foreach (var account in session.Documents.All<Account>())
            Mailbox.Of(session, account.TeamId).Send(session, "九回裏 事務局", "セーブデータを復元しました",
                "セーブデータが壊れていたため、前回ゲームを終了したときの控えから復元しました。\nそのあとの記録は失われている場合があります。");
    }

    /// <summary>
    /// Few enough addresses to tell apart by their first word. One of them has two slashes in a row, which routing would not take.
    /// </summary>
    static Task Route(HttpContext http, GameServices services, GameEndpoint endpoint)
    {
        // A page on the internet may lead its own name to this machine, and would then read the answers.
        if (http.Request.Host.Host is not ("127.0.0.1" or "localhost"))
            return Refuse(http, StatusCodes.Status421MisdirectedRequest);
        if (http.Request.ContentLength > LongestRequest)
            return Refuse(http, StatusCodes.Status413PayloadTooLarge);
        var path = http.Request.Path.Value?.TrimStart('/') ?? "";
        var word = path.Split('/')[0];
        return word switch
        {
            "kiv" when path.StartsWith("kiv/api/", StringComparison.Ordinal) => endpoint.Answer(http, path["kiv/api/".Length..]),
            KivApiConstants.AppVerFileName => Send(http, "application/json", VersionFile(services)),
            "asset" => SendBundle(http, services, path.Split('/')[^1]),
            "picture" when WebPictures.Find(services.World, path) is { } picture => Send(http, "image/png", picture),
            "web" when WebPages.Find(path, http.Request.Headers.ContainsKey("X-TEAM-ID")) is { } page =>
                Send(http, "text/html; charset=utf-8", page),
            _ => Refuse(http, StatusCodes.Status404NotFound),
        };
    }

    static Task Refuse(HttpContext http, int status)
    {
        http.Response.StatusCode = status;
        return Task.CompletedTask;
    }

    static async Task SendBundle(HttpContext http, GameServices services, string name)
    {
        if ((await services.Downloads.Made).FindFile(name) is { } file)
            await Results.File(Path.GetFullPath(file), ApiConstants.CONTENT_TYPE_BYTES).ExecuteAsync(http);
        else
            await Refuse(http, StatusCodes.Status404NotFound);
    }

    static async Task Send(HttpContext http, string type, byte[] body)
    {
        http.Response.ContentType = type;
        http.Response.ContentLength = body.Length;
        await http.Response.Body.WriteAsync(body);
    }

    static byte[] VersionFile(GameServices services) => JsonSerializer.SerializeToUtf8Bytes(new
    {
        prodUrl = services.Address, expoUrl = services.Address, reviewVersion = "99.0.0", minVersion = "1.0.0", comment = "",
        androidNoticeUrl = services.Address + "web/notice", iosNoticeUrl = services.Address + "web/notice",
        packetProtocolCode = (int)services.Options.PacketProtocol, packetEncryptCode = (int)services.Options.PacketEncrypt,
    });

    /// <summary>
    /// Asks itself as a stranger, so that the player's first request does not wait for all that is compiled on first use.
    /// </summary>
    public async Task WarmUp()
    {
        using var http = new HttpClient();
        using var answer = await http.PostAsync(Address + "kiv/api/login", new StringContent("{}"));
    }

    public void Dispose()
    {
        if (_isOver)
            return;
        _isOver = true;
        Services.Chat?.Dispose();
        _app.StopAsync().GetAwaiter().GetResult();
        ((IDisposable)_app).Dispose();
        Services.Documents.Dispose();
    }

    /// <summary>The program around the server decides what a signal means; the usual lifetime would take it away.</summary>
    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
