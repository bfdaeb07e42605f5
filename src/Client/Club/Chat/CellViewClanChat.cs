using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>One message in the chat. What members have written is shown as it is; only our own texts may hold marks.</summary>
public abstract class CellViewClanChat : RecyclingCell
{
    static readonly PerGame<Observable<Unit>> postedTimeUpdateInterval = new(() => Observable.Interval(TimeSpan.FromMinutes(1)).Share());

    protected Text? m_TextTeamName = null, m_PostedTime = null, m_Message = null;
    protected CompositeToggleBase? m_ToggleMine = null;
    /// <summary>What a measured text needs around it.</summary>
    float m_Padding = 30;

    public float padding { get => m_Padding; set => m_Padding = value; }
    protected virtual float paddingSize => m_Padding;

    public ClubChatMessageResponseEntity? entity { get; protected set; }
    public ScrollerClanChat? scrollerClanChat { get; set; }

    protected static bool IsMine(ClubChatMessageResponseEntity message) => message.TeamId == TeamDataModel.TeamId;

    protected override void OnWake()
    {
        if (m_PostedTime is not null)
            postedTimeUpdateInterval.Value.Subscribe(_ => PostedTimeUpdate()).AddTo(this);
    }

    /// <summary>Called whenever the cell comes into view or leaves it.</summary>
    public virtual void SetEntity(ClubChatMessageResponseEntity? message)
    {
        if (!IsShown || message is null)
            return;
        entity = message;
        m_TextTeamName?.Content = GetTeamName();
        m_ToggleMine?.booleanValue = IsMine(message);
        m_Message?.Content = GetMessage();
        PostedTimeUpdate();
    }

    /// <summary>How high the message will stand. Asked of the template, which shows nothing.</summary>
    public virtual float Measure(ClubChatMessageResponseEntity message) => Rect.Height;

    protected float MeasureText(ClubChatMessageResponseEntity message, float width)
    {
        entity = message;
        m_Message!.Content = GetMessage();
        return MathF.Ceiling(m_Message.HeightAt(width)) + paddingSize;
    }

    protected virtual string GetTeamName() => entity!.TeamName;
    protected virtual string GetMessage() => entity!.Message;

    protected virtual void PostedTimeUpdate()
    {
        if (m_PostedTime is not null && entity is not null)
            m_PostedTime.Content = KivUtility.GetRelativeTimeText(entity.MessageTime);
    }

    /// <summary>On whoever has written it.</summary>
    public virtual void OnClick() => OpenMenu(entity?.TeamId ?? -1);

    protected void OpenMenu(int teamId)
    {
        if (teamId <= 0 || teamId == TeamDataModel.TeamId)
            scrollerClanChat?.ClosePopup();
        else
            scrollerClanChat?.PopupMenu.Open(teamId, Rect, true);
    }

    /// <summary>What a button has settled folds up before the list is told.</summary>
    protected void Shrink(Action? then = null) =>
        Game.Current.Tweens.To(this, () => Rect.Scale.Y, y => Rect.Scale = new(1, y, 1), 0, 0.3f).OnComplete(() => then?.Invoke());

    protected void StopShrinking()
    {
        Game.Current.Tweens.KillAllOf(this);
        Rect.Scale = new(1, 1, 1);
    }
}

/// <summary>What a member has written, or what the club's system tells.</summary>
public sealed class CellViewClanMessage : CellViewClanChat
{
    enum Tone { General, Yell, Trade }

    /// <summary>Others' posts have their emblem beside them. Own ones stand to the right and are narrower.</summary>
    const float Width = 616, EmblemWidth = 54, PostWidth = 540, OwnPostWidth = 470, PostMargin = 28, NoticeMargin = 40;

    CompositeToggleBase? m_ToggleType = null;
    RectTransform? m_Bubble = null, m_Notice = null;
    SceneObject? m_Face = null;
    Image? m_Emblem = null;

    readonly SerialDisposable _club = new();

    protected override void OnDestroy() => _club.Dispose();

    public override void SetEntity(ClubChatMessageResponseEntity? message)
    {
        base.SetEntity(message);
        if (!IsShown || message is null)
            return;
        m_ToggleType?.indexValue = (int)(message.MessageTypeCode switch
        {
            eClubMessageTypeCode.TRADE_START or eClubMessageTypeCode.TRADE_CANCEL or eClubMessageTypeCode.TRADE_COMPLETE => Tone.Trade,
            eClubMessageTypeCode.YELL => Tone.Yell,
            _ => Tone.General,
        });
        m_Notice?.Width = Math.Min(Width, m_Message!.PreferredWidth + NoticeMargin);
        if (m_Bubble is null)
            return;
        var isMine = IsMine(message);
        m_Bubble.OffsetMin = new(isMine ? Width - OwnPostWidth : EmblemWidth, 0);
        m_Bubble.OffsetMax = new(isMine ? 0 : EmblemWidth + PostWidth - Width, 0);
        m_Face!.SetActive(!isMine);
        _club.Disposable = ClanDataModel.GetClub(TeamDataModel.TeamInfo.Value.ClubId.Value).Subscribe(club => ShowEmblem(message, club));
    }

    /// <summary>Who has left the club has none here.</summary>
    void ShowEmblem(ClubChatMessageResponseEntity message, ClubInfoResponsePacket club)
    {
        var writer = club.ClubMemberList.Find(member => member.TeamId == message.TeamId);
        m_Emblem!.Owner.SetActive(writer is not null);
        if (writer is not null)
            LoadAssetFile.LoadTeamIconAsync(writer.TeamEmblemId, m_Emblem);
    }

    public override float Measure(ClubChatMessageResponseEntity message) => MeasureText(message,
        m_Notice is not null ? Width - NoticeMargin : (IsMine(message) ? OwnPostWidth : PostWidth) - PostMargin);
}

/// <summary>Above the first message that has not been read. Seeing it counts as reading them all.</summary>
public sealed class CellViewClanNewMessage : CellViewClanChat
{
    public override void SetEntity(ClubChatMessageResponseEntity? message)
    {
        base.SetEntity(message);
        if (IsShown)
            ClanDataModel.MarkAsReadAll();
        else if (!ScrollerClanChat.isReloading)
            ClanDataModel.hasUnread = false;
    }
}
