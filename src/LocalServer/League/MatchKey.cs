namespace Kiv.LocalServer.League;

/// <summary>A match and its series by number. The ids that travel carry the league, so a match is found by its id alone.</summary>
public readonly record struct MatchKey(long League, int Week, int Pair, int Round)
{
    public long SeriesId => League * 1000 + Week * 10 + Pair;
    public long MatchId => SeriesId * 10 + Round;

    public static MatchKey OfSeries(long id) => new(id / 1000, (int)(id / 10 % 100), (int)(id % 10), 0);

    public bool IsPossible =>
        League > 0 && Week is >= 0 and < Schedule.Weeks && Pair is >= 0 and < Schedule.Pairs && Round is >= 0 and < Schedule.Rounds;
}
