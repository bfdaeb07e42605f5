/*
 * Describes four corners by signed sizes and builds the outline of a rectangle with them. Outline
 * takes one of two ways: without a negative size Skia's round rectangle does it all, otherwise the
 * four corners are walked clockwise by local functions that share the path, the limit and whether
 * a point was set yet. The path it returns belongs to the caller, who disposes it.
 */
using System.Globalization;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>
/// The corners of a panel from the upper left one clockwise: round by a radius, or cut straight by a negative one.
/// Written "10" for all or "12 12 -24 -24".
/// </summary>
public readonly record struct Corners(float UpperLeft, float UpperRight, float LowerRight, float LowerLeft)
{
    /// <summary>
    /// The sign only tells round from cut, so it is dropped: "12 12 -24 -24" gives 24.
    /// </summary>
    public float Largest =>
        Math.Max(Math.Max(Math.Abs(UpperLeft), Math.Abs(UpperRight)), Math.Max(Math.Abs(LowerRight), Math.Abs(LowerLeft)));

    public static implicit operator Corners(float all) => new(all, all, all, all);

    public static Corners Parse(string text)
    {
        // The invariant culture reads "1.5" alike under any regional setting. Blank text yields no
        // sizes and ends in the exception below.
        var sizes = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(word => float.Parse(word, CultureInfo.InvariantCulture)).ToArray();
        return sizes switch
        {
            [var all] => new Corners(all, all, all, all),
            [var upperLeft, var upperRight, var lowerRight, var lowerLeft] => new(upperLeft, upperRight, lowerRight, lowerLeft),
            _ => throw new FormatException("Corners are one number or four"),
        };
    }

    /// <summary>The outline of an area with these corners, drawn in by <paramref name="inset"/>.</summary>
    public SKPath Outline(SKRect area, float inset = 0)
    {
        // The area is a copy, so the caller's stays as it was.
        area.Inflate(-inset, -inset);
        using var path = new SKPathBuilder();
        var isEmpty = true;
        if (UpperLeft >= 0 && UpperRight >= 0 && LowerRight >= 0 && LowerLeft >= 0)
        {
            using var round = new SKRoundRect();
            round.SetRectRadii(area, [Radius(UpperLeft), Radius(UpperRight), Radius(LowerRight), Radius(LowerLeft)]);
            path.AddRoundRect(round);
            return path.Detach();
        }
        // Keeps a corner from reaching further than the shorter side.
        var limit = Math.Min(area.Width, area.Height);
        // The first direction leads from the corner back along the edge just drawn, the second
        // along the next one.
        Corner(area.Left, area.Top, 0, 1, 1, 0, UpperLeft);
        Corner(area.Right, area.Top, -1, 0, 0, 1, UpperRight);
        Corner(area.Right, area.Bottom, 0, -1, -1, 0, LowerRight);
        Corner(area.Left, area.Bottom, 1, 0, 0, -1, LowerLeft);
        path.Close();
        return path.Detach();

        SKPoint Radius(float radius)
        {
            // Radius 10 with an inset of 4 leaves 6, which keeps both curves parallel.
            var left = Math.Max(0, radius - inset);
            return new(left, left);
        }

        void Corner(float x, float y, float fromX, float fromY, float toX, float toY, float size)
        {
            // A cut's edge moves in by less than its ends do: tan(22.5°) of the inset.
            var reach = Math.Min(limit, size < 0 ? -size - inset * 0.586f : size - inset);
            // Nothing is left of the corner, so it is sharp: radius 3 with an inset of 4 gives -1.
            if (reach <= 0)
            {
                Add(x, y);
                return;
            }
            // ArcTo goes on from the current point, so this has to be where the curve starts.
            Add(x + fromX * reach, y + fromY * reach);
            if (size < 0)
                path.LineTo(x + toX * reach, y + toY * reach);
            else
                path.ArcTo(new SKPoint(x, y), new SKPoint(x + toX * reach, y + toY * reach), reach);
        }

        void Add(float x, float y)
        {
            // Without a start of its own the path would begin at the origin.
            if (isEmpty)
                path.MoveTo(x, y);
            else
                path.LineTo(x, y);
            isEmpty = false;
        }
    }
}
