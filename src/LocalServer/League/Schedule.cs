using Kiv.Protocol;

namespace Kiv.LocalServer.League;

/// <summary>Who meets whom: four times everybody against everybody, home and away in turn.</summary>
public static class Schedule
{
    public const int Teams = 10, Pairs = Teams / 2, Rounds = 3, Weeks = KivUtilityConstants.RegularSeasonLastWeek;

    static readonly (int Home, int Away)[][] Series = [.. Enumerable.Range(0, Weeks).Select(Week)];

    public static (int Home, int Away) Pair(int week, int pair) => Series[week][pair];

    public static int PairOf(int week, int team) => Array.FindIndex(Series[week], p => p.Home == team || p.Away == team);

    /// <summary>The last team stays, the others walk around it.</summary>
    static (int, int)[] Week(int week)
    {
        var turn = week % (Teams - 1);
        var pairs = new (int Home, int Away)[Pairs];
        pairs[0] = turn % 2 == 0 ? (turn, Teams - 1) : (Teams - 1, turn);
        for (var i = 1; i < Pairs; i++)
        {
            var (a, b) = ((turn + i) % (Teams - 1), (turn - i + Teams - 1) % (Teams - 1));
            pairs[i] = i % 2 == 0 ? (a, b) : (b, a);
        }
        return week / (Teams - 1) % 2 == 0 ? pairs : [.. pairs.Select(p => (p.Away, p.Home))];
    }
}
