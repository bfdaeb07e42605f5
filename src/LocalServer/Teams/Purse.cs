/*
 * Names the tickets and keeps a team's balances of crystals, gold and tickets. Income goes to the
 * free part and stops at Most, while spending empties the free part before it touches the paid
 * one. The TrySpend methods check first and change nothing when they return false, so a caller
 * must look at the result before handing anything over.
 */
using System.Text.Json.Serialization;

namespace Kiv.LocalServer.Teams;

/// <summary>What some scouts take in place of money, by the numbers that the game knows them by.</summary>
public static class Tickets
{
    public const int Scout = 1, Pack = 2;

    public static string NameOf(int ticket) => ticket == Scout ? "スカウトチケット" : "パックチケット";

    public static string UseOf(int ticket) => ticket == Scout
        ? "ショップのチケットスカウトで、R以上の候補4人から1人と契約できます。"
        : "ショップのチケットパックで、選手カード5枚のパックと交換できます。";
}

/// <summary>Crystals, gold and tickets. Free money is spent before paid money.</summary>
public sealed class Purse
{
    public int PaidCrystals { get; set; }
    public int FreeCrystals { get; set; }
    public int PaidGold { get; set; }
    public int FreeGold { get; set; }

    public Dictionary<int, int> Tickets { get; set; } = [];

    /// <summary>More than the screens can show is of no use to anybody.</summary>
    public const int Most = 999_999_999;

    /// <summary>
    /// Added as long because the cap holds for the free part alone.
    /// </summary>
    [JsonIgnore] public long Crystals => (long)PaidCrystals + FreeCrystals;
    [JsonIgnore] public long Gold => (long)PaidGold + FreeGold;

    /// <summary>
    /// The sum is made in long, so it is cut to Most instead of wrapping round to a negative
    /// balance.
    /// </summary>
    public void AddCrystals(int amount) => FreeCrystals = (int)Math.Min(Most, (long)FreeCrystals + amount);
    public void AddGold(int amount) => FreeGold = (int)Math.Min(Most, (long)FreeGold + amount);

    public void AddTickets(int ticket, int amount) =>
        Tickets[ticket] = (int)Math.Min(Most, (long)Tickets.GetValueOrDefault(ticket) + amount);

    public bool TrySpendTickets(int ticket, int amount)
    {
        if (amount < 0 || Tickets.GetValueOrDefault(ticket) < amount)
            return false;
        Tickets[ticket] -= amount;
        return true;
    }

    public bool TrySpendCrystals(int amount)
    {
        if (amount < 0 || Crystals < amount)
            return false;
        // With 30 free and 100 paid, spending 50 takes 30 free and 20 paid, which leaves 0 and 80.
        var free = Math.Min(FreeCrystals, amount);
        (FreeCrystals, PaidCrystals) = (FreeCrystals - free, PaidCrystals - (amount - free));
        return true;
    }

    public bool TrySpendGold(int amount)
    {
        if (amount < 0 || Gold < amount)
            return false;
        var free = Math.Min(FreeGold, amount);
        (FreeGold, PaidGold) = (FreeGold - free, PaidGold - (amount - free));
        return true;
    }
}
