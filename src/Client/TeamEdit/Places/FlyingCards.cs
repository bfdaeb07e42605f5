using System.Numerics;

namespace Kiv.Client.TeamEdit;

/// <summary>
/// The cards that are on their way, above everything. The lineup knows already where they belong; their places stay empty until
/// they land.
/// </summary>
public sealed class FlyingCards : Component
{
    const float CardMoveStartScale = 1.3f, LiftTime = 0.08f;
    /// <summary>The dropped card moves over its place and lies down; only then the other one leaves.</summary>
    const float MoveTime = 0.2f, LieDownTime = 0.15f, HomeTime = 0.15f;

    CardMoveHelper m_Flyer = null!;

    UIScreenTeamEdit _screen = null!;
    readonly Dictionary<long, CardMoveHelper> _inAir = [];
    readonly Stack<CardMoveHelper> _waiting = [];
    readonly List<Tween> _moves = [];

    public bool IsFlying(long id) => _inAir.ContainsKey(id);

    public void Lift(long id, Vector2 at)
    {
        var card = Take(id, at);
        Game.Current.Tweens.Scale(card.Rect, new(CardMoveStartScale, CardMoveStartScale, 1), LiftTime);
    }

    public void Move(long id, Vector2 at) => _inAir.GetValueOrDefault(id)?.Rect.WorldPosition = at;

    public void PutBack(long id)
    {
        if (!_inAir.TryGetValue(id, out var card))
            return;
        if (_screen.SlotOf(id) is not { } home)
        {
            Land(id);
            return;
        }
        Shrink(card, 0, HomeTime);
        Fly(card, home.Place, 0, HomeTime, () => Land(id));
    }

    /// <summary>The card in the hand lands in its new place; then the one that it drives out goes to where the first came from.</summary>
    public void Swap(long dropped, Vector2 to, long driven, Vector2 home, Action onLanded, Action onDone)
    {
        var other = Take(driven, to);
        var card = _inAir.GetValueOrDefault(dropped) ?? Take(dropped, home);
        card.Owner.SetAsLastSibling();
        Fly(card, to, 0, MoveTime);
        Shrink(card, MoveTime, LieDownTime, () =>
        {
            Land(dropped);
            onLanded();
        });
        Fly(other, home, MoveTime + LieDownTime, MoveTime, () =>
        {
            Land(driven);
            onDone();
        });
    }

    /// <summary>From where the card was to where it belongs now.</summary>
    public void Travel(long id, Vector2 from, Vector2 to, float seconds) => Fly(Take(id, from), to, 0, seconds, () => Land(id));

    /// <summary>Everybody is where he belongs, at once.</summary>
    public void FinishAll()
    {
        foreach (var move in _moves.ToArray())
            move.Complete();
        foreach (var id in _inAir.Keys.ToArray())
            Land(id);
    }

    protected override void OnWake() => _screen = GetComponent<UIScreenTeamEdit>()!;

    void Fly(CardMoveHelper card, Vector2 to, float delay, float seconds, Action? done = null) =>
        Start(Game.Current.Tweens.To(card, () => card.Rect.WorldPosition, at => card.Rect.WorldPosition = at, to, seconds), delay, done);

    void Shrink(CardMoveHelper card, float delay, float seconds, Action? done = null) =>
        Start(Game.Current.Tweens.Scale(card.Rect, Vector3.One, seconds), delay, done);

    void Start(Tween move, float delay, Action? done)
    {
        _moves.RemoveAll(static old => !old.IsAlive);
        _moves.Add(move.SetDelay(delay).SetEase(Ease.OutCubic).OnComplete(done));
    }

    CardMoveHelper Take(long id, Vector2 at)
    {
        if (!_inAir.TryGetValue(id, out var card))
        {
            card = _waiting.Count > 0 ? _waiting.Pop() : m_Flyer.Clone(m_Flyer.Owner.Parent);
            _inAir.Add(id, card);
            _screen.Bind(card, id);
        }
        Game.Current.Tweens.KillAllOf(card.Owner);
        card.Owner.SetActive(true);
        card.Owner.SetAsLastSibling();
        card.Rect.Scale = Vector3.One;
        card.Rect.WorldPosition = at;
        return card;
    }

    void Land(long id)
    {
        if (!_inAir.Remove(id, out var card))
            return;
        Game.Current.Tweens.KillAllOf(card.Owner);
        card.Owner.SetActive(false);
        _waiting.Push(card);
        _screen.RefreshCards();
    }
}
