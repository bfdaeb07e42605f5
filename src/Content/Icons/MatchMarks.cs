using Kiv.Content.Drawing;
using Kiv.Content.Pictures;

namespace Kiv.Content.Icons;

/// <summary>Pictures that the announcements of a match are made of.</summary>
static class MatchMarks
{
    /// <summary>The home plate between two teams, 200 × 206.</summary>
    public static void Versus(Pen pen)
    {
        pen.Fill("#101214", "M14 10H186V122L100 196L14 122Z");
        pen.Fill("#ffd940", "M22 18H178V118L100 185L22 118Z");
        pen.Fill("#e6b905", "M22 18H100V185L22 118Z");
        pen.Fill("#101214", "M32 28H168V113L100 172L32 113Z");
        using var place = pen.Move(100, 114);
        pen.Canvas.Skew(-.14f, 0);
        pen.Write("VS", 0, 0, 78, "#ffd940");
    }

    /// <summary>The white rim of the tile on which simple plays are told, 324 × 130.</summary>
    public static void Tile(Pen pen)
    {
        using var place = pen.Move(162, 58);
        pen.Fill(Ink.Black, "M-152 -45H152V32L122 63H-122L-152 32Z", .5);
        pen.Fill(Ink.White, "M-152 -54H152V23L121 54H-121L-152 23Z");
    }

    public static void TileFill(Pen pen, Ink dark, Ink light)
    {
        using var place = pen.Move(162, 58);
        pen.Fill(Gradient.Across((0, dark), (1, light)), "M-146 -48H146V20L118 48H-118L-146 20Z");
        pen.Fill(Ink.White, "M-146 -48H146V-18L-146 -2Z", .16);
    }

    /// <summary>A ball that arrives with speed, 120 × 80.</summary>
    public static void FlyingBall(Pen pen)
    {
        using var place = pen.Move(84, 40);
        pen.Fill(Ink.White, "M-8 -20L-74 -4L-10 4ZM-10 6L-58 22L-4 20Z", .9);
        Gear.Ball(pen, 0, 0, 30);
    }

    /// <summary>The ball in the mitt, 120 × 120.</summary>
    public static void Caught(Pen pen)
    {
        Gear.Glove(pen, 60, 60, 1.1, -12, "#9a5a2c");
        Gear.Ball(pen, 62, 54, 21);
    }

    /// <summary>160 × 240, standing crosswise.</summary>
    public static void Bats(Pen pen)
    {
        Gear.Bat(pen, 124, 206, 214, -118, "#c99a5c");
        Gear.Bat(pen, 36, 206, 214, -62, "#1d1f25");
    }

    /// <summary>White, to be tinted; 300 × 48.</summary>
    public static void Arrow(Pen pen) => pen.Fill(Ink.White, "M0 17H246V0L290 24L246 48V31H0Z");

    /// <summary>The flash of a hard hit, 420 × 420.</summary>
    public static void Star(Pen pen)
    {
        foreach (var (radius, points, ink) in new (double, int, Ink)[] { (210, 14, "#ff7a1e"), (160, 14, "#ffd940"), (106, 12, Ink.White) })
        {
            var tips = Enumerable.Range(0, points * 2).Select(i =>
            {
                var reach = i % 2 == 1 ? radius * .36 : i % 4 != 0 ? radius * .78 : radius;
                return Pen.Text($"{210 + reach * Math.Cos(i * Math.PI / points)} {210 + reach * Math.Sin(i * Math.PI / points)}");
            });
            pen.Fill(ink, $"M{string.Join('L', tips)}Z");
        }
    }

    /// <summary>Chalk lines that burst from the lower half of a tile, 400 × 220.</summary>
    public static void Chalk(Pen pen)
    {
        const int count = 16;
        for (var i = 0; i < count; i++)
        {
            var angle = (i + .5) / count * 2 * Math.PI;
            double x = Math.Cos(angle), y = Math.Sin(angle);
            if (y < -.05)
                continue;
            double from = 1 / Math.Max(Math.Abs(x) / 150, Math.Abs(y) / 54) + 12, to = from + 26 * (i % 2 == 1 ? 1 : .6);
            pen.Line(Ink.White, i % 2 == 1 ? 6 : 4, $"M{200 + x * from} {110 + y * from}L{200 + x * to} {110 + y * to}");
        }
    }

    /// <summary>Second base with its ground, 640 × 110.</summary>
    public static void Clay(Pen pen)
    {
        pen.Fill("#a85a2c", "M0 0H640V110H0Z");
        pen.Fill("#c8703a", "M0 0H640V9H0Z");
        pen.Fill(Ink.Black, "M500 44H620V54H500Z", .35);
        pen.Fill(Ink.White, "M508 14H600L614 32H498Z");
        pen.Fill("#c9ced2", "M498 32H614V46H498Z");
    }

    /// <summary>White, to be tinted; 210 × 80.</summary>
    public static void Dust(Pen pen)
    {
        using var place = pen.Move(105, 46);
        pen.Fill(Ink.White, "M-90 30C-112 6 -82 -16 -62 -8C-58 -38 -20 -42 -8 -22C6 -50 48 -40 48 -14C76 -22 100 4 82 30Z");
    }

    /// <summary>A digit's place on the scoreboard, 92 × 112.</summary>
    public static void ScoreTile(Pen pen)
    {
        pen.Fill("#2f6352", "M0 0H92V112H0Z");
        pen.Fill("#15211d", "M3 3H89V55H3Z");
        pen.Fill("#0c1512", "M3 57H89V109H3Z");
    }
}
