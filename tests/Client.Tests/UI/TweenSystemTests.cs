/*
 * Covers the easing curves, position tweens, staggered list transitions and the page view that
 * reuses a few pages for many. Easing is a plain calculation; the rest is shown through the driver
 * and sampled at chosen times, so the expected values follow from durations, delays and sizes
 * given in each test.
 */
using System.Numerics;
using Kiv.Client.UI;
using Kiv.Client.UI.TweenSystem;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Client.Tests.UI;

public sealed class TweenSystemTests
{
    readonly Driver _driver = new();

    /// <summary>
    /// With a range of 0 to 1 the result is the eased share itself, compared to three decimals. For
    /// easeInOutQuint at 0.25 it is 16 * 0.25^5 = 0.015625. Back, spring and elastic curves may
    /// leave the range, as 1.0876975 shows.
    /// </summary>
    [Theory]
    [InlineData(EaseType.none, 0.3, 0.3)]
    [InlineData(EaseType.easeInQuad, 0.5, 0.25)]
    [InlineData(EaseType.easeOutCubic, 0.5, 0.875)]
    [InlineData(EaseType.easeInOutQuint, 0.25, 0.015625)]
    [InlineData(EaseType.easeInOutSine, 0.25, 0.1464466)]
    [InlineData(EaseType.easeOutExpo, 0.5, 0.96875)]
    [InlineData(EaseType.easeInCirc, 0.5, 0.1339746)]
    [InlineData(EaseType.spring, 0.5, 1.051)]
    [InlineData(EaseType.easeOutBounce, 0.5, 0.765625)]
    [InlineData(EaseType.easeOutBack, 0.5, 1.0876975)]
    [InlineData(EaseType.easeInOutBack, 0.25, -0.0996818)]
    [InlineData(EaseType.easeOutElastic, 0.5, 1.015625)]
    [InlineData(EaseType.punch, 0.5, 0.5)]
    public void Eases_follow_their_equations(EaseType type, double time, double share) =>
        Assert.Equal(share, EaseManager.EasingFromType(0, 1, (float)time, type), 3);

    [Fact]
    public void A_tween_runs_there_and_back_and_tells_each_end()
    {
        var frame = new SceneObject("Frame");
        var element = new SceneObject("Element", frame);
        _driver.Show(frame);
        var ends = 0;
        // Runs for 0.5 seconds after a delay of 0.2, so at 0.1 nothing has moved and at 0.8 it has
        // ended.
        var tween = TweenPosition.Begin(element, Vector3.Zero, new(100, 0, 0), 0.5f, 0.2f);
        tween.onFinished.AddListener(() => ends++);
        _driver.StepSeconds(0.1);
        Assert.Equal(0, element.Rect.LocalPosition.X);
        _driver.StepSeconds(0.7);
        Assert.Equal((100, 1, false), (element.Rect.LocalPosition.X, ends, tween.Enabled));
        // The way back starts without the delay: after 0.2 of 0.5 seconds the element is already
        // near the middle. The paused second does not count, so 0.4 more seconds cover the
        // remaining 0.3.
        tween.PlayReverse();
        _driver.StepSeconds(0.2);
        Assert.InRange(element.Rect.LocalPosition.X, 40, 65);
        tween.Pause();
        _driver.StepSeconds(1);
        tween.Resume();
        Assert.Equal(1, ends);
        _driver.StepSeconds(0.4);
        Assert.Equal((0, 2), (element.Rect.LocalPosition.X, ends));

        // Without duration or delay the end position is set within the call, before any frame.
        TweenPosition.Begin(element, Vector3.Zero, new(7, 0, 0), 0, 0);
        Assert.Equal((7, false), (element.Rect.LocalPosition.X, tween.Enabled));
    }

