using System.Globalization;

namespace Kiv.Protocol;

[ApiPath("team/info/{teamId}")]
public sealed class TeamInfoRequestPacket : ApiRequest<TeamInfoRequestPacket, TeamInfoResponsePacket>
{
    /// <summary>"me" for the own team.</summary>
    [Wire(0)] public string teamId = "me";

    public TeamInfoRequestPacket()
    {
    }

    public TeamInfoRequestPacket(int teamId) => this.teamId = teamId.ToString(CultureInfo.InvariantCulture);

    public override void PostDeserialize(TeamInfoResponsePacket response) =>
        response.TeamId = teamId == "me" ? ApiTransport.Current.requestMeta.teamId : int.Parse(teamId, CultureInfo.InvariantCulture);
}

public sealed class TeamInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(2)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(3)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(4)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(5)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
    [Wire(6)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];
    [Wire(7)] public List<TeamEmblemResponseEntity> freeTeamEmblemList = [];
    [Wire(8)] public List<TeamEmblemResponseEntity> specialTeamEmblemList = [];
    [Wire(9)] public List<TeamPennantResponseEntity> topTeamPennantList = [];
    [Wire(10)] public List<TeamPennantResponseEntity> allTeamPennantList = [];

    public TeamInfoResponseEntity TeamInfo => teamInfo;
    public List<TeamFormationResponseEntity> TeamFormationList => teamFormationList;
    public List<TeamDeckResponseEntity> TeamDeckList => teamDeckList;
    public List<TeamPlayerResponseEntity> FielderTeamPlayerList => fielderTeamPlayerList;
    public List<TeamPlayerResponseEntity> PitcherTeamPlayerList => pitcherTeamPlayerList;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;
    public List<TeamEmblemResponseEntity> FreeTeamEmblemList => freeTeamEmblemList;
    public List<TeamEmblemResponseEntity> SpecialTeamEmblemList => specialTeamEmblemList;
    public List<TeamPennantResponseEntity> TopTeamPennantList => topTeamPennantList;
    public List<TeamPennantResponseEntity> AllTeamPennantList => allTeamPennantList;

    /// <summary>The team that was asked for.</summary>
    public int TeamId { get; set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
        teamFormationList.DeserializeOrDefault(header);
        teamDeckList.DeserializeOrDefault(header);
        fielderTeamPlayerList.DeserializeOrDefault(header);
        pitcherTeamPlayerList.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
        freeTeamEmblemList.DeserializeOrDefault(header);
        specialTeamEmblemList.DeserializeOrDefault(header);
        topTeamPennantList.DeserializeOrDefault(header);
        allTeamPennantList.DeserializeOrDefault(header);
    }
}

[ApiPath("team/info/simple/{teamId}")]
public sealed class SimpleTeamInfoRequestPacket : ApiRequest<SimpleTeamInfoRequestPacket, SimpleTeamInfoResponsePacket>
{
    /// <summary>"me" for the own team.</summary>
    [Wire(0)] public string teamId = "me";

    public SimpleTeamInfoRequestPacket()
    {
    }

    public SimpleTeamInfoRequestPacket(int teamId) => this.teamId = teamId.ToString(CultureInfo.InvariantCulture);

    public override void PostDeserialize(SimpleTeamInfoResponsePacket response) =>
        response.TeamId = teamId == "me" ? ApiTransport.Current.requestMeta.teamId : int.Parse(teamId, CultureInfo.InvariantCulture);
}

public sealed class SimpleTeamInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();

    public TeamInfoResponseEntity TeamInfo => teamInfo;

    /// <summary>The team that was asked for.</summary>
    public int TeamId { get; set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
    }
}

[ApiPath("team/player/info/{teamId}/{uniquePlayerId}")]
public sealed class TeamPlayerInfoRequestPacket : ApiRequest<TeamPlayerInfoRequestPacket, TeamPlayerInfoResponsePacket>
{
    /// <summary>"me" for the own team.</summary>
    [Wire(0)] public string teamId = "me";
    [Wire(1)] public long uniquePlayerId;

    public TeamPlayerInfoRequestPacket()
    {
    }

    public TeamPlayerInfoRequestPacket(int teamId, long uniquePlayerId) =>
        (this.teamId, this.uniquePlayerId) = (teamId.ToString(CultureInfo.InvariantCulture), uniquePlayerId);
}

public sealed class TeamPlayerInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamPlayerResponseEntity teamPlayer = new();

    public TeamPlayerResponseEntity TeamPlayer => teamPlayer;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamPlayer.DeserializeOrDefault(header);
    }
}
