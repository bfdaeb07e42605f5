/*
 * Turns a cup and the session team's entry in it into the records that the client reads. Fill sets
 * what the short and the full section record share, and Section adds the words, fee, terms and
 * prizes of the cup's kind. Formation answers with the lineup stored in the entry, or with the
 * team as it stands. Nothing is stored here: states follow from the session's clock and the team's
 * CupBook at each call.
 */
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Teams;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Cups;

/// <summary>Tournaments in the form of the game's records.</summary>
public static class CupAnswers
{
    public static TSection Fill<TSection>(Session session, Cup cup, TSection section, int order = 0) where TSection : EcSectionResponseEntity
    {
        var entry = CupBook.Of(session, session.Team.Id).Find(cup);
        // CANCEL is tested first because a cancelled cup has its result time at the entry end and
        // would otherwise read as CLOSE. With a cycle of 3600 seconds a held cup is OPEN until
        // 1800 after its start, MATCH until 2700, then CLOSE. One that has not begun reads as OPEN
        // too.
        var state = cup.IsCancelled(session) ? eEcSectionStatusCode.CANCEL : session.Now < cup.EntryEnd(session) ? eEcSectionStatusCode.OPEN
            : session.Now < cup.ResultTime(session) ? eEcSectionStatusCode.MATCH : eEcSectionStatusCode.CLOSE;
        var team = entry == null ? eEcTeamStatusCode.INVALID : state switch
        {
            eEcSectionStatusCode.OPEN => eEcTeamStatusCode.ENTRY, eEcSectionStatusCode.MATCH => eEcTeamStatusCode.MATCH,
            eEcSectionStatusCode.CANCEL => eEcTeamStatusCode.CANCEL,
            _ => entry.IsConfirmed ? eEcTeamStatusCode.CONFIRMED : eEcTeamStatusCode.UNCONFIRMED,
        };
        section.sectionId = cup.Id;
        // Without an entry this is the league of the rivals alone, whose id equals the cup's id.
        section.leagueId = cup.LeagueId(entry == null ? 0 : session.Team.Id);
        (section.sectionStatus, section.teamStatus, section.sortOrder) = ((int)state, (int)team, order);
        (section.entryStartTime, section.entryEndTime, section.resultShowTime) =
            (cup.Start(session), cup.EntryEnd(session), cup.ResultTime(session));
        section.panelImageUrl = $"{session.Services.Address}picture/cup/{cup.Kind.Number}";
        section.captionImageUrl = $"{session.Services.Address}picture/caption/{cup.Kind.Number}";
        return section;
    }

    public static EcSectionInfoResponseEntity Section(Session session, Cup cup)
    {
        var kind = cup.Kind;
        var section = Fill(session, cup, new EcSectionInfoResponseEntity());
        section.name = kind.Name;
        section.description = kind.Description;
        // A missing fee makes the kind null, which is the FREE case.
        section.entryFeeType = (int)(kind.Fee?.Kind switch
        {
            null => eConventionEntryFeeTypeCode.FREE, eRewardKindCode.CRYSTAL => eConventionEntryFeeTypeCode.CRYSTAL,
            _ => eConventionEntryFeeTypeCode.GOLD,
        });
        section.entryFeeNum = kind.Fee?.Amount ?? 0;
        kind.Terms.Describe(session.World, cup.Day(session), section);
        section.ruleDescription = $"大会用チームの選手で、ほかの9チームと3試合ずつ戦います。{kind.CriterionText}順に順位が決まります。";
        section.rewardList = [.. kind.Prizes.Select(p => new ConventionRankingRewardResponseEntity
        {
            startRanking = p.From, endRanking = p.To, rewardList = [.. p.Rewards.Select(r => r.ToAnswer(session.World))],
        })];
        (section.conventionItemType, section.eventConventionType) = ((int)kind.Criterion, (int)kind.Stage);
        return section;
    }

    /// <summary>What a team entered with, or what it would enter with now.</summary>
    public static EcFormationInfoResponsePacket Formation(Session session, Cup cup)
    {
        var team = session.Team;
        // Covers both a team without an entry and an entry without a lineup.
        if (CupBook.Of(session, team.Id).Find(cup)?.Lineup is not { } lineup)
            return new()
            {
                teamDeckList = TeamAnswers.Decks(team), fielderTeamPlayerList = TeamAnswers.Fielders(session.World, team),
                pitcherTeamPlayerList = TeamAnswers.Pitchers(session.World, team),
            };
        var deck = new Deck { OrderCardId = lineup.OrderCardId, Slots = [.. lineup.Cards.Select(c => c.UniqueId)] };
        // The first Lineup.Starters cards go out as fielders and the rest as pitchers, so the
        // order of lineup.Cards must be kept.
        var cards = lineup.Cards.Select(c => TeamAnswers.ToAnswer(session.World, c, null)).ToList();
        return new()
        {
            teamDeckList = [TeamAnswers.ToAnswer(deck, (int)eDeckCode.CONVENTION)], fielderTeamPlayerList = cards[..Lineup.Starters],
            pitcherTeamPlayerList = cards[Lineup.Starters..],
        };
    }
}
