namespace Kiv.Protocol;

[ApiPath("club/share/regular")]
public sealed class ClubShareRegularMatchRequestPacket : ApiRequest<ClubShareRegularMatchRequestPacket, ClubShareResponsePacket>
{
    [Wire(0)] public long matchId;
    [Wire(1)] public long leagueId;

    public ClubShareRegularMatchRequestPacket()
    {
    }

    public ClubShareRegularMatchRequestPacket(long matchId, long leagueId) =>
        (this.matchId, this.leagueId) = (matchId, leagueId);

    public override bool usePostMethod => true;
}

[ApiPath("club/share/practice")]
public sealed class ClubSharePracticeMatchRequestPacket : ApiRequest<ClubSharePracticeMatchRequestPacket, ClubShareResponsePacket>
{
    [Wire(0)] public long matchId;
    [Wire(1)] public int teamId;

    public ClubSharePracticeMatchRequestPacket()
    {
    }

    public ClubSharePracticeMatchRequestPacket(long matchId, int teamId) =>
        (this.matchId, this.teamId) = (matchId, teamId);

    public override bool usePostMethod => true;
}

public sealed class ClubShareResponsePacket : ApiResponsePacket;
