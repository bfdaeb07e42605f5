using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>The chance in percent of each rarity, normal to legend, over all cards or those of one club.</summary>
public sealed record Rates(double Normal, double Rare, double SuperRare, double UltraRare, double Legend)
{
    public eModelTeamCode Club { get; init; } = eModelTeamCode.INVALID;

    public IReadOnlyList<Card> Cards(GameWorld world, eCardRarityCode rarity) =>
        Club == eModelTeamCode.INVALID ? world.Obtainable(rarity) : [.. world.Obtainable(rarity).Where(c => c.Person.Club == Club)];

    /// <summary>The numbers that are shown and drawn by: what a club has no cards for falls to the others.</summary>
    public double[] Chances(GameWorld world)
    {
        double[] chances = [Normal, Rare, SuperRare, UltraRare, Legend];
        for (var i = 0; i < chances.Length; i++)
            if (Cards(world, (eCardRarityCode)i).Count == 0)
                chances[i] = 0;
        var sum = chances.Sum();
        return [.. chances.Select(c => c * 100 / sum)];
    }

    /// <summary>The rank first: whom nobody wants does not change how often each comes.</summary>
    public Card Draw(GameWorld world, ref Dice dice, Predicate<Card>? isWanted = null)
    {
        while (true)
        {
            var cards = Cards(world, (eCardRarityCode)dice.Weighted(Chances(world)));
            if (isWanted is not null)
                cards = [.. cards.Where(card => isWanted(card))];
            if (cards.Count > 0)
                return dice.Pick(cards);
        }
    }
}

/// <summary>Several cards in one paper.</summary>
public sealed record Pack(int Id, string Name, string Description, int Cards, Rates Rates)
{
    /// <summary>The lowest rank that comes out of it, where that is more than any card has.</summary>
    public eCardRarityCode? Promise => Rates switch
    {
        { Normal: > 0 } => null,
        { Rare: > 0 } => eCardRarityCode.RARE,
        { SuperRare: > 0 } => eCardRarityCode.SUPER_RARE,
        { UltraRare: > 0 } => eCardRarityCode.ULTRA_RARE,
        _ => eCardRarityCode.LP,
    };
}

public static class Packs
{
    public const int Standard = 1, Premium = 2, Welcome = 3, SuperRare = 4, UltraRare = 5, Limited = 6;

    public static readonly Pack[] All =
    [
        new(Standard, "スカウトパック", "選手カードが5枚入ったパック。", 5, new(68, 28, 3.8, .2, 0)),
        new(Premium, "プレミアムパック", "R以上の選手カードが5枚入ったパック。", 5, new(0, 84, 14.5, 1.4, .1)),
        new(Welcome, "新入団パック", "新しいオーナーへ贈る、R以上の選手カード3枚のパック。", 3, new(0, 75, 23, 2, 0)),
        new(SuperRare, "SR確定パック", "SR以上の選手カードが1枚入ったパック。", 1, new(0, 0, 92, 7.5, .5)),
        new(UltraRare, "UR確定パック", "UR以上の選手カードが1枚入ったパック。", 1, new(0, 0, 0, 97, 3)),
        new(Limited, "限定パック", "R以上の選手カードが5枚。SRの出やすい、期間限定のパック。", 5, new(0, 72, 25, 2.8, .2)),
    ];

    public static Pack Find(int id) => All.First(p => p.Id == id);
}
