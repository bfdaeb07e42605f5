/*
 * Holds the four margins that groups subtract from their size, and reads them from text.
 */
using System.Globalization;

namespace Kiv.Engine.Layout;

/// <summary>Room between a group's edge and its children. Written "12" for all sides, or "left top right bottom".</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Padding(float all) => new(all, all, all, all);

    public static Padding Parse(string text)
    {
        // The invariant culture makes "1.5" read the same under any regional setting.
        var sides = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(word => float.Parse(word, CultureInfo.InvariantCulture)).ToArray();
        // Two numbers mean across and down: "10 4" gives 10 left and right, 4 above and below.
        // Empty text yields no sides and throws.
        return sides switch
        {
            [var all] => new Padding(all, all, all, all),
            [var across, var down] => new Padding(across, down, across, down),
            [var left, var top, var right, var bottom] => new Padding(left, top, right, bottom),
            _ => throw new FormatException("Padding is one number, two or four"),
        };
    }

    /// <summary>
    /// The side where placing begins: left or top.
    /// </summary>
    internal float Before(Axis axis) => axis == Axis.Horizontal ? Left : Top;
    internal float Both(Axis axis) => axis == Axis.Horizontal ? Left + Right : Top + Bottom;
}
