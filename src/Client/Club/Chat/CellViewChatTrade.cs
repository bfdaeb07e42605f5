/*
 * Shows a card offered for trade with its price and remaining time, and lets the player buy it,
 * withdraw it or look at its details. SetEntity first clears what the previous message left
 * running, then starts a countdown whose ticks refresh both the time and the colour of the buy
 * button. Buying and withdrawing each send the offer's SequenceId and finish in End, which folds
 * the cell and shows a toast.
 */
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Shop;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>A card that a member offers. It can be bought until its time has run out.</summary>
public sealed class CellViewChatTrade : CellViewClanChat
{
    PlayerSummaryPresenter m_PlayerSummary = null!;
    PlayerIconPresenter m_PlayerIcon = null!;
    Text m_TextTimeLimit = null!, m_TextPrice = null!;
    Countdown m_Countdown = null!;
    ButtonFace m_Buy = null!;

    ClubTradeEntity? _trade;

    public override void SetEntity(ClubChatMessageResponseEntity? message)
    {
        // Done before any check, so that it also happens when the cell leaves the view. A reused
        // cell could otherwise still be folded to height 0, or go on folding over its next
        // message.
        StopShrinking();
        m_Countdown.Clear();
        base.SetEntity(message);
        if (!IsShown || message is null || (_trade = ClanDataModel.ReadData<ClubTradeEntity>(message)) is not { } trade)
            return;
        var card = MasterDataModelUtility.GetPlayerMasterById(trade.playerId);
        m_PlayerSummary.SetPlayerData(card, IsMine(message), null, false, false);
        m_PlayerIcon.SetDisplayData(card, IsMine(message), null, false, false, false);
        m_TextPrice.Content = $":UI_icon_gold: {trade.price:#,0}";
        // Both handlers are set before SetObservable, so they are in place when the first value
        // arrives.
        m_Countdown.onUpdate = left =>
        {
            m_TextTimeLimit.Content = ClubTime.Text(left);
            // Grey is only a look here: a click still reaches OnClickPurchase, which tells the
            // reason.
            m_Buy.ShowAs(IsDisableTrade(out _) ? ButtonFace.Kind.Grey : ButtonFace.Kind.Yellow);
        };
        // The check of the trade messages waits until the fold has finished, so the list does not
        // change in the middle of the movement.
        m_Countdown.onEnd = () => Shrink(ClanDataModel.TradeMessageAvailableCheck);
        // Time left is the limit minus the current UTC time, worked out anew for each value of the
        // clock: a limit of 12:00:00 at 11:58:30 leaves 1:30.
        m_Countdown.SetObservable(ApiTimeUtil.UtcNow.Select(now => ApiTimeUtil.ToDateTime(trade.limitTime) - now));
    }

    protected override string GetMessage() => $"{ConvertFromDefine.GetName(entity!.TeamName, entity.TeamId)}\nトレードを開始しました";

    /// <summary>Why the player may not buy now.</summary>
    static bool IsDisableTrade(out string toastWord)
    {
        toastWord = "";
        if (ClubTime.TradeIsLocked)
            toastWord = ClubTime.TradeLockText;
        // Tested last, so its text replaces the lock text when both reasons hold.
        if (ClanDataModel.clubMemberStatus.Value.TradeRemainCount <= 0)
            toastWord = "1シーズンにトレードできる回数が上限に達しています";
        return toastWord != "";
    }

    public void OnClickPurchase()
    {
        // Asked again at the click, because the status may have changed since the last tick.
        if (IsDisableTrade(out var reason))
            UIToast.instance.ShowToast(reason);
        else if (_trade is { } trade && entity is { } offer)
            UIDialogSignTrade.Open(new()
            {
                Title = "選手トレード", Description = "選手を獲得しますか？", OkText = "獲得", price = trade.price,
                remining = ClanDataModel.clubMemberStatus.Value.TradeRemainCount,
                player = MasterDataModelUtility.GetPlayerMasterById(trade.playerId),
                OnClickOk = () => Buy(offer),
            });
    }

    /// <summary>
    /// Takes the offer as a parameter instead of reading entity, which may have changed by the time
    /// the answer arrives.
    /// </summary>
    void Buy(ClubChatMessageResponseEntity offer) => ClubTradeCompleteRequestPacket.Request(offer.SequenceId, answer =>
    {
        NewStockManager.Instance.NewPlayerAdd(answer.UniquePlayerId);
        End(offer, "選手を獲得しました");
    });

    public void OnClickDrop()
    {
        if (entity is { } offer)
            ClubTradeCancelRequestPacket.Request(offer.SequenceId, _ =>
            {
                End(offer, "トレードを取り下げました");
                new StockInfoRequestPacket().Request();
            });
    }

    /// <summary>By then the list may show another message in this cell.</summary>
    void End(ClubChatMessageResponseEntity offer, string text)
    {
        // Folds only if the cell still exists, still holds this offer and is in view. The toast
        // comes in every case, since the trade itself has gone through.
        if (this != null && entity == offer && IsShown)
            Shrink();
        UIToast.instance.ShowToast(text);
    }

    public void OnClickDetail()
    {
        if (_trade is { } trade && entity is { } offer)
            UIDialogPlayerDetail.Open(new()
            {
                playerMasterId = trade.playerId, UniquePlayerId = trade.uniquePlayerId, skillIdList = trade.skillIdList,
                combinationIdList = trade.combinationIdList, teamId = offer.TeamId, parts = UIDialogPlayerDetail.eParts.TradeDetailInClub,
            });
    }
}
