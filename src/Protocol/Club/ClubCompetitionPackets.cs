/*
 * Pairs the GET request for a competition's details with its response. The caller passes the
 * schedule id as an int, the request keeps it as text for the route, and the answer's nested
 * entities and lists start out empty but not null.
 */
using System.Globalization;

namespace Kiv.Protocol;

[ApiGet("club/competition/info/{clubCompetitionScheduleId}")]
public sealed class ClubCompetitionInfoRequestPacket(int clubCompetitionScheduleId)
    : ApiRequest<ClubCompetitionInfoRequestPacket, ClubCompetitionInfoResponsePacket>
{
    /// <summary>
    /// The name must match the placeholder in the route above. On the right, the name means the
    /// constructor parameter, not this field.
    /// </summary>
    public string clubCompetitionScheduleId = clubCompetitionScheduleId.ToString(CultureInfo.InvariantCulture);
}

public sealed partial class ClubCompetitionInfoResponsePacket : ApiResponsePacket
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
    /// <summary>
    /// Like matchType it begins at -1, while point and drawPoint begin at 0, where unset and zero
    /// look alike.
    /// </summary>
    [Wire(10)] public int itemType = -1;
    [Wire(11)] public int point;
    [Wire(12)] public int drawPoint;

    public eClubCompetitionMatchTypeCode MatchType => (eClubCompetitionMatchTypeCode)matchType;
    public eClubCompetitionItemTypeCode ItemType => (eClubCompetitionItemTypeCode)itemType;
}
