/*
 * Wraps the children into rows and columns, each line as large as its largest member. Measure and
 * Arrange both begin with MakeRows, which puts every child that takes part into an Item, sizes the
 * items, splits them into lines, turns these towards the start corner and fits them to the group.
 * The outcome is a list of rows, which LinesAcross transposes where columns are needed. New sizes
 * live in the items until Arrange passes them to PlaceAlong, so Measure only computes. The rows
 * are rebuilt on each call, and LayoutPass arranges widths before heights.
 */
using System.Numerics;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Layout;

/// <summary>
/// Children in rows and columns that are as wide and as high as their largest child, unlike those of a <see cref="GridGroup"/>.
/// </summary>
public sealed class AdvancedLayoutGroup : LayoutGroup
{
    /// <summary>
    /// The corner that the first child takes; MakeRows gets there by reversing rows that were built
    /// from the upper left.
    /// </summary>
    public enum Corner { UpperLeft, UpperRight, LowerLeft, LowerRight }
    /// <summary>
    /// Flexible derives the number of children per line from the room; the other two take it from
    /// ConstraintCount.
    /// </summary>
    public enum Constraint { Flexible, FixedColumnCount, FixedRowCount }

    public enum ChildrenSize
    {
        /// <summary>
        /// Children keep the size that their rectangles have now.
        /// </summary>
        DoNothing,
        SetPreferred,
        /// <summary>All as large as the largest.</summary>
        SetMaxFromPreferred,
        /// <summary>Lines grow or shrink until they fill the group.</summary>
        FitContainer,
        /// <summary>
        /// Preferred sizes while they fit. If both axes use this mode, one common factor shrinks
        /// the children; if only one does, its lines shrink towards their minimum.
        /// </summary>
        ShrinkOnOverflow,
    }

    Corner m_startCorner;
    Axis m_startAxis;
    Vector2 m_spacing;
    Constraint m_constraint;
    /// <summary>
    /// Stays at 1 or more, since Chunk throws on a smaller size.
    /// </summary>
    int m_constraintCount = 1;
    Alignment m_groupAlignment;
    Padding m_paddingInner;
    ChildrenSize m_childrenWidth, m_childrenHeight;

    public Corner StartCorner { get => m_startCorner; set => Change(ref m_startCorner, value); }
    /// <summary>Horizontal fills row by row.</summary>
    public Axis StartAxis { get => m_startAxis; set => Change(ref m_startAxis, value); }
    public Vector2 Spacing { get => m_spacing; set => Change(ref m_spacing, value); }
    public Constraint CountOf { get => m_constraint; set => Change(ref m_constraint, value); }
    public int ConstraintCount { get => m_constraintCount; set => Change(ref m_constraintCount, Math.Max(1, value)); }
    /// <summary>Where the whole block stands; <see cref="LayoutGroup.Alignment"/> places each child in its cell.</summary>
    public Alignment GroupAlignment { get => m_groupAlignment; set => Change(ref m_groupAlignment, value); }
    /// <summary>Kept free by lines that fill the group.</summary>
    public Padding PaddingInner { get => m_paddingInner; set => Change(ref m_paddingInner, value); }
    public ChildrenSize ChildrenWidth { get => m_childrenWidth; set => Change(ref m_childrenWidth, value); }
    public ChildrenSize ChildrenHeight { get => m_childrenHeight; set => Change(ref m_childrenHeight, value); }

    /// <summary>Its lines do not wrap again when there is less room, so it needs what it asks for.</summary>
    public override LayoutSize Measure(Axis axis)
    {
        var rows = MakeRows();
        // A fixed count can yield lines without children, whose gaps would otherwise add up to a
        // length. An empty group asks for its padding alone.
        var length = Padding.Both(axis) + (rows.Exists(row => row.Count > 0) ? Length(LinesAcross(rows, axis), axis) : 0);
        return new(length, length, -1);
    }

