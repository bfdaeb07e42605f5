/*
 * Names nine places whose order matters, since AlignmentParts derives the shares from the number:
 * LowerCenter is 7, so 7 % 3 gives 0.5 across and 7 / 3 gives 1 down.
 */
namespace Kiv.Engine.Layout;

public enum Alignment
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}

public static class AlignmentParts
{
    /// <summary>0 left, 0.5 centre, 1 right.</summary>
    public static float Across(this Alignment alignment) => (int)alignment % 3 / 2f;

    /// <summary>0 above, 0.5 middle, 1 below.</summary>
    public static float Down(this Alignment alignment) => (int)alignment / 3 / 2f;
}
