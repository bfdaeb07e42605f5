namespace Kiv.Protocol;

[ApiPath("club/member/entry")]
public sealed class ClubMemberEntryRequestPacket : ApiRequest<ClubMemberEntryRequestPacket, ClubMemberEntryResponsePacket>
{
    [Wire(0)] public int clubId;

    public ClubMemberEntryRequestPacket()
    {
    }

    public ClubMemberEntryRequestPacket(int clubId) => this.clubId = clubId;

    public override bool usePostMethod => true;
}

public sealed class ClubMemberEntryResponsePacket : ApiResponsePacket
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

[ApiPath("club/member/leave")]
public sealed class ClubLeaveRequestPacket : ApiRequest<ClubLeaveRequestPacket, ClubLeaveResponsePacket>
{
    [Wire(0)] public string? message;

    public override bool usePostMethod => true;
}

public sealed class ClubLeaveResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();

    public TeamInfoResponseEntity TeamInfo => teamInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
    }
}

[ApiPath("club/member/expulsion")]
public sealed class ClubMemberExpulsionRequestPacket : ApiRequest<ClubMemberExpulsionRequestPacket, ClubMemberExpulsionResponsePacket>
{
    [Wire(0)] public int teamId;

    public ClubMemberExpulsionRequestPacket()
    {
    }

    public ClubMemberExpulsionRequestPacket(int teamId) => this.teamId = teamId;

    public override bool usePostMethod => true;
}

public sealed class ClubMemberExpulsionResponsePacket : ApiResponsePacket;

[ApiPath("club/member/leader/change")]
public sealed class ClubMemberLeaderChangeRequestPacket
    : ApiRequest<ClubMemberLeaderChangeRequestPacket, ClubMemberLeaderChangeResponsePacket>
{
    [Wire(0)] public int teamId;

    public ClubMemberLeaderChangeRequestPacket()
    {
    }

    public ClubMemberLeaderChangeRequestPacket(int teamId) => this.teamId = teamId;

    public override bool usePostMethod => true;
}

public sealed class ClubMemberLeaderChangeResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();

    public TeamInfoResponseEntity TeamInfo => teamInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
    }
}

[ApiPath("club/member/role/change")]
public sealed class ClubMemberRoleChangeRequestPacket : ApiRequest<ClubMemberRoleChangeRequestPacket, ClubMemberRoleChangeResponsePacket>
{
    [Wire(0)] public int teamId;
    [Wire(1)] public int roleChangeType;

    public ClubMemberRoleChangeRequestPacket()
    {
    }

    public ClubMemberRoleChangeRequestPacket(int teamId, eClubRoleChangeTypeCode clubRoleChangeTypeCode) =>
        (this.teamId, roleChangeType) = (teamId, (int)clubRoleChangeTypeCode);

    public override bool usePostMethod => true;
}

public sealed class ClubMemberRoleChangeResponsePacket : ApiResponsePacket;
