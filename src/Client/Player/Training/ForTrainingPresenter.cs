/*
 * Offers release and skill shuffle for a card shown with the ForTraining parts. Initialize colours
 * the two buttons from the state at that time. OnClickTrainingButtonCallback looks the card up
 * again and repeats the checks, so a tap follows the current stock, and a refusal is told in a
 * toast.
 */
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>What can be done with a card that was opened from the training page.</summary>
public sealed class ForTrainingPresenter : PlayerDetailContentsPresenter
{
    /// <summary>
    /// The callback casts its index to this type, so the order must match what the buttons pass: 0
    /// releases, 1 shuffles.
    /// </summary>
    public enum eTrainingType { FREE_CONTRACT, SHUFFLE, STRENGTHEN }

    public ButtonFace m_FreeContract = null!, m_Shuffle = null!;

    public override bool IsTargetParts(UIDialogPlayerDetail.eParts p) => p == UIDialogPlayerDetail.eParts.ForTraining;

    public override void Initialize(PlayerDetailContentsCreate.CreateParam param)
    {
        (playerMaster, stockPlayerData) = (param.master, param.stockPlayerData);
        // Being on sale or in a trade bars both buttons; protection bars only the release, and
        // full training places bar only the shuffle.
        m_FreeContract.kind = SellingOrTradingCheck() || stockPlayerData?.IsProtection == true ? ButtonFace.Kind.Grey : ButtonFace.Kind.Red;
        m_Shuffle.kind = SellingOrTradingCheck() || StockCards.TrainingCount >= KivUtilityConstants.TrainingPlayerCount
            ? ButtonFace.Kind.Grey
            : ButtonFace.Kind.Yellow;
    }

    public void OnClickTrainingButtonCallback(int index)
    {
        // The card may have changed or left the stock since Initialize; if it is not found, the
        // tap does nothing.
        stockPlayerData = StockCards.Find(stockPlayerData?.UniquePlayerId ?? -1);
        if (stockPlayerData is not { } card)
            return;
        var type = (eTrainingType)index;
        if (SellingOrTradingCheck())
            UIToast.instance.ShowToast(
                card.StockStatusCode.BusyWith() + (type == eTrainingType.FREE_CONTRACT ? "中のため、引退できません" : "中のため、トレーニングできません"));
        else if (type == eTrainingType.FREE_CONTRACT && card.IsProtection)
            UIToast.instance.ShowToast("保護中のため、引退できません");
        else if (type == eTrainingType.FREE_CONTRACT)
            UIDialogFreeContract.Open(new() { stockPlayerData = card });
        else if (type == eTrainingType.SHUFFLE && StockCards.TrainingCount >= KivUtilityConstants.TrainingPlayerCount)
            UIToast.instance.ShowToast("トレーニング枠が埋まっています。");
        else if (type == eTrainingType.SHUFFLE)
            UIDialogPlayerTrainingDetail.Open(new() { stockPlayerData = card });
    }
}
