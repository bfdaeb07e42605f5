using System.Numerics;

namespace Kiv.Client.TeamEdit;

/// <summary>
/// Follows the pointer from the touch of a card to its drop. Cards of the lineup lift as soon as they are dragged; those of the farm
/// share the drag with the scrolling of their list, and lift when they are pulled out of it or held.
/// </summary>
[Requires(typeof(FlyingCards))]
public sealed class CardDrag : Component
{
    const float LongTapDelay = 0.6f;
    /// <summary>No finger rests completely.</summary>
    const float Trembling = 4;
    /// <summary>Seconds in which the middle of the card comes below the pointer.</summary>
    const float CatchUp = 0.05f;
    const float MarkHeight = 76;

    SceneObject m_SwapMark = null!;
    Text m_SwapText = null!;

    UIScreenTeamEdit _screen = null!;
    FlyingCards _flying = null!;

    Slot? _touched, _target;
    long _id = -1;
    bool _isLifted;
    Vector2 _restPoint, _offset;
    float _rested;

    static PointerEvent Pointer => Game.Current.Events.Pointer;

    /// <summary>The card below the pointer.</summary>
    public long CardInHand => _isLifted ? _id : -1;

    public void OnPointDown(Slot slot)
    {
        if (_touched != null || slot.UniquePlayerId < 0 || _flying.IsFlying(slot.UniquePlayerId) || !_screen.TakesTouches)
            return;
        (_touched, _id, _rested, _restPoint) = (slot, slot.UniquePlayerId, 0, Pointer.Position);
        SoundManager.Instance?.Play(SeType.eSeType.Positive);
        _screen.SelectPlayerDataSet(slot);
    }

    /// <summary>Puts the card back, whatever was about to happen with it.</summary>
    public void PlayerChangeCancel()
    {
        if (_isLifted)
            _flying.PutBack(_id);
        FlagClear();
    }

    protected override void OnWake() => (_screen, _flying) = (GetComponent<UIScreenTeamEdit>()!, GetComponent<FlyingCards>()!);

    protected override void OnUpdate()
    {
        if (_touched is null)
            return;
        var point = Pointer.Position;
        if (Game.Current.Events.IsPointerReleased)
        {
            if (_isLifted)
                Drop();
            FlagClear();
            return;
        }
        if (!Game.Current.Events.IsPointerHeld)
        {
            PlayerChangeCancel();
            return;
        }
        if (!_isLifted && ShallLift(point))
            Lift(point);
        if (_isLifted)
            Follow(point);
    }

    bool ShallLift(Vector2 point)
    {
        if (Vector2.Distance(point, _restPoint) < Trembling)
            _rested += Game.Current.Clock.Delta;
        else
            (_rested, _restPoint) = (0, point);
        var place = _touched!.IsFarm ? _screen.IsGridOpen ? CardPlace.Grid : CardPlace.Row : CardPlace.Lineup;
        return _rested >= LongTapDelay || DragRules.PullsOut(place, point - Pointer.PressPosition, _touched.HaveObj.Rect.Rect.Size);
    }

    void Lift(Vector2 point)
    {
        _isLifted = true;
        var at = _touched!.Place;
        _offset = at - point;
        _flying.Lift(_id, at);
        // The list has nothing to do with this drag any more.
        _screen.StopScrolling();
        Pointer.DragObject = null;
        // In the grid a card has nowhere to go: the lineup comes back below it.
        _screen.CloseGrid();
        _screen.RefreshCards();
    }

    void Follow(Vector2 point)
    {
        _offset *= MathF.Max(0, 1 - Game.Current.Clock.Delta / CatchUp);
        var at = point + _offset;
        _flying.Move(_id, at);
        _screen.ScrollAtEdge(point);
        var below = DragRules.Nearest(at, _screen.Targets(), _touched!.HaveObj.Rect.Width);
        Aim(below is not null && _flying.IsFlying(below.UniquePlayerId) ? null : below);
        // Where neither a finger nor the card covers it.
        m_SwapMark.Rect.WorldPosition = at + new Vector2(0, MarkHeight);
    }

    /// <summary>Shows what a drop would bring.</summary>
    void Aim(Slot? target)
    {
        if (target?.UniquePlayerId == _id)
            target = null;
        if (target == _target)
            return;
        _target = target;
        _screen.Preview(_id, target);
        m_SwapMark.SetActive(target is not null);
        if (target is null)
            return;
        var gain = _screen.GainOf(_id, target.UniquePlayerId);
        m_SwapText.Content = gain > 0 ? $"+{gain}" : gain < 0 ? $"{gain}" : "±0";
        m_SwapText.Color = ConformityBoard.ColourOf(gain);
    }

    void Drop()
    {
        if (_target is { } target)
            _screen.Exchange(_id, target.UniquePlayerId);
        else
            _flying.PutBack(_id);
    }

    void FlagClear()
    {
        Aim(null);
        (_touched, _isLifted, _id) = (null, false, -1);
        _screen.RefreshCards();
    }
}

public enum CardPlace { Lineup, Row, Grid }

/// <summary>When a touch takes a card along, and where it would land.</summary>
public static class DragRules
{
    /// <param name="way">From the touch; y upwards.</param>
    public static bool PullsOut(CardPlace place, Vector2 way, Vector2 card) => place switch
    {
        CardPlace.Lineup => way.Length() >= EventSystem.DragThreshold,
        // Along the row it scrolls.
        CardPlace.Row => way.Y > 0.3f * card.Y && MathF.Abs(way.X) < 0.5f * card.X,
        _ => MathF.Abs(way.X) > 0.3f * card.X && MathF.Abs(way.Y) < 0.5f * card.Y,
    };

    /// <summary>The first of the nearest places within reach.</summary>
    public static Slot? Nearest(Vector2 at, IEnumerable<Slot> slots, float reach)
    {
        Slot? best = null;
        foreach (var slot in slots)
            if (slot.UniquePlayerId >= 0 && Vector2.Distance(slot.Place, at) is var distance && distance < reach)
                (best, reach) = (slot, distance);
        return best;
    }
}
