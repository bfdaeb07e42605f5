using Kiv.Content.Sounds.Synthesis;

namespace Kiv.Content.Sounds.Scores;

/// <summary>Plays a score.</summary>
sealed class Performer(Score score)
{
    /// <summary>The loop begins this much later than its first bar, when no echo of the beginning is left.</summary>
    const double EchoSeconds = 5;

    /// <summary>Kept behind the loop's end, for players that are late to jump.</summary>
    const int Spare = Tape.Rate / 10;

    static readonly Dictionary<string, float> DrumLevels = new()
    {
        ["kick"] = 1, ["snare"] = 0.75f, ["rim"] = 0.4f, ["brush"] = 0.4f, ["march"] = 0.5f, ["clap"] = 0.7f, ["hat"] = 0.55f, ["open"] = 0.36f,
        ["ride"] = 0.4f, ["crash"] = 0.45f, ["shaker"] = 0.65f, ["tamb"] = 0.35f, ["conga"] = 0.4f, ["block"] = 0.3f, ["cowbell"] = 0.3f,
        ["taiko"] = 1.1f, ["bassdrum"] = 0.9f,
    };

    static readonly Dictionary<string, float> DrumPlaces = new()
    {
        ["hat"] = 0.3f, ["open"] = 0.3f, ["ride"] = -0.4f, ["crash"] = -0.3f, ["shaker"] = -0.45f, ["tamb"] = 0.5f, ["conga"] = -0.3f,
        ["block"] = 0.4f, ["cowbell"] = 0.35f, ["tom1"] = 0.3f, ["tom2"] = 0, ["tom3"] = -0.35f, ["rim"] = 0.15f,
    };

    readonly int _barFrames = (int)Math.Round(Tape.Rate * 240 / score.Tempo);

    /// <summary>In frames. What follows the loop's start equals, to the echo, what follows its end.</summary>
    public int LoopStart => score.Intro.Sum(section => section.Bars) * _barFrames + (int)(EchoSeconds * Tape.Rate);
    public int LoopEnd => LoopStart + score.Loop.Sum(section => section.Bars) * _barFrames;

    /// <summary>Plays the beginning and the loop, and the loop's start once more for its echoes.</summary>
    public Tape Record()
    {
        var mix = Perform([.. score.Intro, .. score.Loop, .. score.Loop], LoopEnd + Spare);
        mix.Scale(Tape.Decibels(score.Loudness - Loudness.Of(mix, every: 3)));
        Mastering.Limit(mix);
        return mix;
    }

    /// <summary>Plays once from beginning to end, and lets it ring.</summary>
    public Tape RecordOnce(double ringSeconds) =>
        Perform([.. score.Intro, .. score.Loop], score.Intro.Concat(score.Loop).Sum(section => section.Bars) * _barFrames + (int)(ringSeconds * Tape.Rate));

    Tape Perform(IReadOnlyList<Section> sections, int frames)
    {
        Tape mix = new(frames), room = new(frames), tape = new(frames);
        foreach (var part in score.Parts.Where(part => sections.Any(section => Plays(part, section))))
        {
            tape.Clear();
            if (part.Instrument == "kit")
                PlayDrums(sections, tape);
            else
                foreach (var note in NotesOf(part, sections).Where(note => note.Start < frames))
                    Instruments.All[part.Instrument].Play(note, tape);
            if (part.Drive > 0)
                Distort(tape, part.Drive);
            var gain = Tape.Decibels(part.Level - Loudness.Of(tape, every: 5));
            var (left, right) = ((float)Math.Min(1, 1 - part.Pan) * gain, (float)Math.Min(1, 1 + part.Pan) * gain);
            for (var i = 0; i < frames; i++)
            {
                tape.Left[i] *= left;
                tape.Right[i] *= right;
            }
            mix.Add(tape, 1);
            room.Add(tape, (float)part.Room);
        }
        new Reverb(1.8).Answer(room, mix);
        Mastering.RemoveRumble(mix, 32);
        Mastering.Brighten(mix);
        return mix;
    }

    static bool Plays(Part part, Section section) =>
        part.Instrument == "kit" ? section.Lines.Keys.Any(Drums.Has) : section.Lines.ContainsKey(part.Name);

    List<Note> NotesOf(Part part, IReadOnlyList<Section> sections)
    {
        var notes = new List<Note>();
        foreach (var (index, start, section) in Laid(sections))
        {
            if (!section.Lines.TryGetValue(part.Name, out var line))
                continue;
            // A section sounds the same each time it comes round, or the loop would not close.
            var seed = index % Math.Max(1, score.Loop.Count) * 7919 + part.Name.Sum(c => c) * 104729;
            foreach (var (at, length, pitch, velocity) in Pitches(part, section, line))
            {
                var feel = new Noise(++seed);
                var from = start + Frame(at) + (int)(feel.Next() * 90) + 90;
                var until = start + Frame(at + length);
                var swing = at * 4 % 1 < 0.01 ? 1 : at * 8 % 1 < 0.01 ? 0.92 : 0.85;
                notes.Add(new Note(from, Math.Max(500, (int)((until - from) * 0.96)), pitch,
                    (float)(velocity * section.Vigour * swing) * feel.Between(0.93f, 1), seed));
            }
        }
        return notes;
    }

