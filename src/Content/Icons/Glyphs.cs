/*
 * Holds the icons as path outlines under short names and paints them on request in one ink. Each
 * name leads to an array of strokes, made by Solid for filled areas or Line for drawn paths, and
 * Draw paints them in array order, telling the two kinds apart by their width. Shades within an
 * icon come from opacity alone, since the caller gives a single colour. The caller also places and
 * scales the pen beforehand, because the outlines stay in their own field.
 */
using Kiv.Content.Drawing;

namespace Kiv.Content.Icons;

/// <summary>One-colour icons on a field of 48 × 48, drawn in white so that the screen can tint them.</summary>
static class Glyphs
{
    /// <summary>
    /// The outlines are written for this field, so changing the number alone rescales no icon; it
    /// only misleads callers who divide by it.
    /// </summary>
    public const float Size = 48;

    /// <summary>
    /// Width doubles as the kind: 0 means fill the outline, anything above 0 means draw along it
    /// with that thickness.
    /// </summary>
    readonly record struct Stroke(string Outline, double Opacity, double Width);

    /// <summary>
    /// An opacity below 1 gives a second shade of the same ink, as in "box", whose three faces use
    /// 1, .8 and .6.
    /// </summary>
    static Stroke Solid(string outline, double opacity = 1) => new(outline, opacity, 0);
    /// <summary>
    /// The width must stay above 0, or Draw would fill the path instead, and an open one such as
    /// the bar of "minus" encloses no area. Opacity is fixed at 1 here, as Draw hands none on for
    /// lines.
    /// </summary>
    static Stroke Line(string outline, double width = 4.4) => new(outline, 1, width);

