/*
 * Measures the match simulator alone and then inside the league tables. Setup turns the rivals of
 * one generated world into sides, which both benchmarks read by the same index as world.Rivals.
 * The world is built once and not timed.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.World;

namespace Kiv.Benchmarks;

/// <summary>How fast the invented world plays.</summary>
[Config(typeof(SameProcess)), MemoryDiagnoser]
public class LeagueBenchmark
{
    sealed class SameProcess : ManualConfig
    {
        public SameProcess() => AddJob(Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance));
    }

    readonly GameWorld world = new();
    Side[] sides = [];
    ulong seed;

    [GlobalSetup]
    public void Setup() => sides = [.. world.Rivals.Select(r => new Side(world, r.Lineup))];

    /// <summary>
    /// The seed goes up with each call, so the time covers many different matches rather than one
    /// repeated.
    /// </summary>
    [Benchmark]
    public Game OneMatch() => Simulator.Play(sides[100], sides[101], 0, seed++);

    [Benchmark]
    public int OneWeekOfAllLeagues()
    {
        var weeks = 0;
        for (var league = 0; league < sides.Length / Schedule.Teams; league++)
        {
            // Rivals lie league after league: league 2 begins at index 2 * Schedule.Teams, and the
            // pair's home and away are offsets from there. Rivals beyond the last full league are
            // left out.
            var first = league * Schedule.Teams;
            var table = new LeagueTable([.. Enumerable.Range(first, Schedule.Teams).Select(i => world.Rivals[i].Id)], (week, pair) =>
            {
                var (home, away) = Schedule.Pair(week, pair);
                return PlayedSeries.Play(new(first + 1, week, pair, 0), sides[first + home], sides[first + away]);
            });
            table.AddWeek();
            weeks += table.Weeks;
        }
        // Returned so that the work has a result that is used and can't be optimised away.
        return weeks;
    }
}
