/*
 * Shows the player cards that pass the album filter, in one of four orders, and marks those the
 * team has had. OnStart, the sort button and the filter dialog all go through ApplyFilter, which
 * sorts, arranges, updates the counters and reloads the grid. It also writes
 * PlayerResultList_Filter, the shared list that a tapped cell uses to find its index for the
 * detail dialog. The grid then reads _ids and _owned for each cell, so both must be ready before
 * ReloadData.
 */
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Competition;

/// <summary>Every player card there is, and which of them the team has ever had.</summary>
public sealed class GameRecordPlayerAlbum : GridController
{
    /// <summary>
    /// The numbers matter: they are saved in the preferences and select the state of m_SortText.
    /// OnStart also relies on Rarity being the last, so a new order must go behind it and take its
    /// place in that clamp.
    /// </summary>
    public enum eSortState { PlayerId, Positions, CardName, Rarity }

    const int Columns = 4;

    GameRecordPlayerIcon m_Cell = null!;
    Text m_Owned = null!;
    /// <summary>Its states are the orders.</summary>
    CompositeToggle m_SortText = null!;
    SceneObject m_Nobody = null!;

    /// <summary>
    /// The grid's order: a cell's index is its position here.
    /// </summary>
    List<int> _ids = [];
    HashSet<int> _owned = [];
    GridRowView? _row;
    eSortState _order;

    public void SortChange()
    {
        // Steps to the next order and wraps at the end: Rarity is 3, and (3 + 1) % 4 gives 0,
        // PlayerId.
        _order = (eSortState)(((int)_order + 1) % Enum.GetValues<eSortState>().Length);
        Preferences.SetInt(KivPrefsConstants.AlbumPlayerListSorting, (int)_order);
        ApplyFilter();
    }

    public void OnClickFilterButton() =>
        UIDialogPlayerFilter.Open(new() { filterTarget = UIDialogPlayerFilter.eFilterTarget.Album, onApplyCallback = _ => ApplyFilter() });

    /// <summary>
    /// Cards that are still to come: in their place when sorted by number, else at the end, and never among what was looked for.
    /// </summary>
    public static List<int> Arrange(
        IReadOnlyCollection<PlayerResponseEntity> sorted, eSortState order, bool isFiltered, Func<PlayerResponseEntity, bool> isOpen) =>
        isFiltered ? [.. sorted.Where(isOpen).Select(card => card.PlayerId)]
        : order == eSortState.PlayerId ? [.. sorted.Select(card => card.PlayerId)]
        : [.. sorted.OrderBy(card => !isOpen(card)).Select(card => card.PlayerId)];

    /// <summary>By what the order names, then by name.</summary>
    public static IEnumerable<PlayerResponseEntity> Sort(IEnumerable<PlayerResponseEntity> cards, eSortState order) => cards
        .OrderBy(card => order switch
        {
            eSortState.PlayerId => card.PlayerId,
            eSortState.Positions => (int)card.FieldCode,
            eSortState.Rarity => -(int)card.CardRarityCode,
            _ => 0,
        })
        .ThenBy(card => card.FamilyNameRuby + card.FirstNameRuby, StringComparer.Ordinal)
        .ThenBy(card => card.PlayerKnowledgeId).ThenBy(card => card.PlayerId);

    protected override void OnStart()
    {
        // A saved number outside the range is pulled back to the nearest order, so 7 becomes
        // Rarity.
        _order = (eSortState)Math.Clamp(Preferences.GetInt(KivPrefsConstants.AlbumPlayerListSorting), 0, (int)eSortState.Rarity);
        // Fills _ids and _owned, which the search below needs. If the first owned card is at index
        // 9, 9 / 4 gives 2 and the list starts two rows down; at index 0, or with no owned card,
        // it stays at the top.
        ApplyFilter();
        // The first cards of a long album may all be missing.
        if (_ids.FindIndex(_owned.Contains) is > 0 and var first)
            RecyclingScroller.ScrollPosition = first / Columns * (GetRowViewTemplate().Height + RecyclingScroller.Spacing);
    }

