using System.Runtime.Intrinsics;

namespace Kiv.Content.Sounds.Synthesis;

/// <param name="Pitch">Semitones; 69 is the a' of 440 Hz.</param>
/// <param name="Velocity">0..1.</param>
/// <param name="Seed">Equal notes with equal seeds sound equal to the last bit.</param>
readonly record struct Note(int Start, int Length, double Pitch, float Velocity, int Seed)
{
    public double Hertz => 440 * Math.Pow(2, (Pitch - 69) / 12);
}

abstract record Instrument
{
    /// <summary>Seconds from one tone of a chord to the next: a hand does not reach all strings at once.</summary>
    public double Spread { get; init; }

    /// <summary>Adds the note to what is on the tape; what reaches past its end is lost.</summary>
    public abstract void Play(Note note, Tape tape);
}

/// <summary>Oscillators through a filter: brass, strings, leads, basses, organs, flutes.</summary>
sealed record Oscillators(Wave Wave, Envelope Loudness) : Instrument
{
    /// <summary>Oscillators side by side, spread over this many cents and over the stereo field.</summary>
    public int Unison { get; init; } = 1;
    public double Cents { get; init; }
    public double Width { get; init; } = 0.7;

    /// <summary>
    /// The filter opens from <see cref="Cutoff"/> (in multiples of the pitch at middle c; it follows higher notes only part of the way,
    /// so that they do not get shrill) by some octaves, then closes in the given time.
    /// </summary>
    public double Cutoff { get; init; } = 8;
    public double Sweep { get; init; }
    public double SweepRise { get; init; } = 0.01;
    public double SweepFall { get; init; } = 0.3;
    public double Resonance { get; init; } = 0.7;

    public double VibratoCents { get; init; }
    public double VibratoHertz { get; init; } = 5.4;
    public double VibratoDelay { get; init; } = 0.25;

    /// <summary>How far below its pitch a note starts.</summary>
    public double ScoopCents { get; init; }
    public double Breath { get; init; }

    /// <summary>A pure tone beneath, for weight.</summary>
    public double Body { get; init; }

    /// <summary>Pitch and filter move in steps of so many samples.</summary>
    const int Control = 32;

    public override void Play(Note note, Tape tape)
    {
        var table = Wave.For(note.Hertz);
        var sine = Wave.Sine.For(note.Hertz);
        var noise = new Noise(note.Seed);
        Span<Voice> voices = stackalloc Voice[Unison];
        for (var u = 0; u < Unison; u++)
        {
            var place = Unison == 1 ? 0 : 2.0 * u / (Unison - 1) - 1;
            var side = (u % 2 == 0 ? 1 : -1) * Math.Abs(place) * Width;
            voices[u] = new(Unison == 1 ? 0 : (uint)(noise.Between(0, 0.999f) * Wave.Turn), note.Hertz * Math.Pow(2, place * Cents / 1200),
                (float)Math.Sqrt((1 - side) / Unison), (float)Math.Sqrt((1 + side) / Unison));
        }
        var body = new Voice(0, note.Hertz, (float)Body, (float)Body);

        var ground = 261.6 * Math.Pow(note.Hertz / 261.6, 0.7) * Cutoff;
        var envelope = Loudness.Start(note.Length);
        Filter left = new(1000), right = new(1000), breath = new(Math.Min(9000, note.Hertz * 3), 1.2);
        Span<float> lefts = stackalloc float[Control], rights = stackalloc float[Control];
        for (var at = 0; note.Start + at < tape.Frames && !envelope.IsOver; at += Control)
        {
            var time = (double)at / Tape.Rate;
            var sweep = time < SweepRise ? time / SweepRise : Math.Exp(-2.5 * (time - SweepRise) / SweepFall);
            var cutoff = ground * Math.Pow(2, Sweep * sweep * (0.5 + note.Velocity / 2));
            left.Tune(cutoff, Resonance);
            right.Tune(cutoff, Resonance);
            var swing = Math.Clamp((time - VibratoDelay) * 3, 0, 1) * VibratoCents * Math.Sin(2 * Math.PI * VibratoHertz * time);
            var bend = Math.Pow(2, (swing - ScoopCents * Math.Exp(-time / 0.025)) / 1200);

            lefts.Clear();
            rights.Clear();
            foreach (ref var voice in voices)
                voice.Sing(table, bend, lefts, rights);
            if (Body > 0)
                body.Sing(sine, bend, lefts, rights);
            var count = Math.Min(Control, tape.Frames - note.Start - at);
            for (var i = 0; i < count; i++)
            {
                if (Breath > 0)
                {
                    var air = breath.BandPass(noise.Next()) * (float)Breath;
                    lefts[i] += air;
                    rights[i] += air;
                }
                var level = envelope.Next() * note.Velocity;
                tape.Left[note.Start + at + i] += left.LowPass(lefts[i]) * level;
                tape.Right[note.Start + at + i] += (Unison == 1 ? left.Low : right.LowPass(rights[i])) * level;
            }
        }
    }

    /// <summary>One oscillator with its place between the ears.</summary>
    struct Voice(uint phase, double hertz, float left, float right)
    {
        uint _phase = phase;

