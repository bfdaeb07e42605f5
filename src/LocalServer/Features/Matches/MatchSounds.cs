/*
 * Picks the sound effects for the play at which a MatchStory stands, in the order of its moments.
 * Of chooses by the kind of play; for a hit or an out it joins one sound from OfBall with those
 * from OfOutcome, and at the end of the match OfResult looks at who is listening. Kinds without a
 * sound give an empty list. No state is kept here, but the story is asked about the current play
 * and the one after it, so Of has to be called before the story's Go.
 */
using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>What is heard of a play, one sound for each of its moments, as numbers of the client's sound effects.</summary>
static class MatchSounds
{
    /// <summary>
    /// The numbers 306 and 307 have no names because they are reached as Pitch + Strikes: no strike
    /// gives 305, two give 307, and 308 is already Slide. Strikes therefore has to stay within 0 to
    /// 2.
    /// </summary>
    const int PlayBall = 300, SoftBat = 301, Bat = 302, HardBat = 303, LongBat = 304, Pitch = 305, Slide = 308, LongSlide = 309,
        Catch = 310, HardCatch = 311, Bump = 312, Tag = 313, Fumble = 315, OutCall = 316, LongOutCall = 317, StrikeOut = 318,
        SafeCall = 320, LongSafeCall = 321, ChangeCall = 322, Substitution = 324, Cheer = 325, LoudCheer = 326, LongCheer = 327,
        Roar = 328, Won = 329, Lost = 330, Drawn = 331, GameSet = 332;

    /// <summary>
    /// Gives the conditional expressions in Of a type to spread; two bare collection expressions
    /// would have none.
    /// </summary>
    static readonly int[] NoSounds = [];

    /// <param name="viewer">The team for which the last sound is a cheer or a sigh.</param>
    public static List<int> Of(MatchStory story, int viewer)
    {
        var play = story.Now;
        // For a new batter, Bases 7 brings a cheer in any inning. Otherwise one of the two upper
        // bits must be set and the inning be the seventh or later, counted from 0: Inning 6 with
        // Bases 2 cheers, Inning 5 with Bases 2 doesn't.
        return play.Kind switch
        {
            PlayKind.GameStart => [PlayBall],
            PlayKind.GameEnd => [GameSet, OfResult(story.Match, viewer)],
            PlayKind.PitcherChange or PlayKind.PinchHitter => [Substitution],
            PlayKind.PitcherStart when play is { Inning: 0, Bottom: false } => [Catch],
            PlayKind.BatterStart or PlayKind.BatterNext =>
                [.. play.Bases == 7 || play.Inning > 5 && (play.Bases & 6) != 0 ? [Cheer] : NoSounds, .. story.IsPitchToCome ? [Catch] : NoSounds],
            PlayKind.Pitch => [Pitch + play.Strikes, play.OutType >= (int)eOutTypeCode.FOUL_FLY_P ? SoftBat : OfMitt(play)],
            PlayKind.Steal => play.Special ? [LongSlide, LongSafeCall] : [Tag, LongOutCall],
            PlayKind.Runs => [story.IsWalkOff ? Roar : play.Runs > 1 ? LongCheer : LoudCheer],
            PlayKind.Change => [ChangeCall],
            PlayKind.Hit or PlayKind.Out => [OfBall(play), .. OfOutcome(play)],
            _ => [],
        };
    }

    /// <summary>
    /// The draw is tested first, since the last comparison would make it a win for the away side.
    /// That comparison asks whether "viewer is home" and "home won" agree: for the away team after
    /// a home defeat it is false == false, hence Won.
    /// </summary>
    static int OfResult(PlayedMatch match, int viewer) => match.Game.Result == eMatchResultCode.DRAW ? Drawn
        : viewer != match.Home.Id && viewer != match.Away.Id ? Cheer
        : viewer == match.Home.Id == (match.Game.Result == eMatchResultCode.WIN) ? Won : Lost;

    static int OfBall(in Play play) => BattedBall.Of(play).Kind switch
    {
        BallKind.Bunt => SoftBat,
        BallKind.Liner => HardBat,
        BallKind.Deep => LongBat,
        BallKind.None => play.HitType == (int)eHitTypeCode.HBP ? Bump : OfMitt(play),
        _ => Bat,
    };

    /// <summary>The more strikes, the harder he throws. Ball or strike, only the umpire tells.</summary>
    static int OfMitt(in Play play) => play.Strikes == 2 ? HardCatch : Catch;

    /// <summary>
    /// The arms are mostly upper bounds read from the top, so they lean on the order of the enum
    /// members. BB lies above the hits and is taken out beforehand, or it would end in the Roar
    /// that is left for home runs.
    /// </summary>
    static int[] OfOutcome(in Play play) => play.Kind == PlayKind.Hit
        ? (eHitTypeCode)play.HitType switch
        {
            eHitTypeCode.HBP => [],
            eHitTypeCode.BB => [Cheer],
            <= eHitTypeCode.ERR_RF => [Fumble],
            // In the infield he was only just faster than the ball.
            <= eHitTypeCode.HIT_SS => [Slide, SafeCall],
            <= eHitTypeCode.HIT_RF => [Cheer],
            <= eHitTypeCode.DOUBLE_RF => [LoudCheer],
            <= eHitTypeCode.TRIPLE_RF => [LongCheer],
            _ => [Roar],
        }
        : (eOutTypeCode)play.OutType switch
        {
            <= eOutTypeCode.CALLED_STRIKE => [StrikeOut],
            >= eOutTypeCode.LINER_P and <= eOutTypeCode.LINER_RF => [HardCatch, OutCall],
            >= eOutTypeCode.DOBULE_PLAY_P and <= eOutTypeCode.DOBULE_PLAY_RF => [HardCatch, LongOutCall],
            _ => [Catch, OutCall],
        };
}
