/*
 * Models the three steps of a shuffle training: create, complete and cancel. Each request names
 * one card by uniquePlayerId and is tied by its type arguments to its own answer type, while the
 * three answers inherit their whole content from one base.
 */
namespace Kiv.Protocol;

/// <summary>Every step of a training costs points and changes the stock.</summary>
public abstract partial class TrainingResponsePacket : ApiResponsePacket, IHasTeamInfo, IHasStock
{
    /// <summary>
    /// The three answers share this layout, so a changed index or field here alters each of them.
    /// </summary>
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
}

[ApiPost("training/shuffle/create")]
public sealed partial class TrainingShuffleCreateRequestPacket(long uniquePlayerId)
    : CardRequest<TrainingShuffleCreateRequestPacket, TrainingShuffleCreateResponsePacket>(uniquePlayerId);

public sealed class TrainingShuffleCreateResponsePacket : TrainingResponsePacket;

[ApiPost("training/shuffle/complete")]
public sealed partial class TrainingShuffleCompleteRequestPacket(long uniquePlayerId)
    : CardRequest<TrainingShuffleCompleteRequestPacket, TrainingShuffleCompleteResponsePacket>(uniquePlayerId);

public sealed class TrainingShuffleCompleteResponsePacket : TrainingResponsePacket;

[ApiPost("training/shuffle/cancel")]
public sealed partial class TrainingShuffleCancelRequestPacket(long uniquePlayerId)
    : CardRequest<TrainingShuffleCancelRequestPacket, TrainingShuffleCancelResponsePacket>(uniquePlayerId);

public sealed class TrainingShuffleCancelResponsePacket : TrainingResponsePacket;
