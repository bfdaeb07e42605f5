/*
 * Lets members offer cards to their club and buy them. A trade lives in the list of the club's
 * chat, together with the plans that are to close it. Start checks a player's request and opens
 * the trade through Offer, and Buy gives the buyer his card and closes the trade through Sell.
 * Sell and Cancel both pass through End, which drops the trade and its plans and posts the
 * outcome. The seller's card stays in his stock, marked as on trade, until Sell removes it or
 * Cancel frees it.
 */
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Market;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Clubs;

/// <summary>Cards offered and bought among the members of a club.</summary>
public static class ClubTrades
{
    public static void Register(Handlers on)
    {
        on.Handle<ClubTradeStartRequestPacket, ClubTradeStartResponsePacket>(Start);
        on.Handle<ClubTradeCancelRequestPacket, ClubTradeCancelResponsePacket>((request, session) =>
        {
            // Only the chat of the player's own club is searched, and its trades belong to several
            // members, so ownership has to be checked as well.
            var (chat, trade) = Find(session, request.sequenceId);
            Refusal.Unless(trade.TeamId == session.Team.Id, eKivApiErrorCode.CLUB_PERMISSION_DENIED, "自分のトレードではありません。");
            Cancel(session, chat, trade, session.Now);
            return new();
        });
        on.Handle<ClubTradeCompleteRequestPacket, ClubTradeCompleteResponsePacket>(Buy);
    }

    /// <summary>The rank that opens trades stays reached, and after each card there is a pause.</summary>
    static ClubDiary NeedOpen(Session session)
    {
        // Asked before offering and before buying. Start only obeys the pause, while Buy also uses
        // the returned diary to count the trade and begin the next pause.
        var diary = ClubDiary.Of(session, session.Team.Id);
        Refusal.Unless(session.Team.MaxRank >= GameDesign.TradeRank, eKivApiErrorCode.CLUB_PERMISSION_DENIED,
            $"トレードはリーグランク{GameDesign.TradeRank.GetAlias()}で解放されます。");
        Refusal.Unless(diary.NextTrade <= session.Now, eKivApiErrorCode.CLUB_TRADE_INTERVAL, "次のトレードまで、もうしばらくお待ちください。");
        return diary;
    }

    static (ClubChat, ClubTrade) Find(Session session, long sequence)
    {
        var chat = ClubChat.Of(session, Membership.OwnClub(session));
        // A closed trade is no longer in the list, so a request that comes too late, or a second
        // one for the same trade, ends here.
        return (chat, chat.Trades.Find(t => t.Sequence == sequence)
            ?? throw new Refusal(eKivApiErrorCode.CLUB_TRADE_NOT_FOUND, "このトレードは終了しました。"));
    }

    static ClubTradeStartResponsePacket Start(ClubTradeStartRequestPacket request, Session session)
    {
        var team = session.Team;
        var chat = ClubChat.Of(session, Membership.OwnClub(session));
        NeedOpen(session);
        var card = Squad.FreeCard(team, request.uniquePlayerId);
        var master = session.World.Card(card.CardId);
        Refusal.Unless(!master.IsDisableTrading, eKivApiErrorCode.CLUB_PLAYER_NOT_TRADABLE, "この選手はトレードできません。");
        var (low, high) = Prices.Range(master.Rarity);
        // Both bounds are allowed prices, and they depend on the rarity of the card.
        Refusal.Unless(request.price >= low && request.price <= high, eKivApiErrorCode.CLUB_TRADE_PRICE_OUT_OF_RANGE,
            $"金額は{low:#,0}から{high:#,0}の間で設定してください。");
        Refusal.Unless(chat.Trades.Count(t => t.TeamId == team.Id) < GameDesign.OpenTrades, eKivApiErrorCode.CLUB_TRADE_COUNT_LIMIT,
            $"同時にトレードできるのは{GameDesign.OpenTrades}人までです。");
        // Everything that may refuse comes before this, as chat and card change from here on. The
        // card is marked last because it needs the sequence that Offer draws.
        var trade = Offer(session, chat, TeamFaces.Of(session, team.Id), card, request.price, session.Now);
        (card.Status, card.TradeId) = (eStockStatusCode.ON_TRADE, trade.Sequence);
        return new();
    }

    /// <summary>Puts a card into the chat. Rivals decide at once when one of them is going to take it.</summary>
    public static ClubTrade Offer(Session session, ClubChat chat, TeamFace owner, OwnedCard card, int price, long time)
    {
        // After reckons from now, but the offer may be dated otherwise, so only the length is
        // taken and added to its own time. If After lies 3,600 ahead and the offer is dated 600
        // ago, it expires 3,000 from now.
        var listing = new Listing { CardId = card.Id, MasterId = card.CardId, Skills = card.Skills, Price = price, Time = time,
            Expires = time + (session.After(GameDesign.ListingSeconds) - session.Now) };
        // This one number ties together the trade, its chat messages and its plans. End relies on
        // it to find the plans again.
        var trade = new ClubTrade(chat.NewSequence(), owner.Id, listing);
        chat.Trades.Add(trade);
        chat.Post(time, eClubMessageTypeCode.TRADE_START, owner, $"{owner.Name}さんがトレードを開始しました", trade.Sequence, data: new ClubTradeEntity
        {
            uniquePlayerId = card.Id, playerId = card.CardId, price = price, limitTime = listing.Expires, skillIdList = [.. card.Skills],
            combinationIdList = [.. session.World.Card(card.CardId).CombinationIds],
        });
        // A sale is planned only if it falls before the expiry, and the expiry is planned in
        // either case. With a sale at 3,000 and the expiry at 5,000 there are two plans; when the
        // first closes the trade, End throws the other away.
        if (Prices.SaleTime(session, listing) is var sold && sold < listing.Expires)
            chat.Plans.Add(new(sold, ClubDeed.TakeTrade, Sequence: trade.Sequence));
        chat.Plans.Add(new(listing.Expires, ClubDeed.EndTrade, Sequence: trade.Sequence));
        return trade;
    }

