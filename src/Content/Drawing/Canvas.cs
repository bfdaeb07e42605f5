using SkiaSharp;

namespace Kiv.Content.Drawing;

/// <summary>Turns a drawing into the bytes of a picture file.</summary>
public static class Canvas
{
    /// <summary>Without loss and with transparency.</summary>
    public static byte[] ToPng(int width, int height, Action<Pen> draw, float scale = 1) =>
        Encode(width, height, draw, scale, null, pixels => pixels.Encode(SKPngEncoderOptions.Default));

    /// <summary>For pictures that fill their field: four times as fast to pack as WebP, which is what the first start waits for.</summary>
    public static byte[] ToJpeg(int width, int height, Action<Pen> draw, float scale = 1, Backdrops? backdrops = null) =>
        Encode(width, height, draw, scale, backdrops,
            pixels => pixels.Encode(new SKJpegEncoderOptions(85, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore)));

    static byte[] Encode(int width, int height, Action<Pen> draw, float scale, Backdrops? backdrops, Func<SKPixmap, SKData?> pack)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(width * scale),
            (int)MathF.Round(height * scale), SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        using (var pen = new Pen(surface.Canvas, backdrops))
            draw(pen);
        using var pixels = surface.PeekPixels();
        using var data = pack(pixels) ?? throw new InvalidOperationException("The picture could not be packed");
        return data.ToArray();
    }
}
