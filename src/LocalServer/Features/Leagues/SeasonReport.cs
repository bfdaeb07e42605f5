/*
 * Builds the report on a finished season for one team from that season's league table. Write takes
 * the team's standing, then asks for its best card in four batting and four pitching races; Bat
 * and Arm share the search in Best and differ only in the kind of answer they build.
 */
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Leagues;

/// <summary>The end of a season in one record: the team's place, and its best card in each title race.</summary>
public static class SeasonReport
{
    public static HomeReportSeasonResultResponseEntity Write(Session session, Season season, int teamId)
    {
        // The team must belong to this season, because its index is used on the table's teams
        // without a check.
        var table = session.Services.Leagues.Table(season);
        // If no card of the team is among the leaders, FirstOrDefault yields place 0 with a null
        // Line, and the race gets an empty answer instead of a failure. Otherwise the first match
        // in the order of Leaders counts, and its place goes along twice, as 3 and 2 for a third
        // place.
        RegularFielderTitleRankTableResponseEntity Bat(LeagueTable.Title title) =>
            Best(title) is { Line: not null } best ? LeagueAnswers.Batter(session, best.Place, best.Place - 1, best.Line) : new();
        RegularPitcherTitleRankTableResponseEntity Arm(LeagueTable.Title title) =>
            Best(title) is { Line: not null } best ? LeagueAnswers.Pitcher(session, best.Place, best.Place - 1, best.Line) : new();
        (int Place, LeagueTable.CardLine Line) Best(LeagueTable.Title title) =>
            table.Leaders(title).FirstOrDefault(l => l.Line.TeamId == teamId);
        return new()
        {
            season = season.Number, league = season.Id, leagueName = LeagueAnswers.Name(season), leagueRank = (int)season.Rank,
            regularTeamRankTable = LeagueAnswers.Standing(session, table.Teams[table.IndexOf(teamId)]),
            avgRegularFielderTitleRankTable = Bat(LeagueTable.Title.Average),
            hrRegularFielderTitleRankTable = Bat(LeagueTable.Title.HomeRuns),
            rbiRegularFielderTitleRankTable = Bat(LeagueTable.Title.RunsBattedIn),
            sbRegularFielderTitleRankTable = Bat(LeagueTable.Title.Steals),
            eraRegularPitcherTitleRankTable = Arm(LeagueTable.Title.EarnedRunAverage),
            wRegularPitcherTitleRankTable = Arm(LeagueTable.Title.Wins),
            svRegularPitcherTitleRankTable = Arm(LeagueTable.Title.Saves),
            soRegularPitcherTitleRankTable = Arm(LeagueTable.Title.StrikeOuts),
        };
    }
}
