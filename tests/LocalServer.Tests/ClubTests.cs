/*
 * Checks the clubs from the outside, by the requests of one or more TestPlayers to a TestServer
 * that each test starts for itself. A test founds a club with Found, or searches for one that
 * exists already, and then lets time pass with Wait or WaitWeeks. What has happened is read back
 * from the chat, the mail, the stock or the account, mostly through Chat, Last and Gold. The steps
 * within a test build on each other, since numbers from one answer go into the next request and
 * waits add up.
 */
using Kiv.LocalServer.Features.Market;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class ClubTests
{
    /// <summary>
    /// Founds a club and makes the player its leader. The blanks around the name are there to be
    /// cut off, which the first test checks. The player must be able to pay the 10,000 gold and
    /// must not be in a club yet.
    /// </summary>
    static ClubInfoResponseEntity Found(TestPlayer player, eClubEntryConditionCode entry = eClubEntryConditionCode.ANYONE) =>
        player.Send(new ClubCreateRequestPacket(eClubTypeCode.GENERAL_CLUB, " 延長十二回 ", "よろしく！", entry, 0)).clubInfo;

    /// <summary>
    /// With -1 the latest messages come; any other number asks for the messages from that id on,
    /// the one with that id included.
    /// </summary>
    static List<ClubChatMessageResponseEntity> Chat(TestPlayer player, long from = -1) =>
        player.Send(new ClubChatReadRequestPacket(from)).clubChatMessageList;

    /// <summary>
    /// Throws if there is no message of the type, so each use also checks that the message was
    /// written.
    /// </summary>
    static ClubChatMessageResponseEntity Last(TestPlayer player, eClubMessageTypeCode type) =>
        Chat(player).Last(m => m.MessageTypeCode == type);

    /// <summary>
    /// Asks the server anew at each call and adds free and paid gold, since a price may be taken
    /// from either. The var pattern only gives the account a name within the expression; it matches
    /// whatever comes, so the 0 is never returned.
    /// </summary>
    static int Gold(TestPlayer player) =>
        player.Send(new HomeRequestPacket()).teamAccount is var a ? a.goldFreeAmount + a.goldPayAmount : 0;

    [Fact]
    public void A_new_club_costs_gold_once_and_other_owners_come_to_it()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var gold = Gold(player);
        // Thirteen characters are too many. As the gold was counted before this request, the
        // comparison below also shows that a refusal costs nothing.
        Assert.Equal((int)eKivApiErrorCode.CLUB_NAME_OVERFLOW,
            player.Refused(new ClubCreateRequestPacket(eClubTypeCode.GENERAL_CLUB, "一二三四五六七八九十一二三", "", eClubEntryConditionCode.ANYONE,
                0)));
        var club = Found(player);
        Assert.Equal("延長十二回", club.clubName);
        Assert.Equal(gold - 10_000, Gold(player));
        Assert.Equal((int)eKivApiErrorCode.CLUB_CREATE_INTERVAL_FAILED,
            player.Refused(new ClubCreateRequestPacket(eClubTypeCode.GENERAL_CLUB, "もう一つ", "", eClubEntryConditionCode.ANYONE, 0)));

        // Other teams join while time passes. The chat is read after each hour, so that the server
        // gets a request at every step and not just at the end.
        for (var i = 0; i < 5; i++)
        {
            server.Wait(TimeSpan.FromMinutes(60));
            Chat(player);
        }
        var info = player.Send(new ClubInfoRequestPacket(club.clubId));
        // How many come is not fixed, so a range has to do. The founder is counted, too, and
        // stands first in the list.
        Assert.InRange(info.clubMemberList.Count, 5, 30);
        Assert.Equal(info.clubInfo.member, info.clubMemberList.Count);
        Assert.Equal((player.TeamId, (int)eClubRoleTypeCode.LEADER), (info.clubMemberList[0].teamId, info.clubMemberList[0].clubRoleType));
        Assert.Contains(Chat(player), m => m.MessageTypeCode == eClubMessageTypeCode.MESSAGE);
    }

    /// <summary>A hole in the ids, or an exchange number where there is none, would make the client lose the chat.</summary>
    [Fact]
    public void The_chat_has_no_holes_and_can_be_read_from_any_message()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var club = player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29, [eClubEntryConditionCode.ANYONE], 0, 0, 0,
            300)).clubInfoList[0];
        player.Send(new ClubMemberEntryRequestPacket(club.clubId));
        // The id is kept for the end of the test, when this message has dropped out of the chat.
        var own = player.Send(new ClubChatSendRequestPacket("はじめまして！")).clubChatMessage;
        for (var i = 0; i < 12; i++)
        {
            // Twelve steps of 100 minutes make 20 hours, and the rules of the chat are checked
            // after each of them, not only for the final state.
            server.Wait(TimeSpan.FromMinutes(100));
            player.Send(new LoginRequestPacket());
            var all = Chat(player);
            // If the first id is 41, the others have to be 42, 43 and so on.
            Assert.Equal(Enumerable.Range(0, all.Count).Select(n => all[0].messageId + n), all.Select(m => m.messageId));
            Assert.Equal(all.Select(m => m.messageTime).Order(), all.Select(m => m.messageTime));
            // An offer carries its card as JSON in the data of the message, so what it refers to
            // is checked against the world as well.
            foreach (var m in all.Where(m =>
                m.MessageTypeCode == eClubMessageTypeCode.TRADE_START))
                References.Check(server.Server.Services.World,
                    ObjectParser.DeserializeFromJson<ClubTradeEntity>(m.data));
            // Plain messages have no exchange to answer, which -1 stands for. Other types may
            // carry a number.
            Assert.All(all, m => Assert.True(m.MessageTypeCode != eClubMessageTypeCode.MESSAGE || m.sequenceId == -1));
            // Reading from the middle must give the same second half as reading everything, and
            // reading from behind the last message gives nothing rather than the latest ones.
            var from = all[all.Count / 2].messageId;
            Assert.Equal(all.Where(m => m.messageId >= from).Select(m => m.message), Chat(player, from).Select(m => m.message));
            Assert.Empty(Chat(player, all[^1].messageId + 1));
        }
        // Long gone from what is kept: the client starts over with the latest.
        Assert.Equal(100, Chat(player, own.messageId).Count);
    }

    [Fact]
    public void Who_is_let_in_finds_what_the_club_has_talked_about_before()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var club = player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29, [eClubEntryConditionCode.APPLICATION], 0, 0,
            0, 300)).clubInfoList[0];
        // This club lets in only those who apply. Nobody in the test answers the request: a few
        // minutes later the club has done so by itself.
        player.Send(new ClubMemberRequestSendRequestPacket(club.clubId, "よろしくお願いします"));
        server.Wait(TimeSpan.FromMinutes(4));
        Assert.Equal(club.clubId, player.Send(new SimpleTeamInfoRequestPacket()).teamInfo.clubId);
        // At least 30 messages cannot come from the four minutes since the request alone; a new
        // member is shown older talk, too.
        Assert.InRange(Chat(player).Count, 30, 150);
    }

    [Fact]
    public void A_traded_card_changes_hands_once_and_its_gold_waits_in_the_mail()
    {
        using var server = new TestServer();
        var (seller, buyer) = (server.NewPlayer(), server.NewPlayer("ライバルズ", "device-0002"));
        var club = Found(seller);
        buyer.Send(new ClubMemberEntryRequestPacket(club.clubId));
        // Empties the mailbox before any gold is counted. Otherwise earlier gifts would be fetched
        // together with the proceeds of the sale and spoil the sum at the end.
        seller.Send(new MailAcquireRequestPacket(-1));
        var world = server.Server.Services.World;
        // Finds a card of the lowest rarity among those that may be traded. It asks for the stock
        // each time, because it is called again after the first card has been sold.
        TeamStockPlayerResponseEntity Cheapest() =>
            seller.Send(new StockInfoRequestPacket()).teamStockPlayerList.Where(c => c.uniquePlayerId > 0 && !c.isDisableTrading)
            .MinBy(c => world.Card(c.playerId).Rarity)!;
        var card = Cheapest();
        var price = Prices.Range(world.Card(card.playerId).Rarity).Min;

        // The same offer that is refused here is accepted once the league rank is reached. The
        // buyer needs the rank as well, since he offers the card himself later on.
        Assert.Equal((int)eKivApiErrorCode.CLUB_PERMISSION_DENIED, seller.Refused(new ClubTradeStartRequestPacket(card.uniquePlayerId, price)));
        seller.Reach(eLeagueRankCode.BRONZE);
        buyer.Reach(eLeagueRankCode.BRONZE);
        // A price of 10 lies below the range for the card's rarity, while its lower end, used
        // next, is allowed.
        Assert.Equal((int)eKivApiErrorCode.CLUB_TRADE_PRICE_OUT_OF_RANGE,
            seller.Refused(new ClubTradeStartRequestPacket(card.uniquePlayerId, 10)));
        seller.Send(new ClubTradeStartRequestPacket(card.uniquePlayerId, price));
        // While a card is on offer its status is no longer STAY, so it cannot be dismissed and
        // sold at the same time.
        Assert.Equal((int)eKivApiErrorCode.STOCK_PLAYER_NOT_STAY, seller.Refused(new StockFireRequestPacket(card.uniquePlayerId)));
        // The buyer learns of the offer from the chat. Its sequenceId is the number by which the
        // offer is bought or cancelled.
        var offer = Last(buyer, eClubMessageTypeCode.TRADE_START);
        Assert.Equal(card.uniquePlayerId, ObjectParser.DeserializeFromJson<ClubTradeEntity>(offer.data).uniquePlayerId);
        Assert.Equal((int)eKivApiErrorCode.CLUB_TRADE_NOT_COMPLETE_MY_OWN,
            seller.Refused(new ClubTradeCompleteRequestPacket(offer.sequenceId)));

        // Counted right before the purchase, so that nothing but the price can lie between these
        // sums and those below.
        var (sellerGold, buyerGold) = (Gold(seller), Gold(buyer));
        var bought = buyer.Send(new ClubTradeCompleteRequestPacket(offer.sequenceId));
        // The answer names the card by its id in the buyer's stock; playerId shows that it is the
        // same player.
        Assert.Equal(card.playerId, bought.teamStockPlayerList.Single(c => c.uniquePlayerId == bought.uniquePlayerId).playerId);
        // The purchase uses up the number of the offer: it can be neither bought again nor
        // withdrawn afterwards.
        Assert.Equal((int)eKivApiErrorCode.CLUB_TRADE_NOT_FOUND, buyer.Refused(new ClubTradeCompleteRequestPacket(offer.sequenceId)));
        Assert.Equal((int)eKivApiErrorCode.CLUB_TRADE_NOT_FOUND, seller.Refused(new ClubTradeCancelRequestPacket(offer.sequenceId)));
        Assert.DoesNotContain(seller.Send(new StockInfoRequestPacket()).teamStockPlayerList, c => c.uniquePlayerId == card.uniquePlayerId);
        // The proceeds reach the account only when the mail is fetched. Then the seller has gained
        // exactly what the buyer has paid, without any fee.
        seller.Send(new MailAcquireRequestPacket(-1));
        Assert.Equal((sellerGold + price, buyerGold - price), (Gold(seller), Gold(buyer)));

        // Buying too often would make a shop of it.
        Assert.Equal(server.Now.ToUnixTimeSeconds() + 600, bought.clubMemberStatus.tradeRestoreTime);
        Assert.Equal((int)eKivApiErrorCode.CLUB_TRADE_INTERVAL, buyer.Refused(new ClubTradeStartRequestPacket(bought.uniquePlayerId, price)));
        // Ten minutes are the 600 seconds checked above. After them the very offer that was just
        // refused goes through.
        server.Wait(TimeSpan.FromMinutes(10));
        buyer.Send(new ClubTradeStartRequestPacket(bought.uniquePlayerId, price));

        // Whoever leaves takes his offers along.
        var second = Cheapest();
        // The upper end of the price range is allowed, just as the lower end was for the first
        // card.
        seller.Send(new ClubTradeStartRequestPacket(second.uniquePlayerId, Prices.Range(world.Card(second.playerId).Rarity).Max));
        // Leaving ends the open offer, so the card is back to STAY and free for other uses.
        seller.Send(new ClubLeaveRequestPacket());
        Assert.Equal((int)eStockStatusCode.STAY,
            seller.Send(new StockInfoRequestPacket()).teamStockPlayerList.Single(c =>
                c.uniquePlayerId == second.uniquePlayerId).stockStatus);
        // The founder was the leader. When he goes, the member who remains takes over without any
        // request.
        Assert.Equal((int)eClubRoleTypeCode.LEADER, buyer.Send(new SimpleTeamInfoRequestPacket()).teamInfo.clubRoleType);
    }

    [Fact]
    public void A_yell_lifts_players_of_both_teams_and_can_be_answered_once()
    {
        using var server = new TestServer();
        var (one, two) = (server.NewPlayer(), server.NewPlayer("ライバルズ", "device-0002"));
        two.Send(new ClubMemberEntryRequestPacket(Found(one).clubId));
        // Adds up the condition of the fielders and pitchers in the team. As in Gold, the pattern
        // only names the answer, and the 0 is never returned.
        int Form(TestPlayer player) =>
            player.Send(new StockInfoRequestPacket()) is var s ? s.fielderTeamPlayerList.Concat(s.pitcherTeamPlayerList).Sum(c => c.cond)
            : 0;
        var before = (Form(one), Form(two));

        var yell = one.Send(new ClubYellRequestPacket(two.TeamId, (int)eClubYellTypeCode.NORMAL));
        // Each listed player rises by one: if a yell lists three players of a team, the sum of
        // that team grows by 3.
        Assert.Equal((before.Item1 + yell.clubYell.yellPlayerList.Count, before.Item2 + yell.clubYell.yelledPlayerList.Count),
            (Form(one), Form(two)));
        Assert.NotEmpty(yell.clubYell.yelledPlayerList);
        Assert.Contains(two.TeamId, yell.clubMemberStatus.yellTeamIdList);
        server.Wait(TimeSpan.FromMinutes(2));
        // Two minutes are not enough for a second yell to the same mate.
        Assert.Equal((int)eKivApiErrorCode.CLUB_YELL_COUNT_LIMIT,
            one.Refused(new ClubYellRequestPacket(two.TeamId, (int)eClubYellTypeCode.NORMAL)));

        Assert.Equal(two.TeamId, Last(two, eClubMessageTypeCode.REPLYABLE_YELL).targetTeamId);
        // Only the one who was cheered has something to answer; the sender himself does not.
        Assert.Equal((int)eKivApiErrorCode.REPLYABLE_CLUB_YELL_NOT_EXIST,
            one.Refused(new ClubYellRequestPacket(two.TeamId, (int)eClubYellTypeCode.REPLY)));
        // The answer uses up the yell, so the same reply is refused right after it.
        two.Send(new ClubYellRequestPacket(one.TeamId, (int)eClubYellTypeCode.REPLY));
        Assert.Equal((int)eKivApiErrorCode.REPLYABLE_CLUB_YELL_NOT_EXIST,
            two.Refused(new ClubYellRequestPacket(one.TeamId, (int)eClubYellTypeCode.REPLY)));
    }

    [Fact]
    public void Leaders_decide_about_members_and_nobody_else()
    {
        using var server = new TestServer();
        var (leader, member, guest) =
            (server.NewPlayer(), server.NewPlayer("メンバーズ", "device-0002"), server.NewPlayer("ゲスツ", "device-0003"));
        var club = Found(leader, eClubEntryConditionCode.APPLICATION);
        // A club that wants applications cannot be entered directly, even though its id is known.
        Assert.Equal((int)eKivApiErrorCode.CLUB_ENTRY_CONDITION_FAILED, member.Refused(new ClubMemberEntryRequestPacket(club.clubId)));
        member.Send(new ClubMemberRequestSendRequestPacket(club.clubId, "入れてください"));
        Assert.Equal((int)eKivApiErrorCode.CLUB_ENTRY_REQUEST_ALREADY_SEND,
            member.Refused(new ClubMemberRequestSendRequestPacket(club.clubId, "もう一度")));
        // One sequenceId links the request, the leader's reply and the message that tells of the
        // approval.
        var request = Last(leader, eClubMessageTypeCode.ENTRY_REQUEST);
        Assert.Equal(2, leader.Send(new ClubMemberRequestReplyRequestPacket(request.sequenceId,
            eClubReplyCode.APPROVE)).clubInfoResponseEntity.member);
        Assert.Equal(request.sequenceId, Last(leader, eClubMessageTypeCode.ENTRY_REQUEST_APPROVE).sequenceId);

        // A plain member may neither invite nor expel nor change the settings. These checks have
        // to come before the promotions below.
        Assert.Equal((int)eKivApiErrorCode.CLUB_PERMISSION_DENIED, member.Refused(new ClubInviteSendRequestPacket(guest.TeamId)));
        Assert.Equal((int)eKivApiErrorCode.CLUB_PERMISSION_DENIED, member.Refused(new ClubMemberExpulsionRequestPacket(leader.TeamId)));
        Assert.Equal((int)eKivApiErrorCode.CLUB_PERMISSION_DENIED,
            member.Refused(new ClubConfigurationChangeRequestPacket("", eClubEntryConditionCode.STOP, 0)));
        leader.Send(new ClubInviteSendRequestPacket(guest.TeamId));
        // An invitation comes by mail and not by chat, since the guest is not in the club yet. The
        // mail holds the number needed for the reply.
        var mail = guest.Send(new MailListRequestPacket()).mailList.Single(m => m.mailType == (int)eMailTypeCode.CLUB_INVITE);
        Assert.Equal(club.clubId,
            guest.Send(new ClubInviteReplyRequestPacket(mail.clubInviteSequenceId, club.clubId, eClubReplyCode.APPROVE)).teamInfo.clubId);
        // The first reply has used up the invitation, so its number is no longer found.
        Assert.Equal((int)eKivApiErrorCode.CLUB_INVITE_NOT_FOUND,
            guest.Refused(new ClubInviteReplyRequestPacket(mail.clubInviteSequenceId, club.clubId, eClubReplyCode.APPROVE)));

        // Two steps lead up from a plain member and a third is refused: the post of the leader is
        // handed over by a request of its own, at the end.
        leader.Send(new ClubMemberRoleChangeRequestPacket(member.TeamId, eClubRoleChangeTypeCode.PROMOTE));
        leader.Send(new ClubMemberRoleChangeRequestPacket(member.TeamId, eClubRoleChangeTypeCode.PROMOTE));
        Assert.Equal((int)eKivApiErrorCode.CLUB_MEMBER_PROMOTE_FAILED,
            leader.Refused(new ClubMemberRoleChangeRequestPacket(member.TeamId, eClubRoleChangeTypeCode.PROMOTE)));
        // After the promotions the member may expel others. The guest is then without a club,
        // which shows as -1, and hears of it by mail.
        member.Send(new ClubMemberExpulsionRequestPacket(guest.TeamId));
        Assert.Equal(-1, guest.Send(new SimpleTeamInfoRequestPacket()).teamInfo.clubId);
        Assert.Contains(guest.Send(new MailListRequestPacket()).mailList, m => m.mailType == (int)eMailTypeCode.CLUB_EXPULSION);
        // Who hands over the lead does not fall back to a plain member but stays on as sub-leader.
        Assert.Equal((int)eClubRoleTypeCode.SUB_LEADER,
            leader.Send(new ClubMemberLeaderChangeRequestPacket(member.TeamId)).teamInfo.clubRoleType);
    }

    [Fact]
    public void League_results_count_in_the_competition_of_the_clubs_and_its_end_is_rewarded_once()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var club = player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29, [eClubEntryConditionCode.ANYONE], 0, 0, 0,
            300)).clubInfoList[0];
        player.Send(new ClubMemberEntryRequestPacket(club.clubId));
        // Four weeks lie within the six of a competition, so its table is read while it is still
        // running.
        server.WaitWeeks(4);
        var home = player.Send(new HomeRequestPacket());
        var competition = player.Send(new ClubCompetitionInfoRequestPacket(home.clubCompetitionInfoList[0].clubCompetitionScheduleId));
        var line = player.Send(new RegularInfoRequestPacket()).regularInfo.regularTeamRankTableList.Single(t => t.teamId == player.TeamId);
        // The points are worked out a second time from the wins and draws in the league table,
        // which has to cover the same matches as the competition so far.
        Assert.Equal(line.win * competition.point + line.draw * competition.drawPoint,
            competition.teamClubCompetitionList.Single(t => t.teamId == player.TeamId).point);
        // The points of a club are the sum over its teams, and the clubs are listed from the most
        // points down.
        Assert.Equal(competition.teamClubCompetitionList.Sum(t => t.point), competition.clubCompetitionRecord.point);
        Assert.Equal(competition.clubCompetitionRecordList.Select(r => r.point)
            .OrderDescending(), competition.clubCompetitionRecordList.Select(r => r.point));

        // After seven weeks in all the competition is over. The request then gives the server the
        // chance to reward it, and the further week shows that no second mail follows.
        server.WaitWeeks(3);
        player.Send(new HomeRequestPacket());
        server.WaitWeeks(1);
        Assert.Single(player.Send(new MailListRequestPacket()).mailList, m => m.senderName == "球会事務局");
    }

    /// <summary>Six weeks each: the absence begins in the fifth of them, or in the last but one of the season.</summary>
    [Theory]
    [InlineData(4, "第2回", "第1回")]
    [InlineData(34, "第7回", "第6回")]
    public void Each_competition_that_ends_during_an_absence_is_rewarded(int weeks, params string[] latest)
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        Found(player);
        // Comes back at least every four weeks, so that the absence begins only after the given
        // week. For 34 that makes eight steps of 4 and one of 2; the count then drops below zero
        // and ends the loop.
        for (; weeks > 0; weeks -= 4)
        {
            server.WaitWeeks(Math.Min(weeks, 4));
            player.Send(new HomeRequestPacket());
        }
        server.WaitWeeks(40);
        // The first three characters of a title hold the number of the competition, as in 第2回.
        // Only the two mails at the top are compared, the newest first.
        Assert.Equal(latest, player.Send(new MailListRequestPacket()).mailList.Where(m => m.senderName == "球会事務局")
            .Select(m => m.title[..3]).Take(2));
    }

    [Fact]
    public void An_invitation_that_has_run_out_can_be_thrown_away()
    {
        using var server = new TestServer();
        var (host, guest) = (server.NewPlayer(), server.NewPlayer("ゲスツ", "device-0002"));
        Found(host);
        host.Send(new ClubInviteSendRequestPacket(guest.TeamId));
        // A little more than a day, after which the invitation is no longer valid.
        server.Wait(TimeSpan.FromDays(1.1));
        guest.Send(new LoginRequestPacket());
        var mail = guest.Send(new MailListRequestPacket()).mailList.Last(m => m.mailType == (int)eMailTypeCode.CLUB_INVITE);
        // The mail stays in the list with a status that says so, and its numbers can still be
        // sent, but the reply is refused.
        Assert.Equal((int)eAttachmentStatusCode.CLUB_INVITE_EXPIRED, mail.attachmentStatus);
        Assert.Equal((int)eKivApiErrorCode.CLUB_INVITE_NOT_FOUND,
            guest.Refused(new ClubInviteReplyRequestPacket(mail.clubInviteSequenceId, mail.clubInfo.clubId, eClubReplyCode.APPROVE)));
        // With -1 no single mail is named, and the expired invitation has to be among those
        // deleted.
        Assert.Contains(guest.Send(new MailDeleteRequestPacket(-1)).deletedMailList, m => m.mailSerialId == mail.mailSerialId);
    }

    [Fact]
    public void A_request_to_join_stays_in_sight_until_it_is_answered()
    {
        using var server = new TestServer();
        var (leader, guest) = (server.NewPlayer(), server.NewPlayer("ゲスツ", "device-0002"));
        var club = Found(leader, eClubEntryConditionCode.APPLICATION);
        guest.Send(new ClubMemberRequestSendRequestPacket(club.clubId, "入れてください"));
        // So many messages would push the request out of the hundred latest if it kept its place.
        for (var i = 0; i < 120; i++)
            leader.Send(new ClubChatSendRequestPacket($"素振り{i + 1}回目"));
        var all = Chat(leader);
        Assert.Equal(Enumerable.Range(0, all.Count).Select(n => all[0].messageId + n), all.Select(m => m.messageId));
        var request = Assert.Single(all, m => m.MessageTypeCode == eClubMessageTypeCode.ENTRY_REQUEST);
        // At least 50 messages now stand before the request, though it was sent before the whole
        // series: it has moved up, without a hole in the ids and without being shown twice.
        Assert.InRange(all.IndexOf(request), 50, 100);
        // The request can still be answered by its number after the move.
        leader.Send(new ClubMemberRequestReplyRequestPacket(request.sequenceId, eClubReplyCode.APPROVE));
        Assert.Equal(club.clubId, guest.Send(new SimpleTeamInfoRequestPacket()).teamInfo.clubId);
    }

    [Fact]
    public void A_mate_of_long_standing_rises_in_a_club_of_rivals()
    {
        // With weeks of one day, each call of RoleAfterADay covers a whole week of the game.
        using var server = new TestServer(options => options with { WeekLength = TimeSpan.FromDays(1) });
        var player = server.NewPlayer();
        var club = player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29, [eClubEntryConditionCode.ANYONE], 0, 0, 0,
            300)).clubInfoList[0];
        player.Send(new ClubMemberEntryRequestPacket(club.clubId));
        Assert.Equal(eClubRoleTypeCode.MEMBER, RoleAfterADay());
        // Makes the membership one season older in the server's own state, as no real season
        // passes here. This has to happen between the two calls, so that both outcomes are seen.
        server.Server.Endpoint.Between(session => Features.Clubs.Membership.OwnClub(session).Members.Find(m => m.TeamId == player.TeamId)!.Season--,
            "device-0001");
        Assert.Equal(eClubRoleTypeCode.EXPERT, RoleAfterADay());

        // Not a mere query: it sends 24 messages and moves the clock by a day, so each call starts
        // where the last one ended.
        eClubRoleTypeCode RoleAfterADay()
        {
            for (var hour = 0; hour < 24; hour++)
            {
                player.Send(new ClubChatSendRequestPacket("こんにちは"));
                server.Wait(TimeSpan.FromHours(1));
            }
            return (eClubRoleTypeCode)player.Send(new SimpleTeamInfoRequestPacket()).teamInfo.clubRoleType;
        }
    }

    [Fact]
    public void Matches_can_be_shown_to_the_club()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var club = player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29, [eClubEntryConditionCode.ANYONE], 0, 0, 0,
            300)).clubInfoList[0];
        player.Send(new ClubMemberEntryRequestPacket(club.clubId));
        var mate = player.Send(new ClubInfoRequestPacket(club.clubId)).clubMemberList[0].teamId;
        // Index 1 is the second round, so it is compared with secondRoundResult in the message to
        // the club.
        var round = player.Send(new PracticeMatchRequestPacket(mate)).practiceMatchRoundList[1].matchDetailInfo;
        var told = ObjectParser.DeserializeFromJson<ClubPracticeMatchEntity>(Last(player, eClubMessageTypeCode.PRACTICE_MATCH).data);
        Assert.Equal((round.seriesId, round.matchId, player.TeamId, mate),
            (told.seriesId, told.secondRoundResult.matchId, told.homeTeamId, told.awayTeamId));

        // The mission wants three practice matches. After the second one its reward is still
        // refused; after the third the club is told and the reward can be fetched, but only once.
        player.Send(new PracticeMatchRequestPacket(mate));
        Assert.Equal((int)eKivApiErrorCode.MISSION_UNGRANTABLE_REWARD, player.Refused(new MissionRewardRequestPacket(302, 1)));
        player.Send(new PracticeMatchRequestPacket(mate));
        Assert.Contains("仲間と練習試合", Last(player, eClubMessageTypeCode.CLUB_MISSION_ACHIEVE).message);
        Assert.Equal((int)eTeamMissionStatusCode.COMPLETED,
            player.Send(new MissionRewardRequestPacket(302, 1)).clubMissionList.Single(m => m.missionId == 302).teamMissionStatus);
        Assert.Equal((int)eKivApiErrorCode.MISSION_UNGRANTABLE_REWARD, player.Refused(new MissionRewardRequestPacket(302, 1)));

        player.Send(new ClubSharePracticeMatchRequestPacket(round.matchId, mate));
        // The shared message holds only references. With its series and away team the scores are
        // fetched, its round picks the match, and the runs of the innings must add up to the
        // result told before.
        var shared = ObjectParser.DeserializeFromJson<ClubSharePracticeMatchEntity>(Last(player,
            eClubMessageTypeCode.SHARE_PRACTICE_MATCH).data);
        var scores = player.Send(new MatchScoreRequestPacket(eMatchTypeCode.PRACTICE, -1, shared.awayTeamId,
            shared.seriesId)).matchResultResponseEntityList;
        Assert.Equal(told.secondRoundResult.homeR, scores[shared.round].matchScoreBoard.homeScoreList.Sum());

        var played = player.Send(new HomeRequestPacket()).regularSeriesInfoList[0];
        // The number of a match is the series times ten plus the round: series 3, round 2 gives
        // 32. Adding 100 instead leads to a match that cannot be shown.
        player.Send(new ClubShareRegularMatchRequestPacket(played.series * 10 + 2, -1));
        Assert.Equal(2, ObjectParser.DeserializeFromJson<ClubShareRegularMatchEntity>(Last(player,
            eClubMessageTypeCode.SHARE_REGULAR_MATCH).data).round);
        Assert.Equal((int)eKivApiErrorCode.CLUB_SHARE_MATCH_NOT_FOUND,
            player.Refused(new ClubShareRegularMatchRequestPacket(played.series * 10 + 100, -1)));
    }

    /// <summary>Somebody looks on all day long.</summary>
    [Fact]
    public void Nobody_repeats_within_a_day_what_a_mate_has_said()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var club = player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29, [eClubEntryConditionCode.ANYONE], 0, 0, 0,
            300)).clubInfoList[0];
        player.Send(new ClubMemberEntryRequestPacket(club.clubId));
        var said = new Dictionary<long, string>();
        // 21 steps of 59 minutes make 20 hours and 39 minutes, so everything collected falls
        // within one day.
        for (var i = 0; i < 21; i++)
        {
            server.Wait(TimeSpan.FromMinutes(59));
            // Keyed by id, because one read may bring messages that an earlier one has brought
            // already; they must not count as repeated.
            foreach (var m in Chat(player).Where(m => m.MessageTypeCode == eClubMessageTypeCode.MESSAGE))
                said[m.messageId] = m.message;
        }
        // Without a lower limit a silent club would pass the check for repetitions, too.
        Assert.InRange(said.Count, 300, 2000);
        Assert.Empty(said.Values.GroupBy(text => text).Where(group => group.Count() > 1).Select(group => group.Key));
    }

    [Fact]
    public void What_the_club_has_earned_and_nobody_has_fetched_by_midnight_comes_by_mail()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        var mate = server.NewPlayer("メンバーズ", "device-0002");
        mate.Send(new ClubMemberEntryRequestPacket(Found(player).clubId));
        // Three practice matches complete mission 302 for the club, as in the test above.
        for (var i = 0; i < 3; i++)
            player.Send(new PracticeMatchRequestPacket(mate.TeamId));
        // The player looks at the missions but does not fetch the reward, while his mate does.
        // That is the only difference between the two.
        player.Send(new MissionListRequestPacket());
        mate.Send(new MissionRewardRequestPacket(302, 1));
        // Three midnights pass with both coming back each day, so a reward sent again on a later
        // day would show up as a second mail.
        for (var day = 0; day < 3; day++)
        {
            server.Wait(TimeSpan.FromDays(1));
            foreach (var each in new[] { mate, player })
            {
                each.Send(new LoginRequestPacket());
                each.Send(new HomeRequestPacket());
            }
        }
        // Both parts are needed, since other club missions may bring mails with the same title.
        bool IsReward(MailResponseEntity mail) => mail.title == "球会ミッション報酬" && mail.message.Contains("仲間と練習試合");
        Assert.Single(player.Send(new MailListRequestPacket()).mailList, IsReward);
        Assert.DoesNotContain(mate.Send(new MailListRequestPacket()).mailList, IsReward);
    }
}
