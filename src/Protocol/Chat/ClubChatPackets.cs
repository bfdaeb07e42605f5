namespace Kiv.Protocol;

[ApiPath("club/chat/read/{messageId}")]
public sealed class ClubChatReadRequestPacket : ApiRequest<ClubChatReadRequestPacket, ClubChatReadResponsePacket>
{
    public long messageId = -1;

    public ClubChatReadRequestPacket()
    {
    }

    public ClubChatReadRequestPacket(long messageId) => this.messageId = messageId;
}

public sealed class ClubChatReadResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<ClubChatMessageResponseEntity> clubChatMessageList = [];

    public List<ClubChatMessageResponseEntity> ClubChatMessageList => clubChatMessageList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        clubChatMessageList.DeserializeOrDefault(header);
    }
}

[ApiPath("club/chat/send")]
public sealed class ClubChatSendRequestPacket : ApiRequest<ClubChatSendRequestPacket, ClubChatSendResponsePacket>
{
    [Wire(0)] public string? message;

    public ClubChatSendRequestPacket()
    {
    }

    public ClubChatSendRequestPacket(string message) => this.message = message;

    public override bool usePostMethod => true;
}

public sealed class ClubChatSendResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubChatMessageResponseEntity clubChatMessage = new();

    public ClubChatMessageResponseEntity ClubChatMessage => clubChatMessage;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        clubChatMessage.DeserializeOrDefault(header);
    }
}

/// <summary>One chat message. System events carry their payload as JSON text in <c>data</c>.</summary>
public sealed class ClubChatMessageResponseEntity : ResponseEntity
{
    [Wire(0)] public long messageId;
    [Wire(1)] public int messageType;
    [Wire(2)] public int teamId;
    [Wire(3)] public int targetTeamId; // -1 speaks to all members
    [Wire(4)] public string teamName = "";
    [Wire(5)] public string message = "";
    [Wire(6)] public long sequenceId; // the exchange it belongs to; negative: none
    [Wire(7)] public string data = "";
    [Wire(8)] public long messageTime;

    public long MessageId => messageId;
    public eClubMessageTypeCode MessageTypeCode => (eClubMessageTypeCode)messageType;
    public int TeamId => teamId;
    public int TargetTeamId => targetTeamId;
    public string TeamName => teamName;
    public string Message => message;
    public long SequenceId => sequenceId;
    public string Data => data;
    public DateTime MessageTime => ApiTimeUtil.ToDateTime(messageTime);

    /// <summary>Height that the chat list measured; -1 before.</summary>
    public float CellSize { get; set; }

    /// <summary>The divider above the first unread message.</summary>
    public static ClubChatMessageResponseEntity CreateUnreadNotifier() =>
        new() { messageType = (int)eClubMessageTypeCode.NEW_MESSAGE, message = "新しいメッセージ" };

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        CellSize = -1f;
    }
}
