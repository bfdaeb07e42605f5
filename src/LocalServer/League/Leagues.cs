using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.League;

/// <summary>Finds leagues and keeps what has been computed from them. Rivals play among themselves at the pace of the player who looks.</summary>
public sealed class Leagues(GameWorld world)
{
    public const int Groups = RivalTeams.PerRank / Schedule.Teams;

    readonly GameWorld world = world;
    readonly Dictionary<long, Known> tables = [];
    readonly Dictionary<int, Side> rivalSides = [];
    readonly Dictionary<(int, int), int[]> draws = [];

    public Side RivalSide(int teamId)
    {
        if (!rivalSides.TryGetValue(teamId, out var side)) rivalSides[teamId] = side = new Side(world, world.Rival(teamId)!.Lineup);
        return side;
    }

    /// <summary>The rivals of a rank in the order of this season's draw, ten for each league.</summary>
    int[] Draw(int season, eLeagueRankCode rank)
    {
        if (draws.TryGetValue((season, (int)rank), out var ids)) return ids;
        ids = [.. world.Rivals.Where(r => r.Rank == rank).Select(r => r.Id)];
        new Dice(Dice.Seed(world.Seed, 9, season, (int)rank)).Shuffle(ids);
        return draws[(season, (int)rank)] = ids;
    }

    /// <summary>The ten teams of a league. The player's team takes the place of the last one.</summary>
    public int[] Members(Season season)
    {
        var members = Draw(season.Number, season.Rank).Skip(season.Group * Schedule.Teams).Take(Schedule.Teams).ToArray();
        if (season.TeamId > 0) members[^1] = season.TeamId;
        return members;
    }

    public LeagueTable Table(Season season)
    {
        // After a request that was taken back, more may have been computed than is true.
        if (!tables.TryGetValue(season.Id, out var known) || known.Table.Weeks > season.PlayedWeeks)
            tables[season.Id] = known = new Known(this, season);
        known.Lineups = season.Lineups;
        while (known.Table.Weeks < season.PlayedWeeks) known.Table.PlayWeek();
        return known.Table;
    }

    sealed class Known
    {
        readonly Leagues leagues;
        readonly int[] members;
        readonly int ownTeam;
        Side? own;

        public LeagueTable Table { get; }
        public List<Lineup> Lineups { get; set; }

        public Known(Leagues leagues, Season season)
        {
            (this.leagues, members, ownTeam, Lineups) = (leagues, leagues.Members(season), season.TeamId, season.Lineups);
            Table = new LeagueTable(season.Id, members, SideOf);
        }

        Side SideOf(int index, int week)
        {
            if (members[index] != ownTeam) return leagues.RivalSide(members[index]);
            return own != null && ReferenceEquals(own.Lineup, Lineups[week]) ? own : own = new Side(leagues.world, Lineups[week]);
        }
    }

    /// <summary>The league of a rival, played as far as the season of the player who looks at it.</summary>
    public Season? OfRival(int teamId, Season viewer)
    {
        if (world.Rival(teamId) is not { } rival) return null;
        var place = Array.IndexOf(Draw(viewer.Number, rival.Rank), teamId);
        if (rival.Rank == viewer.Rank && place / Schedule.Teams == viewer.Group) return Members(viewer).Contains(teamId) ? viewer : null;
        return OfRivals(viewer, rival.Rank, place / Schedule.Teams);
    }

    /// <summary>A league by its id: the player's own ones or one of the rivals'.</summary>
    public Season? Find(long id, LeagueBook viewer, Documents documents)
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

    static Season OfRivals(Season pace, eLeagueRankCode rank, int group) =>
        new() { Number = pace.Number, Rank = rank, Group = group, Start = pace.Start, Lineups = pace.Lineups };
}
