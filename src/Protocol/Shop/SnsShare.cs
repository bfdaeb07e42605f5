/*
 * Reports that a card was shared and receives the outcome. The reply combines a reward flag, the
 * account and a fresh SnsShareResponseEntity, whose own numbering from 0 is independent of the
 * packet's.
 */
namespace Kiv.Protocol;

[ApiPost("snsShare")]
public sealed partial class SnsShareRequestPacket(int shareType, int shareSnsType, int playerId)
    : ApiRequest<SnsShareRequestPacket, SnsShareResponsePacket>
{
    [Wire(0)] public int shareType = shareType;
    [Wire(1)] public int shareSnsType = shareSnsType;
    /// <summary>
    /// All three values are ints, so the order of the constructor arguments is the only guard
    /// against mixing them up.
    /// </summary>
    [Wire(2)] public int playerId = playerId;
}

public sealed partial class SnsShareResponsePacket : ApiResponsePacket, IHasTeamAccount
{
    [Wire(1)] public bool receivingReward;
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(3)] public SnsShareResponseEntity snsShare = new();
}

/// <summary>An offer to share a newly signed card for a reward.</summary>
public sealed partial class SnsShareResponseEntity : ResponseEntity
{
    [Wire(0)] public bool shareEnable;
    [Wire(1)] public int shareType;
    [Wire(2)] public int rewardCrystalNum;
    [Wire(3)] public string twitterText = "";
    [Wire(4)] public string facebookText = "";
    [Wire(5)] public string shareUrl = "";
    [Wire(6)] public bool receivedReward;
    [Wire(7)] public string shareImageUrl = "";
    [Wire(8)] public bool displayRewardExtend;
}
