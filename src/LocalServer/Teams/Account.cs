using Kiv.LocalServer.Storage;

namespace Kiv.LocalServer.Teams;

/// <summary>A device and the team that it plays with.</summary>
public sealed class Account : IDocument
{
    public static string Kind => "account";
    public string Key => Uid;

    public string Uid { get; set; } = "";
    public int TeamId { get; set; }
    public int AgreedTerms { get; set; }

    public string SessionId { get; set; } = "";

    /// <summary>Opens the club's realtime channel to this player; made when he first asks for it.</summary>
    public string ChatKey { get; set; } = "";

    /// <summary>The day of the last login. When another day begins, the game starts over for its bonuses.</summary>
    public int SessionDay { get; set; }

    /// <summary>The season of the last login. Its end is told when the game starts over, too.</summary>
    public int SessionSeason { get; set; }
}
