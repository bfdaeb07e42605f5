namespace Kiv.Protocol;

/// <summary>One club.</summary>
public sealed class ClubInfoResponseEntity : ResponseEntity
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

    public int ClubId => clubId;
    public eClubTypeCode ClubType => (eClubTypeCode)clubType;
    public string ClubName => clubName;
    public string ClubComment => clubComment;
    public int Member => member;
    public int Trophy => trophy;
    public eClubEntryConditionCode ClubEntryConditionCode => (eClubEntryConditionCode)entryCondition;
    public int TrophyLimit => trophyLimit;
    public int Score => score;
}

/// <summary>A member: the team's profile with league rank and ranking.</summary>
public sealed class ClubMemberResponseEntity : TeamProfileResponseEntity
{
    [Wire(10)] public int leagueRank;
    [Wire(11)] public int ranking;
    [Wire(12)] public int rankingSwing;

    public eLeagueRankCode LeagueRankCode => (eLeagueRankCode)leagueRank;
    public int Ranking => ranking;
    public eRankingSwingCode RankingSwingCode => (eRankingSwingCode)rankingSwing;
}

/// <summary>The own team's club limits; times are unix seconds.</summary>
public sealed class ClubMemberStatusResponseEntity : ResponseEntity
{
    [Wire(0)] public bool isReleaseClub;
    [Wire(1)] public int tradeRemainCount;
    [Wire(2)] public long tradeRestoreTime;
    [Wire(3)] public int yellRemainCount;
    [Wire(4)] public long yellRestoreTime;
    [Wire(5)] public List<int> yellTeamIdList = [];
    [Wire(6)] public int replyYellRemainCount;
    [Wire(7)] public long replyYellLimitTime;
    [Wire(8)] public long clubCreateRestoreTime;

    public bool IsReleaseClub => isReleaseClub;
    public int TradeRemainCount => tradeRemainCount;
    public long TradeRestoreTime => tradeRestoreTime;
    public int YellRemainCount => yellRemainCount;
    public long YellRestoreTime => yellRestoreTime;
    public List<int> YellTeamIdList => yellTeamIdList;
    public int ReplyYellRemainCount => replyYellRemainCount;
    public long ReplyYellLimitTime => replyYellLimitTime;
    public long ClubCreateRestoreTime => clubCreateRestoreTime;
}
