/*
 * Holds the pages of the guides as a list of bundle, asset name and drawing method. Whoever
 * renders a page takes an entry of All and calls its Draw with a pen over a field of Width ×
 * Height. A drawing method lays a ground first, with Park or Mown, and then places cards, players
 * and tokens from back to front. The methods keep no state between calls, so pages can be drawn in
 * any order.
 */
using Kiv.Content.Drawing;
using Kiv.Content.Icons;

namespace Kiv.Content.Pictures;

/// <summary>The illustrated pages of the tutorial and of the feature guides; their words stand in the guides' master data.</summary>
public sealed record GuidePage
{
    public const int Width = 570, Height = 676;

    public string Bundle { get; }
    public string Name { get; }
    internal Action<Pen> Draw { get; }

    GuidePage(string bundle, string name, Action<Pen> draw) => (Bundle, Name, Draw) = (bundle, name, draw);

    /// <summary>
    /// Building the list stores the methods without running them; a page is painted when its Draw
    /// is called.
    /// </summary>
    public static readonly IReadOnlyList<GuidePage> All =
    [
        new("tutorial", "Tutorial_1_1", Scouting),
        new("tutorial", "Tutorial_2_1", Farm),
        new("tutorial", "Tutorial_3_1", Lineup),
        new("tutorial", "Tutorial_4_1", Match),
        new("tutorial", "Tutorial_4_2", Victory),
        new("tutorial", "Tutorial_5_1", Ladder),
        new("guide", "Guide_Clan_1", Club),
        new("guide", "Guide_Clan_2", Cheering),
        new("guide", "Guide_Transfer_1", Market),
        new("guide", "Guide_Transfer_2", Sale),
        new("guide", "Guide_Tournament_1", RoundRobin),
        new("guide", "Guide_Tournament_2", Trophy),
    ];

    /// <summary>
    /// One number sets both values of the shade: the default .35 gives .21 and .65, while .1 gives
    /// .06 and .4.
    /// </summary>
    static void Park(Pen pen, int rank, double shade = .35)
    {
        Ballpark.Draw(pen, rank, Width, Height, 250);
        Scene.Shade(pen, Width, Height, shade * .6, shade + .3);
    }

    static void Mown(Pen pen, Ink main, Ink accent) => Portrait.Cloth(pen, new(main, "#ffffff", accent), Width, Height);

    static void Scouting(Pen pen)
    {
        Park(pen, 3);
        using (pen.Move(60, 20, 1.12))
            Portrait.Scout(pen, 15, new("#2b3b52", "#f4f1ea", "#c23a34"));
        Scene.Card(pen, Scene.Rookie, 118, 520, 168, -10);
        Scene.Card(pen, Scene.Runner, 452, 520, 168, 10);
        // Comes last because it overlaps the inner edges of the two cards beside it.
        Scene.Card(pen, Scene.Captain, 285, 500, 200);
    }

    static void Farm(Pen pen)
    {
        Mown(pen, "#12382d", "#e6b905");
        Scene.Rays(pen, 285, 250, 520, "#ffd940", .07);
        Scene.Card(pen, Scene.Captain, 285, 216, 236, -3);
        Scene.Glyph(pen, "down", 285, 428, 74, "#ffd940");
        for (var i = 0; i < 5; i++)
        {
            // A small card is 160 units wide and shown at 92. The row runs from 31 to 31 + 4 × 104
            // + 92 = 539, which leaves 31 on the right as well. The .0 matters: whole-number
            // division would give a scale of 0.
            using var place = pen.Move(31 + i * 104, 496, 92 / 160.0);
            CardPicture[] row = [Scene.Rookie, Scene.Veteran, Scene.Captain, Scene.Ace, Scene.Runner];
            // Drawn before the card, which then covers the inner half of this stroke and leaves a
            // glow around the middle one.
            if (i == 2)
                pen.Line("#ffd940", 14, CardFrame.CardEdge);
            Small(pen, row[i]);
        }
        pen.Fill("#0e1012", Pen.Box(24, 602, 522, 8, 4), .6);
    }

    /// <summary>
    /// Draws a card in the small frame's own units; the caller sets place and size. The rim follows
    /// once the clip has ended, so the clip can't cut its outer half.
    /// </summary>
    static void Small(Pen pen, CardPicture card)
    {
        using (pen.Clip(CardFrame.CardEdge))
        using (pen.Move(0, 0, .4))
            card.DrawFace(pen);
        CardFrame.Rim(pen, card.Rarity);
    }

