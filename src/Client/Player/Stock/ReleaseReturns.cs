using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>What a card's release brings, in the colours of its currencies.</summary>
public static class ReleaseReturns
{
    public static void Show(IReadOnlyCollection<TeamStockPlayerResponseEntity> cards, Text gold, Text trainingPoints)
    {
        gold.Content = $"<color=#E6B905>{cards.Sum(card => MasterDataModelUtility.GetPlayerMasterById(card.PlayerId).Price):#,0}</color>";
        trainingPoints.Content = $"<color=#1291d2>{cards.Sum(card => card.TrainingItem().Sell):#,0}</color>";
    }
}
