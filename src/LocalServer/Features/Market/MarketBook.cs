/*
 * Keeps a team's side of the transfer market: its own listings and the rivals' cards on offer. Of
 * fetches the stored book and starts the purchase count anew when the season changes. Sell and
 * Refresh compare stored times with the session's clock, so sales, expiries and new offers take
 * effect when they are called, even if their time passed long before. Refresh fills the market
 * through Draw, which makes one offer at a time with the session's dice.
 */
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Market;

/// <summary>A card that a team offers, or the place where one may be offered.</summary>
public sealed class Listing
{
    public eTeamTransferPlayerStatusCode Status { get; set; } = eTeamTransferPlayerStatusCode.EMPTY;
    public long CardId { get; set; } = -1;
    public int MasterId { get; set; } = -1;
    public int[] Skills { get; set; } = [];
    public int Price { get; set; }
    public long Time { get; set; }
    /// <summary>
    /// A sale must fall strictly before this time; one at the same second counts as expired.
    /// </summary>
    public long Expires { get; set; }
    public long Recovers { get; set; }

    /// <summary>The letter that tells of the sale.</summary>
    public long MailId { get; set; }
}

/// <summary>A card of a rival on the market.</summary>
public sealed class Offer
{
    public int TeamId { get; set; }
    public OwnedCard Card { get; set; } = new();
    public int Price { get; set; }
    public long Time { get; set; }

    /// <summary>Another owner takes it then.</summary>
    public long SoldAt { get; set; }
    public bool IsBought { get; set; }
}

/// <summary>A team's four places on the market, and the twelve cards that it may choose from.</summary>
public sealed class MarketBook : TeamDocument, IDocument
{
    public const int OwnPlaces = KivUtilityConstants.TransferReleasePlayerCount, Offers = KivUtilityConstants.TransferMarketPlayerCount;

    public static string Kind => "market";
    /// <summary>
    /// Each place needs its own Listing, as the listings are changed one by one.
    /// </summary>
    public Listing[] Own { get; set; } = [.. Enumerable.Range(0, OwnPlaces).Select(_ => new Listing())];
    public List<Offer> Market { get; set; } = [];
    public long RefreshTime { get; set; }

    /// <summary>Purchases in the season.</summary>
    public int Season { get; set; }
    public int Bought { get; set; }

    public static MarketBook Of(Session session)
    {
        var book = session.Documents.OfTeam<MarketBook>(session.Team.Id);
        // Without a current season the number is 0, which also counts as a change and clears the
        // purchases.
        var season = LeagueClock.BookOf(session, book.TeamId).Current?.Number ?? 0;
        if (book.Season != season)
            (book.Season, book.Bought) = (season, 0);
        return book;
    }

    /// <summary>Rivals buy what is offered cheaply enough, and listings run out.</summary>
    public void Sell(Session session, Team team)
    {
        foreach (var listing in Own)
        {
            if (listing.Status != eTeamTransferPlayerStatusCode.REGIST)
                continue;
            // The sale is tested before the expiry. If both times have passed since the last call,
            // a sale that came before the expiry still counts.
            if (Prices.SaleTime(session, listing) is var sold && sold <= session.Now && sold < listing.Expires)
            {
                listing.Status = eTeamTransferPlayerStatusCode.SIGN;
                // The rest runs from the sale, not from the moment it is noticed. Sold at 1000 and
                // noticed at 5000, with After giving 5600, the place recovers at 1600.
                listing.Recovers = sold + session.After(GameDesign.SlotRestSeconds) - session.Now;
                // The card leaves the stock only now; a listing that expires does not remove it.
                // No gold is paid here, and the letter is sent without rewards.
                team.Stock.RemoveAll(c => c.Id == listing.CardId);
                listing.MailId = Mailbox.Of(session, team.Id).Send(session, "移籍市場", $"{session.World.Card(listing.MasterId).Person.FullName}の移籍が決まりました",
                    $"契約金は{listing.Price:#,0}ゴールドです。\n移籍のページで選手をタップして、お受け取りください。").Id;
            }
            else if (listing.Expires <= session.Now)
                listing.Status = eTeamTransferPlayerStatusCode.EXPIRE;
        }
    }

    /// <summary>Every hour the market shows new cards.</summary>
    public void Refresh(Session session, Team team)
    {
        if (RefreshTime > session.Now)
            return;
        // The new time must be set before drawing, because Draw limits SoldAt by it. The whole
        // market is then replaced, bought offers included.
        RefreshTime = session.After(GameDesign.MarketSeconds);
        Market = [.. Enumerable.Range(0, Offers).Select(_ => Draw(session, team))];
    }

    Offer Draw(Session session, Team team)
    {
        // Held by reference, so that the rolls move the session's own dice on and not those of a
        // copy.
        ref var dice = ref session.Dice;
        Card card;
        // Cards that may not be traded are drawn again, so the loop ends only if the rates can
        // yield a tradable one.
        do
            card = new Rates(45, 35, 16, 4, 0).Draw(session.World, ref dice);
        while (card.IsDisableTrading);
        var (low, high) = Prices.Range(card.Rarity);
        // The fair price is raised by a random factor, 1.85 for a roll of 0.5, and held within the
        // rarity's range. The cast drops the fraction and the integer division rounds down to
        // tens: 1234.5 becomes 1230.
        var price = (int)Math.Clamp(Prices.Fair(card.Rarity) * (1.3 + dice.Real() * 1.1), low, high) / 10 * 10;
        // About three offers in ten get a time of sale before the next refresh. The added 1 keeps
        // the dice's bound above zero even if no time is left. The others get the largest long,
        // which no clock reaches.
        return new Offer
        {
            TeamId = dice.Pick(session.World.Rivals).Id, Card = Squad.Make(team, card, GameWorld.DrawSkills(card, ref dice), session.Now),
            Price = price, Time = session.Now - dice.Below(3600),
            SoldAt = dice.Chance(.3) ? session.Now + dice.Below((int)(RefreshTime - session.Now) + 1) : long.MaxValue,
        };
    }
}
