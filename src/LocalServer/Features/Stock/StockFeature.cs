/*
 * Serves requests about cards held in reserve. Register binds each request type to a handler;
 * moves between stock and roster are handed to Squad, after which Places reads fielders, pitchers
 * and stock from the team. Single and lump release share Release, which checks the ids, removes
 * the cards and credits gold and training points. Answers are built after the change, so they show
 * the state that results from it.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Stock;

/// <summary>Cards in reserve: into the roster and back, protected, released.</summary>
public static class StockFeature
{
    public static void Register(Handlers on)
    {
        on.Handle<StockInfoRequestPacket, StockInfoResponsePacket>((_, session) => Places<StockInfoResponsePacket>(session));
        on.Handle<StockEntryRequestPacket, StockEntryResponsePacket>((request, session) =>
        {
            Squad.Register(session.World, session.Team, request.uniquePlayerId);
            return Places<StockEntryResponsePacket>(session);
        });
        on.Handle<StockSwitchRequestPacket, StockSwitchResponsePacket>((request, session) =>
        {
            Squad.Exchange(session.World, session.Team, request.inUniquePlayerId, request.outUniquePlayerId, session.Now);
            return Places<StockSwitchResponsePacket>(session);
        });
        on.Handle<StockFireRequestPacket, StockFireResponsePacket>((request, session) =>
            Release<StockFireResponsePacket>(session, [request.uniquePlayerId]));
        on.Handle<StockLumpFireRequestPacket, StockLumpFireResponsePacket>((request, session) =>
            Release<StockLumpFireResponsePacket>(session, request.uniquePlayerIdList ?? []));
        // One request serves both directions: it flips the flag, so sending it twice restores the
        // old state. Only a card with status STAY gets that far.
        on.Handle<StockProtectionRequestPacket, StockProtectionResponsePacket>((request, session) =>
        {
            var card = Squad.StockCard(session.Team, request.uniquePlayerId);
            Refusal.Unless(card.Status == eStockStatusCode.STAY, eKivApiErrorCode.STOCK_PLAYER_NOT_STAY, "この選手は移籍、トレード、またはトレーニング中です。");
            card.IsProtected = !card.IsProtected;
            return new() { teamStockPlayerList = TeamAnswers.Stock(session.World, session.Team) };
        });
    }

    static TResponse Places<TResponse>(Session session) where TResponse : RosterResponsePacket, new() => new()
    {
        fielderTeamPlayerList = TeamAnswers.Fielders(session.World, session.Team),
        pitcherTeamPlayerList = TeamAnswers.Pitchers(session.World, session.Team),
        teamStockPlayerList = TeamAnswers.Stock(session.World, session.Team),
    };

    /// <summary>All or none.</summary>
    static TResponse Release<TResponse>(Session session, List<long> ids) where TResponse : ReleaseResponsePacket, new()
    {
        var team = session.Team;
        // A missing list arrives here as an empty one and is refused with it. Ids must differ, or
        // one card would be asked for twice: [5, 5] has two entries but one distinct id.
        Refusal.Unless(ids.Count is > 0 and <= KivUtilityConstants.LumpFireListCountMax && ids.Distinct().Count() == ids.Count,
            eKivApiErrorCode.INVALID_PARAM, $"一度に引退させられるのは{KivUtilityConstants.LumpFireListCountMax}人までです。");
        foreach (var id in ids)
        {
            var card = Squad.FreeCard(team, id);
            var master = session.World.Card(card.CardId);
            team.Stock.Remove(card);
            team.Purse.AddGold(master.Price);
            // The points come from the table row for the card's rarity and present skills, the
            // same lookup that prices a shuffle; here its Sell value counts.
            team.TrainingPoint += GameDesign.TrainingFor(master.Rarity, card.Skills).Sell;
        }
        return new()
        {
            teamAccount = TeamAnswers.Account(team), teamStockPlayerList = TeamAnswers.Stock(session.World, team),
            teamInfo = TeamAnswers.Info(session, team),
        };
    }
}
