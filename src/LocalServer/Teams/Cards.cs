/*
 * Keeps the state of what a team owns in cards and how its decks arrange them. An OwnedCard is one
 * object that moves between roster and stock, and Squad changes its status, time and season on the
 * way. A Deck holds no cards, only their ids, so whoever swaps a roster card must also call
 * Replace on every deck. Otherwise Team.LineupOf looks up an id that the roster no longer has and
 * throws.
 */
using System.Text.Json.Serialization;
using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.Teams;

/// <summary>A card that a team owns, in its roster or in its stock.</summary>
public sealed class OwnedCard
{
    public long Id { get; set; }
    public int CardId { get; set; }
    public int[] Skills { get; set; } = [];
    public int Season { get; set; }
    public int Condition { get; set; } = 2;
    public Figures Current { get; set; } = new();
    public Figures Last { get; set; } = new();

    // What follows matters only in the stock.
    public eStockStatusCode Status { get; set; } = eStockStatusCode.STAY;
    public long StockTime { get; set; }
    public bool IsProtected { get; set; }
    public long TradeId { get; set; } = -1;
    public int TrainingSlot { get; set; } = -1;
    public long TrainingEnd { get; set; }
    public int[] OldSkills { get; set; } = [];

    /// <summary>Whether the player may do with the card what he likes.</summary>
    [JsonIgnore] public bool IsFree => Status == eStockStatusCode.STAY && !IsProtected;

    public LineupCard ForMatch() => new(Id, CardId, Season, Condition, Skills);
}

public sealed class OwnedOrderCard
{
    public int Id { get; set; }
    public long GainTime { get; set; }
    public int Winner { get; set; }
    public int Second { get; set; }
    public int Third { get; set; }
    public int Games { get; set; }
    public int Win { get; set; }
    public int Lose { get; set; }
    public int Draw { get; set; }
    public int RunsFor { get; set; }
    public int RunsAgainst { get; set; }
}

/// <summary>One of the three lineups. Slots are always filled with cards of the roster.</summary>
public sealed class Deck
{
    public int OrderCardId { get; set; }
    public long[] Slots { get; set; } = new long[Lineup.Size];
    public List<long> FielderFarm { get; set; } = [];
    public List<long> PitcherFarm { get; set; } = [];

    /// <summary>
    /// The array and both lists are built anew, so rearranging the copy leaves this deck as it was.
    /// </summary>
    public Deck Copy() => new()
    {
        OrderCardId = OrderCardId, Slots = [.. Slots], FielderFarm = [.. FielderFarm], PitcherFarm = [.. PitcherFarm],
    };

    /// <summary>
    /// Evaluated afresh at each use; Squad.IsSound compares its count, with and without duplicates,
    /// to the size of the roster.
    /// </summary>
    public IEnumerable<long> All => Slots.Concat(FielderFarm).Concat(PitcherFarm);

    public void Replace(long old, long with)
    {
        for (var i = 0; i < Slots.Length; i++)
            if (Slots[i] == old)
                Slots[i] = with;
        // An id that is in neither the slots nor a farm changes nothing.
        foreach (var farm in (List<long>[])[FielderFarm, PitcherFarm])
            if (farm.IndexOf(old) is >= 0 and var i)
                farm[i] = with;
    }
}
