/*
 * Lays a flat run of data out as rows for a RecyclingList. A derived class makes a row template
 * with CreateRowTemplate, returns it from GetRowViewTemplate and gives the data count. ReloadData
 * goes through RecyclingScroller, which makes this the list's source, so that the list can ask
 * here for the number of rows, their length and each row. GetCellView then hands the row's cells
 * to the derived class by data index.
 */
namespace Kiv.Client.UI;

/// <summary>Shows equal cells in rows of several, through the long list beside it. Derived classes know the data.</summary>
[Requires(typeof(RecyclingList))]
public abstract class GridController : Component, IRecyclingSource
{
    RecyclingList? _recyclingScroller;
    SceneObject? _rowTemplateParent;
    readonly List<GridRowView> _rowViewTemplateList = [];

    /// <summary>
    /// Use this and not the field: reading it finds the list and registers the grid. A source that
    /// someone else has set is kept.
    /// </summary>
    public RecyclingList RecyclingScroller
    {
        get
        {
            _recyclingScroller ??= GetComponent<RecyclingList>()!;
            // A list that answers for itself has not been told anything.
            if (_recyclingScroller.Source is null || ReferenceEquals(_recyclingScroller.Source, _recyclingScroller))
                _recyclingScroller.Source = this;
            return _recyclingScroller;
        }
    }

    public virtual void ReloadData(float scrollPositionFactor = 0) => RecyclingScroller.ReloadData(scrollPositionFactor);

    protected abstract int GetDataCount();
    protected abstract GridRowView GetRowViewTemplate();
    protected abstract void OnReloadRowViewAction(GridRowView rowView, int rowIndex);
    protected abstract void OnReloadCellViewAction(GridCellView cellView, int cellIndex);

    /// <summary>
    /// Counts rows, not data, rounded up: 10 items in 4 columns give (10 + 3) / 4 = 3, and no items
    /// give 3 / 4 = 0. The template must have its cells by now, or this divides by zero.
    /// </summary>
    public virtual int GetNumberOfCells(RecyclingList scroller)
    {
        var columns = GetRowViewTemplate().CellViewList.Count;
        return (GetDataCount() + columns - 1) / columns;
    }

    public virtual float GetCellViewSize(RecyclingList scroller, int dataIndex) => GetRowViewTemplate().Height;

    public virtual RecyclingCell? GetCellView(RecyclingList scroller, int rowIndex, int cellIndex)
    {
        var row = (GridRowView)scroller.GetCellView(GetRowViewTemplate());
        row.Owner.Name = $"Row {rowIndex}";
        OnReloadRowViewAction(row, rowIndex);
        for (var i = 0; i < row.CellViewList.Count; i++)
        {
            // With 4 columns, row 2 covers items 8 to 11; of 10 items it shows 8 and 9, and its
            // last two cells are switched off.
            var at = i + rowIndex * row.CellViewList.Count;
            var filled = at < GetDataCount();
            // Set both ways, since a reused row may still have cells switched off from its time as
            // the last row.
            row.CellViewList[i].Owner.SetActive(filled);
            if (filled)
                OnReloadCellViewAction(row.CellViewList[i], at);
        }
        return row;
    }

    /// <summary>A row of so many copies of the cell.</summary>
    protected GridRowView CreateRowTemplate(int column, GridCellView cellPrefab, float spacing)
    {
        // Nothing is looked up here: each call makes another template, so the caller has to keep
        // the result.
        var row = CreateRowInstance(null);
        row.CreateCells(column, cellPrefab, spacing);
        _rowViewTemplateList.Add(row);
        return row;
    }

    /// <summary>The same in a row that has a look of its own; asked for again, the one that was made before.</summary>
    protected GridRowView CreateRowTemplate(int column, GridCellView cellPrefab, GridRowView? rowPrefab)
    {
        // The identifier alone decides: for a known row, another column count or cell prefab has
        // no effect. Two known templates with the same identifier would make SingleOrDefault
        // throw. Without a row prefab, each call makes a new template.
        if (rowPrefab is not null
            && _rowViewTemplateList.SingleOrDefault(known => known.CellIdentifier == rowPrefab.CellIdentifier) is { } there)
            return there;
        var row = CreateRowInstance(rowPrefab);
        row.CreateCells(column, cellPrefab);
        row.Owner.Name = $"RowTemplate {_rowViewTemplateList.Count}";
        _rowViewTemplateList.Add(row);
        return row;
    }

    protected GridRowView CreateRowInstance(GridRowView? rowPrefab)
    {
        _rowTemplateParent ??= new SceneObject("RowTemplateParent", Owner, false);
        if (rowPrefab is null)
            return new SceneObject("Row", _rowTemplateParent).AddComponent<GridRowView>();
        var row = rowPrefab.Clone(_rowTemplateParent);
        row.Owner.SetActive(true);
        return row;
    }
}

/// <summary>Some cells side by side: one row of the list.</summary>
[Requires(typeof(HorizontalGroup))]
public class GridRowView : RecyclingCell
{
    // Copies of the row find their own cells in it.
    List<GridCellView> m_CellViewList = [];
    float m_Height;

    public IReadOnlyList<GridCellView> CellViewList => m_CellViewList;
    public float Height => m_Height;

    public void CreateCells(int column, GridCellView cellPrefab, float spacing)
    {
        // A row that has its cells is left as it is, so a second call neither doubles them nor
        // changes the height.
        if (m_CellViewList.Count > 0)
            return;
        m_Height = cellPrefab.Rect.Height;
        var group = GetComponent<HorizontalGroup>()!;
        // The group must not resize the cells, which keep the prefab's size from InstantiateCells.
        group.ControlWidth = group.ControlHeight = group.ExpandWidth = group.ExpandHeight = false;
        group.Alignment = Alignment.UpperCenter;
        group.Spacing = spacing;
        InstantiateCells(column, cellPrefab);
    }

    public void CreateCells(int column, GridCellView cellPrefab)
    {
        if (m_CellViewList.Count > 0)
            return;
        // Here the row's own height counts, and its group keeps the settings that came with the
        // prefab.
        m_Height = Rect.Height;
        InstantiateCells(column, cellPrefab);
    }

    protected void InstantiateCells(int count, GridCellView cellPrefab)
    {
        for (var i = 0; i < count; i++)
        {
            // The group arranges these places, each of the prefab's size, and the cell stretches
            // to fill its place.
            var place = new SceneObject($"Cell {i}", Owner);
            place.Rect.SetSize(cellPrefab.Rect.Rect.Size);
            var cell = cellPrefab.Clone(place);
            cell.Rect.Stretch();
            cell.Owner.SetActive(true);
            m_CellViewList.Add(cell);
        }
    }
}

public abstract class GridCellView : Component;
