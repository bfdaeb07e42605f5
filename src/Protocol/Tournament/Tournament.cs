/*
 * Covers tournaments from the list of sections to entry, deck changes and league standings. A
 * section's id leads to its full description, to the entry and to the decks and cards used in it,
 * while the league call takes a leagueId, which section descriptions carry as well. These
 * descriptions share a base entity with indexes 0 to 9; the list cell and the full description
 * each continue from 10 with different fields. Codes and times stay raw in the wire fields and are
 * converted by properties on each read.
 */
using System.Globalization;

namespace Kiv.Protocol;

[ApiGet("ec/list")]
public sealed partial class EcListRequestPacket : ApiRequest<EcListRequestPacket, EcListResponsePacket>;

public sealed partial class EcListResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<EcSectionSimpleInfoResponseEntity> ecSectionSimpleInfoList = [];
    [Wire(2)] public List<EcSectionInfoResponseEntity> scheduledEcInfoList = [];
    /// <summary>
    /// From here the team follows in the order of TeamInfoResponsePacket, each index two higher:
    /// teamInfo is 3 here and 1 there, the stock 8 and 6.
    /// </summary>
    [Wire(3)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(4)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(5)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(6)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(7)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    [Wire(8)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

[ApiGet("ec/section/info/{sectionId}")]
public sealed partial class EcSectionInfoRequestPacket(long? sectionId = null)
    : ApiRequest<EcSectionInfoRequestPacket, EcSectionInfoResponsePacket>
{
    /// <summary>
    /// Has no Wire index; the name matches the {sectionId} placeholder of the route, so the two
    /// have to change together. An id of 17 becomes "17", null becomes empty text.
    /// </summary>
    public string sectionId = sectionId?.ToString(CultureInfo.InvariantCulture) ?? "";
}

public sealed partial class EcSectionInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public EcSectionInfoResponseEntity ecSectionInfoResponseEntity = new();
}

[ApiPost("ec/league/info")]
public sealed partial class EcLeagueInfoRequestPacket(long leagueId) : ApiRequest<EcLeagueInfoRequestPacket, EcLeagueInfoResponsePacket>
{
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

    public eCcAdvanceStatusCode CcAdvanceStatus => (eCcAdvanceStatusCode)ccAdvanceStatus;
}

[ApiGet("ec/formation/info/{sectionId}")]
public sealed partial class EcFormationInfoRequestPacket(long sectionId)
    : ApiRequest<EcFormationInfoRequestPacket, EcFormationInfoResponsePacket>
{
    /// <summary>
    /// The id is required here, unlike in EcSectionInfoRequestPacket, so empty text cannot occur.
    /// The invariant culture keeps the text independent of the device's language settings.
    /// </summary>
    public string sectionId = sectionId.ToString(CultureInfo.InvariantCulture);
}

public sealed partial class EcFormationInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(3)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
}

[ApiPost("ec/entry")]
public sealed partial class EcEntryRequestPacket(long sectionId, int deck)
    : ApiRequest<EcEntryRequestPacket, EcEntryResponsePacket>
{
    [Wire(0)] public long sectionId = sectionId;
    [Wire(1)] public int deck = deck;

    /// <summary>
    /// Lets callers pass the enum, and the cast gives the number that goes out. The fields are
    /// filled by the primary constructor, which this one has to call.
    /// </summary>
    public EcEntryRequestPacket(long sectionId, eDeckCode deckCode) : this(sectionId, (int)deckCode)
    {
    }
}

/// <summary>The balances after the entry fee.</summary>
public sealed partial class EcEntryResponsePacket : ApiResponsePacket, IHasTeamAccount
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
}

[ApiPost("ec/formation/update")]
public sealed partial class EcFormationUpdateRequestPacket(long sectionId, int deck)
    : ApiRequest<EcFormationUpdateRequestPacket, EcFormationUpdateResponsePacket>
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
    /// Index 2, while the other answers here start at 1. Renumbering it would make it read another
    /// slot of the answer.
    /// </summary>
    [Wire(2)] public List<TeamDeckResponseEntity> teamDeckList = [];
}

[ApiGet("ec/team/player/info/{sectionId}/{uniquePlayerId}")]
public sealed partial class EcTeamPlayerInfoRequestPacket(long sectionId, long uniquePlayerId)
    : ApiRequest<EcTeamPlayerInfoRequestPacket, EcTeamPlayerInfoResponsePacket>
{
    /// <summary>
    /// Neither field has a Wire index; both names match placeholders of the route.
    /// </summary>
    public long sectionId = sectionId;
    public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class EcTeamPlayerInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamPlayerResponseEntity teamPlayer = new();
}

