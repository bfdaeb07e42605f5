/*
 * Composes banners, panels, notices and a share picture from words, colours and cards given by the
 * caller. Each factory method only captures its arguments in a drawing action with a fixed size;
 * ToPng runs that action, and runs it anew at each call. The actions paint from back to front,
 * mostly cloth, then people or cards, then lettering, so that words stay readable. Busts and Words
 * hold the layout that several banners share.
 */
using Kiv.Content.Drawing;
using Kiv.Content.Icons;
using SkiaSharp;

namespace Kiv.Content.Pictures;

/// <summary>Pictures that the client fetches by address: banners, notices, pennants. Their words come from the server.</summary>
public sealed class WebPicture
{
    readonly int _width, _height;
    /// <summary>
    /// Reads the captured lists when ToPng runs, so a list changed after the factory call changes
    /// the picture.
    /// </summary>
    readonly Action<Pen> _draw;

    WebPicture(int width, int height, Action<Pen> draw) => (_width, _height, _draw) = (width, height, draw);

    public byte[] ToPng() => Canvas.ToPng(_width, _height, _draw);

    /// <summary>A tile of the shop, 610 × 140; its right 176 stay free for price and time.</summary>
    /// <param name="title">Stands left of the faces.</param>
    /// <param name="promise">The line below begins with it, in the accent.</param>
    /// <param name="rest">How the line goes on.</param>
    /// <param name="colours">Of cloth and lettering.</param>
    /// <param name="players">Who looks out.</param>
    public static WebPicture ShopBanner(string title, string promise, string rest, Palette colours, params IReadOnlyList<CardPicture> players) =>
        new(610, 140, pen =>
        {
            Portrait.Cloth(pen, colours, 610, 140);
            Busts(pen, players, 370, 140, 170, 86);
            Words(pen, title, promise + rest, colours, 84, 120, 192, lineInk: Ink.White);
            // Written over the beginning of the white line that Words has just drawn; position
            // (20, 120) and size 20 must stay equal to those in Words, or the two no longer
            // coincide.
            pen.Write(promise, 20, 120, 20, colours.Accent, SKTextAlign.Left);
        });

    /// <summary>The head of a pack agent's dialog, 696 × 146.</summary>
    public static WebPicture PackBanner(string title, string line, Palette colours, Rarity? promise, params IReadOnlyList<CardPicture> players) =>
        new(696, 146, pen =>
        {
            Portrait.Cloth(pen, colours, 696, 146);
            Busts(pen, players, 470, 146, 152, 84);
            // A fan of three packs, turned by -12, 0 and 12 degrees at x 566, 600 and 634, each a
            // little lower than the one before.
            for (var i = 0; i < 3; i++)
                using (pen.Move(566 + i * 34, 18 + i * 4, .3, -12 + i * 12))
                    RarityLook.DrawPack(pen, promise);
            Words(pen, title, line, colours, 84, 122, 300);
        });

    /// <summary>A tile of the shop for order cards, 610 × 140.</summary>
    public static WebPicture OrderBanner(string title, string line, params IReadOnlyList<OrderPicture> orders) =>
        new(610, 140, pen =>
        {
            Palette colours = new("#a8691c", "#ffffff", "#fff0a8");
            Portrait.Cloth(pen, colours, 610, 140);
            // Each order stands 74 further right, 4 higher and 5 degrees further round, in front
            // of the one before; three of them start at x 300, 374 and 448.
            for (var i = 0; i < orders.Count; i++)
                using (pen.Move(300 + i * 74, 26 - i * 4, .37, -6 + i * 5))
                    orders[i].DrawCard(pen);
            Words(pen, title, line, colours, 76, 114, 270);
        });

    /// <summary>The panel of a tournament, 610 × 220.</summary>
    public static WebPicture TournamentPanel(string tag, string title, string line, Palette colours, params IReadOnlyList<CardPicture> players) =>
        new(610, 220, pen =>
        {
            var dark = colours.Main.Dark(.7);
            Portrait.Cloth(pen, colours, 610, 220);
            Scene.Rays(pen, 430, 120, 700, colours.Accent, .14);
            Busts(pen, players, 500, 220, 212, 122);
            // Drawn after the busts, so that the band covers whatever shoulders reach under the
            // line of text.
            pen.Fill(dark, "M0 174H356L330 220H0Z", .82);
            pen.Write(line, 22, 205, 21, colours.Accent, SKTextAlign.Left, widest: 306);
            // The origin moves to the start of the title first, so turn and slant act about that
            // point and the text itself is written at (0, 0).
            using (pen.Move(22, 128, turn: -4))
            using (pen.Slant(-8))
                pen.Write(title, 0, 0, 52, Ink.White, SKTextAlign.Left, edge: dark, edgeWidth: 12, widest: 318);
            using (pen.Move(22, 14))
            {
                // The plate grows by 18 for each char of the tag: four give 46 + 72 = 118.
                pen.Fill(dark, Pen.Box(0, 0, 46 + tag.Length * 18, 32));
                pen.Fill(colours.Accent, "M10 8H26V18L18 25L10 18Z");
                pen.Write(tag, 34, 23, 18, Ink.White, SKTextAlign.Left);
            }
        });