    static void Lineup(Pen pen)
    {
        Park(pen, 4, .1);
        (CardPicture Card, double X, double Y)[] team =
        [
            (Scene.Captain, 285, 120), (Scene.Runner, 110, 160), (Scene.Slugger, 460, 160), (Scene.Rookie, 186, 290), (Scene.Runner, 384, 290),
            (Scene.Veteran, 78, 400), (Scene.Slugger, 492, 400), (Scene.Veteran, 285, 580), (Scene.Slugger, 460, 580),
            (Scene.Ace, 285, 420),
        ];
        // The position in the list does double duty: i + 1 is the batting number and i picks the
        // place name. Moving an entry therefore changes both.
        for (var i = 0; i < team.Length; i++)
        {
            var (card, x, y) = team[i];
            using (pen.Move(x - 50, y - 60, 100 / 160.0))
                Small(pen, card);
            // The casts in the first arm give the tuple its type, and the plain strings of the
            // other arms convert to Ink.
            var (ink, text) = i switch { 0 or 5 => ((Ink)"#ffb02e", (Ink)"#2a1a00"), 3 => ("#a8691c", "#ffffff"), _ => ("#e86a00", "#ffffff") };
            pen.Fill("#101214", Pen.Box(x - 48, y + 44, 96, 28, 6));
            string[] places = ["中", "左", "右", "遊", "二", "三", "一", "捕", "DH"];
            // The tenth entry, index 9, is the pitcher, for whom there is no batting number. It
            // has to leave the loop here, before places[i] would run past the end.
            if (i == places.Length)
            {
                // A hitter bats in the pitcher's place.
                pen.Fill(ink, Pen.Box(x - 46, y + 46, 92, 24, 4));
                pen.Write("投", x, y + 66, 20, text);
                continue;
            }
            pen.Fill(ink, Pen.Box(x - 22, y + 46, 68, 24, 4));
            pen.Write($"{i + 1}", x - 35, y + 65, 19, Ink.White);
            pen.Write(places[i], x + 12, y + 66, 20, text);
        }
    }

    static void Match(Pen pen)
    {
        Park(pen, 6, .2);
        Scene.Rays(pen, 250, 380, 700, "#ffd940", .1);
        // The path ends at 500, 70, the centre of the ball drawn below; move both together. The
        // player comes later and covers what lies behind him.
        pen.Line(Ink.White, 9, "M300 330Q390 120 500 70", .85);
        Scene.Player(pen, Scene.Slugger, 250, 670, 1.12, Pose.Stance, facesLeft: false);
        Gear.Ball(pen, 500, 70, 26);
    }

    static void Victory(Pen pen)
    {
        Park(pen, 7, .15);
        Scene.Rays(pen, 285, 190, 700, "#ffd940", .12);
        Scene.Player(pen, Scene.Ace, 126, 660, .86, Pose.Set, facesLeft: false);
        Scene.Player(pen, Scene.Runner, 444, 660, .86, Pose.Crossed, facesLeft: true);
        Scene.Player(pen, Scene.Captain, 285, 690, 1.02, Pose.Point, facesLeft: true);
        Scene.Confetti(pen, Width, Height, 5);
        Scene.Token(pen, Tokens.Trophy, 285, 112, 170);
    }

    static void Ladder(Pen pen)
    {
        Mown(pen, "#0d1a3c", "#e6b905");
        for (var i = 0; i < 7; i++)
        {
            // Each step up moves 26 to the right and gets 26 narrower, so the right edges line up
            // at 24 + 522 = 546. Steps are 90 apart and 80 high, which leaves gaps of 10.
            double x = 24 + i * 26, y = 574 - i * 90, wide = Width - 48 - i * 26;
            using (pen.Move(x, y))
            {
                using (pen.Clip(Pen.Box(0, 0, wide, 80, 10)))
                {
                    // The ballpark is 300 high but the step shows 80 of it. Moving it up by 92
                    // brings the strip from 92 to 172 into view, with the horizon at 150 inside
                    // it.
                    using (pen.Move(0, -92))
                        Ballpark.Draw(pen, i + 1, wide, 300, 150);
                    // Darkens the left end, where the medal goes, and lets the ballpark show
                    // towards the right.
                    pen.Fill(Gradient.Across((0, ((Ink)"#0a0d12").Fade(.8)), (.6, ((Ink)"#0a0d12").Fade(.05))), Pen.Box(0, 0, wide, 80));
                }
                pen.Line(i == 0 ? "#ffd940" : Ink.White, i == 0 ? 4 : 2, Pen.Box(1, 1, wide - 2, 78, 9), i == 0 ? 1 : .5);
                Scene.Medal(pen, i + 1, 50, 40, 68);
            }
        }
    }

