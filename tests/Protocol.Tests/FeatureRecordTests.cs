/*
 * Checks response records whose conversion step computes something: wall-clock times, ids handed
 * down to children, shifted seasons and reset display state. Most tests build a record by hand and
 * pass it through Converted, which runs OnAfterDeserialize with a Japanese time zone and returns
 * the same object. Records not given a time hold zero, so the expected values are the epoch, with
 * or without nine hours.
 */
using Xunit;

namespace Kiv.Protocol.Tests;

/// <summary>The conversions that do more than copy.</summary>
public class FeatureRecordTests
{
    static readonly ApiResponseMeta Japan = new() { timeZoneCode = TimeZoneCode.JST };
    static readonly DateTime Epoch = DateTime.UnixEpoch;

    [Fact]
    public void Times_are_the_answers_wall_clock_or_UTC_each_where_it_belongs()
    {
        var zoned = Epoch.AddHours(9);

        Assert.Equal(zoned, Converted(new MatchDetailInfoResponseEntity()).MatchStartDateTime);
        Assert.Equal(zoned, Converted(new RegularMatchSimpleResultResponseEntity()).PlayBallDateTime);
        // The raw number stays 60 beside the converted time of 09:01, and the unset result time
        // becomes 09:00.
        var section = Converted(new EcSectionInfoResponseEntity { entryStartTime = 60 });
        Assert.Equal((60, zoned.AddMinutes(1), zoned), (section.EntryStartTime, section.EntryStartDateTime, section.ResultShowDateTime));
        var slot = Converted(new TransferTeamPlayerResponseEntity { expireTime = 60 });
        Assert.Equal((60, zoned.AddMinutes(1), zoned), (slot.ExpireTime, slot.ExpireDateTime, slot.RegistDateTime));

        // These four ignore the header's zone: zero stays midnight although the answer says JST.
        Assert.Equal(Epoch, Converted(new TransferInfoResponsePacket()).RefreshListDateTime);
        Assert.Equal(Epoch, Converted(new AgentResponseEntity()).ListupEndDateTime);
        Assert.Equal(Epoch, Converted(new ClubChatMessageResponseEntity()).MessageTime);
        Assert.Equal(Epoch, Converted(new ClubCompetitionInfoResponseEntity()).AggregationEndDate);
    }

    [Fact]
    public void Listed_cards_know_their_agent()
    {
        // The agent's id is copied into its cards. The null entry makes sure that the loop over
        // the list survives a missing card.
        var agent = Converted(new AgentResponseEntity { agentId = 5, agentPlayerList = [new() { playerId = 1 }, null!] });
        Assert.Equal(5, agent.AgentPlayerList[0].AgentId);

        // A missing list stays null here instead of turning into an empty one, so readers of
        // AgentPlayerList must expect null.
        Assert.Null(Converted(new AgentResponseEntity { agentPlayerList = null! }).AgentPlayerList);
    }

    [Fact]
    public void Title_rows_count_a_cards_seasons_from_one()
    {
        // Season 0 on the wire reads as 1, while the strikeout-column value 9 passes through
        // unchanged.
        var row = Converted(new RegularPitcherTitleRankTableResponseEntity { season = 0, so = 9 });
        Assert.Equal((1, 9), (row.Season, row.So));
    }

    [Fact]
    public void A_chat_message_is_measured_anew_after_each_conversion()
    {
        var message = Converted(new ClubChatMessageResponseEntity());
        // Converting the same object again must discard the stored 120 and return to -1.
        message.CellSize = 120;
        Assert.Equal(-1f, Converted(message).CellSize);

        Assert.Equal(eClubMessageTypeCode.NEW_MESSAGE, ClubChatMessageResponseEntity.CreateUnreadNotifier().MessageTypeCode);
    }

    [Fact]
    public void Records_belong_to_the_team_that_was_asked_for()
    {
        var response = new RecordAllResponsePacket();
        // The test puts no team id into the response itself; PostDeserialize copies 51 from the
        // request, and the later conversion must not overwrite it.
        new RecordAllRequestPacket(51).PostDeserialize(response);
        Assert.Equal(51, Converted(response).TeamId);
    }

    [Fact]
    public void A_chat_messages_payload_is_read_from_its_text()
    {
        // The series id is larger than an int can hold, and the absent away team name comes back
        // as an empty string, not null.
        var match = ObjectParser.DeserializeFromJson<ClubShareRegularMatchEntity>(
            """{"league":7,"seriesId":9876543210,"homeTeamName":"星"}""");
        Assert.Equal((7, 9876543210, "星", ""), (match.league, match.seriesId, match.homeTeamName, match.awayTeamName));

        var yell = ObjectParser.DeserializeFromJson<ClubYellEntity>("""{"yellTeamId":1,"yelledPlayerList":[{"playerId":2,"cond":4}]}""");
        var player = Converted(yell).YelledPlayerList.Single();
        Assert.Equal((1, 2, 4), (yell.YellTeamId, player.PlayerId, player.Cond));
    }

    static T Converted<T>(T record) where T : IResponsePacket
    {
        record.OnAfterDeserialize(Japan);
        return record;
    }
}
