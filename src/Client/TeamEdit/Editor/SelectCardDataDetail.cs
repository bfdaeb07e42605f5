/*
 * Fills the detail panel for one card: summary, icon, season, ability gauges and the marks for how
 * well it suits each place. SelectPlayerDataSet sets everything anew on each call and switches
 * between the fielder's and the pitcher's marks, so the panel can go from one kind of card to the
 * other.
 */
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>All that decides where the touched card belongs: its abilities, positions and places in the order.</summary>
public sealed class SelectCardDataDetail : Component
{
    PlayerSummaryPresenter selectCardPresenter => field ??= GetComponent<PlayerSummaryPresenter>()!;
    public PlayerIconPresenter playerIcon = null!;
    public PlayerGaugeListPresenter gaugeListPresenter = null!;
    public Text battingOrderTitle = null!;
    public List<CompositeToggle> fielderBattingOrderToggleList = [], pitcherBattingOrderToggleList = [];
    /// <summary>Catcher to right fielder.</summary>
    public List<CompositeToggle> positionMatchToggleList = [];
    public SceneObject positionMatchPanel = null!;

    Text m_SeasonText = null!;

    public void SelectPlayerDataSet(LineupCard card)
    {
        var (player, master, _) = card;
        selectCardPresenter.SetPlayerData(master, player, eBattingOrderCode.INVALID, true, false, false, false);
        playerIcon.SetDisplayData(master, true, null, false, false, false);
        playerIcon.SetCondition((eCondCode)player.Cond);
        m_SeasonText.Content = $"{player.Season}シーズン目";
        // The card's season counts from 1, the gauges' from 0: a card in season 3 asks for index
        // 2.
        gaugeListPresenter.Show(master, player.Season - 1);

        battingOrderTitle.Content = card.IsPitcher ? "適性" : "打順適性";
        positionMatchPanel.SetActive(!card.IsPitcher);
        // A mark's index in its list is turned into the code it stands for, here and in the two
        // calls below. The marks must therefore be listed in the order of the enum values.
        Show(fielderBattingOrderToggleList, !card.IsPitcher, i =>
            master.BattingOrderMatchMap.GetValueOrDefault((eBattingOrderCode)i)?.ParameterMatchCode);
        Show(pitcherBattingOrderToggleList, card.IsPitcher, i =>
            master.PitchMatchMap.GetValueOrDefault(eMemberTypeCode.STARTER + i)?.ParameterMatchCode);
        Show(positionMatchToggleList, !card.IsPitcher, i =>
            master.PositionMatchMap.GetValueOrDefault(ePositionCode.C + i)?.ParameterMatchCode);
    }

    /// <summary>What the card says nothing of is no strength.</summary>
    static void Show(List<CompositeToggle> marks, bool isShown, Func<int, eParameterMatchCode?> matchOf)
    {
        for (var i = 0; i < marks.Count; i++)
        {
            marks[i].Owner.SetActive(isShown);
            // A missing match counts as BEGINNER, and a code below zero is raised to 0 so that it
            // is a valid look.
            marks[i].indexValue = Math.Max(0, (int)(matchOf(i) ?? eParameterMatchCode.BEGINNER));
        }
    }
}
