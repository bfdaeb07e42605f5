/*
 * Fetches the order cards on sale and buys one of them. The listing has no parameters; the
 * purchase sends a formationId by POST. Either reply ends in OnAfterDeserialize, which runs the
 * base step and then finishes the nested entities with the same header. The read-only properties
 * return the fields themselves, so a list obtained through them is the packet's own list and not a
 * copy.
 */
namespace Kiv.Protocol;

/// <summary>
/// The attribute names only the path, and usePostMethod is not overridden, so this request takes
/// the value inherited from ApiRequest.
/// </summary>
[ApiPath("shop/formation/listup")]
public sealed class ShopFormationListUpRequestPacket : ApiRequest<ShopFormationListUpRequestPacket, ShopFormationListUpResponsePacket>;

public sealed class ShopFormationListUpResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ShopFormationResponseEntity shopFormation = new();

    public ShopFormationResponseEntity ShopFormation => shopFormation;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        shopFormation.DeserializeOrDefault(header);
    }
}

[ApiPath("shop/formation/buy")]
public sealed class ShopFormationBuyRequestPacket : ApiRequest<ShopFormationBuyRequestPacket, ShopFormationBuyResponsePacket>
{
    [Wire(0)] public int formationId;

    /// <summary>
    /// Leaves formationId at 0, so a caller using this constructor has to set the field before
    /// sending.
    /// </summary>
    public ShopFormationBuyRequestPacket()
    {
    }

    public ShopFormationBuyRequestPacket(int formationId) => this.formationId = formationId;

    /// <summary>
    /// Needed because ApiPath, unlike ApiPost, does not state the verb.
    /// </summary>
    public override bool usePostMethod => true;
}

public sealed class ShopFormationBuyResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(3)] public ShopFormationResponseEntity shopFormation = new();

    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public List<TeamFormationResponseEntity> TeamFormationList => teamFormationList;
    public ShopFormationResponseEntity ShopFormation => shopFormation;

    /// <summary>
    /// Covers the three nested fields of this reply, one of them a list. A field added to the class
    /// is not picked up here by itself.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamAccount.DeserializeOrDefault(header);
        teamFormationList.DeserializeOrDefault(header);
        shopFormation.DeserializeOrDefault(header);
    }
}

/// <summary>The order cards on sale.</summary>
public sealed class ShopFormationResponseEntity : ResponseEntity
{
    [Wire(0)] public List<int> saleFormationIdList = [];
    /// <summary>
    /// A fresh list is created for each instance, so entities do not share their defaults.
    /// </summary>
    [Wire(1)] public List<int> newFormationIdList = [];
    [Wire(2)] public int gold;

    public List<int> SaleFormationIdList => saleFormationIdList;
    public List<int> NewFormationIdList => newFormationIdList;
    public int Gold => gold;
}

/// <summary>The current period of the order-card shop, in unix seconds.</summary>
public sealed class ShopFormationScheduleResponseEntity : ResponseEntity
{
    [Wire(0)] public int formationShopId;
    [Wire(1)] public int gold;
    [Wire(2)] public long startTime;
    /// <summary>
    /// Raw seconds in a long, with no conversion to DateTime in this class.
    /// </summary>
    [Wire(3)] public long endTime;
    [Wire(4)] public string bannerURL = "";
    [Wire(5)] public bool defaultFormationShop;

    public int FormationShopId => formationShopId;
    public int Gold => gold;
    public long StartTime => startTime;
    public long EndTime => endTime;
    public string BannerURL => bannerURL;
    public bool DefaultFormationShop => defaultFormationShop;
}