    static IEnumerable<(double At, double Length, int Pitch, double Velocity)> Pitches(Part part, Section section, Line line)
    {
        switch (line)
        {
            case Melody melody:
                foreach (var note in melody.Notes)
                    yield return (note.Start, note.Length, note.What, Force(note));
                break;
            case Shadow shadow:
                foreach (var note in ((Melody)section.Lines[shadow.Of]).Notes)
                    yield return (note.Start, note.Length, Beside(note.What, ChordAt(section, note.Start), shadow.Above), 0.75);
                break;
            case Pattern pattern:
                foreach (var stroke in pattern.Strokes)
                {
                    var chord = ChordAt(section, stroke.Start);
                    var velocity = stroke.What switch { 'X' => 1, 'o' => 0.5, _ => 0.8 };
                    if (stroke.What is 'x' or 'X' or 'o')
                        foreach (var pitch in chord.Around(part.Centre))
                            yield return (stroke.Start, stroke.Length, pitch, velocity);
                    else
                    {
                        var degree = Convert.ToInt32(stroke.What.ToString(), 16);
                        var ground = degree is 1 or 8 ? chord.Bass : chord.Root;
                        yield return (stroke.Start, stroke.Length, part.Centre + Scores.Pitch.Mod12(ground - part.Centre) + chord.Step(degree), velocity);
                    }
                }
                break;
        }
    }

    /// <summary>Players lean on the first and third beat, and on what they hold.</summary>
    static double Force(Timed<int> note) => (note.Start * 2 % 1 < 0.01 ? 0.92 : 0.82) + (note.Length >= 0.5 ? 0.06 : 0);

    static int Beside(int pitch, Chord chord, bool above)
    {
        var step = above ? 1 : -1;
        var other = pitch + 3 * step;
        while (!chord.Contains(other))
            other += step;
        return other;
    }

    static Chord ChordAt(Section section, double bar) => section.Chords.Last(chord => chord.Start <= bar + 1e-6).What;

    void PlayDrums(IReadOnlyList<Section> sections, Tape tape)
    {
        foreach (var (_, start, section) in Laid(sections))
            foreach (var (name, line) in section.Lines)
            {
                if (line is not Pattern pattern || !Drums.Has(name))
                    continue;
                var hit = Drums.Hit(name);
                var pan = DrumPlaces.GetValueOrDefault(name);
                foreach (var stroke in pattern.Strokes)
                {
                    var velocity = stroke.What switch { 'X' => 1f, 'o' => 0.3f, _ => 0.75f };
                    var level = velocity * (float)section.Vigour * DrumLevels.GetValueOrDefault(name, 0.7f);
                    var at = start + Frame(stroke.Start);
                    for (var i = 0; i < hit.Frames && at + i < tape.Frames; i++)
                    {
                        tape.Left[at + i] += hit.Left[i] * level * Math.Min(1, 1 - pan);
                        tape.Right[at + i] += hit.Right[i] * level * Math.Min(1, 1 + pan);
                    }
                }
            }
    }

    IEnumerable<(int Index, int Start, Section Section)> Laid(IReadOnlyList<Section> sections)
    {
        var bar = 0;
        for (var i = 0; i < sections.Count; i++)
        {
            yield return (i - score.Intro.Count + score.Loop.Count, bar * _barFrames, sections[i]);
            bar += sections[i].Bars;
        }
    }

    /// <summary>Where a moment of the bar falls: off-beats come later when the score swings.</summary>
    int Frame(double bars)
    {
        var unit = bars * score.SwingUnit / 2;
        var (whole, part) = (Math.Floor(unit + 1e-9), unit - Math.Floor(unit + 1e-9));
        part = part < 0.5 ? part * 2 * score.Swing : score.Swing + (part - 0.5) * 2 * (1 - score.Swing);
        return (int)Math.Round((whole + part) * 2 / score.SwingUnit * _barFrames);
    }

    /// <summary>A guitar amplifier: has one input, bends the wave over and lets little treble through.</summary>
    static void Distort(Tape tape, double drive)
    {
        var gain = Tape.Decibels(-14 - Loudness.Of(tape, every: 5)) * (float)(1 + drive * 12);
        Filter tight = new(110), cabinet = new(4200, 0.8), second = new(5500);
        for (var i = 0; i < tape.Frames; i++)
            tape.Left[i] = tape.Right[i] = second.LowPass(cabinet.LowPass(MathF.Tanh(tight.HighPass(tape.Left[i]) * gain)));
    }
}
