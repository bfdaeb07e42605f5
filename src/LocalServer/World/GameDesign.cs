using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>The numbers that the game is balanced with. The client receives the ones it shows with the master data.</summary>
public static class GameDesign
{
    public const int StockPlaces = 60, FielderFarm = 6, PitcherFarm = 5;

    /// <summary>Trophies that each league rank asks for.</summary>
    public static readonly int[] PromotionTrophies = [0, 600, 1_300, 2_300, 3_600, 5_300, 7_500];

    /// <summary>What the best of the world have, and an average team of the top league.</summary>
    public const int MostTrophies = 12_000;
    public static readonly int TopLeagueTrophies = (PromotionTrophies[^1] + MostTrophies) / 2;

    /// <summary>Trophies for a win and a defeat in a league match, by rank. At the top, nobody climbs by playing much.</summary>
    public static readonly (int Win, int Lose)[] MatchTrophies =
        [(11, -6), (13, -9), (16, -12), (19, -15), (23, -19), (26, -23), (26, -26)];

    /// <summary>Gold for each league match played, by rank. A win pays no more: the purse would tell a result that nobody has watched yet.</summary>
    public static readonly int[] MatchGold = [150, 220, 330, 450, 600, 780, 1_000];

    /// <summary>Gold and crystals for the final places 1 to 10 in the lowest league; each rank adds its share.</summary>
    public static readonly (int Gold, int Crystal)[] PlaceRewards =
        [(10_000, 40), (7_000, 30), (5_000, 25), (4_000, 20), (3_500, 16), (3_000, 14), (2_500, 12), (2_000, 10), (1_500, 8), (1_000, 6)];

    public const int MarketTrophies = 300, ClubTrophies = 300, ClubGold = 10_000;
    public const int ClubCreateInterval = 8 * 3600;
    public const int YellsPerDay = 5, RepliesPerDay = 10, ClubTradesPerSeason = 5, OpenTrades = 3;

    /// <summary>Seconds between two yells, and between two cards got from club mates.</summary>
    public const int YellPause = 60, TradePause = 600;

    public const eLeagueRankCode TradeRank = eLeagueRankCode.BRONZE;
    public const int MarketPurchases = 10, MarketCommission = 10;

    /// <summary>
    /// A listing's life, the pause of a slot after a sale, and how often the market shows new cards.
    /// All below a day, as the countdowns show no days.
    /// </summary>
    public const int ListingSeconds = 6 * 3600, SlotRestSeconds = 1800, MarketSeconds = 3600;

    /// <summary>Lowest and highest price by rarity, on the market and in the club alike.</summary>
    public static readonly (int Min, int Max)[] Prices = [(50, 500), (200, 3_000), (2_000, 30_000), (30_000, 600_000)];

    /// <summary>Agent points for a card of the legend agent, by category.</summary>
    public static readonly int[] LegendPrices = [50, 150, 500, 1_500, 800, 2_400];

    public static readonly int[] FreeEmblems = [.. Enumerable.Range(1, 48)];
    public static readonly int[] SpecialEmblems = [.. Enumerable.Range(101, 24)];
    public static readonly int[] RivalEmblems = [.. FreeEmblems, .. SpecialEmblems];

    public static readonly string[] ClubRoleNames = ["リーダー", "サブリーダー", "ベテラン", "メンバー"];

    public static string RoleName(eClubRoleTypeCode role) => role < 0 ? "" : ClubRoleNames[(int)role];

    public sealed record TrainingRow(int Rare, int Normal, int Sell, int Cost, int Seconds);

    /// <summary>One row for every mix of skills that a card can hold.</summary>
    public static readonly TrainingRow[][] Training =
    [
        .. Enumerable.Range(0, 5).Select(rarity => (
            from rare in Enumerable.Range(0, 4)
            from normal in Enumerable.Range(0, 7 - rare)
            select new TrainingRow(rare, normal, 2 * (rarity + 1) + rare * 10 + normal, 20 * (rarity + 1) + rare * 30 + normal * 5,
                300 * (rarity + 1) + rare * 300)).ToArray()),
    ];

    public static TrainingRow TrainingFor(eCardRarityCode rarity, IEnumerable<int> skillIds)
    {
        var rare = skillIds.Count(id => Skills.ById[id].IsRare);
        var normal = skillIds.Count() - rare;
        return Training[(int)rarity].First(r => r.Rare == rare && r.Normal == normal);
    }
}
