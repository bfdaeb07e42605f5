using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>One side during a match: who bats where by now, who pitches and for how long, and the manager's decisions.</summary>
sealed class Dugout
{
    /// <summary>A pitcher's time on the mound, for wins, saves and holds.</summary>
    public sealed record Appearance(int Pitcher, int LeadAtEntry)
    {
        public int LeadAtExit { get; set; }
    }

    readonly bool[] _used = new bool[Lineup.Size];

    public Side Side { get; }
    public bool IsHome { get; }
    public TeamSheet Sheet { get; }
    public int[] Batting { get; } = [0, 1, 2, 3, 4, 5, 6, 7, 8];
    public int NextBatter { get; set; }
    public int Pitcher { get; private set; }
    public List<Appearance> Appearances { get; } = [];

    int _faced, _runsAtEntry, _pinchHitters;

    public Dugout(Side side, TeamSheet sheet, int round, bool isHome)
    {
        Side = side;
        IsHome = isHome;
        Sheet = sheet;
        sheet.StartingPitcher = Lineup.Starters + round;
        Enter(sheet.StartingPitcher, 0, 0);
        for (var slot = 0; slot < Lineup.Bench; slot++)
            sheet.Of(slot)[Stat.Games] = 1;
    }

    /// <summary>What the match is like for this side just now: some skills wait for it.</summary>
    public Situation Moment { get; set; }

    public double Now(MatchPlayer man, Ability ability) => man.Now(ability, Moment);
    public double Now(ePositionCode position, Ability ability) => Now(Fielder(position), ability);

    public MatchPlayer CurrentPitcher => Side.Players[Pitcher];
    public MatchPlayer Batter => Side.Players[Batting[NextBatter]];

    public MatchPlayer Fielder(ePositionCode position)
    {
        if (position == ePositionCode.P)
            return CurrentPitcher;
        return Side.Players[Batting[Array.IndexOf(Side.Order.Positions, position)]];
    }

    public void Faced() => _faced++;

    /// <summary>How much a tired pitcher has lost of his abilities. Who comes for an inning need not pace himself.</summary>
    public double Fatigue => Math.Max(0, _faced - Capacity) * 1.6 - (IsStarter ? 0 : 10);

    bool IsStarter => Pitcher == Sheet.StartingPitcher;

    double Capacity => IsStarter ? 9 + Now(CurrentPitcher, Ability.Stamina) * .22 : 3 + Now(CurrentPitcher, Ability.Stamina) * .06;

    /// <summary>The slot of the new pitcher, or -1 to keep the one who is there.</summary>
    public int NewPitcher(int inning, int lead, int opponentRuns, bool halfBegins, int runners)
    {
        if (!IsTimeToChange(inning, lead, opponentRuns - _runsAtEntry, halfBegins, runners))
            return -1;

        if (inning == 8 && lead is >= 0 and < 4 && !_used[Lineup.Closer])
            return Lineup.Closer;
        // The best relievers guard a lead; the others eat innings.
        for (var i = 0; i < 3; i++)
        {
            var slot = lead > 0 ? Lineup.Closer - 1 - i : Lineup.Relievers + i;
            if (!_used[slot])
                return slot;
        }
        return inning >= 7 && !_used[Lineup.Closer] ? Lineup.Closer : -1;
    }

    bool IsTimeToChange(int inning, int lead, int runs, bool halfBegins, int runners)
    {
        if (!IsStarter)
            return halfBegins ? _faced >= 3 : runners > 1 && _faced > Capacity + 3;
        if (!halfBegins)
            return runners > 1 && _faced > Capacity + 2 || runs >= 8;

        var mayFinish = inning == 8 && runs < 2 && _faced < Capacity + 4;
        var closerIsSafer = inning == 8 && lead is > 0 and < 4 && runs > 0 && !_used[Lineup.Closer];
        return _faced > Capacity && !mayFinish || runs >= 6 || closerIsSafer;
    }

    public void ChangePitcher(int slot, int lead, int opponentRuns)
    {
        Appearances[^1].LeadAtExit = lead;
        Enter(slot, lead, opponentRuns);
    }

    void Enter(int slot, int lead, int opponentRuns)
    {
        (Pitcher, _faced, _runsAtEntry) = (slot, 0, opponentRuns);
        _used[slot] = true;
        Appearances.Add(new Appearance(slot, lead));
        Sheet.Of(slot)[Stat.PGames] = 1;
    }

    /// <summary>The slot of a better bat from the bench, or -1. He also takes over the position, so he must be able to play it.</summary>
    public int NewBatter(int inning, int lead)
    {
        if (inning < 6 || lead is > 0 or < -4 || _pinchHitters == 2 || NextBatter < 5 || Batting[NextBatter] > 8)
            return -1;
        var position = Side.Order.Positions[NextBatter];
        var best = -1;
        var value = Value(Batter) + 10;
        for (var slot = Lineup.Bench; slot < Lineup.Starters; slot++)
            if (!_used[slot] && Side.Players[slot].Master.Positions[(int)position] >= eParameterMatchCode.AVERAGE
                && Value(Side.Players[slot]) > value)
                (best, value) = (slot, Value(Side.Players[slot]));
        return best;

        double Value(MatchPlayer player) => Now(player, Ability.Meet) + Now(player, Ability.Power);
    }

    public void PinchHit(int slot)
    {
        _pinchHitters++;
        _used[slot] = true;
        Batting[NextBatter] = slot;
        Sheet.Of(slot)[Stat.Games] = 1;
    }
}
