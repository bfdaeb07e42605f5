/*
 * Answers the client's market requests: showing the market, listing a stock card, buying an offer,
 * collecting the money and freeing a slot. The state lives in the session's MarketBook, which
 * holds the team's own listings and the offers of others. Handlers get it through Open, which
 * refreshes it before they read it; then they check their rules, throwing a Refusal when one is
 * not met, change book and team, and answer with both lists rebuilt by Own and Market. A listing
 * starts as REGIST in Enter; Collect takes it from SIGN to CLOSE, and Clear empties a slot that is
 * EXPIRE or CLOSE.
 */
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Market;

/// <summary>Buying and selling cards for gold.</summary>
public static class MarketFeature
{
    public static void Register(Handlers on)
    {
        // No handler below sets SIGN or EXPIRE, they only react to them, so the book is brought up
        // to date by Sell ahead of the handlers.
        on.BeforeEach(session => MarketBook.Of(session).Sell(session, session.Team));
        on.Handle<TransferInfoRequestPacket, TransferInfoResponsePacket>((_, session) =>
        {
            // The one call that skips the trophy check: a team below the limit still gets an
            // answer, with status CLOSE, instead of a refusal.
            var book = Open(session, needsTrophies: false);
            return new()
            {
                status = (int)(IsOpen(session.Team) ? eTeamTransferStatusCode.OPEN : eTeamTransferStatusCode.CLOSE),
                signLimit = GameDesign.MarketPurchases, count = book.Bought, refreshListTime = book.RefreshTime,
                transferTeamPlayerList = Own(session, book), marketTransferTeamPlayerList = Market(session, book),
            };
        });
        on.Handle<TransferEntryRequestPacket, TransferEntryResponsePacket>(Enter);
        on.Handle<TransferSignRequestPacket, TransferSignResponsePacket>(Buy);
        on.Handle<TransferWithdrawRequestPacket, TransferWithdrawResponsePacket>(Collect);
        on.Handle<TransferClearRequestPacket, TransferClearResponsePacket>(Clear);
    }

    /// <summary>Some lost matches do not close it again.</summary>
    static bool IsOpen(Team team) => team.MaxTrophy >= GameDesign.MarketTrophies;

    /// <summary>
    /// Gives the refreshed book or refuses. Handlers that change something keep the default, so a
    /// team without the trophies is stopped before the refresh. Positions in the market list should
    /// be looked up only after this call, since they refer to the refreshed list.
    /// </summary>
    static MarketBook Open(Session session, bool needsTrophies = true)
    {
        Refusal.Unless(!needsTrophies || IsOpen(session.Team), eKivApiErrorCode.TRANSFER_NOT_OPEN,
            $"移籍はトロフィー{GameDesign.MarketTrophies}個で解放されます。");
        var book = MarketBook.Of(session);
        book.Refresh(session, session.Team);
        return book;
    }

    /// <summary>The third and fourth place, and the last offers, open with the rank.</summary>
    static bool IsLocked(Session session, int place, int firstLocked, int each)
    {
        // Places count from 0 here, while slot ids in packets count from 1. With firstLocked 2 and
        // each 1, places 0 and 1 are open to all, place 2 needs SILVER and place 3 PLATINUM. With
        // 8 and 2, places 8 and 9 need SILVER, and those from 10 on PLATINUM.
        var rank = TeamFaces.Of(session, session.Team.Id).Rank;
        return place >= firstLocked + each ? rank < eLeagueRankCode.PLATINUM : place >= firstLocked && rank < eLeagueRankCode.SILVER;
    }

    /// <summary>
    /// These limits are repeated as fixed numbers and ranks in DesignAnswers, which tells the
    /// client about them; change both together.
    /// </summary>
    static bool IsOwnLocked(Session session, int place) => IsLocked(session, place, 2, 1);
    static bool IsOfferLocked(Session session, int place) => IsLocked(session, place, 8, 2);

    /// <summary>
    /// LOCK is worked out for the answer and not stored in the book. Only an EMPTY slot can show
    /// it, so a listing made at a higher rank stays visible, and can be collected or cleared, after
    /// the rank falls. An empty slot has no master card to look up, hence the test of MasterId
    /// before the combinations are read.
    /// </summary>
    static List<TransferTeamPlayerResponseEntity> Own(Session session, MarketBook book) =>
    [.. book.Own.Select((listing, place) => new TransferTeamPlayerResponseEntity
    {
        slotId = place + 1, teamId = book.TeamId,
        status = (int)(listing.Status == eTeamTransferPlayerStatusCode.EMPTY && IsOwnLocked(session, place)
            ? eTeamTransferPlayerStatusCode.LOCK
            : listing.Status),
        playerId = listing.MasterId, uniquePlayerId = listing.CardId, skillIdList = [.. listing.Skills],
        combinationIdList = listing.MasterId > 0 ? [.. session.World.Card(listing.MasterId).CombinationIds] : [],
        price = listing.Price, registTime = listing.Time, expireTime = listing.Expires, recoveryTime = listing.Recovers,
    })];

