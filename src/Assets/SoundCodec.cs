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

    static readonly byte[] Magic = "KIVS"u8.ToArray();
    const int HeaderSize = 17;
    const int Longest = 10 * 60 * SampleRate;
    const float Half = .70710678f;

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
                (signals[0][i], signals[1][i]) = ((sound.Samples[2 * i] + sound.Samples[2 * i + 1]) * Half, (sound.Samples[2 * i] - sound.Samples[2 * i + 1]) * Half);
        }
        var blows = signals.Select(signal => Hearing.FindBlows(signal)).ToArray();
        bool[] split = [.. blows[0].Select((blow, frame) => blow || blows[^1][frame])];
        foreach (var signal in signals)
            LappedTransform.Forward(signal, split);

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
        if (data.Length < HeaderSize || !data.StartsWith(Magic))
            throw new InvalidDataException("This is no sound");
        int channels = data[4], length = BitConverter.ToInt32(data[5..]);
        int loopStart = BitConverter.ToInt32(data[9..]), loopEnd = BitConverter.ToInt32(data[13..]);
        if (channels is not (1 or 2) || length is < 0 or > Longest || loopStart < 0 || loopEnd > length || (loopEnd != 0 && loopEnd <= loopStart))
            throw new InvalidDataException("This sound is damaged");

        var split = new bool[FramesFor(length)];
        var signals = Enumerable.Range(0, channels).Select(_ => new float[split.Length * LappedTransform.Frame]).ToArray();
        var coder = new FrameCoder<BitReader>(new(data[HeaderSize..].ToArray()), channels);
        Span<int> steps = stackalloc int[Bands.Count], pitches = stackalloc int[LappedTransform.Frame];
        for (var frame = 0; frame < split.Length; frame++)
        {
            split[frame] = coder.Split(false);
            coder.Steps(steps);
            foreach (var (channel, signal) in signals.Index())
            {
                coder.Pitches(channel, pitches);
                for (var band = 0; band < Bands.Count; band++)
                    for (var i = Bands.Edges[band]; i < Bands.Edges[band + 1]; i++)
                        signal[frame * LappedTransform.Frame + i] = pitches[i] * Bands.StepOf(steps[band]);
            }
        }
        if (!coder.Coder.IsAtEnd)
            throw new InvalidDataException("This sound is damaged");

        foreach (var signal in signals)
            LappedTransform.Inverse(signal, split);
        var samples = new short[length * channels];
        for (var i = 0; i < length; i++)
        {
            if (channels == 1)
                samples[i] = ToSample(signals[0][i]);
            else
                (samples[2 * i], samples[2 * i + 1]) = (ToSample((signals[0][i] + signals[1][i]) * Half), ToSample((signals[0][i] - signals[1][i]) * Half));
        }
        if (loopEnd > 0)
            CloseLoop(samples, channels, loopStart, loopEnd);
        return new SoundData(samples, channels, loopStart, loopEnd);
    }

    /// <summary>What cannot be heard differs at the loop's two ends, which could be heard as a click: leads over from one to the other.</summary>
    static void CloseLoop(Span<short> samples, int channels, int loopStart, int loopEnd)
    {
        var fade = Math.Min(loopStart, SampleRate / 50) * channels;
        for (int from = loopStart * channels - fade, to = loopEnd * channels - fade, i = 0; to + i < samples.Length; i++)
            samples[to + i] += (short)((samples[from + i] - samples[to + i]) * Math.Min(1, (float)i / Math.Max(1, fade)));
    }

    static int FramesFor(int length) => (length + LappedTransform.Frame - 1) / LappedTransform.Frame;

    static short ToSample(float value) => (short)Math.Clamp(MathF.Round(value), short.MinValue, short.MaxValue);
}
