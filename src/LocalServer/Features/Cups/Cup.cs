using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;

namespace Kiv.LocalServer.Features.Cups;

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
