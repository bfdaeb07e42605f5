/*
 * Gives R3 a frame counter and a clock that move only when the game steps them, through Run and
 * Advance. Both call their work on the caller's thread and log what throws, so that one failure
 * does not stop the rest. Newcomers fare differently: a work item registered during Run waits for
 * the next one, while a timer added during Advance is still looked at in the same pass.
 */
using R3;

namespace Kiv.Engine.Loop;

/// <summary>Lets R3's per-frame streams run at one place in the game's frame.</summary>
public sealed class StepFrameProvider : FrameProvider
{
    readonly List<IFrameRunnerWorkItem> _items = [];
    long _frame;

    public override long GetFrameCount() => _frame;
    public override void Register(IFrameRunnerWorkItem callback) => _items.Add(callback);

    internal void Run()
    {
        _frame++;
        var count = _items.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var item = _items[i];
            // Stays false when MoveNext throws, so a failing item is dropped after its first
            // error.
            var stays = false;
            try
            {
                stays = item.MoveNext(_frame);
            }
            catch (Exception exception)
            {
                Log.Error(exception);
            }
            if (stays)
                _items[kept++] = item;
        }
        // Those that stay were moved forward in order. If B of A, B, C ends, C goes to slot 1,
        // kept is 2 and one leftover slot is cut. Items registered meanwhile lie beyond count and
        // survive.
        _items.RemoveRange(kept, count - kept);
    }
}

/// <summary>R3's timers on game time: they fire inside the frame, never on another thread.</summary>
public sealed class StepTimeProvider : TimeProvider
{
    readonly List<StepTimer> _timers = [];
    TimeSpan _now;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => _now.Ticks;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new StepTimer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    internal void Advance(double seconds)
    {
        _now += TimeSpan.FromSeconds(seconds);
        for (var i = 0; i < _timers.Count; i++)
            _timers[i].FireIfDue(_now);
        // Ended timers leave only after the loop, so a callback that disposes a timer does not
        // shift the indices.
        _timers.RemoveAll(t => !t.IsScheduled);
    }

    sealed class StepTimer(StepTimeProvider provider, TimerCallback callback, object? state) : ITimer
    {
        TimeSpan? _due;
        TimeSpan _period;

        public bool IsScheduled => _due is not null;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            _due = dueTime == Timeout.InfiniteTimeSpan ? null : provider._now + dueTime;
            _period = period;
            // A timer stopped and set again within one Advance is still listed; a second entry
            // must not arise.
            if (IsScheduled && !provider._timers.Contains(this))
                provider._timers.Add(this);
            return true;
        }

        public void FireIfDue(TimeSpan now)
        {
            while (_due is { } due && due <= now)
            {
                // Set before the callback, so that a Change or Dispose made inside it holds. A
                // long step is caught up: due at 1 s with a period of 1 s, a jump to 3.5 s fires
                // three times and leaves 4 s.
                _due = _period > TimeSpan.Zero ? due + _period : null;
                try
                {
                    callback(state);
                }
                catch (Exception exception)
                {
                    Log.Error(exception);
                }
            }
        }

        public void Dispose() => _due = null;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
