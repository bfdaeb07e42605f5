using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>Rays from the middle, behind whatever is to shine.</summary>
public sealed class Rays : Graphic
{
    static readonly SKPaint Paint = new() { IsAntialias = true };

    int m_count = 16;
    bool m_fades;
    SKPath? _path;
    SKSize _size;
    SKShader? _light;
    SKColor _lightColor;

    public int count { get => m_count; set => Set(ref m_count, value); }
    /// <summary>Weaker the farther they reach.</summary>
    public bool fades { get => m_fades; set => Set(ref m_fades, value); }

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        if (_path is null || _size != size)
        {
            _path?.Dispose();
            _light?.Dispose();
            _light = null;
            (_path, _size) = (MakePath(size), size);
        }
        Paint.Color = m_fades ? SKColors.Black.WithAlpha((byte)(255 * opacity)) : Color.WithAlpha((byte)(Color.Alpha * opacity));
        Paint.Shader = m_fades ? Light(size) : null;
        canvas.DrawPath(_path, Paint);
    }

    SKShader Light(SKSize size)
    {
        if (_light is null || _lightColor != Color)
        {
            _light?.Dispose();
            _lightColor = Color;
            _light = SKShader.CreateRadialGradient(new(size.Width / 2, size.Height / 2), size.Width / 2, [Color, Color.WithAlpha(0)],
                SKShaderTileMode.Clamp);
        }
        return _light;
    }

    protected override void OnDestroy()
    {
        _path?.Dispose();
        _light?.Dispose();
    }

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
