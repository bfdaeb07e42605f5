/*
 * Checks that the wins and season results of a series reach the missions only after it was watched
 * or the next one was played. The tests move a TestServer on with WaitWeeks, talk to it through
 * player requests, and look behind the answers with Endpoint.Between. Each compares what is
 * already true of the team with the progress that MissionBook shows.
 */
using Kiv.LocalServer.Features.Missions;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class MissionSecretTests
{
    [Fact]
    public void A_win_counts_for_missions_when_it_was_watched_or_the_next_series_is_played()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var now = Wins();
        var before = now;
        // A series in which the team has won.
        for (var weeks = 0; now == before; weeks++)
        {
            Assert.True(weeks < 20, "The team never wins");
            server.WaitWeeks(1);
            before = now;
            now = Wins();
        }
        // The loop leaves the wins before the latest series in before and those including it in
        // now. If the career goes from 3 to 5 wins, the missions must still show 3.
        Assert.Equal(before, Told());

        var league = player.Send(new RegularInfoRequestPacket()).regularInfo;
        var last = league.regularSeriesInfoList.Where(series => series.matchStatus == (int)eMatchStatusCode.AFTER).MaxBy(series => series.week)!;
        // Asking for the details of a single match, here the third, reveals the wins of the whole
        // series.
        player.Send(new MatchDetailRequestPacket(league.league, last.regularMatchSimpleResultList[2].matchId));
        Assert.Equal(now, Told());

        server.WaitWeeks(1);
        player.Send(new HomeRequestPacket());
        // Not read anew, now lacks any wins of the series just played, which nobody has watched
        // yet.
        Assert.Equal(now, Told());

        int Wins()
        {
            player.Send(new HomeRequestPacket());
            var wins = 0;
            server.Server.Endpoint.Between(session => wins = session.Team.Career.Win, "device-0001");
            return wins;
        }

        // Its goal is far: it shows every win.
        int Told()
        {
            var progress = 0;
            server.Server.Endpoint.Between(session => progress = MissionBook.Of(session, session.Team.Id).StateOf(session, session.Team,
                MissionTable.All.Last(mission => mission.Target == eMissionTargetKindCode.TOTAL_WINS)).Progress, "device-0001");
            return progress;
        }
    }

    [Fact]
    public void The_last_series_of_a_season_finishes_no_mission_before_it_was_watched()
    {
        using var server = new TestServer(o => o with { CatchUpWeeks = 100 });
        var player = server.NewPlayer();
        var world = server.Server.Services.World;
        // Nobody in the lowest league can keep such a team from the titles.
        var stars = RivalLineups.DrawLineup(world, player.TeamId, [0, 0, 0, .8, .2], new Dice(1), OrderCards.StarterId);
        Do(session =>
        {
            foreach (var (i, card) in session.Team.Roster.Index())
                card.CardId = stars.Cards[i].CardId;
        });
        // The first series is played at the start, so after this wait just one is left in the
        // season.
        server.WaitWeeks(Schedule.Weeks - 2);
        player.Send(new HomeRequestPacket());
        var before = new Dictionary<int, int>();
        Do(session => before = MissionTable.All.ToDictionary(mission => mission.Id, mission => Progress(session, mission)));

        server.WaitWeeks(1);
        player.Send(new HomeRequestPacket());
        Do(session =>
        {
            Assert.Equal(1, Progress(session, MissionTable.All.Single(mission => mission.Target == eMissionTargetKindCode.SEASON_VICTORY)));
            // MissionTable already knows of the title, but the stored states must still equal the
            // snapshot taken a week earlier.
            Assert.Equal(before, MissionTable.All.ToDictionary(mission => mission.Id,
                mission => MissionBook.Of(session, player.TeamId).StateOf(session, session.Team, mission).Progress));
        });

        void Do(Action<Session> act) => server.Server.Endpoint.Between(act, "device-0001");

        // Capped at the goal, so that 7 wins towards a goal of 5 compare as 5.
        static int Progress(Session session, Mission mission) =>
            Math.Min(mission.Goal, MissionTable.Progress(session, session.Team, mission));
    }
}
