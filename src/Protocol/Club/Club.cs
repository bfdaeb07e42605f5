/*
 * Covers looking up, creating, configuring and searching clubs, along with the entities that
 * describe a club, its members and the own team's limits. Requests take enums from the caller and
 * store them as numbers when constructed; response entities keep the numbers and cast them back to
 * enums on each read. ClubInfoResponseEntity is shared by the lookup, create, change and search
 * responses, so a change to it affects all four.
 */
namespace Kiv.Protocol;

[ApiGet("club/info/{clubId}")]
public sealed partial class ClubInfoRequestPacket(int clubId) : ApiRequest<ClubInfoRequestPacket, ClubInfoResponsePacket>
{
    /// <summary>
    /// Has no Wire number; its name matches the placeholder in the route above. Rename both
    /// together.
    /// </summary>
    public int clubId = clubId;
}

public sealed partial class ClubInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubInfoResponseEntity clubInfo = new();
    [Wire(2)] public List<ClubMemberResponseEntity> clubMemberList = [];
}

[ApiPost("club/create")]
public sealed partial class ClubCreateRequestPacket(
    eClubTypeCode clubTypeCode, string clubName, string clubComment, eClubEntryConditionCode entryConditionCode, int trophyLimit)
    : ApiRequest<ClubCreateRequestPacket, ClubCreateResponsePacket>
{
    /// <summary>
    /// The enum is stored as its number at construction. The field can be changed afterwards, and
    /// nothing checks the new number.
    /// </summary>
    [Wire(0)] public int clubType = (int)clubTypeCode;
    [Wire(1)] public string clubName = clubName;
    [Wire(2)] public string clubComment = clubComment;
    [Wire(3)] public int entryCondition = (int)entryConditionCode;
    [Wire(4)] public int trophyLimit = trophyLimit;
}

public sealed partial class ClubCreateResponsePacket : ApiResponsePacket, IHasTeamInfo, IHasTeamAccount
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public ClubInfoResponseEntity clubInfo = new();
    [Wire(3)] public TeamInfoResponseEntity teamInfo = new();
}

[ApiPost("club/configuration/change")]
public sealed partial class ClubConfigurationChangeRequestPacket(string clubComment, eClubEntryConditionCode entryConditionCode, int trophyLimit)
    : ApiRequest<ClubConfigurationChangeRequestPacket, ClubConfigurationChangeResponsePacket>
{
    /// <summary>
    /// Only the comment, entry condition and trophy limit can be changed here. Unlike creation, the
    /// request has no name or type, and it does not say which club is meant.
    /// </summary>
    [Wire(0)] public string clubComment = clubComment;
    [Wire(1)] public int entryCondition = (int)entryConditionCode;
    [Wire(2)] public int trophyLimit = trophyLimit;
}

public sealed partial class ClubConfigurationChangeResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubInfoResponseEntity clubInfo = new();
}

/// <summary>Bounds of 0 are open.</summary>
[ApiPost("club/search")]
public sealed partial class ClubSearchRequestPacket(
    eClubSerachTypeCode searchTypeCode, string searchWord, int minMember, int maxMember,
    List<eClubEntryConditionCode> entryConditionCodeList, int minTrophy, int maxTrophy, int minTrophyLimit, int maxTrophyLimit)
    : ApiRequest<ClubSearchRequestPacket, ClubSearchResponsePacket>
{
    [Wire(0)] public int searchType = (int)searchTypeCode;
    [Wire(1)] public string searchWord = searchWord;
    /// <summary>
    /// A minimum of 10 with a maximum of 0 therefore asks for ten or more members. Nothing here
    /// checks that a minimum lies below its maximum.
    /// </summary>
    [Wire(2)] public int minMember = minMember;
    [Wire(3)] public int maxMember = maxMember;
    /// <summary>
    /// Makes a new list of numbers in the same order, duplicates included, so later changes to the
    /// caller's list have no effect. An empty list stays empty; a null list throws while the
    /// request is being constructed.
    /// </summary>
    [Wire(4)] public List<int> entryConditionList = entryConditionCodeList.ConvertAll(code => (int)code);
    [Wire(5)] public int minTrophy = minTrophy;
    [Wire(6)] public int maxTrophy = maxTrophy;
    [Wire(7)] public int minTrophyLimit = minTrophyLimit;
    [Wire(8)] public int maxTrophyLimit = maxTrophyLimit;
}

public sealed partial class ClubSearchResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<ClubInfoResponseEntity> clubInfoList = [];
}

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

    /// <summary>
    /// Differs from the wire field clubType only in the case of its first letter: this one is the
    /// enum, the field is the number.
    /// </summary>
    public eClubTypeCode ClubType => (eClubTypeCode)clubType;
    public eClubEntryConditionCode ClubEntryConditionCode => (eClubEntryConditionCode)entryCondition;
}

/// <summary>A member: the team's profile with league rank and ranking.</summary>
public sealed partial class ClubMemberResponseEntity : TeamProfileResponseEntity
{
    /// <summary>
    /// Numbering starts at 10 because the class extends TeamProfileResponseEntity; further fields
    /// go on after 12.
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
    /// <summary>
    /// These values are a snapshot: no code here lowers a count or restores it when its time has
    /// passed.
    /// </summary>
    [Wire(0)] public bool isReleaseClub;
    [Wire(1)] public int tradeRemainCount;
    [Wire(2)] public long tradeRestoreTime;
    [Wire(3)] public int yellRemainCount;
    [Wire(4)] public long yellRestoreTime;
    [Wire(5)] public List<int> yellTeamIdList = [];
    [Wire(6)] public int replyYellRemainCount;
    [Wire(7)] public long replyYellLimitTime;
    [Wire(8)] public long clubCreateRestoreTime;
}
