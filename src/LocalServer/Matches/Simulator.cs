/*
 * Runs up to eighteen half-innings over shared mutable state: who bats, who pitches, the bases,
 * the outs and the score sheets. Each pass of PlayHalf settles substitutions, draws the plate
 * result and a possible steal, then applies the steal before the result. Complete sends the result
 * on to the hit, walk or out methods, which move runners and count. Write stamps each play with
 * the state at the moment of the call, so its place before or after a change matters. The draws on
 * _dice form one sequence, so adding or moving one alters what follows.
 */
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>
/// Plays a match: the same sides, round and seed give the same game, as long as nobody changes the rules in here.
/// </summary>
public sealed partial class Simulator
{
    struct Runner
    {
        /// <summary>Lineup slot of the runner, -1 for an empty base, and of the pitcher who answers for him.</summary>
        public int Player, Pitcher;
        /// <summary>
        /// Score still counts the run against the pitcher, but not as an earned one.
        /// </summary>
        public bool Unearned;
    }

    /// <summary>
    /// A default Runner would have Player 0, which is a real lineup slot, so empty bases must be
    /// filled with this.
    /// </summary>
    static readonly Runner Nobody = new() { Player = -1 };

    readonly Game _game;
    readonly Dugout _home, _away;
    readonly bool _shortFirstInning;
    readonly Runner[] _bases = new Runner[3];

    Dice _dice;
    Dugout _batting, _pitching;
    /// <summary>
    /// Innings count from 0, so 8 is the ninth.
    /// </summary>
    int _inning, _outs;
    /// <summary>
    /// _homer is set only while a home run is applied; it lets Leave bring everybody in after the
    /// winning run.
    /// </summary>
    bool _bottom, _homer;
    /// <summary>
    /// Score sets this when a run puts the batting side one ahead and clears it on a tie, so at the
    /// end it belongs to the last lead taken.
    /// </summary>
    Decision? _decision;

    /// <param name="round">0 to 2; picks the starting pitchers.</param>
    /// <param name="shortFirstInning">Quick outs, as the tutorial wants them, and one home run that a new owner will remember.</param>
    public static Game Play(Side home, Side away, int round, ulong seed, bool shortFirstInning = false) =>
        new Simulator(new Game(home, away), round, seed, shortFirstInning).Run();

    Simulator(Game game, int round, ulong seed, bool shortFirstInning)
    {
        _game = game;
        _shortFirstInning = shortFirstInning;
        _dice = new Dice(seed);
        // A stream of its own, so that draws on it do not shift the sequence of _dice.
        _colour = new Dice(seed ^ 0xC0104);
        _home = new Dugout(game.Home, game.HomeSheet, round, isHome: true);
        _away = new Dugout(game.Away, game.AwaySheet, round, isHome: false);
        (_batting, _pitching) = (_away, _home);
        Array.Fill(_bases, Nobody);
    }

    int Lead(Dugout side) => side == _home ? _home.Sheet.Runs - _away.Sheet.Runs : _away.Sheet.Runs - _home.Sheet.Runs;
    bool WalkedOff => _inning == 8 && _bottom && _home.Sheet.Runs > _away.Sheet.Runs;
    /// <summary>
    /// First base is 1, second 2, third 4: runners on first and third give 5, full bases 7.
    /// </summary>
    int Mask => (_bases[0].Player >= 0 ? 1 : 0) | (_bases[1].Player >= 0 ? 2 : 0) | (_bases[2].Player >= 0 ? 4 : 0);

    Game Run()
    {
        Write(PlayKind.GameStart);
        for (var half = 0; half < 18; half++)
        {
            (_inning, _bottom) = (half / 2, half % 2 == 1);
            (_batting, _pitching) = _bottom ? (_home, _away) : (_away, _home);
            PlayHalf();
            // Half 16 is the top of the ninth; if the home side leads after it, the bottom is not
            // played. Half 17 is the last even when tied.
            if (half == 17 || half == 16 && _home.Sheet.Runs > _away.Sheet.Runs)
                break;
            Write(PlayKind.Change);
        }
        Write(PlayKind.GameEnd);
        PitcherCredits.Give(_home, _away, _decision);
        return _game;
    }

