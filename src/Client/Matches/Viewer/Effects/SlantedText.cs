using SkiaSharp;

namespace Kiv.Client.Matches;

/// <summary>Lettering that leans forward and becomes narrower where it would be too long.</summary>
public sealed class SlantedText : Text
{
    const float Lean = -0.14f;

    protected override void Draw(SKCanvas canvas, SKSize size, float opacity)
    {
        canvas.Save();
        canvas.Translate(size.Width / 2, size.Height / 2);
        canvas.Skew(Lean, 0);
        canvas.Scale(Math.Min(1, size.Width / Math.Max(1, PreferredWidth)), 1);
        canvas.Translate(-size.Width / 2, -size.Height / 2);
        base.Draw(canvas, size, opacity);
        canvas.Restore();
    }
}
