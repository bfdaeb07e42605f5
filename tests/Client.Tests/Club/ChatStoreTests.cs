/*
 * Feeds chat messages into ClanDataModel and checks which of them are listed, and in what order.
 * They come in two ways: Read plays the server's answer to a read request, Push plays the arrival
 * over the realtime link. The constructor fixes the clock, puts the team into a club and records
 * the type of each request the client sends, so that tests can count the requests that a message
 * sets off. Dispose takes that recorder off the static event again.
 */
using Kiv.Client.Api;
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Client.Tests.Data;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Club;

/// <summary>What becomes of messages that are read and pushed.</summary>
public sealed class ChatStoreTests : Answers, IDisposable
{
    const long Now = 1_700_000_000;

    readonly List<Type> _sent = [];

    public ChatStoreTests()
    {
        SetClock(Now);
        TeamDataModel.TeamInfo.Value.ClubId.Value = 3;
        // Later than any message sent at Now, so that no divider for unread messages gets into the
        // lists. The test of the divider sets its own time.
        TeamDataModel.apiUserData.lastRead = ApiTimeUtil.ToDateTime(Now + 1000);
        ApiManager.OnFetch += _sent.Add;
    }

    /// <summary>
    /// Both uses of _sent.Add make a new delegate, but delegates with the same target and method
    /// are equal, so this removes the one from the constructor.
    /// </summary>
    public void Dispose() => ApiManager.OnFetch -= _sent.Add;

    /// <summary>
    /// The text is the id, which makes a changed text easy to spot. With -1 a message belongs to no
    /// sequence and is meant for no particular team.
    /// </summary>
    static ClubChatMessageResponseEntity Message(
        long id, eClubMessageTypeCode type = eClubMessageTypeCode.MESSAGE, long sequence = -1, int target = -1,
        long time = Now, object? data = null) => new()
    {
        messageId = id, messageType = (int)type, teamId = Other, teamName = "北嶺リンクス",
        message = $"{id}", sequenceId = sequence, targetTeamId = target,
        messageTime = time, data = data is null ? "" : ObjectParser.SerializeToJsonText(data),
    };

    static ClubChatMessageResponseEntity Trade(long id, long sequence, long limit) =>
        Message(id, eClubMessageTypeCode.TRADE_START, sequence, data: new ClubTradeEntity { limitTime = limit });

    static void Read(params List<ClubChatMessageResponseEntity> messages) =>
        Answer(new ClubChatReadRequestPacket(), new() { clubChatMessageList = messages });

    static void Push(params List<ClubChatMessageResponseEntity> messages) => ClanDataModel.OnNewMessageArrival(messages);

    /// <summary>
    /// Ids in list order, so that one comparison covers missing, doubled and misplaced messages.
    /// </summary>
    static long[] Shown => [.. ClanDataModel.messages.Select(message => message!.MessageId)];

    int Sent<T>() => _sent.Count(type => type == typeof(T));

    [Fact]
    public void A_pushed_message_waits_for_those_before_it()
    {
        // Nothing is loaded yet, so it is unknown what comes before 9, and it is held back.
        Push(Message(9));
        Assert.Empty(Shown);
        Read(Message(7), Message(8), Message(9));
        // 9 is listed already and is dropped; 10 follows directly on 9 and is added at once.
        Push(Message(9));
        Push(Message(10));
        Assert.Equal([7, 8, 9, 10], Shown);
        // It was asked for before it was pushed.
        Read(Message(10));
        Assert.Equal([7, 8, 9, 10], Shown);
        // After 10 this leaves 11 and 12 open, so 13 shows only once they have been read.
        Push(Message(13));
        Assert.Equal([7, 8, 9, 10], Shown);
        Read(Message(11), Message(12), Message(13));
        Assert.Equal([7, 8, 9, 10, 11, 12, 13], Shown);
        // Read is not counted here, only what the client asks for by itself: one request, although
        // both 9 and 13 came too early.
        Assert.Equal(1, Sent<ClubChatReadRequestPacket>());
    }

