/*
 * Fills the shop page's sections for special scouts, gold packs and order cards. The first two get
 * their lists through Setup, sort them and let TileLists.ShowEach match a growing pool of tiles to
 * the items. A section without items switches its own owner off. The order card section takes no
 * list: it follows FormationSchedule for its banner and opens the dialog on a tap.
 */
using Kiv.Client.Assets;
using Kiv.Client.TeamEdit;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>The scouts who are here for a short time. Without any the section is away.</summary>
public sealed class ShopLineupSpecialAgents : Component
{
    public ShopPartsAgent template = null!;

    readonly List<ShopPartsAgent> _tiles = [];

    public void Setup(List<AgentResponseEntity> agents)
    {
        // Ended scouts are dropped here, on each Setup; between two calls a tile stays even if its
        // time runs out.
        var here = agents.Where(IsHere).OrderBy(agent => agent.SortOrder).ToList();
        Owner.SetActive(here.Count > 0);
        // Tiles go by position, so one may get another scout than before; its Setup then binds it
        // anew.
        _tiles.ShowEach(template, here, (tile, agent) => tile.Setup(agent.AgentId, true));
    }

    /// <summary>Whoever takes tickets goes with the last of them, but not while somebody waits to be picked.</summary>
    static bool IsHere(AgentResponseEntity agent) =>
        ShopRules.EndOf(agent) > ApiTimeUtil.UtcNow.CurrentValue
        && !(agent is { ItemId: >= 1, DisplayType: 1, ItemNumber: <= 0 } && agent.AgentStatusCode < eAgentStatusCode.LIST_UP);
}

/// <summary>Gold for crystals, the smallest amount first.</summary>
public sealed class ShopLineupGolds : Component
{
    public ShopPartsGold template = null!;

    readonly List<ShopPartsGold> _tiles = [];

    public void Setup(List<ShopGoldResponseEntity>? packs)
    {
        Owner.SetActive(packs is { Count: > 0 });
        // Sorted by the gold without the bonus. A missing list counts as empty and hides the
        // tiles.
        _tiles.ShowEach(template, [.. (packs ?? []).OrderBy(pack => pack.Gold)], (tile, pack) => tile.Setup(pack));
    }
}

public sealed class ShopPartsGold : Component
{
    public AtlasImage itemImage = null!;
    public Text priceText = null!, purchaseFreeNumberText = null!, purchasePaidNumberText = null!, numberText = null!;
    public SceneObject PaidAndFreeCountObject = null!;

    ShopGoldResponseEntity? _pack;

    public void Setup(ShopGoldResponseEntity pack)
    {
        _pack = pack;
        itemImage.spriteName = $"UI_img_gold{pack.ImageId:D2}";
        priceText.Content = $"{pack.Crystal:#,0}";
        purchasePaidNumberText.Content = $"{pack.Gold:#,0}";
        purchaseFreeNumberText.Content = $"+{pack.BonusGold:#,0}";
        // Gold 1000 with a bonus of 200 shows "1,000", "+200" and the total "1,200".
        numberText.Content = $"{pack.Gold + pack.BonusGold:#,0}";
        // Without a bonus the split would only repeat the total.
        PaidAndFreeCountObject.SetActive(pack.BonusGold != 0);
    }

    public void OnClickGoldCallback() => UIDialogPurchasing.Open(_pack);
}

/// <summary>The door to the order cards on sale.</summary>
public sealed class ShopLineupOrder : Component
{
    public RawImage bannerImage = null!;

    public void OnClick() => UIDialogOrderList.Open(new()
    {
        mode = OrderIcon.eMode.Shop, list = ShopDataModel.SaleFormationIdList,
    });

    protected override void OnStart() => ShopDataModel.FormationSchedule.Subscribe(schedule =>
    {
        // Null until the shop has answered; the banner is left as it is then.
        if (schedule is not null)
            LoadAssetFile.LoadBannerTextureAsync(schedule.BannerURL, bannerImage);
    }).AddTo(this);
}

static class TileLists
{
    /// <summary>A copy of the template for each item; those that are there are used again.</summary>
    public static void ShowEach<TTile, TItem>(this List<TTile> tiles, TTile template, IReadOnlyList<TItem> items, Action<TTile, TItem> show)
        where TTile : Component
    {
        // The template only serves for copying and is never shown itself.
        template.Owner.SetActive(false);
        // The pool grows but never shrinks.
        while (tiles.Count < items.Count)
            tiles.Add(template.Clone(template.Owner.Parent));
        for (var i = 0; i < tiles.Count; i++)
        {
            // With 5 tiles and 3 items, the last two are switched off and kept for a longer list.
            tiles[i].Owner.SetActive(i < items.Count);
            if (i < items.Count)
                show(tiles[i], items[i]);
        }
    }
}
