/*
 * Gathers the membership calls of a club: joining and leaving, expulsion, changes of leader and
 * role, and the request and invitation exchanges. Each request copies its constructor arguments
 * into numbered fields and names its response type as the second type argument of ApiRequest.
 * Direct entry and the reply to an invitation share ClubJoinedResponsePacket, as both return the
 * club together with the team. Answers that carry the team's info are marked with IHasTeamInfo,
 * directly or through that base.
 */
namespace Kiv.Protocol;

/// <summary>The club that the team has joined.</summary>
public abstract partial class ClubJoinedResponsePacket : ApiResponsePacket, IHasTeamInfo
{
    /// <summary>
    /// Declared once for both derived answers; a field added here, with its number, appears in the
    /// two of them.
    /// </summary>
    [Wire(1)] public ClubInfoResponseEntity clubInfo = new();
    [Wire(2)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("club/member/entry")]
public sealed partial class ClubMemberEntryRequestPacket(int clubId)
    : ApiRequest<ClubMemberEntryRequestPacket, ClubMemberEntryResponsePacket>
{
    /// <summary>
    /// The parameter is read once, when the object is built; afterwards the field is the value that
    /// counts, and it can still be changed.
    /// </summary>
    [Wire(0)] public int clubId = clubId;
}

public sealed class ClubMemberEntryResponsePacket : ClubJoinedResponsePacket;

[ApiPost("club/member/leave")]
public sealed partial class ClubLeaveRequestPacket : ApiRequest<ClubLeaveRequestPacket, ClubLeaveResponsePacket>
{
    /// <summary>
    /// Null unless the caller sets it, since this request takes no constructor arguments.
    /// </summary>
    [Wire(0)] public string? message;
}

public sealed partial class ClubLeaveResponsePacket : ApiResponsePacket, IHasTeamInfo
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("club/member/expulsion")]
public sealed partial class ClubMemberExpulsionRequestPacket(int teamId)
    : ApiRequest<ClubMemberExpulsionRequestPacket, ClubMemberExpulsionResponsePacket>
{
    [Wire(0)] public int teamId = teamId;
}

public sealed class ClubMemberExpulsionResponsePacket : ApiResponsePacket;

[ApiPost("club/member/leader/change")]
public sealed partial class ClubMemberLeaderChangeRequestPacket(int teamId)
    : ApiRequest<ClubMemberLeaderChangeRequestPacket, ClubMemberLeaderChangeResponsePacket>
{
    /// <summary>
    /// The team named here is the one the change is aimed at; the answer's teamInfo is a separate
    /// object.
    /// </summary>
    [Wire(0)] public int teamId = teamId;
}

public sealed partial class ClubMemberLeaderChangeResponsePacket : ApiResponsePacket, IHasTeamInfo
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("club/member/role/change")]
public sealed partial class ClubMemberRoleChangeRequestPacket(int teamId, eClubRoleChangeTypeCode clubRoleChangeTypeCode)
    : ApiRequest<ClubMemberRoleChangeRequestPacket, ClubMemberRoleChangeResponsePacket>
{
    [Wire(0)] public int teamId = teamId;
    /// <summary>
    /// Two ints stand side by side in this request, so the enum in the constructor is what stops a
    /// swapped argument order from compiling.
    /// </summary>
    [Wire(1)] public int roleChangeType = (int)clubRoleChangeTypeCode;
}

public sealed class ClubMemberRoleChangeResponsePacket : ApiResponsePacket;

[ApiPost("club/member/request/send")]
public sealed partial class ClubMemberRequestSendRequestPacket(int clubId, string message)
    : ApiRequest<ClubMemberRequestSendRequestPacket, ClubMemberRequestSendResponsePacket>
{
    [Wire(0)] public int clubId = clubId;
    [Wire(1)] public string message = message;
}

public sealed class ClubMemberRequestSendResponsePacket : ApiResponsePacket;

[ApiPost("club/member/request/reply")]
public sealed partial class ClubMemberRequestReplyRequestPacket(long sequenceId, eClubReplyCode replyCode)
    : ApiRequest<ClubMemberRequestReplyRequestPacket, ClubMemberRequestReplyResponsePacket>
{
    /// <summary>
    /// A long, unlike the int ids of teams and clubs; keep the width when storing it, or large
    /// values are cut off.
    /// </summary>
    [Wire(0)] public long sequenceId = sequenceId;
    [Wire(1)] public int reply = (int)replyCode;
}

public sealed partial class ClubMemberRequestReplyResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Carries the club without a team, which is why this answer neither derives from
    /// ClubJoinedResponsePacket nor bears IHasTeamInfo.
    /// </summary>
    [Wire(1)] public ClubInfoResponseEntity clubInfoResponseEntity = new();
}

[ApiPost("club/invite/send")]
public sealed partial class ClubInviteSendRequestPacket(int teamId)
    : ApiRequest<ClubInviteSendRequestPacket, ClubInviteSendResponsePacket>
{
    [Wire(0)] public int teamId = teamId;
}

public sealed class ClubInviteSendResponsePacket : ApiResponsePacket;

[ApiPost("club/invite/reply")]
public sealed partial class ClubInviteReplyRequestPacket(long sequenceId, int clubId, eClubReplyCode clubReplyCode)
    : ApiRequest<ClubInviteReplyRequestPacket, ClubInviteReplyResponsePacket>
{
    [Wire(0)] public long sequenceId = sequenceId;
    [Wire(1)] public int clubId = clubId;
    [Wire(2)] public int reply = (int)clubReplyCode;
}

/// <summary>
/// Empty because the club and the team come from the shared base, just as for a direct entry.
/// </summary>
public sealed class ClubInviteReplyResponsePacket : ClubJoinedResponsePacket;
