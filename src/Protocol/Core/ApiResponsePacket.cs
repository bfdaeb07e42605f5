namespace Kiv.Protocol;

/// <summary>Base of every answer: the info block sits at id 0, a response's own members start at 1.</summary>
public abstract partial class ApiResponsePacket : ResponseEntity
{
    public const int START_MSG_PACK_MEMBER_ID = 0;
    public const int NUM_PROPERTY_ID = 1;
    public const int START_SUBCLASS_MSG_PACK_MEMBER_ID = 1;

    [Wire(0)] public ApiResponseInfoEntity info = new();
}

public sealed partial class ApiResponseInfoEntity : ResponseEntity
{
    [Wire(0)] public int code;
    [Wire(1)] public string msg = "";
    [Wire(2)] public string requestId = "";
    [Wire(3)] public bool isNewSession;
    [Wire(4)] public string sessionId = "";
    [Wire(5)] public string token = "";
    [Wire(6)] public long serverTime;
    [Wire(7)] public bool isRetrySignal;

    public ApiErrorCode Code => (ApiErrorCode)code;
    public bool IsError => code != 0;
    public DateTime ServerDateTime => WallClock(serverTime);

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);

        // An answer without a time must not throw every countdown back to 1970.
        if (serverTime > 0)
            ApiTimeUtil.SetServerTime(serverTime);
    }
}

/// <summary>The body of a 503 answer.</summary>
public abstract partial class MaintenanceResponsePacket : ResponseEntity
{
    [Wire(0)] public long startTime;
    [Wire(1)] public long endTime;
    [Wire(2)] public string title = "";
    [Wire(3)] public string message = "";
    [Wire(4)] public string androidNoticeUrl = "";
    [Wire(5)] public string iosNoticeUrl = "";
}
