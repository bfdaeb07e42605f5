namespace Kiv.Protocol;

public static class KivApiConstants
{
    public const string ApplicationId = "kiv";
    public const string AppVerFileName = "google.json";

    /// <summary>Seconds between two looks at the club chat.</summary>
    public const int ChatReloadInterval = 5;

    /// <summary>Headers of the version file's download.</summary>
    public static readonly IReadOnlyDictionary<string, string> RequestHeaderDic = new Dictionary<string, string>
    {
        ["Cache-Control"] = "max-age=0, no-cache, no-store",
        ["Pragma"] = "no-cache",
    };

    /// <summary>The packet cipher's key, 16 letters and digits: the same for client and server.</summary>
    public static string ApiPacketKey => KivSettings.Secret("PACKET_KEY", 16);

    /// <summary>A developer's token; only the API test console sends it.</summary>
    public static string ApiFreeToken => KivSettings.Get("API_FREE_TOKEN");

    /// <summary>Where the version file lies. The program sets it when it starts a server of its own.</summary>
    public static string AppVerDomain { get; set; } = KivSettings.Get("APP_VER_DOMAIN");

    static string _apiServerDomain = "http://127.0.0.1/";

    /// <summary>
    /// Stands before every request path and ends with a slash. Identity and session travel there, so only https or this machine will do.
    /// </summary>
    public static string ApiServerDomain
    {
        get => _apiServerDomain;
        set
        {
            _apiServerDomain = IsSafeAddress(value)
                ? value.EndsWith('/') ? value : value + "/"
                : throw new ArgumentException($"The API address must be https, or http on this machine: {value}");
            IsServerKnown = true;
        }
    }

    /// <summary>The version file has named the server.</summary>
    public static bool IsServerKnown { get; private set; }

    public static bool IsSafeAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback));

    public static bool IsServerOnThisMachine => Uri.TryCreate(ApiServerDomain, UriKind.Absolute, out var server) && server.IsLoopback;
}
