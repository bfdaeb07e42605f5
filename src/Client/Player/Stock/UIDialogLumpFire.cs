/*
 * Shows the chosen cards as cells, with what their release returns, and sends one request with all
 * their ids on confirmation. The opener's list serves the cells, the request and the detail dialog
 * alike.
 */
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>Asks before several cards are released together.</summary>
public sealed class UIDialogLumpFire : UIDialog<UIDialogLumpFire, UIDialogLumpFire.Argument>
{
    public sealed class Argument : UIArgument
    {
        public List<TeamStockPlayerResponseEntity> stockPlayerDataList = [];
    }

    public Text priceGoldText = null!, priceTpText = null!;
    public StockPlayerPresenter stockIconTemplate = null!;
    public SceneObject m_Cards = null!;

    List<TeamStockPlayerResponseEntity> Cards => Said.stockPlayerDataList;

    protected override void OnStart()
    {
        foreach (var card in Cards)
        {
            // The copy is switched on explicitly, so the template itself can stay inactive.
            var cell = stockIconTemplate.Clone(m_Cards);
            cell.Owner.SetActive(true);
            cell.SetStockPlayerData(card, StockPlayerPresenter.eStockIconToggle.None, false);
            // The loop variable is a new one in each round, so each cell opens its own card.
            cell.onClick = () => OpenDetail(card);
        }
        ReleaseReturns.Show(Cards, priceGoldText, priceTpText);
    }

    public void OnLumpFireCallback() => StockLumpFireRequestPacket.Request(Cards.ConvertAll(card => card.UniquePlayerId), _ =>
    {
        UIToast.instance.ShowToast("選手が引退しました。");
        if (this != null)
            Close();
    });

    /// <summary>
    /// The tapped card comes from Cards itself, so IndexOf finds it and flicking starts there.
    /// </summary>
    void OpenDetail(TeamStockPlayerResponseEntity card) => UIDialogPlayerDetail.Open(new()
    {
        playerMasterId = card.PlayerId, UniquePlayerId = card.UniquePlayerId, teamStockPlayerList = Cards,
        curPlayerIndex = Cards.IndexOf(card), IsFlickable = true, parts = UIDialogPlayerDetail.eParts.ForStock, isConfirming = true,
    });
}
