/*
 * Buys a gold pack by id and carries back the outcome. The request is sent by POST with a single
 * field. On the reply, the plain ints come straight from their numbered wire fields, and
 * OnAfterDeserialize then finishes the nested account and the pack list. Numbering is per type:
 * the response packet starts at 1, while the request and the list entity start at 0.
 */
namespace Kiv.Protocol;

[ApiPath("shop/gold/buy")]
public sealed class ShopGoldBuyRequestPacket : ApiRequest<ShopGoldBuyRequestPacket, ShopGoldBuyResponsePacket>
{
    [Wire(0)] public int goldShopId;

    public ShopGoldBuyRequestPacket()
    {
    }

    public ShopGoldBuyRequestPacket(int goldShopId) => this.goldShopId = goldShopId;

    public override bool usePostMethod => true;
}

public sealed class ShopGoldBuyResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int goldShopId;
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(3)] public int crystal;
    [Wire(4)] public int gold;
    [Wire(5)] public int bonusGold;
    [Wire(6)] public List<ShopGoldResponseEntity> shopGoldList = [];

    public int GoldShopId => goldShopId;
    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public int Crystal => crystal;
    public int Gold => gold;
    public int BonusGold => bonusGold;
    public List<ShopGoldResponseEntity> ShopGoldList => shopGoldList;

    /// <summary>
    /// Hands the same response header to the base and then to each nested object. The ints need no
    /// step here, but another entity or list field would need its own call.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamAccount.DeserializeOrDefault(header);
        shopGoldList.DeserializeOrDefault(header);
    }
}

/// <summary>A gold pack sold for crystals.</summary>
public sealed class ShopGoldResponseEntity : ResponseEntity
{
    [Wire(0)] public int goldShopId;
    [Wire(1)] public int crystal;
    [Wire(2)] public int gold;
    /// <summary>
    /// Kept apart from gold: with gold 1000 and bonusGold 100, nothing here adds them up to 1100.
    /// </summary>
    [Wire(3)] public int bonusGold;
    [Wire(4)] public string shopName = "";
    [Wire(5)] public int useLimit;
    /// <summary>
    /// Passed on as received; this class does not compare it with useLimit.
    /// </summary>
    [Wire(6)] public int count;
    [Wire(7)] public int imageId;

    public int GoldShopId => goldShopId;
    public int Crystal => crystal;
    public int Gold => gold;
    public int BonusGold => bonusGold;
    public string ShopName => shopName;
    public int UseLimit => useLimit;
    public int Count => count;
    public int ImageId => imageId;
}
