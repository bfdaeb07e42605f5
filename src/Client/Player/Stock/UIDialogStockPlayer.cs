/*
 * Shows the stock in a grid, where a tap opens a card or, in release mode, chooses it. The grid
 * asks back through hooks set in OnStart: Passes filters, Look gives mark and shading, onTap takes
 * the tap. Two fields steer this: _isLumpFireMode decides what a tap means, and _selected holds
 * the chosen ids. Changes to either end in ShowSelection, which renews button, count and grid. A
 * change of the stock prunes the choice, and the answer to a group release ends the mode.
 */
using System.Collections;
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;
using eMark = Kiv.Client.Player.StockPlayerPresenter.eStockIconToggle;
using eParts = Kiv.Client.Player.UIDialogPlayerDetail.eParts;

namespace Kiv.Client.Player;

/// <summary>The cards in reserve. Several of them can be released together.</summary>
public sealed class UIDialogStockPlayer : UIDialog<UIDialogStockPlayer, UIDialogStockPlayer.UIDialogStockPlayerArgument>
{
    /// <summary>What the cards are looked through for.</summary>
    public enum eCallType { TeamData, Transfers, TradeInClub, MatchStockPlayer, Training }

    public sealed class UIDialogStockPlayerArgument : UIArgument
    {
        public eCallType callType;
        /// <summary>The place on the market that is being filled.</summary>
        public int transferSlotId;
        /// <summary>The place of the lineup for which somebody is wanted.</summary>
        public MatchSlot? matchStockPlayerSlot;
    }

    Text m_Title = null!, m_SelectedCount = null!, m_Hint = null!;
    ButtonFace m_LumpFireButton = null!, m_DecisionButton = null!;
    StockGrid m_Grid = null!;
    public CompositeToggle lumpFireBtnToggle = null!;

    /// <summary>
    /// Holds ids, which StockCards.Find turns into the current cards when they are needed, so a
    /// renewed list leaves no outdated card here. Select keeps the count within
    /// LumpFireListCountMax.
    /// </summary>
    readonly HashSet<long> _selected = [];
    bool _isLumpFireMode;

    /// <summary>Closes what was opened from the stock and asks for the team anew, for those who changed both.</summary>
    public static Action? registClearOn => UIManager.FirstOpen<UIDialogStockPlayer>() is { } open ? open.Return : null;

    protected override void OnStart()
    {
        // Without a slot, neither the title nor the filter is touched.
        if (Said.matchStockPlayerSlot is { } slot)
        {
            m_Title.Content = "適合選手一覧";
            m_Grid.Passes = card => slot.CanPassMatchSlot(card.PlayerId, -1);
        }
        // Here a card is picked for the market or for a trade, so the button that starts the
        // release mode is taken away.
        if (Said.callType is eCallType.Transfers or eCallType.TradeInClub)
        {
            m_Hint.Content = Said.callType == eCallType.Transfers ? "移籍に登録する選手を選んでください" : "トレードに出す選手を選んでください";
            m_LumpFireButton.Owner.SetActive(false);
        }
        m_Grid.onTap = OnTap;
        m_Grid.Look = Look;
        TeamDataModel.TeamStockPlayerDictionary.ObserveEachChange().Subscribe(_ => ForgetTheUnselectable()).AddTo(this);
        // Run once directly, so the release button gets its colour without waiting for a change.
        ForgetTheUnselectable();
        // The flag is false while Subscribe runs, so an answer that is replayed at that moment,
        // from an earlier release, is dropped. Later answers find it true and end the mode.
        var isNew = false;
        StockLumpFireRequestPacket.response.Where(_ => isNew).Subscribe(_ => SetLumpFireMode(false)).AddTo(this);
        isNew = true;
        StartRoutine(Guide());
    }

    /// <summary>
    /// Reached through registClearOn. It closes the dialog above this one and leaves this one open.
    /// </summary>
    void Return()
    {
        (child as UIDialog)?.Close();
        // Whoever shows a deck builds it anew from the changed roster, even if it is the same deck.
        new TeamInfoRequestPacket().Request(_ => TeamDataModel.TeamInfo.Value.Deck.OnNext(TeamDataModel.TeamInfo.Value.Deck.Value));
    }

    // ---- cards

    (eMark, bool) Look(TeamStockPlayerResponseEntity card, bool isNew)
    {
        if (_selected.Contains(card.UniquePlayerId))
            return (eMark.OnSelect, false);
        // A protected, idle card opened with TeamData shows no lock. In release mode the same card
        // gets OnProtection and is shaded, which its cell turns into Locked. With Transfers it
        // gets OnProtection without shading, so it can be told but not barred.
        var showsLock = _isLumpFireMode || Said.callType != eCallType.TeamData;
        return (StockPlayerPresenter.MarkOf(card, isNew && !_isLumpFireMode, showsLock),
            card.StockStatusCode.IsBusy() || _isLumpFireMode && card.IsProtection);
    }

