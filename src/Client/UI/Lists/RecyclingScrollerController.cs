namespace Kiv.Client.UI;

/// <summary>
/// The game's long list. Whoever shows it sets three functions, or gives one template for all rows to <see cref="SetRows"/>,
/// and calls ReloadData.
/// </summary>
[Requires(typeof(NestableScrollRect))]
public class RecyclingScrollerController : RecyclingList, IRecyclingSource
{
    enum ePaddingSizeCode { Begin, End, Both }

    readonly List<RecyclingCell> _cellViewList = [];

    public RecyclingScrollerController() => Source = this;

    // Of each pair the one with fewer parameters counts.
    public Func<RecyclingList, int, int, RecyclingCell>? CellViewReturnFunc { get; set; }
    public Func<int, RecyclingCell>? CellViewReturnSmallParamFunc { get; set; }
    public Func<RecyclingList, int, int>? ViewSizeReturnFunc { get; set; }
    public Func<int>? ViewSizeReturnSmallParam { get; set; }
    public Func<RecyclingList, int>? AllCountReturnFunc { get; set; }
    public Func<int>? AllCountReturnSmallParamFunc { get; set; }

    /// <summary>Rows that are all alike, and as long as their template.</summary>
    public void SetRows<TCell>(TCell template, Func<int> count, Action<TCell, int> fill) where TCell : RecyclingCell
    {
        AllCountReturnSmallParamFunc = count;
        ViewSizeReturnSmallParam = () => (int)(Direction == ListDirection.Vertical ? template.Rect.Height : template.Rect.Width);
        CellViewReturnSmallParamFunc = index =>
        {
            var cell = (TCell)GetCellView(template);
            fill(cell, index);
            return cell;
        };
    }

    /// <summary>Rows of several kinds: each has its template, and a length of its own where that differs from the template's.</summary>
    public void SetRows(
        Func<int, RecyclingCell> template, Func<int> count, Action<RecyclingCell, int> fill, Func<int, float>? length = null)
    {
        AllCountReturnSmallParamFunc = count;
        ViewSizeReturnSmallParam = null;
        ViewSizeReturnFunc = (_, index) =>
            (int)(length?.Invoke(index)
                ?? (Direction == ListDirection.Vertical ? template(index).Rect.Height : template(index).Rect.Width));
        CellViewReturnSmallParamFunc = index =>
        {
            var cell = GetCellView(template(index));
            fill(cell, index);
            return cell;
        };
    }

    /// <summary>Every row handed out so far, those that wait in the pool too.</summary>
    public List<RecyclingCell> GetCellViewList(bool sortByCellIndex) =>
        sortByCellIndex ? [.. _cellViewList.OrderBy(cell => cell.CellIndex)] : _cellViewList;

    /// <summary>Length of the whole content, if all rows are as long as the first.</summary>
    public float GetContainerSize() => GetPaddingSize(ePaddingSizeCode.Both) + RowStep * NumberOfCells - Spacing;

    public float GetNormalizedPos(float pos)
    {
        var scrollable = GetContainerSize() - VisibleSize;
        return pos <= 0 || scrollable <= 0 ? 0 : Math.Min(1, pos / scrollable);
    }

    /// <summary>Where the list has to stand so that this row comes first.</summary>
    public float GetNormalizedPos(int index) =>
        index <= 0 ? 0
        : index + 1 >= NumberOfCells ? 1
        : GetNormalizedPos(GetPaddingSize(ePaddingSizeCode.Begin) + RowStep * index);

    public int GetNumberOfCells(RecyclingList scroller) =>
        AllCountReturnSmallParamFunc?.Invoke() ?? AllCountReturnFunc?.Invoke(scroller) ?? 0;

    public float GetCellViewSize(RecyclingList scroller, int dataIndex) =>
        ViewSizeReturnSmallParam?.Invoke() ?? ViewSizeReturnFunc?.Invoke(scroller, dataIndex) ?? 0;

    public RecyclingCell? GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        var view = CellViewReturnSmallParamFunc is { } small
            ? small(dataIndex)
            : CellViewReturnFunc?.Invoke(scroller, dataIndex, cellIndex);
        if (view is not null && !_cellViewList.Exists(known => known.Owner == view.Owner))
            _cellViewList.Add(view);
        return view;
    }

    float RowStep => GetCellViewSize(this, 0) + Spacing;

    float GetPaddingSize(ePaddingSizeCode code)
    {
        var (begin, end) = Direction == ListDirection.Vertical ? (Padding.Top, Padding.Bottom) : (Padding.Left, Padding.Right);
        return code switch
        {
            ePaddingSizeCode.Begin => begin,
            ePaddingSizeCode.End => end,
            _ => begin + end,
        };
    }
}
