namespace Kiv.Protocol;

/// <summary>A scouting agent of the shop, with its open list-up.</summary>
public sealed class AgentResponseEntity : IResponsePacket
{
    [Wire(0)] public int agentId;
    [Wire(1)] public string agentName = "";
    [Wire(2)] public string description = "";
    [Wire(3)] public int agentType;
    [Wire(4)] public int crystal;
    [Wire(5)] public int gold;
    [Wire(6)] public int reCrystal;
    [Wire(7)] public int reGold;
    [Wire(8)] public int useLimit; // 0 or less: no limit
    [Wire(9)] public int agentResetType;
    [Wire(10)] public int listUpNumber;
    [Wire(11)] public int iconImageId;
    [Wire(12)] public int bannerImageId;
    [Wire(13)] public int agentPoint;
    [Wire(14)] public List<AgentStepPlayerResponseEntity> agentStepPlayerList = [];
    [Wire(15)] public int agentStatus;
    [Wire(16)] public List<AgentPlayerResponseEntity> agentPlayerList = [];
    [Wire(17)] public int count;
    [Wire(18)] public long startTime;
    [Wire(19)] public long listupEndTime;
    [Wire(20)] public long signEndTime;
    [Wire(21)] public long listUpNumberResetTime;
    [Wire(22)] public string bannerURL = "";
    [Wire(23)] public int step;
    [Wire(24)] public int sortOrder;
    [Wire(25)] public int totalRequestCount;
    [Wire(26)] public int itemId; // the ticket that pays for this agent; 0 or less: none
    [Wire(27)] public int itemNumber;
    [Wire(28)] public string packAgentImageURL = "";
    [Wire(29)] public string packName = "";
    [Wire(30)] public int displayType;

    public int AgentId { get; private set; }
    public string AgentName { get; private set; } = "";
    public string Description { get; private set; } = "";
    public eAgentTypeCode AgentTypeCode { get; private set; }
    public int Crystal { get; private set; }
    public int Gold { get; private set; }
    public int ReCrystal { get; private set; }
    public int ReGold { get; private set; }
    public int UseLimit { get; private set; }
    public eAgentResetTypeCode AgentResetTypeCode { get; private set; }
    public int ListUpNumber { get; private set; }
    public int IconImageId { get; private set; }
    public int BannerImageId { get; private set; }
    public int AgentPoint { get; private set; }
    public List<AgentStepPlayerResponseEntity> AgentStepPlayerList { get; private set; } = [];
    public eAgentStatusCode AgentStatusCode { get; private set; }
    public List<AgentPlayerResponseEntity> AgentPlayerList { get; private set; } = [];
    public int Count { get; private set; }
    public DateTime StartDateTime { get; private set; }
    public DateTime ListupEndDateTime { get; private set; }
    public DateTime SignEndDateTime { get; private set; }
    public DateTime ListUpNumberResetDateTime { get; private set; }
    public string BannerURL { get; private set; } = "";
    public int Step { get; private set; }
    public int SortOrder { get; private set; }
    public int TotalRequestCount { get; private set; }
    public int ItemId { get; private set; }
    public int ItemNumber { get; private set; }
    public string PackAgentImageURL { get; private set; } = "";
    public string PackName { get; private set; } = "";
    public int DisplayType { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        AgentId = agentId;
        AgentName = agentName;
        Description = description;
        AgentTypeCode = (eAgentTypeCode)agentType;
        Crystal = crystal;
        Gold = gold;
        ReCrystal = reCrystal;
        ReGold = reGold;
        UseLimit = useLimit;
        AgentResetTypeCode = (eAgentResetTypeCode)agentResetType;
        ListUpNumber = listUpNumber;
        IconImageId = iconImageId;
        BannerImageId = bannerImageId;
        AgentPoint = agentPoint;
        AgentStepPlayerList = agentStepPlayerList.DeserializeOrDefault(header);
        AgentStatusCode = (eAgentStatusCode)agentStatus;
        AgentPlayerList = agentPlayerList.DeserializeOrDefault(header);
        Count = count;
        StartDateTime = ApiTimeUtil.ToDateTime(startTime);
        ListupEndDateTime = ApiTimeUtil.ToDateTime(listupEndTime);
        SignEndDateTime = ApiTimeUtil.ToDateTime(signEndTime);
        ListUpNumberResetDateTime = ApiTimeUtil.ToDateTime(listUpNumberResetTime);
        BannerURL = bannerURL;
        Step = step;
        SortOrder = sortOrder;
        TotalRequestCount = totalRequestCount;
        ItemId = itemId;
        ItemNumber = itemNumber;
        PackAgentImageURL = packAgentImageURL;
        PackName = packName;
        DisplayType = displayType;

        foreach (var player in AgentPlayerList ?? [])
            player?.AgentId = AgentId;
    }
}

