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

/// <summary>For the animations of a card: brings it in front of its neighbours.</summary>
public sealed class CardSorting : Component
{
    CanvasOrder? m_CardCanvasOrder = null;

    public void SetSortingOrder(int sortingOrder) => m_CardCanvasOrder?.addOrderInLayer = sortingOrder;
}

/// <summary>For the animations of a card: a sound at the right moment.</summary>
public sealed class CardSound : Component
{
    public void PlaySeEffect(SeType.eSeType seType) => SoundManager.Instance?.Play(seType, true);
}