    [Fact]
    public void A_chat_whose_old_messages_are_gone_begins_anew()
    {
        Read(Message(1), Message(2));
        // 50 does not follow on 2, so the old messages are dropped instead of leaving a hole in
        // the list.
        Read(Message(50), Message(51));
        Assert.Equal([50, 51], Shown);
        // An empty answer clears nothing, and 52 still finds its place behind 51.
        Read();
        Push(Message(52));
        Assert.Equal([50, 51, 52], Shown);
    }

    [Fact]
    public void A_message_for_another_team_counts_but_does_not_show()
    {
        // 2 is for another team and stays hidden, yet 3 is not taken for a message with a gap
        // before it.
        Read(Message(1), Message(2, eClubMessageTypeCode.YELL, target: Other), Message(3, eClubMessageTypeCode.YELL, target: Own));
        Assert.Equal([1, 3], Shown);
        Push(Message(4));
        Assert.Equal([1, 3, 4], Shown);
    }

    [Fact]
    public void An_offer_ends_with_its_sequence_or_its_time()
    {
        // A limit equal to the present time is over, so 3 is left out while 2 has one second to
        // go. The trade indexes are places in the list, not ids: offers 2 and 4 stand at 1 and 2.
        Read(Message(1), Trade(2, 5, Now + 1), Trade(3, 6, Now), Trade(4, 7, Now + 100), Message(5));
        Assert.Equal([1, 2, 4, 5], Shown);
        Assert.Equal([1, 2], ClanDataModel.tradeIndexes);
        _sent.Clear();
        // Sequence 7 belongs to offer 4, which goes. The completion itself is not listed, but it
        // makes the client ask for its stock again.
        Push(Message(6, eClubMessageTypeCode.TRADE_COMPLETE, 7));
        Assert.Equal([1, 2, 5], Shown);
        Assert.Equal(1, Sent<StockInfoRequestPacket>());
        SetClock(Now + 1);
        ClanDataModel.TradeMessageAvailableCheck();
        Assert.Equal([1, 5], Shown);
    }

    [Theory]
    [InlineData(86_399, eClubMessageTypeCode.ENTRY_REQUEST, "1")]
    [InlineData(86_400, eClubMessageTypeCode.ENTRY_REQUEST_DENIAL, "北嶺リンクスさんの入会申請が拒否されました")]
    public void A_request_is_refused_after_a_day(long age, eClubMessageTypeCode type, string text)
    {
        // One second short of a day the request stands unchanged; at 86,400 seconds it turns into
        // a refusal with the team's name in its text.
        Read(Message(1, eClubMessageTypeCode.ENTRY_REQUEST, 1, time: Now - age));
        Assert.Equal((type, text), (ClanDataModel.messages[0]!.MessageTypeCode, ClanDataModel.messages[0]!.Message));
    }

    [Fact]
    public void The_divider_stands_above_the_first_unread_message_and_offers_are_found_below_it()
    {
        TeamDataModel.apiUserData.lastRead = ApiTimeUtil.ToDateTime(Now);
        // Message 1 is exactly as old as the last reading and counts as read. The divider takes
        // place 1 before message 2, which moves the offer to place 3.
        Read(Message(1), Message(2, time: Now + 1), Trade(3, 1, Now + 100));
        Assert.Equal((1, true), (ClanDataModel.unreadIndex, ClanDataModel.hasUnread));
        Assert.Equal(eClubMessageTypeCode.NEW_MESSAGE, ClanDataModel.messages[1]!.MessageTypeCode);
        Assert.Equal([3], ClanDataModel.tradeIndexes);
        Push(Message(4, time: Now + 2));
        Assert.Equal(1, ClanDataModel.messages.Count(message => message!.MessageTypeCode == eClubMessageTypeCode.NEW_MESSAGE));
    }

    [Fact]
    public void Texts_that_cannot_be_read_harm_nobody()
    {
        // With readable data this offer would be over and left out. As its limit cannot be read,
        // it stays in the list.
        var broken = Trade(2, 5, Now);
        broken.data = "{\"limitTime\":";
        Read(Message(1), broken);
        TeamDataModel.TeamInfo.Value.ClubRoleTypeCode.Value = eClubRoleTypeCode.EXPERT;
        Assert.Equal([1, 2], Shown);
    }
}
