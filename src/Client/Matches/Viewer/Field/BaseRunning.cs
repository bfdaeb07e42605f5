using System.Numerics;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>Where a runner begins and where the play brings him: 0 is the batter, 4 is home.</summary>
public readonly record struct Run(int From, int To, bool IsOut);

/// <summary>Tells from the bases before and after a play who ran where: the record only knows which are taken.</summary>
public static class BaseRunning
{
    public const int Home = 4;

    static readonly Vector2[] Bases = [new(0, 0), new(19.4f, 19.4f), new(0, 38.8f), new(-19.4f, 19.4f), new(0, 0)];

    /// <summary>In metres from home plate: x towards first base, y to centre field.</summary>
    public static Vector2 PlaceOf(int number) => Bases[number];

    /// <summary>All who run during this event, those in front first.</summary>
    public static List<Run> Of(MatchReplay replay, int index)
    {
        var played = replay.Events[index];
        if (index >= replay.LastIndex)
            return [];
        if (IsThirdOutInPlay(played))
            return RunWithTheHit(played);
        var batter = MatchReplay.ConvertEvent(played) switch
        {
            eGameEventId.Hit => played.HitTypeCode switch
            {
                >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF => Home,
                >= eHitTypeCode.TRIPLE_LF and <= eHitTypeCode.TRIPLE_RF => 3,
                >= eHitTypeCode.DOUBLE_LF and <= eHitTypeCode.DOUBLE_RF => 2,
                _ => 1,
            },
            eGameEventId.BaseOnBalls or eGameEventId.HitByPitch or eGameEventId.PlayingError => 1,
            _ => 0,
        };
        // Runs are told by events of their own, before the next batter comes.
        var runs = replay.Events.Skip(index).TakeWhile((next, i) => i == 0 || next.EventId == eGameEventId.ScoreGet)
            .Sum(next => next.AddScore);
        var runners = Taken(played.RunnerMask);
        var after = Taken(BasesAfter(replay, index));
        // A winning run ends the match with everybody on his way: then the last of them may not have come as far as his hit.
        if (batter is > 0 and < Home && after.Count > 0)
            batter = Math.Min(batter, after[^1]);
        after.Remove(batter);
        var gone = Math.Max(0, runners.Count - after.Count);
        var scored = Math.Min(gone, runs - (batter == Home ? 1 : 0));
        var ways = new List<Run>();
        for (var i = 0; i < runners.Count; i++)
        {
            var from = runners[i];
            // Those in front come home; whoever is caught was the last.
            ways.Add(i < scored ? new(from, Home, false)
                : i - scored < after.Count && after[i - scored] >= from ? new(from, after[i - scored], false)
                : new(from, from + 1, true));
        }
        if (batter > 0)
            ways.Add(new(0, batter, false));
        else if (played.EventId is eGameEventId.BatterOut or eGameEventId.Sacrifice && played.OutTypeCode > eOutTypeCode.CALLED_STRIKE)
            ways.Add(new(0, 1, true));
        return ways;
    }

    /// <summary>A third out clears the board, but those who were not put out still stand on their bases.</summary>
    static int BasesAfter(MatchReplay replay, int index)
    {
        var (played, next) = (replay.Events[index], replay.Events[index + 1]);
        if (next.EventId is not (eGameEventId.Change or eGameEventId.PlayballEnd))
            return next.RunnerMask;
        // Only the last runner steals.
        return played.EventId == eGameEventId.StolenBases ? played.RunnerMask & played.RunnerMask - 1 : played.RunnerMask;
    }

    static bool IsThirdOutInPlay(MatchDetailEventResponseEntity played) =>
        played is { EventId: eGameEventId.BatterOut or eGameEventId.Sacrifice, OutTypeCode: > eOutTypeCode.CALLED_STRIKE }
            && played.OutCount + (IsDoublePlay(played) ? 2 : 1) >= 3;

    static bool IsDoublePlay(MatchDetailEventResponseEntity played) =>
        played.OutTypeCode is >= eOutTypeCode.DOBULE_PLAY_P and <= eOutTypeCode.DOBULE_PLAY_RF;

    /// <summary>Nobody waits for a third out.</summary>
    static List<Run> RunWithTheHit(MatchDetailEventResponseEntity played)
    {
        var runners = Taken(played.RunnerMask);
        return [.. runners.Select(from => new Run(from, from + 1, IsDoublePlay(played) && from == runners[^1])), new(0, 1, true)];
    }

    static List<int> Taken(int mask) => [.. new[] { 3, 2, 1 }.Where(number => (mask & 1 << number - 1) != 0)];
}
