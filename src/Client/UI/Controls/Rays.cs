using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>Rays from the middle, behind whatever is to shine.</summary>
public sealed class Rays : Graphic
{
    static readonly SKPaint Paint = new() { IsAntialias = true };

    int m_count = 16;
    SKPath? _path;
    SKSize _size;

    public int count { get => m_count; set => Set(ref m_count, value); }

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        if (_path is null || _size != size)
        {
            _path?.Dispose();
            (_path, _size) = (MakePath(size), size);
        }
        Paint.Color = Color.WithAlpha((byte)(Color.Alpha * opacity));
        canvas.DrawPath(_path, Paint);
    }

    protected override void OnDestroy() => _path?.Dispose();

    SKPath MakePath(SKSize size)
    {
        using var path = new SKPathBuilder();
        var middle = new SKPoint(size.Width / 2, size.Height / 2);
        for (var i = 0; i < m_count; i++)
            path.AddPoly([middle, Tip(i - 0.25f), Tip(i + 0.25f)]);
        return path.Detach();

        SKPoint Tip(float ray)
        {
            var (sin, cos) = MathF.SinCos(ray * MathF.Tau / m_count);
            return new(middle.X * (1 + cos), middle.Y * (1 + sin));
        }
    }
}
