using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>What the end of a plate appearance does to batter, runners and fielders.</summary>
public sealed partial class Simulator
{
    // ---- reaching base

    void Hit(PlateResult result, Figures batter, Figures pitcher)
    {
        batter[Stat.Ab]++;
        batter[Stat.H]++;
        pitcher[Stat.PH]++;
        var field = _dice.Weighted([4, 3, 3]);
        var position = ePositionCode.LF + field;
        switch (result)
        {
            case PlateResult.Single:
                var infield = _dice.Chance(.05 + _batting.Now(_batting.Batter, Ability.Run) * .0012);
                OnBase(infield ? (eHitTypeCode)((int)eHitTypeCode.HIT_P + _dice.Weighted([2, 1, 1, 2, 4, 4]))
                    : eHitTypeCode.HIT_LF + field, () => Single(infield ? null : position));
                break;
            case PlateResult.Double:
                batter[Stat.Double]++;
                OnBase(eHitTypeCode.DOUBLE_LF + field, () => Double(position));
                break;
            case PlateResult.Triple:
                batter[Stat.Triple]++;
                OnBase((field == 0 ? eHitTypeCode.TRIPLE_CF : eHitTypeCode.TRIPLE_LF + field), () =>
                    {
                        ScoreAll();
                        Reach(2);
                    });
                break;
            default:
                batter[Stat.Hr]++;
                pitcher[Stat.PHr]++;
                _homer = true;
                OnBase(eHitTypeCode.HR_LF + field, () =>
                {
                    ScoreAll();
                    Score(NewRunner(false));
                });
                _homer = false;
                break;
        }
    }

    void OnBase(eHitTypeCode type, Action move)
    {
        Write(PlayKind.Hit, hitType: type);
        var before = _batting.Sheet.Runs;
        move();
        WriteRuns(before, type > eHitTypeCode.ERR_RF);
    }

    Runner NewRunner(bool unearned) => new()
    {
        Player = _batting.Batting[_batting.NextBatter], Pitcher = _pitching.Pitcher, Unearned = unearned,
    };

    void ForceRunners()
    {
        if (_bases[0].Player >= 0)
        {
            if (_bases[1].Player >= 0)
            {
                if (_bases[2].Player >= 0)
                    Score(_bases[2]);
                _bases[2] = _bases[1];
            }
            _bases[1] = _bases[0];
        }
        _bases[0] = NewRunner(false);
    }

    /// <param name="outfielder">Who has the ball; none when it stays in the infield.</param>
    void Single(ePositionCode? outfielder)
    {
        Leave(2);
        if (_bases[1].Player >= 0)
        {
            if (_dice.Chance(Further(_bases[1], .42, outfielder)))
                Leave(1);
            else
                Run(1, 2);
        }
        if (_bases[0].Player >= 0)
        {
            var target = _bases[2].Player < 0 && _dice.Chance(Further(_bases[0], .1, outfielder)) ? 2 : 1;
            Run(0, target);
        }
        Reach(0);
    }

    void Double(ePositionCode outfielder)
    {
        Leave(2);
        Leave(1);
        if (_bases[0].Player >= 0)
        {
            if (_dice.Chance(Further(_bases[0], .2, outfielder)))
                Leave(0);
            else
                Run(0, 2);
        }
        Reach(1);
    }

    /// <summary>Fast legs and two outs send a runner further; a strong arm holds him, and a ball in the infield anyway.</summary>
    double Further(Runner runner, double basis, ePositionCode? outfielder) => outfielder is { } thrower
        ? basis + Legs(runner) * .004 + (_outs == 2 ? .12 : 0) - Throw(thrower) * .005 : 0;

    double Legs(Runner runner) => _batting.Now(_batting.Side.Players[runner.Player], Ability.Run);

    /// <summary>How much better than an average one his arm is. Pitchers are not known for theirs.</summary>
    double Throw(ePositionCode position) =>
        position == ePositionCode.P ? 0 : _pitching.Now(position, Ability.Arm) - 60;

