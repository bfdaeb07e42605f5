/*
 * Paints the pictures of currencies, prizes and a warning, each by stacking flat shapes from back
 * to front. Most are a single method with fixed coordinates. GoldPile chooses by size: up to six
 * it places loose coins itself, above that it calls Crate, Cart or Vault, which fill themselves
 * through Heap. Every coin comes from Coin, which moves the pen and calls Gold, so a change to
 * Gold shows in all the piles.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Icons;

/// <summary>Coloured pictures of what is paid and won, on a field of 48 × 48.</summary>
static class Tokens
{
    /// <summary>
    /// Stops from light to dark, shared by the coin and the trophy.
    /// </summary>
    static readonly (double, Ink)[] Metal = [(0, "#fff0a6"), (.45, "#e6b905"), (1, "#9a6d00")];

    public static void Gold(Pen pen)
    {
        // The lower disc is 1 larger and its centre 1 deeper, so its edge shows at the sides and
        // below but not at the top, and the coin looks thick.
        pen.Fill("#7a5600", Pen.Circle(24, 24, 22));
        pen.Fill(Gradient.Diagonal(Metal), Pen.Circle(24, 23, 21));
        pen.Fill("#c99800", Pen.Circle(24, 23, 15.5));
        pen.Fill("#fff3bd", "M15.5 13.5H32.5V25L24 33L15.5 25Z");
        pen.Fill("#e6b905", "M18.5 16.5H29.5V24L24 29L18.5 24Z");
    }

    public static void Crystal(Pen pen)
    {
        // The dark outline lies under all the facets. They share the corners 17 19, 31 19 and 24
        // 43; move a corner in every facet that uses it, or the dark ground shows through.
        pen.Fill("#005c10", "M13 5H35L46 19L24 46L2 19Z");
        pen.Fill("#7df58a", "M14 7H24L17 19H4.5Z");
        pen.Fill("#d6ffd9", "M24 7H34L31 19H17Z");
        pen.Fill("#2fd04a", "M34 7L43.5 19H31Z");
        pen.Fill("#00b104", "M4.5 19H17L24 43Z");
        pen.Fill("#35dd58", "M17 19H31L24 43Z");
        pen.Fill("#008a12", "M31 19H43.5L24 43Z");
    }

    public static void Ticket(Pen pen)
    {
        using var tilt = pen.Around(24, 24, 1, 1, -14);
        // The same shape again, 2 lower, serves as the ticket's thickness. The arcs of radius 4
        // span 8, so each is a half circle bitten out of the side.
        pen.Fill("#a63a00", "M3 13H45V21a4 4 0 0 0 0 8V37H3V29a4 4 0 0 0 0 -8Z");
        pen.Fill("#ff7124", "M3 11H45V19a4 4 0 0 0 0 8V35H3V27a4 4 0 0 0 0 -8Z");
        pen.Fill(Ink.White, "M20 15.5H34V24L27 30.5L20 24Z");
        pen.Line(Ink.White, 2, "M13.5 13V33", dash: [3, 3], round: false);
    }

    public static void TrainingPoint(Pen pen)
    {
        pen.Fill("#08415f", "M24 2L43 13V35L24 46L5 35V13Z");
        pen.Fill("#1291d2", "M24 3L41.5 13V33L24 43L6.5 33V13Z");
        pen.Fill("#6fcbf5", "M24 3L41.5 13L24 23L6.5 13Z", .6);
        pen.Fill(Ink.White, "M10 19H13.5V28H10ZM15 15.5H19.5V31.5H15ZM28.5 15.5H33V31.5H28.5ZM34.5 19H38V28H34.5ZM19.5 21.5H28.5V25.5H19.5Z");
    }

    public static void Trophy(Pen pen)
    {
        // The handles come first so that the cup covers their ends.
        pen.Line("#d6a400", 4, "M13 9H5C5 18,9 23,16 24M35 9H43C43 18,39 23,32 24", round: false);
        pen.Fill(Gradient.Across(Metal), "M12 4H36V17C36 27,31 32,24 32S12 27,12 17ZM21 31H27V37H21Z");
        pen.Fill("#7a5600", "M13 37H35V45H13Z");
        pen.Fill(Ink.White, "M16 7H20V18Q20 24 22 28Q16 24 16 17Z", .6);
    }

    public static void AgentPoint(Pen pen)
    {
        pen.Fill("#3c4450", Pen.Circle(24, 24, 22));
        pen.Fill("#cfd8e2", Pen.Circle(24, 23, 19));
        // Symmetric about x = 24. The two lenses painted afterwards sit in its rounded lower ends.
        pen.Fill("#2d3643", "M13 14H21L22 19H26L27 14H35L39 29a6 6 0 0 1 -12 1H21a6 6 0 0 1 -12 -1Z");
        pen.Fill("#7fd4f0", Pen.Circle(15.5, 28.5, 3.5));
        pen.Fill("#7fd4f0", Pen.Circle(32.5, 28.5, 3.5));
    }

    public static void Attention(Pen pen)
    {
        pen.Fill("#5a1a10", "M24 3Q26 3 27 5L46 40Q47 44 43 44H5Q1 44 2 40L21 5Q22 3 24 3Z");
        pen.Fill(Gradient.Down("#ffd940", "#f2a31b"), "M24 7L42.5 40H5.5Z");
        // The dot's arc ends .1 beside its start because an arc that ends exactly where it starts
        // draws nothing; the large-arc flag makes it go nearly all the way round.
        pen.Fill("#5a1a10", "M21 16H27L26 30H22ZM24 32a3 3 0 1 0 .1 0Z");
    }

    /// <summary>Coins in a pile, 140 × 100; large sums come in a crate, a cart and a vault.</summary>
    public static void GoldPile(Pen pen, int size)
    {
        // Sizes from 7 up leave here with a container; 9 and above share the vault.
        switch (size)
        {
            case 7: Crate(pen); return;
            case 8: Cart(pen); return;
            case >= 9: Vault(pen); return;
        }
        // Zero and negative sizes still show one coin. The largest count that gets here is 6.
        var coins = Math.Max(size, 1);
        // Few are larger and lie in the middle.
        var scale = coins switch { 1 => 1.6, 2 => 1.4, 3 => 1.2, _ => 1 };
        // Scaling keeps x = 70 in place. Up to three coins also have their middle, y = 74, brought
        // to 50: for one coin, 74 * 1.6 + 50 - 74 * 1.6 = 50. From four on the scale is 1 and
        // nothing moves.
        using var middle = pen.Move(70 * (1 - scale), (50 - 74 * scale) * (coins > 3 ? 0 : 1), scale);
        for (var i = 0; i < coins; i++)
        {
            // Rows from the bottom hold up to three, two and one coins. A lone fourth coin sits at
            // 45, over the middle; with a fifth, the two start at 28.
            var row = i < 3 ? 0 : i < 5 ? 1 : 2;
            // Moves a short bottom row to the middle: one coin by 34, two by 17.
            var wide = coins < 3 ? (3 - coins) * 17 : 0;
            var x = row switch { 0 => 11 + i * 34 + wide, 1 => (coins == 4 ? 45 : 28) + (i - 3) * 34, _ => 45 };
            Coin(pen, x, 50 - row * 22);
        }
    }

    static void Coin(Pen pen, double x, double y)
    {
        using var place = pen.Move(x, y);
        Gold(pen);
    }

    static void Heap(Pen pen, double x, double y, int wide)
    {
        // Paints the rear, highest row first so that nearer coins overlap it. Each row back has
        // one coin fewer: a width of 4 gives 2 + 3 + 4 = 9 coins.
        for (var row = 2; row >= 0; row--)
            for (var i = 0; i < wide - row; i++)
                Coin(pen, x + i * 20 + row * 10, y - row * 13);
    }

    static void Crate(Pen pen)
    {
        // The coins must come before the crate, whose front hides their lower parts.
        Heap(pen, 16, 27, 4);
        pen.Fill("#4a2c12", "M12 48H128L122 96H18Z");
        pen.Fill("#9a642f", "M16 51H124L119 68H18ZM19 73H119L117 92H22Z");
        pen.Fill("#c28a4a", "M16 51H124L123 56H17ZM19 73H119L118 77H20Z");
        pen.Fill("#30333a", "M34 48H44L46 96H38ZM96 48H106L102 96H94Z");
    }

    static void Cart(Pen pen)
    {
        Heap(pen, 16, 26, 4);
        pen.Fill("#1d2026", "M6 42H134L120 82H22Z");
        pen.Fill(Gradient.Down("#7a828c", "#3d444d"), "M11 46H129L117 78H25Z");
        pen.Fill("#a9b2bb", "M11 46H129L127 51H13Z");
        // The wheels stand evenly about x = 70 and are painted over the tub.
        foreach (var x in new[] { 42, 98 })
        {
            pen.Fill("#1d2026", Pen.Circle(x, 84, 14));
            pen.Fill("#8a929b", Pen.Circle(x, 84, 9));
            pen.Fill("#1d2026", Pen.Circle(x, 84, 3.5));
        }
    }

    static void Vault(Pen pen)
    {
        pen.Fill("#15181d", Pen.Box(12, 2, 116, 92, 8));
        pen.Fill(Gradient.Diagonal((0, "#8c97a3"), (1, "#4a535e")), Pen.Box(16, 6, 108, 84, 6));
        pen.Fill("#14181e", Pen.Box(26, 14, 88, 68, 4));
        // The heap spans x from 18 to 146, the opening only 26 to 114, so the clip uses the same
        // box as the opening. It covers the heap alone; the door that follows lies outside it.
        using (pen.Clip(Pen.Box(26, 14, 88, 68, 4)))
            Heap(pen, 18, 40, 5);
        pen.Fill("#2b323a", "M114 10L138 2V98L114 86Z");
        pen.Fill("#7a8490", "M117 14L135 8V92L117 83Z");
        pen.Fill("#e6b905", Pen.Oval(126, 48, 5, 10));
    }
}
