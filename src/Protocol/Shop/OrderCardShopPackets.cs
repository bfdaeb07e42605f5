namespace Kiv.Protocol;

[ApiPath("shop/formation/listup")]
public sealed class ShopFormationListUpRequestPacket : ApiRequest<ShopFormationListUpRequestPacket, ShopFormationListUpResponsePacket>;

public sealed class ShopFormationListUpResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ShopFormationResponseEntity shopFormation = new();

    public ShopFormationResponseEntity ShopFormation { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        ShopFormation = shopFormation.DeserializeOrDefault(header);
    }
}

[ApiPath("shop/formation/buy")]
public sealed class ShopFormationBuyRequestPacket : ApiRequest<ShopFormationBuyRequestPacket, ShopFormationBuyResponsePacket>
{
    [Wire(0)] public int formationId;

    public ShopFormationBuyRequestPacket()
    {
    }

    public ShopFormationBuyRequestPacket(int formationId) => this.formationId = formationId;

    public override bool usePostMethod => true;

    public static void Request(
        int formationId, Action<ShopFormationBuyResponsePacket>? onSuccess = null, Action<ApiRequestError>? onError = null) =>
        new ShopFormationBuyRequestPacket(formationId).Request(onSuccess, onError);
}

public sealed class ShopFormationBuyResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(3)] public ShopFormationResponseEntity shopFormation = new();

    public TeamAccountResponseEntity TeamAccount { get; private set; } = null!;
    public List<TeamFormationResponseEntity> TeamFormationList { get; private set; } = [];
    public ShopFormationResponseEntity ShopFormation { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        TeamAccount = teamAccount.DeserializeOrDefault(header);
        TeamFormationList = teamFormationList.DeserializeOrDefault(header);
        ShopFormation = shopFormation.DeserializeOrDefault(header);
    }
}

/// <summary>The order cards on sale.</summary>
public sealed class ShopFormationResponseEntity : IResponsePacket
{
    [Wire(0)] public List<int> saleFormationIdList = [];
    [Wire(1)] public List<int> newFormationIdList = [];
    [Wire(2)] public int gold;

    public List<int> SaleFormationIdList { get; private set; } = [];
    public List<int> NewFormationIdList { get; private set; } = [];
    public int Gold { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        SaleFormationIdList = saleFormationIdList;
        NewFormationIdList = newFormationIdList;
        Gold = gold;
    }
}

/// <summary>The current period of the order-card shop, in unix seconds.</summary>
public sealed class ShopFormationScheduleResponseEntity : IResponsePacket
{
    [Wire(0)] public int formationShopId;
    [Wire(1)] public int gold;
    [Wire(2)] public long startTime;
    [Wire(3)] public long endTime;
    [Wire(4)] public string bannerURL = "";
    [Wire(5)] public bool defaultFormationShop;

    public int FormationShopId { get; private set; }
    public int Gold { get; private set; }
    public long StartTime { get; private set; }
    public long EndTime { get; private set; }
    public string BannerURL { get; private set; } = "";
    public bool DefaultFormationShop { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        FormationShopId = formationShopId;
        Gold = gold;
        StartTime = startTime;
        EndTime = endTime;
        BannerURL = bannerURL;
        DefaultFormationShop = defaultFormationShop;
    }
}