        public void Sing(float[] table, double bend, Span<float> lefts, Span<float> rights)
        {
            var (at, step) = (_phase, Wave.Step(hertz * bend));
            for (var i = 0; i < lefts.Length; i++, at += step)
            {
                var sample = Wave.Read(table, at);
                lefts[i] += sample * left;
                rights[i] += sample * right;
            }
            _phase = at;
        }
    }
}

/// <param name="Ratio">Pitch of the tone, in multiples of the note's.</param>
/// <param name="Against">Pitch of the tone that bends it.</param>
/// <param name="Depth">How much, at the start of a loud note.</param>
readonly record struct Operator(double Ratio, double Against, double Depth, double DepthFall, double Level, double Fall);

/// <summary>Tones that bend one another: electric pianos, bells, clean basses.</summary>
sealed record Bending(double Release, params Operator[] Operators) : Instrument
{
    /// <summary>Swings between left and right, for an electric piano.</summary>
    public double Tremolo { get; init; }

    public override void Play(Note note, Tape tape)
    {
        var sine = Wave.Sine.For(note.Hertz);
        // Low strings ring longer than high ones.
        var ring = Math.Pow(2, (60 - note.Pitch) / 24);
        foreach (var op in Operators)
        {
            uint carrier = 0, modulator = 0;
            uint step = Wave.Step(note.Hertz * op.Ratio), modulatorStep = Wave.Step(note.Hertz * op.Against);
            var level = (float)op.Level * note.Velocity;
            var depth = (float)(op.Depth * (0.25 + 0.75 * note.Velocity) / Math.PI * Wave.Turn);
            var fall = Shrink(op.Fall * ring);
            var depthFall = Shrink(op.DepthFall * ring);
            var release = Shrink(Release);
            float pan = 0;
            for (var i = 0; note.Start + i < tape.Frames && level > 0.0001f; i++)
            {
                if (i % 64 == 0)
                    pan = (float)(Tremolo * Math.Sin(2 * Math.PI * 4.6 * i / Tape.Rate));
                var bend = (uint)float.ConvertToIntegerNative<long>(Wave.Read(sine, modulator) * depth);
                var sample = Wave.Read(sine, carrier + bend) * level * MathF.Min(1, i / 48f);
                tape.Left[note.Start + i] += sample * (1 + pan);
                tape.Right[note.Start + i] += sample * (1 - pan);
                carrier += step;
                modulator += modulatorStep;
                depth *= depthFall;
                level *= i < note.Length ? fall : release;
            }
        }
    }

    internal static float Shrink(double seconds) => (float)Math.Exp(-4 / (seconds * Tape.Rate));
}

readonly record struct Mode(double Ratio, double Level, double Fall);

/// <summary>A struck body: each of its modes rings at a pitch of its own. Bars, bells, drums, bats.</summary>
sealed record Struck(params Mode[] Modes) : Instrument
{
    /// <summary>The knock of the mallet itself.</summary>
    public double Knock { get; init; }
    public double Release { get; init; } = 1;

    public override void Play(Note note, Tape tape)
    {
        foreach (var mode in Modes)
        {
            var hertz = note.Hertz * mode.Ratio;
            if (hertz > Tape.Rate * 0.45)
                continue;
            // A rotating pointer that shrinks: the cheapest exact decaying sine.
            var turn = 2 * Math.PI * hertz / Tape.Rate;
            double x = mode.Level * note.Velocity, y = 0;
            var fall = Bending.Shrink(mode.Fall);
            var release = Bending.Shrink(Math.Min(mode.Fall, Release));
            double cos = Math.Cos(turn), sin = Math.Sin(turn);
            for (var i = 0; note.Start + i < tape.Frames && Math.Abs(x) + Math.Abs(y) > 0.0001; i++)
            {
                var shrink = i < note.Length ? fall : release;
                (x, y) = ((x * cos - y * sin) * shrink, (x * sin + y * cos) * shrink);
                var sample = (float)(i < 16 ? y * i / 16 : y);
                tape.Left[note.Start + i] += sample;
                tape.Right[note.Start + i] += sample;
            }
        }
        if (Knock <= 0)
            return;
        var noise = new Noise(note.Seed);
        var filter = new Filter(Math.Min(6000, note.Hertz * 5), 0.8);
        for (var i = 0; i < 1200 && note.Start + i < tape.Frames; i++)
        {
            var sample = filter.BandPass(noise.Next()) * (float)(Knock * Math.Exp(-i / 150.0)) * note.Velocity * Math.Min(1, i / 8f);
            tape.Left[note.Start + i] += sample;
            tape.Right[note.Start + i] += sample;
        }
    }
}

/// <summary>
/// A piano: two strings a note, not quite in tune with each other, whose partials are a little too high and
/// die the sooner the higher they are.
/// </summary>
/// <param name="Ring">Seconds at middle c.</param>
/// <param name="Slope">How fast partials grow weaker upwards, for a loud note.</param>
sealed record Hammered(double Ring, double Slope, double Release) : Instrument
{
    const double Stiffness = 0.0002, Detune = 0.0003;

