using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

/// <summary>The ballpark behind a match; the ball's path is drawn on it with the same perspective.</summary>
public static class MatchGround
{
    public const int Width = 640, Height = 1244;
    const int Horizon = 250;

    public static readonly FieldView View = new(Width, Height, Horizon, home: 648, spread: .66);

    internal static void Draw(Pen pen, int rank) => Ballpark.Draw(pen, rank, Width, Height, Horizon, View);
}
