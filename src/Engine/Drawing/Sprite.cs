using Kiv.Engine.Loop;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>
/// A picture with a size of its own and, when it may be stretched, fixed borders. What is drawn again in the same size is kept as
/// dots: some pictures take a thousand strokes, and scaling a large one anew for each frame would take longer than the frame.
/// </summary>
public abstract class Sprite(string name, float width, float height, SKRect border = default)
{
    const int MostSizes = 16;
    protected const int LargestSide = 1400;

    /// <summary>Four neighbours make a dot: enough down to half the size. Below it a smaller copy of the picture helps.</summary>
    protected static readonly SKSamplingOptions Quick = new(SKFilterMode.Linear);
    static readonly SKSamplingOptions QuickSmall = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    readonly Dictionary<SKSizeI, Dots> _drawn = [];

    public string Name { get; } = name;
    public float Width { get; } = width;
    public float Height { get; } = height;
    /// <summary>Left, top, right and bottom parts that keep their size when the picture is stretched.</summary>
    public SKRect Border { get; } = border;
    /// <summary>A white shape that takes on the colour of the text it stands in.</summary>
    public bool IsSilhouette { get; init; }

    /// <summary>Fills the area, borders unstretched, tinted by the colour (white leaves the picture as it is).</summary>
    public void Draw(SKCanvas canvas, SKRect area, SKColor tint)
    {
        var place = canvas.TotalMatrix;
        var size = new SKSizeI((int)MathF.Round(area.Width * place.ScaleX), (int)MathF.Round(area.Height * place.ScaleY));
        var canBeKept = place.SkewX == 0 && place.SkewY == 0
            && size.Width is >= 1 and <= LargestSide && size.Height is >= 1 and <= LargestSide;
        if (!canBeKept || (DrawnAs(size) ?? Kept(size, area.Size)) is not { } image)
        {
            if (InMotion(area.Size) is { } dots)
                canvas.DrawImage(dots, area, ScaleOf(place) * area.Width / dots.Width < 0.5f ? QuickSmall : Quick,
                    TintPaint.For(tint, isTurned: !canBeKept));
            else
                DrawParts(canvas, area, tint);
            return;
        }
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(image, MathF.Round(place.TransX + area.Left * place.ScaleX), MathF.Round(place.TransY + area.Top * place.ScaleY),
            SKSamplingOptions.Default, TintPaint.For(tint));
        canvas.Restore();
    }

    /// <summary>Not for the first frame in this size: it may be a step of an animation.</summary>
    SKImage? Kept(SKSizeI size, SKSize area)
    {
        if (!_drawn.TryGetValue(size, out var dots))
        {
            if (_drawn.Count >= MostSizes)
                Forget();
            _drawn.Add(size, new());
            return null;
        }
        var rests = dots.WasJustShown;
        return dots.Image ?? (rests ? dots.Keep(Rasterise(size, area)) : null);
    }

    /// <summary>The whole picture in some other size, to be scaled while it grows or turns. Null draws it anew.</summary>
    protected virtual SKImage? InMotion(SKSize area) => null;

    protected static SKSizeI AtRest(SKSize area)
    {
        var scale = Game.Current.Screen.Scale;
        return new((int)MathF.Round(area.Width * scale), (int)MathF.Round(area.Height * scale));
    }

    protected static float ScaleOf(in SKMatrix place) => MathF.Sqrt(place.ScaleX * place.ScaleX + place.SkewY * place.SkewY);

    /// <summary>Ahead of its first frame, for a picture that takes longer than a frame. The area is in canvas units.</summary>
    public void Prepare(SKSize area)
    {
        var size = AtRest(area);
        if (size.Width is >= 1 and <= LargestSide && size.Height is >= 1 and <= LargestSide
            && _drawn.GetValueOrDefault(size)?.Image is null)
            (_drawn[size] = new()).Keep(Rasterise(size, area));
    }

    /// <summary>The picture in its own size, for whoever wants no more than the dots. From any thread.</summary>
    public SKImage ToImage() => Rasterise(new((int)Width, (int)Height), new(Width, Height));

    /// <summary>The picture, when it is there in just this size.</summary>
    protected virtual SKImage? DrawnAs(SKSizeI size) => null;

    /// <summary>Draws one part of the picture, stretched over the area.</summary>
    protected abstract void DrawPart(SKCanvas canvas, SKRect part, SKRect area, SKColor tint);

