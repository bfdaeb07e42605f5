using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>A row of the standings with the figures that the server leaves to us.</summary>
public sealed class RegularTeamRankTableAdditionalData(RegularTeamRankTableResponseEntity teamData)
{
    public readonly RegularTeamRankTableResponseEntity teamData = teamData;
    public float WinAverage;
    public float BattingAverage;

    /// <summary>-1: runs without an out.</summary>
    public float EarnedRunAverage;

    /// <summary>Behind the team in the row above; -1 where there is nothing to be behind.</summary>
    public float GameBehind = -1;

    /// <summary>Rows in the order received. A table in which someone has no place yet shows no figures.</summary>
    public static IEnumerable<RegularTeamRankTableAdditionalData> Of(List<RegularTeamRankTableResponseEntity> table)
    {
        var isRanked = table.All(team => team.Raking > 0);
        RegularTeamRankTableResponseEntity? above = null;
        foreach (var team in table)
        {
            var row = new RegularTeamRankTableAdditionalData(team);
            if (isRanked)
            {
                row.WinAverage = GameCalculate.GetWinAverage(team.Win, team.Lose);
                row.BattingAverage = GameCalculate.GetBattingAverage(team.H, team.Ab);
                row.EarnedRunAverage = GameCalculate.GetEarnedRunAverage(team.Er, team.Ip);
                if (above != null)
                    row.GameBehind = (above.Win - above.Lose - (team.Win - team.Lose)) / 2f;
            }
            above = team;
            yield return row;
        }
    }
}
