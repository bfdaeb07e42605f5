/*
 * Holds the shop's agents as a tree: an agent has step ranges, a range has groups of slots, and a
 * group has the rates of single cards; next to that the agent has the cards of its open list-up.
 * After deserialization each level hands the header to the lists of records below it, and the
 * agent then writes its own id onto its cards. The fields keep raw numbers, while the properties
 * give them out as they are or as enums and DateTimes.
 */
namespace Kiv.Protocol;

/// <summary>A scouting agent of the shop, with its open list-up.</summary>
public sealed class AgentResponseEntity : ResponseEntity
{
    /// <summary>
    /// Also the source of AgentId on the cards in agentPlayerList.
    /// </summary>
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
    /// <summary>
    /// Candidates and rates, by step range; the cards actually on offer are in agentPlayerList.
    /// </summary>
    [Wire(14)] public List<AgentStepPlayerResponseEntity> agentStepPlayerList = [];
    [Wire(15)] public int agentStatus;
    [Wire(16)] public List<AgentPlayerResponseEntity> agentPlayerList = [];
    [Wire(17)] public int count;
    /// <summary>
    /// This and the next three stay raw longs; the DateTime properties convert them through
    /// ApiTimeUtil.
    /// </summary>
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

    public int AgentId => agentId;
    public string AgentName => agentName;
    public string Description => description;
    /// <summary>
    /// Unknown numbers are not refused here: the cast yields an enum value without a name. The same
    /// goes for the reset type and the status below.
    /// </summary>
    public eAgentTypeCode AgentTypeCode => (eAgentTypeCode)agentType;
    public int Crystal => crystal;
    public int Gold => gold;
    public int ReCrystal => reCrystal;
    public int ReGold => reGold;
    public int UseLimit => useLimit;
    public eAgentResetTypeCode AgentResetTypeCode => (eAgentResetTypeCode)agentResetType;
    public int ListUpNumber => listUpNumber;
    public int IconImageId => iconImageId;
    public int BannerImageId => bannerImageId;
    public int AgentPoint => agentPoint;
    public List<AgentStepPlayerResponseEntity> AgentStepPlayerList => agentStepPlayerList;
    public eAgentStatusCode AgentStatusCode => (eAgentStatusCode)agentStatus;
    public List<AgentPlayerResponseEntity> AgentPlayerList => agentPlayerList;
    public int Count => count;
    /// <summary>
    /// Converted anew on each read, so a change to startTime shows at once and nothing has to be
    /// kept in step.
    /// </summary>
    public DateTime StartDateTime => ApiTimeUtil.ToDateTime(startTime);
    public DateTime ListupEndDateTime => ApiTimeUtil.ToDateTime(listupEndTime);
    public DateTime SignEndDateTime => ApiTimeUtil.ToDateTime(signEndTime);
    public DateTime ListUpNumberResetDateTime => ApiTimeUtil.ToDateTime(listUpNumberResetTime);
    public string BannerURL => bannerURL;
    public int Step => step;
    public int SortOrder => sortOrder;
    public int TotalRequestCount => totalRequestCount;
    public int ItemId => itemId;
    public int ItemNumber => itemNumber;
    public string PackAgentImageURL => packAgentImageURL;
    public string PackName => packName;
    public int DisplayType => displayType;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        // Both lists hold records with possible nested data, so they get the header before the ids
        // are handed out.
        agentStepPlayerList.DeserializeOrDefault(header);
        agentPlayerList.DeserializeOrDefault(header);

        // The cards do not carry their agent on the wire, so it is set here: with agentId 7, each
        // card in the list gets AgentId 7. A null list counts as empty and a null entry is
        // skipped. Cards that reach the client by another way keep 0.
        foreach (var player in agentPlayerList ?? [])
            player?.AgentId = agentId;
    }
}

