using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>
/// Plays a match: the same sides, round and seed give the same game, as long as nobody changes the rules in here.
/// </summary>
public sealed class Simulator
{
    struct Runner
    {
        /// <summary>Lineup slot of the runner, -1 for an empty base, and of the pitcher who answers for him.</summary>
        public int Player, Pitcher;
        public bool Unearned;
    }

    static readonly Runner Nobody = new() { Player = -1 };

    readonly Game game;
    readonly Dugout home, away;
    readonly bool shortFirstInning;
    readonly Runner[] bases = new Runner[3];

    /// <summary>The second series only decides counts and pitches to tell about, so that the wording does not change the result.</summary>
    Dice dice, colour;
    Dugout batting, pitching;
    int inning, outs, balls, strikes;
    bool bottom, homer;
    Decision? decision;

    /// <param name="round">0 to 2; picks the starting pitchers.</param>
    /// <param name="shortFirstInning">Three quick outs for each side, as the tutorial wants it.</param>
    public static Game Play(Side home, Side away, int round, ulong seed, bool shortFirstInning = false) =>
        new Simulator(new Game(home, away), round, seed, shortFirstInning).Run();

    Simulator(Game game, int round, ulong seed, bool shortFirstInning)
    {
        this.game = game;
        this.shortFirstInning = shortFirstInning;
        dice = new Dice(seed);
        colour = new Dice(seed ^ 0xC0104);
        home = new Dugout(game.Home, game.HomeSheet, round);
        away = new Dugout(game.Away, game.AwaySheet, round);
        (batting, pitching) = (away, home);
    }

    int Lead(Dugout side) => side == home ? home.Sheet.Runs - away.Sheet.Runs : away.Sheet.Runs - home.Sheet.Runs;
    bool WalkedOff => inning == 8 && bottom && home.Sheet.Runs > away.Sheet.Runs;
    int Mask => (bases[0].Player >= 0 ? 1 : 0) | (bases[1].Player >= 0 ? 2 : 0) | (bases[2].Player >= 0 ? 4 : 0);

    Game Run()
    {
        Write(PlayKind.GameStart);
        for (var half = 0; half < 18; half++)
        {
            (inning, bottom) = (half / 2, half % 2 == 1);
            (batting, pitching) = bottom ? (home, away) : (away, home);
            PlayHalf();
            if (half == 17 || half == 16 && home.Sheet.Runs > away.Sheet.Runs) break;
            Write(PlayKind.Change);
        }
        Write(PlayKind.GameEnd);
        PitcherCredits.Give(home, away, decision);
        return game;
    }

    void PlayHalf()
    {
        outs = balls = strikes = 0;
        Array.Fill(bases, Nobody);
        if (!ChangePitcher(true)) Write(PlayKind.PitcherStart, order: pitching.Pitcher, player: pitching.Pitcher);
        for (var first = true; outs < 3 && !WalkedOff; first = false)
        {
            balls = strikes = 0;
            CallBatter(first);
            if (!first) ChangePitcher(false);
            var result = DrawPlate();
            WritePitches();
            if (TrySteal() && outs == 3) break;
            Complete(result);
            batting.NextBatter = (batting.NextBatter + 1) % 9;
        }
    }

    bool Quick => shortFirstInning && inning == 0;

    bool ChangePitcher(bool halfBegins)
    {
        var opponentRuns = batting.Sheet.Runs;
        var next = pitching.NewPitcher(inning, Lead(pitching), opponentRuns, halfBegins, int.PopCount(Mask));
        if (next < 0) return false;
        Write(PlayKind.PitcherChange, order: next, player: pitching.Pitcher, substitute: next);
        pitching.ChangePitcher(next, Lead(pitching), opponentRuns);
        return true;
    }

    void CallBatter(bool first)
    {
        var order = batting.NextBatter;
        var substitute = batting.NewBatter(inning, Lead(batting));
        if (substitute >= 0)
        {
            Write(PlayKind.PinchHitter, order: order, player: batting.Batting[order], substitute: substitute);
            batting.PinchHit(substitute);
        }
        else Write(first ? PlayKind.BatterStart : PlayKind.BatterNext, order: order, player: batting.Batting[order]);
    }

