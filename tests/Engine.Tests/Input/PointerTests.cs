/*
 * Checks how pointer and key input reaches components, by playing taps, drags and raw events
 * through a driver and comparing what was heard. The constructor shows two nested square tap
 * areas, inner within outer, and a test then adds the recorders it needs. Recorders write their
 * object's name and the event to one shared list, so the order of entries is the order of
 * delivery. Raw events are followed by a Step before their effect is read.
 */
using Kiv.Engine.Drawing;
using Kiv.Engine.Input;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Engine.Tests.Input;

public sealed class PointerTests
{
    readonly Driver _driver = new();
    readonly SceneObject _outer = Area("outer", 400);
    readonly SceneObject _inner;
    /// <summary>
    /// Static because recorders are created by AddComponent and get no reference to the test. The
    /// constructor clears it, since xUnit makes a new instance for each test.
    /// </summary>
    static readonly List<string> Heard = [];

    public PointerTests()
    {
        Heard.Clear();
        _inner = Area("inner", 100, _outer);
        _driver.Show(_outer);
    }

    static SceneObject Area(string name, float size, SceneObject? parent = null)
    {
        var area = new SceneObject(name, parent);
        area.Rect.SizeDelta = new(size);
        area.AddComponent<TapArea>();
        return area;
    }

    [Fact]
    public void A_tap_enters_presses_releases_and_clicks_in_this_order()
    {
        _inner.AddComponent<PressRecorder>();
        _driver.Tap("inner");
        Assert.Equal(["inner enter", "inner down", "inner up", "inner click"], Heard);
    }

    [Fact]
    public void A_drag_takes_the_press_away_from_the_button_inside()
    {
        _inner.AddComponent<PressRecorder>();
        _outer.AddComponent<DragRecorder>();
        _driver.Drag("inner", new(0, 30), 3);
        // Once outer begins to drag, inner gets its up at once, ahead of the first drag, and no
        // click follows.
        Assert.Equal(["inner enter", "inner down", "outer potential", "outer begin",
            "inner up", "outer drag", "outer drag", "outer drag", "outer end"], Heard);
        Heard.Clear();
        // One unit below the threshold is still a click. No second enter is heard, because the
        // first drag left the pointer 30 units from the centre of inner, which reaches 50.
        _driver.Drag("inner", new(0, EventSystem.DragThreshold - 1), 3);
        Assert.Equal(["inner down", "outer potential", "inner up", "inner click"], Heard);
    }

    [Fact]
    public void A_release_elsewhere_is_no_click_and_a_cover_takes_the_tap()
    {
        _inner.AddComponent<PressRecorder>();
        // Inner reaches 50 units to the side, so a release 100 to the right falls outside it but
        // still on outer.
        _driver.DragFrom(new(320, 568), new(100, 0), 2);
        Assert.DoesNotContain("inner click", Heard);
        // Added after inner under the same parent, the cover lies on top. Tap by name then throws,
        // while TapAt presses the point whatever is there.
        Area("cover", 50, _outer);
        Assert.Throws<DriverException>(() => _driver.Tap("inner"));
        _driver.TapAt(new(320, 568));
        Assert.DoesNotContain("inner click", Heard);
    }

    [Fact]
    public void A_press_whose_release_was_lost_is_given_up_for_the_next_one()
    {
        _inner.AddComponent<PressRecorder>();
        // A down without an up: the next tap first brings inner an up with no click, then a
        // complete press.
        _driver.Game.Events.Input.PointerDown(_inner.Rect.WorldPosition);
        _driver.Step();
        _driver.Tap("inner");
        Assert.Equal(["inner enter", "inner down", "inner up", "inner down", "inner up", "inner click"], Heard);
    }

    [Fact]
    public void A_key_that_is_held_is_pressed_once()
    {
        var events = _driver.Game.Events;
        events.Input.KeyDown(Key.Enter);
        _driver.Step();
        Assert.True(events.IsPressed(Key.Enter));
        events.Input.KeyDown(Key.Enter, isRepeat: true);
        _driver.Step();
        Assert.False(events.IsPressed(Key.Enter));
    }

    [Fact]
    public void What_lies_beside_the_canvas_takes_no_taps()
    {
        _driver.Game.Screen.Resize(1600, 1136);
        _inner.AddComponent<PressRecorder>();
        _inner.Rect.LocalPosition = new(500, 0);
        _driver.TapAt(_inner.Rect.WorldPosition);
        Assert.Empty(Heard);
    }

    [Fact]
    public void A_handler_that_throws_is_logged_and_the_next_one_still_hears()
    {
        using var errors = Errors.Collect();
        // Added ahead of the recorder on the same object, so that the exception comes before the
        // click it must not stop.
        _inner.AddComponent<Thrower>();
        _inner.AddComponent<PressRecorder>();
        _driver.Tap("inner");
        Assert.Single(errors);
        Assert.Contains("inner click", Heard);
    }

    [Fact]
    public void Code_can_hand_a_drag_on_to_every_ancestor()
    {
        _outer.AddComponent<DragRecorder>();
        _inner.SendToAncestors<IBeginDrag>(new PointerEvent());
        Assert.Equal(["outer begin"], Heard);
    }

    [Fact]
    public void One_caller_gets_the_escape_of_a_frame()
    {
        var events = _driver.Game.Events;
        events.Input.KeyDown(Key.Escape);
        _driver.Step();
        Assert.False(events.IsEscapeReleased);
        events.Input.KeyUp(Key.Escape);
        _driver.Step();
        // Tuple items are evaluated left to right: the first call takes the escape and the second
        // finds it gone.
        Assert.Equal((true, false), (events.TakeEscape(), events.TakeEscape()));
    }

    sealed class PressRecorder : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerEnter(PointerEvent e) => Heard.Add($"{Name} enter");
        public void OnPointerExit(PointerEvent e) => Heard.Add($"{Name} exit");
        public void OnPointerDown(PointerEvent e) => Heard.Add($"{Name} down");
        public void OnPointerUp(PointerEvent e) => Heard.Add($"{Name} up");
        public void OnPointerClick(PointerEvent e) => Heard.Add($"{Name} click");
    }

    sealed class DragRecorder : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag
    {
        public void OnPotentialDrag(PointerEvent e) => Heard.Add($"{Name} potential");
        public void OnBeginDrag(PointerEvent e) => Heard.Add($"{Name} begin");
        public void OnDrag(PointerEvent e) => Heard.Add($"{Name} drag");
        public void OnEndDrag(PointerEvent e) => Heard.Add($"{Name} end");
    }

    sealed class Thrower : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent e) => throw new InvalidOperationException("on purpose");
    }
}
