namespace Kiv.Protocol;

/// <summary>The schedule of a club competition.</summary>
public sealed partial class ClubCompetitionInfoResponseEntity : ResponseEntity
{
    [Wire(0)] public int clubCompetitionScheduleId;
    [Wire(1)] public string clubCompetitionName = "";
    [Wire(2)] public long aggregationStartTime;
    [Wire(3)] public long aggregationEndTime;
    [Wire(4)] public long endTime;

    public int ClubCompetionScheduleId => clubCompetitionScheduleId;
    public DateTime AggregationStartDate => ApiTimeUtil.ToDateTime(aggregationStartTime);
    public DateTime AggregationEndDate => ApiTimeUtil.ToDateTime(aggregationEndTime);
    public DateTime EndDate => ApiTimeUtil.ToDateTime(endTime);
}

/// <summary>A club's row in the ranking. A club that takes no part has id and points of -1.</summary>
public sealed partial class ClubCompetitionRecordResponseEntity : ResponseEntity
{
    [Wire(0)] public int clubId;
    [Wire(1)] public string clubName = "";
    [Wire(2)] public int ranking;
    [Wire(3)] public int point;
    [Wire(4)] public int memberCount;
}

/// <summary>The rewards for a band of ranks; an end of -1 is open.</summary>
public sealed partial class ClubCompetitionRankingRewardResponseEntity : ResponseEntity
{
    [Wire(0)] public int startRanking;
    [Wire(1)] public int endRanking;
    [Wire(2)] public List<RewardResponseEntity> rewardList = [];
}

/// <summary>What one member team contributed; points of -1 take no part.</summary>
public sealed partial class TeamClubCompetitionResponseEntity : ResponseEntity
{
    [Wire(0)] public int teamId;
    [Wire(1)] public string teamName = "";
    [Wire(2)] public int teamEmblemId;
    [Wire(3)] public int ranking;
    [Wire(4)] public int point;
}
