/*
 * Tests the pager that snaps to one of six pages side by side, and how it shares drags with the
 * lists on those pages. The constructor builds the pager from a template; each test then sets a
 * target or drags, lets a few frames pass and waits in Rest before reading the page index and
 * content position.
 */
using Kiv.Client.UI;
using Kiv.Engine.Loop;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Client.Tests.UI;

public sealed class ScrollSnapTests
{
    readonly Driver _driver = new();
    readonly ScrollSnap _snap;

    /// <summary>Six pages as on the home screen, the third at the origin, with a list on each.</summary>
    public ScrollSnapTests()
    {
        var templates = Game.Current.Templates;
        templates.AddAssembly(typeof(ScrollSnap).Assembly);
        // Page i starts at (i - 2) * 640, so page 2 lies at the origin and is the first one
        // snapped to. To show page 5 the content has to move to (2 - 5) * 640 = -1920.
        templates.Add("Pager.xml", "<ScrollView name='Pager' horizontal='true' vertical='false' movement='Unrestricted' with='ScrollSnap TapArea'>"
            + "<Object name='Pages' field='m_content'>" + string.Concat(Enumerable.Range(0, 6).Select(i =>
                $"<Object name='Page{i}' left='{(i - 2) * 640}' width='640'><NestableScrollRect name='List{i}' with='TapArea'>"
                + $"<Object name='Rows{i}' field='m_content' pivot='0 1' top='0' height='3000'/></NestableScrollRect>"
                + $"<RecyclingScrollerController name='LongList{i}' with='TapArea' bottom='0' height='200'/></Object>"))
            + "</Object></ScrollView>");
        _driver.Show(templates.Instantiate("Pager"));
        _snap = _driver.Find<ScrollSnap>("Pager");
        _driver.Step();
    }

    void Rest() => _driver.WaitUntil(() => !_snap.isSnapping && !_snap.Dragging, "the pager rests", 120);

    [Fact]
    public void Comes_to_rest_on_whatever_page_is_asked_for_or_swiped_to()
    {
        Assert.Equal(2, _snap.snapIndex);
        foreach (var page in new[] { 5, 0, 3 })
        {
            _snap.SetSnapTarget(_driver.Find($"Page{page}").Rect, false);
            // Gives the snap time to begin; Rest could otherwise return before anything has moved.
            _driver.Step(2);
            Rest();
            Assert.Equal(page, _snap.snapIndex);
            Assert.Equal((2 - page) * 640, _snap.scrollRect.ContentPosition.X, 0.01);
        }
        // A quick swipe of 130 turns the page although it is far less than half of 640. The slower
        // drag of 60 below springs back to the same page.
        _driver.Drag("Page3", new(-130, 0), 6);
        _driver.Step(2);
        Rest();
        Assert.Equal(4, _snap.snapIndex);
        _driver.Drag("Page4", new(60, 0), 20);
        _driver.Step(2);
        Rest();
        Assert.Equal(4, _snap.snapIndex);
        // With true the target is reached without a glide: two frames later the content is exactly
        // at 640.
        _snap.SetSnapTarget(_driver.Find("Page1").Rect, true);
        _driver.Step(2);
        Assert.Equal((1, 640f), (_snap.snapIndex, _snap.scrollRect.ContentPosition.X));
    }

    [Fact]
    public void A_list_on_a_page_keeps_vertical_drags_and_hands_on_the_others()
    {
        var list = _driver.Find<NestableScrollRect>("List2");
        _driver.Drag("List2", new(30, 200));
        Assert.True(list.ContentPosition.Y > 150);
        Rest();
        Assert.Equal(2, _snap.snapIndex);

        var before = list.ContentPosition.Y;
        // Lets the list glide to a stop, so that any later change of its position could come only
        // from the next drag.
        _driver.StepSeconds(3);
        before = list.ContentPosition.Y;
        // Mostly sideways, so the whole drag goes to the pager and the list must not take even its
        // vertical share of 100.
        _driver.Drag("List2", new(-400, 100));
        _driver.Step(2);
        Rest();
        Assert.Equal(3, _snap.snapIndex);
        Assert.Equal(before, list.ContentPosition.Y);
        _driver.Drag("LongList3", new(-400, 100));
        _driver.Step(2);
        Rest();
        Assert.Equal(4, _snap.snapIndex);
    }
}
