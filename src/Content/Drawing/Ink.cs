/*
 * Wraps a Skia colour so that hex strings can be passed wherever an ink is wanted, and derives
 * shades by mixing channels or lowering alpha.
 */
using SkiaSharp;

namespace Kiv.Content.Drawing;

/// <summary>A colour written as "#rrggbb", with the three moves that all shading is made of.</summary>
public readonly record struct Ink(SKColor Value)
{
    static readonly Ink Night = "#0a0d12";
    public static readonly Ink White = "#ffffff";
    public static readonly Ink Black = "#000000";

    public static implicit operator Ink(string hex) => new(SKColor.Parse(hex));
    public static implicit operator SKColor(Ink ink) => ink.Value;

    public Ink Dark(double amount) => Mix(Night, amount);
    public Ink Light(double amount) => Mix(White, amount);
    /// <summary>
    /// Multiplies the alpha that is there, so fades add up: 255 at .5 gives 128, and .5 again gives
    /// 64.
    /// </summary>
    public Ink Fade(double opacity) => new(Value.WithAlpha((byte)Math.Round(Value.Alpha * opacity)));

    /// <summary>
    /// Amount 0 keeps this colour and 1 gives the other; the alpha stays this colour's own.
    /// </summary>
    public Ink Mix(Ink other, double amount)
    {
        byte Between(byte a, byte b) => (byte)Math.Round(a + (b - a) * amount);
        return new(new SKColor(
            Between(Value.Red, other.Value.Red), Between(Value.Green, other.Value.Green),
            Between(Value.Blue, other.Value.Blue), Value.Alpha));
    }
}
