/*
 * Handles the two ways to get a card from an agent. With ordinary agents ListUp takes the payment
 * and stores drawn candidates in the team's Deal, and Sign later moves one of them into the stock
 * without a further price. With the legend agent SignLegend does it in one request: the team names
 * a card and pays in agent points. The Deal from ShopBook carries count, step and candidates
 * between requests. Handlers make their checks before they change the deal, and build their
 * answers last.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Shop;

/// <summary>Asking agents for candidates and signing one of them.</summary>
public static class AgentFeature
{
    public static void Register(Handlers on)
    {
        on.Handle<ShopAgentListUpRequestPacket, ShopAgentListUpResponsePacket>(ListUp);
        on.Handle<ShopAgentSignRequestPacket, ShopAgentSignResponsePacket>(Sign);
        on.Handle<ShopLegendAgentListUpRequestPacket, ShopLegendAgentListUpResponsePacket>((_, session) => new()
        {
            normalPlayerIdList = LegendCards(session.World, eLegendAgentCardCategoryCode.NORMAL),
            rarePlayerIdList = LegendCards(session.World, eLegendAgentCardCategoryCode.RARE),
            superRarePlayerIdList = LegendCards(session.World, eLegendAgentCardCategoryCode.SUPER_RARE),
            ultraRarePlayerIdList = LegendCards(session.World, eLegendAgentCardCategoryCode.ULTRA_RARE),
            skillBonusSuperRarePlayerIdList = LegendCards(session.World, eLegendAgentCardCategoryCode.SKILL_BONUS_SUPER_RARE),
            skillBonusUltraRarePlayerIdList = LegendCards(session.World, eLegendAgentCardCategoryCode.SKILL_BONUS_ULTRA_RARE),
            noSkillBonusLearnScopeType = (int)eSkillLearnScopeTypeCode.NORMAL_ONLY,
            skillBonusSuperRareLearnScopeType = (int)eSkillLearnScopeTypeCode.LIMIT_INCLUDE,
            skillBonusUltraRareLearnScopeType = (int)eSkillLearnScopeTypeCode.LIMIT_INCLUDE,
        });
        on.Handle<ShopLegendAgentSignRequestPacket, ShopLegendAgentSignResponsePacket>(SignLegend);
        on.Handle<SnsShareRequestPacket, SnsShareResponsePacket>(Sharing.Reward);
    }

    /// <summary>
    /// Each price in the shop is in one currency, and the other amount is passed as 0.
    /// </summary>
    public static void Pay(Team team, int crystals, int gold)
    {
        Refusal.Unless(team.Purse.TrySpendCrystals(crystals), eKivApiErrorCode.AGENT_LACK_OF_CRYSTAL, "クリスタルが足りません。");
        Refusal.Unless(team.Purse.TrySpendGold(gold), eKivApiErrorCode.AGENT_LACK_OF_GOLD, "ゴールドが足りません。");
    }

    /// <summary>In tickets, crystals or gold, whatever he takes.</summary>
    public static void Pay(Team team, Agent agent, int crystals, int times = 1)
    {
        // Tickets count by times alone: three packs take three tickets. The agents who take them
        // have prices of 0, so the call below then takes nothing.
        if (agent.Ticket > 0)
            Refusal.Unless(team.Purse.TrySpendTickets(agent.Ticket, times), eKivApiErrorCode.INVALID_PARAM,
                $"{Tickets.NameOf(agent.Ticket)}が足りません。");
        Pay(team, crystals * times, agent.Gold * times);
    }

    static ShopAgentListUpResponsePacket ListUp(ShopAgentListUpRequestPacket request, Session session)
    {
        var team = session.Team;
        var agent = Agents.Find(session, request.agentId);
        // Pack agents and the legend agent have a list of 0 and are turned away here; they have
        // requests of their own.
        Refusal.Unless(agent.ListUp > 0, eKivApiErrorCode.AGENT_NOT_OPEN, "このエージェントには依頼できません。");
        var deal = ShopBook.Of(session).With(session, agent);
        // The limit counts signings, not requests, since Count only rises when a card is signed. A
        // team may look again as often as it pays, until its last signing.
        Refusal.Unless(agent.UseLimit < 0 || deal.Count < agent.UseLimit, eKivApiErrorCode.AGENT_USE_LIMIT, "契約できる回数の上限に達しています。");
        // The agent of the tutorial costs nothing, so he doesn't look again.
        if (agent.Id != Agents.Tutorial || deal.Candidates.Count == 0)
            FindCandidates(session, team, agent, deal);
        // Built after the draw, so that it contains the new candidates; the packet's own player
        // list reuses them.
        var answer = AgentAnswers.ToAnswer(session, agent);
        return new()
        {
            agentId = agent.Id, agent = answer, teamAccount = TeamAnswers.Account(team), agentPoint = team.AgentPoint,
            agentPlayerList = answer.agentPlayerList,
        };
    }

    static void FindCandidates(Session session, Team team, Agent agent, ShopBook.Deal deal)
    {
        // The premium agent takes 80 crystals while Step is 0 and 60 for each further look, until
        // a signing sets Step back to 0. Payment comes before the old candidates are cleared, so a
        // refusal leaves them waiting.
        Pay(team, agent, agent.IsStepped && deal.Step > 0 ? agent.ReCrystal : agent.Crystal);
        // Everybody on the list is somebody else, and at first nobody whom the team already has.
        var known = agent.Id == Agents.Tutorial ? team.Roster.Concat(team.Stock).Select(c => session.World.Card(c.CardId).Person.Id)
            .ToHashSet() : [];
        deal.Candidates.Clear();
        // The dice are passed by reference, so each draw moves the session's own dice on and the
        // next one continues from there.
        foreach (var card in Draw(session.World, agent, known, ref session.Dice))
            deal.Candidates.Add(Squad.Make(team, card, GameWorld.DrawSkills(card, ref session.Dice), session.Now));
        // Step decides the price and starts again with each signing; Requests keeps counting
        // across signings and periods.
        deal.Step++;
        deal.Requests++;
    }

    /// <summary>Nobody twice, and nobody of those who are known.</summary>
    public static List<Card> Draw(GameWorld world, Agent agent, HashSet<int> known, ref Dice dice)
    {
        // The loop only ends with a full list, so the rates must reach at least ListUp people who
        // aren't in known. The caller's set is filled along the way.
        var cards = new List<Card>();
        while (cards.Count < agent.ListUp)
        {
            // The filter compares people, not cards, so two different cards of one player can't
            // stand on the same list.
            cards.Add(agent.Rates.Draw(world, ref dice, card => !known.Contains(card.Person.Id)));
            known.Add(cards[^1].Person.Id);
        }
        return cards;
    }

    static ShopAgentSignResponsePacket Sign(ShopAgentSignRequestPacket request, Session session)
    {
        var team = session.Team;
        var agent = Agents.Find(session, request.agentId);
        var deal = ShopBook.Of(session).With(session, agent);
        // Only a card that waits in this agent's deal can be signed. Its price was paid when the
        // list was drawn.
        var card = deal.Candidates.Find(c => c.Id == request.uniquePlayerId)
            ?? throw new Refusal(eKivApiErrorCode.AGENT_LIST_UP_PLAYER_NOT_FOUND, "この選手はもう候補にいません。");
        // Room is checked before anything changes, so with a full stock the candidates stay and
        // can be signed later.
        Squad.NeedStock(team, 1);
        Squad.PutIntoStock(team, card, session.Now);
        team.AgentPoint += agent.Points;
        // One signing uses up the whole list: the others are given up, and the next request pays
        // the first price again.
        deal.Candidates.Clear();
        deal.Count++;
        deal.Step = 0;
        return new()
        {
            normalAgent = AgentAnswers.ToAnswer(session, Agents.Normal),
            premiumAgent = AgentAnswers.ToAnswer(session, Agents.Premium),
            legendAgent = AgentAnswers.ToAnswer(session, Agents.Legend), specialAgentList = AgentAnswers.Special(session),
            agentId = agent.Id, agentPoint = team.AgentPoint, agentType = (int)agent.Type,
            snsShare = Sharing.Offer(session, card.CardId), teamStockPlayerList = TeamAnswers.Stock(session.World, team),
            signTeamStockPlayer = TeamAnswers.StockCard(session.World, card),
        };
    }

    /// <summary>
    /// The categories without a bonus are cast by number, so their values must stay equal to those
    /// of the matching card rarities. The two bonus categories lie outside that range and are
    /// mapped by hand.
    /// </summary>
    static eCardRarityCode RarityOf(eLegendAgentCardCategoryCode category) => category switch
    {
        eLegendAgentCardCategoryCode.SKILL_BONUS_SUPER_RARE => eCardRarityCode.SUPER_RARE,
        eLegendAgentCardCategoryCode.SKILL_BONUS_ULTRA_RARE => eCardRarityCode.ULTRA_RARE, _ => (eCardRarityCode)(int)category,
    };

    /// <summary>Cards with a bonus in skills are those that can learn limited ones.</summary>
    static List<int> LegendCards(GameWorld world, eLegendAgentCardCategoryCode category) =>
        [.. world.Obtainable(RarityOf(category))
            .Where(c => category < eLegendAgentCardCategoryCode.SKILL_BONUS_SUPER_RARE || c.Learnable(true).Any(s => s.IsLimited))
            .Select(c => c.Id)];

    static ShopLegendAgentSignResponsePacket SignLegend(ShopLegendAgentSignRequestPacket request, Session session)
    {
        var team = session.Team;
        var category = (eLegendAgentCardCategoryCode)request.legendAgentCardCategory;
        // The order of these conditions matters. The category comes from the client as a number
        // and must be a defined one before LegendCards casts it and before it serves as an index
        // into the prices below.
        Refusal.Unless(request.agentId == Agents.Legend && Enum.IsDefined(category) && category >= 0
            && LegendCards(session.World, category).Contains(request.playerId),
            eKivApiErrorCode.AGENT_LIST_UP_PLAYER_NOT_FOUND, "この選手は指名できません。");
        var agent = Agents.Find(session, Agents.Legend);
        var deal = ShopBook.Of(session).With(session, agent);
        // With has already started a new count if the season changed, so the five signings of the
        // legend agent apply to the current season only.
        Refusal.Unless(deal.Count < agent.UseLimit, eKivApiErrorCode.AGENT_USE_LIMIT, "今シーズンの契約回数の上限に達しています。");
        var price = GameDesign.LegendPrices[(int)category];
        Refusal.Unless(team.AgentPoint >= price, eKivApiErrorCode.AGENT_LACK_OF_AGENT_POINT, "エージェントポイントが足りません。");
        // The last check before points are taken; a refusal up to here costs the team nothing.
        Squad.NeedStock(team, 1);
        team.AgentPoint -= price;
        deal.Count++;

        var master = session.World.Card(request.playerId);
        var (rare, normal) = Cards.SkillCount(master.Rarity);
        // A bonus category adds one rare skill to the usual number for the rarity: where that is 1
        // rare and 2 normal, the card gets 2 and 2.
        if (category >= eLegendAgentCardCategoryCode.SKILL_BONUS_SUPER_RARE)
            rare++;
        var card = Squad.Make(team, master, GameWorld.DrawSkills(master, rare, normal, ref session.Dice), session.Now);
        Squad.PutIntoStock(team, card, session.Now);
        return new()
        {
            agentPoint = team.AgentPoint, normalAgent = AgentAnswers.ToAnswer(session, Agents.Normal),
            premiumAgent = AgentAnswers.ToAnswer(session, Agents.Premium), legendAgent = AgentAnswers.ToAnswer(session, Agents.Legend),
            specialAgentList = AgentAnswers.Special(session), teamStockPlayerList = TeamAnswers.Stock(session.World, team),
            signTeamStockPlayer = TeamAnswers.StockCard(session.World, card), snsShare = Sharing.Offer(session, card.CardId),
        };
    }
}
