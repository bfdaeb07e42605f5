using Kiv.Assets;
using Kiv.Content.Bundles;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Assets;

/// <summary>
/// What lies inside the program, by path: "Sound/Bgm/..." and "Sound/Se/..." before anything is downloaded, and the program's own
/// pictures, whose names may stand behind any folder.
/// </summary>
public static class BuiltInResources
{
    static readonly Lazy<Task<Bundle>> Sounds = new(() => Task.Run(() => BuiltInSounds.Open(Path.Combine(KivSettings.DataFolder, "made"))));

    /// <summary>Composing takes a moment at the very first start, so it begins with the program.</summary>
    public static void Prepare() => _ = Sounds.Value;

    /// <summary>None when there is no such resource.</summary>
    public static async Task<object?> LoadAsync(string path, Type type)
    {
        if (path.StartsWith("Sound/", StringComparison.Ordinal))
            return (await Sounds.Value.ConfigureAwait(false)).Find(path) is { } asset ? AssetReader.Read(asset, type) : null;
        if (Sprites.BuiltIn.GetSprite(path[(path.LastIndexOf('/') + 1)..]) is not { } sprite)
            return null;
        return type == typeof(SKImage) ? await Task.Run(sprite.ToImage).ConfigureAwait(false) : sprite;
    }
}
