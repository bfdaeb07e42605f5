/*
 * Fetches the ladder of league ranks, with what each rank requires and pays. The response has one
 * LeagueRankResponseEntity per rank, and each of those holds a game reward and a
 * RankingRewardResponseEntity with the rewards by final position. After reading,
 * OnAfterDeserialize passes the header down these three levels, while the properties return the
 * Wire fields directly. LeagueRankBonusResponseEntity is a separate, flat record that ties a rank
 * number to bonus points.
 */
namespace Kiv.Protocol;

/// <summary>
/// The request has no fields: the whole ladder comes back at once, whatever rank the caller is in.
/// </summary>
[ApiPath("league_rank")]
public sealed class LeagueRankRequestPacket : ApiRequest<LeagueRankRequestPacket, LeagueRankResponsePacket>;

/// <summary>The ladder of league ranks.</summary>
public sealed class LeagueRankResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// Ranks are separate fields and not a list, in rising order from index 1 to 7. Adding a rank
    /// therefore takes a field, a property and a line in OnAfterDeserialize.
    /// </summary>
    [Wire(1)] public LeagueRankResponseEntity beginnerLeagueRank = new();
    [Wire(2)] public LeagueRankResponseEntity bronzeLeagueRank = new();
    [Wire(3)] public LeagueRankResponseEntity silverLeagueRank = new();
    [Wire(4)] public LeagueRankResponseEntity goldLeagueRank = new();
    [Wire(5)] public LeagueRankResponseEntity platinumLeagueRank = new();
    [Wire(6)] public LeagueRankResponseEntity diamondLeagueRank = new();
    [Wire(7)] public LeagueRankResponseEntity legendLeagueRank = new();

    /// <summary>
    /// Never null before reading, because the field starts with an empty record; its
    /// promoteRequirement is then 0.
    /// </summary>
    public LeagueRankResponseEntity BeginnerLeagueRank => beginnerLeagueRank;
    public LeagueRankResponseEntity BronzeLeagueRank => bronzeLeagueRank;
    public LeagueRankResponseEntity SilverLeagueRank => silverLeagueRank;
    public LeagueRankResponseEntity GoldLeagueRank => goldLeagueRank;
    public LeagueRankResponseEntity PlatinumLeagueRank => platinumLeagueRank;
    public LeagueRankResponseEntity DiamondLeagueRank => diamondLeagueRank;
    public LeagueRankResponseEntity LegendLeagueRank => legendLeagueRank;

    /// <summary>
    /// Runs the base step first, then treats the seven ranks alike. They do not depend on each
    /// other, so their order is free.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        beginnerLeagueRank.DeserializeOrDefault(header);
        bronzeLeagueRank.DeserializeOrDefault(header);
        silverLeagueRank.DeserializeOrDefault(header);
        goldLeagueRank.DeserializeOrDefault(header);
        platinumLeagueRank.DeserializeOrDefault(header);
        diamondLeagueRank.DeserializeOrDefault(header);
        legendLeagueRank.DeserializeOrDefault(header);
    }
}

/// <summary>One rank of the ladder.</summary>
public sealed class LeagueRankResponseEntity : ResponseEntity
{
    [Wire(0)] public int promoteRequirement; // trophies
    /// <summary>
    /// A single reward, whereas rankingReward below holds a list for each position.
    /// </summary>
    [Wire(1)] public RewardResponseEntity gameReward = new();
    [Wire(2)] public RankingRewardResponseEntity rankingReward = new();

    public int PromoteRequirement => promoteRequirement;
    public RewardResponseEntity GameReward => gameReward;
    public RankingRewardResponseEntity RankingReward => rankingReward;

    /// <summary>
    /// Second level of the descent. promoteRequirement is a plain number and needs no step here.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        gameReward.DeserializeOrDefault(header);
        rankingReward.DeserializeOrDefault(header);
    }
}

/// <summary>Rewards of the final positions 1 to 10; an empty list rewards nobody.</summary>
public sealed class RankingRewardResponseEntity : ResponseEntity
{
    /// <summary>
    /// The Wire index is the position minus one: reward4thList is index 3 and reward10thList is
    /// index 9.
    /// </summary>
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

    /// <summary>
    /// Returns the list itself, not a copy, so callers that change it change this record.
    /// </summary>
    public List<RewardResponseEntity> Reward1stList => reward1stList;
    public List<RewardResponseEntity> Reward2ndList => reward2ndList;
    public List<RewardResponseEntity> Reward3rdList => reward3rdList;
    public List<RewardResponseEntity> Reward4thList => reward4thList;
    public List<RewardResponseEntity> Reward5thList => reward5thList;
    public List<RewardResponseEntity> Reward6thList => reward6thList;
    public List<RewardResponseEntity> Reward7thList => reward7thList;
    public List<RewardResponseEntity> Reward8thList => reward8thList;
    public List<RewardResponseEntity> Reward9thList => reward9thList;
    public List<RewardResponseEntity> Reward10thList => reward10thList;

    /// <summary>
    /// Last level that passes the header on, one call for each position. A position left out here
    /// would get no processing for its rewards, though its list could still be read.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        reward1stList.DeserializeOrDefault(header);
        reward2ndList.DeserializeOrDefault(header);
        reward3rdList.DeserializeOrDefault(header);
        reward4thList.DeserializeOrDefault(header);
        reward5thList.DeserializeOrDefault(header);
        reward6thList.DeserializeOrDefault(header);
        reward7thList.DeserializeOrDefault(header);
        reward8thList.DeserializeOrDefault(header);
        reward9thList.DeserializeOrDefault(header);
        reward10thList.DeserializeOrDefault(header);
    }
}

/// <summary>Club competition points added for members of a league rank.</summary>
public sealed class LeagueRankBonusResponseEntity : ResponseEntity
{
    /// <summary>
    /// Stays a plain number, with no enum property beside it as the match and mission records have
    /// for their codes.
    /// </summary>
    [Wire(0)] public int leagueRank;
    [Wire(1)] public int bonusPoint;

    /// <summary>
    /// With only two numbers and no nested records, this type needs no OnAfterDeserialize of its
    /// own.
    /// </summary>
    public int LeagueRank => leagueRank;
    public int BonusPoint => bonusPoint;
}
