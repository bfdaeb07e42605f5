using SkiaSharp;

namespace Kiv.Content.Drawing;

/// <summary>Turns a drawing into the bytes of a picture file.</summary>
public static class Canvas
{
    /// <summary>Without loss and with transparency.</summary>
    public static byte[] ToPng(int width, int height, Action<Pen> draw, float scale = 1) =>
        Encode(width, height, draw, scale, pixels => pixels.Encode(SKPngEncoderOptions.Default));

    /// <summary>For pictures that fill their field: four times as fast to pack as WebP, which is what the first start waits for.</summary>
    public static byte[] ToJpeg(int width, int height, Action<Pen> draw, float scale = 1) =>
        Encode(width, height, draw, scale, pixels => pixels.Encode(new SKJpegEncoderOptions(90, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore)));

    static byte[] Encode(int width, int height, Action<Pen> draw, float scale, Func<SKPixmap, SKData?> pack)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(width * scale), (int)MathF.Round(height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        using (var pen = new Pen(surface.Canvas)) draw(pen);
        using var pixels = surface.PeekPixels();
        using var data = pack(pixels) ?? throw new InvalidOperationException("The picture could not be packed");
        return data.ToArray();
    }
}
