using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>
/// The chat of the own club. Answers and pushes bring messages whose ids have no holes; what is shown of them, and where,
/// is decided here.
/// </summary>
public static partial class ClanDataModel
{
    /// <summary>Oldest first. Whoever watches additions skips a null: it only asks for a redraw.</summary>
    public static ReactiveCollection<ClubChatMessageResponseEntity?> messages { get; } = Store.List<ClubChatMessageResponseEntity?>();

    /// <summary>The divider stands above the first message that the player has not read.</summary>
    public static bool hasUnread { get; set; }
    public static int unreadIndex { get; private set; } = -1;
    static readonly ClubChatMessageResponseEntity unreadNotifier = ClubChatMessageResponseEntity.CreateUnreadNotifier();

    /// <summary>Where offers of cards stand in <see cref="messages"/>.</summary>
    public static List<int> tradeIndexes { get; private set; } = [];

    /// <summary>One more than the latest id; -1 as long as nothing has been read.</summary>
    static long nextRequestMessageId = -1;
    static readonly HashSet<long> messageIds = [];

    static readonly Burst ReloadClubInfo = new(() => GetClub(OwnClubId, reload: true, isQuiet: true));

    // One question at a time. The answer to one from before the last clear is of no use.
    static bool _isReading, _isOutdated, _needsReading;

    static int OwnClubId => TeamDataModel.TeamInfo.Value.ClubId.Value;
    static long Now => ApiTimeUtil.ToUnixTime(ApiTimeUtil.UtcNow.CurrentValue);

    static void WatchOwnClub()
    {
        TeamDataModel.TeamInfo.Value.ClubId.Pairwise().Where(ids => ids.Previous > 0).Subscribe(_ =>
        {
            ReloadClubInfo.Trigger();
            MarkAsRead(ApiTimeUtil.UtcNow.CurrentValue);
        });
        TeamDataModel.TeamInfo.Value.ClubRoleTypeCode.Subscribe(_ =>
        {
            EntryMessageAvailableCheck();
            messages.Add(null);
            messages.RemoveAt(messages.Count - 1);
        });
    }

    // ---- asking

    /// <summary>Reads what is new. Asked again meanwhile, it reads once more afterwards.</summary>
    public static void ReloadChat()
    {
        if (OwnClubId <= 0)
            return;
        _needsReading = true;
        if (_isReading)
            return;
        (_isReading, _needsReading) = (true, false);
        ClubChatReadRequestPacket.Request(nextRequestMessageId, _ => EndReading(_needsReading), _ =>
        {
            EndReading(false);
            // A later look at the clock tries again; the player hears of each failure.
            _needsReading = true;
            _secondsSincePoll = PollSeconds - RetrySeconds;
        });
    }

    static void EndReading(bool readsAgain)
    {
        _isReading = _isOutdated = _needsReading = false;
        if (readsAgain)
            ReloadChat();
    }

    public static void ClearChat()
    {
        _isOutdated = _isReading;
        ForgetMessages();
    }

    static void ForgetMessages()
    {
        hasUnread = false;
        messageIds.Clear();
        nextRequestMessageId = -1;
        unreadIndex = -1;
        messages.Clear();
    }

    public static void MarkAsReadAll()
    {
        if (messages is [.., { } last])
            MarkAsRead(last.MessageTime);
    }

    static void MarkAsRead(DateTime time)
    {
        if (TeamDataModel.apiUserData.lastRead == time)
            return;
        TeamDataModel.apiUserData.lastRead = time;
        TeamDataModel.apiUserData.Save();
    }

    // ---- taking

    /// <summary>
    /// The server no longer has what we asked for when nothing in its answer follows or is known: then the chat begins anew.
    /// A push may have brought the same messages while the answer was on its way.
    /// </summary>
    static void TakeReadMessages(List<ClubChatMessageResponseEntity> read)
    {
        if (_isOutdated)
            return;
        if (nextRequestMessageId > 0 && read.Count > 0
            && !read.Exists(message => message.MessageId == nextRequestMessageId || messageIds.Contains(message.MessageId)))
            ForgetMessages();
        Merge(read);
    }

    /// <summary>
    /// Messages as they are pushed. Before the first answer nothing is known that they could follow, and after a hole the missing ones
    /// come first: the answer to come holds them all.
    /// </summary>
    public static void OnNewMessageArrival(IEnumerable<ClubChatMessageResponseEntity>? newMessages)
    {
        List<ClubChatMessageResponseEntity> batch = [.. newMessages ?? []];
        if (batch.TrueForAll(message => messageIds.Contains(message.MessageId)))
            return;
        if (nextRequestMessageId > 0 && batch.Exists(message => message.MessageId == nextRequestMessageId))
        {
            Merge(batch);
            return;
        }
        // What is being read may hold them already.
        if (nextRequestMessageId > 0 && !_isReading)
            Debug.LogError("新着メッセージに歯抜けがあります。再度リロードします。");
        ReloadChat();
    }

