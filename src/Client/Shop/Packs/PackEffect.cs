/*
 * Plays the opening of one pack, with the animator in charge of the order. Initialize fills and
 * lays out the cards, tells the animator how many there are and starts it; from then on its
 * callbacks show, turn and name the cards. The number dealt is kept so that no callback shows a
 * card that was not filled. The opening counts as busy from Initialize until the Next button is
 * shown.
 */
namespace Kiv.Client.Shop;

/// <summary>The opening of one pack. Its animator tells the story and calls back at each turn of it.</summary>
public sealed class PackEffect : Component
{
    public enum eObjectType { Pack, PackShine, CardBack, Next }

    public SceneObject packObject = null!, packShineObject = null!, cardBackObject = null!, nextButtonObject = null!;
    public List<PackCard> cardList = [];

    int _dealt;

    Animator animator => field ??= GetComponent<Animator>()!;

    /// <summary>Until the button that leads on has come.</summary>
    public bool isBusyAnimation { get; private set; }

    public void Initialize(string bag, List<int> playerIdList)
    {
        packObject.GetComponent<AtlasImage>()!.spriteName = bag;
        isBusyAnimation = true;
        // Limited by both sides: 5 ids with 3 card objects deal 3, and the other ids are left out.
        _dealt = Math.Min(playerIdList.Count, cardList.Count);
        for (var i = 0; i < _dealt; i++)
            cardList[i].initialize(playerIdList[i]);
        PackPlaces.LayOut(cardList.ConvertAll(card => card.Rect), _dealt);
        // Set before the trigger, so that the animation starts with the right number.
        animator.SetInteger("CardNum", _dealt);
        animator.SetTrigger("DistributeStart");
    }

    public void EffectSkip()
    {
        // Once the Next button has come there is nothing left to skip, and the call does nothing.
        if (isBusyAnimation)
            animator.SetTrigger("Skip");
    }

    // ---- called by the animator

    public void ShowObject(eObjectType type)
    {
        ObjectOf(type).SetActive(true);
        if (type == eObjectType.Next)
            isBusyAnimation = false;
    }

    public void HideObject(eObjectType type) => ObjectOf(type).SetActive(false);

    public void ShowCardList(int count)
    {
        // Asked for 10 when 3 were dealt, it shows 3; asked for 0, it hides all. Cards from an
        // earlier, larger deal are hidden in the same way.
        for (var i = 0; i < cardList.Count; i++)
            cardList[i].Owner.SetActive(i < Math.Min(count, _dealt));
    }

    public void PlayOpenStart() => animator.SetTrigger("OpenStart");
    public void PlayBackStart() => animator.SetTrigger("BackStart");
    public void DisplayName(int index) => cardList[index].DisplayName();
    public void PlayRotationCard(int index) => cardList[index].StartAnimation();
    public void SetAsLastSibling(int index) => cardList[index].Owner.SetAsLastSibling();
    public void PlayEffectSe(SeType.eSeType type) => SoundManager.Instance?.Play(type);

    public void PackCardEffectSkip()
    {
        foreach (var card in cardList)
            card.EffectSkip();
    }

    /// <summary>
    /// The last arm stands for Next, and would also take any value outside the enum.
    /// </summary>
    SceneObject ObjectOf(eObjectType type) => type switch
    {
        eObjectType.Pack => packObject,
        eObjectType.PackShine => packShineObject,
        eObjectType.CardBack => cardBackObject,
        _ => nextButtonObject,
    };
}
