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

    public static void Request(
        int clubId, Action<ClubMemberEntryResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ClubMemberEntryRequestPacket(clubId).Request(onSuccess, onError);
}

public sealed class ClubMemberEntryResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubInfoResponseEntity clubInfo = new();
    [Wire(2)] public TeamInfoResponseEntity teamInfo = new();

    public ClubInfoResponseEntity ClubInfo { get; private set; } = null!;
    public TeamInfoResponseEntity TeamInfo { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        ClubInfo = clubInfo.DeserializeOrDefault(header);
        TeamInfo = teamInfo.DeserializeOrDefault(header);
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

    public TeamInfoResponseEntity TeamInfo { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        TeamInfo = teamInfo.DeserializeOrDefault(header);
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

    public static void Request(
        int teamId, Action<ClubMemberExpulsionResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ClubMemberExpulsionRequestPacket(teamId).Request(onSuccess, onError);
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

    public static void Request(
        int teamId, Action<ClubMemberLeaderChangeResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ClubMemberLeaderChangeRequestPacket(teamId).Request(onSuccess, onError);
}

public sealed class ClubMemberLeaderChangeResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();

    public TeamInfoResponseEntity TeamInfo { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        TeamInfo = teamInfo.DeserializeOrDefault(header);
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

    public static void Request(
        int teamId, eClubRoleChangeTypeCode clubRoleChangeTypeCode,
        Action<ClubMemberRoleChangeResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ClubMemberRoleChangeRequestPacket(teamId, clubRoleChangeTypeCode).Request(onSuccess, onError);
}

public sealed class ClubMemberRoleChangeResponsePacket : ApiResponsePacket;

/// <summary>A member: the team's profile with league rank and ranking.</summary>
public sealed class ClubMemberResponseEntity : TeamProfileResponseEntity
{
    [Wire(10)] public int leagueRank;
    [Wire(11)] public int ranking;
    [Wire(12)] public int rankingSwing;

    public eLeagueRankCode LeagueRankCode { get; private set; }
    public int Ranking { get; private set; }
    public eRankingSwingCode RankingSwingCode { get; private set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        LeagueRankCode = (eLeagueRankCode)leagueRank;
        Ranking = ranking;
        RankingSwingCode = (eRankingSwingCode)rankingSwing;
    }
}
