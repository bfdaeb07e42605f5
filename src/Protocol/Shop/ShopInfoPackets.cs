namespace Kiv.Protocol;

[ApiPath("shop/info")]
public sealed class ShopInfoRequestPacket : ApiRequest<ShopInfoRequestPacket, ShopInfoResponsePacket>;

public sealed class ShopInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int agentPoint;
    [Wire(2)] public AgentResponseEntity normalAgent = new();
    [Wire(3)] public AgentResponseEntity premiumAgent = new();
    [Wire(4)] public AgentResponseEntity legendAgent = new();
    [Wire(5)] public AgentResponseEntity tutorialPremiumAgent = new();
    [Wire(6)] public List<AgentResponseEntity> specialAgentList = [];
    [Wire(8)] public List<ShopGoldResponseEntity> shopGoldList = [];
    [Wire(9)] public ShopFormationScheduleResponseEntity shopFormationSchedule = new();
    [Wire(11)] public AgentResponseEntity packAgent = new();

    public int AgentPoint => agentPoint;
    public AgentResponseEntity NormalAgent => normalAgent;
    public AgentResponseEntity PremiumAgent => premiumAgent;
    public AgentResponseEntity LegendAgent => legendAgent;
    public AgentResponseEntity TutorialPremiumAgent => tutorialPremiumAgent;
    public List<AgentResponseEntity> SpecialAgentList => specialAgentList;
    public List<ShopGoldResponseEntity> ShopGoldList => shopGoldList;
    public ShopFormationScheduleResponseEntity ShopFormationSchedule => shopFormationSchedule;
    public AgentResponseEntity PackAgent => packAgent;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        normalAgent.DeserializeOrDefault(header);
        premiumAgent.DeserializeOrDefault(header);
        legendAgent.DeserializeOrDefault(header);
        tutorialPremiumAgent.DeserializeOrDefault(header);
        specialAgentList.DeserializeOrDefault(header);
        shopGoldList.DeserializeOrDefault(header);
        shopFormationSchedule.DeserializeOrDefault(header);
        packAgent.DeserializeOrDefault(header);
    }
}
