/*
 * Measures AutoLineup.Propose against a simple search by hand. For each of 20 seeds, a drawn
 * roster is improved by exchanging cards, and the proposal for the same order card must rate at
 * least as high. Fit is the common measure for both.
 */
using Kiv.LocalServer.Matches;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Tests;

public class AutoLineupTests
{
    /// <summary>
    /// One world serves all seeds; only teams and decks are made anew.
    /// </summary>
    static readonly GameWorld World = new(GameWorld.DefaultSeed);

    [Fact]
    public void A_proposal_never_fits_less_than_what_the_owner_has_found_by_exchanging_cards()
    {
        for (var seed = 1; seed <= 20; seed++)
        {
            var order = World.OrderCards[seed % World.OrderCards.Length];
            var team = new Team();
            foreach (var card in RivalLineups.DrawLineup(World, seed, [.3, .3, .2, .2, 0], new Dice((ulong)seed), order.Id).Cards)
                team.Roster.Add(new() { Id = team.NewCardId(), CardId = card.CardId });
            var deck = new Deck { OrderCardId = order.Id, Slots = [.. team.Roster.Select(card => card.Id)] };
            // Fielders and pitchers are exchanged only among themselves, since the two groups are
            // rated by different aptitudes.
            Improve(deck.Slots, 0, Lineup.Starters);
            Improve(deck.Slots, Lineup.Starters, Lineup.Size);
            Assert.InRange(Fit(AutoLineup.Propose(World, team, order.Id, deck).Slots), Fit(deck.Slots), int.MaxValue);

            // Who can't play where he stands is worth no gain anywhere else.
            int Fit(long[] slots) => Enumerable.Range(0, Lineup.Size).Except(Enumerable.Range(Lineup.Bench, Lineup.Starters - Lineup.Bench))
                .Sum(slot =>
                {
                    var card = World.Card(team.Roster.First(card => card.Id == slots[slot]).CardId);
                    var aptitude = slot < Lineup.Bench ? card.Positions[(int)order.Positions[slot]]
                        : card.PitchingRoles[(int)Lineup.PitchingRole(slot)];
                    // The deduction outweighs ordinary gains: a BEGINNER rated 50 counts as -9950.
                    return OrderFit.Rate(order, card, 0, slot) - (aptitude == eParameterMatchCode.BEGINNER ? 10_000 : 0);
                });

            void Improve(long[] slots, int from, int to)
            {
                for (var i = from; i < to; i++)
                    for (var j = from; j < i; j++)
                    {
                        var before = Fit(slots);
                        (slots[i], slots[j]) = (slots[j], slots[i]);
                        // An exchange is undone only if the fit drops; one that changes nothing
                        // stays.
                        if (Fit(slots) < before)
                            (slots[i], slots[j]) = (slots[j], slots[i]);
                    }
            }
        }
    }
}
