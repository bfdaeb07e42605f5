/*
 * Changes single axes of a rectangle's vectors by reading the whole vector, replacing or adding to
 * some axes and assigning it back. Each Set method goes through With, where null means keep; each
 * Add method uses plain vector addition, where the default 0 has the same effect. The variants
 * ending in X, Y or Z only name one axis and forward to the general method. SetParentUnit stands
 * apart: it changes the parent and resets the placement.
 */
using System.Numerics;

namespace Kiv.Client.Core;

/// <summary>Places, sizes, turns and scales by their single axes. An axis that is not given stays as it is.</summary>
public static class TransformExtension
{
    /// <summary>
    /// Zero is a value like any other: from (3, 4), y: 0 gives (3, 0), while leaving y out keeps 4.
    /// A call with no axis still assigns the position again.
    /// </summary>
    public static void SetPosition(this RectTransform rect, float? x = null, float? y = null) =>
        rect.WorldPosition = With(rect.WorldPosition, x, y);
    public static void SetPositionX(this RectTransform rect, float x) => rect.SetPosition(x: x);
    public static void SetPositionY(this RectTransform rect, float y) => rect.SetPosition(y: y);
    public static void AddPosition(this RectTransform rect, float x = 0, float y = 0) =>
        rect.WorldPosition += new Vector2(x, y);
    public static void AddPositionX(this RectTransform rect, float x) => rect.AddPosition(x: x);
    public static void AddPositionY(this RectTransform rect, float y) => rect.AddPosition(y: y);

    /// <summary>
    /// Works on LocalPosition, where the methods above use WorldPosition; the same numbers can
    /// therefore mean different places.
    /// </summary>
    public static void SetLocalPosition(this RectTransform rect, float? x = null, float? y = null) =>
        rect.LocalPosition = With(rect.LocalPosition, x, y);
    public static void SetLocalPositionX(this RectTransform rect, float x) => rect.SetLocalPosition(x: x);
    public static void SetLocalPositionY(this RectTransform rect, float y) => rect.SetLocalPosition(y: y);
    public static void AddLocalPosition(this RectTransform rect, float x = 0, float y = 0) =>
        rect.LocalPosition += new Vector2(x, y);
    public static void AddLocalPositionX(this RectTransform rect, float x) => rect.AddLocalPosition(x: x);
    public static void AddLocalPositionY(this RectTransform rect, float y) => rect.AddLocalPosition(y: y);

    public static void SetSizeDelta(this RectTransform rect, float? x = null, float? y = null) =>
        rect.SizeDelta = With(rect.SizeDelta, x, y);
    public static void SetSizeDeltaX(this RectTransform rect, float x) => rect.SetSizeDelta(x: x);
    public static void SetSizeDeltaY(this RectTransform rect, float y) => rect.SetSizeDelta(y: y);
    /// <summary>
    /// Negative amounts shrink, and nothing here stops the size from falling below zero.
    /// </summary>
    public static void AddSizeDelta(this RectTransform rect, float x = 0, float y = 0) =>
        rect.SizeDelta += new Vector2(x, y);
    public static void AddSizeDeltaX(this RectTransform rect, float x) => rect.AddSizeDelta(x: x);
    public static void AddSizeDeltaY(this RectTransform rect, float y) => rect.AddSizeDelta(y: y);

    public static void SetLocalScale(this RectTransform rect, float? x = null, float? y = null, float? z = null) =>
        rect.Scale = With(rect.Scale, x, y, z);
    public static void SetLocalScaleX(this RectTransform rect, float x) => rect.SetLocalScale(x: x);
    public static void SetLocalScaleY(this RectTransform rect, float y) => rect.SetLocalScale(y: y);
    public static void SetLocalScaleZ(this RectTransform rect, float z) => rect.SetLocalScale(z: z);
    /// <summary>
    /// Adds to the factor and does not multiply it: a scale of 2 with 0.5 becomes 2.5, not 1.
    /// </summary>
    public static void AddLocalScale(this RectTransform rect, float x = 0, float y = 0, float z = 0) =>
        rect.Scale += new Vector3(x, y, z);
    public static void AddLocalScaleX(this RectTransform rect, float x) => rect.AddLocalScale(x: x);
    public static void AddLocalScaleY(this RectTransform rect, float y) => rect.AddLocalScale(y: y);
    public static void AddLocalScaleZ(this RectTransform rect, float z) => rect.AddLocalScale(z: z);

    public static void SetLocalEulerAngles(this RectTransform rect, float? x = null, float? y = null, float? z = null) =>
        rect.Rotation = With(rect.Rotation, x, y, z);
    public static void SetLocalEulerAnglesX(this RectTransform rect, float x) => rect.SetLocalEulerAngles(x: x);
    public static void SetLocalEulerAnglesY(this RectTransform rect, float y) => rect.SetLocalEulerAngles(y: y);
    public static void SetLocalEulerAnglesZ(this RectTransform rect, float z) => rect.SetLocalEulerAngles(z: z);
    /// <summary>
    /// The sum is assigned without wrapping: 350 with 20 hands 370 to Rotation.
    /// </summary>
    public static void AddLocalEulerAngles(this RectTransform rect, float x = 0, float y = 0, float z = 0) =>
        rect.Rotation += new Vector3(x, y, z);
    public static void AddLocalEulerAnglesX(this RectTransform rect, float x) => rect.AddLocalEulerAngles(x: x);
    public static void AddLocalEulerAnglesY(this RectTransform rect, float y) => rect.AddLocalEulerAngles(y: y);
    public static void AddLocalEulerAnglesZ(this RectTransform rect, float z) => rect.AddLocalEulerAngles(z: z);

    /// <summary>
    /// The reset must follow the move, so that position, scale and rotation end at their neutral
    /// values under the new parent. Attach is the one to use when the old local values should
    /// survive.
    /// </summary>
    public static void SetParentUnit(this RectTransform rect, SceneObject? parent)
    {
        rect.Owner.SetParent(parent);
        rect.ResetTransform();
    }

    /// <summary>
    /// Only null falls back to the old axis, which is why the parameters are nullable instead of
    /// defaulting to 0.
    /// </summary>
    static Vector2 With(Vector2 old, float? x, float? y) => new(x ?? old.X, y ?? old.Y);
    static Vector3 With(Vector3 old, float? x, float? y, float? z) => new(x ?? old.X, y ?? old.Y, z ?? old.Z);
}
