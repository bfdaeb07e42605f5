using Kiv.Content.Drawing;
using SkiaSharp;

namespace Kiv.Content.Icons;

/// <summary>The edges of a sprite that keep their size when it is stretched.</summary>
public readonly record struct SpriteBorder(float Left, float Top, float Right, float Bottom)
{
    public static SpriteBorder All(float width) => new(width, width, width, width);
}

/// <summary>A vector picture of the program itself: drawn at the scale of the canvas, it is sharp at every size.</summary>
public sealed class Sprite(string name, float width, float height, SpriteBorder border, Action<Pen> draw)
{
    public string Name => name;
    public float Width => width;
    public float Height => height;
    public SpriteBorder Border => border;

    /// <summary>Draws the sprite with its upper left corner at the canvas's origin, one unit to a unit.</summary>
    public void Draw(SKCanvas canvas)
    {
        using var pen = new Pen(canvas);
        draw(pen);
    }
}
