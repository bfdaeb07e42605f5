using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>What fills the window around the canvas, painted once for each size of the window.</summary>
/// <param name="paint">Gets the window's size and the place of the canvas in it, in pixels.</param>
public sealed class Surroundings(Action<SKCanvas, SKSizeI, SKRect> paint) : IDisposable
{
    SKImage? _picture;
    SKRect _around;

    /// <param name="isCanvasFull">Else it is seen through the canvas, too, while one screen follows another.</param>
    internal void Draw(SKCanvas surface, SKSizeI window, SKRect around, bool isCanvasFull)
    {
        if (_picture is null || _picture.Info.Size != window || _around != around)
        {
            Dispose();
            using var painted = SKSurface.Create(new SKImageInfo(window.Width, window.Height));
            paint(painted.Canvas, window, around);
            (_picture, _around) = (painted.Snapshot(), around);
        }
        surface.Save();
        if (isCanvasFull)
            surface.ClipRect(around, SKClipOperation.Difference);
        surface.DrawImage(_picture, 0, 0, SKSamplingOptions.Default);
        surface.Restore();
    }

    public void Dispose() => _picture?.Dispose();
}
