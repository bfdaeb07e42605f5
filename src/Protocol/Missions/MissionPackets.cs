/*
 * Carries the four mission calls: listing missions, checking one, achieving one and taking its
 * reward. The three calls that act on a mission name it by missionId and season together. All four
 * answers bring the normal, season and club lists, so a caller can refresh its view from whichever
 * answer came last.
 */
namespace Kiv.Protocol;

/// <summary>
/// Has no fields, as the list request takes no arguments.
/// </summary>
[ApiGet("mission/list")]
public sealed class MissionListRequestPacket : ApiRequest<MissionListRequestPacket, MissionListResponsePacket>;

public sealed partial class MissionListResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Normal and season missions share one record type, so only the list they came in tells them
    /// apart.
    /// </summary>
    [Wire(1)] public List<MissionResponseEntity> normalMissionList = [];
    [Wire(2)] public List<MissionResponseEntity> seasonMissionList = [];
    [Wire(3)] public List<ClubMissionResponseEntity> clubMissionList = [];
}

[ApiPost("mission/check")]
public sealed class MissionCheckRequestPacket(int missionId, int season)
    : ApiRequest<MissionCheckRequestPacket, MissionCheckResponsePacket>
{
    /// <summary>
    /// Starts from the constructor parameter of the same name, but stays a public field that can be
    /// changed before sending.
    /// </summary>
    [Wire(0)] public int missionId = missionId;
    [Wire(1)] public int season = season;
}

public sealed partial class MissionCheckResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<MissionResponseEntity> normalMissionList = [];
    [Wire(2)] public List<MissionResponseEntity> seasonMissionList = [];
    /// <summary>
    /// Club missions have their own record type, with a start and an end time.
    /// </summary>
    [Wire(3)] public List<ClubMissionResponseEntity> clubMissionList = [];
}

[ApiPost("mission/achieve")]
public sealed class MissionAchieveRequestPacket(int missionId, int season)
    : ApiRequest<MissionAchieveRequestPacket, MissionAchieveResponsePacket>
{
    [Wire(0)] public int missionId = missionId;
    [Wire(1)] public int season = season;
}

public sealed partial class MissionAchieveResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<MissionResponseEntity> normalMissionList = [];
    [Wire(2)] public List<MissionResponseEntity> seasonMissionList = [];
    [Wire(3)] public List<ClubMissionResponseEntity> clubMissionList = [];
}

[ApiPost("mission/reward")]
public sealed class MissionRewardRequestPacket(int missionId, int season)
    : ApiRequest<MissionRewardRequestPacket, MissionRewardResponsePacket>
{
    [Wire(0)] public int missionId = missionId;
    [Wire(1)] public int season = season;
}

public sealed partial class MissionRewardResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public AcquirePackResponseEntity acquirePack = new();
    [Wire(3)] public List<AcquirePackDetailResponseEntity> acquirePackDetailList = [];
    /// <summary>
    /// The mission lists sit at 4 to 6 here, after the reward data, not at 1 to 3 as in the other
    /// answers.
    /// </summary>
    [Wire(4)] public List<MissionResponseEntity> normalMissionList = [];
    [Wire(5)] public List<MissionResponseEntity> seasonMissionList = [];
    [Wire(6)] public List<ClubMissionResponseEntity> clubMissionList = [];
    [Wire(7)] public int agentPoint;
    [Wire(8)] public int trophy;
    [Wire(9)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(10)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(11)] public List<TeamEmblemResponseEntity> freeTeamEmblemList = [];
    [Wire(12)] public List<TeamEmblemResponseEntity> specialTeamEmblemList = [];
}
