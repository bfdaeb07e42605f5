/*
 * Declares the GET request for the ranking and the shape of its answer, in which two separate
 * lists, one of teams and one of clubs, pair each place with a nested profile or club record.
 */
namespace Kiv.Protocol;

[ApiGet("ranking")]
public sealed class RankingRequestPacket : ApiRequest<RankingRequestPacket, RankingResponsePacket>;

public sealed partial class RankingResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamRankingResponseEntity> teamRankingList = [];
    [Wire(2)] public List<ClubRankingResponseEntity> clubRankingList = [];
}

public sealed partial class TeamRankingResponseEntity : ResponseEntity
{
    [Wire(0)] public int ranking;
    [Wire(1)] public TeamProfileResponseEntity teamProfile = new();
}

public sealed partial class ClubRankingResponseEntity : ResponseEntity
{
    [Wire(0)] public int ranking;
    [Wire(1)] public int score;
    [Wire(2)] public ClubInfoResponseEntity clubInfo = new();
}
