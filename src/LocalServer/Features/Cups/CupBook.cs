using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;

namespace Kiv.LocalServer.Features.Cups;

public sealed class CupEntry
{
    public long CupId { get; set; }
    public Lineup? Lineup { get; set; }

    /// <summary>The teams of all groups, known when the matches have been played. The own group comes first.</summary>
    public int[]? Members { get; set; }
    public bool IsConfirmed { get; set; }

    /// <summary>What the entry has cost, for the case that the tournament is not held.</summary>
    public Reward? Fee { get; set; }
}

public sealed class CupBook : TeamDocument, IDocument
{
    const int Kept = 12;

    public static string Kind => "cups";
    public List<CupEntry> Entries { get; set; } = [];

    public static CupBook Of(Session session, int teamId) => session.Documents.OfTeam<CupBook>(teamId);

    public CupEntry? Find(Cup cup) => Entries.Find(e => e.CupId == cup.Id);

    /// <summary>The oldest goes when its result has been seen: until then its prize is still to come.</summary>
    public void Add(Documents documents, Cup cup, Lineup lineup, Reward? fee)
    {
        Entries.Add(new CupEntry { CupId = cup.Id, Lineup = lineup, Fee = fee });
        if (Entries.Count <= Kept || Entries.Find(e => e.IsConfirmed) is not { } oldest)
            return;
        PlayedSeries.Forget(documents, new Cup(oldest.CupId).LeagueId(TeamId));
        Entries.Remove(oldest);
    }
}
