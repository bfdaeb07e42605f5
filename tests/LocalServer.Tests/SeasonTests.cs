/*
 * Follows a player's league through a whole season and into the next, and through a long absence.
 * The first test waits 20 weeks, lets CheckLeague compare every view of the matches played so far,
 * then waits 17 more to cross into the second season and checks report, promotion, mails and the
 * new league. CheckLeague adds up wins, runs and hits from the box scores and passes them to
 * CheckLeaderboards and CheckRecords. The order of requests matters, since logging in and asking
 * for the home page change what the next answer holds.
 */
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class SeasonTests
{
    [Fact]
    public void A_season_is_played_reported_once_and_followed_by_the_next()
    {
        using var server = new TestServer(o => o with { CatchUpWeeks = 100 });
        var player = server.NewPlayer();
        var world = server.Server.Services.World;
        var first = player.Send(new RegularInfoRequestPacket());
        // With no season behind the player, the last one is marked with -1 instead of being null.
        Assert.Equal((-1, -1L), (first.lastSeasonRegularInfo.season, first.lastSeasonRegularInfo.league));

        Assert.Equal("welcome", TeamNotice(player));
        // Tells the server that the notice over the team's page was seen, after which it is no
        // longer offered.
        player.Send(new PlacementRequestPacket((int)PlacementTypeCode.TEAM));
        Assert.Null(TeamNotice(player));

        server.WaitWeeks(20);
        CheckLeague(player, player.Send(new RegularInfoRequestPacket()).regularInfo);
        // Season 0 in the report means that there is nothing to report.
        Assert.Equal(0, player.Send(new HomeRequestPacket()).homeReportSeasonResult.season);

        // More than any team of the world has.
        server.Server.Endpoint.Between(session => session.Team.AddTrophies(30_000), "device-0001");
        server.WaitWeeks(17);
        // The report belongs to the start of the game.
        Assert.Equal((int)eKivApiErrorCode.REBOOT_REQUEST, player.Refused(new HomeRequestPacket()));
        Assert.Equal((int)eKivApiErrorCode.REBOOT_REQUEST, player.Refused(new RegularInfoRequestPacket()));
        // What the player is doing he may finish.
        player.Send(new FormationCopyRequestPacket(eDeckCode.REGULAR, (eDeckCode)1));
        player.Send(new LoginRequestPacket());
        var home = player.Send(new HomeRequestPacket());
        Assert.Equal(1, home.homeReportSeasonResult.season);
        Assert.InRange(home.homeReportSeasonResult.regularTeamRankTable.raking, 1, 10);
        Assert.Contains(home.newSeasonTeamProfileList, t => t.teamId == player.TeamId);
        References.Check(world, home);
        // Within one login the report is given only once.
        Assert.Equal(0, player.Send(new HomeRequestPacket()).homeReportSeasonResult.season);
        // The game ended before the report could be seen.
        player.Send(new LoginRequestPacket());
        Assert.Equal(1, player.Send(new HomeRequestPacket()).homeReportSeasonResult.season);
        // Any sign of life other than the home page would not be proven by this, but a shop
        // request after the report settles it: the next login brings none.
        player.Send(new EcListRequestPacket());
        player.Send(new LoginRequestPacket());
        Assert.Equal(0, player.Send(new HomeRequestPacket()).homeReportSeasonResult.season);

        var info = player.Send(new RegularInfoRequestPacket());
        References.Check(world, info);
        // The two seasons stand side by side in one answer: the current one is 2, the one reported
        // is 1.
        Assert.Equal((2, 1), (info.regularInfo.season, info.lastSeasonRegularInfo.season));
        Assert.Equal((eLeagueRankCode.BEGINNER, eLeagueRankCode.BRONZE),
            ((eLeagueRankCode)info.lastSeasonRegularInfo.leagueRank, (eLeagueRankCode)info.regularInfo.leagueRank));
        // The 30,000 added trophies do not survive in full: the new season starts the team between
        // 15,000 and 25,000.
        Assert.InRange(player.Send(new TeamInfoRequestPacket()).teamInfo.trophy, 15_000, 25_000);
        // A finished season carries week 99 instead of its last real week.
        Assert.Equal(99, info.lastSeasonRegularInfo.week);
        Assert.All(info.lastSeasonRegularInfo.regularSeriesInfoList, s => Assert.Equal((int)eMatchStatusCode.AFTER, s.matchStatus));
        Assert.All(info.lastSeasonRegularInfo.regularTeamRankTableList, t => Assert.Equal(108, t.win + t.lose + t.draw));
        var mails = player.Send(new MailListRequestPacket()).mailList;
        Assert.Contains(mails, m => m.title.Contains("位の報酬") && m.attachmentStatus == (int)eAttachmentStatusCode.ATTACH);

        // What the season's missions had brought is not lost with them.
        Assert.Contains(mails, m => m.title.Contains("ミッション報酬") && m.attachmentStatus == (int)eAttachmentStatusCode.ATTACH);

        // The notice already dismissed as welcome opens again with another picture for the new
        // season.
        Assert.Equal("season", TeamNotice(player));

        // Everybody whom a league names can be told apart, and looked at.
        Assert.Distinct(info.regularInfo.regularTeamRankTableList.Select(row => row.teamEmblemId));
        foreach (var row in info.regularInfo.regularTeamRankTableList)
        {
            var team = player.Send(new TeamInfoRequestPacket(row.teamId));
            References.Check(world, team);
            // A team's own profile must name the same league as the table in which it was found.
            Assert.Equal(info.regularInfo.league, team.teamInfo.leagueInfo.leagueId);
            Assert.Equal([0, 1, 2], team.teamDeckList.Select(d => d.deck));
        }
    }

    /// <summary>The name of the picture that would open over the team's page.</summary>
    static string? TeamNotice(TestPlayer player) =>
        player.Send(new HomeRequestPacket()).placementList
            .Find(p => p.PlacementType == PlacementTypeCode.TEAM)?.placementUrl.Split('/')[^1];

    /// <summary>Schedule, box scores, records, standings and cards all tell of the same matches.</summary>
    static void CheckLeague(TestPlayer player, RegularInfoResponseEntity league)
    {
        // Counted here from the box scores alone, to be held against the totals the server keeps.
        var (win, lose, draw, runs) = (0, 0, 0, 0);
        var hits = new Dictionary<long, int>();
        foreach (var series in league.regularSeriesInfoList.Where(s => s.matchStatus == (int)eMatchStatusCode.AFTER))
        {
            var scores = player.Send(new MatchScoreRequestPacket(league.league, series.series)).matchResultResponseEntityList;
            // The schedule's runs must equal the sum over the innings, match by match and in the
            // same order.
            Assert.Equal(series.regularMatchSimpleResultList.Select(r => (r.matchId, r.homeR, r.awayR)),
                scores.Select(s => (s.matchId, s.matchScoreBoard.homeScoreList.Sum(), s.matchScoreBoard.awayScoreList.Sum())));
            foreach (var score in scores)
            {
                var isHome = series.homeTeamId == player.TeamId;
                var own = isHome ? score.homeMatchTeamResult : score.awayMatchTeamResult;
                // The result is told from the home team's side. For an away team a home defeat
                // gives false == false, which is a win; a home victory gives true == false, a
                // defeat.
                if (score.matchResult == (int)eMatchResultCode.DRAW)
                    draw++;
                else if (score.matchResult == (int)eMatchResultCode.WIN == isHome)
                    win++;
                else
                    lose++;
                runs += (isHome ? score.matchScoreBoard.homeScoreList : score.matchScoreBoard.awayScoreList).Sum();
                foreach (var line in own.matchFielderPlayerResultList)
                    hits[line.uniquePlayerId] =
                    hits.GetValueOrDefault(line.uniquePlayerId) + line.h;
            }
        }
        var row = league.regularTeamRankTableList.Single(t => t.teamId == player.TeamId);
        Assert.Equal((win, lose, draw, runs), (row.win, row.lose, row.draw, row.fielderR));
        var cards = player.Send(new TeamInfoRequestPacket()).fielderTeamPlayerList.Where(c => c.uniquePlayerId > 0);
        // A card that never came to bat has no entry and must show 0 hits.
        Assert.All(cards, c => Assert.Equal(hits.GetValueOrDefault(c.uniquePlayerId), c.playerResult.fielderH));

        // Both go on from the hits counted above, so they come after the loop has seen every
        // finished series.
        CheckLeaderboards(player, league, hits);
        CheckRecords(player, row, hits);

        var last = league.regularSeriesInfoList.Last(s => s.matchStatus == (int)eMatchStatusCode.AFTER);
        var record = player.Send(new MatchDetailRequestPacket(league.league, last.regularMatchSimpleResultList[2].matchId));
        // Offense team 1 is the home team, so the runs of its events must add up to its score in
        // the schedule.
        Assert.Equal(last.regularMatchSimpleResultList[2].homeR, record.matchDetailEventList.Where(e => e.inningOffenseTeam == 1)
            .Sum(e => e.addScore));
        Assert.All(record.matchDetailEventList, e => Assert.NotEmpty(e.commentMessage));
        Assert.Equal(20, record.homeMatchDetailPlayerList.Count);
    }

    static void CheckLeaderboards(TestPlayer player, RegularInfoResponseEntity league, Dictionary<long, int> hits)
    {
        // Only the player's own cards can be compared, as hits were counted for his team alone.
        // The indexer throws if a listed card was never seen in a box score.
        Assert.All(league.avgRegularFielderTitleRankTableList.Where(row => row.teamId == player.TeamId),
            row => Assert.Equal(hits[row.uniquePlayerId], row.h));
        // The cast avoids whole-number division, by which 30 hits in 100 at-bats would give 0. The
        // sort is stable, so rows with equal averages keep their order and do not fail the check.
        Assert.Equal(league.avgRegularFielderTitleRankTableList.OrderByDescending(row => (double)row.h / row.ab),
            league.avgRegularFielderTitleRankTableList);
        // Unlike the averages, home runs are checked for every listed team, by asking for each
        // card.
        foreach (var row in league.hrRegularFielderTitleRankTableList)
            Assert.Equal(row.hr,
                player.Send(new TeamPlayerInfoRequestPacket(row.teamId, row.uniquePlayerId)).teamPlayer.playerResult.fielderHr);
    }

    /// <summary>In the first season all-time records are those of the league.</summary>
    static void CheckRecords(TestPlayer player, RegularTeamRankTableResponseEntity row, Dictionary<long, int> hits)
    {
        var records = player.Send(new RecordAllRequestPacket());
        Assert.Equal((row.win, row.lose, row.draw), (records.teamResult.win, records.teamResult.lose, records.teamResult.draw));
        Assert.Equal((row.hr, row.h, row.so), (records.teamResult.fielderHr, records.teamResult.fielderH, records.teamResult.pitcherSo));
        // Each win belongs to exactly one order card, so the wins per order card add up to those
        // of the team.
        Assert.Equal(row.win, records.formationResultList.Sum(order => order.win));
        Assert.Equal(hits.Values.Sum(), records.playerResultList.Sum(card => card.fielderH));
    }

    [Fact]
    public void The_league_waits_for_a_player_who_was_away()
    {
        using var server = new TestServer(o => o with { CatchUpWeeks = 3 });
        var player = server.NewPlayer();
        // Twenty days hold far more weeks than the 3 that may be caught up.
        server.Wait(TimeSpan.FromDays(20));
        // A session left open over a change of day is refused, and only the login lets the player
        // back in and tells him that the league rested.
        Assert.Equal((int)eKivApiErrorCode.CROSS_DATE_TIME, player.Refused(new HomeRequestPacket()));
        Assert.Equal((int)eRestStatusCode.REST, player.Send(new LoginRequestPacket()).restStatus);
        var home = player.Send(new HomeRequestPacket());
        // The finished series are the first one and about those caught up, not all that the
        // absence would have held.
        Assert.InRange(home.regularSeriesInfoList.Count(s => s.matchStatus == (int)eMatchStatusCode.AFTER), 2, 5);
        // The next match lies ahead of the server's clock but close to it, so the league resumes
        // from now and not from the old timetable.
        Assert.InRange(home.nextWeekMatchTime - home.info.serverTime, 1, 600);
    }
}