    protected internal override void Arrange(Axis axis)
    {
        // Built anew for each axis, so the vertical call sees the widths that the horizontal one
        // has set.
        var rows = MakeRows();
        if (rows.Count == 0)
            return;
        var lines = LinesAcross(rows, axis);
        var share = Share(axis, m_groupAlignment);
        var own = axis == Axis.Horizontal ? Rect.Width : Rect.Height;
        // With a share of 0 the block begins after the near padding, with 0.5 it is centred
        // without regard to padding, and with 1 it ends that same near padding before the far
        // edge. For a width of 200, a block of 50 and a Left of 10 that gives 10, 75 and 140.
        var at = share * (own - Length(lines, axis)) + (1 - 2 * share) * Padding.Before(axis);
        var inCell = Share(axis, Alignment);
        // Groups that fill columns first see their cells from the opposite corner.
        if (m_startAxis == Axis.Vertical)
            inCell = 1 - inCell;
        foreach (var line in lines)
        {
            var size = Largest(line, axis);
            // The free space in the cell is counted with the child's scale, while PlaceAlong
            // receives the unscaled size and the scale separately.
            foreach (var item in line)
                item.Owner.Rect.PlaceAlong(axis, at + inCell * (size - item.Scaled(axis)), item.Size(axis), item.Scale(axis));
            at += size + Gap(axis);
        }
    }

    // ---- rows

    List<List<Item>> MakeRows()
    {
        var items = new List<Item>();
        foreach (var child in Owner.ChildList)
            if (TakesPart(child))
                items.Add(new(child));
        // Both axes are sized whichever one was asked for, and before grouping, because
        // FittingCount wraps by these sizes.
        foreach (var axis in new[] { Axis.Horizontal, Axis.Vertical })
            SizeChildren(items, axis);
        // Five children in three columns come as [1 2 3] [4 5]; LowerLeft turns that into [4 5] [1
        // 2 3], UpperRight into [3 2 1] [5 4].
        var rows = Group(items);
        if (m_startCorner is Corner.LowerLeft or Corner.LowerRight)
            rows.Reverse();
        if (m_startCorner is Corner.UpperRight or Corner.LowerRight)
            rows.ForEach(row => row.Reverse());
        // Comes last because it needs the finished lines; the sizes it changes no longer affect
        // the wrapping.
        Fit(rows);
        return rows;
    }

    List<List<Item>> Group(List<Item> items)
    {
        // When columns are filled first, the lines built below are columns, and Transpose turns
        // them into the rows that callers expect.
        var byRows = m_startAxis == Axis.Horizontal;
        if (m_constraint == Constraint.Flexible)
        {
            var count = FittingCount(items);
            return byRows ? InLinesOf(items, count) : InLinesOf(items, count).Transpose();
        }
        // The count is either the length of a line or the number of lines, depending on the
        // direction of filling. Three fixed rows filled row by row mean three lines; filled column
        // by column they mean lines of three.
        return (m_constraint, byRows) switch
        {
            (Constraint.FixedRowCount, true) => InEqualLines(items, m_constraintCount),
            (Constraint.FixedRowCount, false) => InLinesOf(items, m_constraintCount).Transpose(),
            (_, true) => InLinesOf(items, m_constraintCount),
            _ => InEqualLines(items, m_constraintCount).Transpose(),
        };
    }

    static List<List<Item>> InLinesOf(List<Item> items, int count) => [.. items.Chunk(count).Select(line => line.ToList())];

    /// <summary>The first lines are the longer ones; the last may stay empty.</summary>
    static List<List<Item>> InEqualLines(List<Item> items, int lines)
    {
        var result = new List<List<Item>>();
        for (int line = 0, at = 0; line < lines; line++)
        {
            // Divides what is left by the lines left, rounded up: seven children in three lines
            // give 3, 2 and 2, and two children give 1, 1 and 0. Longer lines must come first, or
            // Transpose would move children of later columns into the places of shorter ones.
            var count = (items.Count - at + lines - line - 1) / (lines - line);
            result.Add(items.GetRange(at, count));
            at += count;
        }
        return result;
    }

