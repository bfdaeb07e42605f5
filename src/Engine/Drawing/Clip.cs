using System.Numerics;
using Kiv.Engine.Scenes;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>Cuts all that lies below its object, for the eye and for taps, nested canvases included.</summary>
public abstract class Clip : Component
{
    /// <summary>Saves the canvas's state and narrows it; the origin is the upper left corner of the own rectangle.</summary>
    protected internal abstract void Begin(SKCanvas canvas, SKSize size);
    protected internal virtual void End(SKCanvas canvas) => canvas.Restore();

    /// <summary>Whether a point, in canvas units, is left open.</summary>
    public virtual bool Contains(Vector2 world) => Rect.Rect.Contains(Rect.FromWorldPoint(world));
}

/// <summary>Cuts at the own rectangle.</summary>
public sealed class RectMask : Clip
{
    protected internal override void Begin(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.ClipRect(SKRect.Create(size), SKClipOperation.Intersect, true);
    }
}

/// <summary>Cuts at the shape of the panel or image on the same object.</summary>
public sealed class Mask : Clip
{
    static readonly SKPaint KeepCovered = new() { BlendMode = SKBlendMode.DstIn };
    SKSize _size;

    Graphic? Shape => GetComponent<Graphic>();

    protected internal override void Begin(SKCanvas canvas, SKSize size)
    {
        _size = size;
        if (Shape is not Image)
        {
            canvas.Save();
            if (Shape is Panel panel)
                canvas.ClipPath(panel.Corners.Outline(SKRect.Create(size)), SKClipOperation.Intersect, true);
            else
                canvas.ClipRect(SKRect.Create(size));
            return;
        }
        // An image has no outline: what lies below is drawn apart and then kept where the image is opaque.
        canvas.SaveLayer(SKRect.Create(size), null);
    }

    protected internal override void End(SKCanvas canvas)
    {
        if (Shape is Image image)
        {
            canvas.SaveLayer(SKRect.Create(_size), KeepCovered);
            image.Draw(canvas, _size, 1);
            canvas.Restore();
        }
        canvas.Restore();
    }

    public override bool Contains(Vector2 world) =>
        Shape is { } shape ? shape.IsHit(Rect.FromWorldPoint(world)) : base.Contains(world);
}
