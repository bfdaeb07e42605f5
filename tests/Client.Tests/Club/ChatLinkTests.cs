/*
 * Runs the club chat against a server while the link is cut, the server goes away, keys are wrong
 * or the team moves to another device. Each test begins with Found, which creates a club and waits
 * until chat and link are up. Messages go out through ClubChatSendRequestPacket and are checked in
 * ClanDataModel.messages by way of Posts. Where the server's own behaviour matters, a separate
 * RealtimePeer connects beside the client's connector and subscribes to a channel by its key.
 */
using System.Diagnostics;
using Kiv.Client.Api;
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Client.Tests.Home;
using Kiv.Protocol;
using R3;
using Xunit;

namespace Kiv.Client.Tests.Club;

/// <summary>The chat against the real server, over a link that breaks.</summary>
public sealed class ChatLinkTests() : OwnTime(TimeSpan.FromHours(1))
{
    Kiv.GameDriver.Driver Driver => _game.Driver;

    static RealtimeChatConnector.ConnectionStatus Status => RealtimeChatConnector.GetInstance().Status.CurrentValue;

    /// <summary>
    /// A new club's chat already holds something before the first post, so only texts with the
    /// tests' own prefix are taken. Entries can be null, hence the check.
    /// </summary>
    static List<string> Posts => [.. ClanDataModel.messages.Where(m => m?.Message.StartsWith("第") == true).Select(m => m!.Message)];

    /// <summary>
    /// Waits for the chat's first content and for the link separately, since the one does not prove
    /// the other.
    /// </summary>
    void Found()
    {
        ClubCreateRequestPacket.Request(eClubTypeCode.GENERAL_CLUB, "延長十二回", "", eClubEntryConditionCode.ANYONE, 0);
        Driver.WaitUntil(() => ClanDataModel.messages.Count > 0, "the new club's chat");
        Driver.WaitUntil(() => Status == RealtimeChatConnector.ConnectionStatus.Connected, "the link");
    }

    [Fact]
    public void Each_message_shows_once_and_in_order_however_often_the_link_breaks()
    {
        Found();
        var connector = RealtimeChatConnector.GetInstance();
        // A fixed seed, so that the link breaks at the same turns in each run.
        var random = new Random(3);
        for (var i = 0; i < 100; i++)
        {
            ClubChatSendRequestPacket.Request($"第{i}球");
            Driver.Step(random.Next(4));
            // About one turn in three cuts the link, the others ask for a connection even if there
            // is one. With 0 to 3 frames before and after, the cut can fall before, during or
            // after a delivery.
            if (random.Next(3) == 0)
                connector.Disconnect();
            else
                connector.Connect(true, 15, 1);
            Driver.Step(random.Next(4));
        }
        Driver.WaitUntil(() => Posts.Count == 100, "all messages");
        // The wait ends as soon as there are 100 posts. These extra frames give a late duplicate
        // the time to show up.
        Driver.Step(30);
        Assert.Equal(Enumerable.Range(0, 100).Select(i => $"第{i}球"), Posts);
    }

    /// <summary>Frames as on a screen, and the time from the server's answer on.</summary>
    [Fact, Trait("Runs", "alone")]
    public void A_message_is_there_in_no_time()
    {
        Found();
        List<double> waits = [];
        for (var i = 1; i <= 10; i++)
        {
            Stopwatch? watch = null;
            // Started by the answer to the request, so the sending itself is not measured. If the
            // push overtakes the answer there is no watch yet, and the wait counts as 0.
            ClubChatSendRequestPacket.Request($"第{i}球", _ => watch = Stopwatch.StartNew());
            while (Posts.Count < i)
            {
                Driver.Step();
                Thread.Sleep(33);
            }
            waits.Add(watch?.Elapsed.TotalMilliseconds ?? 0);
        }
        TestContext.Current.TestOutputHelper?.WriteLine($"{string.Join(", ", waits.Select(wait => $"{wait:0}"))} ms");
        // The sixth shortest of ten waits, so a few slow ones do not fail the test.
        Assert.InRange(waits.Order().ElementAt(5), 0, 1000);
    }

