/*
 * Binds the training page to the team's data. On start it subscribes the points text and each
 * training place to a stream in TeamDataModel, so later changes arrive without another call. Taps
 * on the stock grid open the card's detail for training.
 */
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
        // Place i listens to stream i: the order of the list decides what each place shows, and it
        // must not be longer than TrainingTeamPlayerList.
        for (var i = 0; i < trainingPlayerList.Count; i++)
            TeamDataModel.TrainingTeamPlayerList[i].Subscribe(trainingPlayerList[i].SetTrainingData).AddTo(this);
    }

    void PlayerDetailDataOpen(TeamStockPlayerResponseEntity card)
    {
        // IndexOf gives -1 for a card that has left the grid; Max turns that into 0, a valid
        // index.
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
