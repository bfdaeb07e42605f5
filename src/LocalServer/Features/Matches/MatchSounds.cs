using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>What is heard of a play, in order, as numbers of the client's sound effects.</summary>
static class MatchSounds
{
    const int PlayBall = 300, Bunt = 301, Bat = 302, HardBat = 303, LongBat = 304, Pitch = 305, Slide = 308, LongSlide = 309,
        Catch = 310, HardCatch = 311, Bump = 312, Tag = 313, Fumble = 315, OutCall = 316, LongOutCall = 317, StrikeOut = 318,
        SafeCall = 320, LongSafeCall = 321, ChangeCall = 322, Substitution = 324, Cheer = 325, LoudCheer = 326, LongCheer = 327,
        Roar = 328, Won = 329, Lost = 330, Drawn = 331, GameSet = 332;

    /// <param name="viewer">The team for which the last sound is a cheer or a sigh.</param>
    public static List<int> Of(PlayedMatch match, in Play play, int viewer) => play.Kind switch
    {
        PlayKind.GameStart => [PlayBall],
        PlayKind.GameEnd => [GameSet, match.Game.Result == eMatchResultCode.DRAW ? Drawn
            : viewer != match.Home.Id && viewer != match.Away.Id ? Cheer
            : viewer == match.Home.Id == (match.Game.Result == eMatchResultCode.WIN) ? Won : Lost],
        PlayKind.PitcherChange or PlayKind.PinchHitter => [Substitution],
        // The more strikes, the harder he throws.
        PlayKind.Pitch => [Pitch + Math.Clamp((int)play.Strikes, 0, 2), play.Strikes == 2 ? HardCatch : Catch],
        PlayKind.Steal => play.Special ? [LongSlide, LongSafeCall] : [Tag, LongOutCall],
        PlayKind.Runs => [play.Runs > 1 ? LongCheer : LoudCheer],
        PlayKind.Change => [ChangeCall],
        PlayKind.Hit => OfHit((eHitTypeCode)play.HitType),
        PlayKind.Out => OfOut((eOutTypeCode)play.OutType),
        _ => [],
    };

    static List<int> OfHit(eHitTypeCode hit) => hit switch
    {
        eHitTypeCode.BB or eHitTypeCode.IBB => [Catch],
        eHitTypeCode.HBP => [Bump],
        <= eHitTypeCode.ERR_RF => [Bat, Fumble],
        // In the infield he was only just faster than the ball.
        <= eHitTypeCode.HIT_SS => [Bat, Slide, SafeCall],
        <= eHitTypeCode.HIT_RF => [Bat, Cheer],
        <= eHitTypeCode.DOUBLE_RF => [HardBat, LoudCheer],
        <= eHitTypeCode.TRIPLE_RF => [HardBat, LongCheer],
        _ => [LongBat, Roar],
    };

    static List<int> OfOut(eOutTypeCode play) => play switch
    {
        eOutTypeCode.SWING_STRIKE or eOutTypeCode.CALLED_STRIKE => [HardCatch, StrikeOut],
        >= eOutTypeCode.SAC_P and <= eOutTypeCode.SAC_SS => [Bunt, Catch, OutCall],
        >= eOutTypeCode.LINER_P and <= eOutTypeCode.LINER_RF => [HardBat, HardCatch, OutCall],
        >= eOutTypeCode.DOBULE_PLAY_P and <= eOutTypeCode.DOBULE_PLAY_RF => [Bat, HardCatch, LongOutCall],
        _ => [Bat, Catch, OutCall],
    };
}
