/*
 * Handles the requests that show, edit, propose, copy and swap a team's decks, and the one that
 * sets their order cards and the deck in use. Each changing handler runs its checks first and
 * touches the team only afterwards, so a refused request leaves the decks as they were. The Check
 * methods throw a refusal instead of returning a result. They also keep deck numbers from the
 * client within range before these are used as indexes.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Lineups;

/// <summary>The three decks and their order cards.</summary>
public static class LineupFeature
{
    public static void Register(Handlers on)
    {
        on.Handle<FormationUpdateRequestPacket, FormationUpdateResponsePacket>(Update);
        on.Handle<FormationAutoDesignRequestPacket, FormationAutoDesignResponsePacket>((request, session) =>
        {
            // The deck number must be checked before it picks the deck handed to AutoLineup. The
            // proposal only goes into the answer; this handler does not store it, which takes an
            // update request.
            CheckDeck(request.deck);
            CheckOrderCard(session.Team, request.formationId);
            return new()
            {
                teamDeck = TeamAnswers.ToAnswer(
                    AutoLineup.Propose(session.World, session.Team, request.formationId, session.Team.Decks[request.deck]), request.deck),
            };
        });
        on.Handle<FormationCopyRequestPacket, FormationCopyResponsePacket>((request, session) =>
        {
            CheckTwo(request.deckBase, request.deckTarget);
            // The target gets a copy, not the same object. Order cards are set on a deck in place,
            // so a shared deck would change under both numbers.
            session.Team.Decks[request.deckTarget] = session.Team.Decks[request.deckBase].Copy();
            return new() { teamDeckList = TeamAnswers.Decks(session.Team) };
        });
        on.Handle<FormationReplacementRequestPacket, FormationReplacementResponsePacket>((request, session) =>
        {
            CheckTwo(request.deckBase, request.deckTarget);
            // Swapping needs no copies, since each deck object still sits under just one number
            // afterwards.
            var decks = session.Team.Decks;
            (decks[request.deckBase], decks[request.deckTarget]) = (decks[request.deckTarget], decks[request.deckBase]);
            return new() { teamDeckList = TeamAnswers.Decks(session.Team) };
        });
        on.Handle<TeamChangeFormationRequestPacket, TeamChangeFormationResponsePacket>((request, session) =>
        {
            var team = session.Team;
            CheckDeck(request.deck);
            int[] orders = [request.deck1FormationId, request.deck2FormationId, request.deck3FormationId];
            // All three cards are checked before the first is written; checking inside the second
            // loop could leave some decks changed when a later card is refused.
            foreach (var order in orders)
                CheckOrderCard(team, order);
            // The position in orders is the deck's index: deck1FormationId goes to deck 0,
            // deck3FormationId to deck 2. All three are written, whichever deck is put in use.
            for (var i = 0; i < orders.Length; i++)
                team.Decks[i].OrderCardId = orders[i];
            team.DeckInUse = request.deck;
            return new() { teamInfo = TeamAnswers.Info(session, team), teamFormationList = TeamAnswers.OrderCards(team) };
        });
        on.Handle<FormationInfoRequestPacket, FormationInfoResponsePacket>((_, session) => new()
        {
            teamDeckList = TeamAnswers.Decks(session.Team), fielderTeamPlayerList = TeamAnswers.Fielders(session.World, session.Team),
            pitcherTeamPlayerList = TeamAnswers.Pitchers(session.World, session.Team),
        });
    }

    static FormationUpdateResponsePacket Update(FormationUpdateRequestPacket r, Session session)
    {
        var team = session.Team;
        CheckDeck(r.deck);
        CheckOrderCard(team, r.formationId);
        // The new deck is built apart from the team's. Slots is ordered by role: 0 to 8 regulars,
        // 9 to 12 reserves, 13 to 15 starters, 16 to 18 set-uppers and 19 the closer. Moving an
        // entry would change a player's role. In the farm lists a missing list counts as empty and
        // ids of 0 or less are dropped.
        var deck = new Deck
        {
            OrderCardId = r.formationId,
            Slots =
            [
                r.regular1stUniquePlayerId, r.regular2ndUniquePlayerId, r.regular3rdUniquePlayerId,
                r.regular4thUniquePlayerId, r.regular5thUniquePlayerId, r.regular6thUniquePlayerId,
                r.regular7thUniquePlayerId, r.regular8thUniquePlayerId, r.regular9thUniquePlayerId,
                r.reserve1UniquePlayerId, r.reserve2UniquePlayerId, r.reserve3UniquePlayerId, r.reserve4UniquePlayerId,
                r.starter1UniquePlayerId, r.starter2UniquePlayerId, r.starter3UniquePlayerId,
                r.setUpper1UniquePlayerId, r.setUpper2UniquePlayerId, r.setUpper3UniquePlayerId, r.closerUniquePlayerId,
            ],
            FielderFarm = [.. (r.fielderFarmUniquePlayerIdList ?? []).Where(id => id > 0)],
            PitcherFarm = [.. (r.pitcherFarmUniquePlayerIdList ?? []).Where(id => id > 0)],
        };
        // Ownership is checked first, so a card outside the roster gets its own refusal before the
        // squad as a whole is judged.
        Refusal.Unless(deck.All.All(id => team.Roster.Exists(c => c.Id == id)), eKivApiErrorCode.PLAYER_NOT_FOUND, "登録されていない選手が含まれています。");
        Refusal.Unless(Squad.IsSound(session.World, team, deck), eKivApiErrorCode.INVALID_PARAM, "オーダーに不備があります。もう一度編成してください。");
        // Only a deck that passed both checks replaces the old one, and it does so whole.
        team.Decks[r.deck] = deck;
        return new() { teamDeckList = TeamAnswers.Decks(team) };
    }

    /// <summary>
    /// The upper bound is exclusive: MAX itself is refused.
    /// </summary>
    static void CheckDeck(int deck) =>
        Refusal.Unless(deck is >= 0 and < (int)eDeckCode.MAX, eKivApiErrorCode.INVALID_DECK, "オーダーが正しくありません。");

    /// <summary>
    /// Each number is checked for range before the two are compared, so two equal but invalid
    /// numbers are refused as invalid.
    /// </summary>
    static void CheckTwo(int one, int other)
    {
        CheckDeck(one);
        CheckDeck(other);
        Refusal.Unless(one != other, eKivApiErrorCode.INVALID_DECK, "別のオーダーを選んでください。");
    }

    static void CheckOrderCard(Team team, int id) =>
        Refusal.Unless(team.OrderCards.Exists(o => o.Id == id), eKivApiErrorCode.FORMATION_NOT_GAIN, "このオーダーカードは持っていません。");
}
