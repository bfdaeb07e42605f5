using System.Numerics;

namespace Kiv.Client.Rewards;

/// <summary>A badge that beats, so that it is seen.</summary>
public sealed class UnreadIcon : Component
{
    Particles? m_RippleEffect = null;
    /// <summary>Seconds.</summary>
    public float beatInterval = 1;

    protected override void OnStart() =>
        Observable.Interval(TimeSpan.FromSeconds(beatInterval)).Where(_ => IsActiveAndEnabled).Subscribe(_ => Beat()).AddTo(this);

    void Beat()
    {
        Game.Current.Tweens.Punch(Owner, () => Rect.Scale, scale => Rect.Scale = scale, new Vector3(0.2f, 0.2f, 0), 0.2f, 1);
        m_RippleEffect?.Emit(1);
    }
}
