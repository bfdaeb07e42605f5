using Kiv.Engine.Animation;
using Kiv.Engine.Controls;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Engine.Tests.Controls;

public sealed class RecyclingListTests : IRecyclingSource
{
    readonly Driver _driver = new();
    readonly RecyclingList _list;
    readonly RecyclingCell _template;
    int _count = 10_000;
    Func<int, float> _size = _ => 90;

    public RecyclingListTests()
    {
        var view = new SceneObject("view");
        view.Rect.SizeDelta = new(400);
        _template = new SceneObject("row", view, active: false).AddComponent<RecyclingCell>();
        _list = view.AddComponent<RecyclingList>();
        _list.Spacing = 10;
        _list.Source = this;
        _driver.Show(view);
    }

    int IRecyclingSource.GetNumberOfCells(RecyclingList list) => _count;
    float IRecyclingSource.GetCellViewSize(RecyclingList list, int dataIndex) => _size(dataIndex);
    RecyclingCell IRecyclingSource.GetCellView(RecyclingList list, int dataIndex, int cellIndex) => list.GetCellView(_template);

    (int First, int Last) Visible => (_list.FirstVisibleIndex, _list.LastVisibleIndex);

    [Fact]
    public void Only_the_visible_rows_of_ten_thousand_live()
    {
        _list.ReloadData();
        Assert.Equal((0, 3), Visible);
        for (var i = 0; i < 50; i++)
        {
            _list.ScrollPosition += 19_990.5f;
            _driver.Step();
        }
        Assert.Equal((9995, 9999), Visible);
        Assert.InRange(_driver.Find("Container").Children.Count, 5, 6);
        Assert.All(_list.ShownCells, cell => Assert.True(cell.IsShown && cell.Owner.ActiveInHierarchy));
        _list.ReloadData(1);
        Assert.Equal((9996, 9999), Visible);
    }

    [Fact]
    public void Rows_of_differing_sizes_even_none_stand_where_they_belong()
    {
        _size = i => i % 3 * 50;
        _list.Padding = new(0, 20, 0, 0);
        _list.ReloadData();
        Assert.Equal((0, 7), Visible);
        // Two rounds of (0 + 50 + 100 + 3 gaps) below the padding.
        Assert.Equal(20 + 2 * 180, _list.PositionOf(6));
        Assert.Equal(-(20 + 180 + 10), _list.ShownCells[4].Rect.AnchoredPosition.Y + _list.ShownCells[4].Rect.Height / 2);
        _list.ScrollPosition = _list.PositionOf(300);
        Assert.Equal(300, _list.FirstVisibleIndex);
        Assert.Equal(301, _list.IndexAt(_list.PositionOf(301) + 49));
    }

    [Fact]
    public void A_row_may_change_its_own_list_while_it_is_filled()
    {
        using var errors = Errors.Collect();
        var changed = false;
        _list.CellVisibilityChanged += cell =>
        {
            if (changed || !cell.IsShown || cell.DataIndex < 2)
                return;
            (changed, _count) = (true, 1);
            _list.ReloadData();
        };
        _list.ReloadData();
        _driver.Step(2);
        Assert.Empty(errors);
        Assert.Equal((0, 0), Visible);
    }

    [Fact]
    public void A_jump_travels_in_its_time_and_tells_of_rows_that_come_and_go()
    {
        var (came, went) = (0, 0);
        _list.CellVisibilityChanged += cell => _ = cell.IsShown ? came++ : went++;
        _list.ReloadData();
        var done = false;
        _list.JumpTo(500, ease: Ease.OutCubic, seconds: 1, done: () => done = true, withSpacing: false);
        _driver.Step(15);
        Assert.InRange(_list.ScrollPosition, 25_001, 49_999);
        Assert.False(done);
        _driver.Step(20);
        Assert.True(done);
        Assert.Equal((500, 503), Visible);
        Assert.Equal(4, came - went);
    }

    [Fact]
    public void A_list_filled_before_it_has_its_size_still_opens_at_its_end()
    {
        _list.Rect.SizeDelta = new(400, 0);
        _list.ReloadData(1);
        _driver.Step();
        _list.Rect.SizeDelta = new(400, 400);
        _driver.Step();
        Assert.Equal((9996, 9999), Visible);
    }
}
