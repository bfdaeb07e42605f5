namespace Kiv.Protocol;

public enum eDeckCode
{
    INVALID = -1, REGULAR, CONVENTION, RESERVE2, MAX,
}

/// <summary>The twenty slots of a lineup.</summary>
public enum eBattingOrderCode
{
    INVALID = -1, REGULAR_1ST, REGULAR_2ND, REGULAR_3RD, REGULAR_4TH, REGULAR_5TH, REGULAR_6TH, REGULAR_7TH,
    REGULAR_8TH, REGULAR_9TH, RESERVE_1, RESERVE_2, RESERVE_3, RESERVE_4, STARTER_1, STARTER_2, STARTER_3,
    SET_UPPER_1, SET_UPPER_2, SET_UPPER_3, CLOSER,
}

/// <summary>The role of a slot; FARM is the list outside the twenty slots.</summary>
public enum eMemberTypeCode
{
    INVALID = -1, REGULAR, RESERVE, STARTER, SET_UPPER, CLOSER, FARM,
}

public enum eParameterMatchCode
{
    INVALID = -1, BEGINNER, AVERAGE, EXPERT,
}

public enum eHandedMatchCode
{
    INVALID = -1, NONE, RIGHT, LEFT,
}

public enum eCombinationRarityCode
{
    INVALID = -1, NORMAL, RARE, UNIQUE,
}