    /// <summary>The lettering over a tournament's dialog, 560 × 80.</summary>
    public static WebPicture TournamentCaption(string title, Palette colours) =>
        new(560, 80, pen => pen.Write(title, 280, 55, 42, Ink.White, edge: colours.Main.Dark(.6), edgeWidth: 12, widest: 520));

    /// <summary>
    /// Inside this class the method name hides the type Pennant, hence Pictures.Pennant.
    /// </summary>
    public static WebPicture Pennant(string title, string place, Palette colours, Charge charge) =>
        new(Pictures.Pennant.Width, Pictures.Pennant.Height, pen => Pictures.Pennant.Draw(pen, colours, charge, title, place));

    /// <summary>The notice over a page, 580 × 896.</summary>
    public static WebPicture Notice(string title, IReadOnlyList<string> lines, Palette colours, params IReadOnlyList<CardPicture> players) =>
        new(580, 896, pen =>
        {
            Portrait.Cloth(pen, colours, 580, 896);
            Scene.Rays(pen, 290, 440, 800, colours.Accent, .1);
            // Draws from the outside inwards, so the middle card lies in front. The key is twice
            // the distance from the middle, which keeps it whole for even counts: five players
            // come as 0, 4, 1, 3, 2 and four as 0, 3, 1, 2.
            foreach (var i in Enumerable.Range(0, players.Count).OrderByDescending(i => Math.Abs(2 * i + 1 - players.Count)))
            {
                // Three players turn by -9, 0 and 9 degrees; the outer two then stand 135 to the
                // side and 27 lower, like cards held in a hand. A single player gets 0 and a wider
                // card.
                var turn = (i - (players.Count - 1) / 2.0) * 9;
                Scene.Card(pen, players[i], 290 + turn * 15, 408 + Math.Abs(turn) * 3, players.Count > 1 ? 240 : 320, turn);
            }
            Scene.Title(pen, title, 290, 106, 56, Ink.White, colours.Main.Dark(.7), 520, SKTextAlign.Center);
            pen.Fill("#0e1012", Pen.Box(0, 660, 580, 236), .84);
            pen.Fill(colours.Accent, Pen.Box(0, 660, 580, 4));
            // Lines are 44 apart from 720, so the fourth stands at 852 and a fifth would have its
            // baseline on the lower edge, 896.
            for (var i = 0; i < lines.Count; i++)
                pen.Write(lines[i], 290, 720 + i * 44, 28, i == 0 ? "#ffd940" : Ink.White, widest: 530);
        });

    /// <summary>What a user shows to friends: the card just signed, 600 × 315.</summary>
    public static WebPicture Share(CardPicture card, string name) =>
        new(600, 315, pen =>
        {
            // Laid out 500 high, though the picture ends at 315, so the field is cut below and the
            // stadium fills more of it.
            Ballpark.Draw(pen, 6, 600, 500, 200);
            Scene.Shade(pen, 600, 315, .2, .7);
            Scene.Card(pen, card, 130, 158, 200);
            Scene.Title(pen, name, 262, 130, 46, Ink.White, "#0a0d12", 320);
            Scene.Title(pen, "入団決定！", 262, 196, 40, "#ffd940", "#0a0d12", 320);
            Scene.Title(pen, "九回裏", 262, 268, 30, Ink.White, "#12382d", 320);
        });

    /// <summary>Caps whole, shoulders cut by the lower edge; the last player stands in front.</summary>
    static void Busts(Pen pen, IReadOnlyList<CardPicture> players, double right, double height, double size, double step)
    {
        for (var i = 0; i < players.Count; i++)
        {
            // The last player is a tenth larger, being in front. Sinking the bust by .16 of its
            // size lets the picture's edge cut the shoulders: at size 170 and height 140 the last
            // one is 187 wide and its lower edge lies at about 170.
            var own = size * (i == players.Count - 1 ? 1.1 : 1);
            // Counts back from the last player, whose middle is at right; with a step of 86 the
            // one before stands at 284 if right is 370.
            Scene.Bust(pen, players[i], right - (players.Count - 1 - i) * step, height + own * .16, own);
        }
    }

    static void Words(Pen pen, string title, string line, Palette colours, double titleY, double lineY, double widest, Ink? lineInk = null)
    {
        var edge = colours.Main.Dark(.7);
        Scene.Title(pen, title, 18, titleY, 38, Ink.White, edge, widest);
        // Without its own ink the line takes the accent; title and line share the same limit of
        // width.
        Scene.Title(pen, line, 20, lineY, 20, lineInk ?? colours.Accent, edge, widest);
    }
}
