using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

enum BallKind { None, Grounder, Bunt, Liner, PopUp, Short, Deep, Foul }

/// <summary>
/// What can be seen and heard as the ball leaves the bat. Several outcomes share each, so that nobody knows more than the stands.
/// </summary>
/// <param name="Field">Whose ball it is; a liner only goes to the left, the middle or the right.</param>
readonly record struct BattedBall(BallKind Kind, ePositionCode Field)
{
    public static BattedBall Of(in Play play) => play.Kind switch
    {
        PlayKind.Hit => OfHit((eHitTypeCode)play.HitType),
        PlayKind.Out => OfOut((eOutTypeCode)play.OutType, play is { Outs: < 2, Bases: > 3 }),
        _ => default,
    };

    /// <summary>Who has the ball in the end.</summary>
    public static ePositionCode FielderOf(in Play play) =>
        play.Kind == PlayKind.Hit ? ((eHitTypeCode)play.HitType).Fielder() : ((eOutTypeCode)play.OutType).Fielder();

    static BattedBall OfHit(eHitTypeCode hit)
    {
        if (hit >= eHitTypeCode.BB)
            return default;
        var field = hit.Fielder();
        return field < ePositionCode.LF ? new(BallKind.Grounder, field)
            : hit is >= eHitTypeCode.HIT_LF and <= eHitTypeCode.HIT_RF ? new(BallKind.Liner, field) : new(BallKind.Deep, field);
    }

    /// <param name="couldScore">A man on third stayed there, so a fly to the outfield must have been short.</param>
    static BattedBall OfOut(eOutTypeCode play, bool couldScore)
    {
        var field = play.Fielder();
        return play switch
        {
            < eOutTypeCode.GROUND_P => default,
            < eOutTypeCode.LINER_P => new(BallKind.Grounder, field),
            < eOutTypeCode.FLY_P => new(BallKind.Liner, field switch
            {
                ePositionCode.TB or ePositionCode.SS or ePositionCode.LF => ePositionCode.LF,
                ePositionCode.FB or ePositionCode.SB or ePositionCode.RF => ePositionCode.RF,
                _ => ePositionCode.CF,
            }),
            < eOutTypeCode.FOUL_FLY_P => new(field < ePositionCode.LF ? BallKind.PopUp : couldScore ? BallKind.Short : BallKind.Deep, field),
            < eOutTypeCode.DOBULE_PLAY_P => new(BallKind.Foul, field),
            < eOutTypeCode.SAC_P => new(BallKind.Grounder, field),
            < eOutTypeCode.SF_LF => new(BallKind.Bunt, field),
            _ => new(BallKind.Deep, field),
        };
    }
}
