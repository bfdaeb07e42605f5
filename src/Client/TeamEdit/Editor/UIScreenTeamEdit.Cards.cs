using System.Numerics;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>Touching, choosing and exchanging cards.</summary>
public sealed partial class UIScreenTeamEdit
{
    public SelectCardDataDetail selectCardDataDetail = null!;
    /// <summary>Opens the stock's cards that suit the chosen place.</summary>
    public SceneObject matchStockPlayerBtnAnim = null!, simulationMatchPlayerOffBtnAnim = null!;
    UIAnimation m_SelectAnim = null!;

    long _selectedId = -1;
    Slot? _selectedSlot, _aimedAt;

    internal bool TakesTouches => !_sceneCloseOn && !_autoTeamMakePlayOn && !m_FielderSide.isTransiting && !m_PitcherSide.isTransiting;
    internal bool IsGridOpen => m_Grid.IsOpen;

    // ---- the chosen card

    internal void SelectPlayerDataSet(Slot slot)
    {
        if (CardOf(slot.UniquePlayerId) is not { } card)
            return;
        (_selectedId, _selectedSlot) = (slot.UniquePlayerId, slot.IsFarm ? null : slot);
        selectCardDataDetail.SelectPlayerDataSet(card);
        if (!selectCardDataDetail.Owner.ActiveSelf)
        {
            selectCardDataDetail.Owner.SetActive(true);
            m_SelectAnim.Show();
        }
        SlotEffectSet();
        RefreshCards();
        ShowFittingButtons();
    }

    /// <summary>A tap beside the cards.</summary>
    public void OnGroundTap() => playerDetailObjPosChange(false);

    void playerDetailObjPosChange(bool open)
    {
        selectCardDataDetail.Owner.SetActive(open);
        if (open)
            return;
        (_selectedId, _selectedSlot) = (-1, null);
        SlotEffectSet();
        RefreshCards();
        ShowFittingButtons();
    }

    /// <summary>A chosen card of the farm that scrolls out of the row is chosen no longer.</summary>
    void SelectImagePosCheck()
    {
        if (_selectedId < 0 || _selectedSlot is not null || _drag.CardInHand >= 0 || m_Grid.IsOpen || m_Farm.IsInView(_selectedId))
            return;
        _drag.PlayerChangeCancel();
        playerDetailObjPosChange(false);
    }

    /// <summary>Every place of this side tells how well the chosen card would do there; the bench asks for nothing.</summary>
    void SlotEffectSet()
    {
        var card = CardOf(_selectedId);
        foreach (var slot in playerFielderSlotList.Concat(playerPitcherSlotList))
            slot.EffectOn(card is null || card.IsPitcher != slot.Pitcher || IsBench(slot) ? null
                : ConformityRate.Fit(card.Master, slot.BattingOrderCode, slot.PositionCode));
    }

    static bool IsBench(Slot slot) => slot.BattingOrderCode is >= eBattingOrderCode.RESERVE_1 and <= eBattingOrderCode.RESERVE_4;

    // ---- the card in the hand

    /// <summary>Where a card can be dropped.</summary>
    internal IEnumerable<Slot> Targets() => LineupSlots.Concat(m_Farm.Slots);

    internal Slot? SlotOf(long id) => Targets().FirstOrDefault(slot => slot.UniquePlayerId == id);

    internal void StopScrolling()
    {
        m_Farm.StopScrolling();
        if (m_Grid.IsOpen)
            m_Grid.StopScrolling();
    }

    internal void ScrollAtEdge(Vector2 point) => m_Farm.ScrollAtEdge(point);

    internal void CloseGrid() => m_Grid.OnClickFarmExpansionClose();

    /// <summary>The labels say what they would after a drop.</summary>
    internal void Preview(long id, Slot? target)
    {
        _aimedAt?.EffectOn(null);
        _aimedAt?.StepBack();
        SlotEffectSet();
        if (target is not null)
            target.LightAsTarget(target.Place - (SlotOf(id) ?? target).Place);
        _aimedAt = target;
        foreach (var slot in LineupSlots)
        {
            var stays = slot.UniquePlayerId;
            var comes = target is null ? stays : slot == target ? id : stays == id ? target.UniquePlayerId : stays;
            slot.PositionSetOnColorReset(CardOf(comes), _formationMaster);
        }
    }

    /// <summary>What the exchange would change of the conformity rate.</summary>
    internal int GainOf(long one, long other)
    {
        var ids = Deck.AllIdList.ConvertAll(id => id == one ? other : id == other ? one : id);
        return (LineupOf(ids).Rate ?? 0) - (LineupOf(Deck.AllIdList).Rate ?? 0);
    }

    internal void Exchange(long dropped, long driven)
    {
        var (to, from) = (SlotOf(driven)!.Place, SlotOf(dropped)?.Place);
        Deck.Exchange(dropped, driven);
        var target = SlotOf(driven)!;
        // A card from a list that has scrolled on, or from the grid, comes from below.
        _flying.Swap(dropped, to, driven, from ?? m_Farm.Rect.ToWorldPoint(m_Farm.Rect.Rect.Center), () =>
        {
            var suits = target.LabelImage?.indexValue >= (int)eParameterMatchCode.EXPERT;
            SoundManager.Instance?.Play(suits ? SeType.eSeType.MatchPlayerChange : SeType.eSeType.NonMatchPlayerChange);
            ConformityRateReset(false);
        }, CombinationCountSet);
        playerDetailObjPosChange(false);
    }
}
