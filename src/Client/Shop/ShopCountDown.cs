using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>How long an offer still stands. When its time is over, the shop is asked what there is now.</summary>
public sealed class ShopCountDown : Countdown
{
    /// <summary>Each end is asked about once, however many places count down to it.</summary>
    static readonly HashSet<DateTime> AskedAbout = [];

    public Text timeText = null!;

    public void Initialize(AgentResponseEntity agent) => Initialize(ShopRules.EndOf(agent), ShopRules.IsForLessons(agent.AgentId));

    /// <summary>A lesson takes the time that it takes.</summary>
    public void Initialize(DateTime time, bool isTutorial)
    {
        Clear();
        if (isTutorial)
        {
            timeText.Content = ":UI_icon_time: --:--:--";
            return;
        }
        UpdateTime(time - ApiTimeUtil.UtcNow.CurrentValue);
        onUpdate = UpdateTime;
        onEnd = () => EndTime(time);
        SetObservable(ApiTimeUtil.UtcNow.Select(now => time - now));
    }

    void UpdateTime(TimeSpan left) => timeText.Content = left.Days > 0
        ? string.Format(KivTextConstants.CountdownWithDay, left.Days, left.Hours, left.Minutes, left.Seconds)
        : string.Format(KivTextConstants.Countdown, left.Hours, left.Minutes, left.Seconds);

    void EndTime(DateTime time)
    {
        timeText.Content = "販売終了";
        if (AskedAbout.Add(time))
            new ShopInfoRequestPacket { isQuiet = true }.Request(null, _ => AskedAbout.Remove(time));
    }
}
