using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>Counts down to the next match, and while one is on, to the results. When they are due it asks for them.</summary>
public sealed class UINextMatch : Component
{
    /// <summary>What happens now or next, and what the clock counts to.</summary>
    public readonly record struct Moment(string Title, string Caption, DateTime Until);

    static readonly TimeSpan AskAgain = TimeSpan.FromSeconds(15);

    SceneObject m_Content = null!;
    Text m_Title = null!, m_Opponent = null!, m_Caption = null!, m_Time = null!;
    Image m_Emblem = null!;

    (DateTime NewsAt, DateTime Time) _asked;
    long? _seriesId = -1;

    /// <summary>The results of all rounds come together, when the last one is over.</summary>
    public static Moment At(DateTime[] rounds, int week, DateTime now)
    {
        var (begun, end) = (rounds.Count(start => start <= now), RegularSeriesDataModel.EndOf(rounds));
        return begun == 0
            ? new($"第{week + 1}節 第1戦", "試合開始まで", rounds[0])
            : new(now < end ? $"第{week + 1}節 第{begun}戦 試合中" : $"第{week + 1}節 全試合終了", "結果まで", end);
    }

    protected override void OnStart() => ApiTimeUtil.UtcNow.Subscribe(_ => FollowCalendar(ApiTimeUtil.Now)).AddTo(this);

    void FollowCalendar(DateTime now)
    {
        var hasLeague = TeamDataModel.TeamInfo.Value.LeagueInfo.Value.LeagueId >= 0;
        m_Content.SetActive(hasLeague);
        if (!hasLeague)
            return;
        var next = RegularSeriesDataModel.NextSeries;
        DateTime[] rounds = next is null
            ? [RegularSeriesDataModel.NextWeekMatchTime]
            : RegularSeriesDataModel.StartsOf(next);
        var moment = next is null ? new("全日程終了", "シーズン結果まで", rounds[0]) : At(rounds, next.Week, now);
        ShowOpponent(next);
        m_Title.Content = moment.Title;
        m_Caption.Content = moment.Caption;
        var left = moment.Until - now;
        m_Time.Content = left <= TimeSpan.Zero ? "まもなく" : left.Days > 0 ? $"あと{left.Days}日" : $"{left:hh\\:mm\\:ss}";
        AskWhenDue(RegularSeriesDataModel.EndOf(rounds), now);
    }

    void AskWhenDue(DateTime newsAt, DateTime now)
    {
        if (now < newsAt || newsAt == _asked.NewsAt && now < _asked.Time + AskAgain)
            return;
        _asked = (newsAt, now);
        new HomeRequestPacket { isQuiet = true }.Request();
    }

    /// <summary>After the last series the season rests on the own team.</summary>
    void ShowOpponent(RegularSeriesInfoResponseEntity? next)
    {
        if (next?.Series == _seriesId)
            return;
        _seriesId = next?.Series;
        var own = TeamDataModel.TeamInfo.Value;
        var (team, emblem) = next is null ? (own.TeamName.Value, own.TeamEmblemId.Value)
            : next.HomeTeamId == TeamDataModel.TeamId ? ($"対 {next.AwayTeamName}", next.AwayTeamEmblemId)
            : ($"対 {next.HomeTeamName}", next.HomeTeamEmblemId);
        m_Opponent.Content = team;
        LoadAssetFile.LoadTeamIconAsync(emblem, m_Emblem);
    }
}
