/*
 * Picks the game's Japanese typefaces and turns characters into glyphs with their advance in ems.
 * Fonts.Get hands out the regular or bold Face, loaded on first use. Indexing a Face by code point
 * gives a cached Glyph; where the face lacks the character, Fonts.Covering looks for another face
 * of the system. The Glyph's own Face, not the one that was asked, is therefore the one to draw
 * with, through the font that Face.At gives for a size.
 */
using SkiaSharp;

namespace Kiv.Engine.Typography;

/// <summary>The Japanese font of the game, or the best one that the system has instead.</summary>
public static class Fonts
{
    /// <summary>
    /// In order of preference: the first installed one wins.
    /// </summary>
    static readonly string[] Families =
        ["Noto Sans CJK JP", "Noto Sans JP", "Source Han Sans JP", "Hiragino Sans",
            "Yu Gothic UI", "Yu Gothic", "Meiryo", "IPAexGothic", "IPAGothic"];

    /// <summary>Skia would keep thousands, each with 50 kB of the font's own; a page takes some twenty.</summary>
    const int MostSizes = 100;

    static readonly Lazy<string> Family = new(FindFamily);
    static readonly Lazy<Face> Regular = new(() => Load(SKFontStyleWeight.Normal)), Bold = new(() => Load(SKFontStyleWeight.Bold));
    static readonly Dictionary<string, Face> Others = [];

    static Fonts() => SKGraphics.SetFontCacheCountLimit(MostSizes);

    public static SKTypeface RegularTypeface => Regular.Value.Typeface;

    internal static Face Get(bool bold) => (bold ? Bold : Regular).Value;

    /// <summary>A face of the system that has the character, if any.</summary>
    internal static Face? Covering(int character, bool bold)
    {
        var style = bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        if (SKFontManager.Default.MatchCharacter(null, style, ["ja"], character) is not { } typeface)
            return null;
        // Kept by what describes the face, so that characters found in the same one share its
        // glyph and font caches.
        var key = $"{typeface.FamilyName}/{typeface.FontWeight}/{typeface.FontSlant}";
        if (!Others.TryGetValue(key, out var face))
            Others.Add(key, face = new Face(typeface, bold));
        return face;
    }

    static Face Load(SKFontStyleWeight weight) => new(
        SKFontManager.Default.MatchFamily(Family.Value, new SKFontStyle(weight, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright)),
        weight == SKFontStyleWeight.Bold);

    static string FindFamily()
    {
        var installed = SKFontManager.Default.FontFamilies.ToHashSet();
        // Without a listed family, whatever font has a common ideograph will do; without that the
        // game can't show its texts.
        return Families.FirstOrDefault(installed.Contains)
            ?? SKFontManager.Default.MatchCharacter('漢')?.FamilyName
            ?? throw new UnfitMachineException(
                "No Japanese font is installed. Please install Noto Sans CJK JP (Debian and Ubuntu: apt-get install fonts-noto-cjk).");
    }
}

readonly record struct Glyph(Face Face, ushort Id, float Advance);

/// <summary>One weight of a font with what is known of its characters, measured in ems.</summary>
sealed class Face
{
    /// <summary>
    /// Also holds glyphs borrowed from other faces and those found nowhere, so the search runs once
    /// for a character.
    /// </summary>
    readonly Dictionary<int, Glyph> _glyphs = [];
    readonly Dictionary<float, SKFont> _fonts = [];
    readonly SKFont _measure;
    readonly bool _bold;

    public Face(SKTypeface typeface, bool bold)
    {
        Typeface = typeface;
        _bold = bold;
        // At this size all widths are whole numbers.
        _measure = Make(typeface.UnitsPerEm);
        // Skia counts y downwards, so its ascent is negative; here both are distances from the
        // baseline.
        Ascent = -_measure.Metrics.Ascent / _measure.Size;
        Descent = _measure.Metrics.Descent / _measure.Size;
    }

    public SKTypeface Typeface { get; }
    public float Ascent { get; }
    public float Descent { get; }

    public Glyph this[int character]
    {
        get
        {
            if (!_glyphs.TryGetValue(character, out var glyph))
                _glyphs.Add(character, glyph = Find(character));
            return glyph;
        }
    }

    /// <summary>
    /// The font is shared by all who ask for this size: whoever changes it has to put it back.
    /// </summary>
    public SKFont At(float size)
    {
        if (_fonts.TryGetValue(size, out var font))
            return font;
        // Tweened sizes would pile up.
        if (_fonts.Count > 100)
            _fonts.Clear();
        _fonts.Add(size, font = Make(size));
        return font;
    }

    Glyph Find(int character)
    {
        var id = _measure.GetGlyph(character);
        // Id 0 means that the font lacks the character. The other face must be a different one
        // that has it, or the lookup could go round in circles.
        if (id == 0 && Fonts.Covering(character, _bold) is { } other
            && !ReferenceEquals(other, this) && other._measure.ContainsGlyph(character))
            return other[character];
        // Units become ems: 500 of 1000 units give 0.5. An id still 0 here is kept.
        return new(this, id, MathF.Round(_measure.GetGlyphWidths([id])[0]) / _measure.Size);
    }

    SKFont Make(float size) => new(Typeface, size)
    {
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
        Subpixel = true,
        LinearMetrics = true,
    };
}
