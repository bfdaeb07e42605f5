/*
 * Shows whether the player may trade now, must wait, or may not trade at all. The countdown
 * refreshes the time on each update, and CheckActivation picks the status again when the countdown
 * starts or ends or the member status changes.
 */
namespace Kiv.Client.Club;

/// <summary>When the next trade is allowed.</summary>
public sealed class CountdownTrade : Countdown
{
    enum eStatus { Disable, Countdown, Enable }

    Text m_TextTime = null!, m_Refusal = null!;
    CompositeToggleBase m_ToggleStatus = null!;

    protected override void OnStart()
    {
        onUpdate = UpdateTime;
        onStart = onEnd = CheckActivation;
        SetObservable(ClanDataModel.tradeCountdown);
        ClanDataModel.clubMemberStatus.Subscribe(_ => CheckActivation()).AddTo(this);
    }

    public void CheckActivation()
    {
        // The order matters: a locked trade or a used-up count outranks a running countdown. With
        // 0 trades left and 5 minutes to go the result is Disable, not Countdown.
        m_ToggleStatus.indexValue = (int)(
            ClubTime.TradeIsLocked || ClanDataModel.clubMemberStatus.Value.TradeRemainCount <= 0 ? eStatus.Disable
            : ClanDataModel.tradeCountdown.CurrentValue > TimeSpan.Zero ? eStatus.Countdown
            : eStatus.Enable);
        m_Refusal.Content = ClubTime.TradeIsLocked ? $"{ClubTime.TradeRank}で解放" : "今季は終了";
        UpdateTime(ClanDataModel.tradeCountdown.CurrentValue);
    }

    public void UpdateTime(TimeSpan span) => m_TextTime.Content = ClubTime.Text(span);
}
