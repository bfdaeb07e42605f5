/*
 * Shows a list of received rewards in a recycling scroller, one row per reward.
 */
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>Lists what was received.</summary>
public sealed class RewardListPopup : Popup
{
    RecyclingScrollerController m_List = null!;
    RewardItem m_Row = null!;

    List<RewardResponseEntity> _rewards = [];

    public void Open(List<RewardResponseEntity> rewards, bool isMailBox)
    {
        _rewards = rewards;
        // Both delegates read the field, so they follow the list given to the latest Open.
        m_List.SetRows(m_Row, () => _rewards.Count, (row, i) => row.SetData(_rewards[i], RewardItem.eViewType.Default, false, isMailBox));
        Open();
        m_List.ReloadData();
    }
}
