/*
 * Shows a card's picture by itself with name, ruby and rarity, and adds light to the rarer ones.
 * Show copies these values out of the summary into the argument, and OnStart fills the views from
 * it.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The card's picture, as large as the screen allows.</summary>
public sealed class UIDialogPlayerBigImage : UIDialog<UIDialogPlayerBigImage, UIDialogPlayerBigImage.Argument>
{
    public sealed class Argument : UIArgument
    {
        public Sprite? playerSprite;
        public eCardRarityCode rarityCode;
        public string playerName = "", playerRuby = "";
    }

    public Image playerCardImage = null!;
    public CardRarityEffect rarityEffect = null!;
    Text m_Name = null!, m_Ruby = null!;
    AtlasImage m_Rarity = null!;
    /// <summary>Behind the better cards.</summary>
    Rays m_Shine = null!;
    Particles m_Sparks = null!;

    public static void Show(PlayerSummaryPresenter card)
    {
        // Nothing opens unless the summary has both a loaded picture and a master.
        if (card is { playerImage.Sprite: { } sprite, playerMaster: { } master })
            Open(new()
            {
                playerSprite = sprite, rarityCode = master.CardRarityCode,
                playerName = card.fullNameText?.Content ?? "", playerRuby = card.rubyText?.Content ?? "",
            });
    }

    protected override void OnStart()
    {
        playerCardImage.Sprite = Said.playerSprite;
        rarityEffect.Initialize(Said.rarityCode);
        m_Rarity.spriteName = ConvertFromDefine.GetRarityCodeImage(Said.rarityCode);
        (m_Name.Content, m_Ruby.Content) = (Said.playerName, Said.playerRuby);
        // The codes are compared by their order: below SUPER_RARE the shine and the sparks are not
        // touched, from there on both take the colour of the rarity.
        if (Said.rarityCode < eCardRarityCode.SUPER_RARE)
            return;
        m_Shine.Color = m_Sparks.Color = CardRarityEffect.LightOf(Said.rarityCode);
        m_Shine.Owner.SetActive(true);
        m_Sparks.Play();
    }
}
