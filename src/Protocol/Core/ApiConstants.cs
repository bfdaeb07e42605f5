/*
 * Names the HTTP headers of the game's calls and the texts some of them carry.
 * ApiRequestMeta.ToDictionary writes the request headers, and ApiResponseMeta.FromDictionary reads
 * five from an answer. Both sides must use the same names, though case does not matter in these
 * dictionaries. Constants are compiled into their users, so a change needs every dependent
 * assembly rebuilt.
 */
namespace Kiv.Protocol;

public static class ApiConstants
{
    /// <summary>
    /// ApiRequest.timeout returns its own 60, so changing this does not alter it.
    /// </summary>
    public const float DEFAULT_TIMEOUT = 10.0f;

    public const string HEADER_KEY_TIME_ZONE_CODE = "time-zone-code";
    public const string HEADER_KEY_LANGUAGE_CODE = "language-code";
    public const string HEADER_KEY_PLATFORM = "platform";
    /// <summary>
    /// The server derives the packet cipher's first block from this header, so it must carry the
    /// same uid that the client used.
    /// </summary>
    public const string HEADER_KEY_UID = "uid";
    public const string HEADER_KEY_PACKET_PROTOCOL = "packet-protocol";
    public const string HEADER_KEY_APP_ID = "app-id";
    public const string HEADER_KEY_APP_VERSION = "app-version";
    public const string HEADER_KEY_MASTER_DATA_VERSION = "master-data-version";
    public const string HEADER_KEY_RESOURCE_VERSION = "resource-version";
    public const string HEADER_KEY_CONTENT_TYPE = "Content-Type";
    public const string HEADER_KEY_PACKET_ENCRYPT = "packet-encrypt";
    public const string HEADER_KEY_PLAYER_ID = "player-id";
    public const string HEADER_KEY_USER_TOKEN = "user-token";
    /// <summary>
    /// UpdateSession replaces the session id only when an answer announces a new session, but the
    /// token whenever one arrives.
    /// </summary>
    public const string HEADER_KEY_SESSION_ID = "session-id";
    public const string HEADER_KEY_TOKEN = "token";
    /// <summary>
    /// Both debug headers are sent only for values above 0.
    /// </summary>
    public const string HEADER_KEY_DEBUG_ERROR_CODE = "debug-error-code";
    public const string HEADER_KEY_DEBUG_RESPONSE_DELAY = "debug-response-delay";

    /// <summary>The same for all attempts of one request, so that a repeated purchase is answered, not made again.</summary>
    public const string HEADER_KEY_IDEMPOTENCY = "Idempotency-Key";

    public const string PROTOCOL_NAME_JSON = "json";
    public const string PROTOCOL_NAME_MSG_PACK = "msg-pack";
    public const string CONTENT_TYPE_BYTES = "application/octet-stream";
    public const string CONTENT_TYPE_TEXT = "text/plain";
    public const string CONTENT_TYPE_JSON = "application/json;charset=UTF-8";
    public const string ENCRYPT_OFF = "off";
    public const string ENCRYPT_ON = "on";
}
