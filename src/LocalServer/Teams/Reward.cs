/*
 * Describes rewards, words them for the client and hands them out to a team. A Reward is only a
 * kind, an amount and an id whose meaning depends on the kind: a card, an order card, a pack, an
 * emblem or a ticket number. RewardDelivery first adds up the stock places of a whole list, then
 * books each reward to the purse, the team, the pack box or the stock. Cards are drawn with the
 * session's dice, and opened packs gather in the delivery so that the caller can show them
 * afterwards.
 */
using Kiv.LocalServer.Features.Shop;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Teams;

/// <summary>Something that a mail, a mission or a place in a table brings.</summary>
public sealed record Reward(eRewardKindCode Kind, int Amount, int Id = 0)
{
    public static Reward Crystal(int amount) => new(eRewardKindCode.CRYSTAL, amount);
    public static Reward Gold(int amount) => new(eRewardKindCode.GOLD, amount);
    public static Reward Training(int amount) => new(eRewardKindCode.TRAINING_POINT, amount);
    public static Reward AgentPoint(int amount) => new(eRewardKindCode.AGENT_POINT, amount);
    /// <summary>
    /// For this kind the id is the number of the ticket, under which Purse counts it.
    /// </summary>
    public static Reward ScoutTicket(int amount) => new(eRewardKindCode.ITEM, amount, Tickets.Scout);
    public static Reward PackTicket(int amount) => new(eRewardKindCode.ITEM, amount, Tickets.Pack);
    public static Reward Emblem(int id) => new(eRewardKindCode.EMBLEM, 1, id);

    /// <summary>Opened when it is received, or put into the pack box.</summary>
    public static Reward OpenPack(int packId, int amount = 1) => new(eRewardKindCode.PLAYER_PACK, amount, packId);
    /// <summary>
    /// Takes no stock places, because no cards are drawn when it is put into the box.
    /// </summary>
    public static Reward BoxedPack(int packId, int amount = 1) => new(eRewardKindCode.PACKBOX_PACK, amount, packId);

    public RewardResponseEntity ToAnswer(GameWorld world)
    {
        // The texts for a player, an order card, an emblem and a ticket leave out the amount,
        // which the answer carries in its own field. Kinds without an arm get the general wording
        // of the last one.
        var (title, content) = Kind switch
        {
            eRewardKindCode.CRYSTAL => ("クリスタル", $"{Amount:#,0}個"),
            eRewardKindCode.GOLD => ("ゴールド", $"{Amount:#,0}G"),
            eRewardKindCode.PLAYER => ("選手カード", world.Card(Id).Person.FullName),
            eRewardKindCode.FORMATION => ("オーダーカード", world.OrderCard(Id).Name),
            eRewardKindCode.PLAYER_PACK or eRewardKindCode.PACKBOX_PACK => ("選手パック", $"{Packs.Find(Id).Name}×{Amount}"),
            eRewardKindCode.AGENT_POINT => ("エージェントポイント", $"{Amount:#,0}pt"),
            eRewardKindCode.TROPHY => ("トロフィー", $"{Amount:#,0}個"),
            eRewardKindCode.EMBLEM => ("エンブレム", "特別エンブレム"),
            eRewardKindCode.ITEM => ("チケット", Tickets.NameOf(Id)),
            eRewardKindCode.TRAINING_POINT => ("トレーニングポイント", $"{Amount:#,0}pt"),
            _ => ("アイテム", $"{Amount:#,0}個"),
        };
        return new RewardResponseEntity
        {
            titleName = title, contentName = content, rewardKind = (int)Kind, amount = Amount, id = Id, description = Description(world),
            agentStepPlayerList = Kind is eRewardKindCode.PLAYER_PACK or eRewardKindCode.PACKBOX_PACK
                ? [CardRates.Of(world, Packs.Find(Id).Rates, Packs.Find(Id).Cards)] : [],
        };
    }

    /// <summary>Only where there is more to say than the name does.</summary>
    string Description(GameWorld world) => Kind switch
    {
        eRewardKindCode.FORMATION => world.OrderCard(Id).Description,
        eRewardKindCode.PLAYER_PACK or eRewardKindCode.PACKBOX_PACK => Packs.Find(Id).Description,
        eRewardKindCode.ITEM => Tickets.UseOf(Id),
        _ => "",
    };