    void DrawParts(SKCanvas canvas, SKRect area, SKColor tint)
    {
        if (Border == default || (area.Width == Width && area.Height == Height))
        {
            DrawPart(canvas, SKRect.Create(Width, Height), area, tint);
            return;
        }
        // Borders shrink together when the area is smaller than they are.
        var shrinkX = Math.Min(1, area.Width / Math.Max(1, Border.Left + Border.Right));
        var shrinkY = Math.Min(1, area.Height / Math.Max(1, Border.Top + Border.Bottom));
        ReadOnlySpan<float> fromX = [0, Border.Left, Width - Border.Right, Width];
        ReadOnlySpan<float> fromY = [0, Border.Top, Height - Border.Bottom, Height];
        ReadOnlySpan<float> toX = [area.Left, area.Left + Border.Left * shrinkX, area.Right - Border.Right * shrinkX, area.Right];
        ReadOnlySpan<float> toY = [area.Top, area.Top + Border.Top * shrinkY, area.Bottom - Border.Bottom * shrinkY, area.Bottom];
        for (var y = 0; y < 3; y++)
            for (var x = 0; x < 3; x++)
            {
                var from = new SKRect(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]);
                var to = new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]);
                if (from.Width > 0 && from.Height > 0 && to.Width > 0 && to.Height > 0)
                    DrawPart(canvas, from, to, tint);
            }
    }

    protected SKImage Rasterise(SKSizeI size, SKSize area)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.Scale(size.Width / area.Width, size.Height / area.Height);
        DrawParts(surface.Canvas, SKRect.Create(area), SKColors.White);
        return surface.Snapshot();
    }

    void Forget()
    {
        foreach (var dots in _drawn.Values)
            dots.LetGo();
        _drawn.Clear();
    }
}

/// <summary>A picture made of dots.</summary>
public sealed class BitmapSprite : Sprite
{
    /// <summary>Below half the size two smaller copies of the picture are mixed, at twenty times the cost.</summary>
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly SKImage _source;
    /// <summary>Of a picture that is kept as it was read, which takes a tenth of them.</summary>
    Dots? _dots;

    public BitmapSprite(string name, SKImage image) : base(name, image.Width, image.Height) => _source = image;

    /// <summary>Reads an encoded picture. Its dots may go while nobody sees them, and are read again.</summary>
    /// <exception cref="InvalidDataException">This is no picture, or a damaged one.</exception>
    public static BitmapSprite Read(string name, ReadOnlySpan<byte> data)
    {
        var encoded = SKImage.FromEncodedData(data) ?? throw new InvalidDataException("This is no picture");
        var sprite = new BitmapSprite(name, encoded) { _dots = new() };
        sprite._dots.Keep(Decode(encoded));
        return sprite;
    }

    public SKImage Image => _dots is null ? _source : _dots.Image ?? _dots.Keep(Decode(_source));

    /// <summary>Showing it would read it again.</summary>
    public bool IsLetGo => _dots is { IsGone: true };

    protected override SKImage? DrawnAs(SKSizeI size) => size.Width == _source.Width && size.Height == _source.Height ? Image : null;

    protected override SKImage InMotion(SKSize area) => Image;

    protected override void DrawPart(SKCanvas canvas, SKRect part, SKRect area, SKColor tint) =>
        canvas.DrawImage(Image, part, area, ScaleOf(canvas.TotalMatrix) * area.Width / part.Width < 0.5f ? Smooth : Quick,
            TintPaint.For(tint));

    static SKImage Decode(SKImage encoded) => encoded.ToRasterImage(true) ?? throw new InvalidDataException("This picture is damaged");
}

/// <summary>The paint that tints a picture; the last colours are kept, as they come again every frame.</summary>
static class TintPaint
{
    static readonly SKPaint Paint = new();
    static readonly Dictionary<SKColor, SKColorFilter> Filters = [];

    public static SKPaint For(SKColor tint, bool isTurned = false)
    {
        Paint.IsAntialias = isTurned;
        var solid = tint.WithAlpha(255);
        Paint.Color = SKColors.White.WithAlpha(tint.Alpha);
        Paint.ColorFilter = solid == SKColors.White ? null : Filter(solid);
        return Paint;
    }

    static SKColorFilter Filter(SKColor color)
    {
        if (Filters.TryGetValue(color, out var filter))
            return filter;
        if (Filters.Count > 256)
            Filters.Clear();
        Filters.Add(color, filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate));
        return filter;
    }
}
