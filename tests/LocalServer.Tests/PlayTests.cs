/*
 * Plays 400 random but mostly sensible actions and checks after each that cards, decks and
 * currencies still add up. The loop reads the team, lets CheckPlaces and References judge it, and
 * hands that same answer to Act, which picks its targets from it and returns the answer's code.
 * What an action did to the cards therefore shows at the top of the next step, while the
 * currencies are checked at once in Act. Now and then time moves on or the server restarts.
 * CheckPlaces also serves NonsenseTests.
 */
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

/// <summary>A player who does whatever comes to his mind, as far as the rules allow.</summary>
public class PlayTests
{
    [Fact]
    public void No_card_and_no_coin_is_lost_or_doubled_whatever_a_player_does()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var random = new Random(5);
        var world = server.Server.Services.World;
        // Mails, rank and club come first, because the actions include opening packs, using the
        // market and trading within a club.
        player.Send(new MailAcquireRequestPacket(-1));
        player.Reach(eLeagueRankCode.BRONZE);
        player.Send(
            new ClubMemberEntryRequestPacket(
                player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29,
                    [eClubEntryConditionCode.ANYONE], 0, 0, 0, 300)).clubInfoList[0].clubId));
        var accepted = 0;
        for (var step = 0; step < 400; step++)
        {
            var team = player.Send(new TeamInfoRequestPacket());
            CheckPlaces(world, team);
            References.Check(world, team);
            if (step % 20 == 0)
                server.Wait(TimeSpan.FromMinutes(7));
            // Steps 99, 199, 299 and 399 restart the server, and the cards must come back exactly
            // as they were. Act can go on using the team read before, as its ids have just been
            // found unchanged.
            if (step % 100 == 99)
            {
                server.Restart();
                var again = player.Send(new TeamInfoRequestPacket());
                Assert.Equal(Ids(team), Ids(again));
            }
            if (Act(player, team, random) == 0)
                accepted++;
        }
        // Without this the test would also pass if the server refused everything.
        Assert.True(accepted > 100, $"only {accepted} requests were legal");
    }

    /// <summary>
    /// The sorted ids of roster and stock together, without empty places. Duplicates stay in, as
    /// CheckPlaces looks for them.
    /// </summary>
    static IEnumerable<long> Ids(TeamInfoResponsePacket team) =>
        team.fielderTeamPlayerList.Concat(team.pitcherTeamPlayerList).Select(c => c.uniquePlayerId)
            .Concat(team.teamStockPlayerList.Select(c => c.uniquePlayerId)).Where(id => id > 0).Order();

    /// <summary>
    /// Holds one team answer against the rules for places: no card twice, fixed roster sizes, a
    /// last stock place with status 0, and no person twice in the roster even on different cards.
    /// </summary>
    internal static void CheckPlaces(World.GameWorld world, TeamInfoResponsePacket team)
    {
        Assert.Equal(Ids(team).Distinct(), Ids(team));
        Assert.Equal((19, 12), (team.fielderTeamPlayerList.Count, team.pitcherTeamPlayerList.Count));
        Assert.Equal(0, team.teamStockPlayerList[^1].stockStatus);
        var roster = team.fielderTeamPlayerList.Concat(team.pitcherTeamPlayerList).Where(c => c.uniquePlayerId > 0).ToList();
        Assert.Equal(roster.Count, roster.Select(c => world.Card(c.playerId).Person.Id).Distinct().Count());
        // Each deck must place exactly the cards of the roster. With 28 cards its five lists
        // together hold those 28 ids, once each; a card missing from a deck, listed twice or left
        // behind after a switch breaks the equality.
        foreach (var deck in team.teamDeckList)
        {
            deck.OnAfterDeserialize(new ApiResponseMeta());
            Assert.Equal(roster.Select(c => c.uniquePlayerId).Order(),
                deck.startingFielderIdList.Concat(deck.reserveFielderIdList).Concat(deck.startingPitcherIdList)
                    .Concat(deck.fielderFarmUniquePlayerIdList).Concat(deck.pitcherFarmUniquePlayerIdList).Order());
        }
    }

    /// <summary>
    /// Does one random thing and returns its code, 0 if it was accepted. Try is used where the
    /// rules may say no, and Send where the request ought to succeed.
    /// </summary>
    static int Act(TestPlayer player, TeamInfoResponsePacket team, Random random)
    {
        T Any<T>(IReadOnlyList<T> list) => list[random.Next(list.Count)];
        // An empty place may be drawn as well; the request then carries no real card and is
        // expected to be refused.
        var stock = Any(team.teamStockPlayerList).uniquePlayerId;
        var roster = Any(team.fielderTeamPlayerList.Concat(team.pitcherTeamPlayerList).ToList()).uniquePlayerId;
        var order = Any(team.teamFormationList).formationId;
        ApiResponsePacket answer;
        // Of 21 equally likely numbers, a case with two of them comes up twice as often, and only
        // 20 reaches the default.
        switch (random.Next(21))
        {
            case 0 or 1:
                var listed = player.Try(new ShopAgentListUpRequestPacket(Any([1, 3])));
                if (listed.info.code != 0)
                    return listed.info.code;
                // Signing needs the agent id and a player from the list just received, so both
                // requests belong to one action.
                answer = player.Send(new ShopAgentSignRequestPacket(listed.agentId, Any(listed.agentPlayerList).uniquePlayerId));
                break;
            case 2: answer = player.Try(new ShopPackAgentBuyRequestPacket(4, random.Next(3))); break;
            case 3 or 4: answer = player.Try(new PackBoxOpenRequestPacket(Any([1, 2, 4]), 1)); break;
            case 5 or 6: answer = player.Try(new StockEntryRequestPacket(stock)); break;
            case 7 or 8: answer = player.Try(new StockSwitchRequestPacket(stock, roster)); break;
            case 9: answer = player.Try(new StockFireRequestPacket(stock)); break;
            case 10: answer = player.Try(new StockProtectionRequestPacket(stock)); break;
            case 11: answer = player.Try(new TrainingShuffleCreateRequestPacket(stock)); break;
            case 12: answer = random.Next(2) == 0 ? player.Try(new TrainingShuffleCompleteRequestPacket(stock))
                : player.Try(new TrainingShuffleCancelRequestPacket(stock)); break;
            case 13: answer = player.Try(new TransferEntryRequestPacket(random.Next(1, 5), stock, random.Next(50, 900))); break;
            case 14:
                var market = player.Send(new TransferInfoRequestPacket());
                var offer = Any(market.marketTransferTeamPlayerList);
                answer = player.Try(new TransferSignRequestPacket(offer.teamId, offer.slotId, offer.uniquePlayerId));
                // Own offers are withdrawn and their slots cleared, so that cards do not stay tied
                // up on the market. These answers are ignored; only the signing decides the
                // result.
                foreach (var own in market.transferTeamPlayerList)
                {
                    player.Try(new TransferWithdrawRequestPacket(own.slotId, own.uniquePlayerId));
                    player.Try(new TransferClearRequestPacket(own.slotId));
                }
                break;
            case 15: answer = player.Send(new FormationAutoDesignRequestPacket((eDeckCode)random.Next(3), order)); break;
            case 16: answer = player.Try(new FormationCopyRequestPacket((eDeckCode)random.Next(3), (eDeckCode)random.Next(3))); break;
            case 17: answer = player.Try(new ClubTradeStartRequestPacket(stock, random.Next(50, 900))); break;
            case 18 or 19:
                var trades = player.Send(new ClubChatReadRequestPacket()).clubChatMessageList
                    .Where(m => m.messageType == (int)eClubMessageTypeCode.TRADE_START).ToList();
                // With no trade in the chat nothing is sent; -1 merely keeps the step from
                // counting as accepted.
                if (trades.Count == 0)
                    return -1;
                var trade = Any(trades);
                // Own trades can only be called off, those of others only completed.
                answer = trade.teamId == player.TeamId
                    ? player.Try(new ClubTradeCancelRequestPacket(trade.sequenceId))
                    : player.Try(new ClubTradeCompleteRequestPacket(trade.sequenceId));
                break;
            default: answer = player.Try(new ShopFormationBuyRequestPacket(101 + random.Next(60))); break;
        }
        // Asked anew after the action, so a price taken without enough money would show as a
        // negative amount.
        var account = player.Send(new HomeRequestPacket()).teamAccount;
        Assert.True(account.crystalFreeAmount >= 0 && account.crystalPayAmount >= 0 && account.goldFreeAmount >= 0
            && account.goldPayAmount >= 0);
        return answer.info.code;
    }
}
