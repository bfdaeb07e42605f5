using System.Numerics;
using Kiv.Engine.Scenes;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>
/// A layer over everything, open where a <see cref="MaskHole"/> lies below the given object (its own one if none is given): what
/// is behind a hole stays bright and takes taps.
/// </summary>
public sealed class HoledPanel : Graphic
{
    SceneObject? m_holes;

    public HoledPanel() => TakesTaps = true;

    public SceneObject? Holes { get => m_holes; set => Set(ref m_holes, value); }

    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        using var paint = new SKPaint { Color = Color.Fade(opacity) };
        canvas.Save();
        foreach (var hole in Open())
        {
            using var outline = hole.Corners.Outline(SKRect.Create(hole.Rect.Width, hole.Rect.Height));
            outline.Transform(PlaceOf(hole.Rect));
            canvas.ClipPath(outline, SKClipOperation.Difference, true);
        }
        canvas.DrawRect(SKRect.Create(size), paint);
        canvas.Restore();
    }

    protected internal override void DrawBeside(SKCanvas canvas, SKSize size, float opacity) =>
        canvas.DrawColor(Color.Fade(opacity), SKBlendMode.SrcOver);

    public override bool IsHit(Vector2 local)
    {
        if (!base.IsHit(local))
            return false;
        var world = Rect.ToWorldPoint(local);
        return !Open().Any(hole => hole.Rect.Rect.Contains(hole.Rect.FromWorldPoint(world)));
    }

    IEnumerable<MaskHole> Open() =>
        (m_holes.OrNull() ?? Owner).GetComponentsInChildren<MaskHole>().Where(hole => hole.IsActiveAndEnabled);

    /// <summary>From the hole's upper left corner to this panel's, y downwards in both.</summary>
    SKMatrix PlaceOf(RectTransform hole)
    {
        Matrix3x2.Invert(UpperLeft(Rect), out var toHere);
        var m = UpperLeft(hole) * toHere;
        return new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

        static Matrix3x2 UpperLeft(RectTransform rect) => new Matrix3x2(1, 0, 0, -1, rect.Rect.X, rect.Rect.Max.Y) * rect.ToWorld;
    }
}

/// <summary>Leaves its rectangle open in a <see cref="HoledPanel"/>.</summary>
public sealed class MaskHole : Component
{
    Corners m_corners;

    public Corners Corners { get => m_corners; set => Set(ref m_corners, value); }
}
