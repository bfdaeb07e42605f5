using System.Numerics;
using Kiv.Engine.Drawing;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using SkiaSharp;
using Xunit;

namespace Kiv.Engine.Tests.Drawing;

public sealed class CanvasTests
{
    static readonly Vector2 Middle = new(320, 568);

    readonly Driver _driver = new();
    readonly SceneObject _root = new("root");

    public CanvasTests()
    {
        _root.Rect.Stretch();
        _root.AddComponent<Canvas>();
        _driver.Show(_root);
    }

    static SceneObject Panel(SceneObject parent, SKColor color, float size = 100)
    {
        var made = new SceneObject(color.ToString(), parent);
        made.Rect.SizeDelta = new(size);
        made.AddComponent<Panel>().Fill = color;
        made.GetComponent<Panel>()!.TakesTaps = true;
        return made;
    }

    static Canvas Layer(SceneObject at, int order)
    {
        var canvas = at.AddComponent<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingOrder = order;
        return canvas;
    }

    SKColor At(float x, float y)
    {
        using var picture = _driver.Picture();
        return picture.GetPixel((int)x, (int)y);
    }

    string? TopmostAt(Vector2 point)
    {
        var found = new List<Graphic>();
        _driver.Game.DrawOrder.FindAt(point, found);
        return found.FirstOrDefault()?.Name;
    }

    sealed class Counter : Graphic
    {
        public int Drawn;
        protected internal override void Draw(SKCanvas canvas, SKSize size, float opacity) => Drawn++;
    }

    [Theory]
    [InlineData("#102030", 2000, 1, 0)]
    [InlineData("#102030", 600, 1, 0)]
    [InlineData("#102030", 300, 1, 1)]
    [InlineData("#102030F0", 2000, 1, 1)]
    [InlineData("#102030", 2000, 0.9f, 1)]
    public void Only_what_lies_well_behind_a_large_opaque_surface_is_left_out(string color, float size, float alpha, int drawn)
    {
        var behind = Panel(_root, SKColors.Red).AddComponent<Counter>();
        var ground = Panel(_root, Colors.Parse(color), size);
        ground.AddComponent<CanvasGroup>().Alpha = alpha;
        _driver.Picture().Dispose();
        Assert.Equal(drawn, behind.Drawn);
    }

    [Fact]
    public void A_window_shows_what_is_behind_it_at_its_round_corners_and_beside_it()
    {
        Panel(_root, SKColors.Red, 1200);
        var window = Panel(_root, SKColors.Blue, 600);
        window.GetComponent<Panel>()!.Corners = 60;
        Assert.Equal([SKColors.Red, SKColors.Red, SKColors.Blue, SKColors.Blue],
            new[] { At(22, 270), At(10, 568), At(24, 568), At(320, 568) });
    }

    [Fact]
    public void A_dialogs_mask_darkens_the_whole_of_a_wide_window()
    {
        _driver.Game.Screen.Surroundings = new((canvas, _, _) => canvas.Clear(SKColors.White));
        _driver.Game.Screen.Resize(1600, 900);
        var mask = Panel(_root, SKColors.Black.WithAlpha(0x80));
        Assert.Equal(SKColors.White, At(100, 450));

        mask.GetComponent<Panel>()!.FillsWindow = true;
        Assert.InRange(At(100, 450).Red, 126, 128);
    }

    [Fact]
    public void Sorted_canvases_lie_over_later_siblings_and_equal_ones_keep_the_order_of_the_tree()
    {
        var red = Panel(_root, SKColors.Red);
        var blue = Panel(_root, SKColors.Blue);
        Assert.Equal(SKColors.Blue, At(320, 568));

        Layer(red, 5);
        Assert.Equal(SKColors.Red, At(320, 568));
        Assert.Equal(red.Name, TopmostAt(Middle));

        Layer(blue, 5);
        Assert.Equal(SKColors.Blue, At(320, 568));
        Assert.Equal(blue.Name, TopmostAt(Middle));
    }

    [Fact]
    public void A_canvas_without_an_order_of_its_own_reads_the_one_above()
    {
        var dialog = Layer(Panel(_root, SKColors.Red), 200);
        var inner = Panel(dialog.Owner, SKColors.Blue).AddComponent<Canvas>();
        inner.SortingOrder = 7;
        Assert.Equal(200, inner.SortingOrder);
        Assert.Same(_root.GetComponent<Canvas>(), inner.Root);

        dialog.SortingOrder = 210;
        Assert.Equal(210, inner.SortingOrder);
        inner.OverrideSorting = true;
        Assert.Equal(7, inner.SortingOrder);
    }

    [Fact]
    public void A_clip_cuts_nested_canvases_for_the_eye_and_for_taps()
    {
        var window = new SceneObject("window", _root);
        window.Rect.SizeDelta = new(40);
        window.AddComponent<RectMask>();
        var row = Panel(window, SKColors.Red);
        Layer(row, 50);

        Assert.Equal(SKColors.Red, At(320, 568));
        Assert.NotEqual(SKColors.Red, At(350, 568));
        Assert.Equal(row.Name, TopmostAt(Middle));
        Assert.Null(TopmostAt(Middle + new Vector2(30, 0)));
    }

