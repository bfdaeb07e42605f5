using System.Runtime.Intrinsics;

namespace Kiv.Content.Sounds.Synthesis;

/// <summary>A room: eight echoes that feed one another and lose their treble on the way.</summary>
sealed class Reverb(double seconds, double brightness = 0.6)
{
    static readonly int[] Delays = [1447, 1693, 1999, 2311, 2689, 3041, 3461, 3907];
    const int PreDelay = 900;
    /// <summary>A power of two, longer than each delay.</summary>
    const int Moments = 4096;

    /// <summary>Adds the room's answer to the target, which must be as long as the source.</summary>
    public void Answer(Tape source, Tape target, float share = 1)
    {
        Span<float> shares = stackalloc float[8];
        for (var n = 0; n < 8; n++)
            shares[n] = (float)Math.Pow(0.001, Delays[n] / (seconds * Tape.Rate));
        var feedback = Vector256.Create<float>(shares);
        // What each of the eight heard, moment by moment; they answer it after delays of their own.
        var heard = new Vector256<float>[Moments];
        var damped = Vector256<float>.Zero;
        Filter lowLeft = new(180), lowRight = new(180);
        var damping = (float)brightness;
        for (var i = PreDelay; i < source.Frames; i++)
        {
            var left = lowLeft.HighPass(source.Left[i - PreDelay]);
            var right = lowRight.HighPass(source.Right[i - PreDelay]);
            damped += (Vector256.Create(Echo(i, 0), Echo(i, 1), Echo(i, 2), Echo(i, 3), Echo(i, 4), Echo(i, 5), Echo(i, 6), Echo(i, 7))
                - damped) * damping;
            var v = damped * feedback;
            target.Left[i] += (v[0] - v[2] + v[4] - v[6]) * 0.5f * share;
            target.Right[i] += (v[1] - v[3] + v[5] - v[7]) * 0.5f * share;
            // Every line hears all others (a Hadamard matrix), without gain or loss.
            v = Vector256.Shuffle(v, Vector256.Create(1, 0, 3, 2, 5, 4, 7, 6)) + v * Vector256.Create(1f, -1, 1, -1, 1, -1, 1, -1);
            v = Vector256.Shuffle(v, Vector256.Create(2, 3, 0, 1, 6, 7, 4, 5)) + v * Vector256.Create(1f, 1, -1, -1, 1, 1, -1, -1);
            v = Vector256.Shuffle(v, Vector256.Create(4, 5, 6, 7, 0, 1, 2, 3)) + v * Vector256.Create(1f, 1, 1, 1, -1, -1, -1, -1);
            heard[i % Moments] = v * 0.35355339f + Vector256.Create(left, right, left, right, -left, -right, -left, -right) * 0.5f;
        }

        float Echo(int now, int line) => heard[(now - Delays[line]) & (Moments - 1)][line];
    }
}
