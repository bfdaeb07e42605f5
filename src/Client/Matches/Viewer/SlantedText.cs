/*
 * Shears the base class's text about its middle height and then restores the canvas.
 */
using SkiaSharp;

namespace Kiv.Client.Matches;

/// <summary>Lettering that leans forward.</summary>
public sealed class SlantedText : Text
{
    const float Lean = -0.14f;

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        canvas.Save();
        // At height 100 the top moves 7 right and the bottom 7 left, so the middle stays in place.
        canvas.Translate(-Lean * size.Height / 2, 0);
        canvas.Skew(Lean, 0);
        base.Draw(canvas, size, opacity);
        canvas.Restore();
    }
}
