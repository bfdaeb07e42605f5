using Kiv.LocalServer.Matches;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Teams;

/// <summary>Finds the best places for the cards of a roster under an order card. The same roster always gives the same lineup.</summary>
public static class AutoLineup
{
    /// <summary>What a player's abilities weigh beside how well he fits. The last weight only decides between equals.</summary>
    static readonly double[] AbilityWeights = [.35, .2, .1, .05, .0001];

    /// <summary>More than a whole lineup could gain by a man who can't play where he stands.</summary>
    const double OutOfPlace = 10_000;

    /// <summary>
    /// Fits no less than the present deck: rather than that, abilities weigh less. Only a deck with men out of place may fit better.
    /// </summary>
    public static Deck Propose(GameWorld world, Team team, int orderCardId, Deck present)
    {
        var atLeast = Fit(present);
        var proposals = AbilityWeights.Select(weight => Propose(world, team, orderCardId, weight));
        return proposals.FirstOrDefault(deck => Fit(deck) >= atLeast) ?? proposals.Last();

        int Fit(Deck deck) => Enumerable.Range(0, Lineup.Size).Where(slot => slot is < Lineup.Bench or >= Lineup.Starters).Sum(slot =>
        {
            var card = team.Roster.First(owned => owned.Id == deck.Slots[slot]);
            return OrderFit.Rate(world.OrderCard(orderCardId), world.Card(card.CardId), card.Season, slot);
        });
    }

    static Deck Propose(GameWorld world, Team team, int orderCardId, double abilityWeight)
    {
        var order = world.OrderCard(orderCardId);
        var deck = new Deck { OrderCardId = orderCardId };
        var cards = team.Roster.Select(c => (Card: c, Master: world.Card(c.CardId))).OrderByDescending(c => c.Master.Overall(c.Card.Season))
            .ThenBy(c => c.Card.Id).ToArray();
        var fielders = cards.Where(c => !c.Master.IsPitcher).ToArray();
        var pitchers = cards.Where(c => c.Master.IsPitcher).ToArray();

        Place(fielders, [.. Enumerable.Range(0, Lineup.Bench)]);
        Place(pitchers, [.. Enumerable.Range(Lineup.Starters, Squad.Pitchers)]);
        var bench = fielders.Where(c => !deck.Slots.Contains(c.Card.Id)).Select(c => c.Card.Id).ToArray();
        bench[..(Lineup.Starters - Lineup.Bench)].CopyTo(deck.Slots, Lineup.Bench);
        deck.FielderFarm = [.. bench[(Lineup.Starters - Lineup.Bench)..]];
        deck.PitcherFarm = [.. pitchers.Select(c => c.Card.Id).Where(id => !deck.Slots.Contains(id))];
        return deck;

        void Place((OwnedCard Card, Card Master)[] men, int[] slots)
        {
            var value = new double[slots.Length, men.Length];
            for (var s = 0; s < slots.Length; s++)
                for (var m = 0; m < men.Length; m++)
                {
                    var (card, master) = men[m];
                    value[s, m] = OrderFit.Rate(order, master, card.Season, slots[s]) + master.Overall(card.Season) * abilityWeight
                        - (OrderFit.Aptitude(order, master, slots[s]) == eParameterMatchCode.BEGINNER ? OutOfPlace : 0);
                }
            var choice = Assignment.Best(value);
            for (var s = 0; s < slots.Length; s++)
                deck.Slots[slots[s]] = men[choice[s]].Card.Id;
        }
    }
}

/// <summary>Gives every row a column of its own so that the sum is the greatest (the Hungarian method).</summary>
public static class Assignment
{
    public static int[] Best(double[,] value)
    {
        int rows = value.GetLength(0), columns = value.GetLength(1);
        double[] rowPrice = new double[rows + 1], columnPrice = new double[columns + 1];
        int[] owner = new int[columns + 1], way = new int[columns + 1];
        for (var row = 1; row <= rows; row++)
        {
            owner[0] = row;
            var column = 0;
            var least = new double[columns + 1];
            Array.Fill(least, double.MaxValue);
            var used = new bool[columns + 1];
            do
            {
                used[column] = true;
                var (current, delta, next) = (owner[column], double.MaxValue, 0);
                for (var j = 1; j <= columns; j++)
                {
                    if (used[j])
                        continue;
                    var cost = -value[current - 1, j - 1] - rowPrice[current] - columnPrice[j];
                    if (cost < least[j])
                        (least[j], way[j]) = (cost, column);
                    if (least[j] < delta)
                        (delta, next) = (least[j], j);
                }
                for (var j = 0; j <= columns; j++)
                    if (used[j])
                        (rowPrice[owner[j]], columnPrice[j]) = (rowPrice[owner[j]] + delta, columnPrice[j] - delta);
                    else
                        least[j] -= delta;
                column = next;
            }
            while (owner[column] != 0);
            for (; column != 0; column = way[column])
                owner[column] = owner[way[column]];
        }
        var best = new int[rows];
        for (var j = 1; j <= columns; j++)
            if (owner[j] > 0)
                best[owner[j] - 1] = j - 1;
        return best;
    }
}
