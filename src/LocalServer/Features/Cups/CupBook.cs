using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;

namespace Kiv.LocalServer.Features.Cups;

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
