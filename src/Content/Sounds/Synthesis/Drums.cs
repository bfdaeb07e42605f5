/*
 * Computes percussion sample by sample from sines, square waves and filtered noise. Hits ties each
 * name to a function that makes its tape; Has only looks at the names, while Hit and All ask for
 * the tapes. The makers share one shape: a loop over the frames in which a tone or noise is
 * multiplied by a curve of loudness. They end in Fade, directly or through Write, which puts one
 * sample on both sides.
 */
namespace Kiv.Content.Sounds.Synthesis;

/// <summary>Every percussion sound, made once and then copied to where it is played.</summary>
static class Drums
{
    /// <summary>
    /// A name added here is at once a valid first word for a line in a score's section, because
    /// ScoreReader asks Has.
    /// </summary>
    static readonly Dictionary<string, Ingredient<Tape>> Hits = new()
    {
        ["kick"] = new(() => Skin(0.6, 48, 110, 0.035, 0.055, click: 2)),
        ["snare"] = new(() => Snare(0.4, 185, 0.11, 0.9)),
        ["rim"] = new(() => Wood(0.12, 1700, 0.018)),
        ["brush"] = new(() => Snare(0.25, 210, 0.07, 0.5)),
        ["march"] = new(() => Snare(0.5, 230, 0.2, 1.3)),
        ["clap"] = new(Clap),
        ["hat"] = new(() => Metal(0.2, 5500, 0.03, 0.5)),
        ["open"] = new(() => Metal(1.1, 5000, 0.18, 0.5)),
        ["ride"] = new(() => Metal(1.6, 3600, 0.26, 0.35)),
        ["crash"] = new(() => Metal(5, 2200, 0.85, 0.75)),
        ["shaker"] = new(() => Shaker(0.11, 0.5)),
        ["tamb"] = new(() => Metal(0.5, 6500, 0.08, 0.4)),
        ["tom1"] = new(() => Skin(0.9, 165, 90, 0.05, 0.12, click: 1.2)),
        ["tom2"] = new(() => Skin(1, 120, 80, 0.05, 0.15, click: 1.2)),
        ["tom3"] = new(() => Skin(1.2, 86, 60, 0.05, 0.18, click: 1.2)),
        ["taiko"] = new(() => Skin(2.2, 62, 70, 0.06, 0.3, click: 3)),
        ["bassdrum"] = new(() => Skin(1.8, 55, 35, 0.05, 0.25, click: 1.4)),
        ["conga"] = new(() => Skin(0.7, 215, 50, 0.02, 0.09, click: 1.4)),
        ["block"] = new(() => Wood(0.2, 880, 0.03)),
        ["cowbell"] = new(Cowbell),
    };

    public static bool Has(string name) => Hits.ContainsKey(name);

    public static IEnumerable<(string Name, Tape Hit)> All => Hits.Select(hit => (hit.Key, hit.Value.Value));

    public static Tape Hit(string name) => Hits[name].Value;

    /// <summary>A skin that is tighter at the moment of the blow, so its tone falls.</summary>
    static Tape Skin(double seconds, double hertz, double extra, double bendFall, double fall, double click)
    {
        var tape = Tape.OfSeconds(seconds);
        var noise = new Noise(11);
        var stick = new Filter(3200, 0.7);
        // Counted in cycles and summed frame by frame, because the pitch falls: multiplying a
        // changing frequency by time would bend it wrongly. The kick starts at 48 + 110 = 158
        // hertz, is near 88 after 0.035 seconds and settles at 48.
        double phase = 0;
        for (var i = 0; i < tape.Frames; i++)
        {
            var time = (double)i / Tape.Rate;
            phase += (hertz + extra * Math.Exp(-time / bendFall)) / Tape.Rate;
            var tone = Math.Sin(2 * Math.PI * phase) * Math.Exp(-time / fall);
            var edge = stick.BandPass(noise.Next()) * click * Math.Exp(-time / 0.006);
            // Math.Tanh rounds off the sum, so however strong the click is, the result stays
            // within 0.8.
            Write(tape, i, Math.Tanh(1.6 * (tone + edge)) * 0.8);
        }
        return tape;
    }

    static Tape Snare(double seconds, double hertz, double wires, double body)
    {
        var tape = Tape.OfSeconds(seconds);
        // Each side has its own noise and filters, as a filter carries its state from sample to
        // sample; the skin's tone is shared and stays in the middle.
        Noise left = new(21), right = new(22);
        Filter lowLeft = new(1500, 0.6), lowRight = new(1500, 0.6), topLeft = new(9500, 0.6), topRight = new(9500, 0.6);
        for (var i = 0; i < tape.Frames; i++)
        {
            var time = (double)i / Tape.Rate;
            // The second tone is no whole multiple of the first (185 gives about 294 hertz), which
            // sounds like a drum and not like a clear note. Its fall of 0.045 does not depend on
            // wires.
            var skin = (Math.Sin(2 * Math.PI * hertz * time) + 0.6 * Math.Sin(2 * Math.PI * hertz * 1.59 * time))
                * Math.Exp(-time / 0.045) * 0.5 * body;
            var rattle = Math.Exp(-time / wires) * 0.55;
            tape.Left[i] = (float)((skin + topLeft.LowPass(lowLeft.HighPass(left.Next())) * rattle) * Fade(tape, i));
            tape.Right[i] = (float)((skin + topRight.LowPass(lowRight.HighPass(right.Next())) * rattle) * Fade(tape, i));
        }
        return tape;
    }

