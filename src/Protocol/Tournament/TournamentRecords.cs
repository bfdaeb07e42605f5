namespace Kiv.Protocol;

/// <summary>What every description of a tournament section begins with.</summary>
public abstract class EcSectionResponseEntity : IResponsePacket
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

    public long SectionId { get; private set; }
    public long LeagueId { get; private set; }
    public eEcSectionStatusCode EcSectionStatusCode { get; private set; }
    public eEcTeamStatusCode EcTeamStatusCode { get; private set; }
    public long EntryStartTime { get; private set; }
    public DateTime EntryStartDateTime { get; private set; }
    public long EntryEndTime { get; private set; }
    public DateTime EntryEndDateTime { get; private set; }
    public long ResultShowTime { get; private set; }
    public DateTime ResultShowDateTime { get; private set; }
    public string PanelImageUrl { get; private set; } = "";
    public string CaptionImageUrl { get; private set; } = "";
    public int SortOrder { get; private set; }

    public virtual void OnAfterDeserialize(ApiResponseMeta header)
    {
        SectionId = sectionId;
        LeagueId = leagueId;
        EcSectionStatusCode = (eEcSectionStatusCode)sectionStatus;
        EcTeamStatusCode = (eEcTeamStatusCode)teamStatus;
        EntryStartTime = entryStartTime;
        EntryStartDateTime = ApiTimeUtil.ToDateTime(entryStartTime, header.timeZoneCode);
        EntryEndTime = entryEndTime;
        EntryEndDateTime = ApiTimeUtil.ToDateTime(entryEndTime, header.timeZoneCode);
        ResultShowTime = resultShowTime;
        ResultShowDateTime = ApiTimeUtil.ToDateTime(resultShowTime, header.timeZoneCode);
        PanelImageUrl = panelImageUrl;
        CaptionImageUrl = captionImageUrl;
        SortOrder = sortOrder;
    }
}

/// <summary>A section as a cell of the tournament list.</summary>
public sealed class EcSectionSimpleInfoResponseEntity : EcSectionResponseEntity
{
    [Wire(10)] public int conventionItemType;
    [Wire(11)] public int eventConventionType;

    public eConventionItemTypeCode ConventionItemTypeCode { get; private set; }
    public eEventConventionTypeCode EventConventionTypeCode { get; private set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        ConventionItemTypeCode = (eConventionItemTypeCode)conventionItemType;
        EventConventionTypeCode = (eEventConventionTypeCode)eventConventionType;
    }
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

    public string Name { get; private set; } = "";
    public string Description { get; private set; } = "";
    public eConventionEntryFeeTypeCode ConventionEntryFeeTypeCode { get; private set; }
    public int EntryFeeNum { get; private set; }
    public eLeagueRankCode ConditionMinLeagueRankCode { get; private set; }
    public eLeagueRankCode ConditionMaxLeagueRankCode { get; private set; }
    public List<int> ConditionFormationIdList { get; private set; } = [];
    public eConventionPlayerRuleTypeCode ConditionPlayerRuleType { get; private set; }
    public eCardRarityCode ConditionMinCardRarity { get; private set; }
    public eCardRarityCode ConditionMaxCardRarity { get; private set; }
    public List<int> ConditionPlayerIdList { get; private set; } = [];
    public List<int> ConditionPlayerKnowledgeIdList { get; private set; } = [];
    public int ConditionMinCard { get; private set; }
    public int ConditionMaxCard { get; private set; }
    public string ConditionPlayerRuleDescription { get; private set; } = "";
    public List<ConventionRankingRewardResponseEntity> RewardList { get; private set; } = [];
    public string RuleDescription { get; private set; } = "";
    public eConventionItemTypeCode ConventionItemTypeCode { get; private set; }
    public eEventConventionTypeCode EventConventionTypeCode { get; private set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        Name = name;
        Description = description;
        ConventionEntryFeeTypeCode = (eConventionEntryFeeTypeCode)entryFeeType;
        EntryFeeNum = entryFeeNum;
        ConditionMinLeagueRankCode = (eLeagueRankCode)conditionMinLeagueRank;
        ConditionMaxLeagueRankCode = (eLeagueRankCode)conditionMaxLeagueRank;
        ConditionFormationIdList = conditionFormationIdList;
        ConditionPlayerRuleType = (eConventionPlayerRuleTypeCode)conditionPlayerRuleType;
        ConditionMinCardRarity = (eCardRarityCode)conditionMinCardRarity;
        ConditionMaxCardRarity = (eCardRarityCode)conditionMaxCardRarity;
        ConditionPlayerIdList = conditionPlayerIdList;
        ConditionPlayerKnowledgeIdList = conditionPlayerKnowledgeIdList;
        ConditionMinCard = conditionMinCard;
        ConditionMaxCard = conditionMaxCard;
        ConditionPlayerRuleDescription = conditionPlayerRuleDescription;
        RewardList = rewardList.DeserializeOrDefault(header);
        RuleDescription = ruleDescription;
        ConventionItemTypeCode = (eConventionItemTypeCode)conventionItemType;
        EventConventionTypeCode = (eEventConventionTypeCode)eventConventionType;
    }
}

/// <summary>The rewards for a band of final positions.</summary>
public sealed class ConventionRankingRewardResponseEntity : IResponsePacket
{
    [Wire(0)] public int startRanking;
    [Wire(1)] public int endRanking;
    [Wire(2)] public List<RewardResponseEntity> rewardList = [];

    public int StartRanking { get; private set; }
    public int EndRanking { get; private set; }
    public List<RewardResponseEntity> RewardList { get; private set; } = [];

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        StartRanking = startRanking;
        EndRanking = endRanking;
        RewardList = rewardList.DeserializeOrDefault(header);
    }
}
