/*
 * Colour arithmetic and colour text for the drawing code. Fade and Tint work on colours that exist
 * already, while Parse and TryParse make one from hex digits or from a name in a fixed table.
 * Parse leans on TryParse and only turns its false into a FormatException.
 */
using System.Globalization;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

public static class Colors
{
    /// <summary>
    /// Cut off at both ends, so that the cast to a byte cannot overflow: alpha 200 at 0.5 gives
    /// 100, below 0 gives 0.
    /// </summary>
    public static SKColor Fade(this SKColor color, float opacity) =>
        opacity >= 1 ? color : color.WithAlpha((byte)MathF.Round(color.Alpha * Math.Max(0, opacity)));

    /// <summary>Multiplies channel by channel: white changes nothing.</summary>
    public static SKColor Tint(this SKColor color, SKColor tint) => tint == SKColors.White
        ? color
        : new((byte)(color.Red * tint.Red / 255), (byte)(color.Green * tint.Green / 255), (byte)(color.Blue * tint.Blue / 255),
            (byte)(color.Alpha * tint.Alpha / 255));

    /// <summary>#RGB, #RRGGBB or #RRGGBBAA, or a name.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out SKColor color)
    {
        color = default;
        if (text.Length > 0 && text[0] != '#')
            return Names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color);
        // The lengths count the '#'. Empty text also ends here, as its length is 0.
        if (text.Length is not (4 or 7 or 9) || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, null, out var bits))
            return false;
        // Doubles each digit: F80 becomes FF8800.
        if (text.Length == 4)
            bits = (bits >> 8) * 0x110000 | (bits >> 4 & 15) * 0x1100 | (bits & 15) * 0x11;
        // SKColor wants the alpha in the top byte, so eight digits are rotated: 11223380 becomes
        // 80112233. Shorter forms are opaque.
        color = text.Length == 9 ? new SKColor(bits >> 8 | bits << 24) : new SKColor(bits | 0xFF000000);
        return true;
    }

    public static SKColor Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour");

    /// <summary>
    /// The comparer must support lookup by span, or TryParse would throw.
    /// </summary>
    static readonly Dictionary<string, SKColor> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = SKColors.White,
        ["black"] = SKColors.Black,
        ["red"] = SKColors.Red,
        ["green"] = SKColors.Green,
        ["lime"] = SKColors.Lime,
        ["blue"] = SKColors.Blue,
        ["lightblue"] = SKColors.LightBlue,
        ["navy"] = SKColors.Navy,
        ["cyan"] = SKColors.Cyan,
        ["aqua"] = SKColors.Aqua,
        ["teal"] = SKColors.Teal,
        ["yellow"] = SKColors.Yellow,
        ["orange"] = SKColors.Orange,
        ["brown"] = SKColors.Brown,
        ["maroon"] = SKColors.Maroon,
        ["olive"] = SKColors.Olive,
        ["magenta"] = SKColors.Magenta,
        ["fuchsia"] = SKColors.Fuchsia,
        ["purple"] = SKColors.Purple,
        ["grey"] = SKColors.Gray,
        ["gray"] = SKColors.Gray,
        ["silver"] = SKColors.Silver,
        ["transparent"] = SKColors.Transparent,
    };
}
