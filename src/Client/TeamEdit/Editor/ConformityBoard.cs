using SkiaSharp;

namespace Kiv.Client.TeamEdit;

/// <summary>The one number that says how well the deck suits its order card. It counts to each new value.</summary>
public sealed class ConformityBoard : Component
{
    const float StepTime = 0.1f, LongestCount = 1;
    const int PerfectRate = 100;
    static readonly SKColor Rise = new(0x7D, 0xFF, 0x9A), Fall = new(0x7F, 0xC0, 0xFF), Even = new(0xD3, 0xD5, 0xD6);

    public Text appropriateRateText = null!, appropriateRateAddText = null!;

    /// <summary>Looks: as usual, perfect.</summary>
    CompositeToggle m_Look = null!;
    UIAnimation m_Change = null!;

    Tween? _counting;

    public int appropriateRateValue { get; private set; }

    public static SKColor ColourOf(int change) => change > 0 ? Rise : change < 0 ? Fall : Even;

    /// <param name="settingOnly">Without telling of a change.</param>
    public void ConformityRateReset(int rate, bool settingOnly)
    {
        var before = appropriateRateValue;
        var change = rate - before;
        appropriateRateValue = rate;
        // A count that still runs would end at a former rate.
        _counting?.Kill();
        m_Look.booleanValue = rate == PerfectRate;
        if (change == 0 || settingOnly)
        {
            appropriateRateText.Content = $"{rate}";
            appropriateRateAddText.Content = "";
            return;
        }
        appropriateRateAddText.Content = change > 0 ? $"+{change}" : $"{change}";
        appropriateRateAddText.Color = ColourOf(change);
        m_Change.Show();
        var (steps, shown) = (Math.Abs(change), 0f);
        _counting = Game.Current.Tweens.To(Owner, () => shown, at =>
        {
            shown = at;
            appropriateRateText.Content = $"{before + Math.Sign(change) * Math.Min(steps, (int)at + 1)}";
        }, steps, Math.Min(LongestCount, steps * StepTime)).SetEase(Ease.Linear);
        if (change > 0)
            SoundManager.Instance?.Play(SeType.eSeType.TeamPowerUp);
    }
}
