/*
 * Puts mails into the team's box on the server itself and then receives, reads and deletes them
 * with the player's requests. Each expected number rests on what the steps before have left in the
 * box, so their order cannot be changed.
 */
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class MailTests
{
    /// <summary>
    /// Called without rewards, it sends letters that have nothing to receive.
    /// </summary>
    static void Send(TestServer server, int count, params Reward[] rewards) => server.Server.Endpoint.Between(session =>
    {
        for (var i = 0; i < count; i++)
            Mailbox.Of(session, session.Team.Id).Send(session, "", "", "", rewards);
    }, "device-0001");

    /// <summary>Every number that the player reads, after he has come home and opened the box.</summary>
    static (int Badge, int Unread, int Listed, int Amount) Look(TestPlayer player)
    {
        var badge = player.Send(new HomeRequestPacket()).unreadMailCount;
        var box = player.Send(new MailListRequestPacket());
        // Mails that wait outside the list count as unread: 125 in all, 100 listed and none of
        // them opened give 125. With 5 opened among 100 it is 95.
        return (badge, box.mailAmount - box.mailList.Count(mail => mail.status != (int)eMailStatusCode.UNREAD), box.mailList.Count, box.mailAmount);
    }

    [Fact]
    public void The_box_makes_room_by_itself_and_keeps_every_present()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        Send(server, 90, Reward.Gold(1));
        player.Send(new MailAcquireRequestPacket(-1));
        Send(server, 95, Reward.Gold(1));
        // Of the presents received before, 5 remain beside the 95 new ones; the others had to make
        // room.
        Assert.Equal((95, 95, 100, 100), Look(player));

        // More than the box holds: the newest wait, and come when the others are received.
        Send(server, 30, Reward.Gold(1));
        Assert.Equal((125, 125, 100, 125), Look(player));
        Assert.Equal(100, player.Send(new MailAcquireRequestPacket(-1)).acquiredMailList.Count);
        // The 25 that waited have moved up, and 75 received ones fill the rest. Those 75 are what
        // the deletion then removes.
        Assert.Equal((25, 25, 100, 100), Look(player));
        Assert.Equal(75, player.Send(new MailDeleteRequestPacket(-1)).deletedMailList.Count);
        Assert.Equal((25, 25, 25, 25), Look(player));

        // Letters without anything keep no present waiting.
        Send(server, 100);
        Send(server, 1, Reward.Gold(1));
        // The 25 presents still unopened and the one behind the 100 letters.
        Assert.Equal(26, player.Send(new MailAcquireRequestPacket(-1)).acquiredMailList.Count);
    }

    [Fact]
    public void A_letter_without_anything_is_done_with_when_it_is_read_or_old()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        // Receiving and then deleting everything empties the box, so that the counts start from 0.
        player.Send(new MailAcquireRequestPacket(-1));
        player.Send(new MailDeleteRequestPacket(-1));
        Send(server, 3);
        Assert.Equal((3, 3, 3, 3), Look(player));
        player.Send(new MailCheckRequestPacket(player.Send(new MailListRequestPacket()).mailList[0].mailSerialId));
        // Of three letters just the one that was read may go; the other two follow after three
        // days, still unread.
        Assert.Single(player.Send(new MailDeleteRequestPacket(-1)).deletedMailList);
        server.Wait(TimeSpan.FromDays(3));
        player.Send(new LoginRequestPacket());
        Assert.Equal(2, player.Send(new MailDeleteRequestPacket(-1)).deletedMailList.Count);
    }
}
