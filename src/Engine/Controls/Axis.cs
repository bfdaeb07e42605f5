using System.Numerics;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Controls;

/// <summary>The way in which a value grows.</summary>
public enum AxisDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

static class AxisDirections
{
    public static bool IsVertical(this AxisDirection direction) => direction >= AxisDirection.BottomToTop;
    public static bool IsReversed(this AxisDirection direction) => direction is AxisDirection.RightToLeft or AxisDirection.TopToBottom;

    /// <summary>Where a point lies along the rectangle: 0 where the value starts, 1 where it ends.</summary>
    public static float Along(this AxisDirection direction, RectTransform area, Vector2 world)
    {
        var at = (area.FromWorldPoint(world) - area.Rect.Min) / Vector2.Max(area.Rect.Size, new(0.001f));
        var share = direction.IsVertical() ? at.Y : at.X;
        return direction.IsReversed() ? 1 - share : share;
    }

    /// <summary>Anchors the rectangle to this part of its parent, and leaves the other axis alone.</summary>
    public static void Span(this AxisDirection direction, RectTransform part, float from, float to)
    {
        if (direction.IsReversed())
            (from, to) = (1 - to, 1 - from);
        if (direction.IsVertical())
        {
            part.AnchorMin = part.AnchorMin with { Y = from };
            part.AnchorMax = part.AnchorMax with { Y = to };
        }
        else
        {
            part.AnchorMin = part.AnchorMin with { X = from };
            part.AnchorMax = part.AnchorMax with { X = to };
        }
    }
}
