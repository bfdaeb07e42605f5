/*
 * Plays the matches of a cup when its result is first asked for, and keeps the table in the
 * services' CupTables. Find checks that the result is due, draws the members, and plays the team's
 * own group. Overall adds the other groups, and Match picks one game out of the table. Draws use
 * dice seeded with the cup's id, so repeated work gives the same order from the same rivals.
 */
using Kiv.LocalServer.Features.Matches;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Cups;

/// <summary>The matches of tournaments: ten teams, everybody against everybody once, three rounds each.</summary>
public static class CupLeagues
{
    public const int Weeks = Schedule.Teams - 1;

    public static LeagueTable? Find(Session session, long leagueId)
    {
        var (teamId, cup) = Cup.OfLeague(leagueId);
        if (leagueId <= 0 || !cup.IsPossible || cup.ResultTime(session) > session.Now || cup.IsCancelled(session))
            return null;
        // The entry belongs to the team named in the league id, which need not be the session's
        // team.
        var entry = teamId == 0 ? null : CupBook.Of(session, teamId).Find(cup);
        if (teamId != 0 && entry == null)
            return null;
        if (session.Services.CupTables.TryGetValue(leagueId, out var table))
            return table;

        // The draw is kept in the entry, so the opponents stay the same when trophies change
        // later.
        var members = entry == null ? Members(session, cup, teamId) : entry.Members ??= Members(session, cup, teamId);
        var services = session.Services;
        // Lineups are built when a series is first played, and not at all if none has to be.
        var sides = new Lazy<Side[]>(() => [.. members[..Schedule.Teams].Select(SideOf)]);
        return services.CupTables[leagueId] = Play(members[..Schedule.Teams], Series, cup.Kind.Figure);

        Game[] Series(int week, int pair)
        {
            var key = new MatchKey(leagueId, week, pair, 0);
            var (home, away) = Schedule.Pair(week, pair);
            Game[] Play() => PlayedSeries.Play(key, sides.Value[home], sides.Value[away]);
            return entry == null ? Play() : PlayedSeries.Get(services.Documents, services.World, key, Play);
        }

        // Matches among rivals only are played again after each start, so theirs must not depend on the season.
        Side SideOf(int id) => id == teamId ? new Side(services.World, entry!.Lineup!)
            : RivalSide(session, cup, id, entry == null ? (1, 0) : LeagueClock.NextOf(session, teamId));
    }

    static LeagueTable Play(int[] members, Func<int, int, Game[]> series, Stat? decisive = null)
    {
        var table = new LeagueTable(members, series, decisive);
        while (table.Weeks < Weeks)
            table.AddWeek();
        return table;
    }

    /// <summary>The teams of all groups in one order, the best first.</summary>
    public static List<LeagueTable.TeamLine> Overall(Session session, long leagueId, LeagueTable own)
    {
        var (teamId, cup) = Cup.OfLeague(leagueId);
        var members = CupBook.Of(session, session.Team.Id).Find(cup)?.Members ?? Members(session, cup, teamId);
        // The first ten are the group in own. Weeks are moved on by 9 for each further group, to
        // 9-17 and 18-26, so that no two series share a key.
        var others = members.Chunk(Schedule.Teams).Skip(1).Select((group, i) =>
        {
            // These games are not stored but played again at each look, hence the fixed season and
            // week.
            var sides = Array.ConvertAll(group, id => RivalSide(session, cup, id, (1, 0)));
            return Play(group, (week, pair) =>
            {
                var (home, away) = Schedule.Pair(week, pair);
                return PlayedSeries.Play(new(leagueId, week + (i + 1) * Weeks, pair, 0), sides[home], sides[away]);
            });
        });
        return [.. LeagueTable.InOrder(others.Prepend(own).SelectMany(table => table.Teams))];
    }

    static Side RivalSide(Session session, Cup cup, int id, (int Season, int Week) time)
    {
        var lineup = session.World.Rival(id)!.LineupIn(time.Season, time.Week);
        // The dice depend on cup and rival alone, so adapting a lineup to the terms comes out the
        // same each time.
        return new(session.World, cup.Kind.Terms.Keep(session.World, cup.Day(session), lineup, new Dice(Dice.Seed(cup.Id, id))));
    }

    /// <summary>Rivals of about the strength of the team that entered.</summary>
    static int[] Members(Session session, Cup cup, int teamId)
    {
        // The last digit of an id is its slot, so a slot keeps its level: slot 7 gives 7 % 5 + 1 =
        // 3.
        var trophies = teamId == 0 ? GameDesign.PromotionTrophies[cup.Id % 5 + 1] : session.Documents.Find<Team>(teamId)?.MaxTrophy ?? 0;
        // Ties go by id to keep the order fixed before the shuffle. At least ten rivals for each
        // group must remain, or the slice at the end throws.
        var near = session.World.Rivals.Where(r => (!cup.Kind.IsForClubs || r.ClubId > 0) && cup.Kind.Terms.Admits(r.Rank))
            .OrderBy(r => Math.Abs(r.Trophy - trophies)).ThenBy(r => r.Id).Take(40).Select(r => r.Id).ToArray();
        new Dice(Dice.Seed(cup.Id, teamId)).Shuffle(near);
        // Index 9 is the last place of the first group, which makes that group the team's own.
        if (teamId != 0)
            near[Schedule.Teams - 1] = teamId;
        return near[..(Schedule.Teams * cup.Kind.Groups)];
    }

    public static PlayedMatch? Match(Session session, MatchKey key)
    {
        // Weeks from 9 on belong to other groups, whose games are not in this table.
        if (!key.IsPossible || key.Week >= Weeks || Find(session, key.League) is not { } table)
            return null;
        var (home, away) = Schedule.Pair(key.Week, key.Pair);
        return new(eMatchTypeCode.EC, table.Game(key.Week, key.Pair, key.Round), TeamFaces.Of(session, table.TeamAt(home)),
            TeamFaces.Of(session, table.TeamAt(away)))
        {
            SeriesId = key.SeriesId, MatchId = key.MatchId, League = key.League, Week = key.Week,
            Round = key.Round, Before = table.FiguresBefore(key.Week, key.Pair, key.Round),
            StartTime = Cup.OfLeague(key.League).Cup.EntryEnd(session),
        };
    }
}
