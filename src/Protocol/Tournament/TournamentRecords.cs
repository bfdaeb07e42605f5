namespace Kiv.Protocol;

/// <summary>What every description of a tournament section begins with.</summary>
public abstract class EcSectionResponseEntity : ResponseEntity
{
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

    public long SectionId => sectionId;
    public long LeagueId => leagueId;
    public eEcSectionStatusCode EcSectionStatusCode => (eEcSectionStatusCode)sectionStatus;
    public eEcTeamStatusCode EcTeamStatusCode => (eEcTeamStatusCode)teamStatus;
    public long EntryStartTime => entryStartTime;
    public DateTime EntryStartDateTime { get; private set; }
    public long EntryEndTime => entryEndTime;
    public DateTime EntryEndDateTime { get; private set; }
    public long ResultShowTime => resultShowTime;
    public DateTime ResultShowDateTime { get; private set; }
    public string PanelImageUrl => panelImageUrl;
    public string CaptionImageUrl => captionImageUrl;
    public int SortOrder => sortOrder;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        EntryStartDateTime = header.ToDateTime(entryStartTime);
        EntryEndDateTime = header.ToDateTime(entryEndTime);
        ResultShowDateTime = header.ToDateTime(resultShowTime);
    }
}

/// <summary>A section as a cell of the tournament list.</summary>
public sealed class EcSectionSimpleInfoResponseEntity : EcSectionResponseEntity
{
    [Wire(10)] public int conventionItemType;
    [Wire(11)] public int eventConventionType;

    public eConventionItemTypeCode ConventionItemTypeCode => (eConventionItemTypeCode)conventionItemType;
    public eEventConventionTypeCode EventConventionTypeCode => (eEventConventionTypeCode)eventConventionType;
}

/// <summary>A section in full: fee, entry conditions, rewards. Conditions at -1, and card counts at 0, are open.</summary>
public sealed class EcSectionInfoResponseEntity : EcSectionResponseEntity
{
    [Wire(10)] public string name = "";
    [Wire(11)] public string description = "";
    [Wire(12)] public int entryFeeType;
    [Wire(13)] public int entryFeeNum;
    [Wire(14)] public int conditionMinLeagueRank;
    [Wire(15)] public int conditionMaxLeagueRank;
    [Wire(16)] public List<int> conditionFormationIdList = [];
    [Wire(17)] public int conditionPlayerRuleType;
    [Wire(18)] public int conditionMinCardRarity;
    [Wire(19)] public int conditionMaxCardRarity;
    [Wire(20)] public List<int> conditionPlayerIdList = [];
    [Wire(21)] public List<int> conditionPlayerKnowledgeIdList = [];
    [Wire(22)] public int conditionMinCard;
    [Wire(23)] public int conditionMaxCard;
    [Wire(24)] public string conditionPlayerRuleDescription = "";
    [Wire(25)] public List<ConventionRankingRewardResponseEntity> rewardList = [];
    [Wire(26)] public string ruleDescription = "";
    [Wire(27)] public int conventionItemType;
    [Wire(28)] public int eventConventionType;

    public string Name => name;
    public string Description => description;
    public eConventionEntryFeeTypeCode ConventionEntryFeeTypeCode => (eConventionEntryFeeTypeCode)entryFeeType;
    public int EntryFeeNum => entryFeeNum;
    public eLeagueRankCode ConditionMinLeagueRankCode => (eLeagueRankCode)conditionMinLeagueRank;
    public eLeagueRankCode ConditionMaxLeagueRankCode => (eLeagueRankCode)conditionMaxLeagueRank;
    public List<int> ConditionFormationIdList => conditionFormationIdList;
    public eConventionPlayerRuleTypeCode ConditionPlayerRuleType => (eConventionPlayerRuleTypeCode)conditionPlayerRuleType;
    public eCardRarityCode ConditionMinCardRarity => (eCardRarityCode)conditionMinCardRarity;
    public eCardRarityCode ConditionMaxCardRarity => (eCardRarityCode)conditionMaxCardRarity;
    public List<int> ConditionPlayerIdList => conditionPlayerIdList;
    public List<int> ConditionPlayerKnowledgeIdList => conditionPlayerKnowledgeIdList;
    public int ConditionMinCard => conditionMinCard;
    public int ConditionMaxCard => conditionMaxCard;
    public string ConditionPlayerRuleDescription => conditionPlayerRuleDescription;
    public List<ConventionRankingRewardResponseEntity> RewardList => rewardList;
    public string RuleDescription => ruleDescription;
    public eConventionItemTypeCode ConventionItemTypeCode => (eConventionItemTypeCode)conventionItemType;
    public eEventConventionTypeCode EventConventionTypeCode => (eEventConventionTypeCode)eventConventionType;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        rewardList.DeserializeOrDefault(header);
    }
}

/// <summary>The rewards for a band of final positions.</summary>
public sealed class ConventionRankingRewardResponseEntity : ResponseEntity
{
    [Wire(0)] public int startRanking;
    [Wire(1)] public int endRanking;
    [Wire(2)] public List<RewardResponseEntity> rewardList = [];

    public int StartRanking => startRanking;
    public int EndRanking => endRanking;
    public List<RewardResponseEntity> RewardList => rewardList;

    public override void OnAfterDeserialize(ApiResponseMeta header) => rewardList.DeserializeOrDefault(header);
}
