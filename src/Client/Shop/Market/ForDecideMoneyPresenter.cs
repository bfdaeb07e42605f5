/*
 * Lets the player set a price for a card and sends it either to the transfer market or to the
 * club's trade. Initialize takes the card, slot and unique id from the param, sets up the price
 * control and colours the button. The tap handler checks the same conditions again and answers a
 * refusal with a toast. A club offer is sent at once, a market entry only after a confirming
 * dialog. Both then request the stock anew and close.
 */
using Kiv.Client.Club;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>Puts a card on the market, or offers it to the club, at a price.</summary>
public sealed class ForDecideMoneyPresenter : PlayerDetailContentsPresenter
{
    SetPricePresenter m_Price = null!;
    Text m_Title = null!, m_ButtonText = null!;
    ButtonFace m_SellButton = null!;

    int _slotId;
    long _uniquePlayerId;

    /// <summary>
    /// Either side can forbid it: the master for every copy of the card, the stock entry for this
    /// one. Without a stock entry only the master decides.
    /// </summary>
    bool IsUntradable => playerMaster.IsDisableTrading || stockPlayerData is { IsDisableTrading: true };

    public override bool IsTargetParts(UIDialogPlayerDetail.eParts p) =>
        p is UIDialogPlayerDetail.eParts.ForSelling or UIDialogPlayerDetail.eParts.TradeInClub;

    public override void Initialize(PlayerDetailContentsCreate.CreateParam param)
    {
        (parts, playerMaster, stockPlayerData) = (param.parts, param.master, param.stockPlayerData);
        (_slotId, _uniquePlayerId) = (param.transferSlotId, param.uniquePlayerId);
        m_Price.Initialize(playerMaster.CardRarityCode, param.transferPrice, parts, param.isForExpire);
        var isMarket = parts == UIDialogPlayerDetail.eParts.ForSelling;
        m_Title.Content = isMarket ? "移籍金" : "トレード価格";
        m_ButtonText.Content = isMarket ? ":UI_icon_transfer: 移籍に登録" : ":UI_icon_transfer: トレードに出す";
        m_SellButton.kind = IsUntradable || SellingOrTradingCheck() ? ButtonFace.Kind.Grey : ButtonFace.Kind.Yellow;
    }

    public void OnSellingClickCallback()
    {
        if (IsUntradable)
            UIToast.instance.ShowToast("トレード、移籍はできません");
        else if (SellingOrTradingCheck())
            UIToast.instance.ShowToast($"すでに{stockPlayerData!.StockStatusCode.BusyWith()}登録中です");
        else if (parts == UIDialogPlayerDetail.eParts.TradeInClub)
            OfferToClub(m_Price.price);
        else
            UIDialogSignTrade.Open(new()
            {
                Title = "移籍登録確認", Description = "選手を登録しますか？", OkText = "移籍", price = m_Price.price, priceText = "移籍金",
                isRemainingDisplay = false, player = playerMaster, OnClickOk = () => Sell(m_Price.price),
            });
    }

    void OfferToClub(int price)
    {
        // The lock is read at the tap and has no part in the button's colour, so a yellow button
        // can still end here.
        if (ClubTime.TradeIsLocked)
        {
            UIToast.instance.ShowToast(ClubTime.TradeLockText);
            return;
        }
        ClubTradeStartRequestPacket.Request(_uniquePlayerId, price, _ =>
        {
            UIToast.instance.ShowToast("トレードを開始しました");
            new StockInfoRequestPacket().Request();
            OnCancelCallback(true);
        });
    }

    void Sell(int price) => TransferEntryRequestPacket.Request(_slotId, _uniquePlayerId, price, _ =>
    {
        new StockInfoRequestPacket().Request();
        OnCancelCallback(true);
        // UITransfers subscribes to this and redraws its slots.
        TransferDataModel.IsChangeUI.OnNext(Unit.Default);
    });
}
