namespace Kiv.Assets.Coding;

/// <summary>What the ear does not notice, and so need not be stored.</summary>
static class Hearing
{
    /// <summary>A blow stands out this much from what was before it.</summary>
    const double Blow = 12;

    /// <summary>How loud noise may be in each band: below what covers it, and below what can be heard at all.</summary>
    static readonly float[] Cover = [.. Enumerable.Range(0, Bands.Count).Select(band => Ratio(-29 + 15.0 * band / Bands.Count))];
    static readonly float[] Silence = [.. Enumerable.Range(0, Bands.Count).Select(Threshold)];

    /// <summary>Sound covers its neighbours too: higher ones more than lower ones.</summary>
    static readonly float Upwards = Ratio(-12), Downwards = Ratio(-24);

    /// <summary>Finds the frames in which a blow comes out of quiet.</summary>
    public static bool[] FindBlows(ReadOnlySpan<float> signal)
    {
        const int part = LappedTransform.Frame / LappedTransform.Parts;
        var blows = new bool[signal.Length / LappedTransform.Frame];
        double usual = 1e9;
        for (var start = 0; start < signal.Length; start += part)
        {
            double power = 1000;
            // The difference of neighbours leaves out the bass, which cannot rise fast.
            for (var i = Math.Max(start, 1); i < start + part; i++)
                power += (signal[i] - signal[i - 1]) * (signal[i] - signal[i - 1]);
            blows[start / LappedTransform.Frame] |= power > Blow * usual;
            usual = Math.Max(power, usual * .6);
        }
        return blows;
    }

    /// <summary>The coarsest step for each band at which nobody hears the difference in the left or the right ear.</summary>
    public static void ChooseSteps(ReadOnlySpan<float> middle, ReadOnlySpan<float> difference, bool split, Span<int> steps)
    {
        Span<float> powers = stackalloc float[Bands.Count];
        for (var band = 0; band < powers.Length; band++)
        {
            var (from, to) = (Bands.Edges[band], Bands.Edges[band + 1]);
            var parts = split && to - from >= LappedTransform.Parts ? LappedTransform.Parts : 1;
            // The quiet parts before a blow count as much as the blow: their mean is taken in decibels.
            float decibels = 0;
            for (var part = 0; part < parts; part++)
                decibels += MathF.Log2(Power(middle, difference, from + part, to, parts) * parts / (to - from) + 1);
            powers[band] = MathF.Pow(2, decibels / parts);
        }
        Span<float> covered = stackalloc float[Bands.Count];
        float spread = 0;
        for (var band = 0; band < powers.Length; band++)
            covered[band] = spread = MathF.Max(powers[band], spread * Upwards);
        spread = 0;
        for (var band = powers.Length - 1; band >= 0; band--)
            covered[band] = MathF.Max(covered[band], spread = MathF.Max(powers[band], spread * Downwards));
        for (var band = 0; band < powers.Length; band++)
        {
            // Rounding to steps makes noise of a twelfth of their square.
            var step = MathF.Sqrt(12 * MathF.Max(covered[band] * Cover[band], Silence[band]));
            steps[band] = Math.Clamp((int)MathF.Floor(4 * (MathF.Log2(step) - 1)), 0, Bands.StepCount - 1);
        }
    }

    /// <summary>Of the quieter ear, or of a tenth of the louder one: noise must hide in both.</summary>
    static float Power(ReadOnlySpan<float> middle, ReadOnlySpan<float> difference, int from, int to, int stride)
    {
        float left = 0, right = 0;
        for (var i = from; i < to; i += stride)
        {
            float m = middle[i], d = difference.IsEmpty ? 0 : difference[i];
            left += (m + d) * (m + d);
            right += (m - d) * (m - d);
        }
        return MathF.Max(MathF.Min(left, right), MathF.Max(left, right) / 10) / 2;
    }

    /// <summary>The quietest tone that is heard at all, when full level is as loud as a train.</summary>
    static float Threshold(int band)
    {
        var kilohertz = (Bands.Edges[band] + Bands.Edges[band + 1]) / 2.0 * SoundCodec.SampleRate / 2000 / LappedTransform.Frame;
        var decibels = 3.64 * Math.Pow(kilohertz, -.8) - 6.5 * Math.Exp(-.6 * Math.Pow(kilohertz - 3.3, 2)) + .001 * Math.Pow(kilohertz, 4);
        return Ratio(Math.Min(decibels, 60) - 102) * 32768f * 32768 / 2 * LappedTransform.Frame
            / (Bands.Edges[band + 1] - Bands.Edges[band]) / 4;
    }

    static float Ratio(double decibels) => (float)Math.Pow(10, decibels / 10);
}
