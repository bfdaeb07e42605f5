namespace Kiv.Protocol;

[ApiPath("snsShare")]
public sealed class SnsShareRequestPacket : ApiRequest<SnsShareRequestPacket, SnsShareResponsePacket>
{
    [Wire(0)] public int shareType;
    [Wire(1)] public int shareSnsType;
    [Wire(2)] public int playerId;

    public SnsShareRequestPacket()
    {
    }

    public SnsShareRequestPacket(int shareType, int shareSnsType, int playerId) =>
        (this.shareType, this.shareSnsType, this.playerId) = (shareType, shareSnsType, playerId);

    public override bool usePostMethod => true;

    public static void Request(
        int shareType, int shareSnsType, int playerId,
        Action<SnsShareResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new SnsShareRequestPacket(shareType, shareSnsType, playerId).Request(onSuccess, onError);
}

public sealed class SnsShareResponsePacket : ApiResponsePacket
{
    [Wire(1)] public bool receivingReward;
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(3)] public SnsShareResponseEntity snsShare = new();

    public bool ReceivingReward { get; private set; }
    public TeamAccountResponseEntity TeamAccount { get; private set; } = null!;
    public SnsShareResponseEntity SnsShare { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        ReceivingReward = receivingReward;
        TeamAccount = teamAccount.DeserializeOrDefault(header);
        SnsShare = snsShare.DeserializeOrDefault(header);
    }
}

/// <summary>An offer to share a newly signed card for a reward.</summary>
public sealed class SnsShareResponseEntity : IResponsePacket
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

    public bool ShareEnable { get; private set; }
    public int ShareType { get; private set; }
    public int RewardCrystalNum { get; private set; }
    public string TwitterText { get; private set; } = "";
    public string FacebookText { get; private set; } = "";
    public string ShareUrl { get; private set; } = "";
    public bool ReceivedReward { get; private set; }
    public string ShareImageUrl { get; private set; } = "";
    public bool DisplayRewardExtend { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        ShareEnable = shareEnable;
        ShareType = shareType;
        RewardCrystalNum = rewardCrystalNum;
        TwitterText = twitterText;
        FacebookText = facebookText;
        ShareUrl = shareUrl;
        ReceivedReward = receivedReward;
        ShareImageUrl = shareImageUrl;
        DisplayRewardExtend = displayRewardExtend;
    }
}
