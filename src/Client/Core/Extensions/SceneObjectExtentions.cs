/*
 * Searches for components around a scene object without counting its own, and moves, resets and
 * compares rectangles. The searches on a component forward to those on its owner, so components
 * beside it on the same object are left out as well. The downward search is a lazy iterator that
 * the single-result variant stops at its first hit. Methods that change the parent write position,
 * scale and similar values afterwards, so that these have the last word.
 */
using System.Numerics;

namespace Kiv.Client.Core;

public static class SceneObjectExtentions
{
    /// <summary>Those below the object, never its own.</summary>
    public static IEnumerable<T> GetComponentsOnlyInChildren<T>(this SceneObject owner, bool includeInactive = false,
        bool onlyItsChildren = false) where T : class
    {
        // A copy, because the caller runs between two results and may move or remove children
        // meanwhile.
        foreach (var child in owner.Children.ToArray())
        {
            // Skips the whole branch: active objects below an inactive child are not reached
            // either.
            if (!includeInactive && !child.ActiveInHierarchy)
                continue;
            // T may be an interface, so each component is tested by type.
            foreach (var component in child.Components)
                if (component is T found && !component.IsDestroyed)
                    yield return found;
            // Each child comes before its own descendants, and these before the next child: A, A1,
            // B. The flag is not passed on, as recursion happens only when it is off.
            if (!onlyItsChildren)
                foreach (var found in child.GetComponentsOnlyInChildren<T>(includeInactive))
                    yield return found;
        }
    }

    public static T? GetComponentOnlyInChildren<T>(this SceneObject owner, bool includeInactive = false,
        bool onlyItsChildren = false) where T : class =>
        owner.GetComponentsOnlyInChildren<T>(includeInactive, onlyItsChildren).FirstOrDefault();

    /// <summary>
    /// Gives null for an object without a parent. With onlyItsParent nothing beyond the parent is
    /// asked, and an inactive parent counts only with includeInactive.
    /// </summary>
    public static T? GetComponentOnlyInParent<T>(this SceneObject owner, bool includeInactive = false, bool onlyItsParent = false)
        where T : class =>
        !onlyItsParent ? owner.Parent?.GetComponentInParent<T>(includeInactive)
        : includeInactive || owner.Parent is { ActiveInHierarchy: true } ? owner.Parent?.GetComponent<T>()
        : null;

    public static void ResetTransform(this SceneObject owner) => owner.Rect.ResetTransform();

    /// <summary>Moves the object below the parent; what is not given stays as it was, seen from the parent.</summary>
    public static void Attach(
        this SceneObject owner, SceneObject? parent, Vector2? position = null, Vector3? rotation = null, Vector3? scale = null)
    {
        var rect = owner.Rect;
        // Read before the move and written back after it; read later, they would be whatever
        // SetParent left.
        var (oldPosition, oldRotation, oldScale) = (rect.LocalPosition, rect.Rotation, rect.Scale);
        owner.SetParent(parent, false);
        (rect.LocalPosition, rect.Rotation, rect.Scale) = (position ?? oldPosition, rotation ?? oldRotation, scale ?? oldScale);
    }
}

public static class ComponentExtentions
{
    public static IEnumerable<T> GetComponentsOnlyInChildren<T>(this Component component, bool includeInactive = false,
        bool onlyItsChildren = false) where T : class =>
        component.Owner.GetComponentsOnlyInChildren<T>(includeInactive, onlyItsChildren);

    public static T? GetComponentOnlyInChildren<T>(this Component component, bool includeInactive = false,
        bool onlyItsChildren = false) where T : class =>
        component.Owner.GetComponentOnlyInChildren<T>(includeInactive, onlyItsChildren);

    public static T? GetComponentOnlyInParent<T>(this Component component, bool includeInactive = false, bool onlyItsParent = false)
        where T : class =>
        component.Owner.GetComponentOnlyInParent<T>(includeInactive, onlyItsParent);

    public static T GetOrAddComponent<T>(this Component component) where T : Component, new() => component.Owner.GetOrAddComponent<T>();

    public static void SetLocalPosition(this Component component, float? x = null, float? y = null) =>
        component.Rect.SetLocalPosition(x, y);

    public static void ResetTransform(this Component component) => component.Rect.ResetTransform();
}

public static class RectTransformExtentions
{
    public static void ResetTransform(this RectTransform rect) =>
        (rect.LocalPosition, rect.Scale, rect.Rotation) = (Vector2.Zero, Vector3.One, Vector3.Zero);

    /// <summary>The rectangle fills its parent.</summary>
    public static void FitByParent(this RectTransform rect, SceneObject? parent = null)
    {
        // Without a parent the rectangle stays where it is and fills its present one.
        if (parent != null)
            rect.Owner.SetParent(parent, false);
        (rect.Scale, rect.Rotation, rect.Pivot) = (Vector3.One, Vector3.Zero, new Vector2(0.5f));
        rect.Stretch();
    }

    /// <summary>Whether the upright boxes around both touch; a shared edge counts.</summary>
    public static bool Overlap(this RectTransform? rect, RectTransform? other)
    {
        if (rect == null || other == null)
            return false;
        var (min, max) = Bounds(rect);
        var (otherMin, otherMax) = Bounds(other);
        // Both axes must meet. Spans 0 to 10 and 10 to 20 touch, since 0 <= 20 and 10 <= 10.
        return min.X <= otherMax.X && otherMin.X <= max.X && min.Y <= otherMax.Y && otherMin.Y <= max.Y;

        // The smallest and largest coordinates of the corners. A square of side 10 turned by 45
        // degrees gets a box about 14.1 wide, so Overlap can be true where the turned shapes
        // themselves stay apart.
        static (Vector2 Min, Vector2 Max) Bounds(RectTransform rect)
        {
            var corners = rect.WorldCorners();
            return (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        }
    }

    /// <summary>Takes the other's place beside it.</summary>
    public static void CopyFrom(this RectTransform? rect, RectTransform? other)
    {
        if (rect == null || other == null)
            return;
        // The parent changes first, so that the copied values replace whatever the move does to
        // the rectangle.
        rect.Owner.SetParent(other.Owner.Parent);
        (rect.AnchorMax, rect.AnchorMin, rect.Pivot) = (other.AnchorMax, other.AnchorMin, other.Pivot);
        (rect.SizeDelta, rect.AnchoredPosition, rect.Rotation, rect.Scale) =
            (other.SizeDelta, other.AnchoredPosition, other.Rotation, other.Scale);
    }
}
