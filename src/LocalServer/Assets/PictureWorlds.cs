/*
 * Translates the server's cards and order cards into the records that the drawing code takes,
 * recoding their enums on the way. Of converts a whole world at once, while the two ToPicture
 * methods also serve callers that need a single picture.
 */
using Kiv.Content.Icons;
using Kiv.Content.Pictures;
using Kiv.LocalServer.World;
using Kiv.Protocol;
using Card = Kiv.LocalServer.World.Card;

namespace Kiv.LocalServer.Assets;

/// <summary>Tells the illustrators what there is in the world.</summary>
public static class PictureWorlds
{
    public static PictureWorld Of(GameWorld world) => new()
    {
        Cards = [.. world.Cards.Select(ToPicture)],
        Orders = [.. world.OrderCards.Select(ToPicture)],
        Emblems = GameDesign.RivalEmblems.ToDictionary(id => id, id => Emblem.Of(id, special: GameDesign.SpecialEmblems.Contains(id))),
    };

    /// <summary>
    /// A field code outside the four named ones becomes a Hitter rather than failing.
    /// </summary>
    public static CardPicture ToPicture(Card card) => new(card.Id, card.Person.Id, (int)card.Person.Club, card.Person.Field switch
    {
        eFieldCode.PITCHER => PlayerRole.Pitcher, eFieldCode.CATCHER => PlayerRole.Catcher, eFieldCode.INFIELDER => PlayerRole.Infielder,
        eFieldCode.OUTFIELDER => PlayerRole.Outfielder, _ => PlayerRole.Hitter,
    }, (Rarity)(int)card.Rarity, (int)card.Version + 1, (int)card.Variation)
    {
        BatsLeft = IsLeft(card.Person.Bats), ThrowsLeft = IsLeft(card.Person.Throws),
    };

    /// <summary>
    /// Null stands for both hands, so it must not be read as right-handed.
    /// </summary>
    static bool? IsLeft(eHandedTypeCode hand) => hand == eHandedTypeCode.BOTH ? null : hand == eHandedTypeCode.LEFT;

    public static OrderPicture ToPicture(OrderCard order)
    {
        (int Value, OrderStrength Strength)[] ratings = [(order.Batting, OrderStrength.Batting), (order.Running, OrderStrength.Running),
            (order.Fielding, OrderStrength.Fielding), (order.Pitching, OrderStrength.Pitching)];
        // MaxBy keeps the first of equal values, so ties go in the order batting, running,
        // fielding, pitching.
        var best = ratings.MaxBy(r => r.Value);
        // A best rating of 75 still gives Balance, while 76 gives its own strength.
        return new(order.Id, best.Value < 76 ? OrderStrength.Balance
            : best.Strength, [.. order.Positions.Select(p => (FieldPlace)((int)p - 1))],
            [.. order.Keys.Where(k => k.Slot < 9).Select(k => k.Slot)]);
    }
}
