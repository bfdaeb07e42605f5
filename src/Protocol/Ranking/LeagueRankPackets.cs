namespace Kiv.Protocol;

[ApiPath("league_rank")]
public sealed class LeagueRankRequestPacket : ApiRequest<LeagueRankRequestPacket, LeagueRankResponsePacket>;

/// <summary>The ladder of league ranks.</summary>
public sealed class LeagueRankResponsePacket : ApiResponsePacket
{
    [Wire(1)] public LeagueRankResponseEntity beginnerLeagueRank = new();
    [Wire(2)] public LeagueRankResponseEntity bronzeLeagueRank = new();
    [Wire(3)] public LeagueRankResponseEntity silverLeagueRank = new();
    [Wire(4)] public LeagueRankResponseEntity goldLeagueRank = new();
    [Wire(5)] public LeagueRankResponseEntity platinumLeagueRank = new();
    [Wire(6)] public LeagueRankResponseEntity diamondLeagueRank = new();
    [Wire(7)] public LeagueRankResponseEntity legendLeagueRank = new();

    public LeagueRankResponseEntity BeginnerLeagueRank { get; private set; } = null!;
    public LeagueRankResponseEntity BronzeLeagueRank { get; private set; } = null!;
    public LeagueRankResponseEntity SilverLeagueRank { get; private set; } = null!;
    public LeagueRankResponseEntity GoldLeagueRank { get; private set; } = null!;
    public LeagueRankResponseEntity PlatinumLeagueRank { get; private set; } = null!;
    public LeagueRankResponseEntity DiamondLeagueRank { get; private set; } = null!;
    public LeagueRankResponseEntity LegendLeagueRank { get; private set; } = null!;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        BeginnerLeagueRank = beginnerLeagueRank.DeserializeOrDefault(header);
        BronzeLeagueRank = bronzeLeagueRank.DeserializeOrDefault(header);
        SilverLeagueRank = silverLeagueRank.DeserializeOrDefault(header);
        GoldLeagueRank = goldLeagueRank.DeserializeOrDefault(header);
        PlatinumLeagueRank = platinumLeagueRank.DeserializeOrDefault(header);
        DiamondLeagueRank = diamondLeagueRank.DeserializeOrDefault(header);
        LegendLeagueRank = legendLeagueRank.DeserializeOrDefault(header);
    }
}

/// <summary>One rank of the ladder.</summary>
public sealed class LeagueRankResponseEntity : IResponsePacket
{
    [Wire(0)] public int promoteRequirement; // trophies
    [Wire(1)] public RewardResponseEntity gameReward = new();
    [Wire(2)] public RankingRewardResponseEntity rankingReward = new();

    public int PromoteRequirement { get; private set; }
    public RewardResponseEntity GameReward { get; private set; } = null!;
    public RankingRewardResponseEntity RankingReward { get; private set; } = null!;

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        PromoteRequirement = promoteRequirement;
        GameReward = gameReward.DeserializeOrDefault(header);
        RankingReward = rankingReward.DeserializeOrDefault(header);
    }
}

/// <summary>Rewards of the final positions 1 to 10; an empty list rewards nobody.</summary>
public sealed class RankingRewardResponseEntity : IResponsePacket
{
    [Wire(0)] public List<RewardResponseEntity> reward1stList = [];
    [Wire(1)] public List<RewardResponseEntity> reward2ndList = [];
    [Wire(2)] public List<RewardResponseEntity> reward3rdList = [];
    [Wire(3)] public List<RewardResponseEntity> reward4thList = [];
    [Wire(4)] public List<RewardResponseEntity> reward5thList = [];
    [Wire(5)] public List<RewardResponseEntity> reward6thList = [];
    [Wire(6)] public List<RewardResponseEntity> reward7thList = [];
    [Wire(7)] public List<RewardResponseEntity> reward8thList = [];
    [Wire(8)] public List<RewardResponseEntity> reward9thList = [];
    [Wire(9)] public List<RewardResponseEntity> reward10thList = [];

    public List<RewardResponseEntity> Reward1stList { get; private set; } = [];
    public List<RewardResponseEntity> Reward2ndList { get; private set; } = [];
    public List<RewardResponseEntity> Reward3rdList { get; private set; } = [];
    public List<RewardResponseEntity> Reward4thList { get; private set; } = [];
    public List<RewardResponseEntity> Reward5thList { get; private set; } = [];
    public List<RewardResponseEntity> Reward6thList { get; private set; } = [];
    public List<RewardResponseEntity> Reward7thList { get; private set; } = [];
    public List<RewardResponseEntity> Reward8thList { get; private set; } = [];
    public List<RewardResponseEntity> Reward9thList { get; private set; } = [];
    public List<RewardResponseEntity> Reward10thList { get; private set; } = [];

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        Reward1stList = reward1stList.DeserializeOrDefault(header);
        Reward2ndList = reward2ndList.DeserializeOrDefault(header);
        Reward3rdList = reward3rdList.DeserializeOrDefault(header);
        Reward4thList = reward4thList.DeserializeOrDefault(header);
        Reward5thList = reward5thList.DeserializeOrDefault(header);
        Reward6thList = reward6thList.DeserializeOrDefault(header);
        Reward7thList = reward7thList.DeserializeOrDefault(header);
        Reward8thList = reward8thList.DeserializeOrDefault(header);
        Reward9thList = reward9thList.DeserializeOrDefault(header);
        Reward10thList = reward10thList.DeserializeOrDefault(header);
    }
}

/// <summary>Club competition points added for members of a league rank.</summary>
public sealed class LeagueRankBonusResponseEntity : IResponsePacket
{
    [Wire(0)] public int leagueRank;
    [Wire(1)] public int bonusPoint;

    public int LeagueRank { get; private set; }
    public int BonusPoint { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        LeagueRank = leagueRank;
        BonusPoint = bonusPoint;
    }
}
