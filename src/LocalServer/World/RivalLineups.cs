using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>Who plays for a rival, and in which order: lineups as a sensible owner would set them.</summary>
public static class RivalLineups
{
    /// <summary>A lineup whose cards are hardly richer or poorer than the league's, or the same team would win it each season.</summary>
    public static Lineup DrawEqual(GameWorld world, int teamId, double[] rarities)
    {
        const double most = .25;
        var usual = rarities.Select((share, rarity) => share * rarity).Sum();
        var seed = Dice.Seed(world.Seed, 7, teamId);
        while (true)
        {
            var lineup = DrawLineup(world, teamId, rarities, new Dice(seed));
            if (Math.Abs(lineup.Cards.Average(card => (int)world.Card(card.CardId).Rarity) - usual) <= most)
                return lineup;
            seed++;
        }
    }

    /// <summary>A sound lineup: everyone at home in his place, nobody twice.</summary>
    public static Lineup DrawLineup(GameWorld world, int teamId, double[] rarities, Dice dice, int? orderCardId = null)
    {
        var order = orderCardId is { } id ? world.OrderCard(id) : dice.Pick(world.OrderCards);
        var used = new HashSet<int>();
        var cards = new LineupCard[Lineup.Size];
        for (var slot = 0; slot < Lineup.Size; slot++)
        {
            var card = DrawCard(world, order, slot, rarities, used, ref dice);
            used.Add(card.Person.Id);
            cards[slot] = new LineupCard(teamId * 100L + slot, card.Id, dice.Between(0, Card.Seasons - 1), DrawForm(ref dice),
                GameWorld.DrawSkills(card, ref dice));
        }
        return InBattingOrder(world, new Lineup(teamId, order.Id, cards), ref dice);
    }

    /// <summary>The same men in the same positions, in the batting order of another card.</summary>
    public static Lineup Under(GameWorld world, Lineup lineup, OrderCard order, ref Dice dice)
    {
        var places = world.OrderCard(lineup.OrderCardId).Positions;
        var batters = order.Positions.Select(position => lineup.Cards[Array.IndexOf(places, position)]);
        return InBattingOrder(world, lineup with { OrderCardId = order.Id, Cards = [.. batters, .. lineup.Cards[Lineup.Bench..]] }, ref dice);
    }

    public static int DrawForm(ref Dice dice) => dice.Weighted([1, 3, 8, 3, 1]);

    /// <summary>One of the richest cards bats fourth, and whoever can't bat in his place makes room for a man as rich who can.</summary>
    static Lineup InBattingOrder(GameWorld world, Lineup lineup, ref Dice dice)
    {
        const int cleanup = 3;
        eCardRarityCode RarityOf(int slot) => world.Card(lineup.Cards[slot].CardId).Rarity;

        foreach (var slot in Enumerable.Range(0, Lineup.Bench).OrderByDescending(RarityOf))
        {
            var (rich, poor) = (RarityOf(slot), RarityOf(cleanup));
            if (rich == poor)
                break;
            if (Exchange(world, lineup, cleanup, card => card.Rarity == rich, ref dice) is not { } better
                || Exchange(world, better, slot, card => card.Rarity == poor, ref dice) is not { } both)
                continue;
            lineup = both;
            break;
        }
        for (var slot = 0; slot < Lineup.Bench; slot++)
        {
            var card = world.Card(lineup.Cards[slot].CardId);
            if (card.BattingOrders[slot] < (slot == cleanup ? eParameterMatchCode.EXPERT : eParameterMatchCode.AVERAGE))
                lineup = Exchange(world, lineup, slot, other => other.Rarity == card.Rarity
                    && other.BattingOrders[slot] > card.BattingOrders[slot], ref dice) ?? lineup;
        }
        return lineup;
    }

    /// <summary>
    /// The lineup with another man in a slot, who can play there and is as near to the old one's rarity as possible; null if nobody fits.
    /// </summary>
    public static Lineup? Exchange(GameWorld world, Lineup lineup, int slot, Func<Card, bool> may, ref Dice dice)
    {
        var (order, old) = (world.OrderCard(lineup.OrderCardId), lineup.Cards[slot]);
        var (rarity, isPitcher) = (world.Card(old.CardId).Rarity, slot >= Lineup.Starters);
        var others = lineup.Cards.Where(c => c != old).Select(c => world.Card(c.CardId).Person.Id).ToHashSet();
        var nearest = world.Cards.Where(card => card.IsPitcher == isPitcher && Fit(card) > 0 && may(card) && !others.Contains(card.Person.Id))
            .GroupBy(card => 10 * Math.Abs(card.Rarity - rarity) - Fit(card)).MinBy(group => group.Key);
        if (nearest == null)
            return null;
        var card = dice.Pick([.. nearest]);
        // A number of his own, so that nobody takes over his predecessor's figures.
        var man = old with { UniqueId = lineup.TeamId * 100_000L + card.Id, CardId = card.Id, SkillIds = GameWorld.DrawSkills(card, ref dice) };
        return lineup with { Cards = [.. lineup.Cards.Select((c, i) => i == slot ? man : c)] };

        int Fit(Card card) => (int)OrderFit.Aptitude(order, card, slot) * (slot < Lineup.Bench ? (int)card.BattingOrders[slot] : 1);
    }

    static Card DrawCard(GameWorld world, OrderCard order, int slot, double[] rarities, HashSet<int> used, ref Dice dice)
    {
        while (true)
        {
            var rarity = (eCardRarityCode)dice.Weighted(rarities);
            var position = order.PositionOf(slot);
            var pitches = slot >= Lineup.Starters;
            // Sometimes only the second best place is left for a fielder.
            var enough = dice.Chance(.8) || pitches ? eParameterMatchCode.EXPERT : eParameterMatchCode.AVERAGE;
            var fitting = world.Cards.Where(c => c.Rarity == rarity && !used.Contains(c.Person.Id) && c.IsPitcher == pitches
                && (pitches
                    ? c.PitchingRoles[(int)Lineup.PitchingRole(slot)] >= enough
                    : position == ePositionCode.INVALID || c.Positions[(int)position] >= enough)).ToArray();
            if (fitting.Length > 0)
                return dice.Pick(fitting);
        }
    }
}
