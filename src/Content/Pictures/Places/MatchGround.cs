using Kiv.Content.Drawing;

namespace Kiv.Content.Pictures;

/// <summary>
/// The ballpark behind a match; the ball's path is drawn on it with the same perspective. Its lower edge is that of the window,
/// so that a low one loses sky.
/// </summary>
public static class MatchGround
{
    public const int Width = 640, Height = 1244, Horizon = 358;

    public static readonly FieldView View = new(Width, Height, Horizon, home: 716, spread: .66);

    internal static void Draw(Pen pen, int rank) => Ballpark.Draw(pen, rank, Width, Height, Horizon, View);
}
