/*
 * Checks that the other teams have lives of their own that agree wherever they are told: careers,
 * titles, trophies and club competition points. The tests take a reading, let weeks go by and
 * compare the growth in one answer with that in another, mostly against the league table. League,
 * Wins and Profile are short ways to those answers, and CheckTrophies compares results, profiles
 * and rankings at one moment. CatchUpWeeks is set to 100 so that long waits are played in full.
 */
using Kiv.Protocol;
using Microsoft.Data.Sqlite;

namespace Kiv.LocalServer.Tests;

public class RivalTests
{
    [Fact]
    public void A_season_goes_into_the_careers_of_all_who_played_in_it()
    {
        using var server = new TestServer(o => o with { CatchUpWeeks = 100 });
        var player = server.NewPlayer();
        var rivals = League(player).regularTeamRankTableList.Select(row => row.teamId).Where(id => id != player.TeamId).ToArray();
        // Careers and table are both read before time moves, so that their growth covers the same
        // matches.
        var before = rivals.ToDictionary(id => id, id => player.Send(new TeamInfoRequestPacket(id)));
        var wins = Wins(player);

        server.WaitWeeks(20);
        var now = Wins(player);
        // The career must grow by just what the table gained: 500 career wins with 2 in the table
        // become 528 once the table shows 30.
        Assert.All(rivals, id => Assert.Equal(before[id].teamInfo.totalWin + now[id] - wins[id], Profile(player, id).totalWin));
        CheckTrophies(player);

        server.WaitWeeks(17);
        // The season has ended by now, and the home page is refused until the player logs in
        // again.
        player.Send(new LoginRequestPacket());
        player.Send(new HomeRequestPacket());
        var last = player.Send(new RegularInfoRequestPacket(eSeasonTypeCode.LAST)).lastSeasonRegularInfo.regularTeamRankTableList;
        foreach (var row in last.Where(row => row.teamId != player.TeamId))
        {
            var team = player.Send(new TeamInfoRequestPacket(row.teamId));
            // Only the team ranked first gains a title, and the list of pennants must be as long
            // as the count of titles.
            Assert.Equal(before[row.teamId].teamInfo.winnerCount + (row.raking == 1 ? 1 : 0), team.teamInfo.winnerCount);
            Assert.Equal(team.teamInfo.winnerCount, team.allTeamPennantList.Count);
        }
    }

    [Fact]
    public void A_game_from_before_the_careers_goes_on_in_the_middle_of_a_season()
    {
        using var server = new TestServer(o => o with { CatchUpWeeks = 100 });
        var player = server.NewPlayer();
        server.WaitWeeks(9);
        player.Send(new HomeRequestPacket());
        server.Restart(file =>
        {
            // Without pooling, disposing of the connection really closes the file; a pooled one
            // could keep it open while the server uses it.
            using var database = new SqliteConnection($"Data Source={file};Pooling=False");
            database.Open();
            using var command = new SqliteCommand("DELETE FROM documents WHERE kind = 'rivals'", database);
            // Makes sure that a stored document was really removed; otherwise the rest would test
            // an ordinary restart.
            Assert.Equal(1, command.ExecuteNonQuery());
        });
        player.Send(new LoginRequestPacket());
        // The trophies must agree straight after the loss, including those in the results of
        // series played before it, and again once new matches have moved them.
        CheckTrophies(player);
        server.WaitWeeks(2);
        CheckTrophies(player);
    }

