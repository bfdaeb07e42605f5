/*
 * Makes the short sounds of play by shaping filtered noise, struck bodies and instruments on
 * tapes. Mix, Within, InRoom and Tone are the tools: they layer, shorten, add echo and play one
 * note, and each returns a new tape. The other methods build single sounds, partly out of one
 * another, as Card does from Whoosh and Tick. Parameters such as power change pitch, level and
 * echo together, and echo also makes the result longer.
 */
using Kiv.Content.Sounds.Synthesis;

namespace Kiv.Content.Sounds.Effects;

/// <summary>Bats, balls, gloves, dirt and cards.</summary>
static class Foley
{
    /// <summary>Puts sounds one over another, each at its second and with its level.</summary>
    public static Tape Mix(params (double At, double Level, Tape Tape)[] layers)
    {
        // Ends with the layer that ends last, so nothing is cut: a card of 0.09 s gets its tick at
        // 0.0495 s and lasts 0.1095 s. Without layers, Max throws.
        var tape = new Tape(layers.Max(layer => (int)(layer.At * Tape.Rate) + layer.Tape.Frames));
        foreach (var (at, level, layer) in layers)
            tape.Add(layer, (float)level, (int)(at * Tape.Rate));
        return tape;
    }

    /// <summary>No longer than that: the last part rings out.</summary>
    public static Tape Within(double seconds, Tape tape)
    {
        const double ringing = 0.4;
        var shorter = new Tape(Math.Min(tape.Frames, (int)(seconds * Tape.Rate)));
        for (var i = 0; i < shorter.Frames; i++)
        {
            // Reaches 1 at 60% of the length and 0 at the last sample. Cut to 1 s, a sound is
            // untouched until 0.6 s and at half level at 0.8 s. A tape already short enough is
            // faded too.
            var left = (shorter.Frames - 1 - i) / (ringing * shorter.Frames);
            var level = (float)Math.Pow(Math.Sin(Math.PI / 2 * Math.Min(1, left)), 2);
            shorter.Left[i] = tape.Left[i] * level;
            shorter.Right[i] = tape.Right[i] * level;
        }
        return shorter;
    }

    public static Tape InRoom(Tape dry, double seconds, double share)
    {
        // The source is longer than the dry sound by the whole echo, which would otherwise be cut
        // off; the result has that length too.
        var source = new Tape(dry.Frames + (int)(seconds * Tape.Rate));
        source.Add(dry, 1);
        var tape = new Tape(source.Frames);
        tape.Add(dry, 1);
        new Reverb(seconds).Answer(source, tape, (float)share);
        return tape;
    }

    public static Tape Tone(string instrument, double pitch, double seconds, double ring = 1, double velocity = 0.9)
    {
        // The note is held for the given seconds only; ring is room on the tape for what sounds on
        // after it.
        var tape = Tape.OfSeconds(seconds + ring);
        Instruments.All[instrument].Play(new Note(0, (int)(seconds * Tape.Rate), pitch, (float)velocity, 5), tape);
        return tape;
    }

    /// <summary>Air that is cut: noise in a band that wanders from one pitch to another.</summary>
    public static Tape Whoosh(double seconds, double fromHertz, double toHertz, double width = 1.3, double peak = 0.6)
    {
        var tape = Tape.OfSeconds(seconds);
        Noise left = new(61), right = new(62);
        Filter bandLeft = new(fromHertz), bandRight = new(fromHertz);
        for (var i = 0; i < tape.Frames; i++)
        {
            var along = (double)i / tape.Frames;
            // Retuning every 32 frames is enough for a glide. The first frame must be among them,
            // since only Tune sets the width.
            if (i % 32 == 0)
            {
                // Moves by equal ratios, not equal steps: from 500 to 2000 Hz it passes 1000 Hz
                // halfway. Both ends must be above zero.
                var hertz = fromHertz * Math.Pow(toHertz / fromHertz, along);
                bandLeft.Tune(hertz, width);
                // A slightly higher band and a noise of its own set the right side apart from the
                // left.
                bandRight.Tune(hertz * 1.06, width);
            }
            var loud = (float)Math.Pow(along < peak
                ? Math.Sin(Math.PI / 2 * along / peak)
                : Math.Cos(Math.PI / 2 * (along - peak) / (1 - peak)), 2);
            tape.Left[i] = bandLeft.BandPass(left.Next()) * loud;
            tape.Right[i] = bandRight.BandPass(right.Next()) * loud;
        }
        return tape;
    }

