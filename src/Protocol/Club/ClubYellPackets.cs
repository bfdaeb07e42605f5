/*
 * Sends a yell to a team by POST and reads back its result. The response passes the header first
 * to its base and then to the yell, the limits and both player lists; the yell entity in turn
 * passes it to the players of both teams. The properties expose the stored values without copying,
 * so a change to a returned list changes the packet.
 */
namespace Kiv.Protocol;

[ApiPath("club/yell")]
public sealed class ClubYellRequestPacket : ApiRequest<ClubYellRequestPacket, ClubYellResponsePacket>
{
    [Wire(0)] public int teamId;
    [Wire(1)] public int clubYellType;

    /// <summary>
    /// Leaves both fields at 0. The NORMAL default belongs to the other constructor and is not
    /// applied here, so set clubYellType as well as teamId.
    /// </summary>
    public ClubYellRequestPacket()
    {
    }

    /// <summary>
    /// The enum is cast in the signature because a default value must be a compile-time constant of
    /// the parameter's type. For a team id of 7 alone, the fields become 7 and the number of
    /// NORMAL.
    /// </summary>
    public ClubYellRequestPacket(int teamId, int clubYellType = (int)eClubYellTypeCode.NORMAL) =>
        (this.teamId, this.clubYellType) = (teamId, clubYellType);

    public override bool usePostMethod => true;
}

public sealed class ClubYellResponsePacket : ApiResponsePacket
{
    [Wire(1)] public long sequenceId;
    [Wire(2)] public ClubYellEntity clubYell = new();
    [Wire(3)] public ClubMemberStatusResponseEntity clubMemberStatus = new();
    [Wire(4)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(5)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];

    public long SequenceId => sequenceId;
    public ClubYellEntity ClubYell => clubYell;
    public ClubMemberStatusResponseEntity ClubMemberStatus => clubMemberStatus;
    public List<TeamPlayerResponseEntity> FielderTeamPlayerList => fielderTeamPlayerList;
    public List<TeamPlayerResponseEntity> PitcherTeamPlayerList => pitcherTeamPlayerList;

    /// <summary>
    /// The sequence id is complete once read; the nested values below still need the header, and a
    /// new one has to be added to this list.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        clubYell.DeserializeOrDefault(header);
        clubMemberStatus.DeserializeOrDefault(header);
        fielderTeamPlayerList.DeserializeOrDefault(header);
        pitcherTeamPlayerList.DeserializeOrDefault(header);
    }
}

/// <summary>A yell between two teams: payload of a chat message, and part of the yell's answer.</summary>
public sealed class ClubYellEntity : ResponseEntity
{
    [Wire(0)] public int yellTeamId;
    [Wire(1)] public int yelledTeamId;
    [Wire(2)] public string yellTeamName = "";
    [Wire(3)] public string yelledTeamName = "";
    [Wire(4)] public List<ClubYellPlayerResponseEntity> yellPlayerList = [];
    [Wire(5)] public List<ClubYellPlayerResponseEntity> yelledPlayerList = [];

    public int YellTeamId => yellTeamId;
    public int YelledTeamId => yelledTeamId;
    public string YellTeamName => yellTeamName;
    public string YelledTeamName => yelledTeamName;
    public List<ClubYellPlayerResponseEntity> YellPlayerList => yellPlayerList;
    public List<ClubYellPlayerResponseEntity> YelledPlayerList => yelledPlayerList;

    /// <summary>
    /// Just the two lists are handled: ids and names are plain values. Both get the header that was
    /// handed to this entity.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        yellPlayerList.DeserializeOrDefault(header);
        yelledPlayerList.DeserializeOrDefault(header);
    }
}

/// <summary>A player whose condition a yell touched.</summary>
public sealed class ClubYellPlayerResponseEntity : ResponseEntity
{
    /// <summary>
    /// Identifies one owned copy by a long, apart from the int playerId next to it; do not use one
    /// in place of the other.
    /// </summary>
    [Wire(0)] public long uniquePlayerId;
    [Wire(1)] public int playerId;
    [Wire(2)] public int cond;

    public long UniquePlayerId => uniquePlayerId;
    public int PlayerId => playerId;
    public int Cond => cond;
}
