/*
 * Checks where a layout group that fills rows or columns puts its children. A shared helper
 * applies a test's settings, adds the children, shows the group and returns their corners as one
 * string of x,y pairs in child order. The shrinking test builds its own group, because its
 * children need preferred sizes and it compares sizes, not places.
 */
using System.Numerics;
using Kiv.Engine.Layout;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Xunit;
using static Kiv.Engine.Layout.AdvancedLayoutGroup;

namespace Kiv.Engine.Tests.Layout;

public sealed class AdvancedLayoutGroupTests
{
    /// <summary>Seven children of 20 by 10, in places counted from the upper left corner.</summary>
    static string Places(Action<AdvancedLayoutGroup> set, int children = 7, float width = 100)
    {
        var driver = new Driver();
        var owner = new SceneObject("Group");
        owner.Rect.SetSize(new(width, 100));
        var group = owner.AddComponent<AdvancedLayoutGroup>();
        set(group);
        for (var i = 0; i < children; i++)
            new SceneObject($"{i}", owner).Rect.SetSize(new(20, 10));
        driver.Show(owner);
        return string.Join(" ", owner.Children.Select(child =>
        {
            // Local positions count from the group's centre with y upwards, so a child in the
            // upper left corner of a group 100 wide gives -50,50, which is written as 0,0.
            var corner = child.Rect.LocalPosition + new Vector2(child.Rect.Rect.X, child.Rect.Rect.Max.Y);
            return $"{corner.X + width / 2:0},{50 - corner.Y:0}";
        }));
    }

    /// <summary>
    /// Three columns filled downwards hold 3, 2 and 2 children; three rows filled downwards give
    /// columns of 3, 3 and 1. Flexible fits five children of 20 into the width of 100.
    /// </summary>
    [Theory]
    [InlineData(Constraint.FixedColumnCount, Axis.Horizontal, Corner.UpperLeft, "0,0 20,0 40,0 0,10 20,10 40,10 0,20")]
    [InlineData(Constraint.FixedColumnCount, Axis.Vertical, Corner.UpperLeft, "0,0 0,10 0,20 20,0 20,10 40,0 40,10")]
    [InlineData(Constraint.FixedRowCount, Axis.Horizontal, Corner.UpperLeft, "0,0 20,0 40,0 0,10 20,10 0,20 20,20")]
    [InlineData(Constraint.FixedRowCount, Axis.Vertical, Corner.UpperLeft, "0,0 0,10 0,20 20,0 20,10 20,20 40,0")]
    [InlineData(Constraint.Flexible, Axis.Horizontal, Corner.UpperLeft, "0,0 20,0 40,0 60,0 80,0 0,10 20,10")]
    [InlineData(Constraint.FixedColumnCount, Axis.Horizontal, Corner.LowerRight, "40,20 20,20 0,20 40,10 20,10 0,10 0,0")]
    public void Children_fill_rows_or_columns(Constraint constraint, Axis axis, Corner corner, string places) =>
        Assert.Equal(places, Places(group =>
    {
        (group.CountOf, group.ConstraintCount) = (constraint, 3);
        (group.StartAxis, group.StartCorner) = (axis, corner);
    }));

    /// <summary>
    /// Two children and a gap of 5 make a block 45 wide. It ends at 80 across and 90 down, 20 and
    /// 10 short of the group's edges.
    /// </summary>
    [Fact]
    public void The_block_stands_where_it_is_told_between_its_padding() => Assert.Equal("35,80 60,80", Places(group =>
    {
        group.Spacing = new(5, 5);
        group.Padding = new(20, 10, 0, 0);
        group.GroupAlignment = Alignment.LowerRight;
    }, 2));

    [Fact]
    public void What_is_too_wide_shrinks_on_both_sides_alike()
    {
        var driver = new Driver();
        var owner = new SceneObject("Group");
        owner.Rect.SetSize(new(110, 100));
        var group = owner.AddComponent<AdvancedLayoutGroup>();
        (group.CountOf, group.ConstraintCount, group.Spacing) = (Constraint.FixedColumnCount, 2, new(10, 0));
        group.ChildrenWidth = group.ChildrenHeight = ChildrenSize.ShrinkOnOverflow;
        for (var i = 0; i < 2; i++)
        {
            var element = new SceneObject("Child", owner).AddComponent<LayoutElement>();
            (element.PreferredWidth, element.PreferredHeight) = (100, 40);
        }
        driver.Show(owner);
        // (110 - 10) / 2 leaves 50 of the preferred 100, and the height is halved along with it,
        // though 40 would have fitted.
        Assert.All(owner.Children, child => Assert.Equal(new Vector2(50, 20), child.Rect.Rect.Size));
    }
}
