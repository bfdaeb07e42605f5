using Kiv.Engine.Loop;

namespace Kiv.Engine.Drawing;

/// <summary>Walks the canvases in their drawing order.</summary>
internal static class CanvasRenderer
{
    public static void Draw(Game game, SkiaSharp.SKCanvas surface) { }
}
