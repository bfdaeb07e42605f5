/*
 * Speaks a string of sounds as a mono voice, written alike to both sides. Say looks each sound up
 * in a table of shapes, stretches it, and walks through them frame by frame while the current
 * shape glides after the target. A pulse wave at the wanted pitch and a separate noise pass
 * through filters tuned to that shape. Crowd uses the result as its throats.
 */
using System.Globalization;
using Kiv.Content.Sounds.Synthesis;

namespace Kiv.Content.Sounds.Effects;

/// <summary>A throat: a buzz and a hiss through resonances that move from sound to sound, as in a mouth.</summary>
static class Voice
{
    /// <param name="Buzz">How much the vocal cords sound.</param>
    /// <param name="Hiss">How much air is heard, around <paramref name="HissHertz"/>.</param>
    readonly record struct Shape(double First, double Second, double Third, double Buzz, double Hiss, double HissHertz, double Seconds);

    /// <summary>
    /// Some consonants take two shapes in order, a closure and then a short burst. A new sound
    /// needs only an entry here, as Say reads everything from the shapes.
    /// </summary>
    static readonly Dictionary<string, Shape[]> Sounds = new()
    {
        ["a"] = [new(800, 1250, 2700, 1, 0, 3000, 0.11)],
        ["i"] = [new(310, 2250, 3050, 0.9, 0, 3000, 0.1)],
        ["u"] = [new(360, 1250, 2400, 0.9, 0, 3000, 0.1)],
        ["e"] = [new(500, 1950, 2650, 1, 0, 3000, 0.1)],
        ["o"] = [new(500, 880, 2600, 1, 0, 3000, 0.11)],
        ["n"] = [new(280, 1150, 2300, 0.55, 0, 3000, 0.09)],
        ["m"] = [new(260, 950, 2200, 0.5, 0, 3000, 0.07)],
        ["r"] = [new(420, 1450, 2300, 0.08, 0, 3000, 0.03)],
        ["y"] = [new(300, 2150, 2900, 0.8, 0, 3000, 0.05)],
        ["w"] = [new(330, 750, 2300, 0.7, 0, 3000, 0.06)],
        ["s"] = [new(400, 1600, 2600, 0, 0.5, 6500, 0.11)],
        ["f"] = [new(400, 1200, 2400, 0, 0.3, 1800, 0.08)],
        ["z"] = [new(350, 1600, 2600, 0.4, 0.35, 6000, 0.08)],
        ["j"] = [Closed(0.03), new(320, 2000, 2700, 0.35, 0.5, 3500, 0.05)],
        ["ch"] = [Closed(0.05), new(320, 2000, 2700, 0, 0.7, 3800, 0.07)],
        ["t"] = [Closed(0.05), new(450, 1750, 2700, 0, 0.9, 4500, 0.025)],
        ["k"] = [Closed(0.05), new(450, 1600, 2500, 0, 0.8, 1900, 0.03)],
        ["p"] = [Closed(0.05), new(450, 900, 2300, 0, 0.8, 900, 0.02)],
        ["b"] = [new(250, 900, 2300, 0.08, 0, 900, 0.04), new(400, 950, 2300, 0.7, 0.2, 900, 0.015)],
        ["d"] = [new(250, 1700, 2600, 0.08, 0, 900, 0.04), new(400, 1700, 2600, 0.7, 0.2, 4000, 0.015)],
        ["g"] = [new(250, 1700, 2400, 0.08, 0, 900, 0.04), new(400, 1700, 2400, 0.7, 0.25, 1900, 0.015)],
        ["q"] = [Closed(0.09)],
    };

    /// <summary>
    /// Silent, yet it still has resonances, so the mouth goes on moving during the pause.
    /// </summary>
    static Shape Closed(double seconds) => new(350, 1400, 2500, 0, 0, 3000, seconds);

