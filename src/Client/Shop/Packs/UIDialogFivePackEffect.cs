using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>The cards of a pack that the player has opened. Each can be looked at before they go to the stock.</summary>
public sealed class UIDialogFivePackEffect : UIDialog<UIDialogFivePackEffect, UIDialogFivePackEffect.Argument>
{
    public sealed class Argument : UIArgument
    {
        public List<AgentPlayerResponseEntity> agentPlayerResponseEntityList = [];
        /// <summary>Whom the team has never had before.</summary>
        public HashSet<int>? firstSeen;
        public PackBoxResponseEntity pack = new();
    }

    public AgentLineupCard agentLineupCard = null!;
    public SceneObject closeObj = null!, skipObj = null!;
    public Text titleText = null!;
    /// <summary>The pack, and the strip that is torn off.</summary>
    public List<AtlasImage> packImages = [];
    public Animator tearing = null!;
    Particles m_Sparks = null!;

    protected override void OnStart()
    {
        var cards = Said.agentPlayerResponseEntityList;
        closeObj.SetActive(false);
        titleText.Content = Said.pack.PackName;
        packImages.ForEach(image => image.spriteName = PackLook.SpriteOf(Said.pack.AgentStepPlayerList));
        if (PackLook.PromiseOf(Said.pack.AgentStepPlayerList) is { } promise)
            agentLineupCard.rays?.Color = CardRarityEffect.LightOf(promise);
        agentLineupCard.firstSeen = Said.firstSeen;
        PackPlaces.LayOut(agentLineupCard.cards.ConvertAll(card => card.Rect),
            Math.Min(cards.Count, KivUtilityConstants.PackAgentCardNumMax));
        agentLineupCard.Setup(cards, skipAnimation: false);
        agentLineupCard.onListUpCompleteCallback = () =>
        {
            titleText.Content = $"{cards.Count}人の選手を獲得";
            closeObj.SetActive(true);
            skipObj.SetActive(false);
        };
    }

    /// <summary>The pack is torn open: the cards come out.</summary>
    public void DealCards() => agentLineupCard.DoListCard();

    public void PlaySparks() => m_Sparks.Play();

    public void PlayEffectSe(SeType.eSeType type) => SoundManager.Instance?.Play(type);

    public void Skip()
    {
        agentLineupCard.Hurry();
        tearing.SetTrigger("Skip");
    }
}
