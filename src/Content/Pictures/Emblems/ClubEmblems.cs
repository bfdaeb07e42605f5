namespace Kiv.Content.Pictures;

/// <summary>The emblems and names of the thirteen clubs that players come from.</summary>
public static class ClubEmblems
{
    static readonly (EmblemShape, Charge, EmblemGround)[] Table =
    [
        (EmblemShape.Shield, Charge.Flame, EmblemGround.Rays), (EmblemShape.Crest, Charge.Owl, EmblemGround.Halves),
        (EmblemShape.Disc, Charge.Heron, EmblemGround.Base), (EmblemShape.Diamond, Charge.Bolt, EmblemGround.Stripes),
        (EmblemShape.Shield, Charge.Lynx, EmblemGround.Stripes), (EmblemShape.Disc, Charge.Wave, EmblemGround.Halves),
        (EmblemShape.Hexagon, Charge.Fox, EmblemGround.Rays), (EmblemShape.Crest, Charge.Star, EmblemGround.Stripes),
        (EmblemShape.Plate, Charge.Peak, EmblemGround.Base), (EmblemShape.Hexagon, Charge.Bats, EmblemGround.Halves),
        (EmblemShape.Diamond, Charge.Star, EmblemGround.Rays), (EmblemShape.Plate, Charge.Gear, EmblemGround.Stripes),
        (EmblemShape.Disc, Charge.Moon, EmblemGround.Rays),
    ];

    public static readonly IReadOnlyList<string> Names =
    [
        "青凪シーガルズ", "緋ヶ峰フレイムス", "翠川カワセミーズ", "黒鉄レイヴンズ", "紫峰グリフォンズ", "碧浜オルカス", "橙野フォクシーズ",
        "葡萄坂ナイツ", "若葉台ホーネッツ", "氷ヶ沢ウルヴス", "深瀬シャークス", "樫森グリズリーズ", "藍原ペガサス",
    ];

    /// <summary>The emblem of club 1 to 13.</summary>
    public static Emblem Of(int club)
    {
        var (shape, charge, ground) = Table[(club - 1) % Table.Length];
        return new(Palette.Club(club - 1), shape, charge, ground);
    }
}
