/*
 * Gives the numbered operations and events of a RealtimePeer a typed face. CreateTypedHub makes a
 * proxy and hands it the peer; from then on Invoke sends requests and Receive filters the peer's
 * event stream by hub number, event code and argument type. Events arise on the peer's own thread,
 * so each stream can be moved to the main thread on request. RegisterListener ties both chat
 * events to one listener object.
 */
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>A hub of the realtime server, as typed calls and events.</summary>
public interface IHubProxy
{
    RealtimePeer Peer { get; }
    void Initialize(RealtimePeer peer);
}

public static class ObservableRealtimePeerExtensions
{
    public static T CreateTypedHub<T>(this RealtimePeer peer) where T : IHubProxy, new()
    {
        var hub = new T();
        // Has to come before the first use of Invoke or Receive, which take the peer from here.
        hub.Initialize(peer);
        return hub;
    }

    /// <summary>What a hub tells. Its number has to have 16 bits; others speak of another hub.</summary>
    public static Observable<RealtimeFrame> EventsOf(this RealtimePeer peer, short hubId) =>
        peer.Events.Where(frame => frame.TryGet<short>(ChatHub.Hub, out var hub) && hub == hubId);

    /// <summary>Moves values to the main thread.</summary>
    public static Observable<T> OnMainThread<T>(this Observable<T> source, bool moves) => !moves ? source : Observable.Create<T>(observer =>
        source.Subscribe(
            value => Game.Current.Post(() => observer.OnNext(value)),
            error => Game.Current.Post(() => observer.OnErrorResume(error)),
            result => Game.Current.Post(() => observer.OnCompleted(result))));
}

public abstract class HubProxy<TServer, TClient, TClientListener> : IHubProxy
{
    public virtual RealtimePeer Peer { get; private set; } = null!;
    public virtual void Initialize(RealtimePeer peer) => Peer = peer;

    public abstract short HubId { get; }
    public abstract string HubName { get; }
    /// <summary>Calls to the server.</summary>
    public abstract TServer Invoke { get; }
    /// <summary>What the server tells by itself.</summary>
    public abstract TClient Receive { get; }
    public abstract IDisposable RegisterListener(TClientListener listener, bool runOnMainThread);
}

/// <summary>The hub that tells of new club messages.</summary>
public sealed class ChatHubProxy : HubProxy<ChatHubProxy.ChatHubServer, ChatHubProxy.ChatHubClient, ChatHubProxy.IChatClient>
{
    public interface IChatClient
    {
        void OnSubscribeString(string message);
        void OnSubscribeByte(byte[] message);
    }

    ChatHubServer? invoke;
    ChatHubClient? receive;

    public override short HubId => ChatHub.Id;
    public override string HubName => ChatHub.Name;
    /// <summary>
    /// Made on first use and kept, with the Peer of that moment: a later Initialize would not reach
    /// an Invoke or Receive that already exists.
    /// </summary>
    public override ChatHubServer Invoke => invoke ??= new(Peer, HubId);
    public override ChatHubClient Receive => receive ??= new(Peer, HubId);

    /// <summary>
    /// Both subscriptions share the returned handle; disposing it silences text and bytes together.
    /// </summary>
    public override IDisposable RegisterListener(IChatClient listener, bool runOnMainThread) => Disposable.Combine(
        Receive.OnSubscribeString(runOnMainThread).Subscribe(listener.OnSubscribeString),
        Receive.OnSubscribeByte(runOnMainThread).Subscribe(listener.OnSubscribeByte));

    /// <summary>
    /// Requests to the hub. SetSubscribe sends nothing until someone subscribes to its result, and
    /// sends again for each further subscription.
    /// </summary>
    public sealed class ChatHubServer(RealtimePeer peer, short hubId)
    {
        /// <summary>Whether the server lets us hear this channel. No answer, or one of another kind, is an error.</summary>
        public Observable<bool> SetSubscribe(string channel, bool observeOnMainThread) =>
            Observable.FromAsync(async _ =>
            {
                // A timeout or a lost link throws here; FromAsync turns that into a completion
                // with a failed Result, so callers have to look at the result and not only at
                // values.
                var answer = await peer.Call(ChatHub.SetSubscribe,
                    new() { [ChatHub.Hub] = hubId, [ChatHub.Argument] = HubArgumentSerializer.Serialize(channel) });
                // Read as bool? so that a null result can be told from false: false is a valid
                // refusal, null or a missing entry throws.
                return answer.Parameters.TryGetValue(ChatHub.Result, out var result)
                    && HubArgumentSerializer.Deserialize<bool?>(result) is { } isSubscribed
                    ? isSubscribed
                    : throw new InvalidDataException("The answer has no result.");
            }).OnMainThread(observeOnMainThread);
    }

    public sealed class ChatHubClient(RealtimePeer peer, short hubId)
    {
        public Observable<RealtimeFrame> ReceiveEventData(byte eventCode) => peer.EventsOf(hubId).Where(frame => frame.Code == eventCode);
        public Observable<string> OnSubscribeString(bool observeOnMainThread) => Values<string>(ChatHub.TextEvent, observeOnMainThread);
        public Observable<byte[]> OnSubscribeByte(bool observeOnMainThread) => Values<byte[]>(ChatHub.BytesEvent, observeOnMainThread);

        /// <summary>
        /// A frame whose argument is missing or is not a T becomes null and is dropped, so one odd
        /// event neither reaches the listener nor ends the stream.
        /// </summary>
        Observable<T> Values<T>(byte eventCode, bool observeOnMainThread) where T : class =>
            ReceiveEventData(eventCode).Select(frame => frame.TryGet<T>(ChatHub.Argument, out var value) ? value : null).WhereNotNull()
                .OnMainThread(observeOnMainThread);
    }
}