    void OnTap(TeamStockPlayerResponseEntity card)
    {
        if (_isLumpFireMode)
            Select(card);
        else
            PlayerDetailDataOpen(card);
    }

    public void PlayerDetailDataOpen(TeamStockPlayerResponseEntity card)
    {
        // The detail dialog gets the grid's own list to flick through. If the card is not in it,
        // FindIndex gives -1, which Max turns into 0, the first card.
        UIDialogPlayerDetail.Open(new()
        {
            playerMasterId = card.PlayerId, UniquePlayerId = card.UniquePlayerId, teamStockPlayerList = m_Grid.Cards,
            curPlayerIndex = Math.Max(0, m_Grid.Cards.FindIndex(listed => listed.UniquePlayerId == card.UniquePlayerId)),
            IsFlickable = true, callType = Said.callType, transferSlotId = Said.transferSlotId,
            matchStockPlayerSlot = Said.matchStockPlayerSlot,
            parts = Said.callType switch
            {
                eCallType.Transfers => eParts.ForSelling,
                eCallType.TradeInClub => eParts.TradeInClub,
                _ => eParts.ForStock,
            },
        });
        // Opening the card counts as having seen it, so it stops being new.
        if (NewStockManager.Instance.HaveCheck(card.UniquePlayerId))
            NewStockManager.Instance.NewPlayerDelete(card.UniquePlayerId);
    }

    // ---- releasing several

    public void OnClickLumpFireCallback()
    {
        if (StockCards.All.Any())
            SetLumpFireMode(true);
    }

    public void OnClickLumpFireCancelCallback() => SetLumpFireMode(false);

    public void OnClickLumpFireDecisionCallback()
    {
        // The ids are looked up only now. One that is no longer in stock gives null, which OfType
        // drops.
        if (_selected.Count > 0)
            UIDialogLumpFire.Open(new()
            {
                stockPlayerDataList = [.. _selected.Select(StockCards.Find).OfType<TeamStockPlayerResponseEntity>()],
            });
    }

    void Select(TeamStockPlayerResponseEntity card)
    {
        // These are the same cards that Look shades in release mode; keep the two conditions in
        // step.
        if (!CanBeReleased(card))
            return;
        // Remove comes first and succeeds for a chosen card, so a second tap takes it out, even at
        // the limit. A card not yet chosen is added only while there is room.
        if (!_selected.Remove(card.UniquePlayerId) && _selected.Count < KivUtilityConstants.LumpFireListCountMax)
            _selected.Add(card.UniquePlayerId);
        ShowSelection();
    }

    /// <summary>The list may be renewed at any time: what is no longer free cannot stay chosen.</summary>
    void ForgetTheUnselectable()
    {
        // RemoveWhere returns how many ids went, so the grid is redrawn only if the choice has
        // changed.
        if (_selected.RemoveWhere(id => StockCards.Find(id) is not { } card || !CanBeReleased(card)) > 0)
            ShowSelection();
        m_LumpFireButton.kind = StockCards.All.Any() ? ButtonFace.Kind.Tool : ButtonFace.Kind.Grey;
    }

    static bool CanBeReleased(TeamStockPlayerResponseEntity card) => !card.IsProtection && !card.StockStatusCode.IsBusy();

    void SetLumpFireMode(bool isOn)
    {
        // The choice is cleared both on entering and on leaving, so nothing chosen carries over
        // into the next round.
        _isLumpFireMode = m_Grid.IsLocked = isOn;
        _selected.Clear();
        lumpFireBtnToggle.booleanValue = isOn;
        ShowSelection();
    }

    void ShowSelection()
    {
        m_DecisionButton.kind = _selected.Count > 0 ? ButtonFace.Kind.Red : ButtonFace.Kind.Grey;
        m_SelectedCount.Content = $"{_selected.Count}";
        m_Grid.Refresh();
    }

    // ---- the tutorial

    /// <summary>The lesson of the newly signed card begins with its picture.</summary>
    IEnumerator Guide()
    {
        // Two frames pass before a cell is looked for in the grid. With no cell, no cards or
        // another tutorial step, the routine ends without a lesson.
        yield return null;
        yield return null;
        if (!TutorialManager.IsTutorialStep(eTutorialStepCode.STEP2) || m_Grid.Cards.Count == 0
            || m_Grid.GetComponentOnlyInChildren<StockPlayerPresenter>() is not { } cell)
            yield break;
        // The condition also turns true once this dialog is gone, so it cannot stay unmet for
        // good.
        UIBarrier.instance.AddCondition("tutorial", () => this == null || !isTransiting);
        yield return new WaitWhile(() => isTransiting);
        TutorialManager.Instance?.TutorialTextProcessing(eTutorialId.Text2_3, true, new UIDialogTutorialText.Argument.Mask
        {
            MaskTransform = cell.Rect, AddMaskSize = new(17), OnMaskButton = cell.OnClick,
        });
    }
}
