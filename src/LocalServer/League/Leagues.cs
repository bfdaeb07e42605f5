using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.League;

/// <summary>
/// Finds leagues and keeps what has been computed from them. Rivals play among themselves at the pace of the player who looks.
/// </summary>
public sealed class Leagues(GameWorld world, Documents documents)
{
    public const int Groups = RivalTeams.PerRank / Schedule.Teams;

    /// <summary>The others draw the game meanwhile.</summary>
    static readonly ParallelOptions HalfTheProcessors = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };

    readonly Dictionary<long, LeagueTable> _tables = [];
    readonly Dictionary<(int, int), int[]> _draws = [];

    /// <summary>The rivals of a rank in the order of this season's draw, ten for each league.</summary>
    int[] Draw(int season, eLeagueRankCode rank)
    {
        if (_draws.TryGetValue((season, (int)rank), out var ids))
            return ids;
        ids = [.. world.Rivals.Where(r => r.Rank == rank).Select(r => r.Id)];
        new Dice(Dice.Seed(world.Seed, 9, season, (int)rank)).Shuffle(ids);
        return _draws[(season, (int)rank)] = ids;
    }

    /// <summary>The ten teams of a league. The player's team takes the place of the last one.</summary>
    public int[] Members(Season season)
    {
        if (season.Members != null)
            return season.Members;
        var members = Draw(season.Number, season.Rank).Skip(season.Group * Schedule.Teams).Take(Schedule.Teams).ToArray();
        if (season.TeamId > 0)
            members[^1] = season.TeamId;
        return season.Members = members;
    }

    public LeagueTable PlayWeek(Season season)
    {
        // After a request that was taken back, the table in memory may have this week already; this look puts it right.
        Table(season);
        season.PlayedWeeks++;
        return Table(season);
    }

    public LeagueTable Table(Season season)
    {
        if (!_tables.TryGetValue(season.Id, out var table) || table.Weeks > season.PlayedWeeks)
            _tables[season.Id] = table = new LeagueTable(Members(season), (week, pair) => Series(season, week, pair));
        while (table.Weeks < season.PlayedWeeks)
            table.AddWeek();
        return table;
    }

    Game[] Series(Season season, int week, int pair)
    {
        var match = Prepare(season, week, pair);
        return season.TeamId > 0 ? PlayedSeries.Get(documents, world, match.Key, match.Play) : match.Play();
    }

    /// <summary>The three matches that a team has played in a week.</summary>
    public Game[] SeriesOf(Season season, int week, int teamId) =>
        Series(season, week, Schedule.PairOf(week, Array.IndexOf(Members(season), teamId)));

    sealed record Pairing(Season Season, MatchKey Key, Side Home, Side Away)
    {
        public Game[] Play() => PlayedSeries.Play(Key, Home, Away);
    }

    Pairing Prepare(Season season, int week, int pair)
    {
        var (home, away) = Schedule.Pair(week, pair);
        return new(season, new(season.Id, week, pair, 0), SideOf(Members(season)[home], season.Number, week),
            SideOf(Members(season)[away], season.Number, week));
    }

    /// <summary>A week of all leagues, that of the player with the rest. Matches among rivals are played side by side.</summary>
    public IEnumerable<(Season Season, Game[] Games)> PlayAll(Season own, int week)
    {
        var pairs = Enumerable.Range(0, Schedule.Pairs);
        Pairing[] rivals = [.. All(own).Where(season => season != own).SelectMany(season => pairs.Select(pair => Prepare(season, week, pair)))];
        var played = new Game[rivals.Length][];
        Parallel.For(0, rivals.Length, HalfTheProcessors, i => played[i] = rivals[i].Play());
        return rivals.Select((match, i) => (match.Season, played[i])).Concat(pairs.Select(pair => (own, Series(own, week, pair))));
    }

    /// <summary>A rival as he plays in that week, or a player's team as it would play now.</summary>
    public Side SideOf(int teamId, int season, int week) => new(world, world.Rival(teamId)?.LineupIn(season, week)
        ?? documents.Find<Teams.Team>(teamId)!.LineupOf((int)eDeckCode.REGULAR));

    /// <summary>The league of a rival, played as far as the season of the player who looks at it.</summary>
    public Season? OfRival(int teamId, Season viewer)
    {
        if (world.Rival(teamId) is not { } rival)
            return null;
        var place = Array.IndexOf(Draw(viewer.Number, rival.Rank), teamId);
        if (rival.Rank == viewer.Rank && place / Schedule.Teams == viewer.Group)
            return Members(viewer).Contains(teamId) ? viewer : null;
        return OfRivals(viewer, rival.Rank, place / Schedule.Teams);
    }

    /// <summary>A league by its id: the player's own ones or one of the rivals'.</summary>
    public Season? Find(long id, LeagueBook viewer)
    {
        if (id >= Teams.Team.FirstId * 1000L)
        {
            var book = documents.Find<LeagueBook>(id / 1000);
            return book?.Current?.Id == id ? book.Current : book?.Last?.Id == id ? book.Last : null;
        }
        var (number, rank, group) = ((int)(id / 1000), (int)(id / 10 % 100), (int)(id % 10));
        var season = viewer.Current?.Number == number ? viewer.Current : viewer.Last?.Number == number ? viewer.Last : null;
        return season == null || rank > (int)eLeagueRankCode.LEGEND || group >= Groups ? null
            : OfRivals(season, (eLeagueRankCode)rank, group);
    }

    /// <summary>All leagues of a season, the player's own in its place.</summary>
    public IEnumerable<Season> All(Season own)
    {
        for (var rank = eLeagueRankCode.BEGINNER; rank <= eLeagueRankCode.LEGEND; rank++)
            for (var group = 0; group < Groups; group++)
                yield return rank == own.Rank && group == own.Group ? own : OfRivals(own, rank, group);
    }

    static Season OfRivals(Season pace, eLeagueRankCode rank, int group) =>
        new() { Number = pace.Number, Rank = rank, Group = group, Start = pace.Start, PlayedWeeks = pace.PlayedWeeks };
}