    /// <summary>
    /// Entries are set through the indexer, so a repeated name silently replaces the earlier icon
    /// instead of throwing. Circles are arcs that end .1 beside their start, as in "a7.5 7.5 0 1 0
    /// .1 0Z", because an arc with equal end points draws nothing; Z closes the gap. Parts that
    /// overlap belong in separate strokes, like the teeth and ring of "gear", since inside one
    /// outline an overlap can be cut out as a hole. "transfer" and "untradable" repeat the same two
    /// arrows, so a change to one shape has to be made in both.
    /// </summary>
    static readonly Dictionary<string, Stroke[]> Table = new()
    {
        ["shop"] = [Solid("M9 17H39L42 42H6ZM24 23L18 26V32L24 37L30 32V26Z"), Line("M17 18V14a7 7 0 0 1 14 0V18", 4)],
        ["team"] = [Solid("M6 28C6 16,14 8,25 8C35 8,41 15,41 25Q22 22 6 28Z"), Solid("M6 31Q20 25 34 27Q43 28 46 36Q32 31 20 33Q12 34 7 36Z")],
        ["league"] = [Solid("M9 4h5V45h-5z"), Solid("M17 7L45 17L17 28Z")],
        ["club"] = [Solid("M24 8a7.5 7.5 0 1 0 .1 0ZM11 41C11 31,16 26,24 26S37 31,37 41Z"), Solid("M9 13a5.5 5.5 0 1 0 .1 0ZM2 36C2 29,5 26,10 26Q7 31 7 36ZM39 13a5.5 5.5 0 1 0 .1 0ZM46 36C46 29,43 26,38 26Q41 31 41 36Z", .65)],
        ["transfer"] = [Solid("M5 12H29V5L44 16L29 27V20H5Z"), Solid("M43 29H19V22L4 33L19 44V37H43Z", .65)],
        ["tournament"] = [Solid("M13 5H35V17C35 26,30 31,24 31S13 26,13 17ZM21 30H27V37H34V43H14V37H21Z"), Line("M12 10H6C6 18,9 22,15 23M36 10H42C42 18,39 22,33 23", 3.6)],
        ["close"] = [Line("M12 12L36 36M36 12L12 36", 5.4)],
        ["back"] = [Line("M28 10L14 24L28 38", 5.6)],
        ["left"] = [Solid("M32 8V40L10 24Z")],
        ["right"] = [Solid("M16 8V40L38 24Z")],
        ["up"] = [Solid("M8 32H40L24 10Z")],
        ["down"] = [Solid("M8 16H40L24 38Z")],
        ["even"] = [Solid("M8 20H40V28H8Z")],
        ["plus"] = [Line("M24 10V38M10 24H38", 5.6)],
        ["untradable"] = [Solid("M5 12H29V5L44 16L29 27V20H5Z", .65), Solid("M43 29H19V22L4 33L19 44V37H43Z", .65), Line("M8 8L40 42", 5)],
        ["check"] = [Line("M9 25L20 36L40 13", 6)],
        ["minus"] = [Line("M10 24H38", 5.6)],
        ["gear"] = [Solid("M20.5 3L27.5 3L28.5 12L19.5 12ZM36.4 6.7L41.3 11.6L35.7 18.7L29.3 12.3ZM45 20.5L45 27.5L36 28.5L36 19.5ZM41.3 36.4L36.4 41.3L29.3 35.7L35.7 29.3ZM27.5 45L20.5 45L19.5 36L28.5 36ZM11.6 41.3L6.7 36.4L12.3 29.3L18.7 35.7ZM3 27.5L3 20.5L12 19.5L12 28.5ZM6.7 11.6L11.6 6.7L18.7 12.3L12.3 18.7Z"), Solid("M24 9a15 15 0 1 0 .1 0ZM24 17.500a6.5 6.5 0 1 1 -.1 0Z")],
        ["gift"] = [Solid("M5 15H22V23H5ZM26 15H43V23H26ZM8 26H22V43H8ZM26 26H40V43H26Z"), Line("M24 14C16 14,12 10,14 7S22 7,24 14C26 7,32 4,34 7S32 14,24 14", 3.4)],
        ["mission"] = [Solid("M9 9H17V13H31V9H39V44H9ZM16 21V25H32V21ZM16 30V34H27V30Z"), Solid("M19 4H29V11H19Z")],
        ["box"] = [Solid("M24 4L43 13L24 22L5 13Z"), Solid("M4 17L22 25.500V45L4 36Z", .8), Solid("M44 17L26 25.500V45L44 36Z", .6)],
        ["podium"] = [Solid("M17 16H31V43H17Z"), Solid("M3 25H15V43H3ZM33 30H45V43H33Z", .65), Solid("M24 2L26.5 7L32 8L28 11.500L29 17L24 14L19 17L20 11.500L16 8L21.5 7Z")],
        ["news"] = [Solid("M4 19H13L36 7V41L13 29H4Z"), Solid("M9 31H17L20 43H12Z", .7), Line("M41 18Q44 24 41 30", 3.6)],
        ["ladder"] = [Solid("M3 34H14V44H3ZM17 25H28V44H17ZM31 15H42V44H31Z"), Line("M5 25L24 8M15 7H25V17", 3.8)],
        ["train"] = [Solid("M3 18H8V30H3ZM10 12H17V36H10ZM31 12H38V36H31ZM40 18H45V30H40ZM17 21H31V27H17Z")],
        ["versus"] = [Solid("M6 6Q11 3 14 7L34 31L40 39L36 42L29 36L8 14Q4 10 6 6Z"), Solid("M42 6Q37 3 34 7L14 31L8 39L12 42L19 36L40 14Q44 10 42 6Z", .65)],
        ["lock"] = [Solid("M9 21H39V43H9ZM24 27a4 4 0 0 0 -2 7.500V38H26V34.500A4 4 0 0 0 24 27Z"), Line("M15 21V15a9 9 0 0 1 18 0V21", 4.6)],
        ["clock"] = [Line("M24 6a18 18 0 1 0 .1 0M24 14V25L31 29", 4.4)],
        ["info"] = [Solid("M24 4a20 20 0 1 0 .1 0ZM24 11a3 3 0 1 1 -.1 0ZM21 21H27V36H21Z")],
        ["search"] = [Line("M21 7a14 14 0 1 0 .1 0M31 31L42 42", 5)],
        ["filter"] = [Solid("M4 7H44L29 25V42L19 36V25Z")],
        ["sort"] = [Solid("M8 30H20L14 41ZM11 7H17V31H11Z"), Line("M26 11H43M26 22H38M26 33H33", 4.6)],
        ["pen"] = [Solid("M33 5L43 15L16 42L4 44L6 32Z")],
        ["share"] = [Line("M15 24L33 13M15 25L33 35", 4), Solid("M35 5a7 7 0 1 0 .1 0ZM35 29a7 7 0 1 0 .1 0ZM12 17.500a7 7 0 1 0 .1 0Z")],
        ["play"] = [Solid("M12 6L41 24L12 42Z")],
        ["next"] = [Solid("M10 8L32 24L10 40ZM34 8H40V40H34Z")],
        ["prev"] = [Solid("M38 8L16 24L38 40ZM8 8H14V40H8Z")],
        ["pause"] = [Solid("M11 8H20V40H11ZM28 8H37V40H28Z")],
        ["fast"] = [Solid("M4 9L23 24L4 39ZM24 9L43 24L24 39Z")],
        ["rewind"] = [Solid("M44 9L25 24L44 39ZM24 9L5 24L24 39Z")],
        ["exit"] = [Line("M20 8H8V40H20M18 24H41M32 14L42 24L32 34", 4.8)],
        ["swap"] = [Line("M8 16H36M28 7L37 16L28 25M40 33H12M20 24L11 33L20 42", 4.4)],
        ["star"] = [Solid("M24 3L30 17L45 18.500L33.5 28.500L37 44L24 36L11 44L14.5 28.500L3 18.500L18 17Z")],
        ["link"] = [Line("M20 28a8 8 0 0 0 11 0L39 20A8 8 0 0 0 28 9L24 13M28 20a8 8 0 0 0 -11 0L9 28A8 8 0 0 0 20 39L24 35", 4.6)],
        ["magic"] = [Line("M7 41L28 20", 5.4), Solid("M32 4L34.5 11.500L42 14L34.5 16.500L32 24L29.5 16.500L22 14L29.5 11.500ZM40 25L41.5 29.500L46 31L41.5 32.500L40 37L38.5 32.500L34 31L38.5 29.500ZM14 6L15.5 10.500L20 12L15.5 13.500L14 18L12.5 13.500L8 12L12.5 10.500Z")],
        ["flask"] = [Solid("M17 4H31V8H29V18L42 40Q43 44 39 44H9Q5 44 6 40L19 18V8H17ZM17 29H31L28 24H20Z")],
        ["cards"] = [Solid("M17 5H42V38H17ZM29.5 13L23 17V24L29.5 30L36 24V17Z"), Solid("M6 12H13V42H33V45H6Z", .65)],
        ["save"] = [Solid("M6 6H34L42 14V42H6ZM14 6V17H30V6ZM13 26V42H35V26Z")],
        ["yell"] = [Solid("M5 20L28 10V38L5 28ZM8 30L16 33L18 43H11Z"), Line("M35 14L41 9M37 24H45M35 34L41 39", 4.2)],
        ["chat"] = [Solid("M5 7H43V34H24L13 43V34H5ZM13 16V20H35V16ZM13 24V28H28V24Z")],
        ["eye"] = [Solid("M2 24Q13 9 24 9T46 24Q35 39 24 39T2 24ZM24 15a9 9 0 1 0 .1 0Z"), Solid("M24 19a5 5 0 1 0 .1 0Z")],
        ["crown"] = [Solid("M4 13L15 22L24 6L33 22L44 13L40 40H8Z")],
        ["refresh"] = [Line("M40 22A16.5 16.5 0 1 0 37 34M40 9V22H28", 4.8)],
        ["trash"] = [Solid("M9 15H39L36 44H12ZM18 4H30V8H42V12H6V8H18Z")],
    };

    /// <summary>
    /// These are the names Draw accepts. They come straight from the table, so a new entry appears
    /// here by itself; don't rely on their order, which a dictionary doesn't promise.
    /// </summary>
    public static IEnumerable<string> Names => Table.Keys;

    /// <summary>
    /// The icon lands at the pen's current origin at full size, so callers wrap this in a Move with
    /// a scale, such as 20.0 / 48 for an icon 20 wide. An unknown name throws KeyNotFoundException,
    /// and case counts.
    /// </summary>
    public static void Draw(Pen pen, string name, Ink ink)
    {
        // Later strokes lie over earlier ones: in "untradable" the full-strength slash must follow
        // the two faded arrows to cross them out. Fills ask for holes so that inner outlines, such
        // as the keyhole of "lock", stay open and show the ground.
        foreach (var (outline, opacity, width) in Table[name])
            if (width > 0)
                pen.Line(ink, width, outline);
            else
                pen.Fill(ink, outline, opacity, holes: true);
    }
}
