/*
 * Gives a club number its fixed emblem by joining a row of the table with the palette at the same
 * position.
 */
namespace Kiv.Content.Pictures;

/// <summary>The emblems of the thirteen clubs that players come from.</summary>
public static class ClubEmblems
{
    /// <summary>
    /// Row n belongs to club n + 1 and to Palette.Clubs[n], so neither list can be reordered alone.
    /// </summary>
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

    /// <summary>The emblem of club 1 to 13.</summary>
    public static Emblem Of(int club)
    {
        // Clubs count from 1, rows from 0. Club 14 wraps to the first row, but club 0 would give
        // index -1, which the array rejects.
        var (shape, charge, ground) = Table[(club - 1) % Table.Length];
        return new(Palette.Club(club - 1), shape, charge, ground);
    }
}
