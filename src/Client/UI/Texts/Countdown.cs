namespace Kiv.Client.UI;

/// <summary>Turns the stream of a remaining time into a start, changes and an end. What it shows is up to derived classes.</summary>
public class Countdown : Component
{
    protected static readonly TimeSpan spanZero = TimeSpan.Zero;

    public Action? onStart { get; set; }
    public Action? onEnd { get; set; }
    public Action<TimeSpan>? onUpdate { get; set; }

    readonly ReactiveProperty<TimeSpan> _countdownTick = new(spanZero);
    TimeSpan _shown;
    IDisposable? _subscriber;

    public long remainingTime => (long)_countdownTick.Value.TotalSeconds;
    public bool isCountDown => _countdownTick.Value > spanZero;

    /// <summary>A time that is over already ends the countdown at once.</summary>
    public void SetObservable(Observable<TimeSpan> source)
    {
        _subscriber?.Dispose();
        // Callbacks may bind anew while the first value arrives.
        var binding = new SingleAssignmentDisposable();
        _subscriber = binding.AddTo(this);
        var isFirst = true;
        binding.Disposable = source.Subscribe(left =>
        {
            var first = isFirst;
            isFirst = false;
            Take(left, first);
        });
    }

    /// <summary>Forgets callbacks and stream, so that the next owner can set its own.</summary>
    public void Clear()
    {
        onStart = onEnd = null;
        onUpdate = null;
        _subscriber?.Dispose();
        _subscriber = null;
    }

    void Take(TimeSpan left, bool isFirst)
    {
        _countdownTick.Value = left;
        var before = _shown;
        _shown = left < spanZero ? spanZero : left;
        var changed = _shown != before;
        if (changed && before == spanZero)
            onStart?.Invoke();
        if (changed)
            onUpdate?.Invoke(_shown);
        // Once, whether it was over from the beginning or has just run out.
        if ((changed || isFirst) && left <= spanZero)
            onEnd?.Invoke();
    }
}
