/*
 * Numbers the kinds and states of agents, stock, team transfers and sharing; members without an
 * explicit number follow the one before, so their order fixes their values.
 */
namespace Kiv.Protocol;

public enum eAgentTypeCode
{
    INVALID = -1, NORMAL, PREMIUM, LEGEND, PACK_AGENT, OTHERS = 99,
}

public enum eAgentStatusCode
{
    INVALID = -1, NONE, LIST_UP,
}

public enum eAgentResetTypeCode
{
    INVALID = -1, NONE, SEASON,
}

public enum AgentDisplayFlagCode
{
    INVALID = -1, NOMAL, ITEM_ONLY,
}

public enum eLegendAgentCardCategoryCode
{
    INVALID = -1, NORMAL, RARE, SUPER_RARE, ULTRA_RARE, SKILL_BONUS_SUPER_RARE, SKILL_BONUS_ULTRA_RARE,
}

public enum eStockStatusCode
{
    INVALID = -1, EMPTY, STAY, ON_SALE, ON_TRADE, ON_TRAINING_SHUFFLE, ON_TRAINING_STRENGTHEN, ON_TRAINING_WAKEUP,
    /// <summary>
    /// ON_TRAINING_WAKEUP is 6; this one stands apart at 99.
    /// </summary>
    ON_LUMP_FIRE_SELECTED = 99,
}

public enum eTeamTransferStatusCode
{
    INVALID = -1, CLOSE, OPEN,
}

public enum eTeamTransferPlayerStatusCode
{
    /// <summary>
    /// EXPIRE is 5, then the count restarts at BOUGHT = 98, which makes SOLD_OUT 99.
    /// </summary>
    INVALID = -1, LOCK, EMPTY, REGIST, SIGN, CLOSE, EXPIRE, BOUGHT = 98, SOLD_OUT,
}

public enum eShareSnsTypeCode
{
    INVALID = -1, TWITTER, FACEBOOK,
}
