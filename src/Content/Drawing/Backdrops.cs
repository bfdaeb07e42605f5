using System.Collections.Concurrent;
using SkiaSharp;

namespace Kiv.Content.Drawing;

/// <summary>Grounds that many pictures share, painted once: two wide gradients take longer than the figure before them.</summary>
public sealed class Backdrops
{
    readonly ConcurrentDictionary<(object Key, SKSizeI Size), Lazy<SKImage>> _painted = new();

    /// <param name="key">Equal for equal grounds.</param>
    internal SKImage Get(object key, SKSizeI size, float scale, Action<Pen> draw) => _painted.GetOrAdd((key, size), _ => new(() =>
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.Scale(scale);
        using (var pen = new Pen(surface.Canvas))
            draw(pen);
        return surface.Snapshot();
    })).Value;
}
