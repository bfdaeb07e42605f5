using System.Collections;
using System.Numerics;
using Kiv.Engine.Animation;
using Kiv.Engine.Layout;
using Kiv.Engine.Loop;
using Kiv.Engine.Reactive;
using Kiv.Engine.Scenes;
using R3;

namespace Kiv.Engine.Controls;

public enum ListDirection { Vertical, Horizontal }

/// <summary>
/// A scrolling list of any length that keeps only its visible cells alive. Positions count from the list's start,
/// normalised ones from 0 (start) to 1 (end).
/// </summary>
[Requires(typeof(ScrollView))]
public class RecyclingList : Component
{
    ListDirection m_direction;
    Padding m_padding;
    float m_spacing;

    readonly List<RecyclingCell> _shown = [];
    readonly Dictionary<string, Stack<RecyclingCell>> _pool = [];
    /// <summary>Where each cell starts; one more entry says where the next would.</summary>
    float[] _starts = [0];
    ScrollView? _scrollView;
    SceneObject? _container;
    Routine? _jump;
    float? _reloadPosition, _asked;
    float _reloadedAt;
    bool _refreshing;

    public IRecyclingSource? Source { get; set; }
    public ListDirection Direction { get => m_direction; set => m_direction = value; }
    public Padding Padding { get => m_padding; set => m_padding = value; }
    public float Spacing { get => m_spacing; set => m_spacing = value; }

    /// <summary>A cell has come into view, or has left it: see its <see cref="RecyclingCell.IsShown"/>.</summary>
    public event Action<RecyclingCell>? CellVisibilityChanged;

    public ScrollView ScrollView => _scrollView ??= Owner.GetComponent<ScrollView>()!;
    public SceneObject Container => _container ??= MakeContainer();
    public int NumberOfCells { get; private set; }
    /// <summary>The cells in view, in the order of their data.</summary>
    public IReadOnlyList<RecyclingCell> ShownCells => _shown;
    public int FirstVisibleIndex => _shown.Count > 0 ? _shown[0].DataIndex : -1;
    public int LastVisibleIndex => _shown.Count > 0 ? _shown[^1].DataIndex : -1;

    /// <summary>Length of the view along the list.</summary>
    public float VisibleSize => IsVertical ? ScrollView.Viewport.Rect.Height : ScrollView.Viewport.Rect.Width;
    /// <summary>How far the list can scroll.</summary>
    public float ScrollSize => MathF.Max(0, ContentSize - VisibleSize);

    public float ScrollPosition
    {
        get => IsVertical ? Container.Rect.AnchoredPosition.Y : -Container.Rect.AnchoredPosition.X;
        set
        {
            _reloadPosition = null;
            Place(value);
            ShowCells();
        }
    }

    public float NormalizedPosition
    {
        get => ScrollSize > 0 ? ScrollPosition / ScrollSize : 0;
        set => ScrollPosition = value * ScrollSize;
    }

    /// <summary>Asks the source for everything anew.</summary>
    public void ReloadData(float normalizedPosition = 0)
    {
        // A row may change the list that is just filling it: that waits until the frame ends.
        if (_refreshing)
        {
            if (_asked is null)
                Game.Current.AtEndOfFrame(ReloadAsAsked);
            _asked = normalizedPosition;
            return;
        }
        _asked = null;
        _jump?.Stop();
        RecycleAll();
        NumberOfCells = Source?.GetNumberOfCells(this) ?? 0;
        if (_starts.Length < NumberOfCells + 1 || _starts.Length > 4 * (NumberOfCells + 16))
            _starts = new float[NumberOfCells + 1];
        _starts[0] = IsVertical ? m_padding.Top : m_padding.Left;
        for (var i = 0; i < NumberOfCells; i++)
            _starts[i + 1] = _starts[i] + MathF.Max(0, Source!.GetCellViewSize(this, i)) + m_spacing;
        // What the size questions have shown is of no use here.
        RecycleAll();
        if (IsVertical)
            Container.Rect.SizeDelta = new(0, ContentSize);
        else
            Container.Rect.SizeDelta = new(ContentSize, 0);
        ScrollView.StopMovement();
        NormalizedPosition = normalizedPosition;
        _reloadPosition = normalizedPosition;
        _reloadedAt = ScrollPosition;
    }