    /// <summary>The most children that every line has room for.</summary>
    int FittingCount(List<Item> items)
    {
        var room = Room(m_startAxis);
        // Each pass wraps with at most this many per line and ends when no closed line held fewer.
        // The number falls with each repeat and stops at 1, so the loop ends. Widths 30, 30, 30,
        // 50, 50, 10 in a room of 100 without gaps first wrap as 3, 2 and 1, then with a limit of
        // 2 as 2, 2 and 2, so the result is 2.
        for (var most = Math.Max(1, items.Count); ; )
        {
            var (fewest, count, free) = (most, 0, 0f);
            foreach (var item in items)
            {
                var length = item.Scaled(m_startAxis);
                // The first child of a line is accepted even if it is wider than the room.
                if (count > 0 && count < most && free >= Gap(m_startAxis) + length)
                {
                    free -= Gap(m_startAxis) + length;
                    count++;
                    continue;
                }
                if (count > 0)
                    fewest = Math.Min(fewest, count);
                (count, free) = (1, room - length);
            }
            // The last line is not counted in fewest, because it may be short merely for lack of
            // children.
            if (fewest == most || fewest == 1)
                return fewest;
            most = fewest;
        }
    }

    // ---- sizes

    void SizeChildren(List<Item> items, Axis axis)
    {
        var mode = Mode(axis);
        // Max further down throws on an empty list, so no children means no work.
        if (mode == ChildrenSize.DoNothing || items.Count == 0)
            return;
        // The fitting modes start from the preferred size too, as wrapping needs a size before the
        // lines are known.
        foreach (var item in items)
            item.SetSize(axis, item.Wish(axis).Preferred);
        if (mode != ChildrenSize.SetMaxFromPreferred)
            return;
        var largest = items.Max(item => item.Size(axis));
        items.ForEach(item => item.SetSize(axis, largest));
    }

    void Fit(List<List<Item>> rows)
    {
        if (rows.Count == 0)
            return;
        if (m_childrenWidth == ChildrenSize.ShrinkOnOverflow && m_childrenHeight == ChildrenSize.ShrinkOnOverflow)
        {
            // Both sides by the same measure, so that nothing is distorted.
            var scale = Math.Min(1, Math.Min(Scale(Axis.Horizontal), Scale(Axis.Vertical)));
            foreach (var item in rows.SelectMany(row => row))
            {
                item.SetSize(Axis.Horizontal, item.Size(Axis.Horizontal) * scale);
                item.SetSize(Axis.Vertical, item.Size(Axis.Vertical) * scale);
            }
            return;
        }
        FitLines(LinesAcross(rows, Axis.Horizontal), Axis.Horizontal);
        FitLines(LinesAcross(rows, Axis.Vertical), Axis.Vertical);

        float Scale(Axis axis)
        {
            var lines = LinesAcross(rows, axis);
            // Gaps do not shrink, so they are taken from both the room and the length. Children of
            // 300 with gaps of 20 in a room of 170 get (170 - 20) / 300 = 0.5.
            var gaps = Gap(axis) * (lines.Count - 1);
            var length = Length(lines, axis) - gaps;
            return length > 0 ? Math.Max(0, Room(axis) - gaps) / length : 1;
        }
    }

