using System.Numerics;
using Kiv.Engine.Controls;
using Kiv.Engine.Drawing;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Engine.Tests.Controls;

public sealed class ScrollViewTests
{
    readonly Driver _driver = new();
    readonly ScrollView _view;

    public ScrollViewTests()
    {
        var view = new SceneObject("view");
        view.Rect.SizeDelta = new(400);
        view.AddComponent<TapArea>();
        var content = new SceneObject("content", view);
        content.Rect.AnchorMin = content.Rect.AnchorMax = content.Rect.Pivot = new(0, 1);
        content.Rect.SizeDelta = new(400, 1000);
        content.Rect.AnchoredPosition = Vector2.Zero;
        _view = view.AddComponent<ScrollView>();
        _view.Content = content.Rect;
        _driver.Show(view);
    }

    float Y => _view.ContentPosition.Y;

    [Fact]
    public void A_drag_moves_the_content_and_a_flick_carries_it_on()
    {
        _driver.Drag("view", new(50, 100));
        Assert.InRange(Y, 90, 150);
        Assert.Equal(0, _view.ContentPosition.X);
        var speed = _view.Velocity.Y;
        Assert.True(speed > 100);
        _driver.Step(30);
        Assert.InRange(_view.Velocity.Y, 1, speed * 0.2f);
    }

    [Theory]
    [InlineData(ScrollMovement.Elastic, -100, -1)]
    [InlineData(ScrollMovement.Clamped, 0, 0)]
    [InlineData(ScrollMovement.Unrestricted, -201, -199)]
    public void Pulled_past_its_end_the_content_follows_as_its_movement_allows(ScrollMovement movement, float low, float high)
    {
        _view.Movement = movement;
        _driver.Game.Events.Input.PointerDown(new(320, 568));
        _driver.Game.Events.Input.PointerMove(new(320, 558));
        _driver.Step();
        _driver.Game.Events.Input.PointerMove(new(320, 358));
        _driver.Step();
        Assert.InRange(Y, low, high);
        Assert.Equal(movement != ScrollMovement.Clamped, _view.VerticalPosition > 1);
        _driver.Game.Events.Input.PointerUp(new(320, 358));
        _view.StopMovement();
        _driver.Step();
        _view.StopMovement();
        _driver.Step(30);
        Assert.Equal(movement == ScrollMovement.Unrestricted ? -200 : 0, Y, 0);
    }

    [Fact]
    public void Whoever_writes_the_velocity_moves_the_content()
    {
        _view.Velocity = new(0, 300);
        _driver.Step();
        Assert.InRange(Y, 9, 10);
        _view.Velocity = new(0, 100000);
        _driver.Step(60);
        Assert.Equal((600f, 0f), (MathF.Round(Y), MathF.Round(_view.VerticalPosition, 3)));
    }

    [Fact]
    public void The_wheel_turns_the_content_from_beside_the_canvas_too()
    {
        _driver.Game.Events.Input.PointerMove(new(-200, 568));
        _driver.Game.Events.Input.Wheel(new(0, -2));
        _driver.Step();
        Assert.Equal(180, Y);
    }

    [Fact]
    public void Wheel_scrollbar_and_normalised_position_agree()
    {
        var track = new SceneObject("track", _view.Owner);
        track.Rect.SizeDelta = new(20, 400);
        track.Rect.AnchoredPosition = new(190, 0);
        track.AddComponent<TapArea>();
        var handle = new SceneObject("handle", track);
        handle.Rect.SizeDelta = new(20, 0);
        var bar = track.AddComponent<Scrollbar>();
        bar.Handle = handle.Rect;
        _view.VerticalBar = bar;

        _driver.Wheel("view", new(0, -2));
        Assert.Equal(180, Y);
        Assert.Equal((0.4f, 0.7f), (bar.Size, MathF.Round(bar.Value, 3)));
        _driver.Drag("handle", new(0, -240));
        Assert.Equal(0, _view.VerticalPosition, 3);
        _view.VerticalPosition = 0.5f;
        Assert.Equal(300, Y);
    }
}