    void ScoreAll()
    {
        for (var i = 2; i >= 0; i--)
            Leave(i);
    }

    void Leave(int index)
    {
        if (_bases[index].Player < 0)
            return;
        // The winning run ends the match, and who is behind it stays on the way; only a home run lets everybody come home.
        if (WalkedOff && !_homer)
        {
            Run(index, 2);
            return;
        }
        var runner = _bases[index];
        _bases[index] = Nobody;
        Score(runner);
    }

    /// <summary>As far as that base, or as the man in front of him lets him.</summary>
    void Run(int from, int to)
    {
        var runner = _bases[from];
        _bases[from] = Nobody;
        _bases[FreeBase(to)] = runner;
    }

    /// <summary>The batter, who may find his base taken when the match has ended under way.</summary>
    void Reach(int index) => _bases[FreeBase(index)] = NewRunner(false);

    int FreeBase(int index)
    {
        while (_bases[index].Player >= 0)
            index--;
        return index;
    }

    void Score(Runner runner)
    {
        _batting.Sheet.Runs++;
        _batting.Sheet.Innings[_inning]++;
        _batting.Sheet.Of(runner.Player)[Stat.R]++;
        var pitcher = _pitching.Sheet.Of(runner.Pitcher);
        pitcher[Stat.PR]++;
        if (!runner.Unearned)
            pitcher[Stat.PEr]++;
        var lead = Lead(_batting);
        if (lead == 0)
            _decision = null;
        else if (lead == 1)
            _decision = new(_batting, _batting.Pitcher, runner.Pitcher);
    }

    // ---- outs

    void BallInPlay(PlateResult result, Figures batter)
    {
        var where = result switch
        {
            PlateResult.Ground => _dice.Weighted([8, 2, 11, 24, 22, 33]),
            PlateResult.Liner => _dice.Weighted([4, 0, 8, 12, 13, 18, 13, 19, 13]),
            PlateResult.Fly => _dice.Weighted([1, 2, 4, 6, 5, 8, 19, 37, 18]),
            _ => _dice.Weighted([0, 30, 30, 3, 34, 3]),
        };
        var fielder = (ePositionCode)where;
        var glove = _pitching.Now(fielder, fielder == ePositionCode.P ? Ability.PitcherFielding : Ability.Fielding);
        batter[Stat.Ab]++;
        if (result != PlateResult.FoulFly && !Quick)
        {
            // A good glove takes hits away, a poor one lets balls through or drops them. And a strong arm wins the close plays at first.
            var late = result == PlateResult.Ground ? .03 - Throw(fielder) * .0012 : 0;
            if (_dice.Chance(.023 * Math.Exp((58 - glove) * .026) + Math.Max(0, late)))
            {
                GetThrough(where, batter);
                return;
            }
            if (_dice.Chance((result == PlateResult.Ground ? .026 : .006) * Math.Exp((62 - glove) * .03)))
            {
                _pitching.Sheet.Of(_pitching.Fielder(fielder).Slot)[Stat.E]++;
                OnBase(eHitTypeCode.ERR_P + where, () =>
                {
                    MoveUp(true);
                    _bases[0] = NewRunner(true);
                });
                return;
            }
        }
        if (result == PlateResult.Ground)
            GroundOut(where, batter);
        else if (result == PlateResult.Fly && where > 5 && _outs < 2 && _bases[2].Player >= 0
            && _dice.Chance(Further(_bases[2], .45, fielder)))
            SacrificeFly(where, batter);
        else
        {
            var kind = result switch
            {
                PlateResult.Liner => eOutTypeCode.LINER_P,
                PlateResult.Fly => eOutTypeCode.FLY_P,
                _ => eOutTypeCode.FOUL_FLY_P,
            };
            Write(PlayKind.Out, outType: kind + where);
            AddOuts(1);
        }
    }

