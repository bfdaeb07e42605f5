/*
 * Declares the packets of the transfer market: reading it, putting a player up, signing one,
 * withdrawing one and clearing a slot. Every request is sent by POST and can be built empty or,
 * apart from the info request, filled by a constructor. Every answer brings the team's own slots
 * and the market's slots anew, plus whatever else the action changed, such as the account or the
 * stock players. After the fields are read, OnAfterDeserialize of the packet hands the response
 * header on to the nested records, and a slot uses it to work out its date-times.
 */
namespace Kiv.Protocol;

[ApiPath("transfer/info")]
public sealed class TransferInfoRequestPacket : ApiRequest<TransferInfoRequestPacket, TransferInfoResponsePacket>
{
    /// <summary>
    /// May stay null, as the constructor sets nothing.
    /// </summary>
    [Wire(0)] public string? message;

    /// <summary>
    /// ApiPath names just the route, unlike ApiGet and ApiPost, so the verb has to be chosen by
    /// this override.
    /// </summary>
    public override bool usePostMethod => true;
}

public sealed class TransferInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int status;
    [Wire(2)] public int signLimit;
    [Wire(3)] public int count;
    [Wire(4)] public long refreshListTime;
    [Wire(5)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(6)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];

    /// <summary>
    /// An unchecked cast: a status without a named member comes out as an unnamed enum value
    /// instead of an exception.
    /// </summary>
    public eTeamTransferStatusCode TeamTransferStatusCode => (eTeamTransferStatusCode)status;
    public int SignLimit => signLimit;
    public int Count => count;
    /// <summary>
    /// Converted by ApiTimeUtil at each read, while the slots convert their times once with the
    /// header of their own answer.
    /// </summary>
    public DateTime RefreshListDateTime => ApiTimeUtil.ToDateTime(refreshListTime);
    public List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList => transferTeamPlayerList;
    public List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList => marketTransferTeamPlayerList;

    /// <summary>
    /// Runs once the fields hold the raw values. The base gets the header first, then the nested
    /// lists.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // The result of the call is not assigned, so the field keeps the list object it has. A
        // nested record added to this packet needs a line of its own here, or its derived values
        // stay unset.
        transferTeamPlayerList.DeserializeOrDefault(header);
        marketTransferTeamPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("transfer/entry")]
public sealed class TransferEntryRequestPacket : ApiRequest<TransferEntryRequestPacket, TransferEntryResponsePacket>
{
    [Wire(0)] public int slotId;
    [Wire(1)] public long uniquePlayerId;
    [Wire(2)] public int price;

    /// <summary>
    /// C# supplies no empty constructor once another one is declared, so this keeps it possible to
    /// create the packet first and set the fields afterwards.
    /// </summary>
    public TransferEntryRequestPacket()
    {
    }

    /// <summary>
    /// The parameters hide the fields of the same name. Without "this" on the left side the tuple
    /// would assign the parameters to themselves and the packet would go out with zeros.
    /// </summary>
    public TransferEntryRequestPacket(int slotId, long uniquePlayerId, int price) =>
        (this.slotId, this.uniquePlayerId, this.price) = (slotId, uniquePlayerId, price);

    public override bool usePostMethod => true;
}

public sealed class TransferEntryResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(2)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];

    public List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList => transferTeamPlayerList;
    public List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList => marketTransferTeamPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        transferTeamPlayerList.DeserializeOrDefault(header);
        marketTransferTeamPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("transfer/sign")]
public sealed class TransferSignRequestPacket : ApiRequest<TransferSignRequestPacket, TransferSignResponsePacket>
{
    /// <summary>
    /// The signing request names a team besides slot and player, which the entry and withdraw
    /// requests do without.
    /// </summary>
    [Wire(0)] public int teamId;
    [Wire(1)] public int slotId;
    [Wire(2)] public long uniquePlayerId;

    public TransferSignRequestPacket()
    {
    }

    /// <summary>
    /// teamId and slotId are both ints and stand side by side, so swapping them at a call compiles
    /// without a warning.
    /// </summary>
    public TransferSignRequestPacket(int teamId, int slotId, long uniquePlayerId) =>
        (this.teamId, this.slotId, this.uniquePlayerId) = (teamId, slotId, uniquePlayerId);

    public override bool usePostMethod => true;
}

public sealed class TransferSignResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(2)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];
    /// <summary>
    /// The signed player arrives as one stock entry, not as a whole new stock list, so the receiver
    /// has to merge it into what it holds.
    /// </summary>
    [Wire(3)] public TeamStockPlayerResponseEntity teamStockPlayer = new();
    [Wire(4)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(5)] public int count;

    public List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList => transferTeamPlayerList;
    public List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList => marketTransferTeamPlayerList;
    public TeamStockPlayerResponseEntity TeamStockPlayer => teamStockPlayer;
    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public int Count => count;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        transferTeamPlayerList.DeserializeOrDefault(header);
        marketTransferTeamPlayerList.DeserializeOrDefault(header);
        // Single records are given the header in the same way as lists. Both start as new objects,
        // so an answer that leaves them out still has something to work on.
        teamStockPlayer.DeserializeOrDefault(header);
        teamAccount.DeserializeOrDefault(header);
    }
}

