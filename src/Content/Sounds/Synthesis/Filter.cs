namespace Kiv.Content.Sounds.Synthesis;

/// <summary>A two-pole filter that can be swept without noise. One step gives low, band and high pass together.</summary>
struct Filter
{
    float g, k, a1, a2, a3, state1, state2;

    public float Low, Band, High;

    public Filter(double hertz, double q = 0.707) => Tune(hertz, q);

    public void Tune(double hertz, double q)
    {
        g = MathF.Tan(MathF.PI * (float)Math.Clamp(hertz, 10, Tape.Rate * 0.45) / Tape.Rate);
        k = (float)(1 / q);
        a1 = 1 / (1 + g * (g + k));
        a2 = g * a1;
        a3 = g * a2;
    }

    public void Step(float input)
    {
        // Without this trace of sound, filters fall into the slow arithmetic of very small numbers in every pause.
        var v3 = input + 1e-15f - state2;
        var v1 = a1 * state1 + a2 * v3;
        var v2 = state2 + a2 * state1 + a3 * v3;
        state1 = 2 * v1 - state1;
        state2 = 2 * v2 - state2;
        Low = v2;
        Band = v1 * k;
        High = input - k * v1 - v2;
    }

    public float LowPass(float input)
    {
        Step(input);
        return Low;
    }

    /// <summary>Peak gain 1, whatever the width.</summary>
    public float BandPass(float input)
    {
        Step(input);
        return Band;
    }

    public float HighPass(float input)
    {
        Step(input);
        return High;
    }
}
