/*
 * Shows a market offer with its price and buys it after a confirming dialog. Initialize copies the
 * price, team, slot and unique id out of the param, and Buy sends the three ids to name the offer.
 * A successful signing reloads the stock, closes the detail and has the market page redrawn. An
 * offer that is already gone triggers a refresh of the market instead.
 */
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>Buys a card that somebody offers on the market.</summary>
public sealed class ForGetTransferPresenter : PlayerDetailContentsPresenter
{
    PlayerHaveCheck m_HaveCheck = null!;
    Text m_PriceText = null!;
    ButtonFace m_BuyButton = null!;

    int _price, _teamId, _slotId;
    long _uniquePlayerId;

    /// <summary>
    /// Worked out at each read, so a tap goes by the latest count and not by the button's colour. A
    /// limit of 5 with 3 signings leaves 2; before the first answer both are 0, and buying is
    /// refused.
    /// </summary>
    static int Remaining => TransferDataModel.SignLimit.Value - TransferDataModel.Count.Value;

    public override bool IsTargetParts(UIDialogPlayerDetail.eParts p) => p == UIDialogPlayerDetail.eParts.ForBuying;

    public override void Initialize(PlayerDetailContentsCreate.CreateParam param)
    {
        playerMaster = param.master;
        (_price, _teamId, _slotId, _uniquePlayerId) =
            (param.transferPrice, param.transferTeamId, param.transferSlotId, param.uniquePlayerId);
        m_HaveCheck.ResetData(playerMaster);
        m_PriceText.Content = $":UI_icon_gold: {_price:#,0}";
        m_BuyButton.kind = Remaining <= 0 ? ButtonFace.Kind.Grey : ButtonFace.Kind.Yellow;
    }

    public void OnBuyingClickCallback()
    {
        if (Remaining <= 0)
            UIToast.instance.ShowToast("1シーズンの移籍回数が上限に達しています");
        else
            UIDialogSignTrade.Open(new()
            {
                Title = "獲得選手確認", Description = "選手を獲得しますか？", OkText = "獲得", price = _price, remining = Remaining, player = playerMaster,
                OnClickOk = Buy,
            });
    }

    /// <summary>The card comes with the next look at the stock.</summary>
    void Buy() => TransferSignRequestPacket.Request(_teamId, _slotId, _uniquePlayerId, answer =>
    {
        UIToast.instance.ShowToast("選手を獲得しました");
        // The id comes with the signing's answer, but is passed on only once the stock request has
        // been answered too.
        new StockInfoRequestPacket().Request(_ => NewStockManager.Instance.NewPlayerAdd(answer.TeamStockPlayer.UniquePlayerId));
        OnCancelCallback(true);
        TransferDataModel.IsChangeUI.OnNext(Unit.Default);
    }, error =>
    {
        // Somebody was faster, or the list is a new one: the page behind shows it.
        if ((eKivApiErrorCode)error.StatusCode is eKivApiErrorCode.TRANSFER_SOLD_OUT or eKivApiErrorCode.TRANSFER_PLAYER_NOT_FOUND)
            UITransfers.RefreshSoon.Trigger();
    });
}
