using Kiv.Content.Drawing;
using Kiv.Content.Icons;
using Kiv.Content.Pictures;
using SkiaSharp;

namespace Kiv.Content;

/// <summary>Shows all pictures of a kind side by side: <c>--sheet out/sheet.png icons</c>.</summary>
static class ContactSheet
{
    readonly record struct Cell(string Caption, float Width, float Height, Action<SKCanvas> Draw);

    public static int Run(string[] args)
    {
        if (args is not ["--sheet", var path, .. var rest])
        {
            Console.Error.WriteLine("Usage: --sheet FILE.png [icons|faces|bodies|catalog]");
            return 2;
        }
        var cells = (rest.FirstOrDefault() ?? "icons") switch
        {
            "icons" => Icons(),
            "faces" => Cards().Select(card => Picture($"{card.PlayerId}", 400, 400, card.DrawFace)),
            "catalog" => Catalog(),
            "bodies" => Cards().Select(card => Picture($"{card.PlayerId}", 480, 672, card.DrawBody)),
            var kind => throw new ArgumentException($"Unknown kind: {kind}"),
        };
        Save(path, [.. cells], rest.FirstOrDefault() is "icons" or null ? 110 : 200, rest.FirstOrDefault() is "icons" or null ? 14 : 10);
        return 0;
    }

    static IEnumerable<Cell> Icons() =>
        BuiltInSprites.All.Select(entry => new Cell(entry.Key, entry.Value.Width, entry.Value.Height, entry.Value.Draw));

    /// <summary>Every downloaded picture except the cards, as it comes out of its file.</summary>
    static IEnumerable<Cell> Catalog()
    {
        var source = new PictureCatalog(SampleWorld());
        return source.Pictures.Where(name => !name.Bundle.Contains("player")).Select(name =>
        {
            var image = SKImage.FromEncodedData(source.Encode(name));
            return new Cell(name.Asset, image.Width, image.Height, canvas => canvas.DrawImage(image, 0, 0));
        });
    }

    static PictureWorld SampleWorld()
    {
        FieldPlace[] places = Enum.GetValues<FieldPlace>();
        return new()
        {
            Cards = [.. Cards()],
            Orders = [.. Enumerable.Range(1, 10).Select(i =>
            {
                var dice = new Dice(i);
                return new OrderPicture(i, (OrderStrength)(i % 5), [.. places.OrderBy(_ => dice.Roll())], [i % 9, i * 5 % 9]);
            })],
            Emblems = Enumerable.Range(0, 30).ToDictionary(i => i, i => Emblem.Of(i, special: i % 6 == 5)),
        };
    }

    static Cell Picture(string caption, float width, float height, Action<Pen> draw) => new(caption, width, height, canvas =>
    {
        using var pen = new Pen(canvas);
        using var frame = pen.Clip(Pen.Box(0, 0, width, height));
        draw(pen);
    });

    /// <summary>Fifty people of all clubs and roles.</summary>
    static IEnumerable<CardPicture> Cards() => Enumerable.Range(1, 50).Select(i =>
        new CardPicture(i, 1000 + i * 37, i % 13, (PlayerRole)(i % 5), (Rarity)(i * 3 % 5), 1 + i % 10));

    static void Save(string path, Cell[] cells, float size, int columns = 14)
    {
        const float gap = 10, caption = 16;
        var rows = (cells.Length + columns - 1) / columns;
        using var surface = SKSurface.Create(new SKImageInfo((int)(columns * (size + gap) + gap), (int)(rows * (size + gap + caption) + gap)));
        var canvas = surface.Canvas;
        canvas.Clear(SKColor.Parse("#4a5a52"));
        using var pen = new Pen(canvas);
        for (var i = 0; i < cells.Length; i++)
        {
            var cell = cells[i];
            var scale = Math.Min(size / cell.Width, size / cell.Height);
            using var place = pen.Move(gap + i % columns * (size + gap), gap + i / columns * (size + gap + caption), scale);
            cell.Draw(canvas);
            pen.Write(cell.Caption, size / 2 / scale, (size + 12) / scale, 10 / scale, Ink.White, widest: (size + gap) / scale);
        }
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, data.ToArray());
    }
}
