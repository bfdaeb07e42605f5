/*
 * Plays simulated matches and checks what is told about them: the comments, the sounds and the
 * count of balls and strikes. Play makes a match from its number, and Told has MatchRecords write
 * the events, where the event at an index belongs to the play at the same index. As the matches
 * follow from fixed seeds, a failure comes back in the next run.
 */
using Kiv.LocalServer.Features.Matches;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class CommentaryTests
{
    const int Games = 300;

    /// <summary>
    /// Must stay above Sides, since static fields are set in the order of the text and Sides reads
    /// World.
    /// </summary>
    static readonly GameWorld World = new();
    static readonly Side[] Sides = [.. World.Rivals.Select(r => new Side(World, r.Lineup))];

    /// <summary>Outcomes of one and the same ball; the last group ends in the catcher's mitt.</summary>
    static readonly Play[][] SameBall =
    [
        .. Enumerable.Range(0, 6).Select(field => new[]
        {
            Out(eOutTypeCode.GROUND_P, field), Out(eOutTypeCode.DOBULE_PLAY_P, field), Hit(eHitTypeCode.HIT_P, field), Hit(eHitTypeCode.ERR_P, field),
        }),
        .. Enumerable.Range(0, 3).Select(field => new[]
        {
            Out(eOutTypeCode.FLY_LF, field), Out(eOutTypeCode.SF_LF, field), Hit(eHitTypeCode.ERR_LF, field), Hit(eHitTypeCode.DOUBLE_LF, field),
            Hit(eHitTypeCode.TRIPLE_LF, field), Hit(eHitTypeCode.HR_LF, field),
        }),
        .. Enumerable.Range(0, 3).Select(field => new[] { Out(eOutTypeCode.LINER_LF, field), Hit(eHitTypeCode.HIT_LF, field) }),
        [Out(eOutTypeCode.SWING_STRIKE, 0), Out(eOutTypeCode.CALLED_STRIKE, 0), Hit(eHitTypeCode.BB, 0)],
    ];

    /// <summary>
    /// Counts on from the value for the first field, so the values of neighbouring fields have to
    /// follow each other: FLY_LF plus 2 is FLY_RF. The type that does not apply is -1, which IsSame
    /// compares, too.
    /// </summary>
    static Play Out(eOutTypeCode first, int field) => new() { Kind = PlayKind.Out, OutType = (sbyte)((int)first + field), HitType = -1 };
    static Play Hit(eHitTypeCode first, int field) => new() { Kind = PlayKind.Hit, HitType = (sbyte)((int)first + field), OutType = -1 };

    /// <summary>
    /// The same number gives the same match. The order in which the dice are used is part of that:
    /// another draw in between would change the matches of all tests here.
    /// </summary>
    static PlayedMatch Play(int number, string homeName = "ホーム", string awayName = "ビジター")
    {
        var dice = new Dice(Dice.Seed(number, 7));
        var game = Simulator.Play(dice.Pick(Sides), dice.Pick(Sides), number % 3, dice.Next());
        TeamFace Face(int id, string name) => new(id, name, "", 1, 0, eLeagueRankCode.GOLD, -1, "", eClubRoleTypeCode.INVALID);
        return new(eMatchTypeCode.REGULAR, game, Face(1, homeName), Face(2, awayName)) { MatchId = number };
    }

    /// <summary>
    /// Writes the events anew at each call, so a play that was changed in the match shows up in the
    /// result.
    /// </summary>
    static List<MatchDetailEventResponseEntity> Told(PlayedMatch match) => MatchRecords.Write(match, 1).matchDetailEventList;

    [Fact]
    public void Words_and_bat_tell_nothing_that_the_field_has_not_shown()
    {
        var dice = new Dice(8);
        for (var number = 0; number < Games; number++)
        {
            var match = Play(number);
            var (plays, told) = (match.Game.Plays, Told(match));
            for (var tries = 0; tries < 8; tries++)
            {
                var i = dice.Below(plays.Count);
                var play = plays[i];
                // Where a man on third stayed, the ball was another one.
                if (IsShort(play) || Array.Find(SameBall, ball => ball.Any(other => IsSame(other, play))) is not { } outcomes)
                    continue;
                var other = dice.Pick(outcomes);
                // Only the outcome is exchanged. Bases, outs and count stay, so any difference in
                // the words must come from the outcome.
                plays[i] = play with { Kind = other.Kind, HitType = other.HitType, OutType = other.OutType };
                // With a man on third and fewer than two outs, a caught fly becomes the sacrifice
                // fly to the same field, FLY_LF turning into SF_LF.
                if (IsShort(plays[i]))
                    plays[i] = plays[i] with { OutType = (sbyte)(other.OutType + (eOutTypeCode.SF_LF - eOutTypeCode.FLY_LF)) };
                var instead = Told(match)[i];
                // Put back before the checks, as later tries compare with the events told of the
                // unchanged match.
                plays[i] = play;
                Assert.Equal(told[i].commentMessage, instead.commentMessage);
                // Only the first sound must not give the outcome away; those after it may.
                Assert.Equal(told[i].seIdList[0], instead.seIdList[0]);
            }
        }

        // Bases holds one bit for each base, third base being 4, so values from 4 to 7 mean a man
        // on third.
        static bool IsShort(Play play) =>
            play is { Outs: < 2, Bases: >= 4, OutType: >= (int)eOutTypeCode.FLY_LF and <= (int)eOutTypeCode.FLY_RF };
        static bool IsSame(Play one, Play other) => (one.Kind, one.HitType, one.OutType) == (other.Kind, other.HitType, other.OutType);
    }

    [Fact]
    public void Every_line_fits_and_none_is_heard_again_soon()
    {
        for (var number = 0; number < Games; number++)
        {
            // Both names have twelve characters, to see whether lines still fit with long names in
            // them.
            var told = Told(Play(number, "十二文字の長い球団名です", "三毛猫サンダーバーズ倶楽"));
            var heard = new Queue<string>();
            foreach (var line in told.SelectMany(one => one.commentMessage.Split('\n')))
            {
                Assert.InRange(Commentary.WidthOf(line), 1, Commentary.Width);
                // The queue holds the last eight lines of this match, so a line may return once
                // eight others have been heard. A comment of two lines counts as two.
                Assert.DoesNotContain(line, heard);
                heard.Enqueue(line);
                if (heard.Count > 8)
                    heard.Dequeue();
            }
        }
    }

    /// <summary>Words that hold only in some situations: bases and outs before the play, the batting side's lead.</summary>
    static readonly (string Word, Func<Play, int, bool> Holds)[] Claims =
    [
        ("振りかぶ", (play, _) => play.Bases == 0), ("走者なし", (play, _) => play.Bases == 0), ("満塁の", (play, _) => play.Bases == 7),
        ("浅い", (play, _) => play.Bases > 3), ("無死", (play, _) => play.Outs == 0), ("一死", (play, _) => play.Outs == 1),
        ("二死", (play, _) => play.Outs == 2), ("追う打線", (_, lead) => lead < 0), ("リードの打線", (_, lead) => lead > 0),
        ("勝ち越しの", (_, lead) => lead == 0), ("追加点の", (_, lead) => lead > 0), ("一発出れば同点", (_, lead) => lead < 0),
        ("一打サヨナラ", (play, lead) => play is { Inning: 8, Bottom: true } && lead == 0), ("最後の切り札", (_, lead) => lead <= 0),
        ("一打逆転", (play, lead) => lead == -1 && play.Bases > 5), ("一打同点", (play, lead) => lead < -1 || play.Bases < 6),
        ("ピンチを", (_, lead) => Math.Abs(lead) < 5), ("火消し", (_, lead) => Math.Abs(lead) < 5), ("反撃は", (_, lead) => lead > -5),
    ];

    [Fact]
    public void The_announcer_says_only_what_is_true()
    {
        for (var number = 0; number < Games; number++)
        {
            var match = Play(number);
            var (told, runs) = (Told(match), new int[2]);
            for (var i = 0; i < told.Count; i++)
            {
                var play = match.Game.Plays[i];
                var (batting, text) = (play.Bottom ? 1 : 0, told[i].commentMessage + told[i].extraMessage);
                // The claims are about the moment before the play, so the lead is taken from the
                // runs so far. At 2 to 3 the batting side has a lead of -1, and 追う打線 is true.
                foreach (var (word, holds) in Claims)
                    if (text.Contains(word))
                        Assert.True(holds(play, runs[batting] - runs[1 - batting]), $"{text}: {play.Outs} out, bases {play.Bases}");
                // Has to come after the check, or the play's own runs would already count.
                runs[batting] += play.Runs;
            }
        }
    }

    [Fact]
    public void The_count_is_one_at_which_a_batter_plays_so()
    {
        for (var number = 0; number < Games; number++)
            foreach (var play in Play(number).Game.Plays)
            {
                // The count is the one before the last pitch: nobody bunts with two strikes or
                // three balls, a strikeout needs two strikes and a walk three balls.
                var isBunt = play.OutType is >= (int)eOutTypeCode.SAC_P and <= (int)eOutTypeCode.SAC_SS;
                Assert.False(isBunt && (play.Strikes == 2 || play.Balls == 3));
                Assert.False(play is { Balls: 3, Strikes: 0 });
                Assert.False(play.Kind == PlayKind.Out && play.OutType <= (int)eOutTypeCode.CALLED_STRIKE && play.Strikes != 2);
                Assert.False(play.HitType == (int)eHitTypeCode.BB && play.Balls != 3);
            }
    }

    [Fact]
    public void Told_pitches_lead_to_the_count_that_follows()
    {
        for (var number = 0; number < Games; number++)
        {
            var plays = Play(number).Game.Plays;
            for (var i = 0; i < plays.Count; i++)
            {
                if (plays[i].Kind != PlayKind.Pitch)
                    continue;
                // A told pitch never ends a match; reading the next play relies on that.
                var (pitch, next) = (plays[i], plays[i + 1]);
                var isBall = pitch.OutType < 0;
                // A negative OutType marks a ball. From one ball and two strikes it leads to 2 and
                // 2; a strike at 1 and 1 leads to 1 and 2. A foul at two strikes leaves the count
                // as it is, so the next play has two strikes in each case.
                Assert.Equal((pitch.Balls + (isBall ? 1 : 0), 2), (next.Balls, next.Strikes));
                Assert.True(isBall ? pitch.Strikes == 2 : pitch.Strikes == 1 || pitch.OutType >= (int)eOutTypeCode.FOUL_FLY_P);
            }
        }
    }
}
