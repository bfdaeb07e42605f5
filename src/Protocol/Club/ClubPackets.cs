/*
 * Defines the packets to read, create, configure and search clubs. Requests can be built empty and
 * filled field by field, or through a constructor that turns enums into the integers kept in the
 * fields. After a response has been read, OnAfterDeserialize runs the base step and then hands the
 * same header to its nested entities and lists. Callers read the results through properties that
 * return the stored objects themselves, not copies.
 */
namespace Kiv.Protocol;

[ApiPath("club/info/{clubId}")]
public sealed class ClubInfoRequestPacket : ApiRequest<ClubInfoRequestPacket, ClubInfoResponsePacket>
{
    /// <summary>
    /// No Wire number: the name ties it to the placeholder in the path. It is 0 after the empty
    /// constructor, so set it before sending.
    /// </summary>
    public int clubId;

    /// <summary>
    /// Written out because a class that declares another constructor gets no implicit empty one.
    /// </summary>
    public ClubInfoRequestPacket()
    {
    }

    public ClubInfoRequestPacket(int clubId) => this.clubId = clubId;
}

public sealed class ClubInfoResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubInfoResponseEntity clubInfo = new();
    [Wire(2)] public List<ClubMemberResponseEntity> clubMemberList = [];

    public ClubInfoResponseEntity ClubInfo => clubInfo;
    public List<ClubMemberResponseEntity> ClubMemberList => clubMemberList;

    /// <summary>
    /// Scalars need no step here, but an entity or list added to this response needs its own line,
    /// or it is never given the header.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        clubInfo.DeserializeOrDefault(header);
        clubMemberList.DeserializeOrDefault(header);
    }
}

[ApiPath("club/create")]
public sealed class ClubCreateRequestPacket : ApiRequest<ClubCreateRequestPacket, ClubCreateResponsePacket>
{
    [Wire(0)] public int clubType;
    [Wire(1)] public string? clubName;
    [Wire(2)] public string? clubComment;
    [Wire(3)] public int entryCondition;
    [Wire(4)] public int trophyLimit;

    public ClubCreateRequestPacket()
    {
    }

    /// <summary>
    /// The tuples are matched by position, so both sides must keep the same order. The two strings
    /// are the risk: swapping clubName and clubComment on one side would still compile.
    /// </summary>
    public ClubCreateRequestPacket(
        eClubTypeCode clubTypeCode, string clubName, string clubComment, eClubEntryConditionCode entryConditionCode, int trophyLimit) =>
        (clubType, this.clubName, this.clubComment, entryCondition, this.trophyLimit) =
            ((int)clubTypeCode, clubName, clubComment, (int)entryConditionCode, trophyLimit);

    /// <summary>
    /// ApiPath gives a path without a verb, so the choice of POST is made here;
    /// ClubInfoRequestPacket has no such override and keeps the inherited setting.
    /// </summary>
    public override bool usePostMethod => true;
}

public sealed class ClubCreateResponsePacket : ApiResponsePacket
{
    [Wire(1)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(2)] public ClubInfoResponseEntity clubInfo = new();
    [Wire(3)] public TeamInfoResponseEntity teamInfo = new();

    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public ClubInfoResponseEntity ClubInfo => clubInfo;
    public TeamInfoResponseEntity TeamInfo => teamInfo;

    /// <summary>
    /// The base step comes first, then the account, the club and the team, all with one header.
    /// </summary>
    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamAccount.DeserializeOrDefault(header);
        clubInfo.DeserializeOrDefault(header);
        teamInfo.DeserializeOrDefault(header);
    }
}

[ApiPath("club/configuration/change")]
public sealed class ClubConfigurationChangeRequestPacket
    : ApiRequest<ClubConfigurationChangeRequestPacket, ClubConfigurationChangeResponsePacket>
{
    [Wire(0)] public string? clubComment;
    /// <summary>
    /// The settings are sent as a full set: a request built empty carries 0 here and in
    /// trophyLimit, not the club's current values.
    /// </summary>
    [Wire(1)] public int entryCondition;
    [Wire(2)] public int trophyLimit;

    public ClubConfigurationChangeRequestPacket()
    {
    }

    public ClubConfigurationChangeRequestPacket(string clubComment, eClubEntryConditionCode entryConditionCode, int trophyLimit) =>
        (this.clubComment, entryCondition, this.trophyLimit) = (clubComment, (int)entryConditionCode, trophyLimit);

    public override bool usePostMethod => true;
}

public sealed class ClubConfigurationChangeResponsePacket : ApiResponsePacket
{
    [Wire(1)] public ClubInfoResponseEntity clubInfo = new();

    public ClubInfoResponseEntity ClubInfo => clubInfo;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        clubInfo.DeserializeOrDefault(header);
    }
}

/// <summary>Bounds of 0 are open.</summary>
[ApiPath("club/search")]
public sealed class ClubSearchRequestPacket : ApiRequest<ClubSearchRequestPacket, ClubSearchResponsePacket>
{
    [Wire(0)] public int searchType;
    [Wire(1)] public string? searchWord;
    /// <summary>
    /// With minMember 10 and maxMember 0, the search asks for clubs of ten members or more; the
    /// trophy pairs below follow the same rule.
    /// </summary>
    [Wire(2)] public int minMember;
    [Wire(3)] public int maxMember;
    [Wire(4)] public List<int>? entryConditionList;
    [Wire(5)] public int minTrophy;
    [Wire(6)] public int maxTrophy;
    [Wire(7)] public int minTrophyLimit;
    [Wire(8)] public int maxTrophyLimit;

    public ClubSearchRequestPacket()
    {
    }

    public ClubSearchRequestPacket(
        eClubSerachTypeCode searchTypeCode, string searchWord, int minMember, int maxMember,
        List<eClubEntryConditionCode> entryConditionCodeList, int minTrophy, int maxTrophy, int minTrophyLimit, int maxTrophyLimit)
    {
        searchType = (int)searchTypeCode;
        this.searchWord = searchWord;
        (this.minMember, this.maxMember) = (minMember, maxMember);
        // Builds a new list of numbers in the same order, so later changes to the caller's list do
        // not reach the request. An empty list stays empty, but null throws here; the empty
        // constructor leaves the field null instead.
        entryConditionList = entryConditionCodeList.ConvertAll(code => (int)code);
        (this.minTrophy, this.maxTrophy) = (minTrophy, maxTrophy);
        (this.minTrophyLimit, this.maxTrophyLimit) = (minTrophyLimit, maxTrophyLimit);
    }

    public override bool usePostMethod => true;
}

public sealed class ClubSearchResponsePacket : ApiResponsePacket
{
    [Wire(1)] public List<ClubInfoResponseEntity> clubInfoList = [];

    public List<ClubInfoResponseEntity> ClubInfoList => clubInfoList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        clubInfoList.DeserializeOrDefault(header);
    }
}
