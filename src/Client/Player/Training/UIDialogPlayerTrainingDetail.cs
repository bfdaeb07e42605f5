/*
 * Shows a card either before a shuffle, with the skills it may get, or during its training, with a
 * countdown. Said.parts picks the layout in OnStart; Finish later moves a shuffle that ends
 * meanwhile on to Finished. Starting sends a request, calling off goes through
 * UIDialogTrainingCancel, and a finished training is handed to TrainingVisit.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>A card before its training, with what it may learn; or in training, to call that off.</summary>
public sealed class UIDialogPlayerTrainingDetail : UIDialog<UIDialogPlayerTrainingDetail, UIDialogPlayerTrainingDetail.Argument>
{
    /// <summary>
    /// The values are indexes into m_Parts. Finished is set by Finish when the countdown ends.
    /// </summary>
    public enum eParts { ForShuffleConfirmation, ForTrainingCancel, Finished }

    public sealed class Argument : UIArgument
    {
        public TeamStockPlayerResponseEntity stockPlayerData = new();
        public eParts parts;
    }

    const string SubTitle = "※<color=#FF5A48>レア特性×{0}</color>/<color=#30FCFFFF>ノーマル特性×{1}</color>をランダムに再習得";

    PlayerSummaryPresenter m_Summary = null!;
    SkillList m_Skills = null!, m_Pool = null!;
    ScrollView m_PoolScroll = null!;
    Text m_SubTitle = null!, m_Cost = null!, m_Time = null!, m_Points = null!;
    SceneObject m_PoolHint = null!;
    TrainingCountdown m_Countdown = null!;
    CompositeToggle m_Parts = null!;
    ButtonFace m_StartButton = null!;

    TeamStockPlayerResponseEntity Card => Said.stockPlayerData;
    PlayerResponseEntity Master => MasterDataModelUtility.GetPlayerMasterById(Card.PlayerId);

    protected override void OnStart()
    {
        m_Summary.SetPlayerData(Master, Card, true);
        m_Skills.Show([.. Card.SkillIdList.Select(MasterDataModelUtility.GetSkillMasterById)]);
        // For each skill it gets another one of the same rarity.
        m_Pool.Show([.. Master.SkillsToLearn().Where(skill => Card.SkillCount(skill.SkillRarityCode) > 0)
            .OrderByDescending(skill => skill.SkillRarityCode)]);
        // A card with 1 rare and 2 normal skills is told ×1 and ×2, the numbers of skills that are
        // replaced.
        m_SubTitle.Content = string.Format(SubTitle, Card.SkillCount(eSkillRarityCode.RARE), Card.SkillCount(eSkillRarityCode.NORMAL));

        m_Parts.indexValue = (int)Said.parts;
        m_Cost.Content = $"<color=#4cb8f0>{Card.TrainingCost():#,0}</color>";
        if (Said.parts == eParts.ForTrainingCancel)
        {
            m_Countdown.SetPlayerData(Card);
            m_Countdown.onEnd = Finish;
        }
        else
        {
            // The time is given in seconds: 5,400 become 1 hour, 30 minutes and 0 seconds.
            var time = TimeSpan.FromSeconds(Card.TrainingItem().SuffleTime);
            m_Time.Content = string.Format(KivTextConstants.TrainingCountdownText, time.Hours, time.Minutes, time.Seconds);
            // Grey if the pool has too few skills of a rarity: a card with 2 normal skills needs
            // at least 2 normal ones there that are not limited.
            m_StartButton.kind = Master.CanLearnAnew(Card) ? ButtonFace.Kind.Yellow : ButtonFace.Kind.Grey;
        }
        TeamDataModel.TeamInfo.Value.TrainingPoint.Subscribe(points => m_Points.Content = $"{points:#,0}pt").AddTo(this);
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        // Repeated in each late update, so the hint follows IsDescribed without needing an event.
        m_Pool.FitInto(m_PoolScroll);
        m_PoolHint.SetActive(!m_Pool.IsDescribed);
    }

    /// <summary>It has ended before the player's eyes: there is nothing left to call off, but something to see.</summary>
    void Finish()
    {
        // TrainingVisit.Begin brings home only a finished shuffle, so other kinds of training keep
        // their layout.
        if (Card.StockStatusCode == eStockStatusCode.ON_TRAINING_SHUFFLE)
            m_Parts.indexValue = (int)eParts.Finished;
    }

    public void OnClickFinished()
    {
        var id = Card.UniquePlayerId;
        // Begin may open the next dialog, so it waits until this one is hidden. The id is a local
        // copy, so the handler needs nothing from the dialog by then.
        onHidden += _ => TrainingVisit.Begin(id);
        Close();
    }

    public void OnClickStart()
    {
        // The same test that colours the button, so a tap on the grey one sends no request.
        if (!Master.CanLearnAnew(Card))
            UIToast.instance.ShowToast("トレーニングできません");
        else
            // Back to the training page, where the card now has its place.
            TrainingShuffleCreateRequestPacket.Request(Card.UniquePlayerId, _ => (UIManager.currentScreen?.child as UIDialog)?.Close());
    }

    /// <summary>
    /// OnCloseCallback is handed on, so this dialog closes after the one that asks.
    /// </summary>
    public void OnClickCancelTraining() => UIDialogTrainingCancel.Open(new() { stockPlayerData = Card, onCancelled = OnCloseCallback });
}
