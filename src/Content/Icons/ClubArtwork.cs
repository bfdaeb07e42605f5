using Kiv.Content.Drawing;
using Kiv.Content.Pictures;

namespace Kiv.Content.Icons;

/// <summary>The club page's banners.</summary>
static class ClubArtwork
{
    /// <summary>Calls owners without a club, 616 × 118. Text stands at the left, a button at the right.</summary>
    public static void Call(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 616, 118, 10));
        Portrait.Cloth(pen, new("#12382d", "#ffffff", "#2f6352"), 616, 118);
        Scene.Bust(pen, Scene.Rookie, 290, 124, 122);
        Scene.Bust(pen, Scene.Slugger, 346, 126, 140);
    }

    /// <summary>Founders of a new club, 612 × 216; its foot fades into a dialog.</summary>
    public static void Founding(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 612, 216));
        Portrait.Cloth(pen, new("#7a1e3a", "#f6ead0", "#e6b905"), 612, 216);
        Scene.Rays(pen, 466, 120, 420, "#ffe3a6", .14, 18);
        Scene.Bust(pen, Scene.Rookie, 388, 220, 186);
        Scene.Bust(pen, Scene.Captain, 548, 220, 186);
        Scene.Bust(pen, Scene.Slugger, 466, 222, 226);
        pen.Fill(Gradient.Down((0, ((Ink)"#2d2d2d").Fade(0)), (1, "#2d2d2d")), Pen.Box(0, 152, 612, 64));
    }

    /// <summary>The competition of the clubs, 612 × 156. Text stands at the left, buttons at the right.</summary>
    public static void Competition(Pen pen)
    {
        using var frame = pen.Clip(Pen.Box(0, 0, 612, 156));
        Portrait.Cloth(pen, new("#c2361f", "#ffffff", "#ffb13c"), 612, 156);
        Scene.Rays(pen, 350, 90, 420, "#ffe3a6", .2, 18);
        Scene.Player(pen, Scene.Slugger, 348, 300, .66, Pose.Point, facesLeft: false);
    }
}
