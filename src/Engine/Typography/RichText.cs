using System.Globalization;
using System.Text;
using Kiv.Engine.Drawing;
using SkiaSharp;

namespace Kiv.Engine.Typography;

/// <summary>How a stretch of text deviates from the text's own look.</summary>
readonly record struct TextStyle(float Size, bool Bold, SKColor? Color);

/// <summary>One character or inline icon.</summary>
readonly record struct TextUnit(int Character, TextStyle Style, Sprite? Icon);

public static class WrittenText
{
    internal const char Begin = '\u0002', End = '\u0003';

    /// <summary>Lets a text that a user has written stand inside one of ours: marks in it mean nothing. A <see cref="Phrase"/> does it by itself.</summary>
    public static string AsWritten(this string text) => text.AsSpan().ContainsAny(['<', ':', Begin, End])
        ? $"{Begin}{text.Replace($"{Begin}", "").Replace($"{End}", "")}{End}"
        : text;
}

/// <summary>
/// Reads the marks inside a text: &lt;color=…&gt;, &lt;size=…&gt;, &lt;b&gt; and icons written as :name:.
/// What is no known mark or icon stays text.
/// </summary>
static class RichText
{
    /// <summary>What an icon counts as for line breaks.</summary>
    public const int IconCharacter = '一';

    public static void Read(string text, TextStyle style, bool rich, Atlas? icons, string iconPrefix, List<TextUnit> units)
    {
        units.Clear();
        var open = new Stack<(string Tag, TextStyle Before)>();
        var marksCount = rich;
        for (var at = 0; at < text.Length;)
        {
            if (text[at] is WrittenText.Begin or WrittenText.End)
            {
                rich = marksCount && text[at] == WrittenText.End;
                at++;
                continue;
            }
            if (rich && text[at] == '<' && ReadTag(text, at, open, ref style) is > 0 and var tag)
            {
                at += tag;
                continue;
            }
            if (rich && text[at] == ':' && icons is not null && CodeLength(text, at) is > 0 and var code)
            {
                if (icons.GetSprite(iconPrefix + text.Substring(at + 1, code - 2)) is { } icon)
                    units.Add(new(IconCharacter, style, icon));
                else
                    AddPlain(text.AsSpan(at, code));
                at += code;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(at), out var rune, out var length);
            if (rune.Value != '\r')
                units.Add(new(rune.Value, style, null));
            at += length;
        }

        void AddPlain(ReadOnlySpan<char> plain)
        {
            foreach (var rune in plain.EnumerateRunes())
                units.Add(new(rune.Value, style, null));
        }
    }

    /// <summary>The length of ":name:" at this place, or 0.</summary>
    static int CodeLength(string text, int at)
    {
        var end = at + 1;
        while (end < text.Length && (char.IsLetterOrDigit(text[end]) || text[end] == '_'))
            end++;
        return end > at + 1 && end < text.Length && text[end] == ':' ? end + 1 - at : 0;
    }

    /// <summary>The length of the tag that was taken in, or 0 when this is none.</summary>
    static int ReadTag(string text, int at, Stack<(string Tag, TextStyle Before)> open, ref TextStyle style)
    {
        var end = text.IndexOf('>', at);
        if (end < 0)
            return 0;
        var inside = text.AsSpan(at + 1, end - at - 1);
        if (inside is ['/', .. var closed])
        {
            if (!open.TryPeek(out var last) || !closed.Equals(last.Tag, StringComparison.OrdinalIgnoreCase))
                return 0;
            style = open.Pop().Before;
            return end + 1 - at;
        }
        var equals = inside.IndexOf('=');
        var name = equals < 0 ? inside : inside[..equals];
        var value = equals < 0 ? default : inside[(equals + 1)..].Trim('"');
        var before = style;
        if (name.Equals("b", StringComparison.OrdinalIgnoreCase) && equals < 0)
            style = style with { Bold = true };
        else if (name.Equals("color", StringComparison.OrdinalIgnoreCase) && Colors.TryParse(value, out var color))
            style = style with { Color = color };
        else if (name.Equals("size", StringComparison.OrdinalIgnoreCase)
            && float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var size) && size is > 0 and < 1000)
            style = style with { Size = size };
        else
            return 0;
        open.Push((name.ToString(), before));
        return end + 1 - at;
    }
}
