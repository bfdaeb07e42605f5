namespace Kiv.LocalServer.Matches;

/// <summary>What is counted for a card, in the order of the game's records. Names with P are a pitcher's.</summary>
public enum Stat
{
    Games, Tpa, Ab, R, H, Double, Triple, Hr, Rbi, So, Bb, Hbp, Ibb, Sh, Sf, Sb, Cs, Gidp, E,
    PGames, PComplete, PShutout, PWin, PLose, PHold, PSave, PBatters, POuts, PH, PHr, PSo, PBb, PHbp, PWild, PR, PEr,
    Count,
}

/// <summary>Figures of one card or team over a match, a season or a career.</summary>
public sealed class Figures
{
    public int[] Values { get; set; } = new int[(int)Stat.Count];

    public int this[Stat stat]
    {
        get => Values[(int)stat];
        set => Values[(int)stat] = value;
    }

    public void Add(Figures other)
    {
        for (var i = 0; i < Values.Length; i++)
            Values[i] += other.Values[i];
    }

    public double Average => this[Stat.Ab] == 0 ? 0 : (double)this[Stat.H] / this[Stat.Ab];
    public double EarnedRunAverage => this[Stat.POuts] == 0 ? 0 : this[Stat.PEr] * 27.0 / this[Stat.POuts];
}
