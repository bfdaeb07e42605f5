using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>A picture with a size of its own and, when it may be stretched, fixed borders.</summary>
public abstract class Sprite(string name, float width, float height, SKRect border = default)
{
    public string Name { get; } = name;
    public float Width { get; } = width;
    public float Height { get; } = height;
    /// <summary>Left, top, right and bottom parts that keep their size when the picture is stretched.</summary>
    public SKRect Border { get; } = border;

    /// <summary>Fills the area, borders unstretched, tinted by the colour (white leaves the picture as it is).</summary>
    public abstract void Draw(SKCanvas canvas, SKRect area, SKColor tint);
}
