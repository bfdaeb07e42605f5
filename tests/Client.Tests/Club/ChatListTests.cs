/*
 * Fills the club's chat with a long mix of message kinds and checks how the list behaves: where an
 * open menu stays, and how fast the list opens and scrolls. OpenEmptyChat founds a club, finds the
 * page's ScrollerClanChat and empties the chat. The tests then add the results of Message to
 * ClanDataModel.messages, which the list shows, and step the driver so that the list can follow.
 */
using System.Diagnostics;
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Client.Tests.Home;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Club;

/// <summary>The club page with more in its chat than anybody reads.</summary>
public sealed class ChatListTests() : OwnTime(TimeSpan.FromHours(1))
{
    const int Count = 1000;

    /// <summary>
    /// The plain message stands twice and so makes up two of every eight rows. TRADE_START has no
    /// data here because its offer depends on the clock and the master data; Message fills it in.
    /// </summary>
    static readonly (eClubMessageTypeCode Type, object? Data)[] Kinds =
    [
        (eClubMessageTypeCode.MESSAGE, null), (eClubMessageTypeCode.MESSAGE, null), (eClubMessageTypeCode.MEMBER_ENTRY, null),
        (eClubMessageTypeCode.ENTRY_REQUEST, null), (eClubMessageTypeCode.TRADE_START, null),
        (eClubMessageTypeCode.YELL, new ClubYellEntity
        {
            yellTeamId = 2, yelledTeamId = 3, yellTeamName = "北嶺リンクス", yelledTeamName = "星影ムーンズ"
        }),
        (eClubMessageTypeCode.SHARE_REGULAR_MATCH, new ClubShareRegularMatchEntity
        {
            homeTeamEmblemId = 1, awayTeamEmblemId = 2, homeTeamName = "北嶺リンクス", awayTeamName = "星影ムーンズ"
        }),
        (eClubMessageTypeCode.PRACTICE_MATCH, new ClubPracticeMatchEntity { seriesId = 5 }),
    ];

    ClubChatMessageResponseEntity Message(int i)
    {
        // The kinds repeat every eight messages: 12 % 8 is 4, so message 12 is a TRADE_START.
        var (type, data) = Kinds[i % Kinds.Length];
        var now = ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue);
        // The time limit lies far ahead, so that no offer runs out and leaves the list during a
        // test.
        if (type == eClubMessageTypeCode.TRADE_START)
            data = new ClubTradeEntity { playerId = MasterDataModel.PlayerDictionary.Keys.First(), price = 1000, limitTime = now + 10_000 };
        // Times rise by one with i and end just before now: message 0 is 1000 old, message 999 is
        // 1 old. The text is repeated one to five times, which gives the rows different lengths of
        // text to lay out.
        var message = new ClubChatMessageResponseEntity
        {
            messageId = i + 1, messageType = (int)type, teamId = 2, teamName = "<size=90>北嶺", targetTeamId = -1, sequenceId = -1,
            message = string.Concat(Enumerable.Repeat("左の先発を探しています。", i % 5 + 1)), messageTime = now - Count + i,
            data = data is null ? "" : ObjectParser.SerializeToJsonText(data),
        };
        // Called by hand, since the message is built here and does not come out of a response.
        message.OnAfterDeserialize(new ApiResponseMeta());
        return message;
    }

    ScrollerClanChat OpenEmptyChat()
    {
        var driver = _game.Driver;
        ClubCreateRequestPacket.Request(eClubTypeCode.GENERAL_CLUB, "延長十二回", "", eClubEntryConditionCode.ANYONE, 0);
        driver.WaitUntil(() => ClanDataModel.messages.Count > 0, "the new club's chat");
        var list = driver.Game.Scenes.FindComponent<ScrollerClanChat>()!;
        driver.StepSeconds(1);
        // Removes what the new club's chat began with, so that message i stands at place i of the
        // list.
        ClanDataModel.messages.Clear();
        driver.Step(3);
        return list;
    }

    [Fact]
    public void A_members_menu_stays_at_its_message_when_others_arrive_and_closes_when_the_list_scrolls()
    {
        var (driver, list) = (_game.Driver, OpenEmptyChat());
        for (var i = 0; i < 60; i++)
            ClanDataModel.messages.Add(Message(i));
        driver.Step(5);
        // Once with the list at its end and once 700 above it, as a new message below may move the
        // list differently in the two places.
        foreach (var scrolled in new[] { 0, 700 })
        {
            list.ScrollPosition = list.ScrollSize - scrolled;
            driver.Step(5);
            var row = (CellViewClanChat)list.ShownCells[^3];
            list.PopupMenu.Open(2, row.Rect, false);
            // The entity is remembered, not the row: a list may reuse a row for another message,
            // and the menu has to stay with the message.
            var chosen = row.entity;
            driver.Step();
            // Who has left the club can be looked at, no more.
            Assert.Equal((true, false), (driver.TryFind("ProfileButton") is not null, driver.TryFind("PracticeButton") is not null));
            ClanDataModel.messages.Add(Message(ClanDataModel.messages.Count));
            driver.Step(5);
            Assert.Equal(chosen, list.PopupMenu.TargetTransform?.Owner.GetComponent<CellViewClanChat>()?.entity);
            // A small scroll is enough to close the menu, even though its message need not have
            // left the view.
            list.ScrollPosition -= 50;
            driver.Step(3);
            Assert.Null(list.PopupMenu.TargetTransform);
        }
    }

    [Fact, Trait("Runs", "alone")]
    public void A_thousand_messages_open_at_once_and_scroll_smoothly()
    {
        var (driver, list) = (_game.Driver, OpenEmptyChat());
        for (var i = 0; i < Count; i++)
            ClanDataModel.messages.Add(Message(i));
        var watch = Stopwatch.StartNew();
        // No frame was stepped since the messages were added, so the layout of all of them falls
        // into this measured call.
        list.ResizeScroller();
        var opening = watch.Elapsed;
        // The chat opens at its newest message.
        Assert.Equal(Count - 1, list.LastVisibleIndex);

        driver.StepSeconds(1);
        // Goes to the test's output only; the limit at the end is for the opening.
        var slowest = TimeSpan.Zero;
        while (list.ScrollPosition > 0)
        {
            watch.Restart();
            // Cut off at 0, so that the last step lands exactly on the first message and the loop
            // ends.
            list.ScrollPosition = Math.Max(0, list.ScrollPosition - 120);
            driver.Step();
            slowest = watch.Elapsed > slowest ? watch.Elapsed : slowest;
        }
        Assert.Equal(0, list.FirstVisibleIndex);
        TestContext.Current.TestOutputHelper?.WriteLine(
            $"opens in {opening.TotalMilliseconds:0} ms, slowest frame {slowest.TotalMilliseconds:0} ms");
        // Several times what it takes, for machines that are busy.
        Assert.InRange(opening.TotalMilliseconds, 0, 600);
    }
}
