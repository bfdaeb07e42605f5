/*
 * Asks for the state of the friend invitation and its rewards, and reports the team that invited
 * this one. The info request takes no input; its answer holds the link, the texts and a list of
 * rewards by invited friend count. Status and reward kinds arrive as plain numbers, and read-only
 * properties turn them into enums on each read.
 */
namespace Kiv.Protocol;

[ApiGet("invite/friend/info")]
public sealed partial class InviteFriendInfoRequestPacket : ApiRequest<InviteFriendInfoRequestPacket, InviteFriendInfoResponsePacket>;

/// <summary>The invitation link, and what the next and all further invited friends earn.</summary>
public sealed partial class InviteFriendInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int status;
    [Wire(2)] public string url = "";
    [Wire(3)] public int parentInviteFriendRewardKind;
    [Wire(4)] public string parentRewardTitle = "";
    [Wire(5)] public string parentRewardBody = "";
    [Wire(6)] public string description = "";
    [Wire(7)] public List<InviteFriendParentRewardResponseEntity> inviteFriendParentRewardList = [];
    [Wire(8)] public int inviteFriendCount;
    [Wire(9)] public int inviteFriendParentRewardLimit; // no more rewards from this count on

    /// <summary>
    /// The cast does not check that the number names a member, so an unknown status comes through
    /// as an unnamed enum value.
    /// </summary>
    public eInviteFriendEnableStatusCode InviteFriendEnableStatusCode => (eInviteFriendEnableStatusCode)status;
    public eInviteFriendRewardKindCode ParentInviteFriendRewardKindCode => (eInviteFriendRewardKindCode)parentInviteFriendRewardKind;
}

[ApiPost("invite/friend/update")]
public sealed partial class InviteFriendUpdateRequestPacket(int parentTeamId = -1)
    : ApiRequest<InviteFriendUpdateRequestPacket, InviteFriendUpdateResponsePacket>
{
    /// <summary>
    /// Sent as -1 when the caller passes no team.
    /// </summary>
    [Wire(0)] public int parentTeamId = parentTeamId;
}

public sealed class InviteFriendUpdateResponsePacket : ApiResponsePacket;

public sealed partial class InviteFriendParentRewardResponseEntity : ResponseEntity
{
    [Wire(0)] public int inviteFriendCount;
    [Wire(1)] public int inviteFriendRewardKind;
    [Wire(2)] public string rewardTitle = "";
    [Wire(3)] public string rewardBody = "";

    public eInviteFriendRewardKindCode InviteFriendRewardKindCode => (eInviteFriendRewardKindCode)inviteFriendRewardKind;
}
