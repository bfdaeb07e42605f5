using System.Globalization;

namespace Kiv.Protocol;

[ApiPath("club/competition/info/{clubCompetitionScheduleId}")]
public sealed class ClubCompetitionInfoRequestPacket : ApiRequest<ClubCompetitionInfoRequestPacket, ClubCompetitionInfoResponsePacket>
{
    public string clubCompetitionScheduleId = "";

    public ClubCompetitionInfoRequestPacket()
    {
    }

    public ClubCompetitionInfoRequestPacket(int clubCompetitionScheduleId) =>
        this.clubCompetitionScheduleId = clubCompetitionScheduleId.ToString(CultureInfo.InvariantCulture);

    public static void Request(
        int clubCompetitionScheduleId,
        Action<ClubCompetitionInfoResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ClubCompetitionInfoRequestPacket(clubCompetitionScheduleId).Request(onSuccess, onError);
}

public sealed class ClubCompetitionInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubCompetitionInfoResponseEntity clubCompetitionInfo = new();
    [Wire(2)] public List<ClubCompetitionRecordResponseEntity> clubCompetitionRecordList = [];
    [Wire(3)] public ClubCompetitionRecordResponseEntity clubCompetitionRecord = new();
    [Wire(4)] public List<TeamClubCompetitionResponseEntity> teamClubCompetitionList = [];
    [Wire(5)] public List<ClubCompetitionRankingRewardResponseEntity> rewardList = [];
    [Wire(6)] public List<LeagueRankBonusResponseEntity> leagueRankBonusList = [];
    [Wire(7)] public string matchDescription = "";
    [Wire(8)] public string ruleDescription = "";
    [Wire(9)] public int matchType = -1;
    [Wire(10)] public int itemType = -1;
    [Wire(11)] public int point;
    [Wire(12)] public int drawPoint;

    public ClubCompetitionInfoResponseEntity ClubCompetitionInfo { get; private set; } = null!;
    public List<ClubCompetitionRecordResponseEntity> ClubCompetitionRecordList { get; private set; } = [];
    public ClubCompetitionRecordResponseEntity ClubCompetitionRecord { get; private set; } = null!;
    public List<TeamClubCompetitionResponseEntity> TeamClubCompetitionList { get; private set; } = [];
    public List<ClubCompetitionRankingRewardResponseEntity> RewardList { get; private set; } = [];
    public List<LeagueRankBonusResponseEntity> LeagueRankBonusList { get; private set; } = [];
    public string MatchDescription { get; private set; } = "";
    public string RuleDescription { get; private set; } = "";
    public eClubCompetitionMatchTypeCode MatchType { get; private set; }
    public eClubCompetitionItemTypeCode ItemType { get; private set; }
    public int Point { get; private set; }
    public int DrawPoint { get; private set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        ClubCompetitionInfo = clubCompetitionInfo.DeserializeOrDefault(header);
        ClubCompetitionRecordList = clubCompetitionRecordList.DeserializeOrDefault(header);
        ClubCompetitionRecord = clubCompetitionRecord.DeserializeOrDefault(header);
        TeamClubCompetitionList = teamClubCompetitionList.DeserializeOrDefault(header);
        RewardList = rewardList.DeserializeOrDefault(header);
        LeagueRankBonusList = leagueRankBonusList.DeserializeOrDefault(header);
        MatchDescription = matchDescription;
        RuleDescription = ruleDescription;
        MatchType = (eClubCompetitionMatchTypeCode)matchType;
        ItemType = (eClubCompetitionItemTypeCode)itemType;
        Point = point;
        DrawPoint = drawPoint;
    }
}

/// <summary>The rewards for a band of ranks; an end of -1 is open.</summary>
public sealed class ClubCompetitionRankingRewardResponseEntity : IResponsePacket
{
    [Wire(0)] public int startRanking;
    [Wire(1)] public int endRanking;
    [Wire(2)] public List<RewardResponseEntity> rewardList = [];

    public int StartRanking { get; private set; }
    public int EndRanking { get; private set; }
    public List<RewardResponseEntity> RewardList { get; private set; } = [];

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        StartRanking = startRanking;
        EndRanking = endRanking;
        RewardList = rewardList.DeserializeOrDefault(header);
    }
}
