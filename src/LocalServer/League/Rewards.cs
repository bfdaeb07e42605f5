/*
 * Books what a team earns, in two steps driven by LeagueClock. Count runs for each of the team's
 * matches as a week is played and adds to trophies, gold, career, order card and cards. Pay runs
 * when the season is over, reads the final places and titles from the LeagueTable, and sends the
 * reward by mail. It has to come before the next season begins, because that season's rank is
 * taken from the trophies Pay leaves.
 */
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.League;

/// <summary>What a league match leaves behind in the team: trophies, gold and figures.</summary>
public static class MatchRewards
{
    /// <summary>
    /// Win and loss depend on the rank; a draw brings one trophy in all of them.
    /// </summary>
    public static int Trophies(eLeagueRankCode rank, int runs, int opponentRuns)
    {
        var (win, lose) = GameDesign.MatchTrophies[(int)rank];
        return runs > opponentRuns ? win : runs < opponentRuns ? lose : 1;
    }

    /// <summary>
    /// Side, sheet and runs must all be given from this team's point of view. Nothing here notices
    /// a match counted twice.
    /// </summary>
    public static void Count(Team team, Side side, TeamSheet sheet, int runs, int opponentRuns, Season season)
    {
        var won = runs > opponentRuns;
        team.AddTrophies(Trophies(season.Rank, runs, opponentRuns));
        team.Purse.AddGold(GameDesign.MatchGold[(int)season.Rank]);

        var career = team.Career;
        // Null when the team no longer has the order card it played with; then only the career
        // counts the match.
        var order = team.OrderCards.Find(o => o.Id == side.Order.Id);
        if (won)
            career.Win++;
        else if (runs < opponentRuns)
            career.Lose++;
        else
            career.Draw++;
        if (order != null)
        {
            order.Games++;
            order.RunsFor += runs;
            order.RunsAgainst += opponentRuns;
            if (won)
                order.Win++;
            else if (runs < opponentRuns)
                order.Lose++;
            else
                order.Draw++;
        }
        var total = sheet.Total();
        // Neither number can be negative, so a sum of 0 means no hits and no runs. 27 outs are
        // nine full innings.
        if (total[Stat.PH] + opponentRuns == 0 && total[Stat.POuts] >= 27)
        {
            career.NoHitters++;
            // Batters and outs are also as many when a double play has taken a runner away.
            if (total[Stat.PBb] + total[Stat.PHbp] + total[Stat.E] == 0)
                career.PerfectGames++;
        }
        for (var slot = 0; slot < Lineup.Size; slot++)
        {
            if (sheet.Players[slot] is not { } figures)
                continue;
            var played = side.Lineup.Cards[slot];
            career.Total.Add(figures);
            career.Meet(played.CardId);
            career.Cards[played.CardId].Add(figures);
            // The career keeps the figures by CardId even when the card has left the team; the
            // season figures need the card itself.
            team.FindCard(played.UniqueId)?.Current.Add(figures);
        }
    }
}

/// <summary>What the end of a season brings: a place, titles, a pennant, and a mail with the reward.</summary>
public static class SeasonRewards
{
    /// <summary>
    /// Places start at 1. Multiplying before halving keeps the half steps: at rank number 1 the
    /// factor is 3 / 2, so 5 crystals become 7.
    /// </summary>
    public static (int Gold, int Crystal) For(eLeagueRankCode rank, int place)
    {
        var (gold, crystal) = GameDesign.PlaceRewards[place - 1];
        return (gold * (2 + (int)rank) / 2, crystal * (2 + (int)rank) / 2);
    }

    public static void Pay(Session session, Team team, Season season, LeagueTable table)
    {
        var place = table.Teams[table.IndexOf(team.Id)].Place;
        // The places go to the order card in the regular deck now, whichever was used during the
        // season.
        var order = team.OrderCards.Find(o => o.Id == team.Decks[(int)eDeckCode.REGULAR].OrderCardId);
        if (place == 1)
        {
            team.Career.Championships++;
            team.Pennants.Insert(0, new Pennant(1 + (int)season.Rank, session.Now));
            if (order != null)
                order.Winner++;
        }
        else if (order != null && place == 2)
            order.Second++;
        else if (order != null && place == 3)
            order.Third++;

        // A shared title counts for each team with a holder, but once per team even if two of its
        // cards share it.
        foreach (var title in Enum.GetValues<LeagueTable.Title>())
            if (table.HoldersOf(title).Any(line => line.TeamId == team.Id))
                team.Career.Titles[(int)title]++;
        if (HasCrown(LeagueTable.Title.Average, LeagueTable.Title.HomeRuns, LeagueTable.Title.RunsBattedIn))
            team.Career.BatterCrowns++;
        if (HasCrown(LeagueTable.Title.EarnedRunAverage, LeagueTable.Title.Wins, LeagueTable.Title.StrikeOuts))
            team.Career.PitcherCrowns++;

        // One and the same card must hold all the titles, though it may share them.
        bool HasCrown(params LeagueTable.Title[] titles) =>
            table.HoldersOf(titles[0]).Any(line => line.TeamId == team.Id && Array.TrueForAll(titles, t => table.HoldersOf(t).Contains(line)));

        // Luck does not last, no more than with the rivals: nobody climbs for ever.
        season.Faded = Math.Max(0, team.Trophy - GameDesign.TopLeagueTrophies) / 2;
        // Half of what lies above the top league's mark goes, rounded down: 301 above loses 150.
        // This precedes the mail, which quotes the new total.
        team.AddTrophies(-season.Faded);

        var (gold, crystal) = For(season.Rank, place);
        Mailbox.Of(session, team.Id).Send(session, "リーグ事務局", $"第{season.Number}シーズン {place}位の報酬",
            $"{season.Rank.GetAlias()}リーグでの{Schedule.Weeks * Schedule.Rounds}試合、おつかれさまでした。\n順位に応じた報酬をお受け取りください。"
            + (season.Faded > 0 ? $"\n\n頂点の争いは毎年あらたに始まります。トロフィーは{season.Faded}個減り、{team.Trophy}個からの再スタートです。" : ""),
            [Reward.Gold(gold), .. crystal > 0 ? [Reward.Crystal(crystal)] : Array.Empty<Reward>()]);
    }
}
