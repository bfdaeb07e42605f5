/*
 * Shows position, label colour and name for each batter, and can be shown or hidden.
 * BattingDataSet writes only the places found in the given slots, so other rows keep their
 * content.
 */
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>The nine batters in their order.</summary>
public sealed class BattingOrderPanel : Component
{
    public List<Text> battingPlayerNameList = [], m_PositionList = [];
    public List<CompositeToggle> battingPlayerPositionList = [];

    public UIAnimation battingAnim = null!;

    public bool IsShown { get; private set; }

    public void Show(bool isShown)
    {
        IsShown = isShown;
        // Activated before the animation is called, and on hiding deactivated only after it.
        if (isShown)
            Owner.SetActive(true);
        battingAnim.SetVisible(isShown, !Owner.ActiveInHierarchy);
        if (!isShown)
            Owner.SetActive(false);
    }

    public void Close() => Show(false);

    public void BattingDataSet(List<Slot> slots, Dictionary<long, LineupCard> cards)
    {
        foreach (var slot in slots)
        {
            var order = (int)slot.BattingOrderCode;
            // The code serves as index into the three lists, so slots outside the nine batting
            // places must be skipped first.
            if (slot.BattingOrderCode is < eBattingOrderCode.REGULAR_1ST or > eBattingOrderCode.REGULAR_9TH)
                continue;
            m_PositionList[order].Content = Slot.PositionName(slot.PositionCode);
            battingPlayerPositionList[order].indexValue = slot.LabelImage?.indexValue ?? 0;
            // A slot whose player has no card gets an empty name.
            battingPlayerNameList[order].Content = cards.GetValueOrDefault(slot.UniquePlayerId)?.Master.DisplayName1 ?? "";
        }
    }
}
