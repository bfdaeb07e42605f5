using Kiv.Content.Sounds.Synthesis;

namespace Kiv.Content.Sounds.Scores;

/// <summary>Plays a score.</summary>
sealed class Performer(Score score)
{
    /// <summary>The loop begins this much later than its first bar, when no echo of the beginning is left.</summary>
    const double EchoSeconds = 5;

    /// <summary>Kept behind the loop's end, for players that are late to jump.</summary>
    const int Spare = Tape.Rate / 10;

    /// <summary>All play this much behind the written time, so that some can be ahead of others.</summary>
    const int Late = 330;

    /// <summary>A rest of this part of a bar ends a phrase.</summary>
    const double Breath = 0.12;

    static readonly Dictionary<string, float> DrumLevels = new()
    {
        ["kick"] = 1, ["snare"] = 0.75f, ["rim"] = 0.4f, ["brush"] = 0.4f,
        ["march"] = 0.5f, ["clap"] = 0.7f, ["hat"] = 0.55f, ["open"] = 0.36f,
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
        // The players' own tapes are done with, and as large as all that follows.
        GC.Collect();
        mix.Scale(Tape.Decibels(score.Loudness - Loudness.Of(mix, every: 3)));
        Mastering.Limit(mix);
        return mix;
    }

    /// <summary>Plays once from beginning to end, and lets it ring.</summary>
    public Tape RecordOnce(double ringSeconds) =>
        Perform([.. score.Intro, .. score.Loop],
            score.Intro.Concat(score.Loop).Sum(section => section.Bars) * _barFrames + (int)(ringSeconds * Tape.Rate));

    Tape Perform(IReadOnlyList<Section> sections, int frames)
    {
        Tape mix = new(frames), room = new(frames);
        Tape[] tapes = [new(frames), new(frames)];
        // Two players at a time, each with a tape of his own; they are mixed in their order, so that all sounds equal each time.
        foreach (var players in score.Parts.Where(part => sections.Any(section => Plays(part, section))).Chunk(tapes.Length))
        {
            Parallel.For(0, players.Length, i => Play(players[i], sections, tapes[i]));
            for (var i = 0; i < players.Length; i++)
            {
                mix.Add(tapes[i], 1);
                room.Add(tapes[i], (float)players[i].Room);
            }
        }
        new Reverb(1.8).Answer(room, mix);
        Mastering.RemoveRumble(mix, 32);
        Mastering.Polish(mix);
        return mix;
    }

    void Play(Part part, IReadOnlyList<Section> sections, Tape tape)
    {
        tape.Clear();
        if (part.Instrument == "kit")
            PlayDrums(sections, tape);
        else
            foreach (var note in NotesOf(part, sections).Where(note => note.Start < tape.Frames))
                Instruments.All[part.Instrument].Play(note, tape);
        if (part.Drive > 0)
            Distort(tape, part.Drive);
        var gain = Tape.Decibels(part.Level - Loudness.Of(tape, every: 5));
        var (left, right) = ((float)Math.Min(1, 1 - part.Pan) * gain, (float)Math.Min(1, 1 + part.Pan) * gain);
        for (var i = 0; i < tape.Frames; i++)
        {
            tape.Left[i] *= left;
            tape.Right[i] *= right;
        }
    }

    static bool Plays(Part part, Section section) =>
        part.Instrument == "kit" ? section.Lines.Keys.Any(Drums.Has) : section.Lines.ContainsKey(part.Name);

