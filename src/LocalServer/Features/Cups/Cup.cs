using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;

namespace Kiv.LocalServer.Features.Cups;

/// <summary>One tournament: when it is, and how its ids are made.</summary>
public readonly record struct Cup(long Id)
{
    const long PerTeam = 100_000_000;

    /// <summary>Room for more tournaments in a cycle: entries are kept by these ids.</summary>
    const int SlotsPerCycle = 10;

    /// <summary>Too few teams, now and then. Those that anybody can enter are always held.</summary>
    const double CancelChance = .1;

    int Slot => (int)(Id % SlotsPerCycle);
    long Number => Id / SlotsPerCycle;
    public bool IsPossible => Id > 0 && Slot < CupKind.Slots.Length;

    /// <summary>Each day moves the turns on, so that those who always play at the same hour meet all of them.</summary>
    public CupKind Kind => CupKind.Slots[Slot][(int)((Number + Number / 24) % CupKind.Slots[Slot].Length)];

    static long Cycle(Session session) => Math.Max(300, (long)(3600 / session.Options.Speed));

    /// <summary>Some begin when the others close, so that there is always one to enter.</summary>
    static long Delay(Session session, int slot) => slot is 1 or 5 or 7 ? Cycle(session) / 2 : 0;

    public long Start(Session session) => Number * Cycle(session) + Delay(session, Slot);
    public long EntryEnd(Session session) => Start(session) + Cycle(session) / 2;

    /// <summary>Nobody waits for the result of one that is not held.</summary>
    public long ResultTime(Session session) => IsCancelled(session) ? EntryEnd(session) : Start(session) + Cycle(session) * 3 / 4;

    /// <summary>The day that its conditions go by.</summary>
    public int Day(Session session) => JapaneseTime.DayOf(Start(session));

    /// <summary>Known when the entries close.</summary>
    public bool IsCancelled(Session session) => Slot >= 6 && session.Now >= EntryEnd(session) && new Dice(Dice.Seed(Id, 11)).Chance(CancelChance);

    public static IEnumerable<Cup> At(Session session, int cycle) =>
        CupKind.Slots.Select((_, slot) => new Cup(((session.Now - Delay(session, slot)) / Cycle(session) + cycle) * SlotsPerCycle + slot))
            .Where(cup => !cup.Kind.IsForClubs || cup.Number % CupKind.Stages == cup.Kind.StageIndex);

    /// <summary>Where those meet who have done well.</summary>
    public Cup NextStage => new(Id + SlotsPerCycle + 1);

    /// <summary>The league of a team that entered, or that of the rivals alone with team 0.</summary>
    public long LeagueId(int teamId) => (teamId == 0 ? 0 : teamId - Team.FirstId + 1) * PerTeam + Id;

    public static (int TeamId, Cup Cup) OfLeague(long leagueId) =>
        (leagueId < PerTeam ? 0 : (int)(leagueId / PerTeam) + Team.FirstId - 1, new Cup(leagueId % PerTeam));
}
