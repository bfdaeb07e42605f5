using System.Numerics;
using Kiv.Engine.Drawing;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Loop;

/// <summary>
/// The picture's size. The portrait canvas is 640 units wide and as high as the window allows between 1136 and 1244;
/// it stands in the middle of whatever the window has.
/// </summary>
public sealed class Screen
{
    public const float CanvasWidth = 640, MinCanvasHeight = 1136, MaxCanvasHeight = 1244;

    /// <summary>The width that thresholds given in pixels count with, whatever the window's real width is.</summary>
    public const float VirtualWidth = 1080;

    public Vector2 PixelSize { get; private set; } = new(CanvasWidth, MinCanvasHeight);
    /// <summary>Pixels a canvas unit.</summary>
    public float Scale { get; private set; } = 1;
    /// <summary>Upper left corner of the canvas, in pixels.</summary>
    public Vector2 Origin { get; private set; }
    public Box CanvasBox { get; private set; } = new(0, 0, CanvasWidth, MinCanvasHeight);
    /// <summary>Fills what the canvas leaves of the window.</summary>
    public Surroundings? Surroundings { get; set; }
    public float VirtualPixelsPerUnit => VirtualWidth / CanvasWidth;

    public void Resize(float width, float height)
    {
        width = MathF.Max(1, width);
        height = MathF.Max(1, height);
        PixelSize = new(width, height);
        var units = Math.Clamp(height / width * CanvasWidth, MinCanvasHeight, MaxCanvasHeight);
        Scale = MathF.Min(width / CanvasWidth, height / units);
        Origin = new((width - CanvasWidth * Scale) / 2, (height - units * Scale) / 2);
        CanvasBox = new(0, 0, CanvasWidth, units);
        foreach (var scene in Game.Current.Scenes.Loaded)
            foreach (var root in scene.Roots)
            {
                root.Rect.Invalidate();
                root.Rect.MarkLayout();
            }
        Game.Current.RequestRedraw();
    }

    /// <summary>From a pixel (y down) to canvas units (y up).</summary>
    public Vector2 ToCanvas(Vector2 pixel)
    {
        var at = (pixel - Origin) / Scale;
        return new(at.X, CanvasBox.Height - at.Y);
    }

    public Vector2 ToPixel(Vector2 canvas) => Origin + new Vector2(canvas.X, CanvasBox.Height - canvas.Y) * Scale;
}
