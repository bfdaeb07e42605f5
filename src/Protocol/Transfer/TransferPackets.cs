namespace Kiv.Protocol;

[ApiPath("transfer/info")]
public sealed class TransferInfoRequestPacket : ApiRequest<TransferInfoRequestPacket, TransferInfoResponsePacket>
{
    [Wire(0)] public string? message;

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

    public eTeamTransferStatusCode TeamTransferStatusCode { get; private set; }
    public int SignLimit { get; private set; }
    public int Count { get; private set; }
    public DateTime RefreshListDateTime { get; private set; }
    public List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList { get; private set; } = [];
    public List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList { get; private set; } = [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        TeamTransferStatusCode = (eTeamTransferStatusCode)status;
        SignLimit = signLimit;
        Count = count;
        RefreshListDateTime = ApiTimeUtil.ToDateTime(refreshListTime);
        TransferTeamPlayerList = transferTeamPlayerList.DeserializeOrDefault(header);
        MarketTransferTeamPlayerList = marketTransferTeamPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("transfer/entry")]
public sealed class TransferEntryRequestPacket : ApiRequest<TransferEntryRequestPacket, TransferEntryResponsePacket>
{
    [Wire(0)] public int slotId;
    [Wire(1)] public long uniquePlayerId;
    [Wire(2)] public int price;

    public TransferEntryRequestPacket()
    {
    }

    public TransferEntryRequestPacket(int slotId, long uniquePlayerId, int price) =>
        (this.slotId, this.uniquePlayerId, this.price) = (slotId, uniquePlayerId, price);

    public override bool usePostMethod => true;

    public static void Request(
        int slotId, long uniquePlayerId, int price,
        Action<TransferEntryResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new TransferEntryRequestPacket(slotId, uniquePlayerId, price).Request(onSuccess, onError);
}

public sealed class TransferEntryResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(2)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];

    public List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList { get; private set; } = [];
    public List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList { get; private set; } = [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        TransferTeamPlayerList = transferTeamPlayerList.DeserializeOrDefault(header);
        MarketTransferTeamPlayerList = marketTransferTeamPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("transfer/sign")]
public sealed class TransferSignRequestPacket : ApiRequest<TransferSignRequestPacket, TransferSignResponsePacket>
{
    [Wire(0)] public int teamId;
    [Wire(1)] public int slotId;
    [Wire(2)] public long uniquePlayerId;

    public TransferSignRequestPacket()
    {
    }

    public TransferSignRequestPacket(int teamId, int slotId, long uniquePlayerId) =>
        (this.teamId, this.slotId, this.uniquePlayerId) = (teamId, slotId, uniquePlayerId);

    public override bool usePostMethod => true;

    public static void Request(
        int teamId, int slotId, long uniquePlayerId,
        Action<TransferSignResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new TransferSignRequestPacket(teamId, slotId, uniquePlayerId).Request(onSuccess, onError);
}

public sealed class TransferSignResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(2)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];
    [Wire(3)] public TeamStockPlayerResponseEntity teamStockPlayer = new();
    [Wire(4)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(5)] public int count;

    public List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList { get; private set; } = [];
    public List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList { get; private set; } = [];
    public TeamStockPlayerResponseEntity TeamStockPlayer { get; private set; } = null!;
    public TeamAccountResponseEntity TeamAccount { get; private set; } = null!;
    public int Count { get; private set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        TransferTeamPlayerList = transferTeamPlayerList.DeserializeOrDefault(header);
        MarketTransferTeamPlayerList = marketTransferTeamPlayerList.DeserializeOrDefault(header);
        TeamStockPlayer = teamStockPlayer.DeserializeOrDefault(header);
        TeamAccount = teamAccount.DeserializeOrDefault(header);
        Count = count;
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

    public TransferWithdrawRequestPacket(int slotId, long uniquePlayerId) =>
        (this.slotId, this.uniquePlayerId) = (slotId, uniquePlayerId);

    public override bool usePostMethod => true;

    public static void Request(
        int slotId, long uniquePlayerId,
        Action<TransferWithdrawResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new TransferWithdrawRequestPacket(slotId, uniquePlayerId).Request(onSuccess, onError);
}

public sealed class TransferWithdrawResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(2)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];
    [Wire(3)] public TeamAccountResponseEntity teamAccount = new();

