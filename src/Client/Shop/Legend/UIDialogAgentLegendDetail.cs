/*
 * Shows the legend scout's terms and a row for each rank of cards on offer. OnStart asks the
 * server for the list, and ShowCategories builds the rows from ShopDataModel once the answer is
 * in. A row opens the list of its rank, from which a player's detail can be opened in turn. This
 * dialog stays beneath them and listens for the signing answer; OnSigned then clears the dialogs
 * above and presents the new card.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Content.Pictures;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>The scout who brings whom the player names, for points that other scouts give.</summary>
public sealed class UIDialogAgentLegendDetail : UIDialog<UIDialogAgentLegendDetail, UIDialogAgentLegendDetail.Argument>
{
    public sealed class Argument : UIArgument
    {
        public int AgentId;
        /// <summary>Nobody is left to sign this season, but looking is free.</summary>
        public bool LegendAgentCanNotBuy;
    }

    public Text descriptionText = null!, agentPointText = null!, restGetPlayerText = null!;
    public LegendAgentCardCategoryView cardCategoryViewTemplate = null!;
    public ShopCountDown shopCountDown = null!;

    readonly List<LegendAgentCardCategoryView> _rows = [];

    protected override void OnStart()
    {
        cardCategoryViewTemplate.Owner.SetActive(false);
        // The answer itself is ignored, since ShowCategories reads the offer from ShopDataModel.
        ShopLegendAgentListUpRequestPacket.Request(Said.AgentId, _ => ShowCategories());
        ShopDataModel.AgentPoint.Subscribe(points => agentPointText.Content = $"{points:#,0}pt").AddTo(this);
        ShopDataModel.GetOrDefaultAgent(Said.AgentId).Subscribe(agent =>
        {
            if (agent is not null)
                Show(agent);
        }).AddTo(this);
        // An answer that the stream delivers during Subscribe belongs to an earlier signing. It is
        // dropped while isOpen is false, or the last card would be presented again as soon as the
        // dialog opens.
        var isOpen = false;
        ShopLegendAgentSignRequestPacket.response.Where(_ => isOpen).Subscribe(OnSigned).AddTo(this);
        isOpen = true;
    }

    void Show(AgentResponseEntity agent)
    {
        descriptionText.Content = agent.Description;
        // The signings left: a limit of 5 with 2 used shows 3.
        restGetPlayerText.Content = $"獲得人数 あと<size=32><color=#e6b905>{agent.UseLimit - agent.Count}</color></size>人";
        shopCountDown.Initialize(agent);
    }

    void ShowCategories()
    {
        if (this == null)
            return;
        // Ranks without players get no row, so SetUp can count on a list that is not empty.
        var offered = ShopDataModel.LegendAgentListDic.Where(category =>
            category.Key != eLegendAgentCardCategoryCode.INVALID && category.Value is { Count: > 0 });
        _rows.ShowEach(cardCategoryViewTemplate, [.. offered],
            (row, category) => row.SetUp(category.Key, category.Value, Said.LegendAgentCanNotBuy));
    }

    /// <summary>With the season's last signing the scout leaves.</summary>
    void OnSigned(ShopLegendAgentSignResponsePacket answer)
    {
        // A signing counts only while a list is open above this dialog. The detail on top of the
        // list is closed first, then the list.
        if (child is not UIDialog list)
            return;
        (list.child as UIDialog)?.Close();
        list.Close();
        // Judged by the scout in the answer, which already carries the count after this signing.
        // With a limit of 5 and a count of 5 nothing is left, and this dialog closes before the
        // card is presented.
        if (answer.LegendAgent.UseLimit - answer.LegendAgent.Count <= 0)
            Close();
        UIDialogPlayerAcquisition.Open(answer.SignTeamStockPlayer, answer.SnsShare, true);
    }
}

/// <summary>One rank of cards with its price.</summary>
public sealed class LegendAgentCardCategoryView : Component
{
    /// <summary>
    /// Indexed by the category's number, so the order must match the enum.
    /// </summary>
    static readonly string[] Names = ["ノーマル", "レア", "スーパーレア", "ウルトラレア", "特性ボーナス", "特性ボーナス"];

    public Text nameText = null!, countText = null!, priceText = null!;
    List<Image> m_Busts = [];

    eLegendAgentCardCategoryCode _category;
    bool _canNotBuy;
    int _price;

    public void SetUp(eLegendAgentCardCategoryCode category, List<int> players, bool legendAgentCanNotBuy)
    {
        (_category, _canNotBuy, _price) = (category, legendAgentCanNotBuy, PriceOf(category));
        nameText.Content = Names[(int)category];
        countText.Content = category >= eLegendAgentCardCategoryCode.SKILL_BONUS_SUPER_RARE ? "レア特性つき" : $"{players.Count}人";
        GetComponent<CompositeToggle>()!.indexValue = (int)category;
        // Some of them, from other clubs in each row.
        for (var i = 0; i < m_Busts.Count; i++)
            LoadAssetFile.LoadPlayerActionAsync(KivDataUtility.GetLicenceCheckedPlayerId(players[players.Count * ((int)category + i * 3) / 9], true),
                PlayerAction.Bust, facesLeft: false, m_Busts[i]);
        priceText.Content = $"{_price:#,0}pt";
        // Grey when the points fall short; a price of 500 with exactly 500 points stays white. The
        // points are read once in SetUp, so the colour does not follow later changes, and the
        // button works either way.
        priceText.Color = _price > ShopDataModel.AgentPoint.Value ? Colors.Parse("#A3A6A8") : SkiaSharp.SKColors.White;
    }

    public void OnGetRareButtonCallback() =>
        UIDialogRareTypeList.Open(new() { LegendAgentCardCategoryCode = _category, UsePoint = _price, legendAgentCanNotBuy = _canNotBuy });

    /// <summary>
    /// Prices come from the game design data; a category without one costs 0.
    /// </summary>
    public static int PriceOf(eLegendAgentCardCategoryCode category)
    {
        var prices = MasterDataModel.GameDesign.LegendAgentPrice;
        return category switch
        {
            eLegendAgentCardCategoryCode.NORMAL => prices.NormalPrice,
            eLegendAgentCardCategoryCode.RARE => prices.RarePrice,
            eLegendAgentCardCategoryCode.SUPER_RARE => prices.SuperRarePrice,
            eLegendAgentCardCategoryCode.ULTRA_RARE => prices.UltraRarePrice,
            eLegendAgentCardCategoryCode.SKILL_BONUS_SUPER_RARE => prices.SkillBonusSuperRarePrice,
            eLegendAgentCardCategoryCode.SKILL_BONUS_ULTRA_RARE => prices.SkillBonusUltraRarePrice,
            _ => 0,
        };
    }
}
