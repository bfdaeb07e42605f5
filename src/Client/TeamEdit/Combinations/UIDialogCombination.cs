using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>The combinations that the lineup brings about, each with its players.</summary>
public sealed class UIDialogCombination : UIDialog<UIDialogCombination, UIDialogCombination.Argument>
{
    public sealed class Argument : UIArgument
    {
        public Lineup? lineup;
    }

    const float Gap = 12;

    public UICombinationItem combinationItem = null!;
    public Text m_CountText = null!;
    public SceneObject m_Nothing = null!;
    SceneObject m_Hint = null!;

    protected override void OnStart()
    {
        combinationItem.Owner.SetActive(false);
        var combinations = Said.lineup is { } lineup ? CombinationManager.GetCombinationData(lineup) : [];
        m_CountText.Content = $"{combinations.Count}";
        m_Nothing.SetActive(combinations.Count == 0);

        // Small ones stand in pairs.
        var (column, width) = (combinationItem.Owner.Parent!.Rect, combinationItem.Rect.Width);
        float top = 0, waiting = 0;
        for (var i = 0; i < combinations.Count; i++)
        {
            var item = combinationItem.Clone(column.Owner);
            item.Owner.SetActive(true);
            item.Setup(combinations[i], i + 1, Said.lineup!);
            var isSmall = combinations[i].TeamPlayerList!.Count <= UICombinationItem.SmallCount;
            if (!isSmall)
                (top, waiting) = (top + waiting, 0);
            item.Rect.SetSize(new(isSmall ? (width - Gap) / 2 : width, item.Height));
            item.Rect.AnchoredPosition = new(waiting > 0 ? (width + Gap) / 2 : 0, -top);
            if (isSmall && waiting == 0)
                waiting = item.Height + Gap;
            else
            {
                top += Math.Max(waiting, item.Height + Gap);
                waiting = 0;
            }
        }
        column.SetSize(new(column.Width, top + waiting));
        m_Hint.SetActive(column.Height + m_Hint.Rect.Height < ((RectTransform)column.Parent!).Height);
    }
}

/// <summary>One combination with its players, in the order of the lineup.</summary>
public sealed class UICombinationItem : Component
{
    /// <summary>So many players fit into half the width.</summary>
    public const int SmallCount = 3;
    const int Columns = 6;
    const float HeadHeight = 58, RowHeight = 126;

    public CombinationDetailPresenter combinationDetailPresenter = null!;
    public Text m_NumberText = null!, m_RarityText = null!;
    public CombinationMember playerDetailPresenter = null!;

    int _count;

    public float Height => HeadHeight + (_count + Columns - 1) / Columns * RowHeight;

    public void Setup(CombinationEntity entity, int number, Lineup lineup)
    {
        m_NumberText.Content = $"{number}";
        combinationDetailPresenter.SetData(entity.CombinationData);
        m_RarityText.Content = entity.CombinationData!.CombinationRarityCode switch
        {
            eCombinationRarityCode.UNIQUE => "ユニーク",
            eCombinationRarityCode.RARE => "レア",
            _ => "ノーマル",
        };
        _count = entity.TeamPlayerList!.Count;
        foreach (var member in InOrder(lineup.Members.Where(member => entity.TeamPlayerList.Contains(member.Player))))
        {
            var view = playerDetailPresenter.Clone(playerDetailPresenter.Owner.Parent!);
            view.Owner.SetActive(true);
            view.SetPlayerData(member);
        }
        playerDetailPresenter.Owner.SetActive(false);
    }

    /// <summary>Pitchers, then the nine by their positions, then the bench.</summary>
    public static IEnumerable<LineupMember> InOrder(IEnumerable<LineupMember> members) => members
        .OrderBy(member => member.Code >= eBattingOrderCode.STARTER_1 ? 0 : member.Position != ePositionCode.INVALID ? 1 : 2)
        .ThenBy(member => member.Position).ThenBy(member => member.Code);
}

/// <summary>A player with his place in the lineup.</summary>
public sealed class CombinationMember : Component
{
    public PlayerIconPresenter playerIcon = null!;
    public Text m_OrderText = null!, m_PlaceText = null!;

    public void SetPlayerData(LineupMember member)
    {
        playerIcon.SetDisplayData(member.Master, true, member.Player, false, false, false);
        playerIcon.SetCondition((eCondCode)member.Player.Cond);
        (m_OrderText.Content, m_PlaceText.Content) = member switch
        {
            { Code: >= eBattingOrderCode.STARTER_1 } => ("投", Slot.PitcherName(member.Code)),
            { Position: ePositionCode.INVALID } => ("控", "ベンチ"),
            _ => ($"{(int)member.Code + 1}", Slot.PositionName(member.Position)),
        };
    }
}
