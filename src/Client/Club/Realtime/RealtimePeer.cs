using System.Collections.Concurrent;
using Kiv.Protocol;
using LiteNetLib;
using LiteNetLib.Utils;

namespace Kiv.Client.Club;

/// <summary>
/// One connection to a realtime server. A thread of its own serves it 20 times a second; everything it tells comes from there.
/// A peer connects once: for the next attempt there is a new one.
/// </summary>
public sealed class RealtimePeer : IDisposable
{
    /// <summary>The connection is lost, for whatever reason that we have not asked for.</summary>
    public const int TimeoutDisconnect = 1040;

    const int ServiceInterval = 50, ConnectInterval = 500;

    readonly EventBasedNetListener _listener = new();
    readonly NetManager _net;
    readonly ConcurrentDictionary<int, TaskCompletionSource<RealtimeFrame>> _calls = [];
    readonly TaskCompletionSource<bool> _connected = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly Subject<int> _statusCodes = new();
    readonly Subject<RealtimeFrame> _events = new();
    readonly string _name;
    readonly TimeSpan _timeout;
    NetPeer? _server;
    int _lastCall;
    volatile bool _ends;

    public RealtimePeer(string name, TimeSpan timeout)
    {
        (_name, _timeout) = (name, timeout);
        _net = new(_listener)
        {
            AutoRecycle = true, DisconnectTimeout = (int)timeout.TotalMilliseconds,
            ReconnectDelay = ConnectInterval, MaxConnectAttempts = Math.Max(1, (int)timeout.TotalMilliseconds / ConnectInterval),
        };
        _listener.PeerConnectedEvent += _ => _connected.TrySetResult(true);
        _listener.PeerDisconnectedEvent += (_, _) => OnDisconnected();
        _listener.NetworkReceiveEvent += (_, reader, _, _) => Receive(reader.GetRemainingBytesSpan());
    }

    public Observable<int> StatusCodes => _statusCodes;
    public Observable<RealtimeFrame> Events => _events;

    /// <summary>Whether the server took us. An address is a host, a colon and a port.</summary>
    public Task<bool> Connect(string address, string applicationName)
    {
        var colon = address.LastIndexOf(':');
        var greeting = new NetDataWriter();
        greeting.Put(applicationName);
        greeting.Put(_name);
        if (!_net.Start())
            return Task.FromResult(false);
        // It also ends the link, so it runs before the address can turn out to be none.
        new Thread(Serve) { IsBackground = true, Name = nameof(RealtimePeer) }.Start();
        _server = _net.Connect(address[..colon], int.Parse(address[(colon + 1)..]), greeting);
        return _connected.Task;
    }

    /// <summary>Calls an operation of the server. Without an answer in time it fails.</summary>
    public async Task<RealtimeFrame> Call(byte operation, Dictionary<byte, object?> parameters)
    {
        var id = Interlocked.Increment(ref _lastCall);
        var answer = _calls[id] = new(TaskCreationOptions.RunContinuationsAsynchronously);
        try
        {
            var frame = new RealtimeFrame(RealtimeFrameKind.Request, operation,
                new Dictionary<byte, object?>(parameters) { [ChatHub.MessageId] = id });
            _server?.Send(frame.Write(), DeliveryMethod.ReliableOrdered);
            return await answer.Task.WaitAsync(_timeout);
        }
        finally
        {
            _calls.TryRemove(id, out _);
        }
    }

    /// <summary>Says good-bye and ends; no loss is told any more.</summary>
    public void Dispose() => _ends = true;

    void Serve()
    {
        while (!_ends)
        {
            _net.PollEvents();
            Thread.Sleep(ServiceInterval);
        }
        _net.Stop(true);
        FailCalls();
    }

    void Receive(ReadOnlySpan<byte> data)
    {
        if (_ends || !RealtimeFrame.TryRead(data, out var frame))
            return;
        if (frame.Kind == RealtimeFrameKind.Event)
            _events.OnNext(frame);
        else if (frame.Kind == RealtimeFrameKind.Response && frame.TryGet<int>(ChatHub.MessageId, out var id)
            && _calls.TryGetValue(id, out var call))
            call.TrySetResult(frame);
    }

    void OnDisconnected()
    {
        FailCalls();
        if (!_connected.TrySetResult(false) && !_ends)
            _statusCodes.OnNext(TimeoutDisconnect);
    }

    void FailCalls()
    {
        _connected.TrySetResult(false);
        foreach (var call in _calls.Values)
            call.TrySetException(new IOException("The realtime server is gone."));
    }
}
