/*
 * Answers the client's requests about cups: listing, entering, changing a lineup, and reading
 * results. Find turns a requested id into a cup or refuses it, and the handlers then work on the
 * team's CupBook, where an entry lives from Enter to its confirmation. Confirmation happens once,
 * either in Result, which sends the prize and enters the team for the next stage, or in Refund,
 * which settles cancelled cups before each request. CupLeagues supplies the tables, and CupAnswers
 * most of the records sent back.
 */
using Kiv.LocalServer.Features.Clubs;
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
    /// <summary>
    /// Find accepts cycles from this many back to CupKind.Stages ahead, which is -2 to 3.
    /// </summary>
    const int PastCycles = 2;

    /// <summary>Pennants up to here come from the leagues; the next three are those of the clubs' final.</summary>
    public const int PennantBeforeClubs = 7;

    public static void Register(Handlers on)
    {
        // Runs ahead of the handlers, so they meet cancelled entries already settled.
        on.BeforeEach(Refund);
        on.Handle<EcListRequestPacket, EcListResponsePacket>(List);
        on.Handle<EcSectionInfoRequestPacket, EcSectionInfoResponsePacket>((request, session) => new()
        {
            ecSectionInfoResponseEntity = CupAnswers.Section(session, Find(session, ParseId(request.sectionId))),
        });
        on.Handle<EcFormationInfoRequestPacket, EcFormationInfoResponsePacket>((request, session) =>
            CupAnswers.Formation(session, Find(session, ParseId(request.sectionId))));
        on.Handle<EcTeamPlayerInfoRequestPacket, EcTeamPlayerInfoResponsePacket>(OneCard);
        on.Handle<EcEntryRequestPacket, EcEntryResponsePacket>(Enter);
        on.Handle<EcFormationUpdateRequestPacket, EcFormationUpdateResponsePacket>((request, session) =>
        {
            var cup = Find(session, request.sectionId);
            var entry = CupBook.Of(session, session.Team.Id).Find(cup)
                ?? throw new Refusal(eKivApiErrorCode.EC_SECTION_NO_ENTRY, "この大会にはエントリーしていません。");
            // CheckedLineup applies the same times and terms as at entry, so a change is refused
            // once entries close. The fee is not taken again.
            entry.Lineup = CheckedLineup(session, cup, request.deck);
            return new() { teamDeckList = TeamAnswers.Decks(session.Team) };
        });
        on.Handle<EcLeagueInfoRequestPacket, EcLeagueInfoResponsePacket>(Result);
    }

    /// <summary>
    /// Text that is no number becomes 0, an id that Find refuses.
    /// </summary>
    static long ParseId(string text) => long.TryParse(text, out var id) ? id : 0;

    /// <summary>An announced tournament is asked for with its id below zero.</summary>
    static Cup Find(Session session, long id)
    {
        var cup = new Cup(id < 0 ? -id : id);
        // Cups compare by id, so Contains matches a freshly made one. The team's own entries are
        // accepted at any age, as its history outlasts the cycles searched here.
        Refusal.Unless(id != 0 && Enumerable.Range(-PastCycles, PastCycles + 1 + CupKind.Stages).SelectMany(c => Cup.At(session, c)).Contains(cup)
            || CupBook.Of(session, session.Team.Id).Find(cup) != null,
            eKivApiErrorCode.EC_NO_SECTION_DATA, "大会が見つかりません。");
        return cup;
    }

    static EcListResponsePacket List(EcListRequestPacket request, Session session)
    {
        // Nothing asks for the tournaments before the home screen is there.
        LeagueFeature.EndReport(session);
        var team = session.Team;
        // Cups of cycle -1 are past their entry end, so they add just the finished clubs' finals.
        // An open cup that the team has entered comes from both sources, and Distinct leaves one.
        var book = CupBook.Of(session, team.Id);
        // Those that can be entered, and those that the team has entered: its history.
        var cups = Cup.At(session, 0).Concat(Cup.At(session, -1))
            .Where(cup => session.Now < cup.EntryEnd(session) && IsOpenTo(session, cup) || IsOverForAll(session, cup))
            .Concat(book.Entries.Select(e => new Cup(e.CupId))).Distinct()
            .OrderByDescending(c => c.Start(session)).ThenBy(c => c.Id);
        return new()
        {
            ecSectionSimpleInfoList = [.. cups.Select((cup, i) =>
            {
                var section = CupAnswers.Fill(session, cup, new EcSectionSimpleInfoResponseEntity(), i);
                (section.conventionItemType, section.eventConventionType) = ((int)cup.Kind.Criterion, (int)cup.Kind.Stage);
                return section;
            })],
            scheduledEcInfoList = [.. Announced(session).Select(cup =>
            {
                var section = CupAnswers.Section(session, cup);
                // The sign marks the cup as announced, and Find takes it off again when the client
                // asks for it.
                section.sectionId = -cup.Id;
                return section;
            })],
            teamInfo = TeamAnswers.Info(session, team), teamFormationList = TeamAnswers.OrderCards(team),
            teamDeckList = TeamAnswers.Decks(team),
            fielderTeamPlayerList = TeamAnswers.Fielders(session.World, team),
            pitcherTeamPlayerList = TeamAnswers.Pitchers(session.World, team), teamStockPlayerList = TeamAnswers.Stock(session.World, team),
        };
    }

    /// <summary>What comes next, and however far ahead it is, the next time that the clubs' tournament begins.</summary>
    static IEnumerable<Cup> Announced(Session session) => Enumerable.Range(1, CupKind.Stages)
        .SelectMany(ahead => Cup.At(session, ahead).Where(cup => ahead == 1 || cup.Kind.Stage == eEventConventionTypeCode.CC_ROUND1))
        .Where(cup => IsOpenTo(session, cup));

    /// <summary>The clubs' tournament begins with all members; its later stages are for those who have got there.</summary>
    static bool IsOpenTo(Session session, Cup cup) => cup.Kind.Stage switch
    {
        eEventConventionTypeCode.NORMAL => true,
        eEventConventionTypeCode.CC_ROUND1 => ClubHouse.Of(session).OfTeam(session.Team.Id) != null,
        _ => CupBook.Of(session, session.Team.Id).Find(cup) != null,
    };

    /// <summary>Everybody may see who has won the clubs' final.</summary>
    static bool IsOverForAll(Session session, Cup cup) =>
        cup.Kind.Stage == eEventConventionTypeCode.CC_FINAL && cup.ResultTime(session) <= session.Now;

    static EcTeamPlayerInfoResponsePacket OneCard(EcTeamPlayerInfoRequestPacket request, Session session)
    {
        var cup = Find(session, request.sectionId);
        // A team that has not entered looks at the table of the rivals alone. CupLeagues.Find
        // gives null before the result time, so the refusal below covers that as well as an
        // unknown card.
        var league = cup.LeagueId(CupBook.Of(session, session.Team.Id).Find(cup) == null ? 0 : session.Team.Id);
        var line = CupLeagues.Find(session, league)?.Cards.GetValueOrDefault(request.uniquePlayerId)
            ?? throw new Refusal(eKivApiErrorCode.EC_SECTION_NO_PLAYER, "選手が見つかりません。");
        return new() { teamPlayer = TeamAnswers.ToAnswer(session.World, line.Card, line.Figures) };
    }

    static Lineup CheckedLineup(Session session, Cup cup, int deck)
    {
        // Needed because Find also lets announced cups through, and a team that advanced holds an
        // entry before the next stage starts.
        Refusal.Unless(session.Now >= cup.Start(session), eKivApiErrorCode.EC_FAILED_ENTRY_OUT_SCHEDULE, "エントリーの受付はまだ始まっていません。");
        Refusal.Unless(session.Now < cup.EntryEnd(session), eKivApiErrorCode.EC_SECTION_CLOSE, "エントリーは締め切られました。");
        Refusal.Unless(deck is >= 0 and < (int)eDeckCode.MAX, eKivApiErrorCode.EC_SECTION_NO_DECK, "オーダーが正しくありません。");
        var lineup = session.Team.LineupOf(deck);
        // The terms go by the day on which the cup started, so they do not change for a cup that
        // runs past midnight.
        cup.Kind.Terms.Check(session, cup.Day(session), lineup);
        return lineup;
    }

    static EcEntryResponsePacket Enter(EcEntryRequestPacket request, Session session)
    {
        var team = session.Team;
        var cup = Find(session, request.sectionId);
        var book = CupBook.Of(session, team.Id);
        Refusal.Unless(book.Find(cup) == null, eKivApiErrorCode.DUPLICATE_EC_ENTRY, "この大会にはエントリー済みです。");
        // The later club stages are open just to teams that have an entry, and those were refused
        // one step earlier. So they cannot be entered by request, and Result is the way in.
        Refusal.Unless(IsOpenTo(session, cup), eKivApiErrorCode.EC_SECTION_NOT_OPEN, "この大会に参加できるのは、球会のメンバーだけです。");
        var lineup = CheckedLineup(session, cup, request.deck);
        // Payment comes after the other checks, so a refused entry costs nothing. TrySpendCrystals
        // and TrySpendGold take the fee while being tested, and a lack of funds refuses before
        // anything is added.
        var fee = cup.Kind.Fee;
        if (fee?.Kind == eRewardKindCode.CRYSTAL)
            Refusal.Unless(team.Purse.TrySpendCrystals(fee.Amount), eKivApiErrorCode.EC_LACK_OF_CRYSTAL, "クリスタルが足りません。");
        else if (fee != null)
            Refusal.Unless(team.Purse.TrySpendGold(fee.Amount), eKivApiErrorCode.EC_LACK_OF_GOLD, "ゴールドが足りません。");
        Add(session, cup, lineup, fee);
        return new() { teamAccount = TeamAnswers.Account(team) };
    }

    /// <summary>
    /// Shared by Enter and by advancing in Result. Advancing passes no fee, so there is nothing to
    /// give back for it.
    /// </summary>
    static void Add(Session session, Cup cup, Lineup lineup, Reward? fee = null)
    {
        CupBook.Of(session, session.Team.Id).Add(session.Documents, cup, lineup, fee);
        CupRecords.Of(session.Team, cup).Entries[cup.Kind.StageIndex]++;
    }

    /// <summary>A tournament that is not held gives back what its entry has cost.</summary>
    static void Refund(Session session)
    {
        var team = session.Team;
        foreach (var entry in CupBook.Of(session, team.Id).Entries)
        {
            // Passes over entries already settled and cups that are held or whose entries have not
            // closed yet.
            if (entry.IsConfirmed || new Cup(entry.CupId) is var cup && !cup.IsCancelled(session))
                continue;
            // Keeps the next request from refunding again, and lets CupBook drop the entry when it
            // is full.
            entry.IsConfirmed = true;
            // Takes back the count that Add made, also for a free cup, which gets no mail.
            CupRecords.Of(team, cup).Entries[cup.Kind.StageIndex]--;
            if (entry.Fee is { } fee)
                Mailbox.Of(session, team.Id).Send(session, "大会事務局", $"{cup.Kind.Name} 参加費の返金",
                    "参加チームが集まらず、大会は中止となりました。\n参加費をお返しします。", fee);
        }
    }

    /// <summary>The first look at a result confirms it and brings the prize; until then the client opens it again and again.</summary>
    static EcLeagueInfoResponsePacket Result(EcLeagueInfoRequestPacket request, Session session)
    {
        var (teamId, cup) = Cup.OfLeague(request.leagueId);
        var team = session.Team;
        // The league of another team is treated like a result that is not out yet.
        var table = teamId == 0 || teamId == team.Id ? CupLeagues.Find(session, request.leagueId) : null;
        if (table == null)
            throw new Refusal(eKivApiErrorCode.EC_NO_LEAGUE_DATA, "大会の結果はまだ発表されていません。");
        var received = false;
        // Null when the team is not in the table, as in a league of rivals that it merely watches.
        var line = table.IndexOf(team.Id) is >= 0 and var index ? table.Teams[index] : null;
        if (line != null && CupBook.Of(session, team.Id).Find(cup) is { IsConfirmed: false } entry)
        {
            // Set before the prize goes out, so a second look finds the entry confirmed and brings
            // neither prize nor another entry.
            entry.IsConfirmed = received = true;
            CupRecords.Count(session, cup, table);
            Award(session, team, cup, line);
            // The same lineup is carried over. Cup 1202 is slot 2 of cycle 120, and its next stage
            // is 1213, slot 3 of cycle 121.
            if (cup.Kind.LeadsOn(line.Place))
                Add(session, cup.NextStage, entry.Lineup!);
        }
        if (line == null)
            CupRecords.CountFinal(session, cup, table);
        // Worked out anew instead of inside the branch above, so later looks still show that the
        // team advanced.
        var leadsOn = line != null && cup.Kind.LeadsOn(line.Place);
        var overall = CupLeagues.Overall(session, request.leagueId, table);
        return new()
        {
            receivingReward = received,
            regularInfo = LeagueAnswers.OfCup(session, table, request.leagueId, cup, team.Id),
            ecSectionInfoResponseEntity = CupAnswers.Section(session, cup),
            ccAdvanceStatus = (int)(leadsOn ? eCcAdvanceStatusCode.ADVANCED : eCcAdvanceStatusCode.DEFEATED),
            overallRanking = line == null ? -1 : overall.IndexOf(line) + 1,
            teamOverallRankTableList = [.. overall.Select((team, i) =>
            {
                var row = LeagueAnswers.Standing(session, team);
                // Standing is made for one group's table, so its place is replaced by the one
                // among all groups.
                row.raking = row.rankingOrder = i + 1;
                return row;
            })],
        };
    }

    static void Award(Session session, Team team, Cup cup, LeagueTable.TeamLine line)
    {
        var next = cup.Kind.LeadsOn(line.Place) ? $"\n「{cup.NextStage.Kind.Name}」には、同じチームで登録してあります。開始後に変更できます。" : "";
        // First throws if no range holds the place, so the prizes of each kind must cover 1 to 10
        // without a gap.
        Mailbox.Of(session, team.Id).Send(session, "大会事務局", $"{cup.Kind.Name} {line.Place}位の報酬",
            "大会へのご参加、ありがとうございました。報酬をお受け取りください。" + next,
            cup.Kind.Prizes.First(p => line.Place >= p.From && line.Place <= p.To).Rewards);
    }
}
