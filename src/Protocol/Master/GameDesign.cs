/*
 * Holds the numbers by which the server tunes the game, grouped by area under one root entity. It
 * is data only: nothing here computes a price or checks a limit. Prices are kept by rarity,
 * training costs by list and skill counts, and league ranks as ints with typed views. Nested
 * entities start as empty objects, so a value can be read before the data arrives, but it is then
 * 0.
 */
namespace Kiv.Protocol;

/// <summary>The constants by which the server tunes the game.</summary>
public sealed partial class GameDesignResponseEntity : ResponseEntity
{
    /// <summary>
    /// Market prices occur twice, here and inside transferGameDesign. The two are separate objects
    /// that can hold different values, so check which one a caller reads.
    /// </summary>
    [Wire(0)] public MarketPriceResponseEntity marketPrice = new();
    [Wire(1)] public ClubGameDesignResponseEntity clubGameDesign = new();
    [Wire(2)] public LegendAgentPriceResponseEntity legendAgentPrice = new();
    [Wire(3)] public TransferGameDesignResponseEntity transferGameDesign = new();
    [Wire(4)] public OthersGameDesignResponseEntity othersGameDesign = new();
    [Wire(5)] public TrainingGameDesignResponseEntity trainingGameDesign = new();
}

public sealed partial class ClubGameDesignResponseEntity : ResponseEntity
{
    [Wire(0)] public int requirement;
    [Wire(1)] public int foundationCostGold;
    [Wire(2)] public int maxMember;
    /// <summary>
    /// Limits are followed by their interval: practice matches at 3 and 4, yells at 5 and 6, trades
    /// at 7 and 8. The interval names give no unit, unlike those ending in Sec among the transfer
    /// values.
    /// </summary>
    [Wire(3)] public int practiceMatchLimit;
    [Wire(4)] public int practiceMatchIntervalPeriod;
    [Wire(5)] public int yellLimit;
    [Wire(6)] public int yellIntervalPeriod;
    [Wire(7)] public int tradeUseLimit;
    [Wire(8)] public int tradeIntervalPeriod;
    /// <summary>
    /// Differs from its typed view TradeRequirement only in the case of the first letter, so it is
    /// easy to pick the wrong one; this is the int.
    /// </summary>
    [Wire(9)] public int tradeRequirement;
    [Wire(10)] public int tradeEntryLimit;
    /// <summary>
    /// One range for each rarity, in the order normal, rare, super rare, ultra rare, as in
    /// MarketPriceResponseEntity.
    /// </summary>
    [Wire(11)] public TradePriceItemResponseEntity normalTradePriceItem = new();
    [Wire(12)] public TradePriceItemResponseEntity rareTradePriceItem = new();
    [Wire(13)] public TradePriceItemResponseEntity superRareTradePriceItem = new();
    [Wire(14)] public TradePriceItemResponseEntity ultraRareTradePriceItem = new();

    public eLeagueRankCode TradeRequirement => (eLeagueRankCode)tradeRequirement;
}

/// <summary>What may be asked for a card of one rarity.</summary>
public abstract partial class PriceRangeResponseEntity : ResponseEntity
{
    /// <summary>
    /// The base takes numbers 0 and 1, so a field added to a derived price type starts at 2.
    /// Nothing here makes sure that the minimum is below the maximum.
    /// </summary>
    [Wire(0)] public int minPrice;
    [Wire(1)] public int maxPrice;
}

/// <summary>
/// Has the same bounds as MarketPriceItemResponseEntity but is a type of its own, so the compiler
/// stops a market range from being used as a trade range.
/// </summary>
public sealed class TradePriceItemResponseEntity : PriceRangeResponseEntity;

public sealed partial class MarketPriceResponseEntity : ResponseEntity
{
    [Wire(0)] public MarketPriceItemResponseEntity normalMarketPriceItem = new();
    [Wire(1)] public MarketPriceItemResponseEntity rareMarketPriceItem = new();
    [Wire(2)] public MarketPriceItemResponseEntity superRareMarketPriceItem = new();
    [Wire(3)] public MarketPriceItemResponseEntity ultraRareMarketPriceItem = new();
}

public sealed class MarketPriceItemResponseEntity : PriceRangeResponseEntity;

/// <summary>What a card of each category costs at a legend agent, in agent points.</summary>
public sealed partial class LegendAgentPriceResponseEntity : ResponseEntity
{
    /// <summary>
    /// Single prices, not ranges. The skill bonus categories exist only for super rare and ultra
    /// rare, so a lookup for a lower rarity has to use the plain price.
    /// </summary>
    [Wire(0)] public int normalPrice;
    [Wire(1)] public int rarePrice;
    [Wire(2)] public int superRarePrice;
    [Wire(3)] public int ultraRarePrice;
    [Wire(4)] public int skillBonusSuperRarePrice;
    [Wire(5)] public int skillBonusUltraRarePrice;
}

