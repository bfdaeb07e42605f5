/*
 * Lists, checks, receives and deletes mails, and defines the mail entity that the answers share.
 * Apart from the list call, the requests carry the serial id of one mail, and RequestAcquireAll
 * and RequestDeleteAll send -1 in its place. Each answer overrides OnAfterDeserialize to hand the
 * response header down to its lists and entities. A mail needs that header to turn its raw times
 * into DateTime values, which hold their default until then.
 */
namespace Kiv.Protocol;

/// <summary>
/// Has no fields and does not override usePostMethod, unlike the other mail requests.
/// </summary>
[ApiPath("mail/list")]
public sealed class MailListRequestPacket : ApiRequest<MailListRequestPacket, MailListResponsePacket>;

public sealed class MailListResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<MailResponseEntity> mailList = [];
    [Wire(2)] public int mailAmount; // may exceed the list

    public List<MailResponseEntity> MailList => mailList;
    public int MailAmount => mailAmount;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // Hands the header on to the mails, since MailResponseEntity cannot convert its times
        // without it.
        mailList.DeserializeOrDefault(header);
    }
}

[ApiPath("mail/check")]
public sealed class MailCheckRequestPacket(long mailSerialId) : ApiRequest<MailCheckRequestPacket, MailCheckResponsePacket>
{
    [Wire(0)] public long mailSerialId = mailSerialId;

    /// <summary>
    /// A class with a primary constructor gets no implicit parameterless one, so code that creates
    /// the packet without arguments depends on this. The id is then 0 until it is set.
    /// </summary>
    public MailCheckRequestPacket() : this(0)
    {
    }

    /// <summary>
    /// ApiPath gives only the path, so the choice of POST is made here.
    /// </summary>
    public override bool usePostMethod => true;
}

public sealed class MailCheckResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Same fields and numbers as in MailListResponsePacket, so a caller can treat a check like a
    /// fresh list.
    /// </summary>
    [Wire(1)] public List<MailResponseEntity> mailList = [];
    [Wire(2)] public int mailAmount;

    public List<MailResponseEntity> MailList => mailList;
    public int MailAmount => mailAmount;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        mailList.DeserializeOrDefault(header);
    }
}

/// <summary>Receives what is attached to a mail.</summary>
[ApiPath("mail/acquire")]
public sealed class MailAcquireRequestPacket(long mailSerialId) : ApiRequest<MailAcquireRequestPacket, MailAcquireResponsePacket>
{
    /// <summary>
    /// The serial id of one mail, or -1 when the call comes from RequestAcquireAll.
    /// </summary>
    [Wire(0)] public long mailSerialId = mailSerialId;

    public MailAcquireRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;

    /// <summary>
    /// Sends a single request with -1, not one request for each mail. The callbacks and the
    /// returned IDisposable are those of Request, and either callback may be omitted.
    /// </summary>
    public static IDisposable RequestAcquireAll(Action<MailAcquireResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MailAcquireRequestPacket(-1).Request(onSuccess, onError);
}

public sealed class MailAcquireResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Unlike the other mail answers, this one has no mailAmount, so a mail count shown elsewhere
    /// cannot be refreshed from it.
    /// </summary>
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

    public List<MailResponseEntity> AcquiredMailList => acquiredMailList;
    public List<AcquirePackDetailResponseEntity> AcquirePackDetailList => acquirePackDetailList;
    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public int AgentPoint => agentPoint;
    public int Trophy => trophy;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;
    public List<TeamFormationResponseEntity> TeamFormationList => teamFormationList;
    public List<TeamEmblemResponseEntity> FreeTeamEmblemList => freeTeamEmblemList;
    public List<TeamEmblemResponseEntity> SpecialTeamEmblemList => specialTeamEmblemList;
    public TeamInfoResponseEntity TeamInfo => teamInfo;
    public List<PackBoxResponseEntity> PackBoxResponseEntityList => packBoxResponseEntityList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // One call for each of the nine lists and entities; agentPoint and trophy are plain
        // numbers and need none. A new list or entity field needs its own line here, or the header
        // is not handed to it.
        acquiredMailList.DeserializeOrDefault(header);
        acquirePackDetailList.DeserializeOrDefault(header);
        teamAccount.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
        teamFormationList.DeserializeOrDefault(header);
        freeTeamEmblemList.DeserializeOrDefault(header);
        specialTeamEmblemList.DeserializeOrDefault(header);
        teamInfo.DeserializeOrDefault(header);
        packBoxResponseEntityList.DeserializeOrDefault(header);
    }
}

