/*
 * Paints the interface's surfaces, controls and small marks as vector shapes on a pen that the
 * caller supplies. The methods work in fixed fields measured from the upper left and keep nothing
 * between calls; what they share is the palette. Depth comes from painting back to front: a shadow
 * or lip first, then a shorter or shifted face that leaves a strip of it showing, so the order of
 * the fills matters. Icons inside round marks come from Glyphs, scaled down from its field of 48.
 * Moves, tilts, mirrors and clips are held by using, so they last for their block or method.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Icons;

/// <summary>Surfaces and controls. Those with a border are made to be stretched.</summary>
static class Frames
{
    static readonly Ink Panel = "#2d2d2d", Bar = "#17191c", BoardLine = "#2f6352",
        Amber = "#e6b905", AmberLight = "#ffd940", AmberDark = "#9c7400", Red = "#d8392b";

    /// <summary>A button's face: gradient, light line above, dark lip and hard shadow below.</summary>
    public sealed record Face(Ink Top, Ink Bottom, Ink Lip, Ink Shine)
    {
        /// <summary>
        /// Grey has one value for Top, Bottom and Shine, so its face is flat, without a light line,
        /// and only the lip gives it depth.
        /// </summary>
        public static readonly Face
            Yellow = new("#ffdc4d", "#e6b905", "#9c7400", "#fff0a8"),
            Red = new("#f2604a", "#d8392b", "#8a1d14", "#ff9c88"),
            White = new("#ffffff", "#d9dadb", "#96999b", "#ffffff"),
            Grey = new("#5a5c5e", "#5a5c5e", "#3f4143", "#5a5c5e"),
            Season = new("#4db6ec", "#1291d2", "#084f78", "#9bdcff");
    }

    public const float ButtonSize = 64;

    public static void Button(Pen pen, Face face)
    {
        // With a size of 64 the body is 62 high: the shadow ends at 64, the lip at 62, and the
        // gradient fills 2 to 57. Visible from the top are thus 2 of light line, 55 of face, 5 of
        // lip and 2 of shadow. The 2 of the light line is written into the last fill twice, as its
        // start and in its height; change both together.
        const double size = ButtonSize, shadow = 2, lip = 5, height = size - shadow;
        pen.Fill(Ink.Black, Pen.Box(0, shadow, size, height, 10), .55);
        pen.Fill(face.Lip, Pen.Box(0, 0, size, height, 10));
        pen.Fill(face.Shine, Pen.Box(0, 0, size, height - lip, 10));
        pen.Fill(Gradient.Down(face.Top, face.Bottom), Pen.Box(0, 2, size, height - lip - 2, 9));
    }

    /// <summary>The amber tab on which the chosen footer icon stands, 108 × 118.</summary>
    public static void FooterTab(Pen pen)
    {
        pen.Fill(Gradient.Down(AmberLight, Amber), "M0 10L10 0H98L108 10V118H0Z");
        pen.Fill(Ink.White, "M0 10L10 0H98L108 10L106 12L97 3H11L2 12Z", .5);
    }

    /// <summary>
    /// Nothing varies from left to right, so the tile can be stretched sideways without harm;
    /// stretching its height would thicken the lines at the foot.
    /// </summary>
    public static void Header(Pen pen)
    {
        pen.Fill(Bar, Pen.Box(0, 0, 64, 64));
        pen.Fill(Ink.White, "M0 61H64V62H0Z", .12);
        pen.Fill(Ink.Black, "M0 62H64V64H0Z");
    }

    public static void Footer(Pen pen)
    {
        pen.Fill(Gradient.Down("#25282b", "#141618"), Pen.Box(0, 0, 64, 104));
        pen.Fill(Ink.Black, "M0 0H64V2H0Z");
        pen.Fill(Ink.White, "M0 2H64V3H0Z", .2);
    }

    public static void Tab(Pen pen, bool chosen)
    {
        // Only the upper corners are round; the foot is cut square at 56 so that it can sit flush
        // on what lies below.
        pen.Fill(chosen ? Amber : "#404244", "M0 56V8Q0 0 8 0H40Q48 0 48 8V56Z");
        pen.Fill(Ink.White, "M0 8Q0 0 8 0H40Q48 0 48 8V9Q47 2 40 2H8Q1 2 0 9Z", chosen ? .5 : .18);
    }

    public static void Choice(Pen pen)
    {
        pen.Fill("#96999b", Pen.Box(0, 0, 36, 36, 7));
        pen.Fill(Gradient.Down("#ffffff", "#e4e5e6"), Pen.Box(0, 0, 36, 34, 7));
    }

    public static void Switch(Pen pen, bool on)
    {
        pen.Fill(on ? AmberDark : "#0a0b0c", Pen.Box(0, 0, 96, 48, 24));
        // The track starts 2 lower than the dark shape beneath it, which leaves a shaded upper rim
        // and makes the switch look sunken.
        pen.Fill(on ? Amber : Bar, Pen.Box(0, 2, 96, 46, 23));
        if (on)
            pen.Write("ON", 32, 30.5, 17, "#1d1d1d");
        else
            pen.Write("OFF", 66, 30.5, 17, "#888888");
        // The knob's centre lies 24 from its end, so a radius of 20 leaves a margin of 4. When on
        // it covers 52 to 92 and the word at 32 stays free; when off it covers 4 to 44, with the
        // word at 66.
        var x = on ? 72 : 24;
        pen.Fill(Ink.Black, Pen.Circle(x, 25.5, 20), .3);
        pen.Fill(on ? Ink.White : "#8a8d8f", Pen.Circle(x, 24, 20));
    }

    public static void Knob(Pen pen)
    {
        // This disc lies 3 lower than the face and shows as a crescent under it, which makes the
        // knob 44 wide but 47 high.
        pen.Fill("#96999b", Pen.Circle(22, 25, 22));
        pen.Fill(Gradient.Down("#ffffff", "#eceded"), Pen.Circle(22, 22, 22));
    }

    public static void Pill(Pen pen, Ink ink) => pen.Fill(ink, Pen.Box(0, 0, 28, 14, 7));

    public static void Badge(Pen pen)
    {
        pen.Fill(Ink.White, Pen.Box(0, 0, 32, 30, 15));
        pen.Fill(Red, Pen.Box(2, 2, 28, 26, 13));
    }

    public static void New(Pen pen)
    {
        pen.Fill(Red, Pen.Box(0, 0, 52, 24, 4));
        pen.Write("NEW", 26, 18, 16, Ink.White);
    }

    public static void Tag(Pen pen, Ink ink) => pen.Fill(ink, Pen.Box(0, 0, 24, 24, 4));

    public static void Pip(Pen pen, bool lit)
    {
        pen.Fill(lit ? Amber : "#63676a", Pen.Circle(6.5, 6.5, 6.5));
        // An unlit pip becomes a ring 1 wide, because the dark disc covers all but the rim of the
        // grey one.
        if (!lit)
            pen.Fill("#15171a", Pen.Circle(6.5, 6.5, 5.5));
    }

    /// <summary>The home plate, mark of a section and ground of a batting number, 32 × 36.</summary>
    public static void Plate(Pen pen, Ink ink) => pen.Fill(ink, "M0 0H32V20L16 36L0 20Z");

    public static void KeyPosition(Pen pen)
    {
        pen.Fill("#101214", "M0 0H32V22L16 36L0 22Z");
        pen.Fill(AmberLight, "M3 3H29V20L16 32L3 20Z");
        pen.Fill("#101214", "M16 6l3 6 6 .8-4.5 4.2 1.2 6L16 20l-5.7 3 1.2-6L7 12.8l6-.8Z");
    }

    /// <summary>A round mark on a card, 34 × 34, with a one-colour icon.</summary>
    public static void CardMark(Pen pen, string glyph, Ink ground)
    {
        pen.Fill(Ink.White, Pen.Circle(17, 17, 17));
        pen.Fill(ground, Pen.Circle(17, 17, 15));
        // Writing 20.0 keeps this out of integer division, where 20 / 48 is 0 and the icon would
        // shrink to nothing. The glyph becomes 20 wide, and 7 + 20 / 2 = 17 puts it on the disc's
        // centre. The 48 has to agree with Glyphs.Size.
        using (pen.Move(7, 7, 20.0 / 48))
            Glyphs.Draw(pen, glyph, Ink.White);
    }

    public static void RoundButton(Pen pen, string glyph)
    {
        pen.Fill(Ink.Black, Pen.Circle(32, 34, 30), .55);
        pen.Fill("#96999b", Pen.Circle(32, 32, 31));
        pen.Fill(Gradient.Down("#ffffff", "#d9dadb"), Pen.Circle(32, 30, 30));
        // The icon is 32 wide, so its centre falls on 32, 30: that of the white face, not of the
        // grey disc 2 below.
        using (pen.Move(16, 14, 32.0 / 48))
            Glyphs.Draw(pen, glyph, Panel);
    }

    /// <summary>The amber tab at the window's edge that turns a page, 30 × 72.</summary>
    public static void PageTab(Pen pen, bool right)
    {
        // The shapes describe the right-hand tab, flat side on x = 30 and arrow to the right; the
        // left one is the same drawing mirrored across that width. This must come before the fills
        // to affect them.
        using var side = pen.Mirror(!right, 30);
        pen.Fill(AmberDark, "M30 0H8L0 8V64L8 72H30Z");
        pen.Fill(Gradient.Down(AmberLight, Amber), "M30 2H9L2 9V60L9 67H30Z");
        pen.Fill("#1d1d1d", "M11 23L23 35L11 47Z");
    }

    /// <summary>The stamp on a card that found another team, white for tinting, 108 × 80.</summary>
    public static void ContractStamp(Pen pen)
    {
        // The pivot 54, 40 is the centre of both boxes, so the stamp tilts without moving off its
        // place.
        using var tilt = pen.Around(54, 40, 1, 1, -14);
        pen.Line(Ink.White, 5, Pen.Box(7, 16, 94, 48, 7));
        pen.Line(Ink.White, 2, Pen.Box(13, 22, 82, 36, 3));
        pen.Write("契約済", 54, 50, 27, Ink.White);
    }

    /// <summary>A flap of the scoreboard, 42 × 42, split in the middle.</summary>
    public static void Flap(Pen pen, bool playing)
    {
        if (playing)
        {
            pen.Fill(Amber, Pen.Box(0, 0, 42, 42, 5));
            return;
        }
        pen.Fill(BoardLine, Pen.Box(0, 0, 42, 42, 5));
        // The clip keeps 1 of the line colour visible as a border and rounds the corners of the
        // plain boxes below. They may run over it: the lower half reaches 42.6 but is cut at 41.
        using var cut = pen.Clip(Pen.Box(1, 1, 40, 40, 4));
        pen.Fill("#15211d", Pen.Box(0, 0, 42, 20.6));
        pen.Fill(Ink.Black, Pen.Box(0, 20.6, 42, 1));
        pen.Fill("#0c1512", Pen.Box(0, 21.6, 42, 21));
    }

    /// <summary>A lamp of the count board, 33 × 33 with its glow.</summary>
    public static void Lamp(Pen pen, Ink? lit)
    {
        // Null means unlit. When lit, the core of radius 10.5 covers the middle of the glow, which
        // therefore shows only from there to 16.5; the unlit lamp has the same 10.5, so its body
        // keeps its size.
        if (lit is { } ink)
        {
            pen.Fill(Gradient.Glow(.5, .5, .5, (0, ink), (.55, ink.Fade(.6)), (1, ink.Fade(0))), Pen.Circle(16.5, 16.5, 16.5));
            pen.Fill(ink, Pen.Circle(16.5, 16.5, 10.5));
            pen.Fill(Ink.White, "M8 13A10 10 0 0 1 25 13Q16.5 18 8 13Z", .4);
            return;
        }
        pen.Fill("#50555a", Pen.Circle(16.5, 16.5, 10.5));
        pen.Fill("#2c3033", Pen.Circle(16.5, 16.5, 8.5));
    }

    /// <summary>A base on the board, 48 × 48.</summary>
    public static void Base(Pen pen, bool taken)
    {
        pen.Fill(Ink.White, "M24 0L48 24L24 48L0 24Z");
        pen.Fill(taken ? "#ffd22e" : "#2c3033", "M24 4.5L43.5 24L24 43.5L4.5 24Z");
        if (taken)
            pen.Fill(Ink.White, "M24 4.5L43.5 24H4.5Z", .25);
    }

    /// <summary>WIN, LOSE or DRAW as it is thrown over a result, 200 × 70.</summary>
    public static void Result(Pen pen, string text, Ink ink)
    {
        using var tilt = pen.Around(100, 35, 1, 1, -6);
        pen.Write(text, 100, 54, 54, ink, edge: "#101214", edgeWidth: 12, widest: 176);
    }

    /// <summary>Colours of ability values: under 60, then from 60, 70, 80 and 90.</summary>
    public static readonly Ink[] GaugeBands = ["#77858f", "#3fa4c8", "#55b548", "#f2a31b", "#f2503a"];

    public static void Gauge(Pen pen, Ink band)
    {
        pen.Fill(band, Pen.Box(0, 0, 200, 14));
        pen.Fill(Ink.White, Pen.Box(0, 0, 200, 5), .35);
    }

    /// <summary>A cut at every tenth.</summary>
    public static void GaugeNotches(Pen pen)
    {
        // x takes 19, 39 and so on up to 199, ten cuts. Starting 1 before each multiple of 20 lays
        // the cut across the boundary, as from 19 to 20.4.
        for (var x = 19; x < 200; x += 20)
            pen.Fill(Ink.Black, Pen.Box(x, 0, 1.4, 14), .45);
    }
}
