/*
 * Judges the match simulator in three ways: by sums and winning rates over thousands of games, by
 * single records followed play by play, and by what is kept, counted or rewritten afterwards. The
 * sides come from one shared array, so a test that needs another lineup builds a new Side from a
 * copy. Simulator.Play gets its chance from a seed, and the seeds here are fixed, which makes a
 * failure repeatable. Replay, at the end, reads a finished game from the first play to the last
 * and compares it with both sheets.
 */
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class MatchTests
{
    /// <summary>
    /// Has to stand before Sides: static fields are initialised in the order of the text, and Sides
    /// reads World.
    /// </summary>
    static readonly GameWorld World = new();
    /// <summary>
    /// Keeps the order of World.Rivals, on which the tests rely when they pick sides by index, with
    /// PerRank neighbours to a rank.
    /// </summary>
    static readonly Side[] Sides = [.. World.Rivals.Select(r => new Side(World, r.Lineup))];

    [Fact]
    public void The_figures_of_a_league_look_like_baseball()
    {
        const int games = 10_000;
        var dice = new Dice(1);
        var sum = new Figures();
        var (homeWins, draws) = (0, 0);
        for (var i = 0; i < games; i++)
        {
            // The index of the first side of one of seven ranks, so that both opponents come from
            // the same rank.
            var rank = dice.Below(7) * RivalTeams.PerRank;
            var home = dice.Below(RivalTeams.PerRank);
            // The opponent is 1 to PerRank - 1 places further on, wrapped round within the rank,
            // so nobody meets himself. With 50 to a rank, side 49 and a step of 1 lead to side 0.
            var game = Simulator.Play(Sides[rank + home],
                Sides[rank + (home + 1 + dice.Below(RivalTeams.PerRank - 1)) % RivalTeams.PerRank], i % 3, dice.Next());
            homeWins += game.Result == eMatchResultCode.WIN ? 1 : 0;
            draws += game.Result == eMatchResultCode.DRAW ? 1 : 0;
            sum.Add(game.HomeSheet.Total());
            sum.Add(game.AwaySheet.Total());
        }
        // Each game adds two sheets, hence twice the number of games. An average of 3.7 to 5.0
        // runs means 74,000 to 100,000 runs in all.
        double PerTeam(Stat stat) => sum[stat] / (2.0 * games);
        // Draws are taken out of the number of games, so an even match would give .5 and the range
        // asks for a small advantage at home.
        Assert.InRange(homeWins / (double)(games - draws), .515, .545);
        Assert.InRange(PerTeam(Stat.R), 3.7, 5.0);
        Assert.InRange(PerTeam(Stat.H), 8.0, 9.8);
        Assert.InRange(PerTeam(Stat.Hr), .7, 1.3);
        Assert.InRange(PerTeam(Stat.Sb), .3, .9);
        Assert.InRange(sum.Average, .240, .275);
        Assert.InRange(sum.EarnedRunAverage, 3.6, 4.9);
        Assert.InRange(sum[Stat.So] / (double)sum[Stat.Tpa], .17, .22);
        Assert.InRange(sum[Stat.Bb] / (double)sum[Stat.Tpa], .07, .10);
    }

    [Fact]
    public void Better_cards_better_form_and_a_fitting_order_card_win_more()
    {
        // Share of the decided games that the first side wins. Both sides are functions of the
        // game's number, so a test can use one fixed side or go through many.
        double WinRate(Func<int, Side> one, Func<int, Side> other)
        {
            var dice = new Dice(2);
            var (won, lost) = (0, 0);
            for (var i = 0; i < 4000; i++)
            {
                // Home and away in turn, so that the last word is shared.
                var result = i % 2 == 0 ? Simulator.Play(one(i), other(i), i % 3, dice.Next()).Result
                    : Simulator.Play(other(i), one(i), i % 3, dice.Next()).Result;
                if (result == eMatchResultCode.DRAW)
                    continue;
                // Compares two truths: the home side won, and the first side is at home. In game 3
                // the first side is away, so a home win gives true == false and counts as lost,
                // while a home defeat gives false == false and counts as won.
                if (result == eMatchResultCode.WIN == (i % 2 == 0))
                    won++;
                else
                    lost++;
            }
            return (double)won / (won + lost);
        }
        Side With(Side side, int condition) =>
            new(World, side.Lineup with { Cards = [.. side.Lineup.Cards.Select(c => c with { Condition = condition })] });
        var (best, worst) = (With(Sides[100], 4), With(Sides[100], 0));
        // Fifty sides meet the fifty that stand 100 places lower in the array. The upper bound
        // matters too: the weaker ones must still win now and then.
        Assert.InRange(WinRate(i => Sides[200 + i % 50], i => Sides[100 + i % 50]), .6, .9);
        Assert.InRange(WinRate(_ => best, _ => worst), .53, .8);

        var cards = Sides[100].Lineup;
        // Sorts the order cards by how well they fit this lineup, summed over its slots. The bench
        // adds 0, so it has no say. The worst fit comes first and the best last.
        var orders = World.OrderCards.OrderBy(order => cards.Cards.Select((c, slot) =>
            slot is >= Lineup.Bench and < Lineup.Starters ? 0 : OrderFit.Rate(order, World.Card(c.CardId), c.Season, slot)).Sum())
            .ToArray();
        var (unfit, fit) =
            (new Side(World, cards with { OrderCardId = orders[0].Id }), new Side(World, cards with { OrderCardId = orders[^1].Id }));
        Assert.InRange(WinRate(_ => fit, _ => unfit), .53, .8);
    }

    /// <summary>
    /// The name goes along to be the message when a skill changes nothing.
    /// </summary>
    public static TheoryData<int, string> EverySkill => [.. Skills.All.Select(s => (s.Id, s.Name))];

    [Theory]
    [MemberData(nameof(EverySkill))]
    public void Every_skill_changes_some_match(int id, string name)
    {
        // So few that no combination asks for them.
        Side With(params int[] skills) => new(World, Sides[150].Lineup with
        {
            Cards = [.. Sides[150].Lineup.Cards.Select((c, slot) =>
                c with { SkillIds = slot is < 4 or >= Lineup.Starters and < Lineup.Relievers ? skills : [] })],
        });
        // The two sides differ in this one skill alone, as With empties all other skill lists in
        // both.
        var (with, without) = (With(id), With());
        // Both games of a pair have the same opponent and seed, so a difference in the plays comes
        // from the skill. A skill that acts rarely gets 500 chances, and Any stops at the first
        // difference.
        Assert.True(Enumerable.Range(0, 500).Any(i => !Simulator.Play(with, Sides[160], i % 3, (ulong)i).Plays
            .SequenceEqual(Simulator.Play(without, Sides[160], i % 3, (ulong)i).Plays)), name);
    }

    [Fact]
    public void Record_line_score_and_box_score_tell_the_same_game()
    {
        var dice = new Dice(3);
        for (var i = 0; i < 1500; i++)
        {
            // Home comes from the first half of the array and away from the second, so a side
            // cannot be drawn against itself.
            var (home, away) = (dice.Below(Sides.Length / 2), Sides.Length / 2 + dice.Below(Sides.Length / 2));
            var game = Simulator.Play(Sides[home], Sides[away], i % 3, dice.Next());
            Replay.Check(game);
        }
    }

    [Fact]
    public void A_kept_game_is_told_again_and_not_played_again()
    {
        var file = Path.GetTempFileName();
        // GetTempFileName has already created an empty file; removing it lets Documents begin at a
        // path where nothing exists.
        File.Delete(file);
        var key = new MatchKey(77, 3, 2, 0);
        Game[] before, after;
        // This block must be closed before the next one opens the file. The second Documents then
        // has nothing but the committed content to read from.
        using (var documents = new Documents(file))
        {
            before = PlayedSeries.Get(documents, World, key, () => PlayedSeries.Play(key, Sides[0], Sides[1]));
            documents.Commit();
        }
        using (var documents = new Documents(file))
            after = PlayedSeries.Get(documents, World, key, () => throw new InvalidOperationException());
        File.Delete(file);
        Assert.Equal(3, after.Length);
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal(before[i].Plays, after[i].Plays);
            Assert.Equivalent(before[i].HomeSheet, after[i].HomeSheet, strict: true);
            Assert.Equivalent(before[i].AwaySheet, after[i].AwaySheet, strict: true);
            Assert.Equivalent(before[i].Away.Lineup, after[i].Away.Lineup, strict: true);
        }
    }

    /// <summary>
    /// With nothing happened both feats count. A walk, or an error without a run, spoils the
    /// perfect game but leaves the no-hitter; an error with a run, or a hit without one, spoils
    /// both.
    /// </summary>
    [Theory]
    [InlineData(null, 0, 1, 1)]
    [InlineData(Stat.PBb, 0, 1, 0)]
    [InlineData(Stat.E, 0, 1, 0)]
    [InlineData(Stat.E, 1, 0, 0)]
    [InlineData(Stat.PH, 0, 0, 0)]
    public void A_perfect_game_lets_nobody_reach_and_a_no_hitter_nobody_score(Stat? happened, int runs, int noHitters, int perfectGames)
    {
        var (team, sheet) = (new Team(), new TeamSheet());
        // Who reached was out in a double play.
        (sheet.Of(14)[Stat.POuts], sheet.Of(14)[Stat.PBatters]) = (27, 27);
        // The batters stay at 27 although one more reached, so their number alone cannot tell a
        // perfect game.
        if (happened is { } stat)
            sheet.Of(14)[stat]++;
        MatchRewards.Count(team, Sides[0], sheet, 2, runs, new Season());
        Assert.Equal((noHitters, perfectGames), (team.Career.NoHitters, team.Career.PerfectGames));
    }

    /// <summary>They had the count after the pitch, only knew whether it was a ball, and sent outfielders after fouls.</summary>
    [Fact]
    public void Pitches_of_older_games_are_told_like_new_ones()
    {
        var game = Simulator.Play(Sides[0], Sides[1], 0, 5);
        var i = game.Plays.FindIndex(p => p.Kind == PlayKind.Pitch);
        // The pitch, set in Kept, and the play after it get the same count of 2 balls and 1
        // strike, as a record has it that notes the count after the pitch.
        game.Plays[i + 1] = game.Plays[i + 1] with { Balls = 2, Strikes = 1 };
        // Rewrites the pitch, packs the game, unpacks it and returns the pitch as it is then told.
        // Each call sets all the fields it changes, so the calls do not influence each other.
        Play Kept(bool isBall, eOutTypeCode type = eOutTypeCode.INVALID)
        {
            game.Plays[i] = game.Plays[i] with { Balls = 2, Strikes = 1, OutType = (sbyte)type, Special = isBall };
            return GamePack.Unpack(World, GamePack.Pack([game]))[0].Plays[i];
        }
        // The count goes back to that before the pitch. After 2-1 a ball means that it was 1-1,
        // and a strike that it was 2-0; the strike, of unknown kind, becomes a called one.
        Assert.True(Kept(true) is { Balls: 1, Strikes: 1, OutType: -1 });
        Assert.True(Kept(false) is { Balls: 2, Strikes: 0, OutType: (sbyte)eOutTypeCode.CALLED_STRIKE });
        // A foul fly once given to the left fielder is told as one for the third baseman.
        Assert.Equal((sbyte)eOutTypeCode.FOUL_FLY_TB, Kept(false, eOutTypeCode.FOUL_FLY_LF).OutType);
    }

    [Fact]
    public void The_tutorial_begins_with_a_short_inning_and_a_home_run()
    {
        for (var seed = 0UL; seed < 50; seed++)
        {
            var plays = Simulator.Play(Sides[0], Sides[1], 0, seed, shortFirstInning: true).Plays;
            // Whatever the seed, the bottom of the first inning closes at the same index of the
            // record.
            Assert.Equal(19, plays.FindIndex(p => p is { Kind: PlayKind.Change, Bottom: true }));
            // Find returns the first play with runs, so this also says that the visitors have not
            // scored before.
            Assert.True(plays.Find(p => p.Kind == PlayKind.Runs) is { Inning: 0, Bottom: true, Runs: 1 });
        }
    }
}

