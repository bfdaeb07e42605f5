using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>
/// The pitches before a ball is decided. They are thought up when one knows what became of it, so that nobody bunts with two strikes.
/// </summary>
public sealed partial class Simulator
{
    static readonly eOutTypeCode[] Strikes = [eOutTypeCode.SWING_STRIKE, eOutTypeCode.CALLED_STRIKE];
    static readonly eOutTypeCode[] Fouls = [eOutTypeCode.FOUL_FLY_FB, eOutTypeCode.FOUL_FLY_TB];

    /// <summary>A series of their own: what is told about a match must not change its result.</summary>
    Dice _colour;

    /// <summary>Gives the plays of a turn at bat their counts.</summary>
    /// <param name="turn">Index of its first play.</param>
    /// <param name="lead">Of the batting side, before it.</param>
    void TellPitches(int turn, int lead)
    {
        var plays = _game.Plays;
        var steal = plays.FindIndex(turn, play => play.Kind == PlayKind.Steal);
        var end = plays.FindIndex(turn, play => play.Kind is PlayKind.Hit or PlayKind.Out);
        var (balls, strikes) = end < 0 ? (1, 1) : DrawCount(plays[end]);
        if (steal >= 0)
        {
            // He runs with a pitch, and that one counts. With three balls he would rather wait for the fourth.
            if (balls + strikes == 0)
                strikes = 1;
            var isBall = balls == 3 || balls > 0 && (strikes == 0 || _colour.Chance(.5));
            plays[steal] = With(plays[steal], isBall ? balls - 1 : balls, isBall ? strikes : strikes - 1);
        }
        if (end < 0)
            return;
        plays[end] = With(plays[end], balls, strikes);
        if (steal < 0 && IsTense(plays[end], lead))
            plays.Insert(end, DrawPitch(plays[end]));
    }

    /// <summary>One at which a batter would have played so.</summary>
    (int Balls, int Strikes) DrawCount(in Play end)
    {
        if (end.OutType is >= (int)eOutTypeCode.SAC_P and <= (int)eOutTypeCode.SAC_SS)
            return (_colour.Weighted([4, 4, 2]), _colour.Weighted([3, 2]));
        var balls = end.HitType == (int)eHitTypeCode.BB ? 3 : _colour.Weighted([4, 4, 3, 1.5]);
        if (end.Kind == PlayKind.Out && end.OutType <= (int)eOutTypeCode.CALLED_STRIKE)
            return (balls, 2);
        // Nobody swings at 3-0; were a walk the only end there, the count alone would tell it.
        return (balls, _colour.Weighted(balls == 3 ? [0, 4, 3] : [3, 3, 4]));
    }

    /// <summary>A single pitch is told for the tension: it leaves two strikes, and the next one may decide something.</summary>
    bool IsTense(in Play end, int lead) =>
        end.Strikes == 2 && !Quick && (end.Balls == 3 || (end.Bases & 6) != 0 || end.Inning > 6 && Math.Abs(lead) < 2);

    /// <summary>The pitch before that play, with the count before it.</summary>
    Play DrawPitch(in Play end)
    {
        var pitch = end with { Kind = PlayKind.Pitch, Player = -1, HitType = -1, OutType = -1, Special = false };
        switch (_colour.Weighted([4, 2, 2, end.Balls]))
        {
            case 0:
                return With(pitch, end.Balls, 1) with { OutType = (sbyte)_colour.Pick(Strikes) };
            case 1:
                return With(pitch, end.Balls, 1) with { OutType = (sbyte)_colour.Pick(Fouls) };
            case 2:
                // With two strikes a foul changes nothing.
                return pitch with { OutType = (sbyte)_colour.Pick(Fouls) };
            default:
                return With(pitch, end.Balls - 1, 2) with { Special = true };
        }
    }

    static Play With(in Play play, int balls, int strikes) => play with { Balls = (sbyte)balls, Strikes = (sbyte)strikes };
}
