using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>
/// A trophy, a win or a point more would tell how an unwatched match has ended:
/// until its series is watched, the numbers of the own team and club are question marks wherever they stand.
/// </summary>
public static class SecretNumbers
{
    const string Secret = "?";

    public static bool IsSecret => RegularSeriesDataModel.IsNewsDue || RegularSeriesDataModel.LatestPlayed is { } series
        && !MatchResultReadData.GetRead(eMatchTypeCode.REGULAR, series.Series, eRoundCode.ROUND_3);

    public static string Trophies(int teamId, int trophy) => OfTeam(teamId, KivGlobalParameter.GetTeamTrophy(trophy));

    /// <summary>All matches that a team has won.</summary>
    public static string Wins(int teamId, int wins) => OfTeam(teamId, $"{wins:#,0}");

    public static string OfTeam(int teamId, string number) => teamId == TeamDataModel.TeamId ? Own(number) : number;

    /// <summary>Any number of the own team that league matches have moved.</summary>
    public static string Own(string number) => IsSecret ? Secret : number;

    /// <summary>The sum of a club's members. That of the own club tells as much, and one that is being founded has only the founder.</summary>
    public static string OfClub(int clubId, int score) =>
        (clubId <= 0 || clubId == TeamDataModel.TeamInfo.Value.ClubId.Value) && IsSecret ? Secret : KivGlobalParameter.GetClubTrophy(score);
}
