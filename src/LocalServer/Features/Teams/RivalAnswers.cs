/*
 * Builds team records for rivals, who have no stored Team document. Full turns the rival's lineup
 * for the coming league week into decks and player lists, and Info fills the profile. Both combine
 * two sources: a past computed from the rival's fixed rates and seasons, and the deeds noted in
 * the RivalBook of the player's league. Past titles are computed in one place, so the pennant
 * count in Info agrees with the list from Pennants.
 */
using Kiv.LocalServer.Features.Leagues;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Teams;

/// <summary>The teams of other owners in the records that tell of the player's.</summary>
public static class RivalAnswers
{
    /// <summary>A rival has one lineup, shown for all three decks.</summary>
    public static TeamInfoResponsePacket Full(Session session, int id)
    {
        var rival = session.World.Rival(id) ?? throw TeamFaces.Unknown();
        // Season and week come from the league of the player who asks, not from the rival's id.
        var (season, week) = LeagueClock.NextOf(session, session.Account.TeamId);
        var lineup = rival.LineupIn(season, week);
        var deck = new Deck { OrderCardId = lineup.OrderCardId, Slots = [.. lineup.Cards.Select(c => c.UniqueId)] };
        var cards = LeagueAnswers.CardsOf(session, id);
        // A card without an entry in the league's tables passes null and is shown with fresh
        // figures.
        var players = lineup.Cards.Select(c => TeamAnswers.ToAnswer(session.World, c, cards.GetValueOrDefault(c.UniqueId)?.Figures))
            .ToList();
        var pennants = Pennants(session, rival);
        return new TeamInfoResponsePacket
        {
            teamInfo = Info(session, id),
            teamFormationList = [new TeamFormationResponseEntity
            {
                // This initializer writes into the formationResult that the entity already holds;
                // it does not create one.
                formationId = lineup.OrderCardId, formationResult = { formationId = lineup.OrderCardId },
            }],
            teamDeckList = [.. Enumerable.Range(0, 3).Select(i => TeamAnswers.ToAnswer(deck, i))],
            fielderTeamPlayerList = players[..Lineup.Starters],
            pitcherTeamPlayerList = players[Lineup.Starters..],
            topTeamPennantList = TeamAnswers.Pennants(session, pennants, TeamAnswers.TopPennants),
            allTeamPennantList = TeamAnswers.Pennants(session, pennants),
        };
    }

    /// <summary>His past, and on top of it what he has done since the player came.</summary>
    public static TeamInfoResponseEntity Info(Session session, int id)
    {
        var rival = session.World.Rival(id) ?? throw TeamFaces.Unknown();
        var info = TeamAnswers.Profile<TeamInfoResponseEntity>(TeamFaces.Of(session, id), TeamFaces.LastAccess(session, id));
        var book = RivalBook.Look(session, session.Account.TeamId);
        var record = book.Of(session.World, id);
        // The two counts differ on purpose: past stops where the book begins, seasons runs up to
        // the current one. With SeasonsPlayed 10, FirstSeason 3 and Season 5 they are 12 and 14.
        var (past, seasons) = (PastSeasons(book, rival), rival.SeasonsPlayed + Math.Max(0, book.Season - 1));
        info.leagueInfo = LeagueAnswers.Short(session, id);
        info.leagueRank = info.maxLeagueRank = (int)rival.Rank;
        info.maxTrophy = record.MaxTrophy;
        var games = past * Schedule.Weeks * Schedule.Rounds;
        // Whole-number division rounds down: 305 games at 55 in a hundred give 167 wins. The
        // remaining 138 become losses, so the computed past has no draws.
        var wins = games * rival.WinsInHundred / 100;
        info.teamResult = FigureAnswers.ToTeamResult(new Figures(), wins + record.Won + record.Win,
            games - wins + record.Lost + record.Lose, record.Drawn + record.Draw);
        info.totalWin = info.teamResult.win;
        info.winnerCount = PastTitles(book, rival) + record.Championships;
        (info.ecTotalWin, info.ecWinnerCount) = Cups(record.Cups, seasons * rival.CupWinsInSeason);
        (info.ccTotalWin, info.ccWinnerCount) = (seasons * rival.ClubCupWinsInSeason + (record.ClubCups?.Win ?? 0),
            record.ClubCups?.Places[0] ?? 0);
        info.pennantCount = PastTitles(book, rival) + (record.Pennants?.Count ?? 0);
        // Starts at 20 and grows by 6 a season, so 14 seasons give 104, but never more than the
        // cards that exist.
        info.acquiredPlayerCount = Math.Min(20 + seasons * 6, session.World.Cards.Length);
        return info;
    }

    static (int Wins, int Titles) Cups(CupRecord? seen, int otherWins) =>
        (otherWins + (seen?.Win ?? 0), otherWins / RivalTeam.CupWinsForTitle + (seen?.Places[0] ?? 0));

    /// <summary>Also those that a player had behind him before the rivals' careers were counted.</summary>
    static int PastSeasons(RivalBook book, RivalTeam rival) => rival.SeasonsPlayed + Math.Max(0, book.FirstSeason - 1);

    /// <summary>
    /// Rounds down, so a title counts only once its full span of seasons has passed.
    /// </summary>
    static int PastTitles(RivalBook book, RivalTeam rival) => PastSeasons(book, rival) / RivalTeam.SeasonsForTitle;

    static List<Pennant> Pennants(Session session, RivalTeam rival)
    {
        // One hundred days in seconds. The computed pennants run backwards from the creation of
        // the player's team, the first 100 days before it, the second 200, and follow the recorded
        // ones.
        const long between = 100 * 86400;
        var book = RivalBook.Look(session, session.Account.TeamId);
        return [.. book.Of(session.World, rival.Id).Pennants ?? [], .. Enumerable.Range(1, PastTitles(book, rival))
            .Select(i => new Pennant(1 + (int)rival.Rank, session.Team.CreatedAt - i * between))];
    }
}
