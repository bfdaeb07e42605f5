/*
 * Asks with the card and the cost of its training, and sends the cancel request on confirmation.
 * Both callbacks of the request, and the branch for a card that is not in a shuffle, end in
 * CloseBoth, which closes this dialog and then tells the opener.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>Asks before a training is called off.</summary>
public sealed class UIDialogTrainingCancel : UIDialog<UIDialogTrainingCancel, UIDialogTrainingCancel.Argument>
{
    public sealed class Argument : UIArgument
    {
        public TeamStockPlayerResponseEntity stockPlayerData = new();
        /// <summary>
        /// Runs after Close in CloseBoth, whichever branch led there, so it does not prove that the
        /// training was called off.
        /// </summary>
        public Action? onCancelled;
    }

    PlayerSummaryPresenter m_Summary = null!;
    Text m_Cost = null!;

    PlayerResponseEntity Master => MasterDataModelUtility.GetPlayerMasterById(Said.stockPlayerData.PlayerId);

    protected override void OnStart()
    {
        m_Summary.SetPlayerData(Master, true, null, false, false);
        m_Cost.Content = $"<color=#1291d2>{Said.stockPlayerData.TrainingCost():#,0}</color>";
    }

    public void OnClickTrainingCancelCallback()
    {
        var name = Master.DisplayName1;
        if (Said.stockPlayerData.StockStatusCode == eStockStatusCode.ON_TRAINING_SHUFFLE)
            TrainingShuffleCancelRequestPacket.Request(Said.stockPlayerData.UniquePlayerId, _ =>
            {
                UIToast.instance.ShowToast($" {name} の特性再習得を中止しました");
                CloseBoth();
            }, _ => CloseBoth());
        else
        {
            Debug.LogError("トレーニング内容が登録されていません");
            CloseBoth();
        }
    }

    void CloseBoth()
    {
        // If the dialog has gone while the request was under way, onCancelled is left out as well.
        if (this == null)
            return;
        Close();
        Said.onCancelled?.Invoke();
    }
}
