namespace Kiv.Client.Rewards;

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
