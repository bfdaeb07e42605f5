using System.Globalization;
using System.Numerics;

namespace Kiv.Client.UI;

public enum TweenStyle
{
    /// <summary>From the given value to the element's own.</summary>
    From,
    /// <summary>From the element's own value to the given one.</summary>
    To,
    /// <summary>A shake that ends where it began.</summary>
    Punch,
}

public enum TweenChannel { Position, Rotation, Scale, Size, Alpha }

/// <summary>
/// How one channel of an element moves. Written "alpha from -1 0.2 OutCubic": channel, style, value, seconds, ease. The value is
/// an offset from the element's own ("-1", "0,24") or, after "=", the value itself. Then may follow delay=0.1, loop=Yoyo,
/// vibrato=2 and elastic=1.
/// </summary>
public sealed record TweenData(TweenChannel channel, TweenStyle style, Vector3 movement, float time)
{
    public bool relative { get; init; } = true;
    public float delay { get; init; }
    public Ease ease { get; init; } = Ease.Linear;
    public LoopStyle? loop { get; init; }
    public int vibrato { get; init; } = 2;
    public float elastic { get; init; } = 1;

    public static TweenData Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 4)
            throw new FormatException($"\"{text}\" is no movement; write for example: alpha from -1 0.2 OutCubic");
        var data = new TweenData(Enum.Parse<TweenChannel>(words[0], true), Enum.Parse<TweenStyle>(words[1], true),
            Vector(words[2].TrimStart('=')), Number(words[3]))
        {
            relative = words[2][0] != '=',
        };
        foreach (var word in words.Skip(4))
            data = word.Split('=') switch
            {
                ["delay", var value] => data with { delay = Number(value) },
                ["loop", var value] => data with { loop = Enum.Parse<LoopStyle>(value, true) },
                ["vibrato", var value] => data with { vibrato = (int)Number(value) },
                ["elastic", var value] => data with { elastic = Number(value) },
                [var ease] => data with { ease = Enum.Parse<Ease>(ease, true) },
                _ => throw new FormatException($"\"{word}\" says nothing about a movement"),
            };
        return data;

        static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

        static Vector3 Vector(string word)
        {
            var parts = word.Split(',').Select(Number).ToArray();
            return new(parts[0], parts.ElementAtOrDefault(1), parts.ElementAtOrDefault(2));
        }
    }
}

/// <summary>
/// All movements of one state, written one after the other with ";" between them. "trigger Cheer" among them sets off that trigger
/// of the element's animator instead of the one with the state's name.
/// </summary>
public sealed record UITweenData(params TweenData[] channels)
{
    const string TriggerWord = "trigger ";

    public string triggerName { get; init; } = "";

    public static readonly UITweenData None = new();

    public static UITweenData Parse(string text)
    {
        var entries = text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .ToLookup(entry => entry.StartsWith(TriggerWord, StringComparison.Ordinal));
        return new([.. entries[false].Select(TweenData.Parse)]) { triggerName = entries[true].FirstOrDefault()?[TriggerWord.Length..]
            ?? "" };
    }
}
