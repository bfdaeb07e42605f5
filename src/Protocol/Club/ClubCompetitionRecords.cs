namespace Kiv.Protocol;

/// <summary>The schedule of a club competition.</summary>
public sealed class ClubCompetitionInfoResponseEntity : ResponseEntity
{
    [Wire(0)] public int clubCompetitionScheduleId;
    [Wire(1)] public string clubCompetitionName = "";
    [Wire(2)] public long aggregationStartTime;
    [Wire(3)] public long aggregationEndTime;
    [Wire(4)] public long endTime;

    public int ClubCompetionScheduleId => clubCompetitionScheduleId;
    public string ClubCompetitionName => clubCompetitionName;
    public DateTime AggregationStartDate => ApiTimeUtil.ToDateTime(aggregationStartTime);
    public DateTime AggregationEndDate => ApiTimeUtil.ToDateTime(aggregationEndTime);
    public DateTime EndDate => ApiTimeUtil.ToDateTime(endTime);
}

/// <summary>A club's row in the ranking. A club that takes no part has id and points of -1.</summary>
public sealed class ClubCompetitionRecordResponseEntity : ResponseEntity
{
    [Wire(0)] public int clubId;
    [Wire(1)] public string clubName = "";
    [Wire(2)] public int ranking;
    [Wire(3)] public int point;
    [Wire(4)] public int memberCount;

    public int ClubId => clubId;
    public string ClubName => clubName;
    public int Ranking => ranking;
    public int Point => point;
    public int MemberCount => memberCount;
}

/// <summary>The rewards for a band of ranks; an end of -1 is open.</summary>
public sealed class ClubCompetitionRankingRewardResponseEntity : ResponseEntity
{
    [Wire(0)] public int startRanking;
    [Wire(1)] public int endRanking;
    [Wire(2)] public List<RewardResponseEntity> rewardList = [];

    public int StartRanking => startRanking;
    public int EndRanking => endRanking;
    public List<RewardResponseEntity> RewardList => rewardList;

    public override void OnAfterDeserialize(ApiResponseMeta header) => rewardList.DeserializeOrDefault(header);
}

/// <summary>What one member team contributed; points of -1 take no part.</summary>
public sealed class TeamClubCompetitionResponseEntity : ResponseEntity
{
    [Wire(0)] public int teamId;
    [Wire(1)] public string teamName = "";
    [Wire(2)] public int teamEmblemId;
    [Wire(3)] public int ranking;
    [Wire(4)] public int point;

    public int TeamId => teamId;
    public string TeamName => teamName;
    public int TeamEmblemId => teamEmblemId;
    public int Ranking => ranking;
    public int Point => point;
}
