using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Market;

public static class Prices
{
    public static (int Min, int Max) Range(eCardRarityCode rarity) =>
        GameDesign.Prices[Math.Min((int)rarity, GameDesign.Prices.Length - 1)];

    /// <summary>
    /// What a card of a rarity is worth to most owners: less than it costs at a scout or in a pack, so that selling pays for the next
    /// try and never for more than that. Those who offer cards ask for more.
    /// </summary>
    public static double Fair(eCardRarityCode rarity) => new[] { 120, 600, 6_500, 100_000, 300_000 }[(int)rarity];

    /// <summary>What a buyer pays on top of the price.</summary>
    public static int Fee(int price) => price * GameDesign.MarketCommission / 100;

    /// <summary>How likely somebody buys at this price at all.</summary>
    public static double Demand(eCardRarityCode rarity, int price) => Math.Clamp(1.5 - (price + Fee(price)) / Fair(rarity) * .6, 0, 1);

    /// <summary>When somebody buys a listed card: soon at a low price, never at a fancy one. Fixed from the moment of listing.</summary>
    public static long SaleTime(Session session, Listing listing)
    {
        var dice = new Dice(Dice.Seed(listing.CardId, listing.Time));
        var rarity = session.World.Card(listing.MasterId).Rarity;
        var greed = listing.Price / Fair(rarity);
        if (!dice.Chance(Demand(rarity, listing.Price)))
            return long.MaxValue;
        return listing.Time + (long)((listing.Expires - listing.Time) * Math.Min(.95, dice.Real() * greed * .7 + .02));
    }
}
