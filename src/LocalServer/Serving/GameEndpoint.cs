using System.Globalization;
using Kiv.LocalServer.Storage;
using Kiv.Protocol;
using Microsoft.Data.Sqlite;

namespace Kiv.LocalServer.Serving;

/// <summary>
/// The road of every game request: who asks, decode, move time on, answer, keep. One at a time, so that nothing in the game needs a lock.
/// Every answer is a 200 with its result inside; the client would send anything else again.
/// </summary>
public sealed class GameEndpoint(GameServices services, Handlers handlers)
{
    const int MostDelay = 60_000;

    readonly SemaphoreSlim _turn = new(1);
    readonly LocalServerOptions _options = services.Options;
    readonly Random _random = new();
    long _requests;

    /// <summary>After each answer and before the next request, when the game's state can be read.</summary>
    public event Action<Session>? Answered;

    public async Task Answer(HttpContext http, string address)
    {
        var meta = ReadMeta(http.Request);
        using var buffer = new MemoryStream();
        await http.Request.Body.CopyToAsync(buffer);
        if (_options.IsDevelopment && await Debug(http, meta))
            return;

        // If it fails, the answer tells of it.
        if (handlers.TryFind(address, HttpMethods.IsPost(http.Request.Method), out var route) && route.After is { } after)
            await Task.WhenAny(after(services));

        byte[] body;
        await _turn.WaitAsync();
        try
        {
            body = Answer(http, address, buffer.ToArray(), meta);
            Answered?.Invoke(Open("", 0));
        }
        finally
        {
            _turn.Release();
        }
        await Send(http, body, meta);
    }

    byte[] Answer(HttpContext http, string address, byte[] body, ApiRequestMeta meta)
    {
        var isPost = HttpMethods.IsPost(http.Request.Method);
        string? repeatKey = http.Request.Headers[ApiConstants.HEADER_KEY_IDEMPOTENCY];
        repeatKey = isPost && !string.IsNullOrEmpty(repeatKey) ? $"{address} {repeatKey}" : null;

        var session = Open(meta.uid, BySeed(_requests++));
        ApiResponsePacket response;
        try
        {
            if (!handlers.TryFind(address, isPost, out var route))
                throw new Refusal(eKivApiErrorCode.INVALID_PACKET, "対応していないリクエストです。");
            if (!route.IsOpen)
            {
                CheckLogin(session, meta);
                handlers.Advance(session);
                services.Documents.Commit();
            }
            if (repeatKey != null && services.Documents.FindAnswer(meta.uid, repeatKey) is { } given)
                response = handlers.Repeat(route, given, session);
            else
            {
                response = route.Answer(address, body, meta, session);
                response.info = Info(session);
                given = repeatKey == null ? null : new GivenAnswer(meta.uid, repeatKey, ObjectParser.SerializeToJson(response));
            }
            services.Documents.Commit(given);
            return ObjectParser.Serialize(response, meta, meta.key, meta.iv);
        }
        catch (Exception error)
        {
            if (error is Refusal { KeepsChanges: true })
                services.Documents.Commit();
            else
                services.Documents.Forget();
            var (code, message) = error switch
            {
                Refusal refusal => (refusal.Code, refusal.Message),
                PacketFormatException => ((int)eKivApiErrorCode.INVALID_PACKET, "リクエストを読み取れませんでした。"),
                SqliteException => ((int)eKivApiErrorCode.ERROR, DatabaseFile.Explain(error)),
                _ => ((int)eKivApiErrorCode.ERROR, "サーバーでエラーが発生しました。もう一度お試しください。"),
            };
            if (error is not Refusal)
                Console.Error.WriteLine($"{address}: {error}");
            response = new EmptyResponse
            {
                info = new() { code = code, msg = message, requestId = Guid.NewGuid().ToString("N"), serverTime = session.Now },
            };
            return ObjectParser.Serialize(response, meta, meta.key, meta.iv);
        }
    }

    /// <summary>Does something between two requests, for a player or for nobody, and keeps what it changes.</summary>
    public void Between(Action<Session> work, string uid = "") => Between(session =>
    {
        work(session);
        return true;
    }, uid);

    public T? Between<T>(Func<Session, T> work, string uid = "")
    {
        _turn.Wait();
        try
        {
            var session = Open(uid, BySeed(Now));
            var result = work(session);
            services.Documents.Commit();
            Answered?.Invoke(session);
            return result;
        }
        catch (Exception error)
        {
            services.Documents.Forget();
            Console.Error.WriteLine(error);
            return default;
        }
        finally
        {
            _turn.Release();
        }
    }

    long Now => _options.Time.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Chance, or where tests want it repeatable a number that does not depend on what happened in between.</summary>
    ulong BySeed(long number) => _options.RandomSeed is { } seed ? seed + (ulong)number : (ulong)_random.NextInt64();