    /// <param name="sounds">Sounds with a blank between; ":" doubles one, a number behind it multiplies it: "a: u t o:4".</param>
    /// <param name="hertz">Pitch at the beginning, at the middle and at the end.</param>
    public static Tape Say(string sounds, (double Start, double Middle, double End) hertz, int seed = 1, double size = 1)
    {
        // Blanks must be single: two in a row, or an empty text, ask for a sound without a name,
        // which the table lacks, and it throws.
        var shapes = sounds.Split(' ').SelectMany(Stretched).ToArray();
        var frames = (int)(shapes.Sum(shape => shape.Seconds) * Tape.Rate);
        // The extra eighth of a second lets the voice die away instead of stopping dead.
        var tape = new Tape(frames + Tape.Rate / 8);
        var noise = new Noise(seed);
        Filter first = new(500), second = new(1500), third = new(2500), fourth = new(3600 * size, 6), air = new(3000), warmth = new(2600);
        // Begins in the first sound's position but silent, so the voice fades in without a glide
        // of the mouth.
        Shape now = shapes[0] with { Buzz = 0, Hiss = 0 };
        double phase = 0, wobble = 0, shapeEnd = 0;
        var index = -1;
        for (var i = 0; i < tape.Frames; i++)
        {
            var time = (double)i / Tape.Rate;
            // The first frame moves the index from -1 to 0. A loop rather than a single test, so
            // shapes shorter than a frame can't hold back the rest.
            while (time >= shapeEnd && index < shapes.Length)
                shapeEnd += ++index < shapes.Length ? shapes[index].Seconds : 1;
            // After the last sound the mouth stays as it was while cords and breath fade.
            var target = index < shapes.Length ? shapes[index] : shapes[^1] with { Buzz = 0, Hiss = 0 };
            if (i % 32 == 0)
            {
                // The mouth moves in some 25 ms, the cords and the breath faster.
                now = new Shape(Near(now.First, target.First, 0.035),
                    Near(now.Second, target.Second, 0.035), Near(now.Third, target.Third, 0.035),
                    Near(now.Buzz, target.Buzz, 0.2), Near(now.Hiss, target.Hiss, 0.15), target.HissHertz, 0);
                // Size moves the resonances but not the pitch: above 1 it sounds like a smaller
                // throat.
                first.Tune(now.First * size, 5);
                second.Tune(now.Second * size, 9);
                third.Tune(now.Third * size, 11);
                air.Tune(now.HissHertz, 1.2);
                wobble = Near(wobble, noise.Next(), 0.1);
            }
            var along = Math.Min(1, time * Tape.Rate / frames);
            // Two straight lines that meet at the middle: for 200, 300 and 150 Hz, a quarter of
            // the way gives 250 and three quarters 225. The tail holds the last pitch.
            var pitch = along < 0.5
                ? hertz.Start + (hertz.Middle - hertz.Start) * along * 2
                : hertz.Middle + (hertz.End - hertz.Middle) * (along * 2 - 1);
            // Summed up frame by frame, since a phase worked out from the time would jump whenever
            // the pitch changes.
            phase += pitch * (1 + 0.03 * wobble + 0.012 * Math.Sin(2 * Math.PI * 5.5 * time)) / Tape.Rate;
            phase -= Math.Floor(phase);
            // The cords open slowly and close at once; shouting adds a rough edge.
            var buzz = (phase < 0.6 ? Math.Pow(Math.Sin(Math.PI * phase / 1.2), 2) : 0) * 2 - 0.6 + noise.Next() * 0.12;
            var source = (float)(buzz * now.Buzz);
            var vowel = first.BandPass(source) * 1.0f + second.BandPass(source) * 0.9f
                + third.BandPass(source) * 0.7f + fourth.BandPass(source) * 0.5f
                + warmth.HighPass(source) * 0.08f;
            var sample = vowel + air.BandPass(noise.Next()) * (float)now.Hiss * 0.35f;
            tape.Left[i] = tape.Right[i] = sample;
        }
        return tape;
    }

    /// <summary>
    /// Covers about 63% of the way after 1/part calls. At 0.035 that takes some 28 calls, or 900
    /// frames at one call in 32, so changing that interval changes the speed of the mouth.
    /// </summary>
    static double Near(double from, double to, double part) => from + (to - from) * part;

    static IEnumerable<Shape> Stretched(string sound)
    {
        var parts = sound.Split(':');
        // "a" lasts 0.11 s, "a:" 0.22 s and "a:9" 0.99 s. Anything else behind the colon that is
        // no number throws.
        var factor = parts.Length == 1 ? 1 : parts[1] == "" ? 2 : double.Parse(parts[1], CultureInfo.InvariantCulture);
        // All shapes of a sound are stretched alike, so "t:" doubles its silence to 0.1 s as well
        // as its burst.
        return Sounds[parts[0]].Select(shape => shape with { Seconds = shape.Seconds * factor });
    }
}
