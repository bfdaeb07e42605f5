/*
 * Carries the mission calls and the records behind the mission lists. Check, achieve and reward
 * requests derive from MissionRequest, which sends a mission id and a season, and every answer
 * brings the three mission lists back, reachable in one way through IHasMissionLists. Normal and
 * season missions share a record type and club missions have another, both on top of
 * MissionEntity. MissionCommonEntity.Set flattens either kind into one object for display.
 */
namespace Kiv.Protocol;

/// <summary>All missions as they stand now.</summary>
public interface IHasMissionLists
{
    ApiResponseInfoEntity Info { get; }
    List<MissionResponseEntity> NormalMissionList { get; }
    List<MissionResponseEntity> SeasonMissionList { get; }
    List<ClubMissionResponseEntity> ClubMissionList { get; }
}

public abstract partial class MissionListsResponsePacket : ApiResponsePacket, IHasMissionLists
{
    /// <summary>
    /// Keys 1 to 3 are taken for every answer derived from here, so a field added in one of them
    /// must start at 4.
    /// </summary>
    [Wire(1)] public List<MissionResponseEntity> normalMissionList = [];
    [Wire(2)] public List<MissionResponseEntity> seasonMissionList = [];
    [Wire(3)] public List<ClubMissionResponseEntity> clubMissionList = [];
}

[ApiGet("mission/list")]
public sealed partial class MissionListRequestPacket : ApiRequest<MissionListRequestPacket, MissionListResponsePacket>;

public sealed class MissionListResponsePacket : MissionListsResponsePacket;

/// <summary>Does something with one mission.</summary>
public abstract class MissionRequest<TRequest, TResponse>(int missionId, int season) : ApiRequest<TRequest, TResponse>
    where TRequest : ApiRequest<TRequest, TResponse>
    where TResponse : ApiResponsePacket, new()
{
    [Wire(0)] public int missionId = missionId;
    [Wire(1)] public int season = season;
}

[ApiPost("mission/check")]
public sealed partial class MissionCheckRequestPacket(int missionId, int season)
    : MissionRequest<MissionCheckRequestPacket, MissionCheckResponsePacket>(missionId, season);

public sealed class MissionCheckResponsePacket : MissionListsResponsePacket;

[ApiPost("mission/achieve")]
public sealed partial class MissionAchieveRequestPacket(int missionId, int season)
    : MissionRequest<MissionAchieveRequestPacket, MissionAchieveResponsePacket>(missionId, season);

public sealed class MissionAchieveResponsePacket : MissionListsResponsePacket;

[ApiPost("mission/reward")]
public sealed partial class MissionRewardRequestPacket(int missionId, int season)
    : MissionRequest<MissionRewardRequestPacket, MissionRewardResponsePacket>(missionId, season);

public sealed partial class MissionRewardResponsePacket : ApiResponsePacket, IHasMissionLists, IHasTeamAccount, IHasTeamRewards
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public AcquirePackResponseEntity acquirePack = new();
    [Wire(3)] public List<AcquirePackDetailResponseEntity> acquirePackDetailList = [];
    /// <summary>
    /// The three lists travel under keys 4 to 6 here, but under 1 to 3 in
    /// MissionListsResponsePacket. Deriving from that base would bring in the wrong keys, so this
    /// packet implements IHasMissionLists itself.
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

/// <summary>What missions of all kinds say.</summary>
public abstract partial class MissionEntity : ResponseEntity
{
    [Wire(0)] public int missionId;
    [Wire(1)] public int season;
    [Wire(2)] public int teamMissionStatus;
    [Wire(3)] public int progress;
    [Wire(4)] public int target;
    [Wire(5)] public string name = "";
    [Wire(6)] public string description = "";
    [Wire(7)] public List<RewardResponseEntity> rewardList = [];
    /// <summary>
    /// The key jumps from 7 to 10 because both derived records use 8 and 9 for fields of their own.
    /// The next shared field must take 11 or higher.
    /// </summary>
    [Wire(10)] public int missionTargetKind;

    public eTeamMissionStatusCode TeamMissionStatusCode => (eTeamMissionStatusCode)teamMissionStatus;
    public eMissionTargetKindCode MissionTargetKindCode => (eMissionTargetKindCode)missionTargetKind;
}

public sealed partial class MissionResponseEntity : MissionEntity
{
    /// <summary>
    /// Key 8 is a text here and a start time in a club mission, so the data makes sense only when
    /// read as the right record type.
    /// </summary>
    [Wire(8)] public string url = "";
    [Wire(9)] public string scheme = "";
}

public sealed partial class ClubMissionResponseEntity : MissionEntity
{
    [Wire(8)] public long startTime;
    [Wire(9)] public long endTime;

    public DateTime StartDateTime => ApiTimeUtil.ToDateTime(startTime);
    public DateTime EndDateTime => ApiTimeUtil.ToDateTime(endTime);
}

/// <summary>One mission of any kind, as the lists and dialogs show it. It never travels.</summary>
public sealed class MissionCommonEntity
{
    public eMissionType MissionType = eMissionType.Default;
    /// <summary>
    /// The defaults of -1 and INVALID mark an entity that Set has not filled yet; a 0 could be
    /// mistaken for real progress.
    /// </summary>
    public int MissionId = -1;
    public int Season = -1;
    public eTeamMissionStatusCode TeamMissionStatusCode = eTeamMissionStatusCode.INVALID;
    public int Progress = -1;
    public int Target = -1;
    public string Name = "";
    public string Description = "";
    public List<RewardResponseEntity>? RewardList;
    public eMissionTargetKindCode MissionTargetKindCode = eMissionTargetKindCode.INVALID;
    public string Url = "";

    /// <summary>The record shown, if it is a normal or season mission.</summary>
    public MissionResponseEntity? MissionResponseEntity { get; private set; }

    /// <summary>The record shown, if it is a club mission.</summary>
    public ClubMissionResponseEntity? ClubMissionResponseEntity { get; private set; }

    /// <summary>
    /// Overwrites every field, so one object can be used again for another mission without
    /// leftovers. res must not be null: the two casts accept null, but reading res.MissionId
    /// throws. The caller has to give missionType, since normal and season missions are both
    /// MissionResponseEntity and the record's class cannot tell them apart.
    /// </summary>
    public void Set(MissionEntity res, eMissionType missionType)
    {
        // At most one of these two casts gives a value. When a club mission follows a season
        // mission, MissionResponseEntity goes back to null and ClubMissionResponseEntity holds the
        // record.
        MissionResponseEntity = res as MissionResponseEntity;
        ClubMissionResponseEntity = res as ClubMissionResponseEntity;
        MissionType = missionType;
        MissionId = res.MissionId;
        Season = res.Season;
        TeamMissionStatusCode = res.TeamMissionStatusCode;
        Progress = res.Progress;
        Target = res.Target;
        Name = res.Name;
        Description = res.Description;
        RewardList = res.RewardList;
        MissionTargetKindCode = res.MissionTargetKindCode;
        // Club missions have no url and get an empty string. This reads the property set at the
        // top of the method, so that cast has to come first.
        Url = MissionResponseEntity?.Url ?? "";
    }
}