    /// <summary>How many places in the stock it takes.</summary>
    public int StockPlaces => Kind switch
    {
        eRewardKindCode.PLAYER => Amount, eRewardKindCode.PLAYER_PACK => Packs.Find(Id).Cards * Amount, _ => 0,
    };
}

/// <summary>Puts rewards where they belong and remembers which packs were opened on the way.</summary>
public sealed class RewardDelivery(Session session, Team team)
{
    public List<AcquirePackDetailResponseEntity> OpenedPacks { get; } = [];

    /// <summary>
    /// Catalogue ids, not ids of owned cards, in the order in which they were drawn; a card drawn
    /// twice appears twice.
    /// </summary>
    public List<int> PackCards => [.. OpenedPacks.SelectMany(p => p.playerIdList)];

    /// <summary>Refuses the whole of it when the stock has no room.</summary>
    public void Give(IReadOnlyCollection<Reward> rewards)
    {
        // Counted over the whole list before anything is booked, so a refusal leaves the team
        // untouched. One player and two opened packs of 5 cards need 1 + 2 × 5 = 11 places.
        if (rewards.Sum(r => r.StockPlaces) is > 0 and var places)
            Squad.NeedStock(team, places);
        foreach (var reward in rewards)
            Give(reward);
    }

    void Give(Reward reward)
    {
        switch (reward.Kind)
        {
            case eRewardKindCode.CRYSTAL: team.Purse.AddCrystals(reward.Amount); break;
            case eRewardKindCode.GOLD: team.Purse.AddGold(reward.Amount); break;
            case eRewardKindCode.ITEM: team.Purse.AddTickets(reward.Id, reward.Amount); break;
            case eRewardKindCode.AGENT_POINT: team.AgentPoint += reward.Amount; break;
            case eRewardKindCode.TRAINING_POINT: team.TrainingPoint += reward.Amount; break;
            case eRewardKindCode.TROPHY: team.AddTrophies(reward.Amount); break;
            // An emblem or order card that the team already has matches no case, so it is passed
            // over without a duplicate or an error.
            case eRewardKindCode.EMBLEM when !team.Emblems.Contains(reward.Id): team.Emblems.Add(reward.Id); break;
            case eRewardKindCode.FORMATION when !team.OrderCards.Exists(o => o.Id == reward.Id): team.OrderCards.Add(new OwnedOrderCard
            {
                Id = reward.Id, GainTime = session.Now,
            }); break;
            case eRewardKindCode.PLAYER:
                for (var i = 0; i < reward.Amount; i++)
                    AddCard(session.World.Card(reward.Id));
                break;
            case eRewardKindCode.PACKBOX_PACK: PackBox.Of(session, team.Id).Put(reward.Id, reward.Amount); break;
            case eRewardKindCode.PLAYER_PACK:
                for (var i = 0; i < reward.Amount; i++)
                    Open(Packs.Find(reward.Id));
                break;
        }
    }

    /// <summary>
    /// Doesn't look for room in the stock itself. Give has done so before it comes here; any other
    /// caller needs Squad.NeedStock first.
    /// </summary>
    public List<OwnedCard> Open(Pack pack)
    {
        // ToList draws the cards here, once. Left lazy, the query would run again for each of the
        // two id lists and for the result, and put new cards into the stock each time.
        var cards = Enumerable.Range(0, pack.Cards).Select(_ => AddCard(pack.Rates.Draw(session.World, ref session.Dice))).ToList();
        OpenedPacks.Add(new()
        {
            id = pack.Id, playerIdList = [.. cards.Select(c => c.CardId)], uniquePlayerIdList = [.. cards.Select(c => c.Id)],
        });
        return cards;
    }

    OwnedCard AddCard(Card card)
    {
        // Make only numbers the card; PutIntoStock adds it to the team and enters it in the
        // career. The skills come from the same dice as the card, so the order of draws affects
        // what follows.
        var owned = Squad.Make(team, card, GameWorld.DrawSkills(card, ref session.Dice), session.Now);
        Squad.PutIntoStock(team, owned, session.Now);
        return owned;
    }
}
