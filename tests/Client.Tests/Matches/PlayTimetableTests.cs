/*
 * Compares the timetable computed for a play with the events on either side of it. For each event
 * of many practice matches the loop asks PlayTimetable for its times and passes them to the checks
 * on runners, fielders, ball and batter. An event without a timetable is tested only for the side
 * on which the batter stands. The text called story goes along into the checks made by Check, so
 * that a failure tells which play it was. A second class tests the landing points of the ball
 * orbits and needs no game for it.
 */
using System.Numerics;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Client.Tests.Home;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Matches;

/// <summary>What the field shows of a play, for every play of many matches.</summary>
public sealed class PlayTimetableTests : OwnTime
{
    /// <summary>
    /// The distance that counts as one base when Progress turns ground covered into bases.
    /// </summary>
    const float BaseToBase = 27.4f;

    public PlayTimetableTests() : base(TimeSpan.FromMinutes(60))
    {
    }

    [Fact]
    public void Every_play_can_be_seen_as_the_record_tells_it()
    {
        // A series has three rounds, so 36 matches make 12 series.
        for (var series = 0; series < MatchViewerTests.Matches / 3; series++)
        {
            _game.PlayPractice();
            for (var round = eRoundCode.ROUND_1; round <= eRoundCode.ROUND_3; round++)
            {
                PracticeMatchDataModel.FeedbackMatchDataModel(round);
                var replay = MatchReplay.OfStore();
                // The last event is left out because Check also reads the one after the index.
                for (var i = 0; i < replay.LastIndex; i++)
                {
                    var times = PlayTimetable.Of(replay, i);
                    TheBatterStandsOnHisSide(replay, i, times);
                    if (times is not null)
                        Check(replay, i, times);
                }
            }
        }
    }

    static void Check(MatchReplay replay, int index, PlayTimetable times)
    {
        var (played, next) = (replay.Events[index], replay.Events[index + 1]);
        var story = $"{played.EventId} {played.HitTypeCode} {played.OutTypeCode}, {played.OutCount} out: "
            + $"{played.RunnerMask} to {next.RunnerMask}, {string.Join(' ', times.Runners.Select(runner => runner.Run))}";
        RunnersArrive(replay, index, times, story);
        NobodyOvertakes(times.Runners, story);
        TheBallIsCaught(played, times, story);
        NobodyWatchesADeepOne(played, times, story);
        WhoeverMustGoRunsWithAFullCount(played, times, story);
        // For doubles and triples the result may not be stamped before the batter, the runner who
        // starts from 0, has arrived. The range relies on these codes being neighbours in the
        // enum.
        if (played.HitTypeCode is >= eHitTypeCode.DOUBLE_LF and <= eHitTypeCode.TRIPLE_RF)
            Assert.True(times.Stamped >= times.Runners.Single(runner => runner.Run.From == 0).Arrives, story);
        // A thief's are heard with his band, and nobody calls or cheers when a batter is hit.
        if (played.EventId != eGameEventId.StolenBases && played.HitTypeCode != eHitTypeCode.HBP)
            Assert.True(played.SeIdArray.Length == times.Sounds.Length, $"{played.SeIdArray.Length} sounds: {story}");
        // The order is contact, decision, stamp; the stamp may come up to 0.05 before the
        // decision.
        Assert.True(times.Stamped >= times.Decided - 0.05f && times.Decided >= PlayTimetable.Contact, story);
    }

