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

    readonly Card[][] cardsByRarity;
    readonly Dictionary<int, Card> cardsById;
    readonly Dictionary<int, OrderCard> ordersById;
    readonly Dictionary<int, RivalTeam> rivalsById;

    public GameWorld(int seed = DefaultSeed)
    {
        Seed = seed;
        People = World.People.Create(seed);
        Cards = World.Cards.Create(seed, People);
        OrderCards = World.OrderCards.Create(seed, People);
        Combinations = World.Combinations.Create(seed, People);
        cardsByRarity = [.. Enum.GetValues<eCardRarityCode>().Where(r => r >= 0).Select(r => Cards.Where(c => c.Rarity == r).ToArray())];
        cardsById = Cards.ToDictionary(c => c.Id);
        ordersById = OrderCards.ToDictionary(o => o.Id);
        foreach (var card in Cards)
        {
            card.AllCombinationIds = [.. Combinations.Where(c => c.CanHold(card)).Select(c => c.Id)];
            card.CombinationIds = [.. card.AllCombinationIds.Where(id => id < 200)];
        }
        Rivals = RivalTeams.Create(this);
        rivalsById = Rivals.ToDictionary(r => r.Id);
    }

    public Card Card(int id) => cardsById[id];
    public bool HasCard(int id) => cardsById.ContainsKey(id);
    public OrderCard OrderCard(int id) => ordersById[id];
    public bool HasOrderCard(int id) => ordersById.ContainsKey(id);
    public RivalTeam? Rival(int id) => rivalsById.GetValueOrDefault(id);

    public IReadOnlyList<Card> CardsOf(eCardRarityCode rarity) => cardsByRarity[(int)rarity];

    /// <summary>Draws the skills that a new copy of a card brings along.</summary>
    public static int[] DrawSkills(Card card, int rare, int normal, ref Dice dice)
    {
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
