/*
 * Turns the text of a score into a Score in two passes. Read walks the lines once and keeps the
 * settings, the parts and each section as raw text in a Draft; only after the last line does
 * Finish parse the chords and lines of the drafts. A section can therefore copy another's text by
 * "like" and then replace single lines of it. Order matters within the text: a part comes before
 * the lines filed under it, and a section before those that are like it.
 */
using System.Globalization;
using Kiv.Content.Sounds.Synthesis;

namespace Kiv.Content.Sounds.Scores;

/// <summary>
/// Reads a score. Its first word says what a line is:
/// <code>
/// tempo 120                       quarters a minute, always four to a bar
/// loudness -16                    of the whole piece, in LUFS
/// swing 16 0.58                   the first of each two sixteenths takes 58 % of the time
/// part lead trumpet -16 pan -0.2 room 0.3 drive 0 centre 60
/// play intro : verse chorus       what stands behind the colon repeats for ever
/// section verse like intro 0.9    vigour of its players; "like intro" takes over all that is not written anew
/// chords  D | G A | Em7 *2        bars; what stands in a bar shares it evenly; *2 plays the bar twice
/// lead    d5 - e f# | g . a -     names with octave (kept until the next one), - holds, . rests
/// harm    under lead
/// bass    = 1...1.5. | 8---5---   one symbol a step, repeated to the section's end
/// snare   = ....x.......x..o
/// </code>
/// </summary>
static class ScoreReader
{
    /// <summary>
    /// Keeps chords and lines unparsed, because a section copied by "like" may still change, and
    /// bar counts can be checked only when it is complete.
    /// </summary>
    sealed class Draft(string name, double vigour)
    {
        public string Name => name;
        public double Vigour => vigour;
        public string Chords = "";
        public readonly Dictionary<string, string> Lines = [];
    }

    public static Score Read(string text)
    {
        double tempo = 120, loudness = -16, swing = 0.5;
        var swingUnit = 8;
        var parts = new List<Part>();
        var drafts = new Dictionary<string, Draft>();
        Draft? section = null;
        string[] form = [];

        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var line = raw.Split("//")[0].Trim();
            if (line == "")
                continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var rest = line[words[0].Length..].Trim();
            try
            {
                switch (words[0])
                {
                    case "tempo":
                        tempo = Number(words[1]);
                        break;
                    case "loudness":
                        loudness = Number(words[1]);
                        break;
                    case "swing":
                        (swingUnit, swing) = ((int)Number(words[1]), Number(words[2]));
                        break;
                    case "part":
                        parts.Add(ReadPart(words));
                        break;
                    case "play":
                        // Only names so far; they are looked up after the last line, so a play
                        // line may stand above its sections.
                        form = words[1..];
                        break;
                    case "section":
                        var model = Array.IndexOf(words, "like") is var like and > 0 ? drafts[words[like + 1]] : null;
                        // "section verse 0.9" has three words and "section verse like intro 0.9"
                        // has five, so an odd count means that a vigour ends the line. Otherwise
                        // the model's vigour counts, or 1 without a model.
                        section = new Draft(words[1], words.Length % 2 == 1 ? Number(words[^1]) : model?.Vigour ?? 1);
                        if (model != null)
                        {
                            section.Chords = model.Chords;
                            foreach (var (key, value) in model.Lines)
                                section.Lines[key] = value;
                        }
                        drafts.Add(section.Name, section);
                        break;
                    case "chords":
                        section!.Chords = rest;
                        break;
                    case var name when parts.Any(part => part.Name == name) || Drums.Has(name):
                        // "silent" takes away a line that came from the model; where there is
                        // none, nothing happens.
                        if (rest == "silent")
                            section!.Lines.Remove(name);
                        else
                            section!.Lines[name] = rest;
                        break;
                    default:
                        throw new FormatException($"\"{words[0]}\" is no part and no drum");
                }
            }
            catch (Exception e) when (e is FormatException or KeyNotFoundException or IndexOutOfRangeException or NullReferenceException)
            {
                // A missing word, an unknown model or a line above the first section shows up as
                // an index, key or null exception; all leave here as a FormatException with the
                // line number.
                throw new FormatException($"Line {number} of the score: {e.Message}", e);
            }
        }

