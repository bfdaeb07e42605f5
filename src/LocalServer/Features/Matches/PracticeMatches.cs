/*
 * Plays practice series between two teams and keeps the latest ones in a document per team. A
 * request takes both line-ups for the player's next league week, simulates one game per round from
 * seeds made of the series number, and stores the games packed. Reading goes the other way: the
 * series number leads back to the team's document, and the packed games become matches that carry
 * the season figures of both teams.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>A practice series as it was played, with its games as <see cref="GamePack"/> keeps them.</summary>
public sealed record PracticeSeries(long Id, int Opponent, long Time, byte[] Games);

/// <summary>The latest practice series of a team.</summary>
public sealed class PracticeBook : TeamDocument, IDocument
{
    const int Kept = 30, LongestLuck = 40;
    /// <summary>
    /// A series number is the team number times this plus a running count, so the third series of
    /// team 7 is 7000003, and dividing that by a million gives 7 again. The count has to stay below
    /// a million.
    /// </summary>
    const long PerTeam = 1_000_000;

    public static string Kind => "practice";
    public int Played { get; set; }
    public List<PracticeSeries> Series { get; set; } = [];

    /// <param name="isTutorial">The tutorial explains the first inning, so it must be a short one, and nobody should begin with a defeat.</param>
    public PracticeSeries Play(Side home, Side away, long now, bool isTutorial = false)
    {
        // The count goes on when old series are dropped, so a team's numbers do not repeat.
        var id = TeamId * PerTeam + ++Played;
        var games = Enumerable.Range(0, Schedule.Rounds)
            .Select(round => isTutorial && round == 0
                ? PlayFirst(home, away, id)
                : Simulator.Play(home, away, round, Dice.Seed(id, round))).ToArray();
        var series = new PracticeSeries(id, away.Lineup.TeamId, now, GamePack.Pack(games));
        Series.Add(series);
        if (Series.Count > Kept)
            Series.RemoveAt(0);
        return series;
    }

    static Game PlayFirst(Side home, Side away, long id)
    {
        // The query is lazy: it stops at the first home win, after 40 games at most. Without one,
        // the game of luck 0 is simulated again and stands.
        var tries = Enumerable.Range(0, LongestLuck)
            .Select(luck => Simulator.Play(home, away, 0, Dice.Seed(id, luck), shortFirstInning: true));
        return tries.FirstOrDefault(game => game.HomeSheet.Runs > game.AwaySheet.Runs)
            ?? Simulator.Play(home, away, 0, Dice.Seed(id, 0), shortFirstInning: true);
    }

    public static PracticeBook Of(Session session, int teamId) =>
        session.Documents.OfTeam<PracticeBook>(teamId);

    public static PracticeSeries? Find(Session session, long id) =>
        session.Documents.Find<PracticeBook>(id / PerTeam)?.Series.Find(s => s.Id == id);
}

public static class PracticeMatches
{
    public static PracticeSeries Play(Session session, int opponent)
    {
        var team = session.Team;
        // Refused before the book is touched, so a bad opponent uses up no series number.
        Refusal.Unless(opponent != team.Id && TeamFaces.Find(session, opponent) != null, eKivApiErrorCode.ERROR, "対戦相手が見つかりません。");
        var leagues = session.Services.Leagues;
        var (season, week) = LeagueClock.NextOf(session, team.Id);
        return PracticeBook.Of(session, team.Id).Play(leagues.SideOf(team.Id, season, week), leagues.SideOf(opponent, season, week), session.Now);
    }

    /// <summary>The three matches of a series.</summary>
    public static PlayedMatch[] Rounds(Session session, PracticeSeries series, eMatchTypeCode type = eMatchTypeCode.PRACTICE)
    {
        var games = GamePack.Unpack(session.World, series.Games);
        int home = games[0].Home.Lineup.TeamId, away = games[0].Away.Lineup.TeamId;
        var before = SeasonFigures(session, home, away);
        // The round becomes the last digit of the match number: round 2 of series 7000003 is match
        // 70000032.
        return [.. games.Select((game, round) => new PlayedMatch(type, game, TeamFaces.Of(session, home), TeamFaces.Of(session, away))
        {
            SeriesId = series.Id, MatchId = series.Id * 10 + round, Round = round, StartTime = series.Time, Before = before,
        })];
    }

    /// <summary>
    /// ToDictionary throws on a repeated key, so a card listed twice counts once.
    /// </summary>
    static Dictionary<long, Figures> SeasonFigures(Session session, params int[] teams) =>
        teams.SelectMany(id => Leagues.LeagueAnswers.CardsOf(session, id).Where(c => c.Value.TeamId == id)).DistinctBy(c => c.Key)
            .ToDictionary(c => c.Key, c => c.Value.Figures);
}
