/*
 * Fills the card from one series entity and keeps what its buttons need later. SetInfo has to run
 * first: it stores the entity and the opponent's id, which the two callbacks hand to their
 * dialogs, and it gives the series to m_Rounds, which PlayArrival then brings in.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The card of one league series: when, against whom, and its three rounds.</summary>
public sealed class UILeagueInfo : Component
{
    public Text sectionNum = null!, nextGameTime = null!, nextGameTimeHour = null!,
        nextGameTimeMinute = null!, teamName = null!, clubName = null!;
    public Image logoImage = null!;
    /// <summary>Where the own team plays.</summary>
    Text m_Side = null!;
    SeriesRounds m_Rounds = null!;

    /// <summary>
    /// The opponent's id, despite the name: SetInfo takes the side that is not
    /// TeamDataModel.TeamId.
    /// </summary>
    int _yourTeamId;
    RegularSeriesInfoResponseEntity? _dataEntity;

    public void SetInfo(RegularSeriesInfoResponseEntity series)
    {
        _dataEntity = series;
        // Week counts from zero, so week 0 is shown as 1.
        sectionNum.Content = $"{series.Week + 1}";
        var isHome = series.HomeTeamId == TeamDataModel.TeamId;
        _yourTeamId = isHome ? series.AwayTeamId : series.HomeTeamId;
        m_Side.Content = isHome ? "ホーム" : "ビジター";
        teamName.Content = isHome ? series.AwayTeamName : series.HomeTeamName;
        UILeague.SetClubName(clubName, isHome ? series.AwayTeamClubName : series.HomeTeamClubName);
        LoadAssetFile.LoadTeamIconAsync(isHome ? series.AwayTeamEmblemId : series.HomeTeamEmblemId, logoImage);

        // The card's date and time are those of the first entry, so the list needs at least one
        // round; an empty one throws here.
        var start = series.RegularMatchSimpleResultList[0].PlayBallDateTime;
        nextGameTime.Content = $"{start.Month}/{start.Day}";
        nextGameTimeHour.Content = $"{start.Hour:D2}";
        nextGameTimeMinute.Content = $"{start.Minute:D2}";
        var team = TeamDataModel.TeamInfo.Value;
        m_Rounds.SetSeries(series, team.LeagueInfo.Value.LeagueId, team.LeagueRankCode.Value, TeamDataModel.TeamId,
            eMatchTypeCode.REGULAR);
    }

    public void PlayArrival() => m_Rounds.ComeIn();

    public void OnDescriptionCallback() => UIDialogLeagueInfo.Open(new() { HomeEntity = _dataEntity });

    public void OnTeamButtonCallback() => UIDialogTeamProfile.Open(_yourTeamId);
}
