/*
 * Packs the server's rules into the entity that MasterData puts in the catalogue. Most figures
 * come from GameDesign, which the market handlers and Prices use as well, so the limits a player
 * sees are those that a request is checked against. Create builds the whole entity, with Market,
 * Club and Training turning the tables by rarity into the client's separate fields.
 */
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Master;

/// <summary>The game design constants that the client shows and checks against.</summary>
public static class DesignAnswers
{
    /// <summary>
    /// In seconds, like the other periods sent here.
    /// </summary>
    const int Day = 86400;

    public static GameDesignResponseEntity Create()
    {
        // Read by position, so the table needs at least six entries in this order: four prices by
        // rarity, then the two with a skill bonus.
        var legend = GameDesign.LegendPrices;
        // The listup numbers and the ranks for slots 3 and 4 are written out here and must agree
        // with IsLocked in MarketFeature. There, 8 offers are open to all, SILVER adds places 8
        // and 9 for 10 in all, and PLATINUM adds two more for 12.
        return new()
        {
            marketPrice = Market(), clubGameDesign = Club(),
            legendAgentPrice = new()
            {
                normalPrice = legend[0], rarePrice = legend[1], superRarePrice = legend[2], ultraRarePrice = legend[3],
                skillBonusSuperRarePrice = legend[4], skillBonusUltraRarePrice = legend[5],
            },
            transferGameDesign = new()
            {
                transferListupNumbers = new()
                {
                    beginnerListupNumber = 8, bronzeListupNumber = 8, silverListupNumber = 10, goldListupNumber = 10,
                    platinumListupNumber = 12, diamondListupNumber = 12, legendListupNumber = 12, listupNumber = 12,
                },
                marketPrice = Market(), requirementTrophy = GameDesign.MarketTrophies,
                slot3RequirementLeagueRank = (int)eLeagueRankCode.SILVER, slot4RequirementLeagueRank = (int)eLeagueRankCode.PLATINUM,
                registrationPeriodSec = GameDesign.ListingSeconds, registrationIntervalSec = GameDesign.SlotRestSeconds,
                commissionRate = GameDesign.MarketCommission,
                listupPeriodSec = GameDesign.MarketSeconds, useLimit = GameDesign.MarketPurchases,
            },
            othersGameDesign = new()
            {
                stockCount = GameDesign.StockPlaces, fielderFarmCount = GameDesign.FielderFarm, pitcherFarmCount = GameDesign.PitcherFarm,
            },
            trainingGameDesign = new()
            {
                nTrainingItemResponseEntityList = Training(0), rTrainingItemResponseEntityList = Training(1),
                srTrainingItemResponseEntityList = Training(2),
                urTrainingItemResponseEntityList = Training(3), lpTrainingItemResponseEntityList = Training(4),
            },
        };
    }

    static MarketPriceResponseEntity Market()
    {
        // Indexes the table directly, so it must have entries for rarities 0 to 3. Prices.Range
        // instead uses the last entry for any rarity beyond the table.
        static MarketPriceItemResponseEntity Item(int rarity) => new()
        {
            minPrice = GameDesign.Prices[rarity].Min, maxPrice = GameDesign.Prices[rarity].Max,
        };
        return new()
        {
            normalMarketPriceItem = Item(0), rareMarketPriceItem = Item(1), superRareMarketPriceItem = Item(2),
            ultraRareMarketPriceItem = Item(3),
        };
    }

    static ClubGameDesignResponseEntity Club()
    {
        // Club trades have the same price limits as the market: both read GameDesign.Prices, so
        // changing an entry moves both.
        static TradePriceItemResponseEntity Item(int rarity) => new()
        {
            minPrice = GameDesign.Prices[rarity].Min, maxPrice = GameDesign.Prices[rarity].Max,
        };
        return new()
        {
            requirement = GameDesign.ClubTrophies, foundationCostGold = GameDesign.ClubGold, maxMember = KivUtilityConstants.ClubMemberMax,
            practiceMatchLimit = 99, practiceMatchIntervalPeriod = Day,
            yellLimit = GameDesign.YellsPerDay, yellIntervalPeriod = Day, tradeUseLimit = GameDesign.ClubTradesPerSeason,
            tradeIntervalPeriod = GameDesign.TradePause, tradeRequirement = (int)GameDesign.TradeRank,
            tradeEntryLimit = GameDesign.OpenTrades, normalTradePriceItem = Item(0), rareTradePriceItem = Item(1),
            superRareTradePriceItem = Item(2), ultraRareTradePriceItem = Item(3),
        };
    }

    /// <summary>
    /// One row of the table becomes one item, in the same order. Cost and Seconds each fill three
    /// fields, so shuffling, strengthening and waking up can't differ in price or duration without
    /// new columns in GameDesign.Training. Create asks for rarities 0 to 4, so five tables must
    /// exist.
    /// </summary>
    static List<TrainingItemResponseEntity> Training(int rarity) =>
        [.. GameDesign.Training[rarity].Select(r => new TrainingItemResponseEntity
    {
        rare = r.Rare, normal = r.Normal, sell = r.Sell, suffleCost = r.Cost, suffleTime = r.Seconds, strengthenCost = r.Cost,
        strengthenTime = r.Seconds, wakeupCost = r.Cost, wakeupTime = r.Seconds,
    })];
}
