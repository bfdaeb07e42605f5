/*
 * Holds the entry conditions of a tournament and applies them in three ways: Check refuses a
 * player's lineup that breaks them, Keep changes a rival's lineup towards them, and Describe
 * writes them into the answer for the client. All three draw on the same helpers, Orders and
 * CardsOf, which work out the day's order cards and players from the world and the day number.
 * They therefore agree only when they are given the same day.
 */
using Kiv.LocalServer.Features.Shop;
using Kiv.LocalServer.Features.Teams;
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Cups;

/// <summary>Whom a tournament counts: cards by their rarity, or those that the shop's scouts of its day bring.</summary>
public enum CupPlayers
{
    /// <summary>
    /// Any comes first, so it is the default, and terms that set no Players ask nothing of the
    /// cards.
    /// </summary>
    Any, Rarity, CardsOfTheDay, PeopleOfTheDay,
}

/// <summary>What a tournament asks of those who enter. What the day decides is the same for all teams.</summary>
public sealed record CupTerms
{
    public static readonly CupTerms None = new();

    public eLeagueRankCode MinRank { get; init; } = eLeagueRankCode.INVALID;
    public eLeagueRankCode MaxRank { get; init; } = eLeagueRankCode.INVALID;

    /// <summary>So many of the order cards that the shop sells on this day; one of them has to be used.</summary>
    public int OrdersOfTheDay { get; init; }

    public CupPlayers Players { get; init; }
    public eCardRarityCode MinRarity { get; init; } = eCardRarityCode.INVALID;
    public eCardRarityCode MaxRarity { get; init; } = eCardRarityCode.INVALID;
    /// <summary>
    /// Least and Most bound how many counting cards a lineup holds, both inclusive. A Most of 0
    /// sets no upper bound, so Least 8 with Most 0 means eight or more.
    /// </summary>
    public int Least { get; init; }
    public int Most { get; init; }

    /// <summary>
    /// Both ends are inclusive, and a negative MaxRank leaves the top open.
    /// </summary>
    public bool Admits(eLeagueRankCode rank) => rank >= MinRank && (MaxRank < 0 || rank <= MaxRank);

    /// <summary>
    /// With OrdersOfTheDay at 0 this is empty, which means no condition. Callers have to test for 0
    /// before they look for a card in it.
    /// </summary>
    int[] Orders(GameWorld world, int day) => [.. ShopFeature.OrderCardsOf(world, day).Take(OrdersOfTheDay)];

    IEnumerable<Card> CardsOf(GameWorld world, int day)
    {
        // Made an array once per call, because the filter below runs later and looks into it for
        // each card.
        var clubs = Agents.ClubsOf(day).ToArray();
        // For PeopleOfTheDay the club alone decides, so all cards of a person count alike.
        // Otherwise the card must also be RARE or below, so two cards of one person can differ.
        return world.Cards.Where(card => clubs.Contains(card.Person.Club)
            && (Players == CupPlayers.PeopleOfTheDay || card.Rarity <= eCardRarityCode.RARE));
    }

    bool Counts(GameWorld world, int day, Card card) => Players == CupPlayers.Rarity
        ? card.Rarity >= MinRarity && (MaxRarity < 0 || card.Rarity <= MaxRarity)
        : CardsOf(world, day).Contains(card);

    public void Check(Session session, int day, Lineup lineup)
    {
        Refusal.Unless(Admits(TeamFaces.Of(session, session.Team.Id).Rank), eKivApiErrorCode.EC_UNMATCH_LEAGUE_RANK,
            "参加条件のリーグランクを満たしていません。");
        // The test for 0 comes first, since the empty list would otherwise turn down each lineup.
        Refusal.Unless(OrdersOfTheDay == 0 || Orders(session.World, day).Contains(lineup.OrderCardId), eKivApiErrorCode.EC_UNMATCH_FORMATION,
            "参加条件のオーダーカードを使っていません。");
        if (Players == CupPlayers.Any)
            return;
        var count = lineup.Cards.Count(card => Counts(session.World, day, session.World.Card(card.CardId)));
        Refusal.Unless(count >= Least && (Most == 0 || count <= Most), eKivApiErrorCode.EC_UNMATCH_PLAYER, "選手の参加条件を満たしていません。");
    }

    /// <summary>What a rival enters with: his own team, but for those who have to make room. The weakest go first.</summary>
    public Lineup Keep(GameWorld world, int day, Lineup lineup, Dice dice)
    {
        var orders = Orders(world, day);
        if (OrdersOfTheDay > 0 && !orders.Contains(lineup.OrderCardId))
            lineup = RivalLineups.Under(world, lineup, world.OrderCard(dice.Pick(orders)), ref dice);
        if (Players == CupPlayers.Any)
            return lineup;
        bool Counting(LineupCard card) => Counts(world, day, world.Card(card.CardId));
        // The order is fixed from the strengths before any exchange, so each slot is visited at
        // most once even though lineup is replaced on the way.
        foreach (var slot in Enumerable.Range(0, Lineup.Size).OrderBy(slot => StrengthOf(lineup.Cards[slot])).ToArray())
        {
            // Counted anew for each slot, because the last exchange may have changed it.
            var count = lineup.Cards.Count(Counting);
            var areMissing = count < Least;
            if (!areMissing && (Most == 0 || count <= Most))
                break;
            // While too few count, only cards that don't count are replaced, by ones that do; when
            // too many count, it is the reverse. With Least 8 and 6 counting, the two weakest that
            // don't count give way and then the loop stops. If Exchange finds nothing, the slot
            // stays as it is, so the result can still miss the terms.
            if (Counting(lineup.Cards[slot]) != areMissing)
                lineup = RivalLineups.Exchange(world, lineup, slot, card => Counts(world, day, card) == areMissing, ref dice) ?? lineup;
        }
        return lineup;

        int StrengthOf(LineupCard card) => world.Card(card.CardId).Overall(card.Season);
    }

    public void Describe(GameWorld world, int day, EcSectionInfoResponseEntity section)
    {
        (section.conditionMinLeagueRank, section.conditionMaxLeagueRank) = ((int)MinRank, (int)MaxRank);
        section.conditionFormationIdList = [.. Orders(world, day)];
        (section.conditionMinCardRarity, section.conditionMaxCardRarity) = ((int)MinRarity, (int)MaxRarity);
        (section.conditionMinCard, section.conditionMaxCard) = (Least, Most);
        section.conditionPlayerRuleType = (int)(Players switch
        {
            CupPlayers.Rarity => eConventionPlayerRuleTypeCode.CARD_RARITY, CupPlayers.CardsOfTheDay => eConventionPlayerRuleTypeCode.PLAYER,
            CupPlayers.PeopleOfTheDay => eConventionPlayerRuleTypeCode.PLAYER_KNOWLEDGE, _ => eConventionPlayerRuleTypeCode.NONE,
        });
        // Cards are named one by one where rarity matters too; people are named once each, however
        // many cards they have. For other kinds neither list is set here.
        if (Players == CupPlayers.CardsOfTheDay)
            section.conditionPlayerIdList = [.. CardsOf(world, day).Select(card => card.Id)];
        else if (Players == CupPlayers.PeopleOfTheDay)
            section.conditionPlayerKnowledgeIdList = [.. CardsOf(world, day).Select(card => card.Person.Id).Distinct()];
    }
}
