using System.Diagnostics.CodeAnalysis;
using Kiv.LocalServer.Storage;
using Kiv.Protocol;

namespace Kiv.LocalServer.Serving;

/// <summary>
/// Which code answers which request: <c>on.Handle&lt;HomeRequestPacket, HomeResponsePacket&gt;((request, session) => ...)</c>.
/// Addresses come from the request classes.
/// </summary>
public sealed class Handlers
{
    public sealed record Route(ApiPathAttribute Path, bool IsOpen, Func<GameServices, Task>? After,
        Func<string, byte[], ApiRequestMeta, Session, ApiResponsePacket> Answer, Func<byte[], ApiResponsePacket> Read);

    readonly Dictionary<string, Route> _fixedRoutes = [];
    readonly List<Route> _otherRoutes = [];
    readonly List<Action<Session>> _clockwork = [];
    Action<Session, ApiResponsePacket> _renew = (_, _) => { };

    /// <summary>A request of a player who has a team and is logged in.</summary>
    public void Handle<TRequest, TResponse>(Func<TRequest, Session, TResponse> answer)
        where TRequest : ApiRequest<TRequest, TResponse> where TResponse : ApiResponsePacket, new() => Add(answer, false);

    /// <summary>A request that needs no login, such as the login itself.</summary>
    /// <param name="after">What it has to wait for, while others are answered.</param>
    public void HandleOpen<TRequest, TResponse>(Func<TRequest, Session, TResponse> answer, Func<GameServices, Task>? after = null)
        where TRequest : ApiRequest<TRequest, TResponse> where TResponse : ApiResponsePacket, new() => Add(answer, true, after);

    /// <summary>
    /// Runs before each request of a logged-in player and moves what depends on time up to now. Must be cheap when nothing is due.
    /// </summary>
    public void BeforeEach(Action<Session> advance) => _clockwork.Add(advance);

    /// <summary>Brings an answer up to now that is given a second time.</summary>
    public void Renew(Action<Session, ApiResponsePacket> renew) => _renew += renew;

    public ApiResponsePacket Repeat(Route route, GivenAnswer given, Session session)
    {
        var response = route.Read(given.Json);
        response.info.serverTime = session.Now;
        if (session.AccountOrNull != null)
            _renew(session, response);
        return response;
    }

    public void Advance(Session session)
    {
        foreach (var advance in _clockwork)
            advance(session);
    }

    void Add<TRequest, TResponse>(Func<TRequest, Session, TResponse> answer, bool isOpen, Func<GameServices, Task>? after = null)
        where TRequest : ApiRequest<TRequest, TResponse> where TResponse : ApiResponsePacket, new()
    {
        foreach (var path in ApiPath.PathsOf(typeof(TRequest)))
        {
            var route = new Route(path, isOpen, after, (address, body, meta, session) =>
            {
                var request = path.IsPost && body.Length > 0 ? ObjectParser.Deserialize<TRequest>(body, meta, meta.key, meta.iv)
                    : (TRequest)ObjectParser.Create(typeof(TRequest));
                if (!ApiPath.TryRead(path, address, request))
                    throw new Refusal(eKivApiErrorCode.INVALID_PARAM, "リクエストが正しくありません。");
                return answer(request, session);
            }, ObjectParser.DeserializeFromJson<TResponse>);
            if (path.Template.Contains('{'))
                _otherRoutes.Add(route);
            else
                _fixedRoutes.Add(path.Template, route);
        }
    }

    public bool TryFind(string address, bool isPost, [NotNullWhen(true)] out Route? route)
    {
        if (!_fixedRoutes.TryGetValue(address, out route))
            route = _otherRoutes.FirstOrDefault(r => Matches(r.Path.Template, address));
        return route != null && route.Path.IsPost == isPost;
    }

    static bool Matches(string template, string address)
    {
        var (expected, actual) = (template.Split('/'), address.Split('/'));
        return expected.Length == actual.Length
            && expected.Zip(actual).All(pair => pair.First.StartsWith('{') || pair.First == pair.Second);
    }
}
