/*
 * Scrolls two recycling lists, one of a hundred rows and one of ten thousand, to show whether the
 * cost of a frame grows with the length. Fill makes both in the same game before the measuring,
 * and each benchmark moves its list by half a row and steps the game once. Rows supplies the
 * cells.
 */
using BenchmarkDotNet.Attributes;
using Kiv.Engine.Controls;
using Kiv.Engine.Drawing;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;

namespace Kiv.Benchmarks;

/// <summary>A frame of scrolling by half a row: ten thousand rows may cost what a hundred cost.</summary>
[Config(typeof(SameProcess)), MemoryDiagnoser]
public class ListScrollBenchmark
{
    const float RowSize = 72;
    readonly Game _game = new();
    RecyclingList _short = null!, _long = null!;

    [GlobalSetup]
    public void Fill()
    {
        _short = Make(100);
        _long = Make(10_000);
    }

    RecyclingList Make(int rows)
    {
        var page = new SceneObject("page");
        page.Rect.Stretch();
        // The template is inactive, so it serves only as the pattern for cells and isn't shown as
        // a row itself.
        var template = new SceneObject("row", page, active: false).AddComponent<RecyclingCell>();
        template.Owner.AddComponent<Panel>();
        new SceneObject("text", template.Owner).AddComponent<Text>();
        var list = page.AddComponent<RecyclingList>();
        list.Source = new Rows(rows, template);
        _game.Scenes.Create("page").Add(page);
        list.ReloadData();
        // A list without a proper height would show hardly any cells, and both benchmarks would
        // then measure nothing.
        if (list.ShownCells.Count < 10)
            throw new InvalidOperationException($"A page shows {list.ShownCells.Count} rows.");
        return list;
    }

    [Benchmark(Baseline = true)]
    public void HundredRows() => Scroll(_short);

    [Benchmark]
    public void TenThousandRows() => Scroll(_long);

    void Scroll(RecyclingList list)
    {
        var next = list.ScrollPosition + RowSize / 2;
        // Past the end it starts again from the top, so scrolling can go on for as many calls as
        // are measured.
        list.ScrollPosition = next > list.ScrollSize ? 0 : next;
        _game.Step(1 / 30.0);
    }

    sealed class Rows(int count, RecyclingCell template) : IRecyclingSource
    {
        public int GetNumberOfCells(RecyclingList list) => count;
        public float GetCellViewSize(RecyclingList list, int dataIndex) => RowSize;

        public RecyclingCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
        {
            var cell = list.GetCellView(template);
            // The text is set at each request, as a reused cell still carries that of another row.
            cell.Owner.GetComponentInChildren<Text>(true)!.Content = $"選手{dataIndex}";
            return cell;
        }
    }
}
