using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>A picture drawn by code, with its upper left corner at the origin: sharp at every size.</summary>
public sealed class VectorSprite(string name, float width, float height, Action<SKCanvas> draw, SKRect border = default)
    : Sprite(name, width, height, border)
{
    /// <summary>In dots. Smaller pictures are drawn quickly, and stay sharp.</summary>
    const int WorthCopying = 100 * 100;

    SKPicture? _picture;
    Dots? _copy;

    SKPicture Picture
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

    /// <summary>Each drawing takes all its strokes anew: from the second frame on, a copy in the size at rest does.</summary>
    protected override SKImage? InMotion(SKSize area)
    {
        var size = AtRest(area);
        if (Border != default || size.Width * size.Height < WorthCopying || Math.Max(size.Width, size.Height) > LargestSide)
            return null;
        var moves = _copy is { WasJustShown: true };
        var copy = (_copy ??= new()).Image;
        if (copy is not null && copy.Width >= size.Width)
            return copy.Width <= 2 * size.Width ? copy : null;
        if (!moves)
            return null;
        _copy.LetGo();
        return _copy.Keep(Rasterise(size, area));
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
}
