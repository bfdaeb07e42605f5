/*
 * Confirms the purchase of one gold pack: the static Open passes the pack in, OnStart shows what
 * it gives and costs, and the purchase button sends the request. The dialog stays open until the
 * answer comes and closes on success and failure alike.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>Asks before crystals become gold.</summary>
public sealed class UIDialogPurchasing : UIDialog<UIDialogPurchasing, UIDialogPurchasing.Argument>
{
    public sealed class Argument : UIArgument
    {
        public ShopGoldResponseEntity? goldEntity;
    }

    public AtlasImage goldImage = null!;
    public Text buyText = null!;
    public EmojiText useText = null!;

    /// <summary>
    /// Keeps a second tap from buying twice while the request runs. It is not reset, because both
    /// answers close the dialog.
    /// </summary>
    bool _isBuying;

    public static void Open(ShopGoldResponseEntity? pack)
    {
        if (pack is not null)
            UIManager.ReqDialog<UIDialogPurchasing>("UI/UIDialogPurchasingGold", new Argument { goldEntity = pack });
    }

    protected override void OnStart()
    {
        if (Said.goldEntity is not { } pack)
        {
            Close();
            return;
        }
        goldImage.spriteName = $"UI_img_gold{pack.ImageId:D2}";
        // The bonus is counted in: 1000 gold with a bonus of 200 is offered as 1,200.
        buyText.Content = $"{pack.Gold + pack.BonusGold:#,0}ゴールド　購入しますか？";
        useText.Content = string.Format(KivTextConstants.Crystal, pack.Crystal);
    }

    public void OnCancelButtonCallback() => Close();

    public void OnPurchasingButtonCallback()
    {
        if (_isBuying || Said.goldEntity is not { } pack)
            return;
        _isBuying = true;
        ShopGoldBuyRequestPacket.Request(pack.GoldShopId,
            bought =>
            {
                UIToast.instance.ShowToast($"{bought.Gold + bought.BonusGold:#,0}ゴールドを購入しました");
                Close();
            },
            _ => Close());
    }
}