    static ClubTradeCompleteResponsePacket Buy(ClubTradeCompleteRequestPacket request, Session session)
    {
        var team = session.Team;
        var (chat, trade) = Find(session, request.sequenceId);
        var diary = NeedOpen(session);
        Refusal.Unless(trade.TeamId != team.Id, eKivApiErrorCode.CLUB_TRADE_NOT_COMPLETE_MY_OWN, "自分のトレードは獲得できません。");
        Refusal.Unless(diary.Trades < GameDesign.ClubTradesPerSeason, eKivApiErrorCode.CLUB_TRADE_GET_COUNT_LIMIT,
            "1シーズンにトレードできる回数が上限に達しています。");
        Squad.NeedStock(team, 1);
        // The last of the checks, because it takes the gold: a refusal after it would leave the
        // buyer poorer without a card.
        Refusal.Unless(team.Purse.TrySpendGold(trade.Listing.Price), eKivApiErrorCode.TRADE_COMPLETE_LACK_OF_GOLD, "ゴールドが足りません。");
        diary.Trades++;
        diary.NextTrade = session.After(GameDesign.TradePause);
        // The buyer gets a newly made card with the master and skills of the listing, not the
        // seller's own object. So the purchase also works when the seller has no Team document to
        // take a card from.
        var card = Squad.Make(team, session.World.Card(trade.Listing.MasterId), trade.Listing.Skills, session.Now);
        Squad.PutIntoStock(team, card, session.Now);
        Sell(session, chat, trade, TeamFaces.Of(session, team.Id), session.Now);
        return new() { teamAccount = TeamAnswers.Account(team), clubMemberStatus = diary.ToAnswer(team),
            teamStockPlayerList = TeamAnswers.Stock(session.World, team), uniquePlayerId = card.Id };
    }

    /// <summary>The seller finds his gold in the mail box: nothing else reaches him while he plays.</summary>
    public static void Sell(Session session, ClubChat chat, ClubTrade trade, TeamFace buyer, long time)
    {
        End(session, chat, trade, eClubMessageTypeCode.TRADE_COMPLETE, buyer, $"{buyer.Name}さんが選手を獲得しました", time);
        // Counted before the seller is looked up, so that sales of teams without a document help
        // the mission too.
        ClubMissions.Count(session, chat, ClubFeat.Trade, buyer, time);
        // A seller without a Team document has no stock to clear and gets no mail.
        if (session.Documents.Find<Team>(trade.TeamId) is not { } seller)
            return;
        seller.Stock.RemoveAll(c => c.Id == trade.Listing.CardId);
        var name = session.World.Card(trade.Listing.MasterId).Person.FullName;
        // The price is not added to the seller's purse here. It travels in the mail as SoldFor,
        // with the attachment still to be fetched.
        Mailbox.Of(session, seller.Id).Send(session, new Mail
        {
            Type = eMailTypeCode.TRANSFER, SenderTeamId = buyer.Id, SenderName = buyer.Name, SenderEmblemId = buyer.EmblemId,
            Title = "トレード成立", Message = $"{buyer.Name}さんが{name}を獲得しました。",
            Attachment = eAttachmentStatusCode.ATTACH, SoldCardId = trade.Listing.MasterId, SoldFor = trade.Listing.Price,
        });
    }

    /// <summary>Withdrawn or run out: the card is free again.</summary>
    public static void Cancel(Session session, ClubChat chat, ClubTrade trade, long time)
    {
        var owner = TeamFaces.Of(session, trade.TeamId);
        End(session, chat, trade, eClubMessageTypeCode.TRADE_CANCEL, owner, $"{owner.Name}さんのトレードは終了しました", time);
        // The trade is closed in any case. Only a seller with a Team document who still has the
        // card gets it back as STAY, where a TradeId of -1 means that no trade holds it.
        if (session.Documents.Find<Team>(trade.TeamId)?.Stock.Find(c => c.Id == trade.Listing.CardId) is { } card)
            (card.Status, card.TradeId) = (eStockStatusCode.STAY, -1);
    }

    static void End(Session session, ClubChat chat, ClubTrade trade, eClubMessageTypeCode how, TeamFace about, string text, long time)
    {
        // This changes chat.Trades, so whoever closes several trades in a loop must walk over a
        // copy. The plans go too, or a later one would come due for a trade that is gone.
        chat.Trades.Remove(trade);
        chat.Plans.RemoveAll(p => p.Sequence == trade.Sequence);
        chat.Post(time, how, about, text, trade.Sequence);
    }
}
