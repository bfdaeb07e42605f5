/*
 * Replays a match one event at a time and keeps what words and sounds are chosen by: score,
 * pitchers, batting orders, tallies of the half inning and the day of each man. Now is the play to
 * be told, and the state is the one before it; some properties also look at the play after it. Go
 * books Now into the state and moves on, so callers read first and call Go afterwards. There is no
 * way back, and Now and Go must not be used once the last play has been passed.
 */
using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>Goes through a match play by play, and knows before each what everybody in the stands knows: score, men, their day.</summary>
public sealed class MatchStory(PlayedMatch match)
{
    /// <summary>A man's match so far.</summary>
    public sealed class Day
    {
        /// <summary>
        /// Turns, AtBats, Hits and HomeRuns are counted for him as a batter, StrikeOuts and
        /// RunsAllowed as a pitcher; a batter's own strikeouts aren't kept. While Turns is 0, Last
        /// holds no turn.
        /// </summary>
        public int Turns, AtBats, Hits, HomeRuns, StrikeOuts, RunsAllowed;
        /// <summary>His last turn at bat.</summary>
        public Play Last;
    }

    /// <summary>
    /// The slot of the man at each place of the order, away first, then home. Slots 0 to 8 begin,
    /// and a pinch hitter's slot replaces that of the man he bats for.
    /// </summary>
    readonly int[][] _batting = [[0, 1, 2, 3, 4, 5, 6, 7, 8], [0, 1, 2, 3, 4, 5, 6, 7, 8]];
    readonly int[] _pitchers = [match.Game.AwaySheet.StartingPitcher, match.Game.HomeSheet.StartingPitcher], _runs = new int[2];
    /// <summary>
    /// The side belongs to the key because both teams number their slots alike.
    /// </summary>
    readonly Dictionary<(int Side, int Slot), Day> _days = [];
    int _at;

    public PlayedMatch Match => match;
    public Play Now => match.Game.Plays[_at];
    /// <summary>What the ball became, until the next event has told it.</summary>
    public Play? News { get; private set; }

    /// <summary>Of this half inning.</summary>
    public int Batters { get; private set; }
    public int StrikeOuts { get; private set; }
    public int HalfRuns { get; private set; }
    public int PinchHitters { get; private set; }
    public bool AnybodyReached { get; private set; }

    /// <summary>0 is the away side.</summary>
    public int Batting => Now.Bottom ? 1 : 0;
    public int Fielding => 1 - Batting;
    /// <summary>
    /// Seen from the side at bat, so negative when it is behind. On a Runs play the new runs aren't
    /// in yet: one behind with two coming in is -1 now and +1 after Go.
    /// </summary>
    public int Lead => _runs[Batting] - _runs[Fielding];
    public int Runs(int side) => _runs[side];
    public int Pitcher => _pitchers[Fielding];

    /// <summary>Runs that the ball brings in stand in the next event.</summary>
    public int RunsToCome => Following is { Kind: PlayKind.Runs, Runs: var runs } ? runs : 0;
    /// <summary>The count begins before the next event.</summary>
    public bool IsPitchToCome => Following is { Balls: > 0 } or { Strikes: > 0 };
    /// <summary>The next event takes him off the mound.</summary>
    public bool IsPitcherToGo => Following?.Kind == PlayKind.PitcherChange;
    /// <summary>These runs end the match.</summary>
    public bool IsWalkOff => Now.Kind == PlayKind.Runs && Following?.Kind == PlayKind.GameEnd;
    /// <summary>
    /// Null at the last play, which makes the properties built on it answer 0 or false there.
    /// </summary>
    Play? Following => _at + 1 < match.Game.Plays.Count ? match.Game.Plays[_at + 1] : null;

