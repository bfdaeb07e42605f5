/*
 * Runs a player trade within the club in steps: start offers a player at a price, then cancel or
 * complete refers to the trade by its sequence id.
 */
namespace Kiv.Protocol;

[ApiPost("club/trade/start")]
public sealed partial class ClubTradeStartRequestPacket(long uniquePlayerId, int price)
    : ApiRequest<ClubTradeStartRequestPacket, ClubTradeStartResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;
    [Wire(1)] public int price = price;
}

/// <summary>
/// Declares no sequence id, so the id needed to cancel or complete has to reach the caller by
/// another way.
/// </summary>
public sealed class ClubTradeStartResponsePacket : ApiResponsePacket;

[ApiPost("club/trade/cancel")]
public sealed partial class ClubTradeCancelRequestPacket(long sequenceId)
    : ApiRequest<ClubTradeCancelRequestPacket, ClubTradeCancelResponsePacket>
{
    [Wire(0)] public long sequenceId = sequenceId;
}

public sealed class ClubTradeCancelResponsePacket : ApiResponsePacket;

[ApiPost("club/trade/complete")]
public sealed partial class ClubTradeCompleteRequestPacket(long sequenceId)
    : ApiRequest<ClubTradeCompleteRequestPacket, ClubTradeCompleteResponsePacket>
{
    [Wire(0)] public long sequenceId = sequenceId;
}

public sealed partial class ClubTradeCompleteResponsePacket : ApiResponsePacket, IHasTeamAccount, IHasStock
{
    /// <summary>
    /// The account, club limits and stock arrive together, so the caller can refresh all three from
    /// one answer.
    /// </summary>
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public ClubMemberStatusResponseEntity clubMemberStatus = new();
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(4)] public long uniquePlayerId;
}
