/*
 * Holds one chat link at a time and publishes its status and messages as reactive properties.
 * Connect makes a new RealtimePeer and proxy, registers this object as listener and dials on a
 * worker thread; OnConnected then subscribes to the channel. A failed dial, a refused channel or a
 * lost link ends in Lose, which drops the peer and, with IsAutoReconnect, starts a timer that
 * calls Connect again. The field peer marks the present link, and callbacks of any other peer are
 * ignored. Initialize and SetChatChannelKey only store values, so they belong before Connect.
 */
namespace Kiv.Client.Club;

/// <summary>Keeps the link to the chat server: one channel, and another try when it is lost. All on the main thread.</summary>
public sealed class RealtimeChatConnector : PersistentSingleton<RealtimeChatConnector>, ChatHubProxy.IChatClient
{
    public enum ConnectionStatus { Invalid, ReConnectWait, Connecting, Disconnected, Connected }

    string serverAddress = "127.0.0.1:0", applicationName = "zandrelChatServer", peerName = "client";
    public bool IsAutoReconnect { get; private set; } = true;
    /// <summary>Seconds.</summary>
    public int AutoReconectTime { get; private set; } = 10;
    int timeOut = 15;

    RealtimePeer? peer;
    ChatHubProxy? chatProxy;
    /// <summary>
    /// Read when the server has accepted the link, not in Connect: a key set later counts from the
    /// next connection on.
    /// </summary>
    public string channelKey = "";

    readonly ReactiveProperty<ConnectionStatus> status = new(ConnectionStatus.Invalid);
    readonly ReactiveProperty<string?> messageString = new(null);
    readonly ReactiveProperty<byte[]?> messageBytes = new(null);
    readonly Subject<Unit> _subscriptions = new(), _resumes = new();
    IDisposable? _reconnection;

    public ReadOnlyReactiveProperty<ConnectionStatus> Status => status;
    public ReadOnlyReactiveProperty<string?> MessageString => messageString;
    public ReadOnlyReactiveProperty<byte[]?> MessageBytes => messageBytes;
    /// <summary>From now on messages are pushed; what was written before has to be read.</summary>
    public Observable<Unit> Subscriptions => _subscriptions;
    /// <summary>The window is back, and the link may not have lived through it.</summary>
    public Observable<Unit> Resumes => _resumes;

    public static RealtimeChatConnector GetInstance() => instance;

    public void Initialize(string serverAddress, string applicationName, string peerName) =>
        (this.serverAddress, this.applicationName, this.peerName) = (serverAddress, applicationName, peerName);

    public void SetChatChannelKey(string channelKey) => this.channelKey = channelKey;

    public void Connect(bool autoReconnect, int timeout, int autoReconectTime)
    {
        (IsAutoReconnect, timeOut, AutoReconectTime) = (autoReconnect, timeout, autoReconectTime);
        // Drops an older peer and a running wait, so that two links or a link and a timer never
        // exist side by side. Status passes through Disconnected on the way to Connecting.
        Disconnect();
        status.Value = ConnectionStatus.Connecting;
        // The callbacks below capture this local and not the field, which may hold another peer by
        // the time they run.
        var made = peer = new RealtimePeer(peerName, TimeSpan.FromSeconds(timeout));
        chatProxy = made.CreateTypedHub<ChatHubProxy>();
        chatProxy.RegisterListener(this, true);
        made.StatusCodes.OnMainThread(true).Where(code => code == RealtimePeer.TimeoutDisconnect).Subscribe(_ => Lose(made));
        // Apart: to find an address by its name takes as long as the network likes.
        var (address, application) = (serverAddress, applicationName);
        // Connect reports a refusal as false, which OnConnected handles; an exception, such as
        // from a port that is no number, arrives as a failed result and goes to Fail.
        Observable.FromAsync(async _ => await Task.Run(() => made.Connect(address, application))).OnMainThread(true)
            .Subscribe(connected => OnConnected(made, connected), _ => { },
                result => Fail(made, result, "error cannot connection : {0}, {1}"));
    }

    void OnConnected(RealtimePeer made, bool isConnected)
    {
        // Disposing a peer that is still dialling also completes its Connect with false; that late
        // answer must not end the newer link.
        if (made != peer)
            return;
        if (!isConnected)
        {
            Lose(made);
            return;
        }
        status.Value = ConnectionStatus.Connected;
        // Connected does not yet mean subscribed: messages can be counted on only after
        // _subscriptions has fired, which happens again after every reconnection.
        chatProxy!.Invoke.SetSubscribe(channelKey, true).Subscribe(isSubscribed =>
        {
            if (made != peer)
                return;
            if (isSubscribed)
            {
                _subscriptions.OnNext(Unit.Default);
                return;
            }
            Debug.LogErrorFormat("error set subscribe channel not connect, {0}", this);
            Lose(made);
        }, _ => { }, result => Fail(made, result, "error set subscribe channelKey : {0}, {1}"));
    }

    void Fail(RealtimePeer failed, Result result, string message)
    {
        // Also runs when all went well, since a success completes too.
        if (!result.IsFailure || failed != peer)
            return;
        Debug.LogErrorFormat(message, result.Exception, this);
        Lose(failed);
    }

    /// <summary>What an older connection still has to say changes nothing.</summary>
    void Lose(RealtimePeer lost)
    {
        // A drop during SetSubscribe is reported twice, by the failed call and by the status code.
        // The first report clears peer, so the second stops here and only one wait begins.
        if (lost != peer)
            return;
        // In this order, because Disconnect would dispose the timer that AutoReConnect has just
        // started.
        Disconnect();
        AutoReConnect();
    }

    /// <summary>Also ends the wait for the next attempt.</summary>
    public void Disconnect()
    {
        _reconnection?.Dispose();
        peer?.Dispose();
        peer = null;
        status.Value = ConnectionStatus.Disconnected;
    }

    /// <summary>
    /// Without IsAutoReconnect the status stays Disconnected. Otherwise it waits AutoReconectTime
    /// seconds, 10 by default, and repeats Connect with the last settings.
    /// </summary>
    public void AutoReConnect()
    {
        if (!IsAutoReconnect)
            return;
        status.Value = ConnectionStatus.ReConnectWait;
        _reconnection?.Dispose();
        _reconnection = Observable.Timer(TimeSpan.FromSeconds(AutoReconectTime))
            .Subscribe(_ => Connect(IsAutoReconnect, timeOut, AutoReconectTime)).AddTo(this);
    }

    public void OnSubscribeString(string message) => messageString.Value = message;
    public void OnSubscribeByte(byte[] message) => messageBytes.Value = message;

    protected override void OnApplicationPause(bool paused)
    {
        if (!paused)
            _resumes.OnNext(Unit.Default);
    }

    protected override void OnApplicationQuit() => Disconnect();

    protected override void OnDestroy()
    {
        // Ends the peer's thread and the timer's wait, so neither calls into a destroyed object.
        Disconnect();
        base.OnDestroy();
    }

    /// <summary>For the log. The channel's end is a secret and stays out of it.</summary>
    public override string ToString() =>
        $"[{nameof(RealtimeChatConnector)} Status={status.Value} IsAutoReconnect={IsAutoReconnect} AutoReconectTime={AutoReconectTime} "
        + $"serverAddress={serverAddress} applicationName={applicationName} peerName={peerName}]";
}