    [Fact]
    public void A_list_brings_its_children_in_by_their_places()
    {
        var list = new SceneObject("List");
        // The children are deliberately out of order. From top to bottom they come in as 100, 50,
        // 0, which in child order reads 010, 011, 111.
        foreach (var y in new[] { 0, 100, 50 })
            new SceneObject($"{y}", list).Rect.LocalPosition = new(0, y);
        var transition = list.AddComponent<UITransitionList>();
        transition.showMethod = UITransitionList.MethodType.TopToBottom;
        transition.settings.data = new() { tweenBind = TweenBind.Scale, from = new() { scale = Vector3.Zero } };
        var told = "";
        transition.onTransitionComplete.AddListener((bool shown) => told += shown);
        _driver.Show(list);
        Assert.Equal("000", Scales());
        transition.Show();
        _driver.StepSeconds(0.3);
        Assert.Equal("010", Scales());
        _driver.StepSeconds(0.2);
        Assert.Equal("011", Scales());
        _driver.StepSeconds(0.4);
        Assert.Equal("111", Scales());
        transition.Hide(true);
        Assert.Equal("000", Scales());
        _driver.Step(2);
        // The first False is told before Show is called, for the hidden state in which the list
        // begins. Show adds True and the immediate hide another False.
        Assert.Equal("FalseTrueFalse", told);

        string Scales() => string.Concat(list.Children.Select(child => child.Rect.Scale.X >= 1 ? 1 : 0));
    }

    [Theory]
    [InlineData(PageView.Direction.Vertical, PageView.Anchor.TopOrLeft)]
    [InlineData(PageView.Direction.Horizontal, PageView.Anchor.TopOrLeft)]
    [InlineData(PageView.Direction.Horizontal, PageView.Anchor.BottomOrRight)]
    public void A_few_pages_stand_for_many(PageView.Direction direction, PageView.Anchor anchor)
    {
        var templates = _driver.Game.Templates;
        templates.AddAssembly(typeof(PageView).Assembly);
        templates.Add("Pages.xml", $"""
            <ScrollView width="200" height="200" movement="Clamped">
              <PageView direction="{direction}" anchor="{anchor}" maxPage="50"><Object field="m_PageBase" width="100" height="100"/></PageView>
            </ScrollView>
            """);
        var view = templates.Instantiate("Pages");
        _driver.Show(view);
        var pages = view.GetComponentInChildren<PageView>()!;
        Assert.Equal("0 1 2 3 4", Shown());
        pages.SetIndex(20);
        _driver.Step(2);
        Assert.Equal("20 21 22 23 24", Shown());
        // From 2000 this leads to 2250, where the 200 wide view touches pages 22 to 24. The five
        // live pages must cover these, and their numbers move along with the position.
        pages.anchoredPosition += 250;
        _driver.Step(2);
        Assert.Equal("21 22 23 24 25", Shown());
        pages.anchoredPosition -= 200;
        _driver.Step(2);
        Assert.Equal("20 21 22 23 24", Shown());
        // An index past the end stops at the last full view: 50 pages of 100 less the view of 200
        // give 4800, with only pages 48 and 49 left to show.
        pages.SetIndex(99);
        _driver.Step(2);
        Assert.Equal("48 49", Shown());
        Assert.Equal(4800, pages.anchoredPosition);
        // The last page ends where the view does.
        var last = _driver.Find("49").Rect;
        // Takes the page's centre into the view's own space, where the middle is zero. The last
        // page fills the far half, so its centre lies 50 from the middle: downwards, or right or
        // left depending on the anchor.
        var box = view.Rect.FromWorldPoint(last.ToWorldPoint(last.Rect.Center));
        Assert.Equal(direction == PageView.Direction.Vertical
            ? new(0, -50)
            : new Vector2(anchor == PageView.Anchor.TopOrLeft ? 50 : -50, 0), box);

        // Pages are named after their index, so the names are parsed and sorted as numbers; child
        // order may differ once pages are reused. Switched-off pages are left out.
        string Shown() =>
            string.Join(' ', pages.Owner.Children.Where(page => page.ActiveSelf).Select(page => int.Parse(page.Name)).Order());
    }
}
