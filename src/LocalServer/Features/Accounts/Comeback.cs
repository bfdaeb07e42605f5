using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Accounts;

/// <summary>Whoever comes back after a long time may exchange his weakest cards for better ones.</summary>
public static class Comeback
{
    const long RestAfter = 14 * 86400;

    /// <summary>Normal cards all go, and where there are fewer than this, better ones too.</summary>
    const int Fewest = 3;

    /// <summary>Offered until the player has answered, and only where there is something to exchange.</summary>
    public static bool IsOffered(Session session, Team team) =>
        (team.IsResting || session.Now - team.LastAccess > RestAfter)
        && Weakest(session.World, team).Any(card => BetterThan(session.World, team, card).Length > 0);

    public static TeamComebackResponsePacket Answer(TeamComebackRequestPacket request, Session session)
    {
        var team = session.Team;
        if (team.IsResting && request.comebackOption == (int)eComebackOptionCode.CHANGE_PLAYER)
            Strengthen(session, team);
        team.IsResting = false;
        return new()
        {
            teamDeckList = TeamAnswers.Decks(team), fielderTeamPlayerList = TeamAnswers.Fielders(session.World, team),
            pitcherTeamPlayerList = TeamAnswers.Pitchers(session.World, team),
        };
    }

    /// <summary>The lowest rarity first, and of each the least trained.</summary>
    static OwnedCard[] Weakest(GameWorld world, Team team) =>
        [.. team.Roster.OrderBy(card => world.Card(card.CardId).Rarity)
            .ThenBy(card => GameDesign.TrainingFor(world.Card(card.CardId).Rarity, card.Skills).Cost)];

    /// <summary>One rarity up, for the same place, and nobody whom the team has already.</summary>
    static Card[] BetterThan(GameWorld world, Team team, OwnedCard old)
    {
        var master = world.Card(old.CardId);
        return master.Rarity >= eCardRarityCode.ULTRA_RARE ? [] : [.. world.Obtainable(master.Rarity + 1)
            .Where(card => card.Person.Position == master.Person.Position && card.Person.PitchingRole == master.Person.PitchingRole
                && !team.Roster.Exists(other => other != old && world.Card(other.CardId).Person == card.Person))];
    }

    static void Strengthen(Session session, Team team)
    {
        var exchanged = 0;
        foreach (var old in Weakest(session.World, team))
        {
            if (exchanged >= Fewest && session.World.Card(old.CardId).Rarity > eCardRarityCode.NORMAL)
                break;
            if (BetterThan(session.World, team, old) is not { Length: > 0 } better)
                continue;
            exchanged++;
            var card = session.Dice.Pick(better);
            var comes = Squad.Make(team, card, GameWorld.DrawSkills(card, ref session.Dice), session.Now);
            team.Roster[team.Roster.IndexOf(old)] = comes;
            team.Career.Meet(card.Id);
            foreach (var deck in team.Decks)
                deck.Replace(old.Id, comes.Id);
        }
    }
}
