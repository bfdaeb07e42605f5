namespace Kiv.Content.Sounds.Synthesis;

/// <summary>A two-pole filter that can be swept without noise. One step gives low, band and high pass together.</summary>
struct Filter
{
    float _g, _k, _a1, _a2, _a3, _state1, _state2;

    public float Low, Band, High;

    public Filter(double hertz, double q = 0.707) => Tune(hertz, q);

    public void Tune(double hertz, double q)
    {
        _g = MathF.Tan(MathF.PI * (float)Math.Clamp(hertz, 10, Tape.Rate * 0.45) / Tape.Rate);
        _k = (float)(1 / q);
        _a1 = 1 / (1 + _g * (_g + _k));
        _a2 = _g * _a1;
        _a3 = _g * _a2;
    }

    public void Step(float input)
    {
        // Without this trace of sound, filters fall into the slow arithmetic of very small numbers in every pause.
        var v3 = input + 1e-15f - _state2;
        var v1 = _a1 * _state1 + _a2 * v3;
        var v2 = _state2 + _a2 * _state1 + _a3 * v3;
        _state1 = 2 * v1 - _state1;
        _state2 = 2 * v2 - _state2;
        Low = v2;
        Band = v1 * _k;
        High = input - _k * v1 - v2;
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
