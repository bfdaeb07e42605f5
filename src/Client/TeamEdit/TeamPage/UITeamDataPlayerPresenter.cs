/*
 * Fills one row with a player's figures and opens the player's detail on a click. SetPlayerData
 * first finds the master data and then the card, and branches into batting or pitching figures,
 * which share SetCommonData. The master and the order code stay in the row, because the click
 * needs them later. Texts and images are optional, and a row without one of them skips it.
 */
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>A row of the team's page: one player with the figures of this season.</summary>
public sealed class UITeamDataPlayerPresenter : Component
{
    public Text? orderNumText, nameText, seasonNumText, rateText, homerunOrWinText, rbiOrStruckOutText;
    public AtlasImage? orderNumImage, fieldImage;
    /// <summary>Stands in a column of its own.</summary>
    public AtlasImage? m_ConditionImage;
    public PlayerIconPresenter? playerIcon;

    public PlayerResponseEntity? master { get; private set; }
    /// <summary>
    /// INVALID for a player outside the lineup; the detail dialog receives it with the click.
    /// </summary>
    public eBattingOrderCode orderCode { get; private set; } = eBattingOrderCode.INVALID;

    /// <param name="index">The place in the lineup, -1 outside of it.</param>
    public void SetPlayerData(long playerUniqueId, bool isFielder, int index)
    {
        // The master must be set first, because SetDisplayData returns without it.
        SetMasterData(playerUniqueId, isFielder);
        SetDisplayData(playerUniqueId, isFielder, index);
    }

    public void SetMasterData(long playerUniqueId, bool isFielder)
    {
        // An id that is not found keeps the former master. SetDisplayData then finds no card
        // either, so the whole row stays as it was.
        if (Find(playerUniqueId, isFielder) is { } card)
            master = MasterDataModelUtility.GetPlayerMasterById(card.PlayerId);
    }

    public void SetDisplayData(long playerUniqueId, bool isFielder, int index)
    {
        if (master == null || Find(playerUniqueId, isFielder) is not { } card)
            return;
        playerIcon?.SetDisplayData(master, true, null, false, false, false);
        nameText?.Content = master.DisplayName3;
        if (isFielder)
            SetFielderData(card, index);
        else
            SetPitcherData(card, index);
    }

    /// <summary>
    /// Needs a master already set, as the field sprite of a player outside the lineup is taken from
    /// it.
    /// </summary>
    public void SetFielderData(TeamPlayerResponseEntity card, int index)
    {
        var result = card.PlayerResult;
        // The inner call works out the average from hits and at-bats, the outer one turns that
        // number into text.
        SetCommonData(card, GameCalculate.GetBattingAverage(GameCalculate.GetBattingAverage(result.FielderH, result.FielderAb)),
            $"{result.FielderHr}", result.FielderRbi);
        orderCode = index < 0 ? eBattingOrderCode.INVALID : ConvertToDefine.GetFielderBattingOrderCode(index);
        // Index 0 reads "1". For -1 the text becomes "0", but the next call hides it.
        orderNumText?.Content = $"{index + 1}";
        ShowOrder(index >= 0);
        // Outside the lineup the player's own field is shown; inside it, the position that the
        // formation gives to this place in the order, which may differ.
        ShowField(index < 0
            ? ConvertFromDefine.GetFieldSpriteName(master!.FieldCode)
            : ConvertFromDefine.GetFielderSpriteName(PositionOf(orderCode)));
    }

    public void SetPitcherData(TeamPlayerResponseEntity card, int index)
    {
        var result = card.PlayerResult;
        SetCommonData(card, GameCalculate.GetEarnedRunAverage(GameCalculate.GetEarnedRunAverage(result.PitcherEr, result.PitcherIp)),
            SecretNumbers.Own($"{result.PitcherW}"), result.PitcherSo);
        orderCode = index < 0 ? eBattingOrderCode.INVALID : ConvertToDefine.GetPitcherBattingOrderCode(index);
        // Pitchers show no order number even in the lineup; their place is told by the sprite that
        // belongs to the order code.
        ShowOrder(false);
        ShowField(index < 0 ? ConvertFromDefine.GetFieldSpriteName(master!.FieldCode) : ConvertFromDefine.GetPitcherSpriteName(orderCode));
    }

