/*
 * Answers the requests for match records, for the scores of a series, for practice series and for
 * the series of the tutorial. Register ties each request to its handler; the first two go through
 * Find, which turns an id into a played match or null, and a null becomes a refusal. League
 * matches are put together from the season's table, practice and tutorial rounds from the team's
 * practice book. The answers themselves are written by MatchRecords and MatchScores.
 */
using Kiv.LocalServer.Features.Missions;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>Records and scores of every kind of match, practice series, and the series of the tutorial.</summary>
public static class MatchFeature
{
    public static void Register(Handlers on)
    {
        // The address also names a league or a team, but callers do not agree whose; the id of the match is enough.
        on.Handle<MatchDetailRequestPacket, MatchDetailResponsePacket>((request, session) =>
        {
            // The last digit of a match id is the round and the rest the series: 1232 is round 2
            // of series 123.
            var match = Find(session, request.matchTypeCode, request.matchId / 10, (int)(request.matchId % 10))
                ?? throw new Refusal(eKivApiErrorCode.MATCH_DETAIL_MATCH_NOT_FOUND, "試合の記録が見つかりません。");
            var record = MatchRecords.Write(match, session.Team.Id);
            // Once the last round is watched there is nothing left to hide, so the list of what
            // has been told is emptied.
            if (IsLastSecret(session, match))
                MissionBook.Of(session, session.Team.Id).Told.Clear();
            return record;
        });
        // A series is answered whole: if one of its rounds can't be found, the request is refused.
        on.Handle<MatchScoreRequestPacket, MatchScoreResponsePacket>((request, session) => new()
        {
            matchResultResponseEntityList = [.. Enumerable.Range(0, Schedule.Rounds).Select(round =>
                MatchScores.Write(Find(session, request.matchTypeCode, request.seriesId, round)
                    ?? throw new Refusal(eKivApiErrorCode.MATCH_SCORE_SERIES_NOT_FOUND, "試合結果が見つかりません。")))],
        });
        on.Handle<PracticeMatchRequestPacket, PracticeMatchResponsePacket>(Practice);
        on.Handle<TutorialMatchRequestPacket, TutorialMatchResponsePacket>(Tutorial);
    }

    /// <summary>The third round of the own latest series: whoever watches it knows all that has been played.</summary>
    static bool IsLastSecret(Session session, PlayedMatch match) =>
        match.Type == eMatchTypeCode.REGULAR && match.Round == Schedule.Rounds - 1
        && LeagueClock.BookOf(session, session.Team.Id).Current is { } season && match.League == season.Id && match.Week == season.PlayedWeeks - 1
        && (match.Game.Home.Lineup.TeamId == session.Team.Id || match.Game.Away.Lineup.TeamId == session.Team.Id);

    /// <summary>
    /// Null stands for whatever can't be shown: a round out of range, an unknown series or a type
    /// without a case here, such as the tutorial.
    /// </summary>
    public static PlayedMatch? Find(Session session, eMatchTypeCode type, long seriesId, int round)
    {
        // The round may come from the last digit of an id, which can be up to 9. It has to be
        // checked before it serves as an index below.
        if (round is < 0 or >= Schedule.Rounds)
            return null;
        return type switch
        {
            eMatchTypeCode.REGULAR => Regular(session, MatchKey.OfSeries(seriesId) with { Round = round }),
            eMatchTypeCode.PRACTICE => PracticeBook.Find(session, seriesId) is { } series
                ? PracticeMatches.Rounds(session, series)[round] : null,
            eMatchTypeCode.EC => Cups.CupLeagues.Match(session, MatchKey.OfSeries(seriesId) with { Round = round }),
            _ => null,
        };
    }

    static PlayedMatch? Regular(Session session, MatchKey key)
    {
        var leagues = session.Services.Leagues;
        // The key comes from a request, so it is checked before it is used. A week that has not
        // been played counts as not found, which keeps its results from being seen early.
        if (!key.IsPossible || leagues.Find(key.League, LeagueClock.BookOf(session, session.Account.TeamId)) is not { } season
            || key.Week >= season.PlayedWeeks)
            return null;
        var table = leagues.Table(season);
        // The table knows teams by their index in the league; the schedule tells which two met in
        // this week and pair.
        var (home, away) = Schedule.Pair(key.Week, key.Pair);
        var game = table.Game(key.Week, key.Pair, key.Round);
        // The figures and trophies belong to the moment of the match, not to today: Before leaves
        // out this match and later ones. Trophies are reckoned once from each side, with own runs
        // first.
        return new(eMatchTypeCode.REGULAR, game, FaceOf(home), FaceOf(away))
        {
            SeriesId = key.SeriesId, MatchId = key.MatchId, League = season.Id, Season = season.Number, Week = key.Week,
            Round = key.Round, Before = table.FiguresBefore(key.Week, key.Pair, key.Round),
            StartTime = LeagueClock.TimeOf(session.Options, season, key.Week, key.Round),
            HomeTrophies = MatchRewards.Trophies(season.Rank, game.HomeRuns, game.AwayRuns),
            AwayTrophies = MatchRewards.Trophies(season.Rank, game.AwayRuns, game.HomeRuns),
        };

        // The face is the team's present one, but its trophies are those it had after this round.
        TeamFace FaceOf(int index) => TeamFaces.Of(session, table.TeamAt(index)) with
        {
            Trophy = RivalCareers.TrophyAfter(session, season, table.TeamAt(index), key.Week, key.Round),
        };
    }

