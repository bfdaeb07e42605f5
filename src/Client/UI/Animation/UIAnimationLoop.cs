namespace Kiv.Client.UI;

/// <summary>Plays the show state of the animation beside it again and again.</summary>
[Requires(typeof(UIAnimation))]
public sealed class UIAnimationLoop : Component
{
    /// <summary>Seconds between two plays.</summary>
    public float loopDeley;

    UIAnimation uIAnimation => field ??= GetComponent<UIAnimation>()!;
    IDisposable? _loopStream;

    /// <summary>Length of one play: each channel moves while the element appears, and again while it rests.</summary>
    float maxAnimTime => uIAnimation.show.channels.Concat(uIAnimation.normal.channels)
        .GroupBy(data => data.channel).Select(sets => sets.Sum(data => data.time)).DefaultIfEmpty().Max();

    public void LoopStart()
    {
        LoopStop();
        var round = Math.Max(maxAnimTime + loopDeley, 1f / Game.Current.Clock.TargetFrameRate);
        _loopStream = Observable.Timer(TimeSpan.Zero, TimeSpan.FromSeconds(round)).Subscribe(_ => uIAnimation.Show()).AddTo(this);
    }

    public void LoopStop()
    {
        _loopStream?.Dispose();
        _loopStream = null;
    }
}
