/*
 * Starts, cancels and completes a player trade in a club. All three are POST requests that can be
 * created empty or with their values. Starting and cancelling return no payload of their own,
 * while completing returns the account, the club limits and the stock players, which receive the
 * header in OnAfterDeserialize.
 */
namespace Kiv.Protocol;

[ApiPath("club/trade/start")]
public sealed class ClubTradeStartRequestPacket : ApiRequest<ClubTradeStartRequestPacket, ClubTradeStartResponsePacket>
{
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int price;

    public ClubTradeStartRequestPacket()
    {
    }

    /// <summary>
    /// The qualifier this is needed on the left, as the parameters hide the fields of the same
    /// name; without it the parameters would be assigned to themselves.
    /// </summary>
    public ClubTradeStartRequestPacket(long uniquePlayerId, int price) =>
        (this.uniquePlayerId, this.price) = (uniquePlayerId, price);

    public override bool usePostMethod => true;
}

public sealed class ClubTradeStartResponsePacket : ApiResponsePacket;

[ApiPath("club/trade/cancel")]
public sealed class ClubTradeCancelRequestPacket : ApiRequest<ClubTradeCancelRequestPacket, ClubTradeCancelResponsePacket>
{
    [Wire(0)] public long sequenceId;

    /// <summary>
    /// Leaves sequenceId at 0, so the caller has to set it before sending.
    /// </summary>
    public ClubTradeCancelRequestPacket()
    {
    }

    public ClubTradeCancelRequestPacket(long sequenceId) => this.sequenceId = sequenceId;

    public override bool usePostMethod => true;
}

public sealed class ClubTradeCancelResponsePacket : ApiResponsePacket;

[ApiPath("club/trade/complete")]
public sealed class ClubTradeCompleteRequestPacket : ApiRequest<ClubTradeCompleteRequestPacket, ClubTradeCompleteResponsePacket>
{
    [Wire(0)] public long sequenceId;

    public ClubTradeCompleteRequestPacket()
    {
    }

    public ClubTradeCompleteRequestPacket(long sequenceId) => this.sequenceId = sequenceId;

    public override bool usePostMethod => true;
}

public sealed class ClubTradeCompleteResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public ClubMemberStatusResponseEntity clubMemberStatus = new();
    [Wire(3)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(4)] public long uniquePlayerId;

    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public ClubMemberStatusResponseEntity ClubMemberStatus => clubMemberStatus;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;
    public long UniquePlayerId => uniquePlayerId;

    /// <summary>
    /// The base goes first, then the three nested values; uniquePlayerId is a plain number and
    /// needs no step.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamAccount.DeserializeOrDefault(header);
        clubMemberStatus.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}
