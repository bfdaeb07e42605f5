/*
 * Shows one training place and follows it until the training ends. SetTrainingData receives each
 * new state, keeps the card, and from it sets the look, the countdown and, if another card moved
 * in, the icon. When the countdown ends, Finish chooses the look again from the kept card, then
 * tells the player and the watchers of TrainingEndIcon.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>One of the places in which cards train.</summary>
public sealed class UITrainingItem : Component
{
    /// <summary>
    /// ShowLook casts these to the toggle's index, so their order must match the toggle's states.
    /// </summary>
    enum Look { Free, Shuffle, Strengthen, Wakeup, Finished }

    public PlayerIconPresenter playerIcon = null!;
    public TrainingCountdown countdown = null!;
    public UIAnimation playerIconAnim = null!;
    public CompositeToggle m_Look = null!;

    TeamStockPlayerResponseEntity? _trainingPlayer;

    public void SetTrainingData(TeamStockPlayerResponseEntity card)
    {
        // Compared before the field is overwritten. The first card differs from null, and a card
        // that returns after the place was empty counts as another one too, so both animate.
        var isOther = card.UniquePlayerId != _trainingPlayer?.UniquePlayerId;
        _trainingPlayer = card;
        ShowLook();
        countdown.SetPlayerData(card.UniquePlayerId > 0 ? card : null);
        if (card.UniquePlayerId <= 0 || !isOther)
            return;
        playerIcon.SetDisplayData(MasterDataModelUtility.GetPlayerMasterById(card.PlayerId), true, null, false, false, false);
        playerIconAnim.Show();
    }

    public void OnClickTrainingPlayerIcon()
    {
        if (_trainingPlayer is { UniquePlayerId: > 0 and var id })
            TrainingVisit.Begin(id);
    }

    protected override void OnStart() => countdown.onEnd = Finish;

    void Finish()
    {
        ShowLook();
        var name = MasterDataModelUtility.GetPlayerMasterById(_trainingPlayer!.PlayerId).DisplayName1;
        UIToast.instance.ShowToast($"{name} の特性を再習得しました。");
        // Its watchers hear of it even if another training has finished before.
        TeamDataModel.TrainingEndIcon.OnNext(true);
    }

    /// <summary>
    /// The order of the arms matters: an empty place has no training to judge, and a finished card
    /// may still carry a training status that would otherwise win.
    /// </summary>
    void ShowLook() => m_Look.indexValue = (int)(_trainingPlayer switch
    {
        not { UniquePlayerId: > 0 } => Look.Free,
        var card when card.IsTrainingOver() => Look.Finished,
        { StockStatusCode: eStockStatusCode.ON_TRAINING_SHUFFLE } => Look.Shuffle,
        { StockStatusCode: eStockStatusCode.ON_TRAINING_STRENGTHEN } => Look.Strengthen,
        _ => Look.Wakeup,
    });
}
