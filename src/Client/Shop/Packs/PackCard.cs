using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>A card that lies on its face until it is turned over.</summary>
public sealed class PackCard : Component
{
    public PlayerSummaryPresenter front = null!;
    public Text cardNameText = null!;
    public Particles sparks = null!;

    public eCardRarityCode rarity { get; private set; }
    /// <summary>The light in which the card turns; its states are the ranks.</summary>
    CompositeToggle rarityLight => field ??= GetComponent<CompositeToggle>()!;
    Animator animator => field ??= GetComponent<Animator>()!;

    bool IsRare => rarity is eCardRarityCode.ULTRA_RARE or eCardRarityCode.LP;

    public void initialize(int playerId)
    {
        var master = MasterDataModelUtility.GetPlayerMasterById(playerId);
        front.SetPlayerData(master, true, null, false, false);
        cardNameText.Content = master.DisplayName1;
        rarity = master.CardRarityCode;
    }

    public void StartAnimation()
    {
        rarityLight.indexValue = (int)rarity;
        animator.SetBool("Rare", IsRare);
        animator.SetTrigger("RotationStart");
        SoundManager.Instance?.Play(IsRare ? SeType.eSeType.URCardOpen : SeType.eSeType.NormalCardOpen);
    }

    public void DisplayName() => cardNameText.Enabled = true;

    public void PlaySparks() => sparks.Play();

    /// <summary>The animator acts on it as soon as the card is there.</summary>
    public void EffectSkip()
    {
        animator.SetTrigger("Skip");
        DisplayName();
    }
}
