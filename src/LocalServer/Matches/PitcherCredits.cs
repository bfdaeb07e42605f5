namespace Kiv.LocalServer.Matches;

/// <summary>The last time that a side took the lead: who pitched for it then, and who let the run on base.</summary>
sealed record Decision(Dugout Side, int Pitcher, int Loser);

/// <summary>Wins, defeats, saves and holds, complete games and shutouts, given when the match is over.</summary>
static class PitcherCredits
{
    public static void Give(Dugout home, Dugout away, Decision? decision)
    {
        foreach (var side in (Dugout[])[home, away])
        {
            side.Appearances[^1].LeadAtExit = side.Sheet.Runs - (side == home ? away : home).Sheet.Runs;
            if (side.Appearances.Count > 1)
                continue;
            var figures = side.Sheet.Of(side.Pitcher);
            figures[Stat.PComplete] = 1;
            if ((side == home ? away : home).Sheet.Runs == 0)
                figures[Stat.PShutout] = 1;
        }
        if (decision is not { } made)
            return;

        var (winner, loser) = (made.Side, made.Side == home ? away : home);
        var credited = made.Pitcher;
        // A starter needs five innings for a win; else the reliever who did most gets it.
        if (credited == winner.Sheet.StartingPitcher && winner.Sheet.Of(credited)[Stat.POuts] < 15 && winner.Appearances.Count > 1)
            credited = winner.Appearances.Skip(1).MaxBy(a => winner.Sheet.Of(a.Pitcher)[Stat.POuts])!.Pitcher;
        winner.Sheet.Winner = credited;
        winner.Sheet.Of(credited)[Stat.PWin] = 1;
        loser.Sheet.Loser = made.Loser;
        loser.Sheet.Of(made.Loser)[Stat.PLose] = 1;

        var last = winner.Appearances[^1];
        if (last.Pitcher != credited && winner.Appearances.Count > 1
            && (last.LeadAtEntry is > 0 and < 4 || last.LeadAtEntry > 0 && winner.Sheet.Of(last.Pitcher)[Stat.POuts] >= 9))
        {
            winner.Sheet.Saver = last.Pitcher;
            winner.Sheet.Of(last.Pitcher)[Stat.PSave] = 1;
        }
        foreach (var side in (Dugout[])[home, away])
            foreach (var relief in side.Appearances.Skip(1).SkipLast(1))
                if (relief.LeadAtEntry is > 0 and < 4 && relief.LeadAtExit > 0 && relief.Pitcher != side.Sheet.Winner
                    && relief.Pitcher != side.Sheet.Loser && side.Sheet.Of(relief.Pitcher)[Stat.POuts] > 0)
                {
                    side.Sheet.Holders.Add(relief.Pitcher);
                    side.Sheet.Of(relief.Pitcher)[Stat.PHold] = 1;
                }
    }
}
