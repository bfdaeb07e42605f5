/*
 * Shows one scout as a tile with banner, price, remaining number, countdown and badges, and opens
 * the dialog that fits his type. Setup binds the tile to the scout's property in ShopDataModel,
 * and each new description runs through Show, which redraws the tile and keeps the scout for
 * OnClick. Prices, limits and end times come from ShopRules.
 */
using Kiv.Client.Assets;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>One scout on the shop's page; a tap leads to him.</summary>
public sealed class ShopPartsAgent : Component
{
    static readonly TimeSpan NewFor = TimeSpan.FromHours(24);

    public RawImage bannerImage = null!;
    public ShopCountDown shopCountDown = null!;
    public EmojiText textPrice = null!;
    public Text textRemaining = null!;
    public SceneObject objectWithoutPrice = null!, badgeListuped = null!, soldOutMask = null!;
    public UIAnimation newIconAnim = null!;

    AgentResponseEntity? _agent;
    /// <summary>
    /// Address of the banner last asked for, so that an update without a new picture loads nothing.
    /// </summary>
    string _bannerUrl = "";
    bool _isSpecialAgent;
    IDisposable? _binding;

    /// <summary>
    /// Starts at -1 so that the first Setup does not take the tile for one already bound.
    /// </summary>
    public int agentId { get; private set; } = -1;

    /// <summary>From now on the tile follows what the shop tells of this scout.</summary>
    public void Setup(int agentId, bool isSpecialAgent)
    {
        // The page calls Setup after each shop answer. For the same scout the subscription already
        // brings the news.
        if (this.agentId == agentId)
            return;
        (this.agentId, _isSpecialAgent) = (agentId, isSpecialAgent);
        // Without this the former scout would go on drawing into the tile.
        _binding?.Dispose();
        _binding = ShopDataModel.GetOrDefaultAgent(agentId).Subscribe(agent =>
        {
            // Null means not yet described, or reset; the tile keeps what it shows.
            if (agent is not null)
                Show(agent);
        });
    }

    public void OnClick()
    {
        // A tap before the first description does nothing.
        if (_agent is not { } agent)
            return;
        var isSoldOut = ShopRules.IsSoldOut(agent);
        // The legend scout opens even when sold out, and his dialog is told so. Scouts paid with
        // an item open too.
        if (isSoldOut && agent.AgentTypeCode != eAgentTypeCode.LEGEND && agent.ItemId <= 0)
        {
            UIToast.instance.ShowToast("選手の獲得人数が上限に達しています");
            return;
        }
        switch (agent.AgentTypeCode)
        {
            case eAgentTypeCode.PACK_AGENT:
                UIDialogAgentPackDetail.Open(new() { agentId = agentId, isSpecialAgent = _isSpecialAgent });
                break;
            case eAgentTypeCode.LEGEND:
                UIDialogAgentLegendDetail.Open(new() { AgentId = agentId, LegendAgentCanNotBuy = isSoldOut });
                break;
            default:
                UIDialogAgentDetail.Open(new() { agentId = agentId });
                break;
        }
    }

    protected override void OnDestroy() => _binding?.Dispose();

    void Show(AgentResponseEntity agent)
    {
        _agent = agent;
        shopCountDown.Initialize(agent);
        shopCountDown.Owner.SetActive(_isSpecialAgent || ShopRules.IsTimed(agent));
        textRemaining.Content = RemainingText(agent);
        soldOutMask.SetActive(ShopRules.IsSoldOut(agent) && agent.AgentTypeCode != eAgentTypeCode.LEGEND);
        if (_bannerUrl != agent.BannerURL)
            LoadAssetFile.LoadBannerTextureAsync(_bannerUrl = agent.BannerURL, bannerImage);
        // Set before the new icon, which reads this badge's state below.
        badgeListuped.SetActive(agent.AgentStatusCode == eAgentStatusCode.LIST_UP);
        ShowPrice(agent);

        // New means at most 24 hours since the start and not asked yet: one who came 23 hours ago
        // counts until the first request.
        var isNew = agent.StartDateTime + NewFor >= ApiTimeUtil.UtcNow.CurrentValue && agent.TotalRequestCount <= 0;
        newIconAnim.Owner.SetActive(isNew && !badgeListuped.ActiveSelf);
        if (newIconAnim.Owner.ActiveSelf)
            newIconAnim.Show();
    }

    void ShowPrice(AgentResponseEntity agent)
    {
        var currency = ShopRules.CurrencyOf(agent);
        // PriceText has no case for None and would write a crystal price of 0, so the text is
        // hidden then and the other object takes its place.
        textPrice.Content = ShopRules.PriceText(currency, ShopRules.PriceOf(agent));
        textPrice.Owner.SetActive(currency != ShopRules.Currency.None);
        objectWithoutPrice.SetActive(currency == ShopRules.Currency.None);
    }

    string RemainingText(AgentResponseEntity agent)
    {
        var (before, unit) = agent.AgentTypeCode switch
        {
            eAgentTypeCode.OTHERS => ("獲得人数 ", "人"),
            eAgentTypeCode.PACK_AGENT => (_isSpecialAgent && agent.UseLimit >= 0 ? "獲得回数 " : "", "回"),
            _ => ("", "人"),
        };
        // A limit of 10 with 7 used leaves 3. A negative limit means none, and the unit is dropped
        // with the number.
        return before + (agent.UseLimit < 0 ? "無制限" : $"あと<size=32><color=#e6b905>{agent.UseLimit - agent.Count}</color></size>{unit}");
    }
}
