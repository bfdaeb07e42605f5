using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>Rays from the middle, behind whatever is to shine.</summary>
public sealed class Rays : Graphic
{
    const float LightScale = 0.125f;
    /// <summary>Rays that fade end softly: so far out, so much of their light is left.</summary>
    const float Far = 0.7f, FarLight = 0.2f;
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    static readonly SKPaint Paint = new() { IsAntialias = true };

    int m_count = 16;
    bool m_fades;
    SKPath? _path;
    SKSize _size;
    SKImage? _light;
    SKColor _lightColor;

    public int count { get => m_count; set => Set(ref m_count, value); }
    /// <summary>Weaker the farther they reach.</summary>
    public bool fades { get => m_fades; set => Set(ref m_fades, value); }

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        if (_path is null || _size != size)
        {
            Forget();
            (_path, _size) = (MakePath(size), size);
        }
        if (m_fades)
        {
            DrawFading(canvas, size, opacity);
            return;
        }
        Paint.Color = Color.WithAlpha((byte)(Color.Alpha * opacity));
        canvas.DrawPath(_path, Paint);
    }

    protected override void OnDestroy() => Forget();

    /// <summary>The light is the same all around, so it stays upright while the rays turn: turning it takes three times as long.</summary>
    void DrawFading(SKCanvas canvas, SKSize size, float opacity)
    {
        var place = canvas.TotalMatrix;
        var middle = place.MapPoint(size.Width / 2, size.Height / 2);
        var scale = MathF.Sqrt(place.ScaleX * place.ScaleX + place.SkewY * place.SkewY);
        var toPixels = SKMatrix.CreateScaleTranslation(scale / LightScale, scale / LightScale,
            middle.X - size.Width / 2 * scale, middle.Y - size.Height / 2 * scale);
        using var rays = new SKPath(_path!);
        rays.Transform(place);
        using var light = Light(size).ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth, toPixels);
        Paint.Color = SKColors.White.WithAlpha((byte)(255 * opacity));
        Paint.Shader = light;
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawPath(rays, Paint);
        canvas.Restore();
        Paint.Shader = null;
    }

    /// <summary>Such a large gradient would take a third of each frame, so it is drawn once, and small.</summary>
    SKImage Light(SKSize size)
    {
        if (_light is not null && _lightColor == Color)
            return _light;
        _light?.Dispose();
        _lightColor = Color;
        using var surface = SKSurface.Create(new SKImageInfo((int)(size.Width * LightScale), (int)(size.Height * LightScale)));
        surface.Canvas.Scale(LightScale);
        using var shader = SKShader.CreateRadialGradient(
            new(size.Width / 2, size.Height / 2), size.Width / 2,
            [Color, Color.Fade(FarLight), Color.WithAlpha(0)], [0, Far, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        surface.Canvas.DrawPaint(paint);
        return _light = surface.Snapshot();
    }

    void Forget()
    {
        _path?.Dispose();
        _light?.Dispose();
        (_path, _light) = (null, null);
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
