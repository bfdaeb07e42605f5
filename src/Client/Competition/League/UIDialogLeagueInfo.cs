/*
 * Shows one team's league with three tabs and a button that swaps between this season and the
 * last. OnStart settles the team and the first tab, then Load either shows what
 * LeagueInfoDataModel already holds or requests it first. ShowSeason is the one place that draws:
 * it reads the model through Current, Last and Rows, which choose by _teamId and _isCurrentSeason,
 * so both must be set before it runs.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The league of a team: schedule, standings and leaderboards, in this season or the last.</summary>
public sealed class UIDialogLeagueInfo : UIDialog<UIDialogLeagueInfo, UIDialogLeagueInfo.Argument>
{
    public sealed class Argument : UIArgument
    {
        /// <summary>The series that the league page shows; needed for the own team.</summary>
        public RegularSeriesInfoResponseEntity? HomeEntity;
        /// <summary>-1 is the own team.</summary>
        public int teamId = -1;
    }

    /// <summary>
    /// The values serve as indexes into m_Tabs, so their order has to be that of the toggles.
    /// </summary>
    enum Tab { Schedule, Standings, Leaderboards }

    GameSchedule m_Schedule = null!;
    LeagueRanking m_Standings = null!;
    PersonalRanking m_Leaderboards = null!;
    CompositeToggleGroup m_Tabs = null!;
    Text m_Title = null!, m_LeagueName = null!, m_Week = null!, m_SeasonText = null!;
    AtlasImage m_LeagueIcon = null!;
    ButtonFace m_SeasonButton = null!;

    int _teamId;
    bool _isCurrentSeason = true;

    bool IsMyTeam => _teamId == TeamDataModel.TeamId;

    RegularInfoResponseEntity? Current => (IsMyTeam ? LeagueInfoDataModel.RegularInfo : LeagueInfoDataModel.OtherTeamRegularInfo).Value;
    RegularInfoResponseEntity? Last =>
        (IsMyTeam ? LeagueInfoDataModel.LastSeasonRegularInfo : LeagueInfoDataModel.OtherTeamLastSeasonRegularInfo).Value;

    ReactiveCollection<RegularTeamRankTableAdditionalData> Rows => (IsMyTeam, _isCurrentSeason) switch
    {
        (true, true) => LeagueInfoDataModel.RegularTeamRankTableAdditionalDataList,
        (true, false) => LeagueInfoDataModel.LastSeasonRegularTeamRankTableAdditionalDataList,
        (false, true) => LeagueInfoDataModel.OtherTeamRegularTeamRankTableAdditionalDataList,
        _ => LeagueInfoDataModel.OtherTeamLastSeasonRegularTeamRankTableAdditionalDataList,
    };

    /// <summary>A season that the server does not know is named after the one that followed it.</summary>
    public static string SeasonText(RegularInfoResponseEntity? current, RegularInfoResponseEntity? last, bool isCurrentSeason)
    {
        // With the last season unknown and the present one 5, the last is called 4. With neither
        // known the sum is -2, and any negative season gives an empty text.
        var season = isCurrentSeason ? current?.Season ?? -1 : last is { Season: >= 0 } ? last.Season : (current?.Season ?? -1) - 1;
        return season < 0 ? "" : $"公式戦{season}シーズン";
    }

    public void OnChangeSeasonCallback()
    {
        _isCurrentSeason = !_isCurrentSeason;
        ShowSeason();
    }

    protected override void OnStart()
    {
        _teamId = Said.teamId == -1 ? TeamDataModel.TeamId : Said.teamId;
        SameDialogCheck();
        // The own team opens on its schedule, another team on its standings.
        m_Tabs.indexValue = (int)(IsMyTeam ? Tab.Schedule : Tab.Standings);
        Load();
    }

    /// <summary>What is known of the own league does, unless the league page has heard of newer results.</summary>
    void Load()
    {
        var shown = Said.HomeEntity;
        // A stored league that is missing, or lacks the shown series, gives null here, which
        // equals no status and so leads to a request. The same happens when the page has the
        // series as finished and the store still has it as unplayed.
        if (IsMyTeam && Last is not null && shown is not null
            && Current?.RegularSeriesInfoList.Find(series => series.Series == shown.Series)?.MatchStatusCode == shown.MatchStatusCode)
            ShowSeason();
        else
        {
            // A known last season of the own team need not be fetched again. For another team both
            // are asked for, as the stored ones may belong to a different team.
            var seasons = IsMyTeam && Last is not null ? eSeasonTypeCode.NOW : eSeasonTypeCode.INVALID;
            // ShowSeason takes nothing from the answer itself but reads LeagueInfoDataModel, which
            // has to be filled by then. After a failure it shows what is stored.
            new RegularInfoRequestPacket(IsMyTeam ? null : _teamId, seasons).Request(_ => ShowSeason(), _ => ShowSeason()).AddTo(this);
        }
    }

    void ShowSeason()
    {
        var league = _isCurrentSeason ? Current : Last;
        m_Title.Content = SeasonText(Current, Last, _isCurrentSeason);
        m_SeasonText.Content = _isCurrentSeason ? "昨シーズン" : "今シーズン";
        // Hidden only where there is nothing to go back to, in the first season. While the last
        // season is shown it stays, as the way back.
        m_SeasonButton.Owner.SetActive(!_isCurrentSeason || Current is not { Season: 1 });
        m_SeasonButton.kind = _isCurrentSeason ? ButtonFace.Kind.Tool : ButtonFace.Kind.Season;
        m_LeagueIcon.Owner.SetActive(league is { League: >= 0 });
        m_LeagueIcon.spriteName = ConvertFromDefine.GetLeagueRankImageName(league?.LeagueRankCode ?? eLeagueRankCode.BEGINNER);
        m_LeagueName.Content = league?.LeagueName ?? "";
        // The first arm has to stay first: it catches null, so the later ones can read Week. If
        // the last week were 10, week 9 would read as the end of round 9, and 10 or more as all
        // rounds played.
        m_Week.Content = league switch
        {
            null or { League: < 0 } => "",
            { Week: 0 } => "開幕前",
            { Week: > KivUtilityConstants.RegularSeasonLastWeek - 1 } => "全日程終了",
            _ => $"第{league.Week}節終了時点",
        };
        m_Schedule.SetData(_teamId, league, _isCurrentSeason);
        m_Standings.SetData(Rows, _isCurrentSeason);
        m_Leaderboards.SetData(league);
    }
}
