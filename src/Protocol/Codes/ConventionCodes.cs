/*
 * Numbers the states and kinds of conventions and their sections, teams and leagues; counting
 * starts at INVALID = -1, so an unset field holds the member with 0, such as OPEN, not INVALID.
 */
namespace Kiv.Protocol;

public enum eEventConventionTypeCode
{
    INVALID = -1, NORMAL, CC_ROUND1, CC_ROUND2, CC_FINAL,
}

public enum eEcSectionStatusCode
{
    INVALID = -1, OPEN, MATCH, CLOSE, CANCEL, PAYBACK, DELETE,
}

public enum eEcTeamStatusCode
{
    INVALID = -1, ENTRY, MATCH, UNCONFIRMED, CONFIRMED, CANCEL,
}

public enum eEcLeagueStatusCode
{
    INVALID = -1, OPEN, MATCH, CLOSE,
}

public enum eCcAdvanceStatusCode
{
    INVALID = -1, DEFEATED, ADVANCED,
}

public enum eConventionEntryFeeTypeCode
{
    /// <summary>
    /// GOLD is 1; the explicit 99 keeps FREE's number when kinds are added after GOLD.
    /// </summary>
    INVALID = -1, CRYSTAL, GOLD, FREE = 99,
}

public enum eConventionItemTypeCode
{
    INVALID = -1, WIN, FIELDER_HR, FIELDER_RBI, FIELDER_H, FIELDER_SB, PITCHER_SO, TOTAL = 99,
}

public enum eConventionPlayerRuleTypeCode
{
    INVALID = -1, NONE, CARD_RARITY, PLAYER, PLAYER_KNOWLEDGE,
}
