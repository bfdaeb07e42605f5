/*
 * Builds the table of odds that the client shows for an agent or a pack. Steps decides how many
 * tables an agent needs, and Of makes each from the chances of the rarities and the cards behind
 * them. Results are kept for each world and handed out again for the same rates, slots and steps,
 * so callers share one object and must not change it.
 */
using System.Runtime.CompilerServices;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Shop;

/// <summary>Which cards can come out of a draw, and how often. The same rates always give the same record, so it is made once.</summary>
public static class CardRates
{
    /// <summary>
    /// The weak table ties the results to their world: they go when the world is collected, and
    /// don't keep it alive.
    /// </summary>
    static readonly ConditionalWeakTable<GameWorld, Dictionary<(Rates, int, int, int), AgentStepPlayerResponseEntity>> Made = [];

    /// <summary>The first request and those after it, where they differ in price.</summary>
    public static List<AgentStepPlayerResponseEntity> Steps(GameWorld world, Agent agent, int slots) =>
        agent.IsStepped ? [Of(world, agent.Rates, slots, 0, 0), Of(world, agent.Rates, slots, 1)] : [Of(world, agent.Rates, slots)];

    /// <summary>
    /// The range is counted in earlier requests: 0 to 0 is the first one, 1 to -1 all later ones.
    /// The defaults, 0 to -1, cover every request.
    /// </summary>
    public static AgentStepPlayerResponseEntity Of(GameWorld world, Rates rates, int slots, int minStep = 0, int maxStep = -1)
    {
        var known = Made.GetOrCreateValue(world);
        if (known.TryGetValue((rates, slots, minStep, maxStep), out var step))
            return step;
        var chances = rates.Chances(world);
        List<int> Ids(eCardRarityCode rarity) => chances[(int)rarity] > 0 ? [.. rates.Cards(world, rarity).Select(c => c.Id)] : [];
        return known[(rates, slots, minStep, maxStep)] = new AgentStepPlayerResponseEntity
        {
            minStep = minStep, maxStep = maxStep, precaution = "出現率は小数点第4位を四捨五入して表示しています。",
            normalPlayerIdList = Ids(eCardRarityCode.NORMAL), rarePlayerIdList = Ids(eCardRarityCode.RARE),
            superRarePlayerIdList = Ids(eCardRarityCode.SUPER_RARE),
            ultraRarePlayerIdList = Ids(eCardRarityCode.ULTRA_RARE), lpPlayerIdList = Ids(eCardRarityCode.LP),
            agentSlotList =
            [
                new AgentSlotResponseEntity
                {
                    slotList = [.. Enumerable.Range(1, slots)], normalRate = (float)chances[0], rareRate = (float)chances[1],
                    superRareRate = (float)chances[2],
                    ultraRareRate = (float)chances[3], lpRareRate = (float)chances[4],
                    playerRateList = [.. from rarity in Enumerable.Range(0, 5).Reverse() where chances[rarity] > 0
                        let cards = rates.Cards(world, (eCardRarityCode)rarity)
                        from card in cards select new AgentPlayerRateResponseEntity
                        {
                            // Cards of one rarity share its chance evenly: 20 for the rarity and
                            // 40 cards give 0.5 for each.
                            playerId = card.Id, rate = (float)(chances[rarity] / cards.Count),
                        }],
                },
            ],
        };
    }
}
