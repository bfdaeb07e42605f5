/*
 * Paints an order card in two forms, a narrow card and a wide board. Both call DrawPlay for the
 * field with the numbered batters, then lay a sheet over it that lists the lineup row by row.
 * Strength picks the colours and what moves on the field, FormationId seeds the flight of the
 * balls, and the position in Lineup is the batting order. DrawPlay works in the card's units, so
 * DrawBoard only shifts and scales it.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

/// <summary>What an order card is strong in; it gives the card its colour.</summary>
public enum OrderStrength { Batting, Running, Fielding, Pitching, Balance }

/// <summary>The places of a lineup, in the order of their codes.</summary>
public enum FieldPlace { Catcher, First, Second, Third, Short, Left, Center, Right, Hitter }

/// <summary>An order card: who bats where, and which of the nine matter most (0 to 8).</summary>
public sealed record OrderPicture(int FormationId, OrderStrength Strength, IReadOnlyList<FieldPlace> Lineup, IReadOnlyCollection<int> KeyBatters)
{
    /// <summary>
    /// Indexed by the number of OrderStrength; a new strength needs its row at the same position.
    /// </summary>
    static readonly (Ink Deep, Ink Bright, Ink Pale, string Name)[] Looks =
    [
        ("#c2361f", "#ff9a3c", "#ffe3a6", "打撃"), ("#0e7f6b", "#5ce0a2", "#f4ffd0", "機動"), ("#1c4f9c", "#64b9f4", "#e8f6ff", "守備"),
        ("#43309a", "#a78bff", "#f3ecff", "投手"), ("#5a4a22", "#e6b905", "#fff6cc", "均衡"),
    ];

    /// <summary>
    /// Indexed by the number of FieldPlace. X and Y are the spots on the field in the units of
    /// DrawPlay.
    /// </summary>
    static readonly (int X, int Y, string Letter, string Name)[] Places =
    [
        (112, 344, "捕", "捕手"), (182, 246, "一", "一塁手"), (146, 190, "二", "二塁手"), (42, 246, "三", "三塁手"), (78, 190, "遊", "遊撃手"),
        (40, 112, "左", "左翼手"), (112, 74, "中", "中堅手"), (184, 112, "右", "右翼手"), (40, 350, "DH", "指名打者"),
    ];

    static readonly Ink Black = "#101214", Yellow = "#ffd83a";
    /// <summary>
    /// Home plate and the step to the next base, taken both across and up: first base lies at 112 +
    /// 78, 322 - 78 = 190, 244.
    /// </summary>
    const double HomeX = 112, HomeY = 322, BaseWay = 78;

    /// <summary>The card, 300 × 420: the play at the left, the lineup sheet at the right.</summary>
    public void DrawCard(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 300, 420));
        DrawPlay(pen, 300, 420);
        pen.Fill(Black, Pen.Box(226, 0, 74, 420), .45);
        pen.Fill("#f6f1e2", "M232 12H292V392L276 408H232Z");
        for (var i = 0; i < Lineup.Count; i++)
        {
            // Nine rows of 41 end at 22 + 9 × 41 = 391, just above the sheet's cut corner; a tenth
            // would run off the sheet.
            var y = 22 + i * 41;
            var letter = Places[(int)Lineup[i]].Letter;
            // Key batters count from 0 like i, while the number written on the sheet is i + 1.
            if (KeyBatters.Contains(i))
                pen.Fill(Yellow, Pen.Box(234, y - 4, 56, 38));
            pen.Write($"{i + 1}", 246, y + 24, 19, "#8b8270");
            // "DH" has two letters and needs the smaller size to fit the column.
            pen.Write(letter, 273, y + 25, letter.Length > 1 ? 17 : 24, "#23211c");
            pen.Line("#cfc5ab", 1.5, $"M236 {y + 36}H288", round: false);
        }
    }

    /// <summary>The board behind the card, 560 × 400: the play and the sheet with full names.</summary>
    public void DrawBoard(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 560, 400));
        pen.Fill(Looks[(int)Strength].Deep.Dark(.65), Pen.Box(0, 0, 560, 400));
        using (pen.Clip(Pen.Box(0, 0, 300, 400)))
        using (pen.Move(34, -8, 1.03))
            DrawPlay(pen, 300, 420);
        pen.Fill(Black, Pen.Box(288, 0, 272, 400), .35);
        pen.Fill("#f6f1e2", "M300 12H548V372L532 388H300Z");
        for (var i = 0; i < Lineup.Count; i++)
        {
            var y = 20 + i * 40;
            var isKey = KeyBatters.Contains(i);
            if (isKey)
            {
                pen.Fill(Yellow, Pen.Box(304, y - 3, 240, 38));
                using var star = pen.Move(508, y + 2, .14);
                Charges.Draw(pen, Charge.Star, "#8a5a00", "#8a5a00", "#8a5a00");
            }
            pen.Write($"{i + 1}", 326, y + 25, 22, isKey ? "#23211c" : "#8b8270");
            pen.Write(Places[(int)Lineup[i]].Name, 356, y + 25, 23, "#23211c", SkiaSharp.SKTextAlign.Left);
            if (i < Lineup.Count - 1)
                pen.Line("#cfc5ab", 1.5, $"M308 {y + 36}H540", round: false);
        }
    }

    void DrawPlay(Pen pen, double width, double height)
    {
        var (deep, bright, pale, _) = Looks[(int)Strength];
        // Starts 60 left of the field because the board shifts the play by 34: at scale 1.03 the
        // ground then begins at -28 and leaves no bare strip.
        var all = Pen.Box(-60, 0, width + 60, height);
        var dice = new Dice(FormationId);
        pen.Fill(Gradient.Diagonal((0, bright), (.5, deep), (1, deep.Dark(.65))), all);
        // Rings around home plate, cut off at the foul lines. A point 46 across and 46 up is 46 ×
        // √2 ≈ 65 away, which is why radius and ends use 65 and 46. Wide and thin rings alternate
        // and fade outwards from .18 to .08.
        for (var i = 1; i < 7; i++)
            pen.Line(Ink.White, i % 2 == 1 ? 14 : 3, $"M{HomeX - i * 46} {HomeY - i * 46}A{i * 65} {i * 65} 0 0 1 {HomeX + i * 46} {HomeY - i * 46}", .2 - i * .02, round: false);
        pen.Fill(Gradient.Glow(.5, .5, .5, (0, pale.Fade(.55)), (1, bright.Fade(0))), Pen.Circle(HomeX, HomeY, 270));
        pen.Line(Ink.White, 5, $"M{HomeX - 300} {HomeY - 300}L{HomeX} {HomeY}L{HomeX + 300} {HomeY - 300}", .9);
        var diamond = Pen.Text($"M{HomeX} {HomeY}l{BaseWay} {-BaseWay}l{-BaseWay} {-BaseWay}l{-BaseWay} {BaseWay}Z");
        pen.Fill(Ink.White, diamond, .14);
        pen.Line(Ink.White, 4, diamond);
        // A running order shows the dashed way round the bases, with its arrowhead at home, in
        // place of the batted balls.
        if (Strength == OrderStrength.Running)
        {
            pen.Line(pale, 9, "M130 318C220 250,214 190,116 158C30 178,0 240,92 316", dash: [20, 11], round: false);
            pen.Fill(pale, "M108 334L78 322L98 298Z");
        }
        else
            DrawBalls(pen, pale, dice);
        if (Strength == OrderStrength.Pitching)
            pen.Fill(pale, "M112 262L96 340H128Z", .9);

        // The markers come last so that neither balls nor lines cover the batting numbers.
        for (var i = 0; i < Lineup.Count; i++)
        {
            var (x, y, _, _) = Places[(int)Lineup[i]];
            var isKey = KeyBatters.Contains(i);
            if (isKey)
            {
                pen.Fill(Black, $"M{x - 19} {y - 19}h38v24l-19 17l-19 -17Z");
                pen.Fill(Yellow, $"M{x - 16} {y - 16}h32v20l-16 14l-16 -14Z");
            }
            else
                pen.Fill(Black, Pen.Circle(x, y, 15), .82);
            pen.Write($"{i + 1}", x, y + 7.5, 21, isKey ? "#1a1a1a" : Ink.White);
        }
    }

    void DrawBalls(Pen pen, Ink ink, Dice dice)
    {
        var isFielding = Strength == OrderStrength.Fielding;
        var count = isFielding ? 5 : 3;
        for (var i = 0; i < count; i++)
        {
            // Each ball keeps to its own slot across the field. With three balls a slot is 63 wide
            // and the roll covers 70% of it, so for rolls from 0 to 1 neighbours stay at least 19
            // apart. The roll for x comes before the one for y; swapping them changes existing
            // cards.
            double x = 20 + (i + dice.Roll() * .7) / count * 190, y = 18 + dice.Roll() * 22;
            // The curve bends by 50 away from the line through home plate. Later balls get a
            // thinner, fainter trail and a smaller ball, which makes them look further off.
            pen.Line(ink, 8 - i, $"M{HomeX} {HomeY}Q{(HomeX + x) / 2 + (x < HomeX ? -50 : 50)} {y - 10} {x} {y}", .95 - i * .16, dash: isFielding ? [2, 13] : null);
            Gear.Ball(pen, x, y, 15 - i * 2);
        }
    }
}
