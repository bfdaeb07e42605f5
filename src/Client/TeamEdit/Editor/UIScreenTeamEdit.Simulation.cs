/*
 * Turns a trial mode on and off, in which stock cards join the farm lists and can be lined up, and
 * finds cards that suit a chosen place. SimulationEditMode flips simulationModeFlg and rebuilds
 * the lists; while the flag is set, TeamDataChangeRequest sends nothing. The search filters the
 * farm through ShowOnFarm during a trial and opens the stock dialog otherwise. Changes to the
 * lists are followed by FormationReset, which draws them.
 */
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>Trying out cards of the stock and other seasons, without saving anything; and the cards that suit a place.</summary>
public sealed partial class UIScreenTeamEdit
{
    public CompositeToggle simulationModeBtnToggle = null!;

    /// <summary>What is seen only while one tries out.</summary>
    List<SceneObject> m_SimulationLooks = [];

    // For which side the farm shows only cards that suit a place.
    bool _fieldersFit, _pitchersFit;

    public bool simulationModeFlg { get; private set; }

    bool IsFittingList => simulationModeFlg && (IsPitcherSide ? _pitchersFit : _fieldersFit);

    public void OnClickSimulationEditMode()
    {
        _drag.PlayerChangeCancel();
        // On the way in, unsaved changes are settled while the flag is still off, since with it on
        // a save request returns at once.
        if (simulationModeFlg)
            UIDialogSimulationModeCaution.Open(new() { closeCallBack = SimulationEditMode });
        else
            TeamDataChangeRequestCheck(SimulationEditMode);
    }

    /// <summary>Leaving throws away all that was tried out.</summary>
    void SimulationEditMode()
    {
        simulationModeFlg = !simulationModeFlg;
        simulationModeBtnToggle.booleanValue = simulationModeFlg;
        m_SimulationLooks.ForEach(look => look.SetActive(simulationModeFlg));
        (_fieldersFit, _pitchersFit) = (false, false);
        m_Grid.OnClickFarmExpansionClose();
        Model.SimulationInit();
        if (simulationModeFlg)
        {
            TeamDataModel.OverWriteEditTeamStockPlayer();
            // The lineup stays, and each farm gets the stock cards of its kind behind its own: 12
            // fielders and 30 in stock make a list of 42.
            Model.TeamDataSave(
                Deck.AllIdList, [.. Deck.FarmFielderIdList, .. StockIds(false)], [.. Deck.FarmPitcherIdList, .. StockIds(true)]);
        }
        deckChangeBtn.SetActive(!simulationModeFlg && argument is not Argument { DeckNotChange: true });
        FormationReset(false);
    }

    /// <summary>
    /// The two == read from the left: first whether the card is a pitcher, then whether that equals
    /// isPitcher, so false yields the fielders.
    /// </summary>
    static IEnumerable<long> StockIds(bool isPitcher) => TeamDataModel.SimulationTeamStockPlayerCollection
        .Where(player => MasterDataModelUtility.GetPlayerMasterById(player.PlayerId).FieldCode == eFieldCode.PITCHER == isPitcher)
        .Select(player => player.UniquePlayerId);

    // ---- the stock

    public void OnStockBtnClickCallback()
    {
        _drag.PlayerChangeCancel();
        if (simulationModeFlg)
            m_Grid.Open(Farm);
        else
            TeamDataChangeRequestCheck(() => UIDialogStockPlayer.Open(new() { callType = UIDialogStockPlayer.eCallType.TeamData }));
    }

    // ---- cards that suit the chosen place

    void ShowFittingButtons()
    {
        // A chosen farm card has no _selectedSlot and the bench asks for no fit, so neither can
        // start a search. A filtered farm then offers the button that shows all again.
        var canSearch = _selectedSlot is { } slot && !IsBench(slot);
        matchStockPlayerBtnAnim.SetActive(canSearch);
        simulationMatchPlayerOffBtnAnim.SetActive(!canSearch && IsFittingList);
    }

