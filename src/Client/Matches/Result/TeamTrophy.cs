using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>
/// A trophy more or less would tell how an unwatched match has ended: until its series is watched, the own number is a question mark wherever it stands.
/// </summary>
public static class TeamTrophy
{
    public const string Secret = "?";

    public static bool IsSecret => RegularSeriesDataModel.LatestPlayed is { } series
        && !MatchResultReadData.GetRead(eMatchTypeCode.REGULAR, series.Series, eRoundCode.ROUND_3);

    public static string Text(int teamId, int trophy) =>
        teamId == TeamDataModel.TeamId && IsSecret ? Secret : KivGlobalParameter.GetTeamTrophy(trophy);
}
