namespace Kiv.Protocol;

[ApiPath("ranking")]
public sealed class RankingRequestPacket : ApiRequest<RankingRequestPacket, RankingResponsePacket>;

public sealed class RankingResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamRankingResponseEntity> teamRankingList = [];
    [Wire(2)] public List<ClubRankingResponseEntity> clubRankingList = [];

    public List<TeamRankingResponseEntity> TeamRankingList => teamRankingList;
    public List<ClubRankingResponseEntity> ClubRankingList => clubRankingList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamRankingList.DeserializeOrDefault(header);
        clubRankingList.DeserializeOrDefault(header);
    }
}

public sealed class TeamRankingResponseEntity : ResponseEntity
{
    [Wire(0)] public int ranking;
    [Wire(1)] public TeamProfileResponseEntity teamProfile = new();

    public int Ranking => ranking;
    public TeamProfileResponseEntity TeamProfile => teamProfile;

    public override void OnAfterDeserialize(ApiResponseMeta header) => teamProfile.DeserializeOrDefault(header);
}

public sealed class ClubRankingResponseEntity : ResponseEntity
{
    [Wire(0)] public int ranking;
    [Wire(1)] public int score;
    [Wire(2)] public ClubInfoResponseEntity clubInfo = new();

    public int Ranking => ranking;
    public int Score => score;
    public ClubInfoResponseEntity ClubInfo => clubInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header) => clubInfo.DeserializeOrDefault(header);
}
