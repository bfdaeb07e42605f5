namespace Kiv.Protocol;

/// <summary>The schedule of a club competition.</summary>
public sealed class ClubCompetitionInfoResponseEntity : IResponsePacket
{
    [Wire(0)] public int clubCompetitionScheduleId;
    [Wire(1)] public string clubCompetitionName = "";
    [Wire(2)] public long aggregationStartTime;
    [Wire(3)] public long aggregationEndTime;
    [Wire(4)] public long endTime;

    public int ClubCompetionScheduleId { get; private set; }
    public string ClubCompetitionName { get; private set; } = "";
    public DateTime AggregationStartDate { get; private set; }
    public DateTime AggregationEndDate { get; private set; }
    public DateTime EndDate { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        ClubCompetionScheduleId = clubCompetitionScheduleId;
        ClubCompetitionName = clubCompetitionName;
        AggregationStartDate = ApiTimeUtil.ToDateTime(aggregationStartTime);
        AggregationEndDate = ApiTimeUtil.ToDateTime(aggregationEndTime);
        EndDate = ApiTimeUtil.ToDateTime(endTime);
    }
}

/// <summary>A club's row in the ranking. A club that takes no part has id and points of -1.</summary>
public sealed class ClubCompetitionRecordResponseEntity : IResponsePacket
{
    [Wire(0)] public int clubId;
    [Wire(1)] public string clubName = "";
    [Wire(2)] public int ranking;
    [Wire(3)] public int point;
    [Wire(4)] public int memberCount;

    public int ClubId { get; private set; }
    public string ClubName { get; private set; } = "";
    public int Ranking { get; private set; }
    public int Point { get; private set; }
    public int MemberCount { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        ClubId = clubId;
        ClubName = clubName;
        Ranking = ranking;
        Point = point;
        MemberCount = memberCount;
    }
}

/// <summary>What one member team contributed; points of -1 take no part.</summary>
public sealed class TeamClubCompetitionResponseEntity : IResponsePacket
{
    [Wire(0)] public int teamId;
    [Wire(1)] public string teamName = "";
    [Wire(2)] public int teamEmblemId;
    [Wire(3)] public int ranking;
    [Wire(4)] public int point;

    public int TeamId { get; private set; }
    public string TeamName { get; private set; } = "";
    public int TeamEmblemId { get; private set; }
    public int Ranking { get; private set; }
    public int Point { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        TeamId = teamId;
        TeamName = teamName;
        TeamEmblemId = teamEmblemId;
        Ranking = ranking;
        Point = point;
    }
}
