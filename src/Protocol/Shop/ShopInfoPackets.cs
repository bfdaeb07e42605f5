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

    public int AgentPoint { get; private set; }
    public AgentResponseEntity NormalAgent { get; private set; } = null!;
    public AgentResponseEntity PremiumAgent { get; private set; } = null!;
    public AgentResponseEntity LegendAgent { get; private set; } = null!;
    public AgentResponseEntity TutorialPremiumAgent { get; private set; } = null!;
    public List<AgentResponseEntity> SpecialAgentList { get; private set; } = [];
    public List<ShopGoldResponseEntity> ShopGoldList { get; private set; } = [];
    public ShopFormationScheduleResponseEntity ShopFormationSchedule { get; private set; } = null!;
    public AgentResponseEntity PackAgent { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        AgentPoint = agentPoint;
        NormalAgent = normalAgent.DeserializeOrDefault(header);
        PremiumAgent = premiumAgent.DeserializeOrDefault(header);
        LegendAgent = legendAgent.DeserializeOrDefault(header);
        TutorialPremiumAgent = tutorialPremiumAgent.DeserializeOrDefault(header);
        SpecialAgentList = specialAgentList.DeserializeOrDefault(header);
        ShopGoldList = shopGoldList.DeserializeOrDefault(header);
        ShopFormationSchedule = shopFormationSchedule.DeserializeOrDefault(header);
        PackAgent = packAgent.DeserializeOrDefault(header);
    }
}
