namespace Kiv.Content.Sounds.Synthesis;

/// <summary>A room: eight echoes that feed one another and lose their treble on the way.</summary>
sealed class Reverb(double seconds, double brightness = 0.6)
{
    static readonly int[] Delays = [1447, 1693, 1999, 2311, 2689, 3041, 3461, 3907];
    const int PreDelay = 900;

    /// <summary>Adds the room's answer to the target, which must be as long as the source.</summary>
    public void Answer(Tape source, Tape target, float share = 1)
    {
        var lines = Delays.Select(delay => new float[delay]).ToArray();
        var feedback = Delays.Select(delay => (float)Math.Pow(0.001, delay / (seconds * Tape.Rate))).ToArray();
        var positions = new int[8];
        var damped = new float[8];
        var v = new float[8];
        Filter lowLeft = new(180), lowRight = new(180);
        var damping = (float)brightness;
        for (var i = PreDelay; i < source.Frames; i++)
        {
            var left = lowLeft.HighPass(source.Left[i - PreDelay]);
            var right = lowRight.HighPass(source.Right[i - PreDelay]);
            for (var n = 0; n < 8; n++)
            {
                damped[n] += (lines[n][positions[n]] - damped[n]) * damping;
                v[n] = damped[n] * feedback[n];
            }
            target.Left[i] += (v[0] - v[2] + v[4] - v[6]) * 0.5f * share;
            target.Right[i] += (v[1] - v[3] + v[5] - v[7]) * 0.5f * share;
            // Every line hears all others (a Hadamard matrix), without gain or loss.
            for (var span = 1; span < 8; span *= 2)
                for (var n = 0; n < 8; n++)
                    if ((n & span) == 0)
                        (v[n], v[n + span]) = (v[n] + v[n + span], v[n] - v[n + span]);
            for (var n = 0; n < 8; n++)
            {
                lines[n][positions[n]] = v[n] * 0.35355339f + (n % 2 == 0 ? left : right) * (n < 4 ? 0.5f : -0.5f);
                if (++positions[n] == lines[n].Length)
                    positions[n] = 0;
            }
        }
    }
}
