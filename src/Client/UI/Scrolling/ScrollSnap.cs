/*
 * Steers a scroll view so that one child of its content comes to rest in the middle. Changes of
 * the view run FindSnapObject, which finds the child nearest to the middle and its neighbours and,
 * unless a lock forbids it, makes that child the target. OnLateUpdate holds back while a bar is
 * pressed or the content is dragged, lets EndDrag judge the swipe afterwards, and then has Steer
 * set the view's velocity towards m_SnapPosition.
 */
using System.Numerics;

namespace Kiv.Client.UI;

/// <summary>
/// Brings the scroll view beside it to rest with one child of the content in the middle. A short swipe steps to the next child.
/// It steers by the scroll view's velocity alone.
/// </summary>
public sealed class ScrollSnap : Component
{
    public enum Navigation { Auto, Vertical, Horizontal }

    /// <summary>The simulation step that the steering counts with, whatever the frame rate is.</summary>
    const float Step = 0.02f;

    public Navigation navigation;
    public TemplateEvent<RectTransform?> onSnap = new();
    public TemplateEvent onSnapFinished = new();

    float m_SpeedThreshold = 1000, m_SpeedRate = 1, m_SwipeThreshold = 100;

    ScrollView? m_ScrollRect;
    RectTransform? m_SnapObject, m_CurrentSnapObject, m_DragStartSnapObject;
    Vector2 m_SnapPosition, m_velocity, m_DragStartPosition;
    /// <summary>
    /// m_LockSnapPosition keeps FindSnapObject from replacing a chosen target until the view has
    /// arrived. m_LockSnapObject keeps a child at an end as the target, although another may lie
    /// nearer to the middle. A drag or a pressed bar lifts both.
    /// </summary>
    bool m_LockSnapPosition, m_LockSnapObject, _onSnapFinished;

    /// <summary>Units a second above which a fling is left alone.</summary>
    public float speedThreshold { get => m_SpeedThreshold; set => m_SpeedThreshold = value; }
    /// <summary>The higher, the faster it comes to rest.</summary>
    public float speedRate { get => m_SpeedRate; set => m_SpeedRate = value; }
    public float swipeThreshold { get => m_SwipeThreshold; set => m_SwipeThreshold = value; }

    public ScrollView scrollRect => m_ScrollRect ??= Owner.GetComponentInParent<ScrollView>(true)
        ?? throw new InvalidOperationException($"{Owner} has no scroll view to steer");

    public bool Dragging { get; private set; }
    public bool isSnapping { get; private set; }
    public Vector2 velocity => m_velocity;
    public RectTransform? prevSnapObject { get; private set; }
    public RectTransform? nextSnapObject { get; private set; }
    public bool canNextSnap => nextSnapObject is not null;
    public bool canPrevSnap => prevSnapObject is not null;

    public RectTransform? snapObject
    {
        get => m_SnapObject is { Owner.IsDestroyed: false } ? m_SnapObject : null;
        set
        {
            if (m_LockSnapObject)
                return;
            m_SnapObject = value;
            // The content must move by as much as the child is off: with the content at -300 and
            // the child 50 right of the middle, the target is -350. The lock is set when that lies
            // beyond an end.
            if (value is not null)
                m_LockSnapObject = SetSnapPosition(scrollRect.ContentPosition + ViewCentre - CentreOf(value));
        }
    }

    public int snapIndex
    {
        get => Math.Max(0, snapObject is { } at ? IndexOf(at) : 0);
        set
        {
            if (scrollRect.Content is not { Owner.Children: { Count: > 0 } pages })
                return;
            m_LockSnapPosition = true;
            snapObject = pages[Math.Clamp(value, 0, pages.Count - 1)].Rect;
        }
    }

    public Vector2 snapPosition { get => m_SnapPosition; set => SetSnapPosition(value); }

