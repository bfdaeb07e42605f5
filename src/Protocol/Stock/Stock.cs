/*
 * Reads the stock and moves, releases or protects cards in it. Replies fall into two main shapes:
 * RosterResponsePacket for info, entry and switch, with both roster lists and the stock, and
 * ReleaseResponsePacket for the two ways of firing, with account, stock and team info. Requests
 * about one card derive from CardRequest, which holds the id. The empty response classes exist so
 * that each request is paired with its own type.
 */
namespace Kiv.Protocol;

/// <summary>The cards of roster and stock.</summary>
public abstract partial class RosterResponsePacket : ApiResponsePacket, IHasRoster, IHasStock
{
    [Wire(1)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

[ApiGet("stock/info")]
public sealed partial class StockInfoRequestPacket : ApiRequest<StockInfoRequestPacket, StockInfoResponsePacket>;

public sealed class StockInfoResponsePacket : RosterResponsePacket;

/// <summary>Does something with one card.</summary>
public abstract class CardRequest<TRequest, TResponse>(long uniquePlayerId) : ApiRequest<TRequest, TResponse>
    where TRequest : ApiRequest<TRequest, TResponse>
    where TResponse : ApiResponsePacket, new()
{
    /// <summary>
    /// Number 0 is used up here, so a derived request with more fields must start at 1. The new()
    /// constraint applies to the response only, which lets requests demand an id in their
    /// constructor.
    /// </summary>
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;
}

[ApiPost("stock/entry")]
public sealed partial class StockEntryRequestPacket(long uniquePlayerId)
    : CardRequest<StockEntryRequestPacket, StockEntryResponsePacket>(uniquePlayerId);

public sealed class StockEntryResponsePacket : RosterResponsePacket;

[ApiPost("stock/switch")]
public sealed partial class StockSwitchRequestPacket(long inUniquePlayerId, long outUniquePlayerId)
    : ApiRequest<StockSwitchRequestPacket, StockSwitchResponsePacket>
{
    /// <summary>
    /// Both ids are longs and the incoming card comes first; reversing them compiles and asks for
    /// the opposite exchange.
    /// </summary>
    [Wire(0)] public long inUniquePlayerId = inUniquePlayerId;
    [Wire(1)] public long outUniquePlayerId = outUniquePlayerId;
}

public sealed class StockSwitchResponsePacket : RosterResponsePacket;

/// <summary>What is left, and earned, after cards were released.</summary>
public abstract partial class ReleaseResponsePacket : ApiResponsePacket, IHasTeamInfo, IHasTeamAccount, IHasStock
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    /// <summary>
    /// Stock is number 2 here but 3 in RosterResponsePacket, so the two bases are not
    /// interchangeable.
    /// </summary>
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(3)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("stock/fire")]
public sealed partial class StockFireRequestPacket(long uniquePlayerId)
    : CardRequest<StockFireRequestPacket, StockFireResponsePacket>(uniquePlayerId);

public sealed class StockFireResponsePacket : ReleaseResponsePacket;

[ApiPost("stock/lumpfire")]
public sealed partial class StockLumpFireRequestPacket(List<long> uniquePlayerIdList)
    : ApiRequest<StockLumpFireRequestPacket, StockLumpFireResponsePacket>
{
    /// <summary>
    /// Keeps the caller's list, not a copy, so changes made to it before sending also change the
    /// request. An empty or null list is not checked here.
    /// </summary>
    [Wire(0)] public List<long> uniquePlayerIdList = uniquePlayerIdList;
}

public sealed class StockLumpFireResponsePacket : ReleaseResponsePacket;

[ApiPost("stock/protection")]
public sealed partial class StockProtectionRequestPacket(long uniquePlayerId)
    : CardRequest<StockProtectionRequestPacket, StockProtectionResponsePacket>(uniquePlayerId);

public sealed partial class StockProtectionResponsePacket : ApiResponsePacket, IHasStock
{
    /// <summary>
    /// Only the stock comes back, without roster or account.
    /// </summary>
    [Wire(1)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}
