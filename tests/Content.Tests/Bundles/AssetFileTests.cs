using Kiv.Assets;
using Xunit;

namespace Kiv.Content.Tests.Bundles;

public class AssetFileTests
{
    static readonly Bundle Sample = new([new("絵", AssetKind.Picture, new byte[] { 1, 2, 3 }), new("empty", AssetKind.Text, Array.Empty<byte>())]);

    [Fact]
    public void ABundleComesBackAsItWas()
    {
        var read = Bundle.Parse(Sample.ToBytes());
        Assert.Equal([("絵", AssetKind.Picture), ("empty", AssetKind.Text)], read.Assets.Select(asset => (asset.Name, asset.Kind)));
        Assert.Equal([1, 2, 3], read.Find("絵")!.Data.ToArray());
        Assert.Null(read.Find("missing"));
    }

    [Fact]
    public void ACutBundleIsRefusedWhereverItWasCut()
    {
        var file = Sample.ToBytes();
        for (var length = 0; length < file.Length; length++)
            Assert.Throws<InvalidDataException>(() => Bundle.Parse(file[..length]));
        Assert.Throws<InvalidDataException>(() => Bundle.Parse([.. file, 0]));
    }

    [Fact]
    public void AManifestKeepsNamesHashesAndDependencies()
    {
        var manifest = new BundleManifest([new("b", 5, []), new("a", UInt128.MaxValue, ["b"])]);
        var read = BundleManifest.Parse(manifest.ToJson());
        Assert.Equal(["b", "a"], read.Bundles.Select(bundle => bundle.Name));
        Assert.Equal(UInt128.MaxValue, read.Find("a")!.Hash);
        Assert.Equal(["b"], read.Find("a")!.Dependencies);
    }

    [Theory]
    [InlineData("""[{"Name":"../etc/passwd","Hash":"00000000000000000000000000000001","Dependencies":[]}]""")]
    [InlineData("""[{"Name":"..","Hash":"00000000000000000000000000000001","Dependencies":[]}]""")]
    [InlineData("""[{"Name":"a","Hash":"1","Dependencies":[]}]""")]
    [InlineData("""[{"Name":"a"}]""")]
    [InlineData("null")]
    [InlineData("<html>")]
    public void ADamagedManifestIsRefused(string json) =>
        Assert.Throws<InvalidDataException>(() => BundleManifest.Parse(System.Text.Encoding.UTF8.GetBytes(json)));

    [Theory]
    [InlineData(1, 4801)]
    [InlineData(2, 9600)]
    public void ASoundComesBackNearlyAsItWas(int channels, int length)
    {
        var samples = Enumerable.Range(0, length).Select(i => (short)(12000 * Math.Sin(i / channels * 0.05) * (i % channels == 0 ? 1 : 0.4))).ToArray();
        var sound = new SoundData(samples, channels, 100, 4000);
        var file = SoundCodec.Encode(sound);
        var read = SoundCodec.Decode(file);

        Assert.Equal((channels, 100, 4000, length), (read.Channels, read.LoopStart, read.LoopEnd, read.Samples.Length));
        Assert.True(file.Length < length * 0.51 + 20);
        var noise = samples.Zip(read.Samples, (a, b) => Math.Pow(a - b, 2)).Skip(500).Average();
        Assert.True(noise < 300 * 300, $"off by {Math.Sqrt(noise):0}");
        Assert.Throws<InvalidDataException>(() => SoundCodec.Decode(file.AsSpan(0, file.Length - 1)));
    }
}
