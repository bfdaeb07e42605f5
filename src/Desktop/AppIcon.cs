/*
 * Paints a rounded green tile with a white ball and red seams, and sets it as a window's icon.
 * SetOn has Draw make the bitmap, then wraps its pixels for SDL.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Kiv.Desktop;

/// <summary>A ball on the green of the scoreboard.</summary>
static unsafe class AppIcon
{
    const int Size = 128;

    public static void SetOn(SDL_Window* window)
    {
        using var bitmap = Draw();
        // The surface points into the bitmap's own pixels, so the bitmap must outlive it, and both
        // must agree on byte order and row length.
        var icon = SDL_CreateSurfaceFrom(Size, Size, SDL_PIXELFORMAT_RGBA32, bitmap.GetPixels(), bitmap.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    static SKBitmap Draw()
    {
        var bitmap = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse("#12382D") };
        canvas.Clear();
        canvas.DrawRoundRect(0, 0, Size, Size, 28, 28, paint);
        paint.Color = SKColor.Parse("#F4F4F2");
        canvas.DrawCircle(64, 64, 46, paint);
        using var outline = new SKPathBuilder();
        outline.AddCircle(64, 64, 46);
        using var ball = outline.Detach();
        // The seam circles reach beyond the ball, so the clip must stand before they are drawn.
        canvas.ClipPath(ball, SKClipOperation.Intersect, true);
        paint.Color = SKColor.Parse("#D8392B");
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 4;
        foreach (var side in (int[])[-1, 1])
        {
            // The left circle, centred at 6 with radius 36, crosses the ball at 42; the right one,
            // centred at 122, crosses it at 86.
            var centre = 64 + side * 58;
            canvas.DrawCircle(centre, 64, 36, paint);
            for (var angle = -50; angle <= 50; angle += 20)
            {
                var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
                var (x, y) = (centre - side * 36 * cos, 64 + 36 * sin);
                canvas.DrawLine(x - side * 6, y - 4 * sin - 3, x + side * 6, y + 4 * sin - 3, paint);
            }
        }
        return bitmap;
    }
}