    void ReloadAsAsked()
    {
        if (_asked is not { } position)
            return;
        _asked = null;
        if (!IsDestroyed)
            ReloadData(position);
    }

    /// <summary>A waiting cell of the template's kind, else a new copy of the template.</summary>
    public RecyclingCell GetCellView(RecyclingCell template)
    {
        if (_pool.TryGetValue(template.CellIdentifier, out var waiting))
            while (waiting.TryPop(out var cell))
                if (cell != null)
                    return cell;
        return template.Clone(Container);
    }

    /// <summary>Sends all cells to the pool.</summary>
    public void RecycleAll()
    {
        while (_shown.Count > 0)
            Recycle(_shown.Count - 1);
    }

    /// <summary>Empties the list, and destroys its cells.</summary>
    public void ClearAll()
    {
        RecycleAll();
        foreach (var cell in _pool.Values.SelectMany(waiting => waiting))
            cell.OrNull()?.Owner.Destroy();
        _pool.Clear();
        NumberOfCells = 0;
        _starts[0] = 0;
        Container.Rect.SizeDelta = Vector2.Zero;
        Place(0);
    }

    /// <summary>The data index of the cell at a position; the nearest one beyond the ends.</summary>
    public int IndexAt(float position)
    {
        var index = Array.BinarySearch(_starts, 0, NumberOfCells + 1, position);
        return Math.Clamp(index >= 0 ? index : ~index - 1, 0, Math.Max(0, NumberOfCells - 1));
    }

    public float PositionOf(int dataIndex) => _starts[Math.Clamp(dataIndex, 0, NumberOfCells)];

    /// <summary>
    /// Scrolls until a place in the cell meets a place in the view (both 0 at the start, 1 at the end), at once or in so
    /// many seconds. A drag by the player ends the way.
    /// </summary>
    public void JumpTo(int dataIndex, float viewOffset = 0, float cellOffset = 0, bool withSpacing = true,
        Ease ease = Ease.Linear, float seconds = 0, Action? done = null)
    {
        if (NumberOfCells == 0)
            return;
        dataIndex = Math.Clamp(dataIndex, 0, NumberOfCells - 1);
        var size = _starts[dataIndex + 1] - _starts[dataIndex] - m_spacing;
        var target = _starts[dataIndex] + size * cellOffset - VisibleSize * viewOffset - (withSpacing && dataIndex > 0 ? m_spacing : 0);
        target = Math.Clamp(target, 0, ScrollSize);
        ScrollView.StopMovement();
        _jump?.Stop();
        if (seconds > 0 && IsActiveAndEnabled)
        {
            _jump = StartRoutine(Travel(ScrollPosition, target, ease, seconds, done));
            return;
        }
        ScrollPosition = target;
        done?.Invoke();
    }

    protected override void OnWake()
    {
        ScrollView.Horizontal = !IsVertical;
        ScrollView.Vertical = IsVertical;
        ScrollView.Changes.Subscribe(_ => OnScrolled()).AddTo(this);
    }

    bool IsVertical => m_direction == ListDirection.Vertical;

    float ContentSize => _starts[NumberOfCells] - (NumberOfCells > 0 ? m_spacing : 0) + (IsVertical ? m_padding.Bottom : m_padding.Right);

    IEnumerator Travel(float from, float to, Ease ease, float seconds, Action? done)
    {
        for (var time = Game.Current.Clock.Delta; time < seconds; time += Game.Current.Clock.Delta)
        {
            if (ScrollView.IsDragging)
                yield break;
            ScrollPosition = from + (to - from) * ease.At(time / seconds);
            yield return null;
        }
        ScrollPosition = to;
        done?.Invoke();
    }

