/*
 * Looks up the bold typeface once and shares it; if the named family is missing, any font that has
 * a Japanese character will do.
 */
using SkiaSharp;

namespace Kiv.Content.Drawing;

/// <summary>The typeface of all lettering in pictures.</summary>
public static class Lettering
{
    public static readonly SKTypeface Bold = Find(SKFontStyle.Bold);

    static SKTypeface Find(SKFontStyle style)
    {
        var face = SKFontManager.Default.MatchFamily("Noto Sans CJK JP", style);
        return face ?? SKFontManager.Default.MatchCharacter(null, style, ["ja"], '球') ?? SKTypeface.Default;
    }
}
