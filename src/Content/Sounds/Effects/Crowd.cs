/*
 * Builds cheers, sighs and applause out of many small recordings laid over each other. Each mood
 * has fourteen throats spoken by Voice.Say; Gather scatters retuned copies of them over a tape,
 * adds filtered noise as a murmur, and shapes both together. Applause goes its own way and repeats
 * a single clap from Drums. Chance comes from Noise with fixed seeds.
 */
using Kiv.Content.Sounds.Synthesis;

namespace Kiv.Content.Sounds.Effects;

/// <summary>The stands: many single throats and hands over a far murmur.</summary>
static class Crowd
{
    static readonly Ingredient<Tape[]> Cheering = Throats("w a:9", 1.12, 0.8);
    static readonly Ingredient<Tape[]> Wondering = Throats("o:7", 1.15, 0.85);
    static readonly Ingredient<Tape[]> Sighing = Throats("a:3 a:5", 0.85, 0.6);

    static Ingredient<Tape[]> Throats(string sounds, double middle, double end) => new(() => [.. Enumerable.Range(0, 14).Select(i =>
    {
        // Every third throat is high, 340 to 532 Hz with raised resonances; the others lie between
        // 201 and 333 Hz.
        var hertz = i % 3 == 0 ? 340 + 16 * i : 190 + 11 * i;
        return Voice.Say(sounds, (hertz, hertz * middle, hertz * end), 100 + i, i % 3 == 0 ? 1.15 : 0.97);
    })]);

    public static Tape Cheer(double seconds, int people, double swell = 0.15) => Gather(Cheering.Value, seconds, people, swell, 1, 7);
    public static Tape Wonder(double seconds, int people) => Gather(Wondering.Value, seconds, people, 0.2, 0.6, 8);
    public static Tape Sigh(double seconds, int people) => Gather(Sighing.Value, seconds, people, 0.12, 0.6, 9);

    static Tape Gather(Tape[] throats, double seconds, int people, double swell, double murmur, int seed)
    {
        var tape = Tape.OfSeconds(seconds);
        var chance = new Noise(seed);
        for (var person = 0; person < people; person++)
        {
            var voice = throats[person % throats.Length];
            // Starts keep 1.6 s clear of the end, so in a 3 s tape they fall within the first 1.4
            // s.
            var at = (int)(chance.Between(0, 1) * Math.Max(0.25, seconds - 1.6) * Tape.Rate);
            // Unlike voices add up by power, so dividing by the root of their number keeps a large
            // crowd about as loud as a small one.
            var (pan, level) = (chance.Next(), chance.Between(0.3f, 1) / MathF.Sqrt(people));
            // Nobody shouts at another's pitch or stays at his own, or the same throats would add up to a standing tone.
            var (speed, bend) = (chance.Between(0.8f, 1.25f), chance.Between(-0.15f, 0.1f) / Tape.Rate);
            for (var i = 0; at + i < tape.Frames; i++)
            {
                // Pitch changes twice as fast as the bend says, since the place grows with i
                // squared. At the lowest speed and bend the place turns back at 1.33 s of the
                // voice, so throats must stay shorter; the longest now has 1.18 s.
                var place = i * speed * (1 + bend * i);
                var whole = (int)place;
                if (whole >= voice.Frames - 1)
                    break;
                var sample = (voice.Left[whole] + (voice.Left[whole + 1] - voice.Left[whole]) * (place - whole)) * level;
                tape.Left[at + i] += sample * (1 - pan * 0.8f);
                tape.Right[at + i] += sample * (1 + pan * 0.8f);
            }
        }
        Filter left = new(900, 0.6), right = new(1000, 0.6);
        for (var i = 0; i < tape.Frames; i++)
        {
            var time = (double)i / Tape.Rate;
            var surge = (float)(murmur * (0.11 + 0.03 * Math.Sin(time * 7.3) + 0.02 * Math.Sin(time * 17.9)));
            // Full level lasts until 40% of the time, then voices and murmur die away together.
            var shape = (float)(Math.Min(1, time / swell) * Math.Pow(Math.Min(1, (seconds - time) / (seconds * 0.6)), 1.5));
            tape.Left[i] = (tape.Left[i] + left.BandPass(chance.Next()) * surge) * shape;
            tape.Right[i] = (tape.Right[i] + right.BandPass(chance.Next()) * surge) * shape;
        }
        return tape;
    }

    public static Tape Applause(double seconds, int handsASecond)
    {
        var tape = Tape.OfSeconds(seconds);
        var chance = new Noise(17);
        var clap = Drums.Hit("clap");
        for (var n = 0; n < seconds * handsASecond; n++)
        {
            // Needs a tape longer than the 6000 frames of a clap, or the start would be negative.
            var at = (int)(chance.Between(0, 1) * (tape.Frames - 6000));
            var fade = Math.Min(1, 3 * (1 - (float)at / tape.Frames));
            var (pan, level, skip) = (chance.Next(), chance.Between(0.05f, 0.2f) * fade, (int)chance.Between(0, 700));
            for (var i = skip; i < 6000 && at + i - skip < tape.Frames; i++)
            {
                // Starting inside the clap makes each one differ; 24 frames of rise keep that cut
                // from clicking.
                var edge = Math.Min(1, (i - skip) / 24f) * level;
                tape.Left[at + i - skip] += clap.Left[i] * edge * (1 - pan);
                tape.Right[at + i - skip] += clap.Left[i] * edge * (1 + pan);
            }
        }
        return tape;
    }
}
