/*
 * Numbers the results, modes and settings that client and server exchange. ApiResponseInfoEntity
 * casts its plain code to ApiErrorCode and treats anything but 0 as an error, so a number without
 * a name here still counts as one. The meta classes hold the platform, content type, encryption,
 * protocol and time zone codes and turn them into header texts and back through the maps of
 * CodeConvertion.
 */
namespace Kiv.Protocol;

public enum ApiErrorCode
{
    NONE = 0, FATAL = 90100, INVALID_PARAM = 90101, INVALID_PACKET = 90102, INVALID_PACKET_VARIABLE = 90103, INVALID_IP = 90104,
    SESSION = 90105, SESSION_GET_ERROR = 90106, SESSION_SET_ERROR = 90107, SESSION_EMPTY = 90108, TOKEN = 90109, ILLEGAL_PID_ACCESS = 90110,
}

public enum SystemErrorCode
{
    NONE = 0, UNKNOWN = 90000, FATAL = 90001, SERVER_ERROR = 90002, NOT_DEBUG = 90003, DB_LOCKMODE = 90004,
    DB_UPDATE_SLAVE = 90005, DB_TYPE = 90006, TIMEOUT = 90007,
}

public enum ApiStatusCode
{
    OK = 200, CLIENET_ERROR = 400, SERVER_ERROR = 500, SERVICE_UNAVAILABLE = 503,
}

public enum AppMode
{
    /// <summary>
    /// INVALID is 0 here, not -1, so an unset mode is invalid.
    /// </summary>
    INVALID, SERVICE, MAINTENANCE, SCHEDULED_MAINTENANCE, EXTRA_MAINTENANCE,
}

public enum ContentTypeCode
{
    INVALID = -1, JSON_UTF8 = 0, OCTET_STREAM = 1,
}

public enum PacketEncryptCode
{
    INVALID = -1, OFF = 0, ON = 1,
}

public enum PacketProtocolCode
{
    INVALID = -1, JSON = 0, MSG_PACK = 1,
}

public enum PlatformCode
{
    INVALID = -1, IPHONE = 0, ANDROID = 1, UNKNOWN = 99,
}

public enum DayOfWeekCode
{
    /// <summary>
    /// Runs from 1 to SATURDAY = 7, one more than System.DayOfWeek, where Sunday is 0.
    /// </summary>
    INVALID = -1, SUNDAY = 1, MONDAY, TUESDAY, WEDNESDAY, THURSDAY,
    FRIDAY, SATURDAY,
}

public enum GenderTypeCode
{
    INVALID = -1, MALE = 1, FEMALE = 2,
}

public enum BloodTypeCode
{
    INVALID = -1, UNKNOWN = 0, A = 1, B = 2, O = 3, AB = 4,
}

/// <summary>Fixed offsets without daylight saving; see <see cref="CodeConvertion.timeZoneInfoMap"/>.</summary>
public enum TimeZoneCode
{
    INVALID = -1,
    /// <summary>
    /// GMT is 0 and UTC is 1; ApiResponseMeta therefore sets UTC explicitly as its starting value.
    /// </summary>
    GMT, UTC, CET, EET, ART, EAT, MET, NET, PLT, IST, BST,
    VST, CTT, JST, ACT, AET, SST, NST, MIT, HST, AST, PST,
    PNT, MST, CST, EST, IET, PRT, CNT, AGT, BET, CAT,
}
