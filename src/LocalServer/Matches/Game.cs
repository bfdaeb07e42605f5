using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

public enum PlayKind : byte
{
    GameStart, PitcherStart, PitcherChange, BatterStart, BatterNext, PinchHitter, Pitch, Steal, Hit, Out, Runs, Change, GameEnd,
}

/// <summary>One moment of a match, all in bytes. The situation is the one before the play.</summary>
public struct Play
{
    public PlayKind Kind;
    public sbyte Inning, Balls, Strikes, Outs, Bases;
    /// <summary>The home side bats.</summary>
    public bool Bottom;
    /// <summary>Place in the batting order, and the lineup slots of who acts and who comes in for him.</summary>
    public sbyte Order, Player, Substitute;
    /// <summary>A single pitch has the out type of its kind of strike; a foul that of a foul fly.</summary>
    public sbyte HitType, OutType, Runs;
    /// <summary>A steal that succeeded, a bunt that was a squeeze, or a pitch that was a ball.</summary>
    public bool Special;
}

/// <summary>A finished match. Record, line score, box score and season figures are all read from here.</summary>
public sealed class Game(Side home, Side away)
{
    public Side Home { get; } = home;
    public Side Away { get; } = away;
    public TeamSheet HomeSheet { get; } = new();
    public TeamSheet AwaySheet { get; } = new();

    /// <summary>Every moment, in an order that the match viewer can replay forwards and backwards.</summary>
    public List<Play> Plays { get; } = new(300);

    public int HomeRuns => HomeSheet.Runs;
    public int AwayRuns => AwaySheet.Runs;

    /// <summary>Seen from the home side, as everywhere in the game.</summary>
    public eMatchResultCode Result =>
        HomeRuns > AwayRuns ? eMatchResultCode.WIN : HomeRuns < AwayRuns ? eMatchResultCode.LOSE : eMatchResultCode.DRAW;
}

/// <summary>What one side did: runs by inning, figures by slot, who pitched and who is credited.</summary>
public sealed class TeamSheet
{
    public int[] Innings { get; } = new int[9];
    public Figures?[] Players { get; } = new Figures?[Lineup.Size];
    public int Runs { get; set; }
    public int StartingPitcher { get; set; }

    /// <summary>Slots of the credited pitchers, -1 for none.</summary>
    public int Winner { get; set; } = -1;
    public int Loser { get; set; } = -1;
    public int Saver { get; set; } = -1;
    public List<int> Holders { get; } = [];

    public Figures Of(int slot) => Players[slot] ??= new Figures();

    public Figures Total()
    {
        var sum = new Figures();
        foreach (var player in Players)
            if (player != null)
                sum.Add(player);
        return sum;
    }
}