    public override void Play(Note note, Tape tape)
    {
        var (strings, others) = (new Partials(note, 1 - Detune, this), new Partials(note, 1 + Detune, this));
        var noise = new Noise(note.Seed);
        var felt = new Filter(Math.Min(2500, note.Hertz * 2), 0.8);
        var level = note.Velocity;
        var release = Bending.Shrink(Release);
        for (var i = 0; note.Start + i < tape.Frames && level > 0.0005f; i++)
        {
            if (i >= note.Length)
                level *= release;
            else if (i % 1024 == 0 && strings.IsSilent)
                break;
            var knock = i < 1500 ? felt.BandPass(noise.Next()) * 0.25f * MathF.Exp(-i / 250f) : 0;
            var (a, b) = (strings.Next(), others.Next());
            var edge = level * MathF.Min(1, i / 40f);
            tape.Left[note.Start + i] += (a + b * 0.5f + knock) * edge;
            tape.Right[note.Start + i] += (a * 0.5f + b + knock) * edge;
        }
    }

    /// <summary>Eight rotating pointers that shrink, moved as one.</summary>
    struct Partials
    {
        Vector256<float> _x, _y;
        readonly Vector256<float> _cos, _sin;

        public Partials(Note note, double tuning, Hammered piano)
        {
            Span<float> x = stackalloc float[8], cos = stackalloc float[8], sin = stackalloc float[8];
            var ring = piano.Ring * Math.Pow(2, (60 - note.Pitch) / 24);
            for (var n = 1; n <= 8; n++)
            {
                var hertz = note.Hertz * tuning * n * Math.Sqrt((1 + Stiffness * n * n) / (1 + Stiffness));
                // A soft blow reaches fewer partials.
                x[n - 1] = hertz > Tape.Rate * 0.45 ? 0 : (float)(0.3 * Math.Pow(n, -piano.Slope) * Math.Pow(note.Velocity, 0.3 * (n - 1)));
                var shrink = Bending.Shrink(ring / (1 + 0.35 * (n - 1)));
                var turn = 2 * Math.PI * hertz / Tape.Rate;
                (cos[n - 1], sin[n - 1]) = ((float)(Math.Cos(turn) * shrink), (float)(Math.Sin(turn) * shrink));
            }
            (_x, _y, _cos, _sin) =
                (Vector256.Create<float>(x), Vector256<float>.Zero, Vector256.Create<float>(cos), Vector256.Create<float>(sin));
        }

        public readonly bool IsSilent => Vector256.Sum(Vector256.Abs(_x) + Vector256.Abs(_y)) < 0.0005f;

        public float Next()
        {
            (_x, _y) = (_x * _cos - _y * _sin, _x * _sin + _y * _cos);
            return Vector256.Sum(_y);
        }
    }
}

/// <summary>A plucked string: a short noise that runs round and loses its edge.</summary>
/// <param name="Brightness">0..1, how much of the edge it keeps.</param>
/// <param name="Ring">Seconds at middle c.</param>
sealed record Plucked(double Brightness, double Ring, double Release) : Instrument
{
    /// <summary>How much of its treble a string loses each time round, up to 0.5 for gut.</summary>
    public double Softness { get; init; } = 0.5;

    public override void Play(Note note, Tape tape)
    {
        var softness = (float)Softness;
        var period = Tape.Rate / note.Hertz - Softness;
        var size = (int)period;
        // The part of a sample that the delay cannot hold goes through an all-pass, or high notes would be out of tune.
        var rest = period - size;
        var allPass = (float)((1 - rest) / (1 + rest));
        var line = new float[size];
        var noise = new Noise(note.Seed);
        var tone = new Filter(800 + 9000 * Brightness * note.Velocity, 0.7);
        var pick = Math.Max(1, (int)(size * 0.19));
        for (var i = 0; i < size; i++)
            line[i] = tone.LowPass(noise.Next()) * 1.6f;
        for (var i = size - 1; i >= pick; i--)
            line[i] = (line[i] - line[i - pick]) * 0.7f;
        var mean = line.Average();
        for (var i = 0; i < size; i++)
            line[i] -= mean;

        var ring = Ring * Math.Pow(2, (60 - note.Pitch) / 20);
        var loss = (float)Math.Exp(-6.9 * period / (ring * Tape.Rate));
        var muted = (float)Math.Exp(-6.9 * period / (Release * Tape.Rate));
        float last = 0, passIn = 0, passOut = 0, loudest = 1;
        for (int i = 0, at = 0; note.Start + i < tape.Frames; i++, at++)
        {
            if (at == size)
            {
                if (loudest < 0.0004f)
                    break;
                (at, loudest) = (0, 0);
            }
            var sample = line[at];
            loudest = MathF.Max(loudest, MathF.Abs(sample));
            var averaged = (sample + (last - sample) * softness) * (i < note.Length ? loss : muted);
            last = sample;
            passOut = allPass * (averaged - passOut) + passIn;
            passIn = averaged;
            line[at] = passOut;
            sample *= note.Velocity * MathF.Min(1, i / 24f);
            tape.Left[note.Start + i] += sample;
            tape.Right[note.Start + i] += sample;
        }
    }
}
