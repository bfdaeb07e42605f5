/*
 * Checks the timing of nested routines on a bare game loop: a worker's routine waits for a second
 * one, started either by the test or by the loop, and a bar is logged before each frame to show
 * which frame an entry belongs to.
 */
using System.Collections;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Xunit;

namespace Kiv.Engine.Tests;

public sealed class RoutineTests
{
    readonly Game _game = new();
    readonly Worker _worker;
    readonly List<string> _heard = [];

    public RoutineTests()
    {
        var owner = new SceneObject("owner");
        _game.Scenes.Create("test").Add(owner);
        _worker = owner.AddComponent<Worker>();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_waits_for_a_nested_routine_goes_on_in_the_frame_in_which_that_ends(bool startsItself)
    {
        _worker.StartRoutine(Outer());
        for (var frame = 0; frame < 4; frame++)
        {
            _heard.Add("|");
            _game.Step(0.1);
        }
        // Outer goes on and starts Inner in the first frame. Both entries follow the second bar
        // with none between them, so waiting costs no extra frame.
        Assert.Equal(["|", "|", "inner", "outer", "|", "|"], _heard);

        IEnumerator Outer()
        {
            yield return null;
            yield return startsItself ? _worker.StartRoutine(Inner()) : Inner();
            _heard.Add("outer");
        }

        IEnumerator Inner()
        {
            yield return null;
            _heard.Add("inner");
        }
    }

    sealed class Worker : Component;
}