    void FitLines(List<List<Item>> lines, Axis axis)
    {
        if (Mode(axis) is not (ChildrenSize.FitContainer or ChildrenSize.ShrinkOnOverflow))
            return;
        // A line wishes for the largest minimum, preferred size and flexible share found among its
        // children.
        var wishes = lines.ConvertAll(line => new LayoutSize(
            Most(line, item => item.Wish(axis).Min), Most(line, item => item.Wish(axis).Preferred),
            Most(line, item => item.Wish(axis).Flexible)));
        var room = Room(axis) - m_paddingInner.Both(axis) - Gap(axis) * (lines.Count - 1);
        var (min, preferred, flexible) = (wishes.Sum(w => w.Min), wishes.Sum(w => w.Preferred), wishes.Sum(w => w.Flexible));
        // With room to spare the children keep their own preferred sizes and are not stretched to
        // that of their line.
        if (Mode(axis) == ChildrenSize.ShrinkOnOverflow && room > preferred)
            return;
        // 0 stands for the minimum and 1 for the preferred size. Two lines with a minimum of 50
        // and a preferred size of 100 get 75 each in a room of 150; below 100 they stay at 50 and
        // overflow.
        var growth = preferred == min ? 0 : Math.Clamp((room - min) / (preferred - min), 0, 1);
        // What is left beyond the preferred sizes goes out by flexible shares, or evenly if no
        // line has any. In a room of 260 the same two lines get 130 each.
        var extra = Math.Max(0, room - preferred) / (flexible > 0 ? flexible : lines.Count);
        for (var i = 0; i < lines.Count; i++)
        {
            var size = wishes[i].Min + growth * (wishes[i].Preferred - wishes[i].Min) + extra * (flexible > 0 ? wishes[i].Flexible : 1);
            lines[i].ForEach(item => item.SetSize(axis, size));
        }
    }

    // ---- small things

    ChildrenSize Mode(Axis axis) => axis == Axis.Horizontal ? m_childrenWidth : m_childrenHeight;
    float Gap(Axis axis) => axis == Axis.Horizontal ? m_spacing.X : m_spacing.Y;
    static float Share(Axis axis, Alignment alignment) => axis == Axis.Horizontal ? alignment.Across() : alignment.Down();

    /// <summary>Columns lie along the width, rows along the height.</summary>
    static List<List<Item>> LinesAcross(List<List<Item>> rows, Axis axis) => axis == Axis.Horizontal ? rows.Transpose() : rows;

    /// <summary>
    /// One gap fewer than lines; without the check an empty list would count minus one gap.
    /// </summary>
    float Length(List<List<Item>> lines, Axis axis) =>
        lines.Count == 0 ? 0 : lines.Sum(line => Largest(line, axis)) + Gap(axis) * (lines.Count - 1);

    static float Largest(List<Item> line, Axis axis) => Most(line, item => item.Scaled(axis));
    /// <summary>
    /// Max throws on an empty sequence, and lines can be empty, so DefaultIfEmpty supplies a 0.
    /// </summary>
    static float Most(List<Item> line, Func<Item, float> value) => line.Select(value).DefaultIfEmpty().Max();

    /// <summary>
    /// A working copy of one child's size, which lets sizes be tried without touching the
    /// rectangle.
    /// </summary>
    sealed class Item(SceneObject owner)
    {
        float _width = owner.Rect.Width, _height = owner.Rect.Height;

        public SceneObject Owner => owner;
        public float Size(Axis axis) => axis == Axis.Horizontal ? _width : _height;
        public float Scale(Axis axis) => axis == Axis.Horizontal ? owner.Rect.Scale.X : owner.Rect.Scale.Y;
        public float Scaled(Axis axis) => Size(axis) * Scale(axis);

        public void SetSize(Axis axis, float size)
        {
            if (axis == Axis.Horizontal)
                _width = size;
            else
                _height = size;
        }

        public LayoutSize Wish(Axis axis)
        {
            var said = LayoutSize.Of(owner, axis);
            // Silent values become 0, and preferred is at least the minimum: a minimum of 40 alone
            // gives 40, 40, 0. A child that says nothing wishes for 0, not for its present size.
            return new(Math.Max(0, said.Min), Math.Max(0, Math.Max(said.Min, said.Preferred)), Math.Max(0, said.Flexible));
        }
    }
}

public static class AdvancedLayoutUtilitesXXX
{
    /// <summary>Rows become columns; they need not be of one length.</summary>
    public static List<List<T>> Transpose<T>(this List<List<T>> group)
    {
        var result = new List<List<T>>();
        foreach (var row in group)
            for (var i = 0; i < row.Count; i++)
            {
                // The index rises by one, so at most one column is missing at a time. [1 2 3] [4
                // 5] becomes [1 4] [2 5] [3]; empty rows leave no trace.
                if (i == result.Count)
                    result.Add([]);
                result[i].Add(row[i]);
            }
        return result;
    }
}