    public Side Side(int side) => side == 0 ? match.Game.Away : match.Game.Home;
    public string TeamName(int side) => side == 0 ? match.Away.Name : match.Home.Name;
    public string Name(int side, int slot) => Side(side).Players[slot].Master.Person.Family;
    /// <summary>
    /// A man not yet seen gets an empty day on the first question. The object handed out is the
    /// live one and goes on changing with Go.
    /// </summary>
    public Day DayOf(int side, int slot) => _days.TryGetValue((side, slot), out var day) ? day : _days[(side, slot)] = new();
    /// <summary>
    /// The figures from before this match, without today's; a card unknown there gets empty ones.
    /// </summary>
    public Figures SeasonOf(int side, int slot) =>
        match.Before.GetValueOrDefault(Side(side).Lineup.Cards[slot].UniqueId) ?? new Figures();

    public int BatterAt(int order) => _batting[Batting][order];
    /// <summary>Or may come from the bench to do so.</summary>
    public bool IsBatting(string name) => Enumerable.Range(0, Lineup.Starters).Any(slot => Name(Batting, slot) == name);
    /// <summary>
    /// The pitcher is kept apart in _pitchers. For the others the index in Order.Positions is also
    /// the place in the batting order, so a pinch hitter is taken to field for the man he replaced.
    /// A position missing there gives -1, which can't be used as an index.
    /// </summary>
    public int FielderAt(ePositionCode position) => position == ePositionCode.P ? Pitcher
        : _batting[Fielding][Array.IndexOf(Side(Fielding).Order.Positions, position)];

    /// <summary>On to the next play.</summary>
    public void Go()
    {
        var play = Now;
        switch (play.Kind)
        {
            case PlayKind.PitcherStart:
                _pitchers[Fielding] = play.Player;
                break;
            case PlayKind.PitcherChange:
                // Until this line runs, Pitcher is still the man who leaves, so both can be named
                // while Now is the change.
                _pitchers[Fielding] = play.Substitute;
                break;
            case PlayKind.PinchHitter:
                _batting[Batting][play.Order] = play.Substitute;
                PinchHitters++;
                News = null;
                break;
            case PlayKind.Runs:
                _runs[Batting] += play.Runs;
                HalfRuns += play.Runs;
                // Charged to the man on the mound at this moment, whoever let the runners on.
                DayOf(Fielding, Pitcher).RunsAllowed += play.Runs;
                News = null;
                break;
            // The tallies are cleared on leaving the Change play, so the finished half inning can
            // still be summed up while Now stands on it.
            case PlayKind.Change:
                (Batters, StrikeOuts, HalfRuns, PinchHitters, AnybodyReached, News) = (0, 0, 0, 0, false, null);
                break;
            case PlayKind.BatterStart or PlayKind.BatterNext:
                News = null;
                break;
            case PlayKind.Steal:
                News = play;
                break;
            case PlayKind.Hit or PlayKind.Out:
                // News outlives this step, so that a Runs play right after it can still tell what
                // brought the runs in.
                News = play;
                Count(play);
                break;
        }
        _at++;
    }

    void Count(in Play play)
    {
        var (hit, isOut) = ((eHitTypeCode)play.HitType, play.Kind == PlayKind.Out);
        var day = DayOf(Batting, play.Player);
        day.Turns++;
        day.Last = play;
        Batters++;
        AnybodyReached |= !isOut;
        // An out is an at-bat unless its type is SAC_P or above. Otherwise an error counts as an
        // at-bat without a hit, while a walk counts only as a turn.
        if (isOut ? play.OutType < (int)eOutTypeCode.SAC_P : hit < eHitTypeCode.BB)
            day.AtBats++;
        // Outs come through here as well, so their HitType has to lie outside this range.
        if (hit is > eHitTypeCode.ERR_RF and < eHitTypeCode.BB)
            day.Hits++;
        if (hit is >= eHitTypeCode.HR_LF and <= eHitTypeCode.HR_RF)
            day.HomeRuns++;
        if (isOut && play.OutType <= (int)eOutTypeCode.CALLED_STRIKE)
        {
            DayOf(Fielding, Pitcher).StrikeOuts++;
            StrikeOuts++;
        }
    }
}