    /// <summary>Where the next event finds them, with the runs that it tells.</summary>
    static void RunnersArrive(MatchReplay replay, int index, PlayTimetable times, string story)
    {
        var (played, next) = (replay.Events[index], replay.Events[index + 1]);
        var safe = times.Runners.Where(runner => !runner.Run.IsOut).ToList();
        // A commentary event may carry an orbit too, but it is not a ball put in play.
        var isBatted = times.Orbit is not null && played.EventId != eGameEventId.Commentary;
        // When a batted ball ends the half inning, the next event shows an empty field and cannot
        // say where anybody stood. Whoever is not out must then have run exactly one base.
        if (next.EventId is eGameEventId.Change or eGameEventId.PlayballEnd && isBatted)
            Assert.All(safe, runner => Assert.True(runner.Run.To == runner.Run.From + 1, story));
        else
        {
            Assert.True(safe.Count(runner => runner.Run.To == BaseRunning.Home) == next.AddScore, story);
            // The board is clear, and whoever was not put out waits on his base.
            var isOver = next.EventId is eGameEventId.Change or eGameEventId.PlayballEnd;
            // Bit 0 stands for first base, bit 1 for second and bit 2 for third. After a steal
            // that ends the inning the man from first is not waiting anywhere, so 6 drops his bit:
            // runners on first and third, mask 5, leave 4. Otherwise 7 keeps all three.
            var waiting = !isOver ? next.RunnerMask
                : played.RunnerMask & (played.EventId == eGameEventId.StolenBases ? 6 : 7);
            Assert.True(!isOver || next.RunnerMask == 0, story);
            // The subtraction binds before the shift, so bases 1, 2 and 3 give 1, 2 and 4. Men on
            // second and third add up to 6.
            Assert.True(safe.Where(runner => runner.Run.To < BaseRunning.Home).Sum(runner => 1 << runner.Run.To - 1) == waiting, story);
        }
        // A winning run brings the whole team.
        if (PlayTimetable.Of(replay, index + 1) is not null
            || next.EventId == eGameEventId.ScoreGet && replay.Events[index + 2].EventId == eGameEventId.PlayballEnd)
            return;
        // The next event must find its figures where this play left the safe runners, to within
        // 0.1, or they would leap from one event to the next.
        var found = new FieldScene(replay, index + 1, null).Figures;
        Assert.All(safe, runner => Assert.True(found.Any(figure => Vector2.Distance(figure.Way.Start, runner.Way.End) < 0.1f), story));
    }

    /// <summary>
    /// The list must begin with the runner who is furthest ahead, as each is compared with the one
    /// before him. The first four seconds are sampled every 0.1. A leading runner who is put out
    /// stops counting once he has arrived, since the man behind may then pass that spot.
    /// </summary>
    static void NobodyOvertakes(IReadOnlyList<Runner> runners, string story)
    {
        for (var time = 0f; time < 4; time += 0.1f)
            for (var i = 1; i < runners.Count; i++)
                if (!runners[i - 1].Run.IsOut || time < runners[i - 1].Arrives)
                    Assert.True(Progress(runners[i - 1], time) > Progress(runners[i], time), $"at {time:F2}: {story}");
    }

    /// <summary>In bases from home plate.</summary>
    static float Progress(Runner runner, float time)
    {
        // A runner who returns to his base is measured by his straight distance from the start:
        // 13.7 away from first is 1.5.
        var (from, to) = (runner.Run.From, runner.Run.To);
        if (from == to)
            return from + Vector2.Distance(runner.Way.Start, runner.Way.At(time)) / BaseToBase;
        // A way longer than the plain distance is shared evenly among its bases: from first to
        // third over 60, each 30 count as one. A shorter way is still divided by BaseToBase, so a
        // man with a lead does not seem to gain a whole base. After reaching home the seconds are
        // added, which keeps him ahead of the next man to score.
        return from + Travelled(Math.Min(time, runner.Arrives)) / Math.Max(BaseToBase, Travelled(runner.Arrives) / (to - from))
            + (to == BaseRunning.Home ? Math.Max(0, time - runner.Arrives) : 0);

        // Runners may take curved ways, so the length is summed from 100 short straight pieces.
        float Travelled(float until) => Enumerable.Range(0, 100)
            .Sum(i => Vector2.Distance(runner.Way.At(until * i / 100), runner.Way.At(until * (i + 1) / 100)));
    }

    /// <summary>By the fielder whom the record names, and each throw by somebody who is there.</summary>
    static void TheBallIsCaught(MatchDetailEventResponseEntity played, PlayTimetable times, string story)
    {
        // Throws to positions up to C in the enum's order are not checked. Any other catcher must
        // stand exactly on the throw's target when it arrives.
        foreach (var thrown in times.Throws.Where(thrown => thrown.Catcher > ePositionCode.C))
            Assert.True(times.Fielders[thrown.Catcher].At(thrown.Arrives) == thrown.To, $"{thrown}: {story}");
        if (times.Orbit is not { } orbit || played.EventId == eGameEventId.Commentary)
            return;
        // A negative code means that the event has no result of that kind, so the hit is used if
        // there is one and the out otherwise. Both names end with the fielder's position, as HR_LF
        // does.
        var code = played.HitTypeCode >= 0 ? $"{played.HitTypeCode}" : $"{played.OutTypeCode}";
        Assert.EndsWith($"_{times.Fielder}", code);
        // A home run is not fielded where it lands. For other balls the fielder must be exactly at
        // the landing point, with the orbit's Z as the field's second coordinate.
        if (!code.StartsWith("HR_"))
            Assert.True(times.Fielders[times.Fielder].At(times.Fielded) == new Vector2(orbit.LandingPoint.X, orbit.LandingPoint.Z), story);
        if (played.OutTypeCode >= 0)
            Assert.True(times.Decided >= times.Fielded, $"decided at {times.Decided}, caught at {times.Fielded}: {story}");
    }

