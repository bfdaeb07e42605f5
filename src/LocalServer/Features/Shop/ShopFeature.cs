/*
 * Serves the shop's overview and its purchases of packs, order cards and gold. Bought packs go
 * into the PackBox and are opened by a separate request, which puts the cards into the stock.
 * Order cards are chosen anew each day from the world's seed, and gold purchases are counted by
 * day in the ShopBook. The handlers check the offer and its limits, take the payment through
 * AgentFeature.Pay, then book the goods and send back fresh lists.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Shop;

/// <summary>The counters of the shop: packs, order cards, gold.</summary>
public static class ShopFeature
{
    /// <summary>
    /// Of the eight order cards of a day, the first two are shown as new and the other six as
    /// ordinary offers.
    /// </summary>
    const int OrderCardGold = 5_000, OrderCardsADay = 8, NewOrderCards = 2;

    /// <param name="Limit">Purchases a day.</param>
    sealed record GoldPack(int Id, string Name, int Crystals, int Gold, int Bonus, int Limit);

    static readonly GoldPack[] GoldPacks =
        [new(1, "ひとつかみのゴールド", 10, 3_000, 0, 20), new(2, "ゴールドの袋", 50, 15_000, 2_000, 10), new(3, "ゴールドの金庫", 200, 60_000, 15_000, 5)];

    public static void Register(Handlers on)
    {
        // The order card counter changes at the start of each day, so the day's number serves as
        // its id and the next day's start as its end.
        on.Handle<ShopInfoRequestPacket, ShopInfoResponsePacket>((_, session) => new()
        {
            agentPoint = session.Team.AgentPoint, normalAgent = AgentAnswers.ToAnswer(session, Agents.Normal),
            premiumAgent = AgentAnswers.ToAnswer(session, Agents.Premium),
            legendAgent = AgentAnswers.ToAnswer(session, Agents.Legend),
            tutorialPremiumAgent = AgentAnswers.ToAnswer(session, Agents.Tutorial), specialAgentList = AgentAnswers.Special(session),
            shopGoldList = GoldList(session), packAgent = AgentAnswers.ToAnswer(session, Agents.Pack),
            shopFormationSchedule = new()
            {
                formationShopId = session.Today, gold = OrderCardGold, startTime = JapaneseTime.StartOf(session.Today),
                endTime = JapaneseTime.StartOf(session.Today + 1),
                bannerURL = session.Services.Address + "picture/shop/order", defaultFormationShop = true,
            },
        });
        on.Handle<ShopPackAgentBuyRequestPacket, ShopPackAgentBuyResponsePacket>(BuyPack);
        on.Handle<PackBoxOpenRequestPacket, PackBoxOpenResponsePacket>(OpenPack);
        on.Handle<ShopFormationListUpRequestPacket, ShopFormationListUpResponsePacket>((_, session) => new()
        {
            shopFormation = OrderCardList(session),
        });
        on.Handle<ShopFormationBuyRequestPacket, ShopFormationBuyResponsePacket>(BuyOrderCard);
        on.Handle<ShopGoldBuyRequestPacket, ShopGoldBuyResponsePacket>(BuyGold);
    }

    static ShopPlayerPackResponseEntity ToAnswer(Pack pack) => new()
    {
        packId = pack.Id, packName = pack.Name, description = pack.Description, packingNumber = pack.Cards,
    };

    static ShopPackAgentBuyResponsePacket BuyPack(ShopPackAgentBuyRequestPacket request, Session session)
    {
        var team = session.Team;
        var agent = Agents.Find(session, request.agentId);
        // The amount is checked before it multiplies prices and points, so zero and negative
        // numbers never reach the payment.
        Refusal.Unless(agent.Type == eAgentTypeCode.PACK_AGENT && request.amount is > 0 and <= KivUtilityConstants.PackAgentBuyAmountMax,
            eKivApiErrorCode.INVALID_PARAM, $"一度に購入できるのは{KivUtilityConstants.PackAgentBuyAmountMax}パックまでです。");
        var deal = ShopBook.Of(session).With(session, agent);
        // The whole purchase must fit: with a limit of 3 and 2 already bought, 1 more pack passes
        // and 2 are refused.
        Refusal.Unless(agent.UseLimit < 0 || deal.Count + request.amount <= agent.UseLimit, eKivApiErrorCode.AGENT_USE_LIMIT,
            "パックの獲得回数が上限に達しています。");
        // Two standard packs at 4,000 gold cost 8,000. A refusal here comes before the count, the
        // points and the box are touched.
        AgentFeature.Pay(team, agent, agent.Crystal, request.amount);
        deal.Count += request.amount;
        deal.Requests++;
        // Points for packs are given at the purchase; opening them brings none.
        team.AgentPoint += agent.Points * request.amount;
        var box = PackBox.Of(session, team.Id);
        box.Put(agent.PackId, request.amount);
        return new()
        {
            normalAgent = AgentAnswers.ToAnswer(session, Agents.Normal), premiumAgent = AgentAnswers.ToAnswer(session, Agents.Premium),
            legendAgent = AgentAnswers.ToAnswer(session, Agents.Legend), specialAgentList = AgentAnswers.Special(session),
            agentId = agent.Id, agentPoint = team.AgentPoint, pack = ToAnswer(Packs.Find(agent.PackId)), amount = request.amount,
            packAgent = AgentAnswers.ToAnswer(session, Agents.Pack), teamAccount = TeamAnswers.Account(team),
            packBoxResponseEntityList = box.ToAnswer(session.World),
        };
    }

    static PackBoxOpenResponsePacket OpenPack(PackBoxOpenRequestPacket request, Session session)
    {
        var team = session.Team;
        var box = PackBox.Of(session, team.Id);
        // Packs are opened one at a time, and a pile must exist for the kind that is asked for.
        Refusal.Unless(request.amount == 1 && box.Piles.Exists(p => p.PackId == request.packId), eKivApiErrorCode.INVALID_PARAM,
            "このパックは持っていません。");
        var pack = Packs.Find(request.packId);
        // There must be room for all cards of the pack before it leaves the box; otherwise it
        // stays there unopened.
        Squad.NeedStock(team, pack.Cards);
        box.TryTake(pack.Id);
        var cards = new RewardDelivery(session, team).Open(pack);
        return new()
        {
            openPackList = [new() { openPack = ToAnswer(pack), getPlayer = AgentAnswers.Players(session.World, cards) }],
            packBoxResponseEntityList = box.ToAnswer(session.World), teamStockPlayerList = TeamAnswers.Stock(session.World, team),
        };
    }

    public static IEnumerable<int> OrderCardsOf(GameWorld world, int day)
    {
        var orders = world.OrderCards.Select(o => o.Id).ToList();
        // The seed depends on the world and the day only, so repeated calls on one day give the
        // same order. The purchase relies on that when it works the offer out again.
        new Dice(Dice.Seed(world.Seed, 10, day)).Shuffle(orders);
        return orders.Take(OrderCardsADay);
    }

    /// <summary>The day's choice without what the team has. New and other cards are two lists that the client puts together.</summary>
    static ShopFormationResponseEntity OrderCardList(Session session)
    {
        // The eight are fixed before owned cards are filtered out, so a card the team has leaves a
        // gap and no other moves up.
        var ofToday = OrderCardsOf(session.World, session.Today).ToList();
        return new()
        {
            newFormationIdList = [.. ofToday.Take(NewOrderCards).Where(IsMissing)],
            saleFormationIdList = [.. ofToday.Skip(NewOrderCards).Where(IsMissing)], gold = OrderCardGold,
        };

        bool IsMissing(int id) => !session.Team.OrderCards.Exists(o => o.Id == id);
    }

    static ShopFormationBuyResponsePacket BuyOrderCard(ShopFormationBuyRequestPacket request, Session session)
    {
        var team = session.Team;
        var offer = OrderCardList(session);
        // The offer is worked out again on the server, so cards of another day and cards that the
        // team already owns are refused.
        Refusal.Unless(offer.newFormationIdList.Concat(offer.saleFormationIdList).Contains(request.formationId),
            eKivApiErrorCode.FORMATION_SHOP_NOT_OPEN, "このオーダーカードは販売していません。");
        AgentFeature.Pay(team, 0, OrderCardGold);
        team.OrderCards.Add(new OwnedOrderCard { Id = request.formationId, GainTime = session.Now });
        return new()
        {
            teamAccount = TeamAnswers.Account(team), teamFormationList = TeamAnswers.OrderCards(team),
            shopFormation = OrderCardList(session),
        };
    }

    /// <summary>
    /// The count is reset on the first access of a new day, not by a timer. The result is the
    /// book's own dictionary, so what BuyGold writes into it is kept there.
    /// </summary>
    static Dictionary<int, int> BoughtToday(Session session)
    {
        var book = ShopBook.Of(session);
        if (book.GoldDay != session.Today)
            (book.GoldDay, book.GoldBought) = (session.Today, []);
        return book.GoldBought;
    }

    static List<ShopGoldResponseEntity> GoldList(Session session) => [.. GoldPacks.Select(p => new ShopGoldResponseEntity
    {
        goldShopId = p.Id, crystal = p.Crystals, gold = p.Gold, bonusGold = p.Bonus, shopName = p.Name, useLimit = p.Limit,
        count = BoughtToday(session).GetValueOrDefault(p.Id), imageId = p.Id,
    })];

    static ShopGoldBuyResponsePacket BuyGold(ShopGoldBuyRequestPacket request, Session session)
    {
        var team = session.Team;
        var pack = Array.Find(GoldPacks, p => p.Id == request.goldShopId)
            ?? throw new Refusal(eKivApiErrorCode.GOLD_SHOP_NOT_OPEN, "この商品は販売していません。");
        // Has to come before the limit check, since yesterday's purchases would otherwise still
        // count.
        var bought = BoughtToday(session);
        Refusal.Unless(bought.GetValueOrDefault(pack.Id) < pack.Limit, eKivApiErrorCode.GOLD_SHOP_USE_LIMIT, "本日の購入上限に達しています。");
        AgentFeature.Pay(team, pack.Crystals, 0);
        bought[pack.Id] = bought.GetValueOrDefault(pack.Id) + 1;
        // Added up as long, so that the sum can't overflow before it is cut to Purse.Most. Bought
        // gold and bonus are booked separately: the second pack adds 15,000 to PaidGold and 2,000
        // through AddGold.
        team.Purse.PaidGold = (int)Math.Min(Purse.Most, (long)team.Purse.PaidGold + pack.Gold);
        team.Purse.AddGold(pack.Bonus);
        return new()
        {
            goldShopId = pack.Id, teamAccount = TeamAnswers.Account(team), crystal = pack.Crystals, gold = pack.Gold,
            bonusGold = pack.Bonus, shopGoldList = GoldList(session),
        };
    }
}
