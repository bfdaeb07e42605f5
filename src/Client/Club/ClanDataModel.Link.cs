/*
 * Keeps the own club's chat up to date, by a realtime link where there is one and by repeated
 * reading where there is not. KeepChatConnected joins the server list, the club id and
 * enableChatConnection into one info; each new info clears the chat and goes to ConnectChat, which
 * drops the old link, may open another and reads the chat. Pushed text runs through TakePushedText
 * to OnNewMessageArrival. Each tick of UtcNow drives PollChat and PollEntry, whose counters count
 * ticks.
 */
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>When and where the chat is connected. Without a link it is read every few seconds.</summary>
public static partial class ClanDataModel
{
    const int PollSeconds = 5, EntryPollSeconds = 20, RetrySeconds = 20, TimeoutSeconds = 15, ReconnectSeconds = 10;

    public sealed record ChatConnectionInfo(RealtimeServerInfoResponseEntity? Server, int id, bool enable)
    {
        public string? adress => enableRealtime ? $"{Server!.HostName}:{Server.Port}" : null;
        public string channel => $"{id}{Server?.ChannelSuffix}";
        public bool enableRealtime => Server is not null;
    }

    /// <summary>The home screen is there, and with it somebody who may read the chat.</summary>
    public static ReactiveProperty<bool> enableChatConnection { get; } = new(false);

    static ChatConnectionInfo? _connectionInfo;
    static RealtimeChatConnector? _connector;
    static int _secondsSincePoll, _secondsSinceEntryPoll;

    /// <summary>A club has been asked and may let the player in at any time.</summary>
    static bool _hasApplied;

    static void KeepChatConnected()
    {
        MasterDataModel.RealtimeServerInfoList.CombineLatest(TeamDataModel.TeamInfo.Value.ClubId, enableChatConnection,
            (servers, clubId, enable) => new ChatConnectionInfo(
                servers.Find(server => server.RealtimeServerCode == eRealtimeServerCode.CHAT), clubId, enable)).Subscribe(info =>
            {
                // Clearing comes first: it marks an answer still on its way as outdated, so the
                // former club's messages are dropped. The read that ConnectChat then wants is only
                // noted, and follows when that answer has come.
                ClearChat();
                _connectionInfo = info;
                ConnectChat();
            });
        ClubMemberRequestSendRequestPacket.response.Subscribe(_ => _hasApplied = true);
        TeamDataModel.TeamInfo.Value.ClubId.Subscribe(_ => _hasApplied = false);
        ApiTimeUtil.UtcNow.Subscribe(_ =>
        {
            PollChat();
            PollEntry();
        });
    }

    static void ConnectChat()
    {
        // Disconnects before the check below, so that leaving the club or switching the chat off
        // ends the link too.
        _connector.OrNull()?.Disconnect();
        if (_connectionInfo is not { enable: true, id: > 0 } info)
            return;
        if (info is { Server: { } server, adress: { } address })
        {
            var connector = Connector();
            connector.Initialize(address, server.ApplicationName, server.PeerName);
            connector.channelKey = info.channel;
            connector.Connect(true, TimeoutSeconds, ReconnectSeconds);
        }
        // Needed with a link as well: pushes are merged only after a first read has set
        // nextRequestMessageId.
        ReloadChat();
    }

    /// <summary>Each game has its own.</summary>
    static RealtimeChatConnector Connector()
    {
        if (_connector.OrNull() is { } known)
            return known;
        _connector = RealtimeChatConnector.GetInstance();
        // Subscribed only where a connector is newly taken; doing it on each connect would handle
        // every push several times.
        _connector.MessageString.WhereNotNull().Subscribe(TakePushedText).AddTo(_connector);
        _connector.Subscriptions.Subscribe(_ => ReloadChat()).AddTo(_connector);
        _connector.Resumes.Subscribe(_ => ConnectChat()).AddTo(_connector);
        return _connector;
    }

    static void PollChat()
    {
        // A failed read sets the counter to 5 - 20 = -15, so the next try comes 20 ticks later.
        if (++_secondsSincePoll < PollSeconds)
            return;
        _secondsSincePoll = 0;
        var isPushed = _connector.OrNull()?.Status.CurrentValue == RealtimeChatConnector.ConnectionStatus.Connected;
        if (enableChatConnection.Value && (!isPushed || _needsReading) && GameErrorManager.IsNetworkReachable())
            ReloadChat();
    }

    /// <summary>The chat tells its members what is new; who is none yet has to ask.</summary>
    static void PollEntry()
    {
        // The counter is raised only while the player waits for a club and the home screen is
        // there. Without a network it keeps growing, so the question goes out on the first tick
        // that has one.
        if (!_hasApplied || !enableChatConnection.Value || ++_secondsSinceEntryPoll < EntryPollSeconds || !GameErrorManager.IsNetworkReachable())
            return;
        _secondsSinceEntryPoll = 0;
        new SimpleTeamInfoRequestPacket().Request();
    }

    static void TakePushedText(string text)
    {
        if (OwnClubId <= 0)
            return;
        try
        {
            var message = ObjectParser.DeserializeFromJson<ClubChatMessageResponseEntity>(text);
            message.DeserializeOrDefault();
            OnNewMessageArrival([message]);
        }
        catch (PacketFormatException e)
        {
            // The lost message leaves a hole in the ids, which makes the next push read the chat
            // again.
            Debug.LogError("A pushed message cannot be read:", e.Message);
        }
    }
}
