namespace Kiv.Client.UI;

/// <summary>Goes on where it was when its object is switched off and on again.</summary>
public sealed class KivUIAnimation : UIAnimation
{
    readonly List<Tween> _interrupted = [];

    protected override void OnDisable()
    {
        _interrupted.Clear();
        _interrupted.AddRange(Tweens.Where(tween => tween.IsPlaying));
        _interrupted.ForEach(tween => tween.Pause());
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        _interrupted.ForEach(tween => tween.Play());
        _interrupted.Clear();
    }
}