    [Fact]
    public void A_mask_cuts_at_the_shape_of_its_panel_or_image()
    {
        var round = Panel(_root, SKColors.White);
        round.GetComponent<Panel>()!.Corners = 50;
        round.AddComponent<Mask>();
        Panel(round, SKColors.Red, 200);
        Assert.Equal(SKColors.Red, At(320, 568));
        Assert.NotEqual(SKColors.Red, At(275, 523));

        round.SetActive(false);
        var disc = new SceneObject("disc", _root);
        disc.AddComponent<Image>().Sprite = new VectorSprite("disc", 10, 10, canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White };
            canvas.DrawCircle(5, 5, 5, paint);
        });
        disc.AddComponent<Mask>();
        Panel(disc, SKColors.Lime, 200);
        Assert.Equal(SKColors.Lime, At(320, 568));
        Assert.NotEqual(SKColors.Lime, At(275, 523));
    }

    [Fact]
    public void A_picture_looks_the_same_while_it_grows_and_turns_and_is_sharp_at_rest()
    {
        var flag = new SceneObject("flag", _root);
        flag.Rect.SizeDelta = new(200);
        flag.AddComponent<Image>().Sprite = new VectorSprite("flag", 20, 20, canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.Red };
            canvas.DrawRect(0, 0, 10, 20, paint);
            paint.Color = SKColors.Lime;
            canvas.DrawRect(10, 0, 10, 20, paint);
        });
        for (var frame = 1; frame <= 6; frame++)
        {
            flag.Rect.Scale = new(frame * 0.2f);
            flag.Rect.Rotation = new(0, 0, frame * 15);
            var side = Vector2.Transform(new(frame * 10, 0), Matrix3x2.CreateRotation(-frame * 15 * MathF.PI / 180));
            Assert.Equal(SKColors.Red, At(320 - side.X, 568 - side.Y));
            Assert.Equal(SKColors.Lime, At(320 + side.X, 568 + side.Y));
        }
        flag.Rect.Scale = Vector3.One;
        flag.Rect.Rotation = default;
        for (var frame = 0; frame < 3; frame++)
            Assert.Equal((SKColors.Red, SKColors.Lime), (At(319, 568), At(320, 568)));
    }

    [Fact]
    public void What_lies_behind_a_hole_stays_bright_and_takes_taps()
    {
        var target = Panel(_root, SKColors.Red);
        var dark = new SceneObject("dark", _root);
        dark.Rect.Stretch();
        var layer = dark.AddComponent<HoledPanel>();
        layer.Color = SKColors.Black;
        Assert.Equal(SKColors.Black, At(320, 568));
        Assert.Equal("dark", TopmostAt(Middle));

        var hole = new SceneObject("hole", dark);
        hole.Rect.SizeDelta = new(20);
        hole.AddComponent<MaskHole>();
        Assert.Equal(SKColors.Red, At(320, 568));
        Assert.Equal(SKColors.Black, At(340, 568));
        Assert.Equal(target.Name, TopmostAt(Middle));
    }

    [Fact]
    public void Groups_fade_and_open_all_below_them_across_canvases()
    {
        Panel(_root, SKColors.Black, 400);
        var group = new SceneObject("group", _root).AddComponent<CanvasGroup>();
        var panel = Panel(group.Owner, SKColors.White);
        Layer(panel, 10);
        var inner = panel.AddComponent<CanvasGroup>();
        group.Alpha = 0.5f;
        inner.Alpha = 0.5f;
        Assert.InRange(At(320, 568).Red, 62, 66);

        group.BlocksTaps = false;
        Assert.Equal(SKColors.Black.ToString(), TopmostAt(Middle));
        inner.IgnoreParentGroups = true;
        Assert.InRange(At(320, 568).Red, 126, 129);
        Assert.Equal(panel.Name, TopmostAt(Middle));
    }

    [Theory]
    [InlineData(640, 1136)]
    [InlineData(1600, 900)]
    [InlineData(451, 803)]
    [InlineData(1080, 2340)]
    public void The_canvas_stands_in_the_middle_with_sharp_edges_at_every_size_of_the_window(int width, int height)
    {
        _driver.Game.Screen.Resize(width, height);
        var panel = new SceneObject("panel", _root);
        panel.Rect.Stretch();
        panel.AddComponent<Panel>().Fill = SKColors.White;
        Panel(panel, SKColors.Red, 101);
        _driver.Step();
        using var picture = _driver.Picture();
        var row = Enumerable.Range(0, width).Select(x => picture.GetPixel(x, height / 2)).ToArray();
        Assert.All(row, color => Assert.Contains(color, new[] { SKColors.White, SKColors.Red, new SKColor(0x0E, 0x10, 0x12) }));
        Assert.InRange(row.TakeWhile(color => color != SKColors.Red).Count()
            - row.Reverse().TakeWhile(color => color != SKColors.Red).Count(), -1, 1);
    }
}
