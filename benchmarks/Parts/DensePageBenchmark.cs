/*
 * Draws one page of boxes and texts in two ways, to show what the scene tree adds to the bare
 * drawing calls. Fill builds both from the same positions, colours and strings: objects under a
 * canvas for the game, and a list of ready paints and text blobs for the direct way. DirectCalls
 * and SceneTree draw onto the same surface, while IdleFrame only steps the game. A change to the
 * look of one side has to be made on the other too, or the ratio means nothing.
 */
using BenchmarkDotNet.Attributes;
using Kiv.Engine.Drawing;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using SkiaSharp;

namespace Kiv.Benchmarks;

/// <summary>
/// 300 gradient boxes with 300 Japanese texts. Through the scene tree they may take at most 1.2 times as long as the same calls
/// made directly; a frame in which nothing happens takes below 0.1 ms and allocates nothing.
/// </summary>
[Config(typeof(SameProcess)), MemoryDiagnoser]
public class DensePageBenchmark
{
    const float Width = 124, Height = 17, TextSize = 16;
    static readonly string[] Texts = ["佐藤 健太郎", "九回裏二死満塁", "東京ランタンズ", "打率.318 本塁打24", "中継ぎ投手"];
    static readonly SKColor[] Colors = [new(0xFF, 0xDC, 0x4D), new(0xE6, 0xB9, 0x05)];

    readonly SKSurface _surface = SKSurface.Create(new SKImageInfo(640, 1136));
    readonly List<(SKRect Area, SKPaint Face, SKTextBlob Text, SKPoint Baseline)> _calls = [];
    readonly SKPaint _white = new() { Color = SKColors.White, IsAntialias = true };
    Game _game = null!;

    [GlobalSetup]
    public void Fill()
    {
        _game = new Game();
        var root = new SceneObject("page");
        root.Rect.Stretch();
        root.AddComponent<Canvas>();
        _game.Scenes.Create("page").Add(root);
        var font = new SKFont(Fonts.RegularTypeface, TextSize) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None };
        for (var i = 0; i < 300; i++)
        {
            // Five columns and sixty rows fill 640 by 1080 of the surface. Box 7 stands at x 256,
            // y 18, as i / 5 is a whole division, and its text is the third with a 7 behind it.
            var (x, y, text) = (i % 5 * 128f, i / 5 * 18f, Texts[i % 5] + i % 10);
            AddToTree(root, x, y, text);
            _calls.Add((SKRect.Create(x, y, Width, Height), new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateLinearGradient(new(0, y), new(0, y + Height), Colors, SKShaderTileMode.Clamp),
            }, SKTextBlob.Create(text, font)!, new(x + 4, y + 14)));
        }
        // One step before the measuring, so that the first-time work of the new objects isn't
        // counted.
        _game.Step(1 / 30.0);
    }

    static void AddToTree(SceneObject root, float x, float y, string content)
    {
        var box = new SceneObject("box", root);
        // Anchored and pivoted at the top left corner. Heights grow upwards in the tree but
        // downwards on the surface, hence the minus before y below.
        box.Rect.AnchorMin = box.Rect.AnchorMax = box.Rect.Pivot = new(0, 1);
        box.Rect.SizeDelta = new(Width, Height);
        box.Rect.AnchoredPosition = new(x, -y);
        var panel = box.AddComponent<Panel>();
        (panel.Fill, panel.Corners) = (Engine.Drawing.Fill.Vertical(Colors), 4);
        var inside = new SceneObject("text", box);
        // The inset of 4 at the sides matches the x + 4 of the direct calls.
        inside.Rect.Stretch(4, 0, 4, 0);
        var text = inside.AddComponent<Text>();
        (text.Content, text.Size, text.LineHeight) = (content, TextSize, 1);
    }

    [Benchmark(Baseline = true)]
    public void DirectCalls()
    {
        _surface.Canvas.Clear(SKColors.Black);
        foreach (var call in _calls)
        {
            _surface.Canvas.DrawRoundRect(call.Area, 4, 4, call.Face);
            _surface.Canvas.DrawText(call.Text, call.Baseline.X, call.Baseline.Y, _white);
        }
    }

    [Benchmark]
    public void SceneTree()
    {
        // Marks the picture as out of date, so that each call has a page to draw.
        _game.RequestRedraw();
        _game.Draw(_surface.Canvas);
    }

    [Benchmark]
    public void IdleFrame() => _game.Step(1 / 30.0);
}
