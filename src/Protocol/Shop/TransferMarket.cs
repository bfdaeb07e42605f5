/*
 * Shows the transfer market and lets a team enter, sign, withdraw or clear a slot. Each reply
 * carries two slot lists, the own and the market's, so a caller can redraw both after any step.
 * The four actions share TransferSlotsResponsePacket, which takes numbers 1 and 2, and their own
 * fields continue at 3. Slots arrive with raw status numbers and times, and computed properties
 * turn these into enums and DateTimes on each read.
 */
namespace Kiv.Protocol;

[ApiPost("transfer/info")]
public sealed partial class TransferInfoRequestPacket : ApiRequest<TransferInfoRequestPacket, TransferInfoResponsePacket>
{
    /// <summary>
    /// No constructor sets it, so it stays null unless the caller assigns it.
    /// </summary>
    [Wire(0)] public string? message;
    public override bool isQuiet => true;
}

public sealed partial class TransferInfoResponsePacket : ApiResponsePacket, IHasTransferLists
{
    [Wire(1)] public int status;
    [Wire(2)] public int signLimit;
    [Wire(3)] public int count;
    [Wire(4)] public long refreshListTime;
    /// <summary>
    /// The lists sit at 5 and 6 here, behind the status fields, so this reply cannot use the shared
    /// base, which has them at 1 and 2. IHasTransferLists is what the two have in common.
    /// </summary>
    [Wire(5)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(6)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];

    /// <summary>
    /// The cast does not check the number: a status without a named member still comes through as
    /// an enum value, so a switch on it needs a default.
    /// </summary>
    public eTeamTransferStatusCode TeamTransferStatusCode => (eTeamTransferStatusCode)status;
    /// <summary>
    /// Uses ApiTimeUtil directly, while the slot times below go through WallClock.
    /// </summary>
    public DateTime RefreshListDateTime => ApiTimeUtil.ToDateTime(refreshListTime);
}

/// <summary>The own slots and those of the market.</summary>
public abstract partial class TransferSlotsResponsePacket : ApiResponsePacket, IHasTransferLists
{
    /// <summary>
    /// Numbers 1 and 2 are taken for every derived reply; a subclass must start its own fields at
    /// 3.
    /// </summary>
    [Wire(1)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(2)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];
}

[ApiPost("transfer/entry")]
public sealed partial class TransferEntryRequestPacket(int slotId, long uniquePlayerId, int price)
    : ApiRequest<TransferEntryRequestPacket, TransferEntryResponsePacket>
{
    [Wire(0)] public int slotId = slotId;
    /// <summary>
    /// The long that names one particular card. The int playerId in the slot entity is a separate
    /// value.
    /// </summary>
    [Wire(1)] public long uniquePlayerId = uniquePlayerId;
    [Wire(2)] public int price = price;
}

/// <summary>
/// Adds nothing to the two lists, but gives the entry request a response type of its own.
/// </summary>
public sealed class TransferEntryResponsePacket : TransferSlotsResponsePacket;

[ApiPost("transfer/sign")]
public sealed partial class TransferSignRequestPacket(int teamId, int slotId, long uniquePlayerId)
    : ApiRequest<TransferSignRequestPacket, TransferSignResponsePacket>
{
    /// <summary>
    /// Comes before slotId, and both are ints, so swapped arguments compile. Signing is the only
    /// action here that also names a team.
    /// </summary>
    [Wire(0)] public int teamId = teamId;
    [Wire(1)] public int slotId = slotId;
    [Wire(2)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class TransferSignResponsePacket : TransferSlotsResponsePacket, IHasTeamAccount
{
    /// <summary>
    /// A single card, where the clear reply returns a whole stock list.
    /// </summary>
    [Wire(3)] public TeamStockPlayerResponseEntity teamStockPlayer = new();
    [Wire(4)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(5)] public int count;
}

[ApiPost("transfer/withdraw")]
public sealed partial class TransferWithdrawRequestPacket(int slotId, long uniquePlayerId)
    : ApiRequest<TransferWithdrawRequestPacket, TransferWithdrawResponsePacket>
{
    [Wire(0)] public int slotId = slotId;
    [Wire(1)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class TransferWithdrawResponsePacket : TransferSlotsResponsePacket, IHasTeamAccount
{
    /// <summary>
    /// Shares number 3 with other fields in sibling replies; that is no clash, as each reply is a
    /// separate type.
    /// </summary>
    [Wire(3)] public TeamAccountResponseEntity teamAccount = new();
}

[ApiPost("transfer/clear")]
public sealed partial class TransferClearRequestPacket(int slotId) : ApiRequest<TransferClearRequestPacket, TransferClearResponsePacket>
{
    [Wire(0)] public int slotId = slotId;
}

public sealed partial class TransferClearResponsePacket : TransferSlotsResponsePacket, IHasStock
{
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

/// <summary>One slot of the transfer market. Countdowns read the unix seconds, texts the zoned date-times.</summary>
public sealed partial class TransferTeamPlayerResponseEntity : ResponseEntity
{
    [Wire(0)] public int slotId;
    [Wire(1)] public int teamId;
    /// <summary>
    /// Kept as the raw number; TeamTransferPlayerStatusCode reads it without changing it.
    /// </summary>
    [Wire(2)] public int status;
    [Wire(3)] public int playerId;
    [Wire(4)] public long uniquePlayerId;
    [Wire(5)] public List<int> skillIdList = [];
    [Wire(6)] public List<int> combinationIdList = [];
    [Wire(7)] public int price;
    [Wire(8)] public int fee; // a buyer pays it on top of the price
    [Wire(9)] public long registTime;
    [Wire(10)] public long expireTime;
    [Wire(11)] public long recoveryTime;

    public eTeamTransferPlayerStatusCode TeamTransferPlayerStatusCode => (eTeamTransferPlayerStatusCode)status;
    /// <summary>
    /// Computed from registTime on each read, so it follows a change of the field. For a countdown,
    /// use the raw seconds.
    /// </summary>
    public DateTime RegistDateTime => WallClock(registTime);
    public DateTime ExpireDateTime => WallClock(expireTime);
    public DateTime RecoveryDateTime => WallClock(recoveryTime);
}