[ApiPath("transfer/withdraw")]
public sealed class TransferWithdrawRequestPacket : ApiRequest<TransferWithdrawRequestPacket, TransferWithdrawResponsePacket>
{
    [Wire(0)] public int slotId;
    [Wire(1)] public long uniquePlayerId;

    public TransferWithdrawRequestPacket()
    {
    }

    /// <summary>
    /// Slot and player go together in the request, so the server can tell which player the caller
    /// believed to be in the slot.
    /// </summary>
    public TransferWithdrawRequestPacket(int slotId, long uniquePlayerId) =>
        (this.slotId, this.uniquePlayerId) = (slotId, uniquePlayerId);

    public override bool usePostMethod => true;
}

public sealed class TransferWithdrawResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(2)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];
    [Wire(3)] public TeamAccountResponseEntity teamAccount = new();

    public List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList => transferTeamPlayerList;
    public List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList => marketTransferTeamPlayerList;
    public TeamAccountResponseEntity TeamAccount => teamAccount;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        transferTeamPlayerList.DeserializeOrDefault(header);
        marketTransferTeamPlayerList.DeserializeOrDefault(header);
        // The account is part of this answer, so it needs the header as well as the two lists.
        teamAccount.DeserializeOrDefault(header);
    }
}

[ApiPath("transfer/clear")]
public sealed class TransferClearRequestPacket : ApiRequest<TransferClearRequestPacket, TransferClearResponsePacket>
{
    [Wire(0)] public int slotId;

    public TransferClearRequestPacket()
    {
    }

    /// <summary>
    /// A slot number is enough to clear it; no player is named.
    /// </summary>
    public TransferClearRequestPacket(int slotId) => this.slotId = slotId;

    public override bool usePostMethod => true;
}

public sealed class TransferClearResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(2)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];
    /// <summary>
    /// A list here, where signing returns a single stock player.
    /// </summary>
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList => transferTeamPlayerList;
    public List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList => marketTransferTeamPlayerList;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        transferTeamPlayerList.DeserializeOrDefault(header);
        marketTransferTeamPlayerList.DeserializeOrDefault(header);
        // The third nested list, which the info and entry answers don't have, is passed the header
        // too.
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}

/// <summary>One slot of the transfer market. Countdowns read the unix seconds, texts the zoned date-times.</summary>
public sealed class TransferTeamPlayerResponseEntity : ResponseEntity
{
    [Wire(0)] public int slotId;
    [Wire(1)] public int teamId;
    [Wire(2)] public int status;
    [Wire(3)] public int playerId;
    [Wire(4)] public long uniquePlayerId;
    [Wire(5)] public List<int> skillIdList = [];
    [Wire(6)] public List<int> combinationIdList = [];
    [Wire(7)] public int price;
    [Wire(8)] public int fee; // a buyer pays it on top of the price
    /// <summary>
    /// The three times are kept as the raw seconds. The date-times further down are derived from
    /// them once, after loading.
    /// </summary>
    [Wire(9)] public long registTime;
    [Wire(10)] public long expireTime;
    [Wire(11)] public long recoveryTime;

    public int SlotId => slotId;
    public int TeamId => teamId;
    public eTeamTransferPlayerStatusCode TeamTransferPlayerStatusCode => (eTeamTransferPlayerStatusCode)status;
    public int PlayerId => playerId;
    public long UniquePlayerId => uniquePlayerId;
    public List<int> SkillIdList => skillIdList;
    public List<int> CombinationIdList => combinationIdList;
    public int Price => price;
    public int Fee => fee;
    /// <summary>
    /// Holds the default DateTime, year 1, until OnAfterDeserialize has run. That goes for all
    /// three date-times, also in a slot built by hand.
    /// </summary>
    public DateTime RegistDateTime { get; private set; }
    public long RegistTime => registTime;
    public DateTime ExpireDateTime { get; private set; }
    public long ExpireTime => expireTime;
    public DateTime RecoveryDateTime { get; private set; }
    public long RecoveryTime => recoveryTime;

    /// <summary>
    /// Stores the results instead of computing them at each read, because the header is at hand
    /// only during this call. A later change to registTime does not move RegistDateTime.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        RegistDateTime = header.ToDateTime(registTime);
        ExpireDateTime = header.ToDateTime(expireTime);
        RecoveryDateTime = header.ToDateTime(recoveryTime);
    }
}
