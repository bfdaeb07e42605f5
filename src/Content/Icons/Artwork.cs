using Kiv.Content.Drawing;
using Kiv.Content.Pictures;

namespace Kiv.Content.Icons;

/// <summary>Larger pictures that screens show before anything is downloaded, or that belong to one screen.</summary>
static class Artwork
{
    /// <summary>Ground of splash and title, 640 × 1244: three players under the lights.</summary>
    public static void Title(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 640, 1244));
        Ballpark.Draw(pen, 6, 640, 1244, 470, new(640, 1244, 470, home: 1200));
        Scene.Player(pen, Scene.Ace, 162, 921, .92, Pose.Set, facesLeft: false);
        Scene.Player(pen, Scene.Runner, 520, 921, .92, Pose.Crossed, facesLeft: true);
        pen.Fill("#0a0d12", Pen.Box(0, 300, 640, 944), .28);
        Scene.Player(pen, Scene.Slugger, 361, 1044, 1.18, Pose.Point, facesLeft: true);
        using var foot = pen.Move(0, 820);
        pen.Fill(Gradient.Down((0, ((Ink)"#080a0c").Fade(0)), (.45, ((Ink)"#080a0c").Fade(.92)), (1, "#080a0c")), Pen.Box(0, 0, 640, 424));
    }

    /// <summary>The game's name on a home plate, 640 × 330.</summary>
    public static void Logo(Pen pen)
    {
        pen.Fill("#0a211a", "M70 40H570V214L320 322L70 214Z");
        pen.Fill("#e6b905", "M78 48H562V209L320 313L78 209Z");
        const string board = "M88 58H552V202L320 302L88 202Z";
        pen.Fill("#12382d", board);
        using (pen.Clip(board))
            for (var i = 0; i < 7; i++)
                pen.Fill(Ink.White, Pen.Box(96 + i * 66, 58, 33, 250), .05);
        pen.Write("球 団 経 営 オ ン ラ イ ン", 320, 101, 24, "#e6b905", widest: 290);
        var letters = Gradient.Down((0, Ink.White), (.55, "#fff3c0"), (1, "#e6b905"));
        for (var i = 0; i < 3; i++)
            pen.Write("九回裏"[i..(i + 1)], 202 + i * 118, 218, 108, letters, "#0a211a", 16);
        Gear.Ball(pen, 320, 268, 25);
    }

    /// <summary>The diamond below the lineup editor's slots, 640 × 486.</summary>
    public static void LineupField(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 640, 486));
        using var place = pen.Move(0, -28);
        Ballpark.Draw(pen, 4, 640, 640, 20, new(640, 640, 20, home: 468, spread: .74));
    }

    /// <summary>Three lanes to warm up in, below the pitchers' slots, 640 × 598.</summary>
    public static void Bullpen(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 640, 598));
        pen.Fill("#2f7a43", Pen.Box(0, 0, 640, 598));
        for (var i = 0; i < 14; i += 2)
            pen.Fill(Ink.White, Pen.Box(i * 46, 0, 46, 598), .05);
        for (var row = 0; row < 3; row++)
        {
            var top = 10 + row * 196;
            Ink clay = "#a9683a";
            pen.Fill("#1f5a32", Pen.Box(16, top + 6, 608, 186, 10), .6);
            foreach (var x in row < 2 ? new[] { 150, 320, 490 } : [320])
            {
                // from the plate at the fence down to the mound under the card
                pen.Fill(clay.Dark(.2), $"M{x - 26} {top + 14}H{x + 26}L{x + 62} {top + 186}H{x - 62}Z");
                pen.Fill(Ink.White, $"M{x - 10} {top + 20}H{x + 10}V{top + 27}L{x} {top + 34}L{x - 10} {top + 27}Z", .9);
                pen.Fill(clay.Dark(.4), Pen.Oval(x, top + 142, 84, 38));
                pen.Fill(clay, Pen.Oval(x, top + 136, 84, 36));
                pen.Fill(clay.Light(.14), Pen.Oval(x + 12, top + 130, 60, 24));
            }
        }
        pen.Fill("#0a0d12", Pen.Box(0, 0, 640, 598), .28);
    }

    /// <summary>The field seen from above, to mark positions on, 240 × 164.</summary>
    public static void Diamond(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 240, 164));
        pen.Fill("#2f7a40", Pen.Box(0, 0, 240, 164));
        for (var i = 0; i < 4; i++)
            pen.Line(Ink.White, 18, $"M{-20 - i * 30} {90 - i * 30}A{150 + i * 36} {150 + i * 36} 0 0 1 {260 + i * 30} {90 - i * 30}", .07);
        pen.Fill("#b8743f", "M120 160L52 92A96 96 0 0 1 188 92Z");
        pen.Fill("#3c8a4c", "M120 138L78 96L120 54L162 96Z");
        pen.Line(Ink.White, 2.5, "M-40 0L120 160L280 0");
    }

    static readonly (int Seed, string Suit, string Tie, int Park)[] Agents =
    [
        (15, "#2b3b52", "#c23a34", 3), (28, "#2f4a3c", "#e0582a", 2), (10, "#5a2d3a", "#e6b905", 7), (41, "#3a3f47", "#1291d2", 1),
        (52, "#4a3a66", "#f0c23c", 6), (63, "#6a4a24", "#1f6f5c", 3), (74, "#1f4a5c", "#ff7124", 5), (85, "#54303c", "#7fd6c2", 7),
        (96, "#3c4a2a", "#f5d547", 2), (107, "#2a2f6e", "#f2503a", 6),
    ];

    public const int AgentCount = 10;

    /// <summary>A scout in the stands, at the left so that he has room to speak, 616 × 346.</summary>
    public static void Agent(Pen pen, int number)
    {
        var (seed, suit, tie, park) = Agents[number];
        using var frame = pen.Clip(Pen.Box(0, 0, 616, 346));
        Ballpark.Draw(pen, park, 616, 700, 200);
        pen.Fill("#1a1420", Pen.Box(0, 0, 616, 346), .35);
        using var place = pen.Move(-26, 18, .82);
        Portrait.Scout(pen, seed, new(suit, "#f4f1ea", tie));
    }

    /// <summary>The secretary at her desk, 400 × 400. Above and to the right her ground fades into the green of the board she stands on.</summary>
    public static void Secretary(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 400, 400));
        Ink board = "#12382d";
        Portrait.Cloth(pen, new(board, "#ffffff", "#e6b905"), 400, 400);
        Portrait.Staff(pen, 4, "#22365c");
        pen.Fill(Gradient.Down((0, board), (1, board.Fade(0))), Pen.Box(0, 0, 400, 50));
        pen.Fill(Gradient.Across((0, board.Fade(0)), (1, board)), Pen.Box(320, 0, 80, 400));
    }

    /// <summary>Two friends who might join, 612 × 220. Text stands at the left; the foot fades into a dialog.</summary>
    public static void Invitation(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 612, 220));
        Portrait.Cloth(pen, new("#0f5f9a", "#ffffff", "#8fe0ff"), 612, 220);
        Scene.Rays(pen, 450, 120, 380, "#d5f2ff", .3, 18);
        Scene.Bust(pen, Scene.Captain, 388, 224, 192);
        Scene.Bust(pen, Scene.Slugger, 516, 224, 208);
        pen.Fill(Gradient.Down((0, ((Ink)"#2d2d2d").Fade(0)), (.75, "#2d2d2d")), Pen.Box(0, 164, 612, 56));
    }

    /// <summary>A batting glove that points at what to tap, its finger tip at the upper left, 200 × 220.</summary>
    public static void Hand(Pen pen)
    {
        const string first = "M78 30V96", middle = "M102 78V108", ring = "M123 82V110", little = "M142 90V112", thumb = "M72 132L46 102";
        const string palm = "M66 96Q104 82 152 100V140Q150 164 140 176H84Q66 156 62 128Z";
        Ink outline = "#0e1012", shade = "#c9ced2";
        using var frame = pen.Clip(Pen.Box(0, 0, 200, 220));
        using var turned = pen.Around(90, 110, 1, 1, -32);
        using var moved = pen.Move(4, -8);
        foreach (var (finger, width) in new[] { (first, 37), (middle, 37), (ring, 37), (little, 34), (thumb, 36) })
            pen.Line(outline, width, finger);
        pen.Line(outline, 12, palm);
        pen.Fill(outline, "M70 168H154V232H70Z");

        pen.Fill(Ink.White, "M80 198H145V226H80Z");
        pen.Fill(shade, "M80 198H96V226H80Z");
        pen.Line(shade, 24, thumb);
        pen.Line(Ink.White, 25, first);
        pen.Line("#d9dde0", 7, "M70 34V98");
        pen.Fill(Ink.White, palm);
        pen.Fill(shade, "M66 96L62 128Q66 156 84 176H98Q80 150 82 98Z");
        pen.Line("#e6b905", 22, little);
        pen.Line("#ffd940", 25, ring);
        pen.Line("#ffd940", 25, middle);
        pen.Line("#9c7400", 4, "M112.5 84V116M132.5 88V118");

        pen.Fill("#1c5142", "M92 128H146V140Q144 156 138 164H100Q92 150 92 128Z");
        pen.Fill(Ink.White, "M110 134H130V148L120 157L110 148Z", .9);
        pen.Fill("#e6b905", "M76 174H149V198H76Z");
        pen.Fill("#9c7400", "M76 174H96V198H76Z");
        pen.Fill("#fff0a8", "M96 174H149V180H96Z");
    }

    /// <summary>Three order cards, fanned, 96 × 96.</summary>
    public static void OrderCards(Pen pen)
    {
        FieldPlace[] lineup = [FieldPlace.Center, FieldPlace.Second, FieldPlace.Right, FieldPlace.First, FieldPlace.Hitter, FieldPlace.Left, FieldPlace.Third, FieldPlace.Catcher, FieldPlace.Short];
        foreach (var (x, y, turn, strength) in new[] { (4, 18, -14.0, OrderStrength.Running), (24, 6, 0, OrderStrength.Fielding), (46, 2, 14, OrderStrength.Batting) })
            using (pen.Move(x, y, .17, turn))
            {
                pen.Fill("#0b0c0e", Pen.Box(-10, -10, 320, 440, 20));
                new OrderPicture(3, strength, lineup, [2, 4]).DrawCard(pen);
            }
    }

    /// <summary>What stands in for a tournament's banner (610 × 220) or caption (560 × 80) until it has arrived.</summary>
    public static void Placeholder(Pen pen, double width, double height)
    {
        pen.Fill("#1c1e20", Pen.Box(0, 0, width, height));
        for (var x = -height; x < width; x += 52)
            pen.Fill(Ink.White, $"M{x} {height}L{x + height} 0h26L{x + 26} {height}Z", .03);
        Gear.Ball(pen, width / 2, height / 2, Math.Min(30, height * .3));
    }
}
