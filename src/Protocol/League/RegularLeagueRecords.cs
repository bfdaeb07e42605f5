/*
 * Holds the records of a regular league: a RegularInfoResponseEntity with its series, standings
 * and title tables, each series with its rounds, and LeagueInfoResponseEntity as a short form on
 * its own. Public fields take the wire values, and read-only properties present them, some as
 * enums or with an offset. After loading, OnAfterDeserialize hands the response header down from
 * league to series to round, where the start time becomes a date. That date is valid only after
 * this pass.
 */
namespace Kiv.Protocol;

/// <summary>One league in one season, seen from one team. A negative season or league is no league.</summary>
public sealed class RegularInfoResponseEntity : ResponseEntity
{
    /// <summary>
    /// Season returns this unchanged. Test for a negative value before using the rank or the lists,
    /// since it means that there is no league.
    /// </summary>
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
    /// The four batting tables share one row type, and the rows do not say which title they rank,
    /// so each list must stay tied to its field.
    /// </summary>
    [Wire(9)] public List<RegularFielderTitleRankTableResponseEntity> avgRegularFielderTitleRankTableList = [];
    [Wire(10)] public List<RegularFielderTitleRankTableResponseEntity> hrRegularFielderTitleRankTableList = [];
    [Wire(11)] public List<RegularFielderTitleRankTableResponseEntity> rbiRegularFielderTitleRankTableList = [];
    [Wire(12)] public List<RegularFielderTitleRankTableResponseEntity> sbRegularFielderTitleRankTableList = [];
    /// <summary>
    /// The four pitching tables work the same way: a row carries the same five figures whatever
    /// title its table is for.
    /// </summary>
    [Wire(13)] public List<RegularPitcherTitleRankTableResponseEntity> eraRegularPitcherTitleRankTableList = [];
    [Wire(14)] public List<RegularPitcherTitleRankTableResponseEntity> wRegularPitcherTitleRankTableList = [];
    [Wire(15)] public List<RegularPitcherTitleRankTableResponseEntity> svRegularPitcherTitleRankTableList = [];
    [Wire(16)] public List<RegularPitcherTitleRankTableResponseEntity> soRegularPitcherTitleRankTableList = [];

    public int Season => season;
    /// <summary>
    /// A cast and not a lookup: a number that the enum does not define passes through without an
    /// error, so a switch over it needs a default case.
    /// </summary>
    public eMatchTypeCode MatchTypeCode => (eMatchTypeCode)matchType;
    public long SectionId => sectionId;
    public long League => league;
    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;
    public string LeagueName => leagueName;
    public int Week => week;
    /// <summary>
    /// Hands out the very list that the wire filled, so a caller that sorts it or removes rows
    /// changes it for every other reader of this record.
    /// </summary>
    public List<RegularSeriesInfoResponseEntity> RegularSeriesInfoList => regularSeriesInfoList;
    public List<RegularTeamRankTableResponseEntity> RegularTeamRankTableList => regularTeamRankTableList;
    public List<RegularFielderTitleRankTableResponseEntity> AvgRegularFielderTitleRankTableList => avgRegularFielderTitleRankTableList;
    public List<RegularFielderTitleRankTableResponseEntity> HrRegularFielderTitleRankTableList => hrRegularFielderTitleRankTableList;
    public List<RegularFielderTitleRankTableResponseEntity> RbiRegularFielderTitleRankTableList => rbiRegularFielderTitleRankTableList;
    public List<RegularFielderTitleRankTableResponseEntity> SbRegularFielderTitleRankTableList => sbRegularFielderTitleRankTableList;
    public List<RegularPitcherTitleRankTableResponseEntity> EraRegularPitcherTitleRankTableList => eraRegularPitcherTitleRankTableList;
    public List<RegularPitcherTitleRankTableResponseEntity> WRegularPitcherTitleRankTableList => wRegularPitcherTitleRankTableList;
    public List<RegularPitcherTitleRankTableResponseEntity> SvRegularPitcherTitleRankTableList => svRegularPitcherTitleRankTableList;
    public List<RegularPitcherTitleRankTableResponseEntity> SoRegularPitcherTitleRankTableList => soRegularPitcherTitleRankTableList;