    void PlayHalf()
    {
        _outs = 0;
        Array.Fill(_bases, Nobody);
        // A change writes its own play, so the start is written only when the pitcher stays.
        if (!ChangePitcher(true))
            Write(PlayKind.PitcherStart, order: _pitching.Pitcher, player: _pitching.Pitcher);
        for (var first = true; _outs < 3 && !WalkedOff; first = false)
        {
            // Taken before this turn writes or scores anything, since TellPitches needs the state
            // from its beginning.
            var (turn, lead) = (_game.Plays.Count, Lead(_batting));
            Look();
            CallBatter(first);
            if (!first)
                ChangePitcher(false);
            // A new batter or pitcher may change the left and right matchup, so the moment is
            // worked out again before the odds.
            Look();
            var result = DrawPlate();
            var (isSteal, isSafe) = DrawSteal();
            if (isSteal)
            {
                Steal(isSafe);
                Look();
            }
            // A runner caught for the third out voids the drawn result, and NextBatter stays, so
            // the same batter opens his side's next inning.
            if (_outs < 3)
            {
                Complete(result);
                // Only after Complete, because Write and WriteRuns find the current batter through
                // NextBatter.
                _batting.NextBatter = (_batting.NextBatter + 1) % 9;
            }
            TellPitches(turn, lead);
        }
    }

    /// <summary>Tells both sides which moment of the match this is.</summary>
    void Look()
    {
        var (lead, now) = (Lead(_batting), Situation.Always);
        if ((Mask & 6) != 0)
            now |= Situation.Chance;
        if (Mask == 0)
            now |= Situation.BasesEmpty;
        if (_inning < 3)
            now |= Situation.First;
        if (_inning >= 6)
            now |= Situation.Late;
        if (_outs == 2)
            now |= Situation.TwoOut;
        if (Math.Abs(lead) <= 1)
            now |= Situation.Close;
        var (batter, pitcher) = (_batting.Batter, _pitching.CurrentPitcher);
        _batting.Moment = now | Score(lead) | (pitcher.ThrowsLeft ? Situation.VsLeft : Situation.VsRight);
        // The lead is negated for the fielding side: batting at -2 is Behind, pitching at +2 is
        // Ahead.
        _pitching.Moment = now | Score(-lead) | (batter.BatsLeft(pitcher) ? Situation.VsLeft : Situation.VsRight);

        static Situation Score(int lead) => lead < 0 ? Situation.Behind : lead > 0 ? Situation.Ahead : 0;
    }

    bool Quick => _shortFirstInning && _inning == 0;

    bool ChangePitcher(bool halfBegins)
    {
        var opponentRuns = _batting.Sheet.Runs;
        var next = _pitching.NewPitcher(_inning, Lead(_pitching), opponentRuns, halfBegins, int.PopCount(Mask));
        if (next < 0)
            return false;
        // Written before the change, while _pitching.Pitcher is still the man who leaves.
        // CallBatter keeps the same order for a pinch hitter.
        Write(PlayKind.PitcherChange, order: next, player: _pitching.Pitcher, substitute: next);
        _pitching.ChangePitcher(next, Lead(_pitching), opponentRuns);
        return true;
    }

    void CallBatter(bool first)
    {
        var order = _batting.NextBatter;
        var substitute = _batting.NewBatter(_inning, Lead(_batting));
        if (substitute >= 0)
        {
            Write(PlayKind.PinchHitter, order: order, player: _batting.Batting[order], substitute: substitute);
            _batting.PinchHit(substitute);
        }
        else
            Write(first ? PlayKind.BatterStart : PlayKind.BatterNext, order: order, player: _batting.Batting[order]);
    }

