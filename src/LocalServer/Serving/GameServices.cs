using Kiv.LocalServer.Storage;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Serving;

/// <summary>What lives as long as the server.</summary>
public sealed record GameServices(LocalServerOptions Options, GameWorld World, Documents Documents, MasterDataResponsePacket Master,
    Downloads Downloads)
{
    public League.Leagues Leagues { get; } = new(World, Documents);

    /// <summary>Finished tournaments by league id.</summary>
    public Dictionary<long, League.LeagueTable> CupTables { get; } = [];

    /// <summary>Pushes what is new in the clubs' chats.</summary>
    public Realtime.ChatServer? Chat { get; set; }

    /// <summary>The address of this server, ending in a slash.</summary>
    public string Address { get; set; } = "";
}
