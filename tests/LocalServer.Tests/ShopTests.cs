/*
 * Plays the shop, the transfer market and the rewards through test players and checks what gold,
 * crystals, tickets, packs and cards are left after the deals. The tests of odds draw many cards
 * with a seeded Dice and compare averages; the tests of deals send packets to a TestServer of
 * their own. Balances come from Crystals, Owned and Stock, which ask the server anew on each call,
 * so the sums rest on what the server holds and not on what an earlier answer promised. Time moves
 * only through server.Wait, and after a day or more the player logs in again before going on.
 */
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Market;
using Kiv.LocalServer.Features.Shop;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class ShopTests
{
    /// <summary>
    /// Shared by the tests that draw cards or look up a rarity without asking a server. The test of
    /// announced cards takes the world of its running server instead.
    /// </summary>
    static readonly GameWorld World = new();

    /// <summary>
    /// Compares the rates that the shop shows to the player with what AgentFeature.Draw really
    /// yields for the same agent. Only the last step is looked at, and Single fails if that step
    /// has more or less than one slot.
    /// </summary>
    [Theory]
    [InlineData(Agents.Normal)]
    [InlineData(Agents.Premium)]
    public void Candidates_come_as_often_as_the_rates_say(int agentId)
    {
        using var server = new TestServer();
        var shop = server.NewPlayer().Send(new ShopInfoRequestPacket());
        var shown = (agentId == Agents.Normal ? shop.normalAgent : shop.premiumAgent).agentStepPlayerList[^1].agentSlotList.Single();
        var agent = Agents.Standing.First(agent => agent.Id == agentId);
        // The counters are indexed by the number behind the rarity, so the rates array below must
        // keep the order of eCardRarityCode.
        var (drawn, all, dice) = (new int[5], 0, new Dice(3));
        // The count is checked only between draws, so it may end a little above 100,000; the
        // shares are therefore divided by all and not by the round number.
        while (all < 100_000)
            foreach (var card in AgentFeature.Draw(World, agent, [], ref dice))
            {
                drawn[(int)card.Rarity]++;
                all++;
            }
        float[] rates = [shown.normalRate, shown.rareRate, shown.superRareRate, shown.ultraRareRate, shown.lpRareRate];
        for (var rank = 0; rank < rates.Length; rank++)
        {
            // Rates are percentages. A rate of 50 gives a share of 0.5 and a deviation of 4 *
            // sqrt(0.25 / 100,000), about 0.0063. A rate of 0 gives a deviation of 0, so not a
            // single such card may turn up.
            var share = rates[rank] / 100.0;
            // Once in 15,000 tries by chance.
            var deviation = 4 * Math.Sqrt(share * (1 - share) / all);
            Assert.InRange(drawn[rank] / (double)all, share - deviation, share + deviation);
        }
    }

    [Fact]
    public void Buying_a_new_order_card_makes_no_other_one_new()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        // Each turn buys the first id that is still marked new and goes on with the list from the
        // answer. The comparison also makes the loop end: a purchase that does not shorten the
        // list fails at once.
        for (var left = player.Send(new ShopFormationListUpRequestPacket()).shopFormation.newFormationIdList; left.Count > 0;)
        {
            var offer = player.Send(new ShopFormationBuyRequestPacket(left[0])).shopFormation;
            // The rest must stay complete and in the same order: of 3, 5, 8 there remain 5, 8
            // after buying 3.
            Assert.Equal(left[1..], offer.newFormationIdList);
            left = offer.newFormationIdList;
        }
    }

    /// <summary>Signing or opening cards for gold and selling the best of them pays back a good part, never all.</summary>
    [Fact]
    public void Trading_is_no_machine_for_gold()
    {
        var agent = Agents.Standing.First(agent => agent.Id == Agents.Normal);
        var pack = Packs.Find(Packs.Standard);
        var dice = new Dice(11);
        const int Tries = 40_000;
        double signed = 0, opened = 0;
        for (var i = 0; i < Tries; i++)
        {
            // Only one of the offered candidates can be signed, so just the best sale among them
            // counts. All cards of a pack belong to the buyer, so there the sales are added up.
            signed += AgentFeature.Draw(World, agent, [], ref dice).Max(card => BestSale(card.Rarity));
            for (var card = 0; card < pack.Cards; card++)
                opened += BestSale(pack.Rates.Draw(World, ref dice).Rarity);
        }
        // Average return for each piece of gold spent. For a price of 1,500 the band runs from 600
        // to 1,275, so trading neither ruins the player nor feeds him.
        Assert.InRange(signed / Tries / agent.Gold, 0.4, 0.85);
        Assert.InRange(opened / Tries / Agents.Standing.First(agent => agent.Id == Agents.Pack).Gold, 0.4, 0.85);
    }

    /// <summary>What a seller can expect at the price that brings him most.</summary>
    static double BestSale(eCardRarityCode rarity)
    {
        var (low, high) = Prices.Range(rarity);
        // Tries 101 evenly spaced prices, both ends included, and keeps the highest product of
        // price and demand. With a range of 100 to 300, step 50 stands for 200. Multiplying before
        // dividing keeps the steps apart if the prices are whole numbers.
        return Enumerable.Range(0, 101).Select(step => low + (high - low) * step / 100).Max(price => price * Prices.Demand(rarity, price));
    }

    /// <summary>
    /// Both prices are read from one answer before anything is spent. The first listing must cost
    /// crystal, the second reCrystal, and signing must put the step back to 0.
    /// </summary>
    [Fact]
    public void Asking_again_costs_less_until_somebody_has_signed()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        player.Send(new MailAcquireRequestPacket(-1));
        // Measures a charge as the difference between two balances read from the server, with the
        // action run in between. A positive result means that crystals were spent.
        int Spent(Action act)
        {
            var before = Crystals(player);
            act();
            return before - Crystals(player);
        }
        var scout = player.Send(new ShopInfoRequestPacket()).premiumAgent;
        Assert.Equal(scout.crystal, Spent(() => player.Send(new ShopAgentListUpRequestPacket(scout.agentId))));
        // Filled by the lambda on the next line. Spent runs it before returning, so the list is
        // there when a candidate is signed; the null only satisfies the compiler.
        ShopAgentListUpResponsePacket again = null!;
        Assert.Equal(scout.reCrystal, Spent(() => again = player.Send(new ShopAgentListUpRequestPacket(scout.agentId))));
        var signed = player.Send(new ShopAgentSignRequestPacket(scout.agentId, again.agentPlayerList[0].uniquePlayerId));
        Assert.Equal((again.agentPlayerList[0].uniquePlayerId, 0), (signed.signTeamStockPlayer.uniquePlayerId, signed.premiumAgent.step));
    }

    /// <summary>Also when an answer is lost, the server is killed, or there are too few.</summary>
    [Fact]
    public void A_ticket_is_taken_once_and_only_for_what_it_brings()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        Assert.DoesNotContain(player.Send(new ShopInfoRequestPacket()).specialAgentList, agent => agent.itemId > 0);
        // Puts the tickets into the mailbox inside the server, under the uid that NewPlayer uses
        // by default. They count only once the mail has been collected.
        server.Server.Endpoint.Between(session => Mailbox.Of(session, session.Team.Id)
            .Send(session, "", "", "", Reward.ScoutTicket(2), Reward.PackTicket(3)), "device-0001");
        player.Send(new MailAcquireRequestPacket(-1), "mails");
        // The same key again stands for an answer that got lost. The tickets must be 2 and 3
        // afterwards, not 4 and 6.
        player.Send(new MailAcquireRequestPacket(-1), "mails");
        Assert.Equal((2, 3), Left());

        var listed = player.Send(new ShopAgentListUpRequestPacket(Agents.TicketScout), "list");
        // The answer to a key has to outlive the crash: the repeated request must bring the same
        // candidates and leave the tickets at 1, where the first one put them.
        server.Restart();
        Assert.Equal(listed.agentPlayerList.Select(c => c.uniquePlayerId),
            player.Send(new ShopAgentListUpRequestPacket(Agents.TicketScout), "list").agentPlayerList.Select(c => c.uniquePlayerId));
        Assert.Equal((1, 3), Left());
        // Signing takes no ticket. The next listing uses the last one, and the one after that must
        // be refused.
        player.Send(new ShopAgentSignRequestPacket(Agents.TicketScout, listed.agentPlayerList[0].uniquePlayerId));
        player.Send(new ShopAgentListUpRequestPacket(Agents.TicketScout));
        player.Refused(new ShopAgentListUpRequestPacket(Agents.TicketScout));

        var packs = Owned(player).Packs;
        // Four packs are more than the three tickets pay for, and a negative number must not add
        // tickets. Both refusals have to leave tickets and packs as they were.
        player.Refused(new ShopPackAgentBuyRequestPacket(Agents.TicketPack, 4));
        player.Refused(new ShopPackAgentBuyRequestPacket(Agents.TicketPack, -1));
        Assert.Equal((0, 3, packs), (Left().Scout, Left().Pack, Owned(player).Packs));
        player.Send(new ShopPackAgentBuyRequestPacket(Agents.TicketPack, 2), "buy");
        server.Restart();
        // Repeats the purchase under its old key after a crash: 3 - 2 leaves 1 ticket and two more
        // packs, not a second deduction.
        player.Send(new ShopPackAgentBuyRequestPacket(Agents.TicketPack, 2), "buy");
        Assert.Equal((0, 1, packs + 2), (Left().Scout, Left().Pack, Owned(player).Packs));

        (int Scout, int Pack) Left()
        {
            // Both agents must be in the list, or Find returns null and the test fails. An agent
            // whose tickets are used up is expected to be still there with the number 0.
            var agents = player.Send(new ShopInfoRequestPacket()).specialAgentList;
            return (agents.Find(a => a.agentId == Agents.TicketScout)!.itemNumber, agents.Find(a => a.agentId == Agents.TicketPack)!.itemNumber);
        }
    }

    [Fact]
    public void The_limited_pack_comes_and_goes_and_ends_after_three()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        // Crystals go straight into the purse, so a refusal below comes from the limit and not
        // from an empty purse.
        server.Server.Endpoint.Between(session => session.Team.Purse.AddCrystals(9_999), "device-0001");
        var days = new List<bool>();
        // The day passes in the loop's own step, after the body, so the first turn sees the day on
        // which the server started.
        for (var day = 0; day < 10; day++, server.Wait(TimeSpan.FromDays(1)))
        {
            player.Send(new LoginRequestPacket());
            days.Add(player.Send(new ShopInfoRequestPacket()).specialAgentList.Exists(agent => agent.agentId == Agents.LimitedPack));
            if (!days[^1])
                player.Refused(new ShopPackAgentBuyRequestPacket(Agents.LimitedPack, 1));
            else if (days.Count < 2 || !days[^2])
            {
                player.Refused(new ShopPackAgentBuyRequestPacket(Agents.LimitedPack, 4));
                player.Send(new ShopPackAgentBuyRequestPacket(Agents.LimitedPack, 2));
            }
            else
            {
                // Second day in a row: with two already bought, two more would make four, but one
                // makes exactly three. After that the pack must vanish from the list.
                player.Refused(new ShopPackAgentBuyRequestPacket(Agents.LimitedPack, 2));
                player.Send(new ShopPackAgentBuyRequestPacket(Agents.LimitedPack, 1));
                Assert.DoesNotContain(player.Send(new ShopInfoRequestPacket()).specialAgentList, agent => agent.agentId == Agents.LimitedPack);
            }
        }
        Assert.Equal(4, days.Count(isHere => isHere));
    }

    [Fact]
    public void Announced_cards_are_to_be_had_from_their_day_on_even_if_the_game_stays_open()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var (world, now) = (server.Server.Services.World, server.Now.ToUnixTimeSeconds());
        // Cards whose opening time is still ahead are the announced ones. The test keeps this list
        // over the wait and checks the same cards before and after.
        var coming = player.Send(new MasterDataRequestPacket()).playerList.FindAll(card => card.openTime > now);
        Assert.Equal(3, coming.Count);
        Assert.All(coming, card =>
        {
            Assert.InRange(card.openTime - now, 1, 7 * 86400);
            Assert.DoesNotContain(world.Card(card.playerId), Obtainable(card));
        });
        // No card opens later than seven days from now, so after this wait the three must have
        // opened. The server is not restarted in between; the login and the home request are all
        // that reaches it.
        server.Wait(TimeSpan.FromDays(7));
        player.Send(new LoginRequestPacket());
        player.Send(new HomeRequestPacket());
        Assert.All(coming, card => Assert.Contains(world.Card(card.playerId), Obtainable(card)));
        // The clock has moved, so the time is read again. Three further cards must have been
        // announced in place of those that opened.
        now = server.Now.ToUnixTimeSeconds();
        Assert.Equal(3, player.Send(new MasterDataRequestPacket()).playerList.Count(card => card.openTime > now));

        // Five equal rates of 20 make 100, so no rarity is left out. The cards are asked for on
        // each call, because the answer must change with the date.
        IEnumerable<Card> Obtainable(PlayerResponseEntity card) => new Rates(20, 20, 20, 20, 20).Cards(world, card.CardRarityCode);
    }

    [Fact]
    public void Showing_a_new_card_to_friends_pays_once_a_day()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var card = player.Send(new TeamInfoRequestPacket()).fielderTeamPlayerList[0].playerId;
        var before = Crystals(player);
        // The same card is shown twice in a day. Both answers together may add only 5 crystals;
        // the next day pays again.
        Assert.True(player.Send(new SnsShareRequestPacket(1, 0, card)).receivingReward);
        Assert.False(player.Send(new SnsShareRequestPacket(1, 0, card)).receivingReward);
        Assert.Equal(5, Crystals(player) - before);
        server.Wait(TimeSpan.FromDays(1));
        player.Send(new LoginRequestPacket());
        Assert.True(player.Send(new SnsShareRequestPacket(1, 0, card)).receivingReward);
    }

    /// <summary>
    /// Buys, opens, signs, offers and collects at random.
    /// Some answers get lost and are asked for again, and the server is killed now and then.
    /// </summary>
    [Fact]
    public void Gold_and_cards_add_up_after_five_hundred_deals()
    {
        // Weeks of four hours let matches fall into the waits below. A hundred waits of 0 to 59
        // minutes come to about 49 hours, or some twelve weeks.
        using var server = new TestServer(options => options with { WeekLength = TimeSpan.FromHours(4) });
        var player = server.NewPlayer();
        player.Send(new MailAcquireRequestPacket(-1));
        var random = new Random(9);
        // The expected balances. Deal changes them by its own arithmetic, and after each round
        // they must equal what the server reports.
        var ((gold, packs), stock) = (Owned(player), Stock(player).Count);
        var (deals, sales) = (0, 0);
        for (var round = 0; round < 500; round++)
        {
            Deal();
            // Ten times in all, after rounds 49, 99 and so on. The check follows the restart, so a
            // deal that was answered but not saved shows up here.
            if (round % 50 == 49)
                server.Restart();
            Assert.Equal(((gold, packs), stock), (Owned(player), Stock(player).Count));
            if (round % 5 != 0)
                continue;
            // Matches are played meanwhile, and paid.
            server.Wait(TimeSpan.FromMinutes(random.Next(60)));
            player.Send(new LoginRequestPacket());
            // Pay for matches is not calculated here, so gold is taken over from the server. Packs
            // are not, and must therefore stay unchanged while time passes.
            gold = Owned(player).Gold;
        }
        // Refused deals change nothing and would let the sums agree without proving much, so a
        // minimum of successful ones is demanded.
        Assert.True(deals > 100 && sales > 3, $"{deals} deals, {sales} sales");
        Assert.Contains(player.Send(new MailListRequestPacket()).mailList, mail => mail.title.EndsWith("移籍が決まりました"));

        void Deal()
        {
            var market = player.Send(new TransferInfoRequestPacket());
            // A sold card leaves the stock as soon as the market is looked at.
            stock = Stock(player).Count;
            // A case whose condition fails does not end the switch but goes on to default. So a
            // refused purchase, an empty stock and the number 6 all lead to collecting from the
            // player's own offers.
            switch (random.Next(7))
            {
                case 0 when Twice(new ShopAgentListUpRequestPacket(Agents.Normal)) is { } listed:
                    // Listing candidates is what costs gold; signing one of them is free. That is
                    // why the two are booked separately.
                    gold -= 1_500;
                    if (Twice(new ShopAgentSignRequestPacket(Agents.Normal, listed.agentPlayerList[0].uniquePlayerId)) is not null)
                        stock++;
                    break;
                case 1 when Twice(new ShopPackAgentBuyRequestPacket(Agents.Pack, 1)) is not null:
                    (gold, packs) = (gold - 4_000, packs + 1);
                    break;
                case 2 when Twice(new PackBoxOpenRequestPacket(Packs.Standard, 1)) is not null:
                    (stock, packs) = (stock + 5, packs - 1);
                    break;
                case 3 when Twice(new ShopGoldBuyRequestPacket(1)) is { } bought:
                    gold += bought.gold + bought.bonusGold;
                    break;
                case 4:
                    var offer = market.marketTransferTeamPlayerList[random.Next(8)];
                    if (Twice(new TransferSignRequestPacket(offer.teamId, offer.slotId, offer.uniquePlayerId)) is not null)
                        (gold, stock) = (gold - offer.price - offer.fee, stock + 1);
                    break;
                case 5 when Stock(player) is { Count: > 0 } cards:
                    var card = cards[random.Next(cards.Count)];
                    // Offered at the lowest price allowed, in slot 1 or 2. Nothing is booked,
                    // because a card on offer still counts as stock until it is sold.
                    Twice(new TransferEntryRequestPacket(random.Next(1, 3), card.uniquePlayerId,
                        Prices.Range(World.Card(card.playerId).Rarity).Min));
                    break;
                default:
                    foreach (var own in market.transferTeamPlayerList)
                    {
                        // Succeeds only if there is money to collect for the slot, and then pays
                        // the full asking price. The slot is cleared in either case; a refusal of
                        // that is accepted, hence Try.
                        if (Twice(new TransferWithdrawRequestPacket(own.slotId, own.uniquePlayerId)) is not null)
                        {
                            gold += own.price;
                            sales++;
                        }
                        player.Try(new TransferClearRequestPacket(own.slotId));
                    }
                    break;
            }
        }

        TResponse? Twice<TRequest, TResponse>(ApiRequest<TRequest, TResponse> request)
            where TRequest : ApiRequest<TRequest, TResponse> where TResponse : ApiResponsePacket, new()
        {
            // One key for both tries, so that the server can recognise the second as a repeat. In
            // about one case of three the first answer is thrown away and the second is used.
            var key = Guid.NewGuid().ToString();
            var answer = player.Try(request, key);
            if (random.Next(3) == 0)
                answer = player.Try(request, key);
            if (answer.info.code != 0)
                return null;
            // Counted once even if the request was sent twice, and only if it was not refused.
            deals++;
            return answer;
        }
    }

    /// <summary>
    /// Free and paid crystals together. The var pattern always matches; it only gives the account a
    /// name within the expression.
    /// </summary>
    static int Crystals(TestPlayer player) =>
        player.Send(new HomeRequestPacket()).teamAccount is var purse ? purse.crystalFreeAmount + purse.crystalPayAmount : 0;
    /// <summary>
    /// Gold is the sum of free and paid. Only standard packs are counted, and without any pile the
    /// sum is 0.
    /// </summary>
    static (int Gold, int Packs) Owned(TestPlayer player)
    {
        var home = player.Send(new HomeRequestPacket());
        return (home.teamAccount.goldFreeAmount + home.teamAccount.goldPayAmount,
            home.packBoxResponseEntityList.Where(pile => pile.packId == Packs.Standard).Sum(pile => pile.amount));
    }

    /// <summary>
    /// Entries without a positive id are not counted as cards.
    /// </summary>
    static List<TeamStockPlayerResponseEntity> Stock(TestPlayer player) =>
        [.. player.Send(new TeamInfoRequestPacket()).teamStockPlayerList.Where(card => card.uniquePlayerId > 0)];
}
