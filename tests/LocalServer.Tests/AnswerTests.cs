/*
 * Holds the server against the whole list of requests that the protocol assembly declares, found
 * by reflection, so that a new request is covered without being named here. One test asks whether
 * every path has a handler. The other first builds up a team with a club, a finished cup, a league
 * and a practice match, then fills the ids from these into each request that isn't posted, sends
 * it, and lets References.Check compare the answer with the catalogue.
 */
using System.Globalization;
using System.Reflection;
using Kiv.LocalServer.Features;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class AnswerTests
{
    /// <summary>
    /// Nothing is created until the result is walked through, and each walk makes new requests, so
    /// values set on one don't turn up in the next walk.
    /// </summary>
    static IEnumerable<IApiRequest> AllRequests() =>
        typeof(ApiPath).Assembly.GetTypes()
            .Where(t => !t.IsAbstract && typeof(IApiRequest).IsAssignableFrom(t) && t.IsDefined(typeof(ApiPathAttribute)))
            .Select(t => (IApiRequest)ObjectParser.Create(t));

    [Fact]
    public void Nothing_that_the_game_asks_for_is_unknown_to_the_server()
    {
        var handlers = AllFeatures.Register();
        // A request is listed as soon as a single one of its paths has no handler for its method.
        Assert.Empty(AllRequests().Where(r => ApiPath.PathsOf(r.GetType()).Any(p => !handlers.TryFind(p.Template, r.usePostMethod, out _)))
            .Select(r => r.GetType().Name));
        // Guards against a search that finds hardly any types, with which the check above would
        // pass for nothing.
        Assert.True(AllRequests().Count() > 100);
    }

    /// <summary>Everything that can be looked at, at a time when there is much to see.</summary>
    [Fact]
    public void Every_answer_names_only_what_the_catalogue_holds()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var world = server.Server.Services.World;
        var club = player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29, [eClubEntryConditionCode.ANYONE], 0, 0, 0,
            300)).clubInfoList[0];
        player.Send(new ClubMemberEntryRequestPacket(club.clubId));
        // The search itself enters the team: cups are tried in turn until one accepts, and that
        // one is kept.
        var cup = player.Send(new EcListRequestPacket()).ecSectionSimpleInfoList.First(s =>
            player.Try(new EcEntryRequestPacket(s.sectionId, eDeckCode.CONVENTION)).info.code == 0);
        // Goes to one second after the results are shown, however far away that is.
        server.Wait(DateTimeOffset.FromUnixTimeSeconds(cup.resultShowTime + 1) - server.Now);
        player.Send(new LoginRequestPacket());
        cup = player.Send(new EcListRequestPacket()).ecSectionSimpleInfoList.Single(s => s.sectionId == cup.sectionId);
        Assert.Equal((int)eEcTeamStatusCode.UNCONFIRMED, cup.teamStatus);
        var result = player.Send(new EcLeagueInfoRequestPacket(cup.leagueId));
        References.Check(world, result);
        // The first look at the finished league hands out the reward and confirms the result; the
        // second look below must not pay again.
        Assert.True(result.receivingReward);
        Assert.Equal((int)eEcTeamStatusCode.CONFIRMED, result.ecSectionInfoResponseEntity.teamStatus);
        Assert.False(player.Send(new EcLeagueInfoRequestPacket(cup.leagueId)).receivingReward);
        server.Wait(TimeSpan.FromHours(3));
        Assert.Contains(player.Send(new EcListRequestPacket()).ecSectionSimpleInfoList, s => s.sectionId == cup.sectionId);
        var rival = player.Send(new RegularInfoRequestPacket()).regularInfo;
        var opponent = rival.regularTeamRankTableList.First(t => t.teamId != player.TeamId).teamId;
        var series = rival.regularSeriesInfoList[0].series;
        var card = player.Send(new StockInfoRequestPacket()).fielderTeamPlayerList[0].uniquePlayerId;
        var practice = player.Send(new PracticeMatchRequestPacket(opponent)).practiceMatchRoundList[0].matchDetailInfo;
        var competition = player.Send(new HomeRequestPacket()).clubCompetitionInfoList[0].clubCompetitionScheduleId;

        foreach (var request in AllRequests().Where(r => !r.usePostMethod))
        {
            foreach (var path in ApiPath.PathsOf(request.GetType()))
            {
                // The id has to come from the kind of match that the path is about: practice, cup
                // or league.
                var played = path.Template.Contains("practice") ? practice.seriesId
                    : path.Template.Contains("/ec/") ? result.regularInfo.regularSeriesInfoList[0].series : series;
                // A request with several paths chooses between them by the value of one field, so
                // this is set before sending.
                if (path.When != null)
                    Set(request, path.When, path.Is);
                // Only values whose name stands in braces in the path are set. Match ids are made
                // from the series: 123 gives 1230.
                foreach (var (name, value) in new (string, object)[]
                {
                    ("teamId", opponent), ("clubId", club.clubId), ("sectionId", cup.sectionId), ("leagueId", rival.league),
                    ("seriesId", played), ("series", series),
                    ("matchId", played * 10), ("uniquePlayerId", card), ("clubCompetitionScheduleId", competition),
                    ("formationId", world.OrderCards[0].Id), ("agentId", 2), ("messageId", -1),
                })
                    if (path.Template.Contains($"{{{name}}}"))
                        Set(request, name, value);
                if (request is EcTeamPlayerInfoRequestPacket)
                    Set(request, "uniquePlayerId",
                        result.regularInfo.avgRegularFielderTitleRankTableList[0].uniquePlayerId);
                // The card was taken from the player's own team, so the opponent's id set above
                // would not go with it.
                if (request is TeamPlayerInfoRequestPacket)
                    Set(request, "teamId", player.TeamId);
                if (request is FormationAutoDesignRequestPacket)
                    Set(request, "formationId",
                        player.Send(new TeamInfoRequestPacket()).teamFormationList[0].formationId);
                var answer = player.Ask(request);
                Assert.True(answer.info.code == 0, $"{ApiPath.Of(request)}: {answer.info.code} {answer.info.msg}");
                References.Check(world, answer);
            }
        }
    }

    /// <summary>
    /// The value goes through text to fit any type of field: 2 becomes "2", then a long or the enum
    /// member with that number. An unknown name ends in an exception.
    /// </summary>
    static void Set(object request, string name, object value)
    {
        var field = request.GetType().GetField(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!;
        var text = Convert.ToString(value, CultureInfo.InvariantCulture)!;
        field.SetValue(request, field.FieldType.IsEnum ? Enum.Parse(field.FieldType, text)
            : Convert.ChangeType(text, field.FieldType, CultureInfo.InvariantCulture));
    }
}
