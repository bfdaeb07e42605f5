/*
 * Shows the state and price of a card that stands on the market, and offers ways on when its time
 * has run out. The part given to Initialize decides between the two: ForExpire brings up the
 * selling choices, ForTransfer the plain close. Both ways on close this detail before they open
 * the next dialog, and hand over the slot id so that the same slot is used again.
 */
using Kiv.Client.Player;

namespace Kiv.Client.Shop;

/// <summary>Tells how a card stands on the market. One that found nobody can be offered again.</summary>
public sealed class ForTransferPresenter : PlayerDetailContentsPresenter
{
    Text m_Title = null!, m_PriceText = null!;
    SceneObject m_Close = null!, m_Again = null!;
    ButtonFace m_SellButton = null!;

    int _price, _slotId;

    public override bool IsTargetParts(UIDialogPlayerDetail.eParts p) =>
        p is UIDialogPlayerDetail.eParts.ForTransfer or UIDialogPlayerDetail.eParts.ForExpire;

    public override void Initialize(PlayerDetailContentsCreate.CreateParam param)
    {
        (parts, playerMaster, stockPlayerData) = (param.parts, param.master, param.stockPlayerData);
        (_price, _slotId) = (param.transferPrice, param.transferSlotId);
        m_Title.Content = param.transferText ?? "";
        m_PriceText.Content = $":UI_icon_gold: {_price:#,0}";
        var isExpired = parts == UIDialogPlayerDetail.eParts.ForExpire;
        // The two objects exclude each other, so exactly one of them is switched on.
        m_Close.SetActive(!isExpired);
        m_Again.SetActive(isExpired);
        m_SellButton.kind = playerMaster.IsDisableTrading ? ButtonFace.Kind.Grey : ButtonFace.Kind.Yellow;
    }

    public void OnOkCallback() => OnCancelCallback(true);

    /// <summary>Another card takes the place.</summary>
    public void OnGoStockCallback()
    {
        OnCancelCallback(false);
        UIDialogStockPlayer.Open(new() { callType = UIDialogStockPlayer.eCallType.Transfers, transferSlotId = _slotId });
    }

    public void OnSellingCallback()
    {
        if (playerMaster.IsDisableTrading || stockPlayerData is not { } card)
        {
            UIToast.instance.ShowToast("トレード、移籍はできません");
            return;
        }
        OnCancelCallback(false);
        // The old price travels with isForExpire, which makes SetPricePresenter start its slider
        // there and not at the highest price allowed.
        UIDialogPlayerDetail.Open(new()
        {
            parts = UIDialogPlayerDetail.eParts.ForSelling, playerMasterId = card.PlayerId, teamStockPlayerList = [card],
            UniquePlayerId = card.UniquePlayerId, transferSlotId = _slotId, transferPrice = _price, isForExpire = true,
        });
    }
}
