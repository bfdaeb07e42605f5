using Kiv.LocalServer.Features.Leagues;
using Kiv.LocalServer.Features.Mails;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.League;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Cups;

/// <summary>Entering tournaments and looking at their results.</summary>
public static class CupFeature
{
    const int PastCycles = 2;

    public static void Register(Handlers on)
    {
        on.Handle<EcListRequestPacket, EcListResponsePacket>(List);
        on.Handle<EcSectionInfoRequestPacket, EcSectionInfoResponsePacket>((request, session) => new()
        {
            ecSectionInfoResponseEntity = Section(session, Find(session, ParseId(request.sectionId))),
        });
        on.Handle<EcFormationInfoRequestPacket, EcFormationInfoResponsePacket>((request, session) =>
            Formation(session, Find(session, ParseId(request.sectionId))));
        on.Handle<EcTeamPlayerInfoRequestPacket, EcTeamPlayerInfoResponsePacket>(OneCard);
        on.Handle<EcEntryRequestPacket, EcEntryResponsePacket>(Enter);
        on.Handle<EcFormationUpdateRequestPacket, EcFormationUpdateResponsePacket>((request, session) =>
        {
            var cup = Find(session, request.sectionId);
            var entry = CupBook.Of(session, session.Team.Id).Find(cup)
                ?? throw new Refusal(eKivApiErrorCode.EC_SECTION_NO_ENTRY, "この大会にはエントリーしていません。");
            entry.Lineup = CheckedLineup(session, cup, request.deck);
            return new() { teamDeckList = TeamAnswers.Decks(session.Team) };
        });
        on.Handle<EcLeagueInfoRequestPacket, EcLeagueInfoResponsePacket>(Result);
    }

    static long ParseId(string text) => long.TryParse(text, out var id) ? id : 0;

    /// <summary>An announced tournament is asked for with its id below zero.</summary>
    static Cup Find(Session session, long id)
    {
        var cup = new Cup(id < 0 ? -id : id);
        Refusal.Unless(id != 0 && Enumerable.Range(-PastCycles, PastCycles + 2).SelectMany(c => Cup.At(session, c)).Contains(cup)
            || CupBook.Of(session, session.Team.Id).Find(cup) != null,
            eKivApiErrorCode.EC_NO_SECTION_DATA, "大会が見つかりません。");
        return cup;
    }

    static EcListResponsePacket List(EcListRequestPacket request, Session session)
    {
        // Nothing asks for the tournaments before the home screen is there.
        LeagueFeature.EndReport(session);
        var team = session.Team;
        var book = CupBook.Of(session, team.Id);
        // Besides the running ones, those that the team has entered: its history.
        var cups = Cup.At(session, 0).Concat(Cup.At(session, -1))
            .Concat(book.Entries.Select(e => new Cup(e.CupId))).Distinct()
            .OrderByDescending(c => c.Start(session)).ThenBy(c => c.Index);
        return new()
        {
            ecSectionSimpleInfoList = [.. cups.Select((cup, i) =>
            {
                var section = Fill(session, cup, new EcSectionSimpleInfoResponseEntity(), i);
                (section.conventionItemType, section.eventConventionType) =
                    ((int)eConventionItemTypeCode.WIN, (int)eEventConventionTypeCode.NORMAL);
                return section;
            })],
            scheduledEcInfoList = [.. Cup.At(session, 1).Select(cup =>
            {
                var section = Section(session, cup);
                section.sectionId = -cup.Id;
                return section;
            })],
            teamInfo = TeamAnswers.Info(session, team), teamFormationList = TeamAnswers.OrderCards(team),
            teamDeckList = TeamAnswers.Decks(team),
            fielderTeamPlayerList = TeamAnswers.Fielders(session.World, team),
            pitcherTeamPlayerList = TeamAnswers.Pitchers(session.World, team), teamStockPlayerList = TeamAnswers.Stock(session.World, team),
        };
    }

