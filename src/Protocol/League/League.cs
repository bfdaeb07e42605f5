/*
 * Carries the regular league: the request for a team's league, the request for one series, and the
 * records that the answers are built from. A RegularInfoResponseEntity holds the series, the
 * standings and eight title tables, and each series holds its rounds. Typed properties cast or
 * convert the raw wire numbers when they are read. The wire fields of the league answer do not
 * name the team or the kind of season asked for, so PostDeserialize copies both from the request.
 * LeagueInfoResponseEntity is a separate short form.
 */
namespace Kiv.Protocol;

[ApiGet("regular/info/{teamId}", When = nameof(seasonTypeCode), Is = (long)eSeasonTypeCode.INVALID)]
[ApiGet("regular/info/{teamId}/{seasonTypeCode}")]
public sealed partial class RegularInfoRequestPacket(int? teamId = null, eSeasonTypeCode seasonTypeCode = eSeasonTypeCode.INVALID)
    : TeamRequest<RegularInfoRequestPacket, RegularInfoResponsePacket>(teamId)
{
    /// <summary>
    /// Has no Wire key because it travels in the path. INVALID picks the route without a season
    /// part: team 12 then gives regular/info/12, while with another code the code follows as one
    /// more part.
    /// </summary>
    public eSeasonTypeCode seasonTypeCode = seasonTypeCode;

    /// <summary>
    /// Asks by season alone; the team id goes on as null and is left to TeamRequest.
    /// </summary>
    public RegularInfoRequestPacket(eSeasonTypeCode seasonTypeCode) : this(null, seasonTypeCode)
    {
    }

    /// <summary>
    /// Reads the request's field at the time the answer arrives, so changing seasonTypeCode after
    /// sending would label the answer with a season that was not asked for.
    /// </summary>
    public override void PostDeserialize(RegularInfoResponsePacket response) =>
        (response.TeamId, response.SeasonTypeCode) = (AskedTeamId, seasonTypeCode);
}

/// <summary>A team's league, this season and last. Only what was asked for is filled.</summary>
public sealed partial class RegularInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public RegularInfoResponseEntity regularInfo = new();
    /// <summary>
    /// Starts as an empty record, so a value that is not null does not prove that last season was
    /// sent; look at SeasonTypeCode.
    /// </summary>
    [Wire(2)] public RegularInfoResponseEntity lastSeasonRegularInfo = new();

    /// <summary>The team that was asked for, and the season; INVALID stands for both.</summary>
    public int TeamId { get; set; }
    /// <summary>
    /// Not a wire field: it is INVALID until PostDeserialize puts the requested season in.
    /// </summary>
    public eSeasonTypeCode SeasonTypeCode { get; set; } = eSeasonTypeCode.INVALID;
}

[ApiGet("regular/series/{leagueId}/{seriesId}")]
public sealed partial class RegularSeriesRequestPacket(long leagueId, long seriesId)
    : ApiRequest<RegularSeriesRequestPacket, RegularSeriesResponsePacket>
{
    public long leagueId = leagueId;
    public long seriesId = seriesId;
}

public sealed partial class RegularSeriesResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int week;
    [Wire(2)] public RegularSeriesInfoResponseEntity regularSeriesInfo = new();
}

/// <summary>One league in one season, seen from one team. A negative season or league is no league.</summary>
public sealed partial class RegularInfoResponseEntity : ResponseEntity
{
    [Wire(0)] public int season;
    [Wire(1)] public int matchType;
    [Wire(2)] public long sectionId;
    [Wire(3)] public long league;
    [Wire(4)] public int leagueRank;
    [Wire(5)] public string leagueName = "";
    [Wire(6)] public int week;
    [Wire(7)] public List<RegularSeriesInfoResponseEntity> regularSeriesInfoList = [];
    [Wire(8)] public List<RegularTeamRankTableResponseEntity> regularTeamRankTableList = [];
    /// <summary>
    /// The four batting tables share one row type, and a row does not say which title it ranks.
    /// Only the field name tells, so do not merge the lists without keeping that.
    /// </summary>
    [Wire(9)] public List<RegularFielderTitleRankTableResponseEntity> avgRegularFielderTitleRankTableList = [];
    [Wire(10)] public List<RegularFielderTitleRankTableResponseEntity> hrRegularFielderTitleRankTableList = [];
    [Wire(11)] public List<RegularFielderTitleRankTableResponseEntity> rbiRegularFielderTitleRankTableList = [];
    [Wire(12)] public List<RegularFielderTitleRankTableResponseEntity> sbRegularFielderTitleRankTableList = [];
    [Wire(13)] public List<RegularPitcherTitleRankTableResponseEntity> eraRegularPitcherTitleRankTableList = [];
    [Wire(14)] public List<RegularPitcherTitleRankTableResponseEntity> wRegularPitcherTitleRankTableList = [];
    [Wire(15)] public List<RegularPitcherTitleRankTableResponseEntity> svRegularPitcherTitleRankTableList = [];
    [Wire(16)] public List<RegularPitcherTitleRankTableResponseEntity> soRegularPitcherTitleRankTableList = [];

    public eMatchTypeCode MatchTypeCode => (eMatchTypeCode)matchType;
    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;
}