    /// <summary>
    /// Passes the header to the list fields one by one. A new list of records needs a line of its
    /// own here, or this pass will skip its rows.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        // The dates depend on this call: each series hands the header on to its rounds. Without it
        // PlayBallDateTime would stay at the DateTime default in the rounds of this league.
        regularSeriesInfoList.DeserializeOrDefault(header);
        // The row types from here on define no OnAfterDeserialize of their own, so unlike the
        // series they have no date that waits for the header.
        regularTeamRankTableList.DeserializeOrDefault(header);
        avgRegularFielderTitleRankTableList.DeserializeOrDefault(header);
        hrRegularFielderTitleRankTableList.DeserializeOrDefault(header);
        rbiRegularFielderTitleRankTableList.DeserializeOrDefault(header);
        sbRegularFielderTitleRankTableList.DeserializeOrDefault(header);
        eraRegularPitcherTitleRankTableList.DeserializeOrDefault(header);
        wRegularPitcherTitleRankTableList.DeserializeOrDefault(header);
        svRegularPitcherTitleRankTableList.DeserializeOrDefault(header);
        soRegularPitcherTitleRankTableList.DeserializeOrDefault(header);
    }
}

/// <summary>One series between two teams, with its rounds in order.</summary>
public sealed class RegularSeriesInfoResponseEntity : ResponseEntity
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

    public int Season => season;
    public long Series => series;
    public int Week => week;
    public eMatchStatusCode MatchStatusCode => (eMatchStatusCode)matchStatus;
    public int HomeTeamId => homeTeamId;
    public int AwayTeamId => awayTeamId;
    public string HomeTeamName => homeTeamName;
    public string AwayTeamName => awayTeamName;
    public int HomeTeamEmblemId => homeTeamEmblemId;
    public int AwayTeamEmblemId => awayTeamEmblemId;
    public int HomeTeamClubId => homeTeamClubId;
    public int AwayTeamClubId => awayTeamClubId;
    public string HomeTeamClubName => homeTeamClubName;
    public string AwayTeamClubName => awayTeamClubName;
    public List<RegularMatchSimpleResultResponseEntity> RegularMatchSimpleResultList => regularMatchSimpleResultList;

    /// <summary>
    /// Second step of the header's way down. The rounds are the one part of a series that needs it,
    /// because each converts its start time.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header) => regularMatchSimpleResultList.DeserializeOrDefault(header);
}

/// <summary>One round of a series.</summary>
public sealed class RegularMatchSimpleResultResponseEntity : ResponseEntity
{
    [Wire(0)] public int round;
    [Wire(1)] public long matchId;
    /// <summary>
    /// Raw number that becomes a date once, during loading; changing it later does not change
    /// PlayBallDateTime.
    /// </summary>
    [Wire(2)] public long playBallTime;
    [Wire(3)] public int homeR;
    [Wire(4)] public int awayR;

    public eRoundCode RoundCode => (eRoundCode)round;
    public long MatchId => matchId;
    /// <summary>
    /// Stored and not computed on read, because the conversion needs the header, which is at hand
    /// only in OnAfterDeserialize. Before that it holds the DateTime default, 1 January of year 1.
    /// </summary>
    public DateTime PlayBallDateTime { get; private set; }
    public int HomeR => homeR;
    public int AwayR => awayR;

    public override void OnAfterDeserialize(ApiResponseMeta header) => PlayBallDateTime = header.ToDateTime(playBallTime);
}

/// <summary>One row of the standings.</summary>
public sealed class RegularTeamRankTableResponseEntity : ResponseEntity
{
    /// <summary>
    /// Negative values count as no position too, so compare with &lt;= 0 before showing or sorting
    /// by it.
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
    /// For example, 17 outs are 5 full innings and 2 outs, as 17 / 3 = 5 and 17 % 3 = 2.
    /// </summary>
    [Wire(15)] public int ip; // outs, not innings
    [Wire(16)] public int er;
    [Wire(17)] public int hr;
    [Wire(18)] public int rbi;
    [Wire(19)] public int sb;
    [Wire(20)] public int so;

