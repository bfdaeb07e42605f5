/*
 * Holds both the calls to the shop's agents and the records they bring back. Each request names
 * its response in its base type and takes its values through the constructor. The responses carry
 * agents, and an agent carries its cards and, by step range and slot, the rates at which cards are
 * drawn. Most values are read straight from the public fields; properties appear here where a
 * number becomes an enum or a DateTime, or a name differs. Once an agent is deserialized, it marks
 * its cards with its own id.
 */
namespace Kiv.Protocol;

[ApiPost("shop/agent/listup")]
public sealed partial class ShopAgentListUpRequestPacket(int agentId)
    : ApiRequest<ShopAgentListUpRequestPacket, ShopAgentListUpResponsePacket>
{
    /// <summary>
    /// Field and constructor parameter share a name: the right side is the parameter, read once
    /// when the packet is built.
    /// </summary>
    [Wire(0)] public int agentId = agentId;
}

public sealed partial class ShopAgentListUpResponsePacket : ApiResponsePacket, IHasTeamAccount
{
    [Wire(1)] public int agentId;
    [Wire(2)] public AgentResponseEntity agent = new();
    /// <summary>
    /// Goes with IHasTeamAccount on the class; of the responses here, only this one brings an
    /// account.
    /// </summary>
    [Wire(3)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(4)] public int agentPoint;
    /// <summary>
    /// Cards of the response itself, apart from those inside agent. The loop in AgentResponseEntity
    /// reaches only its own list, so it sets no AgentId on these.
    /// </summary>
    [Wire(5)] public List<AgentPlayerResponseEntity> agentPlayerList = [];
}

[ApiPost("shop/agent/sign")]
public sealed partial class ShopAgentSignRequestPacket(int agentId, long uniquePlayerId)
    : ApiRequest<ShopAgentSignRequestPacket, ShopAgentSignResponsePacket>
{
    [Wire(0)] public int agentId = agentId;
    /// <summary>
    /// Picks one offered card by its long id, so two offers with the same playerId can still be
    /// told apart.
    /// </summary>
    [Wire(1)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class ShopAgentSignResponsePacket : ApiResponsePacket, IHasStock
{
    [Wire(1)] public AgentResponseEntity normalAgent = new();
    [Wire(2)] public AgentResponseEntity premiumAgent = new();
    [Wire(3)] public AgentResponseEntity legendAgent = new();
    [Wire(4)] public List<AgentResponseEntity> specialAgentList = [];
    [Wire(5)] public int agentId;
    [Wire(6)] public int agentPoint;
    [Wire(7)] public int agentType;
    /// <summary>
    /// Both sign responses bring stock cards in this list and the signed one in
    /// signTeamStockPlayer, and both are marked with IHasStock.
    /// </summary>
    [Wire(8)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(9)] public TeamStockPlayerResponseEntity signTeamStockPlayer = new();
    [Wire(10)] public SnsShareResponseEntity snsShare = new();

    /// <summary>
    /// A plain cast without a range check; a number the enum does not know gives a value that
    /// equals none of its members.
    /// </summary>
    public eAgentTypeCode AgentTypeCode => (eAgentTypeCode)agentType;
}

[ApiGet("shop/agent/legend/listup/{agentId}")]
public sealed partial class ShopLegendAgentListUpRequestPacket(int agentId)
    : ApiRequest<ShopLegendAgentListUpRequestPacket, ShopLegendAgentListUpResponsePacket>
{
    /// <summary>
    /// Sent without a Wire number; the path has a placeholder of exactly this name, so renaming one
    /// means renaming the other.
    /// </summary>
    public int agentId = agentId;
}

/// <summary>The legend agent's candidates by category.</summary>
public sealed partial class ShopLegendAgentListUpResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// An id carries no category of its own in these six lists, so merging them would lose it.
    /// </summary>
    [Wire(1)] public List<int> normalPlayerIdList = [];
    [Wire(2)] public List<int> rarePlayerIdList = [];
    [Wire(3)] public List<int> superRarePlayerIdList = [];
    [Wire(4)] public List<int> ultraRarePlayerIdList = [];
    [Wire(5)] public List<int> skillBonusSuperRarePlayerIdList = [];
    [Wire(6)] public List<int> skillBonusUltraRarePlayerIdList = [];
    /// <summary>
    /// One scope number for cards without a skill bonus and one for each of the two bonus lists;
    /// the properties below give them as enums.
    /// </summary>
    [Wire(7)] public int noSkillBonusLearnScopeType;
    [Wire(8)] public int skillBonusSuperRareLearnScopeType;
    [Wire(9)] public int skillBonusUltraRareLearnScopeType;

    public eSkillLearnScopeTypeCode NoSkillBonusLearnScopeTypeCode => (eSkillLearnScopeTypeCode)noSkillBonusLearnScopeType;
    public eSkillLearnScopeTypeCode SkillBonusSuperRareLearnScopeTypeCode => (eSkillLearnScopeTypeCode)skillBonusSuperRareLearnScopeType;
    public eSkillLearnScopeTypeCode SkillBonusUltraRareLearnScopeTypeCode => (eSkillLearnScopeTypeCode)skillBonusUltraRareLearnScopeType;
}

[ApiPost("shop/agent/legend/sign")]
public sealed partial class ShopLegendAgentSignRequestPacket(int agentId, eLegendAgentCardCategoryCode legendAgentCardCategoryCode, int playerId)
    : ApiRequest<ShopLegendAgentSignRequestPacket, ShopLegendAgentSignResponsePacket>
{
    [Wire(0)] public int agentId = agentId;
    /// <summary>
    /// Callers must pass the enum, but the field holds its number; code that sets the field later
    /// can put in any int.
    /// </summary>
    [Wire(1)] public int legendAgentCardCategory = (int)legendAgentCardCategoryCode;
    [Wire(2)] public int playerId = playerId;
}

public sealed partial class ShopLegendAgentSignResponsePacket : ApiResponsePacket, IHasStock
{
    /// <summary>
    /// Comes first here, while in ShopAgentSignResponsePacket it is number 6 and the agents start
    /// at 1. The numbers belong to each packet alone.
    /// </summary>
    [Wire(1)] public int agentPoint;
    [Wire(2)] public AgentResponseEntity normalAgent = new();
    [Wire(3)] public AgentResponseEntity premiumAgent = new();
    [Wire(4)] public AgentResponseEntity legendAgent = new();
    [Wire(5)] public List<AgentResponseEntity> specialAgentList = [];
    [Wire(6)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(7)] public TeamStockPlayerResponseEntity signTeamStockPlayer = new();
    [Wire(8)] public SnsShareResponseEntity snsShare = new();
}

/// <summary>A scouting agent of the shop, with its open list-up.</summary>
public sealed partial class AgentResponseEntity : ResponseEntity
{
    /// <summary>
    /// Copied onto each card of agentPlayerList by OnAfterDeserialize; changing it afterwards
    /// leaves the cards with the old id.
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
    [Wire(14)] public List<AgentStepPlayerResponseEntity> agentStepPlayerList = [];
    [Wire(15)] public int agentStatus;
    [Wire(16)] public List<AgentPlayerResponseEntity> agentPlayerList = [];
    [Wire(17)] public int count;
    /// <summary>
    /// The four times are kept as received; use the DateTime properties further down to compare
    /// them with a clock.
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

    /// <summary>
    /// This and the next two show the raw number as an enum without testing it, so code that
    /// branches on them has to expect values without a name.
    /// </summary>
    public eAgentTypeCode AgentTypeCode => (eAgentTypeCode)agentType;
    public eAgentResetTypeCode AgentResetTypeCode => (eAgentResetTypeCode)agentResetType;
    public eAgentStatusCode AgentStatusCode => (eAgentStatusCode)agentStatus;
    /// <summary>
    /// Worked out from startTime at each read, not stored; the other three times work the same way.
    /// </summary>
    public DateTime StartDateTime => ApiTimeUtil.ToDateTime(startTime);
    public DateTime ListupEndDateTime => ApiTimeUtil.ToDateTime(listupEndTime);
    public DateTime SignEndDateTime => ApiTimeUtil.ToDateTime(signEndTime);
    public DateTime ListUpNumberResetDateTime => ApiTimeUtil.ToDateTime(listUpNumberResetTime);

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        // The base step comes first, so the loop below works on agentPlayerList as that step
        // leaves it.
        base.OnAfterDeserialize(header);
        // The id is not a wire field of the card, so a card could not name its agent without this
        // loop. An agent with id 3 and two cards leaves both with AgentId 3; a null list is
        // treated as empty and a null card is passed over.
        foreach (var player in agentPlayerList ?? [])
            player?.AgentId = agentId;
    }
}

