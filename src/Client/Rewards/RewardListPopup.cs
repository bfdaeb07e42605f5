using Kiv.Protocol;

namespace Kiv.Client.Rewards;

/// <summary>Lists what was received.</summary>
public sealed class RewardListPopup : Popup
{
    /// <summary>Of the window, without its rows and with as many as it shows at once.</summary>
    const float FrameHeight = 190, LowestHeight = 330, LargestHeight = 720;

    RecyclingScrollerController m_List = null!;
    RewardItem m_Row = null!;

    List<RewardResponseEntity> _rewards = [];

    public void Open(List<RewardResponseEntity> rewards, bool isMailBox)
    {
        _rewards = rewards;
        m_List.SetRows(m_Row, () => _rewards.Count, (row, i) => row.SetData(_rewards[i], RewardItem.eViewType.Default, true, isMailBox));
        Open();
        Owner.Find("Window")!.Rect.Height = Math.Clamp(FrameHeight + rewards.Count * (m_Row.Rect.Height + m_List.Spacing), LowestHeight,
            LargestHeight);
        m_List.ReloadData();
    }
}
