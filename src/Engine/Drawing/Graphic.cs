using System.Numerics;
using Kiv.Engine.Scenes;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>Something that is seen, taps included.</summary>
public abstract class Graphic : Component
{
    SKColor m_color = SKColors.White;
    bool m_takesTaps = true;

    public SKColor Color { get => m_color; set => Set(ref m_color, value); }

    /// <summary>Whether a pointer above it finds it; taps fall through to what lies below otherwise.</summary>
    public bool TakesTaps { get => m_takesTaps; set => m_takesTaps = value; }

    /// <summary>The canvas that it is drawn in.</summary>
    public Canvas? Canvas => Owner.GetComponentInParent<Canvas>(true);

    /// <summary>Fills its rectangle, so that the picture looks best when that ends at whole pixels.</summary>
    protected internal virtual bool HasEdges => false;

    /// <summary>Nothing that lies behind its rectangle can be seen.</summary>
    protected internal virtual bool IsOpaque => false;

    /// <summary>Draws into the own rectangle: the canvas has its origin in the upper left corner, with y downwards.</summary>
    protected internal abstract void Draw(SKCanvas canvas, SKSize size, float opacity);

    /// <summary>Finer than the rectangle, where a graphic needs it. The point is seen from the pivot.</summary>
    public virtual bool IsHit(Vector2 local) => Rect.Rect.Contains(local);
}

/// <summary>Unseen, yet taps find it.</summary>
public sealed class TapArea : Graphic
{
    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity) { }
}
