/*
 * Shows a card's five abilities, each on a gauge with a number and a coloured bar.
 * PlayerGaugeListPresenter takes the pitcher's or the fielder's values of one season, pairs each
 * with its ability and finds the gauge that is set up for it. The gauge then takes the value at
 * once through Initialize, or counts towards it through UpdateStatusData; both end in
 * DisplayStatusNum. The bar is only made by the first Initialize, so that has to come before a
 * moving update if the bar is to follow.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>One ability: its name, its value and a bar in the colour of its band.</summary>
public sealed class PlayerGaugePresenter : Component
{
    const float FullValue = 100, ChangeTime = 0.4f;
    static readonly int[] Bands = [60, 70, 80, 90];

    public ePlayerStatus fielderStatus, pitcherStatus;
    public Text statusTitle = null!, statusNumText = null!;
    public RectTransform gaugeParent = null!;
    /// <summary>The bar, of which each gauge makes one for itself.</summary>
    public CompositeToggle gaugeToggle = null!;

    CompositeToggle? _colorToggle;
    Image? _gaugeImage;
    IDisposable? _upateDisposable;

    public int statusNum { get; private set; }

    public void Initialize(int statusNum, bool isFielder) => SetStatusData(statusNum, isFielder ? fielderStatus : pitcherStatus);

    public void SetStatusData(int statusNum, ePlayerStatus status)
    {
        // A change that still runs would count on from the former card.
        _upateDisposable?.Dispose();
        this.statusNum = statusNum;
        // The bar is cloned for the first card only; later cards reuse it, so calling this again
        // adds no second bar.
        if (_colorToggle == null)
        {
            _colorToggle = gaugeToggle.Clone(gaugeParent.Owner);
            _colorToggle.Owner.SetActive(true);
            _colorToggle.Rect.FitByParent();
            _gaugeImage = _colorToggle.GetComponent<Image>();
        }
        statusTitle.Content = ConvertFromDefine.GetPlayerStatusName(status);
        DisplayStatusNum(statusNum);
    }

    /// <summary>Counts from the value that shows now to the new one.</summary>
    public void UpdateStatusData(int newStatusNum, bool isFielder)
    {
        statusTitle.Content = ConvertFromDefine.GetPlayerStatusName(isFielder ? fielderStatus : pitcherStatus);
        _upateDisposable?.Dispose();
        // statusNum is stored at each step, so a change that interrupts another starts from where
        // that one had got to.
        float start = statusNum, diff = newStatusNum - start, elapsed = 0;
        // TakeWhile looks at the elapsed time before each step, so the first frame after 0.4 s
        // completes the sequence, and the completion handler sets the exact value. A disposed
        // change does not get that far.
        _upateDisposable = Observable.EveryUpdate(Game.Current.UpdateFrames).TakeWhile(_ => elapsed < ChangeTime).Subscribe(
            _ =>
            {
                var step = Game.Current.Clock.Delta;
                elapsed += step;
                // Each frame adds its share of the way: from 50 to 90, a frame of 0.1 s adds 0.1 /
                // 0.4 * 40 = 10.
                start += step / ChangeTime * diff;
                statusNum = (int)start;
                // The last step can go too far: two frames of 0.3 s take 50 to 80 and then to 110,
                // which is shown as 90. A falling value is held from below in the same way.
                DisplayStatusNum(diff > 0 ? Math.Min(statusNum, newStatusNum) : Math.Max(statusNum, newStatusNum));
            },
            _ => DisplayStatusNum(statusNum = newStatusNum));
    }

    public void DisplayStatusNum(int value)
    {
        statusNumText.Content = $"{value}";
        // FullValue is a float, so 75 gives 0.75 and not the 0 of an integer division.
        _gaugeImage?.FillAmount = value / FullValue;
        UpdateColor(value);
    }

    /// <summary>
    /// Does nothing until SetStatusData has made the bar.
    /// </summary>
    public void UpdateColor(int value) => _colorToggle?.indexValue = BandOf(value);

    /// <summary>
    /// The band is the number of thresholds reached, from 0 to 4: 59 gives 0, 60 gives 1 and 95
    /// gives 4.
    /// </summary>
    public static int BandOf(int value) => Bands.Count(band => value >= band);

    protected override void OnDestroy() => _upateDisposable?.Dispose();
}

/// <summary>The five abilities of a fielder or of a pitcher.</summary>
public sealed class PlayerGaugeListPresenter : Component
{
    public List<PlayerGaugePresenter> presenterList = [];

    /// <summary>A card's abilities in a season, from 0; a pitcher who can bat is a pitcher all the same.</summary>
    public void Show(PlayerResponseEntity card, int season, bool isMoving = false)
    {
        // A season that the map lacks changes nothing, so the gauges keep what they show.
        if (card.FieldCode == eFieldCode.PITCHER)
        {
            // The cast gives the conditional a type and picks the overload for pitchers; the bare
            // method names would be ambiguous.
            if (card.PlayerPitcherStatusMap.TryGetValue(season, out var pitcher))
                (isMoving ? UpdateStatus : (Action<PlayerPitcherStatusResponseEntity>)Initialize)(pitcher);
        }
        else if (card.PlayerFielderStatusMap.TryGetValue(season, out var fielder))
            (isMoving ? UpdateStatus : (Action<PlayerFielderStatusResponseEntity>)Initialize)(fielder);
    }

    public void Initialize(PlayerPitcherStatusResponseEntity pitcherStatus)
    {
        foreach (var (ability, value) in Abilities(pitcherStatus))
            Gauge(ability, false)?.Initialize(value, false);
    }

    public void Initialize(PlayerFielderStatusResponseEntity fielderStatus)
    {
        foreach (var (ability, value) in Abilities(fielderStatus))
            Gauge(ability, true)?.Initialize(value, true);
    }

    public void UpdateStatus(PlayerPitcherStatusResponseEntity pitcherStatus)
    {
        foreach (var (ability, value) in Abilities(pitcherStatus))
            Gauge(ability, false)?.UpdateStatusData(value, false);
    }

    public void UpdateStatus(PlayerFielderStatusResponseEntity fielderStatus)
    {
        foreach (var (ability, value) in Abilities(fielderStatus))
            Gauge(ability, true)?.UpdateStatusData(value, true);
    }

    /// <summary>The first gauge stands in for an ability that none shows.</summary>
    public int GetStatusIndex(ePlayerStatus status, bool isFielder) =>
        Math.Max(0, presenterList.FindIndex(gauge => (isFielder ? gauge.fielderStatus : gauge.pitcherStatus) == status));

    /// <summary>
    /// GetStatusIndex answers 0 even for an empty list, so the lookup has to allow for no gauge at
    /// all.
    /// </summary>
    PlayerGaugePresenter? Gauge(ePlayerStatus status, bool isFielder) =>
        presenterList.ElementAtOrDefault(GetStatusIndex(status, isFielder));

    /// <summary>
    /// A pitcher's Speed is read from Arm. The order here does not place the gauges; the status set
    /// on each gauge does.
    /// </summary>
    static (ePlayerStatus, int)[] Abilities(PlayerPitcherStatusResponseEntity status) =>
    [
        (ePlayerStatus.Speed, status.Arm), (ePlayerStatus.BreakingBall, status.BreakingBall), (ePlayerStatus.Control, status.Control),
        (ePlayerStatus.Stamina, status.Stamina), (ePlayerStatus.PitcherFielding, status.Fielding),
    ];

    static (ePlayerStatus, int)[] Abilities(PlayerFielderStatusResponseEntity status) =>
    [
        (ePlayerStatus.Meet, status.Meet), (ePlayerStatus.Fielding, status.Fielding), (ePlayerStatus.Power, status.Power),
        (ePlayerStatus.Run, status.Run), (ePlayerStatus.Arm, status.Arm),
    ];
}

/// <summary>Tells which ability a widget shows for a fielder and which for a pitcher.</summary>
public sealed class PlayerStatus : Component
{
    public ePlayerStatus fielderStatus, pitcherStatus;
}
