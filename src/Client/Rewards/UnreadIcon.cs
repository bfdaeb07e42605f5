using System.Numerics;

namespace Kiv.Client.Rewards;

/// <summary>Makes a badge beat that calls for attention. One with a number is read at rest.</summary>
public sealed class UnreadIcon : Component
{
    Particles? m_RippleEffect = null;
    /// <summary>Seconds.</summary>
    public float beatInterval = 1;

    /// <summary>What still appears has another scale, to which a beat would return.</summary>
    bool IsCalling => IsActiveAndEnabled && Rect.Scale == Vector3.One && Owner.GetComponentInChildren<Text>()?.Content == "!";

    protected override void OnStart() =>
        Observable.Interval(TimeSpan.FromSeconds(beatInterval)).Where(_ => IsCalling).Subscribe(_ => Beat()).AddTo(this);

    void Beat()
    {
        Game.Current.Tweens.Punch(Owner, () => Rect.Scale, scale => Rect.Scale = scale, new Vector3(0.2f, 0.2f, 0), 0.2f, 1);
        m_RippleEffect?.Emit(1);
    }
}
