using System.Numerics;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>A line through points, as seen from the pivot.</summary>
public sealed class Line : Graphic
{
    List<Vector2> m_points = [];
    float m_width = 2;

    /// <summary>A list that was given is not looked at again: set a new one to change the line.</summary>
    public List<Vector2> Points { get => m_points; set => Set(ref m_points, value); }
    public float Width { get => m_width; set => Set(ref m_width, value); }

    /// <summary>Lines let taps through.</summary>
    public override bool IsHit(Vector2 local) => false;

    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        using var paint = new SKPaint
        {
            Color = Color.Fade(opacity), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = m_width,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        using var outline = new SKPathBuilder();
        outline.AddPoly([.. m_points.Select(point => new SKPoint(point.X - Rect.Rect.X, Rect.Rect.Max.Y - point.Y))], close: false);
        using var path = outline.Detach();
        canvas.DrawPath(path, paint);
    }
}
