using System.Numerics;
using Kiv.Content.Pictures;
using Kiv.Protocol;
using SkiaSharp;

namespace Kiv.Client.Matches;

/// <summary>Where everybody stands, in metres on the grass, and where the picture of the ground shows it.</summary>
static class Diamond
{
    public static readonly Vector2 Mound = new(0, 18.4f), Catcher = new(0.2f, -1.9f);

    static readonly Vector2 RightHandersBox = new(-1.6f, 0.2f), LeftHandersBox = new(1.6f, 0.2f);

    /// <summary>In the order of the positions.</summary>
    static readonly Vector2[] Stands =
        [Mound, Catcher, new(17, 26), new(9.5f, 41), new(-17, 26), new(-9.5f, 41), new(-27, 79), new(0, 88), new(27, 79)];

    public static int Positions => Stands.Length;
    public static Vector2 StandOf(ePositionCode position) => Stands[(int)position];

    public static Vector2 BoxOf(bool isLeftHander) => isLeftHander ? LeftHandersBox : RightHandersBox;
    public static bool IsBox(Vector2 place) => place == RightHandersBox || place == LeftHandersBox;

    /// <summary>Left or right of the field: where the side has its panel and its bench.</summary>
    public static int SideOf(eHalfInningCode team) => team == eHalfInningCode.TOP ? -1 : 1;

    /// <summary>Beyond the picture, each in his own place.</summary>
    public static Vector2 BenchOf(eHalfInningCode team, int number) => new(SideOf(team) * (44 + number % 3 * 4), 12 + 4 * number);

    /// <param name="at">With the height over the grass as y and the way to centre field as z.</param>
    public static SKPoint ToPicture(Vector3 at)
    {
        var (x, y) = MatchGround.View.At(at.X, at.Z);
        return new((float)x, (float)y - at.Y * (1 + 40 / (at.Z + 25)));
    }

    public static SKPoint ToPicture(Vector2 place) => ToPicture(new Vector3(place.X, 0, place.Y));
}
