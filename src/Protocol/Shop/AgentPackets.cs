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
}

public sealed class ShopAgentListUpResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int agentId;
    [Wire(2)] public AgentResponseEntity agent = new();
    [Wire(3)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(4)] public int agentPoint;
    [Wire(5)] public List<AgentPlayerResponseEntity> agentPlayerList = [];

    public int AgentId => agentId;
    public AgentResponseEntity Agent => agent;
    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public int AgentPoint => agentPoint;
    public List<AgentPlayerResponseEntity> AgentPlayerList => agentPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        agent.DeserializeOrDefault(header);
        teamAccount.DeserializeOrDefault(header);
        agentPlayerList.DeserializeOrDefault(header);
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

    public AgentResponseEntity NormalAgent => normalAgent;
    public AgentResponseEntity PremiumAgent => premiumAgent;
    public AgentResponseEntity LegendAgent => legendAgent;
    public List<AgentResponseEntity> SpecialAgentList => specialAgentList;
    public int AgentId => agentId;
    public int AgentPoint => agentPoint;
    public eAgentTypeCode AgentTypeCode => (eAgentTypeCode)agentType;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;
    public TeamStockPlayerResponseEntity SignTeamStockPlayer => signTeamStockPlayer;
    public SnsShareResponseEntity SnsShare => snsShare;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        normalAgent.DeserializeOrDefault(header);
        premiumAgent.DeserializeOrDefault(header);
        legendAgent.DeserializeOrDefault(header);
        specialAgentList.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
        signTeamStockPlayer.DeserializeOrDefault(header);
        snsShare.DeserializeOrDefault(header);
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

    public List<int> NormalPlayerIdList => normalPlayerIdList;
    public List<int> RarePlayerIdList => rarePlayerIdList;
    public List<int> SuperRarePlayerIdList => superRarePlayerIdList;
    public List<int> UltraRarePlayerIdList => ultraRarePlayerIdList;
    public List<int> SkillBonusSuperRarePlayerIdList => skillBonusSuperRarePlayerIdList;
    public List<int> SkillBonusUltraRarePlayerIdList => skillBonusUltraRarePlayerIdList;
    public eSkillLearnScopeTypeCode NoSkillBonusLearnScopeTypeCode => (eSkillLearnScopeTypeCode)noSkillBonusLearnScopeType;
    public eSkillLearnScopeTypeCode SkillBonusSuperRareLearnScopeTypeCode => (eSkillLearnScopeTypeCode)skillBonusSuperRareLearnScopeType;
    public eSkillLearnScopeTypeCode SkillBonusUltraRareLearnScopeTypeCode => (eSkillLearnScopeTypeCode)skillBonusUltraRareLearnScopeType;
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

    public int AgentPoint => agentPoint;
    public AgentResponseEntity NormalAgent => normalAgent;
    public AgentResponseEntity PremiumAgent => premiumAgent;
    public AgentResponseEntity LegendAgent => legendAgent;
    public List<AgentResponseEntity> SpecialAgentList => specialAgentList;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;
    public TeamStockPlayerResponseEntity SignTeamStockPlayer => signTeamStockPlayer;
    public SnsShareResponseEntity SnsShare => snsShare;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        normalAgent.DeserializeOrDefault(header);
        premiumAgent.DeserializeOrDefault(header);
        legendAgent.DeserializeOrDefault(header);
        specialAgentList.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
        signTeamStockPlayer.DeserializeOrDefault(header);
        snsShare.DeserializeOrDefault(header);
    }
}
