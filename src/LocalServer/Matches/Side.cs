using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>One card made ready to play: abilities with everything that lasts the whole match, skills that wait for their moment.</summary>
public sealed class MatchPlayer
{
    public required LineupCard Card { get; init; }
    public required Card Master { get; init; }
    public required int Slot { get; init; }
    public required double[] Abilities { private get; init; }
    public required Skill[] Moments { private get; init; }

    public bool ThrowsLeft => Master.Person.Throws == eHandedTypeCode.LEFT;

    /// <summary>Who bats with both hands takes the one opposite to the pitcher's.</summary>
    public bool BatsLeft(MatchPlayer pitcher) =>
        Master.Person.Bats == eHandedTypeCode.BOTH ? !pitcher.ThrowsLeft : Master.Person.Bats == eHandedTypeCode.LEFT;

    /// <summary>The only way to an ability, so that no skill is forgotten.</summary>
    public double Now(Ability ability, Situation situation)
    {
        var value = Abilities[(int)ability];
        foreach (var skill in Moments)
            if (skill.Ability == ability && (skill.When & situation) != 0)
                value += skill.Bonus;
        return value;
    }
}

/// <summary>A team on the day: cards, order card, conditions and combinations turned into numbers.</summary>
public sealed class Side
{
    /// <summary>What is left of a glove in a position that its man can't play, knows, or is at home in.</summary>
    static readonly double[] AtHome = [0, .8, 1];

    readonly GameWorld _world;

    public Lineup Lineup { get; }
    public OrderCard Order { get; }

    /// <summary>Made when somebody plays or asks for a name; a game from the file may only be counted.</summary>
    public MatchPlayer[] Players => field ??= Prepare();

    public Side(GameWorld world, Lineup lineup)
    {
        Lineup = lineup;
        Order = world.OrderCard(lineup.OrderCardId);
        _world = world;
    }

    MatchPlayer[] Prepare()
    {
        var masters = Array.ConvertAll(Lineup.Cards, c => _world.Card(c.CardId));
        var bonus = Combine(masters);
        var abilities = masters.Select((master, slot) => Abilities(master, slot, bonus[slot])).ToArray();
        StressKeys(abilities);
        return [.. masters.Select((master, slot) => Prepare(master, slot, abilities[slot]))];
    }

    double[] Combine(Card[] masters)
    {
        Span<bool> members = stackalloc bool[Lineup.Size];
        var bonus = new double[Lineup.Size];
        foreach (var combination in _world.Combinations)
        {
            members.Clear();
            if (!combination.Check(masters, Lineup, Order, members))
                continue;
            for (var slot = 0; slot < bonus.Length; slot++)
                if (members[slot])
                    bonus[slot] += combination.Bonus;
        }
        return bonus;
    }

    /// <summary>A good man in a key place is worth more than elsewhere, a poor one costs more. He is measured by those beside him.</summary>
    void StressKeys(double[][] abilities)
    {
        var keys = Array.ConvertAll(Order.Keys, key =>
        {
            var beside = key.Slot < Lineup.Bench ? abilities[..Lineup.Bench] : abilities[Lineup.Starters..Lineup.Relievers];
            return (key.Slot, Worth: abilities[key.Slot].Average() - beside.Average(man => man.Average()));
        });
        foreach (var (slot, worth) in keys)
            for (var i = 0; i < 5; i++)
                abilities[slot][i] += .6 * worth;
    }

    double[] Abilities(Card master, int slot, double bonus)
    {
        var card = Lineup.Cards[slot];
        var ability = master.Abilities[Math.Min(card.Season, Card.Seasons - 1)];
        var fit = slot is >= Lineup.Bench and < Lineup.Starters ? 0 : (OrderFit.Score(Order, master, card.Season, slot) - 10) * .2;
        var condition = 1 + (card.Condition - 2) * .025;
        var values = new double[5];
        for (var i = 0; i < 5; i++)
            values[i] = ability[i] * condition + fit + bonus;

        if (master.IsPitcher)
        {
            var strange = 2 - (int)master.PitchingRoles[(int)Lineup.PitchingRole(slot)];
            for (var i = 0; i < 5; i++)
                values[i] -= strange * 4;
        }
        else if (slot < Lineup.Bench)
        {
            values[(int)Ability.Fielding] *= AtHome[(int)master.Positions[(int)Order.Positions[slot]]];
            values[(int)Ability.Meet] += (int)master.BattingOrders[slot] * 2 - 2;
            values[(int)Ability.Power] += (int)master.BattingOrders[slot] * 2 - 2;
        }

        foreach (var id in card.SkillIds)
            if (Skills.ById[id] is { When: Situation.Always } skill)
                values[(int)skill.Ability] += skill.Bonus;
        return values;
    }

    MatchPlayer Prepare(Card master, int slot, double[] abilities) => new()
    {
        Card = Lineup.Cards[slot], Master = master, Slot = slot, Abilities = abilities,
        Moments = [.. Lineup.Cards[slot].SkillIds.Select(id => Skills.ById[id]).Where(skill => skill.When != Situation.Always)],
    };
}
