/*
 * Gives the tests a real server on a temporary data file and a player who talks to it over HTTP.
 * TestServer owns the folder, the clock and the running LocalGameServer, and can replace the
 * latter by one that goes on from a copy of the data. TestPlayer keeps the uid, session and team
 * id in _meta and sends them with each request. NewPlayer joins the two by registering and logging
 * in. Send and Refused both go through Try and differ only in the result code they demand.
 */
using System.Globalization;
using Kiv.Content.Pictures;
using Kiv.Protocol;
using Kiv.Tests;

namespace Kiv.LocalServer.Tests;

/// <summary>A server with a data file, a clock and a seed of its own.</summary>
public sealed class TestServer : IDisposable
{
    /// <summary>
    /// Stands still until Wait moves it, so the time that a test takes has no influence on its
    /// result.
    /// </summary>
    sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 4, 6, 3, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }

    /// <summary>Drawing them all would take longer than most tests.</summary>
    sealed class NoPictures : IPictureSource
    {
        public IReadOnlyCollection<PictureName> Pictures => [];
        public byte[] Encode(PictureName picture) => [];
    }

    readonly string _folder = Directory.CreateTempSubdirectory("kiv-server-").FullName;
    readonly Clock _clock = new();
    LocalServerOptions _options;
    int _crashes;

    public LocalGameServer Server { get; private set; }
    public string DataFile => _options.DataFile;

    public TestServer(Func<LocalServerOptions, LocalServerOptions>? change = null)
    {
        // The sounds lie outside the test's folder and so outlast Dispose, which spares making
        // them again. The fixed seed keeps runs repeatable.
        _options = new LocalServerOptions
        {
            DataFile = Path.Combine(_folder, "server.db"), CacheFolder = MadeOnce.Folder("sounds"),
            Pictures = new NoPictures(), Time = _clock, RandomSeed = 7, PrepareBundles = false, SkipTutorial = true,
        };
        // The caller gets the defaults and returns a changed copy; without a caller's change, or
        // if it returns null, they stay.
        _options = change?.Invoke(_options) ?? _options;
        Server = LocalGameServer.Start(_options);
    }

    public DateTimeOffset Now => _clock.Now;

    /// <summary>
    /// A negative span turns the clock back.
    /// </summary>
    public void Wait(TimeSpan time) => _clock.Now += time;
    public void WaitWeeks(int weeks) => Wait(_options.WeekLength * weeks);

    /// <summary>Goes on with the files as they are at this moment, as after a crash.</summary>
    public void Restart(Action<string>? meanwhile = null)
    {
        // Copied while the server still runs, so nothing that an orderly close would write gets
        // into the copy. The -wal file must go along, since it may hold commits that are not yet
        // in the database file. The number gives each restart a name of its own.
        var copy = Path.Combine(_folder, $"after-crash-{++_crashes}.db");
        foreach (var part in (string[])["", "-wal"])
            if (File.Exists(_options.DataFile + part))
                File.Copy(_options.DataFile + part, copy + part);
        Server.Dispose();
        // Runs when the old server is closed and the new one has not yet opened the copy, the only
        // moment at which the file may be changed. DataFile still names the old file here.
        meanwhile?.Invoke(copy);
        _options = _options with { DataFile = copy };
        Server = LocalGameServer.Start(_options);
    }

    public TestPlayer NewPlayer(string name = "テストナイン", string uid = "device-0001")
    {
        var player = new TestPlayer(this, uid);
        player.Send(new RegistRequestPacket(name, 1990, 4, 1, "", -1));
        player.Send(new LoginRequestPacket());
        return player;
    }

    public void Dispose()
    {
        // The server goes first, as it holds files in the folder open.
        Server.Dispose();
        Directory.Delete(_folder, true);
    }
}

