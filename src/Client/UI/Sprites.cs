/*
 * Wraps the built-in vector icons in one atlas, made once for the whole program, and looks them up
 * there by name.
 */
using Kiv.Content.Icons;
using SkiaSharp;

namespace Kiv.Client.UI;

/// <summary>The pictures that lie inside the program, by name: icons, buttons, badges and frames.</summary>
public static class Sprites
{
    public static Atlas BuiltIn { get; } = new(BuiltInSprites.All.Select(entry => ToEngine(entry.Key, entry.Value)));

    /// <summary>
    /// A missing name throws here, so callers get a sprite and never null.
    /// </summary>
    public static Engine.Drawing.Sprite Get(string name) =>
        BuiltIn.GetSprite(name) ?? throw new FormatException($"there is no picture {name}");

    static VectorSprite ToEngine(string name, Content.Icons.Sprite sprite) => new(name, sprite.Width, sprite.Height, sprite.Draw,
        new SKRect(sprite.Border.Left, sprite.Border.Top, sprite.Border.Right, sprite.Border.Bottom))
    {
        IsSilhouette = BuiltInSprites.IsOneColour(name),
    };
}
