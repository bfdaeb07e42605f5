/*
 * Draws four kinds of small vector mark with the pen it is given: faces, position chips, league
 * plates and cups. Condition, League and Cup take a number that starts at 1 and use it, less one,
 * as the index into a table of colours; a number outside the table throws
 * IndexOutOfRangeException. Shapes are painted from back to front, so the order of the calls
 * decides what is seen. The methods keep no state and don't call each other.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Icons;

/// <summary>The marks that tell a player's condition and position and a team's league.</summary>
static class Marks
{
    /// <summary>
    /// Row 0 is grade 1. Null eyes stand for two round dots, which Condition draws itself. The
    /// first mouth is a closed shape, the others are open lines.
    /// </summary>
    static readonly (Ink Ball, string Mouth, string? Eyes)[] Conditions =
    [
        ("#ff5a3a", "M13 28Q24 44 35 28Z", "M12 20Q16 13 20 20M28 20Q32 13 36 20"),
        ("#ffa21f", "M14 29Q24 38 34 29", null),
        ("#8cc63f", "M15 31H33", null),
        ("#3f9fe0", "M15 34Q24 27 33 34", null),
        ("#8570d8", "M14 36Q24 25 34 36", "M12 15L20 20L12 23M36 15L28 20L36 23"),
    ];

    /// <summary>A ball with a face, 1 best to 5 worst, 48 × 48.</summary>
    public static void Condition(Pen pen, int grade)
    {
        Ink black = "#15171a";
        var (ball, mouth, eyes) = Conditions[grade - 1];
        // The ball's radius is 2.5 smaller than the black disc's, and the difference stays visible
        // as its outline.
        pen.Fill(black, Pen.Circle(24, 24, 23));
        pen.Fill(ball, Pen.Circle(24, 24, 20.5));
        pen.Fill(Ink.White, "M8 14A20 20 0 0 1 40 14Q24 22 8 14Z", .28);
        pen.Line(Ink.White, 2.4, "M7.5 13Q15 24 7.5 35M40.5 13Q33 24 40.5 35", .75, dash: [3, 2.5], round: false);
        if (eyes != null)
            pen.Line(black, 4, eyes);
        else
            pen.Fill(black, Pen.Circle(17, 20, 3.4) + Pen.Circle(31, 20, 3.4));
        // Only the mouth of grade 1 encloses an area to fill; the stroke below follows for every
        // grade.
        if (grade == 1)
            pen.Fill(black, mouth);
        pen.Line(black, 4, mouth);
    }

    /// <summary>A chip with the position's character, 44 × 44.</summary>
    public static void Position(Pen pen, string text, Ink ink)
    {
        // The dark plate goes first and shows around the face as a rim, 2 wide at the top and
        // sides and 3 at the bottom.
        pen.Fill(ink.Dark(.5), "M6 1H38Q43 1 43 6V33L33 43H6Q1 43 1 38V6Q1 1 6 1Z");
        pen.Fill(ink, "M7 3H37Q41 3 41 7V31L31 40H7Q3 40 3 36V7Q3 3 7 3Z");
        pen.Fill(Ink.White, "M7 3H37Q41 3 41 7V10H3V7Q3 3 7 3Z", .16);
        // Longer texts are written at 19 instead of 26 to fit the chip.
        var wide = text.Length > 1;
        pen.Write(text, 22, wide ? 29 : 31, wide ? 19 : 26, Ink.White);
    }

    static readonly (Ink Light, Ink Dark)[] Leagues =
    [
        ("#b9c2a8", "#66744f"), ("#f0b48a", "#96552a"), ("#f4f8fb", "#7f909c"), ("#fff0a0", "#c48a00"),
        ("#d9fff6", "#2f9c8a"), ("#d5ecff", "#3a6fe0"), ("#ffd0a8", "#c22a5a"),
    ];

    /// <summary>A starred plate, 64 × 64, which gains wings with the league's rank (1 to 7) and at last a crown.</summary>
    public static void League(Pen pen, int rank)
    {
        var (light, dark) = Leagues[rank - 1];
        // The crown's tips reach y = -1, above the field. Shrinking about the bottom middle brings
        // them to 64 - 65 * .93 = 3.55. Other ranks get a scale of 1, which changes nothing but
        // lets one using serve both cases.
        using var room = rank == 7 ? pen.Around(32, 64, .93, .93) : pen.Around(0, 0, 1, 1);
        // Whole division adds a pair of wings at ranks 2, 4 and 6, so rank 5 has two. The right
        // wing mirrors the left at x = 32 (x becomes 64 - x); change both halves together. The
        // plate painted next hides the roots.
        for (var i = 0; i < rank / 2; i++)
            pen.Fill(dark.Dark(.25), $"M14 {40 - i * 9}Q{-2 + i} {36 - i * 10} {1 + i} {18 - i * 6}Q7 {26 - i * 8} 16 {27 - i * 6}ZM50 {40 - i * 9}Q{66 - i} {36 - i * 10} {63 - i} {18 - i * 6}Q57 {26 - i * 8} 48 {27 - i * 6}Z");
        pen.Fill(dark.Dark(.55), "M12 9H52V40L32 61L12 40Z");
        pen.Fill(Gradient.Line(0, 0, .6, 1, (0, light), (1, dark)), "M15 12H49V39L32 57L15 39Z");
        pen.Fill(dark.Dark(.35), "M20 17H44V37L32 50L20 37Z");
        pen.Fill(light, "M32 19L35.5 27L44 28L37.5 33.5L39.5 42L32 37.5L24.5 42L26.5 33.5L20 28L28.5 27Z");
        pen.Fill(Ink.White, "M15 12H49V18L15 27Z", .35);
        if (rank == 7)
            pen.Fill("#ffd940", "M18 13L16 2L25 8L32 -1L39 8L48 2L46 13Z");
    }

    static readonly (Ink Light, Ink Main, Ink Dark)[] Metals =
        [("#ffe97a", "#e6b905", "#9c6a00"), ("#f4f8fb", "#aebbc5", "#62717d"), ("#f6c49a", "#c27a48", "#74401c")];

    /// <summary>A cup of gold, silver or bronze, 400 × 400; the plate on its bowl is free for a number.</summary>
    public static void Cup(Pen pen, int place)
    {
        var (light, main, dark) = Metals[place - 1];
        const string bowl = "M104 34H296V118C296 196 256 238 200 246C144 238 104 196 104 118Z";
        // The handles come before the bowl, which covers their inner ends.
        pen.Line(dark, 24, "M110 66H52C48 132 80 172 132 178");
        pen.Line(main, 24, "M290 66H348C352 132 320 172 268 178");
        pen.Line(light, 7, "M292 60H354C358 120 336 160 300 176");
        pen.Fill(main, "M180 236H220L226 296H174Z");
        pen.Fill(dark, "M180 236H198L196 296H174Z");
        pen.Fill(light, "M164 258H236V272H164Z");
        pen.Fill(main, "M140 294H260L274 328H126Z");
        pen.Fill(dark, "M140 294H186L180 328H126Z");
        pen.Fill("#23170c", "M108 328H292V384H108Z");
        pen.Fill("#3a2818", "M200 328H292V384H200Z");
        pen.Fill(main, "M150 342H250V370H150Z");
        pen.Fill(main, bowl);
        // The shades overshoot the bowl and rely on the clip to trim them. The rim below is wider
        // than the bowl (92 to 308 against 104 to 296), so it must come after the clip has ended.
        using (pen.Clip(bowl))
        {
            pen.Fill(dark, "M90 20H142C140 130 160 210 210 250H90Z");
            pen.Fill(light, "M252 20H282C284 130 262 200 216 246H204C242 200 256 120 252 20Z");
        }
        pen.Fill(light, "M92 24H308V46H92Z");
        pen.Fill(dark, "M92 24H146V46H92Z");
        pen.Fill("#101214", "M150 66H250V146L200 192L150 146Z");
        pen.Fill(light, "M157 73H243V143L200 182L157 143Z");
        pen.Fill("#101214", "M163 79H237V140L200 174L163 140Z");
    }
}
