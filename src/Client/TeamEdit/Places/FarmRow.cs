/*
 * Shows the cards outside the lineup, either as one scrolling row or as a grid of five to a line,
 * both drawn with recycled cells. The lists know only ids: whoever sets Bind decides how a place
 * is filled, and it is called for a place when its cell is filled or refreshed. Show and Open take
 * a new list and reload, while the Refresh methods only fill the cells in view again. The caller's
 * list is kept by reference, not copied.
 */
using System.Numerics;

namespace Kiv.Client.TeamEdit;

/// <summary>The cards outside the lineup, in a row that scrolls when it is longer than the window.</summary>
public sealed class FarmRow : Component
{
    const int JumpCards = 3;
    const float JumpTime = 0.15f;
    /// <summary>Units a second while a card is held at one of the ends.</summary>
    const float EdgeSpeed = 300;

    RecyclingScrollerController m_List = null!;
    FarmCell m_Cell = null!;
    SceneObject m_LeftMove = null!, m_RightMove = null!;
    Text m_CountText = null!, m_Nobody = null!;

    List<long> _ids = [];

    public Action<Slot, long>? Bind { get; set; }
    public Action? Scrolled { get; set; }

    /// <summary>The places in view.</summary>
    public IEnumerable<Slot> Slots => m_List.ShownCells.Cast<FarmCell>().Select(cell => cell.slot);

    public void Show(List<long> ids, string count, string nobody)
    {
        // Read before the reload and put back after it, clamped to the new length: from 500 in a
        // row that now scrolls only to 300, it ends at 300.
        var position = m_List.ScrollPosition;
        _ids = ids;
        m_CountText.Content = count;
        m_Nobody.Content = ids.Count == 0 ? nobody : "";
        m_List.ReloadData();
        m_List.ScrollPosition = Math.Clamp(position, 0, m_List.ScrollSize);
        FarmMoveBtnActiveReset();
    }

    /// <summary>Other cards in the same places; what changes their number shows the row anew.</summary>
    public void Refresh(List<long> ids)
    {
        // Without a reload the number of cells stays as it was, so a cell whose index lies past
        // the end of a shorter list is left alone.
        _ids = ids;
        foreach (var cell in m_List.ShownCells.Cast<FarmCell>())
            if (cell.DataIndex < ids.Count)
                Bind?.Invoke(cell.slot, ids[cell.DataIndex]);
    }

    /// <summary>At least half of the card can be seen.</summary>
    public bool IsInView(long id) => Slots.FirstOrDefault(slot => slot.UniquePlayerId == id) is { } shown
        && m_List.Rect.FromWorldPoint(shown.Place).X is var x && x >= m_List.Rect.Rect.X && x <= m_List.Rect.Rect.Max.X;

    public void OnFarmMoveBtnClickCallback(bool right)
    {
        // Leftover momentum would pull against the tween that follows.
        m_List.ScrollView.StopMovement();
        // One step is a card and the gap after it: with a width of 100 and a spacing of 10, a
        // press moves the row by 330, or less near an end.
        var way = JumpCards * (m_Cell.Rect.Width + m_List.Spacing);
        Game.Current.Tweens.To(this, () => m_List.ScrollPosition, at => m_List.ScrollPosition = at,
            Math.Clamp(m_List.ScrollPosition + (right ? way : -way), 0, m_List.ScrollSize), JumpTime);
    }

    public void StopScrolling()
    {
        m_List.ScrollView.OnEndDrag(Game.Current.Events.Pointer);
        m_List.ScrollView.StopMovement();
    }

    public void ScrollAtEdge(Vector2 point)
    {
        var (at, view, card) = (m_List.Rect.FromWorldPoint(point), m_List.Rect.Rect, m_Cell.Rect.Width);
        if (at.Y < view.Y || at.Y > view.Max.Y)
            return;
        // The band at each end is one card wide and also takes in points beyond the end. In a view
        // from 0 to 800 with cards of 100, x = 50 scrolls left, 750 right and 400 not at all. The
        // step is scaled by the frame time, so this has to be called in each frame of the hold.
        var way = at.X < view.X + card ? -1 : at.X > view.Max.X - card ? 1 : 0;
        if (way != 0)
            m_List.ScrollPosition = Math.Clamp(m_List.ScrollPosition + way * EdgeSpeed * Game.Current.Clock.Delta, 0, m_List.ScrollSize);
    }

    protected override void OnWake()
    {
        // The callbacks read the field when they run, so a new list needs only a reload and no
        // second SetRows.
        m_List.SetRows(m_Cell, () => _ids.Count, (cell, index) => Bind?.Invoke(cell.slot, _ids[index]));
        m_List.ScrollView.Changes.Subscribe(_ =>
        {
            FarmMoveBtnActiveReset();
            Scrolled?.Invoke();
        }).AddTo(this);
    }

    void FarmMoveBtnActiveReset()
    {
        // One unit of tolerance keeps rounding from leaving an arrow on at an end. A row too short
        // to scroll has a ScrollSize of 0 and shows neither arrow.
        m_LeftMove.SetActive(m_List.ScrollPosition > 1);
        m_RightMove.SetActive(m_List.ScrollPosition < m_List.ScrollSize - 1);
    }
}

public sealed class FarmCell : RecyclingCell
{
    public Slot slot = null!;
}

/// <summary>The same cards over the whole screen, five in a row, for the many that can be tried out.</summary>
public sealed class FarmGrid : Component
{
    const int SlotGroupColumnCount = 5;

    RecyclingScrollerController m_List = null!;
    FarmGridRow m_Row = null!;
    SceneObject m_Nobody = null!;

    List<long> _ids = [];

    public Action<Slot, long>? Bind { get; set; }
    public bool IsOpen => Owner.ActiveSelf;

    public void Open(List<long> ids)
    {
        Owner.SetActive(true);
        _ids = ids;
        m_Nobody.SetActive(ids.Count == 0);
        m_List.ReloadData();
    }

    public void OnClickFarmExpansionClose() => Owner.SetActive(false);

    public void StopScrolling()
    {
        m_List.ScrollView.OnEndDrag(Game.Current.Events.Pointer);
        m_List.ScrollView.StopMovement();
    }

    public void Refresh()
    {
        foreach (var row in m_List.ShownCells.Cast<FarmGridRow>())
            Fill(row, row.DataIndex);
    }

    /// <summary>
    /// Rounds up so that a partly filled last line counts: 11 ids give (11 + 4) / 5 = 3 rows, and
    /// no ids give 0.
    /// </summary>
    protected override void OnWake() =>
        m_List.SetRows(m_Row, () => (_ids.Count + SlotGroupColumnCount - 1) / SlotGroupColumnCount, Fill);

    void Fill(FarmGridRow row, int index)
    {
        for (var i = 0; i < row.slots.Count; i++)
        {
            var at = index * SlotGroupColumnCount + i;
            row.slots[i].Owner.SetActive(at < _ids.Count);
            if (at < _ids.Count)
                Bind?.Invoke(row.slots[i], _ids[at]);
        }
    }
}

public sealed class FarmGridRow : RecyclingCell
{
    public List<Slot> slots = [];
}
