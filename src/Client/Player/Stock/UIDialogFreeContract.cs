/*
 * Shows one card with what its release returns, and sends the release request on confirmation. The
 * toast, the closing and CloseAfterChange wait for the answer.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>Asks before one card is released.</summary>
public sealed class UIDialogFreeContract : UIDialog<UIDialogFreeContract, UIDialogFreeContract.Argument>
{
    public sealed class Argument : UIArgument
    {
        public TeamStockPlayerResponseEntity stockPlayerData = new();
    }

    public PlayerSummaryPresenter playerPresenter = null!;
    public Text priceGoldText = null!, priceTpText = null!;

    TeamStockPlayerResponseEntity Card => Said.stockPlayerData;
    PlayerResponseEntity Master => MasterDataModelUtility.GetPlayerMasterById(Card.PlayerId);

    protected override void OnStart()
    {
        playerPresenter.SetPlayerData(Master, true, null, false, false);
        ReleaseReturns.Show([Card], priceGoldText, priceTpText);
    }

    public void OnFreeConstractCallback()
    {
        // Taken before the request goes out, so the callback needs neither the dialog nor the card
        // for its text.
        var name = Master.DisplayName3;
        StockFireRequestPacket.Request(Card.UniquePlayerId, _ =>
        {
            UIToast.instance.ShowToast($" {name} が引退しました");
            // The dialog may be gone by the time the answer comes; CloseAfterChange runs even
            // then.
            if (this != null)
                Close();
            ForStockPresenter.CloseAfterChange();
        });
    }
}
