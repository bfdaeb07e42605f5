namespace Kiv.Content.Sounds.Synthesis;

/// <summary>The last step of every sound: level, peaks, samples.</summary>
static class Mastering
{
    /// <summary>Highest peak, -1 dB: some players overshoot between the samples.</summary>
    public const float Ceiling = 0.89f;

    const float Inaudible = 0.002f;
    const int LookAhead = 240;

    /// <summary>Lowers the volume shortly before a peak and lets it rise again, so that nothing is cut off.</summary>
    public static void Limit(Tape tape)
    {
        var needed = new float[tape.Frames];
        for (var i = 0; i < tape.Frames; i++)
            needed[i] = MathF.Min(1, Ceiling / MathF.Max(1e-6f, MathF.Max(MathF.Abs(tape.Left[i]), MathF.Abs(tape.Right[i]))));
        var release = 1 - MathF.Exp(-1f / (0.08f * Tape.Rate));
        // Backwards, the gain may climb away from a peak only slowly; forwards again for the recovery.
        for (var i = tape.Frames - 2; i >= 0; i--)
            needed[i] = MathF.Min(needed[i], needed[i + 1] + 1f / LookAhead);
        var gain = 1f;
        for (var i = 0; i < tape.Frames; i++)
        {
            gain = MathF.Min(needed[i], gain + (1 - gain) * release);
            tape.Left[i] *= gain;
            tape.Right[i] *= gain;
        }
    }

    public static void RemoveRumble(Tape tape, double hertz)
    {
        Filter left = new(hertz), right = new(hertz);
        for (var i = 0; i < tape.Frames; i++)
        {
            tape.Left[i] = left.HighPass(tape.Left[i]);
            tape.Right[i] = right.HighPass(tape.Right[i]);
        }
    }

    /// <summary>A little more at both ends: treble for air and detail, bass for weight.</summary>
    public static void Polish(Tape tape)
    {
        Filter left = new(4500, 0.6), right = new(4500, 0.6), deepLeft = new(65, 0.6), deepRight = new(65, 0.6);
        for (var i = 0; i < tape.Frames; i++)
        {
            var (l, r) = (tape.Left[i], tape.Right[i]);
            tape.Left[i] = l + left.HighPass(l) * 0.35f + deepLeft.LowPass(l) * 0.4f;
            tape.Right[i] = r + right.HighPass(r) * 0.35f + deepRight.LowPass(r) * 0.4f;
        }
    }

    /// <summary>Cuts off the silence at the end and lets the last moment fade.</summary>
    public static Tape Trim(Tape tape)
    {
        var end = tape.Frames;
        while (end > 1 && MathF.Abs(tape.Left[end - 1]) < Inaudible && MathF.Abs(tape.Right[end - 1]) < Inaudible)
            end--;
        var trimmed = new Tape(end);
        var fade = Math.Min(end / 4, Tape.Rate / 30);
        for (var i = 0; i < end; i++)
        {
            var level = Math.Min(1, (end - 1 - i) / (float)fade);
            trimmed.Left[i] = tape.Left[i] * level;
            trimmed.Right[i] = tape.Right[i] * level;
        }
        return trimmed;
    }

    public static short[] ToSamples(Tape tape, bool stereo)
    {
        var samples = new short[stereo ? tape.Frames * 2 : tape.Frames];
        for (var i = 0; i < tape.Frames; i++)
        {
            if (stereo)
                (samples[i * 2], samples[i * 2 + 1]) = (ToSample(tape.Left[i]), ToSample(tape.Right[i]));
            else
                samples[i] = ToSample((tape.Left[i] + tape.Right[i]) / 2);
        }
        return samples;
    }

    static short ToSample(float value) => (short)Math.Round(Math.Clamp(value, -1, 1) * 32767);
}