/// <summary>An agent's candidates and rates for a range of steps.</summary>
public sealed class AgentStepPlayerResponseEntity : IResponsePacket
{
    [Wire(0)] public int minStep;
    [Wire(1)] public int maxStep;
    [Wire(2)] public string precaution = "";
    [Wire(3)] public List<int> normalPlayerIdList = [];
    [Wire(4)] public List<int> rarePlayerIdList = [];
    [Wire(5)] public List<int> superRarePlayerIdList = [];
    [Wire(6)] public List<int> ultraRarePlayerIdList = [];
    [Wire(7)] public List<int> lpPlayerIdList = [];
    [Wire(8)] public List<AgentSlotResponseEntity> agentSlotList = [];

    public int MinStep { get; private set; }
    public int MaxStep { get; private set; }
    public string Precaution { get; private set; } = "";
    public List<int> NormalPlayerIdList { get; private set; } = [];
    public List<int> RarePlayerIdList { get; private set; } = [];
    public List<int> SuperRarePlayerIdList { get; private set; } = [];
    public List<int> UltraRarePlayerIdList { get; private set; } = [];
    public List<int> LpRarePlayerIdList { get; private set; } = [];
    public List<AgentSlotResponseEntity> AgentSlotList { get; private set; } = [];

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        MinStep = minStep;
        MaxStep = maxStep;
        Precaution = precaution;
        NormalPlayerIdList = normalPlayerIdList;
        RarePlayerIdList = rarePlayerIdList;
        SuperRarePlayerIdList = superRarePlayerIdList;
        UltraRarePlayerIdList = ultraRarePlayerIdList;
        LpRarePlayerIdList = lpPlayerIdList;
        AgentSlotList = agentSlotList.DeserializeOrDefault(header);
    }
}

/// <summary>Draw rates of some slots of a list-up.</summary>
public sealed class AgentSlotResponseEntity : IResponsePacket
{
    [Wire(0)] public List<int> slotList = [];
    [Wire(1)] public float normalRate;
    [Wire(2)] public float rareRate;
    [Wire(3)] public float superRareRate;
    [Wire(4)] public float ultraRareRate;
    [Wire(5)] public float lpRareRate;
    [Wire(6)] public List<AgentPlayerRateResponseEntity> playerRateList = [];

    public List<int> SlotList { get; private set; } = [];
    public float NormalRate { get; private set; }
    public float RareRate { get; private set; }
    public float SuperRareRate { get; private set; }
    public float UltraRareRate { get; private set; }
    public float LpRareRate { get; private set; }
    public List<AgentPlayerRateResponseEntity> PlayerRateList { get; private set; } = [];

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        SlotList = slotList;
        NormalRate = normalRate;
        RareRate = rareRate;
        SuperRareRate = superRareRate;
        UltraRareRate = ultraRareRate;
        LpRareRate = lpRareRate;
        PlayerRateList = playerRateList.DeserializeOrDefault(header);
    }
}

/// <summary>The draw rate of one card.</summary>
public sealed class AgentPlayerRateResponseEntity : IResponsePacket
{
    [Wire(0)] public int playerId;
    [Wire(1)] public float rate;

    public int PlayerId { get; private set; }
    public float Rate { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        PlayerId = playerId;
        Rate = rate;
    }
}

/// <summary>A card offered by an agent, or drawn from a pack.</summary>
public sealed class AgentPlayerResponseEntity : IResponsePacket
{
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public List<int> skillIdList = [];
    [Wire(3)] public List<int> combinationIdList = [];

    public long UniquePlayerId { get; private set; }
    public int PlayerId { get; private set; }
    public List<int> SkillIdList { get; private set; } = [];
    public List<int> CombinationIdList { get; private set; } = [];

    /// <summary>The agent that offers the card; 0 outside of an agent's own list.</summary>
    public int AgentId { get; internal set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        UniquePlayerId = uniquePlayerId;
        PlayerId = playerId;
        SkillIdList = skillIdList;
        CombinationIdList = combinationIdList;
    }
}
