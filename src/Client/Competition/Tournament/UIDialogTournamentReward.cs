using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>What every place of a tournament brings.</summary>
public sealed class UIDialogTournamentReward : UIDialog<UIDialogTournamentReward, UIDialogTournamentReward.Argument>
{
    public sealed class Argument : UIArgument
    {
        /// <summary>Without one it is the section that the server was last asked about.</summary>
        public EcSectionInfoResponseEntity? SectionInfoEntity;
    }

    Text m_Title = null!;
    WebBanner m_Banner = null!;
    TournamentRewardItem m_Band = null!;
    SceneObject m_None = null!;

    protected override void OnStart()
    {
        var section = Said.SectionInfoEntity ?? TournamentDataModel.EcSectionInfo.Value ?? new();
        m_Title.Content = $"{section.Name} 報酬";
        m_Banner.Show(section.PanelImageUrl);
        var bands = section.RewardList;
        m_None.SetActive(bands.Count == 0);
        var top = bands.MinBy(band => band.StartRanking);
        foreach (var band in bands)
        {
            var item = m_Band.Clone(m_Band.Owner.Parent);
            item.Owner.SetActive(true);
            item.SetData(band, band == top);
        }
    }
}

/// <summary>The rewards for a range of places; the club competition shows them, too.</summary>
public sealed class TournamentRewardItem : Component
{
    Text m_Rank = null!;
    /// <summary>On for the best places.</summary>
    CompositeToggle m_Top = null!;
    TournamentRewardRows m_Rewards = null!;

    /// <summary>A range without an end goes on to the last place.</summary>
    public static string RankText(RankingBandResponseEntity band, bool isTop)
    {
        var (from, to) = (band.StartRanking, band.EndRanking);
        if (from > to && to > 0)
        {
            Debug.LogError("想定外のランク値が渡された");
            return "";
        }
        return to <= 0 ? $"{Number(from)}位〜" : from == to ? $"{Number(from)}位" : $"{Number(from)}位〜{Number(to)}位";

        string Number(int place) => isTop ? $"<size=42>{place}</size>" : $"{place}";
    }

    public void SetData(RankingBandResponseEntity band, bool isTop)
    {
        m_Rank.Content = RankText(band, isTop);
        m_Top.booleanValue = isTop;
        m_Rewards.SetRewards(band.RewardList ?? []);
    }
}

/// <summary>Rewards below each other, or a row that says that there are none.</summary>
public sealed class TournamentRewardRows : Component
{
    RewardItemDescription m_Reward = null!;

    public void SetRewards(IEnumerable<RewardResponseEntity> rewards)
    {
        foreach (var reward in rewards.Cast<RewardResponseEntity?>().DefaultIfEmpty(null))
        {
            var row = m_Reward.Clone(Owner);
            row.Owner.SetActive(true);
            row.SetData(reward, reward is null ? RewardItem.eViewType.None : RewardItem.eViewType.Default, reward is not null, false);
            // A currency explains itself.
            row.SetDescription(reward is { RewardKindCode: eRewardKindCode.GOLD or eRewardKindCode.CRYSTAL } ? null : reward);
        }
    }
}
