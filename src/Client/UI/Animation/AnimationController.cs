namespace Kiv.Client.UI;

/// <summary>Plays states of the animator beside it and tells when one has run its length.</summary>
[Requires(typeof(Animator))]
public class AnimationController : Component
{
    /// <summary>Nothing plays, or it was stopped.</summary>
    bool stopFlag = true;
    float delay;
    string? _delayed;
    bool _isWatched;
    Action? _whenOver;

    public Animator CurrentAnimator => field ??= GetComponent<Animator>()!;

    public bool IsPlaying() => !stopFlag && CurrentAnimator.NormalizedTime < 1;

    /// <summary>Returns the state's length. Without a name the animator stays in its state.</summary>
    public float Play(string animationName, Action? completeCallback = null)
    {
        stopFlag = false;
        if (delay > 0)
        {
            (_delayed, _whenOver, _isWatched) = (animationName, completeCallback, false);
            return 0;
        }
        if (animationName != "")
            CurrentAnimator.Play(animationName);
        ResetAnimationState();
        return CallbackByAnimationTime(completeCallback);
    }

    public float Play(string animationName, float delayTime, Action? completeCallback = null)
    {
        delay = delayTime;
        return Play(animationName, completeCallback);
    }

    /// <summary>The object goes with the end of the state.</summary>
    public float PlayToDestroy(string animationName, Action? completeCallback = null) => Play(animationName, () =>
    {
        completeCallback?.Invoke();
        Owner.Destroy();
    });

    public float PlayToDestroy(string animationName, float delayTime, Action? completeCallback = null)
    {
        delay = delayTime;
        return PlayToDestroy(animationName, completeCallback);
    }

    /// <summary>The picture stays; whoever waits for the end hears of it in the next frame.</summary>
    public void Stop() => stopFlag = true;

    /// <summary>Makes what was asked of the animator current at once.</summary>
    public void ResetAnimationState() => CurrentAnimator.Step(0);

    /// <summary>Calls in the first frame after the state's first run, and returns the state's length.</summary>
    public float CallbackByAnimationTime(Action? completeCallback)
    {
        (_whenOver, _isWatched) = (completeCallback, true);
        return CurrentAnimator.States.Find(state => state.name == CurrentAnimator.CurrentState)?.length ?? 0;
    }

    protected override void OnUpdate()
    {
        if (_delayed is not null && (delay -= Game.Current.Clock.Delta) <= 0)
        {
            var (name, whenOver, plays) = (_delayed, _whenOver, IsPlaying());
            (delay, _delayed) = (0, null);
            if (plays)
                Play(name, whenOver);
            else
                _isWatched = true;
        }
        if (!_isWatched || IsPlaying())
            return;
        (stopFlag, _isWatched) = (true, false);
        var over = _whenOver;
        _whenOver = null;
        over?.Invoke();
    }
}
