using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>The time until something on the market ends. Nothing there takes a day or more.</summary>
public sealed class TransferCountDown : Countdown
{
    public Text timeText = null!;
    public bool useRestText;

    /// <summary>The end is told only when it is lived through: what was over before stands at zero.</summary>
    public void Initialize(DateTime time, Action endCallback)
    {
        Clear();
        var left = time - ApiTimeUtil.UtcNow.CurrentValue;
        UpdateTime(left > TimeSpan.Zero ? left : TimeSpan.Zero);
        if (left <= TimeSpan.Zero)
            return;
        (onUpdate, onEnd) = (UpdateTime, endCallback);
        SetObservable(ApiTimeUtil.UtcNow.Select(now => time - now));
    }

    public void UpdateTime(TimeSpan left) => timeText.Content =
        string.Format(useRestText ? KivTextConstants.CountdownRest : KivTextConstants.Countdown, left.Hours, left.Minutes, left.Seconds);
}
