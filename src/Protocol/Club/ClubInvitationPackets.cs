/*
 * Covers the two ways for a team and a club to come together: a team sends a request to a club, or
 * a team is sent an invitation. Each way has a send packet and a reply packet, and the reply names
 * what it answers by a sequence id.
 */
namespace Kiv.Protocol;

[ApiPost("club/member/request/send")]
public sealed class ClubMemberRequestSendRequestPacket(int clubId, string message)
    : ApiRequest<ClubMemberRequestSendRequestPacket, ClubMemberRequestSendResponsePacket>
{
    [Wire(0)] public int clubId = clubId;
    [Wire(1)] public string message = message;
}

public sealed class ClubMemberRequestSendResponsePacket : ApiResponsePacket;

[ApiPost("club/member/request/reply")]
public sealed class ClubMemberRequestReplyRequestPacket(long sequenceId, eClubReplyCode replyCode)
    : ApiRequest<ClubMemberRequestReplyRequestPacket, ClubMemberRequestReplyResponsePacket>
{
    [Wire(0)] public long sequenceId = sequenceId;
    /// <summary>
    /// The enum travels as its underlying number, so renumbering eClubReplyCode changes what is
    /// sent.
    /// </summary>
    [Wire(1)] public int reply = (int)replyCode;
}

public sealed partial class ClubMemberRequestReplyResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubInfoResponseEntity clubInfoResponseEntity = new();
}

[ApiPost("club/invite/send")]
public sealed class ClubInviteSendRequestPacket(int teamId)
    : ApiRequest<ClubInviteSendRequestPacket, ClubInviteSendResponsePacket>
{
    [Wire(0)] public int teamId = teamId;
}

public sealed class ClubInviteSendResponsePacket : ApiResponsePacket;

[ApiPost("club/invite/reply")]
public sealed class ClubInviteReplyRequestPacket(long sequenceId, int clubId, eClubReplyCode clubReplyCode)
    : ApiRequest<ClubInviteReplyRequestPacket, ClubInviteReplyResponsePacket>
{
    [Wire(0)] public long sequenceId = sequenceId;
    /// <summary>
    /// An invitation's reply names the club besides the sequence id; the reply to a member request
    /// does without it.
    /// </summary>
    [Wire(1)] public int clubId = clubId;
    [Wire(2)] public int reply = (int)clubReplyCode;
}

public sealed partial class ClubInviteReplyResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubInfoResponseEntity clubInfo = new();
    /// <summary>
    /// Accepting can change the team as well as the club, so both come back in one answer.
    /// </summary>
    [Wire(2)] public TeamInfoResponseEntity teamInfo = new();
}
