namespace Kiv.LocalServer.Matches;

/// <summary>The last time that a side took the lead: who pitched for it then, and who let the run on base.</summary>
sealed record Decision(Dugout Side, int Pitcher, int Loser);

/// <summary>Wins, defeats, saves and holds, complete games and shutouts, given when the match is over.</summary>
static class PitcherCredits
{
    public static void Give(Dugout home, Dugout away, Decision? decision)
    {
        Finish(home, away);
        Finish(away, home);
        if (decision is null)
            return;
        GiveWinAndSave(decision);
        var loser = decision.Side == home ? away : home;
        loser.Sheet.Loser = decision.Loser;
        loser.Sheet.Of(decision.Loser)[Stat.PLose] = 1;
        GiveHolds(home);
        GiveHolds(away);
    }

    static void Finish(Dugout side, Dugout opponent)
    {
        side.Appearances[^1].LeadAtExit = side.Sheet.Runs - opponent.Sheet.Runs;
        if (side.Appearances.Count > 1)
            return;
        var figures = side.Sheet.Of(side.Pitcher);
        figures[Stat.PComplete] = 1;
        if (opponent.Sheet.Runs == 0)
            figures[Stat.PShutout] = 1;
    }

    static void GiveWinAndSave(Decision decision)
    {
        var (side, sheet) = (decision.Side, decision.Side.Sheet);
        var winner = decision.Pitcher;
        // A starter needs five innings for a win; else the reliever who did most gets it.
        if (winner == sheet.StartingPitcher && sheet.Of(winner)[Stat.POuts] < 15 && side.Appearances.Count > 1)
            winner = side.Appearances.Skip(1).MaxBy(a => sheet.Of(a.Pitcher)[Stat.POuts])!.Pitcher;
        sheet.Winner = winner;
        sheet.Of(winner)[Stat.PWin] = 1;

        var last = side.Appearances[^1];
        var hasSaved = last.LeadAtEntry is > 0 and < 4 || last.LeadAtEntry > 0 && sheet.Of(last.Pitcher)[Stat.POuts] >= 9;
        if (last.Pitcher == winner || side.Appearances.Count == 1 || !hasSaved)
            return;
        sheet.Saver = last.Pitcher;
        sheet.Of(last.Pitcher)[Stat.PSave] = 1;
    }

    static void GiveHolds(Dugout side)
    {
        var sheet = side.Sheet;
        foreach (var relief in side.Appearances.Skip(1).SkipLast(1))
            if (relief.LeadAtEntry is > 0 and < 4 && relief.LeadAtExit > 0 && relief.Pitcher != sheet.Winner
                && relief.Pitcher != sheet.Loser && sheet.Of(relief.Pitcher)[Stat.POuts] > 0)
            {
                sheet.Holders.Add(relief.Pitcher);
                sheet.Of(relief.Pitcher)[Stat.PHold] = 1;
            }
    }
}
