/*
 * Buys packs from an agent, opens packs from the pack box, and defines the pack records both
 * replies use. A purchase names an agentId and an amount, and opening names a packId and an
 * amount. Both replies carry the pack box as a list of PackBoxResponseEntity, so a caller can
 * replace its view of the box after either step. An opened pack nests a
 * ShopPlayerPackResponseEntity next to the cards it gave.
 */
namespace Kiv.Protocol;

[ApiPost("shop/agent/pack/buy")]
public sealed partial class ShopPackAgentBuyRequestPacket(int agentId, int amount)
    : ApiRequest<ShopPackAgentBuyRequestPacket, ShopPackAgentBuyResponsePacket>
{
    /// <summary>
    /// Takes its value from the constructor parameter of the same name. Writing to the field later
    /// changes the field alone.
    /// </summary>
    [Wire(0)] public int agentId = agentId;
    [Wire(1)] public int amount = amount;
}

public sealed partial class ShopPackAgentBuyResponsePacket : ApiResponsePacket, IHasTeamAccount, IHasPackBox
{
    [Wire(1)] public AgentResponseEntity normalAgent = new();
    [Wire(2)] public AgentResponseEntity premiumAgent = new();
    [Wire(3)] public AgentResponseEntity legendAgent = new();
    [Wire(4)] public List<AgentResponseEntity> specialAgentList = [];
    [Wire(5)] public int agentId;
    [Wire(6)] public int agentPoint;
    /// <summary>
    /// Starts as an empty entity, so the reference is not null on a newly created packet.
    /// </summary>
    [Wire(7)] public ShopPlayerPackResponseEntity pack = new();
    [Wire(8)] public int amount;
    [Wire(9)] public AgentResponseEntity packAgent = new();
    [Wire(10)] public TeamAccountResponseEntity teamAccount = new();
    /// <summary>
    /// The same kind of list sits at number 2 in PackBoxOpenResponsePacket, so position cannot be
    /// carried over from one reply to the other.
    /// </summary>
    [Wire(11)] public List<PackBoxResponseEntity> packBoxResponseEntityList = [];
}

[ApiPost("packbox/open")]
public sealed partial class PackBoxOpenRequestPacket(int packId, int amount)
    : ApiRequest<PackBoxOpenRequestPacket, PackBoxOpenResponsePacket>
{
    [Wire(0)] public int packId = packId;
    [Wire(1)] public int amount = amount;
}

public sealed partial class PackBoxOpenResponsePacket : ApiResponsePacket, IHasPackBox
{
    [Wire(1)] public List<PackOpenResponseEntity> openPackList = [];
    [Wire(2)] public List<PackBoxResponseEntity> packBoxResponseEntityList = [];
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

/// <summary>Packs of one kind waiting in the pack box.</summary>
public sealed partial class PackBoxResponseEntity : ResponseEntity
{
    [Wire(0)] public int packId;
    [Wire(1)] public string packName = "";
    /// <summary>
    /// How many packs this entry stands for; equal packs are counted here and not repeated in the
    /// list. ShopPlayerPackResponseEntity has no such count.
    /// </summary>
    [Wire(2)] public int amount;
    [Wire(3)] public string description = "";
    [Wire(4)] public int packingNumber;
    [Wire(5)] public bool newFlag;
    [Wire(6)] public List<AgentStepPlayerResponseEntity> agentStepPlayerList = [];
}

/// <summary>A pack as sold or opened.</summary>
public sealed partial class ShopPlayerPackResponseEntity : ResponseEntity
{
    [Wire(0)] public int packId;
    [Wire(1)] public string packName = "";
    [Wire(2)] public string description = "";
    [Wire(3)] public int packingNumber;
}

/// <summary>An opened pack and the cards it gave.</summary>
public sealed partial class PackOpenResponseEntity : ResponseEntity
{
    [Wire(0)] public ShopPlayerPackResponseEntity openPack = new();
    [Wire(1)] public List<AgentPlayerResponseEntity> getPlayer = [];
}