    PlateResult DrawPlate()
    {
        Span<double> odds = stackalloc double[(int)PlateResult.Count];
        PlateOdds.Find(odds, batting, pitching, inning, outs, Mask);
        if (Quick) odds[(int)PlateResult.Walk..(int)PlateResult.Ground].Clear();
        var result = (PlateResult)dice.Weighted(odds);
        balls = result == PlateResult.Walk ? 3 : colour.Weighted([4, 4, 3, 2]);
        strikes = result == PlateResult.StrikeOut ? 2 : colour.Weighted([3, 3, 4]);
        return result;
    }

    void Complete(PlateResult result)
    {
        pitching.Faced();
        var batter = batting.Sheet.Of(batting.Batting[batting.NextBatter]);
        var pitcher = pitching.Sheet.Of(pitching.Pitcher);
        batter[Stat.Tpa]++;
        pitcher[Stat.PBatters]++;
        switch (result)
        {
            case PlateResult.Walk or PlateResult.HitByPitch:
                batter[result == PlateResult.Walk ? Stat.Bb : Stat.Hbp]++;
                pitcher[result == PlateResult.Walk ? Stat.PBb : Stat.PHbp]++;
                OnBase(result == PlateResult.Walk ? eHitTypeCode.BB : eHitTypeCode.HBP, ForceRunners);
                break;
            case PlateResult.StrikeOut:
                batter[Stat.Ab]++;
                batter[Stat.So]++;
                pitcher[Stat.PSo]++;
                Write(PlayKind.Out, outType: dice.Chance(.75) ? eOutTypeCode.SWING_STRIKE : eOutTypeCode.CALLED_STRIKE);
                AddOuts(1);
                break;
            case >= PlateResult.Single and <= PlateResult.HomeRun:
                Hit(result, batter, pitcher);
                break;
            default:
                BallInPlay(result, batter);
                break;
        }
    }

    // ---- reaching base

    void Hit(PlateResult result, Figures batter, Figures pitcher)
    {
        batter[Stat.Ab]++;
        batter[Stat.H]++;
        pitcher[Stat.PH]++;
        var field = dice.Weighted([4, 3, 3]);
        switch (result)
        {
            case PlateResult.Single:
                var infield = dice.Chance(.05 + batting.Batter[Ability.Run] * .0012);
                OnBase(infield ? (eHitTypeCode)((int)eHitTypeCode.HIT_P + dice.Weighted([2, 1, 1, 2, 4, 4]))
                    : eHitTypeCode.HIT_LF + field, () => Single(infield));
                break;
            case PlateResult.Double:
                batter[Stat.Double]++;
                OnBase(eHitTypeCode.DOUBLE_LF + field, Double);
                break;
            case PlateResult.Triple:
                batter[Stat.Triple]++;
                OnBase((field == 0 ? eHitTypeCode.TRIPLE_CF : eHitTypeCode.TRIPLE_LF + field), () =>
                    { ScoreAll(); bases[2] = NewRunner(false); });
                break;
            default:
                batter[Stat.Hr]++;
                pitcher[Stat.PHr]++;
                homer = true;
                OnBase(eHitTypeCode.HR_LF + field, () => { ScoreAll(); Score(NewRunner(false)); });
                homer = false;
                break;
        }
    }

    void OnBase(eHitTypeCode type, Action move)
    {
        Write(PlayKind.Hit, hitType: type);
        var before = batting.Sheet.Runs;
        move();
        WriteRuns(before, type > eHitTypeCode.ERR_RF);
    }

    Runner NewRunner(bool unearned) => new()
    {
        Player = batting.Batting[batting.NextBatter], Pitcher = pitching.Pitcher, Unearned = unearned,
    };

    void ForceRunners()
    {
        if (bases[0].Player >= 0)
        {
            if (bases[1].Player >= 0)
            {
                if (bases[2].Player >= 0) Score(bases[2]);
                bases[2] = bases[1];
            }
            bases[1] = bases[0];
        }
        bases[0] = NewRunner(false);
    }

    void Single(bool infield)
    {
        Leave(2);
        if (bases[1].Player >= 0)
        {
            if (!infield && dice.Chance(RunsHome(bases[1], .42))) Leave(1);
            else (bases[2], bases[1]) = (bases[1], Nobody);
        }
        if (bases[0].Player >= 0)
        {
            var target = !infield && bases[2].Player < 0 && dice.Chance(RunsHome(bases[0], .1)) ? 2 : 1;
            (bases[target], bases[0]) = (bases[0], Nobody);
        }
        bases[0] = NewRunner(false);
    }

