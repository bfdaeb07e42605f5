using Kiv.Content.Drawing;
using SkiaSharp;

namespace Kiv.Content.Pictures;

/// <summary>The banner of a won tournament.</summary>
static class Pennant
{
    public const int Width = 320, Height = 140;

    public static void Draw(Pen pen, Palette colours, Charge charge, string title, string place)
    {
        var (main, second, accent) = colours;
        pen.Fill(main.Dark(.6), "M4 4L318 70L4 136Z");
        pen.Fill(accent, "M9 11L302 70L9 129Z");
        pen.Fill(main, "M18 22L268 70L18 118Z");
        pen.Fill(Ink.White, "M18 22L268 70H18Z", .12);
        using (pen.Move(20, 34, .36))
            Charges.Draw(pen, charge, second, accent, main.Dark(.5));
        // The cloth is too narrow for most titles: sewn on, they may reach beyond it.
        var seam = main.Dark(.65);
        pen.Write(title, 92, 73, 30, Ink.White, SKTextAlign.Left, edge: seam, edgeWidth: 8, widest: 190);
        pen.Write(place, 94, 97, 18, accent, SKTextAlign.Left, edge: seam, edgeWidth: 6, widest: 110);
    }
}
