/*
 * Proves that a page with a recycling list costs nothing while idle: the test class serves as the
 * list's data source, shows the page, lets it settle and draws it, then checks a thousand further
 * steps for allocated bytes and for a pending redraw.
 */
using Kiv.Engine.Controls;
using Kiv.Engine.Drawing;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Engine.Tests;

public sealed class IdleFrameTests : IRecyclingSource
{
    RecyclingCell _template = null!;

    int IRecyclingSource.GetNumberOfCells(RecyclingList list) => 100;
    float IRecyclingSource.GetCellViewSize(RecyclingList list, int dataIndex) => 50;
    RecyclingCell IRecyclingSource.GetCellView(RecyclingList list, int dataIndex, int cellIndex) => list.GetCellView(_template);

    [Fact]
    public void A_frame_in_which_nothing_happens_allocates_nothing_and_needs_no_picture()
    {
        var driver = new Driver();
        var page = new SceneObject("page");
        page.Rect.Stretch();
        _template = new SceneObject("row", page, active: false).AddComponent<RecyclingCell>();
        _template.Owner.AddComponent<Panel>();
        _template.Owner.AddComponent<Clickable>();
        var list = page.AddComponent<RecyclingList>();
        list.Source = this;
        driver.Show(page);
        list.ReloadData();
        driver.Game.Events.Input.PointerMove(new(320, 500));
        // These steps and the picture come before the first reading, so whatever is allocated on
        // first use stays out of the count.
        driver.Step(30);
        driver.Picture().Dispose();
        driver.Step(2);
        var before = GC.GetAllocatedBytesForCurrentThread();
        driver.Step(1000);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.False(driver.Game.NeedsRedraw);
    }
}
