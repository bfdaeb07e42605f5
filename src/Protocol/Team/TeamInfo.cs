/*
 * Asks for a team in full, in short, or for a single card of it. TeamRequest turns the optional id
 * into text for the route, and AskedTeamId turns that text back into a number once the answer is
 * there. The full and the short request write this number into the answer's TeamId in
 * PostDeserialize, as that property has no Wire index and is 0 until then. The card request skips
 * this step, and its answer has no TeamId.
 */
using System.Globalization;

namespace Kiv.Protocol;

/// <summary>Asks about one team: the own one, or any by its id.</summary>
public abstract class TeamRequest<TRequest, TResponse>(int? teamId) : ApiRequest<TRequest, TResponse>
    where TRequest : ApiRequest<TRequest, TResponse>
    where TResponse : ApiResponsePacket, new()
{
    /// <summary>"me" for the own team.</summary>
    [Wire(0)] public string teamId = teamId?.ToString(CultureInfo.InvariantCulture) ?? "me";

    /// <summary>Answers do not say whose they are. Without a number nobody could tell, and the request fails.</summary>
    protected int AskedTeamId =>
        int.Parse(teamId == "me" ? ApiTransport.Current.requestMeta.playerId : teamId, CultureInfo.InvariantCulture);
}

[ApiGet("team/info/{teamId}")]
public sealed partial class TeamInfoRequestPacket(int? teamId = null) : TeamRequest<TeamInfoRequestPacket, TeamInfoResponsePacket>(teamId)
{
    /// <summary>
    /// An id of 42 goes out as "42" and comes back as 42. No id goes out as "me" and becomes the
    /// player id that the transport's request meta holds at this moment.
    /// </summary>
    public override void PostDeserialize(TeamInfoResponsePacket response) => response.TeamId = AskedTeamId;
}

public sealed partial class TeamInfoResponsePacket : ApiResponsePacket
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

    /// <summary>The team that was asked for.</summary>
    public int TeamId { get; set; }
}

[ApiGet("team/info/simple/{teamId}")]
public sealed partial class SimpleTeamInfoRequestPacket(int? teamId = null)
    : TeamRequest<SimpleTeamInfoRequestPacket, SimpleTeamInfoResponsePacket>(teamId)
{
    public override bool isQuiet => true;

    public override void PostDeserialize(SimpleTeamInfoResponsePacket response) => response.TeamId = AskedTeamId;
}

public sealed partial class SimpleTeamInfoResponsePacket : ApiResponsePacket, IHasTeamInfo
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();

    /// <summary>The team that was asked for.</summary>
    public int TeamId { get; set; }
}

[ApiGet("team/player/info/{teamId}/{uniquePlayerId}")]
public sealed partial class TeamPlayerInfoRequestPacket(int? teamId, long uniquePlayerId)
    : TeamRequest<TeamPlayerInfoRequestPacket, TeamPlayerInfoResponsePacket>(teamId)
{
    /// <summary>
    /// Index 1, because TeamRequest already uses 0 for teamId. The name also matches the route's
    /// placeholder, so the two have to change together.
    /// </summary>
    [Wire(1)] public long uniquePlayerId = uniquePlayerId;
}

public sealed partial class TeamPlayerInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamPlayerResponseEntity teamPlayer = new();
}
