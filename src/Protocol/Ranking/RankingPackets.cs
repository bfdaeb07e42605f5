namespace Kiv.Protocol;

[ApiPath("ranking")]
public sealed class RankingRequestPacket : ApiRequest<RankingRequestPacket, RankingResponsePacket>;

public sealed class RankingResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<TeamRankingResponseEntity> teamRankingList = [];
    [Wire(2)] public List<ClubRankingResponseEntity> clubRankingList = [];

    public List<TeamRankingResponseEntity> TeamRankingList { get; private set; } = [];
    public List<ClubRankingResponseEntity> ClubRankingList { get; private set; } = [];

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        TeamRankingList = teamRankingList.DeserializeOrDefault(header);
        ClubRankingList = clubRankingList.DeserializeOrDefault(header);
    }
}

public sealed class TeamRankingResponseEntity : IResponsePacket
{
    [Wire(0)] public int ranking;
    [Wire(1)] public TeamProfileResponseEntity teamProfile = new();

    public int Ranking { get; private set; }
    public TeamProfileResponseEntity TeamProfile { get; private set; } = null!;

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        Ranking = ranking;
        TeamProfile = teamProfile.DeserializeOrDefault(header);
    }
}

public sealed class ClubRankingResponseEntity : IResponsePacket
{
    [Wire(0)] public int ranking;
    [Wire(1)] public int score;
    [Wire(2)] public ClubInfoResponseEntity clubInfo = new();

    public int Ranking { get; private set; }
    public int Score { get; private set; }
    public ClubInfoResponseEntity ClubInfo { get; private set; } = null!;

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        Ranking = ranking;
        Score = score;
        ClubInfo = clubInfo.DeserializeOrDefault(header);
    }
}
