/*
 * Times the match simulator and a week of league play over one generated world. Setup must run
 * first, as it fills the sides that both benchmarks index in step with _world.Rivals.
 */
using BenchmarkDotNet.Attributes;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.World;

namespace Kiv.Benchmarks;

/// <summary>How fast the invented world plays.</summary>
[Config(typeof(SameProcess)), MemoryDiagnoser]
public class LeagueBenchmark
{
    readonly GameWorld _world = new();
    Side[] _sides = [];
    ulong _seed;

    [GlobalSetup]
    public void Setup() => _sides = [.. _world.Rivals.Select(r => new Side(_world, r.Lineup))];

    /// <summary>
    /// A new seed for each call spreads the time over different matches.
    /// </summary>
    [Benchmark]
    public Game OneMatch() => Simulator.Play(_sides[100], _sides[101], 0, _seed++);

    [Benchmark]
    public int OneWeekOfAllLeagues()
    {
        var weeks = 0;
        // A whole division, so rivals that don't fill a league are left out.
        for (var league = 0; league < _sides.Length / Schedule.Teams; league++)
        {
            var first = league * Schedule.Teams;
            var table = new LeagueTable([.. Enumerable.Range(first, Schedule.Teams).Select(i => _world.Rivals[i].Id)], (week, pair) =>
            {
                // Pair gives places within the league; adding first turns them into indexes of
                // _sides.
                var (home, away) = Schedule.Pair(week, pair);
                return PlayedSeries.Play(new(first + 1, week, pair, 0), _sides[first + home], _sides[first + away]);
            });
            table.AddWeek();
            weeks += table.Weeks;
        }
        return weeks;
    }
}
