using Kiv.LocalServer.Serving;

namespace Kiv.LocalServer.Features;

/// <summary>The one list of what the server can do.</summary>
public static class AllFeatures
{
    public static Handlers Register()
    {
        var on = new Handlers();
        Accounts.AccountFeature.Register(on);
        Master.MasterFeature.Register(on);
        Home.HomeFeature.Register(on);
        Teams.TeamFeature.Register(on);
        Leagues.LeagueFeature.Register(on);
        Mails.MailFeature.Register(on);
        Records.RecordFeature.Register(on);
        return on;
    }
}