    PlateResult DrawPlate()
    {
        Span<double> odds = stackalloc double[(int)PlateResult.Count];
        PlateOdds.Find(odds, _batting, _pitching);
        // The end of the range is exclusive, so Ground keeps its odds. The rest need not add up to
        // 1, as Weighted takes plain weights.
        if (Quick)
            odds[(int)PlateResult.Walk..(int)PlateResult.Ground].Clear();
        // With two outs and no home run scored yet, one weight alone remains, which forces the
        // home run.
        if (Quick && _bottom && _outs == 2 && _home.Sheet.Runs == 0)
        {
            odds.Clear();
            odds[(int)PlateResult.HomeRun] = 1;
        }
        return (PlateResult)_dice.Weighted(odds);
    }

    void Complete(PlateResult result)
    {
        _pitching.Faced();
        var batter = _batting.Sheet.Of(_batting.Batting[_batting.NextBatter]);
        var pitcher = _pitching.Sheet.Of(_pitching.Pitcher);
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
                // Written before AddOuts, so a strikeout that ends the half is recorded with 2
                // outs.
                Write(PlayKind.Out, outType: _dice.Chance(.75) ? eOutTypeCode.SWING_STRIKE : eOutTypeCode.CALLED_STRIKE);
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

    (bool IsSteal, bool IsSafe) DrawSteal()
    {
        // Only second base is ever stolen, and it must be empty; a runner on third does not
        // matter.
        if (_bases[0].Player < 0 || _bases[1].Player >= 0 || Quick || Math.Abs(Lead(_batting)) > 4)
            return default;
        var (run, arm) = (Legs(_bases[0]), _pitching.Now(ePositionCode.C, Ability.Arm));
        // Run 60 gives 24 * .0055 = .132; 36 or less falls to the floor of .004, and about 83
        // reaches the cap.
        if (!_dice.Chance(Math.Clamp((run - 36) * .0055, .004, .26)))
            return default;
        // Equal run and arm give .68; ten points more for the runner give .76.
        return (true, _dice.Chance(Math.Clamp(.68 + (run - arm) * .008, .3, .93)));
    }

    void Steal(bool isSafe)
    {
        var runner = _bases[0];
        Write(PlayKind.Steal, player: runner.Player, special: isSafe);
        _batting.Sheet.Of(runner.Player)[isSafe ? Stat.Sb : Stat.Cs]++;
        _bases[0] = Nobody;
        if (isSafe)
            _bases[1] = runner;
        else
            AddOuts(1);
    }

    // ---- writing down

    void WriteRuns(int before, bool battedIn)
    {
        // The caller passes the total from before the runners moved, so one play covers all runs
        // of a move.
        var runs = _batting.Sheet.Runs - before;
        if (runs == 0)
            return;
        if (battedIn)
            _batting.Sheet.Of(_batting.Batting[_batting.NextBatter])[Stat.Rbi] += runs;
        Write(PlayKind.Runs, runs: runs);
    }

    /// <summary>
    /// int.MinValue means not given, since -1 is itself a value that is written. Then the current
    /// batter is filled in, or -1 for the general kinds.
    /// </summary>
    void Write(PlayKind kind, int order = int.MinValue, int player = int.MinValue, int substitute = -1,
        eHitTypeCode hitType = eHitTypeCode.INVALID, eOutTypeCode outType = eOutTypeCode.INVALID, int runs = 0, bool special = false)
    {
        var general = kind is PlayKind.GameStart or PlayKind.GameEnd or PlayKind.Change;
        _game.Plays.Add(new Play
        {
            Kind = kind, Inning = (sbyte)_inning, Bottom = _bottom, Outs = (sbyte)_outs,
            Bases = (sbyte)Mask, Order = (sbyte)(order != int.MinValue ? order : general ? -1 : _batting.NextBatter),
            Player = (sbyte)(player != int.MinValue ? player : general ? -1 : _batting.Batting[_batting.NextBatter]),
            Substitute = (sbyte)substitute, HitType = (sbyte)hitType, OutType = (sbyte)outType, Runs = (sbyte)runs, Special = special,
        });
    }
}
