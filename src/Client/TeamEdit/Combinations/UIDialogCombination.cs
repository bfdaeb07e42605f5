/*
 * Shows which combinations a given lineup sets off, as a numbered list with the players behind
 * each. OnStart asks CombinationManager for them and makes one UICombinationItem per combination;
 * the item clones a CombinationMember for each player who takes part, and that view fills in his
 * icon and place. The lineup is handed down all the way, because a combination's own player list
 * doesn't tell where anybody stands.
 */
using System.Numerics;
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

    public UICombinationItem combinationItem = null!;
    public Text m_CountText = null!;
    public SceneObject m_Nothing = null!;
    SceneObject m_Hint = null!;
    ScrollView m_List = null!;

    protected override void OnStart()
    {
        // Without a lineup the list is empty, so no item is set up and the later use of
        // Said.lineup! isn't reached.
        var combinations = Said.lineup is { } lineup ? CombinationManager.GetCombinationData(lineup) : [];
        m_CountText.Content = $"{combinations.Count}";
        m_Nothing.SetActive(combinations.Count == 0);
        new Copies<UICombinationItem>(combinationItem).Show(combinations,
            (item, combination) => item.Setup(combination, combinations.IndexOf(combination) + 1, Said.lineup!));
        // The heights compared next depend on the rows just added, so the layout has to run first.
        Game.Current.Layout.RunNow();
        // The hint shows only if it fits below the rows: 500 and 80 in a viewport of 600 fit, 520
        // and 80 do not.
        m_Hint.SetActive(m_List.Content!.Height + m_Hint.Rect.Height < m_List.Viewport.Height);
    }
}

/// <summary>One combination with its players, in the order of the lineup.</summary>
public sealed class UICombinationItem : Component
{
    /// <summary>Beside so many players there is room to say what they bring about.</summary>
    const int FewPlayers = 4;
    const float PlayerWidth = 92;

    public CombinationDetailPresenter combinationDetailPresenter = null!;
    public Text m_NumberText = null!, m_RarityText = null!, m_EffectText = null!;
    public CombinationMember playerDetailPresenter = null!;

    /// <summary>
    /// Expects a fresh item: the text's offset is added to and players are appended, so neither
    /// starts over on a second call.
    /// </summary>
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
        var count = entity.TeamPlayerList!.Count;
        m_EffectText.Owner.SetActive(count <= FewPlayers);
        m_EffectText.Content = entity.CombinationData.Description;
        // Moves the text's left edge past the players: three of them take 3 * 92 = 276.
        m_EffectText.Rect.OffsetMin += new Vector2(count * PlayerWidth, 0);
        foreach (var member in InOrder(lineup.Members.Where(member => entity.TeamPlayerList.Contains(member.Player))))
        {
            var view = playerDetailPresenter.Clone(playerDetailPresenter.Owner.Parent!);
            view.Owner.SetActive(true);
            view.SetPlayerData(member);
        }
        // The template is hidden only after it has been cloned; the clones were switched on one by
        // one.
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

    /// <summary>
    /// The order of the cases matters: pitchers have no position either, so they must be caught
    /// before the bench. For the rest the code counts from 0, so code 3 is shown as 4.
    /// </summary>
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
