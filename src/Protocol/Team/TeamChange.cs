/*
 * Sends changes to how a team presents itself, and the choice a returning user makes about new
 * cards. The name, comment and emblem requests each carry one value and get team info back through
 * a shared answer base. The comeback call differs: its answer brings decks and roster instead of
 * team info, and so derives from ApiResponsePacket directly.
 */
namespace Kiv.Protocol;

/// <summary>The team as it presents itself now.</summary>
public abstract partial class TeamChangeResponsePacket : ApiResponsePacket, IHasTeamInfo
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("team/change/name")]
public sealed partial class TeamChangeNameRequestPacket(string teamName)
    : ApiRequest<TeamChangeNameRequestPacket, TeamChangeNameResponsePacket>
{
    [Wire(0)] public string teamName = teamName;
}

public sealed class TeamChangeNameResponsePacket : TeamChangeResponsePacket;

[ApiPost("team/change/comment")]
public sealed partial class TeamChangeCommentRequestPacket(string comment)
    : ApiRequest<TeamChangeCommentRequestPacket, TeamChangeCommentResponsePacket>
{
    [Wire(0)] public string comment = comment;
}

public sealed class TeamChangeCommentResponsePacket : TeamChangeResponsePacket;

[ApiPost("team/change/emblem")]
public sealed partial class TeamChangeEmblemRequestPacket(int teamEmblemId)
    : ApiRequest<TeamChangeEmblemRequestPacket, TeamChangeEmblemResponsePacket>
{
    [Wire(0)] public int teamEmblemId = teamEmblemId;
}

public sealed class TeamChangeEmblemResponsePacket : TeamChangeResponsePacket;

/// <summary>A returning user takes or declines the offered new cards.</summary>
[ApiPost("team/comeback")]
public sealed partial class TeamComebackRequestPacket(eComebackOptionCode comebackOption)
    : ApiRequest<TeamComebackRequestPacket, TeamComebackResponsePacket>
{
    /// <summary>
    /// Sent as a number, so renaming a member of eComebackOptionCode changes nothing on the wire,
    /// while renumbering one does.
    /// </summary>
    [Wire(0)] public int comebackOption = (int)comebackOption;
}

public sealed partial class TeamComebackResponsePacket : ApiResponsePacket, IHasDecks, IHasRoster
{
    [Wire(1)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(3)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];
}
