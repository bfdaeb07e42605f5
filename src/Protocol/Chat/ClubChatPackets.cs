namespace Kiv.Protocol;

[ApiGet("club/chat/read/{messageId}")]
public sealed class ClubChatReadRequestPacket(long messageId = -1) : ApiRequest<ClubChatReadRequestPacket, ClubChatReadResponsePacket>
{
    public long messageId = messageId;
}

public sealed partial class ClubChatReadResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<ClubChatMessageResponseEntity> clubChatMessageList = [];
}

[ApiPost("club/chat/send")]
public sealed class ClubChatSendRequestPacket(string message) : ApiRequest<ClubChatSendRequestPacket, ClubChatSendResponsePacket>
{
    [Wire(0)] public string message = message;
}

public sealed partial class ClubChatSendResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubChatMessageResponseEntity clubChatMessage = new();
}

/// <summary>One chat message. System events carry their payload as JSON text in <c>data</c>.</summary>
public sealed partial class ClubChatMessageResponseEntity : ResponseEntity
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

    public eClubMessageTypeCode MessageTypeCode => (eClubMessageTypeCode)messageType;
    public DateTime MessageTime => ApiTimeUtil.ToDateTime(messageTime);

    /// <summary>Height that the chat list measured; -1 before.</summary>
    public float CellSize { get; set; }

    /// <summary>The divider above the first unread message.</summary>
    public static ClubChatMessageResponseEntity CreateUnreadNotifier() =>
        new() { messageType = (int)eClubMessageTypeCode.NEW_MESSAGE, message = "新しいメッセージ" };

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        CellSize = -1f;
    }
}
