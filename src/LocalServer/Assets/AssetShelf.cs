using Kiv.LocalServer.World;

namespace Kiv.LocalServer.Assets;

/// <summary>The downloads that the client asks for by name.</summary>
public sealed class AssetShelf(GameWorld world)
{
    public string ManifestHash => $"{world.Seed:x32}";

    public byte[]? Find(string name) => null;
}
