using System.Numerics;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>A line through points, as seen from the pivot, whose colour may run from its start to its end.</summary>
public sealed class Line : Graphic
{
    List<Vector2> m_points = [];
    float m_width = 2;
    SKColor? m_endColor;
    float m_length = 1;

    /// <summary>A list that was given is not looked at again: set a new one to change the line.</summary>
    public List<Vector2> Points { get => m_points; set => Set(ref m_points, value); }
    public float Width { get => m_width; set => Set(ref m_width, value); }
    public SKColor? EndColor { get => m_endColor; set => Set(ref m_endColor, value); }
    /// <summary>The part that shows, from 0 to 1, measured along the line.</summary>
    public float Length { get => m_length; set => Set(ref m_length, Math.Clamp(value, 0, 1)); }

    /// <summary>Lines let taps through.</summary>
    public override bool IsHit(Vector2 local) => false;

    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        var total = 0f;
        for (var i = 1; i < m_points.Count; i++)
            total += Vector2.Distance(m_points[i - 1], m_points[i]);
        if (total <= 0 || m_length <= 0)
            return;
        using var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = m_width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        if (m_endColor is not { } end || end == Color)
        {
            using var outline = new SKPathBuilder();
            outline.MoveTo(ToCanvas(m_points[0]));
            foreach (var (_, to, _, _) in Shown(total))
                outline.LineTo(to);
            using var path = outline.Detach();
            paint.Color = Color.Fade(opacity);
            canvas.DrawPath(path, paint);
            return;
        }
        // The pieces overlap at their ends: a line that lets something through is drawn apart and faded as a whole.
        var alpha = Math.Max(Color.Alpha, end.Alpha) / 255f * opacity;
        using var fade = new SKPaint { Color = SKColors.White.Fade(alpha) };
        if (alpha < 1)
            canvas.SaveLayer(fade);
        foreach (var (from, to, left, right) in Shown(total))
        {
            using var shader = SKShader.CreateLinearGradient(from, to, [Mix(Color, end, left), Mix(Color, end, right)], SKShaderTileMode.Clamp);
            paint.Shader = shader;
            canvas.DrawLine(from, to, paint);
        }
        if (alpha < 1)
            canvas.Restore();
    }

    /// <summary>The visible pieces with their places along the line, from 0 to 1.</summary>
    IEnumerable<(SKPoint From, SKPoint To, float Left, float Right)> Shown(float total)
    {
        var at = 0f;
        for (var i = 1; i < m_points.Count && at < total * m_length; i++)
        {
            var length = Vector2.Distance(m_points[i - 1], m_points[i]);
            if (length <= 0)
                continue;
            var shown = Math.Min(length, total * m_length - at);
            yield return (ToCanvas(m_points[i - 1]), ToCanvas(Vector2.Lerp(m_points[i - 1], m_points[i], shown / length)), at / total, (at + shown) / total);
            at += length;
        }
    }

    SKPoint ToCanvas(Vector2 point) => new(point.X - Rect.Rect.X, Rect.Rect.Max.Y - point.Y);

    static SKColor Mix(SKColor a, SKColor b, float t) => new(
        (byte)float.Lerp(a.Red, b.Red, t), (byte)float.Lerp(a.Green, b.Green, t), (byte)float.Lerp(a.Blue, b.Blue, t));
}
