using System.Numerics;
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>Something that is seen, taps included.</summary>
public abstract class Graphic : Component
{
    SKColor m_color = SKColors.White;
    bool? m_takesTaps;
    bool m_fillsWindow;

    public SKColor Color { get => m_color; set => Set(ref m_color, value); }

    /// <summary>
    /// Whether a pointer above it finds it; taps fall through to what lies below otherwise.
    /// Unless set, it does when it is part of a control.
    /// </summary>
    public bool TakesTaps { get => m_takesTaps ?? IsPartOfControl(); set => m_takesTaps = value; }

    /// <summary>The canvas that it is drawn in.</summary>
    public Canvas? Canvas => Owner.GetComponentInParent<Canvas>(true);

    /// <summary>Fills its rectangle, so that the picture looks best when that ends at whole pixels.</summary>
    protected internal virtual bool HasEdges => false;

    /// <summary>Nothing that lies behind its rectangle can be seen, but for so much along the edges. Null when something can.</summary>
    protected internal virtual float? OpaqueWithin => null;

    /// <summary>Goes on beside the canvas, over whatever the window shows there: a mask, the ground of a stage, its light.</summary>
    public bool FillsWindow { get => m_fillsWindow; set => Set(ref m_fillsWindow, value); }

    /// <summary>Draws into the own rectangle: the canvas has its origin in the upper left corner, with y downwards.</summary>
    protected internal abstract void Draw(SKCanvas canvas, SKSize size, float opacity);

    /// <summary>The same beside the canvas. What only has a colour there has no end.</summary>
    protected internal virtual void DrawBeside(SKCanvas canvas, SKSize size, float opacity) => Draw(canvas, size, opacity);

    /// <summary>Finer than the rectangle, where a graphic needs it. The point is seen from the pivot.</summary>
    public virtual bool IsHit(Vector2 local) => Rect.Rect.Contains(local);

    /// <summary>What only lies in a scroll area is not part of a control: the area takes the drags itself.</summary>
    bool IsPartOfControl()
    {
        for (var at = Owner; at is not null; at = at.Parent)
        {
            var drags = false;
            foreach (var component in at.ComponentList)
            {
                if (component is IPointerClick or IPointerDown or IPointerEnter)
                    return true;
                drags |= component is IDrag;
            }
            if (drags)
                return false;
        }
        return false;
    }
}

/// <summary>Unseen, yet taps find it.</summary>
public sealed class TapArea : Graphic
{
    public TapArea() => TakesTaps = true;

    protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity) { }
}