    void Double()
    {
        Leave(2);
        Leave(1);
        if (bases[0].Player >= 0)
        {
            if (dice.Chance(RunsHome(bases[0], .2))) Leave(0);
            else (bases[2], bases[0]) = (bases[0], Nobody);
        }
        bases[1] = NewRunner(false);
    }

    /// <summary>Fast legs and two outs send a runner further.</summary>
    double RunsHome(Runner runner, double basis) => basis + batting.Side.Players[runner.Player][Ability.Run] * .004 + (outs == 2 ? .12 : 0);

    void ScoreAll()
    {
        for (var i = 2; i >= 0; i--) Leave(i);
    }

    void Leave(int index)
    {
        if (bases[index].Player < 0) return;
        var runner = bases[index];
        bases[index] = Nobody;
        Score(runner);
    }

    void Score(Runner runner)
    {
        // The winning run ends the match; only a home run lets everybody come home.
        if (WalkedOff && !homer) return;
        batting.Sheet.Runs++;
        batting.Sheet.Innings[inning]++;
        batting.Sheet.Of(runner.Player)[Stat.R]++;
        var pitcher = pitching.Sheet.Of(runner.Pitcher);
        pitcher[Stat.PR]++;
        if (!runner.Unearned) pitcher[Stat.PEr]++;
        var lead = Lead(batting);
        if (lead == 0) decision = null;
        else if (lead == 1) decision = new(batting, batting.Pitcher, runner.Pitcher);
    }

    // ---- outs

    void BallInPlay(PlateResult result, Figures batter)
    {
        var where = result switch
        {
            PlateResult.Ground => dice.Weighted([8, 2, 11, 24, 22, 33]),
            PlateResult.Liner => dice.Weighted([4, 0, 8, 14, 14, 18, 14, 14, 14]),
            PlateResult.Fly => dice.Weighted([1, 2, 5, 8, 6, 8, 22, 27, 21]),
            _ => dice.Weighted([0, 30, 22, 3, 22, 3, 12, 0, 8]),
        };
        var fielding = pitching.Fielder((ePositionCode)where)[where == 0 ? Ability.PitcherFielding : Ability.Fielding];
        batter[Stat.Ab]++;
        if (result != PlateResult.FoulFly && !Quick)
        {
            // A good glove takes hits away, a poor one lets balls through or drops them.
            if (dice.Chance(Math.Clamp((58 - fielding) * .0014, 0, .1)))
            {
                batter[Stat.H]++;
                pitching.Sheet.Of(pitching.Pitcher)[Stat.PH]++;
                OnBase(eHitTypeCode.HIT_P + where, () => Single(where < 6));
                return;
            }
            if (dice.Chance((result == PlateResult.Ground ? .028 : .006) * Math.Exp((62 - fielding) * .02)))
            {
                pitching.Sheet.Of(pitching.Fielder((ePositionCode)where).Slot)[Stat.E]++;
                OnBase(eHitTypeCode.ERR_P + where, () => { MoveUp(true); bases[0] = NewRunner(true); });
                return;
            }
        }
        if (result == PlateResult.Ground) GroundOut(where, batter);
        else if (result == PlateResult.Fly && where > 5 && outs < 2 && bases[2].Player >= 0
            && dice.Chance(RunsHome(bases[2], .45))) SacrificeFly(where, batter);
        else
        {
            Write(PlayKind.Out, outType: (result switch { PlateResult.Liner => eOutTypeCode.LINER_P, PlateResult.Fly => eOutTypeCode.FLY_P, _ =>
                eOutTypeCode.FOUL_FLY_P }) + where);
            AddOuts(1);
        }
    }

    void GroundOut(int where, Figures batter)
    {
        var run = batting.Batter[Ability.Run];
        if (outs < 2 && TryBunt(where, batter)) return;
        if (outs < 2 && bases[0].Player >= 0 && where != 1 && dice.Chance(.62 - run * .003))
        {
            Write(PlayKind.Out, outType: eOutTypeCode.DOBULE_PLAY_P + where);
            batter[Stat.Gidp]++;
            bases[0] = Nobody;
            AddOuts(2);
            var runs = batting.Sheet.Runs;
            if (outs < 3) MoveUp(false);
            WriteRuns(runs, false);
            return;
        }
        Write(PlayKind.Out, outType: eOutTypeCode.GROUND_P + where);
        AddOuts(1);
        var before = batting.Sheet.Runs;
        // With the third base runner held, nobody else moves either.
        if (outs < 3 && (bases[2].Player < 0 || dice.Chance(.5))) MoveUp(false);
        WriteRuns(before, true);
    }

