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

    public ClubCompetitionInfoResponseEntity ClubCompetitionInfo => clubCompetitionInfo;
    public List<ClubCompetitionRecordResponseEntity> ClubCompetitionRecordList => clubCompetitionRecordList;
    public ClubCompetitionRecordResponseEntity ClubCompetitionRecord => clubCompetitionRecord;
    public List<TeamClubCompetitionResponseEntity> TeamClubCompetitionList => teamClubCompetitionList;
    public List<ClubCompetitionRankingRewardResponseEntity> RewardList => rewardList;
    public List<LeagueRankBonusResponseEntity> LeagueRankBonusList => leagueRankBonusList;
    public string MatchDescription => matchDescription;
    public string RuleDescription => ruleDescription;
    public eClubCompetitionMatchTypeCode MatchType => (eClubCompetitionMatchTypeCode)matchType;
    public eClubCompetitionItemTypeCode ItemType => (eClubCompetitionItemTypeCode)itemType;
    public int Point => point;
    public int DrawPoint => drawPoint;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        clubCompetitionInfo.DeserializeOrDefault(header);
        clubCompetitionRecordList.DeserializeOrDefault(header);
        clubCompetitionRecord.DeserializeOrDefault(header);
        teamClubCompetitionList.DeserializeOrDefault(header);
        rewardList.DeserializeOrDefault(header);
        leagueRankBonusList.DeserializeOrDefault(header);
    }
}