    static List<TransferTeamPlayerResponseEntity> Market(Session session, MarketBook book) => [.. book.Market.Select((offer, place) =>
    {
        // A locked offer gives away nothing about its card: the ids are -1, and price and skills
        // are left out.
        if (IsOfferLocked(session, place))
            return new TransferTeamPlayerResponseEntity
            {
                slotId = place + 1, teamId = -1, status = (int)eTeamTransferPlayerStatusCode.LOCK, playerId = -1, uniquePlayerId = -1,
            };
        // IsBought is tested first, so the team's own purchase still shows as BOUGHT after the
        // moment in SoldAt has passed. Otherwise the offer counts as gone from the very second of
        // SoldAt, the same limit that Buy applies.
        var status = offer.IsBought ? eTeamTransferPlayerStatusCode.BOUGHT
            : offer.SoldAt <= session.Now ? eTeamTransferPlayerStatusCode.SOLD_OUT : eTeamTransferPlayerStatusCode.REGIST;
        return new TransferTeamPlayerResponseEntity
        {
            slotId = place + 1, teamId = offer.TeamId, status = (int)status, playerId = offer.Card.CardId,
            uniquePlayerId = offer.Card.Id, skillIdList = [.. offer.Card.Skills],
            combinationIdList = [.. session.World.Card(offer.Card.CardId).CombinationIds], price = offer.Price,
            fee = Prices.Fee(offer.Price), registTime = offer.Time, expireTime = book.RefreshTime, recoveryTime = book.RefreshTime,
        };
    })];

    static Listing Place(Session session, MarketBook book, int slotId)
    {
        // The slot id comes from the client, so its range is checked before it becomes an index: 1
        // leads to place 0, and 0 or OwnPlaces + 1 is refused. The rank is not checked here; Enter
        // does that itself.
        Refusal.Unless(slotId is > 0 and <= MarketBook.OwnPlaces, eKivApiErrorCode.TRANSFER_SLOT_NOT_OPEN, "この登録枠は使用できません。");
        return book.Own[slotId - 1];
    }

    /// <summary>
    /// Puts a stock card up for sale. All refusals come before the first change, so a refused
    /// request leaves the card, the counter and the slot as they were.
    /// </summary>
    static TransferEntryResponsePacket Enter(TransferEntryRequestPacket request, Session session)
    {
        var team = session.Team;
        var book = Open(session);
        var listing = Place(session, book, request.slotId);
        Refusal.Unless(!IsOwnLocked(session, request.slotId - 1), eKivApiErrorCode.TRANSFER_SLOT_NOT_OPEN, "この登録枠はまだ解放されていません。");
        Refusal.Unless(listing.Status == eTeamTransferPlayerStatusCode.EMPTY, eKivApiErrorCode.TRANSFER_SLOT_IN_USE, "この登録枠は使用中です。");
        var card = team.Stock.Find(c => c.Id == request.uniquePlayerId)
            ?? throw new Refusal(eKivApiErrorCode.TRANSFER_STOCK_PLAYER_NOT_FOUND, "ストックにこの選手はいません。");
        Refusal.Unless(card.IsFree, eKivApiErrorCode.TRANSFER_STOCK_PLAYER_NOT_STAY, "この選手は登録できません。");
        var master = session.World.Card(card.CardId);
        Refusal.Unless(!master.IsDisableTrading, eKivApiErrorCode.TRANSFER_PLAYER_NOT_TRADABLE, "この選手は移籍できません。");
        // Both ends of the range are allowed. DesignAnswers sends the client its limits from the
        // same GameDesign.Prices.
        var (low, high) = Prices.Range(master.Rarity);
        Refusal.Unless(request.price >= low && request.price <= high, eKivApiErrorCode.TRANSFER_PRICE_OUT_OF_RANGE,
            $"契約金は{low:#,0}から{high:#,0}の間で設定してください。");
        // The card stays in the stock while it is listed, and only its status changes. Clear sets
        // it back to STAY if the listing expires.
        card.Status = eStockStatusCode.ON_SALE;
        team.Career.MarketEntries++;
        book.Own[request.slotId - 1] = new Listing
        {
            Status = eTeamTransferPlayerStatusCode.REGIST, CardId = card.Id, MasterId = card.CardId, Skills = card.Skills,
            Price = request.price, Time = session.Now, Expires = session.After(GameDesign.ListingSeconds),
        };
        return new() { transferTeamPlayerList = Own(session, book), marketTransferTeamPlayerList = Market(session, book) };
    }