    static TSection Fill<TSection>(Session session, Cup cup, TSection section, int order = 0) where TSection : EcSectionResponseEntity
    {
        var entry = CupBook.Of(session, session.Team.Id).Find(cup);
        var state = session.Now < cup.EntryEnd(session) ? eEcSectionStatusCode.OPEN
            : session.Now < cup.ResultTime(session) ? eEcSectionStatusCode.MATCH : eEcSectionStatusCode.CLOSE;
        var team = entry == null ? eEcTeamStatusCode.INVALID : state switch
        {
            eEcSectionStatusCode.OPEN => eEcTeamStatusCode.ENTRY, eEcSectionStatusCode.MATCH => eEcTeamStatusCode.MATCH,
            _ => entry.IsConfirmed ? eEcTeamStatusCode.CONFIRMED : eEcTeamStatusCode.UNCONFIRMED,
        };
        section.sectionId = cup.Id;
        section.leagueId = cup.LeagueId(entry == null ? 0 : session.Team.Id);
        (section.sectionStatus, section.teamStatus, section.sortOrder) = ((int)state, (int)team, order);
        (section.entryStartTime, section.entryEndTime, section.resultShowTime) =
            (cup.Start(session), cup.EntryEnd(session), cup.ResultTime(session));
        section.panelImageUrl = $"{session.Services.Address}picture/cup/{cup.Index}";
        section.captionImageUrl = $"{session.Services.Address}picture/caption/{cup.Index}";
        return section;
    }

    static EcSectionInfoResponseEntity Section(Session session, Cup cup)
    {
        var kind = cup.Kind;
        var section = Fill(session, cup, new EcSectionInfoResponseEntity());
        section.name = kind.Name;
        section.description = kind.Description;
        (section.entryFeeType, section.entryFeeNum) = kind.Gold > 0 ? ((int)eConventionEntryFeeTypeCode.GOLD, kind.Gold)
            : ((int)eConventionEntryFeeTypeCode.FREE, 0);
        (section.conditionMinLeagueRank, section.conditionMaxLeagueRank) = (-1, -1);
        section.conditionPlayerRuleType =
            (int)(kind.LeastCards > 0 ? eConventionPlayerRuleTypeCode.CARD_RARITY : eConventionPlayerRuleTypeCode.NONE);
        (section.conditionMinCardRarity, section.conditionMaxCardRarity) = (-1, kind.LeastCards > 0 ? (int)kind.MostRarity : -1);
        section.conditionMinCard = kind.LeastCards;
        section.ruleDescription = "大会用オーダーの選手で、ほかの9チームと3試合ずつ戦います。勝率の高い順に順位が決まります。";
        section.rewardList = [.. kind.Prizes.Select(p => new ConventionRankingRewardResponseEntity
        {
            startRanking = p.From, endRanking = p.To, rewardList = [.. p.Rewards.Select(r => r.ToAnswer(session.World))],
        })];
        (section.conventionItemType, section.eventConventionType) =
            ((int)eConventionItemTypeCode.WIN, (int)eEventConventionTypeCode.NORMAL);
        return section;
    }

    /// <summary>What a team entered with, or what it would enter with now.</summary>
    static EcFormationInfoResponsePacket Formation(Session session, Cup cup)
    {
        var team = session.Team;
        if (CupBook.Of(session, team.Id).Find(cup)?.Lineup is not { } lineup)
            return new()
            {
                teamDeckList = TeamAnswers.Decks(team), fielderTeamPlayerList = TeamAnswers.Fielders(session.World, team),
                pitcherTeamPlayerList = TeamAnswers.Pitchers(session.World, team),
            };
        var deck = new Deck { OrderCardId = lineup.OrderCardId, Slots = [.. lineup.Cards.Select(c => c.UniqueId)] };
        var cards = lineup.Cards.Select(c => TeamAnswers.ToAnswer(session.World, c, null)).ToList();
        return new()
        {
            teamDeckList = [TeamAnswers.ToAnswer(deck, (int)eDeckCode.CONVENTION)], fielderTeamPlayerList = cards[..Lineup.Starters],
            pitcherTeamPlayerList = cards[Lineup.Starters..],
        };
    }

    static EcTeamPlayerInfoResponsePacket OneCard(EcTeamPlayerInfoRequestPacket request, Session session)
    {
        var cup = Find(session, request.sectionId);
        var league = cup.LeagueId(CupBook.Of(session, session.Team.Id).Find(cup) == null ? 0 : session.Team.Id);
        var line = CupLeagues.Find(session, league)?.Cards.GetValueOrDefault(request.uniquePlayerId)
            ?? throw new Refusal(eKivApiErrorCode.EC_SECTION_NO_PLAYER, "選手が見つかりません。");
        return new() { teamPlayer = TeamAnswers.ToAnswer(session.World, line.Card, line.Figures) };
    }

