using SkiaSharp;

namespace Kiv.Client.Matches;

/// <summary>Lettering that leans forward. Where it would be too long it becomes narrower, and from a point on smaller as a whole.</summary>
public sealed class SlantedText : Text
{
    const float Lean = -0.14f, Narrowest = 0.66f;

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        var narrow = Math.Min(1, size.Width / Math.Max(1, PreferredWidth));
        canvas.Save();
        canvas.Translate(size.Width / 2, size.Height / 2);
        canvas.Skew(Lean, 0);
        canvas.Scale(narrow, Math.Min(1, narrow / Narrowest));
        canvas.Translate(-size.Width / 2, -size.Height / 2);
        base.Draw(canvas, size, opacity);
        canvas.Restore();
    }
}
