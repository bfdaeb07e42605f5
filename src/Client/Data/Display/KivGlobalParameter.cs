/*
 * Writes currency and trophy counts as capped, culture-independent text and gives the league week
 * to display. The parameterless methods read TeamDataModel at the time of the call, so their
 * result does not follow later changes.
 */
using System.Globalization;
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>Amounts as the header and the profiles write them.</summary>
public static class KivGlobalParameter
{
    public static int CurrentLeagueLatestWeek()
    {
        var week = TeamDataModel.TeamInfo.Value.LeagueInfo.Value.Week;
        // The result week comes after the matches, so it is reported as the last week of the
        // regular season.
        return week == KivUtilityConstants.RegularSeasonResultWeek ? KivUtilityConstants.RegularSeasonLastWeek : week;
    }

    public static string GetCrystalAmountStr() => Amount(TeamDataModel.TeamAccount.Value.CrystalAmount.Value);

    public static string GetGoldAmountStr() => Amount(TeamDataModel.TeamAccount.Value.GoldAmount.Value);

    public static string GetTeamTrophy(int trophy) => Trophy(trophy, KivUtilityConstants.MaxTeamTrophyCount);

    public static string GetClubTrophy(int trophy) => Trophy(trophy, KivUtilityConstants.MaxClubScoreCount);

    /// <summary>
    /// 99,999,999 is still exact; one more switches to the text with the plus. Zero is written "0".
    /// </summary>
    public static string Amount(int amount) => amount < 100_000_000 ? amount.ToString("#,0", CultureInfo.InvariantCulture) : "99,999,999+";

    static string Trophy(int trophy, int most) => Math.Min(trophy, most).ToString(CultureInfo.InvariantCulture);
}