    /// <summary>
    /// Buys an offer of another team. The gold is taken by the last check, so that a refusal for
    /// any other reason costs nothing; a new check belongs before it.
    /// </summary>
    static TransferSignResponsePacket Buy(TransferSignRequestPacket request, Session session)
    {
        var team = session.Team;
        var book = Open(session);
        var place = book.Market.FindIndex(o => o.Card.Id == request.uniquePlayerId);
        // FindIndex gives -1 for a card that has left the list, and the && keeps that value from
        // reaching the rank check. A locked offer gets the same answer as a missing one.
        Refusal.Unless(place >= 0 && !IsOfferLocked(session, place), eKivApiErrorCode.TRANSFER_PLAYER_NOT_FOUND, "選手が見つかりません。リストが更新されました。");
        var offer = book.Market[place];
        Refusal.Unless(!offer.IsBought && offer.SoldAt > session.Now, eKivApiErrorCode.TRANSFER_SOLD_OUT, "この選手は、すでに他のチームと契約しました。");
        Refusal.Unless(book.Bought < GameDesign.MarketPurchases, eKivApiErrorCode.TRANSFER_SEASON_SIGN_LIMIT, "今シーズンの獲得上限に達しています。");
        Refusal.Unless(Squad.FreeStock(team) > 0, eKivApiErrorCode.TRANSFER_NO_STOCK_SPACE, "ストックがいっぱいです。");
        // The buyer pays the fee on top: at a commission of 10 percent, a price of 1,005 would
        // cost 1,005 + 100, as Prices.Fee drops the fraction.
        Refusal.Unless(team.Purse.TrySpendGold(offer.Price + Prices.Fee(offer.Price)),
            eKivApiErrorCode.TRANSFER_LACK_OF_GOLD, "ゴールドが足りません。");
        offer.IsBought = true;
        book.Bought++;
        // The offer keeps its own copy for the list, so that a later change of the card does not show there.
        var card = new OwnedCard { Id = offer.Card.Id, CardId = offer.Card.CardId, Skills = offer.Card.Skills };
        Squad.PutIntoStock(team, card, session.Now);
        return new()
        {
            transferTeamPlayerList = Own(session, book), marketTransferTeamPlayerList = Market(session, book),
            teamStockPlayer = TeamAnswers.StockCard(session.World, card), teamAccount = TeamAnswers.Account(team), count = book.Bought,
        };
    }

    /// <summary>The money for a sold card.</summary>
    static TransferWithdrawResponsePacket Collect(TransferWithdrawRequestPacket request, Session session)
    {
        var book = Open(session);
        var listing = Place(session, book, request.slotId);
        // The card id must match as well as the status, so a request made for an earlier card in
        // this slot can't collect the money for another one.
        Refusal.Unless(listing.Status == eTeamTransferPlayerStatusCode.SIGN && listing.CardId == request.uniquePlayerId,
            eKivApiErrorCode.TRANSFER_NOT_SIGN, "受け取れる契約金がありません。");
        // The seller gets the full price, because the fee was the buyer's. Moving from SIGN to
        // CLOSE is what stops a second payment, and the slot then rests until Recovers.
        session.Team.Purse.AddGold(listing.Price);
        listing.Status = eTeamTransferPlayerStatusCode.CLOSE;
        if (Mailbox.Of(session, book.TeamId).Mails.Find(m => m.Id == listing.MailId) is { } notice)
            notice.IsRead = true;
        return new()
        {
            transferTeamPlayerList = Own(session, book), marketTransferTeamPlayerList = Market(session, book),
            teamAccount = TeamAnswers.Account(session.Team),
        };
    }

    static TransferClearResponsePacket Clear(TransferClearRequestPacket request, Session session)
    {
        var book = Open(session);
        var listing = Place(session, book, request.slotId);
        // && binds more tightly than ||, so an EXPIRE slot can be cleared at once, and only a
        // CLOSE slot has to wait until Recovers has been reached.
        Refusal.Unless(listing.Status == eTeamTransferPlayerStatusCode.EXPIRE || listing.Status == eTeamTransferPlayerStatusCode.CLOSE
            && listing.Recovers <= session.Now,
            eKivApiErrorCode.TRANSFER_CAN_NOT_CLEAR_SLOT, "この登録枠はまだ空けられません。");
        // Only an expired listing still has an unsold card to release; after CLOSE the card has
        // been paid for and no status is touched.
        if (listing.Status == eTeamTransferPlayerStatusCode.EXPIRE)
            Squad.StockCard(session.Team, listing.CardId).Status = eStockStatusCode.STAY;
        book.Own[request.slotId - 1] = new Listing();
        return new()
        {
            transferTeamPlayerList = Own(session, book), marketTransferTeamPlayerList = Market(session, book),
            teamStockPlayerList = TeamAnswers.Stock(session.World, session.Team),
        };
    }
}
