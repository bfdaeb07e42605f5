using System.Globalization;

namespace Kiv.Protocol;

/// <summary>What the headers of the last answer said about its body.</summary>
public class ApiResponseMeta
{
    public ContentTypeCode contentTypeCode { get; set; } = ContentTypeCode.JSON_UTF8;
    public LanguageCode languageCode { get; set; } = LanguageCode.EN;
    public TimeZoneCode timeZoneCode { get; set; } = TimeZoneCode.UTC;
    public PacketEncryptCode packetEncryptCode { get; set; } = PacketEncryptCode.OFF;
    public PacketProtocolCode packetProtocolCode { get; set; } = PacketProtocolCode.JSON;

    /// <summary>A missing header keeps the current value, an unknown text gives the default.</summary>
    /// <param name="headers">Must compare names without case.</param>
    public virtual void FromDictionary(IReadOnlyDictionary<string, string> headers)
    {
        contentTypeCode = Read(ApiConstants.HEADER_KEY_CONTENT_TYPE,
            CodeConvertion.ContentTypeCodeMap, contentTypeCode, ContentTypeCode.JSON_UTF8);
        packetEncryptCode = Read(ApiConstants.HEADER_KEY_PACKET_ENCRYPT,
            CodeConvertion.PacketEncryptCodeMap, packetEncryptCode, PacketEncryptCode.OFF);
        timeZoneCode = Read(ApiConstants.HEADER_KEY_TIME_ZONE_CODE, CodeConvertion.timeZoneCodeMap, timeZoneCode, TimeZoneCode.UTC);
        languageCode = Read(ApiConstants.HEADER_KEY_LANGUAGE_CODE, CodeConvertion.languageCodeMap, languageCode, LanguageCode.EN);
        packetProtocolCode = Read(ApiConstants.HEADER_KEY_PACKET_PROTOCOL,
            CodeConvertion.PacketProtocolCodeMap, packetProtocolCode, PacketProtocolCode.JSON);

        TCode Read<TCode>(string name, IReadOnlyDictionary<string, TCode> codes, TCode current, TCode unknown) =>
            !headers.TryGetValue(name, out var text) ? current : codes.GetValueOrDefault(text, unknown);
    }
}

/// <summary>Who calls, how, and with which session: the headers of every request.</summary>
public class ApiRequestMeta : ApiResponseMeta
{
    string _uid = "";

    public PlatformCode platformCode { get; set; } = PlatformCode.UNKNOWN;

    /// <summary>The packet cipher's key; a setting, never written to a log.</summary>
    public string key { get; set; } = "";

    /// <summary>The packet cipher's first block, always derived from <see cref="uid"/>.</summary>
    public string iv { get; private set; } = "";

    public string uid
    {
        get => _uid;
        set => (_uid, iv) = (value, DeriveIv(value));
    }

    /// <summary>The team id as text, "-1" before registration.</summary>
    public string playerId { get; set; } = "";

    /// <summary>The same as a number; -1 also for a text that is none.</summary>
    public int teamId => int.TryParse(playerId, CultureInfo.InvariantCulture, out var id) ? id : -1;

    public string appId { get; set; } = "";
    public string appVersion { get; set; } = "";
    public string masterDataVersion { get; set; } = "";
    public string resourceVersion { get; set; } = "";
    public string requestId { get; set; } = "";
    public string sessionId { get; set; } = "";
    public string token { get; set; } = "";
    public int debugErrorCode { get; set; }
    public int debugResponseDelay { get; set; }

    /// <summary>Headers without a value are left out.</summary>
    public virtual Dictionary<string, string> ToDictionary()
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        Add(ApiConstants.HEADER_KEY_CONTENT_TYPE, CodeConvertion.ContentTypeNameMap.GetValueOrDefault(contentTypeCode));
        Add(ApiConstants.HEADER_KEY_LANGUAGE_CODE, CodeConvertion.languageNameMap.GetValueOrDefault(languageCode));
        Add(ApiConstants.HEADER_KEY_PLATFORM, CodeConvertion.platformNameMap.GetValueOrDefault(platformCode));
        Add(ApiConstants.HEADER_KEY_APP_ID, appId);
        Add(ApiConstants.HEADER_KEY_APP_VERSION, appVersion);
        Add(ApiConstants.HEADER_KEY_MASTER_DATA_VERSION, masterDataVersion);
        Add(ApiConstants.HEADER_KEY_RESOURCE_VERSION, resourceVersion);
        Add(ApiConstants.HEADER_KEY_PACKET_PROTOCOL, CodeConvertion.PacketProtocolNameMap.GetValueOrDefault(packetProtocolCode));
        Add(ApiConstants.HEADER_KEY_PACKET_ENCRYPT, CodeConvertion.PacketEncryptNameMap.GetValueOrDefault(packetEncryptCode));
        Add(ApiConstants.HEADER_KEY_UID, uid);
        Add(ApiConstants.HEADER_KEY_PLAYER_ID, playerId);
        Add(ApiConstants.HEADER_KEY_SESSION_ID, sessionId);
        Add(ApiConstants.HEADER_KEY_TOKEN, token);
        Add(ApiConstants.HEADER_KEY_DEBUG_ERROR_CODE, PositiveText(debugErrorCode));
        Add(ApiConstants.HEADER_KEY_DEBUG_RESPONSE_DELAY, PositiveText(debugResponseDelay));
        return headers;

        void Add(string name, string? value)
        {
            if (!string.IsNullOrEmpty(value))
                headers.Add(name, value);
        }

        static string? PositiveText(int value) => value > 0 ? value.ToString(CultureInfo.InvariantCulture) : null;
    }

    public void UpdateSession(ApiResponseInfoEntity info)
    {
        if (info.IsNewSession)
            sessionId = info.SessionId;
        if (!string.IsNullOrEmpty(info.Token))
            token = info.Token;
    }

    /// <summary>Four pieces of four characters of the padded id. The server derives the same from the "uid" header.</summary>
    public static string DeriveIv(string uid)
    {
        var s = (uid ?? "").PadRight(8, '0');
        var half = s.Length / 2;
        return string.Concat(s.AsSpan(s.Length - half - 4, 4), s.AsSpan(0, 4), s.AsSpan(s.Length - 4, 4), s.AsSpan(s.Length - half - 2, 4));
    }
}
