using System.Collections;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The icon of the training that ends first.</summary>
public sealed partial class UILeague
{
    enum TrainingLook { Shuffle, Strengthen, Wakeup, Finished, None }

    /// <summary>A training this close to its end counts as finished.</summary>
    static readonly TimeSpan AlmostDone = TimeSpan.FromSeconds(3);

    public SceneObject? objTrainigEndIcon;
    public Text? trainingUnreadText;
    public CompositeToggle? trainingToggle;
    public UILeagueTrainingCountDown? countdown;

    bool _isCheckIconTap;

    static IEnumerable<TeamStockPlayerResponseEntity> Training => TeamDataModel.TeamStockPlayerDictionary.Values
        .Select(card => card.Value).Where(card => card.PlayerId != -1 && LookOf(card) != TrainingLook.None);

    static TrainingLook LookOf(TeamStockPlayerResponseEntity card) => card.StockStatusCode switch
    {
        eStockStatusCode.ON_TRAINING_SHUFFLE => TrainingLook.Shuffle,
        eStockStatusCode.ON_TRAINING_STRENGTHEN => TrainingLook.Strengthen,
        eStockStatusCode.ON_TRAINING_WAKEUP => TrainingLook.Wakeup,
        _ => TrainingLook.None,
    };

    static bool IsOver(TimeSpan left) => left.TotalSeconds < 1;

    void SetTrainingIcon()
    {
        countdown?.Initialized();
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
        var training = Training.ToArray();
        var isFinished = training.Any(card => IsOver(card.TrainingEndDateTime - ApiTimeUtil.Now));
        objTrainigEndIcon?.SetActive(isFinished);
        trainingUnreadText?.Content = $"{training.Count(card => card.TrainingEndDateTime <= ApiTimeUtil.Now + AlmostDone)}";
        var first = TeamDataModel.uiLeagueTrainingCountDownPlayerData;
        if (training.Length > 0)
            countdown?.SetPlayerData(first);
        trainingToggle?.indexValue = (int)(isFinished ? TrainingLook.Finished : training.Length == 0 ? TrainingLook.None : LookOf(first));
    }

    public void SetCountdown() => countdown?.Initialized();

    /// <summary>Takes the card of a finished shuffle; one that still trains is shown, and can be called off there.</summary>
    void OnTrainingIconCallback()
    {
        if (_isCheckIconTap || countdown?.GetStockPlayerData() is not { UniquePlayerId: > 0 } card || LookOf(card) == TrainingLook.None)
            return;
        if (!countdown.IsCountdownEnd())
            OpenTraining(card);
        else if (LookOf(card) == TrainingLook.Shuffle)
        {
            _isCheckIconTap = true;
            new TrainingShuffleCompleteRequestPacket(card.UniquePlayerId).Request(_ => StartRoutine(ShowResult(card)), _ => _isCheckIconTap = false);
        }
    }

    IEnumerator ShowResult(TeamStockPlayerResponseEntity card)
    {
        UIManager.ReqDialog<UIDialogPlayerEndShuffleDetail>(new UIDialogPlayerEndShuffleDetail.UIDialogPlayerEndShuffleDitailArgument
        {
            playerMasterId = card.PlayerId, UniquePlayerId = card.UniquePlayerId, parts = UIDialogPlayerEndShuffleDetail.eParts.ForShuffleEnd,
        });
        yield return new WaitForSeconds(0.5f);
        _isCheckIconTap = false;
    }

    static void OpenTraining(TeamStockPlayerResponseEntity card)
    {
        var cards = TeamDataModel.TeamStockPlayerDictionary.Values.Select(entry => entry.Value).Where(entry => entry.PlayerId != -1).ToList();
        UIManager.ReqDialog<UIDialogPlayerTrainingDetail>(new UIDialogPlayerTrainingDetail.UIDialogPlayerTrainingDitailArgument
        {
            playerMasterId = card.PlayerId, UniquePlayerId = card.UniquePlayerId, teamStockPlayerList = cards,
            curPlayerIndex = Math.Max(0, cards.FindIndex(entry => entry.UniquePlayerId == card.UniquePlayerId)),
            parts = UIDialogPlayerTrainingDetail.eParts.ForTrainingCancel,
        });
    }
}

/// <summary>The time that the first training still takes.</summary>
public sealed class UILeagueTrainingCountDown : Countdown
{
    public Text? textTime;

    TeamStockPlayerResponseEntity? _stockPlayer;
    string _textTrainingEnd = "";
    bool _isCountdownEnd = true;

    public void Initialized()
    {
        Clear();
        onEnd = CheckActivation;
        onUpdate = UpdateTime;
        SetObservable(TeamDataModel.uiLeagueTrainingCountdown);
    }

    public TeamStockPlayerResponseEntity? GetStockPlayerData() => _stockPlayer;
    public bool IsCountdownEnd() => _isCountdownEnd;

    public void SetPlayerData(TeamStockPlayerResponseEntity card)
    {
        _stockPlayer = card;
        _textTrainingEnd = card.StockStatusCode switch
        {
            eStockStatusCode.ON_TRAINING_SHUFFLE => "<color=#0035e1>完了</color>",
            eStockStatusCode.ON_TRAINING_STRENGTHEN => "<color=#ff4200>完了</color>",
            _ => "完了",
        };
        // A new training in the slot must not look finished until the clock ticks.
        var left = card.TrainingEndDateTime - ApiTimeUtil.Now;
        if (left.TotalSeconds >= 1)
            UpdateTime(left);
        else
            CheckActivation();
    }

    void UpdateTime(TimeSpan remaining)
    {
        if (remaining.TotalSeconds < 1)
        {
            CheckActivation();
            return;
        }
        _isCountdownEnd = false;
        textTime?.Content = string.Format(KivTextConstants.TrainingCountdownText, remaining.Hours, remaining.Minutes, remaining.Seconds);
    }

    void CheckActivation()
    {
        _isCountdownEnd = true;
        textTime?.Content = _textTrainingEnd;
    }
}
