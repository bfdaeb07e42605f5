using R3;

namespace Kiv.Protocol;

/// <summary>
/// A call to the game server. The wire members of the concrete class are the body, its <see cref="ApiPathAttribute"/> the address.
/// </summary>
public abstract class ApiRequest<TRequest, TResponse> : IApiRequest
    where TRequest : ApiRequest<TRequest, TResponse>
    where TResponse : ApiResponsePacket, new()
{
    public const int START_MSG_PACK_MEMBER_ID = 0;
    public const int NUM_PROPERTY_ID = 0;
    public const int START_SUBCLASS_MSG_PACK_MEMBER_ID = 0;

    /// <summary>The latest successful answer to this kind of request. The data stores subscribe here.</summary>
    public static ResponseStream<TResponse> response { get; } = new();

    public virtual string url => KivApiConstants.ApiServerDomain + "kiv/api/" + ApiPath.Of(this);

    /// <summary>Attempts in all, not repeats.</summary>
    public virtual int retryCount => 3;

    /// <summary>Seconds for each attempt.</summary>
    public virtual int timeout => 60;

    /// <summary>The game asks of its own accord: the player goes on playing meanwhile.</summary>
    public virtual bool isQuiet { get; init; }

    public bool usePostMethod => ApiPath.PathsOf(GetType())[0].IsPost;

    /// <summary>Runs after decoding and before the response converts itself: the place to copy request values into it.</summary>
    public virtual void PostDeserialize(TResponse response)
    {
    }

    public IDisposable Request(Action<TResponse>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        ApiTransport.Current.Request(this, onSuccess ?? (_ => { }), onError ?? (_ => { }));

    public Observable<TResponse> RequestAsObservable() => ApiTransport.Current.RequestAsObservable(this);

    void IApiRequest.Fill(string json) => ObjectParser.OverwriteFromJson((TRequest)this, json);
    void IApiRequest.Send() => Request();

    public Observable<Unit> RequestAsObservableUnit() => RequestAsObservable().AsUnitObservable();
}

/// <summary>Any request, for those who do not know its class.</summary>
public interface IApiRequest
{
    bool usePostMethod { get; }

    /// <summary>Overwrites the wire members that the text names.</summary>
    void Fill(string json);

    /// <summary>The answer reaches those who watch the response stream or the log.</summary>
    void Send();
}
