namespace Kiv.Protocol;

[ApiPath("shop/agent/listup")]
public sealed class ShopAgentListUpRequestPacket : ApiRequest<ShopAgentListUpRequestPacket, ShopAgentListUpResponsePacket>
{
    [Wire(0)] public int agentId;

    public ShopAgentListUpRequestPacket()
    {
    }

    public ShopAgentListUpRequestPacket(int agentId) => this.agentId = agentId;

    public override bool usePostMethod => true;

    public static void Request(
        int agentId, Action<ShopAgentListUpResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ShopAgentListUpRequestPacket(agentId).Request(onSuccess, onError);
}

public sealed class ShopAgentListUpResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int agentId;
    [Wire(2)] public AgentResponseEntity agent = new();
    [Wire(3)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(4)] public int agentPoint;
    [Wire(5)] public List<AgentPlayerResponseEntity> agentPlayerList = [];

    public int AgentId { get; private set; }
    public AgentResponseEntity Agent { get; private set; } = null!;
    public TeamAccountResponseEntity TeamAccount { get; private set; } = null!;
    public int AgentPoint { get; private set; }
    public List<AgentPlayerResponseEntity> AgentPlayerList { get; private set; } = [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        AgentId = agentId;
        Agent = agent.DeserializeOrDefault(header);
        TeamAccount = teamAccount.DeserializeOrDefault(header);
        AgentPoint = agentPoint;
        AgentPlayerList = agentPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("shop/agent/sign")]
public sealed class ShopAgentSignRequestPacket : ApiRequest<ShopAgentSignRequestPacket, ShopAgentSignResponsePacket>
{
    [Wire(0)] public int agentId;
    [Wire(1)] public long uniquePlayerId;

    public ShopAgentSignRequestPacket()
    {
    }

    public ShopAgentSignRequestPacket(int agentId, long uniquePlayerId) =>
        (this.agentId, this.uniquePlayerId) = (agentId, uniquePlayerId);

    public override bool usePostMethod => true;

    public static void Request(
        int agentId, long uniquePlayerId,
        Action<ShopAgentSignResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ShopAgentSignRequestPacket(agentId, uniquePlayerId).Request(onSuccess, onError);
}

public sealed class ShopAgentSignResponsePacket : ApiResponsePacket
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

    public AgentResponseEntity NormalAgent { get; private set; } = null!;
    public AgentResponseEntity PremiumAgent { get; private set; } = null!;
    public AgentResponseEntity LegendAgent { get; private set; } = null!;
    public List<AgentResponseEntity> SpecialAgentList { get; private set; } = [];
    public int AgentId { get; private set; }
    public int AgentPoint { get; private set; }
    public eAgentTypeCode AgentTypeCode { get; private set; }
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList { get; private set; } = [];
    public TeamStockPlayerResponseEntity SignTeamStockPlayer { get; private set; } = null!;
    public SnsShareResponseEntity SnsShare { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        NormalAgent = normalAgent.DeserializeOrDefault(header);
        PremiumAgent = premiumAgent.DeserializeOrDefault(header);
        LegendAgent = legendAgent.DeserializeOrDefault(header);
        SpecialAgentList = specialAgentList.DeserializeOrDefault(header);
        AgentId = agentId;
        AgentPoint = agentPoint;
        AgentTypeCode = (eAgentTypeCode)agentType;
        TeamStockPlayerList = teamStockPlayerList.DeserializeOrDefault(header);
        SignTeamStockPlayer = signTeamStockPlayer.DeserializeOrDefault(header);
        SnsShare = snsShare.DeserializeOrDefault(header);
    }
}

[ApiPath("shop/agent/legend/listup/{agentId}")]
public sealed class ShopLegendAgentListUpRequestPacket : ApiRequest<ShopLegendAgentListUpRequestPacket, ShopLegendAgentListUpResponsePacket>
{
    public int agentId;

    public ShopLegendAgentListUpRequestPacket()
    {
    }

    public ShopLegendAgentListUpRequestPacket(int agentId) => this.agentId = agentId;

    public static void Request(
        int agentId, Action<ShopLegendAgentListUpResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ShopLegendAgentListUpRequestPacket(agentId).Request(onSuccess, onError);
}

/// <summary>The legend agent's candidates by category.</summary>
public sealed class ShopLegendAgentListUpResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<int> normalPlayerIdList = [];
    [Wire(2)] public List<int> rarePlayerIdList = [];
    [Wire(3)] public List<int> superRarePlayerIdList = [];
    [Wire(4)] public List<int> ultraRarePlayerIdList = [];
    [Wire(5)] public List<int> skillBonusSuperRarePlayerIdList = [];
    [Wire(6)] public List<int> skillBonusUltraRarePlayerIdList = [];
    [Wire(7)] public int noSkillBonusLearnScopeType;
    [Wire(8)] public int skillBonusSuperRareLearnScopeType;
    [Wire(9)] public int skillBonusUltraRareLearnScopeType;

