/*
 * Gives the rest of the client its view of the stock: lookup without empty places, skill counts,
 * training costs and sorting. The data comes from the team's stock dictionary and the master
 * tables, and nothing is stored or changed here. TrainingItem is the base for the costs, and Sort
 * joins each card with its master to order them.
 */
using System.Globalization;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>The cards in reserve, as lists of them see them.</summary>
public static class StockCards
{
    /// <summary>
    /// The numbers matter: StockGrid saves them in the preferences, uses them as indexes of its
    /// names and takes Skill as the last one.
    /// </summary>
    public enum eSortState { Rarity, Position, CardName, StockDateTime, Skill }

    /// <summary>
    /// The invariant culture keeps the order of names the same whatever the language of the device.
    /// </summary>
    static readonly StringComparer Reading = StringComparer.Create(CultureInfo.InvariantCulture, CompareOptions.None);

    /// <summary>Without the empty places.</summary>
    public static IEnumerable<TeamStockPlayerResponseEntity> All =>
        TeamDataModel.TeamStockPlayerDictionary.Values.Select(card => card.Value).Where(card => card.PlayerId != -1);

    public static int TrainingCount => All.Count(card => card.StockStatusCode.IsTraining());

    /// <summary>
    /// Null stands both for an unknown id and for an empty place, whose PlayerId is -1.
    /// </summary>
    public static TeamStockPlayerResponseEntity? Find(long uniquePlayerId) =>
        TeamDataModel.TeamStockPlayerDictionary.TryGetValue(uniquePlayerId, out var card) && card.Value.PlayerId != -1 ? card.Value : null;

    /// <summary>
    /// A skill that is in the list twice counts twice.
    /// </summary>
    public static int SkillCount(this TeamStockPlayerResponseEntity card, eSkillRarityCode rarity) =>
        card.SkillIdList.Count(id => MasterDataModelUtility.GetSkillMasterById(id).SkillRarityCode == rarity);

    /// <summary>What training and release of this card cost and bring. Zeros when the table has no such card.</summary>
    public static TrainingItemResponseEntity TrainingItem(this TeamStockPlayerResponseEntity card)
    {
        var table = MasterDataModel.GameDesign.TrainingGameDesign;
        var rows = MasterDataModelUtility.GetPlayerMasterById(card.PlayerId).CardRarityCode switch
        {
            eCardRarityCode.NORMAL => table.NTrainingItemList,
            eCardRarityCode.RARE => table.RTrainingItemList,
            eCardRarityCode.SUPER_RARE => table.SrTrainingItemList,
            eCardRarityCode.ULTRA_RARE => table.UrTrainingItemList,
            eCardRarityCode.LP => table.LpTrainingItemList,
            _ => [],
        };
        var (rare, normal) = (card.SkillCount(eSkillRarityCode.RARE), card.SkillCount(eSkillRarityCode.NORMAL));
        // Both counts must match exactly: a card with 1 rare and 2 normal skills needs the row
        // with Rare 1 and Normal 2. Skills of another rarity are not counted. A card rarity not
        // listed above has no rows and so ends with the empty item.
        return rows.Find(row => row.Rare == rare && row.Normal == normal) ?? new();
    }

    /// <summary>Of the training that the card is in, or could begin.</summary>
    public static int TrainingCost(this TeamStockPlayerResponseEntity card) => card.StockStatusCode switch
    {
        eStockStatusCode.ON_TRAINING_WAKEUP => card.TrainingItem().WakeupCost,
        eStockStatusCode.ON_TRAINING_STRENGTHEN => card.TrainingItem().StrengthenCost,
        _ => card.TrainingItem().SuffleCost,
    };

    /// <summary>
    /// Returns a new list and leaves the given cards as they are. Cards equal in every key keep
    /// their incoming order, since LINQ sorts stably.
    /// </summary>
    public static List<TeamStockPlayerResponseEntity> Sort(IEnumerable<TeamStockPlayerResponseEntity> cards, eSortState order)
    {
        // The master is looked up here once per card, so that the sort keys below need not do it
        // again.
        var rows = cards.Select(card => (Card: card, Master: MasterDataModelUtility.GetPlayerMasterById(card.PlayerId)));
        // ByReading can only add to an existing order, so sorting by name starts with a constant
        // key that changes nothing. By skill, the number of rare ones comes before the total: 2
        // rare of 2 stand ahead of 1 rare of 5.
        return [.. (order switch
        {
            eSortState.Rarity => ByReading(rows.OrderByDescending(row => row.Master.CardRarityCode))
                .ThenByDescending(row => row.Card.StockDateTime),
            eSortState.Position => ByReading(rows.OrderBy(row => row.Master.FieldCode)),
            eSortState.CardName => ByReading(rows.OrderBy(_ => 0)).ThenByDescending(row => row.Card.StockDateTime),
            eSortState.StockDateTime => rows.OrderByDescending(row => row.Card.StockDateTime),
            _ => rows.OrderByDescending(row => row.Card.SkillCount(eSkillRarityCode.RARE))
                .ThenByDescending(row => row.Card.SkillIdList.Count)
                .ThenByDescending(row => row.Master.CardRarityCode).ThenBy(row => row.Master.PlayerId)
                    .ThenByDescending(row => row.Card.StockDateTime),
        }).Select(row => row.Card)];
    }

    /// <summary>Cards of one person stand together.</summary>
    static IOrderedEnumerable<(TeamStockPlayerResponseEntity Card, PlayerResponseEntity Master)> ByReading(
        IOrderedEnumerable<(TeamStockPlayerResponseEntity Card, PlayerResponseEntity Master)> rows) =>
        rows.ThenBy(row => row.Master.FamilyNameRuby + row.Master.FirstNameRuby, Reading)
            .ThenBy(row => row.Master.PlayerKnowledgeId).ThenBy(row => row.Master.PlayerId);
}
