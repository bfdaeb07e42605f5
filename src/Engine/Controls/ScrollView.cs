using System.Numerics;
using Kiv.Engine.Input;
using Kiv.Engine.Loop;
using Kiv.Engine.Reactive;
using Kiv.Engine.Scenes;
using Kiv.Engine.Templates;
using R3;

namespace Kiv.Engine.Controls;

public enum ScrollMovement
{
    /// <summary>Nothing holds the content.</summary>
    Unrestricted,
    /// <summary>The content can be pulled past its ends, and springs back.</summary>
    Elastic,
    Clamped,
}

/// <summary>
/// Moves a content, larger than its viewport, below it: by drag, wheel, scrollbar, or by whoever writes the velocity.
/// The content lies directly in the viewport.
/// </summary>
public class ScrollView : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// <summary>Speeds below this count as rest, in units a second.</summary>
    const float RestSpeed = 1;
    /// <summary>The share of the speed that is left after one second.</summary>
    const float SpeedLeft = 0.135f;
    /// <summary>Units a notch of the mouse wheel.</summary>
    const float WheelStep = 90;

    readonly Subject<Vector2> _changes = new();
    RectTransform? m_viewport, m_content;
    bool m_horizontal, m_vertical = true;
    ScrollMovement m_movement = ScrollMovement.Elastic;
    float m_elasticity = 0.1f;
    Scrollbar? m_horizontalBar, m_verticalBar;
    TemplateEvent<Vector2> m_change = new();

    Vector2 _velocity, _grabbedPoint, _grabbedPosition, _lastPosition;
    Box _lastContent, _lastView;
    bool _barsBound;

    /// <summary>The window to the content; the own rectangle when none is set.</summary>
    public RectTransform Viewport { get => m_viewport ?? Rect; set => m_viewport = value; }
    public RectTransform? Content { get => m_content is { Owner.IsDestroyed: false } ? m_content : null; set => m_content = value; }
    public bool Horizontal { get => m_horizontal; set => m_horizontal = value; }
    public bool Vertical { get => m_vertical; set => m_vertical = value; }
    public ScrollMovement Movement { get => m_movement; set => m_movement = value; }
    /// <summary>Seconds that the way back from beyond an end takes, roughly.</summary>
    public float Elasticity { get => m_elasticity; set => m_elasticity = value; }
    public Scrollbar? HorizontalBar { get => m_horizontalBar; set
        {
            m_horizontalBar = value;
            _barsBound = false;
        }
    }
    public Scrollbar? VerticalBar { get => m_verticalBar; set
        {
            m_verticalBar = value;
            _barsBound = false;
        }
    }

    /// <summary>Tells the new <see cref="NormalizedPosition"/>.</summary>
    public TemplateEvent<Vector2> Change => m_change;
    public Observable<Vector2> Changes => _changes;

    public bool IsDragging { get; private set; }
    /// <summary>Units a second. What is written here carries the content on.</summary>
    public Vector2 Velocity { get => _velocity; set => _velocity = value; }
    public void StopMovement() => _velocity = Vector2.Zero;

    public Vector2 ContentPosition
    {
        get => Content?.AnchoredPosition ?? default;
        set
        {
            if (Content is { } content)
                content.AnchoredPosition = value;
        }
    }

    /// <summary>0 at the left and bottom end, 1 at the right and top end; beyond while pulled past an end.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(Normalized(0), Normalized(1));
        set
        {
            SetNormalized(0, value.X);
            SetNormalized(1, value.Y);
        }
    }

    public float VerticalPosition { get => Normalized(1); set => SetNormalized(1, value); }

    public virtual void OnPotentialDrag(PointerEvent e) => StopMovement();

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (!IsActiveAndEnabled || Content is null)
            return;
        IsDragging = true;
        _grabbedPoint = Viewport.FromWorldPoint(e.Position);
        _grabbedPosition = ContentPosition;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!IsDragging)
            return;
        var position = Free(_grabbedPosition + Viewport.FromWorldPoint(e.Position) - _grabbedPoint);
        if (m_movement != ScrollMovement.Unrestricted)
        {
            var back = WayBack(position - ContentPosition);
            position += back;
            if (m_movement == ScrollMovement.Elastic)
                position -= new Vector2(Stretch(back.X, Viewport.Rect.Width), Stretch(back.Y, Viewport.Rect.Height));
        }
        ContentPosition = position;
    }

    public virtual void OnEndDrag(PointerEvent e) => IsDragging = false;

    public virtual void OnScroll(PointerEvent e)
    {
        var notches = e.WheelNotches;
        // A wheel turns one way only: it moves a list that lies on its side as well.
        if (m_horizontal && !m_vertical && notches.X == 0)
            notches.X = -notches.Y;
        var way = new Vector2(m_horizontal ? -notches.X : 0, m_vertical ? -notches.Y : 0) * WheelStep;
        if (way == Vector2.Zero || m_movement == ScrollMovement.Unrestricted)
        {
            Owner.Parent.SendUp<IScroll>(e);
            return;
        }
        StopMovement();
        ContentPosition += way + WayBack(way);
    }

    protected override void OnDisable()
    {
        IsDragging = false;
        StopMovement();
    }

    protected internal override void OnLateUpdate()
    {
        if (Content is null)
            return;
        if (!_barsBound)
            BindBars();
        // A new size of the view is no pull: the content jumps to where it may be.
        if (Viewport.Rect != _lastView && !IsDragging && m_movement != ScrollMovement.Unrestricted)
            ContentPosition += WayBack(Vector2.Zero);
        var seconds = Game.Current.Clock.UnscaledDelta;
        if (seconds > 0)
            if (!IsDragging)
                Coast(seconds);
            else
                _velocity = Vector2.Lerp(_velocity, (ContentPosition - _lastPosition) / seconds, MathF.Min(1, seconds * 10));
        _lastPosition = ContentPosition;
        TellChanges();
    }

    void Coast(float seconds)
    {
        var back = m_movement == ScrollMovement.Unrestricted ? Vector2.Zero : WayBack(Vector2.Zero);
        if (back == Vector2.Zero && _velocity == Vector2.Zero)
            return;
        var position = ContentPosition;
        (position.X, _velocity.X) = Coast(position.X, _velocity.X, back.X, seconds);
        (position.Y, _velocity.Y) = Coast(position.Y, _velocity.Y, back.Y, seconds);
        if (m_movement == ScrollMovement.Clamped)
            position += WayBack(position - ContentPosition);
        ContentPosition = position;
    }

    (float Position, float Speed) Coast(float position, float speed, float back, float seconds)
    {
        if (back != 0 && m_movement == ScrollMovement.Elastic)
        {
            // A critically damped spring, solved exactly: the same way at every frame rate.
            var pull = 2 / MathF.Max(0.0001f, m_elasticity);
            var fade = MathF.Exp(-pull * seconds);
            var drift = speed - pull * back;
            var left = (-back + drift * seconds) * fade;
            speed = (speed - pull * drift * seconds) * fade;
            return MathF.Abs(left) < 0.1f && MathF.Abs(speed) < RestSpeed ? (position + back, 0) : (position + back + left, speed);
        }
        speed *= MathF.Pow(SpeedLeft, seconds);
        if (MathF.Abs(speed) < RestSpeed)
            speed = 0;
        return (position + speed * seconds, speed);
    }

    /// <summary>How far an elastic content follows a pull of this length: ever less, never as far as the view is long.</summary>
    static float Stretch(float pull, float view) =>
        view <= 0 ? 0 : MathF.Sign(pull) * view * (1 - 1 / (MathF.Abs(pull) * 0.55f / view + 1));

    Vector2 Free(Vector2 position) =>
        new(m_horizontal ? position.X : ContentPosition.X, m_vertical ? position.Y : ContentPosition.Y);

    /// <summary>What brings the content back to its ends after it has moved this way; nothing while it fills the view.</summary>
    Vector2 WayBack(Vector2 moved)
    {
        var content = ContentBox();
        var view = Viewport.Rect;
        return new(
            m_horizontal ? WayBack(content.X + moved.X, content.Width, view.X, view.Width) : 0,
            m_vertical ? WayBack(content.Y + moved.Y, content.Height, view.Y, view.Height) : 0);
    }

    static float WayBack(float content, float length, float view, float viewLength)
    {
        var low = view - content;
        var high = view + viewLength - content - length;
        return low < -0.01f ? low : high > 0.01f ? high : 0;
    }

    /// <summary>
    /// The content in the viewport's coordinates. One that is shorter than the view counts as long, so that it rests at its pivot.
    /// </summary>
    Box ContentBox()
    {
        var content = Content!;
        var scale = new Vector2(content.Scale.X, content.Scale.Y);
        var size = content.Rect.Size * scale;
        var min = content.LocalPosition + content.Rect.Min * scale;
        var spare = Vector2.Max(Vector2.Zero, Viewport.Rect.Size - size);
        min -= spare * content.Pivot;
        return new(min.X, min.Y, size.X + spare.X, size.Y + spare.Y);
    }

    float Normalized(int axis)
    {
        if (Content is null)
            return 0;
        var content = ContentBox();
        var view = Viewport.Rect;
        var hidden = content.Size[axis] - view.Size[axis];
        return hidden <= 0.01f ? axis : (view.Min[axis] - content.Min[axis]) / hidden;
    }

    void SetNormalized(int axis, float value)
    {
        if (Content is null || !(axis == 0 ? m_horizontal : m_vertical))
            return;
        var content = ContentBox();
        var view = Viewport.Rect;
        var hidden = content.Size[axis] - view.Size[axis];
        var position = ContentPosition;
        position[axis] += view.Min[axis] - MathF.Max(0, hidden) * value - content.Min[axis];
        ContentPosition = position;
        _velocity[axis] = 0;
    }

    void TellChanges()
    {
        var content = ContentBox();
        var view = Viewport.Rect;
        if (content == _lastContent && view == _lastView)
            return;
        _lastContent = content;
        _lastView = view;
        Show(m_horizontalBar, 0, content, view);
        Show(m_verticalBar, 1, content, view);
        m_change.Invoke(NormalizedPosition);
        _changes.OnNext(NormalizedPosition);
    }

    /// <summary>Pulled past an end, the content shows less of itself: the handle shrinks.</summary>
    void Show(Scrollbar? bar, int axis, Box content, Box view)
    {
        if (bar == null)
            return;
        var shown = MathF.Min(content.Max[axis], view.Max[axis]) - MathF.Max(content.Min[axis], view.Min[axis]);
        bar.Size = content.Size[axis] <= 0 ? 1 : shown / content.Size[axis];
        bar.SetWithoutNotice(Normalized(axis));
    }

    void BindBars()
    {
        _barsBound = true;
        Bind(m_horizontalBar, 0);
        Bind(m_verticalBar, 1);

        void Bind(Scrollbar? bar, int axis) =>
            bar?.Changes.Subscribe(value => SetNormalized(axis, value)).AddTo(this);
    }
}
