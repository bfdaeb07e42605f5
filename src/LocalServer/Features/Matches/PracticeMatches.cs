using System.Text.Json.Serialization;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>A practice series as it was played; lineups and id bring the games back.</summary>
public sealed record PracticeSeries(long Id, Lineup Home, Lineup Away, long Time);

/// <summary>The latest practice series of a team.</summary>
public sealed class PracticeBook : IDocument
{
    const int Kept = 30;
    const long PerTeam = 1_000_000;

    public static string Kind => "practice";
    [JsonIgnore] public string Key => TeamId.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public int TeamId { get; set; }
    public int Played { get; set; }
    public List<PracticeSeries> Series { get; set; } = [];

    public PracticeSeries Add(Lineup home, Lineup away, long now)
    {
        var series = new PracticeSeries(TeamId * PerTeam + ++Played, home, away, now);
        Series.Add(series);
        if (Series.Count > Kept) Series.RemoveAt(0);
        return series;
    }

    public static PracticeSeries? Find(Session session, long id) =>
        session.Documents.Find<PracticeBook>(id / PerTeam)?.Series.Find(s => s.Id == id);
}

public static class PracticeMatches
{
    public static PracticeSeries Play(Session session, int opponent)
    {
        var team = session.Team;
        Refusal.Unless(opponent != team.Id && TeamFaces.Find(session, opponent) != null, eKivApiErrorCode.ERROR, "対戦相手が見つかりません。");
        return session.Documents.Get(team.Id, () => new PracticeBook { TeamId = team.Id })
            .Add(team.LineupOf((int)eDeckCode.REGULAR), TeamFaces.Side(session, opponent).Lineup, session.Now);
    }

    public static PlayedMatch Replay(Session session, PracticeSeries series, int round, eMatchTypeCode type = eMatchTypeCode.PRACTICE)
    {
        var game = Simulator.Play(new Side(session.World, series.Home), new Side(session.World, series.Away), round,
            Dice.Seed(series.Id, round), record: true,
            shortFirstInning: type == eMatchTypeCode.TUTORIAL && round == 0);
        return new(type, game, TeamFaces.Of(session, series.Home.TeamId), TeamFaces.Of(session, series.Away.TeamId))
        {
            SeriesId = series.Id, MatchId = series.Id * 10 + round, Round = round, StartTime = series.Time,
            Before = SeasonFigures(session, series.Home.TeamId, series.Away.TeamId),
        };
    }

    static Dictionary<long, Figures> SeasonFigures(Session session, params int[] teams) =>
        teams.SelectMany(id => Leagues.LeagueAnswers.CardsOf(session, id).Where(c => c.Value.TeamId == id)).DistinctBy(c => c.Key)
            .ToDictionary(c => c.Key, c => c.Value.Figures);
}