    /// <summary>Six square waves without a common pitch, with noise between them, thinned from below.</summary>
    static Tape Metal(double seconds, double lowest, double fall, double level)
    {
        double[] pitches = [205.3, 304.4, 369.6, 522.7, 540, 800];
        var tape = Tape.OfSeconds(seconds);
        Noise left = new(31), right = new(32);
        // Two high-passes in a row for each side cut more steeply than one: for the hat at 5500
        // and 4400.
        Filter cutLeft = new(lowest, 0.8), cutRight = new(lowest, 0.8), again = new(lowest * 0.8), againRight = new(lowest * 0.8);
        for (var i = 0; i < tape.Frames; i++)
        {
            var time = (double)i / Tape.Rate;
            double ring = 0;
            // The fraction of the running cycle decides the sign; all six together reach at most
            // 0.72 either way.
            foreach (var pitch in pitches)
                ring += time * pitch * 4.1 % 1 < 0.5 ? 0.12 : -0.12;
            var loud = (Math.Exp(-time / fall) * 0.75 + Math.Exp(-time / 0.012) * 0.4) * level * Fade(tape, i);
            tape.Left[i] = (float)(again.HighPass(cutLeft.HighPass((float)ring + left.Next() * 0.6f)) * loud);
            tape.Right[i] = (float)(againRight.HighPass(cutRight.HighPass((float)ring + right.Next() * 0.6f)) * loud);
        }
        return tape;
    }

    /// <summary>
    /// The loudness rises and falls as a squared sine over the whole length. The power of 0.6 moves
    /// its peak forward, to about 31 % of the time, or 35 milliseconds of 0.11 seconds.
    /// </summary>
    static Tape Shaker(double seconds, double level)
    {
        var tape = Tape.OfSeconds(seconds);
        var noise = new Noise(41);
        var filter = new Filter(7000, 0.9);
        for (var i = 0; i < tape.Frames; i++)
            Write(tape, i, filter.BandPass(noise.Next()) * level * Math.Pow(Math.Sin(Math.PI * Math.Pow((double)i / tape.Frames, 0.6)), 2));
        return tape;
    }

    /// <summary>
    /// Up to 0.03 seconds the remainder restarts the fall at 0, 0.0105 and 0.021; from 0.03 on a
    /// fourth blow rings out more slowly.
    /// </summary>
    static Tape Clap()
    {
        var tape = Tape.OfSeconds(0.35);
        Noise left = new(51), right = new(52);
        Filter bandLeft = new(1250, 1.1), bandRight = new(1350, 1.1);
        for (var i = 0; i < tape.Frames; i++)
        {
            var time = (double)i / Tape.Rate;
            // Several hands, never quite together.
            var hands = time < 0.03 ? Math.Exp(-(time % 0.0105) / 0.004) : Math.Exp(-(time - 0.03) / 0.06);
            tape.Left[i] = (float)(bandLeft.BandPass(left.Next()) * hands * Fade(tape, i));
            tape.Right[i] = (float)(bandRight.BandPass(right.Next()) * hands * Fade(tape, i));
        }
        return tape;
    }

    static Tape Wood(double seconds, double hertz, double fall)
    {
        var tape = Tape.OfSeconds(seconds);
        for (var i = 0; i < tape.Frames; i++)
        {
            var time = (double)i / Tape.Rate;
            var tone = Math.Sin(2 * Math.PI * hertz * time) + 0.6 * Math.Sin(2 * Math.PI * hertz * 2.42 * time);
            Write(tape, i, tone * 0.5 * Math.Exp(-time / fall));
        }
        return tape;
    }

    static Tape Cowbell()
    {
        var tape = Tape.OfSeconds(0.4);
        var filter = new Filter(1400, 0.9);
        for (var i = 0; i < tape.Frames; i++)
        {
            var time = (double)i / Tape.Rate;
            var ring = (time * 562 % 1 < 0.5 ? 0.5f : -0.5f) + (time * 845 % 1 < 0.5 ? 0.5f : -0.5f);
            // A quick fall and a slow one: after 0.06 seconds the first is down to about 0.03 and
            // the second still at 0.18.
            Write(tape, i, filter.BandPass(ring) * (0.7 * Math.Exp(-time / 0.02) + 0.3 * Math.Exp(-time / 0.12)));
        }
        return tape;
    }

    /// <summary>
    /// For sounds in the middle. Fade rises over the first 16 frames and falls over the last 480,
    /// so a tape starts and ends at 0; makers that fill the sides themselves must multiply by it
    /// too.
    /// </summary>
    static void Write(Tape tape, int i, double sample) => tape.Left[i] = tape.Right[i] = (float)(sample * Fade(tape, i));

    /// <summary>Neither the first nor the last sample jumps.</summary>
    static double Fade(Tape tape, int i) => Math.Min(1, Math.Min(i / 16.0, (tape.Frames - 1 - i) / 480.0));
}
