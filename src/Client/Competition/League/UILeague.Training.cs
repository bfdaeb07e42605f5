/*
 * Drives the training icon of the league page: its look, its countdown and the number of finished
 * trainings. SetTrainingIcon merges every source that can change the picture, and each signal
 * makes ShowTraining work it out anew from the player cards. A tap leads to the training that ends
 * first or, without one, to the team page.
 */
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Player;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The icon of the training that ends first.</summary>
public sealed partial class UILeague
{
    /// <summary>
    /// Cast to the index of trainingToggle, so the order has to match its states.
    /// </summary>
    enum TrainingLook { Shuffle, Strengthen, Wakeup, Finished, None }

    /// <summary>A training this close to its end counts as finished.</summary>
    static readonly TimeSpan AlmostDone = TimeSpan.FromSeconds(3);

    public SceneObject? objTrainigEndIcon;
    public Text? trainingUnreadText;
    public CompositeToggle? trainingToggle;
    public TrainingCountdown? countdown;

    /// <summary>
    /// Evaluated anew at each enumeration; take an array where several figures have to agree.
    /// </summary>
    static IEnumerable<TeamStockPlayerResponseEntity> Training => TeamDataModel.TeamStockPlayerDictionary.Values
        .Select(card => card.Value).Where(card => card.PlayerId != -1 && LookOf(card) != TrainingLook.None);

    static TrainingLook LookOf(TeamStockPlayerResponseEntity card) => card.StockStatusCode switch
    {
        eStockStatusCode.ON_TRAINING_SHUFFLE => TrainingLook.Shuffle,
        eStockStatusCode.ON_TRAINING_STRENGTHEN => TrainingLook.Strengthen,
        eStockStatusCode.ON_TRAINING_WAKEUP => TrainingLook.Wakeup,
        _ => TrainingLook.None,
    };

    /// <summary>
    /// Also true for a negative rest, so a training long past its end stays over.
    /// </summary>
    static bool IsOver(TimeSpan left) => left.TotalSeconds < 1;

    void SetTrainingIcon()
    {
        Observable.Merge([
            TeamDataModel.TrainingEndIcon.AsUnitObservable(),
            .. TeamDataModel.TrainingTeamPlayerList.Select(slot => slot.AsUnitObservable()),
            // One that ends while the page is open brings no new list of cards.
            TeamDataModel.uiLeagueTrainingCountdown.Select(IsOver).DistinctUntilChanged().AsUnitObservable(),
        ])
            .Subscribe(_ => ShowTraining()).AddTo(this);
    }

    void ShowTraining()
    {
        // With 2 seconds left a card is already in the number, which allows for AlmostDone, but
        // the Finished look waits until less than 1 second remains.
        var training = Training.ToArray();
        var isFinished = training.Any(card => IsOver(card.TrainingEndDateTime - ApiTimeUtil.Now));
        objTrainigEndIcon?.SetActive(isFinished);
        trainingUnreadText?.Content = $"{training.Count(card => card.TrainingEndDateTime <= ApiTimeUtil.Now + AlmostDone)}";
        var first = TeamDataModel.uiLeagueTrainingCountDownPlayerData;
        if (training.Length > 0)
            countdown?.SetPlayerData(first);
        // One finished card outranks all others. The look of first is asked for only when some
        // training exists; without any, first need not describe one.
        trainingToggle?.indexValue = (int)(isFinished ? TrainingLook.Finished : training.Length == 0 ? TrainingLook.None : LookOf(first));
    }

    void OnTrainingIconCallback()
    {
        if (Training.Any())
        {
            TrainingVisit.Begin(TeamDataModel.uiLeagueTrainingCountDownPlayerData.UniquePlayerId);
            return;
        }
        // The team page is told what to show before the footer switches to it.
        UIManager.currentScreen?.Owner.GetComponentInChildren<UITeamData>(true)?.ShowTraining();
        UIFooter.instance.OnClickPageIcon((int)UIScreenHome.ePageId.Team);
    }
}
