/*
 * Lists the players that can be won, with one page for each range of requests. OnStart takes the
 * steps from an agent or straight from the argument, gives the scroller its callbacks and shows
 * page 0. ShowPage turns a step into rows through Rows, which also collects the page's players,
 * and reloads the scroller. The scroller then asks GetCellViewSize and GetCellView for each row it
 * needs; both find the template by the row's type.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>Lists the players that an agent, a pack or a reward can give, with their rates: a page for each range of requests.</summary>
public sealed class UIDialogAgentPlayerList : UIDialog<UIDialogAgentPlayerList, UIDialogAgentPlayerList.Argument>
{
    public enum eAgentPlayerCellViewType { Header, RareRate, Precaution, Player }

    public sealed class Argument : UIArgument
    {
        /// <summary>
        /// Wins over the two members below, which are read only if this is null.
        /// </summary>
        public AgentResponseEntity? data;
        // Both for what is no agent.
        public List<AgentStepPlayerResponseEntity> agentStepPlayerList = [];
        public eAgentTypeCode agentTypeCode = eAgentTypeCode.INVALID;
    }

    RecyclingScrollerController m_List = null!;
    public UIAgentPlayerStepButton stepButton = null!;
    public UIAgentPlayerHeaderCellView header = null!;
    public UIAgentPlayerRareRateCellView rareRate = null!;
    public UIAgentPlayerPrecautionCellView precaution = null!;
    public UIAgentPlayerCellView player = null!;

    List<AgentStepPlayerResponseEntity> _agentStepPlayerList = [];
    /// <summary>
    /// Belongs together with the player list below: rows refer to players by index, so both must
    /// come from the same run of Rows.
    /// </summary>
    List<UIAgentPlayerCellViewData> _datas = [];
    /// <summary>Those of the page, to leaf through in the card's detail.</summary>
    List<PlayerResponseEntity> _playerResponseEntityList = [];
    eAgentTypeCode _type;
    bool _isStepListOnly;
    int _currentPageIndex;

    /// <summary>
    /// -1 without any steps, so that even ShowPage(0) returns at once.
    /// </summary>
    int maxPageIndex => _agentStepPlayerList.Count - 1;

    protected override void OnStart()
    {
        _isStepListOnly = Said.data is null;
        (_agentStepPlayerList, _type) = Said.data is { } agent
            ? (agent.AgentStepPlayerList, agent.AgentTypeCode)
            : (Said.agentStepPlayerList, Said.agentTypeCode);

        (m_List.AllCountReturnSmallParamFunc, m_List.ViewSizeReturnFunc) =
            (() => _datas.Count, (_, index) => GetCellViewSize(_datas[index]));
        // All callbacks must be in place before ShowPage(0), which ends in ReloadData.
        m_List.CellViewReturnSmallParamFunc = GetCellView;
        (stepButton.PreEvent, stepButton.NextEvent) = (() => ShowPage(_currentPageIndex - 1), () => ShowPage(_currentPageIndex + 1));
        stepButton.Owner.SetActive(maxPageIndex > 0);
        ShowPage(0);
    }

    void ShowPage(int page)
    {
        // The buttons ask for the page before or after without checking, so the ends are caught
        // here.
        if (page < 0 || page > maxPageIndex)
            return;
        _currentPageIndex = page;
        var step = _agentStepPlayerList[page];
        stepButton.Setup(step.MinStep, step.MaxStep);
        // A new list instead of a cleared one: cells and an open detail may still hold the old
        // page's. It must be empty before Rows runs, as the indices count from its length.
        _playerResponseEntityList = [];
        // Runs the lazy Rows to its end exactly once; a second run would add the page's players
        // again.
        _datas = [.. Rows(step)];
        m_List.ReloadData();
    }

    // ---- rows

    IEnumerable<UIAgentPlayerCellViewData> Rows(AgentStepPlayerResponseEntity step)
    {
        yield return new(eAgentPlayerCellViewType.Header);
        // The rates of all slots come before any player. A slot with 5 for SUPER_RARE, 95 for RARE
        // and 0 elsewhere gives two rows, and only the first names the slot.
        foreach (var row in step.AgentSlotList.SelectMany(RateRows))
            yield return row;
        if (step.Precaution != "")
            yield return new(eAgentPlayerCellViewType.Precaution) { Precaution = step.Precaution };
        foreach (var slot in step.AgentSlotList)
        {
            // Slots 1 and 2 read "1,2枚目" for a pack or a plain step list, and "1,2枠" for a scout.
            yield return new(eAgentPlayerCellViewType.Header) { SlotText = SlotText(slot) };
            foreach (var rate in slot.PlayerRateList)
            {
                // The index is taken before the player is added and runs on across slots: after a
                // slot of three players, the next slot begins at 3.
                yield return new(eAgentPlayerCellViewType.Player) { Entity = rate, Rate = rate.Rate,
                    curPlayerIndex = _playerResponseEntityList.Count };
                _playerResponseEntityList.Add(MasterDataModelUtility.GetPlayerMasterById(rate.PlayerId));
            }
        }
    }

    /// <summary>The best rank first; what a slot never gives is left out.</summary>
    IEnumerable<UIAgentPlayerCellViewData> RateRows(AgentSlotResponseEntity slot) =>
        new (eCardRarityCode Rarity, float Rate)[]
        {
            (eCardRarityCode.LP, slot.LpRareRate), (eCardRarityCode.ULTRA_RARE, slot.UltraRareRate),
            (eCardRarityCode.SUPER_RARE, slot.SuperRareRate),
            (eCardRarityCode.RARE, slot.RareRate), (eCardRarityCode.NORMAL, slot.NormalRate),
        }
        .Where(rank => rank.Rate > 0)
        .Select((rank, i) => new UIAgentPlayerCellViewData(eAgentPlayerCellViewType.RareRate)
        {
            Rarity = rank.Rarity, Rate = rank.Rate, SlotText = i == 0 ? SlotText(slot) : "",
        });

    /// <summary>Packs hold cards, scouts have slots.</summary>
    string SlotText(AgentSlotResponseEntity slot) =>
        string.Join(",", slot.SlotList) + (_isStepListOnly || _type == eAgentTypeCode.PACK_AGENT ? "枚目" : "枠");

    UIAgentPlayerCellViewBase TemplateOf(UIAgentPlayerCellViewData data) => data.CellViewType switch
    {
        eAgentPlayerCellViewType.Header => header,
        eAgentPlayerCellViewType.RareRate => rareRate,
        eAgentPlayerCellViewType.Precaution => precaution,
        _ => player,
    };

    /// <summary>
    /// Only the precaution depends on its text, so it is measured at the list's width; other rows
    /// are as high as their template.
    /// </summary>
    int GetCellViewSize(UIAgentPlayerCellViewData data) => data.CellViewType == eAgentPlayerCellViewType.Precaution
        ? (int)precaution.HeightFor(data.Precaution, m_List.Rect.Width)
        : (int)TemplateOf(data).Rect.Height;

    UIAgentPlayerCellViewBase GetCellView(int index)
    {
        // Size and cell both go through TemplateOf, so a row gets the height of the kind it shows.
        // Setup follows every time, because a reused cell still holds an earlier row.
        var cell = (UIAgentPlayerCellViewBase)m_List.GetCellView(TemplateOf(_datas[index]));
        cell.Setup(_datas[index], _playerResponseEntityList);
        return cell;
    }
}
