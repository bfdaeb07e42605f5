using System.Text.Json.Serialization;

namespace Kiv.LocalServer.Storage;

/// <summary>
/// The latest time that the server has seen. A computer's clock that was ahead and is put right would otherwise leave trainings,
/// listings and bonuses waiting for as long as it was ahead.
/// </summary>
public sealed class ServerClock : IDocument
{
    /// <summary>In seconds. Clocks are corrected by moments all the time.</summary>
    const int Step = 60, Tolerance = 300;

    public static string Kind => "clock";
    [JsonIgnore] public string Key => "";

    public long LastSeen { get; set; }

    public static void Follow(Documents documents, long now)
    {
        var clock = documents.Find<ServerClock>("") ?? documents.Add(new ServerClock());
        if (now < clock.LastSeen - Tolerance)
        {
            documents.BringBack(now, clock.LastSeen - now);
            clock = documents.Add(new ServerClock());
        }
        else if (now < clock.LastSeen + Step)
            return;
        clock.LastSeen = now;
        documents.Commit();
    }
}
