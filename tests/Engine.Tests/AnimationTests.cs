using System.Numerics;
using Kiv.Engine.Animation;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Engine.Tests;

public sealed class AnimationTests
{
    readonly Game _game = new();
    readonly SceneObject _object = new("moving");
    readonly List<string> _heard = [];

    public AnimationTests() => _game.Scenes.Create("test").Add(_object);

    void Run(double seconds)
    {
        for (var i = 0; i < Math.Round(seconds * 10); i++)
            _game.Step(0.1);
    }

    [Fact]
    public void Every_ease_runs_from_zero_to_one_and_out_mirrors_in()
    {
        for (var ease = Ease.Linear; ease < Ease.Flash; ease++)
        {
            Assert.Equal((0f, 1f), (ease.At(0), ease.At(1)));
            Assert.InRange(ease.At(0.001f), -0.02f, 0.05f);
            Assert.InRange(ease.At(0.999f), 0.95f, 1.02f);
        }
        Assert.Equal(1 - Ease.InBounce.At(0.3f), Ease.OutBounce.At(0.7f), 5);
        Assert.Equal(0.125f, Ease.InCubic.At(0.5f));
    }

    [Fact]
    public void A_tween_waits_loops_and_tells_its_end_once()
    {
        var x = 5f;
        _game.Tweens.To(_object, () => x, v => x = v, 15, 1).SetDelay(0.5f).SetEase(Ease.Linear).SetLoops(2, LoopStyle.Yoyo)
            .SetId("x").OnComplete(() => _heard.Add("end"));
        Run(0.4);
        Assert.Equal(5, x);
        x = 10;
        Run(0.6);
        Assert.Equal(12.5f, x, 3);
        Run(2);
        Assert.Equal(10, x, 3);
        Assert.Equal(["end"], _heard);
        Assert.False(_game.Tweens.IsTweening("x"));
    }

    [Fact]
    public void A_dead_target_ends_its_tweens_silently_and_endless_ones_go_on()
    {
        var (x, y) = (0f, 0f);
        _game.Tweens.To(_object, () => x, v => x = v, 1, 1).SetId("short").OnComplete(() => _heard.Add("short"));
        _game.Tweens.To(null, () => y, v => y = v, 1, 1).SetId("endless").SetLoops(-1);
        Run(1.1);
        Assert.Equal(1, x);
        _game.Tweens.To(_object, () => x, v => x = v, 9, 1).OnComplete(() => _heard.Add("dead"));
        _object.DestroyNow();
        Run(3);
        Assert.Equal(["short"], _heard);
        Assert.Equal(1, x);
        Assert.True(_game.Tweens.IsTweening("endless"));
    }

    [Fact]
    public void An_animator_follows_triggers_calls_its_moments_and_never_hangs_on_a_missing_state()
    {
        using var errors = Errors.Collect();
        var animator = _object.AddComponent<Animator>();
        animator.States =
        [
            new() { name = "Rest", length = 1, loop = true },
            new()
            {
                name = "Hop", length = 0.5f,
                tracks = [new() { channel = Channel.Y, keys = Curve.Parse("0:0 0.25:40 0.5:0"), ease = Ease.Linear }],
                moments = [Moment(0, "start"), Moment(0.25f, "top"), Moment(0.5f, "end")],
            },
        ];
        animator.Transitions = [new() { to = "Hop", when = "hop" }, new() { from = "Hop", to = "Rest", exit = 1 }];
        animator.Parameters = [new() { name = "hop" }];
        animator.Rebind();

        Run(1.5);
        Assert.Equal("Rest", animator.CurrentState);
        Assert.True(animator.NormalizedTime > 1);
        animator.SetTrigger("hop");
        animator.Step(0);
        Run(0.3);
        Assert.Equal("Hop", animator.CurrentState);
        Assert.Equal(["start", "top"], _heard);
        Assert.NotEqual(Vector2.Zero, _object.Rect.Shift);
        Run(0.5);
        Assert.Equal("Rest", animator.CurrentState);
        Assert.Equal(["start", "top", "end"], _heard);
        Assert.Equal(0, _object.Rect.Shift.Y, 3);

        animator.Play("Nowhere");
        Assert.True(animator.NormalizedTime >= 1);
        Assert.Single(errors);

        AnimationMoment Moment(float at, string text)
        {
            var moment = new AnimationMoment { at = at };
            moment.call.AddListener(() => _heard.Add(text));
            return moment;
        }
    }
}
