/*
 * Gives each card rank its colours and draws what carries them: the lettered plate, the gradient
 * of a card's rim and the closed pack. The enum's value is the index into one table of tones, and
 * the highest rank, LP, leaves the common path for gradients of several hues. DrawPack paints a
 * bag, then a seal, then letters; without a promised rank it hands over to DrawSealedPack, which
 * uses the same bag and seal with a ball instead of letters. DrawPackLight stands alone and paints
 * the glow over a tear.
 */
using Kiv.Content.Drawing;
using Kiv.Content.Pictures;

namespace Kiv.Content.Icons;

/// <summary>The five ranks of a card, in the order of their codes.</summary>
public enum Rarity { N, R, SR, UR, LP }

/// <summary>A rank's colours, wherever it shows. Templates know them as "rarityUR" and "rarityURLo".</summary>
public static class RarityLook
{
    /// <summary>
    /// Text is the colour of the letters and also a switch: DrawPlate gives an edge to white
    /// letters only, and Ground darkens the dark tone further where the letters aren't white.
    /// </summary>
    readonly record struct Tones(Ink Light, Ink Dark, Ink Text);

    /// <summary>
    /// Rows follow the enum's values, N = 0 to LP = 4; a new rank needs its row at the same place.
    /// The table must stay above Prism, whose initializer reads the last row, because static fields
    /// are set in textual order.
    /// </summary>
    static readonly Tones[] Table =
    [
        new("#aab2b8", "#5f686f", "#ffffff"),
        new("#7cc4ff", "#1f6fc4", "#ffffff"),
        new("#d9a6ff", "#7a36d1", "#ffffff"),
        new("#fff0a0", "#d79a00", "#3a2600"),
        new("#ff8ac2", "#38c8e8", "#ffffff"),
    ];

    /// <summary>
    /// Inner stops for LP's gradients, between or beside its own two tones.
    /// </summary>
    static readonly Ink Violet = "#9a6bff", Cyan = "#38c8e8";

    /// <summary>The lights that play over the highest rank.</summary>
    public static readonly Ink[] Prism = [Table[^1].Light, "#7fe8ff", "#9dffb8"];

    public static Ink Light(this Rarity rarity) => Table[(int)rarity].Light;
    public static Ink Dark(this Rarity rarity) => Table[(int)rarity].Dark;

    /// <summary>A ground for white letters.</summary>
    public static Ink Ground(this Rarity rarity) =>
        rarity.IsPrism() ? Rarity.SR.Dark() : Table[(int)rarity].Text == Ink.White ? rarity.Dark() : rarity.Dark().Dark(.15);
    /// <summary>
    /// LP's dark tone is a bright cyan, so Ground borrows SR's dark tone for it.
    /// </summary>
    static bool IsPrism(this Rarity rarity) => rarity == Rarity.LP;

    /// <summary>Letters on a home plate, 44 high.</summary>
    internal static void DrawPlate(Pen pen, Rarity rarity)
    {
        var (light, dark, text) = Table[(int)rarity];
        double w = PlateWidth(rarity), middle = w / 2;
        pen.Fill("#101214", $"M2 0H{w - 2}Q{w} 0 {w} 2V31L{middle} 44L0 31V2Q0 0 2 0Z");
        var face = rarity.IsPrism() ? Gradient.Diagonal((0, light), (.5, Violet), (1, dark)) : Gradient.Down(light, dark);
        // The face lies 3 inside the black plate at the top and sides, which leaves the outline.
        pen.Fill(face, $"M3 3H{w - 3}V29L{middle} 40.5L3 29Z");
        pen.Fill(Ink.White, $"M3 3H{w - 3}V11H3Z", .3);
        // UR, with its dark letters, ends in the last branch and passes null as the edge.
        Ink? edge = text == Ink.White ? rarity.IsPrism() ? "#3a2a7a" : dark.Dark(.35) : default(Ink?);
        pen.Write(rarity.ToString(), middle, 27.5, 25, text, edge: edge, edgeWidth: 4);
    }

    /// <summary>
    /// Goes by the length of the rank's name: 44 for one letter, 58 for two.
    /// </summary>
    internal static float PlateWidth(Rarity rarity) => rarity is Rarity.N or Rarity.R ? 44 : 58;

    /// <summary>The metal of a card's rim.</summary>
    internal static Gradient Rim(Rarity rarity) => rarity.IsPrism()
        ? Gradient.Diagonal((0, rarity.Light().Light(.35)), (.35, "#a46bff"), (.6, Cyan), (1, "#7dffb0"))
        : Gradient.Diagonal((0, rarity.Light().Light(.35)), (.35, rarity.Dark()), (.6, rarity.Light()), (1, rarity.Dark().Dark(.25)));