public sealed partial class OthersGameDesignResponseEntity : ResponseEntity
{
    [Wire(0)] public int stockCount;
    [Wire(1)] public int fielderFarmCount;
    [Wire(2)] public int pitcherFarmCount;
}

public sealed partial class TrainingGameDesignResponseEntity : ResponseEntity
{
    /// <summary>
    /// Finding a training cost takes two steps: choose one of these five lists, then the entry in
    /// it whose skill counts match the card.
    /// </summary>
    [Wire(0)] public List<TrainingItemResponseEntity> nTrainingItemResponseEntityList = [];
    [Wire(1)] public List<TrainingItemResponseEntity> rTrainingItemResponseEntityList = [];
    [Wire(2)] public List<TrainingItemResponseEntity> srTrainingItemResponseEntityList = [];
    [Wire(3)] public List<TrainingItemResponseEntity> urTrainingItemResponseEntityList = [];
    [Wire(4)] public List<TrainingItemResponseEntity> lpTrainingItemResponseEntityList = [];

    public List<TrainingItemResponseEntity> NTrainingItemList => nTrainingItemResponseEntityList;
    public List<TrainingItemResponseEntity> RTrainingItemList => rTrainingItemResponseEntityList;
    public List<TrainingItemResponseEntity> SrTrainingItemList => srTrainingItemResponseEntityList;
    public List<TrainingItemResponseEntity> UrTrainingItemList => urTrainingItemResponseEntityList;
    public List<TrainingItemResponseEntity> LpTrainingItemList => lpTrainingItemResponseEntityList;
}

/// <summary>Costs and seconds of training for a card with so many rare and normal skills.</summary>
public sealed partial class TrainingItemResponseEntity : ResponseEntity
{
    /// <summary>
    /// The counts rare and normal together are the key of the entry. A card with 2 rare skills and
    /// 1 normal skill uses the entry with rare 2 and normal 1. No order is promised here, so search
    /// for the pair and do not index by it.
    /// </summary>
    [Wire(0)] public int rare;
    [Wire(1)] public int normal;
    [Wire(2)] public int sell; // training points paid out when the card is released
    /// <summary>
    /// Costs at 3 to 5 and times at 6 to 8 follow the same order, so a time is 3 above its cost:
    /// strengthenCost at 4 goes with strengthenTime at 7.
    /// </summary>
    [Wire(3)] public int suffleCost;
    [Wire(4)] public int strengthenCost;
    [Wire(5)] public int wakeupCost;
    [Wire(6)] public int suffleTime;
    [Wire(7)] public int strengthenTime;
    [Wire(8)] public int wakeupTime;
}

public sealed partial class TransferGameDesignResponseEntity : ResponseEntity
{
    [Wire(0)] public TransferListupNumbersResponseEntity transferListupNumbers = new();
    [Wire(1)] public MarketPriceResponseEntity marketPrice = new();
    [Wire(2)] public int requirementTrophy;
    /// <summary>
    /// Only the third and fourth slots have a rank requirement here. The typed views below differ
    /// from these ints only in the case of the first letter.
    /// </summary>
    [Wire(3)] public int slot3RequirementLeagueRank;
    [Wire(4)] public int slot4RequirementLeagueRank;
    /// <summary>
    /// The fields ending in Sec count seconds, so 7200 means two hours.
    /// </summary>
    [Wire(5)] public int registrationPeriodSec;
    [Wire(6)] public int registrationIntervalSec;
    [Wire(7)] public int commissionRate;
    [Wire(8)] public int listupPeriodSec;
    [Wire(9)] public int useLimit;

    public eLeagueRankCode Slot3RequirementLeagueRank => (eLeagueRankCode)slot3RequirementLeagueRank;
    public eLeagueRankCode Slot4RequirementLeagueRank => (eLeagueRankCode)slot4RequirementLeagueRank;
}

/// <summary>How many cards the market lists for a team of each league rank.</summary>
public sealed partial class TransferListupNumbersResponseEntity : ResponseEntity
{
    /// <summary>
    /// Ranks rise from beginner at 0 to legend at 6. The field at 7 names no rank, so a lookup by
    /// rank must end at 6.
    /// </summary>
    [Wire(0)] public int beginnerListupNumber;
    [Wire(1)] public int bronzeListupNumber;
    [Wire(2)] public int silverListupNumber;
    [Wire(3)] public int goldListupNumber;
    [Wire(4)] public int platinumListupNumber;
    [Wire(5)] public int diamondListupNumber;
    [Wire(6)] public int legendListupNumber;
    [Wire(7)] public int listupNumber;
}