    public int Raking => raking;
    public int RankingOrder => rankingOrder;
    public eRankingSwingCode RankingSwingCode => (eRankingSwingCode)rankingSwing;
    public int TeamId => teamId;
    public string TeamName => teamName;
    public int TeamEmblemId => teamEmblemId;
    public int ClubId => clubId;
    public string ClubName => clubName;
    public int Win => win;
    public int Lose => lose;
    public int Draw => draw;
    public int FielderR => fielderR;
    public int PitcherR => pitcherR;
    public int Ab => ab;
    public int H => h;
    /// <summary>
    /// Still counts outs: the property does not convert, so the split by 3 is left to the code that
    /// shows innings.
    /// </summary>
    public int Ip => ip;
    public int Er => er;
    public int Hr => hr;
    public int Rbi => rbi;
    public int Sb => sb;
    public int So => so;
}

/// <summary>What the rows of batting and pitching title tables share.</summary>
public abstract class RegularTitleRankTableResponseEntity : ResponseEntity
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

    public int Raking => raking;
    public int RankingOrder => rankingOrder;
    public int TeamId => teamId;
    public string TeamName => teamName;
    public int TeamEmblemId => teamEmblemId;
    public int ClubId => clubId;
    public string ClubName => clubName;
    public int PlayerId => playerId;
    public long UniquePlayerId => uniquePlayerId;
    /// <summary>
    /// A stored 0 gives 1 and a stored 6 gives 7. Season on the league and series records returns
    /// the stored number without adding 1, so the same property name does not mean the same count.
    /// </summary>
    public int Season => season + 1;
}

/// <summary>One row of a batting title table.</summary>
public sealed class RegularFielderTitleRankTableResponseEntity : RegularTitleRankTableResponseEntity
{
    /// <summary>
    /// The base record takes keys 0 to 9, so the rows go on at 10. Batting and pitching rows use 10
    /// to 14 for different values, which works because each table has a fixed row type.
    /// </summary>
    [Wire(10)] public int ab;
    [Wire(11)] public int h;
    [Wire(12)] public int hr;
    [Wire(13)] public int rbi;
    [Wire(14)] public int sb;

    public int Ab => ab;
    public int H => h;
    public int Hr => hr;
    public int Rbi => rbi;
    public int Sb => sb;
}

/// <summary>One row of a pitching title table.</summary>
public sealed class RegularPitcherTitleRankTableResponseEntity : RegularTitleRankTableResponseEntity
{
    [Wire(10)] public int ip; // outs, not innings
    [Wire(11)] public int er;
    [Wire(12)] public int w;
    [Wire(13)] public int sv;
    [Wire(14)] public int so;

    /// <summary>
    /// Returns outs as stored, so a value of 1 is a third of an inning.
    /// </summary>
    public int Ip => ip;
    public int Er => er;
    public int W => w;
    public int Sv => sv;
    public int So => so;
}

/// <summary>The league that a team plays in, short form.</summary>
public sealed class LeagueInfoResponseEntity : ResponseEntity
{
    /// <summary>
    /// Several names match RegularInfoResponseEntity but the keys do not: season is 2 here and 0
    /// there, leagueRank is 5 here and 4 there. Data for one cannot be read as the other.
    /// </summary>
    [Wire(0)] public long leagueId;
    [Wire(1)] public int status;
    [Wire(2)] public int season;
    [Wire(3)] public int week;
    [Wire(4)] public string leagueName = "";
    [Wire(5)] public int leagueRank;

    public long LeagueId => leagueId;
    public eLeagueStatusCode LeagueStatusCode => (eLeagueStatusCode)status;
    public int Season => season;
    public int Week => week;
    public string LeagueName => leagueName;
    /// <summary>
    /// Gives the same enum as LeagueRankCode on RegularInfoResponseEntity, so ranks from both
    /// records can be compared directly.
    /// </summary>
    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;
}
