/*
 * Fills a bundle store in a temporary folder and checks that its files, manifest and size list
 * agree, then opens it again to see that nothing is drawn twice. A counting picture source stands
 * in for the real drawing, which keeps the run short and makes reuse measurable. The other tests
 * check that content refers only to things that exist: sounds marked as built in, and pictures
 * named by the guide texts.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Kiv.Assets;
using Kiv.Content.Bundles;
using Kiv.Content.Pictures;
using Xunit;

namespace Kiv.Content.Tests.Bundles;

public sealed class BundleStoreTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each one starts with an empty
    /// folder of its own and Dispose removes it.
    /// </summary>
    readonly string _cache = Directory.CreateTempSubdirectory("kiv-store-").FullName;

    public void Dispose() => Directory.Delete(_cache, recursive: true);

    [Fact]
    public async Task Makes_every_bundle_once_and_finds_it_again()
    {
        var pictures = new CountedPictures();
        var store = await BundleStore.OpenAsync(_cache, pictures, "1");

        Assert.Equal(["bgm", "cast", "guide", "se", "teamicon", "tutorial"], store.Manifest.Bundles.Select(bundle => bundle.Name));
        foreach (var entry in store.Manifest.Bundles)
        {
            var file = File.ReadAllBytes(store.FindFile(entry.Name)!);
            Assert.Equal(entry.Hash, Bundle.HashOf(file));
            Assert.NotEmpty(Bundle.Parse(file).Assets);
        }
        // The manifest is itself a file of the store, under the platform's name, and the store's
        // hash is the hash of that file's bytes as text.
        Assert.Equal(store.ManifestHash, BundleManifest.HashText(Bundle.HashOf(File.ReadAllBytes(store.FindFile(BundleStore.Platform)!))));
        Assert.Null(store.FindFile("../bgm"));

        // Each line is a bundle's name, a slash and its size in units of 1024 bytes, so 1536 bytes
        // read as 1.5. The invariant culture matters when parsing, because of the decimal point.
        var sizes = File.ReadAllLines(store.FindFile(BundleStore.SizeList)!)
            .Select(line => line.Split('/')).ToDictionary(parts => parts[0], parts => parts[1]);
        Assert.Equal(store.Manifest.Bundles.Select(bundle => bundle.Name), sizes.Keys);
        Assert.Equal(new FileInfo(store.FindFile("bgm")!).Length / 1024.0, double.Parse(sizes["bgm"], CultureInfo.InvariantCulture), 2);

        // Most of the memory that this took has been given back.
        Assert.InRange(GC.GetGCMemoryInfo(GCKind.FullBlocking).TotalCommittedBytes, 1, 800L << 20);

        // Same folder and same version, so the files of the first opening must serve again. The
        // count stays at 2, one for each picture of the source.
        var again = await BundleStore.OpenAsync(_cache, pictures, "1");
        Assert.Equal(store.ManifestHash, again.ManifestHash);
        Assert.Equal(2, pictures.Drawn);
    }

    [Fact]
    public void Sounds_before_the_first_download_lie_in_the_program()
    {
        var bundle = BuiltInSounds.Open(_cache);
        using var tracks = JsonDocument.Parse(bundle.Find("Sound/BgmDefineList")!.Data);
        Assert.Equal(5, tracks.RootElement.GetArrayLength());
        // Only tracks marked isInApp must have a clip here. Their loop points must match the
        // decoded sound, because the list and the clip state them separately.
        foreach (var track in tracks.RootElement.EnumerateArray().Where(track => track.GetProperty("isInApp").GetBoolean()))
        {
            var sound = SoundCodec.Decode(bundle.Find($"Sound/Bgm/{track.GetProperty("clipName").GetString()}")!.Data.Span);
            Assert.Equal(track.GetProperty("loopSampleValue").GetInt32(), sound.LoopStart);
            Assert.Equal(track.GetProperty("endSampleValue").GetInt32(), sound.LoopEnd);
        }
        using var effects = JsonDocument.Parse(bundle.Find("Sound/SeDefineList")!.Data);
        foreach (var effect in effects.RootElement.EnumerateArray().Where(effect => effect.GetProperty("isInApp").GetBoolean()))
            Assert.NotNull(bundle.Find($"Sound/Se/{effect.GetProperty("clipName").GetString()}"));
    }

    [Fact]
    public void Guides_show_only_pictures_that_exist()
    {
        var drawn = new PictureCatalog(new()).Pictures;
        foreach (var (bundle, text) in new[] { ("tutorial", "TutorialMaster"), ("guide", "GuideMaster") })
        {
            using var master = JsonDocument.Parse(Encoding.UTF8.GetString(WrittenTexts.Read(text)));
            foreach (var entry in master.RootElement.EnumerateArray())
                Assert.All(entry.GetProperty("imageList").EnumerateArray(),
                    image => Assert.Contains(new(bundle, image.GetString()!), drawn));
        }
    }

    sealed class CountedPictures : IPictureSource
    {
        int _drawn;
        public int Drawn => _drawn;
        public IReadOnlyCollection<PictureName> Pictures { get; } = [new("teamicon", "TeamIcon_0002"), new("teamicon", "TeamIcon_0001")];

        public byte[] Encode(PictureName picture)
        {
            // Interlocked keeps the count right even when pictures are encoded on several threads
            // at once.
            Interlocked.Increment(ref _drawn);
            return Encoding.UTF8.GetBytes(picture.Asset);
        }
    }
}