    public List<int> NormalPlayerIdList { get; private set; } = [];
    public List<int> RarePlayerIdList { get; private set; } = [];
    public List<int> SuperRarePlayerIdList { get; private set; } = [];
    public List<int> UltraRarePlayerIdList { get; private set; } = [];
    public List<int> SkillBonusSuperRarePlayerIdList { get; private set; } = [];
    public List<int> SkillBonusUltraRarePlayerIdList { get; private set; } = [];
    public eSkillLearnScopeTypeCode NoSkillBonusLearnScopeTypeCode { get; private set; }
    public eSkillLearnScopeTypeCode SkillBonusSuperRareLearnScopeTypeCode { get; private set; }
    public eSkillLearnScopeTypeCode SkillBonusUltraRareLearnScopeTypeCode { get; private set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        NormalPlayerIdList = normalPlayerIdList;
        RarePlayerIdList = rarePlayerIdList;
        SuperRarePlayerIdList = superRarePlayerIdList;
        UltraRarePlayerIdList = ultraRarePlayerIdList;
        SkillBonusSuperRarePlayerIdList = skillBonusSuperRarePlayerIdList;
        SkillBonusUltraRarePlayerIdList = skillBonusUltraRarePlayerIdList;
        NoSkillBonusLearnScopeTypeCode = (eSkillLearnScopeTypeCode)noSkillBonusLearnScopeType;
        SkillBonusSuperRareLearnScopeTypeCode = (eSkillLearnScopeTypeCode)skillBonusSuperRareLearnScopeType;
        SkillBonusUltraRareLearnScopeTypeCode = (eSkillLearnScopeTypeCode)skillBonusUltraRareLearnScopeType;
    }
}

[ApiPath("shop/agent/legend/sign")]
public sealed class ShopLegendAgentSignRequestPacket : ApiRequest<ShopLegendAgentSignRequestPacket, ShopLegendAgentSignResponsePacket>
{
    [Wire(0)] public int agentId;
    [Wire(1)] public int legendAgentCardCategory;
    [Wire(2)] public int playerId;

    public ShopLegendAgentSignRequestPacket()
    {
    }

    public ShopLegendAgentSignRequestPacket(int agentId, eLegendAgentCardCategoryCode legendAgentCardCategoryCode, int playerId) =>
        (this.agentId, legendAgentCardCategory, this.playerId) = (agentId, (int)legendAgentCardCategoryCode, playerId);

    public override bool usePostMethod => true;

    public static void Request(
        int agentId, eLegendAgentCardCategoryCode legendAgentCardCategoryCode, int playerId,
        Action<ShopLegendAgentSignResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ShopLegendAgentSignRequestPacket(agentId, legendAgentCardCategoryCode, playerId).Request(onSuccess, onError);
}

public sealed class ShopLegendAgentSignResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int agentPoint;
    [Wire(2)] public AgentResponseEntity normalAgent = new();
    [Wire(3)] public AgentResponseEntity premiumAgent = new();
    [Wire(4)] public AgentResponseEntity legendAgent = new();
    [Wire(5)] public List<AgentResponseEntity> specialAgentList = [];
    [Wire(6)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(7)] public TeamStockPlayerResponseEntity signTeamStockPlayer = new();
    [Wire(8)] public SnsShareResponseEntity snsShare = new();

    public int AgentPoint { get; private set; }
    public AgentResponseEntity NormalAgent { get; private set; } = null!;
    public AgentResponseEntity PremiumAgent { get; private set; } = null!;
    public AgentResponseEntity LegendAgent { get; private set; } = null!;
    public List<AgentResponseEntity> SpecialAgentList { get; private set; } = [];
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList { get; private set; } = [];
    public TeamStockPlayerResponseEntity SignTeamStockPlayer { get; private set; } = null!;
    public SnsShareResponseEntity SnsShare { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        AgentPoint = agentPoint;
        NormalAgent = normalAgent.DeserializeOrDefault(header);
        PremiumAgent = premiumAgent.DeserializeOrDefault(header);
        LegendAgent = legendAgent.DeserializeOrDefault(header);
        SpecialAgentList = specialAgentList.DeserializeOrDefault(header);
        TeamStockPlayerList = teamStockPlayerList.DeserializeOrDefault(header);
        SignTeamStockPlayer = signTeamStockPlayer.DeserializeOrDefault(header);
        SnsShare = snsShare.DeserializeOrDefault(header);
    }
}
