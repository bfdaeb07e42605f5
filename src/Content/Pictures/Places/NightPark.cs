using Kiv.Content.Drawing;
using SkiaSharp;

namespace Kiv.Content.Pictures;

/// <summary>What is seen beside the game in a wide window: the ballpark at night, too dark to draw the eye.</summary>
public static class NightPark
{
    /// <summary>Drawn for this height, whatever the window's is.</summary>
    const double Height = 720;

    /// <param name="canvas">Where to draw, in pixels.</param>
    /// <param name="window">The size of all.</param>
    /// <param name="game">The part that the game itself covers.</param>
    public static void Draw(SKCanvas canvas, SKSizeI window, SKRect game)
    {
        var scale = window.Height / Height;
        var width = window.Width / scale;
        canvas.Scale((float)scale);
        using var pen = new Pen(canvas);
        Ballpark.Draw(pen, 6, width, Height, Height * .5);
        Ink shade = "#0E1012";
        pen.Fill(Gradient.Down((0, shade.Fade(.5)), (.5, shade.Fade(.62)), (1, shade.Fade(.9))), Pen.Box(0, 0, width, Height));
        // The game stands before it and throws a shadow to both sides.
        const double Shadow = 60, Edge = 2;
        double left = game.Left / scale, right = game.Right / scale;
        if (left < 1)
            return;
        pen.Fill(Gradient.Across((0, Ink.Black.Fade(0)), (1, Ink.Black.Fade(.6))), Pen.Box(left - Shadow, 0, Shadow, Height));
        pen.Fill(Gradient.Across((0, Ink.Black.Fade(.6)), (1, Ink.Black.Fade(0))), Pen.Box(right, 0, Shadow, Height));
        // An edge parts the two parks where the game shows one, too.
        foreach (var edge in new[] { left - Edge, right })
            pen.Fill("#4D4F51", Pen.Box(edge, 0, Edge, Height));
    }
}