    /// <summary>A weak bat in a close game gives himself up to move a runner.</summary>
    bool TryBunt(int where, Figures batter)
    {
        var man = batting.Batter;
        var squeeze = bases[2].Player >= 0;
        if (Mask == 0 || Quick || Math.Abs(Lead(batting)) > 2 || man[Ability.Power] > 60 || outs > 0 && !squeeze
            || !dice.Chance(squeeze ? .06 : .5)) return false;
        Write(PlayKind.Out, outType: eOutTypeCode.SAC_P + where, special: squeeze);
        batter[Stat.Ab]--;
        batter[Stat.Sh]++;
        AddOuts(1);
        var before = batting.Sheet.Runs;
        MoveUp(false);
        WriteRuns(before, true);
        return true;
    }

    void SacrificeFly(int where, Figures batter)
    {
        Write(PlayKind.Out, outType: eOutTypeCode.SF_LF + (where - 6));
        batter[Stat.Ab]--;
        batter[Stat.Sf]++;
        AddOuts(1);
        var before = batting.Sheet.Runs;
        Leave(2);
        WriteRuns(before, true);
    }

    void MoveUp(bool unearned)
    {
        if (unearned) bases[2].Unearned = true;
        Leave(2);
        (bases[2], bases[1], bases[0]) = (bases[1], bases[0], Nobody);
    }

    void AddOuts(int count)
    {
        outs += count;
        pitching.Sheet.Of(pitching.Pitcher)[Stat.POuts] += count;
    }

    bool TrySteal()
    {
        if (bases[0].Player < 0 || bases[1].Player >= 0 || Quick || Math.Abs(Lead(batting)) > 4) return false;
        var runner = batting.Side.Players[bases[0].Player];
        var run = runner[Ability.Run];
        if (!dice.Chance(Math.Clamp((run - 36) * .0055, .004, .26))) return false;
        var success = dice.Chance(Math.Clamp(.68 + (run - pitching.Fielder(ePositionCode.C)[Ability.Arm]) * .008, .3, .93));
        Write(PlayKind.Steal, player: runner.Slot, special: success);
        batting.Sheet.Of(runner.Slot)[success ? Stat.Sb : Stat.Cs]++;
        if (success) (bases[1], bases[0]) = (bases[0], Nobody);
        else
        {
            bases[0] = Nobody;
            AddOuts(1);
        }
        return true;
    }

    // ---- writing down

    /// <summary>Only full counts and men in scoring position are worth a word about single pitches.</summary>
    void WritePitches()
    {
        if (Quick || balls + strikes == 0) return;
        if (balls + strikes < 5 && (Mask & 6) == 0 && !colour.Chance(.12)) return;
        Write(PlayKind.Pitch, player: -1, special: balls > 0 && (strikes == 0 || colour.Chance(.5)));
    }

    void WriteRuns(int before, bool battedIn)
    {
        var runs = batting.Sheet.Runs - before;
        if (runs == 0) return;
        if (battedIn) batting.Sheet.Of(batting.Batting[batting.NextBatter])[Stat.Rbi] += runs;
        balls = strikes = 0;
        Write(PlayKind.Runs, runs: runs);
    }

    void Write(PlayKind kind, int order = int.MinValue, int player = int.MinValue, int substitute = -1,
        eHitTypeCode hitType = eHitTypeCode.INVALID,
        eOutTypeCode outType = eOutTypeCode.INVALID, int runs = 0, bool special = false)
    {
        var general = kind is PlayKind.GameStart or PlayKind.GameEnd or PlayKind.Change;
        game.Plays.Add(new Play
        {
            Kind = kind, Inning = (sbyte)inning, Bottom = bottom, Balls = (sbyte)balls, Strikes = (sbyte)strikes, Outs = (sbyte)outs,
            Bases = (sbyte)Mask,
            Order = (sbyte)(order != int.MinValue ? order : general ? -1 : batting.NextBatter),
            Player = (sbyte)(player != int.MinValue ? player : general ? -1 : batting.Batting[batting.NextBatter]),
            Substitute = (sbyte)substitute, HitType = (sbyte)hitType, OutType = (sbyte)outType, Runs = (sbyte)runs, Special = special,
        });
    }
}
