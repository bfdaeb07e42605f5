using Kiv.LocalServer.Features.Matches;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Cups;

/// <summary>A kind of tournament; each is held once in every cycle.</summary>
/// <param name="MostRarity">With a limit, at least <paramref name="LeastCards"/> cards must be of this rarity or below.</param>
public sealed record CupKind(string Name, string Tag, string Line, string Description, int Gold, eCardRarityCode MostRarity, int LeastCards,
    (int From, int To, Reward[] Rewards)[] Prizes)
{
    public static readonly CupKind[] All =
    [
        new("九回裏カップ", "毎時開催", "参加無料・上位入賞で豪華報酬", "誰でも参加できる定期大会。\n10チームの総当たりで頂点を争います。", 0, eCardRarityCode.LP, 0,
            [(1, 1, [Reward.Crystal(20), Reward.Gold(3_000)]), (2, 3, [Reward.Crystal(10), Reward.Gold(2_000)]),
                (4, 6, [Reward.Gold(1_000)]), (7, 10, [Reward.Gold(500)])]),
        new("若鷹チャレンジ", "R以下が主役", "控えの力で挑む下剋上", "R以下の選手を8人以上使って戦う大会。\n控えの力が試されます。", 1_000, eCardRarityCode.RARE, 8,
            [(1, 1, [Reward.BoxedPack(Packs.Premium), Reward.Gold(3_000)]), (2, 3, [Reward.BoxedPack(Packs.Standard), Reward.Gold(1_500)]),
                (4, 10, [Reward.Gold(500)])]),
    ];
}

/// <summary>One tournament: when it is, and how its ids are made.</summary>
public readonly record struct Cup(long Id)
{
    const long PerTeam = 100_000_000;

    /// <summary>Room for more kinds of tournaments: entries are kept by these ids.</summary>
    const int KindsPerCycle = 10;

    public int Index => (int)(Id % KindsPerCycle);
    public CupKind Kind => CupKind.All[Index];

    static long Cycle(Session session) => Math.Max(300, (long)(3600 / session.Options.Speed));

    /// <summary>The kinds begin at different times, so that there is always one to enter.</summary>
    static long Delay(Session session, int index) => Cycle(session) * index / CupKind.All.Length;

    public long Start(Session session) => Id / KindsPerCycle * Cycle(session) + Delay(session, Index);
    public long EntryEnd(Session session) => Start(session) + Cycle(session) / 2;
    public long ResultTime(Session session) => Start(session) + Cycle(session) * 3 / 4;

    public static IEnumerable<Cup> At(Session session, int cycle) =>
        CupKind.All.Select((_, i) => new Cup(((session.Now - Delay(session, i)) / Cycle(session) + cycle) * KindsPerCycle + i));

    /// <summary>The league of a team that entered, or that of the rivals alone with team 0.</summary>
    public long LeagueId(int teamId) => (teamId == 0 ? 0 : teamId - Team.FirstId + 1) * PerTeam + Id;

    public static (int TeamId, Cup Cup) OfLeague(long leagueId) =>
        (leagueId < PerTeam ? 0 : (int)(leagueId / PerTeam) + Team.FirstId - 1, new Cup(leagueId % PerTeam));
}

public sealed class CupEntry
{
    public long CupId { get; set; }
    public Lineup? Lineup { get; set; }

    /// <summary>The ten teams, known when the matches have been played.</summary>
    public int[]? Members { get; set; }
    public bool IsConfirmed { get; set; }
}

public sealed class CupBook : TeamDocument, IDocument
{
    const int Kept = 12;

    public static string Kind => "cups";
    public List<CupEntry> Entries { get; set; } = [];

    public static CupBook Of(Session session, int teamId) => session.Documents.OfTeam<CupBook>(teamId);

    public CupEntry? Find(Cup cup) => Entries.Find(e => e.CupId == cup.Id);

    public void Add(Documents documents, Cup cup, Lineup lineup)
    {
        Entries.Add(new CupEntry { CupId = cup.Id, Lineup = lineup });
        if (Entries.Count <= Kept)
            return;
        PlayedSeries.Forget(documents, new Cup(Entries[0].CupId).LeagueId(TeamId));
        Entries.RemoveAt(0);
    }
}

/// <summary>The matches of tournaments: ten teams, everybody against everybody once, three rounds each.</summary>
public static class CupLeagues
{
    public const int Weeks = Schedule.Teams - 1;

    public static LeagueTable? Find(Session session, long leagueId)
    {
        var (teamId, cup) = Cup.OfLeague(leagueId);
        if (leagueId <= 0 || cup.Index >= CupKind.All.Length || cup.ResultTime(session) > session.Now)
            return null;
        var entry = teamId == 0 ? null : CupBook.Of(session, teamId).Find(cup);
        if (teamId != 0 && entry == null)
            return null;
        if (session.Services.CupTables.TryGetValue(leagueId, out var table))
            return table;

        var members = entry == null ? Members(session, cup, teamId) : entry.Members ??= Members(session, cup, teamId);
        var services = session.Services;
        table = new LeagueTable(members, Series);
        while (table.Weeks < Weeks)
            table.AddWeek();
        return services.CupTables[leagueId] = table;

        Game[] Series(int week, int pair)
        {
            var key = new MatchKey(leagueId, week, pair, 0);
            var (home, away) = Schedule.Pair(week, pair);
            Game[] Play() => PlayedSeries.Play(key, SideOf(members[home]), SideOf(members[away]));
            return entry == null ? Play() : PlayedSeries.Get(services.Documents, services.World, key, Play);
        }

        // Matches among rivals only are played again after each start, so theirs must not depend on the season.
        Side SideOf(int id) => id == teamId ? new Side(services.World, entry!.Lineup!)
            : services.Leagues.RivalSide(id, entry == null ? 1 : LeagueClock.SeasonOf(session, teamId));
    }

    /// <summary>Rivals of about the strength of the team that entered.</summary>
    static int[] Members(Session session, Cup cup, int teamId)
    {
        var trophies = teamId == 0 ? GameDesign.PromotionTrophies[cup.Id % 5 + 1] : session.Documents.Find<Team>(teamId)?.MaxTrophy ?? 0;
        var near = session.World.Rivals.OrderBy(r => Math.Abs(r.Trophy - trophies)).ThenBy(r => r.Id).Take(40).Select(r => r.Id).ToArray();
        new Dice(Dice.Seed(cup.Id, teamId)).Shuffle(near);
        if (teamId != 0)
            near[Schedule.Teams - 1] = teamId;
        return near[..Schedule.Teams];
    }

    public static PlayedMatch? Match(Session session, MatchKey key)
    {
        if (!key.IsPossible || key.Week >= Weeks || Find(session, key.League) is not { } table)
            return null;
        var (home, away) = Schedule.Pair(key.Week, key.Pair);
        var before = table.FiguresBefore(home, key.Week, key.Round);
        foreach (var (card, figures) in table.FiguresBefore(away, key.Week, key.Round))
            before[card] = figures;
        return new(eMatchTypeCode.EC, table.Game(key.Week, key.Pair, key.Round), TeamFaces.Of(session, table.TeamAt(home)),
            TeamFaces.Of(session, table.TeamAt(away)))
        {
            SeriesId = key.SeriesId, MatchId = key.MatchId, League = key.League, Week = key.Week, Round = key.Round, Before = before,
            StartTime = Cup.OfLeague(key.League).Cup.EntryEnd(session),
        };
    }
}
