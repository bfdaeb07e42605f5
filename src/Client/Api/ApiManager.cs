using System.Collections;
using System.Runtime.CompilerServices;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Api;

/// <summary>How the last request ended.</summary>
/// <param name="response">The converted response, or the <see cref="ApiRequestError"/>.</param>
public sealed record ApiLog(ApiExchange webRequest, object response);

/// <summary>
/// The road of every request to the game server: one at a time for the whole program.
/// Each ends in its success callback, or in exactly one <see cref="ApiRequestError"/> that reaches the caller and <see cref="apiLog"/>.
/// </summary>
public class ApiManager : PersistentSingleton<ApiManager>, IApiTransport
{
    static string? _uid, _playerId;
    int _awaited;
    /// <summary>What the player asked for without learning whether it was done, and the key under which the server knows it.</summary>
    readonly Dictionary<(string Url, string Body), (string Key, double Time)> _unanswered = [];
    /// <summary>For so long the same wish is the same purchase; later it is a new one.</summary>
    const double WishLife = 180;
    /// <summary>When the game had last learnt what became of all that it had asked for.</summary>
    double _settled = double.NegativeInfinity;

    protected ApiRequestMeta m_requestMeta = new();
    protected ApiResponseMeta m_responseMeta = new();

    /// <summary>For trying out failures: every completed request ends with this status and text.</summary>
    public bool dummyError;
    public int dummyStatusCode;
    public string dummyErrorBody = "";

    public virtual ApiRequestMeta requestMeta => m_requestMeta;
    public virtual ApiResponseMeta responseMeta => m_responseMeta;

    /// <summary>A request is on its way.</summary>
    public static ReactiveProperty<bool> isBusy { get; } = new(false);

    /// <summary>The player waits for an answer: a request that is not quiet is on its way, or behind another one.</summary>
    public bool isAwaited => _awaited > 0;

    public static ReactiveProperty<ApiLog?> apiLog { get; } = new(null);

    /// <summary>Raised with the type of each request as it is announced, before it waits for the one in front.</summary>
    public static event Action<Type> OnFetch = _ => { };

#pragma warning disable CA2255 // The requests know no game; it has to offer its road before the first of them is sent.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void UseTransport() => ApiTransport.Source = () => instance;

    /// <summary>Start-up calls this on every boot, once it knows who the player is.</summary>
    public static void Initialize(ApiRequestMeta meta)
    {
        // What the game remembers belongs to the team that asked.
        if ((meta.uid, meta.playerId) != (_uid, _playerId))
        {
            Store.Reset();
            instance._unanswered.Clear();
        }
        (_uid, _playerId) = (meta.uid, meta.playerId);
        instance.m_requestMeta = meta;
    }

    public static byte[] Serialize(object request) =>
        ObjectParser.Serialize(request, instance.requestMeta, instance.requestMeta.key, instance.requestMeta.iv);

    public static T Deserialize<T>(byte[] body) =>
        ObjectParser.Deserialize<T>(body, instance.responseMeta, instance.requestMeta.key, instance.requestMeta.iv);

    /// <summary>Disposing the result cancels the request; no callback runs then.</summary>
    public static IDisposable Request<TRequest, TResponse>(
        ApiRequest<TRequest, TResponse> request, Action<TResponse>? onSuccess, Action<ApiRequestError>? onError = null)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new() =>
        instance.Start(request, onSuccess ?? (_ => { }), onError ?? Debug.LogException);

    /// <summary>Sends the request anew for each subscriber.</summary>
    public static Observable<TResponse> RequestAsObservable<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new() =>
        Observable.Create<TResponse>(observer => instance.Start(
            request,
            response =>
            {
                observer.OnNext(response);
                observer.OnCompleted();
            },
            error => observer.OnCompleted(Result.Failure(error))));

    IDisposable IApiTransport.Request<TRequest, TResponse>(
        ApiRequest<TRequest, TResponse> request, Action<TResponse>? onSuccess, Action<ApiRequestError>? onError) =>
        Request(request, onSuccess, onError);