    [Fact]
    public void A_restarted_server_is_found_again()
    {
        Found();
        _game.Play(["offline"]);
        // The loss has to be seen first. Otherwise the status could still be Connected from
        // before, and the next wait would end at once.
        Driver.WaitUntil(() => Status == RealtimeChatConnector.ConnectionStatus.ReConnectWait, "the loss");
        _game.Play(["online"]);
        Driver.WaitUntil(() => Status == RealtimeChatConnector.ConnectionStatus.Connected, "the link again", 2000);
        ClubChatSendRequestPacket.Request("第1球");
        Driver.WaitUntil(() => Posts.Count == 1, "the next message");
    }

    [Fact]
    public void Only_the_members_own_key_opens_a_channel()
    {
        Found();
        var server = MasterDataModel.RealtimeServerInfoList.Value.Single();
        var club = TeamDataModel.TeamInfo.Value.ClubId.Value;
        // The right key, then the next club's id with the right suffix, the own id with a wrong
        // suffix, and no key at all.
        foreach (var (channel, isOpen) in new[]
        {
            ($"{club}{server.ChannelSuffix}", true), ($"{club + 1}{server.ChannelSuffix}", false), ($"{club}-", false), ("", false)
        })
        {
            using var peer = new RealtimePeer("guest", TimeSpan.FromMinutes(1));
            // Connecting succeeds in all four cases, because the channel key is judged on
            // subscribing. A wrong application name, as below, is turned away at the connection
            // itself.
            Assert.True(Wait(peer.Connect($"{server.HostName}:{server.Port}", server.ApplicationName)));
            var answer = Wait(peer.Call(ChatHub.SetSubscribe, new() { [ChatHub.Hub] = ChatHub.Id, [ChatHub.Argument] = channel }));
            Assert.Equal(isOpen, answer.Parameters[ChatHub.Result]);
        }
        using var stranger = new RealtimePeer("guest", TimeSpan.FromMinutes(1));
        Assert.False(Wait(stranger.Connect($"{server.HostName}:{server.Port}", "another")));
    }

    [Fact]
    public void A_device_whose_team_has_moved_away_hears_no_more()
    {
        Found();
        var server = MasterDataModel.RealtimeServerInfoList.Value.Single();
        using var old = new RealtimePeer("old device", TimeSpan.FromMinutes(1));
        var heard = 0;
        // Counted with Interlocked, as events may be raised on another thread than the test's.
        using var events = old.Events.Subscribe(_ => Interlocked.Increment(ref heard));
        Assert.True(Wait(old.Connect($"{server.HostName}:{server.Port}", server.ApplicationName)));
        Wait(old.Call(ChatHub.SetSubscribe, new()
        {
            [ChatHub.Hub] = ChatHub.Id, [ChatHub.Argument] = TeamDataModel.TeamInfo.Value.ClubId.Value + server.ChannelSuffix,
        }));
        ClubChatSendRequestPacket.Request("第1球");
        // Proves that the old device is subscribed. Without this, its later silence would mean
        // nothing.
        Driver.WaitUntil(() => heard == 1, "the first message");

        var (id, isTold) = ($"{TeamDataModel.TeamId}", false);
        TeamConfigureDataMigrationRequestPacket.Request(eSnsAccountTypeCode.PASSWORD, "secret99", id, "pc", "", _ =>
        {
            // From here on the requests come from another device: it takes the team over, logs in
            // and then posts. The order matters, since the post must come from the new owner.
            ApiManager.instance.requestMeta.uid = "another device";
            TeamDataMigrationRequestPacket.Request(eSnsAccountTypeCode.PASSWORD, "secret99", id, "pc");
            new LoginRequestPacket().Request();
            ClubChatSendRequestPacket.Request("第2球", _ => isTold = true);
        });
        Driver.WaitUntil(() => isTold, "the new device's message");
        // Nothing can be waited for when no event is expected, so a stray one gets 300 ms to
        // arrive.
        Thread.Sleep(300);
        Assert.Equal(1, heard);
    }

    /// <summary>
    /// Blocks the test's thread for a minute at most, so a dead link ends in a timeout. GetResult
    /// throws the task's own exception, not an AggregateException.
    /// </summary>
    static T Wait<T>(Task<T> task) => task.WaitAsync(TimeSpan.FromMinutes(1)).GetAwaiter().GetResult();
}
