using System.Globalization;
using System.Net;
using Kiv.LocalServer.Features.Clubs;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;
using LiteNetLib;

namespace Kiv.LocalServer.Realtime;

/// <summary>
/// Tells players at once what is new in their club's chat, and keeps the club alive while they look at it. Like all else it reads
/// the game's state only between two requests.
/// </summary>
public sealed class ChatServer : IDisposable
{
    /// <summary>Who listens, and the last message that he has been told.</summary>
    sealed record Listener(string Uid, int TeamId, int ClubId)
    {
        public long Told { get; set; }
    }

    const string ApplicationName = "zandrelChatServer";
    static readonly TimeSpan Pulse = TimeSpan.FromSeconds(1);

    readonly GameEndpoint _endpoint;
    readonly NetManager _net;
    readonly CancellationTokenSource _end = new();
    /// <summary>Touched only between two requests.</summary>
    readonly Dictionary<NetPeer, Listener> _listeners = [];
    readonly bool _isRunning;

    /// <summary>Takes this port if it is free, so that clients find a server again that was started anew.</summary>
    public ChatServer(GameEndpoint endpoint, int port)
    {
        _endpoint = endpoint;
        var events = new EventBasedNetListener();
        _net = new(events) { UnsyncedEvents = true, AutoRecycle = true, IPv6Enabled = false };
        events.ConnectionRequestEvent += request =>
        {
            if (request.Data.TryGetString(out var application) && application == ApplicationName)
                request.Accept();
            else
                request.Reject();
        };
        events.NetworkReceiveEvent += (peer, reader, _, _) => Receive(peer, reader.GetRemainingBytes());
        events.PeerDisconnectedEvent += (peer, _) => _endpoint.Between(_ => _listeners.Remove(peer));
        _isRunning = Start(port) || Start(0);
        if (!_isRunning)
            return;
        endpoint.Answered += TellNews;
        _ = Live();
    }

    bool Start(int port) => _net.Start(IPAddress.Loopback, IPAddress.IPv6Loopback, port);

    /// <summary>How the player finds us. Without a server the game asks for the chat every few seconds.</summary>
    public List<RealtimeServerInfoResponseEntity> Describe(Account? account)
    {
        if (!_isRunning || account == null)
            return [];
        if (account.ChatKey == "")
            account.ChatKey = Guid.NewGuid().ToString("N");
        return
        [
            new()
            {
                realtimeServer = (int)eRealtimeServerCode.CHAT, hostName = IPAddress.Loopback.ToString(), port = _net.LocalPort,
                applicationName = ApplicationName, peerName = $"team-{account.TeamId}", channelSuffix = Suffix(account),
            },
        ];
    }

    static string Suffix(Account account) => $"-{account.ChatKey}";

    void Receive(NetPeer peer, byte[] data)
    {
        if (!RealtimeFrame.TryRead(data, out var frame) || frame is not { Kind: RealtimeFrameKind.Request, Code: ChatHub.SetSubscribe }
            || !frame.TryGet<int>(ChatHub.MessageId, out var id) || !frame.TryGet<short>(ChatHub.Hub, out var hub) || hub != ChatHub.Id)
            return;
        frame.TryGet<string>(ChatHub.Argument, out var channel);
        _endpoint.Between(session =>
        {
            _listeners.Remove(peer);
            var listener = Find(session, channel ?? "");
            if (listener != null)
                _listeners.Add(peer, listener);
            Send(peer, new(RealtimeFrameKind.Response, frame.Code,
                new Dictionary<byte, object?> { [ChatHub.MessageId] = id, [ChatHub.Result] = listener != null }));
        });
    }

    /// <summary>A channel is a club's id and the player's own secret; it opens only to members.</summary>
    static Listener? Find(Session session, string channel)
    {
        var dash = channel.IndexOf('-');
        if (dash < 0 || !int.TryParse(channel[..dash], NumberStyles.None, CultureInfo.InvariantCulture, out var clubId)
            || session.Documents.All<Account>().FirstOrDefault(a => a.ChatKey != "" && Suffix(a) == channel[dash..]) is not { } account
            || ClubHouse.Of(session).OfTeam(account.TeamId) is not { } club || club.Id != clubId)
            return null;
        return new(account.Uid, account.TeamId, clubId) { Told = ClubChat.Of(session, club).LastId };
    }

    /// <summary>
    /// After each request: whatever it has brought into a chat goes out. Who has left the club, or has given the team to another
    /// device, hears no more of it.
    /// </summary>
    void TellNews(Session session)
    {
        foreach (var (peer, listener) in _listeners.ToArray())
        {
            if (session.Documents.Find<Account>(listener.Uid)?.TeamId != listener.TeamId
                || ClubHouse.Of(session).OfTeam(listener.TeamId) is not { } club || club.Id != listener.ClubId)
            {
                _listeners.Remove(peer);
                continue;
            }
            var chat = ClubChat.Of(session, club);
            foreach (var message in chat.Messages.Where(m => m.Id > listener.Told))
                Send(peer, new(RealtimeFrameKind.Event, ChatHub.TextEvent, new Dictionary<byte, object?>
                {
                    [ChatHub.Hub] = ChatHub.Id, [ChatHub.Argument] = ObjectParser.SerializeToJsonText(ClubChat.ToAnswer(message)),
                }));
            listener.Told = chat.LastId;
        }
    }

    void Send(NetPeer peer, RealtimeFrame frame)
    {
        peer.Send(frame.Write(), DeliveryMethod.ReliableOrdered);
        _net.TriggerUpdate();
    }

    /// <summary>Nobody asks for anything while all is pushed, and yet the others go on talking.</summary>
    async Task Live()
    {
        using var pulse = new PeriodicTimer(Pulse);
        try
        {
            while (await pulse.WaitForNextTickAsync(_end.Token))
                foreach (var uid in _endpoint.Between(_ => _listeners.Values.Select(listener => listener.Uid).ToArray()) ?? [])
                    _endpoint.Between(ClubLife.Advance, uid);
        }
        catch (OperationCanceledException)
        {
            // The server ends.
        }
    }

    public void Dispose()
    {
        _end.Cancel();
        _endpoint.Answered -= TellNews;
        _net.Stop(true);
        _end.Dispose();
    }
}