    List<Note> NotesOf(Part part, IReadOnlyList<Section> sections)
    {
        var notes = new List<Note>();
        var instrument = Instruments.All[part.Instrument];
        foreach (var (seed, start, section, next) in Laid(sections, part.Name))
        {
            if (!section.Lines.TryGetValue(part.Name, out var line))
                continue;
            var feel = new Noise(seed);
            var number = seed;
            // A soloist leans on the time, now a little ahead and now behind; who accompanies keeps closer to it.
            var freedom = line is Pattern ? 150 : 260;
            double lean = 0, last = -1;
            var tone = 0;
            foreach (var (at, length, pitch, velocity) in Pitches(part, section, line))
            {
                if (at != last)
                    (last, tone, lean) = (at, 0, lean * 0.5 + feel.Next() * freedom);
                var spread = tone++ * instrument.Spread * Tape.Rate * feel.Between(0.7f, 1.3f);
                var from = start + Frame(at) + Late + (int)(lean + feel.Next() * 60 + spread);
                var until = start + Frame(at + length) + Late;
                notes.Add(new Note(from, Math.Max(500, (int)((until - from) * 0.96)), pitch,
                    (float)Math.Min(1, velocity * Vigour(section, next, at) * Weight(at)) * feel.Between(0.9f, 1), ++number));
            }
        }
        return notes;
    }

    /// <summary>The beat is heavier than what lies between.</summary>
    static double Weight(double at) => at * 4 % 1 < 0.01 ? 1 : at * 8 % 1 < 0.01 ? 0.92 : 0.85;

    /// <summary>In the last bar, players rise or calm down towards what comes next.</summary>
    static double Vigour(Section section, Section next, double at) =>
        section.Vigour + (next.Vigour - section.Vigour) * 0.7 * Math.Max(0, at - section.Bars + 1);

    static IEnumerable<(double At, double Length, int Pitch, double Velocity)> Pitches(Part part, Section section, Line line)
    {
        switch (line)
        {
            case Melody melody:
                foreach (var (i, note) in melody.Notes.Index())
                    yield return (note.Start, note.Length, note.What, Force(melody.Notes, i));
                break;
            case Shadow shadow:
                foreach (var note in ((Melody)section.Lines[shadow.Of]).Notes)
                    yield return (note.Start, note.Length, Beside(note.What, ChordAt(section, note.Start), shadow.Above), 0.75);
                break;
            case Pattern pattern:
                foreach (var stroke in Bound(pattern.Strokes))
                {
                    // When the chord changes under a held stroke, its tones move along; what both chords have in common sounds on.
                    var velocity = stroke.What switch { 'X' => 1, 'o' => 0.5, _ => 0.8 };
                    var chords = section.Chords.Where(chord => chord.Start < stroke.Start + stroke.Length - 1e-6
                        && chord.Start + chord.Length > stroke.Start + 1e-6)
                        .Select(chord => (Start: Math.Max(chord.Start, stroke.Start), Pitches: TonesOf(stroke.What, part, chord.What)))
                        .ToArray();
                    for (var i = 0; i < chords.Length; i++)
                        foreach (var pitch in chords[i].Pitches)
                        {
                            if (i > 0 && chords[i - 1].Pitches.Contains(pitch))
                                continue;
                            var end = Array.FindIndex(chords, i, chord => !chord.Pitches.Contains(pitch));
                            yield return (chords[i].Start, (end < 0 ? stroke.Start + stroke.Length : chords[end].Start)
                                - chords[i].Start, pitch, velocity);
                        }
                }
                break;
        }
    }

    /// <summary>Who holds bar after bar takes a new bow or breath every other bar only.</summary>
    static IEnumerable<Timed<char>> Bound(IReadOnlyList<Timed<char>> strokes)
    {
        for (var i = 0; i < strokes.Count; i++)
            if (i + 1 < strokes.Count && strokes[i] is { Length: >= 1 and < 2 } held && strokes[i + 1] is { Length: >= 1 and < 2 } next
                && held.What == next.What && next.Start - held.Start - held.Length < 1e-6)
                yield return held with { Length = held.Length + strokes[++i].Length };
            else
                yield return strokes[i];
    }

    static int[] TonesOf(char symbol, Part part, Chord chord)
    {
        if (symbol is 'x' or 'X' or 'o')
            return chord.Around(part.Centre);
        var degree = Convert.ToInt32(symbol.ToString(), 16);
        var ground = degree is 1 or 8 ? chord.Bass : chord.Root;
        return [part.Centre + Scores.Pitch.Mod12(ground - part.Centre) + chord.Step(degree)];
    }