/// <summary>Sends requests as the game does: same packets, same codec, over real HTTP.</summary>
public sealed class TestPlayer(TestServer server, string uid)
{
    // Many weeks may have to be played before the answer, on a busy machine.
    static readonly HttpClient Http = new() { Timeout = TimeSpan.FromMinutes(5) };

    /// <summary>
    /// Changes with the answers: Try stores the session, token and team id here. The team id is -1
    /// until a registration or login succeeds.
    /// </summary>
    readonly ApiRequestMeta _meta = new() { uid = uid, playerId = "-1" };

    /// <summary>As if the team had come this far before.</summary>
    public void Reach(eLeagueRankCode rank) => server.Server.Endpoint.Between(session => session.Team.MaxRank = rank, uid);

    public int TeamId => int.Parse(_meta.playerId, CultureInfo.InvariantCulture);

    /// <summary>The answer, which must be no refusal.</summary>
    public TResponse Send<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request, string? idempotencyKey = null)
        where TRequest : ApiRequest<TRequest, TResponse> where TResponse : ApiResponsePacket, new()
    {
        var response = Try(request, idempotencyKey);
        Assert.True(response.info.code == 0, $"{typeof(TRequest).Name}: {response.info.code} {response.info.msg}");
        return response;
    }

    /// <summary>The result code of a request that is to be refused.</summary>
    public int Refused<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request)
        where TRequest : ApiRequest<TRequest, TResponse> where TResponse : ApiResponsePacket, new()
    {
        // A refusal still arrives with a successful HTTP status; it shows in the result code and
        // must carry a message for the player.
        var info = Try(request).info;
        Assert.True(info.code != 0, $"{typeof(TRequest).Name} was not refused");
        Assert.NotEmpty(info.msg);
        return info.code;
    }

    /// <summary>The answer to a request whose class is not known beforehand.</summary>
    public ApiResponsePacket Ask(IApiRequest request)
    {
        // Reads the request and response types from the base class, so the request must derive
        // directly from ApiRequest. Try is found by name and must stay public and without
        // overloads.
        var types = request.GetType().BaseType!.GetGenericArguments();
        return (ApiResponsePacket)GetType().GetMethod(nameof(Try))!.MakeGenericMethod(types).Invoke(this, [request, null])!;
    }

    public TResponse Try<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request, string? idempotencyKey = null)
        where TRequest : ApiRequest<TRequest, TResponse> where TResponse : ApiResponsePacket, new()
    {
        // The address is read anew for each request, so a player goes on working after the server
        // has been restarted.
        using var message = new HttpRequestMessage(request.usePostMethod ? HttpMethod.Post
            : HttpMethod.Get, server.Server.Address + "kiv/api/" + ApiPath.Of(request));
        if (request.usePostMethod)
            message.Content = new ByteArrayContent(ObjectParser.SerializeToJson(request));
        foreach (var (name, value) in _meta.ToDictionary())
            if (name != ApiConstants.HEADER_KEY_CONTENT_TYPE)
                message.Headers.Add(name, value);
        if (idempotencyKey != null)
            message.Headers.Add(ApiConstants.HEADER_KEY_IDEMPOTENCY, idempotencyKey);

        using var answer = Http.Send(message);
        answer.EnsureSuccessStatusCode();
        using var body = new MemoryStream();
        answer.Content.ReadAsStream().CopyTo(body);
        var response = ObjectParser.DeserializeFromJson<TResponse>(body.ToArray());
        var info = response.info;
        // Taken over before returning, so that the next request already carries the new session.
        if (info.isNewSession)
            (_meta.sessionId, _meta.token) = (info.sessionId, info.token);
        // A refused login brings no positive id and leaves the known one in place.
        if (response is LoginResponsePacket { teamId: > 0 } login)
            _meta.playerId = login.teamId.ToString(CultureInfo.InvariantCulture);
        if (response is RegistResponsePacket { teamId: > 0 } regist)
            _meta.playerId = regist.teamId.ToString(CultureInfo.InvariantCulture);
        return response;
    }
}
