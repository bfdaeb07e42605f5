/*
 * Works out which card trains in which slot, and when the first training ends, from the stock
 * cards in TeamStockPlayerDictionary. FillTrainingSlots does this from scratch whenever
 * OverWriteTeamStockPlayerDataList replaces the stock. It writes into slot properties that are
 * created once, so screens and countdowns can hold on to them. The countdowns read their end date
 * through a function and so follow each new card.
 */
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>The two places in which cards train.</summary>
public static partial class TeamDataModel
{
    /// <summary>
    /// Later than a real end date, so the first training compared against it wins. While no card
    /// trains, the countdown date stays at this value.
    /// </summary>
    static readonly DateTime NoTrainingEnd = new(2999, 1, 1);

    /// <summary>The card in each slot, or a placeholder.</summary>
    public static List<ReactiveProperty<TeamStockPlayerResponseEntity>> TrainingTeamPlayerList { get; } =
        [.. Enumerable.Range(0, KivUtilityConstants.TrainingPlayerCount)
            .Select(slot => new ReactiveProperty<TeamStockPlayerResponseEntity>(Placeholder(slot, eStockStatusCode.EMPTY)))];

    /// <summary>
    /// Must stand below TrainingTeamPlayerList: static initializers run in textual order, and this
    /// one walks that list.
    /// </summary>
    public static List<ReadOnlyReactiveProperty<TimeSpan>> trainingCountdownList { get; } =
        [.. TrainingTeamPlayerList.Select(slot => Store.Countdown(() => slot.Value.TrainingEndDateTime))];

    /// <summary>Some training has finished. It tells of every new stock list, changed or not.</summary>
    public static ReactiveProperty<bool> TrainingEndIcon { get; } = new(false);

    /// <summary>When the first of the trainings ends.</summary>
    public static DateTime uiLeagueTrainingCountDownDateTime { get; private set; } = NoTrainingEnd;
    public static ReadOnlyReactiveProperty<TimeSpan> uiLeagueTrainingCountdown { get; } =
        Store.Countdown(() => uiLeagueTrainingCountDownDateTime);
    public static TeamStockPlayerResponseEntity uiLeagueTrainingCountDownPlayerData { get; private set; } = new();

    static void FillTrainingSlots()
    {
        var training = TeamStockPlayerDictionary.Values
            .Select(card => card.Value)
            .Where(card => card.PlayerId != -1 && card.StockStatusCode is
                eStockStatusCode.ON_TRAINING_SHUFFLE or eStockStatusCode.ON_TRAINING_STRENGTHEN or eStockStatusCode.ON_TRAINING_WAKEUP)
            .ToList();

        uiLeagueTrainingCountDownDateTime = NoTrainingEnd;
        var isFinished = false;
        for (var slot = 0; slot < KivUtilityConstants.TrainingPlayerCount; slot++)
        {
            // Find takes the first match, so of two cards with the same slot id only one shows.
            var card = training.Find(card => card.TrainingSlotId == slot);
            if (card == null)
            {
                TrainingTeamPlayerList[slot].Value = Placeholder(slot, eStockStatusCode.STAY);
                continue;
            }
            // The comparison is strict: with ends at 10:00, 09:00 and 09:00 in slots 0 to 2, slot
            // 1 is kept.
            if (card.TrainingEndDateTime < uiLeagueTrainingCountDownDateTime)
                (uiLeagueTrainingCountDownDateTime, uiLeagueTrainingCountDownPlayerData) = (card.TrainingEndDateTime, card);
            TrainingTeamPlayerList[slot].Value = Copy(card);
            isFinished |= card.TrainingEndDateTime < ApiTimeUtil.Now;
        }
        // Setting the opposite first makes the next assignment a change, even when the result is
        // the same as last time. Watchers may see the wrong value for a moment.
        TrainingEndIcon.Value = !isFinished;
        TrainingEndIcon.Value = isFinished;
    }

    static TeamStockPlayerResponseEntity Placeholder(int slot, eStockStatusCode status)
    {
        var empty = new TeamStockPlayerResponseEntity();
        // The end date of 1900 never counts as a finished training, because FillTrainingSlots
        // moves on to the next slot before it compares dates.
        empty.SetTrainingData(status, -1, -1, [], [], ApiTimeUtil.Now, 0, false, [], new DateTime(1900, 1, 1), slot, false);
        return empty;
    }

    static TeamStockPlayerResponseEntity Copy(TeamStockPlayerResponseEntity card)
    {
        var copy = new TeamStockPlayerResponseEntity();
        copy.SetTrainingData(
            card.StockStatusCode, card.PlayerId, card.UniquePlayerId, card.SkillIdList, card.CombinationIdList, card.StockDateTime,
            card.TradeSequenceId, card.IsDisableTrading, card.SkillIdOldList,
            card.TrainingEndDateTime, card.TrainingSlotId, card.IsProtection);
        return copy;
    }
}
