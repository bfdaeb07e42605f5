/*
 * Shows how long a card's training still takes, renewed with each value of ApiTimeUtil.UtcNow.
 * SetPlayerData sets the state, Tick moves it on and Show writes the matching text. onEnd runs
 * only when the end comes during a Tick.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The time that a card's training still takes.</summary>
public sealed class TrainingCountdown : Component
{
    public Text textTime = null!;

    TeamStockPlayerResponseEntity? _card;
    /// <summary>
    /// Once true, it makes Tick return early, so onEnd runs at most once for each SetPlayerData. It
    /// is also true without a card.
    /// </summary>
    bool _isCountdownEnd;

    /// <summary>The training has run out before the player's eyes.</summary>
    public Action? onEnd { get; set; }

    public void SetPlayerData(TeamStockPlayerResponseEntity? card)
    {
        _card = card;
        _isCountdownEnd = card?.IsTrainingOver() ?? true;
        Show();
    }

    protected override void OnStart() => ApiTimeUtil.UtcNow.Subscribe(_ => Tick()).AddTo(this);

    void Tick()
    {
        if (_card == null || _isCountdownEnd)
            return;
        _isCountdownEnd = _card.IsTrainingOver();
        Show();
        if (_isCountdownEnd)
            onEnd?.Invoke();
    }

    void Show()
    {
        if (_card == null)
            textTime.Content = "";
        else if (!_isCountdownEnd)
        {
            var left = _card.TrainingEndDateTime - ApiTimeUtil.Now;
            // With 3,725 seconds left, the format gets 1, 2 and 5.
            textTime.Content = string.Format(KivTextConstants.TrainingCountdownText, left.Hours, left.Minutes, left.Seconds);
        }
        else
            textTime.Content = _card.StockStatusCode switch
            {
                eStockStatusCode.ON_TRAINING_SHUFFLE => "<color=#0035e1>完了</color>",
                eStockStatusCode.ON_TRAINING_STRENGTHEN => "<color=#ff4200>完了</color>",
                _ => "完了",
            };
    }
}
