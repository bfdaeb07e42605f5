/*
 * Requests the shop's front page with a parameterless GET and declares the reply, which joins
 * agents, gold packs and the order-card schedule.
 */
namespace Kiv.Protocol;

[ApiGet("shop/info")]
public sealed class ShopInfoRequestPacket : ApiRequest<ShopInfoRequestPacket, ShopInfoResponsePacket>;

public sealed partial class ShopInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int agentPoint;
    [Wire(2)] public AgentResponseEntity normalAgent = new();
    [Wire(3)] public AgentResponseEntity premiumAgent = new();
    [Wire(4)] public AgentResponseEntity legendAgent = new();
    [Wire(5)] public AgentResponseEntity tutorialPremiumAgent = new();
    [Wire(6)] public List<AgentResponseEntity> specialAgentList = [];
    /// <summary>
    /// Follows number 6 directly; the gap is part of the layout, so fields must keep their numbers.
    /// </summary>
    [Wire(8)] public List<ShopGoldResponseEntity> shopGoldList = [];
    [Wire(9)] public ShopFormationScheduleResponseEntity shopFormationSchedule = new();
    [Wire(11)] public AgentResponseEntity packAgent = new();
}
