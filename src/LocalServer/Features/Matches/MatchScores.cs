/*
 * Turns a finished match into the entities that report its result: the score by innings, the men
 * credited with win, loss, save and hold, and a box score for both sides. Write is the way in; it
 * takes the line score from Board and calls Team once for either side, and Team calls Batter or
 * Pitcher for the slots whose sheet entry isn't null. After joins today's figures to those from
 * before the match, so season rates stand beside counts of today. No state is kept between calls.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Matches;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Matches;

/// <summary>Line score and box score of a match.</summary>
public static class MatchScores
{
    public static MatchResultResponseEntity Write(PlayedMatch match)
    {
        var game = match.Game;
        // Result is told from the home side, so WIN means that home won. Anything else, a draw
        // too, takes the second branch and puts the away side in the winner's place.
        var (winner, loser) = game.Result == eMatchResultCode.WIN ? (game.Home, game.Away) : (game.Away, game.Home);
        var (won, lost) = game.Result == eMatchResultCode.WIN ? (game.HomeSheet, game.AwaySheet) : (game.AwaySheet, game.HomeSheet);
        // A negative slot stands for nobody and becomes -1 in the answer; without the test it
        // would be used as an index into Cards.
        static long Id(Side side, int slot) => slot < 0 ? -1 : side.Lineup.Cards[slot].UniqueId;
        return new()
        {
            matchType = (int)match.Type, matchId = match.MatchId, round = match.Round, matchResult = (int)game.Result,
            matchScoreBoard = Board(game),
            winUniquePlayerId = Id(winner, won.Winner), saveUniquePlayerId = Id(winner, won.Saver),
            loseUniquePlayerId = Id(loser, lost.Loser),
            holdUniquePlayerIdList = [.. game.HomeSheet.Holders.Select(s => Id(game.Home, s)),
                .. game.AwaySheet.Holders.Select(s => Id(game.Away, s))],
            homeMatchTeamResult = Team(match, match.Home, game.Home, game.HomeSheet, match.HomeTrophies),
            awayMatchTeamResult = Team(match, match.Away, game.Away, game.AwaySheet, match.AwayTrophies),
        };
    }

    public static MatchScoreBoardResponseEntity Board(Game game) => new()
    {
        awayScoreList = [.. game.AwaySheet.Innings], homeScoreList = [.. game.HomeSheet.Innings],
    };

    /// <summary>
    /// Pitchers are sorted by a bool in descending order, which puts true, the starter, first. The
    /// sort is stable, so the relievers behind him stay in the order of their slots.
    /// StartingPitcher is used as an index without a test and has to be a real slot.
    /// </summary>
    static MatchTeamResultResponseEntity Team(PlayedMatch match, TeamFace face, Side side, TeamSheet sheet, int trophies) => new()
    {
        teamId = face.Id, teamName = face.Name, clubId = face.ClubId, clubName = face.ClubName, trophy = face.Trophy, gainTrophy = trophies,
        formationId = side.Order.Id, teamEmblemId = face.EmblemId,
        starterUniquePlayerId = side.Lineup.Cards[sheet.StartingPitcher].UniqueId,
        matchFielderPlayerResultList = [.. Enumerable.Range(0, Lineup.Starters).Where(slot => sheet.Players[slot] != null)
            .Select(slot => Batter(match, side, sheet, slot))],
        matchPitcherPlayerResultList = [.. Enumerable.Range(Lineup.Starters, Lineup.Size - Lineup.Starters)
            .Where(slot => sheet.Players[slot] != null).OrderByDescending(slot => slot == sheet.StartingPitcher)
            .Select(slot => Pitcher(match, side, sheet, slot))],
    };

    static Figures After(PlayedMatch match, long card, Figures today)
    {
        // The sum is a new object because Add changes the one it is called on; adding to the entry
        // in Before would count today again at the next call.
        var sum = new Figures();
        if (match.Before.TryGetValue(card, out var before))
            sum.Add(before);
        // A practice match leaves the season alone, so averages are then shown as they stood
        // before it.
        if (match.Type != eMatchTypeCode.PRACTICE)
            sum.Add(today);
        return sum;
    }

    /// <summary>
    /// Only avg comes from the season sum, the other figures are today's. Innings count from 0: a
    /// home run in the first inning stands in hrList as 0, and two in the same inning stand there
    /// twice.
    /// </summary>
    static MatchFielderPlayerResultResponseEntity Batter(PlayedMatch match, Side side, TeamSheet sheet, int slot)
    {
        var (card, f) = (side.Lineup.Cards[slot], sheet.Players[slot]!);
        // Home bats in the bottom half, so comparing Bottom with this keeps the plays of his own
        // side. The slot alone would also match the man with the same number in the other team.
        var isHome = side == match.Game.Home;
        // The order of the moments is the order of the innings.
        List<int> Innings(PlayKind kind, Func<Play, bool> counts) =>
            [.. match.Game.Plays.Where(p => p.Kind == kind && p.Bottom == isHome && p.Player == slot && counts(p))
                .Select(p => (int)p.Inning)];
        return new()
        {
            uniquePlayerId = card.UniqueId, playerId = card.CardId, battingOrder = slot, cond = card.Condition, play = true,
            avg = (float)After(match, card.UniqueId, f).Average, ab = f[Stat.Ab], r = f[Stat.R], h = f[Stat.H], rbi = f[Stat.Rbi],
            bb = f[Stat.Bb], hbp = f[Stat.Hbp], sh = f[Stat.Sh], e = f[Stat.E],
            hrList = Innings(PlayKind.Hit, p => p.HitType is >= (int)eHitTypeCode.HR_LF and <= (int)eHitTypeCode.HR_RF),
            sbList = Innings(PlayKind.Steal, p => p.Special),
        };
    }

    /// <summary>
    /// Here era, w, l, sv and hld come from the season sum and the rest from today. The figure
    /// POuts goes into ip as it is, undivided.
    /// </summary>
    static MatchPitcherPlayerResultResponseEntity Pitcher(PlayedMatch match, Side side, TeamSheet sheet, int slot)
    {
        var (card, f) = (side.Lineup.Cards[slot], sheet.Players[slot]!);
        var season = After(match, card.UniqueId, f);
        return new()
        {
            uniquePlayerId = card.UniqueId, playerId = card.CardId, battingOrder = slot, cond = card.Condition, play = true,
            era = (float)season.EarnedRunAverage, ip = f[Stat.POuts], h = f[Stat.PH],
            bbhbp = f[Stat.PBb] + f[Stat.PHbp], so = f[Stat.PSo], r = f[Stat.PR], er = f[Stat.PEr], w = season[Stat.PWin],
            l = season[Stat.PLose], sv = season[Stat.PSave], hld = season[Stat.PHold],
        };
    }
}
