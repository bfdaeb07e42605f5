/*
 * Turns path letters and text into Skia draw calls on a canvas that the caller owns. One paint
 * serves all calls: Solid sets its colour and fill style, Stroke then switches it to lines, and a
 * shader or dash pattern is taken off again after use, or the next shape would inherit it. Move,
 * Clip and their kin change the canvas and return a Group that must be disposed, innermost first,
 * to undo the change. Disposing the pen frees the paint and leaves the canvas alone.
 */
using SkiaSharp;

namespace Kiv.Content.Drawing;

/// <summary>Draws flat planes of colour: fills, strokes, clips and lettering, given as path letters.</summary>
public sealed class Pen(SKCanvas canvas, Backdrops? backdrops = null) : IDisposable
{
    readonly SKPaint _paint = new() { IsAntialias = true };

    public SKCanvas Canvas => canvas;

    public void Dispose() => _paint.Dispose();

    // ---- shapes

    public void Fill(Ink ink, Outline outline, double opacity = 1, bool holes = false)
    {
        using var path = Path(outline, holes);
        Solid(ink, opacity);
        canvas.DrawPath(path, _paint);
    }

    public void Fill(Gradient gradient, Outline outline, double opacity = 1) => Fill(gradient, outline, null, opacity);

    /// <summary>Fills with a gradient that spans <paramref name="box"/> instead of the shape's own bounds.</summary>
    public void Fill(Gradient gradient, Outline outline, SKRect? box, double opacity = 1)
    {
        // Tight bounds follow the curve itself and not its control points, so the gradient's ends
        // lie on the visible edge.
        using var path = Path(outline);
        using var shader = gradient.Over(box ?? path.TightBounds);
        // The shader replaces the black; only the alpha of this colour counts, which is how the
        // opacity reaches a gradient.
        Solid(Ink.Black, opacity);
        _paint.Shader = shader;
        canvas.DrawPath(path, _paint);
        _paint.Shader = null;
    }

    public void Line(Ink ink, double width, Outline outline, double opacity = 1, double[]? dash = null, bool round = true)
    {
        using var path = Path(outline);
        Solid(ink, opacity);
        Stroke(width, round);
        using var pattern = dash == null ? null : SKPathEffect.CreateDash([.. dash.Select(length => (float)length)], 0);
        _paint.PathEffect = pattern;
        canvas.DrawPath(path, _paint);
        _paint.PathEffect = null;
    }

    /// <summary>
    /// The gradient spans the path without its stroke width, so the parts that stick out take the
    /// end colours.
    /// </summary>
    public void Line(Gradient gradient, double width, Outline outline)
    {
        using var path = Path(outline);
        using var shader = gradient.Over(path.TightBounds);
        Solid(Ink.Black, 1);
        Stroke(width, round: true);
        _paint.Shader = shader;
        canvas.DrawPath(path, _paint);
        _paint.Shader = null;
    }

    public static string Circle(double x, double y, double r) => Oval(x, y, r, r);

    /// <summary>
    /// Two half arcs, because an arc that ends where it starts draws nothing: radius 10 around (50,
    /// 50) goes from (40, 50) to (60, 50) and back.
    /// </summary>
    public static string Oval(double x, double y, double rx, double ry) =>
        Text($"M{x - rx} {y}A{rx} {ry} 0 1 1 {x + rx} {y}A{rx} {ry} 0 1 1 {x - rx} {y}Z");

    public static string Box(double x, double y, double width, double height, double radius = 0)
    {
        // Keeps opposite corners from overlapping: a box 40 × 10 with radius 20 gets 5, which
        // makes its ends half circles.
        var r = Math.Min(radius, Math.Min(width, height) / 2);
        return r <= 0
            ? Text($"M{x} {y}h{width}v{height}h{-width}Z")
            : Text($"M{x + r} {y}h{width - 2 * r}a{r} {r} 0 0 1 {r} {r}v{height - 2 * r}a{r} {r} 0 0 1 {-r} {r}h{2 * r - width}a{r} {r} 0 0 1 {-r} {-r}v{2 * r - height}a{r} {r} 0 0 1 {r} {-r}Z");
    }

    /// <summary>Path letters as text, for shapes that are used more than once.</summary>
    public static string Text(Outline outline) => outline.Text;

    /// <summary>Draws a ground that fills the whole picture, or takes it from the ones that are painted already.</summary>
    public void Backdrop(object key, double width, double height, Action<Pen> draw)
    {
        var place = canvas.TotalMatrix;
        // A painted ground fits only if the canvas is evenly scaled and neither moved, turned nor
        // leaned; otherwise, or without a store, it is drawn afresh. The key must cover all that
        // the drawing depends on, since a hit does not run it.
        if (backdrops == null || place != SKMatrix.CreateScale(place.ScaleX, place.ScaleX))
        {
            draw(this);
            return;
        }
        var size = new SKSizeI((int)Math.Round(width * place.ScaleX), (int)Math.Round(height * place.ScaleX));
        using var group = new Group(canvas);
        // The stored image is already in device pixels, so it is copied one to one; the group
        // brings the scale back afterwards.
        canvas.ResetMatrix();
        canvas.DrawImage(backdrops.Get(key, size, place.ScaleX, draw), 0, 0, SkiaSharp.SKSamplingOptions.Default);
    }

