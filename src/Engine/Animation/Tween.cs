using Kiv.Engine.Scenes;

namespace Kiv.Engine.Animation;

public enum LoopStyle
{
    /// <summary>From the start again.</summary>
    Restart,
    /// <summary>There and back.</summary>
    Yoyo,
    /// <summary>On from where the last round ended.</summary>
    Incremental,
}

/// <summary>A value on its way over some time. Runs as soon as it is made; dies with its target, or when it is done.</summary>
public abstract class Tween
{
    float _position;
    bool _started, _backwards;
    Action? _onComplete;

    protected Tween(EngineObject? target, float duration)
    {
        Target = target;
        Duration = MathF.Max(0, duration);
    }

    public EngineObject? Target { get; }
    public float Duration { get; }
    public string? Id { get; private set; }
    public bool IsAlive { get; private set; } = true;
    /// <summary>Waiting out the delay counts as playing.</summary>
    public bool IsPlaying { get; private set; } = true;
    public bool IsComplete { get; private set; }
    public bool IsEndless => Loops < 0;

    float Delay { get; set; }
    int Loops { get; set; } = 1;
    LoopStyle LoopStyle { get; set; }
    Ease Ease { get; set; } = Ease.OutQuad;
    Curve? Curve { get; set; }
    bool StaysAlive { get; set; }
    float End => Delay + (IsEndless ? float.PositiveInfinity : Duration * Loops);

    public Tween SetId(string id) => With(() => Id = id);
    public Tween SetDelay(float seconds) => With(() => Delay = seconds);
    public Tween SetEase(Ease ease) => With(() => Ease = ease);
    public Tween SetEase(Curve curve) => With(() => Curve = curve);
    /// <summary>A negative count never ends.</summary>
    public Tween SetLoops(int count, LoopStyle style = LoopStyle.Restart) =>
        With(() => (Loops, LoopStyle) = (count == 0 ? 1 : count, style));
    /// <summary>Can be played again after its end, until it is killed.</summary>
    public Tween StayAlive() => With(() => StaysAlive = true);
    public Tween OnComplete(Action? action) => With(() => _onComplete = action);

    public void Play() => IsPlaying = IsAlive && !IsAtEnd;
    public void Pause() => IsPlaying = false;

    public void PlayForward()
    {
        _backwards = false;
        Play();
    }

    public void PlayBackwards()
    {
        _backwards = true;
        if (float.IsInfinity(End) is false)
            _position = MathF.Min(_position, End);
        Play();
    }

    public void Restart(bool includeDelay = true)
    {
        if (!IsAlive)
            return;
        _position = includeDelay ? 0 : Delay;
        _backwards = IsComplete = false;
        if (_started)
            Apply(0, 0);
        IsPlaying = true;
    }

    /// <summary>Jumps to the end and tells so. Endless ones stay as they are.</summary>
    public void Complete()
    {
        if (!IsAlive || IsEndless || IsComplete)
            return;
        _backwards = false;
        _position = End;
        Show();
        Finish();
    }

    public void Kill(bool complete = false)
    {
        if (complete)
            Complete();
        if (!IsAlive)
            return;
        IsAlive = IsPlaying = false;
    }

    internal void Step(float seconds)
    {
        if (!IsAlive || !IsPlaying)
            return;
        if (Target is { IsDestroyed: true })
        {
            IsAlive = IsPlaying = false;
            return;
        }
        _position = _backwards ? MathF.Max(0, _position - seconds) : MathF.Min(End, _position + seconds);
        if (_position < Delay && !_backwards)
            return;
        Show();
        if (IsAtEnd)
            Finish();
    }

    /// <summary>Takes the start value; called when the delay is over.</summary>
    protected abstract void Begin();

    /// <summary>Sets the value for an eased share of the way, after so many whole rounds of an incremental loop.</summary>
    protected abstract void Apply(float share, int rounds);

    bool IsAtEnd => _backwards ? _position <= 0 : _position >= End;

    void Show()
    {
        if (!_started)
        {
            _started = true;
            Begin();
        }
        var time = MathF.Max(0, _position - Delay);
        var round = Duration <= 0 ? 0 : (int)(time / Duration);
        if (!IsEndless)
            round = Math.Min(round, Loops - 1);
        var share = Duration <= 0 ? 1 : Math.Clamp(time / Duration - round, 0, 1);
        if (LoopStyle == LoopStyle.Yoyo && round % 2 == 1)
            share = 1 - share;
        Apply(Curve?.At(share * Curve.Duration) ?? Ease.At(share), LoopStyle == LoopStyle.Incremental ? round : 0);
    }

    void Finish()
    {
        IsPlaying = false;
        IsComplete = !_backwards;
        if (IsComplete && _onComplete is not null)
            Component.Guard(_onComplete);
        if (!StaysAlive && !IsPlaying)
            Kill();
    }

    Tween With(Action change)
    {
        change();
        return this;
    }
}

sealed class Tween<T>(EngineObject? target, Func<T> get, Action<T> set, T end, float duration, Func<T, T, float, T> mix, bool from)
    : Tween(target, duration)
{
    T _from = default!, _to = end;

    protected override void Begin()
    {
        _from = get();
        if (from)
            (_from, _to) = (_to, _from);
    }

    protected override void Apply(float share, int rounds) => set(mix(_from, _to, share + rounds));
}
