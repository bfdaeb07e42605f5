using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>What a scout costs and how long he stays, told alike on the shop's page and in every dialog.</summary>
public static class ShopRules
{
    public enum Currency { None, Gold, Crystal, AgentTicket }

    const int FirstForLessons = KivUtilityConstants.TutorialAgentId, LastForLessons = 20_000;

    public static bool IsForLessons(int agentId) => agentId is >= FirstForLessons and <= LastForLessons;

    public static DateTime EndOf(AgentResponseEntity agent) =>
        agent.AgentResetTypeCode == eAgentResetTypeCode.SEASON ? agent.ListUpNumberResetDateTime : agent.ListupEndDateTime;

    /// <summary>Whoever always stays has no time to tell.</summary>
    public static bool IsTimed(AgentResponseEntity agent) => agent.AgentTypeCode == eAgentTypeCode.OTHERS || agent.UseLimit >= 0;

    /// <summary>Without a limit there is always somebody left.</summary>
    public static bool IsSoldOut(AgentResponseEntity agent) => agent.UseLimit >= 0 && agent.UseLimit - agent.Count <= 0;

    public static Currency CurrencyOf(AgentResponseEntity agent) =>
        agent.ItemId > 0 ? Currency.AgentTicket
        : agent.Gold > 0 ? Currency.Gold
        : agent.Crystal > 0 ? Currency.Crystal
        : Currency.None;

    public static int PriceOf(AgentResponseEntity agent) => CurrencyOf(agent) switch
    {
        Currency.AgentTicket => 1,
        Currency.Gold => agent.Gold,
        Currency.Crystal => agent.Crystal,
        _ => 0,
    };

    /// <summary>For new candidates in place of those who wait; below 0 the price stays the same.</summary>
    public static int RePriceOf(AgentResponseEntity agent) => CurrencyOf(agent) switch
    {
        Currency.Gold => agent.ReGold,
        Currency.Crystal => agent.ReCrystal,
        _ => -1,
    };

    /// <summary>With its icon, in its colour.</summary>
    public static string PriceText(Currency currency, int price) => currency switch
    {
        Currency.AgentTicket => $"<color=#FF7124>:UI_icon_ticket: ×{price:#,0}枚</color>",
        Currency.Gold => $"<color=#E6B905>:UI_icon_gold: {price:#,0}</color>",
        _ => $"<color=#00B104>:UI_icon_crystal: {price:#,0}</color>",
    };

    /// <summary>What the team has of what this scout takes.</summary>
    public static int BalanceFor(AgentResponseEntity agent) => CurrencyOf(agent) switch
    {
        Currency.AgentTicket => agent.ItemNumber,
        Currency.Gold => TeamDataModel.TeamAccount.Value.GoldAmount.Value,
        _ => TeamDataModel.TeamAccount.Value.CrystalAmount.Value,
    };
}
