using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Shop;

/// <summary>How far a team is with each agent, and what it has bought.</summary>
public sealed class ShopBook : TeamDocument, IDocument
{
    public sealed class Deal
    {
        /// <summary>The last day or the season that <see cref="Count"/> belongs to.</summary>
        public int Period { get; set; }
        public int Count { get; set; }
        public int Step { get; set; }
        public int Requests { get; set; }
        public List<OwnedCard> Candidates { get; set; } = [];
    }

    public static string Kind => "shop";
    public Dictionary<int, Deal> Deals { get; set; } = [];
    public Dictionary<int, int> GoldBought { get; set; } = [];
    public int GoldDay { get; set; }
    /// <summary>When a card was last shown to friends.</summary>
    public int SharedDay { get; set; } = -1;

    public static ShopBook Of(Session session) => session.Documents.OfTeam<ShopBook>(session.Team.Id);

    public Deal With(Session session, Agent agent)
    {
        if (!Deals.TryGetValue(agent.Id, out var deal))
            Deals[agent.Id] = deal = new Deal();
        var period = agent.Type == eAgentTypeCode.LEGEND ? LeagueClock.BookOf(session, TeamId).Current?.Number ?? 0
            : agent.UseLimit < 0 ? 0 : agent.LastDay;
        if (deal.Period == period)
            return deal;
        (deal.Period, deal.Count) = (period, 0);
        // The candidates of a scout go home with him; whoever comes again and again keeps his.
        deal.Candidates.Clear();
        return deal;
    }
}
