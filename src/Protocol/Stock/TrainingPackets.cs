namespace Kiv.Protocol;

[ApiPath("training/shuffle/create")]
public sealed class TrainingShuffleCreateRequestPacket(long uniquePlayerId)
    : ApiRequest<TrainingShuffleCreateRequestPacket, TrainingShuffleCreateResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;

    public TrainingShuffleCreateRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class TrainingShuffleCreateResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public TeamInfoResponseEntity TeamInfo => teamInfo;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("training/shuffle/complete")]
public sealed class TrainingShuffleCompleteRequestPacket(long uniquePlayerId)
    : ApiRequest<TrainingShuffleCompleteRequestPacket, TrainingShuffleCompleteResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;

    public TrainingShuffleCompleteRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class TrainingShuffleCompleteResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public TeamInfoResponseEntity TeamInfo => teamInfo;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("training/shuffle/cancel")]
public sealed class TrainingShuffleCancelRequestPacket(long uniquePlayerId)
    : ApiRequest<TrainingShuffleCancelRequestPacket, TrainingShuffleCancelResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;

    public TrainingShuffleCancelRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class TrainingShuffleCancelResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public TeamInfoResponseEntity TeamInfo => teamInfo;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}
