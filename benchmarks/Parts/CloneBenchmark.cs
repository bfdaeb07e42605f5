using BenchmarkDotNet.Attributes;
using Kiv.Engine.Drawing;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;

namespace Kiv.Benchmarks;

/// <summary>A copy of 200 objects with their components takes below 1 ms, and no more than making them in code.</summary>
[Config(typeof(SameProcess)), MemoryDiagnoser]
public class CloneBenchmark
{
    SceneObject _template = null!;

    [GlobalSetup]
    public void Fill()
    {
        _ = new Game();
        _template = Make();
    }

    [Benchmark(Baseline = true)]
    public SceneObject MadeInCode() => Make();

    [Benchmark]
    public SceneObject Cloned() => _template.Clone();

    /// <summary>Rows of a panel with a text.</summary>
    static SceneObject Make()
    {
        var root = new SceneObject("dialog");
        for (var i = 0; i < 100; i++)
        {
            var row = new SceneObject("row", root);
            row.AddComponent<Panel>().Corners = 8;
            new SceneObject("text", row).AddComponent<Text>().Content = "九回裏";
        }
        return root;
    }
}