[ApiPath("mail/delete")]
public sealed class MailDeleteRequestPacket(long mailSerialId) : ApiRequest<MailDeleteRequestPacket, MailDeleteResponsePacket>
{
    /// <summary>
    /// Here -1 asks for the bulk deletion of RequestDeleteAll, so never use it as a marker for "no
    /// mail selected".
    /// </summary>
    [Wire(0)] public long mailSerialId = mailSerialId;

    public MailDeleteRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;

    /// <summary>Deletes every mail whose attachment was received.</summary>
    public static IDisposable RequestDeleteAll(Action<MailDeleteResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new MailDeleteRequestPacket(-1).Request(onSuccess, onError);
}

public sealed class MailDeleteResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<MailResponseEntity> mailList = [];
    [Wire(2)] public List<MailResponseEntity> deletedMailList = [];
    [Wire(3)] public int mailAmount;

    public List<MailResponseEntity> MailList => mailList;
    public List<MailResponseEntity> DeletedMailList => deletedMailList;
    public int MailAmount => mailAmount;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        // Both lists hold mails with raw times, so the header has to go to each of them.
        mailList.DeserializeOrDefault(header);
        deletedMailList.DeserializeOrDefault(header);
    }
}

/// <summary>
/// Keeps the raw wire values in fields and offers typed views beside them. The enum views cast on
/// each read and so follow their field, while the three DateTime properties are set in
/// OnAfterDeserialize and do not follow later changes to sendTime, attachmentExpireTime or
/// clubInviteLimitTime.
/// </summary>
public sealed class MailResponseEntity : ResponseEntity
{
    [Wire(0)] public long mailSerialId;
    [Wire(1)] public int mailType;
    [Wire(2)] public int status;
    [Wire(3)] public int senderTeamId;
    [Wire(4)] public string senderName = "";
    [Wire(5)] public int senderEmblemId;
    /// <summary>
    /// Raw number whose meaning depends on the header's conversion. Compare SendTime with other
    /// DateTime values, not this.
    /// </summary>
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
    /// A null pack, or a pack with a null card list, makes PackPlayerIdList return a new empty list
    /// on each read, so anything added to that list is lost. AcquirePack itself passes a null on.
    /// </summary>
    [Wire(17)] public AcquirePackResponseEntity acquirePack = new();

    public long MailSerialId => mailSerialId;
    /// <summary>
    /// The cast checks nothing: a number without a matching member gives an unnamed enum value and
    /// no exception, so a switch over it needs a default branch. The same goes for the other two
    /// code views.
    /// </summary>
    public eMailTypeCode MailTypeCode => (eMailTypeCode)mailType;
    public eMailStatusCode MailStatusCode => (eMailStatusCode)status;
    public int SenderTeamId => senderTeamId;
    public string SenderName => senderName;
    public int SenderEmblemId => senderEmblemId;
    public DateTime SendTime { get; private set; }
    public string Title => title;
    public string Message => message;
    public eAttachmentStatusCode AttachmentStatusCode => (eAttachmentStatusCode)attachmentStatus;
    public DateTime AttachmentExpireTime { get; private set; }
    public List<RewardResponseEntity> RewardList => rewardList;
    public long ClubInviteSequenceId => clubInviteSequenceId;
    public ClubInfoResponseEntity ClubInfo => clubInfo;
    public DateTime ClubInviteLimitTime { get; private set; }
    public int TradePlayerId => tradePlayerId;
    public int TradePriceGold => tradePriceGold;
    public AcquirePackResponseEntity AcquirePack => acquirePack;

    /// <summary>The cards of an attached pack, empty without one.</summary>
    public List<int> PackPlayerIdList => acquirePack?.playerIdList ?? [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        // The conversion needs the header, which is at hand only during this call. That is why the
        // times are stored, while the enum views can be computed on demand.
        SendTime = header.ToDateTime(sendTime);
        AttachmentExpireTime = header.ToDateTime(attachmentExpireTime);
        rewardList.DeserializeOrDefault(header);
        clubInfo.DeserializeOrDefault(header);
        ClubInviteLimitTime = header.ToDateTime(clubInviteLimitTime);
        acquirePack.DeserializeOrDefault(header);
    }
}
