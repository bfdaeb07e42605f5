using Kiv.LocalServer.Features.Missions;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.League;

/// <summary>Moves the player's league up to now: weeks are played, rewards paid, seasons end and begin.</summary>
public static class LeagueClock
{
    public static LeagueBook BookOf(Session session, int teamId) => session.Documents.OfTeam<LeagueBook>(teamId);

    /// <summary>The number of the season that a team is in.</summary>
    public static int SeasonOf(Session session, int teamId) => BookOf(session, teamId).Current?.Number ?? 1;

    /// <summary>The season that a team is in, and the week that it plays next.</summary>
    public static (int Season, int Week) NextOf(Session session, int teamId) =>
        BookOf(session, teamId).Current is { } season ? (season.Number, season.PlayedWeeks) : (1, 0);

    /// <summary>First pitch of a round.</summary>
    public static long TimeOf(LocalServerOptions options, Season season, int week, int round = 0) =>
        season.Start + week * (long)options.WeekLength.TotalSeconds + round * (long)options.RoundLength.TotalSeconds;

    /// <summary>When all rounds of a week are over.</summary>
    public static long EndOf(LocalServerOptions options, Season season, int week) => TimeOf(options, season, week, Schedule.Rounds);

    /// <summary>A new team joins with one week played, so that there is something to watch at once.</summary>
    public static void Join(Session session, Team team)
    {
        var book = BookOf(session, team.Id);
        if (book.Current != null)
            return;
        var season = Begin(session, team, 1, session.Now);
        season.Start -= EndOf(session.Options, season, 0) - session.Now;
        book.Current = season;
        Advance(session, team);
    }

    /// <summary>What a team that joins now will see played next.</summary>
    public static long FirstMatch(Session session) =>
        session.Now + (long)(session.Options.WeekLength - Schedule.Rounds * session.Options.RoundLength).TotalSeconds;

    public static void Advance(Session session, Team team)
    {
        var book = BookOf(session, team.Id);
        if (book.Current == null)
            return;
        Wait(session, book.Current);
        RivalCareers.Follow(session, book.Current);
        while (true)
        {
            var season = book.Current;
            if (season.IsOver)
            {
                var next = TimeOf(session.Options, season, Schedule.Weeks);
                if (next > session.Now)
                    return;
                Finish(session, team, book, next);
            }
            else if (EndOf(session.Options, season, season.PlayedWeeks) <= session.Now)
                PlayWeek(session, team, season);
            else
                return;
        }
    }

    /// <summary>After a long absence, or when the length of a week was changed, the calendar is moved to where the player is.</summary>
    static void Wait(Session session, Season season)
    {
        var week = (long)session.Options.WeekLength.TotalSeconds;
        var due = EndOf(session.Options, season, season.PlayedWeeks);
        var missed = (session.Now - due) / week - session.Options.CatchUpWeeks;
        if (missed > 0)
            season.Start += missed * week;
        else if (due - session.Now > 2 * week)
            season.Start -= due - session.Now - week;
    }

    static Season Begin(Session session, Team team, int number, long start) => new()
    {
        TeamId = team.Id, Number = number, Start = start,
        Rank = RankFor(team.Trophy), Group = new Dice(Dice.Seed(team.Id, number)).Below(Leagues.Groups),
    };

    public static eLeagueRankCode RankFor(int trophy) => (eLeagueRankCode)GameDesign.PromotionTrophies.Count(t => t <= trophy) - 1;

    static void PlayWeek(Session session, Team team, Season season)
    {
        var week = season.PlayedWeeks;
        MissionBook.KeepSecret(session, team);
        var table = session.Services.Leagues.PlayWeek(season);
        var index = table.IndexOf(team.Id);
        var pair = Schedule.PairOf(week, index);
        var isHome = Schedule.Pair(week, pair).Home == index;
        for (var round = 0; round < Schedule.Rounds; round++)
        {
            var game = table.Game(week, pair, round);
            if (isHome)
                MatchRewards.Count(team, game.Home, game.HomeSheet, game.HomeRuns, game.AwayRuns, season);
            else
                MatchRewards.Count(team, game.Away, game.AwaySheet, game.AwayRuns, game.HomeRuns, season);
        }
        RivalCareers.Follow(session, season);
        // Form comes and goes, and finds its way back to the middle.
        foreach (var card in team.Roster)
            card.Condition = Math.Clamp(card.Condition + session.Dice.Weighted([1 + card.Condition * .4, 4, 2.6 - card.Condition * .4]) - 1,
                0, 4);
    }

    static void Finish(Session session, Team team, LeagueBook book, long nextStart)
    {
        var season = book.Current!;
        SeasonRewards.Pay(session, team, season, session.Services.Leagues.Table(season));
        RivalCareers.EndSeason(session, season);
        MissionBook.EndSeason(session, team, season.Number);
        foreach (var card in team.Roster.Concat(team.Stock))
        {
            (card.Last, card.Current) = (card.Current, new Figures());
            if (team.Roster.Contains(card))
                // Nobody is lost to age: after his last season a man begins anew, with the rivals as with the player.
                card.Season = (card.Season + 1) % Card.Seasons;
        }
        if (book.Last != null)
            PlayedSeries.Forget(session.Documents, book.Last.Id);
        (book.Last, book.IsReportDue) = (season, true);
        book.Current = Begin(session, team, season.Number + 1, nextStart);
        // Two steps at once are for nobody, neither up nor down.
        book.Current.Rank = (eLeagueRankCode)Math.Clamp((int)book.Current.Rank, (int)season.Rank - 1, (int)season.Rank + 1);
        if (book.Current.Rank > team.MaxRank)
            team.MaxRank = book.Current.Rank;
    }
}
