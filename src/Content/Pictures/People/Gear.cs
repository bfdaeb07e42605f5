/*
 * Draws a ball, a glove and a bat as layered vector shapes, darker and lighter tones over a base
 * colour. The ball is computed around its centre, while glove and bat are drawn in their own
 * coordinates inside a pen placement that lasts until the method ends.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

/// <summary>Ball, glove and bat.</summary>
static class Gear
{
    public static void Ball(Pen pen, double x, double y, double r)
    {
        pen.Fill("#f6f3ea", Pen.Circle(x, y, r));
        // The shadow is a crescent: it follows the ball's own edge to (.5r, .86r), which lies on
        // the circle since .25 + .74 ≈ 1, and returns on a flatter arc of 1.3r.
        pen.Fill("#bfb8ac", $"M{x - r} {y}A{r} {r} 0 0 0 {x + r * .5} {y + r * .86}A{r * 1.3} {r * 1.3} 0 0 1 {x - r} {y}Z");
        pen.Line("#c23a34", r * .14, $"M{x - r * .5} {y - r * .85}Q{x + r * .1} {y} {x - r * .5} {y + r * .85}M{x + r * .62} {y - r * .78}Q{x + r * .1} {y} {x + r * .62} {y + r * .78}",
            dash: [r * .16, r * .12], round: false);
    }

    public static void Glove(Pen pen, double x, double y, double scale, double turn, Ink leather)
    {
        using var place = pen.Move(x, y, scale, turn);
        pen.Fill(leather, "M-34 34C-52 14,-50 -12,-40 -30C-36 -46,-22 -44,-20 -34C-18 -54,0 -56,2 -40C6 -56,24 -52,23 -36C30 -46,44 -38,41 -22C44 2,40 30,20 44C2 52,-20 48,-34 34Z");
        pen.Fill(leather.Dark(.35), "M-34 34C-52 14,-50 -12,-40 -30C-34 -6,-24 22,20 44C2 52,-20 48,-34 34Z");
        pen.Line(leather.Dark(.5), 3.4, "M-19 -32L-14 -6M3 -38L4 -8M23 -34L18 -6M-30 8Q0 26 34 6");
        pen.Line(leather.Light(.35), 2.4, "M-10 -46Q-4 -50 -2 -42M14 -48Q20 -48 20 -40");
    }

    /// <summary>A bat whose knob lies at (x, y).</summary>
    public static void Bat(Pen pen, double x, double y, double length, double turn, Ink wood)
    {
        using var place = pen.Move(x, y, 1, turn);
        var l = length;
        // The outline swells between .35 and .74 of the length; a length below about 47 would put
        // l - 12 before .74l and fold the tip.
        pen.Fill(Gradient.Down((0, wood.Light(.35)), (.45, wood), (1, wood.Dark(.5))),
            $"M-28 -9Q-34 0 -28 9L-20 6H{l * .35}Q{l * .6} 7 {l * .74} 15H{l - 12}Q{l} 12 {l} 0Q{l} -12 {l - 12} -15H{l * .74}Q{l * .6} -7 {l * .35} -6H-20Z");
        pen.Fill("#15171c", $"M-20 -6H{l * .2}V6H-20Z", .85);
    }
}