    /// <summary>Items change from one competition to the next, and every point of a league match can be found in a league's table.</summary>
    [Fact]
    public void What_counts_in_the_competition_of_the_clubs_changes_and_comes_from_the_matches()
    {
        using var server = new TestServer(o => o with { CatchUpWeeks = 100 });
        var player = server.NewPlayer();
        var club = player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29, [eClubEntryConditionCode.ANYONE], 0, 0, 0,
            300)).clubInfoList[0];
        player.Send(new ClubMemberEntryRequestPacket(club.clubId));
        // The player's own team comes first and is filtered out of the club's list, since a second
        // entry would make ToDictionary throw.
        int[] members = [player.TeamId, .. player.Send(new ClubInfoRequestPacket(club.clubId)).clubMemberList.Select(m => m.teamId)
            .Where(id => id != player.TeamId).Take(3)];
        var kinds = new HashSet<(int, int)>();
        // Empty rows of zeros, so the first round's difference is everything since the season
        // began.
        var before = members.ToDictionary(id => id, _ => new RegularTeamRankTableResponseEntity());
        // The first week was played at once, so now all six are.
        server.WaitWeeks(5);
        for (var round = 0; round < 6; round++)
        {
            var home = player.Send(new HomeRequestPacket());
            var competition = player.Send(new ClubCompetitionInfoRequestPacket(home.clubCompetitionInfoList[0].clubCompetitionScheduleId));
            // Add returns false for a pair it already holds, so no combination of match type and
            // item may return within the six rounds.
            Assert.True(kinds.Add((competition.matchType, competition.itemType)));
            foreach (var id in members)
            {
                var league = player.Send(new RegularInfoRequestPacket(id)).regularInfo;
                var (old, row) = (before[id], league.regularTeamRankTableList.Single(t => t.teamId == id));
                // Moved on before the check of the match type. If rounds of another type skipped
                // this, the next league round would count twelve weeks instead of six.
                before[id] = row;
                if (competition.MatchType != eClubCompetitionMatchTypeCode.REGULAR)
                    continue;
                var amount = competition.ItemType switch
                {
                    eClubCompetitionItemTypeCode.WIN => row.win - old.win, eClubCompetitionItemTypeCode.FIELDER_HR => row.hr - old.hr,
                    eClubCompetitionItemTypeCode.FIELDER_RBI => row.rbi - old.rbi, eClubCompetitionItemTypeCode.FIELDER_H => row.h - old.h,
                    eClubCompetitionItemTypeCode.FIELDER_SB => row.sb - old.sb, _ => row.so - old.so,
                };
                // The bonus depends on the rank of the member's own league; a rank not in the list
                // earns none.
                var bonus = competition.leagueRankBonusList.Find(b => b.leagueRank == league.leagueRank)?.bonusPoint ?? 0;
                // With 10 wins, 3 points each, a bonus of 2 and one draw worth 1, the team must
                // have 10 * (3 + 2) + 1 = 51 points.
                Assert.Equal(amount * (competition.point + bonus) + (row.draw - old.draw) * competition.drawPoint,
                    competition.teamClubCompetitionList.Single(t => t.teamId == id).point);
            }
            server.WaitWeeks(6);
        }
    }

    static RegularInfoResponseEntity League(TestPlayer player) => player.Send(new RegularInfoRequestPacket()).regularInfo;

    static Dictionary<int, int> Wins(TestPlayer player) => League(player).regularTeamRankTableList.ToDictionary(row => row.teamId, row => row.win);

    static TeamInfoResponseEntity Profile(TestPlayer player, int id) => player.Send(new SimpleTeamInfoRequestPacket(id)).teamInfo;

    /// <summary>Results, profiles and rankings tell of the same trophies, and each match moves them.</summary>
    static void CheckTrophies(TestPlayer player)
    {
        var league = League(player);
        var ranking = player.Send(new RankingRequestPacket());
        Assert.All(ranking.teamRankingList, row => Assert.Equal(Profile(player, row.teamProfile.teamId).trophy, row.teamProfile.trophy));
        var series = league.regularSeriesInfoList.Last(s => s.matchStatus == (int)eMatchStatusCode.AFTER);
        // Looks at the latest series and the fourth of the season, so at least four must have been
        // played before this is called.
        foreach (var played in new[] { series, league.regularSeriesInfoList[3] })
        {
            var scores = player.Send(new MatchScoreRequestPacket(league.league, played.series)).matchResultResponseEntityList;
            foreach (var side in new Func<MatchResultResponseEntity, MatchTeamResultResponseEntity>[]
                { s => s.homeMatchTeamResult, s => s.awayMatchTeamResult })
            {
                // Each match starts from the trophies the one before it left: 1000 and a gain of
                // 12 must show as 1012. The first has no predecessor here and is not checked.
                for (var round = 1; round < scores.Count; round++)
                    Assert.Equal(side(scores[round - 1]).trophy + side(scores[round]).gainTrophy, side(scores[round]).trophy);
                // Only the latest series can be held against the profile, as later matches have
                // moved the trophies since the fourth.
                if (played == series)
                    Assert.Equal(Profile(player, side(scores[^1]).teamId).trophy, side(scores[^1]).trophy);
            }
        }
    }
}
