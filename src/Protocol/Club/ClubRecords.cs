namespace Kiv.Protocol;

/// <summary>One club.</summary>
public sealed class ClubInfoResponseEntity : IResponsePacket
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

    public int ClubId { get; private set; }
    public eClubTypeCode ClubType { get; private set; }
    public string ClubName { get; private set; } = "";
    public string ClubComment { get; private set; } = "";
    public int Member { get; private set; }
    public int Trophy { get; private set; }
    public eClubEntryConditionCode ClubEntryConditionCode { get; private set; }
    public int TrophyLimit { get; private set; }
    public int Score { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        ClubId = clubId;
        ClubType = (eClubTypeCode)clubType;
        ClubName = clubName;
        ClubComment = clubComment;
        Member = member;
        Trophy = trophy;
        ClubEntryConditionCode = (eClubEntryConditionCode)entryCondition;
        TrophyLimit = trophyLimit;
        Score = score;
    }
}

/// <summary>The own team's club limits; times are unix seconds.</summary>
public sealed class ClubMemberStatusResponseEntity : IResponsePacket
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

    public bool IsReleaseClub { get; private set; }
    public int TradeRemainCount { get; private set; }
    public long TradeRestoreTime { get; private set; }
    public int YellRemainCount { get; private set; }
    public long YellRestoreTime { get; private set; }
    public List<int> YellTeamIdList { get; private set; } = [];
    public int ReplyYellRemainCount { get; private set; }
    public long ReplyYellLimitTime { get; private set; }
    public long ClubCreateRestoreTime { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        IsReleaseClub = isReleaseClub;
        TradeRemainCount = tradeRemainCount;
        TradeRestoreTime = tradeRestoreTime;
        YellRemainCount = yellRemainCount;
        YellRestoreTime = yellRestoreTime;
        YellTeamIdList = yellTeamIdList;
        ReplyYellRemainCount = replyYellRemainCount;
        ReplyYellLimitTime = replyYellLimitTime;
        ClubCreateRestoreTime = clubCreateRestoreTime;
    }
}
