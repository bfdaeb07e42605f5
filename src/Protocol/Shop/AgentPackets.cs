/*
 * Pairs the requests and responses for listing an agent's cards and signing one, with a separate
 * pair of calls for the legend agent. A request copies its constructor arguments into public
 * fields, and its base type names the response that belongs to it. The responses are mostly data:
 * agents, points and stock cards, with properties that only turn numeric codes into enums.
 */
namespace Kiv.Protocol;

[ApiPost("shop/agent/listup")]
public sealed class ShopAgentListUpRequestPacket(int agentId)
    : ApiRequest<ShopAgentListUpRequestPacket, ShopAgentListUpResponsePacket>
{
    /// <summary>
    /// The initializer reads the constructor parameter of the same name, once; a later change to
    /// the field is what counts from then on.
    /// </summary>
    [Wire(0)] public int agentId = agentId;
}

public sealed partial class ShopAgentListUpResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int agentId;
    [Wire(2)] public AgentResponseEntity agent = new();
    [Wire(3)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(4)] public int agentPoint;
    [Wire(5)] public List<AgentPlayerResponseEntity> agentPlayerList = [];
}

[ApiPost("shop/agent/sign")]
public sealed class ShopAgentSignRequestPacket(int agentId, long uniquePlayerId)
    : ApiRequest<ShopAgentSignRequestPacket, ShopAgentSignResponsePacket>
{
    [Wire(0)] public int agentId = agentId;
    /// <summary>
    /// A long, like uniquePlayerId in AgentPlayerResponseEntity, and not the int playerId that the
    /// legend sign uses.
    /// </summary>
    [Wire(1)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class ShopAgentSignResponsePacket : ApiResponsePacket
{
    [Wire(1)] public AgentResponseEntity normalAgent = new();
    [Wire(2)] public AgentResponseEntity premiumAgent = new();
    [Wire(3)] public AgentResponseEntity legendAgent = new();
    [Wire(4)] public List<AgentResponseEntity> specialAgentList = [];
    [Wire(5)] public int agentId;
    [Wire(6)] public int agentPoint;
    [Wire(7)] public int agentType;
    [Wire(8)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(9)] public TeamStockPlayerResponseEntity signTeamStockPlayer = new();
    [Wire(10)] public SnsShareResponseEntity snsShare = new();

    /// <summary>
    /// The cast checks nothing: a number without a member in the enum comes through as an unnamed
    /// value, so a switch on it needs a default branch.
    /// </summary>
    public eAgentTypeCode AgentTypeCode => (eAgentTypeCode)agentType;
}

[ApiGet("shop/agent/legend/listup/{agentId}")]
public sealed class ShopLegendAgentListUpRequestPacket(int agentId)
    : ApiRequest<ShopLegendAgentListUpRequestPacket, ShopLegendAgentListUpResponsePacket>
{
    /// <summary>
    /// Has no Wire number, unlike the ids of the POST requests. Its name is that of the placeholder
    /// in the path, so the two have to be renamed together.
    /// </summary>
    public int agentId = agentId;
}

/// <summary>The legend agent's candidates by category.</summary>
public sealed partial class ShopLegendAgentListUpResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// The six lists hold bare card ids; which category an id belongs to is told only by the list
    /// it is in.
    /// </summary>
    [Wire(1)] public List<int> normalPlayerIdList = [];
    [Wire(2)] public List<int> rarePlayerIdList = [];
    [Wire(3)] public List<int> superRarePlayerIdList = [];
    [Wire(4)] public List<int> ultraRarePlayerIdList = [];
    [Wire(5)] public List<int> skillBonusSuperRarePlayerIdList = [];
    [Wire(6)] public List<int> skillBonusUltraRarePlayerIdList = [];
    [Wire(7)] public int noSkillBonusLearnScopeType;
    [Wire(8)] public int skillBonusSuperRareLearnScopeType;
    [Wire(9)] public int skillBonusUltraRareLearnScopeType;

    public eSkillLearnScopeTypeCode NoSkillBonusLearnScopeTypeCode => (eSkillLearnScopeTypeCode)noSkillBonusLearnScopeType;
    public eSkillLearnScopeTypeCode SkillBonusSuperRareLearnScopeTypeCode => (eSkillLearnScopeTypeCode)skillBonusSuperRareLearnScopeType;
    public eSkillLearnScopeTypeCode SkillBonusUltraRareLearnScopeTypeCode => (eSkillLearnScopeTypeCode)skillBonusUltraRareLearnScopeType;
}

[ApiPost("shop/agent/legend/sign")]
public sealed class ShopLegendAgentSignRequestPacket(int agentId, eLegendAgentCardCategoryCode legendAgentCardCategoryCode, int playerId)
    : ApiRequest<ShopLegendAgentSignRequestPacket, ShopLegendAgentSignResponsePacket>
{
    [Wire(0)] public int agentId = agentId;
    /// <summary>
    /// The enum is turned into its number on construction, so later code sees an int and not the
    /// category type.
    /// </summary>
    [Wire(1)] public int legendAgentCardCategory = (int)legendAgentCardCategoryCode;
    [Wire(2)] public int playerId = playerId;
}

public sealed partial class ShopLegendAgentSignResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// The same names have other numbers than in ShopAgentSignResponsePacket: agentPoint is 1 here
    /// and 6 there, so the fields cannot be copied over with their attributes.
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
