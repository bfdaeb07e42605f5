/*
 * Creates the whole world from one seed and serves it by id and by rarity. The constructor runs in
 * a fixed order: people, then the cards, order cards and combinations made from them, then the
 * lookups, and the rival teams last. Afterwards only Announce changes anything: it holds a few
 * cards back as Coming and rebuilds the lists that Obtainable reads.
 */
using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>Everything that was there before the player came: people, cards, order cards, and the teams of other owners.</summary>
public sealed class GameWorld
{
    public const int DefaultSeed = 20_260_401;

    public int Seed { get; }
    public Person[] People { get; }
    public Card[] Cards { get; }
    public OrderCard[] OrderCards { get; }
    public Combination[] Combinations { get; }
    public RivalTeam[] Rivals { get; }

    readonly Card[][] _cardsByRarity;
    Card[][] _obtainable;
    readonly Dictionary<int, Card> _cardsById;
    readonly Dictionary<int, OrderCard> _ordersById;
    readonly Dictionary<int, RivalTeam> _rivalsById;

    public GameWorld(int seed = DefaultSeed)
    {
        Seed = seed;
        People = World.People.Create(seed);
        Cards = World.Cards.Create(seed, People);
        OrderCards = World.OrderCards.Create(seed, People);
        Combinations = World.Combinations.Create(seed, People);
        // The rarity's number is later used as the index here, so the values from 0 upwards must
        // have no gaps; negative ones are left out.
        _cardsByRarity = [.. Enum.GetValues<eCardRarityCode>().Where(r => r >= 0).Select(r => Cards.Where(c => c.Rarity == r).ToArray())];
        _obtainable = _cardsByRarity;
        _cardsById = Cards.ToDictionary(c => c.Id);
        _ordersById = OrderCards.ToDictionary(o => o.Id);
        foreach (var card in Cards)
        {
            card.AllCombinationIds = [.. Combinations.Where(c => c.CanHold(card)).Select(c => c.Id)];
            // Ids below 200 are the club combinations, so only those appear as printed on the
            // card.
            card.CombinationIds = [.. card.AllCombinationIds.Where(id => id < 200)];
        }
        // Receives this object before the constructor has finished, so everything the rivals may
        // ask for has to be set above; only the rival lookup is still missing.
        Rivals = RivalTeams.Create(this);
        _rivalsById = Rivals.ToDictionary(r => r.Id);
    }

    public Card Card(int id) => _cardsById[id];
    public bool HasCard(int id) => _cardsById.ContainsKey(id);
    public OrderCard OrderCard(int id) => _ordersById[id];
    public bool HasOrderCard(int id) => _ordersById.ContainsKey(id);
    /// <summary>
    /// Gives null for an unknown id, whereas Card and OrderCard throw.
    /// </summary>
    public RivalTeam? Rival(int id) => _rivalsById.GetValueOrDefault(id);

    /// <summary>They wait until the end of the week: the album announces them, and nobody draws them before.</summary>
    public IReadOnlyList<Card> Coming { get; private set; } = [];

    public int AnnouncedWeek { get; private set; }

    public void Announce(int week)
    {
        AnnouncedWeek = week;
        const int cardsAWeek = 3;
        var cards = Cards.Where(c => c.Rarity is eCardRarityCode.SUPER_RARE or eCardRarityCode.ULTRA_RARE).ToList();
        // Fresh dice with the same seed give the same shuffle every week, which lets the week
        // number alone choose the cards.
        new Dice(Dice.Seed(Seed, 12)).Shuffle(cards);
        // Week 0 takes places 0 to 2 and week 1 takes 3 to 5, wrapping at the end: with 10 cards,
        // week 3 takes 9, 0 and 1.
        Coming = [.. Enumerable.Range(0, cardsAWeek).Select(i => cards[(week * cardsAWeek + i) % cards.Count])];
        // Starts from the full lists, so the cards of the previous announcement become obtainable
        // again.
        _obtainable = [.. _cardsByRarity.Select(all => all.Except(Coming).ToArray())];
    }

    /// <summary>What scouts, packs and the market can bring.</summary>
    public IReadOnlyList<Card> Obtainable(eCardRarityCode rarity) => _obtainable[(int)rarity];

    public IReadOnlyList<Card> CardsOf(eCardRarityCode rarity) => _cardsByRarity[(int)rarity];

    /// <summary>Draws the skills that a new copy of a card brings along.</summary>
    public static int[] DrawSkills(Card card, int rare, int normal, ref Dice dice)
    {
        // Rare skills come first in the result. A pool that is too short gives fewer skills than
        // asked for, without an error.
        var pool = card.Learnable(true).Select(s => s.Id).ToList();
        dice.Shuffle(pool);
        var drawn = pool.Take(rare).ToList();
        pool = [.. card.Learnable(false).Select(s => s.Id)];
        dice.Shuffle(pool);
        return [.. drawn, .. pool.Take(normal)];
    }

    public static int[] DrawSkills(Card card, ref Dice dice)
    {
        var (rare, normal) = World.Cards.SkillCount(card.Rarity);
        return DrawSkills(card, rare, normal, ref dice);
    }
}
