/*
 * Lists order cards in rows of three and hands each icon the ids in their shown order, so the
 * detail dialog pages in that order too. OnStart sets up the rows and subscriptions first and
 * restores the saved sorting last, because that leads through OnSortChange to the first Reload.
 * Reload takes the ids from GetSortedList, then updates the empty text, the rows and the hint.
 * Outside the shop, sorted lists are cached until Said.list changes.
 */
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Shop;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>Order cards, three in a row: those of the team, or those on sale.</summary>
public sealed partial class UIDialogOrderList : UIDialog<UIDialogOrderList, UIDialogOrderList.Argument>
{
    public enum eSortState { Default = -1, OrderGainDateTime, OrderName }

    /// <summary>
    /// The values are the indexes of nonOrderTextToggle, so their order must match its states.
    /// </summary>
    enum eNonOrderText { None, Shop, Team, Complete }

    public sealed class Argument : UIArgument
    {
        public OrderIcon.eMode mode = OrderIcon.eMode.FromMaster;
        public ReactiveCollection<int> list = [];
    }

    public CompositeToggleGroup toggleSort = null!;
    /// <summary>The shop keeps its own order.</summary>
    public CompositeToggle partsToggle = null!;
    public CompositeToggle nonOrderTextToggle = null!;

    RecyclingScrollerController m_List = null!;
    CellViewOrderCard m_Row = null!;
    /// <summary>Where more of them come from; stands in the room that a short list leaves.</summary>
    SceneObject m_Hint = null!;

    readonly Dictionary<eSortState, List<int>> _sortedIdDictionary = [];
    List<int> _ids = [];
    eSortState _sortState;

    bool IsShop => Said.mode == OrderIcon.eMode.Shop;

    public void OnSortChange(int sort)
    {
        _sortState = (eSortState)sort;
        Preferences.SetInt(KivPrefsConstants.OrderListSorting, sort);
        Reload();
    }

    protected override void OnStart()
    {
        m_List.SetRows(m_Row, () => RowCount, (row, index) => row.SetId(_ids, index, Said.mode));
        Said.list.ObserveAnyChanged().Subscribe(_ =>
        {
            // The cached orders come from the old ids and must go before Reload asks for them.
            _sortedIdDictionary.Clear();
            Reload();
        }).AddTo(this);
        if (!IsShop)
        {
            // Each series adds to what a card has won.
            GameRecordDataModel.FormationResultList.ObserveAnyChanged().Subscribe(_ => ShowRecords()).AddTo(this);
            new RecordAllRequestPacket().Request();
        }
        partsToggle.indexValue = IsShop ? 1 : 0;
        // It answers with OnSortChange.
        toggleSort.indexValue = Math.Clamp(Preferences.GetInt(KivPrefsConstants.OrderListSorting, 0), 0, toggleSort.length - 1);
    }

    void ShowRecords()
    {
        // Only rows on screen need this; others read the records when SetId fills them.
        foreach (var icon in m_List.ShownCells.Cast<CellViewOrderCard>().SelectMany(row => row.activePresenters))
            icon.DataSet();
    }

    /// <summary>
    /// Rounds up: 7 cards give (7 + 2) / 3 = 3 rows, and none give 0.
    /// </summary>
    int RowCount => (_ids.Count + CellViewOrderCard.COLUMN_NUMBER - 1) / CellViewOrderCard.COLUMN_NUMBER;

    void Reload()
    {
        _ids = GetSortedList(_sortState);
        nonOrderTextToggle.indexValue = (int)(_ids.Count > 0 ? eNonOrderText.None : !IsShop ? eNonOrderText.Team
            : TeamDataModel.TeamFormationDictionary.Count < MasterDataModel.FormationDictionary.Count ? eNonOrderText.Shop
            : eNonOrderText.Complete);
        m_List.ReloadData();
        m_Hint.SetActive(!IsShop && RowCount * m_Row.Rect.Height + m_Hint.Rect.Height < m_List.Rect.Height);
    }

    List<int> GetSortedList(eSortState sort)
    {
        if (IsShop)
            return [.. Said.list];
        if (!_sortedIdDictionary.TryGetValue(sort, out var sorted))
            _sortedIdDictionary.Add(sort, sorted = [.. Sorted(Said.list, sort, Said.mode.HasFlag(OrderIcon.eMode.FromTeam))]);
        // This is the cached list itself, shared with the icons and the detail dialog, so nobody
        // may change it in place.
        return sorted;
    }

    /// <summary>
    /// Sorting by gain puts the newest first and cards without a team entry last, as null ranks
    /// lowest. Without FromTeam it falls back to ascending ids.
    /// </summary>
    public static IEnumerable<int> Sorted(IEnumerable<int> ids, eSortState sort, bool isFromTeam) => sort switch
    {
        eSortState.OrderName => ids.OrderBy(id => OrderCardName.SortKey(NameOf(id)), StringComparer.Ordinal)
            .ThenBy(NameOf, StringComparer.Ordinal),
        eSortState.OrderGainDateTime when isFromTeam => ids.OrderByDescending(id =>
             TeamDataModel.TeamFormationDictionary.GetValueOrDefault(id)?.Value.GainDateTime),
        _ => ids.Order(),
    };

    static string NameOf(int id) => MasterDataModelUtility.GetFormationMasterById(id).FormationName;
}

/// <summary>A row of the list.</summary>
public sealed class CellViewOrderCard : RecyclingCell
{
    public const int COLUMN_NUMBER = 3;

    public List<OrderIcon> activePresenters = [];

    public void SetId(List<int> formationIdList, int row, OrderIcon.eMode mode)
    {
        for (var i = 0; i < activePresenters.Count; i++)
        {
            // With 7 cards, row 2 starts at index 6: its first icon is shown, and those for 7 and
            // 8 are hidden.
            var at = row * COLUMN_NUMBER + i;
            activePresenters[i].Owner.SetActive(at < formationIdList.Count);
            if (at < formationIdList.Count)
                activePresenters[i].SetId(formationIdList[at], mode, formationIdList);
        }
    }
}
