using SkiaSharp;

namespace Kiv.Content.Drawing;

/// <summary>Turns a drawing into the bytes of a picture file.</summary>
public static class Canvas
{
    public static byte[] Encode(int width, int height, Action<Pen> draw, SKEncodedImageFormat format, int quality = 100, float scale = 1)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(width * scale), (int)MathF.Round(height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        using (var pen = new Pen(surface.Canvas)) draw(pen);
        using var image = surface.Snapshot();
        using var data = image.Encode(format, quality);
        return data.ToArray();
    }
}
