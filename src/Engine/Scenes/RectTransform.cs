using System.Numerics;
using Kiv.Engine.Loop;

namespace Kiv.Engine.Scenes;

/// <summary>Width and height with the place of the lower left corner; y grows upwards.</summary>
public readonly record struct Box(float X, float Y, float Width, float Height)
{
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;
}

/// <summary>
/// The rectangle of a scene object: anchored to its parent's rectangle, with a pivot about which it turns and scales.
/// Turns about the x and y axes are drawn as seen from straight ahead.
/// </summary>
public sealed class RectTransform
{
    Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _anchoredPosition, _sizeDelta = new(100), _shift;
    Vector3 _rotation, _scale = Vector3.One;
    Box _rect;
    Matrix3x2 _toWorld;
    bool _placeKnown, _layoutMarked;

    internal RectTransform(SceneObject owner) => Owner = owner;

    public SceneObject Owner { get; }
    public RectTransform? Parent => Owner.Parent?.Rect;

    public Vector2 AnchorMin { get => _anchorMin; set => SetSize(ref _anchorMin, value); }
    public Vector2 AnchorMax { get => _anchorMax; set => SetSize(ref _anchorMax, value); }
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Set(ref _anchoredPosition, value); }
    /// <summary>What the rectangle has beyond its anchors: the whole size where the anchors coincide.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => SetSize(ref _sizeDelta, value); }
    /// <summary>Moves the picture away from its place; animations use it, layout does not know of it.</summary>
    public Vector2 Shift { get => _shift; set => Set(ref _shift, value); }
    /// <summary>Degrees about x, y and z.</summary>
    public Vector3 Rotation { get => _rotation; set => Set(ref _rotation, value); }
    public Vector3 Scale { get => _scale; set => Set(ref _scale, value); }

    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set
        {
            var max = OffsetMax;
            SizeDelta = max - value;
            AnchoredPosition = value + _sizeDelta * _pivot;
        }
    }

    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var min = OffsetMin;
            SizeDelta = value - min;
            AnchoredPosition = min + _sizeDelta * _pivot;
        }
    }

    /// <summary>The own rectangle, seen from the pivot.</summary>
    public Box Rect
    {
        get
        {
            Place();
            return _rect;
        }
    }

    public float Width { get => Rect.Width; set => SetSize(new Vector2(value, Rect.Height)); }
    public float Height { get => Rect.Height; set => SetSize(new Vector2(Rect.Width, value)); }

    /// <summary>Gives the rectangle this size, whatever its anchors are.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - (_anchorMax - _anchorMin) * ParentRect.Size;

    /// <summary>The pivot's place, seen from the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get => AnchorPoint + _anchoredPosition;
        set => AnchoredPosition = value - AnchorPoint;
    }

    public Vector2 WorldPosition
    {
        get => Vector2.Transform(Vector2.Zero, ToWorld);
        set => LocalPosition = Parent is null ? value : Parent.FromWorldPoint(value);
    }

    /// <summary>From own coordinates (origin at the pivot) to the canvas units of the whole game.</summary>
    public Matrix3x2 ToWorld
    {
        get
        {
            Place();
            return _toWorld;
        }
    }

    public Vector2 ToWorldPoint(Vector2 local) => Vector2.Transform(local, ToWorld);

    public Vector2 FromWorldPoint(Vector2 world) =>
        Matrix3x2.Invert(ToWorld, out var inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public Vector2[] WorldCorners()
    {
        var r = Rect;
        return [ToWorldPoint(r.Min), ToWorldPoint(new(r.X, r.Max.Y)), ToWorldPoint(r.Max), ToWorldPoint(new(r.Max.X, r.Y))];
    }

    /// <summary>Fills the parent, but for the given margins.</summary>
    public void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        OffsetMin = new(left, bottom);
        OffsetMax = new(-right, -top);
    }

    /// <summary>Asks the layout pass of this frame to look at this rectangle and the groups above it.</summary>
    public void MarkLayout()
    {
        for (var at = this; at is not null && !at._layoutMarked; at = at.Parent)
            at._layoutMarked = true;
        Game.Current.RequestRedraw();
    }

    internal bool IsLayoutMarked { get => _layoutMarked; set => _layoutMarked = value; }

    /// <summary>
    /// For layout groups, which count from the upper left corner of the parent. The groups above hear nothing of it, since this
    /// comes from them.
    /// </summary>
    internal void PlaceAlong(Layout.Axis axis, float start, float size, float scale = 1)
    {
        var (anchorMin, anchorMax, delta, position) = (_anchorMin, _anchorMax, _sizeDelta, _anchoredPosition);
        if (axis == Layout.Axis.Horizontal)
            (anchorMin.X, anchorMax.X, delta.X, position.X) = (0, 0, size, start + size * scale * _pivot.X);
        else
            (anchorMin.Y, anchorMax.Y, delta.Y, position.Y) = (1, 1, size, -start - size * scale * (1 - _pivot.Y));
        if ((anchorMin, anchorMax, delta, position) == (_anchorMin, _anchorMax, _sizeDelta, _anchoredPosition))
            return;
        (_anchorMin, _anchorMax, _sizeDelta, _anchoredPosition) = (anchorMin, anchorMax, delta, position);
        Invalidate();
        Game.Current.RequestRedraw();
    }

    internal (Vector2 Position, float Turn, Vector3 Scale) WorldPlace
    {
        get => (WorldPosition, WorldTurn, WorldScale);
        set
        {
            WorldPosition = value.Position;
            var above = Parent?.WorldScale ?? Vector3.One;
            Rotation = _rotation with { Z = value.Turn - (Parent?.WorldTurn ?? 0) };
            Scale = new(Ratio(value.Scale.X, above.X), Ratio(value.Scale.Y, above.Y), Ratio(value.Scale.Z, above.Z));

            static float Ratio(float a, float b) => b == 0 ? a : a / b;
        }
    }

    float WorldTurn => _rotation.Z + (Parent?.WorldTurn ?? 0);
    Vector3 WorldScale => _scale * (Parent?.WorldScale ?? Vector3.One);
    Box ParentRect => Parent?.Rect ?? Game.Current.Screen.CanvasBox;

    Vector2 AnchorPoint
    {
        get
        {
            var above = ParentRect;
            return above.Min + above.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
        }
    }

    internal void CopyFrom(RectTransform other)
    {
        (_anchorMin, _anchorMax, _pivot) = (other._anchorMin, other._anchorMax, other._pivot);
        (_anchoredPosition, _sizeDelta, _rotation, _scale) = (other._anchoredPosition, other._sizeDelta, other._rotation, other._scale);
        Invalidate();
    }

    internal void Invalidate()
    {
        if (!_placeKnown)
            return;
        _placeKnown = false;
        foreach (var child in Owner.ChildList)
            child.Rect.Invalidate();
    }

    void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        Invalidate();
        Game.Current.RequestRedraw();
    }

    void SetSize(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        Set(ref field, value);
        MarkLayout();
    }

    void Place()
    {
        if (_placeKnown)
            return;
        var above = ParentRect;
        var size = _sizeDelta + (_anchorMax - _anchorMin) * above.Size;
        var rect = new Box(-size.X * _pivot.X, -size.Y * _pivot.Y, size.X, size.Y);
        var place = LocalPosition;
        var toParent = Matrix3x2.CreateScale(_scale.X, _scale.Y) * Turn() * Matrix3x2.CreateTranslation(place + _shift);
        _toWorld = Parent is null ? toParent : toParent * Parent.ToWorld;
        _placeKnown = true;
        if (rect == _rect)
            return;
        var resized = rect.Size != _rect.Size;
        _rect = rect;
        if (!resized)
            return;
        // Whoever changed the size from outside has marked the way up to here.
        _layoutMarked = true;
        foreach (var component in Owner.ComponentList)
            component.OnRectChanged();
    }

    Matrix3x2 Turn()
    {
        if (_rotation == Vector3.Zero)
            return Matrix3x2.Identity;
        if (_rotation.X == 0 && _rotation.Y == 0)
            return Matrix3x2.CreateRotation(_rotation.Z * MathF.PI / 180);
        var turn = Matrix4x4.CreateRotationZ(_rotation.Z * MathF.PI / 180)
            * Matrix4x4.CreateRotationX(_rotation.X * MathF.PI / 180)
            * Matrix4x4.CreateRotationY(_rotation.Y * MathF.PI / 180);
        return new Matrix3x2(turn.M11, turn.M12, turn.M21, turn.M22, 0, 0);
    }
}
