/*
 * Places ready drawings, such as cards, busts, figures, icons and emblems, into a larger picture,
 * and adds effects such as shade, rays and confetti. The placing methods work alike: they move and
 * scale the pen from the drawing's own units to the wanted size, then call its drawing method, and
 * the move ends with the method. Calls paint over earlier ones, so the caller's order decides what
 * stands in front.
 */
using Kiv.Content.Drawing;
using Kiv.Content.Icons;
using SkiaSharp;

namespace Kiv.Content.Pictures;

/// <summary>Pieces from which banners and guide pages are put together.</summary>
static class Scene
{
    /// <summary>A full card with rim and rarity plate, its middle at (x, y).</summary>
    public static void Card(Pen pen, CardPicture card, double x, double y, double width, double turn = 0)
    {
        var scale = width / 480;
        using var place = pen.Move(x, y, scale, turn);
        // Half of the card's 480 × 672, applied inside the outer move, so that scale and turn act
        // about the card's middle.
        using var middle = pen.Move(-240, -336);
        using (pen.Move(10, 16))
            pen.Fill(Ink.Black, CardFrame.TallEdge, .35);
        // The clip ends before the rim is drawn; the rim then lies whole over the cut edge of the
        // body.
        using (pen.Clip(CardFrame.TallEdge))
            card.DrawBody(pen);
        CardFrame.TallRim(pen, card.Rarity);
        using (pen.Move(22, 8, 104 / 44.0))
            RarityLook.DrawPlate(pen, card.Rarity);
    }

    /// <summary>A player's head and shoulders without ground, standing on the line y.</summary>
    public static void Bust(Pen pen, CardPicture card, double x, double y, double width)
    {
        // The bust's field is a 400 square, so y - width is its top and y its lower edge.
        using var place = pen.Move(x - width / 2, y - width, width / 400);
        card.DrawBust(pen);
    }

    /// <summary>The figure of a card without ground; (x, y) is the middle of the belt.</summary>
    public static void Player(Pen pen, CardPicture card, double x, double y, double scale, Pose? pose = null, bool? facesLeft = null)
    {
        // The belt lies at (240, 490) in the units of the card, so these offsets are scaled along
        // with the figure.
        using var place = pen.Move(x - 240 * scale, y - 490 * scale, scale);
        card.DrawFigure(pen, pose, facesLeft);
    }

    public static void Shade(Pen pen, double width, double height, double from, double to) =>
        pen.Fill(Gradient.Down((0, ((Ink)"#0a0d12").Fade(from)), (1, ((Ink)"#0a0d12").Fade(to))), Pen.Box(0, 0, width, height));

    public static void Token(Pen pen, Action<Pen> token, double x, double y, double size)
    {
        using var place = pen.Move(x - size / 2, y - size / 2, size / 48);
        token(pen);
    }

    public static void Glyph(Pen pen, string name, double x, double y, double size, Ink ink)
    {
        using var place = pen.Move(x - size / 2, y - size / 2, size / 48);
        Glyphs.Draw(pen, name, ink);
    }

    public static void Emblem(Pen pen, Emblem emblem, double x, double y, double size)
    {
        // The method's own name hides the type Emblem here, hence Pictures.Emblem.
        using var place = pen.Move(x - size / 2, y - size / 2, size / Pictures.Emblem.Size);
        emblem.Draw(pen);
    }

    public static void Medal(Pen pen, int rank, double x, double y, double size)
    {
        using var place = pen.Move(x - size / 2, y - size / 2, size / 64);
        Marks.League(pen, rank);
    }

    /// <summary>Rays from one point, behind whatever is to shine.</summary>
    public static void Rays(Pen pen, double x, double y, double reach, Ink ink, double opacity, int count = 16)
    {
        // A quarter of the step between rays, so rays and gaps are equally wide: 16 rays stand
        // 22.5 degrees apart and each spans 11.25.
        var half = Math.PI / count / 2;
        for (var i = 0; i < count; i++)
        {
            var turn = i * 2 * Math.PI / count;
            string Tip(double angle) => Pen.Text($"{x + reach * Math.Cos(angle)} {y + reach * Math.Sin(angle)}");
            pen.Fill(ink, $"M{x} {y}L{Tip(turn - half)}L{Tip(turn + half)}Z", opacity);
        }
    }

    public static void Confetti(Pen pen, double width, double height, int seed)
    {
        var dice = new Dice(seed);
        // Each piece takes its rolls in the order x, y, size, turn, colour; changing that order
        // rearranges the confetti of a given seed.
        for (var i = 0; i < 70; i++)
            using (pen.Move(dice.Roll() * width, dice.Roll() * height, .6 + dice.Roll() * .9, dice.Roll() * 180))
                pen.Fill(dice.Pick<Ink>("#ffd940", "#f2604a", "#7fc0ff", "#ffffff", "#7be08a"), Pen.Box(-7, -3.5, 14, 7), .9);
    }

    /// <summary>
    /// The edge is 9 wide for sizes above 30 and 7 otherwise, so 30 itself still gets the thinner
    /// one.
    /// </summary>
    public static void Title(Pen pen, string text, double x, double y, double size, Ink ink, Ink edge, double widest, SKTextAlign align = SKTextAlign.Left) =>
        pen.Write(text, x, y, size, ink, align, edge, size > 30 ? 9 : 7, widest);

    /// <summary>Players who appear in pictures of the game itself.</summary>
    public static readonly CardPicture
        Ace = new(0, 9, 8, PlayerRole.Pitcher, Rarity.UR),
        Slugger = new(0, 17, 1, PlayerRole.Hitter, Rarity.LP),
        Captain = new(0, 6, 5, PlayerRole.Outfielder, Rarity.UR),
        Rookie = new(0, 13, 0, PlayerRole.Infielder, Rarity.R),
        Veteran = new(0, 23, 12, PlayerRole.Catcher, Rarity.SR),
        Runner = new(0, 21, 10, PlayerRole.Infielder, Rarity.SR);
}
