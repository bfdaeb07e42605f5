/*
 * Places children by their index in a grid of equal cells, whatever sizes they ask for. Measure
 * and Arrange both get the column count from CurrentColumns, which is either fixed or worked out
 * from the present width. Heights therefore depend on the width being settled first, as LayoutPass
 * does.
 */
using System.Numerics;

namespace Kiv.Engine.Layout;

/// <summary>Children in cells of one size, row by row.</summary>
public sealed class GridGroup : LayoutGroup
{
    Vector2 m_cellSize = new(100), m_spacing;
    int m_columns;

    public Vector2 CellSize { get => m_cellSize; set => Change(ref m_cellSize, value); }
    public Vector2 Spacing { get => m_spacing; set => Change(ref m_spacing, value); }
    /// <summary>0 takes as many as fit.</summary>
    public int Columns { get => m_columns; set => Change(ref m_columns, value); }

    public override LayoutSize Measure(Axis axis)
    {
        var columns = CurrentColumns();
        // The division rounds up: seven children in three columns need (7 + 2) / 3 = 3 rows.
        if (axis == Axis.Vertical)
            return LayoutSize.Of(Length(axis, (Count() + columns - 1) / columns) + Padding.Both(axis));
        // Without a fixed number the width is given from outside.
        return m_columns > 0 ? LayoutSize.Of(Length(axis, m_columns) + Padding.Both(axis)) : LayoutSize.Silent;
    }

    protected internal override void Arrange(Axis axis)
    {
        var columns = CurrentColumns();
        var count = Count();
        var across = axis == Axis.Horizontal;
        // Only columns in use count, so two children in a grid of five are aligned as a block of
        // two.
        var start = Start(axis, Length(axis, across ? Math.Min(count, columns) : (count + columns - 1) / columns));
        var (cell, step) = across ? (m_cellSize.X, m_cellSize.X + m_spacing.X) : (m_cellSize.Y, m_cellSize.Y + m_spacing.Y);
        var index = 0;
        foreach (var child in Owner.ChildList)
            if (TakesPart(child))
            {
                child.Rect.PlaceAlong(axis, start + step * (across ? index % columns : index / columns), cell);
                index++;
            }
    }

    /// <summary>
    /// One spacing is added because n cells have n - 1 gaps: a room of 320 with cells of 100 and
    /// gaps of 10 gives 330 / 110 = 3. The small addend keeps an exact fit from being lost to
    /// rounding, and the divisor never drops below 1.
    /// </summary>
    int CurrentColumns() => m_columns > 0
        ? m_columns
        : Math.Max(1, (int)((Room(Axis.Horizontal) + m_spacing.X + 0.01f) / Math.Max(1, m_cellSize.X + m_spacing.X)));

    int Count()
    {
        var count = 0;
        foreach (var child in Owner.ChildList)
            count += TakesPart(child) ? 1 : 0;
        return count;
    }

    float Length(Axis axis, int cells) => cells == 0
        ? 0
        : axis == Axis.Horizontal ? cells * (m_cellSize.X + m_spacing.X) - m_spacing.X : cells * (m_cellSize.Y + m_spacing.Y) - m_spacing.Y;
}
