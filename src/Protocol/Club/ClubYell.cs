/*
 * Sends a yell to a team and describes its effect. The response holds the yell itself, the own
 * team's new limits and two player lists, split into fielders and pitchers.
 */
namespace Kiv.Protocol;

[ApiPost("club/yell")]
public sealed partial class ClubYellRequestPacket(int teamId, int clubYellType = (int)eClubYellTypeCode.NORMAL)
    : ApiRequest<ClubYellRequestPacket, ClubYellResponsePacket>
{
    /// <summary>
    /// With a team id alone, as in new ClubYellRequestPacket(7), the type falls back to NORMAL.
    /// </summary>
    [Wire(0)] public int teamId = teamId;
    [Wire(1)] public int clubYellType = clubYellType;

    /// <summary>
    /// Lets callers pass the enum and chains to the primary constructor, as C# demands of any
    /// further constructor; the field initializers therefore run once for either form.
    /// </summary>
    public ClubYellRequestPacket(int teamId, eClubYellTypeCode clubYellTypeCode) : this(teamId, (int)clubYellTypeCode)
    {
    }
}

public sealed partial class ClubYellResponsePacket : ApiResponsePacket, IHasRoster
{
    [Wire(1)] public long sequenceId;
    [Wire(2)] public ClubYellEntity clubYell = new();
    [Wire(3)] public ClubMemberStatusResponseEntity clubMemberStatus = new();
    [Wire(4)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(5)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
}

/// <summary>A yell between two teams: payload of a chat message, and part of the yell's answer.</summary>
public sealed partial class ClubYellEntity : ResponseEntity
{
    [Wire(0)] public int yellTeamId;
    [Wire(1)] public int yelledTeamId;
    [Wire(2)] public string yellTeamName = "";
    [Wire(3)] public string yelledTeamName = "";
    /// <summary>
    /// The two lists mirror the two team ids: this one belongs to yellTeamId, the next to
    /// yelledTeamId.
    /// </summary>
    [Wire(4)] public List<ClubYellPlayerResponseEntity> yellPlayerList = [];
    [Wire(5)] public List<ClubYellPlayerResponseEntity> yelledPlayerList = [];
}

/// <summary>A player whose condition a yell touched.</summary>
public sealed partial class ClubYellPlayerResponseEntity : ResponseEntity
{
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public int cond;
}
