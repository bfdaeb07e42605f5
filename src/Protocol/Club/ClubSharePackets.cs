/*
 * Posts a match to be shared with the club. A regular match is named by match and league, a
 * practice match by match and team, and both calls use the same empty response type.
 */
namespace Kiv.Protocol;

[ApiPost("club/share/regular")]
public sealed class ClubShareRegularMatchRequestPacket(long matchId, long leagueId)
    : ApiRequest<ClubShareRegularMatchRequestPacket, ClubShareResponsePacket>
{
    [Wire(0)] public long matchId = matchId;
    [Wire(1)] public long leagueId = leagueId;
}

[ApiPost("club/share/practice")]
public sealed class ClubSharePracticeMatchRequestPacket(long matchId, int teamId)
    : ApiRequest<ClubSharePracticeMatchRequestPacket, ClubShareResponsePacket>
{
    [Wire(0)] public long matchId = matchId;
    [Wire(1)] public int teamId = teamId;
}

public sealed class ClubShareResponsePacket : ApiResponsePacket;
