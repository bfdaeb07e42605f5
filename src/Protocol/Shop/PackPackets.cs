namespace Kiv.Protocol;

[ApiPath("shop/agent/pack/buy")]
public sealed class ShopPackAgentBuyRequestPacket : ApiRequest<ShopPackAgentBuyRequestPacket, ShopPackAgentBuyResponsePacket>
{
    [Wire(0)] public int agentId;
    [Wire(1)] public int amount;

    public ShopPackAgentBuyRequestPacket()
    {
    }

    public ShopPackAgentBuyRequestPacket(int agentId, int amount) =>
        (this.agentId, this.amount) = (agentId, amount);

    public override bool usePostMethod => true;

    public static void Request(
        int agentId, int amount, Action<ShopPackAgentBuyResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ShopPackAgentBuyRequestPacket(agentId, amount).Request(onSuccess, onError);
}

public sealed class ShopPackAgentBuyResponsePacket : ApiResponsePacket
{
    [Wire(1)] public AgentResponseEntity normalAgent = new();
    [Wire(2)] public AgentResponseEntity premiumAgent = new();
    [Wire(3)] public AgentResponseEntity legendAgent = new();
    [Wire(4)] public List<AgentResponseEntity> specialAgentList = [];
    [Wire(5)] public int agentId;
    [Wire(6)] public int agentPoint;
    [Wire(7)] public ShopPlayerPackResponseEntity pack = new();
    [Wire(8)] public int amount;
    [Wire(9)] public AgentResponseEntity packAgent = new();
    [Wire(10)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(11)] public List<PackBoxResponseEntity> packBoxResponseEntityList = [];

    public AgentResponseEntity NormalAgent { get; private set; } = null!;
    public AgentResponseEntity PremiumAgent { get; private set; } = null!;
    public AgentResponseEntity LegendAgent { get; private set; } = null!;
    public List<AgentResponseEntity> SpecialAgentList { get; private set; } = [];
    public int AgentId { get; private set; }
    public int AgentPoint { get; private set; }
    public ShopPlayerPackResponseEntity Pack { get; private set; } = null!;
    public int Amount { get; private set; }
    public AgentResponseEntity PackAgent { get; private set; } = null!;
    public TeamAccountResponseEntity TeamAccount { get; private set; } = null!;
    public List<PackBoxResponseEntity> PackBoxResponseEntityList { get; private set; } = [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        NormalAgent = normalAgent.DeserializeOrDefault(header);
        PremiumAgent = premiumAgent.DeserializeOrDefault(header);
        LegendAgent = legendAgent.DeserializeOrDefault(header);
        SpecialAgentList = specialAgentList.DeserializeOrDefault(header);
        AgentId = agentId;
        AgentPoint = agentPoint;
        Pack = pack.DeserializeOrDefault(header);
        Amount = amount;
        PackAgent = packAgent.DeserializeOrDefault(header);
        TeamAccount = teamAccount.DeserializeOrDefault(header);
        PackBoxResponseEntityList = packBoxResponseEntityList.DeserializeOrDefault(header);
    }
}

[ApiPath("packbox/open")]
public sealed class PackBoxOpenRequestPacket : ApiRequest<PackBoxOpenRequestPacket, PackBoxOpenResponsePacket>
{
    [Wire(0)] public int packId;
    [Wire(1)] public int amount;

    public PackBoxOpenRequestPacket()
    {
    }

    public PackBoxOpenRequestPacket(int packId, int amount) =>
        (this.packId, this.amount) = (packId, amount);

    public override bool usePostMethod => true;

    public static void Request(
        int packId, int amount, Action<PackBoxOpenResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new PackBoxOpenRequestPacket(packId, amount).Request(onSuccess, onError);
}

public sealed class PackBoxOpenResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<PackOpenResponseEntity> openPackList = [];
    [Wire(2)] public List<PackBoxResponseEntity> packBoxResponseEntityList = [];
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public List<PackOpenResponseEntity> OpenPackList { get; private set; } = [];
    public List<PackBoxResponseEntity> PackBoxResponseEntityList { get; private set; } = [];
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList { get; private set; } = [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        OpenPackList = openPackList.DeserializeOrDefault(header);
        PackBoxResponseEntityList = packBoxResponseEntityList.DeserializeOrDefault(header);
        TeamStockPlayerList = teamStockPlayerList.DeserializeOrDefault(header);
    }
}
