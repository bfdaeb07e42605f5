using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The report on the season that has just ended, until it has been told and the next answer for the home screen arrives.</summary>
public static class SeasonResultDataModel
{
    public static HomeReportSeasonResultResponseEntity? seasonResultEntity { get; set; }

    /// <summary>Who plays in the own team's new league. The report takes the own team out when it has been drawn.</summary>
    public static List<TeamProfileResponseEntity> newSeasonTeamList { get; set; } = [];

    static SeasonResultDataModel()
    {
        Store.OnReset(() => (seasonResultEntity, newSeasonTeamList) = (null, []));
        Store.Fill(Take, HomeRequestPacket.response);
    }

    /// <summary>Listens from now on. The start calls it before it asks for the home screen's data.</summary>
    public static void Initialize() { }

    /// <summary>The home data may be asked for again while the home screen is still on its way.</summary>
    static bool IsUntold => seasonResultEntity is { Season: > 0 } && newSeasonTeamList.Exists(team => team.TeamId == TeamDataModel.TeamId);

    static void Take(HomeResponsePacket home)
    {
        if (home.HomeReportSeasonResult is not { Season: > 0 } && IsUntold)
            return;
        seasonResultEntity = home.HomeReportSeasonResult;
        newSeasonTeamList = home.NewSeasonTeamProfileList ?? [];
        // The new season's series have results of their own to hide.
        if (seasonResultEntity is { Season: > 0 })
            MatchResultReadData.Clear(eMatchTypeCode.REGULAR);
    }
}
