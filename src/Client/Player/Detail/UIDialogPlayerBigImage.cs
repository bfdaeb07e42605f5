using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The card's picture, as large as the screen allows.</summary>
public sealed class UIDialogPlayerBigImage : UIDialog<UIDialogPlayerBigImage, UIDialogPlayerBigImage.Argument>
{
    public sealed class Argument : UIArgument
    {
        public Sprite? playerSprite;
        public eCardRarityCode rarityCode;
    }

    public Image playerCardImage = null!;
    public CardRarityEffect rarityEffect = null!;

    protected override void OnStart()
    {
        playerCardImage.Sprite = Said.playerSprite;
        rarityEffect.Initialize(Said.rarityCode);
    }
}
