using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Kiv.Assets;
using Kiv.Content.Pictures;
using Kiv.Content.Sounds;
using Kiv.Content.Sounds.Synthesis;

namespace Kiv.Content.Bundles;

/// <summary>All bundles that the game downloads, as files. They are made once and found again at the next start.</summary>
public sealed class BundleStore
{
    /// <summary>The manifest's bundle is named after the platform, which is the same for all computers.</summary>
    public const string Platform = "Android";
    public const string SizeList = "size.txt";

    readonly string _folder;

    BundleStore(string folder)
    {
        _folder = folder;
        var manifestFile = File.ReadAllBytes(Path.Combine(folder, Platform));
        ManifestHash = BundleManifest.HashText(Bundle.HashOf(manifestFile));
        Manifest = BundleManifest.Parse(Bundle.Parse(manifestFile).Find(BundleManifest.AssetName)!.Data.Span);
    }

    public BundleManifest Manifest { get; }

    /// <summary>32 hexadecimal digits that stand for this version of everything: they end the address given to the client.</summary>
    public string ManifestHash { get; }

    /// <summary>The file that a client may ask for by this name: a bundle, the manifest's bundle, or the list of sizes.</summary>
    public string? FindFile(string name) =>
        name is Platform or SizeList || Manifest.Find(name) != null ? Path.Combine(_folder, name) : null;

    /// <summary>Takes some seconds at the first start, on all cores, and almost nothing later.</summary>
    /// <param name="edition">Changes when the same pictures would look different: the version of the world that they show.</param>
    public static Task<BundleStore> OpenAsync(string cacheFolder, IPictureSource pictures, string edition) => Task.Run(() =>
    {
        var names = pictures.Pictures.Select(picture => $"{picture.Bundle}/{picture.Asset}").Order(StringComparer.Ordinal);
        var folder = CacheFolder.Prepare(cacheFolder, "bundles", $"{edition}\ncast\n{string.Join('\n', names)}");
        // The manifest is written last, so where it is, all is.
        if (!File.Exists(Path.Combine(folder, Platform)))
        {
            Make(folder, pictures);
            LetGo();
        }
        return new BundleStore(folder);
    });

    /// <summary>Drawing takes hundreds of megabytes, which the game would otherwise hold to its end: little is made afterwards.</summary>
    static void LetGo()
    {
        Ingredients.Forget();
        // The second time takes what the first has left to the finalizers.
        for (var time = 0; time < 2; time++)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            GC.WaitForPendingFinalizers();
        }
    }

    static void Make(string folder, IPictureSource pictures)
    {
        var made = new ConcurrentBag<(string Bundle, Asset Asset)>();
        Workshop.ForEach(Shares(pictures), share =>
        {
            foreach (var recipe in share)
            {
                made.Add((recipe.Bundle, new Asset(recipe.Name, recipe.Kind, recipe.Make())));
                Leftovers.Clear();
            }
        });

        var entries = new List<BundleEntry>();
        var sizes = new StringBuilder();
        foreach (var bundle in made.GroupBy(item => item.Bundle).OrderBy(group => group.Key, StringComparer.Ordinal))
        {
            var file = new Bundle(bundle.Select(item => item.Asset).OrderBy(asset => asset.Name, StringComparer.Ordinal)).ToBytes();
            WholeFile.Write(Path.Combine(folder, bundle.Key), file, survivesPowerCut: false);
            entries.Add(new BundleEntry(bundle.Key, Bundle.HashOf(file), []));
            sizes.Append(CultureInfo.InvariantCulture, $"{bundle.Key}/{file.Length / 1024.0:0.###}\n");
        }
        WholeFile.Write(Path.Combine(folder, SizeList), Encoding.UTF8.GetBytes(sizes.ToString()), survivesPowerCut: false);
        var manifest = new Asset(BundleManifest.AssetName, AssetKind.Text, new BundleManifest(entries).ToJson());
        WholeFile.Write(Path.Combine(folder, Platform), new Bundle([manifest]).ToBytes(), survivesPowerCut: false);
    }

    sealed record Recipe(string Bundle, string Name, AssetKind Kind, Func<byte[]> Make);

    /// <summary>
    /// What one pair of hands makes. The pieces of music are two shares: while one is played, another is written down. They come first,
    /// since nothing takes longer.
    /// </summary>
    static IEnumerable<IEnumerable<Recipe>> Shares(IPictureSource pictures) =>
    [
        .. Music.Tracks.Where(track => !track.IsInApp)
            .Select(track => new Recipe("bgm", track.ClipName, AssetKind.Sound, () => Music.Encode(track.ClipName))).Chunk(2),
        .. Recipes(pictures).Select(recipe => new[] { recipe }),
    ];

    static IEnumerable<Recipe> Recipes(IPictureSource pictures)
    {
        foreach (var effect in SoundEffects.All.Where(effect => !effect.IsInApp))
            yield return new("se", effect.ClipName, AssetKind.Sound, () => SoundCodec.Encode(SoundEffects.Render(effect.ClipName)));
        foreach (var picture in pictures.Pictures)
            yield return new(picture.Bundle, picture.Asset, AssetKind.Picture, () => pictures.Encode(picture));
        yield return new("cast", "Cast", AssetKind.Text, () => Cast.Write(pictures.Players));
        foreach (var (bundle, name) in new[] { ("tutorial", "TutorialMaster"), ("guide", "GuideMaster") })
            yield return new(bundle, name, AssetKind.Text, () => WrittenTexts.Read(name));
    }
}