    void ApplyFilter()
    {
        // Read once, so that Arrange and the list for the detail dialog agree on which cards are
        // open.
        var now = ApiTimeUtil.Now;
        _owned = [.. GameRecordDataModel.PlayerResultList.Select(result => result.PlayerId)];
        var filter = PlayerFilterDataModel.AlbumFilterSetting;
        var passing = MasterDataModel.PlayerDictionary.Values
            .Where(card => filter.CanPassFilter(card.PlayerId, card.SkillList.ConvertAll(skill => skill.SkillId)));
        // Sort has to come before Arrange, whose OrderBy is stable and only moves closed cards
        // back. Sorted by name as A, B, C with B still closed, the result is A, C, B.
        _ids = Arrange([.. Sort(passing, _order)], _order, filter.IsFilter(), IsOpen);
        // The card's detail pages through these.
        var records = GameRecordDataModel.PlayerResultList.ToDictionary(result => result.PlayerId);
        // Cards that are not open are left out, and an open card without a record gets a new one
        // with just its id. So each open card on show has an index here.
        GameRecordDataModel.PlayerResultList_Filter.Set(
            [.. _ids.Where(id => IsOpen(MasterDataModel.PlayerDictionary[id]))
                .Select(id => records.GetValueOrDefault(id) ?? new() { playerId = id })]);
        m_SortText.indexValue = (int)_order;
        // Both numbers count only the cards on show, so a filter changes the total as well.
        m_Owned.Content = $"所持 <color=#FFD940>{_ids.Count(_owned.Contains)}</color>/{_ids.Count}";
        m_Nobody.SetActive(_ids.Count == 0);
        ReloadData();

        // An owned card counts as open even before its OpenDateTime.
        bool IsOpen(PlayerResponseEntity card) => _owned.Contains(card.PlayerId) || card.OpenDateTime <= now;
    }

    protected override int GetDataCount() => _ids.Count;
    protected override GridRowView GetRowViewTemplate() => _row ??= CreateRowTemplate(Columns, m_Cell, 14);
    protected override void OnReloadRowViewAction(GridRowView rowView, int rowIndex) { }

    protected override void OnReloadCellViewAction(GridCellView cellView, int cellIndex)
    {
        // Here the last argument goes by the date alone; SetData checks ownership first, so an
        // owned card is unaffected.
        var master = MasterDataModel.PlayerDictionary[_ids[cellIndex]];
        ((GameRecordPlayerIcon)cellView).SetData(master, _owned.Contains(master.PlayerId), master.OpenDateTime <= ApiTimeUtil.Now);
    }
}

/// <summary>A card of the album.</summary>
public sealed class GameRecordPlayerIcon : GridCellView
{
    enum Look { Owned, NeverOwned, ToCome }

    public PlayerIconPresenter playerIcon = null!;
    AtlasImage m_Field = null!;
    Text m_Id = null!;
    CompositeToggle m_Look = null!;

    PlayerResponseEntity _master = null!;
    Look _look;

    public void SetData(PlayerResponseEntity master, bool hasCard, bool isOpen)
    {
        _master = master;
        // Ownership is tested before the date, so a card that the team has had never appears as
        // still to come.
        _look = hasCard ? Look.Owned : isOpen ? Look.NeverOwned : Look.ToCome;
        m_Id.Content = $"{master.PlayerId}";
        m_Look.indexValue = (int)_look;
        // Only owned cards get an icon and a field sprite; for the others a recycled cell changes
        // just its number and look.
        if (!hasCard)
            return;
        playerIcon.SetDisplayData(master, true, null, false, false, false);
        m_Field.spriteName = ConvertFromDefine.GetFieldSpriteName(master.FieldCode) ?? "";
    }

    public void OnClickCallback()
    {
        // Stops here because a card still to come has no entry in PlayerResultList_Filter, and
        // FindIndex below would give -1.
        if (_look == Look.ToCome)
        {
            UIToast.instance.ShowToast("近日公開予定です");
            return;
        }
        UIDialogPlayerDetail.Open(new()
        {
            playerMasterId = _master.PlayerId, parts = UIDialogPlayerDetail.eParts.ForAlbum, IsFlickable = true,
            curPlayerIndex = GameRecordDataModel.PlayerResultList_Filter.FindIndex(result => result.PlayerId == _master.PlayerId),
        });
    }
}
