/*
 * Holds the records that describe tournament sections in the answers of the server. An abstract
 * base carries the ids, states, times and images that a list cell and a full description share,
 * and the two sealed types continue its numbering from 10. Raw numbers stay in the fields as they
 * were received, and properties turn them into enums or date-times each time they are read. The
 * full description also holds a list of rewards, one entry for a band of final positions.
 */
namespace Kiv.Protocol;

/// <summary>What every description of a tournament section begins with.</summary>
public abstract partial class EcSectionResponseEntity : ResponseEntity
{
    /// <summary>
    /// The base takes the numbers 0 to 9. A further field here would need a number that neither
    /// derived type uses, since both go on at 10.
    /// </summary>
    [Wire(0)] public long sectionId;
    [Wire(1)] public long leagueId;
    /// <summary>
    /// Section and team have separate states: the first describes the tournament, the second how
    /// the player's team stands in it.
    /// </summary>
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
    /// <summary>
    /// Computed from the raw number at each read, so it follows a later change of entryStartTime
    /// and nothing has to run after loading.
    /// </summary>
    public DateTime EntryStartDateTime => WallClock(entryStartTime);
    public DateTime EntryEndDateTime => WallClock(entryEndTime);
    public DateTime ResultShowDateTime => WallClock(resultShowTime);
}

/// <summary>A section as a cell of the tournament list.</summary>
public sealed partial class EcSectionSimpleInfoResponseEntity : EcSectionResponseEntity
{
    /// <summary>
    /// The full description has this same value under 27, and the next one under 28, so the numbers
    /// can't be carried over from one type to the other.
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
    /// <summary>
    /// Means something only together with entryFeeType, which tells what the amount is counted in.
    /// </summary>
    [Wire(13)] public int entryFeeNum;
    /// <summary>
    /// A new entity starts at 0, which is not the open mark of -1. Code that builds one by hand has
    /// to set -1 in the rank and rarity limits to leave them open.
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
    /// These two limit the number of cards and use 0 as their open mark, so a plain new entity
    /// already has them open.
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
    /// With the condition open, the cast yields the enum value for -1. Test for that before
    /// comparing ranks.
    /// </summary>
    public eLeagueRankCode ConditionMinLeagueRankCode => (eLeagueRankCode)conditionMinLeagueRank;
    public eLeagueRankCode ConditionMaxLeagueRankCode => (eLeagueRankCode)conditionMaxLeagueRank;
    public eConventionPlayerRuleTypeCode ConditionPlayerRuleType => (eConventionPlayerRuleTypeCode)conditionPlayerRuleType;
    public eCardRarityCode ConditionMinCardRarity => (eCardRarityCode)conditionMinCardRarity;
    public eCardRarityCode ConditionMaxCardRarity => (eCardRarityCode)conditionMaxCardRarity;
    public eConventionItemTypeCode ConventionItemTypeCode => (eConventionItemTypeCode)conventionItemType;
    public eEventConventionTypeCode EventConventionTypeCode => (eEventConventionTypeCode)eventConventionType;
}

/// <summary>The rewards for a band of final positions.</summary>
public sealed partial class ConventionRankingRewardResponseEntity : ResponseEntity
{
    /// <summary>
    /// The band runs from startRanking to endRanking. Nothing here checks their order or whether
    /// two bands overlap.
    /// </summary>
    [Wire(0)] public int startRanking;
    [Wire(1)] public int endRanking;
    [Wire(2)] public List<RewardResponseEntity> rewardList = [];
}
