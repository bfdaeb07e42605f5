/*
 * Names the numbers for API results, body formats, platforms and personal data. Most values follow
 * from their position, and the codec sends the number, so the order must be kept.
 */
namespace Kiv.Protocol;

public enum ApiErrorCode
{
    /// <summary>
    /// Counts on from FATAL, so INVALID_PARAM is 90101 and ILLEGAL_PID_ACCESS 90110.
    /// SystemErrorCode ends at 90007, and the two share only NONE at 0.
    /// </summary>
    NONE, FATAL = 90100, INVALID_PARAM, INVALID_PACKET, INVALID_PACKET_VARIABLE, INVALID_IP, SESSION,
    SESSION_GET_ERROR, SESSION_SET_ERROR, SESSION_EMPTY, TOKEN, ILLEGAL_PID_ACCESS,
}

public enum SystemErrorCode
{
    NONE, UNKNOWN = 90000, FATAL, SERVER_ERROR, NOT_DEBUG, DB_LOCKMODE, DB_UPDATE_SLAVE, DB_TYPE, TIMEOUT,
}

public enum ApiStatusCode
{
    OK = 200, CLIENET_ERROR = 400, SERVER_ERROR = 500, SERVICE_UNAVAILABLE = 503,
}

public enum AppMode
{
    INVALID, SERVICE, MAINTENANCE, SCHEDULED_MAINTENANCE, EXTRA_MAINTENANCE,
}

public enum ContentTypeCode
{
    INVALID = -1, JSON_UTF8, OCTET_STREAM,
}

public enum PacketEncryptCode
{
    INVALID = -1, OFF, ON,
}

public enum PacketProtocolCode
{
    INVALID = -1, JSON, MSG_PACK,
}

public enum PlatformCode
{
    INVALID = -1, IPHONE, ANDROID, UNKNOWN = 99,
}

public enum DayOfWeekCode
{
    /// <summary>
    /// One more than .NET's DayOfWeek: SUNDAY is 1 here and 0 there. An unset field holds 0, which
    /// has no name.
    /// </summary>
    INVALID = -1, SUNDAY = 1, MONDAY, TUESDAY, WEDNESDAY, THURSDAY, FRIDAY, SATURDAY,
}

public enum GenderTypeCode
{
    INVALID = -1, MALE = 1, FEMALE,
}

public enum BloodTypeCode
{
    INVALID = -1, UNKNOWN, A, B, O, AB,
}

public enum TimeZoneCode
{
    INVALID = -1, GMT, UTC, CET, EET, ART, EAT, MET, NET, PLT, IST, BST, VST, CTT, JST, ACT, AET, SST, NST, MIT, HST,
    AST, PST, PNT, MST, CST, EST, IET, PRT, CNT, AGT, BET, CAT,
}