/// <summary>Follows a record as the match viewer does, and fails where the viewer would stall or show nonsense.</summary>
static class Replay
{
    /// <summary>
    /// Reads the record with a single position, at, which each step moves past the plays it has
    /// understood. A half inning is a pitcher, then batters with their pitches and results, then a
    /// change of sides or the end. A play out of place thus fails at the spot where it stands.
    /// </summary>
    public static void Check(Game game)
    {
        var plays = game.Plays;
        Assert.Equal(PlayKind.GameStart, plays[0].Kind);
        Assert.Equal(PlayKind.GameEnd, plays[^1].Kind);
        // First index 0 for the visitors and 1 for the home side, as in order and pitcher; nine
        // innings at most.
        var innings = new int[2, 9];
        // The man who holds each of the nine places in the batting order. Pinch hitters replace
        // him for the rest of the game.
        int[][] order = [[0, 1, 2, 3, 4, 5, 6, 7, 8], [0, 1, 2, 3, 4, 5, 6, 7, 8]];
        int[] pitcher = [-1, -1];
        var at = 1;
        for (var half = 0; at < plays.Count - 1; half++)
        {
            // Half 5, for example, is the bottom of inning 2, both counted from 0.
            var (inning, bottom) = (half / 2, half % 2 == 1);
            var (offence, defence) = bottom ? (1, 0) : (0, 1);

            var mound = plays[at++];
            Assert.True(mound.Kind is PlayKind.PitcherStart or PlayKind.PitcherChange);
            // Player is the one who leaves and Substitute the one who comes. The one who leaves
            // must be the man last known on the mound, including changes made in the middle of an
            // inning.
            if (mound.Kind == PlayKind.PitcherChange)
                Assert.Equal(pitcher[defence], mound.Player);
            pitcher[defence] = mound.Kind == PlayKind.PitcherStart ? mound.Player : mound.Substitute;
            Assert.InRange(pitcher[defence], Lineup.Starters, Lineup.Closer);

            var previous = -1;
            // Kept for the balance at the end of the half: five batters may be three outs, one run
            // and one man on base. A runner caught stealing fits in, as he came to bat earlier.
            var (batters, runs) = (0, 0);
            while (plays[at].Kind is PlayKind.BatterStart or PlayKind.BatterNext or PlayKind.PinchHitter)
            {
                var batter = plays[at++];
                if (batter.Kind != PlayKind.PinchHitter)
                    Assert.Equal(previous < 0 ? PlayKind.BatterStart
                        : PlayKind.BatterNext, batter.Kind);
                // Place 8 is followed by place 0. The first batter of a half has nobody before him
                // to be compared with.
                if (previous >= 0)
                    Assert.Equal((previous + 1) % 9, batter.Order);
                previous = batter.Order;
                // Checked before a substitution is entered, because the play of a pinch hitter
                // names the man he replaces as Player.
                Assert.Equal(order[offence][batter.Order], batter.Player);
                if (batter.Kind == PlayKind.PinchHitter)
                {
                    Assert.InRange(batter.Substitute, Lineup.Bench, Lineup.Starters - 1);
                    // Nobody may stand in the batting order twice, so the new man must not be in
                    // it yet.
                    Assert.DoesNotContain(batter.Substitute, order[offence]);
                    order[offence][batter.Order] = batter.Substitute;
                }
                for (; plays[at].Kind is PlayKind.Pitch or PlayKind.Steal or PlayKind.PitcherChange; at++)
                    if (plays[at].Kind == PlayKind.PitcherChange)
                        pitcher[defence] = plays[at].Substitute;
                // The one way for a turn at bat to end without a result is a steal that brings the
                // third out. The batter is then not counted, which the balance of the half needs.
                if (plays[at].Kind is not (PlayKind.Hit or PlayKind.Out))
                {
                    Assert.True(plays[at] is { Kind: PlayKind.Change or PlayKind.GameEnd, Outs: 3 }
                        && plays[at - 1].Kind == PlayKind.Steal);
                    break;
                }
                var result = plays[at++];
                batters++;
                Assert.Equal(batter.Order, result.Order);
                // Each of the two types is set exactly when the play is of its kind, and negative
                // otherwise.
                Assert.Equal(result.Kind == PlayKind.Hit, result.HitType >= 0);
                Assert.Equal(result.Kind == PlayKind.Out, result.OutType >= 0);
                // Runs have a play of their own right after the result, and it is missing if
                // nobody scored.
                if (plays[at].Kind == PlayKind.Runs)
                    runs += plays[at++].Runs;
                // A man on first has to run when the ball is on the ground.
                if (result.OutType is >= (int)eOutTypeCode.GROUND_P and <= (int)eOutTypeCode.GROUND_SS && plays[at].Outs < 3)
                    Assert.Equal(0, plays[at].Bases & 1);
            }
            innings[offence, inning] = runs;
            // Whoever came to bat is out, has scored, or still stands on a base.
            Assert.Equal(batters, plays[at].Outs + runs + int.PopCount(plays[at].Bases));
            Assert.All(plays, p => Assert.True(p.Runs == 0 || p.Kind == PlayKind.Runs));
            // The end of the game takes the place of the last change of sides, so it may follow a
            // top half too.
            if (plays[at].Kind == PlayKind.GameEnd)
                break;
            // The change must still name the half that it closes, not the one that comes next.
            Assert.True(plays[at] is { Kind: PlayKind.Change, Outs: 3 } && plays[at].Inning == inning && plays[at].Bottom == bottom);
            at++;
        }
        // The position must rest on the last play, with nothing left unread before it.
        Assert.Equal(plays.Count - 1, at);
        // A half that was not played stays 0 here and therefore has to be 0 in the sheet as well.
        for (var i = 0; i < 9; i++)
            Assert.Equal((game.AwaySheet.Innings[i], game.HomeSheet.Innings[i]), (innings[0, i], innings[1, i]));
        // Checked in both directions, as each call compares one side's batting with the other's
        // pitching.
        CheckSheet(game.HomeSheet, game.AwaySheet);
        CheckSheet(game.AwaySheet, game.HomeSheet);
    }

