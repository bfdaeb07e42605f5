/*
 * Shows one rating as a number, a bar and a colour step. Initialize sets it at once and
 * UpdateStatusValue counts to it; both end the running count first, so an old tween can't
 * overwrite the new value.
 */
namespace Kiv.Client.TeamEdit;

/// <summary>One of an order card's four ratings.</summary>
public sealed class OrderGaugePresenter : Component
{
    const float ChangeTime = 0.4f, FullValue = 100;
    static readonly int[] Bands = [60, 70, 80, 90];

    public Image gaugeImage = null!;
    public CompositeToggle colorToggle = null!;
    public Text statusValueText = null!;

    Tween? _counting;

    public int curStatusValue { get; private set; }

    public void Initialize(int statusValue)
    {
        _counting?.Kill();
        Show(statusValue);
    }

    /// <summary>Counts from the value that shows now.</summary>
    public void UpdateStatusValue(int statusValue)
    {
        _counting?.Kill();
        _counting = Game.Current.Tweens
            .To(Owner, () => curStatusValue, value => Show((int)value), statusValue, ChangeTime).SetEase(Ease.Linear);
    }

    void Show(int statusValue)
    {
        curStatusValue = statusValue;
        statusValueText.Content = $"{statusValue}";
        gaugeImage.FillAmount = statusValue / FullValue;
        // The index is the number of thresholds reached: 59 gives 0, 60 gives 1, 75 gives 2 and 90
        // or more gives 4.
        colorToggle.indexValue = Bands.Count(band => statusValue >= band);
    }
}
