namespace Kiv.Client.Matches;

/// <summary>The announcements of the match viewer. One is out at a time; it ends by itself or when the next event begins.</summary>
public sealed class InGameEffectManager : Component
{
    public enum eEffectId
    {
        ScoreGet, HitGorgeous, HitNormal, HitSimple, Playball, Change, Out, Error, PinchHitter, Sacrifice, HitByPitch, StolenBases, HitWinning,
    }

    static readonly string[] EffectPathArray =
    [
        "ScoreGetEffect", "HitEffectGorgeous", "HitEffectNormal", "HitEffectSimple", "PlayballEffect", "ChangeEffect",
        "OutEffect", "ErrorEffect", "PinchHitterEffect", "SacrificeEffect", "HitByPitchEffect", "StolenBasesEffect",
        "HitEffectWinning",
    ];

    /// <summary>What jumps when something strikes, and the column that makes room for a band.</summary>
    public RectTransform m_Shaken = null!;
    public CanvasGroup m_NextBatters = null!;
    bool _isBallInPlay;

    readonly EffectBase?[] _effects = new EffectBase?[EffectPathArray.Length];
    readonly Shake _shake = new();

    public EffectBase? Current { get; private set; }

    /// <summary>An effect whose template is missing is over at once.</summary>
    public void Play(eEffectId id, EffectBase.Said said, Action? completeCallback)
    {
        ReturnEffectAll();
        if (_effects[(int)id] is not { } effect)
        {
            Debug.LogError($"not create effect. effectId = {(int)id}");
            completeCallback?.Invoke();
            return;
        }
        Current = effect;
        effect.Owner.SetActive(true);
        effect.Begin(said, () =>
        {
            if (!said.Stays)
                ReturnEffectAll();
            completeCallback?.Invoke();
        });
        ShowNextBatters();
    }

    /// <summary>The picture vanishes at once, and all that it moved is back in place. Nobody hears of an end.</summary>
    public void ReturnEffectAll()
    {
        Current?.Owner.SetActive(false);
        Current = null;
        ShowNextBatters();
        _shake.Stop(m_Shaken);
    }

    /// <summary>The way to first or third base lies behind the next batters.</summary>
    public void SetBallInPlay(bool isInPlay)
    {
        _isBallInPlay = isInPlay;
        ShowNextBatters();
    }

    void ShowNextBatters() => m_NextBatters.Alpha = _isBallInPlay ? 0.2f : Current is { coversColumn: true } ? 0.4f : 1;

    public void Shake(float strength) => _shake.Start(strength);

    protected override void OnWake()
    {
        for (var id = 0; id < EffectPathArray.Length; id++)
        {
            if (!Game.Current.Templates.Contains(EffectPathArray[id]))
                continue;
            var made = Game.Current.Templates.Instantiate(EffectPathArray[id], Owner);
            made.SetActive(false);
            _effects[id] = made.GetComponent<EffectBase>();
            _effects[id]?.manager = this;
        }
    }

    protected override void OnUpdate() => _shake.Step(m_Shaken);
}
