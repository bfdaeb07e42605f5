using System.Globalization;
using SkiaSharp;

namespace Kiv.Engine.Drawing;

/// <summary>
/// What a surface is painted with, written as its colours from top to bottom: "#FFDC4D #E6B905". An angle before them turns the
/// run ("90deg" goes from left to right), "stripes 26" before them makes slanted bands of that width. A colour may be followed
/// by its opacity: "#000000 72%".
/// </summary>
public sealed record Fill(SKColor[] Colors, float Angle = 0, float StripeWidth = 0)
{
    /// <summary>Of a run from top to bottom. Reckoning each dot of a larger one takes several times as long as copying a column.</summary>
    const float WorthKeeping = 100 * 100;

    public static readonly Fill White = new([SKColors.White]);

    public static implicit operator Fill(SKColor color) => new([color]);

    public static Fill Vertical(params SKColor[] colors) => new(colors);
    public static Fill Horizontal(params SKColor[] colors) => new(colors, 90);

    public bool IsSolid => Colors.Length == 1;

    public static Fill Parse(string text) => Parse(text, word => Drawing.Colors.Parse(word));

    /// <summary>With colours read by the given function, which may know more names.</summary>
    public static Fill Parse(string text, Func<string, SKColor> readColor)
    {
        var (angle, stripeWidth) = (0f, 0f);
        var colors = new List<SKColor>();
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < words.Length; i++)
            if (words[i] == "stripes" && i + 1 < words.Length)
                stripeWidth = Number(words[++i]);
            else if (words[i].EndsWith("deg", StringComparison.Ordinal))
                angle = Number(words[i][..^3]);
            else if (words[i].EndsWith('%') && colors.Count > 0)
                colors[^1] = colors[^1].Fade(Number(words[i][..^1]) / 100);
            else
                colors.Add(readColor(words[i]));
        return colors.Count > 0 ? new([.. colors], angle, stripeWidth) : throw new FormatException("A fill needs a colour");

        static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
    }

    /// <summary>The paint for an area of this size, or null for a single colour.</summary>
    internal SKShader? Shader(SKSize size, SKColor tint)
    {
        if (IsSolid)
            return null;
        var colors = Array.ConvertAll(Colors, color => color.Tint(tint.WithAlpha(255)));
        if (StripeWidth > 0)
        {
            var step = StripeWidth * colors.Length / MathF.Sqrt(2);
            var bands = new SKColor[colors.Length * 2];
            var places = new float[bands.Length];
            for (var i = 0; i < bands.Length; i++)
                (bands[i], places[i]) = (colors[i / 2], (i + 1) / 2 / (float)colors.Length);
            return SKShader.CreateLinearGradient(new(0, 0), new(step, step), bands, places, SKShaderTileMode.Repeat);
        }
        // The run ends where the outermost corners lie, as seen along its direction.
        var (sin, cos) = MathF.SinCos(Angle * MathF.PI / 180);
        var reach = (MathF.Abs(size.Width * sin) + MathF.Abs(size.Height * cos)) / 2;
        var (x, y) = (size.Width / 2, size.Height / 2);
        var run = SKShader.CreateLinearGradient(new(x - sin * reach, y - cos * reach), new(x + sin * reach, y + cos * reach), colors,
            SKShaderTileMode.Clamp);
        return Angle == 0 && size.Width * size.Height >= WorthKeeping ? Column(run, size.Height) : run;
    }

    static SKShader Column(SKShader run, float height)
    {
        var rows = (int)MathF.Ceiling(height);
        using var surface = SKSurface.Create(new SKImageInfo(1, rows));
        using var paint = new SKPaint { Shader = run };
        surface.Canvas.DrawPaint(paint);
        run.Dispose();
        using var column = surface.Snapshot();
        return column.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
    }
}
