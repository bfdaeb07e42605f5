using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>The club's chat as a list, the newest message at its end. Each message is measured once.</summary>
public sealed class ScrollerClanChat : RecyclingList, IRecyclingSource
{
    const float Margin = 12;

    CellViewClanMessage m_CellViewMessage = null!, m_CellViewSystemMessage = null!;
    CellViewClanNewMessage m_CellViewNewMessage = null!;
    CellViewChatTrade m_CellViewChatTrade = null!;
    CellViewChatMatchResult m_CellViewChatMatchResult = null!;
    CellViewChatMatchShare m_CellViewChatMatchShare = null!;
    CellViewChatEntryRequest m_CellViewChatEntryReply = null!;
    CellViewChatYell m_CellViewChatYell = null!;
    UIPopupMenuChat m_UiPopupMenuChat = null!;

    bool _firstReload = true;
    /// <summary>As high as it was when it was filled last.</summary>
    float _seenSize;
    /// <summary>Where the list stood when it was filled last: what is elsewhere has been scrolled.</summary>
    float _seenPosition;

    /// <summary>Cells that go away now only make room for the same messages again.</summary>
    public static bool isReloading { get; private set; }

    static ReactiveCollection<ClubChatMessageResponseEntity?> Datas => ClanDataModel.messages;

    public UIPopupMenuChat PopupMenu => m_UiPopupMenuChat;

    public void ClosePopup() => m_UiPopupMenuChat.Close(true);

    protected override void OnStart()
    {
        Source = this;
        CellVisibilityChanged += OnCellVisibilityChanged;
        ScrollView.Changes.Where(_ => !isReloading && ScrollPosition != _seenPosition).Subscribe(_ => ClosePopup()).AddTo(this);
        Datas.ObserveAnyChanged().Merge(MatchResultReadData.SeriesDataListPractice.AsUnitObservable())
            .Subscribe(_ => ResizeScroller()).AddTo(this);
        TeamDataModel.TeamInfo.Value.ClubId.Subscribe(_ =>
        {
            ClearAll();
            _firstReload = true;
        }).AddTo(this);
        ResizeScroller();
    }

    /// <summary>The window has another height: the end stays in view, if it was.</summary>
    protected override void OnRectChanged()
    {
        if (Source is not null)
            ResizeScroller();
    }

    /// <summary>Shows what has changed. The place stays; whoever was at the end sees what is new.</summary>
    public void ResizeScroller()
    {
        isReloading = true;
        var chosen = CellWhere(cell => cell.Rect == m_UiPopupMenuChat.TargetTransform)?.entity;
        foreach (var message in Datas)
            if (message is { CellSize: < 0 })
                message.CellSize = TemplateOf(message).Measure(message);
        var position = ScrollPosition;
        var wasAtEnd = _firstReload || position >= ScrollSize + VisibleSize - _seenSize - 1;
        _seenSize = VisibleSize;
        // A short chat stands at the lower end, too.
        var length = Datas.Select((_, i) => GetCellViewSize(this, i) + Spacing).Sum() - Spacing;
        Padding = Padding with { Top = Math.Max(Margin, VisibleSize - Padding.Bottom - length) };
        ReloadData(1);
        if (!wasAtEnd)
            ScrollPosition = Math.Min(position, ScrollSize);
        _firstReload &= Datas.Count == 0;
        _seenPosition = ScrollPosition;
        isReloading = false;
        // Its message may stand in another row now.
        if (chosen is not null && CellWhere(cell => cell.entity?.MessageId == chosen.MessageId) is { } row)
            m_UiPopupMenuChat.MoveTo(row.Rect);
        else if (chosen is not null)
            ClosePopup();
    }

    CellViewClanChat? CellWhere(Predicate<CellViewClanChat> isMeant) => ShownCells.OfType<CellViewClanChat>().FirstOrDefault(cell => isMeant(cell));

    public int GetNumberOfCells(RecyclingList list) => Datas.Count;

    /// <summary>The divider folds up when it has been seen.</summary>
    public float GetCellViewSize(RecyclingList list, int dataIndex) => Datas[dataIndex] switch
    {
        { MessageTypeCode: eClubMessageTypeCode.NEW_MESSAGE } => ClanDataModel.hasUnread ? m_CellViewNewMessage.Rect.Height : 0,
        { } message => message.CellSize,
        null => 0,
    };

    public RecyclingCell? GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        if (Datas[dataIndex] is not { } message)
            return null;
        var cell = (CellViewClanChat)GetCellView(TemplateOf(message));
        cell.scrollerClanChat = this;
        return cell;
    }

    CellViewClanChat TemplateOf(ClubChatMessageResponseEntity message) => message.MessageTypeCode switch
    {
        eClubMessageTypeCode.MESSAGE => m_CellViewMessage,
        eClubMessageTypeCode.ENTRY_REQUEST => m_CellViewChatEntryReply,
        eClubMessageTypeCode.SHARE_REGULAR_MATCH or eClubMessageTypeCode.SHARE_PRACTICE_MATCH => m_CellViewChatMatchShare,
        eClubMessageTypeCode.TRADE_START => m_CellViewChatTrade,
        eClubMessageTypeCode.YELL or eClubMessageTypeCode.REPLYABLE_YELL or eClubMessageTypeCode.REPLY_YELL => m_CellViewChatYell,
        eClubMessageTypeCode.PRACTICE_MATCH => m_CellViewChatMatchResult,
        eClubMessageTypeCode.NEW_MESSAGE => m_CellViewNewMessage,
        _ => m_CellViewSystemMessage,
    };

    void OnCellVisibilityChanged(RecyclingCell view)
    {
        var cell = (CellViewClanChat)view;
        if (!isReloading && !cell.IsShown && m_UiPopupMenuChat.TargetTransform == cell.Rect)
            ClosePopup();
        cell.SetEntity(cell.DataIndex < Datas.Count ? Datas[cell.DataIndex] : null);
    }
}
