/*
 * Adds a price to the common question dialog: OnStart runs the base setup first, then fills in the
 * price and its title, which is 消費 unless the caller sets another.
 */
namespace Kiv.Client.Shop;

/// <summary>A question that names what the answer costs.</summary>
public sealed class UIDialogPrice : UIDialogCommonBase<UIDialogPrice, UIDialogPrice.Argument>
{
    public sealed class Argument : UIDialogCommon.Argument
    {
        public string PriceBody = "", PriceTitle = "消費";
    }

    public Text priceBodyText = null!, priceTitleText = null!;

    protected override void OnStart()
    {
        base.OnStart();
        (priceBodyText.Content, priceTitleText.Content) = (Said.PriceBody, Said.PriceTitle);
    }
}
