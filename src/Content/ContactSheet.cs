/*
 * Paints sample pictures of one kind into a grid and saves the grid as a single PNG, to be looked
 * over by eye. Run picks an entry of Kinds by name, builds its cells, filters them by caption and
 * hands them to Save. A Cell carries only its measures and a drawing action, so nothing reaches
 * the sheet until Save has worked out the grid and placed the canvas for it. Faces and bodies are
 * drawn straight through a Pen, while Catalog and Web encode to file bytes first and decode them
 * again, so the sheet also shows what packing did to them.
 */
using System.Globalization;
using Kiv.Content.Drawing;
using Kiv.Content.Icons;
using Kiv.Content.Pictures;
using SkiaSharp;

namespace Kiv.Content;

/// <summary>Shows all pictures of a kind side by side: <c>--sheet out/sheet.png faces</c>.</summary>
static class ContactSheet
{
    const int Width = 1500;

    readonly record struct Cell(string Caption, float Width, float Height, Action<SKCanvas> Draw);

    /// <summary>
    /// The number is the cell width used when none is given. The cells stand behind a function so
    /// that only the chosen kind is built, as "catalog" and "web" encode all their pictures.
    /// </summary>
    static readonly Dictionary<string, (float Size, Func<IEnumerable<Cell>> Cells)> Kinds = new()
    {
        ["faces"] = (140, () => Cards().Select(card => Draw($"{card.PlayerId}", 400, 400, card.DrawFace))),
        ["bodies"] = (140, () => Cards().Select(card => Draw($"{card.PlayerId}", 480, 672, card.DrawBody))),
        ["icons"] = (96, () =>
            BuiltInSprites.All.Select(entry => new Cell(entry.Key, entry.Value.Width, entry.Value.Height, entry.Value.Draw))),
        ["catalog"] = (200, Catalog),
        ["web"] = (480, Web),
    };

    /// <summary>Arguments: the file, the kind, and if need be the size of a cell and a part of the names to show.</summary>
    public static int Run(string[] args)
    {
        if (args is not ["--sheet", var path, .. var rest] || !Kinds.TryGetValue(rest.FirstOrDefault("faces"), out var kind))
        {
            Console.Error.WriteLine($"Usage: --sheet FILE.png [{string.Join('|', Kinds.Keys)}] [SIZE] [NAME]");
            return 2;
        }
        // Size and name go by position, so a name can only follow a size: "faces 140 12" keeps the
        // captions that contain "12". The invariant culture makes "96.5" mean the same on every
        // machine.
        var size = rest.Length > 1 ? float.Parse(rest[1], CultureInfo.InvariantCulture) : kind.Size;
        Save(path, [.. kind.Cells().Where(cell => rest.Length < 3 || cell.Caption.Contains(rest[2]))], size);
        return 0;
    }

    /// <summary>Sixty people of all clubs and roles.</summary>
    static IEnumerable<CardPicture> Cards() => Enumerable.Range(1, 60).Select(i =>
        new CardPicture(i, 1000 + i * 37, i % 13, (PlayerRole)(i % 5), (Rarity)(i * 3 % 5), 1 + i % 10));

    /// <summary>Every downloaded picture except the cards, as it comes out of its file.</summary>
    static IEnumerable<Cell> Catalog()
    {
        FieldPlace[] places = Enum.GetValues<FieldPlace>();
        var source = new PictureCatalog(new()
        {
            Orders = [.. Enumerable.Range(1, 10).Select(i =>
            {
                // Seeded with the order's number, so an order gets the same shuffled places on
                // each run and two sheets can be compared.
                var dice = new Dice(i);
                return new OrderPicture(i, (OrderStrength)(i % 5), [.. places.OrderBy(_ => dice.Roll())], [i % 9, i * 5 % 9]);
            })],
            Emblems = Enumerable.Range(0, 30).ToDictionary(i => i, i => Emblem.Of(i, special: i % 6 == 5)),
        });
        return source.Pictures.Select(name =>
        {
            var image = SKImage.FromEncodedData(source.Encode(name));
            return new Cell(name.Asset, image.Width, image.Height, canvas => canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default));
        });
    }

    static IEnumerable<Cell> Web()
    {
        CardPicture[] cards = [.. Cards()];
        var (blue, gold) = (Palette.Club(0), Palette.Club(7));
        WebPicture[] all =
        [
            WebPicture.ShopBanner("プレミアム", "SR以上", " 1人確定", blue, cards[2], cards[7]),
            WebPicture.PackBanner("パック", "まとめて10人", gold, Rarity.UR, cards[4], cards[5], cards[10]),
            WebPicture.TournamentPanel("第12回", "真夏の覇者決定戦", "参加料 3,000ゴールド", blue, cards[12], cards[20]),
            WebPicture.TournamentCaption("真夏の覇者決定戦", blue),
            WebPicture.Pennant("第3回", "優勝", gold, Charge.Star),
            WebPicture.Notice("新シーズン開幕", ["限定カード登場", "エージェントから獲得できます"], gold, cards[3], cards[8], cards[14]),
            WebPicture.Share(cards[18], "鬼無里 剛"),
        ];
        return all.Select((picture, i) =>
        {
            var image = SKImage.FromEncodedData(picture.ToPng());
            return new Cell($"{i}", image.Width, image.Height, canvas => canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default));
        });
    }

    /// <summary>
    /// The clip cuts off whatever a drawing paints outside its own box, which would otherwise run
    /// into the neighbouring cells.
    /// </summary>
    static Cell Draw(string caption, float width, float height, Action<Pen> draw) => new(caption, width, height, canvas =>
    {
        using var pen = new Pen(canvas);
        using var frame = pen.Clip(Pen.Box(0, 0, width, height));
        draw(pen);
    });

    static void Save(string path, Cell[] cells, float size)
    {
        const float gap = 8, caption = 14;
        // Each column takes its cell and one gap, after a first gap at the left: size 140 gives
        // 1492 / 148, so 10 columns. A size wider than the sheet still gets one column.
        var columns = Math.Max(1, (int)((Width - gap) / (size + gap)));
        // All rows are as high as the tallest cell needs at full width, but at most 1.4 times the
        // size. Max throws on an empty list, so at least one cell must be left after filtering.
        var rowHeight = Math.Min(size * 1.4f, cells.Max(cell => cell.Height / cell.Width) * size) + gap + caption;
        var rows = (cells.Length + columns - 1) / columns;
        using var surface = SKSurface.Create(new SKImageInfo(Width, (int)(rows * rowHeight + gap)));
        var canvas = surface.Canvas;
        canvas.Clear(SKColor.Parse("#4a5a52"));
        using var pen = new Pen(canvas);
        for (var i = 0; i < cells.Length; i++)
        {
            var cell = cells[i];
            var scale = Math.Min(size / cell.Width, (rowHeight - gap - caption) / cell.Height);
            using var place = pen.Move(gap + i % columns * (size + gap), gap + i / columns * rowHeight, scale);
            cell.Draw(canvas);
            // The group scales the caption too, so its measures are divided by the scale to come
            // out at 10 pixels whatever the picture's size.
            pen.Write(cell.Caption, size / 2 / scale, (rowHeight - gap - 3) / scale, 10 / scale, Ink.White, widest: size / scale);
        }
        // The full path gives a bare file name such as "sheet.png" a directory; without it the
        // name would be empty and CreateDirectory would throw.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, data.ToArray());
    }
}
