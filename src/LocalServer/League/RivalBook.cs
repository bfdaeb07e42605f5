using System.Text.Json.Serialization;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;

namespace Kiv.LocalServer.League;

/// <summary>What a rival has done since the player came. The years before belong to the world.</summary>
public sealed class RivalRecord
{
    /// <summary>At the begin of the running season.</summary>
    public int Trophy { get; set; }
    public int MaxTrophy { get; set; }

    /// <summary>In the seasons that are over.</summary>
    public int Won { get; set; }
    public int Lost { get; set; }
    public int Drawn { get; set; }

    /// <summary>In the running season.</summary>
    public int Win { get; set; }
    public int Lose { get; set; }
    public int Draw { get; set; }
    public int Runs { get; set; }

    public int Championships { get; set; }
    public List<Pennant>? Pennants { get; set; }

    /// <summary>In tournaments that the player was in, or could see the end of.</summary>
    public CupRecord? Cups { get; set; }
    public CupRecord? ClubCups { get; set; }

    /// <summary>In the running competition of the clubs and in the one before.</summary>
    public int Points { get; set; }
    public int LastPoints { get; set; }

    public void AddPennant(Pennant pennant) => (Pennants ??= []).Insert(0, pennant);
}

/// <summary>
/// The rivals' careers as one player sees them: they have played as many weeks as he has.
/// His own team has a record here, too, for the competition of the clubs.
/// </summary>
public sealed class RivalBook : TeamDocument, IDocument
{
    public static string Kind => "rivals";

    /// <summary>The season in which the records begin, and how far they go.</summary>
    public int FirstSeason { get; set; }
    public int Season { get; set; }
    public int Weeks { get; set; }

    /// <summary>The latest final of the clubs' tournament that has gone into the records.</summary>
    public long LastFinal { get; set; }

    /// <summary>The competition of the clubs that <see cref="RivalRecord.Points"/> belong to, counted from the first one.</summary>
    [JsonIgnore] public int Contest =>
        (Season - 1) * ClubContest.PerSeason + (Weeks + ClubContest.Weeks - 1) / ClubContest.Weeks - 1;

    public Dictionary<int, RivalRecord> Records { get; set; } = [];

    public static RivalBook Of(Session session, int teamId) => session.Documents.OfTeam<RivalBook>(teamId);

    /// <summary>To read only.</summary>
    public static RivalBook Look(Session session, int teamId) => session.Documents.Look<RivalBook>(teamId) ?? new() { TeamId = teamId };

    public RivalRecord Of(GameWorld world, int teamId)
    {
        if (!Records.TryGetValue(teamId, out var record))
            Records[teamId] = record = world.Rival(teamId) is { } rival
                ? new() { Trophy = rival.Trophy, MaxTrophy = rival.MaxTrophy } : new();
        return record;
    }
}
