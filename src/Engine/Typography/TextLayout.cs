/*
 * Breaks a text into lines and places its glyphs and icons for drawing. A TextBlock works out
 * once, at scale 1, how wide each unit is and how much a break before it hurts. Measure, Place and
 * Carets all get their lines from Break, which splits at newlines and leaves each paragraph to
 * BreakParagraph. Place may break again at a smaller scale, then cuts what doesn't fit and returns
 * a TextLayout, whose glyphs are grouped into runs by colour, face and size. Stored widths stay
 * unscaled, while a Line's measures already include the scale.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Kiv.Engine.Drawing;
using Kiv.Engine.Layout;
using SkiaSharp;

namespace Kiv.Engine.Typography;

/// <summary>What a text does when its rectangle is too small.</summary>
public enum TextFit
{
    /// <summary>Shrinks to 80 % at most and is cut with "…" after that.</summary>
    Shrink,
    /// <summary>
    /// Keeps its size and is cut with "…" straight away.
    /// </summary>
    Ellipsis,
    /// <summary>
    /// Neither shrunk nor cut: it runs over the rectangle's edges.
    /// </summary>
    Overflow,
}

/// <summary>
/// Position is the glyph's left end on the baseline, y downwards; Size already includes the scale.
/// </summary>
readonly record struct PlacedGlyph(Glyph Glyph, float Size, SKPoint Position, SKColor? Color);
readonly record struct PlacedIcon(Sprite Sprite, SKRect Area, SKColor? Color);

/// <summary>Glyphs of one colour, ready to be drawn in one call; without a colour they take the text's.</summary>
readonly record struct TextRun(SKTextBlob Blob, SKColor? Color);

/// <summary>A text measured once: breaks it into lines for any width.</summary>
sealed class TextBlock
{
    const int Ellipsis = '…';
    const float SmallestScale = 0.8f;

    /// <summary>
    /// Text.Measure takes 0.01 off before it rounds up, so a rectangle can be that much narrower
    /// than its text, which must still count as fitting.
    /// </summary>
    const float Tolerance = 0.01f;

    /// <summary>A paragraph of so many lines or fewer looks best with even ones; a longer one fills them and ends anywhere.</summary>
    const int EvenLines = 3;

    readonly TextUnit[] _units;
    /// <summary>
    /// In pixels at scale 1, the unit's own text size included.
    /// </summary>
    readonly float[] _widths;
    /// <summary>Of a break before each unit.</summary>
    readonly double[] _harms;
    readonly bool _isEdited;
    readonly float _baseSize, _lineHeight, _iconScale;
    (float MaxWidth, SKSize Size)? _lastMeasure;

    public TextBlock(List<TextUnit> units, float baseSize, float lineHeight, float iconScale, bool isEdited = false)
    {
        _units = [.. units];
        _widths = new float[_units.Length];
        _harms = new double[_units.Length];
        (_baseSize, _lineHeight, _iconScale, _isEdited) = (baseSize, lineHeight, iconScale, isEdited);
        for (var i = 0; i < _units.Length; i++)
        {
            _widths[i] = Width(_units[i]);
            var harm = i == 0 ? 0 : LineBreaks.Harm(_units[i - 1].Character, _units[i].Character);
            // Whoever writes wants lines that stay where they are until they are full.
            _harms[i] = isEdited && harm < LineBreaks.InForeignWord ? 0 : harm;
        }
    }

    /// <summary>
    /// Only the last width is remembered. An empty text still has one line, so its height isn't 0.
    /// </summary>
    public SKSize Measure(float maxWidth)
    {
        if (_lastMeasure is { } last && last.MaxWidth == maxWidth)
            return last.Size;
        var (width, height) = (0f, 0f);
        foreach (var line in Break(maxWidth, 1))
        {
            width = Math.Max(width, line.Width);
            height += line.Height;
        }
        var size = new SKSize(width, height);
        _lastMeasure = (maxWidth, size);
        return size;
    }

    public TextLayout Place(SKSize area, Alignment alignment, bool wrap, TextFit fit)
    {
        var scale = 1f;
        var lines = Break(wrap ? area.Width : float.PositiveInfinity, scale);
        // Without wrapping the ratio gives the scale at once: 100 wide in 90 gives 0.9, while 200
        // in 90 stops at 0.8.
        if (fit == TextFit.Shrink && !wrap && Widest(lines) is var natural && natural > area.Width)
        {
            scale = Math.Max(SmallestScale, area.Width / natural);
            lines = Break(float.PositiveInfinity, scale);
        }
        // The first breaking may spend lines on good phrase ends. When they don't fit, it is tried
        // with as few lines as possible before the characters get smaller.
        if (wrap && lines.Count > VisibleLines(lines, area.Height))
            lines = Break(area.Width, scale, LineBreaks.LineWithoutRoom);
        // A smaller scale also moves the breaks, so the fitting one can't be computed and is
        // approached in steps.
        while (fit == TextFit.Shrink && wrap && scale > SmallestScale && lines.Count > VisibleLines(lines, area.Height))
        {
            scale = Math.Max(SmallestScale, scale - 0.05f);
            lines = Break(area.Width, scale, LineBreaks.LineWithoutRoom);
        }
        if (fit != TextFit.Overflow)
            Cut(lines, area, scale);
        return Place(lines, area, alignment, scale);
    }

    /// <summary>One place for each UTF-16 unit of a plain text, and one for its end.</summary>
    public List<CaretPlace> Carets(SKSize area, Alignment alignment, bool wrap)
    {
        var lines = Break(wrap ? area.Width : float.PositiveInfinity, 1);
        var places = new List<CaretPlace>(_units.Length + 1);
        var top = (area.Height - lines.Sum(line => line.Height)) * alignment.Down();
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            var x = (area.Width - line.Width) * alignment.Across();
            // Runs to the next line's start, not to this line's End, so that hanging blanks and
            // the newline get their places too.
            var end = i + 1 < lines.Count ? lines[i + 1].Start : _units.Length;
            for (var at = line.Start; at < end; at++)
            {
                places.Add(new(x, top, line.Height));
                // Such a character takes two UTF-16 units, and the caret can't stand between them:
                // both get the same place.
                if (_units[at].Character > char.MaxValue)
                    places.Add(places[^1]);
                x += _widths[at];
            }
            // A text that ends with a newline has an empty last line, so its final caret stands
            // there.
            if (i + 1 == lines.Count)
                places.Add(new(x, top, line.Height));
            top += line.Height;
        }
        return places;
    }

    /// <summary>
    /// An icon takes at least one text size: at size 20, a scale of 1.15 takes 23 and one of 0.8
    /// still 20.
    /// </summary>
    float Width(TextUnit unit) => unit switch
    {
        { Icon: not null } => unit.Style.Size * Math.Max(1, _iconScale),
        { Character: '\n' } => 0,
        _ => Fonts.Get(unit.Style.Bold)[unit.Character].Advance * unit.Style.Size,
    };

    /// <summary>
    /// Gives at least one line. A newline belongs to no line, and one at the text's end leaves an
    /// empty line after it.
    /// </summary>
    List<Line> Break(float maxWidth, float scale, double anotherLine = LineBreaks.AnotherLine)
    {
        var lines = new List<Line>();
        for (var start = 0; ;)
        {
            var end = Array.FindIndex(_units, start, unit => unit.Character == '\n');
            BreakParagraph(start, end < 0 ? _units.Length : end, maxWidth, scale, anotherLine, lines);
            if (end < 0)
                return lines;
            start = end + 1;
        }
    }

    /// <summary>Of all ways to break it the one that costs least, found from the paragraph's end on.</summary>
    void BreakParagraph(int start, int end, float maxWidth, float scale, double anotherLine, List<Line> lines)
    {
        var length = 0f;
        for (var i = start; i < end; i++)
            length += _widths[i] * scale;
        // Unwrapped texts, whose width is infinite, always leave here; the costs below need a
        // finite one.
        if (start == end || length <= maxWidth + Tolerance)
        {
            lines.Add(MakeLine(start, end, scale));
            return;
        }
        var em = _baseSize * scale;
        var endsAnywhere = length > EvenLines * maxWidth;
        // The entry for a position holds the best next break and the cost from there to the end.
        // The last entry stays 0, as nothing is left to break.
        var best = new (int Next, double Cost)[end - start + 1];
        for (var from = end - 1; from >= start; from--)
        {
            var (found, width, hasBreak) = ((Next: end, Cost: double.MaxValue), 0f, false);
            for (var next = from + 1; next <= end; next++)
            {
                width += _widths[next - 1] * scale;
                // A line takes at least one unit however narrow the rectangle is, or the paragraph
                // would never end. Blanks may go beyond the edge.
                if (width > maxWidth + Tolerance && next > from + 1 && !LineBreaks.IsBlank(_units[next - 1].Character))
                    break;
                var harm = next < end ? _harms[next] : 0;
                // What is longer than a line has to be cut, but gets lines of its own first.
                if (hasBreak && harm >= LineBreaks.Forbidden)
                    continue;
                hasBreak |= harm < LineBreaks.Forbidden;
                // Counted in characters of the base size: 40 left at size 20 are 2, which cost 4.
                // Hanging blanks can make the width exceed the limit, hence the 0.
                var room = Math.Max(0, maxWidth - width) / em;
                var unevenness = _isEdited ? 0
                    : next < end || !endsAnywhere ? room * room
                    : width < LineBreaks.ShortestEnd * em ? LineBreaks.ForgottenEnd : 0;
                var cost = best[next - start].Cost + harm + unevenness + anotherLine;
                // On a tie the longer line wins. Edited text, where unevenness costs nothing, thus
                // fills its upper lines first.
                if (cost <= found.Cost)
                    found = (next, cost);
            }
            best[from - start] = found;
        }
        // The costs were found from the end; the chosen breaks are followed from the start.
        for (var (from, next) = (start, 0); from < end; from = next)
            lines.Add(MakeLine(from, next = best[from - start].Next, scale));
    }

    Line MakeLine(int start, int end, float scale)
    {
        // Blanks at a line's end hang over it.
        var last = end;
        while (last > start && LineBreaks.IsBlank(_units[last - 1].Character))
            last--;
        // An empty line has no unit to take its height from and uses the base size.
        var (width, size) = (0f, start == end ? _baseSize : 0);
        for (var i = start; i < end; i++)
        {
            width += i < last ? _widths[i] : 0;
            size = Math.Max(size, _units[i].Style.Size);
        }
        // End leaves out the trailing blanks, so the next line can start later than this one ends.
        return new(start, last, width * scale, size * _lineHeight * scale, size * scale, false);
    }

    static float Widest(List<Line> lines)
    {
        var widest = 0f;
        foreach (var line in lines)
            widest = Math.Max(widest, line.Width);
        return widest;
    }

    /// <summary>The last line may lose a little of its leading.</summary>
    static int VisibleLines(List<Line> lines, float height)
    {
        var (count, top) = (0, 0f);
        while (count < lines.Count && top + lines[count].Height * 0.8f <= height)
            top += lines[count++].Height;
        // One line stays even when the rectangle is too low for it.
        return Math.Max(1, count);
    }

    void Cut(List<Line> lines, SKSize area, float scale)
    {
        var visible = VisibleLines(lines, area.Height);
        var isCutBelow = visible < lines.Count;
        lines.RemoveRange(visible, lines.Count - visible);
        // The last line left gets dots even if it fits, to show that more followed. Half a pixel
        // too much isn't worth a cut.
        for (var i = 0; i < lines.Count; i++)
            if (lines[i].Width > area.Width + 0.5f || (isCutBelow && i == lines.Count - 1))
                lines[i] = WithEllipsis(lines[i], area.Width, scale);
    }

    Line WithEllipsis(Line line, float maxWidth, float scale)
    {
        var (width, end) = (line.Width, line.End);
        // The line's size is scaled already, unlike the widths taken off below.
        var dots = EllipsisGlyph(line).Advance * line.Size;
        // With units and dots 20 wide, a line of 100 in 90 loses two units: 60 + 20 fits. If
        // nothing fits, the dots stand alone.
        while (end > line.Start && width + dots > maxWidth)
            width -= _widths[--end] * scale;
        return line with { End = end, Width = width + dots, HasEllipsis = true };
    }

    /// <summary>
    /// An empty last line starts behind the last unit, so there is no style to ask for.
    /// </summary>
    Glyph EllipsisGlyph(Line line) => Fonts.Get(line.Start < _units.Length && _units[line.Start].Style.Bold)[Ellipsis];

    TextLayout Place(List<Line> lines, SKSize area, Alignment alignment, float scale)
    {
        var glyphs = new List<PlacedGlyph>(_units.Length);
        var icons = new List<PlacedIcon>();
        var face = Fonts.Get(false);
        var height = 0f;
        foreach (var line in lines)
            height += line.Height;
        var top = (area.Height - height) * alignment.Down();
        foreach (var line in lines)
        {
            var x = (area.Width - line.Width) * alignment.Across();
            // Centres the span from ascent to descent in the line. The regular face serves for
            // bold and borrowed glyphs too, so the baseline doesn't depend on them.
            var baseline = top + (line.Height + (face.Ascent - face.Descent) * line.Size) / 2;
            for (var i = line.Start; i < line.End; i++)
            {
                var unit = _units[i];
                var size = unit.Style.Size * scale;
                var width = _widths[i] * scale;
                if (unit.Icon is not null)
                {
                    // Centred on the line's ideographs, which reach from 0.12 em below the baseline to 0.88 above it.
                    var side = size * _iconScale;
                    // An icon narrower than its place is centred in it: 16 wide in 20 leaves 2 on
                    // each side.
                    icons.Add(new(unit.Icon, SKRect.Create(x + (width - side) / 2, baseline - size * 0.38f - side / 2, side, side),
                        unit.Style.Color));
                }
                else if (unit.Character > ' ')
                    glyphs.Add(new(Fonts.Get(unit.Style.Bold)[unit.Character], size, new(x, baseline), unit.Style.Color));
                // Characters up to the space leave no glyph but still take their width.
                x += width;
            }
            if (line.HasEllipsis)
                glyphs.Add(new(EllipsisGlyph(line), line.Size, new(x, baseline),
                    line.End > line.Start ? _units[line.End - 1].Style.Color : null));
            top += line.Height;
        }
        return new([.. glyphs], [.. icons]);
    }

    readonly record struct Line(int Start, int End, float Width, float Height, float Size, bool HasEllipsis);
}

/// <summary>A text in its place, ready to be drawn.</summary>
sealed class TextLayout(PlacedGlyph[] glyphs, PlacedIcon[] icons)
{
    /// <summary>
    /// Kept by scale, so an effect that is drawn again with the same one needs no new runs.
    /// </summary>
    Dictionary<Vector2, TextRun[]>? _stretched;

    public PlacedIcon[] Icons => icons;
    public TextRun[] Runs { get; } = MakeRuns(glyphs, Vector2.One);

    /// <summary>The same text with every character made larger about its own centre.</summary>
    public TextRun[] Stretched(Vector2 scale)
    {
        if (scale == Vector2.One)
            return Runs;
        _stretched ??= [];
        if (!_stretched.TryGetValue(scale, out var runs))
            _stretched.Add(scale, runs = MakeRuns(glyphs, scale));
        return runs;
    }

    /// <summary>
    /// A blob is drawn with one paint and so holds one colour; within it, each pair of face and
    /// size needs a run of its own.
    /// </summary>
    static TextRun[] MakeRuns(PlacedGlyph[] glyphs, Vector2 scale)
    {
        var runs = new List<TextRun>();
        using var builder = new SKTextBlobBuilder();
        var (ids, places) = (new List<ushort>(), new List<SKPoint>());
        foreach (var color in glyphs.Select(glyph => glyph.Color).Distinct())
        {
            foreach (var group in glyphs.Where(glyph => glyph.Color == color).GroupBy(glyph => (glyph.Glyph.Face, glyph.Size)))
            {
                ids.Clear();
                places.Clear();
                var size = group.Key.Size;
                foreach (var glyph in group)
                {
                    ids.Add(glyph.Glyph.Id);
                    // The glyph grows from its left end on the baseline, so it is moved back by
                    // half the growth. At size 20, advance 1 and scale 1.2 that is 2 to the left
                    // and 1.52 down, as its centre lies 0.38 em above the baseline.
                    places.Add(new(
                        glyph.Position.X - glyph.Glyph.Advance * size * (scale.X - 1) / 2,
                        glyph.Position.Y + size * 0.38f * (scale.Y - 1)));
                }
                // The font's size carries the vertical stretch and ScaleX the rest: for 1.2 by 1.5
                // it is 0.8.
                var font = group.Key.Face.At(size * scale.Y);
                font.ScaleX = scale.X / scale.Y;
                builder.AddPositionedRun(CollectionsMarshal.AsSpan(ids), font, CollectionsMarshal.AsSpan(places));
                // The font belongs to the face's cache; left stretched, it would distort other
                // texts of this size.
                font.ScaleX = 1;
            }
            if (builder.Build() is { } blob)
                runs.Add(new(blob, color));
        }
        return [.. runs];
    }
}