    static Lineup CheckedLineup(Session session, Cup cup, int deck)
    {
        Refusal.Unless(session.Now >= cup.Start(session), eKivApiErrorCode.EC_FAILED_ENTRY_OUT_SCHEDULE, "エントリーの受付はまだ始まっていません。");
        Refusal.Unless(session.Now < cup.EntryEnd(session), eKivApiErrorCode.EC_SECTION_CLOSE, "エントリーは締め切られました。");
        Refusal.Unless(deck is >= 0 and < (int)eDeckCode.MAX, eKivApiErrorCode.EC_SECTION_NO_DECK, "オーダーが正しくありません。");
        var lineup = session.Team.LineupOf(deck);
        var kind = cup.Kind;
        Refusal.Unless(lineup.Cards.Count(c => session.World.Card(c.CardId).Rarity <= kind.MostRarity) >= kind.LeastCards,
            eKivApiErrorCode.EC_UNMATCH_PLAYER, "選手の出場条件を満たしていません。");
        return lineup;
    }

    static EcEntryResponsePacket Enter(EcEntryRequestPacket request, Session session)
    {
        var team = session.Team;
        var cup = Find(session, request.sectionId);
        var book = CupBook.Of(session, team.Id);
        Refusal.Unless(book.Find(cup) == null, eKivApiErrorCode.DUPLICATE_EC_ENTRY, "この大会にはエントリー済みです。");
        var lineup = CheckedLineup(session, cup, request.deck);
        Refusal.Unless(team.Purse.TrySpendGold(cup.Kind.Gold), eKivApiErrorCode.EC_LACK_OF_GOLD, "ゴールドが足りません。");
        book.Add(session.Documents, cup, lineup);
        team.Career.CupEntries++;
        return new() { teamAccount = TeamAnswers.Account(team) };
    }

    /// <summary>The first look at a result confirms it and brings the prize; until then the client opens it again and again.</summary>
    static EcLeagueInfoResponsePacket Result(EcLeagueInfoRequestPacket request, Session session)
    {
        var (teamId, cup) = Cup.OfLeague(request.leagueId);
        var team = session.Team;
        var table = teamId == 0 || teamId == team.Id ? CupLeagues.Find(session, request.leagueId) : null;
        if (table == null)
            throw new Refusal(eKivApiErrorCode.EC_NO_LEAGUE_DATA, "大会の結果はまだ発表されていません。");
        var received = false;
        var line = table.IndexOf(team.Id) is >= 0 and var index ? table.Teams[index] : null;
        if (line != null && CupBook.Of(session, team.Id).Find(cup) is { IsConfirmed: false } entry)
        {
            entry.IsConfirmed = received = true;
            Award(session, team, cup, line);
        }
        return new()
        {
            receivingReward = received,
            regularInfo = LeagueAnswers.OfCup(session, table, request.leagueId, cup, line?.TeamId ?? table.TeamAt(0)),
            ecSectionInfoResponseEntity = Section(session, cup),
            overallRanking = line?.Place ?? -1,
            teamOverallRankTableList = [.. table.Standings.Select(t => LeagueAnswers.Standing(session, t))],
        };
    }

    static void Award(Session session, Team team, Cup cup, LeagueTable.TeamLine line)
    {
        var career = team.Career;
        if (line.Place <= career.CupPlaces.Length)
            career.CupPlaces[line.Place - 1]++;
        (career.CupWin, career.CupLose, career.CupDraw) =
            (career.CupWin + line.Win, career.CupLose + line.Lose, career.CupDraw + line.Draw);
        Mailbox.Of(session, team.Id).Send(session, "大会事務局", $"{cup.Kind.Name} {line.Place}位の報酬", "大会へのご参加、ありがとうございました。報酬をお受け取りください。",
            cup.Kind.Prizes.First(p => line.Place >= p.From && line.Place <= p.To).Rewards);
    }
}
