using Kiv.Protocol;

namespace Kiv.LocalServer.World;

/// <summary>The chance in percent of each rarity, normal to legend. The shop shows these very numbers.</summary>
public sealed record Rates(double Normal, double Rare, double SuperRare, double UltraRare, double Legend)
{
    public Card Draw(GameWorld world, ref Dice dice)
    {
        var rarity = (eCardRarityCode)dice.Weighted([Normal, Rare, SuperRare, UltraRare, Legend]);
        return dice.Pick(world.CardsOf(rarity));
    }
}

/// <summary>Several cards in one paper.</summary>
public sealed record Pack(int Id, string Name, string Description, int Cards, Rates Rates);

public static class Packs
{
    public const int Standard = 1, Premium = 2, Welcome = 3, SuperRare = 4, UltraRare = 5;

    public static readonly Pack[] All =
    [
        new(Standard, "スカウトパック", "選手カードが5枚入ったパック。", 5, new(60, 32, 7.5, .5, 0)),
        new(Premium, "プレミアムパック", "R以上の選手カードが5枚入ったパック。", 5, new(0, 72, 24, 3.7, .3)),
        new(Welcome, "新入団パック", "新しいオーナーへ贈る、R以上の選手カード3枚のパック。", 3, new(0, 70, 26, 4, 0)),
        new(SuperRare, "SR確定パック", "SR以上の選手カードが1枚入ったパック。", 1, new(0, 0, 92, 7.5, .5)),
        new(UltraRare, "UR確定パック", "UR以上の選手カードが1枚入ったパック。", 1, new(0, 0, 0, 97, 3)),
    ];

    public static Pack Find(int id) => All.First(p => p.Id == id);
}
