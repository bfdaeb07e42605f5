/*
 * Asks for one club competition and holds the answer. The request is built from an integer
 * schedule id, kept as text under the name of the route's placeholder. The response gathers the
 * schedule, the ranking rows, the member teams' contributions, the rewards and the rule texts.
 * Codes and times stay in fields as raw numbers, and the properties convert them anew on each
 * read, so the fields are the single stored state.
 */
using System.Globalization;

namespace Kiv.Protocol;

[ApiGet("club/competition/info/{clubCompetitionScheduleId}")]
public sealed partial class ClubCompetitionInfoRequestPacket(int clubCompetitionScheduleId)
    : ApiRequest<ClubCompetitionInfoRequestPacket, ClubCompetitionInfoResponsePacket>
{
    /// <summary>
    /// Bears the exact name of the route's placeholder and no Wire number; renaming one means
    /// renaming the other. The invariant culture keeps the minus sign, the part of a plain int's
    /// text that a culture can alter, the same on all devices.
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
    /// <summary>
    /// Starts at -1, so a value that was not filled in differs from a code of 0.
    /// </summary>
    [Wire(9)] public int matchType = -1;
    [Wire(10)] public int itemType = -1;
    [Wire(11)] public int point;
    [Wire(12)] public int drawPoint;

    /// <summary>
    /// The cast is unchecked: a number without a named member converts without an exception, so a
    /// switch on it needs a default branch.
    /// </summary>
    public eClubCompetitionMatchTypeCode MatchType => (eClubCompetitionMatchTypeCode)matchType;
    public eClubCompetitionItemTypeCode ItemType => (eClubCompetitionItemTypeCode)itemType;
}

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

/// <summary>
/// Adds no fields; the layout of the band comes whole from RankingBandResponseEntity, so a change
/// there also changes this reward row.
/// </summary>
public sealed class ClubCompetitionRankingRewardResponseEntity : RankingBandResponseEntity;

/// <summary>What one member team contributed; points of -1 take no part.</summary>
public sealed partial class TeamClubCompetitionResponseEntity : ResponseEntity
{
    [Wire(0)] public int teamId;
    [Wire(1)] public string teamName = "";
    [Wire(2)] public int teamEmblemId;
    [Wire(3)] public int ranking;
    [Wire(4)] public int point;
}