    static void Merge(List<ClubChatMessageResponseEntity> batch)
    {
        if (batch.Count == 0)
            return;
        var before = messages.Count;
        foreach (var message in batch)
            Take(message);
        if (Has(batch, eClubMessageTypeCode.ENTRY_REQUEST_APPROVE, eClubMessageTypeCode.MEMBER_ENTRY, eClubMessageTypeCode.MEMBER_LEAVE,
            eClubMessageTypeCode.MEMBER_EXPULSION))
            ReloadClubInfo.Trigger();
        TradeMessageAvailableCheck();
        EntryMessageAvailableCheck();
        PlayerMessageAvailableCheck(batch);
        StockPlayerReload(batch);
        if (messages.Count != before && !hasUnread)
            PlaceDivider();
        FindPlaces();
    }

    static void Take(ClubChatMessageResponseEntity message)
    {
        if (!messageIds.Add(message.MessageId))
            return;
        nextRequestMessageId = Math.Max(nextRequestMessageId, message.MessageId + 1);
        if (message.TargetTeamId != -1 && message.TargetTeamId != TeamDataModel.TeamId)
            return;
        if (message.SequenceId >= 0
            && messages.FindIndex(held => held?.SequenceId == message.SequenceId && held != unreadNotifier) is >= 0 and var index
            && messages[index]!.MessageId < message.MessageId)
        {
            messages.RemoveAt(index);
            messages.Insert(index, message);
        }
        else if (message.MessageTypeCode != eClubMessageTypeCode.INVALID)
            messages.Add(message);
    }

    static bool Has(List<ClubChatMessageResponseEntity> batch, params eClubMessageTypeCode[] types) =>
        batch.Exists(message => types.Contains(message.MessageTypeCode));

    // ---- what follows from time and from other messages

    /// <summary>Offers that have run out, and those that ended, leave the chat.</summary>
    public static void TradeMessageAvailableCheck()
    {
        foreach (var message in messages)
            if (message is { MessageTypeCode: eClubMessageTypeCode.TRADE_START }
                && ReadData<ClubTradeEntity>(message) is { } trade && Now >= trade.limitTime)
                Turn(message, eClubMessageTypeCode.TRADE_CANCEL, $"{message.TeamName}さんのトレードは終了しました");
        for (var i = messages.Count - 1; i >= 0; i--)
            if (messages[i]?.MessageTypeCode is eClubMessageTypeCode.TRADE_CANCEL or eClubMessageTypeCode.TRADE_COMPLETE)
                messages.RemoveAt(i);
        // Nothing new is left below it.
        if (messages is [.., var last] && last == unreadNotifier)
        {
            messages.RemoveAt(messages.Count - 1);
            hasUnread = false;
        }
        FindPlaces();
    }

    /// <summary>Requests have other buttons for other roles, so their height is measured anew.</summary>
    static void EntryMessageAvailableCheck()
    {
        foreach (var message in messages)
        {
            if (message is not { MessageTypeCode: eClubMessageTypeCode.ENTRY_REQUEST })
                continue;
            message.CellSize = -1;
            if (Now - message.messageTime >= KivUtilityConstants.ClubEntryRequestLimitTime)
                Turn(message, eClubMessageTypeCode.ENTRY_REQUEST_DENIAL,
                    $"{ConvertFromDefine.GetName(message.TeamName, message.TeamId)}の入会申請が拒否されました");
        }
    }

    static void Turn(ClubChatMessageResponseEntity message, eClubMessageTypeCode type, string text)
    {
        message.messageType = (int)type;
        message.message = text;
    }

    /// <summary>Somebody has changed what the player is in the club.</summary>
    static void PlayerMessageAvailableCheck(List<ClubChatMessageResponseEntity> batch)
    {
        if (batch.Exists(message =>
            message.MessageTypeCode is eClubMessageTypeCode.MEMBER_EXPULSION or eClubMessageTypeCode.MEMBER_PROMOTE
                or eClubMessageTypeCode.MEMBER_DEMOTE or eClubMessageTypeCode.LEADER_CHANGE
            && ReadData<ClubRoleChangeEntity>(message)?.targetTeamIdList?.Contains(TeamDataModel.TeamId) == true))
            new SimpleTeamInfoRequestPacket().Request();
    }

    static void StockPlayerReload(List<ClubChatMessageResponseEntity> batch)
    {
        if (Has(batch, eClubMessageTypeCode.TRADE_CANCEL, eClubMessageTypeCode.TRADE_COMPLETE))
            new StockInfoRequestPacket { isQuiet = true }.Request();
    }

    static void PlaceDivider()
    {
        messages.Remove(unreadNotifier);
        var first = messages.FindIndex(message => message?.MessageTime > TeamDataModel.apiUserData.lastRead);
        if (first < 0)
            return;
        messages.Insert(first, unreadNotifier);
        hasUnread = true;
    }

    static void FindPlaces()
    {
        tradeIndexes = [.. Enumerable.Range(0, messages.Count)
            .Where(i => messages[i]?.MessageTypeCode == eClubMessageTypeCode.TRADE_START)];
        unreadIndex = messages.IndexOf(unreadNotifier);
    }

    /// <summary>What belongs to the message's event, or nothing where it cannot be read.</summary>
    public static T? ReadData<T>(ClubChatMessageResponseEntity message) where T : class
    {
        try
        {
            return string.IsNullOrEmpty(message.Data) ? null : ObjectParser.DeserializeFromJson<T>(message.Data);
        }
        catch (PacketFormatException e)
        {
            Debug.LogError("A chat message's data cannot be read:", e.Message);
            return null;
        }
    }
}
