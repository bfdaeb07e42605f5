/*
 * Runs one place on the scout's table through its round: Deal lays the card face down, Open turns
 * it, ShowOpen puts it in its final state, and Discard clears it away. Lay is the common start of
 * Deal and ShowOpen and hides whatever would tell about the card too early. isLying and
 * PackCard.isOpen together tell an empty place, a face-down card and a turned one apart. The two
 * presenters below show the skill stars and the new mark.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>One card on a scout's table, with its skills, and a mark when the team has never had it.</summary>
public sealed class DealtCard : Component
{
    public PackCard card = null!;
    public ShopPlayerSkillPresenter skills = null!;
    public ShopNewIconPresenter newIcon = null!;
    public UIAnimation deal = null!;
    public AtlasImage fieldImage = null!;

    AgentPlayerResponseEntity _player = new();

    public bool isLying { get; private set; }

    public static eCardRarityCode RarityOf(AgentPlayerResponseEntity player) =>
        MasterDataModelUtility.GetPlayerMasterById(player.PlayerId).CardRarityCode;

    /// <summary>Face down.</summary>
    public void Deal(AgentPlayerResponseEntity player, List<AgentPlayerResponseEntity> all, bool isPackAgent)
    {
        Lay(player, all, isPackAgent);
        deal.Show();
        SoundManager.Instance?.Play(SeType.eSeType.DistributeCard);
    }

    public void Open()
    {
        // Last among its siblings, the turning card is drawn over its neighbours.
        Owner.SetAsLastSibling();
        card.DisplayName();
        card.StartAnimation();
    }

    /// <summary>Face up at once; a card that is just being turned is left to it.</summary>
    public void ShowOpen(AgentPlayerResponseEntity player, List<AgentPlayerResponseEntity> all, bool isPackAgent, bool isNew)
    {
        // After Deal the same player is already lying, so nothing is laid again and a running turn
        // goes on. Without a deal, or with another player, the card is laid here and its dealing
        // animation jumps to the end.
        if (!isLying || _player != player)
        {
            Lay(player, all, isPackAgent);
            deal.Show(true);
        }
        // StartAnimation sets isOpen at the start of the turn, so a card still turning is not
        // skipped; one that is face down is.
        if (!card.isOpen)
            card.EffectSkip();
        skills.SetData(player.SkillIdList);
        fieldImage.Owner.SetActive(true);
        newIcon.SetActive(isNew);
    }

    public void Discard()
    {
        if (!isLying)
            return;
        isLying = false;
        newIcon.SetActive(false);
        // isLying is read when the hiding ends, not when it starts. If a new card has been laid
        // here meanwhile, it is true again and the place stays visible.
        deal.Hide(false, () => Owner.SetActive(isLying));
    }

    public void OnClick()
    {
        if (isLying && card.isOpen)
            card.front.OnClick();
    }

    void Lay(AgentPlayerResponseEntity player, List<AgentPlayerResponseEntity> all, bool isPackAgent)
    {
        (_player, isLying) = (player, true);
        Owner.SetActive(true);
        card.initialize(player.PlayerId);
        card.front.SetPlayerData(player, all, isPackAgent);
        card.Owner.SetActive(true);
        // Skills, field and new mark stay empty until ShowOpen, so that a face-down card gives
        // nothing away.
        skills.SetData([]);
        fieldImage.Owner.SetActive(false);
        fieldImage.spriteName =
            ConvertFromDefine.GetFieldSpriteName(MasterDataModelUtility.GetPlayerMasterById(player.PlayerId).FieldCode) ?? "";
        newIcon.SetActive(false);
    }
}

/// <summary>A star for each skill, gold for the rare ones; they pop up one after the other.</summary>
public sealed class ShopPlayerSkillPresenter : Component
{
    const float BetweenIcons = 0.05f;

    public CompositeToggle skillTemplate = null!;

    readonly List<CompositeToggle> _skillList = [];

    public void SetData(List<int> skillIdList)
    {
        var turn = 0;
        _skillList.ShowEach(skillTemplate, skillIdList, (icon, id) =>
        {
            icon.booleanValue = MasterDataModelUtility.GetSkillMasterById(id).SkillRarityCode == eSkillRarityCode.RARE;
            var pop = icon.GetComponent<UIAnimation>()!;
            pop.Hide(true);
            // The delay grows with each icon: three skills pop up after 0, 0.05 and 0.1 seconds.
            // Tying the timer to the icon ends it with the icon.
            Observable.Timer(TimeSpan.FromSeconds(BetweenIcons * turn++)).Subscribe(_ => pop.Show()).AddTo(icon);
        });
    }
}

/// <summary>The mark of a card that the team has never had.</summary>
public sealed class ShopNewIconPresenter : Component
{
    public UIAnimation uiAnim = null!;

    public void SetActive(bool onActive)
    {
        uiAnim.Owner.SetActive(onActive);
        if (onActive)
            uiAnim.Show();
    }
}