    /// <summary>The card's detail, in which one pages through the whole deck.</summary>
    public void OnClickButtonCallback()
    {
        if (master == null || CurrentDeck() is not { } deck)
            return;
        // This order is the order of paging: starting fielders, reserves, starting pitchers, then
        // the farm with fielders before pitchers.
        List<TeamPlayerResponseEntity> cards =
        [
            .. Cards(deck.startingFielderIdList, true), .. Cards(deck.reserveFielderIdList, true),
            .. Cards(deck.startingPitcherIdList, false),
            .. Cards(deck.FielderFarmUniquePlayerIdList, true), .. Cards(deck.PitcherFarmUniquePlayerIdList, false),
        ];
        // The starting card is found by PlayerId. FindIndex gives -1 when the player is no longer
        // in the deck, and Math.Max turns that into 0, the first card.
        UIDialogPlayerDetail.Open(new()
        {
            teamPlayerList = cards,
            curPlayerIndex = Math.Max(0, cards.FindIndex(card => card.PlayerId == master.PlayerId)),
            parts = UIDialogPlayerDetail.eParts.ForDefault,
            playerMasterId = master.PlayerId,
            IsFlickable = true,
            battingOrderCode = orderCode,
        });

        // An id without a card gives null, which OfType drops, so the list can be shorter than the
        // deck's ids.
        static IEnumerable<TeamPlayerResponseEntity> Cards(List<long> ids, bool isFielder) =>
            ids.Select(id => Find(id, isFielder)).OfType<TeamPlayerResponseEntity>();
    }

    void SetCommonData(TeamPlayerResponseEntity card, string rate, string homerunOrWin, int rbiOrStruckOut)
    {
        seasonNumText?.Content = $"{card.Season}";
        rateText?.Content = rate;
        homerunOrWinText?.Content = homerunOrWin;
        rbiOrStruckOutText?.Content = $"{rbiOrStruckOut}";
        playerIcon?.SetCondition((eCondCode)card.Cond);
        m_ConditionImage?.spriteName = ConvertFromDefine.GetConditionSpriteName((eCondCode)card.Cond) ?? "";
    }

    void ShowOrder(bool isShown)
    {
        orderNumText?.Owner.SetActive(isShown);
        orderNumImage?.Owner.SetActive(isShown);
    }

    void ShowField(string? sprite) => fieldImage?.spriteName = sprite ?? "";

    /// <summary>
    /// Falls back to DH when there is no current deck or its formation has no entry for this place
    /// in the order.
    /// </summary>
    static ePositionCode PositionOf(eBattingOrderCode order) =>
        CurrentDeck() is { } deck
        && MasterDataModelUtility.GetFormationMasterById(deck.FormationId).FormationPositionMap.TryGetValue(order, out var position)
            ? position.PositionCode
            : ePositionCode.DH;

    /// <summary>
    /// Looked up anew at each call, so a click uses the deck in use at that moment and not the one
    /// from when the row was filled.
    /// </summary>
    static TeamDeckResponseEntity? CurrentDeck() =>
        TeamDataModel.TeamDeckDictionary.TryGetValue(TeamDataModel.TeamInfo.Value.Deck.Value, out var deck) ? deck.Value : null;

    /// <summary>
    /// Searches only the collection that the flag names: a pitcher's id with isFielder set finds
    /// nothing and gives null.
    /// </summary>
    static TeamPlayerResponseEntity? Find(long playerUniqueId, bool isFielder) =>
        (isFielder ? TeamDataModel.FielderTeamPlayerCollection : TeamDataModel.PitcherTeamPlayerCollection)
            .FirstOrDefault(card => card.UniquePlayerId == playerUniqueId);
}
