/*
 * Holds two channels of float samples of one fixed length, to be filled, mixed and measured in
 * place. Of and OfSeconds make a tape, and Add and Scale change its samples without limiting them.
 * Peak therefore tells whether a mix has gone past 1.
 */
using Kiv.Assets;

namespace Kiv.Content.Sounds.Synthesis;

/// <summary>A stretch of stereo sound to record on.</summary>
sealed class Tape(int frames)
{
    public const int Rate = 48000;

    public float[] Left { get; } = new float[frames];
    public float[] Right { get; } = new float[frames];
    public int Frames => Left.Length;

    public float Peak => Math.Max(Left.Max(MathF.Abs), Right.Max(MathF.Abs));

    public static Tape Of(SoundData sound)
    {
        var tape = new Tape(sound.Samples.Length / sound.Channels);
        for (var i = 0; i < tape.Frames; i++)
        {
            // The first channel goes left and the last one right, so mono gives both sides the
            // same sample; -16384 becomes -0.5.
            tape.Left[i] = sound.Samples[i * sound.Channels] / 32768f;
            tape.Right[i] = sound.Samples[(i + 1) * sound.Channels - 1] / 32768f;
        }
        return tape;
    }

    public static Tape OfSeconds(double seconds) => new((int)(seconds * Rate));

    /// <summary>How much of one frequency there is between two seconds (Goertzel).</summary>
    public double Strength(double hertz, double from = 0, double to = 1)
    {
        var (start, end) = ((int)(from * Rate), Math.Min(Frames, (int)(to * Rate)));
        double real = 0, imaginary = 0;
        for (var i = start; i < end; i++)
        {
            // The window fades both ends to nothing, so that cutting through a wave spills less
            // into other frequencies.
            var window = 0.5 - 0.5 * Math.Cos(2 * Math.PI * (i - start) / (end - start));
            real += Left[i] * window * Math.Cos(2 * Math.PI * hertz * i / Rate);
            imaginary += Left[i] * window * Math.Sin(2 * Math.PI * hertz * i / Rate);
        }
        return real * real + imaginary * imaginary;
    }

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    public void Add(Tape other, float gain, int at = 0)
    {
        // What reaches past the end is dropped: of 100 frames added at 950 to a tape of 1000, 50
        // are heard.
        var count = Math.Min(other.Frames, Frames - at);
        for (var i = 0; i < count; i++)
        {
            Left[at + i] += other.Left[i] * gain;
            Right[at + i] += other.Right[i] * gain;
        }
    }

    public void Scale(float gain)
    {
        for (var i = 0; i < Frames; i++)
        {
            Left[i] *= gain;
            Right[i] *= gain;
        }
    }

    /// <summary>
    /// -20 gives a factor of 0.1, and 0 gives 1.
    /// </summary>
    public static float Decibels(double db) => (float)Math.Pow(10, db / 20);
}