    static PracticeMatchResponsePacket Practice(PracticeMatchRequestPacket request, Session session)
    {
        // The series has to be played before its rounds can be read. The same rounds then go to
        // the club chat and into the answer.
        var rounds = PracticeMatches.Rounds(session, PracticeMatches.Play(session, request.vsTeamId));
        Clubs.ClubChatFeature.TellPractice(session, rounds);
        return new()
        {
            practiceMatchRoundList = [.. rounds.Select(match =>
            {
                // The round entity has no common type with the record here, so the parts are
                // handed over one by one; a new part of the record must be added here and in
                // TutorialRound.
                var record = MatchRecords.Write(match, session.Team.Id);
                return new PracticeMatchRoundResponseEntity
                {
                    matchDetailInfo = record.matchDetailInfo, homeMatchDetailTeam = record.homeMatchDetailTeam,
                    awayMatchDetailTeam = record.awayMatchDetailTeam, homeMatchDetailPlayerList = record.homeMatchDetailPlayerList,
                    awayMatchDetailPlayerList = record.awayMatchDetailPlayerList, matchDetailEventList = record.matchDetailEventList,
                };
            })],
        };
    }

    /// <summary>The same three matches however often they are asked for.</summary>
    static TutorialMatchResponsePacket Tutorial(TutorialMatchRequestPacket request, Session session)
    {
        var team = session.Team;
        var book = PracticeBook.Of(session, team.Id);
        // The first ten rivals, beginning at a place that depends on the team: id 17 gives 7, 8,
        // 9, 0 and so on to 6. The world must have at least ten.
        var opponents = Enumerable.Range(0, 10).Select(i => session.World.Rivals[(team.Id + i) % 10]).ToArray();
        // A series in the book against one of these ten is taken up again, which is why a repeated
        // request gives the same matches.
        var series = book.Series.Find(s => Array.Exists(opponents, opponent => opponent.Id == s.Opponent));
        if (series == null)
        {
            var leagues = session.Services.Leagues;
            var own = leagues.SideOf(team.Id, 1, 0);
            // Who has never seen a match should not hear the same name on both sides.
            var names = NamesOf(own);
            // The opponent who shares the fewest family names with the own side. On a tie MinBy
            // keeps the first, so the starting place above decides.
            var other = opponents.Select(opponent => leagues.SideOf(opponent.Id, 1, 0)).MinBy(side => NamesOf(side).Intersect(names).Count())!;
            series = book.Play(own, other, session.Now, isTutorial: true);
        }
        // The rounds are read with the type TUTORIAL, which marks them in the answer as something
        // other than practice.
        return new()
        {
            teamInfo = TeamAnswers.Info(session, team), teamAccount = TeamAnswers.Account(team),
            tutorialMatchRoundList = [.. PracticeMatches.Rounds(session, series, eMatchTypeCode.TUTORIAL)
                .Select(m => TutorialRound(m, team))],
        };
    }

    /// <summary>
    /// Family names only, since SideOf's players are compared by what a listener would hear.
    /// </summary>
    static IEnumerable<string> NamesOf(Side side) => side.Players.Select(player => player.Master.Person.Family);

    static TutorialMatchRoundResponseEntity TutorialRound(PlayedMatch match, Team team)
    {
        // Score and record are written from the same match and merged into one entity, so the
        // client gets the result and the replay together.
        var (score, record) = (MatchScores.Write(match), MatchRecords.Write(match, team.Id));
        return new()
        {
            matchType = score.matchType, matchId = score.matchId, round = score.round, matchResult = score.matchResult,
            matchScoreBoard = score.matchScoreBoard, winUniquePlayerId = score.winUniquePlayerId,
            saveUniquePlayerId = score.saveUniquePlayerId, loseUniquePlayerId = score.loseUniquePlayerId,
            holdUniquePlayerIdList = score.holdUniquePlayerIdList, awayMatchTeamResult = score.awayMatchTeamResult,
            homeMatchTeamResult = score.homeMatchTeamResult, matchDetailInfo = record.matchDetailInfo,
            homeMatchDetailTeam = record.homeMatchDetailTeam, awayMatchDetailTeam = record.awayMatchDetailTeam,
            homeMatchDetailPlayerList = record.homeMatchDetailPlayerList,
            awayMatchDetailPlayerList = record.awayMatchDetailPlayerList, matchDetailEventList = record.matchDetailEventList,
        };
    }
}
