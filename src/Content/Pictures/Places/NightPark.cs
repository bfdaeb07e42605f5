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
        // The game stands before it, with an edge and a shadow on both sides, or above and below in a tall window.
        const double Shadow = 60, Edge = 2;
        double left = game.Left / scale, right = game.Right / scale, top = game.Top / scale, bottom = game.Bottom / scale;
        Ink edge = "#4D4F51", near = Ink.Black.Fade(.6), far = Ink.Black.Fade(0);
        if (left >= 1)
        {
            pen.Fill(Gradient.Across((0, far), (1, near)), Pen.Box(left - Shadow, 0, Shadow, Height));
            pen.Fill(Gradient.Across((0, near), (1, far)), Pen.Box(right, 0, Shadow, Height));
            pen.Fill(edge, Pen.Box(left - Edge, 0, Edge, Height));
            pen.Fill(edge, Pen.Box(right, 0, Edge, Height));
        }
        else if (top >= 1)
        {
            pen.Fill(Gradient.Down((0, far), (1, near)), Pen.Box(0, top - Shadow, width, Shadow));
            pen.Fill(Gradient.Down((0, near), (1, far)), Pen.Box(0, bottom, width, Shadow));
            pen.Fill(edge, Pen.Box(0, top - Edge, width, Edge));
            pen.Fill(edge, Pen.Box(0, bottom, width, Edge));
        }
    }
}
