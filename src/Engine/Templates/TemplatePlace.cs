using System.Numerics;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Templates;

/// <summary>
/// Places a rectangle as one measures it on a drawing: left, top, right, bottom, width and height inside the parent.
/// One side and a size hold to that side, two sides stretch, a size alone stands in the middle (moved by x and y,
/// y downwards), and nothing at all fills the parent.
/// </summary>
static class TemplatePlace
{
    public static readonly HashSet<string> Attributes =
        ["left", "top", "right", "bottom", "width", "height", "x", "y", "pivot", "turn", "scale"];

    public static void Apply(TemplateNode node, RectTransform rect)
    {
        float? Get(string name) => node[name] is { } text ? TemplateValues.Number(text) : null;

        if (node["pivot"] is { } pivot)
            rect.Pivot = Pair(pivot);
        var (minX, maxX, lowX, highX) = Axis(Get("left"), Get("right"), Get("width"), Get("x") ?? 0);
        var (minY, maxY, lowY, highY) = Axis(Get("bottom"), Get("top"), Get("height"), -(Get("y") ?? 0));
        rect.AnchorMin = new(minX, minY);
        rect.AnchorMax = new(maxX, maxY);
        rect.OffsetMin = new(lowX, lowY);
        rect.OffsetMax = new(highX, highY);
        if (Get("turn") is { } turn)
            rect.Rotation = new(0, 0, turn);
        if (node["scale"] is { } scale)
            rect.Scale = new(Pair(scale), 1);
    }

    /// <summary>Anchors and offsets of one axis, from the distances to its low and its high side.</summary>
    static (float Min, float Max, float Low, float High) Axis(float? low, float? high, float? size, float shift) => (low, high, size) switch
    {
        ({ } l, { } h, _) => (0, 1, l + shift, shift - h),
        ({ } l, null, { } s) => (0, 0, l + shift, l + s + shift),
        (null, { } h, { } s) => (1, 1, shift - h - s, shift - h),
        (null, null, { } s) => (0.5f, 0.5f, shift - s / 2, shift + s / 2),
        _ => (0, 1, (low ?? 0) + shift, shift - (high ?? 0)),
    };

    static Vector2 Pair(string text)
    {
        var numbers = text.Split(' ').Select(TemplateValues.Number).ToArray();
        return new(numbers[0], numbers[^1]);
    }
}