/// <summary>One series between two teams, with its rounds in order.</summary>
public sealed partial class RegularSeriesInfoResponseEntity : ResponseEntity
{
    [Wire(0)] public int season;
    [Wire(1)] public long series;
    [Wire(2)] public int week;
    [Wire(3)] public int matchStatus;
    [Wire(4)] public int homeTeamId;
    [Wire(5)] public int awayTeamId;
    [Wire(6)] public string homeTeamName = "";
    [Wire(7)] public string awayTeamName = "";
    [Wire(8)] public int homeTeamEmblemId;
    [Wire(9)] public int awayTeamEmblemId;
    [Wire(10)] public int homeTeamClubId;
    [Wire(11)] public int awayTeamClubId;
    [Wire(12)] public string homeTeamClubName = "";
    [Wire(13)] public string awayTeamClubName = "";
    [Wire(14)] public List<RegularMatchSimpleResultResponseEntity> regularMatchSimpleResultList = [];

    public eMatchStatusCode MatchStatusCode => (eMatchStatusCode)matchStatus;
}

/// <summary>One round of a series.</summary>
public sealed partial class RegularMatchSimpleResultResponseEntity : ResponseEntity
{
    [Wire(0)] public int round;
    [Wire(1)] public long matchId;
    [Wire(2)] public long playBallTime;
    [Wire(3)] public int homeR;
    [Wire(4)] public int awayR;

    public eRoundCode RoundCode => (eRoundCode)round;
    /// <summary>
    /// Converted from playBallTime on each read, so it needs no step after loading and follows the
    /// raw field if that changes.
    /// </summary>
    public DateTime PlayBallDateTime => WallClock(playBallTime);
}

/// <summary>One row of the standings.</summary>
public sealed partial class RegularTeamRankTableResponseEntity : ResponseEntity
{
    /// <summary>
    /// Test for raking &lt;= 0 and not for raking == 0, since negative values also mean no
    /// position.
    /// </summary>
    [Wire(0)] public int raking; // 0 or less: no position yet
    [Wire(1)] public int rankingOrder;
    [Wire(2)] public int rankingSwing;
    [Wire(3)] public int teamId;
    [Wire(4)] public string teamName = "";
    [Wire(5)] public int teamEmblemId;
    [Wire(6)] public int clubId;
    [Wire(7)] public string clubName = "";
    [Wire(8)] public int win;
    [Wire(9)] public int lose;
    [Wire(10)] public int draw;
    [Wire(11)] public int fielderR;
    [Wire(12)] public int pitcherR;
    [Wire(13)] public int ab;
    [Wire(14)] public int h;
    /// <summary>
    /// For example, 20 outs are 6 full innings and 2 outs, as 20 / 3 = 6 and 20 % 3 = 2. Split the
    /// number this way before showing it as innings.
    /// </summary>
    [Wire(15)] public int ip; // outs, not innings
    [Wire(16)] public int er;
    [Wire(17)] public int hr;
    [Wire(18)] public int rbi;
    [Wire(19)] public int sb;
    [Wire(20)] public int so;

    public eRankingSwingCode RankingSwingCode => (eRankingSwingCode)rankingSwing;
}

/// <summary>What the rows of batting and pitching title tables share.</summary>
public abstract partial class RegularTitleRankTableResponseEntity : ResponseEntity
{
    [Wire(0)] public int raking;
    [Wire(1)] public int rankingOrder;
    [Wire(2)] public int teamId;
    [Wire(3)] public string teamName = "";
    [Wire(4)] public int teamEmblemId;
    [Wire(5)] public int clubId;
    [Wire(6)] public string clubName = "";
    [Wire(7)] public int playerId;
    [Wire(8)] public long uniquePlayerId;
    [Wire(9)] public int season; // the card's season from 0; shown from 1

    /// <summary>
    /// A stored 0 gives 1 and a stored 4 gives 5. This is the season of the card, not of the
    /// league, so do not compare it with RegularInfoResponseEntity.season.
    /// </summary>
    public int Season => season + 1;
}

/// <summary>One row of a batting title table.</summary>
public sealed partial class RegularFielderTitleRankTableResponseEntity : RegularTitleRankTableResponseEntity
{
    /// <summary>
    /// Goes on from the base record, which takes keys 0 to 9. A new shared field there cannot
    /// simply use 10, because batting and pitching rows both start with it.
    /// </summary>
    [Wire(10)] public int ab;
    [Wire(11)] public int h;
    [Wire(12)] public int hr;
    [Wire(13)] public int rbi;
    [Wire(14)] public int sb;
}

/// <summary>One row of a pitching title table.</summary>
public sealed partial class RegularPitcherTitleRankTableResponseEntity : RegularTitleRankTableResponseEntity
{
    /// <summary>
    /// Same unit as ip in the standings, so the two can be compared without converting.
    /// </summary>
    [Wire(10)] public int ip; // outs, not innings
    [Wire(11)] public int er;
    [Wire(12)] public int w;
    [Wire(13)] public int sv;
    [Wire(14)] public int so;
}

/// <summary>The league that a team plays in, short form.</summary>
public sealed partial class LeagueInfoResponseEntity : ResponseEntity
{
    [Wire(0)] public long leagueId;
    [Wire(1)] public int status;
    [Wire(2)] public int season;
    [Wire(3)] public int week;
    [Wire(4)] public string leagueName = "";
    [Wire(5)] public int leagueRank;

    /// <summary>
    /// A number that the enum does not define still casts without an error, so a switch over this
    /// code needs a default branch.
    /// </summary>
    public eLeagueStatusCode LeagueStatusCode => (eLeagueStatusCode)status;
    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;
}
