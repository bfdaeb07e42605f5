/*
 * Holds limits, ids and special week numbers as constants; nothing is enforced here, so the code
 * that compares with them must do it. Constants are compiled into the assemblies that use them, so
 * after a change client and server must both be rebuilt.
 */
namespace Kiv.Protocol;

/// <summary>The rules of the game in numbers that client and server compare with.</summary>
public static class KivUtilityConstants
{
    public const int TeamNameLength = 12, ClubNameLength = 12, CommentLength = 100;
    public const int ClubMemberMax = 30;
    public const int ShopCardNumMax = 4;
    public const int PackAgentCardNumMax = 5;
    public const int RegularSeasonLastWeek = 36;
    /// <summary>
    /// Lies above RegularSeasonLastWeek, so a test for weeks up to 36 leaves it out.
    /// </summary>
    public const int RegularSeasonResultWeek = 99;
    public const int TutorialEndTrophyNum = 300;
    public const int MaxTeamTrophyCount = 999999;
    public const int LegendAgentId = 2;
    public const int TutorialAgentId = 10000;
    public const int PackAgentId = 100000;
    public const int PlayerMaxSeasonCount = 10;
    public const int PackAgentBuyAmountMax = 10;
    public const int LumpFireListCountMax = 12;
    public const int ClubEntryRequestLimitTime = 86400;
    public const int ClubEntryRequestTextLength = 30;
    public const int ClubChatRequestTextLength = 100;
    public const int TransferReleasePlayerCount = 4;
    public const int TransferMarketPlayerCount = 12;
    public const int TrainingPlayerCount = 2;
}
