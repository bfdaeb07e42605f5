using System.Text.RegularExpressions;

namespace Kiv.Content.Sounds.Scores;

/// <summary>A chord as musicians write it: root, kind, and another bass note behind a slash, such as "F#m7/B".</summary>
sealed partial record Chord(string Name, int Root, int Bass, int[] Intervals)
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["5"] = [0, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["m7"] = [0, 3, 7, 10],
        ["mmaj7"] = [0, 3, 7, 11],
        ["m7b5"] = [0, 3, 6, 10],
        ["dim"] = [0, 3, 6, 9],
        ["aug"] = [0, 4, 8],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["add9"] = [0, 4, 7, 14],
        ["madd9"] = [0, 3, 7, 14],
        ["9"] = [0, 4, 7, 10, 14],
        ["m9"] = [0, 3, 7, 10, 14],
        ["maj9"] = [0, 4, 7, 11, 14],
        ["13"] = [0, 4, 10, 14, 21],
        ["7b9"] = [0, 4, 7, 10, 13],
    };

    public static Chord Parse(string text)
    {
        var match = Pattern().Match(text);
        if (!match.Success || !Kinds.TryGetValue(match.Groups["kind"].Value, out var intervals))
            throw new FormatException($"\"{text}\" is no chord");
        var root = Pitch.ClassOf(match.Groups["root"].Value);
        var bass = match.Groups["bass"].Success ? Pitch.ClassOf(match.Groups["bass"].Value) : root;
        return new Chord(text, root, bass, intervals);
    }

    public bool Contains(int pitch) => Intervals.Any(interval => (Root + interval - pitch) % 12 == 0);

    /// <summary>
    /// Semitones above the root of a step of the chord: 1 root, 3 third, 5 fifth, 7 seventh, 8 the octave, 10 the third above it ...
    /// </summary>
    public int Step(int degree)
    {
        var octave = (degree - 1) / 7 * 12;
        return octave + ((degree - 1) % 7 + 1) switch
        {
            1 => 0,
            2 => 2,
            3 => Intervals.FirstOrDefault(i => i is 3 or 4 or 5, 7),
            4 => 5,
            5 => Intervals.FirstOrDefault(i => i is 6 or 7 or 8, 7),
            6 => 9,
            _ => Intervals.FirstOrDefault(i => i is 9 or 10 or 11, Intervals.Contains(3) ? 10 : 11),
        };
    }

    /// <summary>
    /// The chord's tones, each in the octave that lies nearest to the given pitch. Rich chords leave their root to the bass,
    /// or it would rub against its neighbours; of two tones that still do, the lower one goes to the top,
    /// where it is left to the melody when it would be too high.
    /// </summary>
    public int[] Around(int centre)
    {
        var tones = Intervals.Skip(Intervals.Length > 3 ? 1 : 0)
            .Select(interval => centre - 6 + Pitch.Mod12(Root + interval - (centre - 6))).Distinct().ToArray();
        return [.. tones.Select(tone => tones.Contains(tone + 1) ? tone + 12 : tone).Where(tone => tone < centre + 9).Order()];
    }

    [GeneratedRegex("^(?<root>[A-G][#b]?)(?<kind>[^/]*)(/(?<bass>[A-G][#b]?))?$")]
    private static partial Regex Pattern();
}

static class Pitch
{
    public static int ClassOf(string name) =>
        Mod12("c_d_ef_g_a_b".IndexOf(char.ToLowerInvariant(name[0]), StringComparison.Ordinal)
            + (name.Length > 1 ? name[1] == '#' ? 1 : -1 : 0));

    public static int Mod12(int value) => (value % 12 + 12) % 12;
}
