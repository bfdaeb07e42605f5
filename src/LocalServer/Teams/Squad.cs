using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Teams;

/// <summary>The rules of where a card may be. Every owned card is in exactly one place, and all decks hold the whole roster.</summary>
public static class Squad
{
    public const int Fielders = Lineup.Starters, Pitchers = Lineup.Size - Lineup.Starters;

    /// <summary>A new copy of a card for the stock; mind <see cref="FreeStock"/> first.</summary>
    public static OwnedCard Make(Team team, Card card, int[] skills, long now) =>
        new() { Id = team.NewCardId(), CardId = card.Id, Skills = skills, StockTime = now };

    public static void PutIntoStock(Team team, OwnedCard card, long now)
    {
        card.StockTime = now;
        card.Status = eStockStatusCode.STAY;
        team.Stock.Add(card);
        team.Career.Meet(card.CardId);
    }

    public static int FreeStock(Team team) => GameDesign.StockPlaces - team.Stock.Count;

    public static void NeedStock(Team team, int places) =>
        Refusal.Unless(FreeStock(team) >= places, eKivApiErrorCode.AGENT_STOCK_FULL, "ストックがいっぱいです。整理してからもう一度お試しください。");

    public static OwnedCard StockCard(Team team, long id) =>
        team.Stock.Find(c => c.Id == id) ?? throw new Refusal(eKivApiErrorCode.STOCK_PLAYER_NOT_FOUND, "ストックにこの選手はいません。");

    /// <summary>A stock card that is neither protected nor listed, traded or trained.</summary>
    public static OwnedCard FreeCard(Team team, long id)
    {
        var card = StockCard(team, id);
        Refusal.Unless(card.Status == eStockStatusCode.STAY, eKivApiErrorCode.STOCK_PLAYER_NOT_STAY, "この選手は移籍、トレード、またはトレーニング中です。");
        Refusal.Unless(!card.IsProtected, eKivApiErrorCode.STOCK_PLAYER_NOT_FREE, "この選手は保護されています。");
        return card;
    }

    /// <summary>Stock card to a free place on the farm of all decks.</summary>
    public static void Register(GameWorld world, Team team, long id)
    {
        var card = FreeCard(team, id);
        var master = world.Card(card.CardId);
        CheckPerson(world, team, master, null);
        var places = master.IsPitcher ? Pitchers + GameDesign.PitcherFarm : Fielders + GameDesign.FielderFarm;
        Refusal.Unless(team.Roster.Count(c => world.Card(c.CardId).IsPitcher == master.IsPitcher) < places,
            eKivApiErrorCode.NO_TEAM_PLAYER_SPACE, "ファームに空きがありません。");
        LeaveStock(team, card);
        team.Roster.Add(card);
        foreach (var deck in team.Decks)
            (master.IsPitcher ? deck.PitcherFarm : deck.FielderFarm).Add(card.Id);
    }

    /// <summary>Stock card in, roster card out; the new one takes the old one's place in every deck.</summary>
    public static void Exchange(GameWorld world, Team team, long inId, long outId, long now)
    {
        var comes = FreeCard(team, inId);
        var goes = team.Roster.Find(c => c.Id == outId) ?? throw new Refusal(eKivApiErrorCode.PLAYER_NOT_FOUND, "選手が見つかりません。");
        var master = world.Card(comes.CardId);
        Refusal.Unless(master.IsPitcher == world.Card(goes.CardId).IsPitcher, eKivApiErrorCode.IN_OUT_PLAYER_MISMATCH, "野手と投手は入れ替えられません。");
        CheckPerson(world, team, master, goes);
        LeaveStock(team, comes);
        team.Roster[team.Roster.IndexOf(goes)] = comes;
        foreach (var deck in team.Decks)
            deck.Replace(outId, inId);
        PutIntoStock(team, goes, now);
    }

    /// <summary>The stock shows every card in its first season, so that is what enters the roster.</summary>
    static void LeaveStock(Team team, OwnedCard card)
    {
        team.Stock.Remove(card);
        card.Season = 0;
    }

    static void CheckPerson(GameWorld world, Team team, Card master, OwnedCard? leaving) =>
        Refusal.Unless(!team.Roster.Any(c => c != leaving && world.Card(c.CardId).Person == master.Person),
            eKivApiErrorCode.DUPLICATE_PLAYER_KNOWLEDGE, "同じ選手がすでに登録されています。");

    /// <summary>Whether a deck uses every card of the roster once, each in a place of its kind.</summary>
    public static bool IsSound(GameWorld world, Team team, Deck deck)
    {
        var pitchers = team.Roster.ToDictionary(c => c.Id, c => world.Card(c.CardId).IsPitcher);
        bool AllAre(IEnumerable<long> ids, bool pitcher) => ids.All(id => pitchers.TryGetValue(id, out var is_) && is_ == pitcher);
        return deck.All.Distinct().Count() == team.Roster.Count && deck.All.Count() == team.Roster.Count
            && AllAre(deck.Slots.Take(Fielders).Concat(deck.FielderFarm), false)
            && AllAre(deck.Slots.Skip(Fielders).Concat(deck.PitcherFarm), true);
    }
}
