using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>A card that can be taken into the hand.</summary>
public sealed class CardMoveHelper : Component, IPointerDown
{
    public PlayerIconPresenter playerIcon = null!;
    public SceneObject combinationIcon = null!;
    public Text combinationCountText = null!;

    public CanvasGroup Group => field ??= GetComponent<CanvasGroup>()!;
    public LineupCard? Card { get; private set; }
    /// <summary>-1 while there is no card.</summary>
    public long UniquePlayerId => Card?.Player.UniquePlayerId ?? -1;

    /// <param name="showsSeason">Where seasons can be tried out.</param>
    public void DataReset(LineupCard? card, bool showsSeason)
    {
        Card = card;
        playerIcon.Owner.SetActive(card is not null);
        if (card is null)
            return;
        playerIcon.SetDisplayData(card.Master, true, card.Player, false, card.IsStock, showsSeason);
        playerIcon.SetCondition((eCondCode)card.Player.Cond);
    }

    /// <summary>In how many combinations the player takes part.</summary>
    public void CombinationCountSet(int count)
    {
        combinationIcon.SetActive(count > 0);
        combinationCountText.Content = $"{count}";
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (Owner.GetComponentInParent<Slot>() is { } slot)
            Owner.GetComponentInParent<CardDrag>()?.OnPointDown(slot);
    }
}
