namespace Kiv.Protocol;

/// <summary>Base of every answer: the info block sits at id 0, a response's own members start at 1.</summary>
public abstract class ApiResponsePacket : IResponsePacket
{
    public const int START_MSG_PACK_MEMBER_ID = 0;
    public const int NUM_PROPERTY_ID = 1;
    public const int START_SUBCLASS_MSG_PACK_MEMBER_ID = 1;

    [Wire(0)] public ApiResponseInfoEntity info = new();

    public ApiResponseInfoEntity Info { get; private set; } = new();

    public virtual void OnAfterDeserialize(ApiResponseMeta header) => Info = info.DeserializeOrDefault(header);
}

public sealed class ApiResponseInfoEntity : IResponsePacket
{
    [Wire(0)] public int code;
    [Wire(1)] public string msg = "";
    [Wire(2)] public string requestId = "";
    [Wire(3)] public bool isNewSession;
    [Wire(4)] public string sessionId = "";
    [Wire(5)] public string token = "";
    [Wire(6)] public long serverTime;
    [Wire(7)] public bool isRetrySignal;

    public ApiErrorCode Code { get; private set; }
    public string Msg { get; private set; } = "";
    public string RequestId { get; private set; } = "";
    public bool IsNewSession { get; private set; }
    public string SessionId { get; private set; } = "";
    public string Token { get; private set; } = "";
    public DateTime ServerDateTime { get; private set; }
    public bool IsRetrySignal { get; private set; }
    public bool IsError => Code != 0;

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        Code = (ApiErrorCode)code;
        Msg = msg;
        RequestId = requestId;
        IsNewSession = isNewSession;
        SessionId = sessionId;
        Token = token;
        IsRetrySignal = isRetrySignal;
        ServerDateTime = ApiTimeUtil.ToDateTime(serverTime, header.timeZoneCode);

        // An answer without a time must not throw every countdown back to 1970.
        if (serverTime > 0)
            ApiTimeUtil.SetServerTime(serverTime);
    }
}

/// <summary>The body of a 503 answer.</summary>
public abstract class MaintenanceResponsePacket : IResponsePacket
{
    [Wire(0)] public long startTime;
    [Wire(1)] public long endTime;
    [Wire(2)] public string title = "";
    [Wire(3)] public string message = "";
    [Wire(4)] public string androidNoticeUrl = "";
    [Wire(5)] public string iosNoticeUrl = "";

    public string Title { get; private set; } = "";
    public string Message { get; private set; } = "";
    public string AndroidNoticeUrl { get; private set; } = "";
    public string IosNoticeUrl { get; private set; } = "";

    public virtual void OnAfterDeserialize(ApiResponseMeta header)
    {
        Title = title;
        Message = message;
        AndroidNoticeUrl = androidNoticeUrl;
        IosNoticeUrl = iosNoticeUrl;
    }
}
