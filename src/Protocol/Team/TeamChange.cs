namespace Kiv.Protocol;

[ApiPath("team/change/name")]
public sealed class TeamChangeNameRequestPacket(string teamName) : ApiRequest<TeamChangeNameRequestPacket, TeamChangeNameResponsePacket>
{
    [Wire(0)] public string teamName = teamName;

    public TeamChangeNameRequestPacket() : this("")
    {
    }

    public override bool usePostMethod => true;
}

public sealed class TeamChangeNameResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();

    public TeamInfoResponseEntity TeamInfo => teamInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
    }
}

[ApiPath("team/change/comment")]
public sealed class TeamChangeCommentRequestPacket(string comment)
    : ApiRequest<TeamChangeCommentRequestPacket, TeamChangeCommentResponsePacket>
{
    [Wire(0)] public string comment = comment;

    public TeamChangeCommentRequestPacket() : this("")
    {
    }

    public override bool usePostMethod => true;
}

public sealed class TeamChangeCommentResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();

    public TeamInfoResponseEntity TeamInfo => teamInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
    }
}

[ApiPath("team/change/emblem")]
public sealed class TeamChangeEmblemRequestPacket(int teamEmblemId)
    : ApiRequest<TeamChangeEmblemRequestPacket, TeamChangeEmblemResponsePacket>
{
    [Wire(0)] public int teamEmblemId = teamEmblemId;

    public TeamChangeEmblemRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class TeamChangeEmblemResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamInfoResponseEntity teamInfo = new();

    public TeamInfoResponseEntity TeamInfo => teamInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
    }
}

/// <summary>A returning user takes or declines the offered new cards.</summary>
[ApiPath("team/comeback")]
public sealed class TeamComebackRequestPacket(eComebackOptionCode comebackOption)
    : ApiRequest<TeamComebackRequestPacket, TeamComebackResponsePacket>
{
    [Wire(0)] public int comebackOption = (int)comebackOption;

    public TeamComebackRequestPacket() : this(0)
    {
    }

    public override bool usePostMethod => true;
}

public sealed class TeamComebackResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(2)] public List<TeamPlayerResponseEntity> fielderTeamPlayerList = [];
    [Wire(3)] public List<TeamPlayerResponseEntity> pitcherTeamPlayerList = [];

    public List<TeamDeckResponseEntity> TeamDeckList => teamDeckList;
    public List<TeamPlayerResponseEntity> FielderTeamPlayerList => fielderTeamPlayerList;
    public List<TeamPlayerResponseEntity> PitcherTeamPlayerList => pitcherTeamPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamDeckList.DeserializeOrDefault(header);
        fielderTeamPlayerList.DeserializeOrDefault(header);
        pitcherTeamPlayerList.DeserializeOrDefault(header);
    }
}