    static void Club(Pen pen)
    {
        Mown(pen, "#5a2d82", "#f0c23c");
        Scene.Emblem(pen, ClubEmblems.Of(5), 285, 150, 230);
        // Listed from back to front: the later players are larger and overlap the earlier ones.
        // Those right of the middle turn left, towards the group.
        foreach (var (card, x, y, scale) in new[]
        {
            (Scene.Rookie, 84, 660, .74), (Scene.Veteran, 486, 660, .74), (Scene.Runner, 182, 700, .86), (Scene.Captain, 388, 700, .86), (Scene.Ace, 285, 770, 1.02),
        })
            Scene.Player(pen, card, x, y, scale, Pose.Crossed, facesLeft: x > 285);
    }

    static void Cheering(Pen pen)
    {
        Mown(pen, "#a8391c", "#ffd940");
        Scene.Rays(pen, 285, 330, 600, "#ffd940", .12);
        Scene.Player(pen, Scene.Slugger, 285, 680, 1.1, Pose.Point, facesLeft: false);
        foreach (var (x, y, size) in new[] { (90, 110, 110), (480, 150, 130), (94, 300, 84) })
            Scene.Glyph(pen, "yell", x, y, size, "#ffe97a");
        // The marks are 48 units wide and shown at 80, so x - 40 centres them. Their centres, 206
        // and 364, lie evenly about the arrow at 285.
        foreach (var (x, grade) in new[] { (206, 3), (364, 1) })
            using (pen.Move(x - 40, 42, 80 / 48.0))
                Marks.Condition(pen, grade);
        Scene.Glyph(pen, "right", 285, 82, 54, Ink.White);
    }

    static void Market(Pen pen)
    {
        Mown(pen, "#0f5a88", "#9de8ff");
        Scene.Card(pen, Scene.Runner, 164, 240, 236, -6);
        Scene.Card(pen, Scene.Ace, 406, 240, 236, 6);
        Scene.Glyph(pen, "transfer", 285, 480, 150, "#ffd940");
        using (pen.Move(60, 560))
            Tokens.GoldPile(pen, 5);
        using (pen.Move(370, 560))
            Tokens.GoldPile(pen, 6);
    }

    static void Sale(Pen pen)
    {
        Mown(pen, "#2c6e2f", "#f5d547");
        Scene.Rays(pen, 285, 260, 560, "#ffd940", .08);
        Scene.Card(pen, Scene.Veteran, 285, 262, 300);
        using (pen.Move(285, 300, 2.3))
        using (pen.Move(-54, -40))
        {
            using (pen.Around(54, 40, 1, 1, -14))
                pen.Fill("#d8281c", Pen.Box(5, 14, 98, 52, 8));
            Frames.ContractStamp(pen);
        }
        using (pen.Move(180, 530, 1.5))
            Tokens.GoldPile(pen, 6);
    }

    /// <summary>Ten teams, each against each.</summary>
    static void RoundRobin(Pen pen)
    {
        const int Teams = 10;
        Mown(pen, "#7a1e3a", "#d9a441");
        Scene.Rays(pen, 285, 325, 700, "#ffd940", .08);
        (double X, double Y) At(int team) => (285 + 222 * Math.Sin(team * Math.Tau / Teams), 325 - 240 * Math.Cos(team * Math.Tau / Teams));
        for (var i = 0; i < Teams; i++)
            for (var k = 0; k < i; k++)
                pen.Line("#ffd940", 3, $"M{At(i).X} {At(i).Y}L{At(k).X} {At(k).Y}", .45);
        for (var i = 0; i < Teams; i++)
            Scene.Emblem(pen, ClubEmblems.Of(i + 1), At(i).X, At(i).Y, 100);
        Scene.Token(pen, Tokens.Trophy, 285, 325, 220);
    }

    static void Trophy(Pen pen)
    {
        Park(pen, 7, .2);
        Scene.Rays(pen, 285, 330, 700, "#ffd940", .12);
        Scene.Confetti(pen, Width, Height, 9);
        Scene.Player(pen, Scene.Captain, 285, 730, 1.06, Pose.Crossed, facesLeft: false);
        using (pen.Move(76, 16, 1.35))
            Pictures.Pennant.Draw(pen, ClubEmblems.Of(6).Colours, Charge.Star, "第1回大会", "優勝");
    }
}
