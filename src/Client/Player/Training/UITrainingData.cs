using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The training page: two places, and the cards that could take them.</summary>
public sealed class UITrainingData : Component
{
    public StockGrid m_Grid = null!;
    public List<UITrainingItem> trainingPlayerList = [];
    public Text textTrainingPoint = null!;

    protected override void OnStart()
    {
        m_Grid.onTap = PlayerDetailDataOpen;
        TeamDataModel.TeamInfo.Value.TrainingPoint.Subscribe(points => textTrainingPoint.Content = $"{points:#,0}pt").AddTo(this);
        for (var i = 0; i < trainingPlayerList.Count; i++)
            TeamDataModel.TrainingTeamPlayerList[i].Subscribe(trainingPlayerList[i].SetTrainingData).AddTo(this);
    }

    void PlayerDetailDataOpen(TeamStockPlayerResponseEntity card)
    {
        UIDialogPlayerDetail.Open(new()
        {
            playerMasterId = card.PlayerId, UniquePlayerId = card.UniquePlayerId, teamStockPlayerList = m_Grid.Cards,
            curPlayerIndex = Math.Max(0, m_Grid.Cards.IndexOf(card)), IsFlickable = true,
            parts = UIDialogPlayerDetail.eParts.ForTraining, callType = UIDialogStockPlayer.eCallType.Training,
        });
        if (NewStockManager.Instance.HaveCheck(card.UniquePlayerId))
            NewStockManager.Instance.NewPlayerDelete(card.UniquePlayerId);
    }
}

/// <summary>One of the places in which cards train.</summary>
public sealed class UITrainingItem : Component
{
    enum Look { Free, Shuffle, Strengthen, Wakeup, Finished }

    public PlayerIconPresenter playerIcon = null!;
    public TrainingCountdown countdown = null!;
    public UIAnimation playerIconAnim = null!;
    public CompositeToggle m_Look = null!;

    TeamStockPlayerResponseEntity? _trainingPlayer;

    public void SetTrainingData(TeamStockPlayerResponseEntity card)
    {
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

    void ShowLook() => m_Look.indexValue = (int)(_trainingPlayer switch
    {
        not { UniquePlayerId: > 0 } => Look.Free,
        var card when card.IsTrainingOver() => Look.Finished,
        { StockStatusCode: eStockStatusCode.ON_TRAINING_SHUFFLE } => Look.Shuffle,
        { StockStatusCode: eStockStatusCode.ON_TRAINING_STRENGTHEN } => Look.Strengthen,
        _ => Look.Wakeup,
    });
}
