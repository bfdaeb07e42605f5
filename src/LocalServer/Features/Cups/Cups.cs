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
/// <param name="Stage">The tournament of the clubs has three, one in each cycle.</param>
public sealed record CupKind(string Name, string Tag, string Line, string Description, int Gold, eCardRarityCode MostRarity, int LeastCards,
    (int From, int To, Reward[] Rewards)[] Prizes, eEventConventionTypeCode Stage = eEventConventionTypeCode.NORMAL)
{
    /// <summary>The last place of a group that leads to the next stage.</summary>
    public const int LastToAdvance = 5;
    public const int Stages = 3;

    public static readonly CupKind[] All =
    [
        new("九回裏カップ", "毎時開催", "参加無料・上位入賞で豪華報酬", "誰でも参加できる定期大会。\n10チームの総当たりで頂点を争います。", 0, eCardRarityCode.LP, 0,
            [(1, 1, [Reward.Crystal(20), Reward.Gold(3_000)]), (2, 3, [Reward.Crystal(10), Reward.Gold(2_000)]),
                (4, 6, [Reward.Gold(1_000)]), (7, 10, [Reward.Gold(500)])]),
        new("若鷹チャレンジ", "R以下が主役", "控えの力で挑む下剋上", "R以下の選手を8人以上使って戦う大会。\n控えの力が試されます。", 1_000, eCardRarityCode.RARE, 8,
            [(1, 1, [Reward.BoxedPack(Packs.Premium), Reward.Gold(3_000)]), (2, 3, [Reward.BoxedPack(Packs.Standard), Reward.Gold(1_500)]),
                (4, 10, [Reward.Gold(500)])]),
        new("球会大会 1回戦", "球会メンバー限定", "各グループ上位5チームが2回戦へ", "球会のメンバーが腕を競う、3時間に一度の大会。\n各グループの上位5チームが2回戦に進みます。", 0, eCardRarityCode.LP, 0,
            [(1, 1, [Reward.Crystal(10), Reward.Gold(2_000)]), (2, 5, [Reward.Gold(1_500)]), (6, 10, [Reward.Gold(500)])],
            eEventConventionTypeCode.CC_ROUND1),
        new("球会大会 2回戦", "球会メンバー限定", "各グループ上位5チームが決勝へ", "1回戦を勝ち抜いたチームの戦い。\n各グループの上位5チームが決勝に進みます。", 0, eCardRarityCode.LP, 0,
            [(1, 1, [Reward.Crystal(15), Reward.Gold(3_000)]), (2, 5, [Reward.Gold(2_000)]), (6, 10, [Reward.Gold(1_000)])],
            eEventConventionTypeCode.CC_ROUND2),
        new("球会大会 決勝", "球会メンバー限定", "3位までにペナントを授与", "勝ち残った10チームで球会の頂点を決めます。\n3位までのチームにはペナントが贈られます。", 0, eCardRarityCode.LP, 0,
            [(1, 1, [Reward.Crystal(50), Reward.Gold(10_000)]),
                (2, 3, [Reward.Crystal(30), Reward.Gold(5_000)]), (4, 10, [Reward.Crystal(10), Reward.Gold(3_000)])],
            eEventConventionTypeCode.CC_FINAL),
    ];

    public int StageIndex => Math.Max(0, Stage - eEventConventionTypeCode.CC_ROUND1);

    public bool IsForClubs => Stage != eEventConventionTypeCode.NORMAL;

    /// <summary>Ten teams each. The final has one.</summary>
    public int Groups => Stage is eEventConventionTypeCode.CC_ROUND1 or eEventConventionTypeCode.CC_ROUND2 ? 3 : 1;

    public bool LeadsOn(int place) => Groups > 1 && place <= LastToAdvance;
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

    /// <summary>The second kind begins when the first one closes, so that there is always one to enter.</summary>
    static long Delay(Session session, int index) => index == 1 ? Cycle(session) / 2 : 0;

    public long Start(Session session) => Id / KindsPerCycle * Cycle(session) + Delay(session, Index);
    public long EntryEnd(Session session) => Start(session) + Cycle(session) / 2;
    public long ResultTime(Session session) => Start(session) + Cycle(session) * 3 / 4;

    public static IEnumerable<Cup> At(Session session, int cycle) =>
        CupKind.All.Select((_, i) => new Cup(((session.Now - Delay(session, i)) / Cycle(session) + cycle) * KindsPerCycle + i))
            .Where(cup => !cup.Kind.IsForClubs || cup.Id / KindsPerCycle % CupKind.Stages == cup.Kind.StageIndex);

    /// <summary>Where those meet who have done well.</summary>
    public Cup NextStage => new(Id + KindsPerCycle + 1);

    /// <summary>The league of a team that entered, or that of the rivals alone with team 0.</summary>
    public long LeagueId(int teamId) => (teamId == 0 ? 0 : teamId - Team.FirstId + 1) * PerTeam + Id;

    public static (int TeamId, Cup Cup) OfLeague(long leagueId) =>
        (leagueId < PerTeam ? 0 : (int)(leagueId / PerTeam) + Team.FirstId - 1, new Cup(leagueId % PerTeam));
}

public sealed class CupEntry
{
    public long CupId { get; set; }
    public Lineup? Lineup { get; set; }

    /// <summary>The teams of all groups, known when the matches have been played. The own group comes first.</summary>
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
        return services.CupTables[leagueId] = Play(members[..Schedule.Teams], Series);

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

    static LeagueTable Play(int[] members, Func<int, int, Game[]> series)
    {
        var table = new LeagueTable(members, series);
        while (table.Weeks < Weeks)
            table.AddWeek();
        return table;
    }

    /// <summary>The teams of all groups in one order, the best first.</summary>
    public static List<LeagueTable.TeamLine> Overall(Session session, long leagueId, LeagueTable own)
    {
        var (teamId, cup) = Cup.OfLeague(leagueId);
        var members = CupBook.Of(session, session.Team.Id).Find(cup)?.Members ?? Members(session, cup, teamId);
        var others = members.Chunk(Schedule.Teams).Skip(1).Select((group, i) => Play(group, (week, pair) =>
        {
            var (home, away) = Schedule.Pair(week, pair);
            return PlayedSeries.Play(new(leagueId, week + (i + 1) * Weeks, pair, 0), SideOf(group[home]), SideOf(group[away]));
        }));
        return [.. LeagueTable.InOrder(others.Prepend(own).SelectMany(table => table.Teams))];

        Side SideOf(int id) => session.Services.Leagues.RivalSide(id, 1);
    }

    /// <summary>Rivals of about the strength of the team that entered.</summary>
    static int[] Members(Session session, Cup cup, int teamId)
    {
        var trophies = teamId == 0 ? GameDesign.PromotionTrophies[cup.Id % 5 + 1] : session.Documents.Find<Team>(teamId)?.MaxTrophy ?? 0;
        var near = session.World.Rivals.Where(r => !cup.Kind.IsForClubs || r.ClubId > 0)
            .OrderBy(r => Math.Abs(r.Trophy - trophies)).ThenBy(r => r.Id).Take(40).Select(r => r.Id).ToArray();
        new Dice(Dice.Seed(cup.Id, teamId)).Shuffle(near);
        if (teamId != 0)
            near[Schedule.Teams - 1] = teamId;
        return near[..(Schedule.Teams * cup.Kind.Groups)];
    }

    public static PlayedMatch? Match(Session session, MatchKey key)
    {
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
