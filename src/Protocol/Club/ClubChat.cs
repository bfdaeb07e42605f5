namespace Kiv.Protocol;

[ApiGet("club/chat/read/{messageId}")]
public sealed partial class ClubChatReadRequestPacket(long messageId = -1) : ApiRequest<ClubChatReadRequestPacket, ClubChatReadResponsePacket>
{
    public long messageId = messageId;
    public override bool isQuiet => true;
}

public sealed partial class ClubChatReadResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<ClubChatMessageResponseEntity> clubChatMessageList = [];
}

[ApiPost("club/chat/send")]
public sealed partial class ClubChatSendRequestPacket(string message) : ApiRequest<ClubChatSendRequestPacket, ClubChatSendResponsePacket>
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

[ApiPost("club/share/regular")]
public sealed partial class ClubShareRegularMatchRequestPacket(long matchId, long leagueId)
    : ApiRequest<ClubShareRegularMatchRequestPacket, ClubShareResponsePacket>
{
    [Wire(0)] public long matchId = matchId;
    [Wire(1)] public long leagueId = leagueId;
}

[ApiPost("club/share/practice")]
public sealed partial class ClubSharePracticeMatchRequestPacket(long matchId, int teamId)
    : ApiRequest<ClubSharePracticeMatchRequestPacket, ClubShareResponsePacket>
{
    [Wire(0)] public long matchId = matchId;
    [Wire(1)] public int teamId = teamId;
}

public sealed class ClubShareResponsePacket : ApiResponsePacket;

// What a chat message's data holds for each kind of system event. These are read as they are, without a conversion.
// A yell's payload is ClubYellEntity.

/// <summary>A card offered for trade; the offer ends at <c>limitTime</c> (unix seconds).</summary>
public sealed class ClubTradeEntity
{
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public int price;
    [Wire(3)] public long limitTime;
    [Wire(4)] public List<int> skillIdList = [];
    [Wire(5)] public List<int> combinationIdList = [];
}

/// <summary>The teams whose role changed, or who were expelled.</summary>
public sealed class ClubRoleChangeEntity
{
    [Wire(0)] public List<int> targetTeamIdList = [];
}

public abstract class ClubShareMatchEntity
{
    [Wire(0)] public int round;
    [Wire(1)] public long seriesId;
    [Wire(2)] public int homeTeamId;
    [Wire(3)] public int awayTeamId;
    [Wire(4)] public string homeTeamName = "";
    [Wire(5)] public string awayTeamName = "";
    [Wire(6)] public int homeTeamEmblemId;
    [Wire(7)] public int awayTeamEmblemId;
    [Wire(8)] public int homeTeamClubId;
    [Wire(9)] public int awayTeamClubId;
    [Wire(10)] public string homeTeamClubName = "";
    [Wire(11)] public string awayTeamClubName = "";
}

public sealed class ClubShareRegularMatchEntity : ClubShareMatchEntity
{
    [Wire(12)] public long league;
}

public sealed class ClubSharePracticeMatchEntity : ClubShareMatchEntity;

/// <summary>The result of a practice series between members.</summary>
public sealed class ClubPracticeMatchEntity
{
    [Wire(0)] public long seriesId;
    [Wire(1)] public int homeTeamId;
    [Wire(2)] public int awayTeamId;
    [Wire(3)] public string homeTeamName = "";
    [Wire(4)] public string awayTeamName = "";
    [Wire(5)] public ClubPracticeMatchResultEntity firstRoundResult = new();
    [Wire(6)] public ClubPracticeMatchResultEntity secondRoundResult = new();
    [Wire(7)] public ClubPracticeMatchResultEntity thirdRoundResult = new();
}

public sealed class ClubPracticeMatchResultEntity
{
    [Wire(0)] public int round;
    [Wire(1)] public long matchId;
    [Wire(2)] public int homeR;
    [Wire(3)] public int awayR;
}
