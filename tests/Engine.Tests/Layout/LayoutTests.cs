/*
 * Checks how groups, grids and fitters place and size children, under a root of 400 by 300 that
 * the constructor shows before a test fills it. Tests add boxes or texts, let a frame or a direct
 * layout call run, and read the result relative to the parent. Several then change a setting and
 * run the layout again, which also covers the update of a layout that already stands.
 */
using System.Numerics;
using Kiv.Engine.Layout;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Engine.Tests.Layout;

public sealed class LayoutTests
{
    readonly Driver _driver = new();
    readonly SceneObject _root = new("root");

    public LayoutTests()
    {
        _root.Rect.SizeDelta = new(400, 300);
        _driver.Show(_root);
    }

    static SceneObject Box(SceneObject parent, float width, float height)
    {
        var box = new SceneObject("box", parent);
        box.Rect.SizeDelta = new(width, height);
        return box;
    }

    /// <summary>Left, top, width and height inside the parent.</summary>
    static (float, float, float, float) Place(SceneObject at)
    {
        var (parent, rect) = (at.Parent!.Rect.Rect, at.Rect.Rect);
        // Local positions have y upwards: adding the rectangle's upper edge gives the top left
        // corner, and the top is then measured down from the parent's upper edge.
        var corner = at.Rect.LocalPosition + new Vector2(rect.X, rect.Y + rect.Height);
        return (corner.X - parent.X, parent.Y + parent.Height - corner.Y, rect.Width, rect.Height);
    }

    [Fact]
    public void A_row_keeps_sizes_and_gives_the_rest_to_flexible_children()
    {
        var group = _root.AddComponent<HorizontalGroup>();
        group.Padding = new(10, 20, 10, 0);
        group.Spacing = 5;
        var (first, middle, last) = (Box(_root, 50, 30), Box(_root, 50, 40), Box(_root, 60, 50));
        Box(_root, 500, 10).SetActive(false);
        middle.AddComponent<LayoutElement>().FlexibleWidth = 1;
        _driver.Step();
        Assert.Equal((10, 20, 50, 30), Place(first));
        // The side paddings leave 380. Widths of 50, 50 and 60 and two gaps of 5 use 170, and the
        // other 210 go to middle, the one flexible child. The inactive box takes neither width nor
        // a gap.
        Assert.Equal((65, 20, 260, 40), Place(middle));
        Assert.Equal((330, 20, 60, 50), Place(last));

        last.SetActive(false);
        _driver.Step();
        Assert.Equal((65, 20, 325, 40), Place(middle));

        middle.GetComponent<LayoutElement>()!.IgnoresLayout = true;
        group.Alignment = Alignment.MiddleRight;
        _driver.Step();
        // With middle ignored, first is alone: 400 - 10 - 50 = 340 across. Below the top padding
        // of 20 there are 280, so it is centred at 20 + (280 - 30) / 2 = 145.
        Assert.Equal((340, 145, 50, 30), Place(first));
    }

    [Fact]
    public void A_child_that_is_just_growing_has_its_place_already()
    {
        _root.AddComponent<HorizontalGroup>();
        var box = Box(_root, 50, 30);
        box.Rect.Scale = new(0.2f, 0.2f, 1);
        _driver.Step();
        // The place is that of the unscaled 50 by 30, so a box that grows to full scale needs no
        // new layout.
        Assert.Equal((0, 0, 50, 30), Place(box));
    }

    [Fact]
    public void Expanded_children_are_equally_wide_and_squeezed_ones_keep_their_least()
    {
        var group = _root.AddComponent<HorizontalGroup>();
        group.ExpandWidth = group.ExpandHeight = true;
        var boxes = new[] { Box(_root, 50, 30), Box(_root, 90, 30) };
        _driver.Step();
        Assert.Equal([(0, 0, 200, 300), (200, 0, 200, 300)], boxes.Select(Place));

        group.ExpandWidth = false;
        foreach (var box in boxes)
            box.AddComponent<LayoutElement>().PreferredWidth = 300;
        // Together the two want 600 of 400. The first may not go below 250, which leaves the
        // second 150 at most.
        boxes[0].GetComponent<LayoutElement>()!.MinWidth = 250;
        _driver.Step();
        var widths = boxes.Select(box => box.Rect.Width).ToArray();
        Assert.Equal(400, widths.Sum(), 0.01);
        Assert.True(widths[0] >= 250 && widths[1] < 300);
    }

    [Fact]
    public void A_column_grows_with_its_wrapping_texts_in_one_frame()
    {
        var column = new SceneObject("column", _root);
        column.Rect.SizeDelta = new(100, 10);
        column.Rect.Pivot = new(0.5f, 1);
        var group = column.AddComponent<VerticalGroup>();
        group.ControlHeight = group.ExpandWidth = true;
        group.Spacing = 6;
        column.AddComponent<ContentFitter>();
        var texts = new[] { "一二三四五六七", "八" }.Select(content =>
        {
            var text = new SceneObject("text", column).AddComponent<Text>();
            (text.Size, text.LineHeight, text.Wraps, text.Content) = (20, 1.5f, true, content);
            return text;
        }).ToArray();
        _driver.Step();
        // A width of 100 holds five characters of size 20, so seven take two lines of 20 * 1.5 =
        // 30 each, and the single one takes one.
        Assert.Equal(60 + 6 + 30, column.Rect.Height);
        Assert.Equal((0, 66, 100, 30), Place(texts[1].Owner));

        texts[0].Content = "一";
        // RunNow brings the layout up to date without a frame: 30 + 6 + 30.
        _driver.Game.Layout.RunNow();
        Assert.Equal(66, column.Rect.Height);
        // At a width of 20 one character fills a line, so two characters need 60 and the column is
        // back at 96.
        column.Rect.Width = 20;
        texts[0].Content = "一二";
        _driver.Step();
        Assert.Equal(96, column.Rect.Height);
    }

    [Fact]
    public void A_grid_fills_its_rows_and_wants_the_height_of_all()
    {
        var group = _root.AddComponent<GridGroup>();
        (group.CellSize, group.Spacing) = (new(120, 50), new(20, 10));
        var cells = Enumerable.Range(0, 4).Select(_ => Box(_root, 1, 1)).ToArray();
        _driver.Step();
        // Three cells and two gaps, 3 * 120 + 2 * 20, fill the 400 exactly. The fourth opens a
        // second row at 50 + 10, and two rows want 110.
        Assert.Equal((280, 0, 120, 50), Place(cells[2]));
        Assert.Equal((0, 60, 120, 50), Place(cells[3]));
        Assert.Equal(110, LayoutSize.PreferredHeight(_root));

        group.Columns = 2;
        _driver.Step();
        Assert.Equal((0, 60, 120, 50), Place(cells[2]));
    }

    [Fact]
    public void An_inactive_template_tells_its_size_and_can_be_laid_out()
    {
        var template = Box(_root, 200, 10);
        template.SetActive(false);
        template.AddComponent<VerticalGroup>().Spacing = 10;
        var inside = Box(template, 50, 40);
        Box(template, 50, 40);
        // 40 + 10 + 40, asked for while the template is inactive and before a frame has run.
        Assert.Equal(90, LayoutSize.PreferredHeight(template));
        template.AddComponent<ContentFitter>();
        _driver.Game.Layout.Rebuild(template.Rect);
        Assert.Equal(90, template.Rect.Height);
        Assert.Equal((0, 0, 50, 40), Place(inside));
    }
}
