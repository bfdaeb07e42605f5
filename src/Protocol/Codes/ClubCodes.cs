/*
 * Names the numbers for clubs: roles, entry, messages, competitions and the realtime server. Where
 * INVALID is -1, the next name is 0, which is also what a field holds that nobody has set, so
 * unset does not mean INVALID.
 */
namespace Kiv.Protocol;

public enum eClubTypeCode
{
    INVALID = -1, GENERAL_CLUB, EXCHANGE_CLUB,
}

public enum eClubEntryConditionCode
{
    INVALID = -1, STOP, APPLICATION, ANYONE,
}

public enum eClubRoleTypeCode
{
    /// <summary>
    /// LEADER is 0 and MEMBER 3, so a role that was never set reads as LEADER.
    /// </summary>
    INVALID = -1,
    [Alias("リーダー")] LEADER,
    [Alias("サブリーダー")] SUB_LEADER,
    [Alias("ベテラン")] EXPERT,
    [Alias("メンバー")] MEMBER,
}

public enum eClubRoleChangeTypeCode
{
    INVALID = -1, PROMOTE, DEMOTE,
}

public enum eClubReplyCode
{
    INVALID = -1, APPROVE, DENIAL,
}

public enum eClubSerachTypeCode
{
    INVALID = -1, NORMAL, DETAIL,
}

public enum eClubYellTypeCode
{
    INVALID = -1, NORMAL, REPLY,
}

public enum eClubShareTypeCode
{
    INVALID = -1, REGULAR_MATCH, PRACTICE_MATCH,
}

public enum eClubMemberStatusCode
{
    INVALID = -1, OUT, ACTIVE,
}

public enum eClubMessageTypeCode
{
    /// <summary>
    /// MESSAGE is 0 and CLUB_MISSION_ACHIEVE 21. NEW_MESSAGE is fixed at 99, so names added before
    /// it do not move it.
    /// </summary>
    INVALID = -1, MESSAGE, CREATE_CLUB, ENTRY_REQUEST, ENTRY_REQUEST_APPROVE, ENTRY_REQUEST_DENIAL, MEMBER_ENTRY,
    MEMBER_LEAVE, MEMBER_EXPULSION, MEMBER_PROMOTE, MEMBER_DEMOTE, CONFIGURATION_CHANGE, LEADER_CHANGE,
    SHARE_REGULAR_MATCH, TRADE_START, TRADE_CANCEL, TRADE_COMPLETE, YELL, PRACTICE_MATCH, SHARE_PRACTICE_MATCH,
    REPLYABLE_YELL, REPLY_YELL, CLUB_MISSION_ACHIEVE, NEW_MESSAGE = 99,
}

public enum eClubCompetitionMatchTypeCode
{
    INVALID = -1, REGULAR, EVENT_CONVENTION,
}

public enum eClubCompetitionItemTypeCode
{
    INVALID = -1, WIN, FIELDER_HR, FIELDER_RBI, FIELDER_H, FIELDER_SB, PITCHER_SO,
}

public enum eClubCompetitionCondition
{
    /// <summary>
    /// Has no INVALID; an unset value is Open.
    /// </summary>
    Open, Start, End, Close,
}

public enum eRealtimeServerCode
{
    INVALID = -1, CHAT,
}