    Session Open(string uid, ulong seed)
    {
        var now = Now;
        try
        {
            ServerClock.Follow(services.Documents, now);
        }
        catch (SqliteException)
        {
            // A disk that is full does not stop those who only look; whoever changes something is told.
            services.Documents.Forget();
        }
        return new(services, uid, now, seed);
    }

    sealed class EmptyResponse : ApiResponsePacket;

    static void CheckLogin(Session session, ApiRequestMeta meta)
    {
        // The client answers this code by starting over without a word.
        if (session.AccountOrNull is not { } account || string.IsNullOrEmpty(meta.sessionId))
            throw new Refusal((int)ApiErrorCode.SESSION, "ログインし直してください。");
        // Told, or two open games would throw each other out for ever.
        if (account.SessionId != meta.sessionId)
            throw new Refusal(eKivApiErrorCode.REBOOT_REQUEST, "このチームは、別の画面でログインされました。\nこちらで続けるには、タイトルに戻ります。");
        // Identity comes from the device's id; the team id in the header is only a claim.
        if (meta.playerId is not ("" or "-1") && meta.playerId != account.TeamId.ToString(CultureInfo.InvariantCulture))
            throw new Refusal(eKivApiErrorCode.UID_MISMATCH, "チームの情報が一致しません。");
    }

    static ApiResponseInfoEntity Info(Session session) => new()
    {
        requestId = Guid.NewGuid().ToString("N"), serverTime = session.Now,
        isNewSession = session.NewSessionId != null, sessionId = session.NewSessionId ?? "", token = session.NewSessionId ?? "",
    };

    ApiRequestMeta ReadMeta(HttpRequest request)
    {
        string Header(string name) => request.Headers[name].ToString();
        var meta = new ApiRequestMeta
        {
            uid = Header(ApiConstants.HEADER_KEY_UID), playerId = Header(ApiConstants.HEADER_KEY_PLAYER_ID),
            sessionId = Header(ApiConstants.HEADER_KEY_SESSION_ID),
            packetProtocolCode = CodeConvertion.PacketProtocolCodeMap.GetValueOrDefault(Header(ApiConstants.HEADER_KEY_PACKET_PROTOCOL),
                PacketProtocolCode.JSON),
            packetEncryptCode = CodeConvertion.PacketEncryptCodeMap.GetValueOrDefault(Header(ApiConstants.HEADER_KEY_PACKET_ENCRYPT),
                PacketEncryptCode.OFF),
        };
        if (meta.packetEncryptCode == PacketEncryptCode.ON)
            meta.key = KivApiConstants.ApiPacketKey;
        return meta;
    }

    static string ContentType(ApiResponseMeta meta) =>
        meta.packetProtocolCode == PacketProtocolCode.MSG_PACK ? ApiConstants.CONTENT_TYPE_BYTES : ApiConstants.CONTENT_TYPE_JSON;

    static async Task Send(HttpContext http, byte[] body, ApiRequestMeta meta)
    {
        // The client keeps the last value of a header that is missing, so all of them go with every answer.
        var headers = http.Response.Headers;
        headers[ApiConstants.HEADER_KEY_CONTENT_TYPE] = ContentType(meta);
        headers[ApiConstants.HEADER_KEY_PACKET_PROTOCOL] = CodeConvertion.PacketProtocolNameMap[meta.packetProtocolCode];
        headers[ApiConstants.HEADER_KEY_PACKET_ENCRYPT] = CodeConvertion.PacketEncryptNameMap[meta.packetEncryptCode];
        headers[ApiConstants.HEADER_KEY_TIME_ZONE_CODE] = nameof(TimeZoneCode.JST);
        headers[ApiConstants.HEADER_KEY_LANGUAGE_CODE] = "ja";
        http.Response.ContentLength = body.Length;
        await http.Response.Body.WriteAsync(body);
    }

    /// <summary>The two headers of the test console: wait, or answer with an error of one's choice.</summary>
    static async Task<bool> Debug(HttpContext http, ApiRequestMeta meta)
    {
        if (int.TryParse(http.Request.Headers[ApiConstants.HEADER_KEY_DEBUG_RESPONSE_DELAY], out var delay))
            await Task.Delay(Math.Clamp(delay, 0, MostDelay));
        if (!int.TryParse(http.Request.Headers[ApiConstants.HEADER_KEY_DEBUG_ERROR_CODE], out var code) || code <= 0)
            return false;
        if (code is >= 400 and < 600)
        {
            http.Response.StatusCode = code;
            return true;
        }
        var answer = new EmptyResponse
        {
            info = new() { code = code, msg = $"テスト用のエラーです（{code}）", serverTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds() },
        };
        await Send(http, ObjectParser.Serialize(answer, meta, meta.key, meta.iv), meta);
        return true;
    }
}
