namespace Kiv.Protocol;

/// <summary>Deep link and inviting team come from the link that opened the program.</summary>
[ApiPost("login")]
public sealed class LoginRequestPacket(
    string advertisingId = "", string deepLinkId = "", string deepLinkCode = "", int parentTeamId = -1)
    : ApiRequest<LoginRequestPacket, LoginResponsePacket>
{
    [Wire(0)] public string advertisingId = advertisingId;
    [Wire(1)] public string deepLinkId = deepLinkId;
    [Wire(2)] public string deepLinkCode = deepLinkCode;
    [Wire(3)] public int parentTeamId = parentTeamId;
}

public sealed partial class LoginResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int teamId;
    [Wire(2)] public List<TeamDataMigrationResponseEntity> teamDataMigrationList = [];
    [Wire(3)] public SeasonLoginBonusResponseEntity seasonLoginBonusResponseEntity = new();
    [Wire(4)] public List<EventLoginBonusResponseEntity> eventLoginBonusResponseEntityList = [];
    [Wire(5)] public int teamInviteStatus;
    [Wire(6)] public int restStatus; // 7 is reserved

    public ILoginBonusResponseEntity SeasonLoginBonusResponseEntity => seasonLoginBonusResponseEntity;
    public List<ILoginBonusResponseEntity> EventLoginBonusResponseEntityList { get; private set; } = [];
    public eTeamInviteStatusCode TeamInviteStatus;
    public eRestStatusCode RestStatus;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        EventLoginBonusResponseEntityList = [.. eventLoginBonusResponseEntityList ?? []];
        TeamInviteStatus = (eTeamInviteStatusCode)teamInviteStatus;
        RestStatus = (eRestStatusCode)restStatus;
    }
}
