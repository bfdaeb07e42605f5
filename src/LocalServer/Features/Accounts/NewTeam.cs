using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Accounts;

/// <summary>What a new owner begins with.</summary>
public static class NewTeam
{
    /// <summary>Good enough to win every second match of the lowest league.</summary>
    static readonly double[] Rarities = [.72, .27, .01, 0, 0];

    /// <summary>One for each deck, each of another kind.</summary>
    static readonly int[] StartingOrders = [OrderCards.StarterId, OrderCards.StarterId + 10, OrderCards.StarterId + 20];

    public static Team Create(Session session, string name, DateOnly birthDate)
    {
        // Every team has a league book, also one that was deleted: nobody inherits its id and what still hangs on it.
        var id = session.Documents.All<LeagueBook>().Select(b => b.TeamId).Where(t => t >= Team.FirstId).Append(Team.FirstId - 1).Max() + 1;
        var team = session.Documents.Add(new Team
        {
            Id = id, Name = name, BirthDate = birthDate, CreatedAt = session.Now, LastAccess = session.Now,
            EmblemId = GameDesign.FreeEmblems[0], Emblems = [.. GameDesign.FreeEmblems], TrainingPoint = 100,
            Purse = { FreeCrystals = 100, FreeGold = 10_000 },
            OrderCards = [.. StartingOrders.Select(order => new OwnedOrderCard { Id = order, GainTime = session.Now })],
        });
        var lineup = RivalLineups.DrawLineup(session.World, id, Rarities, new Dice(session.Dice.Next()), OrderCards.StarterId);
        foreach (var card in lineup.Cards)
        {
            var owned = new OwnedCard { Id = team.NewCardId(), CardId = card.CardId, Skills = card.SkillIds, Condition = card.Condition };
            team.Roster.Add(owned);
            team.Career.Meet(owned.CardId);
        }
        team.Decks = [.. Enumerable.Range(0, 3).Select(i => new Deck
        {
            OrderCardId = team.OrderCards[i].Id, Slots = [.. team.Roster.Select(c => c.Id)],
        })];
        for (var i = 1; i < 3; i++)
            team.Decks[i] = AutoLineup.Propose(session.World, team, team.OrderCards[i].Id, team.Decks[i]);
        if (session.Options.SkipTutorial)
            Open(session, team);
        return team;
    }

    /// <summary>The end of the tutorial: the doors to league, market and clubs open, and gifts wait in the mail box.</summary>
    public static void Open(Session session, Team team)
    {
        team.TutorialStep = eTutorialStepCode.COMPLETE;
        team.AddTrophies(KivUtilityConstants.TutorialEndTrophyNum - team.Trophy);
        Mailbox.Of(session, team.Id).Send(session, "九回裏 事務局", "ようこそ、オーナー！",
            "チームの設立、おめでとうございます！\nお祝いの品をお受け取りください。\nエージェントで選手を集め、頂点を目指しましょう。",
            Reward.Crystal(150), Reward.Gold(5_000), Reward.OpenPack(Packs.Welcome));
        LeagueClock.Join(session, team);
    }
}