    /// <summary>True when the position lay beyond an end of the content.</summary>
    public bool SetSnapPosition(Vector2 value)
    {
        m_SnapPosition = value;
        if (scrollRect.Movement == ScrollMovement.Unrestricted || scrollRect.Content is not { } content)
            return false;
        var view = scrollRect.Viewport.Rect.Size;
        var size = content.Rect.Size;
        var anchor = (content.AnchorMin + content.AnchorMax) / 2 * view;
        // For view 400, content 1000, pivot and anchors 0, the range is -600 to 0. Content of 300
        // fits and may lie from 0 to 100, wholly inside the view.
        var low = Vector2.Min(view - size, Vector2.Zero) + content.Pivot * size - anchor;
        var high = Vector2.Max(view - size, Vector2.Zero) + content.Pivot * size - anchor;
        if (scrollRect.Horizontal)
            m_SnapPosition.X = Math.Clamp(value.X, low.X, high.X);
        if (scrollRect.Vertical)
            m_SnapPosition.Y = Math.Clamp(value.Y, low.Y, high.Y);
        return Vector2.Distance(m_SnapPosition, value) > 0.01f;
    }

    public void SetSnapTarget(Vector2 target)
    {
        m_LockSnapPosition = true;
        snapObject = null;
        SetSnapPosition(target);
    }

    public void SetSnapTarget(RectTransform? target, bool immediately)
    {
        if (target is null)
            return;
        m_LockSnapPosition = true;
        // Whoever names a target means it, even where the last one lay at an end.
        m_LockSnapObject = false;
        snapObject = target;
        if (immediately)
            PlaceContent();
    }

    public void SnapNext() => SetSnapTarget(nextSnapObject, false);
    public void SnapPrev() => SetSnapTarget(prevSnapObject, false);

    /// <summary>Looks which child is nearest to the middle, and which lie beside it.</summary>
    public void FindSnapObject()
    {
        if (scrollRect.Content is not { } content)
            return;
        // Auto is settled once, at the first search; a view that scrolls both ways counts as
        // horizontal.
        if (navigation == Navigation.Auto)
            navigation = scrollRect.Horizontal ? Navigation.Horizontal : Navigation.Vertical;
        var (nearest, next, prev) = ((RectTransform?)null, (RectTransform?)null, (RectTransform?)null);
        var (least, nextDistance, prevDistance) = (float.MaxValue, float.MaxValue, float.MaxValue);
        foreach (var child in content.Owner.Children)
            if (child.ActiveSelf && Math.Abs(Ahead(child)) is var distance && distance < least)
                (nearest, least) = (child.Rect, distance);
        // Neighbours go by distance from the middle, not by order among the children: at -120, 10
        // and 140 the nearest is 10, the next 140 and the previous -120.
        foreach (var child in content.Owner.Children)
        {
            if (!child.ActiveSelf || ReferenceEquals(child.Rect, nearest))
                continue;
            var ahead = Ahead(child);
            if (ahead > 0 && ahead < nextDistance)
                (next, nextDistance) = (child.Rect, ahead);
            else if (ahead <= 0 && -ahead < prevDistance)
                (prev, prevDistance) = (child.Rect, -ahead);
        }
        (nextSnapObject, prevSnapObject) = (next, prev);
        if (!m_LockSnapPosition && !m_LockSnapObject)
            snapObject = nearest;
        SlowDownAtEnd();
        // onSnap follows the nearest child, also during a drag or on the way to a locked target,
        // so one movement can raise it several times.
        if (ReferenceEquals(nearest, m_CurrentSnapObject))
            return;
        m_CurrentSnapObject = nearest;
        onSnap.Invoke(nearest);
    }

    protected override void OnWake() => scrollRect.Changes.Subscribe(_ => FindSnapObject()).AddTo(this);

    protected override void OnStart()
    {
        // A target set beforehand is placed first, or the search would measure from where the
        // content happened to lie and could choose another child.
        if (snapObject is not null)
            PlaceContent();
        FindSnapObject();
        PlaceContent();
    }

    protected override void OnLateUpdate()
    {
        if (scrollRect.HorizontalBar is { IsPressed: true } || scrollRect.VerticalBar is { IsPressed: true })
        {
            m_LockSnapPosition = m_LockSnapObject = false;
            return;
        }
        if (scrollRect.IsDragging)
        {
            if (!Dragging)
                BeginDrag();
            m_LockSnapPosition = m_LockSnapObject = false;
            return;
        }
        if (Dragging)
            EndDrag();
        Steer();
    }

    void BeginDrag()
    {
        // Only a drag arms onSnapFinished; a rest reached after a call from code alone does not
        // raise it.
        Dragging = _onSnapFinished = true;
        m_DragStartSnapObject = snapObject;
        m_DragStartPosition = Game.Current.Events.Pointer.PressPosition;
    }

