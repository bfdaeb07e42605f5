/*
 * Lists the order cards on sale and buys one by its formationId. Both replies carry a
 * ShopFormationResponseEntity, so a purchase also brings back the sale lists, under number 3
 * instead of the 1 used by the listing.
 */
namespace Kiv.Protocol;

[ApiGet("shop/formation/listup")]
public sealed partial class ShopFormationListUpRequestPacket
    : ApiRequest<ShopFormationListUpRequestPacket, ShopFormationListUpResponsePacket>;

public sealed partial class ShopFormationListUpResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ShopFormationResponseEntity shopFormation = new();
}

[ApiPost("shop/formation/buy")]
public sealed partial class ShopFormationBuyRequestPacket(int formationId)
    : ApiRequest<ShopFormationBuyRequestPacket, ShopFormationBuyResponsePacket>
{
    /// <summary>
    /// The initializer reads the constructor parameter, which hides the field of the same name
    /// there. The field is a separate, writable copy.
    /// </summary>
    [Wire(0)] public int formationId = formationId;
}

public sealed partial class ShopFormationBuyResponsePacket : ApiResponsePacket, IHasTeamAccount
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(3)] public ShopFormationResponseEntity shopFormation = new();
}

/// <summary>The order cards on sale.</summary>
public sealed partial class ShopFormationResponseEntity : ResponseEntity
{
    [Wire(0)] public List<int> saleFormationIdList = [];
    /// <summary>
    /// Holds bare ids like saleFormationIdList; nothing here makes one list a subset of the other.
    /// </summary>
    [Wire(1)] public List<int> newFormationIdList = [];
    [Wire(2)] public int gold;
}

/// <summary>The current period of the order-card shop, in unix seconds.</summary>
public sealed partial class ShopFormationScheduleResponseEntity : ResponseEntity
{
    [Wire(0)] public int formationShopId;
    [Wire(1)] public int gold;
    [Wire(2)] public long startTime;
    /// <summary>
    /// Subtracting startTime gives the length of the period in seconds, so a difference of 3600 is
    /// one hour.
    /// </summary>
    [Wire(3)] public long endTime;
    [Wire(4)] public string bannerURL = "";
    [Wire(5)] public bool defaultFormationShop;
}
