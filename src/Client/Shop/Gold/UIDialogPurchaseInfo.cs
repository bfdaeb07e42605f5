/*
 * Shows the team's paid and free crystals and gold as four separate amounts, read once from the
 * account when the dialog starts, so later changes do not appear while it is open.
 */
using System.Globalization;
using Kiv.Client.Data;

namespace Kiv.Client.Shop;

/// <summary>How much of the crystals and the gold was bought, and how much was given.</summary>
public sealed class UIDialogPurchaseInfo : UIDialog
{
    public EmojiText crystalAmountPaid = null!, crystalAmountFree = null!, goldAmountPaid = null!, goldAmountFree = null!;

    protected override void OnStart()
    {
        var purse = TeamDataModel.TeamAccount.Value;
        crystalAmountPaid.Content = Amount("crystal", purse.CrystalPayAmount.Value);
        crystalAmountFree.Content = Amount("crystal", purse.CrystalFreeAmount.Value);
        goldAmountPaid.Content = Amount("gold", purse.GoldPayAmount.Value);
        goldAmountFree.Content = Amount("gold", purse.GoldFreeAmount.Value);
    }

    /// <summary>
    /// 12345 gold becomes ":UI_icon_gold: 12,345", and zero is written as 0.
    /// </summary>
    static string Amount(string icon, int amount) => string.Create(CultureInfo.InvariantCulture, $":UI_icon_{icon}: {amount:#,0}");
}
