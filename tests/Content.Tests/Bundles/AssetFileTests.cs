/*
 * Round trips and damage checks for the three file formats of Kiv.Assets: asset bundles, the JSON
 * bundle manifest and compressed sound. Each test builds its data in code, writes it with the
 * library and reads it back. Bundles and manifests must come back equal, while sound may lose a
 * little and is held to limits of noise and size. Input that is cut or lengthened must end in
 * InvalidDataException, since callers are meant to see that one type for bad data.
 */
using System.Text;
using Kiv.Assets;
using Xunit;

namespace Kiv.Content.Tests.Bundles;

public class AssetFileTests
{
    /// <summary>
    /// One asset has a name outside ASCII, the other has no data at all, so lengths counted in
    /// characters or an empty asset treated as missing would show.
    /// </summary>
    static readonly Bundle Sample =
        new([new("絵", AssetKind.Picture, new byte[] { 1, 2, 3 }), new("empty", AssetKind.Text, Array.Empty<byte>())]);

    [Fact]
    public void A_bundle_comes_back_as_it_was()
    {
        var read = Bundle.Parse(Sample.ToBytes());
        Assert.Equal([("絵", AssetKind.Picture), ("empty", AssetKind.Text)], read.Assets.Select(asset => (asset.Name, asset.Kind)));
        Assert.Equal([1, 2, 3], read.Find("絵")!.Data.ToArray());
        Assert.Null(read.Find("missing"));
    }

    [Fact]
    public void A_cut_bundle_is_refused_wherever_it_was_cut()
    {
        var file = Sample.ToBytes();
        // Starts at zero, the empty file, and stops one byte short of the whole, which is the only
        // length that parses.
        for (var length = 0; length < file.Length; length++)
            Assert.Throws<InvalidDataException>(() => Bundle.Parse(file[..length]));
        // A single extra byte must be refused too, so the parser has to check that it used up its
        // input.
        Assert.Throws<InvalidDataException>(() => Bundle.Parse([.. file, 0]));
    }

    [Fact]
    public void A_manifest_keeps_names_hashes_and_dependencies()
    {
        // "b" stands before "a" to show that the order is kept and not sorted, and the largest
        // UInt128 needs all 32 hexadecimal digits of the hash.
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
    public void A_damaged_manifest_is_refused(string json) =>
        Assert.Throws<InvalidDataException>(() => BundleManifest.Parse(Encoding.UTF8.GetBytes(json)));

    [Theory]
    [InlineData(1, 4801)]
    [InlineData(2, 9600)]
    public void A_sound_comes_back_nearly_as_it_was(int channels, int length)
    {
        // The integer division i / channels gives the frame, so both channels share one phase and
        // the second is only quieter. A wave lasts 130 frames, and the loop from 100 to 4000 holds
        // 3900 frames, exactly 30 waves, which is why its ends fit together.
        var samples = Enumerable.Range(0, length)
            .Select(i => (short)(12000 * Math.Sin(i / channels * Math.Tau / 130) * (i % channels == 0 ? 1 : 0.4))).ToArray();
        var file = SoundCodec.Encode(new SoundData(samples, channels, 100, 4000));
        var read = SoundCodec.Decode(file);

        Assert.Equal((channels, 100, 4000, length), (read.Channels, read.LoopStart, read.LoopEnd, read.Samples.Length));
        // Plain samples take 2 bytes each, so 0.2 bytes per sample means less than a tenth of
        // that: 4801 samples must fit in 960 bytes.
        Assert.True(file.Length < length * 0.2, $"{file.Length} bytes");
        var noise = samples.Zip(read.Samples, (a, b) => Math.Pow(a - b, 2)).Average();
        Assert.True(noise < 300 * 300, $"off by {Math.Sqrt(noise):0}");
        // The jump from the loop's end to its start is no larger than any other step of this wave.
        Assert.True(Math.Abs(read.Samples[4000 * channels - channels] - read.Samples[100 * channels]) < 700);
        for (var cut = 0; cut < file.Length; cut += 7)
            Assert.Throws<InvalidDataException>(() => SoundCodec.Decode(file.AsSpan(0, cut)));
        Assert.Throws<InvalidDataException>(() => SoundCodec.Decode([.. file, 0]));
    }

    [Fact]
    public void A_sound_is_the_same_from_wherever_it_is_read()
    {
        // The phase grows with the square of the frame number, so the pitch keeps changing and a
        // block taken from the wrong place does not match. There are 300 blocks of two channels.
        var samples = Enumerable.Range(0, 2 * 300 * SoundReader.BlockFrames)
            .Select(i => (short)(9000 * Math.Sin(i / 2 * (i / 2) * 1e-7) * (i % 2 == 0 ? 1 : 0.5))).ToArray();
        var file = SoundCodec.Encode(new SoundData(samples, 2, 5000, 290_000));
        var whole = SoundCodec.Decode(file).Samples;
        var reader = new SoundReader(file);
        var block = new short[2 * SoundReader.BlockFrames];
        // Mixes a step forward, far jumps, steps back and the last block, 299. A reader that
        // carried something over from the block read before would differ from the whole decode.
        foreach (var number in new[] { 0, 1, 283, 4, 130, 131, 129, 299, 128 })
        {
            reader.Read(number, block);
            Assert.Equal(whole[(number * block.Length)..((number + 1) * block.Length)], block);
        }
    }

    /// <summary>Noise that comes before the blow that should cover it is what gives such a codec away.</summary>
    [Fact]
    public void A_blow_is_not_heard_before_it_falls()
    {
        // The fixed seed gives the same noise on each run, so the limits below cannot fail by
        // chance.
        var chance = new Random(5);
        var samples = new short[20000];
        for (var i = 10700; i < samples.Length; i++)
            samples[i] = (short)(chance.Next(-20000, 20000) * Math.Exp((10700 - i) / 900.0));
        var read = SoundCodec.Decode(SoundCodec.Encode(new SoundData(samples, 1)));

        // The last 256 samples before the blow are left out, as some spread right before it is
        // allowed.
        Assert.True(read.Samples.Take(10700 - 256).Max(Math.Abs) < 30);
        Assert.True(read.Samples.Skip(10700).Take(2000).Max(Math.Abs) > 15000);
    }

    [Fact]
    public void A_damaged_sound_is_refused_or_plays_but_does_no_harm()
    {
        var file = SoundCodec.Encode(new SoundData([.. Enumerable.Range(0, 9000).Select(i => (short)(i * 7919))], 2));
        for (var at = 0; at < file.Length; at += 11)
        {
            var damaged = file.ToArray();
            // Flips four of the eight bits, so the byte is sure to change.
            damaged[at] ^= 0x55;
            try
            {
                // The result does not matter here. An exception of another type, such as an index
                // out of range, is not caught and fails the test.
                SoundCodec.Decode(damaged);
            }
            catch (InvalidDataException)
            {
            }
        }
    }
}
