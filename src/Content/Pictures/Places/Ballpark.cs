/*
 * Paints a ballpark from back to front, so that what comes later covers the feet of what came
 * before: sky, stars, hills or roof or town, stands, scoreboard, light towers, wall and grass.
 * Draw picks a Look by rank and passes it to the helpers, which place things by the horizon, the
 * line where the wall meets the grass. Only Field works in metres; it turns them into picture
 * points through a FieldView. Stars and houses come from one Dice seeded by the rank, so the order
 * of the rolls is part of the picture.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

/// <summary>The seven ballparks, from the riverbank at dusk to the golden stadium.</summary>
static class Ballpark
{
    /// <summary>
    /// Tiers counts the stands and also raises houses, scoreboard and towers; with 0 there is
    /// neither stand nor scoreboard.
    /// </summary>
    sealed record Look(Ink SkyTop, Ink SkyLow, Ink Grass, int Tiers, int Towers, bool Hills = false, bool Roof = false, bool Gold = false);

    /// <summary>
    /// Indexed by rank - 1; a rank outside 1 to 7 throws in Draw.
    /// </summary>
    static readonly Look[] Looks =
    [
        new("#2d5f8f", "#f2b070", "#5d8c3a", 0, 0, Hills: true),
        new("#3c8fc4", "#c9e6ee", "#4f9440", 1, 2),
        new("#2b3b6e", "#ee8c5a", "#3f8544", 1, 4),
        new("#0d1a3c", "#3d4f8c", "#2f7d43", 2, 4),
        new("#101c2c", "#2e5a74", "#2c8048", 2, 0, Roof: true),
        new("#0a1030", "#4b3c86", "#28774a", 3, 6),
        new("#120c22", "#a4582c", "#2a7a44", 3, 6, Gold: true),
    ];

    static readonly Gradient Floodlight = Gradient.Glow(.5, .5, .5, (0, ((Ink)"#fffbe6").Fade(.95)), (.18, ((Ink)"#fff3c8").Fade(.5)), (1, ((Ink)"#fff3c8").Fade(0)));

    /// <param name="pen">Where to draw.</param>
    /// <param name="rank">1 to 7.</param>
    /// <param name="width">Width of the picture.</param>
    /// <param name="height">Height of the picture.</param>
    /// <param name="horizon">Where the wall meets the grass.</param>
    /// <param name="view">The perspective of the grass, when it is not the usual one.</param>
    public static void Draw(Pen pen, int rank, double width, double height, double horizon, FieldView? view = null)
    {
        var look = Looks[rank - 1];
        var dice = new Dice(rank * 31);
        using var frame = pen.Clip(Pen.Box(0, 0, width, height));
        pen.Fill(Gradient.Down(look.SkyTop, look.SkyLow), Pen.Box(0, 0, width, horizon + 4));
        // Each star takes four rolls from the dice that Town uses next, so another number of stars
        // also changes the skyline of ranks 6 and 7.
        if (rank >= 6)
            for (var i = 0; i < 26; i++)
                pen.Fill(Ink.White, Pen.Circle(dice.Roll() * width, dice.Roll() * horizon * .55, .8 + dice.Roll() * 1.4), .3 + dice.Roll() * .6);

        if (look.Hills)
            Hills(pen, width, horizon);
        else if (look.Roof)
            Roof(pen, width, horizon);
        else
            Town(pen, look, dice, width, horizon);
        // The highest and farthest tier comes first, because each stand is filled down to the
        // horizon and would hide a lower one drawn before it.
        for (var tier = look.Tiers; tier > 0; tier--)
            Stand(pen, look, tier, width, horizon);
        if (look.Tiers > 0)
            Scoreboard(pen, look, width, horizon);
        for (var i = 0; i < look.Towers; i++)
            Tower(pen, look, i, width, horizon, night: rank > 2);

        // The curve sags from 34 above the horizon at the sides to 12 above it in the middle. The
        // fill reaches 40 below, where the grass drawn afterwards covers it.
        var wall = Pen.Text($"M0 {horizon - 34}Q{width / 2} {horizon + 10} {width} {horizon - 34}");
        pen.Fill(look.Gold ? "#5a3c12" : rank == 1 ? "#6b5238" : "#123a30", $"{wall}V{horizon + 40}H0Z");
        pen.Line("#e6b905", 3, wall, .85);
        Field(pen, look, view ?? new(width, height, horizon), width, height, horizon, night: rank > 2);
    }

    static void Hills(Pen pen, double w, double horizon)
    {
        pen.Fill(Gradient.Glow(.5, .5, .5, (0, "#fff0c0"), (.25, ((Ink)"#ffd890").Fade(.7)), (1, ((Ink)"#ffc070").Fade(0))), Pen.Circle(w * .74, horizon - 92, 130));
        pen.Fill("#fff3d0", Pen.Circle(w * .74, horizon - 92, 22));
        pen.Fill("#35506a", $"M0 {horizon - 50}Q{w * .2} {horizon - 120} {w * .42} {horizon - 56}T{w * .8} {horizon - 80}T{w} {horizon - 50}V{horizon}H0Z");
        pen.Fill("#2c4038", $"M0 {horizon - 22}Q{w * .1} {horizon - 48} {w * .22} {horizon - 26}T{w * .46} {horizon - 28}T{w * .7} {horizon - 26}T{w} {horizon - 30}V{horizon}H0Z");
    }

    static void Town(Pen pen, Look look, Dice dice, double w, double horizon)
    {
        var houses = Pen.Text($"M0 {horizon}");
        for (double x = 0; x < w;)
        {
            double high = 40 + dice.Roll() * 70, wide = 18 + dice.Roll() * 30;
            // The x += wide inside the text is the loop's only step. With rolls of .5 and two
            // tiers a house is 33 wide and its roof lies 127 above the horizon. The last house may
            // pass the right edge; the clip in Draw cuts it.
            houses += Pen.Text($"V{horizon - high - look.Tiers * 26}H{x += wide}");
        }
        pen.Fill(look.SkyTop.Mix(look.SkyLow, .35), $"{houses}V{horizon}Z");
    }

    static void Roof(Pen pen, double w, double horizon)
    {
        pen.Fill("#0c141d", $"M0 0H{w}V{horizon - 110}Q{w / 2} {horizon - 240} 0 {horizon - 110}Z");
        // Follows the lower edge of the roof: 64 higher in the middle, where the curve above rises
        // by 65, and 0 at both ends.
        double Arch(double t) => Math.Sin(t * Math.PI) * 64;
        // Nine girders run from the arch to points only 14 apart above the picture, which makes
        // them converge.
        for (var i = 0; i < 9; i++)
            pen.Line("#2c4152", 3, $"M{w * i / 8} {horizon - 110 - Arch(i / 8.0)}L{w / 2 + (i - 4) * 14} -40");
        for (var i = 0; i < 11; i++)
        {
            double x = w * (i + .5) / 11, y = horizon - 122 - Arch((i + .5) / 11);
            pen.Fill(Floodlight, Pen.Oval(x, y, 34, 24));
            pen.Fill("#fffbe6", Pen.Box(x - 8, y - 2, 16, 4));
        }
    }

    /// <summary>A bowl that rises to the sides, the crowd as rows of dots.</summary>
    static void Stand(Pen pen, Look look, int tier, double w, double horizon)
    {
        // Tier 1 lies 44 above the horizon in the middle and 114 at the sides; tier 3 lies at 104
        // and 222.
        double edge = horizon - 14 - tier * 30, rise = 46 + tier * 24;
        string Row(double down) => Pen.Text($"M0 {edge - rise + down}Q{w * .26} {edge - 4 + down} {w / 2} {edge + down}T{w} {edge - rise + down}");
        // Higher tiers take more of the sky's colour, .18 for the first and .3 for the third, and
        // so look farther away.
        pen.Fill(((Ink)(look.Gold ? "#3a2a1c" : "#1c2433")).Mix(look.SkyLow, .12 + .06 * tier), $"{Row(0)}V{horizon + 6}H0Z");
        Ink[] shirts = ["#e8c9a0", "#c8d4e0", "#d98a5c"];
        // Dashes of length 0 leave only their round ends, which are the heads. The gap grows with
        // row and tier, so the dots do not line up in columns.
        for (var k = 1; k < 4; k++)
            pen.Line(shirts[k - 1], 4.4, Row(k * 8), .5, dash: [0, 7 + k + tier]);
        pen.Line(look.Gold ? "#e6b905" : "#9fb2c6", 2, Row(0), .6);
    }

    static void Scoreboard(Pen pen, Look look, double w, double horizon)
    {
        // y + high is 10 below the middle of the highest stand's edge, so the board rises out of
        // the crowd; the 30 added to the box sink its foot deeper.
        double wide = 120 + look.Tiers * 16, high = 40 + look.Tiers * 12, y = horizon - 4 - look.Tiers * 30 - high, x = w / 2 - wide / 2;
        pen.Fill("#0f2a22", Pen.Box(x, y, wide, high + 30));
        pen.Fill("#071611", Pen.Box(x + 6, y + 6, wide - 12, high - 12));
        for (var i = 0; i < 2; i++)
            pen.Line("#e6b905", 5, $"M{x + 16} {y + 18 + i * 13}h{wide - 32}", .9, dash: [5, 5], round: false);
    }

    static void Tower(Pen pen, Look look, int index, double w, double horizon, bool night)
    {
        var pair = index / 2;
        // Even indexes stand left, odd ones right. Each further pair moves inwards, lower and
        // smaller: index 4 is at .37 of the width, 52 lower, at scale .64.
        double x = w * (index % 2 == 1 ? .93 - pair * .15 : .07 + pair * .15), y = horizon - 150 - look.Tiers * 26 + pair * 26, q = 1 - pair * .18;
        pen.Fill("#1a2230", $"M{x - 3} {y}h6V{horizon - 20}h-6z");
        pen.Fill("#10161f", Pen.Box(x - 26 * q, y - 30 * q, 52 * q, 32 * q));
        // Length and gap both scale with q, so a row has five lamps at any size: 45 / 11 leaves
        // room for four gaps.
        pen.Line(night ? "#fffbe6" : "#dfe8ee", 7 * q, $"M{x - 21 * q} {y - 22 * q}h{45 * q}M{x - 21 * q} {y - 10 * q}h{45 * q}", dash: [0, 11 * q]);
        if (night)
            pen.Fill(Floodlight, Pen.Oval(x, y - 15, 95 * q, 80 * q));
    }

    static void Field(Pen pen, Look look, FieldView view, double w, double h, double horizon, bool night)
    {
        var top = horizon - 20;
        // The upper edge of the grass runs from 20 above the horizon at the sides to 1 above it in
        // the middle, leaving a strip of wall 11 to 14 high.
        using var cut = pen.Clip($"M0 {top}Q{w / 2} {horizon + 18} {w} {top}V{h}H0Z");
        pen.Fill(Gradient.Down((0, look.Grass.Light(.1)), (.5, look.Grass), (1, look.Grass.Dark(.5))), Pen.Box(0, top - 8, w, h - top + 8));

        // Corners are joined by straight lines, so a curve must come as many points. Each y must
        // stay above -view.Distance, where the divisor in FieldView.At becomes 0.
        string Area(params IEnumerable<(double X, double Y)> points) =>
            "M" + string.Join('L', points.Select(p => view.At(p.X, p.Y)).Select(p => Pen.Text($"{p.X} {p.Y}"))) + "Z";
        // 25 points around (x, y), angles in degrees: 0 points to centre field, 90 towards first
        // base.
        static IEnumerable<(double, double)> Ring(double x, double y, double r, double from, double to) =>
            Enumerable.Range(0, 25).Select(i => (from + (to - from) * i / 24) * Math.PI / 180).Select(t => (x + r * Math.Sin(t), y + r * Math.Cos(t)));
        string To(double x, double y) => view.At(x, y) is var (px, py) ? Pen.Text($"{px} {py}") : "";

        // Stops just before the eye, where the divisor would be 0; here the grass already lies ten
        // times as far below the vanishing line as home plate.
        var near = -view.Distance * .9;
        for (var x = -112; x < 112; x += 14)
            pen.Fill(Ink.White, Area((x, 140), (x + 7, 140), (x + 7, near), (x, near)), .06);
        var clay = ((Ink)"#b8743f").Mix(look.SkyTop, night ? .14 : .02);
        // The arc runs from right to left so that the outline does not cross itself; at 72 degrees
        // it starts at (27.6, 27.4), almost on the foul line.
        pen.Fill(clay, Area([(-2.4, 0), (2.4, 0), .. Ring(0, 18.4, 29, 72, -72)]));
        // Half the distance keeps the circle in front of the eye. For 640 × 1244 with horizon 328
        // the distance is 11.9, so the radius is 5.95 instead of 6.
        pen.Fill(clay, Area(Ring(0, 0, Math.Min(6, view.Distance * .5), 0, 360)));
        // Grass laid over the clay leaves the base paths as a border; the next fill lightens its
        // right half.
        pen.Fill(look.Grass.Light(.05), Area((0, 4.6), (17, 20), (0, 35.2), (-17, 20)));
        pen.Fill(Ink.White, Area((0, 4.6), (17, 20), (0, 35.2)), .06);
        pen.Fill(clay, Area(Ring(0, 18.4, 2.7, 0, 360)));
        pen.Fill(Ink.White, Area((-.5, 18.2), (.5, 18.2), (.5, 18.7), (-.5, 18.7)));
        pen.Line(Ink.White, 4, $"M{To(84, 84)}L{To(0, 0)}L{To(-84, 84)}", .9);
        // 19.4 is 27.43 m, the way between bases, divided by the root of 2, since the diamond
        // stands on its corner.
        foreach (var (x, y) in new[] { (19.0, 19.4), (0, 38.8), (-19, 19.4) })
            pen.Fill(Ink.White, Area((x - .9, y), (x, y + .9), (x + .9, y), (x, y - .9)));
        pen.Fill(Ink.White, Area((-.42, .5), (.42, .5), (.42, 0), (0, -.42), (-.42, 0)));
        foreach (var side in new[] { -1, 1 })
            pen.Line(Ink.White, 3, Area((side * .7, 1.6), (side * 2.1, 1.6), (side * 2.1, -1.2), (side * .7, -1.2)), .85);
    }
}
