/*
 * Writes a team's overall results into nine texts. Two public entry points take the same figures
 * from different sources, a server answer or the own team's reactive data, and both end in one
 * private SetData. Wins and highest trophies go through SecretNumbers first and arrive there as
 * finished strings.
 */
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>What a team has reached in all its seasons.</summary>
public sealed class TeamTotalRecordPresenter : Component
{
    Text m_TotalWin = null!, m_LeagueWinCount = null!, m_MaxTrophy = null!, m_CupWin = null!, m_CupWinCount = null!;
    Text m_ClubCupWin = null!, m_ClubCupWinCount = null!, m_PennantCount = null!, m_PlayerCount = null!;

    /// <summary>
    /// The team id goes along so that SecretNumbers can decide by team how the two figures are
    /// written.
    /// </summary>
    public void SetTotalRecordData(TeamInfoResponseEntity team) => SetData(
        SecretNumbers.Wins(team.TeamId, team.TotalWin), team.WinnerCount, SecretNumbers.Trophies(team.TeamId, team.MaxTrophy),
        team.EcTotalWin, team.EcWinnerCount, team.CcTotalWin, team.CcWinnerCount, team.PennantCount, team.AcquiredPlayerCount);

    /// <summary>
    /// Reads each value once and subscribes to nothing, so it must be called again to show later
    /// changes.
    /// </summary>
    public void SetTotalRecordData(TeamInfoDataEntity team) => SetData(
        SecretNumbers.Wins(team.TeamId.Value, team.TotalWin.Value), team.WinnerCount.Value,
        SecretNumbers.Trophies(team.TeamId.Value, team.MaxTrophy.Value), team.EcTotalWin.Value, team.EcWinnerCount.Value,
        team.CcTotalWin.Value, team.CcWinnerCount.Value, team.PennantCount.Value, team.AcquiredPlayerCount.Value);

    /// <summary>
    /// Seven of the arguments are plain ints in a row, so two swapped ones would still compile.
    /// Both callers must keep this order: league, Ec, Cc, pennants, players.
    /// </summary>
    void SetData(
        string totalWin, int winnerCount, string maxTrophy, int tournamentTotalWin, int tournamentWinnerCount,
        int ccTotalWin, int ccWinnerCount, int pennantCount, int acquiredPlayerCount)
    {
        m_TotalWin.Content = totalWin;
        // The format groups thousands and still writes a digit for zero: 0 gives "0", not an empty
        // text.
        m_LeagueWinCount.Content = $"{winnerCount:#,0}";
        m_MaxTrophy.Content = maxTrophy;
        m_CupWin.Content = $"{tournamentTotalWin:#,0}";
        m_CupWinCount.Content = $"{tournamentWinnerCount:#,0}";
        m_ClubCupWin.Content = $"{ccTotalWin:#,0}";
        m_ClubCupWinCount.Content = $"{ccWinnerCount:#,0}";
        m_PennantCount.Content = $"{pennantCount:#,0}";
        m_PlayerCount.Content = $"{acquiredPlayerCount:#,0}";
    }
}
