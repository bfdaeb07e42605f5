/*
 * Declares the stock calls: one GET for the current state and five POSTs that enter, switch, fire
 * or protect cards. Each request takes its ids through the constructor, and each reply returns at
 * least the stock list, so a caller can update its stock after any call. Info, entry and switch
 * repeat one layout, and the two firing replies repeat another. Each class spells its fields out,
 * so a change of layout has to be made in every class that shares it.
 */
namespace Kiv.Protocol;

[ApiGet("stock/info")]
public sealed class StockInfoRequestPacket : ApiRequest<StockInfoRequestPacket, StockInfoResponsePacket>;

public sealed partial class StockInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

[ApiPost("stock/entry")]
public sealed class StockEntryRequestPacket(long uniquePlayerId) : ApiRequest<StockEntryRequestPacket, StockEntryResponsePacket>
{
    /// <summary>
    /// The constructor requires the id, so this request cannot be created without one.
    /// </summary>
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class StockEntryResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

[ApiPost("stock/switch")]
public sealed class StockSwitchRequestPacket(long inUniquePlayerId, long outUniquePlayerId)
    : ApiRequest<StockSwitchRequestPacket, StockSwitchResponsePacket>
{
    /// <summary>
    /// The first argument is the card coming in and the second the one going out: (11, 22) sets
    /// inUniquePlayerId to 11 and outUniquePlayerId to 22.
    /// </summary>
    [Wire(0)] public long inUniquePlayerId = inUniquePlayerId;
    [Wire(1)] public long outUniquePlayerId = outUniquePlayerId;
}

public sealed partial class StockSwitchResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    /// <summary>
    /// Same numbers and types as in the info and entry replies, so one routine can treat the three
    /// alike.
    /// </summary>
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

[ApiPost("stock/fire")]
public sealed class StockFireRequestPacket(long uniquePlayerId) : ApiRequest<StockFireRequestPacket, StockFireResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class StockFireResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Account first, stock second: number 2 holds the pitchers in the roster replies, so the
    /// layouts must not be mixed.
    /// </summary>
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(3)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("stock/lumpfire")]
public sealed class StockLumpFireRequestPacket(List<long> uniquePlayerIdList)
    : ApiRequest<StockLumpFireRequestPacket, StockLumpFireResponsePacket>
{
    /// <summary>
    /// Refers to the list passed in, so the caller should not reuse or clear it until the request
    /// has been sent. Its length is not checked.
    /// </summary>
    [Wire(0)] public List<long> uniquePlayerIdList = uniquePlayerIdList;
}

public sealed partial class StockLumpFireResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    /// <summary>
    /// Matches the single-card firing reply field by field, though the classes are not related by
    /// inheritance.
    /// </summary>
    [Wire(3)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("stock/protection")]
public sealed class StockProtectionRequestPacket(long uniquePlayerId)
    : ApiRequest<StockProtectionRequestPacket, StockProtectionResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class StockProtectionResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// The stock is number 1 in this reply, since no roster or account fields come before it.
    /// </summary>
    [Wire(1)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}
