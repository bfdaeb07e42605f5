using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>What a team has reached in all its seasons, with as much of it as the template has room for.</summary>
public sealed class TeamTotalRecordPresenter : Component
{
    public Text? totalWinText, leagueWinCountText, maxTrophyCountText, tournamentTotalWinText, tournamentWinCountText;
    public Text? ccTotalWinText, ccWinCountText, pennantCountText, getPlayerCountText;

    public void SetTotalRecordData(TeamInfoResponseEntity team) => SetData(
        team.TotalWin, team.WinnerCount, team.MaxTrophy, team.EcTotalWin, team.EcWinnerCount,
        team.CcTotalWin, team.CcWinnerCount, team.PennantCount, team.AcquiredPlayerCount);

    public void SetTotalRecordData(TeamInfoDataEntity team) => SetData(
        team.TotalWin.Value, team.WinnerCount.Value, team.MaxTrophy.Value, team.EcTotalWin.Value, team.EcWinnerCount.Value,
        team.CcTotalWin.Value, team.CcWinnerCount.Value, team.PennantCount.Value, team.AcquiredPlayerCount.Value);

    void SetData(
        int totalWin, int winnerCount, int maxTrophy, int tournamentTotalWin, int tournamentWinnerCount,
        int ccTotalWin, int ccWinnerCount, int pennantCount, int acquiredPlayerCount)
    {
        totalWinText?.Content = $"{totalWin}";
        leagueWinCountText?.Content = $"{winnerCount}";
        maxTrophyCountText?.Content = KivGlobalParameter.GetTeamTrophy(maxTrophy);
        tournamentTotalWinText?.Content = $"{tournamentTotalWin}";
        tournamentWinCountText?.Content = $"{tournamentWinnerCount}";
        ccTotalWinText?.Content = $"{ccTotalWin}";
        ccWinCountText?.Content = $"{ccWinnerCount}";
        pennantCountText?.Content = $"{pennantCount}";
        getPlayerCountText?.Content = $"{acquiredPlayerCount}";
    }
}
