/*
 * Works out which notices are due from the state of the team, its league, the shop and the
 * tournaments, and compares their numbers with the highest ones kept in team.ShownNotices. Of
 * lists those still unseen, and MarkShown stores the number once the client has shown a page.
 */
using Kiv.LocalServer.Features.Clubs;
using Kiv.LocalServer.Features.Cups;
using Kiv.LocalServer.Features.Shop;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Home;

/// <summary>
/// Pictures that open over a page of the home screen when the player comes there, each once: a welcome, a new season or
/// league, a day's tournament, whatever has opened.
/// </summary>
public static class Notices
{
    /// <summary>
    /// A page never shown counts as 0, so numbers have to start at 1. After season 3 has been seen,
    /// only season 4 opens the TEAM page again.
    /// </summary>
    public static List<PlacementResponseEntity> Of(Session session, Team team) =>
        [.. Due(session, team).Where(n => team.ShownNotices.GetValueOrDefault(n.Page) < n.Number).Select(n => new PlacementResponseEntity
        {
            placementType = (int)n.Page, placementUrl = $"{session.Services.Address}picture/notice/{n.Picture}",
        })];

    /// <summary>
    /// Stores the number due at the time of the report; if nothing is due for the page, nothing
    /// changes.
    /// </summary>
    public static void MarkShown(Session session, Team team, PlacementTypeCode page)
    {
        foreach (var notice in Due(session, team))
            if (notice.Page == page)
                team.ShownNotices[page] = notice.Number;
    }

    /// <summary>At most one for a page; a higher number is news.</summary>
    static IEnumerable<(PlacementTypeCode Page, int Number, string Picture)> Due(Session session, Team team)
    {
        if (LeagueClock.BookOf(session, team.Id).Current is not { } season)
            yield break;
        yield return (PlacementTypeCode.TEAM, season.Number, season.Number == 1 ? "welcome" : "season");
        // Only at the team's best rank so far, so falling back to a lower league brings no
        // picture.
        if (season.Rank > eLeagueRankCode.BEGINNER && season.Rank == team.MaxRank)
            yield return (PlacementTypeCode.LEAGUE, (int)season.Rank, $"{(int)season.Rank}");
        // The number is fixed at 1, so this shows once for good.
        if (team.MaxRank >= GameDesign.TradeRank && ClubHouse.Of(session).OfTeam(team.Id) != null)
            yield return (PlacementTypeCode.CLUB, 1, "trade");
        // Rises from 1 to 2 at PLATINUM, which makes it news a second time.
        if (season.Rank >= eLeagueRankCode.SILVER)
            yield return (PlacementTypeCode.TRANS, season.Rank >= eLeagueRankCode.PLATINUM ? 2 : 1, "market");
        // The first day stays the same while the offer runs, so one offer shows once.
        if (Agents.Today(session).FirstOrDefault(a => a.Id == Agents.LimitedPack) is { } limited)
            yield return (PlacementTypeCode.SHOP, limited.FirstDay, "limited");
        var entries = CupBook.Of(session, team.Id);
        // Today's number makes this news once a day, as long as an open tournament has not been
        // entered.
        if (Cup.At(session, 0).Any(cup => !cup.Kind.IsForClubs && session.Now < cup.EntryEnd(session) && entries.Find(cup) == null))
            yield return (PlacementTypeCode.CONVENTION, session.Today, "cup");
    }
}
