using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Shop;

/// <summary>A card that lies on its face until it is turned over.</summary>
public sealed class PackCard : Component
{
    public PlayerSummaryPresenter front = null!;
    public Text cardNameText = null!;
    public Particles sparks = null!;
    AtlasImage m_Back = null!;

    /// <summary>The better the card, the longer it keeps everybody waiting.</summary>
    static readonly float[] TurningTimes = [0.4f, 0.5f, 0.95f, 1.5f, 1.7f];

    public eCardRarityCode rarity { get; private set; }
    public bool isOpen { get; private set; }
    /// <summary>Runs in the moment in which the turning card shows its face.</summary>
    public Action? onFace { get; set; }
    public SKColor light => CardRarityEffect.LightOf(rarity);
    public float turningTime => TurningTimes[(int)rarity];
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
        isOpen = false;
        animator.Rebind();
    }

    public void StartAnimation()
    {
        isOpen = true;
        rarityLight.indexValue = (int)rarity;
        animator.SetBool("SuperRare", rarity == eCardRarityCode.SUPER_RARE);
        animator.SetBool("Rare", IsRare);
        animator.SetTrigger("RotationStart");
        SoundManager.Instance?.Play(IsRare ? SeType.eSeType.URCardOpen : SeType.eSeType.NormalCardOpen);
    }

    /// <summary>For somebody who is known before his card is turned over.</summary>
    public void WearClubColours() => m_Back.spriteName = ConvertFromDefine.GetCardBackImage(front.playerMaster!.ModelTeamCode);

    public void DisplayName() => cardNameText.Enabled = true;

    public void ShowFace()
    {
        PlaySparks();
        onFace?.Invoke();
    }

    public void PlaySparks() => sparks.Play();

    /// <summary>The animator acts on it as soon as the card is there.</summary>
    public void EffectSkip()
    {
        isOpen = true;
        animator.SetTrigger("Skip");
        DisplayName();
    }
}
