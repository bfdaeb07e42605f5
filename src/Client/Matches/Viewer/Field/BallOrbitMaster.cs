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
    const int Infield = 6;

    /// <summary>The steepness is the control point's height as a share of the way: it also sets the time of flight.</summary>
    sealed record Kind(float Steepness, int Arcs, params Vector2[] Places)
    {
        public BallOrbitData this[int place] => new(new(Places[place].X, 0, Places[place].Y), Places[place].Length() * Steepness, Arcs);
    }

    static readonly Kind
        Grounder = new(0.21f, 2, new(1.5f, 15), new(3, 5), new(16.5f, 24), new(12, 34), new(-16.5f, 24), new(-13, 35)),
        Bunt = new(0.3f, 2, new(-1.5f, 10), new(2.5f, 5), new(8, 11), new(5, 13), new(-8, 11), new(-5, 13)),
        Liner = new(0.21f, 1, new(0.5f, 18.4f), new(0.5f, 3), new(16, 27), new(11, 41), new(-16, 27), new(-11, 41),
            new(-24, 76), new(3, 84), new(24, 76)),
        Fly = new(1.26f, 1, new(3, 15), new(-5, 7), new(14, 21), new(13, 33), new(-14, 21), new(-13, 33),
            new(-21, 92), new(6, 97), new(23, 92)),
        FoulFly = new(1.34f, 1, new(9, 4), new(-9, 4), new(30, 23), new(35, 30), new(-30, 23), new(-35, 30),
            new(-38, 33.5f), new(38, 33.5f), new(38, 33.5f)),
        SacrificeFly = new(1.26f, 1, new(-21, 98), new(6, 103), new(23, 98)),
        Double = new(0.66f, 3, new(-19, 106), new(20, 106), new(36, 66)),
        Triple = new(0.66f, 3, new(-24, 108), new(26, 109), new(38, 98));

    static readonly Vector2[] Singles = [new(-24, 72), new(4, 78), new(25, 72)];
    static readonly float[] HomeRuns = [-41, 6, 41];

    /// <summary>The same ball, caught where the man on third must stay: it is in the air as long, but comes down nearer.</summary>
    public static BallOrbitData Short(BallOrbitData orbit)
    {
        const float depth = 68;
        var at = orbit.LandingPoint with { Z = depth };
        return orbit with { LandingPoint = at, Height = orbit.Height * at.Length() / orbit.LandingPoint.Length() };
    }

    /// <summary>None for walks.</summary>
    public static BallOrbitData? GetHitBallOrbitData(eHitTypeCode code) => code switch
    {
        >= eHitTypeCode.ERR_P and <= eHitTypeCode.ERR_SS => Grounder[(int)code],
        >= eHitTypeCode.ERR_LF and <= eHitTypeCode.ERR_RF => Fly[(int)code],
        >= eHitTypeCode.HIT_P and <= eHitTypeCode.HIT_SS => Grounder[code - eHitTypeCode.HIT_P],
        >= eHitTypeCode.HIT_LF and <= eHitTypeCode.HIT_RF when Singles[code - eHitTypeCode.HIT_LF] is var at => new(new(at.X, 0, at.Y), 14, 3),
        >= eHitTypeCode.DOUBLE_LF and <= eHitTypeCode.DOUBLE_RF => Double[code - eHitTypeCode.DOUBLE_LF],
        >= eHitTypeCode.TRIPLE_LF and <= eHitTypeCode.TRIPLE_RF => Triple[code - eHitTypeCode.TRIPLE_LF],
        >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF => new(new(HomeRuns[code - eHitTypeCode.HR_LF], 28, 140), 150, 1),
        _ => null,
    };

    /// <summary>None for strikeouts.</summary>
    public static BallOrbitData? GetOutBallOrbitData(eOutTypeCode code) => code switch
    {
        >= eOutTypeCode.GROUND_P and <= eOutTypeCode.GROUND_SS => Grounder[code - eOutTypeCode.GROUND_P],
        >= eOutTypeCode.LINER_P and <= eOutTypeCode.LINER_RF => Liner[code - eOutTypeCode.LINER_P],
        >= eOutTypeCode.FLY_P and <= eOutTypeCode.FLY_RF => Fly[code - eOutTypeCode.FLY_P],
        >= eOutTypeCode.FOUL_FLY_P and <= eOutTypeCode.FOUL_FLY_RF => FoulFly[code - eOutTypeCode.FOUL_FLY_P],
        >= eOutTypeCode.DOBULE_PLAY_P and <= eOutTypeCode.DOBULE_PLAY_RF when code - eOutTypeCode.DOBULE_PLAY_P is var place =>
            place < Infield ? Grounder[place] : Fly[place],
        >= eOutTypeCode.SAC_P and <= eOutTypeCode.SAC_SS => Bunt[code - eOutTypeCode.SAC_P],
        >= eOutTypeCode.SF_LF and <= eOutTypeCode.SF_RF => SacrificeFly[code - eOutTypeCode.SF_LF],
        _ => null,
    };
}
