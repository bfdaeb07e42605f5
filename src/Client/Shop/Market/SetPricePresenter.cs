using System.Globalization;
using System.Text;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>A price, by slider or by number, within what the market allows for the card's rank.</summary>
public sealed class SetPricePresenter : Component
{
    Text m_MinPrice = null!, m_MaxPrice = null!;
    SliderEx m_Slider = null!;
    InputField m_Field = null!;

    public int price => (int)m_Slider.Value;

    /// <summary>A new offer begins at the top; one that found nobody at its old price.</summary>
    public void Initialize(eCardRarityCode rarity, int price, UIDialogPlayerDetail.eParts parts, bool isForExpire)
    {
        var prices = MasterDataModel.GameDesign.TransferGameDesign.MarketPrice;
        var range = rarity switch
        {
            eCardRarityCode.RARE => prices.RareMarketPriceItem,
            eCardRarityCode.SUPER_RARE => prices.SuperRareMarketPriceItem,
            eCardRarityCode.ULTRA_RARE or eCardRarityCode.LP => prices.UltraRareMarketPriceItem,
            _ => prices.NormalMarketPriceItem,
        };
        (m_Slider.Min, m_Slider.Max) = (range.MinPrice, range.MaxPrice);
        m_Slider.isInterval = true;
        m_Slider.intervalValue = range.MaxPrice switch { < 10_000 => 10, < 100_000 => 100, _ => 1_000 };
        m_MinPrice.Content = $"{range.MinPrice:#,0}";
        m_MaxPrice.Content = $"{range.MaxPrice:#,0}";
        m_Slider.Value = parts == UIDialogPlayerDetail.eParts.ForSelling && !isForExpire ? range.MaxPrice : price;
        OnSlide();
    }

    protected override void OnWake() =>
        m_Field.AddValidator((_, _, typed) => char.IsDigit(typed) || typed is ',' or '，' ? typed : '\0');

    public void OnSlide() => m_Field.Text = $"{price:#,0}";

    /// <summary>Without a number it is the lowest price.</summary>
    public void OnEndEdit()
    {
        _ = int.TryParse(m_Field.Text.Normalize(NormalizationForm.FormKC),
            NumberStyles.Number, CultureInfo.InvariantCulture, out var typed);
        m_Slider.Value = Math.Clamp(typed, m_Slider.Min, m_Slider.Max);
        // The slider may not have moved.
        OnSlide();
    }
}
