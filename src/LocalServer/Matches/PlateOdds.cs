using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Matches;

/// <summary>How a plate appearance can end. What follows the home run is a ball in play, for the fielders.</summary>
enum PlateResult
{
    StrikeOut, Walk, HitByPitch, Error, Single, Double, Triple, HomeRun, Ground, Liner, Fly, FoulFly, Count,
}

/// <summary>The chances of a plate appearance, from the two who face each other.</summary>
static class PlateOdds
{
    /// <summary>
    /// What the crowd gives the home side's batters and takes from the others: they win 53 of 100 decided matches at home.
    /// </summary>
    const double HomeCrowd = 2;

    /// <param name="odds">One place for each <see cref="PlateResult"/>.</param>
    public static void Find(Span<double> odds, Dugout batting, Dugout pitching)
    {
        var (batter, pitcher) = (batting.Batter, pitching.CurrentPitcher);
        var (throwsLeft, batsLeft) = (pitcher.ThrowsLeft, batter.BatsLeft(pitcher));

        // The platoon advantage belongs to the side whose hand is the other one.
        var crowd = batting.IsHome ? HomeCrowd : -HomeCrowd;
        var meet = batting.Now(batter, Ability.Meet) + (throwsLeft == batsLeft ? -2 : 2) + crowd;
        var power = batting.Now(batter, Ability.Power) + crowd;
        // Nobody throws his best to a man who can't catch it.
        var catching = pitching.Now(ePositionCode.C, Ability.Fielding);
        var tired = pitching.Fatigue + Math.Max(0, 50 - catching) * .12;
        var speed = pitching.Now(pitcher, Ability.Speed) - tired;
        var breaking = pitching.Now(pitcher, Ability.Breaking) - tired;
        var control = pitching.Now(pitcher, Ability.Control) - tired;
        var stuff = (speed + breaking) / 2;
        var contact = meet - (speed + breaking + control) / 3;

        odds.Clear();
        var inPlay = 1.0;
        Set(odds, PlateResult.StrikeOut, .186 * Math.Exp((stuff - meet) * .009), .45);
        Set(odds, PlateResult.Walk, .080 * Math.Exp((meet * .4 + power * .6 - control) * .008));
        Set(odds, PlateResult.HitByPitch, .0095 * Math.Exp((58 - control) * .008));
        Set(odds, PlateResult.Single, .139 * Math.Exp(contact * .0042));
        Set(odds, PlateResult.Double, .041 * Math.Exp(contact * .0025 + (power - stuff) * .004));
        Set(odds, PlateResult.Triple, .0042 * Math.Exp((batting.Now(batter, Ability.Run) - 58) * .025));
        Set(odds, PlateResult.HomeRun, .0215 * Math.Exp((power - stuff * .7 - control * .3) * .014));
        inPlay = Math.Max(inPlay, .25);
        odds[(int)PlateResult.Ground] = inPlay * .46;
        odds[(int)PlateResult.Liner] = inPlay * .09;
        odds[(int)PlateResult.Fly] = inPlay * .38;
        odds[(int)PlateResult.FoulFly] = inPlay * .07;

        void Set(Span<double> odds, PlateResult result, double chance, double most = .28) =>
            inPlay -= odds[(int)result] = Math.Min(chance, most);
    }
}
