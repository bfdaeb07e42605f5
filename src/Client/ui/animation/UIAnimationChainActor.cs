using System.Collections;

namespace Kiv.Client.UI;

/// <summary>Lets several elements appear one after the other.</summary>
public sealed class UIAnimationChainActor : Component
{
    [OwnedData]
    public sealed class AnimationSetting
    {
        /// <summary>The next one waits until this one stands.</summary>
        public bool WaitForCompletion;
        public float IntervalToNext;
        public UIAnimation Animation = null!;
    }

    public List<AnimationSetting> animationSettingList = [];

    public void Show() => StartRoutine(Chain());

    public void HideAll() => HideAll(false);

    public void HideAll(bool skipAnimation)
    {
        foreach (var setting in animationSettingList)
            setting.Animation.Hide(skipAnimation);
    }

    IEnumerator Chain()
    {
        foreach (var setting in animationSettingList)
        {
            setting.Animation.Show();
            if (setting.WaitForCompletion)
                yield return new WaitWhile(() => setting.Animation.isTransiting);
            if (setting.IntervalToNext > 0)
                yield return new WaitForSeconds(setting.IntervalToNext);
        }
    }
}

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

/// <summary>Goes on where it was when its object is switched off and on again.</summary>
public sealed class KivUIAnimation : UIAnimation
{
    protected override void OnDisable() { }
}
