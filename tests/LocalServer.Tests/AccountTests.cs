/*
 * Plays the server's account rules through requests: registration, login, purchases, invitations,
 * moving a team to another device and the tutorial. Each test starts a TestServer of its own, so
 * neither teams nor the time skipped by Wait reach another test. NewPlayer gives a device with a
 * team that is registered and logged in, "device-0001" unless another is named, while a bare
 * TestPlayer has to register or log in by itself. Send is used where a success is expected,
 * Refused where the error code counts, and Try where either may come. The steps within a test
 * build on each other, so their order matters.
 */
using System.Text;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class AccountTests
{
    [Fact]
    public void A_repeated_purchase_is_answered_and_not_made_again_even_after_a_restart()
    {
        // The key sent beside the request marks a repetition: three sends under "key-1" share one
        // requestId and leave a count of 1. The restart before the third means that the keys have
        // to outlive the running server.
        using var server = new TestServer();
        var player = server.NewPlayer();
        var buy = new ShopGoldBuyRequestPacket(1);
        var first = player.Send(buy, "key-1");
        Assert.Equal(first.info.requestId, player.Send(buy, "key-1").info.requestId);
        server.Restart();
        Assert.Equal(first.info.requestId, player.Send(buy, "key-1").info.requestId);
        Assert.Equal(1, player.Send(new ShopInfoRequestPacket()).shopGoldList[0].count);

        // Given again, it tells of the time and the money of now.
        server.Wait(TimeSpan.FromSeconds(40));
        // A purchase under another key changes the money, so that a first answer repeated word for
        // word would no longer match what home shows.
        player.Send(new ShopGoldBuyRequestPacket(2), "key-2");
        var (again, home) = (player.Send(buy, "key-1"), player.Send(new HomeRequestPacket()));
        Assert.Equal((first.info.serverTime + 40, home.teamAccount.goldPayAmount), (again.info.serverTime, again.teamAccount.goldPayAmount));
        // The same request under a new key is a new purchase, and the count goes from 1 to 2: the
        // key decides, not the content.
        player.Send(buy, "key-3");
        Assert.Equal(2, player.Send(new ShopInfoRequestPacket()).shopGoldList[0].count);
    }

    [Fact]
    public void What_belongs_to_another_team_is_out_of_reach()
    {
        using var server = new TestServer();
        var (owner, thief) = (server.NewPlayer(), server.NewPlayer("よその子", "device-0002"));
        owner.Send(new MailAcquireRequestPacket(-1));
        var card = owner.Send(new StockInfoRequestPacket()).teamStockPlayerList[0].uniquePlayerId;
        // Without a real card here, the refusal below could come from a bad id and would say
        // nothing about ownership.
        Assert.True(card > 0);
        Assert.Equal((int)eKivApiErrorCode.STOCK_PLAYER_NOT_FOUND, thief.Refused(new StockFireRequestPacket(card)));
        // The look at a foreign team is answered, but with an empty stock, although the owner's
        // stock holds at least the card above.
        Assert.Empty(thief.Send(new TeamInfoRequestPacket(owner.TeamId)).teamStockPlayerList);

        // A device without a login, and one that only claims to be somebody's.
        Assert.Equal((int)ApiErrorCode.SESSION, new TestPlayer(server, "device-0001").Refused(new HomeRequestPacket()));
        // The device above has a team and lacks only a session for this player; this one was never
        // registered, so even the login fails.
        Assert.Equal((int)eKivApiErrorCode.TEAM_NOT_FOUND, new TestPlayer(server, "device-0003").Refused(new LoginRequestPacket()));
    }

    /// <summary>Whoever has nothing weaker than his best is not asked.</summary>
    [Theory]
    [InlineData(eCardRarityCode.NORMAL, 20)]
    [InlineData(eCardRarityCode.SUPER_RARE, 3)]
    [InlineData(eCardRarityCode.ULTRA_RARE, 0)]
    public void An_owner_who_comes_back_is_offered_better_players_only_if_there_are_any(eCardRarityCode weakest, int exchanged)
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var world = server.Server.Services.World;
        // Rewrites the roster inside the server, so that all its cards share one rarity and later
        // exchanges can be counted.
        server.Server.Endpoint.Between(session =>
        {
            var people = new HashSet<Person>();
            foreach (var card in session.Team.Roster)
            {
                var old = world.Card(card.CardId).Person;
                // Add returns false for a person already dealt, so First goes on until it finds
                // somebody new of the same kind, pitcher or fielder. The kind is asked first,
                // because Add would otherwise use up people who don't fit.
                var master = world.CardsOf(weakest).First(c => c.IsPitcher == old.IsPitcher && people.Add(c.Person));
                (card.CardId, card.Skills) = (master.Id, GameWorld.DrawSkills(master, ref session.Dice));
            }
        }, "device-0001");
        server.Wait(TimeSpan.FromDays(15));
        // Fifteen days away count as a rest only if there is something to exchange; a roster of
        // ULTRA_RARE cards comes back as ACTIVE.
        Assert.Equal((int)(exchanged > 0 ? eRestStatusCode.REST : eRestStatusCode.ACTIVE), player.Send(new LoginRequestPacket()).restStatus);
        player.Send(new TeamComebackRequestPacket(eComebackOptionCode.CHANGE_PLAYER));
        var team = player.Send(new TeamInfoRequestPacket());
        References.Check(world, team);
        // All cards began at the same rarity, so those one step above it are the exchanged ones.
        // Ids that aren't positive are left out before the catalogue is asked for a card.
        Assert.Equal(exchanged, team.fielderTeamPlayerList.Select(c => c.playerId).Concat(team.pitcherTeamPlayerList.Select(c => c.playerId))
            .Count(id => id > 0 && world.Card(id).Rarity == weakest + 1));
    }

    [Fact]
    public void Friends_are_counted_once_and_bring_their_rewards()
    {
        using var server = new TestServer();
        var host = server.NewPlayer();
        var friend = new TestPlayer(server, "device-0002");
        // There are two ways to name the host, and both must count: this friend does it while
        // registering, the late one by a request of its own afterwards.
        friend.Send(new RegistRequestPacket("ともだち", 1990, 4, 1, "", host.TeamId));
        friend.Send(new LoginRequestPacket());
        var late = server.NewPlayer("あとから", "device-0003");
        late.Send(new InviteFriendUpdateRequestPacket(host.TeamId));

        // Whoever has a host can't name one again, and nobody can name himself. Both tries come
        // before the count, which must stay at 2.
        Assert.Equal((int)eKivApiErrorCode.PARENT_TEAM_NOT_FOUND, friend.Refused(new InviteFriendUpdateRequestPacket(host.TeamId)));
        Assert.Equal((int)eKivApiErrorCode.PARENT_TEAM_NOT_FOUND, host.Refused(new InviteFriendUpdateRequestPacket(host.TeamId)));
        Assert.Equal(2, host.Send(new InviteFriendInfoRequestPacket()).inviteFriendCount);
        // The thanks grow with the friends: in the order of the list, the first mail holds one
        // reward and the second holds two.
        Assert.Equal([1, 2],
            host.Send(new MailListRequestPacket()).mailList.Where(mail => mail.title == "友達紹介のお礼").Select(mail => mail.rewardList.Count));
    }

    /// <summary>
    /// A day that doesn't exist, such as 31 February, gets the same code as a birthday in the
    /// future.
    /// </summary>
    [Theory]
    [InlineData("", 1990, 4, 1, eKivApiErrorCode.INVALID_TEAM_NAME)]
    [InlineData("十三文字のとても長いチーム名", 1990, 4, 1, eKivApiErrorCode.TEAM_NAME_OVERFLOW)]
    [InlineData("ナイン", 1990, 2, 31, eKivApiErrorCode.FUTURE_BIRTH_DAY)]
    [InlineData("ナイン", 2090, 1, 1, eKivApiErrorCode.FUTURE_BIRTH_DAY)]
    public void A_registration_is_checked(string name, int year, int month, int day, eKivApiErrorCode code)
    {
        using var server = new TestServer();
        var player = new TestPlayer(server, "device-0001");
        Assert.Equal((int)code, player.Refused(new RegistRequestPacket(name, year, month, day, "", -1)));
        // The refusal must leave nothing behind, so the login still finds no team for this device.
        Assert.Equal((int)eKivApiErrorCode.TEAM_NOT_FOUND, player.Refused(new LoginRequestPacket()));
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, (int)eKivApiErrorCode.INVALID_TEAM_NAME)]
    public void Only_for_development_a_team_may_come_without_a_name(bool isDevelopment, int code)
    {
        using var server = new TestServer(options => options with { IsDevelopment = isDevelopment });
        var answer = new TestPlayer(server, "device-0001").Try(new RegistRequestPacket(null!, 1980, 1, 1, ""));
        Assert.Equal(code, answer.info.code);
        // The made-up name ends in the team's id, such as テスト12 for team 12. A refusal still
        // carries a teamInfo, with an empty name.
        Assert.Equal(isDevelopment ? $"テスト{answer.teamId}" : "", answer.teamInfo.teamName);
    }

    [Fact]
    public void A_team_moves_to_another_device_with_its_password_once()
    {
        using var server = new TestServer();
        var old = server.NewPlayer();
        var id = old.TeamId.ToString();
        var next = new TestPlayer(server, "device-0002");
        TeamDataMigrationRequestPacket TakeOver(string password) => new(eSnsAccountTypeCode.PASSWORD, password, id, "pc");
        // As long as the owner has set no password, the id alone leads nowhere, and the code
        // differs from that for a wrong password below.
        Assert.Equal((int)eKivApiErrorCode.TEAM_DATA_MIGRATION_NOT_CONFIGURE, next.Refused(TakeOver("secret99")));
        old.Send(new TeamConfigureDataMigrationRequestPacket(eSnsAccountTypeCode.PASSWORD, "secret99", id, "pc", ""));
        // The saved file is searched, as UTF-8 text, for the password in the form in which it was
        // typed.
        Assert.DoesNotContain("secret99", Encoding.UTF8.GetString(File.ReadAllBytes(server.DataFile)));
        Assert.Equal((int)eKivApiErrorCode.TEAM_DATA_MIGRATION_NOT_FOUND, next.Refused(TakeOver("secret98")));
        Assert.Equal(old.TeamId, next.Send(TakeOver("secret99")).teamId);
        Assert.Equal(old.TeamId, next.Send(new LoginRequestPacket()).teamId);
        // The move takes the team away from the old device, which is now answered like one that
        // never had a team.
        Assert.Equal((int)eKivApiErrorCode.TEAM_NOT_FOUND, old.Refused(new LoginRequestPacket()));
        var third = new TestPlayer(server, "device-0003");
        // The move has used the password up: even the right one now finds nothing configured.
        Assert.Equal((int)eKivApiErrorCode.TEAM_DATA_MIGRATION_NOT_CONFIGURE, third.Refused(TakeOver("secret99")));

        // Nobody gets stuck with a team that is no more.
        next.Send(new TeamConfigureDataMigrationRequestPacket(eSnsAccountTypeCode.PASSWORD, "secret99", id, "pc", ""));
        // Deleting the team must also withdraw the password set just before, or the third device
        // could take over an id without a team.
        next.Send(new AccountDeleteRequestPacket());
        Assert.Equal((int)eKivApiErrorCode.TEAM_DATA_MIGRATION_NOT_CONFIGURE, third.Refused(TakeOver("secret99")));
    }

    [Fact]
    public void A_team_that_is_opened_twice_goes_on_where_it_was_opened_last()
    {
        using var server = new TestServer();
        var (first, second) = (server.NewPlayer(), new TestPlayer(server, "device-0001"));
        second.Send(new LoginRequestPacket());
        // Both players use the same device, and the later login ends the earlier session. The
        // request after this one shows that the refused try did not disturb the second player.
        Assert.Equal((int)eKivApiErrorCode.REBOOT_REQUEST, first.Refused(new StockInfoRequestPacket()));
        second.Send(new StockInfoRequestPacket());
    }

    [Fact]
    public void The_tutorial_can_be_played_to_its_end()
    {
        using var server = new TestServer(o => o with { SkipTutorial = false });
        var player = server.NewPlayer();
        // Until the lessons are over, the team has no league yet and is told -1.
        Assert.Equal(-1, player.Send(new RegularInfoRequestPacket()).regularInfo.league);
        Assert.Equal(1, player.Send(new TutorialStepRequestPacket(1)).teamTutorial.tutorialStep);
        // This count tells whether the tutorial's agent has been used: 0 here, and 1 once a player
        // has been signed below.
        Assert.Equal(0, player.Send(new ShopInfoRequestPacket()).tutorialPremiumAgent.count);
        var candidates = player.Send(new ShopAgentListUpRequestPacket(10_000)).agentPlayerList;
        Assert.Equal(4, candidates.Count);
        // The lesson about the stock is only shown with two entries in it.
        Assert.Equal(2, player.Send(new ShopAgentSignRequestPacket(10_000, candidates[0].uniquePlayerId)).teamStockPlayerList.Count);
        Assert.Equal(1, player.Send(new ShopInfoRequestPacket()).tutorialPremiumAgent.count);
        player.Send(new TutorialStepRequestPacket(2));
        // The entry takes the signed card out of the stock, which shrinks from two to one.
        Assert.Single(player.Send(new StockEntryRequestPacket(candidates[0].uniquePlayerId)).teamStockPlayerList);
        player.Send(new TutorialStepRequestPacket(4));
        // A lost answer makes the client say it again.
        Assert.Equal(4, player.Send(new TutorialStepRequestPacket(3)).teamTutorial.tutorialStep);
        var match = player.Send(new TutorialMatchRequestPacket());
        Assert.Equal([0, 1, 2], match.tutorialMatchRoundList.Select(r => r.round));
        Assert.All(match.tutorialMatchRoundList, r => Assert.Equal(player.TeamId, r.homeMatchDetailTeam.teamId));
        player.Send(new TutorialStepRequestPacket(99));
        var home = player.Send(new HomeRequestPacket());
        var (win, lose) = GameDesign.MatchTrophies[0];
        // League matches may already have been played, so their trophies are taken off before the
        // rest is compared with the tutorial's award. A draw brings 1. Otherwise the player has
        // won if both comparisons agree: as the away team at 2:5, "home scored more" and "we are
        // home" are both false, which makes a win.
        Assert.Equal(KivUtilityConstants.TutorialEndTrophyNum, home.teamInfo.trophy - home.regularSeriesInfoList.Where(s => s.matchStatus == 1)
            .Sum(s => s.regularMatchSimpleResultList.Sum(r =>
                r.homeR == r.awayR ? 1 : r.homeR > r.awayR == (s.homeTeamId == player.TeamId) ? win : lose)));
    }
}