/// <summary>What every description of a tournament section begins with.</summary>
public abstract partial class EcSectionResponseEntity : ResponseEntity
{
    /// <summary>
    /// Indexes 0 to 9 belong to this base. A further field at 10 would collide with both
    /// subclasses, which use it for conventionItemType and for name.
    /// </summary>
    [Wire(0)] public long sectionId;
    [Wire(1)] public long leagueId;
    [Wire(2)] public int sectionStatus;
    [Wire(3)] public int teamStatus;
    [Wire(4)] public long entryStartTime;
    [Wire(5)] public long entryEndTime;
    [Wire(6)] public long resultShowTime;
    [Wire(7)] public string panelImageUrl = "";
    [Wire(8)] public string captionImageUrl = "";
    [Wire(9)] public int sortOrder;

    public eEcSectionStatusCode EcSectionStatusCode => (eEcSectionStatusCode)sectionStatus;
    public eEcTeamStatusCode EcTeamStatusCode => (eEcTeamStatusCode)teamStatus;
    public DateTime EntryStartDateTime => WallClock(entryStartTime);
    public DateTime EntryEndDateTime => WallClock(entryEndTime);
    public DateTime ResultShowDateTime => WallClock(resultShowTime);
}

/// <summary>A section as a cell of the tournament list.</summary>
public sealed partial class EcSectionSimpleInfoResponseEntity : EcSectionResponseEntity
{
    /// <summary>
    /// This field and the next sit at 27 and 28 in EcSectionInfoResponseEntity, where 10 is a text,
    /// so data of one kind cannot be read as the other.
    /// </summary>
    [Wire(10)] public int conventionItemType;
    [Wire(11)] public int eventConventionType;

    public eConventionItemTypeCode ConventionItemTypeCode => (eConventionItemTypeCode)conventionItemType;
    public eEventConventionTypeCode EventConventionTypeCode => (eEventConventionTypeCode)eventConventionType;
}

/// <summary>A section in full: fee, entry conditions, rewards. Conditions at -1, and card counts at 0, are open.</summary>
public sealed partial class EcSectionInfoResponseEntity : EcSectionResponseEntity
{
    [Wire(10)] public string name = "";
    [Wire(11)] public string description = "";
    [Wire(12)] public int entryFeeType;
    [Wire(13)] public int entryFeeNum;
    /// <summary>
    /// Test for -1 before comparing. A plain "rank &lt;= maximum" with an open maximum of -1 would
    /// turn away every rank from 0 up. An object made with new has 0 here, which is not the open
    /// value.
    /// </summary>
    [Wire(14)] public int conditionMinLeagueRank;
    [Wire(15)] public int conditionMaxLeagueRank;
    [Wire(16)] public List<int> conditionFormationIdList = [];
    [Wire(17)] public int conditionPlayerRuleType;
    [Wire(18)] public int conditionMinCardRarity;
    [Wire(19)] public int conditionMaxCardRarity;
    [Wire(20)] public List<int> conditionPlayerIdList = [];
    [Wire(21)] public List<int> conditionPlayerKnowledgeIdList = [];
    /// <summary>
    /// Open at 0, not at -1. A minimum of 3 with a maximum of 0 asks for at least 3 cards and sets
    /// no upper limit, so the 0 must not be compared as it stands.
    /// </summary>
    [Wire(22)] public int conditionMinCard;
    [Wire(23)] public int conditionMaxCard;
    [Wire(24)] public string conditionPlayerRuleDescription = "";
    [Wire(25)] public List<ConventionRankingRewardResponseEntity> rewardList = [];
    [Wire(26)] public string ruleDescription = "";
    [Wire(27)] public int conventionItemType;
    [Wire(28)] public int eventConventionType;

    public eConventionEntryFeeTypeCode ConventionEntryFeeTypeCode => (eConventionEntryFeeTypeCode)entryFeeType;
    /// <summary>
    /// The open value survives the cast: -1 becomes an eLeagueRankCode of -1 without an exception,
    /// so code that uses the enum has to expect it too.
    /// </summary>
    public eLeagueRankCode ConditionMinLeagueRankCode => (eLeagueRankCode)conditionMinLeagueRank;
    public eLeagueRankCode ConditionMaxLeagueRankCode => (eLeagueRankCode)conditionMaxLeagueRank;
    public eConventionPlayerRuleTypeCode ConditionPlayerRuleType => (eConventionPlayerRuleTypeCode)conditionPlayerRuleType;
    public eCardRarityCode ConditionMinCardRarity => (eCardRarityCode)conditionMinCardRarity;
    public eCardRarityCode ConditionMaxCardRarity => (eCardRarityCode)conditionMaxCardRarity;
    public eConventionItemTypeCode ConventionItemTypeCode => (eConventionItemTypeCode)conventionItemType;
    public eEventConventionTypeCode EventConventionTypeCode => (eEventConventionTypeCode)eventConventionType;
}

/// <summary>
/// Adds no members to its base, so a change to the reward's layout has to be made there.
/// </summary>
public sealed class ConventionRankingRewardResponseEntity : RankingBandResponseEntity;
