using R3;

namespace Kiv.Protocol;

/// <summary>The road that requests take. The game's <c>ApiManager</c> is one; tests may put their own in its place.</summary>
public interface IApiTransport
{
    ApiRequestMeta requestMeta { get; }

    IDisposable Request<TRequest, TResponse>(
        ApiRequest<TRequest, TResponse> request, Action<TResponse>? onSuccess, Action<ApiRequestError>? onError)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new();

    Observable<TResponse> RequestAsObservable<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request)
        where TRequest : ApiRequest<TRequest, TResponse>
        where TResponse : ApiResponsePacket, new();
}

public static class ApiTransport
{
    /// <summary>Finds the road; set once by the program that has one.</summary>
    public static Func<IApiTransport> Source { get; set; } = () => throw new InvalidOperationException("No API transport is set.");

    public static IApiTransport Current => Source();
}
