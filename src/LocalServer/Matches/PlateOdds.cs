using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>How a plate appearance can end. What follows the home run is a ball in play, for the fielders.</summary>
enum PlateResult
{
    StrikeOut, Walk, HitByPitch, Error, Single, Double, Triple, HomeRun, Ground, Liner, Fly, FoulFly, Count,
}

/// <summary>The chances of a plate appearance, from the two who face each other and the state of the match.</summary>
static class PlateOdds
{
    /// <summary>
    /// What the crowd gives the home side's batters and takes from the others: they win 53 of 100 decided matches at home.
    /// </summary>
    const double HomeCrowd = 2;

    /// <param name="odds">One place for each <see cref="PlateResult"/>.</param>
    public static void Find(Span<double> odds, Dugout batting, Dugout pitching, int inning, int outs, int runnerMask)
    {
        var (batter, pitcher) = (batting.Batter, pitching.CurrentPitcher);
        var (throwsLeft, batsLeft) = (pitcher.ThrowsLeft, batter.BatsLeft(pitcher));
        var lead = batting.Sheet.Runs - pitching.Sheet.Runs;
        var now = SituationOf(inning, outs, runnerMask, lead);
        var forBatter = now | Behind(lead) | (throwsLeft ? Situation.VsLeft : Situation.VsRight);
        var forPitcher = now | Behind(-lead) | (batsLeft ? Situation.VsLeft : Situation.VsRight);

        // The platoon advantage belongs to the side whose hand is the other one.
        var crowd = batting.IsHome ? HomeCrowd : -HomeCrowd;
        var meet = batter.Now(Ability.Meet, forBatter) + (throwsLeft == batsLeft ? -2 : 2) + crowd;
        var power = batter.Now(Ability.Power, forBatter) + crowd;
        var tired = pitching.Fatigue;
        var speed = pitcher.Now(Ability.Speed, forPitcher) - tired;
        var breaking = pitcher.Now(Ability.Breaking, forPitcher) - tired;
        var control = pitcher.Now(Ability.Control, forPitcher) - tired;
        var stuff = (speed + breaking) / 2;
        var contact = meet - (speed + breaking + control) / 3;

        odds.Clear();
        var inPlay = 1.0;
        Set(odds, PlateResult.StrikeOut, .186 * Math.Exp((stuff - meet) * .009), .45);
        Set(odds, PlateResult.Walk, .080 * Math.Exp((meet * .4 + power * .6 - control) * .008));
        Set(odds, PlateResult.HitByPitch, .0095 * Math.Exp((58 - control) * .008));
        Set(odds, PlateResult.Single, .147 * Math.Exp(contact * .0042));
        Set(odds, PlateResult.Double, .041 * Math.Exp(contact * .0025 + (power - stuff) * .004));
        Set(odds, PlateResult.Triple, .0042 * Math.Exp((batter[Ability.Run] - 58) * .025));
        Set(odds, PlateResult.HomeRun, .0215 * Math.Exp((power - stuff * .7 - control * .3) * .014));
        inPlay = Math.Max(inPlay, .25);
        odds[(int)PlateResult.Ground] = inPlay * .46;
        odds[(int)PlateResult.Liner] = inPlay * .09;
        odds[(int)PlateResult.Fly] = inPlay * .38;
        odds[(int)PlateResult.FoulFly] = inPlay * .07;

        void Set(Span<double> odds, PlateResult result, double chance, double most = .28) =>
            inPlay -= odds[(int)result] = Math.Min(chance, most);
    }

    static Situation SituationOf(int inning, int outs, int runnerMask, int lead)
    {
        var now = Situation.Always;
        if ((runnerMask & 6) != 0)
            now |= Situation.Chance;
        if (runnerMask == 0)
            now |= Situation.BasesEmpty;
        if (inning < 3)
            now |= Situation.First;
        if (inning >= 6)
            now |= Situation.Late;
        if (outs == 2)
            now |= Situation.TwoOut;
        if (Math.Abs(lead) <= 1)
            now |= Situation.Close;
        return now;
    }

    static Situation Behind(int lead) => lead < 0 ? Situation.Behind : lead > 0 ? Situation.Ahead : 0;
}
