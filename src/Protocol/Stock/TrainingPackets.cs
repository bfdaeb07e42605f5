/*
 * Pairs each of the three shuffle training calls with a request that carries one card's unique id
 * and an answer that carries team info and reserve cards. The answers share no base for these
 * fields, so one added to the first has to be added to the others by hand.
 */
namespace Kiv.Protocol;

[ApiPost("training/shuffle/create")]
public sealed class TrainingShuffleCreateRequestPacket(long uniquePlayerId)
    : ApiRequest<TrainingShuffleCreateRequestPacket, TrainingShuffleCreateResponsePacket>
{
    /// <summary>
    /// The name on the right is the constructor parameter, not the field: an initializer cannot
    /// read instance fields.
    /// </summary>
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class TrainingShuffleCreateResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

[ApiPost("training/shuffle/complete")]
public sealed class TrainingShuffleCompleteRequestPacket(long uniquePlayerId)
    : ApiRequest<TrainingShuffleCompleteRequestPacket, TrainingShuffleCompleteResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class TrainingShuffleCompleteResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

[ApiPost("training/shuffle/cancel")]
public sealed class TrainingShuffleCancelRequestPacket(long uniquePlayerId)
    : ApiRequest<TrainingShuffleCancelRequestPacket, TrainingShuffleCancelResponsePacket>
{
    [Wire(0)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class TrainingShuffleCancelResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}
