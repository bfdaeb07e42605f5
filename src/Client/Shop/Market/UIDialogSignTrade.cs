using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>Asks before a card changes hands, with its price and how often that may still happen.</summary>
public sealed class UIDialogSignTrade : UIDialogCommonBase<UIDialogSignTrade, UIDialogSignTrade.Argument>
{
    public sealed class Argument : UIDialogCommon.Argument
    {
        public int price;
        public int remining;
        public bool isRemainingDisplay = true;
        public string priceText = "消費";
        /// <summary>The card that it is about, if it is to be seen.</summary>
        public PlayerResponseEntity? player;
    }

    public SceneObject toggleCount = null!, card = null!;
    public Text textMoney = null!, textMoneyText = null!, textCount = null!, textName = null!;
    public PlayerIconPresenter playerIcon = null!;

    protected override void OnStart()
    {
        base.OnStart();
        textMoney.Content = $"<color=#E6B905>:UI_icon_gold: {Said.price:#,0}</color>";
        textMoneyText.Content = Said.priceText;
        toggleCount.SetActive(Said.isRemainingDisplay);
        textCount.Content = $"残り<color=#00ffff>{Said.remining}</color>回";
        card.SetActive(Said.player is not null);
        if (Said.player is not { } player)
            return;
        playerIcon.SetDisplayData(player, true, null, false, false, false);
        textName.Content = player.DisplayName1;
    }
}
