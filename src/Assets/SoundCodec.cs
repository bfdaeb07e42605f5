using System.Runtime.Intrinsics;

namespace Kiv.Assets;

/// <summary>16-bit samples at 48 kHz, channels interleaved. The loop's end is the first frame behind it; 0 means no loop.</summary>
public sealed record SoundData(short[] Samples, int Channels, int LoopStart = 0, int LoopEnd = 0);

/// <summary>
/// Stores a sound in four bits a sample. Both sides predict each sample from the ones before in the same way and
/// the file says only how far off that was. Stereo is stored as middle and difference, which differ less from each other.
/// </summary>
public static class SoundCodec
{
    public const int SampleRate = 48000;

    static readonly byte[] Magic = "KIVS"u8.ToArray();
    const int HeaderSize = 17;

    public static byte[] Encode(SoundData sound)
    {
        var (samples, channels) = (sound.Samples, sound.Channels);
        var stream = new MemoryStream(HeaderSize + samples.Length / 2 + 1);
        var writer = new BinaryWriter(stream);
        writer.Write(Magic);
        writer.Write((byte)channels);
        writer.Write(samples.Length / channels);
        writer.Write(sound.LoopStart);
        writer.Write(sound.LoopEnd);

        if (channels == 2)
        {
            Predictor middle = new(), difference = new();
            for (var i = 0; i < samples.Length; i += 2)
            {
                var low = middle.Encode((samples[i] + samples[i + 1]) / 2);
                stream.WriteByte((byte)(low | difference.Encode((samples[i] - samples[i + 1]) / 2) << 4));
            }
        }
        else
        {
            var predictor = new Predictor();
            for (var i = 0; i < samples.Length; i += 2)
            {
                var low = predictor.Encode(samples[i]);
                stream.WriteByte((byte)(low | (i + 1 < samples.Length ? predictor.Encode(samples[i + 1]) : 0) << 4));
            }
        }
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">The data is no sound, or is cut or damaged.</exception>
    public static SoundData Decode(ReadOnlySpan<byte> data)
    {
        if (data.Length < HeaderSize || !data.StartsWith(Magic))
            throw new InvalidDataException("This is no sound");
        int channels = data[4], frames = BitConverter.ToInt32(data[5..]);
        int loopStart = BitConverter.ToInt32(data[9..]), loopEnd = BitConverter.ToInt32(data[13..]);
        data = data[HeaderSize..];
        if (channels is not (1 or 2) || frames < 0 || data.Length != ((long)frames * channels + 1) / 2
            || loopStart < 0 || loopEnd > frames || (loopEnd != 0 && loopEnd <= loopStart))
            throw new InvalidDataException("This sound is damaged");

        var samples = new short[frames * channels];
        if (channels == 2)
        {
            Predictor middle = new(), difference = new();
            for (var i = 0; i < data.Length; i++)
            {
                int m = middle.Decode(data[i] & 15), d = difference.Decode(data[i] >> 4);
                samples[i * 2] = Limit(m + d);
                samples[i * 2 + 1] = Limit(m - d);
            }
        }
        else
        {
            var predictor = new Predictor();
            for (var i = 0; i < samples.Length; i++)
                samples[i] = Limit(predictor.Decode(data[i / 2] >> i % 2 * 4 & 15));
        }
        return new SoundData(samples, channels, loopStart, loopEnd);
    }

    static short Limit(int sample) => (short)Math.Clamp(sample, short.MinValue, short.MaxValue);

    /// <summary>Foretells a sample as a weighted sum of the last ones, and learns the weights from its errors.</summary>
    sealed class Predictor
    {
        const int Taps = 16;
        const int HistoryShift = 2;
        const int WeightBits = 14 - HistoryShift;
        const int StepsPerOctave = 8;

        /// <summary>How the step grows with large errors and shrinks with small ones.</summary>
        static readonly int[] Adaptation = [-2, -2, -1, 0, 2, 5, 8, 11];

        static readonly int[] Steps =
            [.. Enumerable.Range(0, 14 * StepsPerOctave).Select(i => (int)Math.Round(2 * Math.Pow(2, (double)i / StepsPerOctave)))];

        /// <summary>The last samples stand at <see cref="oldest"/> and behind, moved back to the front when the room ends.</summary>
        readonly int[] history = new int[1024];
        readonly int[] signs = new int[1024];
        int oldest;
        Vector512<int> weights;
        int stepIndex;

        public int Encode(int sample)
        {
            var error = sample - Predict();
            var size = Math.Min(Math.Abs(error) / Steps[stepIndex], 7);
            var code = error < 0 ? size | 8 : size;
            Decode(code);
            return code;
        }

        public int Decode(int code)
        {
            var size = code & 7;
            var error = Steps[stepIndex] * (2 * size + 1) / 2;
            var sample = Math.Clamp(Predict() + (code < 8 ? error : -error), short.MinValue, short.MaxValue);
            var lesson = Vector512.LoadUnsafe(ref signs[oldest]);
            weights = code < 8 ? weights + lesson : weights - lesson;
            Remember(sample);
            stepIndex = Math.Clamp(stepIndex + Adaptation[size], 0, Steps.Length - 1);
            return sample;
        }

        int Predict() =>
            Math.Clamp(Vector512.Sum(weights * Vector512.LoadUnsafe(ref history[oldest])) >> WeightBits, short.MinValue, short.MaxValue);

        void Remember(int sample)
        {
            if (oldest + Taps == history.Length)
            {
                history.AsSpan(oldest).CopyTo(history);
                signs.AsSpan(oldest).CopyTo(signs);
                oldest = 0;
            }
            history[oldest + Taps] = sample >> HistoryShift;
            signs[oldest + Taps] = Math.Sign(sample);
            oldest++;
        }
    }
}
