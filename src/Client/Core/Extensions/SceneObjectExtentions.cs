using System.Numerics;

namespace Kiv.Client.Core;

public static class SceneObjectExtentions
{
    /// <summary>Those below the object, never its own.</summary>
    public static IEnumerable<T> GetComponentsOnlyInChildren<T>(this SceneObject owner, bool includeInactive = false,
        bool onlyItsChildren = false) where T : class
    {
        foreach (var child in owner.Children.ToArray())
        {
            if (!includeInactive && !child.ActiveInHierarchy)
                continue;
            foreach (var component in child.Components)
                if (component is T found && !component.IsDestroyed)
                    yield return found;
            if (!onlyItsChildren)
                foreach (var found in child.GetComponentsOnlyInChildren<T>(includeInactive))
                    yield return found;
        }
    }

    public static T? GetComponentOnlyInChildren<T>(this SceneObject owner, bool includeInactive = false,
        bool onlyItsChildren = false) where T : class =>
        owner.GetComponentsOnlyInChildren<T>(includeInactive, onlyItsChildren).FirstOrDefault();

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
    public static void SetPosition(this RectTransform rect, float? x = null, float? y = null) =>
        rect.WorldPosition = With(rect.WorldPosition, x, y);
    public static void SetLocalPosition(this RectTransform rect, float? x = null, float? y = null) =>
        rect.LocalPosition = With(rect.LocalPosition, x, y);
    public static void AddPosition(this RectTransform rect, float x = 0, float y = 0) => rect.WorldPosition += new Vector2(x, y);
    public static void AddLocalPosition(this RectTransform rect, float x = 0, float y = 0) => rect.LocalPosition += new Vector2(x, y);
    public static void SetLocalPositionX(this RectTransform rect, float x) => rect.SetLocalPosition(x);
    public static void SetLocalPositionY(this RectTransform rect, float y) => rect.SetLocalPosition(null, y);
    public static void SetSizeDeltaX(this RectTransform rect, float x) => rect.SizeDelta = With(rect.SizeDelta, x, null);
    public static void SetSizeDeltaY(this RectTransform rect, float y) => rect.SizeDelta = With(rect.SizeDelta, null, y);
    public static void SetLocalScaleX(this RectTransform rect, float x) => rect.Scale = rect.Scale with { X = x };
    public static void SetLocalScaleY(this RectTransform rect, float y) => rect.Scale = rect.Scale with { Y = y };
    public static void SetLocalScale(this RectTransform rect, float x, float y) => rect.Scale = new Vector3(x, y, rect.Scale.Z);

    // One axis is named: rect.AddLocalScale(y: 0.1f).
    public static void AddLocalScale(this RectTransform rect, float x = 0, float y = 0, float z = 0) => rect.Scale += new Vector3(x, y, z);
    public static void AddLocalEulerAngles(this RectTransform rect, float x = 0, float y = 0, float z = 0) =>
        rect.Rotation += new Vector3(x, y, z);
    public static void AddSizeDelta(this RectTransform rect, float x = 0, float y = 0) => rect.SizeDelta += new Vector2(x, y);

    public static void SetLocalEulerAngles(this RectTransform rect, float? x = null, float? y = null, float? z = null) =>
        rect.Rotation = new(x ?? rect.Rotation.X, y ?? rect.Rotation.Y, z ?? rect.Rotation.Z);

    public static void ResetTransform(this RectTransform rect) =>
        (rect.LocalPosition, rect.Scale, rect.Rotation) = (Vector2.Zero, Vector3.One, Vector3.Zero);

    public static void SetParentUnit(this RectTransform rect, SceneObject? parent)
    {
        rect.Owner.SetParent(parent);
        rect.ResetTransform();
    }

    /// <summary>The rectangle fills its parent.</summary>
    public static void FitByParent(this RectTransform rect, SceneObject? parent = null)
    {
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
        return min.X <= otherMax.X && otherMin.X <= max.X && min.Y <= otherMax.Y && otherMin.Y <= max.Y;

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
        rect.Owner.SetParent(other.Owner.Parent);
        (rect.AnchorMax, rect.AnchorMin, rect.Pivot) = (other.AnchorMax, other.AnchorMin, other.Pivot);
        (rect.SizeDelta, rect.AnchoredPosition, rect.Rotation, rect.Scale) =
            (other.SizeDelta, other.AnchoredPosition, other.Rotation, other.Scale);
    }

    static Vector2 With(Vector2 old, float? x, float? y) => new(x ?? old.X, y ?? old.Y);
}
