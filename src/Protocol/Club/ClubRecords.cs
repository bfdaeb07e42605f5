/*
 * Holds the records that club answers share: a club, a member with its league standing, and the
 * own team's remaining club actions. The raw numbers are what is stored, and enum properties cast
 * them on each read without checking that the code is known.
 */
namespace Kiv.Protocol;

/// <summary>One club.</summary>
public sealed partial class ClubInfoResponseEntity : ResponseEntity
{
    [Wire(0)] public int clubId;
    [Wire(1)] public int clubType;
    [Wire(2)] public string clubName = "";
    [Wire(3)] public string clubComment = "";
    [Wire(4)] public int member;
    [Wire(5)] public int trophy;
    [Wire(6)] public int entryCondition;
    [Wire(7)] public int trophyLimit;
    [Wire(8)] public int score;

    public eClubTypeCode ClubType => (eClubTypeCode)clubType;
    public eClubEntryConditionCode ClubEntryConditionCode => (eClubEntryConditionCode)entryCondition;
}

/// <summary>A member: the team's profile with league rank and ranking.</summary>
public sealed partial class ClubMemberResponseEntity : TeamProfileResponseEntity
{
    /// <summary>
    /// Numbering starts at 10 because this class extends the team profile; a new number must not
    /// collide with one used by the base.
    /// </summary>
    [Wire(10)] public int leagueRank;
    [Wire(11)] public int ranking;
    [Wire(12)] public int rankingSwing;

    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;
    public eRankingSwingCode RankingSwingCode => (eRankingSwingCode)rankingSwing;
}

/// <summary>The own team's club limits; times are unix seconds.</summary>
public sealed partial class ClubMemberStatusResponseEntity : ResponseEntity
{
    [Wire(0)] public bool isReleaseClub;
    [Wire(1)] public int tradeRemainCount;
    /// <summary>
    /// Stays a raw long without a DateTime property, so a caller converts from seconds before
    /// comparing it with a date.
    /// </summary>
    [Wire(2)] public long tradeRestoreTime;
    [Wire(3)] public int yellRemainCount;
    [Wire(4)] public long yellRestoreTime;
    [Wire(5)] public List<int> yellTeamIdList = [];
    [Wire(6)] public int replyYellRemainCount;
    [Wire(7)] public long replyYellLimitTime;
    [Wire(8)] public long clubCreateRestoreTime;
}
