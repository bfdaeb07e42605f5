using System.Numerics;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>How a ball flies.</summary>
/// <param name="LandingPoint">Where it comes to rest, in metres: x towards first base, y up, z to centre field.</param>
/// <param name="Height">Of the control point above the first arc.</param>
/// <param name="BoundTimes">The flight and its bounces.</param>
public sealed record BallOrbitData(Vector3 LandingPoint, float Height, int BoundTimes);

/// <summary>The flight of every kind of hit and out. Places are in the order of the positions, from the pitcher to right field.</summary>
public static class BallOrbitMaster
{
    const int Positions = 9, Infield = 6;

    static readonly Vector2[] Places =
        [new(0, 18), new(3, 8), new(32, 24), new(17, 38), new(-32, 24), new(-17, 38), new(-36, 85), new(6, 95), new(36, 85)];
    static readonly Vector2[] Fouls =
        [new(25, 14), new(-25, 14), new(60, 24), new(60, 24), new(-60, 24), new(-60, 24), new(-70, 45), new(70, 45), new(70, 45)];

    /// <summary>None for walks.</summary>
    public static BallOrbitData? GetHitBallOrbitData(eHitTypeCode code) => code switch
    {
        >= eHitTypeCode.ERR_P and <= eHitTypeCode.HIT_RF => OnGround((int)code % Positions),
        >= eHitTypeCode.DOUBLE_LF and <= eHitTypeCode.DOUBLE_RF => Deep(code - eHitTypeCode.DOUBLE_LF, 42, 132, 10, 138, 130, 3),
        >= eHitTypeCode.TRIPLE_LF and <= eHitTypeCode.TRIPLE_RF => Deep(code - eHitTypeCode.TRIPLE_LF, 42, 132, 10, 138, 100, 4),
        >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF => Deep(code - eHitTypeCode.HR_LF, 39, 203, 8, 203, 115, 1),
        _ => null,
    };

    /// <summary>None for strikeouts.</summary>
    public static BallOrbitData? GetOutBallOrbitData(eOutTypeCode code) => code switch
    {
        >= eOutTypeCode.GROUND_P and <= eOutTypeCode.GROUND_SS => OnGround(code - eOutTypeCode.GROUND_P),
        >= eOutTypeCode.LINER_P and <= eOutTypeCode.LINER_RF => InAir(Places[code - eOutTypeCode.LINER_P], 0.2f),
        >= eOutTypeCode.FLY_P and <= eOutTypeCode.FLY_RF => InAir(Places[code - eOutTypeCode.FLY_P], 1.2f),
        >= eOutTypeCode.FOUL_FLY_P and <= eOutTypeCode.FOUL_FLY_RF => Foul(code - eOutTypeCode.FOUL_FLY_P),
        >= eOutTypeCode.DOBULE_PLAY_P and <= eOutTypeCode.DOBULE_PLAY_RF when code - eOutTypeCode.DOBULE_PLAY_P is var place =>
            place < Infield ? OnGround(place) : InAir(Places[place], 1.2f),
        >= eOutTypeCode.SAC_P and <= eOutTypeCode.SAC_SS => new(new((int)code % 2 == 0 ? 8 : -8, 0, 9), 5, 3),
        >= eOutTypeCode.SF_LF and <= eOutTypeCode.SF_RF => InAir(Places[Infield + (code - eOutTypeCode.SF_LF)], 1.2f),
        _ => null,
    };

    static BallOrbitData OnGround(int place) =>
        place < Infield ? new(At(Places[place]), place == 1 ? 4 : 8, 3) : new(At(Places[place]), 48, 4);
    static BallOrbitData InAir(Vector2 place, float steepness) => new(At(place), place.Y * steepness, 1);
    static BallOrbitData Foul(int place) => new(At(Fouls[place]), place < 2 ? 20 : 60, 1);

    static BallOrbitData Deep(int field, float x, float z, float middleX, float middleZ, float height, int arcs) =>
        new(field switch { 0 => new(-x, 0, z), 1 => new(middleX, 0, middleZ), _ => new(x, 0, z) }, height, arcs);

    static Vector3 At(Vector2 ground) => new(ground.X, 0, ground.Y);
}
