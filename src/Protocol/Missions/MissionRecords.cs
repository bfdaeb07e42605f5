/*
 * Describes missions as received and as shown. MissionResponseEntity and ClubMissionResponseEntity
 * keep raw numbers and convert them on read, while MissionCommonEntity gives lists and dialogs one
 * shape for both. Its Set overloads copy a record's values and remember the record itself, so a
 * Set call must come before the entity has anything to show.
 */
namespace Kiv.Protocol;

public sealed partial class MissionResponseEntity : ResponseEntity
{
    [Wire(0)] public int missionId;
    [Wire(1)] public int season;
    [Wire(2)] public int teamMissionStatus;
    [Wire(3)] public int progress;
    [Wire(4)] public int target;
    [Wire(5)] public string name = "";
    [Wire(6)] public string description = "";
    [Wire(7)] public List<RewardResponseEntity> rewardList = [];
    [Wire(8)] public string url = "";
    /// <summary>
    /// Not copied into MissionCommonEntity, so a view has to reach it through the
    /// MissionResponseEntity kept there.
    /// </summary>
    [Wire(9)] public string scheme = "";
    [Wire(10)] public int missionTargetKind;

    /// <summary>
    /// Casts without a check, so an unknown status number passes through as an unnamed enum value.
    /// </summary>
    public eTeamMissionStatusCode TeamMissionStatusCode => (eTeamMissionStatusCode)teamMissionStatus;
    public eMissionTargetKindCode MissionTargetKindCode => (eMissionTargetKindCode)missionTargetKind;
}

public sealed partial class ClubMissionResponseEntity : ResponseEntity
{
    [Wire(0)] public int missionId;
    [Wire(1)] public int season;
    [Wire(2)] public int teamMissionStatus;
    [Wire(3)] public int progress;
    [Wire(4)] public int target;
    [Wire(5)] public string name = "";
    [Wire(6)] public string description = "";
    [Wire(7)] public List<RewardResponseEntity> rewardList = [];
    [Wire(8)] public long startTime;
    [Wire(9)] public long endTime;
    [Wire(10)] public int missionTargetKind;

    public eTeamMissionStatusCode TeamMissionStatusCode => (eTeamMissionStatusCode)teamMissionStatus;
    /// <summary>
    /// Converted anew on each read from the raw startTime.
    /// </summary>
    public DateTime StartDateTime => ApiTimeUtil.ToDateTime(startTime);
    public DateTime EndDateTime => ApiTimeUtil.ToDateTime(endTime);
    public eMissionTargetKindCode MissionTargetKindCode => (eMissionTargetKindCode)missionTargetKind;
}

/// <summary>One mission of any kind, as the lists and dialogs show it. It never travels.</summary>
public sealed class MissionCommonEntity
{
    public eMissionType MissionType = eMissionType.Default;
    /// <summary>
    /// -1 marks a value not set yet, which keeps it distinct from a real 0 in Progress.
    /// </summary>
    public int MissionId = -1;
    public int Season = -1;
    public eTeamMissionStatusCode TeamMissionStatusCode = eTeamMissionStatusCode.INVALID;
    public int Progress = -1;
    public int Target = -1;
    public string Name = "";
    public string Description = "";
    /// <summary>
    /// Null until Set has run, unlike the strings, which start empty.
    /// </summary>
    public List<RewardResponseEntity>? RewardList;
    public eMissionTargetKindCode MissionTargetKindCode = eMissionTargetKindCode.INVALID;
    public string Url = "";

    /// <summary>The record shown, if it is a normal or season mission.</summary>
    public MissionResponseEntity? MissionResponseEntity { get; private set; }

    /// <summary>The record shown, if it is a club mission.</summary>
    public ClubMissionResponseEntity? ClubMissionResponseEntity { get; private set; }

    /// <summary>
    /// The caller supplies missionType because the record does not say whether it is a normal or a
    /// season mission. The values are a snapshot: later changes to res show only after another Set.
    /// </summary>
    public void Set(MissionResponseEntity res, eMissionType missionType)
    {
        (MissionResponseEntity, ClubMissionResponseEntity) = (res, null);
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
        Url = res.Url;
    }

    /// <summary>
    /// Clears the other record, so at most one of the two is non-null and can be tested to learn
    /// the kind.
    /// </summary>
    public void Set(ClubMissionResponseEntity res, eMissionType missionType)
    {
        (MissionResponseEntity, ClubMissionResponseEntity) = (null, res);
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
        // A club mission has no url. Without this reset, an entity reused after a normal mission
        // would keep the old link.
        Url = "";
    }
}
