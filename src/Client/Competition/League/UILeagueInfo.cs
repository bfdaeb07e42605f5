using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>The card of one league series: when, against whom, and its three rounds.</summary>
public sealed class UILeagueInfo : Component
{
    const int Rounds = 3;

    public Text sectionNum = null!, nextGameTime = null!, nextGameTimeHour = null!, nextGameTimeMinute = null!, teamName = null!, clubName = null!;
    public Image logoImage = null!;
    public RoundResult roundResultTemplate = null!;
    public SceneObject resultParent = null!;

    readonly List<RoundResult> _resultList = [];
    readonly List<IDisposable> _resultOpenSubscribeList = [];
    int _yourTeamId;
    RegularSeriesInfoResponseEntity? _dataEntity;

    public void SetInfo(RegularSeriesInfoResponseEntity series)
    {
        _dataEntity = series;
        sectionNum.Content = $"{series.Week + 1}";
        var isHome = series.HomeTeamId == TeamDataModel.TeamId;
        _yourTeamId = isHome ? series.AwayTeamId : series.HomeTeamId;
        teamName.Content = isHome ? series.AwayTeamName : series.HomeTeamName;
        UILeague.SetClubName(clubName, isHome ? series.AwayTeamClubName : series.HomeTeamClubName);
        LoadAssetFile.LoadTeamIconAsync(isHome ? series.AwayTeamEmblemId : series.HomeTeamEmblemId, logoImage);

        var start = series.RegularMatchSimpleResultList[0].PlayBallDateTime;
        nextGameTime.Content = $"{start.Month}/{start.Day}";
        nextGameTimeHour.Content = $"{start.Hour:D2}";
        nextGameTimeMinute.Content = $"{start.Minute:D2}";
        SetRounds(series, isHome);
    }

    void SetRounds(RegularSeriesInfoResponseEntity series, bool isHome)
    {
        foreach (var watching in _resultOpenSubscribeList)
            watching.Dispose();
        _resultOpenSubscribeList.Clear();
        var team = TeamDataModel.TeamInfo.Value;
        var (leagueId, leagueRank) = (team.LeagueInfo.Value.LeagueId, team.LeagueRankCode.Value);
        for (var i = 0; i < Rounds; i++)
        {
            if (_resultList.Count <= i)
            {
                _resultList.Add(roundResultTemplate.Clone(resultParent));
                _resultList[i].Owner.SetActive(true);
            }
            var (cell, round) = (_resultList[i], (eRoundCode)i);
            // Shown anew whenever a round has been watched, until it is this one.
            _resultOpenSubscribeList.Add(MatchResultReadData.LatestReadGameRegular
                .Select(_ => MatchResultReadData.IsScoreOpen(eMatchTypeCode.REGULAR, series.Series, round))
                .TakeUntil(isRead => isRead)
                .Subscribe(isRead => cell.SetResult(isRead, round, series, leagueId, leagueRank, false, isHome, eMatchTypeCode.REGULAR))
                .AddTo(this));
        }
    }

    public void OnDescriptionCallback() => UIManager.ReqDialog<UIDialogLeagueInfo>(
        new UIDialogLeagueInfo.Argument { HomeEntity = _dataEntity, teamId = TeamDataModel.TeamId });

    public void OnTeamButtonCallback() => UIDialogTeamProfile.Open(_yourTeamId);
}
