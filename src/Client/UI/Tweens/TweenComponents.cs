/*
 * Gives the tweens for single properties: place, scale, angle, colour, opacity, slider, text and a
 * path of points. Tweener steps time and passes an eased factor to OnUpdate; vectors and colours
 * blend their ends there, while the number tweens get a blended value in ValueUpdate. Each static
 * Begin reuses or adds the component on the owner, resets it, sets the ends and calls Begun last.
 * A second Begin of the same kind on an element therefore takes over the running tween.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Kiv.Client.UI.TweenSystem;

/// <summary>Runs a place, a size or an angle of its element.</summary>
public abstract class TweenVector : Tweener
{
    public Vector3 from, to;

    public abstract Vector3 value { get; set; }

    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;
    public override void SetCurrentValueToStart() => value = from;
    public override void SetCurrentValueToEnd() => value = to;

    /// <summary>
    /// Not clamped: from 0 to 100, a factor of 1.1 gives 110, which lets an ease overshoot.
    /// </summary>
    protected override void OnUpdate(float factor, bool isFinished) => value = from + (to - from) * factor;

    protected static T Begin<T>(SceneObject owner, Vector3 from, Vector3 to, float duration, float delay) where T : TweenVector, new()
    {
        var tween = Begin<T>(owner, duration);
        (tween.from, tween.to) = (from, to);
        // Must follow the ends: with a duration of 0 it samples the end at once.
        tween.Begun(delay);
        return tween;
    }
}

public sealed class TweenPosition : TweenVector
{
    /// <summary>
    /// The place has two axes, so z reads as 0 and is dropped on writing.
    /// </summary>
    public override Vector3 value { get => new(Rect.LocalPosition, 0); set => Rect.LocalPosition = new(value.X, value.Y); }

    public static TweenPosition Begin(SceneObject owner, Vector3 from, Vector3 to, float duration, float delay) =>
        Begin<TweenPosition>(owner, from, to, duration, delay);
}

public sealed class TweenAnchoredPosition : TweenVector
{
    public override Vector3 value { get => new(Rect.AnchoredPosition, 0); set => Rect.AnchoredPosition = new(value.X, value.Y); }

    public static TweenAnchoredPosition Begin(SceneObject owner, Vector2 from, Vector2 to, float duration, float delay) =>
        Begin<TweenAnchoredPosition>(owner, new(from, 0), new(to, 0), duration, delay);
}

public sealed class TweenScale : TweenVector
{
    /// <summary>
    /// from stays zero, so a tween with nothing set grows from nothing to full size.
    /// </summary>
    public TweenScale() => to = Vector3.One;

    public override Vector3 value { get => Rect.Scale; set => Rect.Scale = value; }

    public static TweenScale Begin(SceneObject owner, Vector3 from, Vector3 to, float duration, float delay) =>
        Begin<TweenScale>(owner, from, to, duration, delay);
}

/// <summary>Turns its element, or another one, and never past the end.</summary>
public sealed class TweenRotation : TweenVector
{
    /// <summary>
    /// Begin does not reset it, so a reused tween goes on turning the same element.
    /// </summary>
    public RectTransform? target;

    public override Vector3 value { get => (target ?? Rect).Rotation; set => (target ?? Rect).Rotation = value; }

    protected override void OnUpdate(float factor, bool isFinished) => base.OnUpdate(Math.Clamp(factor, 0, 1), isFinished);

    public static TweenRotation Begin(SceneObject owner, Vector3 from, Vector3 to, float duration, float delay) =>
        Begin<TweenRotation>(owner, from, to, duration, delay);
}

public sealed class TweenColor : Tweener
{
    public SKColor from = SKColors.White, to = SKColors.White;

    public SKColor colorValue
    {
        // Without a graphic it reads white, and writing does nothing.
        get => GetComponent<Graphic>()?.Color ?? SKColors.White;
        set => GetComponent<Graphic>()?.Color = value;
    }

    protected override void OnUpdate(float factor, bool isFinished) => colorValue = Mix(from, to, factor);

    public static TweenColor Begin(SceneObject owner, float duration, float delay, SKColor from, SKColor to)
    {
        var tween = Begin<TweenColor>(owner, duration);
        (tween.from, tween.to) = (from, to);
        tween.Begun(delay);
        return tween;
    }

    internal static SKColor Mix(SKColor from, SKColor to, float share)
    {
        // An overshooting ease would give channels beyond 0 to 255, which a byte can't hold.
        share = Math.Clamp(share, 0, 1);
        return new(Channel(from.Red, to.Red), Channel(from.Green, to.Green), Channel(from.Blue, to.Blue), Channel(from.Alpha, to.Alpha));

        // Half a step goes to the even number: 235 to 4 at 0.5 is 119.5 and becomes 120.
        byte Channel(byte a, byte b) => (byte)MathF.Round(a + (b - a) * share);
    }
}

/// <summary>Fades the group on its element, else the graphic.</summary>
public sealed class TweenAlpha : TweenValue
{
    public float alpha
    {
        get => GetComponent<CanvasGroup>()?.Alpha ?? (GetComponent<Graphic>()?.Color.Alpha ?? 255) / 255f;
        set
        {
            // The group takes the value as it comes; the graphic's needs clamping to fit a byte.
            if (GetComponent<CanvasGroup>() is { } group)
                group.Alpha = value;
            else if (GetComponent<Graphic>() is { } graphic)
                graphic.Color = graphic.Color.WithAlpha((byte)MathF.Round(Math.Clamp(value, 0, 1) * 255));
        }
    }

    protected override void ValueUpdate(float value, bool isFinished) => alpha = value;

    public static TweenAlpha Begin(SceneObject owner, float duration, float delay, float from, float to) =>
        Begin<TweenAlpha>(owner, duration, delay, from, to);
}

/// <summary>Fills a slider; whole numbers on the way wrap it around.</summary>
[Requires(typeof(Slider))]
public sealed class TweenSlider : TweenValue
{
    /// <summary>A full bar shows as an empty one.</summary>
    public bool NeedCarry;

    public float sliderValue
    {
        // Past 1 only the fraction is shown: 2.25 gives 0.25. Exactly 1 stays full, or becomes 0
        // with NeedCarry; 2 gives 0 either way.
        set => GetComponent<Slider>()!.Value = (NeedCarry ? value >= 1 : value > 1) ? value - MathF.Truncate(value) : value;
    }

    protected override void ValueUpdate(float value, bool isFinished) => sliderValue = value;

    public static TweenSlider Begin(Slider slider, float duration, float delay, float from, float to) =>
        Begin<TweenSlider>(slider.Owner, duration, delay, from, to);
}

/// <summary>Counts in a text.</summary>
[Requires(typeof(Text))]
public sealed class TweenText : TweenValue
{
    public int digits;

    /// <summary>
    /// Trailing zeros are dropped: with one digit, 2.04 shows as 2. Midpoints go to the even digit,
    /// and the decimal sign is a point whatever the device's culture.
    /// </summary>
    protected override void ValueUpdate(float value, bool isFinished) =>
        GetComponent<Text>()!.Content = Math.Round((decimal)value, digits).ToString("0.###############", CultureInfo.InvariantCulture);

    public static TweenText Begin(Text text, float duration, float delay, float from, float to) =>
        Begin<TweenText>(text.Owner, duration, delay, from, to);
}

/// <summary>Sends an element from point to point. It moves on when it is played or sampled, not by itself.</summary>
public sealed class TweenPath : TweenValue
{
    public RectTransform? target;
    public List<Vector2> paths = [];
    /// <summary>
    /// No point reached yet, so that point 0 counts as a change.
    /// </summary>
    int _index = -1;

    public int pathIndex
    {
        get => _index;
        set
        {
            // Samples within the same stretch must not restart the movement.
            if (value < 0 || value == _index || value >= paths.Count)
                return;
            _index = value;
            var moved = target ?? Rect;
            // Each point gets an equal part of the duration: 2 seconds over 4 points make 0.5
            // each.
            TweenPosition.Begin(moved.Owner, new(moved.LocalPosition, 0),
                new(paths[value], 0), duration / paths.Count, 0).loopStyle = LoopStyle.Loop;
        }
    }

    /// <summary>
    /// With 4 points the value runs from 0 to 3, so a factor of 0.5 gives 1.5, index 1; the last
    /// point needs a factor of 1.
    /// </summary>
    protected override void ValueUpdate(float value, bool isFinished) => pathIndex = (int)MathF.Floor(value);

    protected override void OnUpdate(float factor, bool isFinished)
    {
        (from, to) = (0, Math.Max(0, paths.Count - 1));
        base.OnUpdate(factor, isFinished);
    }

    /// <summary>
    /// Empty, like the update below, so that the frame loop does not step it; Play still does, once
    /// per call.
    /// </summary>
    protected override void OnStart() { }
    protected override void OnUpdate() { }
}