    /// <summary>A list that was filled before it had its size keeps to the place that it was asked to show.</summary>
    void OnScrolled()
    {
        if (ScrollPosition != _reloadedAt)
            _reloadPosition = null;
        if (_reloadPosition is { } wanted)
            Place(_reloadedAt = wanted * ScrollSize);
        ShowCells();
    }

    void Place(float position) =>
        Container.Rect.AnchoredPosition = IsVertical ? new(0, position) : new(-position, 0);

    /// <summary>Brings the living cells in line with the part of the list that is in view.</summary>
    void ShowCells()
    {
        if (_refreshing)
            return;
        _refreshing = true;
        try
        {
            var from = ScrollPosition;
            var to = from + VisibleSize;
            if (NumberOfCells == 0 || VisibleSize <= 0)
            {
                RecycleAll();
                return;
            }
            var first = IndexAt(from);
            if (first + 1 < NumberOfCells && _starts[first] < from && _starts[first + 1] - m_spacing <= from)
                first++;
            // Cells without a length share their start with the next one.
            while (first > 0 && _starts[first - 1] >= from)
                first--;
            var last = first;
            while (last + 1 < NumberOfCells && _starts[last + 1] < to)
                last++;
            for (var i = _shown.Count - 1; i >= 0; i--)
                if (_shown[i].DataIndex < first || _shown[i].DataIndex > last)
                    Recycle(i);
            for (int dataIndex = first, at = 0; dataIndex <= last && _asked is null; dataIndex++)
                if (at < _shown.Count && _shown[at].DataIndex == dataIndex || Show(dataIndex, at))
                    at++;
        }
        finally
        {
            _refreshing = false;
        }
    }

    bool Show(int dataIndex, int at)
    {
        if (Source?.GetCellView(this, dataIndex, dataIndex) is not { } cell)
            return false;
        cell.DataIndex = cell.CellIndex = dataIndex;
        cell.IsShown = true;
        _shown.Insert(at, cell);
        if (cell.Owner.Parent != Container)
            cell.Owner.SetParent(Container, false);
        var rect = cell.Rect;
        var start = _starts[dataIndex];
        var size = MathF.Max(0, _starts[dataIndex + 1] - start - m_spacing);
        if (IsVertical)
        {
            rect.AnchorMin = new(0, 1);
            rect.AnchorMax = Vector2.One;
            rect.SizeDelta = new(-m_padding.Left - m_padding.Right, size);
            rect.AnchoredPosition = new(m_padding.Left * (1 - rect.Pivot.X) - m_padding.Right * rect.Pivot.X,
                -start - size * (1 - rect.Pivot.Y));
        }
        else
        {
            rect.AnchorMin = Vector2.Zero;
            rect.AnchorMax = new(0, 1);
            rect.SizeDelta = new(size, -m_padding.Bottom - m_padding.Top);
            rect.AnchoredPosition = new(start + size * rect.Pivot.X, m_padding.Bottom * (1 - rect.Pivot.Y) - m_padding.Top * rect.Pivot.Y);
        }
        cell.Owner.SetActive(true);
        CellVisibilityChanged?.Invoke(cell);
        return true;
    }

    void Recycle(int at)
    {
        var cell = _shown[at];
        _shown.RemoveAt(at);
        if (cell == null)
            return;
        cell.IsShown = false;
        if (!_pool.TryGetValue(cell.CellIdentifier, out var waiting))
            _pool.Add(cell.CellIdentifier, waiting = new());
        waiting.Push(cell);
        cell.Owner.SetActive(false);
        CellVisibilityChanged?.Invoke(cell);
    }

    SceneObject MakeContainer()
    {
        var container = new SceneObject("Container", ScrollView.Viewport.Owner);
        var rect = container.Rect;
        rect.Pivot = rect.AnchorMin = rect.AnchorMax = new(0, 1);
        if (IsVertical)
            rect.AnchorMax = Vector2.One;
        else
            rect.AnchorMin = Vector2.Zero;
        rect.AnchoredPosition = rect.SizeDelta = Vector2.Zero;
        // Bars and soft edges lie over the cells.
        container.SetAsFirstSibling();
        ScrollView.Content = rect;
        return container;
    }
}
