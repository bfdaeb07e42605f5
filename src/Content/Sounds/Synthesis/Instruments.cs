/*
 * Binds short names to ready-tuned instruments, so that a sound can be chosen by a string while
 * its synthesis stays in the record behind the name. The table is filled once, when the class is
 * initialised, and that step also reads the Wave members it mentions. An entry is shared by all
 * notes played on it: Play gets the note and the tape as arguments and keeps phases, filters and
 * envelope in locals, so one note leaves no state behind for the next. Lookup is by exact,
 * case-sensitive name, and the indexer throws KeyNotFoundException for a name that is not here.
 */
namespace Kiv.Content.Sounds.Synthesis;

/// <summary>The orchestra. Scores and effects name their instruments from this table.</summary>
static class Instruments
{
    /// <summary>
    /// Bare numbers go by position, and their order depends on the kind. Oscillators take an
    /// Envelope: attack, decay and release are seconds, but the third number, sustain, is a level.
    /// Bending takes its release first and then its operators; a mode of Struck is ratio, level,
    /// fall. Settings left out keep the record's defaults. For the trumpet at middle c the filter
    /// starts from about 261.6 * 5.5 = 1439 Hz and, at velocity 1, opens by 0.6 octaves to about
    /// 2180 Hz after 0.05 s, while its two voices lie 6 cents below and above the note. A name
    /// entered twice keeps the later instrument, without an error.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Instrument> All = new Dictionary<string, Instrument>
    {
        ["trumpet"] = new Oscillators(Wave.Brass, new(0.022, 0.25, 0.8, 0.09))
        {
            Unison = 2, Cents = 6, Width = 0.25, Cutoff = 5.5, Sweep = 0.6, SweepRise = 0.05, SweepFall = 0.8,
            VibratoCents = 16, VibratoDelay = 0.3, ScoopCents = 20, Breath = 0.015,
        },
        ["brass"] = new Oscillators(Wave.Brass, new(0.03, 0.3, 0.75, 0.12))
        {
            Unison = 4, Cents = 11, Width = 0.8, Cutoff = 10, Sweep = 0.6, SweepRise = 0.05, SweepFall = 0.5, ScoopCents = 15,
        },
        ["trombone"] = new Oscillators(Wave.Brass, new(0.035, 0.3, 0.8, 0.12))
        {
            Unison = 2, Cents = 7, Width = 0.4, Cutoff = 6.5, Sweep = 0.7, SweepRise = 0.07, SweepFall = 0.6, ScoopCents = 20,
        },
        ["horn"] = new Oscillators(Wave.Brass, new(0.06, 0.4, 0.85, 0.2))
        {
            Unison = 3, Cents = 8, Width = 0.6, Cutoff = 3.4, Sweep = 0.6, SweepRise = 0.09, SweepFall = 1, VibratoCents = 6,
        },
        ["strings"] = new Oscillators(Wave.Saw, new(0.12, 0.4, 0.9, 0.35))
        {
            Unison = 6, Cents = 13, Width = 1, Cutoff = 8, Sweep = 0.4,
            SweepRise = 0.2, SweepFall = 2, VibratoCents = 7, VibratoDelay = 0.1,
        },
        ["violins"] = new Oscillators(Wave.Saw, new(0.05, 0.4, 0.85, 0.2))
        {
            Unison = 5, Cents = 12, Width = 0.9, Cutoff = 8, Sweep = 0.4,
            SweepRise = 0.08, SweepFall = 1, VibratoCents = 12, VibratoDelay = 0.15,
        },
        ["flute"] = new Oscillators(Wave.Flute, new(0.045, 0.3, 0.85, 0.12))
        {
            Cutoff = 12, VibratoCents = 14, VibratoHertz = 5, VibratoDelay = 0.25, ScoopCents = 20, Breath = 0.05,
        },
        ["clarinet"] = new Oscillators(Wave.Reed, new(0.035, 0.3, 0.85, 0.1))
        {
            Cutoff = 8, Sweep = 0.4, SweepRise = 0.05, SweepFall = 0.6, VibratoCents = 8, Breath = 0.015,
        },
        ["lead"] = new Oscillators(Wave.Pulse, new(0.008, 0.3, 0.8, 0.1))
        {
            Unison = 2, Cents = 9, Width = 0.3, Cutoff = 5, Sweep = 1.2,
            SweepFall = 0.5, VibratoCents = 18, VibratoDelay = 0.25, ScoopCents = 25,
        },
        ["pad"] = new Oscillators(Wave.Saw, new(0.35, 0.5, 0.9, 0.7))
        {
            Unison = 5, Cents = 15, Width = 1, Cutoff = 2.5, Sweep = 0.8, SweepRise = 0.6, SweepFall = 3,
        },
        ["organ"] = new Oscillators(Wave.Organ, new(0.006, 0.1, 1, 0.05))
        {
            Unison = 2, Cents = 4, Width = 0.8, Cutoff = 20, VibratoCents = 9, VibratoHertz = 6.3, VibratoDelay = 0,
        },
        ["bass"] = new Oscillators(Wave.Saw, new(0.004, 0.5, 0.45, 0.06))
        {
            Cutoff = 6, Sweep = 1.6, SweepRise = 0.003, SweepFall = 0.16, Body = 0.3,
        },
        ["deepbass"] = new Oscillators(Wave.Triangle, new(0.006, 0.6, 0.5, 0.08))
        {
            Cutoff = 6, Sweep = 1.2, SweepRise = 0.004, SweepFall = 0.12, Body = 0.2,
        },
        ["tuba"] = new Oscillators(Wave.Brass, new(0.025, 0.25, 0.6, 0.08)) { Cutoff = 7, Sweep = 0.6, SweepFall = 0.3, Body = 0.2 },
        ["epiano"] = new Bending(0.12, new(1, 1, 1.5, 1.8, 0.5, 2.6), new(1, 14, 0.35, 0.12, 0.22, 1.2),
            new(2, 1, 0.5, 0.5, 0.1, 1.4)) { Tremolo = 0.25, Spread = 0.006 },
        ["piano"] = new Hammered(3.4, 1.2, 0.12) { Spread = 0.005 },
        ["bells"] = new Bending(0.8, new(1, 3.5, 1.6, 1.2, 0.35, 2.5), new(2, 7, 0.6, 0.4, 0.12, 1.2)),
        ["glock"] = new Struck(new(1, 0.5, 1.3), new(2.76, 0.2, 0.5), new(5.4, 0.1, 0.2)) { Knock = 0.1, Release = 0.9 },
        ["vibes"] = new Struck(new(1, 0.6, 2.4), new(4, 0.14, 0.8), new(10, 0.05, 0.15)) { Knock = 0.05, Release = 0.35 },
        ["marimba"] = new Struck(new(1, 0.75, 0.45), new(3.9, 0.2, 0.12), new(9.2, 0.08, 0.04)) { Knock = 0.15 },
        ["timpani"] = new Struck(new(1, 0.8, 1.1), new(1.5, 0.4, 0.8), new(1.98, 0.25, 0.6), new(2.44, 0.12, 0.4)) { Knock = 0.25 },
        ["guitar"] = new Plucked(0.45, 2.4, 0.12) { Spread = 0.009 },
        ["steel"] = new Plucked(0.85, 3, 0.15) { Softness = 0.25, Spread = 0.012 },
        ["muted"] = new Plucked(0.35, 0.35, 0.05),
        ["slap"] = new Plucked(0.7, 1.8, 0.07),
        ["koto"] = new Plucked(0.95, 2.4, 0.8) { Softness = 0.15, Spread = 0.02 },
    };
}
