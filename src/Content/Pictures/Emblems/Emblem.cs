/*
 * Builds and paints team emblems in layers: outline, accent rim, patterned field, charge and, on
 * special ones, a ribbon. An emblem comes either from a seed through Of or with chosen parts, as
 * ClubEmblems does. Draw works on a square of Size units, which the caller places and scales
 * through the pen.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

public enum EmblemShape { Shield, Disc, Plate, Diamond, Hexagon, Crest }

public enum EmblemGround { Halves, Stripes, Base, Rays }

/// <summary>A team's emblem; a special one carries two stars and a ribbon.</summary>
public sealed record Emblem(Palette Colours, EmblemShape Shape, Charge Charge, EmblemGround Ground, bool Special = false)
{
    /// <summary>The field on which an emblem is drawn.</summary>
    public const float Size = 200;

    /// <summary>
    /// Indexed by the number of EmblemShape, so the order here has to match the enum.
    /// </summary>
    static readonly string[] Shapes =
    [
        "M100 8L182 32V104C182 148,146 176,100 194C54 176,18 148,18 104V32Z",
        "M100 8a92 92 0 1 0 .1 0Z",
        "M22 16H178V112L100 192L22 112Z",
        "M100 4L196 100L100 196L4 100Z",
        "M100 6L180 52V148L100 194L20 148V52Z",
        "M18 22C46 34,76 26,100 8C124 26,154 34,182 22C190 90,180 160,100 194C20 160,10 90,18 22Z",
    ];

    public static Emblem Of(int seed, Palette? colours = null, bool special = false)
    {
        var dice = new Dice(seed * 7 + 3);
        // The rolls run from left to right, and their bounds are the sizes of the three enums.
        // Changing a bound or the order would give existing seeds other emblems.
        return new(colours ?? Palette.Club(seed), (EmblemShape)dice.Below(6), (Charge)dice.Below(12), (EmblemGround)dice.Below(4), special);
    }

    public void Draw(Pen pen)
    {
        // This scale lasts to the end of the method, so the ribbon shrinks too. Its tails reach
        // down to 224, and 224 × .86 = 193 keeps them on the field.
        using var room = Special ? pen.Around(100, 0, .86, .86) : pen.Around(0, 0, 1, 1);
        var shape = Shapes[(int)Shape];
        pen.Fill(Colours.Main.Dark(.6), shape);
        using (pen.Around(100, 100, .955, .955))
            pen.Fill(Colours.Accent, shape);
        using (pen.Around(100, 100, .87, .87))
        {
            pen.Fill(Gradient.Down(Colours.Main.Light(.2), Colours.Main.Dark(.3)), shape);
            using (pen.Clip(shape))
                DrawGround(pen, Colours.Main.Dark(.38));
        }
        // The charge's field becomes 160 wide, and 20 on either side centres it.
        using (pen.Move(20, 21.6, .8))
            Charges.Draw(pen, Charge, Colours.Second, Colours.Accent, Colours.Main.Dark(.55));
        if (Special)
            DrawRibbon(pen);
    }

    void DrawGround(Pen pen, Ink shade)
    {
        switch (Ground)
        {
            case EmblemGround.Halves:
                pen.Fill(shade, "M100 0H200V200H100Z");
                break;
            case EmblemGround.Stripes:
                // A stripe moves 200 to the right as it rises, so the first must start at -200 to
                // reach the upper left corner.
                for (var x = -200; x < 200; x += 40)
                    pen.Fill(shade, $"M{x} 200L{x + 200} 0H{x + 220}L{x + 20} 200Z", .6);
                break;
            case EmblemGround.Base:
                pen.Fill(shade, "M0 124H200V200H0Z");
                break;
            case EmblemGround.Rays:
                for (var turn = 0; turn < 360; turn += 45)
                    using (pen.Around(100, 104, 1, 1, turn))
                        pen.Fill(shade, "M100 104L82 -60H118Z", .7);
                break;
        }
        pen.Fill(Ink.White, "M0 0H200V60Q100 96 0 60Z", .13);
    }

    void DrawRibbon(Pen pen)
    {
        var dark = Colours.Main.Dark(.6);
        pen.Fill(dark, "M-6 176L36 168V214L-10 224L6 200ZM206 176L164 168V214L210 224L194 200Z");
        pen.Fill(Colours.Accent.Dark(.25), "M2 182L36 175V208L4 216L14 199ZM198 182L164 175V208L196 216L186 199Z");
        pen.Fill(dark, "M20 168Q100 196 180 168V212Q100 238 20 212Z");
        pen.Fill(Colours.Accent, "M26 176Q100 202 174 176V207Q100 231 26 207Z");
        // The middle star hangs 4 lower to follow the curve of the ribbon. At scale .13 a star's
        // field is 26 wide, hence the 13 taken off to centre it.
        foreach (var x in new[] { 66, 100, 134 })
            using (pen.Move(x - 13, (x == 100 ? 206 : 202) - 13, .13))
                Charges.Draw(pen, Charge.Star, dark, dark, dark);
    }
}
