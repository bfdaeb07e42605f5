/*
 * Carries two requests without parameters: one for the ranking of teams and clubs, one for the
 * ladder of league ranks with what each rank requires and pays. In the ladder answer each rank has
 * a field of its own, whose LeagueRankResponseEntity leads to a game reward and to a
 * RankingRewardResponseEntity with one list for each final position. LeagueRankBonusResponseEntity
 * stands apart and is a field of neither answer.
 */
namespace Kiv.Protocol;

[ApiGet("ranking")]
public sealed partial class RankingRequestPacket : ApiRequest<RankingRequestPacket, RankingResponsePacket>;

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
    /// <summary>
    /// Clubs carry a score beside their position; a team row has only its position and profile.
    /// </summary>
    [Wire(1)] public int score;
    [Wire(2)] public ClubInfoResponseEntity clubInfo = new();
}

[ApiGet("league_rank")]
public sealed partial class LeagueRankRequestPacket : ApiRequest<LeagueRankRequestPacket, LeagueRankResponsePacket>;

/// <summary>The ladder of league ranks.</summary>
public sealed partial class LeagueRankResponsePacket : ApiResponsePacket
{
    /// <summary>
    /// The field alone tells the rank, as LeagueRankResponseEntity holds no rank number. Keys 1 to
    /// 7 climb from beginner to legend.
    /// </summary>
    [Wire(1)] public LeagueRankResponseEntity beginnerLeagueRank = new();
    [Wire(2)] public LeagueRankResponseEntity bronzeLeagueRank = new();
    [Wire(3)] public LeagueRankResponseEntity silverLeagueRank = new();
    [Wire(4)] public LeagueRankResponseEntity goldLeagueRank = new();
    [Wire(5)] public LeagueRankResponseEntity platinumLeagueRank = new();
    [Wire(6)] public LeagueRankResponseEntity diamondLeagueRank = new();
    [Wire(7)] public LeagueRankResponseEntity legendLeagueRank = new();
}

/// <summary>One rank of the ladder.</summary>
public sealed partial class LeagueRankResponseEntity : ResponseEntity
{
    [Wire(0)] public int promoteRequirement; // trophies
    [Wire(1)] public RewardResponseEntity gameReward = new();
    [Wire(2)] public RankingRewardResponseEntity rankingReward = new();
}

/// <summary>Rewards of the final positions 1 to 10; an empty list rewards nobody.</summary>
public sealed partial class RankingRewardResponseEntity : ResponseEntity
{
    /// <summary>
    /// Position n is under key n - 1, so the 1st is key 0 and the 10th is key 9. From position 11
    /// on there is no list, and code that picks one by position must handle that case itself.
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
}

/// <summary>Club competition points added for members of a league rank.</summary>
public sealed partial class LeagueRankBonusResponseEntity : ResponseEntity
{
    [Wire(0)] public int leagueRank;
    [Wire(1)] public int bonusPoint;
}
