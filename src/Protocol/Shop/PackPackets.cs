/*
 * Buys packs from an agent and opens packs from the pack box. Both requests are POSTs that send an
 * id and an amount. The purchase reply brings the agents, the bought pack, the account and the
 * pack box; the opening reply brings the opened packs, the pack box and the stock. In both,
 * OnAfterDeserialize has to visit each nested entity and list after the base step, while plain
 * ints are complete once the wire fields are read.
 */
namespace Kiv.Protocol;

[ApiPath("shop/agent/pack/buy")]
public sealed class ShopPackAgentBuyRequestPacket : ApiRequest<ShopPackAgentBuyRequestPacket, ShopPackAgentBuyResponsePacket>
{
    [Wire(0)] public int agentId;
    [Wire(1)] public int amount;

    /// <summary>
    /// Leaves both numbers at 0 until the caller sets the fields.
    /// </summary>
    public ShopPackAgentBuyRequestPacket()
    {
    }

    /// <summary>
    /// Both parameters are ints, so swapped arguments still compile: (7, 10) means agentId 7 and
    /// amount 10. The "this." is needed because the parameters hide the fields.
    /// </summary>
    public ShopPackAgentBuyRequestPacket(int agentId, int amount) =>
        (this.agentId, this.amount) = (agentId, amount);

    public override bool usePostMethod => true;
}

public sealed class ShopPackAgentBuyResponsePacket : ApiResponsePacket
{
    [Wire(1)] public AgentResponseEntity normalAgent = new();
    [Wire(2)] public AgentResponseEntity premiumAgent = new();
    [Wire(3)] public AgentResponseEntity legendAgent = new();
    [Wire(4)] public List<AgentResponseEntity> specialAgentList = [];
    /// <summary>
    /// Shares its name with the request field but sits at 5 here and at 0 there; the numbers belong
    /// to each type alone.
    /// </summary>
    [Wire(5)] public int agentId;
    [Wire(6)] public int agentPoint;
    [Wire(7)] public ShopPlayerPackResponseEntity pack = new();
    [Wire(8)] public int amount;
    [Wire(9)] public AgentResponseEntity packAgent = new();
    [Wire(10)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(11)] public List<PackBoxResponseEntity> packBoxResponseEntityList = [];

    public AgentResponseEntity NormalAgent => normalAgent;
    public AgentResponseEntity PremiumAgent => premiumAgent;
    public AgentResponseEntity LegendAgent => legendAgent;
    public List<AgentResponseEntity> SpecialAgentList => specialAgentList;
    public int AgentId => agentId;
    public int AgentPoint => agentPoint;
    public ShopPlayerPackResponseEntity Pack => pack;
    public int Amount => amount;
    public AgentResponseEntity PackAgent => packAgent;
    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public List<PackBoxResponseEntity> PackBoxResponseEntityList => packBoxResponseEntityList;

    /// <summary>
    /// Of the eleven fields, the eight entities and lists are passed on here; agentId, agentPoint
    /// and amount are plain ints and are left out.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        normalAgent.DeserializeOrDefault(header);
        premiumAgent.DeserializeOrDefault(header);
        legendAgent.DeserializeOrDefault(header);
        specialAgentList.DeserializeOrDefault(header);
        pack.DeserializeOrDefault(header);
        packAgent.DeserializeOrDefault(header);
        teamAccount.DeserializeOrDefault(header);
        packBoxResponseEntityList.DeserializeOrDefault(header);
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

    /// <summary>
    /// Same shape as the agent purchase, but the first number is a packId, so (3, 2) asks for two
    /// packs of kind 3.
    /// </summary>
    public PackBoxOpenRequestPacket(int packId, int amount) =>
        (this.packId, this.amount) = (packId, amount);

    public override bool usePostMethod => true;
}

public sealed class PackBoxOpenResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<PackOpenResponseEntity> openPackList = [];
    [Wire(2)] public List<PackBoxResponseEntity> packBoxResponseEntityList = [];
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public List<PackOpenResponseEntity> OpenPackList => openPackList;
    public List<PackBoxResponseEntity> PackBoxResponseEntityList => packBoxResponseEntityList;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    /// <summary>
    /// The three fields are all lists, so each one gets a call with the header.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        openPackList.DeserializeOrDefault(header);
        packBoxResponseEntityList.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}
