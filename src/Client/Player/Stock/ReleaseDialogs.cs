/*
 * Holds the two dialogs that confirm a release, for one card or for several, and the helper that
 * writes the returns into their texts. Each dialog shows its cards and their total in OnStart, and
 * sends its request when confirmed. The single release then also closes the dialogs beneath it
 * through CloseAfterChange, while the joint one closes just itself.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>What a card's release brings, in the colours of its currencies.</summary>
public static class ReleaseReturns
{
    public static void Show(IReadOnlyCollection<TeamStockPlayerResponseEntity> cards, Text gold, Text trainingPoints)
    {
        // The gold is the sum of the master prices. The format groups thousands, so 12000 shows as
        // 12,000, and an empty collection shows 0.
        gold.Content = $"<color=#E6B905>{cards.Sum(card => MasterDataModelUtility.GetPlayerMasterById(card.PlayerId).Price):#,0}</color>";
        // Sell depends on the card's rarity and skills. A card without a row in the training table
        // adds 0.
        trainingPoints.Content = $"<color=#1291d2>{cards.Sum(card => card.TrainingItem().Sell):#,0}</color>";
    }
}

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
        // The name is read before the request is sent, so the toast does not need the dialog when
        // the reply comes.
        var name = Master.DisplayName3;
        new StockFireRequestPacket(Card.UniquePlayerId).Request(_ =>
        {
            UIToast.instance.ShowToast($" {name} が引退しました");
            // The dialog may be gone by the time of the reply, but the dialogs beneath still show
            // the released card.
            if (this != null)
                Close();
            ForStockPresenter.CloseAfterChange();
        });
    }
}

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
            var cell = stockIconTemplate.Clone(m_Cards);
            cell.Owner.SetActive(true);
            cell.SetStockPlayerData(card, StockPlayerPresenter.eStockIconToggle.None, false);
            // The lambda keeps the card of its own turn of the loop, so each cell opens its own
            // detail.
            cell.onClick = () => OpenDetail(card);
        }
        ReleaseReturns.Show(Cards, priceGoldText, priceTpText);
    }

    /// <summary>
    /// The ids are collected at the moment of the tap, from the same list that OnStart showed.
    /// </summary>
    public void OnLumpFireCallback() => new StockLumpFireRequestPacket(Cards.ConvertAll(card => card.UniquePlayerId)).Request(_ =>
    {
        UIToast.instance.ShowToast("選手が引退しました。");
        if (this != null)
            Close();
    });

    /// <summary>
    /// The list and the card's index go along, so that the player can flick through the cards about
    /// to be released.
    /// </summary>
    void OpenDetail(TeamStockPlayerResponseEntity card) => UIDialogPlayerDetail.Open(new()
    {
        playerMasterId = card.PlayerId, UniquePlayerId = card.UniquePlayerId, teamStockPlayerList = Cards, curPlayerIndex = Cards.IndexOf(card),
        IsFlickable = true, parts = UIDialogPlayerDetail.eParts.ForStock, isConfirming = true,
    });
}
