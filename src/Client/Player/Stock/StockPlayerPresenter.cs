/*
 * Draws one card cell of a grid and passes its tap on. A caller works out the corner mark with the
 * static MarkOf, or names one itself, and hands card, mark and shading to SetStockPlayerData,
 * which sets the whole look. The tap goes to whatever onClick holds at that moment, or nowhere if
 * it is null.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>One card of a grid: its picture, what it plays, its skills, and what it is busy with.</summary>
public sealed class StockPlayerPresenter : Component
{
    /// <summary>
    /// The numeric value is the index given to stockIconToggle, so the order has to match that
    /// toggle's icons.
    /// </summary>
    public enum eStockIconToggle { None, New, OnSale, OnTrade, OnTraining, OnProtection, OnSelect, Locked }

    public PlayerIconPresenter playerIcon = null!;
    public AtlasImage fieldImage = null!;
    public CompositeToggle stockIconToggle = null!;
    public SceneObject m_Shade = null!;
    public List<CompositeToggle> skillIconToggleList = [];
    public UIAnimation playerIconAnim = null!;

    public Action? onClick { get; set; }

    public void SetStockPlayerData(TeamStockPlayerResponseEntity card, eStockIconToggle mark, bool isShaded)
    {
        var master = MasterDataModelUtility.GetPlayerMasterById(card.PlayerId);
        playerIcon.SetDisplayData(master, true, null, false, false, false);
        fieldImage.spriteName = ConvertFromDefine.GetFieldSpriteName(master.FieldCode) ?? "";
        // A lock in the way is larger than one that only tells.
        stockIconToggle.indexValue = (int)(isShaded && mark == eStockIconToggle.OnProtection ? eStockIconToggle.Locked : mark);
        m_Shade.SetActive(isShaded);
        for (var i = 0; i < skillIconToggleList.Count; i++)
        {
            // The card's skills fill the toggles from the front: with 2 skills and 4 toggles,
            // indexes 2 and 3 get INVALID and are hidden.
            var rarity = i < card.SkillIdList.Count ? MasterDataModelUtility.GetSkillMasterById(card.SkillIdList[i]).SkillRarityCode
                : eSkillRarityCode.INVALID;
            skillIconToggleList[i].Owner.SetActive(rarity != eSkillRarityCode.INVALID);
            if (rarity != eSkillRarityCode.INVALID)
                skillIconToggleList[i].indexValue = (int)rarity;
        }
    }

    public void OnClick() => onClick?.Invoke();

    /// <summary>
    /// The arms are tried from top to bottom, so a shown lock beats the new mark, and the new mark
    /// beats sale, trade and training. A new, protected card on sale gives OnProtection with
    /// showsLock and New without it.
    /// </summary>
    public static eStockIconToggle MarkOf(TeamStockPlayerResponseEntity card, bool isNew, bool showsLock) => card.StockStatusCode switch
    {
        _ when showsLock && card.IsProtection => eStockIconToggle.OnProtection,
        _ when isNew => eStockIconToggle.New,
        eStockStatusCode.ON_SALE => eStockIconToggle.OnSale,
        eStockStatusCode.ON_TRADE => eStockIconToggle.OnTrade,
        _ when card.StockStatusCode.IsTraining() => eStockIconToggle.OnTraining,
        _ => eStockIconToggle.None,
    };
}
