/*
 * Turns seasons and league tables into the answers that the client shows: short league
 * information, schedules, standings and title rankings. Full answers for a league season and OfCup
 * for a tournament; both start from Tables and then add their own heading and the schedule of one
 * team. Schedules of both kinds end in the private Series, which differs for them only in status
 * and times. Nothing is stored here: tables come from the league services or the caller, and team
 * names and emblems from TeamFaces.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Leagues;

/// <summary>Leagues as the league pages and the home screen show them.</summary>
public static class LeagueAnswers
{
    const int TitleRows = 10;

    /// <summary>
    /// The book of the account's own team, through which rivals' seasons are found too.
    /// </summary>
    static LeagueBook Viewer(Session session) => LeagueClock.BookOf(session, session.Account.TeamId);

    /// <summary>The season that a team plays in now, or last.</summary>
    public static Season? SeasonOf(Session session, int teamId, bool last = false)
    {
        // For a rival the viewer's book is read, and the season found there is turned into the
        // rival's own by OfRival below. A player's team has its own book and its season is
        // returned as it is.
        var book = session.World.Rival(teamId) == null ? LeagueClock.BookOf(session, teamId) : Viewer(session);
        var season = last ? book.Last : book.Current;
        return season == null || session.World.Rival(teamId) == null ? season : session.Services.Leagues.OfRival(teamId, season);
    }

    /// <summary>
    /// Group is an index from 0 to 4, so group 1 is league B. A higher one would throw.
    /// </summary>
    public static string Name(Season season) => $"{season.Rank.GetAlias()}リーグ {"ABCDE"[season.Group]}";

    /// <summary>The client knows by the last one that the season is over.</summary>
    public static int Week(Season season) => season.IsOver ? KivUtilityConstants.RegularSeasonResultWeek : season.PlayedWeeks;

    public static LeagueInfoResponseEntity Short(Session session, int teamId)
    {
        var season = SeasonOf(session, teamId);
        // Without a season there is still a rank to show, so it comes from the team's face and the
        // league id is -1.
        if (season == null)
            return new()
            {
                leagueId = -1, status = (int)eLeagueStatusCode.CLOSE, leagueRank = (int)TeamFaces.Of(session, teamId).Rank,
            };
        // The current season may already be over; it is then reported as closed, with the result
        // week that Week gives.
        return new()
        {
            leagueId = season.Id, status = (int)(season.IsOver ? eLeagueStatusCode.CLOSE : eLeagueStatusCode.OPEN),
            season = season.Number, week = Week(season), leagueName = Name(season), leagueRank = (int)season.Rank,
        };
    }

    /// <summary>The season figures of all cards in a team's league.</summary>
    public static IReadOnlyDictionary<long, LeagueTable.CardLine> CardsOf(Session session, int teamId) =>
        SeasonOf(session, teamId) is { } season ? session.Services.Leagues.Table(season).Cards
            : new Dictionary<long, LeagueTable.CardLine>();

    /// <summary>
    /// Lists all weeks of the schedule, also those not yet played. The team must be in the season's
    /// table, since its index there picks its pair in each week.
    /// </summary>
    public static List<RegularSeriesInfoResponseEntity> SeriesList(Session session, Season season, int teamId)
    {
        var table = session.Services.Leagues.Table(season);
        var index = table.IndexOf(teamId);
        return [.. Enumerable.Range(0, Schedule.Weeks).Select(week => Series(session, season, table, week, Schedule.PairOf(week, index)))];
    }

    /// <summary>
    /// PlayedWeeks counts finished weeks and weeks start at 0. With 3 played, weeks 0 to 2 are
    /// AFTER, week 3 is BEFORE and later ones are INVALID.
    /// </summary>
    public static RegularSeriesInfoResponseEntity Series(Session session, Season season, LeagueTable table, int week, int pair) =>
        Series(session, table, season.Id, season.Number, week, pair, week < season.PlayedWeeks ? eMatchStatusCode.AFTER
            : week == season.PlayedWeeks ? eMatchStatusCode.BEFORE : eMatchStatusCode.INVALID,
            round => LeagueClock.TimeOf(session.Options, season, week, round));

    /// <summary>
    /// Takes status and times from the caller, because a tournament has no Season to read them
    /// from.
    /// </summary>
    static RegularSeriesInfoResponseEntity Series(Session session, LeagueTable table, long leagueId, int season, int week, int pair,
        eMatchStatusCode status, Func<int, long> timeOf)
    {
        // Schedule deals in positions within the table, not in team ids, so TeamAt has to
        // translate both.
        var (homeIndex, awayIndex) = Schedule.Pair(week, pair);
        var (home, away) = (TeamFaces.Of(session, table.TeamAt(homeIndex)), TeamFaces.Of(session, table.TeamAt(awayIndex)));
        return new RegularSeriesInfoResponseEntity
        {
            season = season, series = new MatchKey(leagueId, week, pair, 0).SeriesId, week = week, matchStatus = (int)status,
            homeTeamId = home.Id, awayTeamId = away.Id, homeTeamName = home.Name, awayTeamName = away.Name,
            homeTeamEmblemId = home.EmblemId, awayTeamEmblemId = away.EmblemId,
            homeTeamClubId = home.ClubId, awayTeamClubId = away.ClubId, homeTeamClubName = home.ClubName, awayTeamClubName = away.ClubName,
            // Every series carries its three rounds, also one that is far away.
            regularMatchSimpleResultList = [.. Enumerable.Range(0, Schedule.Rounds).Select(round =>
            {
                // Results are asked for only once the week is played; until then the runs stay at
                // 0 to 0.
                var runs = status == eMatchStatusCode.AFTER ? table.Result(week, pair, round) : default;
                return new RegularMatchSimpleResultResponseEntity
                {
                    round = round, matchId = new MatchKey(leagueId, week, pair, round).MatchId, playBallTime = timeOf(round),
                    homeR = runs.Home, awayR = runs.Away,
                };
            })],
        };
    }

    /// <summary>
    /// One shared object for all who have no season, so callers must not write to it.
    /// </summary>
    public static readonly RegularInfoResponseEntity None = new() { season = -1, league = -1 };

    /// <summary>
    /// The tables cover the whole league; teamId only chooses whose schedule goes with them.
    /// </summary>
    public static RegularInfoResponseEntity Full(Session session, Season? season, int teamId)
    {
        if (season == null)
            return None;
        var info = Tables(session, session.Services.Leagues.Table(season));
        (info.season, info.matchType, info.sectionId, info.league) = (season.Number, (int)eMatchTypeCode.REGULAR, -1, season.Id);
        (info.leagueRank, info.leagueName, info.week) = ((int)season.Rank, Name(season), Week(season));
        info.regularSeriesInfoList = SeriesList(session, season, teamId);
        return info;
    }

    /// <summary>
    /// A tournament in the form of a league. Who has not played in it has no schedule there: the client would take another team's for his.
    /// </summary>
    public static RegularInfoResponseEntity OfCup(Session session, LeagueTable table, long leagueId, Cups.Cup cup, int teamId)
    {
        // Season 0 and the EC match type set this apart from a league season. The section is the
        // tournament's id, while the league id also holds the team whose group it is.
        var info = Tables(session, table);
        (info.season, info.matchType, info.sectionId, info.league) = (0, (int)eMatchTypeCode.EC, cup.Id, leagueId);
        (info.leagueRank, info.leagueName, info.week) = ((int)TeamFaces.Of(session, teamId).Rank, cup.Kind.Name, table.Weeks);
        var index = table.IndexOf(teamId);
        // A negative index means the team isn't in this table. Otherwise each week of the table is
        // AFTER, and all rounds carry the time when entry closed, the same that CupLeagues.Match
        // gives as their start.
        info.regularSeriesInfoList = index < 0 ? [] : [.. Enumerable.Range(0, table.Weeks)
            .Select(week => Series(session, table, leagueId, 0, week, Schedule.PairOf(week, index), eMatchStatusCode.AFTER, _ =>
                cup.EntryEnd(session)))];
        return info;
    }

    /// <summary>
    /// Fills only what leagues and tournaments share. The caller has to set season, match type,
    /// section, league, rank, name, week and schedule.
    /// </summary>
    static RegularInfoResponseEntity Tables(Session session, LeagueTable table)
    {
        // Leaders gives the lines in order with their places; i is the row from 0, which Row needs
        // besides the place.
        List<RegularFielderTitleRankTableResponseEntity> Bats(LeagueTable.Title title) =>
            [.. table.Leaders(title).Take(TitleRows).Select((l, i) => Batter(session, l.Place, i, l.Line))];
        List<RegularPitcherTitleRankTableResponseEntity> Arms(LeagueTable.Title title) =>
            [.. table.Leaders(title).Take(TitleRows).Select((l, i) => Pitcher(session, l.Place, i, l.Line))];
        return new RegularInfoResponseEntity
        {
            regularTeamRankTableList = [.. table.Standings.Select(t => Standing(session, t))],
            avgRegularFielderTitleRankTableList = Bats(LeagueTable.Title.Average),
            hrRegularFielderTitleRankTableList = Bats(LeagueTable.Title.HomeRuns),
            rbiRegularFielderTitleRankTableList = Bats(LeagueTable.Title.RunsBattedIn),
            sbRegularFielderTitleRankTableList = Bats(LeagueTable.Title.Steals),
            eraRegularPitcherTitleRankTableList = Arms(LeagueTable.Title.EarnedRunAverage),
            wRegularPitcherTitleRankTableList = Arms(LeagueTable.Title.Wins),
            svRegularPitcherTitleRankTableList = Arms(LeagueTable.Title.Saves),
            soRegularPitcherTitleRankTableList = Arms(LeagueTable.Title.StrikeOuts),
        };
    }

    public static RegularTeamRankTableResponseEntity Standing(Session session, LeagueTable.TeamLine line)
    {
        var team = TeamFaces.Of(session, line.TeamId);
        // A smaller place is better, so going from 4 to 2 is UP. A previous place of 0 means there
        // is none to compare with, and it has to be tested first or it would look like a fall.
        var swing = line.PreviousPlace == 0 ? eRankingSwingCode.NONE : line.Place < line.PreviousPlace ? eRankingSwingCode.UP
            : line.Place > line.PreviousPlace ? eRankingSwingCode.DOWN : eRankingSwingCode.EVEN;
        // Batting and pitching figures of the team come from one total. Here so is the strikeouts
        // of its pitchers, and ip is the POuts figure passed on without conversion.
        var f = line.Total;
        return new()
        {
            raking = line.Place, rankingOrder = line.Place, rankingSwing = (int)swing, teamId = team.Id, teamName = team.Name,
            teamEmblemId = team.EmblemId, clubId = team.ClubId, clubName = team.ClubName, win = line.Win, lose = line.Lose,
            draw = line.Draw, fielderR = line.RunsFor, pitcherR = line.RunsAgainst, ab = f[Stat.Ab], h = f[Stat.H], ip = f[Stat.POuts],
            er = f[Stat.PEr], hr = f[Stat.Hr], rbi = f[Stat.Rbi], sb = f[Stat.Sb], so = f[Stat.PSo],
        };
    }

    /// <summary>
    /// Sends at bats and hits rather than an average, and the same columns whichever title the list
    /// is for.
    /// </summary>
    public static RegularFielderTitleRankTableResponseEntity Batter(Session session, int place, int order, LeagueTable.CardLine line)
    {
        var row = Row<RegularFielderTitleRankTableResponseEntity>(session, place, order, line);
        (row.ab, row.h, row.hr, row.rbi, row.sb) =
            (line.Figures[Stat.Ab], line.Figures[Stat.H], line.Figures[Stat.Hr], line.Figures[Stat.Rbi], line.Figures[Stat.Sb]);
        return row;
    }

    /// <summary>
    /// The counterpart for pitchers: ip and er are sent, not the earned run average itself.
    /// </summary>
    public static RegularPitcherTitleRankTableResponseEntity Pitcher(Session session, int place, int order, LeagueTable.CardLine line)
    {
        var row = Row<RegularPitcherTitleRankTableResponseEntity>(session, place, order, line);
        (row.ip, row.er, row.w, row.sv, row.so) =
            (line.Figures[Stat.POuts], line.Figures[Stat.PEr], line.Figures[Stat.PWin], line.Figures[Stat.PSave], line.Figures[Stat.PSo]);
        return row;
    }

    /// <summary>
    /// Fills what both kinds of title rows have in common; Batter and Pitcher add the figures. The
    /// place is taken as the table gives it, while order starts at 0 and is sent plus one, so the
    /// third row has order 3 whatever its place. The season is that of the card, not of the league.
    /// </summary>
    static TRow Row<TRow>(Session session, int place, int order,
        LeagueTable.CardLine line) where TRow : RegularTitleRankTableResponseEntity, new()
    {
        var team = TeamFaces.Of(session, line.TeamId);
        return new TRow
        {
            raking = place, rankingOrder = order + 1, teamId = team.Id, teamName = team.Name, teamEmblemId = team.EmblemId,
            clubId = team.ClubId, clubName = team.ClubName, playerId = line.Card.CardId, uniquePlayerId = line.Card.UniqueId,
            season = line.Card.Season,
        };
    }
}
