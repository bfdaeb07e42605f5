using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>What a tap on a card in training leads to, wherever that card is shown.</summary>
public static class TrainingVisit
{
    /// <summary>The clock counts whole seconds.</summary>
    public static bool IsTrainingOver(this TeamStockPlayerResponseEntity card) =>
        (card.TrainingEndDateTime - ApiTimeUtil.Now).TotalSeconds < 1;

    /// <summary>Brings home who has finished; who still trains is shown, and can be called off there.</summary>
    public static void Begin(long uniquePlayerId)
    {
        // What the tap was meant for may be long over.
        if (StockCards.Find(uniquePlayerId) is not { } card || !card.StockStatusCode.IsTraining())
            return;
        if (!card.IsTrainingOver())
            UIDialogPlayerTrainingDetail.Open(
                new() { stockPlayerData = card, parts = UIDialogPlayerTrainingDetail.eParts.ForTrainingCancel });
        else if (card.StockStatusCode == eStockStatusCode.ON_TRAINING_SHUFFLE)
            TrainingShuffleCompleteRequestPacket.Request(uniquePlayerId,
                _ => UIDialogPlayerEndShuffleDetail.Open(new() { UniquePlayerId = uniquePlayerId }));
    }
}
