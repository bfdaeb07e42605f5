using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>A picture drawn by code, with its upper left corner at the origin: sharp at every size.</summary>
public sealed class VectorSprite(string name, float width, float height, Action<SKCanvas> draw, SKRect border = default)
    : Sprite(name, width, height, border)
{
    SKPicture? _picture;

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

    protected override bool IsDrawnByCode => true;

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