    Observable<TResponse> IApiTransport.RequestAsObservable<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request) =>
        RequestAsObservable(request);

    protected override void OnWake()
    {
        base.OnWake();
        isBusy.Value = false;
    }

    protected override void OnUpdate() => ApiTimeUtil.Update(Game.Current.Clock.RealTime);

    CancellationDisposable Start<TRequest, TResponse>(
        ApiRequest<TRequest, TResponse> request, Action<TResponse> onSuccess, Action<ApiRequestError> onError)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        var subscription = new CancellationDisposable();
        StartRoutine(Fetch(request, onSuccess, onError, subscription.Token));
        return subscription;
    }

    IEnumerator Fetch<TRequest, TResponse>(
        ApiRequest<TRequest, TResponse> request, Action<TResponse> onSuccess,
        Action<ApiRequestError> onError, CancellationToken cancellation)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        var awaited = request.isQuiet ? 0 : 1;
        _awaited += awaited;
        var (wished, isOnItsWay) = (Game.Current.Clock.RealTime, false);
        try
        {
            OnFetch(request.GetType());
            while (isBusy.Value && !cancellation.IsCancellationRequested)
                yield return null;
            if (cancellation.IsCancellationRequested)
                yield break;

            isBusy.Value = isOnItsWay = true;
            using var attempts = Attempts(request, wished, cancellation);
            while (true)
            {
                var exchange = Next(attempts);
                if (cancellation.IsCancellationRequested)
                    yield break;
                if (exchange == null)
                {
                    yield return null;
                    continue;
                }
                // What the player is about to tap must not move away beneath the finger.
                while (request.isQuiet && Game.Current.Events.IsPointerHeld && !cancellation.IsCancellationRequested)
                    yield return null;
                if (cancellation.IsCancellationRequested)
                    yield break;
                Complete(request, exchange, onSuccess, onError);
                yield break;
            }
        }
        finally
        {
            _awaited -= awaited;
            if (isOnItsWay)
                isBusy.Value = false;
        }
    }

    /// <summary>A request that cannot even be written ends like one that did not arrive.</summary>
    static ApiExchange? Next(IEnumerator<ApiExchange?> attempts)
    {
        try
        {
            attempts.MoveNext();
            return attempts.Current;
        }
        catch (Exception e)
        {
            return new ApiExchange { statusCode = -1, isNetworkError = true, error = e.Message };
        }
    }

    /// <summary>Nothing while the server is asked, once a frame; then the exchange of the last attempt.</summary>
    IEnumerator<ApiExchange?> Attempts<TRequest, TResponse>(
        ApiRequest<TRequest, TResponse> request, double wished, CancellationToken cancellation)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        var headers = requestMeta.ToDictionary();
        byte[]? body = null;
        if (request.usePostMethod)
        {
            body = Serialize(request);
            var (wish, now) = (Wish(request), Game.Current.Clock.RealTime);
            // Asked for again, it is the same request: the server does not take the price twice.
            var isRepeated = _unanswered.TryGetValue(wish, out var asked) && now - asked.Time < WishLife
                && !(asked.Time < _settled && _settled < wished);
            var key = isRepeated ? asked.Key : Guid.NewGuid().ToString("N");
            headers[ApiConstants.HEADER_KEY_IDEMPOTENCY] = key;
            if (!request.isQuiet)
                _unanswered[wish] = (key, now);
        }

        for (var attempt = 1; ; attempt++)
        {
            var sending = ApiClient.Send(request.url, body, headers, TimeSpan.FromSeconds(request.timeout), cancellation);
            while (!sending.IsCompleted)
                yield return null;
            if (sending.Result.statusCode == 200 || attempt >= request.retryCount)
            {
                yield return sending.Result;
                yield break;
            }
        }
    }

    /// <summary>The same for the same wish, which an enciphered body is not.</summary>
    static (string Url, string Body) Wish<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new() => (request.url, ObjectParser.SerializeToJsonText(request));

    /// <summary>
    /// The game shows what became of every wish. The same one is a new one from now on, but not if it was already waiting for its turn.
    /// </summary>
    public void Settle() => _settled = Game.Current.Clock.RealTime;

    /// <summary>
    /// With this answer the player has seen how things of this kind stand. Whoever now says the same as before, or sets back what was set,
    /// means it anew.
    /// </summary>
    void Forget(string url)
    {
        foreach (var wish in _unanswered.Keys.Where(wish => wish.Url == url).ToArray())
            _unanswered.Remove(wish);
    }

    void Complete<TRequest, TResponse>(
        ApiRequest<TRequest, TResponse> request, ApiExchange exchange, Action<TResponse> onSuccess, Action<ApiRequestError> onError)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        try
        {
            var response = Read(request, exchange);
            // The data stores take the response before the caller does.
            ApiRequest<TRequest, TResponse>.response.Publish(response);
            apiLog.Value = new ApiLog(exchange, response);
            onSuccess(response);
        }
        catch (Exception e)
        {
            var error = e as ApiRequestError ?? new ApiRequestError(exchange, -1, e.Message);
            Debug.LogError(request.GetType().Name, e);
            apiLog.Value = new ApiLog(exchange, error);
            onError(error);
        }
    }

    TResponse Read<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request, ApiExchange exchange)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new()
    {
        if (dummyError)
            throw new ApiRequestError(exchange, dummyStatusCode, dummyErrorBody);
        if (exchange.isNetworkError || exchange.statusCode != 200)
            throw new ApiRequestError(exchange, exchange.statusCode, exchange.error, exchange.text);

        responseMeta.FromDictionary(exchange.responseHeaders);
        ApiTimeUtil.DisplayZone = responseMeta.timeZoneCode;
        var response = Deserialize<TResponse>(exchange.data ?? []);
        request.PostDeserialize(response);
        response.OnAfterDeserialize(responseMeta);
        requestMeta.UpdateSession(response.Info);
        if (request.usePostMethod && !request.isQuiet)
            Forget(request.url);
        return response.Info.IsError ? throw new ApiRequestError(exchange, (int)response.Info.Code, response.Info.Msg) : response;
    }
}
