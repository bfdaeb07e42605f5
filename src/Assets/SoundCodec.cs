using Kiv.Assets.Coding;

namespace Kiv.Assets;

/// <summary>
/// 16-bit samples at 48 kHz, channels interleaved. The loop's end is the first frame behind it; 0 means no loop.
/// Around its end a loop sounds as around its start.
/// </summary>
public sealed record SoundData(short[] Samples, int Channels, int LoopStart = 0, int LoopEnd = 0);

/// <summary>
/// Stores a sound as the pitches of short frames, each as exactly as the ear notices and no more.
/// Stereo is stored as middle and difference, for what both ears hear is the larger part.
/// </summary>
public static class SoundCodec
{
    public const int SampleRate = 48000;

    internal static readonly byte[] Magic = "KIVS"u8.ToArray();
    internal const int HeaderSize = 17;
    internal const float Half = .70710678f;

    public static byte[] Encode(SoundData sound)
    {
        var channels = sound.Channels;
        var length = sound.Samples.Length / channels;
        var stream = new MemoryStream(HeaderSize + length / 2);
        var header = new BinaryWriter(stream);
        header.Write(Magic);
        header.Write((byte)channels);
        header.Write(length);
        header.Write(sound.LoopStart);
        header.Write(sound.LoopEnd);

        var signals = Enumerable.Range(0, channels).Select(_ => new float[FramesFor(length) * LappedTransform.Frame]).ToArray();
        for (var i = 0; i < length; i++)
        {
            if (channels == 1)
                signals[0][i] = sound.Samples[i];
            else
                (signals[0][i], signals[1][i]) =
                    ((sound.Samples[2 * i] + sound.Samples[2 * i + 1]) * Half, (sound.Samples[2 * i] - sound.Samples[2 * i + 1]) * Half);
        }
        var blows = signals.Select(signal => Hearing.FindBlows(signal)).ToArray();
        bool[] split = [.. blows[0].Select((blow, frame) => blow || blows[^1][frame])];
        Parallel.ForEach(signals, signal => LappedTransform.Forward(signal, split));

        var coder = new FrameCoder<BitWriter>(new(stream), channels);
        Span<int> steps = stackalloc int[Bands.Count], pitches = stackalloc int[LappedTransform.Frame];
        for (var frame = 0; frame < split.Length; frame++)
        {
            var place = new Range(frame * LappedTransform.Frame, (frame + 1) * LappedTransform.Frame);
            coder.Split(split[frame]);
            Hearing.ChooseSteps(signals[0].AsSpan(place), channels == 1 ? [] : signals[1].AsSpan(place), split[frame], steps);
            coder.Steps(steps);
            for (var channel = 0; channel < channels; channel++)
            {
                var exact = signals[channel].AsSpan(place);
                for (var band = 0; band < Bands.Count; band++)
                    for (var i = Bands.Edges[band]; i < Bands.Edges[band + 1]; i++)
                        pitches[i] = (int)MathF.Round(exact[i] / Bands.StepOf(steps[band]));
                coder.Pitches(channel, pitches);
            }
        }
        coder.Coder.Finish();
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">The data is no sound, or is cut or damaged.</exception>
    public static SoundData Decode(ReadOnlySpan<byte> data)
    {
        var reader = new SoundReader(data);
        var samples = new short[reader.Length * reader.Channels];
        var block = new short[SoundReader.BlockFrames * reader.Channels];
        for (var at = 0; at < samples.Length; at += block.Length)
        {
            reader.Read(at / block.Length, block);
            block.AsSpan(0, Math.Min(block.Length, samples.Length - at)).CopyTo(samples.AsSpan(at));
        }
        if (!reader.IsAtEnd)
            throw new InvalidDataException("This sound is damaged");
        return new SoundData(samples, reader.Channels, reader.LoopStart, reader.LoopEnd);
    }

    internal static int FramesFor(int length) => (length + LappedTransform.Frame - 1) / LappedTransform.Frame;
}