        var sections = drafts.Values.ToDictionary(draft => draft.Name, Finish);
        // For "intro : verse chorus" colon is 1: the intro is form[..1], the loop form[2..].
        // Without a colon it is -1, which leaves the intro empty and puts every name in the loop.
        var colon = Array.IndexOf(form, ":");
        return new Score(tempo, loudness, swing, swingUnit, parts,
            [.. form[..Math.Max(0, colon)].Select(name => sections[name])], [.. form[(colon + 1)..].Select(name => sections[name])]);
    }

    static Part ReadPart(string[] words)
    {
        double Setting(string name, double otherwise) =>
            Array.IndexOf(words, name) is var at and > 0 ? Number(words[at + 1]) : otherwise;

        if (words[2] != "kit" && !Instruments.All.ContainsKey(words[2]))
            throw new FormatException($"\"{words[2]}\" is no instrument");
        return new Part(words[1], words[2], Number(words[3]), Setting("pan", 0),
            Setting("room", 0.15), Setting("drive", 0), (int)Setting("centre", 60));
    }

    /// <summary>
    /// The chords decide how many bars the section has; patterns are repeated to that count and
    /// melodies are checked against it.
    /// </summary>
    static Section Finish(Draft draft)
    {
        var chordBars = Bars(draft.Chords);
        var chords = new List<Timed<Chord>>();
        for (var bar = 0; bar < chordBars.Count; bar++)
        {
            // In bar 1, "G A" becomes two chords that start at 1 and 1.5 and last 0.5 each.
            var names = Words(chordBars[bar]);
            for (var i = 0; i < names.Length; i++)
                chords.Add(new(bar + (double)i / names.Length, 1.0 / names.Length, Chord.Parse(names[i])));
        }
        var lines = draft.Lines.ToDictionary(pair => pair.Key, pair =>
        {
            try
            {
                return ReadLine(pair.Value, chordBars.Count);
            }
            catch (FormatException e)
            {
                throw new FormatException($"{pair.Key} in {draft.Name}: {e.Message}", e);
            }
        });
        return new Section(draft.Name, chordBars.Count, draft.Vigour, chords, lines);
    }

    static Line ReadLine(string text, int bars)
    {
        if (text.StartsWith("under ") || text.StartsWith("over "))
            return new Shadow(text.Split(' ')[1], text.StartsWith("over "));
        if (text.StartsWith('='))
        {
            // Spaces go, so each symbol is one cell: "1...1.5." gives eighths of a bar. With two
            // written bars, bar 5 takes 5 % 2, the second one.
            var pattern = Bars(text[1..]);
            var strokes = Enumerable.Range(0, bars)
                .Select(bar => pattern[bar % pattern.Count].Replace(" ", "").Select(c => c.ToString()).ToArray());
            return new Pattern(Join<char>(strokes, (symbol, _) => symbol[0]));
        }
        var written = Bars(text);
        if (written.Count != bars)
            throw new FormatException($"{written.Count} bars where the chords have {bars}");
        return new Melody(Join<int>(written.Select(Words), ReadPitch));
    }

    /// <summary>Makes notes of cells: "-" makes the note before longer, also across a bar line.</summary>
    static List<Timed<T>> Join<T>(IEnumerable<string[]> bars, Func<string, T, T> read) where T : struct
    {
        var notes = new List<Timed<T>>();
        // Whether a "-" has a note to lengthen. After a rest or at the start it has none, and the
        // cell stays silent.
        var sounding = false;
        T last = default;
        foreach (var (bar, cells) in bars.Index())
            foreach (var (i, cell) in cells.Index())
            {
                // A cell's length depends on its own bar: in "d5 - e f#" d5 lasts 0.5, and a "-"
                // alone in the next bar adds a whole bar to f#.
                var length = 1.0 / cells.Length;
                if (cell == "-" && sounding)
                    notes[^1] = notes[^1] with { Length = notes[^1].Length + length };
                else if (cell is not ("." or "-"))
                    notes.Add(new(bar + i * length, length, last = read(cell, last)));
                sounding = cell == "-" ? sounding : cell != ".";
            }
        return notes;
    }

    static int ReadPitch(string text, int last)
    {
        var name = text.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8');
        if (name.Length is 0 or > 2 || !"abcdefg".Contains(name[0]) || (name.Length == 2 && name[1] is not ('#' or 'b')))
            throw new FormatException($"\"{text}\" is no note");
        // Without a digit the octave of the note before is kept: after 74, 74 / 12 - 1 is 5. last
        // begins at 0, so the first note of a line needs its digit.
        var octave = name.Length < text.Length ? text[^1] - '0' : last / 12 - 1;
        var natural = Pitch.ClassOf(name[..1]) + (name.Length == 2 ? name[1] == '#' ? 1 : -1 : 0);
        return (octave + 1) * 12 + natural;
    }

    /// <summary>
    /// "D | G A | Em7 *2" gives four bars. Empty bars are dropped, so a silent one must be written
    /// as a rest.
    /// </summary>
    static List<string> Bars(string text)
    {
        var bars = new List<string>();
        foreach (var bar in text.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var star = bar.IndexOf('*');
            var times = star < 0 ? 1 : int.Parse(bar[(star + 1)..], CultureInfo.InvariantCulture);
            bars.AddRange(Enumerable.Repeat(star < 0 ? bar : bar[..star].Trim(), times));
        }
        return bars;
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The point is the decimal mark whatever the machine's language.
    /// </summary>
    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