    static void CheckSheet(TeamSheet sheet, TeamSheet opponent)
    {
        var (f, o) = (sheet.Total(), opponent.Total());
        Assert.Equal(sheet.Runs, sheet.Innings.Sum());
        Assert.Equal(sheet.Runs, f[Stat.R]);
        Assert.Equal(sheet.Runs, o[Stat.PR]);
        Assert.Equal(f[Stat.H], o[Stat.PH]);
        Assert.Equal(f[Stat.Tpa], o[Stat.PBatters]);
        // Every turn at bat has one outcome: 33 at bats, 3 walks, 1 hit batter, no sacrifice bunt
        // and 1 sacrifice fly make 38.
        Assert.Equal(f[Stat.Tpa], f[Stat.Ab] + f[Stat.Bb] + f[Stat.Hbp] + f[Stat.Sh] + f[Stat.Sf]);
        // Runs can score without being batted in or earned, so both figures may stay below the
        // runs but not exceed them.
        Assert.True(f[Stat.Rbi] <= sheet.Runs && o[Stat.PEr] <= sheet.Runs);
        // A winning pitcher is named exactly if the side won and a losing one exactly if it lost,
        // so a draw has neither.
        Assert.Equal(sheet.Runs > opponent.Runs, sheet.Winner >= 0);
        Assert.Equal(sheet.Runs < opponent.Runs, sheet.Loser >= 0);
        // A save is optional, but it needs a victory and a pitcher other than the winner.
        Assert.True(sheet.Saver < 0 || sheet.Saver != sheet.Winner && sheet.Runs > opponent.Runs);
    }
}
