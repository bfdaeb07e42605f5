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

    public static void Request(
        int goldShopId, Action<ShopGoldBuyResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ShopGoldBuyRequestPacket(goldShopId).Request(onSuccess, onError);
}

public sealed class ShopGoldBuyResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int goldShopId;
    [Wire(2)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(3)] public int crystal;
    [Wire(4)] public int gold;
    [Wire(5)] public int bonusGold;
    [Wire(6)] public List<ShopGoldResponseEntity> shopGoldList = [];

    public int GoldShopId { get; private set; }
    public TeamAccountResponseEntity TeamAccount { get; private set; } = null!;
    public int Crystal { get; private set; }
    public int Gold { get; private set; }
    public int BonusGold { get; private set; }
    public List<ShopGoldResponseEntity> ShopGoldList { get; private set; } = [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        GoldShopId = goldShopId;
        TeamAccount = teamAccount.DeserializeOrDefault(header);
        Crystal = crystal;
        Gold = gold;
        BonusGold = bonusGold;
        ShopGoldList = shopGoldList.DeserializeOrDefault(header);
    }
}

/// <summary>A gold pack sold for crystals.</summary>
public sealed class ShopGoldResponseEntity : IResponsePacket
{
    [Wire(0)] public int goldShopId;
    [Wire(1)] public int crystal;
    [Wire(2)] public int gold;
    [Wire(3)] public int bonusGold;
    [Wire(4)] public string shopName = "";
    [Wire(5)] public int useLimit;
    [Wire(6)] public int count;
    [Wire(7)] public int imageId;

    public int GoldShopId { get; private set; }
    public int Crystal { get; private set; }
    public int Gold { get; private set; }
    public int BonusGold { get; private set; }
    public string ShopName { get; private set; } = "";
    public int UseLimit { get; private set; }
    public int Count { get; private set; }
    public int ImageId { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        GoldShopId = goldShopId;
        Crystal = crystal;
        Gold = gold;
        BonusGold = bonusGold;
        ShopName = shopName;
        UseLimit = useLimit;
        Count = count;
        ImageId = imageId;
    }
}
