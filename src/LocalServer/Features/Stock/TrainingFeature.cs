/*
 * Runs the skill shuffle of a stock card as a timed job on the card itself. Begin takes the cost,
 * gives the card a slot and an end time and marks it ON_TRAINING_SHUFFLE; Complete draws new
 * skills once the time is up, while cancelling pays the cost back. InTraining guards both ways
 * out, and both finish with End, which frees the slot.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Stock;

/// <summary>Shuffling the skills of stock cards: as many rare and normal ones as before, drawn anew.</summary>
public static class TrainingFeature
{
    /// <summary>
    /// Slots are numbered from 0 to Places - 1.
    /// </summary>
    const int Places = KivUtilityConstants.TrainingPlayerCount;

    /// <summary>The client counts whole seconds and may come a moment early.</summary>
    const int Tolerance = 2;

    public static void Register(Handlers on)
    {
        on.Handle<TrainingShuffleCreateRequestPacket, TrainingShuffleCreateResponsePacket>((request, session) =>
        {
            Begin(session, session.Team, request.uniquePlayerId);
            return Answer<TrainingShuffleCreateResponsePacket>(session);
        });
        on.Handle<TrainingShuffleCompleteRequestPacket, TrainingShuffleCompleteResponsePacket>((request, session) =>
        {
            Complete(session, InTraining(session.Team, request.uniquePlayerId));
            return Answer<TrainingShuffleCompleteResponsePacket>(session);
        });
        on.Handle<TrainingShuffleCancelRequestPacket, TrainingShuffleCancelResponsePacket>((request, session) =>
        {
            var card = InTraining(session.Team, request.uniquePlayerId);
            // Begin leaves card.Skills as they are, so the same lookup finds the cost that was
            // charged. This must come before End, after which the card no longer counts as
            // training.
            session.Team.TrainingPoint += GameDesign.TrainingFor(session.World.Card(card.CardId).Rarity, card.Skills).Cost;
            End(card);
            return Answer<TrainingShuffleCancelResponsePacket>(session);
        });
    }

    static TResponse Answer<TResponse>(Session session) where TResponse : TrainingResponsePacket, new() => new()
    {
        teamInfo = TeamAnswers.Info(session, session.Team), teamStockPlayerList = TeamAnswers.Stock(session.World, session.Team),
    };

    static OwnedCard InTraining(Team team, long id)
    {
        var card = Squad.StockCard(team, id);
        Refusal.Unless(card.Status == eStockStatusCode.ON_TRAINING_SHUFFLE, eKivApiErrorCode.STOCK_PLAYER_NOT_STAY, "この選手はトレーニング中ではありません。");
        return card;
    }

    static void Begin(Session session, Team team, long id)
    {
        var card = Squad.FreeCard(team, id);
        var row = GameDesign.TrainingFor(session.World.Card(card.CardId).Rarity, card.Skills);
        // Takes the lowest free slot: with 0 and 2 in use it gives 1. The default has to be -1,
        // because 0 is a real slot.
        var place = Enumerable.Range(0, Places).FirstOrDefault(p => !team.Stock.Exists(c => c.TrainingSlot == p), -1);
        Refusal.Unless(place >= 0, eKivApiErrorCode.ERROR, "トレーニング枠に空きがありません。");
        Refusal.Unless(team.TrainingPoint >= row.Cost, eKivApiErrorCode.ERROR, "トレーニングポイントが足りません。");
        // Paid only after both checks, so a refusal costs nothing.
        team.TrainingPoint -= row.Cost;
        (card.Status, card.TrainingSlot, card.TrainingEnd, card.OldSkills) =
            (eStockStatusCode.ON_TRAINING_SHUFFLE, place, session.After(row.Seconds), card.Skills);
    }

    static void Complete(Session session, OwnedCard card)
    {
        // With an end time of 1000, a request at 998 passes and one at 997 is refused.
        Refusal.Unless(card.TrainingEnd <= session.Now + Tolerance, eKivApiErrorCode.ERROR, "トレーニングはまだ終わっていません。");
        var rare = card.Skills.Count(id => Skills.ById[id].IsRare);
        // The old ones stay beside the new ones, for the player to compare.
        card.OldSkills = card.Skills;
        // Five skills with two rare ones give two rare and three normal draws. The dice go by
        // reference, so the draw moves the session's own dice on.
        card.Skills = GameWorld.DrawSkills(session.World.Card(card.CardId), rare, card.Skills.Length - rare, ref session.Dice);
        End(card);
    }

    /// <summary>
    /// Slot -1 is what makes the place free for Begin's search. OldSkills stay untouched.
    /// </summary>
    static void End(OwnedCard card) => (card.Status, card.TrainingSlot, card.TrainingEnd) = (eStockStatusCode.STAY, -1, 0);
}
