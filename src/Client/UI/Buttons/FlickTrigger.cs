using System.Numerics;

namespace Kiv.Client.UI;

/// <summary>Tells of short, fast swipes over its area and the buttons in it.</summary>
public sealed class FlickTrigger : Component, IBeginDrag, IDrag, IEndDrag
{
    public enum eDirection { Up, Down, Left, Right }

    /// <summary>Longest duration in seconds.</summary>
    public float flickTimeThreshold = 0.5f;
    /// <summary>Shortest way, in pixels of a screen 1080 wide.</summary>
    public float flickDistanceThreshold = 50;
    /// <summary>With the check on, a vertical drag longer than this scrolls something and is no flick.</summary>
    public float onSlideDistance = 50;
    public bool onSlideCheck;

    TemplateEvent<eDirection> m_onFlick = new();
    double _begun;
    bool _onSlide;

    public TemplateEvent<eDirection> onFlick => m_onFlick;

    public void OnBeginDrag(PointerEvent e)
    {
        _begun = Game.Current.Clock.Time;
        _onSlide = false;
    }

    public void OnDrag(PointerEvent e)
    {
        var way = Way(e);
        _onSlide |= onSlideCheck && Math.Abs(way.Y) > onSlideDistance && Math.Abs(way.X) < flickDistanceThreshold;
    }

    public void OnEndDrag(PointerEvent e)
    {
        var way = Way(e);
        if (_onSlide || Game.Current.Clock.Time - _begun > flickTimeThreshold || way.Length() <= flickDistanceThreshold)
            return;
        m_onFlick.Invoke(Math.Abs(way.X) > Math.Abs(way.Y)
            ? way.X > 0 ? eDirection.Right : eDirection.Left
            : way.Y > 0 ? eDirection.Up : eDirection.Down);
    }

    static Vector2 Way(PointerEvent e) => (e.Position - e.PressPosition) * Game.Current.Screen.VirtualPixelsPerUnit;
}
