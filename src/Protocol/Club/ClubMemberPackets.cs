/*
 * Holds the calls that change who belongs to a club and in which role: entry, leave, expulsion,
 * change of leader and change of role. Constructors copy their arguments into numbered fields, and
 * the responses return the team or club data that the call may have changed, or nothing beyond the
 * base packet.
 */
namespace Kiv.Protocol;

[ApiPost("club/member/entry")]
public sealed class ClubMemberEntryRequestPacket(int clubId)
    : ApiRequest<ClubMemberEntryRequestPacket, ClubMemberEntryResponsePacket>
{
    [Wire(0)] public int clubId = clubId;
}

public sealed partial class ClubMemberEntryResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubInfoResponseEntity clubInfo = new();
    [Wire(2)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("club/member/leave")]
public sealed class ClubLeaveRequestPacket : ApiRequest<ClubLeaveRequestPacket, ClubLeaveResponsePacket>
{
    /// <summary>
    /// Has no constructor parameter: it stays null unless the caller sets it after construction or
    /// in an object initializer.
    /// </summary>
    [Wire(0)] public string? message;
}

public sealed partial class ClubLeaveResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("club/member/expulsion")]
public sealed class ClubMemberExpulsionRequestPacket(int teamId)
    : ApiRequest<ClubMemberExpulsionRequestPacket, ClubMemberExpulsionResponsePacket>
{
    [Wire(0)] public int teamId = teamId;
}

/// <summary>
/// Brings back no member list, so a caller that shows one has to update or reload it by itself.
/// </summary>
public sealed class ClubMemberExpulsionResponsePacket : ApiResponsePacket;

[ApiPost("club/member/leader/change")]
public sealed class ClubMemberLeaderChangeRequestPacket(int teamId)
    : ApiRequest<ClubMemberLeaderChangeRequestPacket, ClubMemberLeaderChangeResponsePacket>
{
    [Wire(0)] public int teamId = teamId;
}

public sealed partial class ClubMemberLeaderChangeResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("club/member/role/change")]
public sealed class ClubMemberRoleChangeRequestPacket(int teamId, eClubRoleChangeTypeCode clubRoleChangeTypeCode)
    : ApiRequest<ClubMemberRoleChangeRequestPacket, ClubMemberRoleChangeResponsePacket>
{
    [Wire(0)] public int teamId = teamId;
    /// <summary>
    /// Stored as a number; the enum type exists just at the constructor, where it keeps callers
    /// from passing an arbitrary int by mistake.
    /// </summary>
    [Wire(1)] public int roleChangeType = (int)clubRoleChangeTypeCode;
}

public sealed class ClubMemberRoleChangeResponsePacket : ApiResponsePacket;
