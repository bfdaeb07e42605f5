using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>
/// The three rounds of a series, side by side. A round that has yet to be watched shows its score as soon as that is done.
/// </summary>
public sealed class SeriesRounds : Component
{
    const int Rounds = 3;
    const float BetweenRounds = 0.35f;

    RoundResult m_Template = null!;

    readonly List<RoundResult> _cells = [];
    readonly List<IDisposable> _waiting = [];

    public IReadOnlyList<RoundResult> Cells => _cells;

    public void SetSeries(
        RegularSeriesInfoResponseEntity series, long leagueId, eLeagueRankCode leagueRank, int teamId, eMatchTypeCode matchType)
    {
        var isOthers = series.HomeTeamId != TeamDataModel.TeamId && series.AwayTeamId != TeamDataModel.TeamId;
        foreach (var watching in _waiting)
            watching.Dispose();
        _waiting.Clear();
        for (var i = 0; i < Rounds; i++)
        {
            if (_cells.Count <= i)
            {
                _cells.Add(m_Template.Clone(Owner));
                _cells[i].Owner.SetActive(true);
            }
            var (cell, round) = (_cells[i], (eRoundCode)i);
            _waiting.Add(MatchResultReadData.LatestReadGameRegular.Select(_ => MatchResultReadData.IsOpen(matchType, series.Series, round))
                .TakeUntil(isRead => isRead)
                .Subscribe(isRead => cell.SetResult(
                    isRead, round, series, leagueId, leagueRank, isOthers, series.HomeTeamId == teamId, matchType))
                .AddTo(this));
        }
    }

    /// <summary>One after the other, so that new results are noticed.</summary>
    public void ComeIn()
    {
        for (var i = 0; i < _cells.Count; i++)
        {
            var group = _cells[i].GetOrAddComponent<CanvasGroup>();
            group.Alpha = 0;
            Game.Current.Tweens.To(group, () => group.Alpha, alpha => group.Alpha = alpha, 1, 0.3f).SetDelay((i + 1) * BetweenRounds);
        }
    }
}
