/*
 * Carries the mailbox calls: listing the mails, checking one, receiving attachments and deleting.
 * Each request is tied to its response type through ApiRequest, and values travel under the number
 * given in Wire, so the numbers are part of the protocol and the field order is not. The list and
 * check answers share one base that holds the mailbox, while acquire and delete report the mails
 * they touched. A serial id of -1 turns acquire and delete into a call for all mails.
 */
namespace Kiv.Protocol;

/// <summary>The latest mails; the amount counts all of them.</summary>
public abstract partial class MailboxResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<MailResponseEntity> mailList = [];
    /// <summary>
    /// Can be larger than mailList.Count, since the list holds only the latest mails; do not take
    /// the list length for the total.
    /// </summary>
    [Wire(2)] public int mailAmount;
}

[ApiGet("mail/list")]
public sealed partial class MailListRequestPacket : ApiRequest<MailListRequestPacket, MailListResponsePacket>;

public sealed class MailListResponsePacket : MailboxResponsePacket;

[ApiPost("mail/check")]
public sealed partial class MailCheckRequestPacket(long mailSerialId)
    : ApiRequest<MailCheckRequestPacket, MailCheckResponsePacket>
{
    [Wire(0)] public long mailSerialId = mailSerialId;
}

/// <summary>
/// Same shape as the list answer, so a caller can replace its mails after a check without asking
/// for the list again.
/// </summary>
public sealed class MailCheckResponsePacket : MailboxResponsePacket;

/// <summary>Receives what is attached to a mail.</summary>
[ApiPost("mail/acquire")]
public sealed partial class MailAcquireRequestPacket(long mailSerialId)
    : ApiRequest<MailAcquireRequestPacket, MailAcquireResponsePacket>
{
    [Wire(0)] public long mailSerialId = mailSerialId;

    /// <summary>
    /// Sends -1 where a single receipt sends the mail's own serial id, so -1 can never stand for
    /// one real mail in this call.
    /// </summary>
    public static IDisposable RequestAcquireAll(
        Action<MailAcquireResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MailAcquireRequestPacket(-1).Request(onSuccess, onError);
}

public sealed partial class MailAcquireResponsePacket : ApiResponsePacket, IHasTeamInfo, IHasTeamAccount, IHasTeamRewards, IHasPackBox
{
    [Wire(1)] public List<MailResponseEntity> acquiredMailList = [];
    [Wire(2)] public List<AcquirePackDetailResponseEntity> acquirePackDetailList = [];
    [Wire(3)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(4)] public int agentPoint;
    [Wire(5)] public int trophy;
    [Wire(6)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(7)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(8)] public List<TeamEmblemResponseEntity> freeTeamEmblemList = [];
    [Wire(9)] public List<TeamEmblemResponseEntity> specialTeamEmblemList = [];
    [Wire(10)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(11)] public List<PackBoxResponseEntity> packBoxResponseEntityList = [];
}

[ApiPost("mail/delete")]
public sealed partial class MailDeleteRequestPacket(long mailSerialId)
    : ApiRequest<MailDeleteRequestPacket, MailDeleteResponsePacket>
{
    [Wire(0)] public long mailSerialId = mailSerialId;

    /// <summary>Deletes every mail whose attachment was received.</summary>
    public static IDisposable RequestDeleteAll(
        Action<MailDeleteResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MailDeleteRequestPacket(-1).Request(onSuccess, onError);
}

public sealed partial class MailDeleteResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<MailResponseEntity> mailList = [];
    /// <summary>
    /// Kept apart from mailList so that a caller can tell which mails went. This matters most after
    /// RequestDeleteAll, where the request names none of them.
    /// </summary>
    [Wire(2)] public List<MailResponseEntity> deletedMailList = [];
    [Wire(3)] public int mailAmount;
}

public sealed partial class MailResponseEntity : ResponseEntity
{
    [Wire(0)] public long mailSerialId;
    /// <summary>
    /// Raw number. MailTypeCode casts it, and a C# cast checks nothing, so an unknown number comes
    /// out as an enum value without a name.
    /// </summary>
    [Wire(1)] public int mailType;
    [Wire(2)] public int status;
    [Wire(3)] public int senderTeamId;
    [Wire(4)] public string senderName = "";
    [Wire(5)] public int senderEmblemId;
    [Wire(6)] public long sendTime;
    [Wire(7)] public string title = "";
    [Wire(8)] public string message = "";
    [Wire(9)] public int attachmentStatus;
    [Wire(10)] public long attachmentExpireTime;
    [Wire(11)] public List<RewardResponseEntity> rewardList = [];
    [Wire(12)] public long clubInviteSequenceId;
    [Wire(13)] public ClubInfoResponseEntity clubInfo = new();
    [Wire(14)] public long clubInviteLimitTime;
    [Wire(15)] public int tradePlayerId;
    [Wire(16)] public int tradePriceGold;
    /// <summary>
    /// Can be null in spite of the initializer: PackPlayerIdList allows for that and then gives an
    /// empty list.
    /// </summary>
    [Wire(17)] public AcquirePackResponseEntity acquirePack = new();

    public eMailTypeCode MailTypeCode => (eMailTypeCode)mailType;
    public eMailStatusCode MailStatusCode => (eMailStatusCode)status;
    public DateTime SendTime => WallClock(sendTime);
    public eAttachmentStatusCode AttachmentStatusCode => (eAttachmentStatusCode)attachmentStatus;
    public DateTime AttachmentExpireTime => WallClock(attachmentExpireTime);
    public DateTime ClubInviteLimitTime => WallClock(clubInviteLimitTime);

    /// <summary>The cards of an attached pack, empty without one.</summary>
    public List<int> PackPlayerIdList => acquirePack?.playerIdList ?? [];
}
