/*
 * Lists the series of one team, each row seen from that team's side. SetData stores the team and
 * the league, then refills the list, whose row callbacks read those fields whenever a row is
 * drawn. For the own team's present league season the list opens at the week last watched, and the
 * series played last is marked.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>All series of one team in a league or a tournament.</summary>
public sealed class GameSchedule : Component
{
    SlidingList m_List = null!;
    GameSchedulePresenter m_Row = null!;
    SceneObject m_NoData = null!;

    RegularInfoResponseEntity? _league;
    int _teamId;
    bool _isOwnPresent;

    /// <summary>
    /// A missing league, or one with a negative season or league number, counts as having no
    /// series, which also brings up the notice for no data.
    /// </summary>
    List<RegularSeriesInfoResponseEntity> Series => _league is { Season: >= 0, League: >= 0 } league ? league.RegularSeriesInfoList : [];

    /// <param name="isCurrentSeason">The own team's present season opens where the player has left off.</param>
    public void SetData(int teamId, RegularInfoResponseEntity? league, bool isCurrentSeason)
    {
        (_teamId, _league) = (teamId, league);
        // The read marks used below are for regular matches, so a tournament does not count as the
        // own present season.
        _isOwnPresent = isCurrentSeason && teamId == TeamDataModel.TeamId && league is { MatchTypeCode: eMatchTypeCode.REGULAR };
        m_NoData.SetActive(Series.Count == 0);
        // The fields must be set before this, since filling asks for the count, the rows and the
        // first position through them.
        m_List.Fill(FirstPosition);
    }

    protected override void OnWake() =>
        m_List.SetRows(m_Row, () => Series.Count, (row, i) => row.SetGameScheduleData(Series[i], _league!, _teamId, _isOwnPresent));

    /// <summary>Where the player has left off watching; who watches nothing finds the latest series.</summary>
    float FirstPosition()
    {
        if (!_isOwnPresent)
            return 0;
        // The read week holds only for the season it was stored in. Otherwise the week before the
        // league's present one is taken: with Week at 5, the series of week 4.
        var week = MatchResultReadData.LatestReadSeasonRegular == _league!.Season ? MatchResultReadData.LatestReadWeekRegular : _league.Week - 1;
        return m_List.GetNormalizedPos(Series.FindIndex(series => series.Week == week));
    }
}

/// <summary>One series of the schedule, seen from the team whose schedule it is.</summary>
public sealed class GameSchedulePresenter : RecyclingCell
{
    public Text teamNameText = null!, clubNameText = null!, weekText = null!, dateText = null!, timeText = null!;
    Text m_Side = null!;
    public Image teamIcon = null!;
    SeriesRounds m_Rounds = null!;
    /// <summary>Marks the one that was played last.</summary>
    CompositeToggle m_Current = null!;

    /// <summary>
    /// Kept for the profile button and replaced whenever the cell is given another series.
    /// </summary>
    int _opponentId;

    public void SetGameScheduleData(RegularSeriesInfoResponseEntity series, RegularInfoResponseEntity league, int teamId, bool isOwnPresent)
    {
        // A team that is not at home is taken for the visitor, so the series must be one of its
        // own.
        var isHome = series.HomeTeamId == teamId;
        _opponentId = isHome ? series.AwayTeamId : series.HomeTeamId;
        teamNameText.Content = isHome ? series.AwayTeamName : series.HomeTeamName;
        UILeague.SetClubName(clubNameText, isHome ? series.AwayTeamClubName : series.HomeTeamClubName);
        LoadAssetFile.LoadTeamIconAsync(isHome ? series.AwayTeamEmblemId : series.HomeTeamEmblemId, teamIcon);
        m_Side.Content = isHome ? "ホーム" : "ビジター";
        // Weeks count from zero, so week 0 is shown as 1.
        weekText.Content = $"{series.Week + 1}";
        // The first match dates the whole series, so its list must hold at least one.
        var start = series.RegularMatchSimpleResultList[0].PlayBallDateTime;
        dateText.Content = $"{start.Month}/{start.Day}";
        timeText.Content = $"{start.Hour}:{start.Minute:D2}";
        m_Current.booleanValue = isOwnPresent && series.Week == league.Week - 1;
        m_Rounds.SetSeries(series, league.League, league.LeagueRankCode, teamId, league.MatchTypeCode);
    }

    public void OnTeamProfileButton() => UIDialogTeamProfile.Open(_opponentId);
}
