namespace Kiv.Protocol;

[ApiPath("club/member/request/send")]
public sealed class ClubMemberRequestSendRequestPacket : ApiRequest<ClubMemberRequestSendRequestPacket, ClubMemberRequestSendResponsePacket>
{
    [Wire(0)] public int clubId;
    [Wire(1)] public string? message;

    public ClubMemberRequestSendRequestPacket()
    {
    }

    public ClubMemberRequestSendRequestPacket(int clubId, string message) =>
        (this.clubId, this.message) = (clubId, message);

    public override bool usePostMethod => true;
}

public sealed class ClubMemberRequestSendResponsePacket : ApiResponsePacket;

[ApiPath("club/member/request/reply")]
public sealed class ClubMemberRequestReplyRequestPacket
    : ApiRequest<ClubMemberRequestReplyRequestPacket, ClubMemberRequestReplyResponsePacket>
{
    [Wire(0)] public long sequenceId;
    [Wire(1)] public int reply;

    public ClubMemberRequestReplyRequestPacket()
    {
    }

    public ClubMemberRequestReplyRequestPacket(long sequenceId, eClubReplyCode replyCode) =>
        (this.sequenceId, reply) = (sequenceId, (int)replyCode);

    public override bool usePostMethod => true;
}

public sealed class ClubMemberRequestReplyResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubInfoResponseEntity clubInfoResponseEntity = new();

    public ClubInfoResponseEntity ClubInfoResponseEntity => clubInfoResponseEntity;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        clubInfoResponseEntity.DeserializeOrDefault(header);
    }
}

[ApiPath("club/invite/send")]
public sealed class ClubInviteSendRequestPacket : ApiRequest<ClubInviteSendRequestPacket, ClubInviteSendResponsePacket>
{
    [Wire(0)] public int teamId;

    public ClubInviteSendRequestPacket()
    {
    }

    public ClubInviteSendRequestPacket(int teamId) => this.teamId = teamId;

    public override bool usePostMethod => true;
}

public sealed class ClubInviteSendResponsePacket : ApiResponsePacket;

[ApiPath("club/invite/reply")]
public sealed class ClubInviteReplyRequestPacket : ApiRequest<ClubInviteReplyRequestPacket, ClubInviteReplyResponsePacket>
{
    [Wire(0)] public long sequenceId;
    [Wire(1)] public int clubId;
    [Wire(2)] public int reply;

    public ClubInviteReplyRequestPacket()
    {
    }

    public ClubInviteReplyRequestPacket(long sequenceId, int clubId, eClubReplyCode clubReplyCode) =>
        (this.sequenceId, this.clubId, reply) = (sequenceId, clubId, (int)clubReplyCode);

    public override bool usePostMethod => true;
}

public sealed class ClubInviteReplyResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubInfoResponseEntity clubInfo = new();
    [Wire(2)] public TeamInfoResponseEntity teamInfo = new();

    public ClubInfoResponseEntity ClubInfo => clubInfo;
    public TeamInfoResponseEntity TeamInfo => teamInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        clubInfo.DeserializeOrDefault(header);
        teamInfo.DeserializeOrDefault(header);
    }
}
