using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>How long it is to the next match. When a series is over, its results are asked for.</summary>
public sealed partial class UILeague
{
    static readonly TimeSpan AskAgain = TimeSpan.FromMinutes(1);

    public Text? m_NextMatchText;

    (DateTime NewsAt, DateTime Time) _asked;

    void SetNextMatch() => ApiTimeUtil.UtcNow.Subscribe(_ => FollowCalendar(ApiTimeUtil.Now)).AddTo(this);

    void FollowCalendar(DateTime now)
    {
        if (_teamData.LeagueInfo.Value.LeagueId < 0)
            return;
        // Between two seasons there is no series yet.
        var rounds = RegularSeriesDataModel.NextSeries?.RegularMatchSimpleResultList.Select(round => round.PlayBallDateTime).ToArray()
            ?? [RegularSeriesDataModel.NextWeekMatchTime];
        m_NextMatchText?.Content = TimeTo(rounds, now);
        var newsAt = EndOf(rounds);
        if (now < newsAt || newsAt == _asked.NewsAt && now < _asked.Time + AskAgain)
            return;
        _asked = (newsAt, now);
        new HomeRequestPacket().Request();
    }

    static string TimeTo(DateTime[] rounds, DateTime now)
    {
        if (!Array.Exists(rounds, start => start > now))
            return "試合中";
        var left = Array.Find(rounds, start => start > now) - now;
        return left.Days > 0 ? $"あと{left.Days}日" : $"{left:hh\\:mm\\:ss}";
    }

    /// <summary>The last round takes as long as the one before it.</summary>
    static DateTime EndOf(DateTime[] rounds) => rounds is [.., var before, var last] ? last + (last - before) : rounds[0];
}
