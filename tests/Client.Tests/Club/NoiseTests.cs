/*
 * Sends thousands of garbled frames over a LiteNetLib link, then one good frame, and checks that
 * the good one still takes effect. In the first test a bare NetManager plays the server and a
 * RealtimePeer listens; in the second a bare NetManager plays the client and talks to the chat
 * server. Both send from a task started when the link is up. The outcome returns through a
 * TaskCompletionSource, for which the test's thread waits no longer than Patience.
 */
using System.Net;
using Kiv.Client.Club;
using Kiv.Client.Data;
using Kiv.Client.Tests.Home;
using Kiv.Protocol;
using LiteNetLib;
using LiteNetLib.Utils;
using Xunit;

namespace Kiv.Client.Tests.Club;

/// <summary>Whatever comes over the link, both ends go on.</summary>
public sealed class NoiseTests() : OwnTime(TimeSpan.FromHours(1))
{
    const int Frames = 20_000;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>Half of it begins like a real frame.</summary>
    static void SendNoise(NetPeer peer, RealtimeFrame like)
    {
        // A fixed seed, so that a failure comes back with the same noise.
        var random = new Random(2);
        for (var i = 0; i < Frames; i++)
        {
            // Even turns send 1 to 40 random bytes. Odd turns write the good frame anew and
            // overwrite one byte of it, so that the damage does not add up and much of the frame
            // still looks right.
            var noise = i % 2 == 0 ? new byte[1 + random.Next(40)] : like.Write();
            if (i % 2 == 0)
                random.NextBytes(noise);
            else
                noise[random.Next(noise.Length)] = (byte)random.Next(256);
            // Ordered delivery keeps the good frame, sent last, behind all of the noise.
            peer.Send(noise, DeliveryMethod.ReliableOrdered);
        }
    }

    [Fact]
    public void The_client_hears_the_message_behind_the_noise()
    {
        var message = new RealtimeFrame(RealtimeFrameKind.Event, ChatHub.TextEvent,
            new Dictionary<byte, object?> { [ChatHub.Hub] = ChatHub.Id, [ChatHub.Argument] = "プレイボール" });
        var events = new EventBasedNetListener();
        var server = new NetManager(events) { UnsyncedEvents = true };
        events.ConnectionRequestEvent += request => request.Accept();
        // With UnsyncedEvents the handlers run on the library's own thread. The long sending moves
        // to a task, so that this thread stays free for the network.
        events.PeerConnectedEvent += peer => Task.Run(() =>
        {
            SendNoise(peer, message);
            peer.Send(message.Write(), DeliveryMethod.ReliableOrdered);
        });
        // Port 0 lets the system choose a free one, which LocalPort tells afterwards.
        Assert.True(server.Start(IPAddress.Loopback, IPAddress.IPv6Loopback, 0));
        using var client = new RealtimePeer("listener", TimeSpan.FromSeconds(15));
        var heard = new TaskCompletionSource<bool>();
        // Subscribed before connecting, so that no message can slip by. A damaged frame may still
        // bring some text, so only the expected one counts, and TrySetResult allows it to come
        // more than once.
        client.CreateTypedHub<ChatHubProxy>().Receive.OnSubscribeString(false).Subscribe(new Listener(text =>
        {
            if (text == "プレイボール")
                heard.TrySetResult(true);
        }));
        Assert.True(Wait(client.Connect($"127.0.0.1:{server.LocalPort}", "any")));
        Assert.True(Wait(heard.Task));
        server.Stop();
    }

    [Fact]
    public void The_server_answers_behind_the_noise()
    {
        var address = MasterDataModel.RealtimeServerInfoList.Value.Single();
        var question = new RealtimeFrame(RealtimeFrameKind.Request, ChatHub.SetSubscribe,
            new Dictionary<byte, object?> { [ChatHub.MessageId] = -7, [ChatHub.Hub] = ChatHub.Id, [ChatHub.Argument] = "1-x" });
        var answered = new TaskCompletionSource<bool>();
        var events = new EventBasedNetListener();
        var client = new NetManager(events) { UnsyncedEvents = true, AutoRecycle = true };
        events.PeerConnectedEvent += peer => Task.Run(() =>
        {
            // The noise is made from a frame with another code, so that a copy left intact by
            // chance is not the question itself.
            SendNoise(peer, question with { Code = 9 });
            peer.Send(question.Write(), DeliveryMethod.ReliableOrdered);
        });
        // Answers to noise are passed over: only a readable frame with the question's own id, -7,
        // ends the wait.
        events.NetworkReceiveEvent += (_, reader, _, _) =>
        {
            if (RealtimeFrame.TryRead(reader.GetRemainingBytesSpan(), out var frame)
                && frame.TryGet<int>(ChatHub.MessageId, out var id) && id == -7)
                answered.TrySetResult((bool)frame.Parameters[ChatHub.Result]!);
        };
        client.Start();
        var greeting = new NetDataWriter();
        // The server expects the application name as the greeting of the connection.
        greeting.Put(address.ApplicationName);
        client.Connect(address.HostName, address.Port, greeting);
        // The channel is refused, and that is enough: the test is about an answer coming at all.
        Assert.False(Wait(answered.Task));
        client.Stop();
    }

    static T Wait<T>(Task<T> task) => task.WaitAsync(Patience).GetAwaiter().GetResult();

    /// <summary>
    /// An error in the stream is thrown on, not swallowed; its completion has no meaning for the
    /// test.
    /// </summary>
    sealed class Listener(Action<string> hear) : R3.Observer<string>
    {
        protected override void OnNextCore(string value) => hear(value);
        protected override void OnErrorResumeCore(Exception error) => throw error;
        protected override void OnCompletedCore(R3.Result result) { }
    }
}