    /// <summary>Wood meets leather.</summary>
    /// <param name="power">0 barely touched .. 1 gone.</param>
    public static Tape Bat(double power)
    {
        var wood = new Struck(
            new(1, 0.5, 0.05 + 0.05 * power), new(2.31, 0.6, 0.035), new(4.1, 0.5 + 0.4 * power, 0.02),
            new(6.7, 0.3 + 0.5 * power, 0.012)) { Knock = 1.5 + 3 * power };
        var tape = Tape.OfSeconds(0.5);
        wood.Play(new Note(0, Tape.Rate, 72 + 5 * power, 1, 3), tape);
        // Power lengthens the echo as well as raising it: 0.5 s at a share of 0.1 for 0, and 1.5 s
        // at 0.35 for 1.
        return InRoom(Mix((0, 1, tape), (0, 0.08 + 0.1 * power, Drums.Hit("kick"))), 0.5 + power, 0.1 + 0.25 * power);
    }

    /// <summary>A ball that ends in leather.</summary>
    public static Tape Glove(double power)
    {
        var tape = Tape.OfSeconds(0.3);
        var noise = new Noise(71);
        Filter pop = new(900 + 1300 * power, 0.9), depth = new(220, 1.5);
        for (var i = 0; i < tape.Frames; i++)
        {
            var time = (double)i / Tape.Rate;
            var blow = noise.Next();
            // One noise feeds both bands, so they sound as one blow; the bright pop falls to 37%
            // in 14 ms, the depth in 35 ms.
            var sample = pop.BandPass(blow) * 2.4 * Math.Exp(-time / 0.014) + depth.BandPass(blow) * 5 * Math.Exp(-time / 0.035);
            tape.Left[i] = tape.Right[i] = (float)(sample * Math.Min(1, i / 20.0));
        }
        return InRoom(tape, 0.4, 0.12 * power);
    }

    /// <summary>The air only: how it ends, another sound tells.</summary>
    public static Tape Pitch(double seconds, double power) => Whoosh(seconds, 500, 1400 + 1200 * power, 1.6, 0.85);

    /// <summary>Cloth and spikes over dirt: thousands of grains.</summary>
    public static Tape Slide(double seconds, double roughness)
    {
        var tape = Tape.OfSeconds(seconds);
        Noise noise = new(81), grains = new(82);
        Filter dirt = new(2400, 0.6), cloth = new(700, 0.7);
        double grain = 0;
        for (var i = 0; i < tape.Frames; i++)
        {
            var along = (double)i / tape.Frames;
            // Roughness 1 lowers the threshold from 0.995 to 0.991, so grains come more often.
            if (grains.Next() > 0.995 - 0.004 * roughness)
                grain = 1;
            // A grain is halved after about 46 frames. A new one sets the level to 1 instead of
            // adding, so dense grains don't pile up.
            grain *= 0.985;
            var sample = dirt.BandPass(noise.Next()) * (0.25 + grain) + cloth.BandPass(noise.Next()) * 0.5;
            tape.Left[i] = tape.Right[i] = (float)(sample * Math.Min(1, along * 12) * Math.Pow(1 - along, 1.3));
        }
        return tape;
    }

    /// <summary>A card that leaves the fingers.</summary>
    public static Tape Card(double seconds = 0.09, double hertz = 2600) =>
        Mix((0, 1, Whoosh(seconds, hertz, hertz * 2.2, 0.9, 0.3)), (seconds * 0.55, 0.5, Tick(1900)));

    /// <summary>Something small and hard.</summary>
    public static Tape Tick(double hertz)
    {
        var tape = Tape.OfSeconds(0.06);
        // Pitch counts semitones with 69 at 440 Hz, so 880 Hz becomes 81 and fractions remain;
        // hertz must be above zero.
        new Struck(new(1, 0.6, 0.02), new(2.7, 0.3, 0.012)) { Knock = 0.3 }.Play(
            new Note(0, Tape.Rate, 69 + 12 * Math.Log2(hertz / 440), 0.9f, 4), tape);
        return tape;
    }

    /// <summary>Small bells that rise out of nothing.</summary>
    public static Tape Shimmer(double seconds, int lowest, int[] scale, double density = 22, bool falling = false)
    {
        var tape = Tape.OfSeconds(seconds + 1);
        var chance = new Noise(91);
        var count = (int)(seconds * density);
        for (var n = 0; n < count; n++)
        {
            var along = (double)n / count;
            // Three octaves of the scale. The 2.99 keeps the very top inside them: a falling run
            // over five notes starts at step 14, where 3 would give 15, in a fourth octave.
            var step = (int)((falling ? 1 - along : along) * scale.Length * 2.99);
            // With five notes, step 7 is the third note one octave up. Every third bell rings
            // another octave higher.
            var pitch = lowest + 12 * (step / scale.Length) + scale[step % scale.Length] + (n % 3 == 2 ? 12 : 0);
            Instruments.All["glock"].Play(
                new Note((int)(along * seconds * Tape.Rate), Tape.Rate / 6, pitch,
                    chance.Between(0.2f, 0.5f) * (float)(0.4 + along), n), tape);
        }
        return InRoom(tape, 1.2, 0.3);
    }
}
