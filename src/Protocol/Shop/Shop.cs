/*
 * Loads the shop's front page and buys gold packs. The info reply gathers the agents, the gold
 * packs and the order-card schedule in one message. The purchase reply returns a shopGoldList
 * again, made of the same entity, so the offers can be refreshed without a second info request.
 */
namespace Kiv.Protocol;

[ApiGet("shop/info")]
public sealed partial class ShopInfoRequestPacket : ApiRequest<ShopInfoRequestPacket, ShopInfoResponsePacket>;

public sealed partial class ShopInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int agentPoint;
    [Wire(2)] public AgentResponseEntity normalAgent = new();
    [Wire(3)] public AgentResponseEntity premiumAgent = new();
    [Wire(4)] public AgentResponseEntity legendAgent = new();
    [Wire(5)] public AgentResponseEntity tutorialPremiumAgent = new();
    [Wire(6)] public List<AgentResponseEntity> specialAgentList = [];
    /// <summary>
    /// Numbers 7 and 10 are skipped in this packet. Closing the gaps would tie this field and the
    /// later ones to other places in the message.
    /// </summary>
    [Wire(8)] public List<ShopGoldResponseEntity> shopGoldList = [];
    [Wire(9)] public ShopFormationScheduleResponseEntity shopFormationSchedule = new();
    [Wire(11)] public AgentResponseEntity packAgent = new();
}

[ApiPost("shop/gold/buy")]
public sealed partial class ShopGoldBuyRequestPacket(int goldShopId) : ApiRequest<ShopGoldBuyRequestPacket, ShopGoldBuyResponsePacket>
{
    /// <summary>
    /// Identifies the offer only; the price is not sent, though ShopGoldResponseEntity holds it in
    /// crystal.
    /// </summary>
    [Wire(0)] public int goldShopId = goldShopId;
}

public sealed partial class ShopGoldBuyResponsePacket : ApiResponsePacket, IHasTeamAccount
{
    [Wire(1)] public int goldShopId;
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(3)] public int crystal;
    [Wire(4)] public int gold;
    [Wire(5)] public int bonusGold;
    [Wire(6)] public List<ShopGoldResponseEntity> shopGoldList = [];
}

/// <summary>A gold pack sold for crystals.</summary>
public sealed partial class ShopGoldResponseEntity : ResponseEntity
{
    [Wire(0)] public int goldShopId;
    [Wire(1)] public int crystal;
    [Wire(2)] public int gold;
    [Wire(3)] public int bonusGold;
    [Wire(4)] public string shopName = "";
    [Wire(5)] public int useLimit;
    [Wire(6)] public int count;
    [Wire(7)] public int imageId;
}
