using System.Numerics;

namespace Kiv.Client.Tutorial;

/// <summary>A hand that turns towards what it points at. Unturned, it points up and to the left.</summary>
public sealed class TutorialHandParts : Component
{
    /// <summary>From the middle of the hand to its finger tip, and to the word beside it.</summary>
    static readonly Vector2 Tip = new(-43, 54), Word = new(112, -24);
    const float HalfWidth = 65, LongestReach = 22, LongestShift = 36;

    RectTransform m_HandTransform = null!, m_TextTapTransform = null!;

    public void Set(Vector2 localPosition, Vector2 anchor, RectTransform maskTransform, bool isText)
    {
        (Rect.AnchorMin, Rect.AnchorMax, Rect.AnchoredPosition, Rect.Scale) = (anchor, anchor, localPosition, Vector3.One);
        var way = CentreOf(maskTransform) - CentreOf(Rect);
        m_HandTransform.Rotation = new(way.Y < 0 ? 180 : 0, way.X > 0 ? 180 : 0, 0);
        m_TextTapTransform.Owner.SetActive(isText);
        // Behind the hand, or before it when the screen ends there.
        var side = way.X > 0 ? -1 : 1;
        if (Math.Abs(Rect.LocalPosition.X + side * Word.X) + m_TextTapTransform.Width / 2 > Rect.Parent!.Width / 2)
            side = -side;
        m_TextTapTransform.LocalPosition = new(side * Word.X, way.Y < 0 ? -Word.Y : Word.Y);
    }

    /// <summary>
    /// 1 when the hands come from the right, -1 from the left: from outside, if there is room, so that the middle can be seen.
    /// </summary>
    public static int WayTo(List<RectTransform> holes, float halfWidth)
    {
        if (holes.Count == 0)
            return 1;
        var outside = holes.Sum(hole => hole.LocalPosition.X) < -1 ? -1 : 1;
        return holes.TrueForAll(hole => Math.Abs(PlaceAt(hole, outside).X) + HalfWidth <= halfWidth) ? outside : -outside;
    }

    /// <summary>The finger tip touches the edge that lies towards the middle of the screen.</summary>
    public static Vector2 PlaceAt(RectTransform hole, int way)
    {
        var isAbove = hole.LocalPosition.Y <= 0;
        var edge = hole.Height / 2 - Reach(hole) + Tip.Y;
        return hole.LocalPosition + new Vector2(way * (-Tip.X - Math.Min(LongestShift, hole.Width / 5)), isAbove ? edge : -edge);
    }

    /// <summary>How far the finger tip lies over the bright place.</summary>
    public static float Reach(RectTransform hole) => Math.Min(LongestReach, hole.Height / 4);

    static Vector2 CentreOf(RectTransform rect)
    {
        var corners = rect.WorldCorners();
        return (corners[0] + corners[2]) / 2;
    }
}
