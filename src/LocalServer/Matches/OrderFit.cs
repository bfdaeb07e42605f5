using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>How well a card meets what an order card asks of a slot, 0 to 20, as the lineup editor shows it.</summary>
public static class OrderFit
{
    const int Enough = 70;

    public static int Score(OrderCard order, Card card, int season, int slot)
    {
        int needed = 0, met = 0;
        var abilities = card.Abilities[Math.Min(season, Card.Seasons - 1)];
        for (var i = 0; i < 5; i++)
            if (order.Needs[slot][i])
            {
                needed++;
                if (abilities[i] >= Enough)
                    met++;
            }
        if (order.Hands[slot] != eHandedMatchCode.NONE)
        {
            needed++;
            var hand = card.IsPitcher ? card.Person.Throws : card.Person.Bats;
            if (hand == eHandedTypeCode.BOTH || (int)hand + 1 == (int)order.Hands[slot])
                met++;
        }
        return needed == 0 ? 20 : (int)Math.Round(met * 20.0 / needed, MidpointRounding.AwayFromZero);
    }

    /// <summary>How well a man knows the position or pitching role of a slot. The bench asks nothing.</summary>
    public static eParameterMatchCode Aptitude(OrderCard order, Card card, int slot) =>
        slot < Lineup.Bench ? card.Positions[(int)order.Positions[slot]]
            : slot < Lineup.Starters ? eParameterMatchCode.EXPERT
            : card.PitchingRoles[(int)Lineup.PitchingRole(slot)];

    /// <summary>The whole rate of a card for a slot, 0 to 100: position and order, or role, and abilities.</summary>
    public static int Rate(OrderCard order, Card card, int season, int slot)
    {
        var aptitude = (int)Aptitude(order, card, slot);
        return Score(order, card, season, slot) + 20 * (aptitude + (slot < Lineup.Bench ? (int)card.BattingOrders[slot] : aptitude));
    }
}
