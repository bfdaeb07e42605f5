using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.League;

/// <summary>
/// All leagues play along with the player's. What comes of it is counted at once, so that nobody has to play them again
/// to know a rival's trophies.
/// </summary>
public static class RivalCareers
{
    /// <summary>Up to the week that the player's league has come to; his book may begin in the middle of a season.</summary>
    public static void Follow(Session session, Season season)
    {
        if (RivalBook.Look(session, season.TeamId) is var known && known.Season == season.Number && known.Weeks == season.PlayedWeeks)
            return;
        var book = RivalBook.Of(session, season.TeamId);
        if (book.Season != season.Number)
            (book.FirstSeason, book.Season, book.Weeks) = (book.FirstSeason == 0 ? season.Number : book.FirstSeason, season.Number, 0);
        for (; book.Weeks < season.PlayedWeeks; book.Weeks++)
            PlayWeek(session, book, season, book.Weeks);
    }

    static void PlayWeek(Session session, RivalBook book, Season own, int week)
    {
        var contest = ClubContest.Of(own.Number, week);
        if (ClubContest.IsFirstWeek(week))
            foreach (var record in book.Records.Values)
                (record.LastPoints, record.Points) = (record.Points, 0);
        foreach (var (season, games) in session.Services.Leagues.PlayAll(own, week))
            foreach (var game in games)
            {
                Count(season, game.Home, game.HomeSheet, game.AwayRuns);
                Count(season, game.Away, game.AwaySheet, game.HomeRuns);
            }
        foreach (var rival in session.World.Rivals)
            if (book.Records.TryGetValue(rival.Id, out var record))
                record.MaxTrophy = Math.Max(record.MaxTrophy, Trophy(rival, record));

        void Count(Season season, Side side, TeamSheet sheet, int opponentRuns)
        {
            var record = book.Of(session.World, side.Lineup.TeamId);
            var runs = sheet.Runs - opponentRuns;
            var (win, draw) = (runs > 0 ? 1 : 0, runs == 0 ? 1 : 0);
            (record.Win, record.Draw, record.Lose) = (record.Win + win, record.Draw + draw, record.Lose + 1 - win - draw);
            record.Runs += runs;
            if (!contest.IsOfCups)
                record.Points += contest.PointsOf(season.Rank, win, draw, sheet.Total());
        }
    }

    public static void EndSeason(Session session, Season own)
    {
        var book = RivalBook.Of(session, own.TeamId);
        foreach (var season in session.Services.Leagues.All(own))
        {
            var champion = session.Services.Leagues.Members(season).Select(id => (Id: id, Record: book.Of(session.World, id)))
                .MaxBy(t => (LeagueTable.WinRate(t.Record.Win, t.Record.Lose), t.Record.Win, t.Record.Runs, -t.Id)).Record;
            champion.Championships++;
            champion.AddPennant(new(1 + (int)season.Rank, session.Now));
        }
        foreach (var (id, record) in book.Records)
        {
            // Luck does not last: half of what a season has brought or taken is gone with it.
            if (session.World.Rival(id) is { } rival)
                record.Trophy = StayingIn(rival.Rank, (rival.Trophy + Trophy(rival, record)) / 2);
            (record.Won, record.Lost, record.Drawn) = (record.Won + record.Win, record.Lost + record.Lose, record.Drawn + record.Draw);
            record.Win = record.Lose = record.Draw = record.Runs = 0;
        }
    }

    /// <summary>
    /// Counted as the player's, but from week to week a rival spends what an average one brings: he stays in his league,
    /// and all of them would climb out of it.
    /// </summary>
    static int Trophy(RivalTeam rival, RivalRecord record)
    {
        var (win, lose) = GameDesign.MatchTrophies[(int)rival.Rank];
        var weeks = (record.Win + record.Lose + record.Draw) / Schedule.Rounds;
        return Math.Max(0, record.Trophy + record.Win * win + record.Lose * lose + record.Draw
            - Math.Max(0, weeks - 1) * SpentInAWeek(rival.Rank));
    }

    /// <summary>Nobody begins a season with what would have moved him to another league.</summary>
    static int StayingIn(eLeagueRankCode rank, int trophy) => Math.Clamp(trophy, GameDesign.PromotionTrophies[(int)rank],
        rank == eLeagueRankCode.LEGEND ? int.MaxValue : GameDesign.PromotionTrophies[(int)rank + 1] - 1);

    static int SpentInAWeek(eLeagueRankCode rank) =>
        (GameDesign.MatchTrophies[(int)rank].Win + GameDesign.MatchTrophies[(int)rank].Lose) * Schedule.Rounds / 2;

    /// <summary>As the player who asks sees it.</summary>
    public static int Trophy(Session session, RivalTeam rival) =>
        session.AccountOrNull is { } viewer && RivalBook.Look(session, viewer.TeamId).Records.GetValueOrDefault(rival.Id) is { } record
            ? Trophy(rival, record) : rival.Trophy;

    /// <summary>What a team had when a match of its league was over: what it has now without all that came later.</summary>
    public static int TrophyAfter(Session session, Season season, int teamId, int week, int round)
    {
        var rival = session.World.Rival(teamId);
        var trophy = rival != null ? Trophy(session, rival) : session.Documents.Find<Team>(teamId)!.Trophy;
        var player = season.TeamId > 0 ? season.TeamId : session.Account.TeamId;
        if (LeagueClock.BookOf(session, player).Current is { } current && current.Number != season.Number)
            trophy = rival != null ? RivalBook.Look(session, session.Account.TeamId).Of(session.World, teamId).Trophy
                : trophy - Gains(current, 0, 0) + season.Faded;
        return Math.Max(0, trophy - Gains(season, week, round + 1)
            + (rival != null ? SpentInAWeek(rival.Rank) * (season.PlayedWeeks - 1 - week) : 0));

        int Gains(Season season, int fromWeek, int fromRound)
        {
            var table = session.Services.Leagues.Table(season);
            return Enumerable.Range(fromWeek, season.PlayedWeeks - fromWeek)
                .SelectMany(w => table.ResultsOf(teamId, w).Skip(w == fromWeek ? fromRound : 0))
                .Sum(r => MatchRewards.Trophies(season.Rank, r.Runs, r.OpponentRuns));
        }
    }
}