    // ---- lettering

    /// <summary>One line of bold text on its baseline, with an optional outline below the fill; returns its width.</summary>
    public double Write(string text, double x, double y, double size, Ink ink, SKTextAlign align = SKTextAlign.Center,
        Ink? edge = null, double edgeWidth = 0, double widest = double.MaxValue)
    {
        using var font = new SKFont(Lettering.Bold, (float)size) { Subpixel = true, Edging = SKFontEdging.Antialias };
        var width = font.MeasureText(text);
        // Text that is too long is squeezed sideways and keeps its height: 400 wide with room for
        // 300 gets a ScaleX of .75.
        if (width > widest)
        {
            font.ScaleX = (float)(widest / width);
            width = (float)widest;
        }
        // The stroke straddles the letter's edge and the fill then covers its inner half, so a
        // width of 16 shows as 8.
        if (edge is { } outline)
        {
            Solid(outline, 1);
            Stroke(edgeWidth, round: true);
            canvas.DrawText(text, (float)x, (float)y, align, font, _paint);
        }
        Solid(ink, 1);
        canvas.DrawText(text, (float)x, (float)y, align, font, _paint);
        return width;
    }

    /// <summary>Large lettering in a run of colours.</summary>
    public void Write(string text, double x, double y, double size, Gradient gradient, Ink edge, double edgeWidth)
    {
        Write(text, x, y, size, edge, edge: edge, edgeWidth: edgeWidth);
        using var font = new SKFont(Lettering.Bold, (float)size);
        var width = font.MeasureText(text);
        // The text is centred on x, and the box runs from .88 of the size above the baseline to
        // .12 below it. At size 108 on baseline 218 that is from about 123 to 231.
        using var shader = gradient.Over(SKRect.Create((float)(x - width / 2), (float)(y - size * .88), width, (float)size));
        Solid(Ink.Black, 1);
        _paint.Shader = shader;
        canvas.DrawText(text, (float)x, (float)y, SKTextAlign.Center, font, _paint);
        _paint.Shader = null;
    }

    // ---- groups: everything drawn until the group is disposed is moved or cut with it

    public Group Move(double x, double y, double scale = 1, double turn = 0) =>
        Place(SKMatrix.CreateRotationDegrees((float)turn).PostConcat(SKMatrix.CreateScale((float)scale, (float)scale))
            .PostConcat(SKMatrix.CreateTranslation((float)x, (float)y)));

    /// <summary>Scales and turns around the point (<paramref name="x"/>, <paramref name="y"/>).</summary>
    public Group Around(double x, double y, double scaleX, double scaleY, double turn = 0) =>
        Place(SKMatrix.CreateTranslation((float)-x, (float)-y)
            .PostConcat(SKMatrix.CreateScale((float)scaleX, (float)scaleY))
            .PostConcat(SKMatrix.CreateRotationDegrees((float)turn))
            .PostConcat(SKMatrix.CreateTranslation((float)x, (float)y)));

    /// <summary>Leans lettering to the right by so many degrees below zero.</summary>
    public Group Slant(double degrees) => Place(SKMatrix.CreateSkew((float)Math.Tan(degrees * Math.PI / 180), 0));

    /// <summary>Mirrors left and right inside a picture of this width.</summary>
    public Group Mirror(bool mirrored, double width) =>
        Place(mirrored ? SKMatrix.CreateScaleTranslation(-1, 1, (float)width, 0) : SKMatrix.Identity);

    public Group Clip(Outline outline)
    {
        // The group saves the canvas before the clip is set, so that disposing it lifts the clip
        // again.
        var group = new Group(canvas);
        using var path = Path(outline);
        canvas.ClipPath(path, antialias: true);
        return group;
    }

    Group Place(SKMatrix matrix)
    {
        var group = new Group(canvas);
        canvas.Concat(matrix);
        return group;
    }

    public readonly struct Group : IDisposable
    {
        readonly SKCanvas _canvas;
        readonly int _depth;

        internal Group(SKCanvas canvas)
        {
            _canvas = canvas;
            // The depth before the save; going back to it also drops any saves made since that
            // were not undone.
            _depth = canvas.Save();
        }

        public void Dispose() => _canvas.RestoreToCount(_depth);
    }

    static SKPath Path(Outline outline, bool holes = false)
    {
        // Read only once: for an interpolated outline this empties its buffer. The caller disposes
        // the path; letters that do not parse throw.
        var text = outline.Text;
        var path = SKPath.ParseSvgPathData(text) ?? throw new FormatException($"Not an outline: {text}");
        if (holes)
            path.FillType = SKPathFillType.EvenOdd;
        return path;
    }

    /// <summary>
    /// Call before Stroke, as it sets the style back to fill.
    /// </summary>
    void Solid(Ink ink, double opacity)
    {
        _paint.Style = SKPaintStyle.Fill;
        _paint.Color = ink.Fade(opacity);
    }

    void Stroke(double width, bool round)
    {
        _paint.Style = SKPaintStyle.Stroke;
        _paint.StrokeWidth = (float)width;
        _paint.StrokeCap = round ? SKStrokeCap.Round : SKStrokeCap.Butt;
        _paint.StrokeJoin = round ? SKStrokeJoin.Round : SKStrokeJoin.Miter;
    }
}