/// <summary>An agent's candidates and rates for a range of steps.</summary>
public sealed partial class AgentStepPlayerResponseEntity : ResponseEntity
{
    /// <summary>
    /// First of the two bounds of the step range; the candidates and slots below hold for that
    /// range only. No code here checks that minStep is not above maxStep.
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

    /// <summary>
    /// Exists only for its name, which follows LpRareRate in the slots; it returns the same list as
    /// the field, not a copy.
    /// </summary>
    public List<int> LpRarePlayerIdList => lpPlayerIdList;
}

/// <summary>Draw rates of some slots of a list-up.</summary>
public sealed partial class AgentSlotResponseEntity : ResponseEntity
{
    /// <summary>
    /// Numbers of the slots that share the rates below, so one entry can stand for several slots.
    /// </summary>
    [Wire(0)] public List<int> slotList = [];
    /// <summary>
    /// Rates by category, left exactly as they arrive; neither their unit nor their sum is checked
    /// here.
    /// </summary>
    [Wire(1)] public float normalRate;
    [Wire(2)] public float rareRate;
    [Wire(3)] public float superRareRate;
    [Wire(4)] public float ultraRareRate;
    [Wire(5)] public float lpRareRate;
    /// <summary>
    /// Rates of single cards by playerId, next to the category rates above; nothing here reconciles
    /// the two.
    /// </summary>
    [Wire(6)] public List<AgentPlayerRateResponseEntity> playerRateList = [];
}

/// <summary>The draw rate of one card.</summary>
public sealed partial class AgentPlayerRateResponseEntity : ResponseEntity
{
    [Wire(0)] public int playerId;
    [Wire(1)] public float rate;
}

/// <summary>A card offered by an agent, or drawn from a pack.</summary>
public sealed partial class AgentPlayerResponseEntity : ResponseEntity
{
    /// <summary>
    /// Names this one offer and is what ShopAgentSignRequestPacket takes; playerId below is the int
    /// id used in the candidate and rate lists.
    /// </summary>
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public List<int> skillIdList = [];
    [Wire(3)] public List<int> combinationIdList = [];

    /// <summary>The agent that offers the card; 0 outside of an agent's own list.</summary>
    public int AgentId { get; internal set; }
}