    void EndDrag()
    {
        Dragging = false;
        FindSnapObject();
        // The drag itself has already reached another child; a step on top of it would go too far.
        if (!ReferenceEquals(snapObject, m_DragStartSnapObject))
            return;
        var view = scrollRect.Viewport;
        var way = view.FromWorldPoint(Game.Current.Events.Pointer.Position) - view.FromWorldPoint(m_DragStartPosition);
        // Pages go forwards when the finger moves left or up: 120 to the left gives 120, which is
        // above the default threshold of 100 and steps on.
        var forwards = navigation == Navigation.Horizontal ? -way.X : way.Y;
        if (forwards > m_SwipeThreshold)
            SnapNext();
        else if (forwards < -m_SwipeThreshold)
            SnapPrev();
    }

    void Steer()
    {
        isSnapping = false;
        var position = scrollRect.ContentPosition;
        (position.X, m_velocity.X) = Steer(scrollRect.Horizontal, position.X, m_SnapPosition.X, m_velocity.X);
        (position.Y, m_velocity.Y) = Steer(scrollRect.Vertical, position.Y, m_SnapPosition.Y, m_velocity.Y);
        // By default a fling of 1500 runs on by itself until it has slowed to 1000. A chosen
        // target does not wait for that and is steered to at once.
        if (m_LockSnapPosition || scrollRect.Velocity.Length() <= m_SpeedThreshold)
            scrollRect.Velocity = m_velocity;
        scrollRect.ContentPosition = position;
        if (isSnapping)
            return;
        // Released before the event, as a handler may name a new target, whose lock would be lost
        // if this came afterwards.
        m_LockSnapPosition = false;
        if (!_onSnapFinished)
            return;
        _onSnapFinished = false;
        onSnapFinished.Invoke();
    }

    /// <summary>One step of a critically damped spring, from rest.</summary>
    (float Position, float Speed) Steer(bool moves, float position, float target, float speed)
    {
        if (!moves)
            return (position, 0);
        if (Math.Abs(target - position) < 1)
            return (target, 0);
        isSnapping = true;
        var omega = 2 / Math.Max(0.0001f, scrollRect.Elasticity / m_SpeedRate);
        var x = omega * Step;
        // With elasticity 0.1 and rate 1, omega is 20 and x is 0.4. At 100 units the pull is about
        // 536, and averaging it with the last speed softens the start: 268 in the first step, not
        // 536.
        var pull = (target - position) * omega * omega * Step / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        return (position, (speed + pull) / 2);
    }

    void SlowDownAtEnd()
    {
        var speed = scrollRect.Velocity.Length();
        // Half the threshold is slow enough for Steer to take over: by default a fling of 2000 is
        // scaled by 0.25 to 500 and keeps its direction.
        if ((nextSnapObject is null || prevSnapObject is null) && speed > m_SpeedThreshold / 2)
            scrollRect.Velocity *= m_SpeedThreshold / 2 / speed;
    }

    void PlaceContent()
    {
        if (snapObject is null)
            return;
        var position = scrollRect.ContentPosition;
        scrollRect.ContentPosition = new(scrollRect.Horizontal ? m_SnapPosition.X : position.X,
            scrollRect.Vertical ? m_SnapPosition.Y : position.Y);
        scrollRect.StopMovement();
    }

    Vector2 ViewCentre => scrollRect.Viewport.Rect.Center;
    Vector2 CentreOf(RectTransform child) => scrollRect.Viewport.FromWorldPoint(child.ToWorldPoint(child.Rect.Center));

    /// <summary>How far the child lies behind the middle, in reading direction.</summary>
    float Ahead(SceneObject child)
    {
        var way = CentreOf(child.Rect) - ViewCentre;
        // Y grows upwards while reading goes down, so a child 100 below the middle gives 100.
        return navigation == Navigation.Horizontal ? way.X : -way.Y;
    }

    int IndexOf(RectTransform child)
    {
        var children = scrollRect.Content!.Owner.Children;
        for (var i = 0; i < children.Count; i++)
            if (ReferenceEquals(children[i].Rect, child))
                return i;
        return -1;
    }
}
