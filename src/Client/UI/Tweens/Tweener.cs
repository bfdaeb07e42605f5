namespace Kiv.Client.UI.TweenSystem;

public enum LoopStyle { Once, Loop, PingPong }

public enum PlayDirection { Reverse = -1, Toggle, Forward }

/// <summary>
/// A movement that a template places on an element and that runs while it is enabled, there or back. Screens and dialogs appear
/// with <see cref="UIAnimation"/>; this is for what moves by itself or in answer to a touch.
/// </summary>
public abstract class Tweener : Component
{
    const float AtOnce = 1000;

    /// <summary>Counts while there is no ease.</summary>
    public Curve animationCurve = new((0, 0), (1, 1));
    public EaseType easeType;
    public LoopStyle loopStyle;
    public float delay;
    public float duration = 1;
    public bool ignoreTimeScale = true;
    public int tweenGroup;
    public TemplateEvent onFinished = new();
    public PlayDirection playDirection = PlayDirection.Forward;

    float _amountPerDelta = AtOnce, _duration, _factor;
    double _startTime = -1;

    public float factor { get => _factor; set => _factor = Math.Clamp(value, 0, 1); }

    /// <summary>Share of the way in a second; negative on the way back.</summary>
    public float amountPerDelta
    {
        get
        {
            if (_duration != duration)
                (_duration, _amountPerDelta) = (duration, duration > 0 ? 1 / duration : AtOnce);
            return _amountPerDelta;
        }
    }

    /// <summary>Receives the eased share, which some eases take beyond 0 and 1.</summary>
    protected virtual void OnUpdate(float factor, bool isFinished) { }
    public virtual void SetStartToCurrentValue() { }
    public virtual void SetEndToCurrentValue() { }
    public virtual void SetCurrentValueToStart() { }
    public virtual void SetCurrentValueToEnd() { }

    public void PlayForward() => Play(PlayDirection.Forward);
    public void PlayReverse() => Play(PlayDirection.Reverse);

    /// <summary>From where it stands.</summary>
    public void Play(PlayDirection direction)
    {
        if (direction == PlayDirection.Toggle)
        {
            Toggle();
            return;
        }
        playDirection = direction;
        _amountPerDelta = Math.Abs(amountPerDelta) * (int)direction;
        Enabled = true;
        Step();
    }

    public void Toggle()
    {
        playDirection = playDirection == PlayDirection.Forward ? PlayDirection.Reverse : PlayDirection.Forward;
        _amountPerDelta = -_amountPerDelta;
        Enabled = true;
    }

    public void RePlay(PlayDirection direction)
    {
        ResetTimeBeforePlay();
        Play(direction);
    }

    /// <summary>The delay counts again.</summary>
    public void ResetTimeBeforePlay() => (_amountPerDelta, _duration, _startTime) = (AtOnce, 0, -1);

    public void Stop()
    {
        Enabled = false;
        ResetTimeBeforePlay();
    }

    public void Pause() => Enabled = false;
    public void Resume() => Enabled = true;

    public void Reset()
    {
        Enabled = true;
        (easeType, loopStyle, delay, duration, ignoreTimeScale, tweenGroup) = (EaseType.none, LoopStyle.Once, 0, 1, true, 0);
        onFinished.RemoveAllListeners();
        ResetTimeBeforePlay();
        _factor = 0;
    }

    public void Sample(float factor, bool isFinished)
    {
        factor = Math.Clamp(factor, 0, 1);
        OnUpdate(easeType == EaseType.none ? animationCurve.At(factor) : EaseManager.EasingFromType(0, 1, factor, easeType), isFinished);
    }

    /// <summary>The object's own tween of this kind, as if new.</summary>
    public static T Begin<T>(SceneObject owner, float duration) where T : Tweener, new()
    {
        var tween = owner.GetOrAddComponent<T>();
        tween.Reset();
        tween.duration = duration;
        return tween;
    }

    /// <summary>For the starters of the derived classes, when everything is set.</summary>
    protected void Begun(float delay)
    {
        this.delay = delay;
        if (duration > 0)
            return;
        Sample(1, true);
        Enabled = false;
    }

    protected override void OnStart() => Step();
    protected override void OnUpdate() => Step();

    protected virtual void Step()
    {
        var clock = Game.Current.Clock;
        var (delta, time) = ignoreTimeScale ? (clock.UnscaledDelta, clock.UnscaledTime) : (clock.Delta, clock.Time);
        if (_startTime < 0)
            _startTime = time + delay;
        if (time < _startTime)
            return;
        var amount = amountPerDelta;
        _factor += delta * amount;
        if (loopStyle == LoopStyle.Once && (duration == 0 || _factor is > 1 or < 0))
        {
            // Without a duration it is there at once, even in a frame that takes no time.
            factor = duration == 0 ? MathF.Sign(amount) : _factor;
            Sample(_factor, true);
            Enabled = false;
            onFinished.Invoke();
            return;
        }
        if (loopStyle == LoopStyle.Loop && _factor > 1)
            _factor -= MathF.Floor(_factor);
        if (loopStyle == LoopStyle.PingPong && _factor is > 1 or < 0)
        {
            var beyond = Math.Abs(_factor) - MathF.Floor(Math.Abs(_factor));
            _factor = _factor > 1 ? 1 - beyond : beyond;
            _amountPerDelta = -amount;
        }
        Sample(_factor, false);
    }
}

/// <summary>Runs one number from a start to an end.</summary>
public abstract class TweenValue : Tweener
{
    public float from, to;

    public float value { get; set; }

    protected virtual void ValueUpdate(float value, bool isFinished) { }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        value = from + (to - from) * factor;
        ValueUpdate(value, isFinished);
    }

    protected static T Begin<T>(SceneObject owner, float duration, float delay, float from, float to) where T : TweenValue, new()
    {
        var tween = Begin<T>(owner, duration);
        (tween.from, tween.to) = (from, to);
        tween.Begun(delay);
        return tween;
    }
}

/// <summary>Plays a tween when its element is touched.</summary>
public sealed class PlayTween : Component, IPointerEnter, IPointerDown, IPointerClick, IPointerUp, IPointerExit
{
    public enum Trigger { OnPointerEnter, OnPointerDown, OnPointerClick, OnPointerUp, OnPointerExit }

    /// <summary>The one on the same object, if none is given.</summary>
    public Tweener? tweenTarget;
    public PlayDirection playDirection = PlayDirection.Forward;
    public Trigger trigger = Trigger.OnPointerClick;

    public void Play() => (tweenTarget ??= GetComponent<Tweener>())?.Play(playDirection);

    public void TriggerPlay(Trigger happened)
    {
        if (happened == trigger)
            Play();
    }

    void IPointerEnter.OnPointerEnter(PointerEvent e) => TriggerPlay(Trigger.OnPointerEnter);
    void IPointerDown.OnPointerDown(PointerEvent e) => TriggerPlay(Trigger.OnPointerDown);
    void IPointerClick.OnPointerClick(PointerEvent e) => TriggerPlay(Trigger.OnPointerClick);
    void IPointerUp.OnPointerUp(PointerEvent e) => TriggerPlay(Trigger.OnPointerUp);
    void IPointerExit.OnPointerExit(PointerEvent e) => TriggerPlay(Trigger.OnPointerExit);
}
