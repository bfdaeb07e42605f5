namespace Kiv.Protocol;

/// <summary>Takes a team over to this device. With PASSWORD the user id is the transfer password and the account the team's id.</summary>
[ApiPost("team/data/migration")]
public sealed partial class TeamDataMigrationRequestPacket(
    eSnsAccountTypeCode accountType, string userId, string account, string model, string? idToken = null)
    : ApiRequest<TeamDataMigrationRequestPacket, TeamDataMigrationResponsePacket>
{
    [Wire(0)] public int accountType = (int)accountType;
    [Wire(1)] public string userId = userId;
    [Wire(2)] public string account = account;
    [Wire(3)] public string model = model;
    [Wire(4)] public string? idToken = idToken;
}

public sealed partial class TeamDataMigrationResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int teamId;
    [Wire(2)] public string data = "";
}

/// <summary>Sets up a way to take this team over. With PASSWORD the user id is the new transfer password.</summary>
[ApiPost("team/configure/data/migration")]
public sealed partial class TeamConfigureDataMigrationRequestPacket(
    eSnsAccountTypeCode accountType, string userId, string account, string model, string data, string? idToken = null)
    : ApiRequest<TeamConfigureDataMigrationRequestPacket, TeamConfigureDataMigrationResponsePacket>
{
    [Wire(0)] public int accountType = (int)accountType;
    [Wire(1)] public string userId = userId;
    [Wire(2)] public string account = account;
    [Wire(3)] public string model = model;
    [Wire(4)] public string data = data;
    [Wire(5)] public string? idToken = idToken;
}

public sealed partial class TeamConfigureDataMigrationResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamDataMigrationResponseEntity> teamDataMigrationList = [];
}

/// <summary>A way by which this team can be taken over to another device.</summary>
public sealed partial class TeamDataMigrationResponseEntity : ResponseEntity
{
    [Wire(0)] public int teamId;
    [Wire(1)] public int accountType;
    [Wire(2)] public int status;
    [Wire(3)] public string userId = "";
    [Wire(4)] public string account = "";

    public eSnsAccountTypeCode SnsAccountTypeCode => (eSnsAccountTypeCode)accountType;
    public eTeamDataMigrationStatusCode TeamDataMigrationStatusCode => (eTeamDataMigrationStatusCode)status;
}
