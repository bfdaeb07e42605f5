using Kiv.Content.Drawing;
using Kiv.Content.Pictures;

namespace Kiv.Content.Icons;

/// <summary>Pictures that the announcements of a match are made of.</summary>
static class MatchMarks
{
    /// <summary>The home plate between two teams, 200 × 206.</summary>
    public static void Versus(Pen pen)
    {
        pen.Fill("#101214", "M14 10H186V122L100 196L14 122Z");
        pen.Fill("#ffd940", "M22 18H178V118L100 185L22 118Z");
        pen.Fill("#e6b905", "M22 18H100V185L22 118Z");
        pen.Fill("#101214", "M32 28H168V113L100 172L32 113Z");
        using var place = pen.Move(100, 114);
        pen.Canvas.Skew(-.14f, 0);
        pen.Write("VS", 0, 0, 78, "#ffd940");
    }
}
