using System.Numerics;

namespace Kiv.Client.Shop;

/// <summary>The opening of one pack. Its animator tells the story and calls back at each turn of it.</summary>
public sealed class PackEffect : Component
{
    public enum eObjectType { Pack, PackShine, CardBack, Next }

    const float Gap = 16, CardHeight = 1.4f;

    /// <summary>For each number of cards: how many lie in each row, and how wide they are.</summary>
    static readonly (int[] Rows, float Width)[] Layouts = [([], 0), ([1], 440), ([2], 296), ([1, 2], 272), ([2, 2], 272), ([2, 3], 196)];

    public SceneObject packObject = null!, packShineObject = null!, cardBackObject = null!, nextButtonObject = null!;
    public List<PackCard> cardList = [];

    int _dealt;

    Animator animator => field ??= GetComponent<Animator>()!;

    /// <summary>Until the button that leads on has come.</summary>
    public bool isBusyAnimation { get; private set; }

    public void Initialize(int packId, List<int> playerIdList)
    {
        isBusyAnimation = true;
        _dealt = Math.Min(playerIdList.Count, cardList.Count);
        for (var i = 0; i < _dealt; i++)
            cardList[i].initialize(playerIdList[i]);
        LayOut();
        animator.SetInteger("CardNum", _dealt);
        animator.SetTrigger("DistributeStart");
    }

    public void EffectSkip()
    {
        if (isBusyAnimation)
            animator.SetTrigger("Skip");
    }

    void LayOut()
    {
        var (rows, width) = Layouts[_dealt];
        var step = new Vector2(width + Gap, width * CardHeight + Gap);
        var card = 0;
        for (var row = 0; row < rows.Length; row++)
            for (var column = 0; column < rows[row]; column++)
            {
                var rect = cardList[card++].Rect;
                rect.SetSize(new(width, width * CardHeight));
                rect.AnchoredPosition = step * new Vector2(column - (rows[row] - 1) / 2f, (rows.Length - 1) / 2f - row);
            }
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

    SceneObject ObjectOf(eObjectType type) => type switch
    {
        eObjectType.Pack => packObject,
        eObjectType.PackShine => packShineObject,
        eObjectType.CardBack => cardBackObject,
        _ => nextButtonObject,
    };
}