    /// <summary>A hit that a better fielder would have prevented. Behind an outfielder it rolls on.</summary>
    void GetThrough(int where, Figures batter)
    {
        batter[Stat.H]++;
        _pitching.Sheet.Of(_pitching.Pitcher)[Stat.PH]++;
        if (where < 6)
            OnBase(eHitTypeCode.HIT_P + where, () => Single(null));
        else
        {
            batter[Stat.Double]++;
            OnBase(eHitTypeCode.DOUBLE_LF + (where - 6), () => Double((ePositionCode)where));
        }
    }

    void GroundOut(int where, Figures batter)
    {
        var run = _batting.Now(_batting.Batter, Ability.Run);
        if (_outs < 2 && TryBunt(where, batter))
            return;
        if (_outs < 2 && _bases[0].Player >= 0 && where != 1 && _dice.Chance(.62 - run * .003 + Throw((ePositionCode)where) * .002))
        {
            Write(PlayKind.Out, outType: eOutTypeCode.DOBULE_PLAY_P + where);
            batter[Stat.Gidp]++;
            _bases[0] = Nobody;
            AddOuts(2);
            var runs = _batting.Sheet.Runs;
            if (_outs < 3)
                MoveUp(false);
            WriteRuns(runs, false);
            return;
        }
        Write(PlayKind.Out, outType: eOutTypeCode.GROUND_P + where);
        AddOuts(1);
        var before = _batting.Sheet.Runs;
        if (_outs < 3)
            MoveUpOnGrounder();
        WriteRuns(before, true);
    }

    /// <summary>A weak bat in a close game gives himself up to move a runner.</summary>
    bool TryBunt(int where, Figures batter)
    {
        var squeeze = _bases[2].Player >= 0;
        var needsMore = _inning == 8 && Lead(_batting) < -1;
        if (Mask == 0 || Quick || needsMore || Math.Abs(Lead(_batting)) > 2 || _outs > 0 && !squeeze
            || _batting.Now(_batting.Batter, Ability.Power) > 60 || !_dice.Chance(squeeze ? .06 : .5))
            return false;
        Write(PlayKind.Out, outType: BuntTo((eOutTypeCode)((int)eOutTypeCode.SAC_P + where)), special: squeeze);
        batter[Stat.Ab]--;
        batter[Stat.Sh]++;
        AddOuts(1);
        var before = _batting.Sheet.Runs;
        MoveUp(false);
        WriteRuns(before, true);
        return true;
    }

    /// <summary>No bunt rolls as far as to the middle infielders.</summary>
    internal static eOutTypeCode BuntTo(eOutTypeCode play) => play switch
    {
        eOutTypeCode.SAC_SB => eOutTypeCode.SAC_P,
        eOutTypeCode.SAC_SS => eOutTypeCode.SAC_TB,
        _ => play,
    };

    void SacrificeFly(int where, Figures batter)
    {
        Write(PlayKind.Out, outType: eOutTypeCode.SF_LF + (where - 6));
        batter[Stat.Ab]--;
        batter[Stat.Sf]++;
        AddOuts(1);
        var before = _batting.Sheet.Runs;
        Leave(2);
        WriteRuns(before, true);
    }

    /// <summary>The man on third may be held, unless all bases are full. Behind him everybody moves who has a base to go to.</summary>
    void MoveUpOnGrounder()
    {
        if (_bases[2].Player < 0 || Mask == 7 || _dice.Chance(.5))
            MoveUp(false);
        else if (_bases[1].Player < 0)
            (_bases[1], _bases[0]) = (_bases[0], Nobody);
    }

    void MoveUp(bool unearned)
    {
        if (unearned)
            _bases[2].Unearned = true;
        Leave(2);
        (_bases[2], _bases[1], _bases[0]) = (_bases[1], _bases[0], Nobody);
    }

    void AddOuts(int count)
    {
        _outs += count;
        _pitching.Sheet.Of(_pitching.Pitcher)[Stat.POuts] += count;
    }
}
