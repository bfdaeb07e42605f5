/*
 * Fills the reward dialog once, when it starts. One standing, read at the top, feeds the texts for
 * rank, points and distance to the next reward, and also the list of rewards the club would get
 * now. The full reward table below comes from ClanMatchDataModel instead. Nothing is subscribed,
 * so an open dialog keeps the numbers it started with.
 */
using Kiv.Client.Competition;
using Kiv.Client.Rewards;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>What the own club would receive now, what is missing to more, and all rewards.</summary>
public sealed class UIDialogClanMatchReward : UIDialog<UIDialogClanMatchReward, UIArgument>
{
    TournamentRewardItem m_RewardItemTable = null!;
    RewardItem m_RewardItem = null!;
    Text m_CurrentRankText = null!, m_CurrentRewardText = null!, m_NextRewardText = null!, m_RewardTitleText = null!;
    SceneObject m_NotAvailableText = null!;

    protected override void OnStart()
    {
        var standing = ClanMatchDataModelUtility.GetStanding();
        // A rank below 1 shows as "-"; 1234 shows as 1,234.
        m_CurrentRankText.Content = $"現在<size=42>{Number(standing.Ranking >= 1, standing.Ranking)}</size>位";
        // Points of -1 are unknown. A dash also stands where there is neither a current nor a next
        // band.
        m_CurrentRewardText.Content = "<color=#FFFFFF>現在 </color>:UI_icon_point: "
            + Points(standing.Point != -1 && (standing.Current ?? standing.Next) is not null, standing.Point);
        var isOver = ClanMatchDataModelUtility.GetClanMatchCondition() is eClubCompetitionCondition.End or eClubCompetitionCondition.Close;
        m_RewardTitleText.Content = isOver ? "確定報酬" : "暫定報酬";
        // The end of the competition goes before KeepsRank, and the missing points show only when
        // neither holds.
        m_NextRewardText.Content = isOver ? "<color=#FFFFFF>開催期間が終了したため、報酬確定</color>"
            : standing.KeepsRank ? "<color=#FFFFFF>順位を守れれば、上記報酬</color>"
            : $"<color=#FFFFFF>次の報酬まであと </color>:UI_icon_point: "
                + Points(standing.NextPoint != -1 && standing.Next is not null, standing.NextPoint);
        m_NotAvailableText.SetActive(standing.Current is null);
        new Copies<RewardItem>(m_RewardItem).Show(standing.Current?.RewardList ?? [],
            (row, reward) => row.SetData(reward, RewardItem.eViewType.Default, true, false));
        new Copies<TournamentRewardItem>(m_RewardItemTable).Show(ClanMatchDataModel.RewardList, (row, band) => row.SetData(band, false));
    }

    static string Points(bool isKnown, int points) => isKnown ? ClanMatchDataModelUtility.PointText(points) : "-";
    static string Number(bool isKnown, int number) => isKnown ? $"{number:#,0}" : "-";
}
