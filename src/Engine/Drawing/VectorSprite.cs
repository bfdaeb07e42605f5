using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>
/// A picture drawn by code, with its upper left corner at the origin: sharp at every size. What is drawn again in the same size
/// is kept as dots, since some pictures take a thousand strokes.
/// </summary>
public sealed class VectorSprite(string name, float width, float height, Action<SKCanvas> draw, SKRect border = default)
    : Sprite(name, width, height, border)
{
    private const int MostSizes = 16, LargestSide = 1400;

    private readonly Dictionary<SKSizeI, SKImage?> _drawn = [];
    private SKPicture? _picture;

    private SKPicture Picture
    {
        get
        {
            if (_picture is not null)
                return _picture;
            using var recorder = new SKPictureRecorder();
            var canvas = recorder.BeginRecording(SKRect.Create(Width, Height));
            canvas.ClipRect(SKRect.Create(Width, Height));
            draw(canvas);
            return _picture = recorder.EndRecording();
        }
    }

    public override void Draw(SKCanvas canvas, SKRect area, SKColor tint)
    {
        var place = canvas.TotalMatrix;
        var size = new SKSizeI((int)MathF.Round(area.Width * place.ScaleX), (int)MathF.Round(area.Height * place.ScaleY));
        if (place.SkewX != 0 || place.SkewY != 0 || size.Width is < 1 or > LargestSide || size.Height is < 1 or > LargestSide)
        {
            base.Draw(canvas, area, tint);
            return;
        }
        if (!_drawn.TryGetValue(size, out var image))
        {
            // The first time may be a step of an animation that never comes back to this size.
            if (_drawn.Count >= MostSizes)
                Forget();
            _drawn.Add(size, null);
            base.Draw(canvas, area, tint);
            return;
        }
        if (image is null)
            _drawn[size] = image = Rasterise(size, area.Size);
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(image, MathF.Round(place.TransX + area.Left * place.ScaleX), MathF.Round(place.TransY + area.Top * place.ScaleY), TintPaint.For(tint));
        canvas.Restore();
    }

    protected override void DrawPart(SKCanvas canvas, SKRect part, SKRect area, SKColor tint)
    {
        canvas.Save();
        if (part.Width < Width || part.Height < Height)
            canvas.ClipRect(area);
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / part.Width, area.Height / part.Height);
        canvas.Translate(-part.Left, -part.Top);
        if (tint == SKColors.White)
            canvas.DrawPicture(Picture);
        else
            canvas.DrawPicture(Picture, TintPaint.For(tint));
        canvas.Restore();
    }

    private SKImage Rasterise(SKSizeI size, SKSize area)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.Scale(size.Width / area.Width, size.Height / area.Height);
        base.Draw(surface.Canvas, SKRect.Create(area), SKColors.White);
        return surface.Snapshot();
    }

    private void Forget()
    {
        foreach (var image in _drawn.Values)
            image?.Dispose();
        _drawn.Clear();
    }
}