    /// <summary>A closed pack of cards, 300 × 400. Its paper tells the least that it promises.</summary>
    internal static void DrawPack(Pen pen, Rarity? promise)
    {
        // The pattern both tests for null and unwraps the value, so the rest works with a plain
        // Rarity.
        if (promise is not { } rarity)
        {
            DrawSealedPack(pen);
            return;
        }
        Ink light = rarity.Light(), dark = rarity.Dark();
        // For UR the stops are light, dark, dark by .2 and dark by .5; LP puts violet and cyan in
        // the middle instead.
        var foil = Gradient.Diagonal((0, light), (.45, rarity.IsPrism() ? Violet : dark), (.7, rarity.IsPrism() ? Cyan : dark.Dark(.2)), (1, dark.Dark(.5)));
        DrawBag(pen, foil);
        DrawSeal(pen, light.Light(.3), foil);
        // The enum member's name is what gets painted, so renaming a member changes the picture.
        var text = rarity.ToString();
        pen.Write(text, 150, 216, text.Length > 1 ? 74 : 86, Ink.White, edge: dark.Dark(.6), edgeWidth: 12);
    }

    /// <summary>One that promises nothing, in the colours of the cards' backs.</summary>
    static void DrawSealedPack(Pen pen)
    {
        DrawBag(pen, Gradient.Diagonal((0, "#4fae8e"), (.45, "#1c5142"), (.7, "#12382d"), (1, "#0a211a")));
        DrawSeal(pen, "#ffe27a", Gradient.Down("#1c5142", "#0a211a"));
        Gear.Ball(pen, 150, 190, 44);
    }

    /// <summary>What breaks out of a torn pack, 680 × 476; the tear is 312 wide and lies 460 below the top.</summary>
    internal static void DrawPackLight(Pen pen)
    {
        // Strength rises in proportion to the way down: .85 gives nothing at the top, .3825 at .45
        // and .85 at the tear.
        Gradient Beam(double strength) => Gradient.Down((0, Ink.White.Fade(0)), (.45, Ink.White.Fade(strength * .45)), (1, Ink.White.Fade(strength)));
        pen.Fill(Beam(.85), "M184 460L0 0H680L496 460Z");
        // Five beams fan out: their feet are 62 apart, from 194 to 484 and so within the tear,
        // their tops 140 apart.
        for (var i = 0; i < 5; i++)
            pen.Fill(Beam(.7), $"M{194 + i * 62} 460L{30 + i * 140} 0h60L{236 + i * 62} 460Z");
        // Runs from right to left, x = 483 down to 197, because the outline has just come down the
        // right side. The y alternates between 463 and 472 to make the torn edge.
        var teeth = string.Concat(Enumerable.Range(0, 12).Select(i => Pen.Text($"L{483 - i * 26} {i % 2 * 9 + 463}")));
        pen.Fill(Ink.White, $"M184 452H496V468{teeth}L184 466Z");
    }

    static void DrawBag(Pen pen, Gradient foil)
    {
        var bag = Bag();
        using (pen.Move(0, 8))
            pen.Fill(Ink.Black, bag, .4);
        pen.Fill(foil, bag);
        // Holds until the method returns, so the streaks, both bands and the gleam are all trimmed
        // to the bag. The streaks need it: the first starts at x = -160 and the last ends beyond
        // 590.
        using var inside = pen.Clip(bag);
        for (var i = 0; i < 6; i++)
            pen.Fill(Ink.White, $"M{-160 + i * 90} 400L{140 + i * 90} 0h{26 + i % 3 * 14}L{-134 + i * 90} 400Z", i % 2 == 1 ? .08 : .16);
        pen.Fill(Ink.Black, "M0 58H300V64H0ZM0 336H300V342H0Z", .22);
        pen.Fill(Ink.White, "M20 0H34V400H20Z", .35);
    }

    static void DrawSeal(Pen pen, Ink rim, Gradient face)
    {
        pen.Fill("#101214", "M66 108H234V222L150 306L66 222Z");
        pen.Fill(rim, "M74 116H226V218L150 294L74 218Z");
        pen.Fill(face, "M86 128H214V213L150 277L86 213Z");
    }

    static string Bag()
    {
        // The 27 points run from x = 20 to 280. The count is odd, so both ends have no tooth and
        // the corners match. The lower edge takes the points in reverse, which keeps the outline
        // from crossing itself.
        var crimps = Enumerable.Range(0, 27).Select(i => (X: 20 + i * 10, Tooth: i % 2 * 10)).ToArray();
        return "M" + string.Join('L', crimps.Select(c => $"{c.X} {34 - c.Tooth}").Concat(crimps.Reverse().Select(c => $"{c.X} {366 + c.Tooth}"))) + "Z";
    }
}
