/*
 * Builds the table of request handlers by passing one Handlers object through the Register method
 * of each feature and returning it filled. A feature adds its own requests to that shared object,
 * so the list here decides what the table contains.
 */
using Kiv.LocalServer.Serving;

namespace Kiv.LocalServer.Features;

/// <summary>The one list of what the server can do.</summary>
public static class AllFeatures
{
    public static Handlers Register()
    {
        // A new feature needs its own line below; without it, its Register is not run here and its
        // handlers are missing from the result.
        var on = new Handlers();
        Accounts.AccountFeature.Register(on);
        Master.MasterFeature.Register(on);
        Home.HomeFeature.Register(on);
        Teams.TeamFeature.Register(on);
        Leagues.LeagueFeature.Register(on);
        Matches.MatchFeature.Register(on);
        Lineups.LineupFeature.Register(on);
        Stock.StockFeature.Register(on);
        Stock.TrainingFeature.Register(on);
        Mails.MailFeature.Register(on);
        Missions.MissionFeature.Register(on);
        Shop.ShopFeature.Register(on);
        Shop.AgentFeature.Register(on);
        Market.MarketFeature.Register(on);
        Cups.CupFeature.Register(on);
        Records.RecordFeature.Register(on);
        Clubs.ClubFeature.Register(on);
        Clubs.ClubMemberFeature.Register(on);
        Clubs.ClubChatFeature.Register(on);
        Clubs.ClubTrades.Register(on);
        Clubs.ClubYells.Register(on);
        Debug.DebugFeature.Register(on);
        return on;
    }
}
