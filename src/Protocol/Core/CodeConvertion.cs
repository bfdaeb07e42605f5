/*
 * Translates between the texts that travel in packet headers and the enum codes the program works
 * with, and gives each listed time zone its fixed offset. The text-to-code maps come first, and
 * Swap turns them round into code-to-text maps. The time zone table finds its keys through
 * timeZoneCodeMap, and ApiTimeUtil reads its offsets to turn unix seconds into a zone's wall
 * clock. Everything is built once, when the class is first used, in the order in which the fields
 * stand, so a map must stay below the one it is made from.
 */
namespace Kiv.Protocol;

/// <summary>Codes and their texts in the headers, both ways.</summary>
public static class CodeConvertion
{
    /// <summary>
    /// Lookups are case-sensitive, and the indexer throws KeyNotFoundException for an unknown text.
    /// Each code may stand under one text only, because Swap makes the code the key.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, PacketEncryptCode> PacketEncryptCodeMap = new Dictionary<string, PacketEncryptCode>
    {
        [ApiConstants.ENCRYPT_ON] = PacketEncryptCode.ON,
        [ApiConstants.ENCRYPT_OFF] = PacketEncryptCode.OFF,
    };

    public static readonly IReadOnlyDictionary<string, PacketProtocolCode> PacketProtocolCodeMap =
        new Dictionary<string, PacketProtocolCode>
        {
            [ApiConstants.PROTOCOL_NAME_JSON] = PacketProtocolCode.JSON,
            [ApiConstants.PROTOCOL_NAME_MSG_PACK] = PacketProtocolCode.MSG_PACK,
        };

    public static readonly IReadOnlyDictionary<string, ContentTypeCode> ContentTypeCodeMap = new Dictionary<string, ContentTypeCode>
    {
        [ApiConstants.CONTENT_TYPE_JSON] = ContentTypeCode.JSON_UTF8,
        [ApiConstants.CONTENT_TYPE_BYTES] = ContentTypeCode.OCTET_STREAM,
    };

    /// <summary>
    /// The text is the exact member name, so JST is found and jst is not. Two enum members with one
    /// value would give the same name twice, and ToDictionary would throw.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, TimeZoneCode> timeZoneCodeMap =
        Enum.GetValues<TimeZoneCode>().ToDictionary(code => code.ToString());

    /// <summary>
    /// Keys are lower case whatever the machine's culture, so a text with capitals must be lowered
    /// before the lookup.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, LanguageCode> languageCodeMap =
        Enum.GetValues<LanguageCode>().ToDictionary(code => code.ToString().ToLowerInvariant());

    /// <summary>
    /// Above its source map this line would hand Swap a null, and the whole class would fail to
    /// initialize.
    /// </summary>
    public static readonly IReadOnlyDictionary<PacketEncryptCode, string> PacketEncryptNameMap = Swap(PacketEncryptCodeMap);
    public static readonly IReadOnlyDictionary<PacketProtocolCode, string> PacketProtocolNameMap = Swap(PacketProtocolCodeMap);
    public static readonly IReadOnlyDictionary<ContentTypeCode, string> ContentTypeNameMap = Swap(ContentTypeCodeMap);
    public static readonly IReadOnlyDictionary<TimeZoneCode, string> timeZoneNameMap = Swap(timeZoneCodeMap);
    public static readonly IReadOnlyDictionary<LanguageCode, string> languageNameMap = Swap(languageCodeMap);

    /// <summary>
    /// Goes from code to text only. The texts are written out because a member name differs from
    /// its text in case: IPHONE against iPhone.
    /// </summary>
    public static readonly IReadOnlyDictionary<PlatformCode, string> platformNameMap = new Dictionary<PlatformCode, string>
    {
        [PlatformCode.INVALID] = "INVALID",
        [PlatformCode.IPHONE] = "iPhone",
        [PlatformCode.ANDROID] = "Android",
        [PlatformCode.UNKNOWN] = "Unknown",
    };