    /// <summary>The man on third goes, or the ball was short.</summary>
    static void NobodyWatchesADeepOne(MatchDetailEventResponseEntity played, PlayTimetable times, string story)
    {
        // Only outs that reach an outfielder with fewer than two out matter; LF and the positions
        // after it count as the outfield.
        if (played.EventId != eGameEventId.BatterOut || times.Fielder < ePositionCode.LF || played.OutCount == 2)
            return;
        // A fly of 95 must bring him home and one of 60 must keep him on third. One of 80 fails
        // either way, so no such depth may occur with a man on third.
        foreach (var runner in times.Runners.Where(runner => runner.Run.From == 3))
            Assert.True(runner.Run.To == BaseRunning.Home ? times.Orbit!.LandingPoint.Z > 90 : times.Orbit!.LandingPoint.Z < 70,
                $"{times.Orbit}: {story}");
    }

    /// <summary>With two out he loses nothing. A man on third with first base free stays.</summary>
    static void WhoeverMustGoRunsWithAFullCount(MatchDetailEventResponseEntity played, PlayTimetable times, string story)
    {
        // Three balls, two strikes, two out and a man on first, whose bit is 1, are all needed.
        var goes = played is { OutCount: 2, BallCount: 3, StrikeCount: 2 } && (played.RunnerMask & 1) != 0;
        // A mask of 4 is a man on third alone. There goes is false at any count, so he must still
        // be standing 0.1 before contact. Steals and squeezes are left out because their runners
        // start on their own account.
        foreach (var runner in times.Runners.Where(runner => runner.Run.From is 1 || runner.Run.From == 3 && played.RunnerMask == 4))
            if (played.EventId != eGameEventId.StolenBases && !played.IsSqueeze)
                Assert.True(runner.Way.IsMoving(PlayTimetable.Contact - 0.1f) == goes, story);
    }

    static void TheBatterStandsOnHisSide(MatchReplay replay, int index, PlayTimetable? times)
    {
        if (new FieldScene(replay, index, times).Figures.FirstOrDefault(figure => figure.HasBat) is not { } figure)
            return;
        // With a timetable the batter is the one from before the event, seen where his way starts.
        // Without one, the event may itself have brought him, so the stage after it and the end of
        // his way are used. The away team bats in the top half.
        var (stage, half) = (times is null ? replay.StageAfter(index) : replay.StageBefore(index), replay.Events[index].HalfInningCode);
        var (batter, pitcher) = half == eHalfInningCode.TOP ? (stage.Away!, stage.Home!) : (stage.Home!, stage.Away!);
        var isLeft = (times is null ? figure.Way.End : figure.Way.Start).X > 0;
        // A batter who hits from both sides takes the one opposite the pitcher's throwing hand, so
        // against a right-hander he stands on the left.
        Assert.Equal(CardOf(batter).HitHandedTypeCode switch
        {
            eHandedTypeCode.BOTH => CardOf(pitcher).PitchHandedTypeCode == eHandedTypeCode.RIGHT,
            var hand => hand == eHandedTypeCode.LEFT,
        }, isLeft);

        PlayerResponseEntity CardOf(StagePlayer player) =>
            MasterDataModelUtility.GetPlayerMasterById(replay.GetTeamPlayerEntity(player.TeamId, player.Player)!.PlayerId);
    }
}

public sealed class BallOrbitMasterTests
{
    [Fact]
    public void Foul_flies_come_down_outside_the_lines_and_all_others_inside()
    {
        // Codes that have no orbit are passed over; for the rest the name alone decides on which
        // side of the line the ball must land.
        foreach (var code in Enum.GetValues<eOutTypeCode>())
            if (BallOrbitMaster.GetOutBallOrbitData(code) is { } orbit)
                Assert.True(IsFoul(orbit) == $"{code}".StartsWith("FOUL_FLY"), $"{code}: {orbit}");
        foreach (var code in Enum.GetValues<eHitTypeCode>())
            if (BallOrbitMaster.GetHitBallOrbitData(code) is { } orbit)
                Assert.False(IsFoul(orbit), $"{code}: {orbit}");

        // The foul lines are the diagonals from home plate at the origin. A landing at X -50, Z 40
        // is foul, and one at X 40, Z 50 is fair.
        static bool IsFoul(BallOrbitData orbit) => Math.Abs(orbit.LandingPoint.X) > orbit.LandingPoint.Z;
    }
}
