/*
 * Plays tournaments with the packets a player would send, and compares lists, results, records,
 * purse and mails with one another. Two of the tests go forward in steps with server.Wait; in each
 * step they list the tournaments, enter the open ones and read the results not yet seen, so a step
 * must not outlast the time in which those can be met. The third test does not wait but takes
 * tables straight from the server's own cup classes. Keeps states the rule for decks once, for the
 * player's deck as well as for the opponents' sides.
 */
using Kiv.LocalServer.Features.Cups;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class CupTests
{
    /// <summary>
    /// Round 1 is the one stage entered by hand. In the later stages the team has to be entered
    /// already, so reaching the final proves that the server carries it on from stage to stage.
    /// </summary>
    [Fact]
    public void The_tournament_of_the_clubs_leads_its_best_members_to_a_final()
    {
        using var server = new TestServer();
        var player = server.NewPlayer();
        // Looked at before the player joins a club, this shows that without one nothing but closed
        // club tournaments is listed.
        Assert.DoesNotContain(Cups(player), cup => IsForClubs(cup) && cup.sectionStatus != (int)eEcSectionStatusCode.CLOSE);
        // The search has to find at least one club that takes anyone, as the index would throw on
        // an empty list.
        var club = player.Send(new ClubSearchRequestPacket(eClubSerachTypeCode.DETAIL, "", 8, 29, [eClubEntryConditionCode.ANYONE], 0, 0, 0,
            300)).clubInfoList[0];
        player.Send(new ClubMemberEntryRequestPacket(club.clubId));
        // A new team would hardly ever get there.
        server.Server.Endpoint.Between(session => session.Team.Roster.ForEach(card =>
            card.Skills = [.. session.World.Card(card.CardId).SkillPool.Select(skill => skill.Id)]), "device-0001");

        // Results seen in each stage: index 0 for round 1, 1 for round 2 and 2 for the final. The
        // last one also ends the loop below.
        var entries = new int[3];
        // The limit of 60 passes turns a team that gets nowhere into a failed count of finals
        // below instead of a loop without end.
        for (var hour = 0; entries[2] == 0 && hour < 60; hour++)
        {
            player.Send(new LoginRequestPacket());
            // Exactly one round 1 has to be announced in every pass; Single fails on none as well
            // as on two.
            var announced = Assert.Single(player.Send(new EcListRequestPacket()).scheduledEcInfoList, cup =>
                cup.eventConventionType == (int)eEventConventionTypeCode.CC_ROUND1);
            Assert.Equal(announced.entryStartTime, player.Send(new EcSectionInfoRequestPacket(announced.sectionId)).ecSectionInfoResponseEntity.entryStartTime);
            foreach (var open in Cups(player).FindAll(cup => IsForClubs(cup) && cup.sectionStatus == (int)eEcSectionStatusCode.OPEN))
            {
                // Who has come this far is entered already.
                if (open.eventConventionType == (int)eEventConventionTypeCode.CC_ROUND1)
                    player.Send(new EcEntryRequestPacket(open.sectionId, eDeckCode.CONVENTION));
                else
                    Assert.Equal((int)eEcTeamStatusCode.ENTRY, open.teamStatus);
            }
            // These 50 minutes and the 10 at the end of the pass make an hour. The results are
            // read in between, before the next pass looks for tournaments to enter.
            server.Wait(TimeSpan.FromMinutes(50));
            // A result must turn up here once, because the counts are compared with the team's
            // record at the end. One that stayed UNCONFIRMED after the request for its league
            // would be counted again in the next pass.
            foreach (var over in Cups(player).FindAll(cup => IsForClubs(cup) && cup.teamStatus == (int)eEcTeamStatusCode.UNCONFIRMED))
            {
                // The distance from CC_ROUND1 serves as index, so the values of the three stages
                // have to follow each other without a gap.
                var stage = over.eventConventionType - (int)eEventConventionTypeCode.CC_ROUND1;
                entries[stage]++;
                var result = player.Send(new EcLeagueInfoRequestPacket(over.leagueId));
                References.Check(server.Server.Services.World, result);
                var place = result.regularInfo.regularTeamRankTableList.Find(team => team.teamId == player.TeamId)!.raking;
                // Places 1 to 5 go on from the first two stages. Fifth in round 2 has to read
                // ADVANCED, sixth must not, and neither may a winner of the final, where stage is
                // 2.
                Assert.Equal(stage < 2 && place <= 5, result.ccAdvanceStatus == (int)eCcAdvanceStatusCode.ADVANCED);
                // Teams are counted by id, so one with several rows counts once: 30 in either
                // round, 10 in the final.
                Assert.Equal(stage < 2 ? 30 : 10, result.teamOverallRankTableList.DistinctBy(team => team.teamId).Count());
                Assert.Equal(result.overallRanking, result.teamOverallRankTableList.Find(team => team.teamId == player.TeamId)!.raking);
            }
            server.Wait(TimeSpan.FromMinutes(10));
        }
        var record = player.Send(new RecordAllRequestPacket()).ccTeamResult;
        Assert.Equal(entries, new[] { record.round1EntryCount, record.round2EntryCount, record.finalEntryCount });
        // The loop ends with the pass that counts a final, so anything but 1 means that none was
        // reached or that two came in one pass.
        Assert.Equal(1, entries[2]);
        // Each entry stands for 27 games. Two first rounds, one second round and one final, for
        // example, make 4 entries and 108 games.
        Assert.Equal(27 * entries.Sum(), record.games);
        // Every first, second or third place in the record brings one pennant, and nothing else
        // may have brought one. Without such a place both sides are 0.
        Assert.Equal(record.winnerCount + record.secondCount + record.thirdCount,
            player.Send(new TeamInfoRequestPacket()).allTeamPennantList.Count);

        // Whoever was not in a final sees its table, and no schedule that he would take for his own.
        server.Wait(TimeSpan.FromHours(3));
        player.Send(new LoginRequestPacket());
        // INVALID picks a closed final in which the team had no part; First throws if the hours
        // waited have not brought one.
        var final = Cups(player).First(cup => cup.eventConventionType == (int)eEventConventionTypeCode.CC_FINAL
            && cup.sectionStatus == (int)eEcSectionStatusCode.CLOSE && cup.teamStatus == (int)eEcTeamStatusCode.INVALID);
        var league = player.Send(new EcLeagueInfoRequestPacket(final.leagueId)).regularInfo;
        Assert.Equal((10, 0), (league.regularTeamRankTableList.Count, league.regularSeriesInfoList.Count));
        // The first row counts as the winner, who must therefore own at least one title, this one.
        var winner = player.Send(new TeamInfoRequestPacket(league.regularTeamRankTableList[0].teamId));
        Assert.InRange(winner.teamInfo.ccWinnerCount, 1, 99);
        Assert.Equal(winner.teamInfo.pennantCount, winner.allTeamPennantList.Count);
    }

    /// <summary>Many tournaments in a short time, each entered if its own description lets the team in, and none for nothing.</summary>
    [Fact]
    public void A_tournament_takes_whom_its_description_names_and_returns_the_fee_if_it_is_not_held()
    {
        // A Speed of 12 and 2.5 minutes for each pass multiply to 30, which is the half hour that
        // the loop variable counts.
        using var server = new TestServer(options => options with { Speed = 12 });
        var world = server.Server.Services.World;
        var player = server.NewPlayer();
        // Better days have left rivals from higher leagues as near as those of his own.
        server.Server.Endpoint.Between(session => session.Team.MaxTrophy = GameDesign.PromotionTrophies[2], "device-0001");
        // What the passes gather for the checks after the loop: error codes of refused entries,
        // fees that have to come back, and the kinds of figure by which tables were ranked.
        var (refused, refunds, figures) = (new HashSet<int>(), new List<(string Name, int Type, int Fee)>(), new HashSet<int>());
        // Runs 40 passes in any case, then up to 200 while no refund is expected yet. One first
        // found in pass 57 ends the loop after that pass. The wait belongs to the loop's step, so
        // it also follows the last pass and leaves time for the refund to be mailed.
        for (var half = 0; half < 40 || half < 200 && refunds.Count == 0; half++, server.Wait(TimeSpan.FromMinutes(2.5)))
        {
            player.Send(new LoginRequestPacket());
            var all = Cups(player);
            foreach (var over in all.FindAll(cup => cup.teamStatus == (int)eEcTeamStatusCode.UNCONFIRMED))
            {
                var result = player.Send(new EcLeagueInfoRequestPacket(over.leagueId));
                // Gives each team the figure by which its tournament ranks, in the order of the
                // table. The default is the winning rate in thousandths without draws: 20 wins and
                // 7 losses give 20000 / 27 = 740. Cutting off the rest can make neighbours equal
                // but cannot turn their order round.
                var places = result.regularInfo.regularTeamRankTableList.ConvertAll(team => result.ecSectionInfoResponseEntity.ConventionItemTypeCode switch
                {
                    eConventionItemTypeCode.FIELDER_HR => team.hr, eConventionItemTypeCode.FIELDER_RBI => team.rbi,
                    eConventionItemTypeCode.FIELDER_H => team.h, eConventionItemTypeCode.FIELDER_SB => team.sb,
                    eConventionItemTypeCode.PITCHER_SO => team.so, _ => 1000 * team.win / (team.win + team.lose),
                });
                Assert.Equal(places.OrderDescending(), places);
                var section = result.ecSectionInfoResponseEntity;
                var (least, most) = (section.conditionMinLeagueRank, section.conditionMaxLeagueRank);
                // OfType drops whatever is no RivalTeam, null included, so just the rivals are
                // measured. A negative upper limit means none, and LEGEND takes its place.
                Assert.All(result.regularInfo.regularTeamRankTableList.Select(team => world.Rival(team.teamId)).OfType<RivalTeam>(),
                    rival => Assert.InRange((int)rival.Rank, least, most < 0 ? (int)eLeagueRankCode.LEGEND : most));
                figures.Add(result.ecSectionInfoResponseEntity.conventionItemType);
            }
            var open = all.FindAll(cup => cup.sectionStatus == (int)eEcSectionStatusCode.OPEN)
                .ConvertAll(cup => player.Send(new EcSectionInfoRequestPacket(cup.sectionId)).ecSectionInfoResponseEntity);
            // In every pass there has to be something for this team that costs nothing and has no
            // upper limit of rank. This also keeps the loop below from passing on an empty list.
            Assert.Contains(open, cup => Fits(cup) && cup.entryFeeNum == 0 && cup.conditionMaxLeagueRank < 0);
            foreach (var cup in open)
            {
                // Read anew for each tournament, as an entry made earlier in the same pass may
                // have cost something.
                var before = Purse(player);
                if (!Fits(cup))
                {
                    refused.Add(player.Refused(new EcEntryRequestPacket(cup.sectionId, eDeckCode.CONVENTION)));
                    Assert.Equal(before, Purse(player));
                    continue;
                }
                // The team fits here, so the one excuse for an error is a fee higher than what the
                // purse held in that currency just before.
                if (player.Try(new EcEntryRequestPacket(cup.sectionId, eDeckCode.CONVENTION)).info.code != 0)
                    Assert.True(cup.entryFeeNum > (cup.ConventionEntryFeeTypeCode == eConventionEntryFeeTypeCode.GOLD ? before.Gold : before.Crystals));
                else if (new Cup(cup.sectionId) is var entered && cup.entryFeeNum > 0 && WillBeCancelled(entered))
                    refunds.Add((cup.name, cup.entryFeeType, cup.entryFeeNum));
            }
        }
        // Both codes must have occurred; others may have too. Without them the refusals above
        // would have proved little.
        Assert.Superset(new HashSet<int>
        {
            (int)eKivApiErrorCode.EC_UNMATCH_LEAGUE_RANK, (int)eKivApiErrorCode.EC_UNMATCH_FORMATION,
        }, refused);
        // Five figures have an arm of their own in the switch, so six kinds mean that the winning
        // rate was checked as well.
        Assert.Equal(6, figures.Count);
        Assert.NotEmpty(refunds);
        var mails = player.Send(new MailListRequestPacket()).mailList.FindAll(mail => mail.title.EndsWith("参加費の返金"));
        // Both lists are sorted, so the order of the mails does not matter but their number does:
        // two refunds of the same name and fee need two mails. Single also demands that a mail
        // carries nothing besides the fee.
        Assert.Equal(refunds.ConvertAll(r => (r.Name + " 参加費の返金", r.Fee)).Order(),
            mails.ConvertAll(mail => (mail.title, mail.rewardList.Single().amount)).Order());

        // Asks the server's own rule, with a clock set 300 ahead of the session's, because the
        // test has to know now which fees to expect back.
        bool WillBeCancelled(Cup cup) =>
            server.Server.Endpoint.Between(session => cup.IsCancelled(new(session.Services, "", session.Now + 300, 0)));

        // Works out from the player's own team data whether the entry should be accepted,
        // independently of the server's answer. Rank and deck are fetched on each call.
        bool Fits(EcSectionInfoResponseEntity cup)
        {
            var team = player.Send(new TeamInfoRequestPacket());
            var rank = team.teamInfo.leagueRank;
            var deck = team.teamDeckList.Find(d => d.deck == (int)eDeckCode.CONVENTION)!;
            deck.OnAfterDeserialize(new ApiResponseMeta());
            // The deck names its men by the unique id of the owned card, while the conditions
            // speak of the card itself. The set finds the owned cards, and their playerId leads to
            // the master card.
            HashSet<long> playing = [.. deck.startingFielderIdList, .. deck.startingPitcherIdList, .. deck.reserveFielderIdList];
            var cards = team.fielderTeamPlayerList.Concat(team.pitcherTeamPlayerList).Where(c => playing.Contains(c.uniquePlayerId))
                .Select(c => world.Card(c.playerId));
            return rank >= cup.conditionMinLeagueRank && (cup.conditionMaxLeagueRank < 0 || rank <= cup.conditionMaxLeagueRank)
                && Keeps(cup, deck.formationId, cards);
        }
    }

    [Fact]
    public void Opponents_keep_the_rule_of_a_tournament()
    {
        using var server = new TestServer();
        server.NewPlayer();
        // Range starts at -60 and counts 60, so the cycles are -60 to -1. Of each cup with a rule
        // for players or order cards, the first league's five pairs give one game each, that is
        // ten sides; a league without a table is passed over.
        var played = server.Server.Endpoint.Between(session => Enumerable.Range(-60, 60).SelectMany(cycle => Cup.At(session, cycle))
            .Where(cup => cup.Kind.Terms is { Players: not CupPlayers.Any } or { OrdersOfTheDay: > 0 })
            .Select(cup => (Rule: CupAnswers.Section(session, cup), Table: CupLeagues.Find(session, cup.LeagueId(0))))
            .Where(cup => cup.Table != null)
            .SelectMany(cup => Enumerable.Range(0, 5).Select(pair => cup.Table!.Game(0, pair, 0))
                .SelectMany(game => new[] { game.Home, game.Away }), (cup, side) => (cup.Rule, side)).ToArray(), "device-0001")!;
        // Five different tournaments have to be among them, since Assert.All would be content with
        // an empty array.
        Assert.Equal(5, played.DistinctBy(entry => entry.Rule.name).Count());
        Assert.All(played, entry =>
        {
            var cards = Array.ConvertAll(entry.side.Players, man => man.Master);
            Assert.True(Keeps(entry.Rule, entry.side.Order.Id, cards), $"{entry.Rule.name}: {entry.side.Lineup.TeamId}");
            // Two different cards may show the same person, so the persons are compared and not
            // the cards.
            Assert.Equal(cards.Length, cards.DistinctBy(card => card.Person.Id).Count());
        });
    }

    /// <summary>
    /// Counts the cards that satisfy the rule for players and then holds the count against its
    /// limits; the order card is judged apart from that. Without a rule for players every card
    /// counts.
    /// </summary>
    static bool Keeps(EcSectionInfoResponseEntity cup, int orderCard, IEnumerable<Card> cards)
    {
        var count = cards.Count(card => cup.ConditionPlayerRuleType switch
        {
            eConventionPlayerRuleTypeCode.CARD_RARITY => card.Rarity >= cup.ConditionMinCardRarity
                && (cup.conditionMaxCardRarity < 0 || card.Rarity <= cup.ConditionMaxCardRarity),
            eConventionPlayerRuleTypeCode.PLAYER => cup.conditionPlayerIdList.Contains(card.Id),
            eConventionPlayerRuleTypeCode.PLAYER_KNOWLEDGE => cup.conditionPlayerKnowledgeIdList.Contains(card.Person.Id), _ => true,
        });
        // An empty list allows any order card, and an upper limit of 0 or less means none. With a
        // least number of 5 and a limit of 0, five matching cards pass as well as nine.
        return (cup.conditionFormationIdList.Count == 0 || cup.conditionFormationIdList.Contains(orderCard))
            && count >= cup.conditionMinCard && (cup.conditionMaxCard <= 0 || count <= cup.conditionMaxCard);
    }

    /// <summary>
    /// Adds free and paid amounts, so it does not matter from which of them a fee is taken.
    /// </summary>
    static (int Gold, int Crystals) Purse(TestPlayer player)
    {
        var purse = player.Send(new HomeRequestPacket()).teamAccount;
        return (purse.goldFreeAmount + purse.goldPayAmount, purse.crystalFreeAmount + purse.crystalPayAmount);
    }

    static List<EcSectionSimpleInfoResponseEntity> Cups(TestPlayer player) =>
        player.Send(new EcListRequestPacket()).ecSectionSimpleInfoList;

    /// <summary>
    /// Covers round 1, round 2 and the final alike, as everything that is not NORMAL counts.
    /// </summary>
    static bool IsForClubs(EcSectionSimpleInfoResponseEntity cup) => cup.eventConventionType != (int)eEventConventionTypeCode.NORMAL;
}
