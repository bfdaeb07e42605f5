/*
 * Holds colour stops in the unit square and turns them into a Skia shader once the box to fill is
 * known, so one gradient can serve shapes of different sizes. The factories only choose the
 * points; Over does the fitting.
 */
using SkiaSharp;

namespace Kiv.Content.Drawing;

/// <summary>
/// A run of colours over the box of whatever shape it fills: (0, 0) is the box's upper left corner, (1, 1) its lower right.
/// </summary>
public sealed class Gradient
{
    readonly SKColor[] _colors;
    readonly float[] _stops;
    readonly SKPoint _from, _to;
    /// <summary>
    /// Also tells the two kinds apart: Line leaves it at 0, and Over draws a glow only when it is
    /// greater.
    /// </summary>
    readonly float _radius;

    Gradient(SKPoint from, SKPoint to, float radius, (double At, Ink Ink)[] stops)
    {
        (_from, _to, _radius) = (from, to, radius);
        _colors = [.. stops.Select(stop => stop.Ink.Value)];
        _stops = [.. stops.Select(stop => (float)stop.At)];
    }

    public static Gradient Down(params (double, Ink)[] stops) => Line(0, 0, 0, 1, stops);
    public static Gradient Down(Ink top, Ink bottom) => Down((0, top), (1, bottom));
    public static Gradient Across(params (double, Ink)[] stops) => Line(0, 0, 1, 0, stops);
    public static Gradient Diagonal(params (double, Ink)[] stops) => Line(0, 0, 1, 1, stops);

    public static Gradient Line(double x1, double y1, double x2, double y2, params (double, Ink)[] stops) =>
        new(new((float)x1, (float)y1), new((float)x2, (float)y2), 0, stops);

    public static Gradient Glow(double x, double y, double radius, params (double, Ink)[] stops) =>
        new(new((float)x, (float)y), default, (float)radius, stops);

    internal SKShader Over(SKRect box)
    {
        // Scales first and moves second: in a box 200 × 100 at (10, 20), (1, 1) goes to (200, 100)
        // and then to (210, 120). A glow becomes an oval there, as its radius is stretched with
        // the box.
        var fit = SKMatrix.CreateScale(box.Width, box.Height).PostConcat(SKMatrix.CreateTranslation(box.Left, box.Top));
        return _radius > 0
            ? SKShader.CreateRadialGradient(_from, _radius, _colors, _stops, SKShaderTileMode.Clamp, fit)
            : SKShader.CreateLinearGradient(_from, _to, _colors, _stops, SKShaderTileMode.Clamp, fit);
    }
}