    /// <summary>
    /// Zones with equal offsets, such as EET and ART, live side by side because the key is the
    /// code. A second row for the same code would throw. For a code without a row ApiTimeUtil
    /// counts an offset of zero.
    /// </summary>
    public static readonly IReadOnlyDictionary<TimeZoneCode, TimeZoneInfo> timeZoneInfoMap = new[]
    {
        Zone(TimeZoneCode.GMT, 0, "GMT Standard Time"),
        Zone(TimeZoneCode.UTC, 0, "UTC"),
        Zone(TimeZoneCode.CET, 60, "(UTC+1:00) W. Europe Standard Time"),
        Zone(TimeZoneCode.EET, 120, "(UTC+2:00) E. Europe Standard Time"),
        Zone(TimeZoneCode.ART, 120, "(UTC+2:00) Egypt Standard Time"),
        Zone(TimeZoneCode.EAT, 180, "(UTC+3:00) E. Africa Standard Time"),
        Zone(TimeZoneCode.MET, 210, "(UTC+3:30) Iran Standard Time"),
        Zone(TimeZoneCode.NET, 240, "(UTC+4:00) Arabian Standard Time"),
        Zone(TimeZoneCode.PLT, 300, "(UTC+5:00) Pakistan Standard Time"),
        Zone(TimeZoneCode.IST, 330, "(UTC+5:30) India Standard Time"),
        Zone(TimeZoneCode.BST, 360, "(UTC+6:00) Bangladesh Standard Time"),
        Zone(TimeZoneCode.VST, 420, "(UTC+7:00) SE Asia Standard Time"),
        Zone(TimeZoneCode.CTT, 480, "(UTC+8:00) China Standard Time"),
        Zone(TimeZoneCode.JST, 540, "(UTC+9:00) Tokyo Standard Time"),
        Zone(TimeZoneCode.ACT, 570, "(UTC+9:30) AUS Central Standard Time"),
        Zone(TimeZoneCode.AET, 600, "(UTC+10:00) AUS Eastern Standard Time"),
        Zone(TimeZoneCode.SST, 660, "(UTC+11:00) Central Pacific Standard Time"),
        Zone(TimeZoneCode.NST, 720, "(UTC+12:00) New Zealand Standard Time"),
        Zone(TimeZoneCode.MIT, -660, "(UTC-11:00) UTC-11"),
        Zone(TimeZoneCode.HST, -600, "(UTC-10:00) Hawaiian Standard Time"),
        Zone(TimeZoneCode.AST, -540, "(UTC-9:00) Alaskan Standard Time"),
        Zone(TimeZoneCode.PST, -480, "(UTC-8:00) Pacific Standard Time"),
        Zone(TimeZoneCode.PNT, -420, "(UTC-7:00) US Mountain Standard Time"),
        Zone(TimeZoneCode.MST, -420, "(UTC-7:00) Mountain Standard Time"),
        Zone(TimeZoneCode.CST, -360, "(UTC-6:00) Central Standard Time"),
        Zone(TimeZoneCode.EST, -300, "(UTC-5:00) Eastern Standard Time"),
        Zone(TimeZoneCode.IET, -300, "(UTC-5:00) US Eastern Standard Time"),
        Zone(TimeZoneCode.PRT, -240, "(UTC-4:00) Atlantic Standard Time"),
        Zone(TimeZoneCode.CNT, -210, "(UTC-3:30) Newfoundland Standard Time"),
        Zone(TimeZoneCode.AGT, -180, "(UTC-3:00) Argentina Standard Time"),
        Zone(TimeZoneCode.BET, -180, "(UTC-3:00) E. South America Standard Time"),
        Zone(TimeZoneCode.CAT, -60, "(UTC-1:00) Cape Verde Standard Time"),
    }.ToDictionary(zone => timeZoneCodeMap[zone.Id]);

    /// <summary>
    /// The code's name becomes the Id, by which the table above finds its key again. No daylight
    /// saving rules are given, so BaseUtcOffset holds all year: 330 minutes for IST are 5:30 hours,
    /// which ApiTimeUtil adds as 19800 seconds.
    /// </summary>
    static TimeZoneInfo Zone(TimeZoneCode code, int minutes, string label) =>
        TimeZoneInfo.CreateCustomTimeZone(code.ToString(), TimeSpan.FromMinutes(minutes), label, code.ToString());

    /// <summary>
    /// Needs a one-to-one map: two texts with the same code throw ArgumentException here.
    /// </summary>
    static Dictionary<TCode, string> Swap<TCode>(IReadOnlyDictionary<string, TCode> codes) where TCode : notnull =>
        codes.ToDictionary(pair => pair.Value, pair => pair.Key);
}
