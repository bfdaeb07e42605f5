/*
 * Reports a shared card by POST and reads back the reward state. The request sends two type
 * numbers and a playerId. The reply's flag is ready once the wire fields are read; the account and
 * the share offer are finished in OnAfterDeserialize.
 */
namespace Kiv.Protocol;

[ApiPath("snsShare")]
public sealed class SnsShareRequestPacket : ApiRequest<SnsShareRequestPacket, SnsShareResponsePacket>
{
    [Wire(0)] public int shareType;
    [Wire(1)] public int shareSnsType;
    [Wire(2)] public int playerId;

    /// <summary>
    /// Leaves the three ints at 0 for the caller to fill in.
    /// </summary>
    public SnsShareRequestPacket()
    {
    }

    /// <summary>
    /// Assigns by position: (1, 2, 55) gives shareType 1, shareSnsType 2 and playerId 55.
    /// </summary>
    public SnsShareRequestPacket(int shareType, int shareSnsType, int playerId) =>
        (this.shareType, this.shareSnsType, this.playerId) = (shareType, shareSnsType, playerId);

    public override bool usePostMethod => true;
}

public sealed class SnsShareResponsePacket : ApiResponsePacket
{
    [Wire(1)] public bool receivingReward;
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(3)] public SnsShareResponseEntity snsShare = new();

    public bool ReceivingReward => receivingReward;
    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public SnsShareResponseEntity SnsShare => snsShare;

    /// <summary>
    /// receivingReward is a plain bool and needs no call; the two entities each get the header
    /// after the base step.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamAccount.DeserializeOrDefault(header);
        snsShare.DeserializeOrDefault(header);
    }
}

/// <summary>An offer to share a newly signed card for a reward.</summary>
public sealed class SnsShareResponseEntity : ResponseEntity
{
    [Wire(0)] public bool shareEnable;
    [Wire(1)] public int shareType;
    [Wire(2)] public int rewardCrystalNum;
    [Wire(3)] public string twitterText = "";
    [Wire(4)] public string facebookText = "";
    [Wire(5)] public string shareUrl = "";
    /// <summary>
    /// Belongs to the offer, whereas receivingReward belongs to the reply around it; nothing here
    /// keeps the two in step.
    /// </summary>
    [Wire(6)] public bool receivedReward;
    [Wire(7)] public string shareImageUrl = "";
    [Wire(8)] public bool displayRewardExtend;

    public bool ShareEnable => shareEnable;
    public int ShareType => shareType;
    public int RewardCrystalNum => rewardCrystalNum;
    public string TwitterText => twitterText;
    public string FacebookText => facebookText;
    public string ShareUrl => shareUrl;
    public bool ReceivedReward => receivedReward;
    public string ShareImageUrl => shareImageUrl;
    public bool DisplayRewardExtend => displayRewardExtend;
}