    public void OnMatchStockPlayerBtnClickCallback()
    {
        if (_selectedSlot is not { } slot)
            return;
        // Copied before the reset below, which clears _selectedSlot.
        var wanted = new MatchSlot(slot.BattingOrderCode, slot.PositionCode);
        if (!simulationModeFlg)
        {
            TeamDataChangeRequestCheck(() => UIDialogStockPlayer.Open(
                new() { callType = UIDialogStockPlayer.eCallType.MatchStockPlayer, matchStockPlayerSlot = wanted }));
            return;
        }
        ShowOnFarm(IsPitcherSide, card => wanted.CanPassMatchSlot(card.Master.PlayerId, -1), true);
        FormationReset(false);
        m_Grid.Open(Farm);
    }

    public void OnSimulationMatchPlayerOffBtnClickCallback()
    {
        ShowOnFarm(IsPitcherSide, _ => true, false);
        FormationReset(false);
    }

    /// <summary>Fills one side's farm with those cards of roster and stock that are not in the lineup.</summary>
    void ShowOnFarm(bool isPitcher, Func<LineupCard, bool> isWanted, bool isFittingList)
    {
        (isPitcher ? ref _pitchersFit : ref _fieldersFit) = isFittingList;
        // Picked from _cards and not from the present farm, so a filter that left 5 of 40 can be
        // undone by a call that accepts every card. The lineup's cards are left out, or they would
        // stand in both lists.
        List<long> farm = [.. _cards.Values
            .Where(card => card.IsPitcher == isPitcher && !Deck.AllIdList.Contains(card.Player.UniquePlayerId) && isWanted(card))
            .Select(card => card.Player.UniquePlayerId)];
        Model.TeamDataSave(Deck.AllIdList, isPitcher ? Deck.FarmFielderIdList : farm, isPitcher ? farm : Deck.FarmPitcherIdList);
    }

    // ---- the card's detail

    public void OnSelectPlayerMoreDetailCallback()
    {
        if (CardOf(_selectedId) is not { } card)
            return;
        var code = _selectedSlot?.BattingOrderCode ?? eBattingOrderCode.INVALID;
        _drag.PlayerChangeCancel();
        // Empty places have no card and drop out, so the index is looked up in this list and not
        // taken from the slot.
        var players = GetTeamPlayerList();
        UIDialogPlayerDetail.Open(new()
        {
            playerMasterId = card.Master.PlayerId,
            teamPlayerList = players,
            curPlayerIndex = players.IndexOf(card.Player),
            parts = UIDialogPlayerDetail.eParts.ForDefault,
            battingOrderCode = code,
            IsFlickable = true,
            isSimulationMode = simulationModeFlg,
            actionChangeSeasonCallback = simulationModeFlg ? SeasonChangeCallback : null,
            actionDialogCloseCallback = simulationModeFlg ? PlayerDetailDialogCloseCallback : null,
        });
    }

    /// <summary>This side's lineup, then its farm.</summary>
    List<TeamPlayerResponseEntity> GetTeamPlayerList() =>
    [
        .. LineupSlots.OrderBy(slot => slot.BattingOrderCode).Select(slot => slot.UniquePlayerId).Concat(Farm)
            .Select(CardOf).OfType<LineupCard>().Select(card => card.Player),
    ];

    /// <summary>
    /// ShowCard binds a slot again when its card differs from the entry in _cards, hence the new
    /// entry before RefreshCards. The id must be in _cards, or the lookup throws.
    /// </summary>
    void SeasonChangeCallback(int season, long playerUniqueId)
    {
        TeamDataModel.SimulationChangeSeason(playerUniqueId, season);
        var card = _cards[playerUniqueId];
        _cards[playerUniqueId] = new(card.Player, card.Master, card.IsStock);
        RefreshCards();
        if (_selectedId == playerUniqueId)
            selectCardDataDetail.SelectPlayerDataSet(_cards[playerUniqueId]);
    }

    /// <summary>
    /// Rate and combinations wait for the dialog to close; a season change before that redraws just
    /// the cards.
    /// </summary>
    void PlayerDetailDialogCloseCallback()
    {
        ConformityRateReset(false);
        CombinationCountSet();
    }
}