    /// <summary>A phrase grows to its middle and ends softly; its peaks, the first and third beat and held notes stand out.</summary>
    static double Force(IReadOnlyList<Timed<int>> notes, int i)
    {
        var note = notes[i];
        int first = i, last = i;
        while (first > 0 && notes[first].Start - notes[first - 1].Start - notes[first - 1].Length < Breath
            && note.Start - notes[first - 1].Start < 4)
            first--;
        while (last < notes.Count - 1 && notes[last + 1].Start - notes[last].Start - notes[last].Length < Breath
            && notes[last + 1].Start - note.Start < 4)
            last++;
        var along = (note.Start - notes[first].Start + 0.1) / (notes[last].Start - notes[first].Start + 0.2);
        var peak = note.What - (notes[Math.Max(first, i - 1)].What + notes[Math.Min(last, i + 1)].What) / 2.0;
        return 0.74 + 0.12 * Math.Sin(Math.PI * along) + Math.Clamp(peak * 0.012, -0.05, 0.05)
            + (note.Start * 2 % 1 < 0.01 ? 0.07 : 0) + (note.Length >= 0.5 ? 0.04 : 0);
    }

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
        foreach (var (seed, start, section, next) in Laid(sections, "drums"))
            foreach (var (name, line) in section.Lines)
            {
                if (line is not Pattern pattern || !Drums.Has(name))
                    continue;
                var feel = new Noise(seed + name.Sum(c => c));
                foreach (var stroke in pattern.Strokes)
                {
                    var force = stroke.What switch { 'X' => 1, 'o' => 0.3, _ => 0.78 * Weight(stroke.Start) } * feel.Between(0.85f, 1);
                    Strike(Drums.Hit(name), tape, start + Frame(stroke.Start) + Late + (int)(feel.Next() * 80),
                        feel.Between(0.98f, 1.02f), (float)force,
                        (float)Vigour(section, next, stroke.Start) * DrumLevels.GetValueOrDefault(name, 0.7f),
                        DrumPlaces.GetValueOrDefault(name));
                }
            }
    }

    /// <summary>No stroke meets the skin where the last one did, and a soft one is duller.</summary>
    static void Strike(Tape hit, Tape tape, int at, float speed, float force, float level, float pan)
    {
        var (left, right) = (force * level * Math.Min(1, 1 - pan), force * level * Math.Min(1, 1 + pan));
        var open = Math.Min(1, 0.4f + 0.75f * force);
        var frames = Math.Min((int)((hit.Frames - 1) / speed), tape.Frames - at);
        float l = 0, r = 0;
        for (var i = 0; i < frames; i++)
        {
            var place = (double)i * speed;
            var whole = (int)place;
            var part = (float)(place - whole);
            l += (hit.Left[whole] + (hit.Left[whole + 1] - hit.Left[whole]) * part - l) * open;
            r += (hit.Right[whole] + (hit.Right[whole + 1] - hit.Right[whole]) * part - r) * open;
            tape.Left[at + i] += l * left;
            tape.Right[at + i] += r * right;
        }
    }

    /// <summary>
    /// The sections with what follows each, and a seed for its players:
    /// it sounds the same each time it comes round, or the loop would not close.
    /// </summary>
    IEnumerable<(int Seed, int Start, Section Section, Section Next)> Laid(IReadOnlyList<Section> sections, string player)
    {
        var bar = 0;
        for (var i = 0; i < sections.Count; i++)
        {
            var place = (i - score.Intro.Count + score.Loop.Count) % Math.Max(1, score.Loop.Count);
            var next = i + 1 < sections.Count ? sections[i + 1] : sections[i];
            yield return (place * 7919 + player.Sum(c => c) * 104729, bar * _barFrames, sections[i], next);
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
