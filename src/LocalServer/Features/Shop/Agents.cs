using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Shop;

/// <param name="UseLimit">Signings in one period, -1 for any number. 0 would read as sold out.</param>
/// <param name="Points">Agent points for each signing.</param>
public sealed record Agent(int Id, eAgentTypeCode Type, string Name, string Description, int Crystal, int Gold, int ListUp, int UseLimit,
    int Points, Rates Rates, string Picture)
{
    /// <summary>Crystals for other candidates in place of those who wait; -1 asks the full price again.</summary>
    public int ReCrystal { get; init; } = -1;

    /// <summary>The ticket that he takes in place of money, or 0.</summary>
    public int Ticket { get; init; }

    /// <summary>What a pack agent sells.</summary>
    public int PackId { get; init; } = Packs.Standard;

    /// <summary>He comes for some days; 0 for those who always stay.</summary>
    public int FirstDay { get; init; }
    public int LastDay { get; init; }

    public bool IsStepped => ReCrystal >= 0;
}

public static class Agents
{
    public const int Normal = 1, Legend = KivUtilityConstants.LegendAgentId, Premium = 3, Pack = 4, FirstClub = 101,
        TicketScout = 201, TicketPack = 202, LimitedPack = 203, Tutorial = KivUtilityConstants.TutorialAgentId;
    const int ClubsADay = 2;

    /// <summary>The limited pack is sold on the first days of each of its turns.</summary>
    const int LimitedTurn = 5, LimitedDays = 2;

    public static readonly Agent[] Standing =
    [
        new(Normal, eAgentTypeCode.NORMAL, "ノーマルエージェント", "ゴールドで気軽に依頼できるエージェント。3人の候補から1人と契約できます。", 0, 1_500, 3, -1, 3,
            new(76, 21.5, 2.4, .1, 0), "normal"),
        new(Legend, eAgentTypeCode.LEGEND, "レジェンドエージェント", "エージェントポイントで、好きな選手を指名して契約できます。", 0, 0, 0, 5, 0, new(0, 0, 0, 100, 0), "legend"),
        new(Premium, eAgentTypeCode.PREMIUM, "プレミアムエージェント", "R以上の候補4人から1人を選べる、腕利きのエージェント。", 80, 0, 4, -1, 10, new(0, 82, 16, 1.9, .1),
            "premium") { ReCrystal = 60 },
        new(Pack, eAgentTypeCode.PACK_AGENT, "選手パック", "選手カード5枚入りのパックを購入できます。", 0, 4_000, 0, -1, 5, Packs.Find(Packs.Standard).Rates,
            "pack"),
        new(Tutorial, eAgentTypeCode.PREMIUM, "新入団エージェント", "新しいオーナーのための特別なエージェント。4人の候補から1人を選びましょう。", 0, 0, 4, 1, 0, new(0, 55, 42, 3, 0),
            "tutorial"),
    ];

    /// <summary>Every day two clubs send a scout of their own. Those who take tickets come anew each week, to teams that have had any.</summary>
    public static IEnumerable<Agent> Today(Session session)
    {
        var today = session.Today;
        var monday = JapaneseTime.MondayOf(JapaneseTime.WeekOf(today));
        if (today % LimitedTurn < LimitedDays)
            yield return new(LimitedPack, eAgentTypeCode.PACK_AGENT, "限定パック", "SRの出やすいパックを、期間中3回まで購入できます。", 120, 0, 0, 3, 5,
                Packs.Find(Packs.Limited).Rates, "limited")
            {
                PackId = Packs.Limited, FirstDay = today - today % LimitedTurn, LastDay = today - today % LimitedTurn + LimitedDays - 1,
            };
        if (Holds(Tickets.Scout))
            yield return new(TicketScout, eAgentTypeCode.OTHERS, "チケットスカウト", "スカウトチケット1枚で、R以上の候補4人から1人と契約できます。",
                0, 0, 4, -1, 5, new(0, 82, 16, 1.9, .1), "ticket")
            {
                Ticket = Tickets.Scout, FirstDay = monday, LastDay = monday + 6,
            };
        if (Holds(Tickets.Pack))
            yield return new(TicketPack, eAgentTypeCode.PACK_AGENT, "チケットパック", "パックチケット1枚で、選手カード5枚のパックと交換できます。",
                0, 0, 0, -1, 0, Packs.Find(Packs.Standard).Rates, "ticketpack")
            {
                Ticket = Tickets.Pack, FirstDay = monday, LastDay = monday + 6,
            };
        foreach (var club in ClubsOf(today))
            yield return ClubScout((int)club) with { FirstDay = today, LastDay = today };

        // Whoever has had a ticket knows what it is good for.
        bool Holds(int ticket) => session.Team.Purse.Tickets.ContainsKey(ticket);
    }

    public static IEnumerable<eModelTeamCode> ClubsOf(int day) =>
        Enumerable.Range(0, ClubsADay).Select(i => ModelClubs.All[(day * ClubsADay + i) % ModelClubs.All.Length].Code);

    static Agent ClubScout(int club) =>
        new(FirstClub + club, eAgentTypeCode.OTHERS, $"{ModelClubs.All[club].Short}スカウト",
            $"{ModelClubs.All[club].Name}の選手だけを紹介する、今日限りのエージェント。",
            60, 0, 4, 3, 10, new(0, 82, 16, 1.9, .1) { Club = ModelClubs.All[club].Code }, $"{FirstClub + club}") { ReCrystal = 45 };

    public static Agent Find(Session session, int id) =>
        Standing.Concat(Today(session)).FirstOrDefault(a => a.Id == id)
        ?? throw new Refusal(eKivApiErrorCode.AGENT_NOT_OPEN, "このエージェントは現在利用できません。");
}
