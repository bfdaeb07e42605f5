using System.Collections;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Loop;

/// <summary>Something a routine can yield to wait for: asked once a frame.</summary>
public interface IWait
{
    bool KeepWaiting { get; }
}

public sealed class WaitForSeconds(float seconds) : IWait
{
    readonly double _until = Game.Current.Clock.Time + seconds;
    public bool KeepWaiting => Game.Current.Clock.Time < _until;
}

public sealed class WaitUntil(Func<bool> condition) : IWait
{
    public bool KeepWaiting => !condition();
}

public sealed class WaitWhile(Func<bool> condition) : IWait
{
    public bool KeepWaiting => condition();
}

/// <summary>Goes on when layout and drawing order of the frame are settled.</summary>
public sealed class WaitForEndOfFrame;

/// <summary>A running C# iterator. It may yield null (next frame), an <see cref="IWait"/>, a task, another iterator or routine.</summary>
public sealed class Routine : IWait
{
    readonly Stack<IEnumerator> _steps = new();
    object? _waitingFor;
    Action? _onEnd;
    int _lastFrame = -1;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        _steps.Push(steps);
    }

    internal Component Owner { get; }
    public bool IsDone { get; private set; }
    /// <summary>What ended the routine early, if something threw.</summary>
    public Exception? Error { get; private set; }
    bool IWait.KeepWaiting => !IsDone;

    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        while (_steps.TryPop(out var steps))
            (steps as IDisposable)?.Dispose();
    }

    /// <summary>Runs to the next wait. A nested iterator that ends lets the outer one go on at once.</summary>
    internal void Resume()
    {
        if (IsDone || IsWaiting())
            return;
        _waitingFor = null;
        _lastFrame = Game.Current.Clock.FrameCount;
        while (!IsDone && _steps.TryPeek(out var steps))
        {
            bool moved;
            try
            {
                moved = steps.MoveNext();
            }
            catch (Exception exception)
            {
                Error = exception;
                Log.Error(exception);
                Stop();
                return;
            }
            if (IsDone)
                return;
            if (!moved)
            {
                _steps.Pop();
                continue;
            }
            switch (steps.Current)
            {
                case IEnumerator nested:
                    _steps.Push(nested);
                    continue;
                case WaitForEndOfFrame wait:
                    _waitingFor = wait;
                    Game.Current.AtEndOfFrame(() =>
                    {
                        if (!ReferenceEquals(_waitingFor, wait))
                            return;
                        (_waitingFor, _lastFrame) = (null, -1);
                        Resume();
                    });
                    return;
                case IWait wait:
                    if (!wait.KeepWaiting)
                        continue;
                    _waitingFor = wait;
                    // Whoever waits for another routine goes on in the frame in which that ends.
                    if (wait is Routine other)
                        other._onEnd += Resume;
                    return;
                default:
                    _waitingFor = steps.Current;
                    return;
            }
        }
        IsDone = true;
        _onEnd?.Invoke();
    }

    bool IsWaiting() => _waitingFor switch
    {
        IWait wait => wait.KeepWaiting,
        Task task => !task.IsCompleted,
        WaitForEndOfFrame => true,
        // A yield of nothing waits for the next frame, wherever in this one the routine was started.
        _ => _lastFrame == Game.Current.Clock.FrameCount,
    };
}

/// <summary>All routines, in the order of their start.</summary>
public sealed class Routines
{
    readonly List<Routine> _running = [];

    public Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Owner.ActiveInHierarchy)
        {
            Log.Error($"A routine cannot start on {owner.Owner}: it is not active");
            routine.Stop();
            return routine;
        }
        routine.Resume();
        if (!routine.IsDone)
            _running.Add(routine);
        return routine;
    }

    internal void StopAll(Component owner)
    {
        for (var i = 0; i < _running.Count; i++)
            if (ReferenceEquals(_running[i].Owner, owner))
                _running[i].Stop();
    }

    internal void StopAllOf(SceneObject owner)
    {
        for (var i = 0; i < _running.Count; i++)
            if (ReferenceEquals(_running[i].Owner.Owner, owner))
                _running[i].Stop();
    }

    internal void Resume()
    {
        var count = _running.Count;
        for (var i = 0; i < count; i++)
            _running[i].Resume();
        _running.RemoveAll(r => r.IsDone);
    }
}