/// <summary>An agent's candidates and rates for a range of steps.</summary>
public sealed class AgentStepPlayerResponseEntity : ResponseEntity
{
    /// <summary>
    /// With maxStep the range of steps this entry applies to; nothing here makes sure that ranges
    /// are in order or do not overlap.
    /// </summary>
    [Wire(0)] public int minStep;
    [Wire(1)] public int maxStep;
    [Wire(2)] public string precaution = "";
    [Wire(3)] public List<int> normalPlayerIdList = [];
    [Wire(4)] public List<int> rarePlayerIdList = [];
    [Wire(5)] public List<int> superRarePlayerIdList = [];
    [Wire(6)] public List<int> ultraRarePlayerIdList = [];
    [Wire(7)] public List<int> lpPlayerIdList = [];
    [Wire(8)] public List<AgentSlotResponseEntity> agentSlotList = [];

    public int MinStep => minStep;
    public int MaxStep => maxStep;
    public string Precaution => precaution;
    public List<int> NormalPlayerIdList => normalPlayerIdList;
    public List<int> RarePlayerIdList => rarePlayerIdList;
    public List<int> SuperRarePlayerIdList => superRarePlayerIdList;
    public List<int> UltraRarePlayerIdList => ultraRarePlayerIdList;
    /// <summary>
    /// Differs from its field, which is lpPlayerIdList without "Rare"; a search for one name misses
    /// the other.
    /// </summary>
    public List<int> LpRarePlayerIdList => lpPlayerIdList;
    public List<AgentSlotResponseEntity> AgentSlotList => agentSlotList;

    /// <summary>
    /// Only the slots are records; the five id lists are plain ints and need no further step.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header) => agentSlotList.DeserializeOrDefault(header);
}

/// <summary>Draw rates of some slots of a list-up.</summary>
public sealed class AgentSlotResponseEntity : ResponseEntity
{
    [Wire(0)] public List<int> slotList = [];
    /// <summary>
    /// The five rates are passed on as received. Nothing here scales them or checks their sum, so
    /// code that shows them must know the unit from elsewhere.
    /// </summary>
    [Wire(1)] public float normalRate;
    [Wire(2)] public float rareRate;
    [Wire(3)] public float superRareRate;
    [Wire(4)] public float ultraRareRate;
    [Wire(5)] public float lpRareRate;
    [Wire(6)] public List<AgentPlayerRateResponseEntity> playerRateList = [];

    public List<int> SlotList => slotList;
    public float NormalRate => normalRate;
    public float RareRate => rareRate;
    public float SuperRareRate => superRareRate;
    public float UltraRareRate => ultraRareRate;
    public float LpRareRate => lpRareRate;
    public List<AgentPlayerRateResponseEntity> PlayerRateList => playerRateList;

    /// <summary>
    /// The lowest level with a list of records: the card rates below it hold only an id and a
    /// number.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header) => playerRateList.DeserializeOrDefault(header);
}

/// <summary>The draw rate of one card.</summary>
public sealed class AgentPlayerRateResponseEntity : ResponseEntity
{
    [Wire(0)] public int playerId;
    [Wire(1)] public float rate;

    public int PlayerId => playerId;
    public float Rate => rate;
}

/// <summary>A card offered by an agent, or drawn from a pack.</summary>
public sealed class AgentPlayerResponseEntity : ResponseEntity
{
    /// <summary>
    /// Two ids of different size: this long is what ShopAgentSignRequestPacket asks for, while the
    /// int playerId is of the same type as the ids in the candidate lists.
    /// </summary>
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public List<int> skillIdList = [];
    [Wire(3)] public List<int> combinationIdList = [];

    public long UniquePlayerId => uniquePlayerId;
    public int PlayerId => playerId;
    public List<int> SkillIdList => skillIdList;
    public List<int> CombinationIdList => combinationIdList;

    /// <summary>The agent that offers the card; 0 outside of an agent's own list.</summary>
    public int AgentId { get; internal set; }
}