    public List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList { get; private set; } = [];
    public List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList { get; private set; } = [];
    public TeamAccountResponseEntity TeamAccount { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        TransferTeamPlayerList = transferTeamPlayerList.DeserializeOrDefault(header);
        MarketTransferTeamPlayerList = marketTransferTeamPlayerList.DeserializeOrDefault(header);
        TeamAccount = teamAccount.DeserializeOrDefault(header);
    }
}

[ApiPath("transfer/clear")]
public sealed class TransferClearRequestPacket : ApiRequest<TransferClearRequestPacket, TransferClearResponsePacket>
{
    [Wire(0)] public int slotId;

    public TransferClearRequestPacket()
    {
    }

    public TransferClearRequestPacket(int slotId) => this.slotId = slotId;

    public override bool usePostMethod => true;

    public static void Request(
        int slotId, Action<TransferClearResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new TransferClearRequestPacket(slotId).Request(onSuccess, onError);
}

public sealed class TransferClearResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TransferTeamPlayerResponseEntity> transferTeamPlayerList = [];
    [Wire(2)] public List<TransferTeamPlayerResponseEntity> marketTransferTeamPlayerList = [];
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public List<TransferTeamPlayerResponseEntity> TransferTeamPlayerList { get; private set; } = [];
    public List<TransferTeamPlayerResponseEntity> MarketTransferTeamPlayerList { get; private set; } = [];
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList { get; private set; } = [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        TransferTeamPlayerList = transferTeamPlayerList.DeserializeOrDefault(header);
        MarketTransferTeamPlayerList = marketTransferTeamPlayerList.DeserializeOrDefault(header);
        TeamStockPlayerList = teamStockPlayerList.DeserializeOrDefault(header);
    }
}

/// <summary>One slot of the transfer market. Countdowns read the unix seconds, texts the zoned date-times.</summary>
public sealed class TransferTeamPlayerResponseEntity : IResponsePacket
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
    [Wire(9)] public long registTime;
    [Wire(10)] public long expireTime;
    [Wire(11)] public long recoveryTime;

    public int SlotId { get; private set; }
    public int TeamId { get; private set; }
    public eTeamTransferPlayerStatusCode TeamTransferPlayerStatusCode { get; private set; }
    public int PlayerId { get; private set; }
    public long UniquePlayerId { get; private set; }
    public List<int> SkillIdList { get; private set; } = [];
    public List<int> CombinationIdList { get; private set; } = [];
    public int Price { get; private set; }
    public int Fee { get; private set; }
    public DateTime RegistDateTime { get; private set; }
    public long RegistTime { get; private set; }
    public DateTime ExpireDateTime { get; private set; }
    public long ExpireTime { get; private set; }
    public DateTime RecoveryDateTime { get; private set; }
    public long RecoveryTime { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        SlotId = slotId;
        TeamId = teamId;
        TeamTransferPlayerStatusCode = (eTeamTransferPlayerStatusCode)status;
        PlayerId = playerId;
        UniquePlayerId = uniquePlayerId;
        SkillIdList = skillIdList;
        CombinationIdList = combinationIdList;
        Price = price;
        Fee = fee;
        RegistDateTime = ApiTimeUtil.ToDateTime(registTime, header.timeZoneCode);
        RegistTime = registTime;
        ExpireDateTime = ApiTimeUtil.ToDateTime(expireTime, header.timeZoneCode);
        ExpireTime = expireTime;
        RecoveryDateTime = ApiTimeUtil.ToDateTime(recoveryTime, header.timeZoneCode);
        RecoveryTime = recoveryTime;
    }
}
