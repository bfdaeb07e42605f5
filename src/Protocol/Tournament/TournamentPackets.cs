/*
 * Declares the request and response packets of the tournament calls, a pair for each route under
 * ec/. The attribute on a request gives its HTTP verb and route, and the type arguments of
 * ApiRequest tie it to the response type that its answer is read into. Callers fill a request
 * through its constructor. Values for a GET route sit in plain fields named like the placeholders
 * in the path, while the POST requests number theirs with Wire. The responses are passive
 * containers whose lists and entities start out empty rather than null.
 */
using System.Globalization;

namespace Kiv.Protocol;

[ApiGet("ec/list")]
public sealed class EcListRequestPacket : ApiRequest<EcListRequestPacket, EcListResponsePacket>;

public sealed partial class EcListResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<EcSectionSimpleInfoResponseEntity> ecSectionSimpleInfoList = [];
    /// <summary>
    /// These are full records with fee and entry conditions, unlike the short cells in the list
    /// before.
    /// </summary>
    [Wire(2)] public List<EcSectionInfoResponseEntity> scheduledEcInfoList = [];
    [Wire(3)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(4)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(5)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(6)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(7)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    [Wire(8)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

[ApiGet("ec/section/info/{sectionId}")]
public sealed class EcSectionInfoRequestPacket(long? sectionId = null)
    : ApiRequest<EcSectionInfoRequestPacket, EcSectionInfoResponsePacket>
{
    /// <summary>
    /// Null becomes an empty string and 42 becomes "42". The invariant culture keeps the device's
    /// number format out of the path, and the field has to keep the name of the placeholder in the
    /// route.
    /// </summary>
    public string sectionId = sectionId?.ToString(CultureInfo.InvariantCulture) ?? "";
}

public sealed partial class EcSectionInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public EcSectionInfoResponseEntity ecSectionInfoResponseEntity = new();
}

[ApiPost("ec/league/info")]
public sealed class EcLeagueInfoRequestPacket(long leagueId) : ApiRequest<EcLeagueInfoRequestPacket, EcLeagueInfoResponsePacket>
{
    /// <summary>
    /// Request numbers start at 0 here, while the response packets leave 0 out. The initializer
    /// reads the constructor parameter of the same name, not the field.
    /// </summary>
    [Wire(0)] public long leagueId = leagueId;
}

public sealed partial class EcLeagueInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public bool receivingReward;
    [Wire(2)] public RegularInfoResponseEntity regularInfo = new();
    [Wire(3)] public EcSectionInfoResponseEntity ecSectionInfoResponseEntity = new();
    [Wire(4)] public int ccAdvanceStatus;
    [Wire(5)] public int overallRanking;
    [Wire(6)] public List<RegularTeamRankTableResponseEntity> teamOverallRankTableList = [];

    /// <summary>
    /// The cast checks nothing: a number without a named member passes through as an unnamed enum
    /// value, so a switch over it needs a default case.
    /// </summary>
    public eCcAdvanceStatusCode CcAdvanceStatus => (eCcAdvanceStatusCode)ccAdvanceStatus;
}

[ApiGet("ec/formation/info/{sectionId}")]
public sealed class EcFormationInfoRequestPacket(long sectionId)
    : ApiRequest<EcFormationInfoRequestPacket, EcFormationInfoResponsePacket>
{
    public string sectionId = sectionId.ToString(CultureInfo.InvariantCulture);
}

public sealed partial class EcFormationInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(3)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
}

[ApiPost("ec/entry")]
public sealed class EcEntryRequestPacket(long sectionId, int deck) : ApiRequest<EcEntryRequestPacket, EcEntryResponsePacket>
{
    [Wire(0)] public long sectionId = sectionId;
    [Wire(1)] public int deck = deck;

    /// <summary>
    /// Lets callers pass the enum, which is turned into its number at once because the packet
    /// carries deck as an int.
    /// </summary>
    public EcEntryRequestPacket(long sectionId, eDeckCode deckCode) : this(sectionId, (int)deckCode)
    {
    }
}

/// <summary>The balances after the entry fee.</summary>
public sealed partial class EcEntryResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
}

[ApiPost("ec/formation/update")]
public sealed class EcFormationUpdateRequestPacket(long sectionId, int deck) : ApiRequest<EcFormationUpdateRequestPacket, EcFormationUpdateResponsePacket>
{
    [Wire(0)] public long sectionId = sectionId;
    [Wire(1)] public int deck = deck;

    public EcFormationUpdateRequestPacket(long sectionId, eDeckCode deckCode) : this(sectionId, (int)deckCode)
    {
    }
}

public sealed partial class EcFormationUpdateResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// The numbering starts at 2 in this packet. The number belongs to the wire format, so it must
    /// not be closed up to 1.
    /// </summary>
    [Wire(2)] public List<TeamDeckResponseEntity> teamDeckList = [];
}

[ApiGet("ec/team/player/info/{sectionId}/{uniquePlayerId}")]
public sealed class EcTeamPlayerInfoRequestPacket(long sectionId, long uniquePlayerId)
    : ApiRequest<EcTeamPlayerInfoRequestPacket, EcTeamPlayerInfoResponsePacket>
{
    /// <summary>
    /// Both values stay numbers here, unlike the string ids of the other GET requests, and match
    /// the two placeholders by name.
    /// </summary>
    public long sectionId = sectionId;
    public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class EcTeamPlayerInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamPlayerResponseEntity teamPlayer = new();
}
