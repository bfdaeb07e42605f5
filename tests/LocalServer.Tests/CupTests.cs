using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class CupTests
{
    [Fact]
    public void The_tournament_of_the_clubs_leads_its_best_members_to_a_final()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        Assert.DoesNotContain(Cups(player), cup => IsForClubs(cup) && cup.sectionStatus != (int)eEcSectionStatusCode.CLOSE);
        var club = player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29, [eClubEntryConditionCode.ANYONE], 0, 0, 0,
            300)).clubInfoList[0];
        player.Send(new ClubMemberEntryRequestPacket(club.clubId));

        var entries = new int[3];
        // Half of the teams leave at each stage: it takes some tournaments until this one comes to the final.
        for (var hour = 0; entries[2] == 0 && hour < 60; hour++)
        {
            player.Send(new LoginRequestPacket());
            foreach (var open in Cups(player).FindAll(cup => IsForClubs(cup) && cup.sectionStatus == (int)eEcSectionStatusCode.OPEN))
            {
                // Who has come this far is entered already.
                if (open.eventConventionType == (int)eEventConventionTypeCode.CC_ROUND1)
                    player.Send(new EcEntryRequestPacket(open.sectionId, eDeckCode.CONVENTION));
                else
                    Assert.Equal((int)eEcTeamStatusCode.ENTRY, open.teamStatus);
            }
            server.Wait(TimeSpan.FromMinutes(50));
            foreach (var over in Cups(player).FindAll(cup => IsForClubs(cup) && cup.teamStatus == (int)eEcTeamStatusCode.UNCONFIRMED))
            {
                var stage = over.eventConventionType - (int)eEventConventionTypeCode.CC_ROUND1;
                entries[stage]++;
                var result = player.Send(new EcLeagueInfoRequestPacket(over.leagueId));
                References.Check(server.Server.Services.World, result);
                var place = result.regularInfo.regularTeamRankTableList.Find(team => team.teamId == player.TeamId)!.raking;
                Assert.Equal(stage < 2 && place <= 5, result.ccAdvanceStatus == (int)eCcAdvanceStatusCode.ADVANCED);
                Assert.Equal(stage < 2 ? 30 : 10, result.teamOverallRankTableList.DistinctBy(team => team.teamId).Count());
                Assert.Equal(result.overallRanking, result.teamOverallRankTableList.Find(team => team.teamId == player.TeamId)!.raking);
            }
            server.Wait(TimeSpan.FromMinutes(10));
        }
        var record = player.Send(new RecordAllRequestPacket()).ccTeamResult;
        Assert.Equal(entries, new[] { record.round1EntryCount, record.round2EntryCount, record.finalEntryCount });
        Assert.Equal(1, entries[2]);
        Assert.Equal(27 * entries.Sum(), record.games);
        Assert.Equal(record.winnerCount + record.secondCount + record.thirdCount,
            player.Send(new TeamInfoRequestPacket()).allTeamPennantList.Count);

        // Whoever was not in a final sees its table, and no schedule that he would take for his own.
        server.Wait(TimeSpan.FromHours(3));
        player.Send(new LoginRequestPacket());
        var final = Cups(player).First(cup => cup.eventConventionType == (int)eEventConventionTypeCode.CC_FINAL
            && cup.sectionStatus == (int)eEcSectionStatusCode.CLOSE && cup.teamStatus == (int)eEcTeamStatusCode.INVALID);
        var league = player.Send(new EcLeagueInfoRequestPacket(final.leagueId)).regularInfo;
        Assert.Equal((10, 0), (league.regularTeamRankTableList.Count, league.regularSeriesInfoList.Count));
        var winner = player.Send(new TeamInfoRequestPacket(league.regularTeamRankTableList[0].teamId));
        Assert.InRange(winner.teamInfo.ccWinnerCount, 1, 99);
        Assert.Equal(winner.teamInfo.pennantCount, winner.allTeamPennantList.Count);
    }

    static List<EcSectionSimpleInfoResponseEntity> Cups(TestPlayer player) =>
        player.Send(new EcListRequestPacket()).ecSectionSimpleInfoList;

    static bool IsForClubs(EcSectionSimpleInfoResponseEntity cup) => cup.eventConventionType != (int)eEventConventionTypeCode.NORMAL;
}
