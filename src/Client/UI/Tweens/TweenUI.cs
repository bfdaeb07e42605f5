/*
 * Moves an element between two whole poses, touching only the axes and channels that the bind
 * flags name. TweenUIState is one pose, TweenUIData the two with their timing, and TweenUI the
 * component that Tweener drives: each step passes an eased factor to TweenUIData.Sample, which
 * writes to the rect, the graphic and the group. Begin copies the data into a reused or new tween,
 * then Begun sets the delay and, with no duration, applies the end at once.
 */
using System.Numerics;
using SkiaSharp;

namespace Kiv.Client.UI.TweenSystem;

[Flags]
public enum TweenBind
{
    /// <summary>
    /// Position, rotation and scale each hold three neighbouring bits in the order X, Y, Z; the
    /// shifts in TweenUIState depend on that.
    /// </summary>
    PositionX = 1, PositionY = 2, PositionZ = 4, RotationX = 8, RotationY = 16, RotationZ = 32, ScaleX = 64, ScaleY = 128, ScaleZ = 256,
    ColorR = 1024, ColorG = 2048, ColorB = 4096, ColorA = 8192,
    Position = 7, Rotation = 56, Scale = 448, Color = 15360,
}

/// <summary>One pose of an element.</summary>
[OwnedData]
public sealed class TweenUIState
{
    public Vector3 position, rotation, scale = Vector3.One;
    public SKColor color = SKColors.White;

    public Vector3 GetPositionWithBind(Vector3 value, TweenBind bind) => With(value, position, (int)bind);
    /// <summary>
    /// Shifted by 3, RotationY, 16, becomes 2, the Y bit that With tests; higher bits remain but
    /// are not looked at.
    /// </summary>
    public Vector3 GetRotationWithBind(Vector3 value, TweenBind bind) => With(value, rotation, (int)bind >> 3);
    public Vector3 GetScaleWithBind(Vector3 value, TweenBind bind) => With(value, scale, (int)bind >> 6);

    public SKColor GetColorWithBind(SKColor value, TweenBind bind) => new(
        bind.HasFlag(TweenBind.ColorR) ? color.Red : value.Red, bind.HasFlag(TweenBind.ColorG) ? color.Green : value.Green,
        bind.HasFlag(TweenBind.ColorB) ? color.Blue : value.Blue, bind.HasFlag(TweenBind.ColorA) ? color.Alpha : value.Alpha);

    static Vector3 With(Vector3 value, Vector3 own, int axes) =>
        new((axes & 1) != 0 ? own.X : value.X, (axes & 2) != 0 ? own.Y : value.Y, (axes & 4) != 0 ? own.Z : value.Z);
}

/// <summary>A movement between two poses. What is not bound keeps the element's own value.</summary>
[OwnedData]
public sealed class TweenUIData
{
    public float duration = 0.2f, delay;
    public Curve animationCurve = new((0, 0), (1, 1));
    public TweenBind tweenBind;
    public TweenUIState from = new(), to = new();

    /// <summary>
    /// A shallow copy: from, to and the curve are still those of the source. Replacing a pose
    /// touches the copy alone, while editing one in place would show in both.
    /// </summary>
    public TweenUIData Copy() => (TweenUIData)MemberwiseClone();

    /// <summary>With a base pose, places and angles count from it, scales and colours multiply it.</summary>
    public void Sample(float factor, RectTransform rect, Graphic? graphic, CanvasGroup? group, TweenUIState? relative)
    {
        if ((tweenBind & TweenBind.Position) != 0)
        {
            var own = new Vector3(rect.LocalPosition, 0);
            // An axis that is not bound has the element's own value at both ends and adds 0, so it
            // comes out unchanged. With only X bound, from 0 to 100, a base of 10 and factor 0.5,
            // an element at (30, 40) goes to (60, 40).
            var place = Mix(from.GetPositionWithBind(own, tweenBind), to.GetPositionWithBind(own, tweenBind))
                + (relative?.GetPositionWithBind(Vector3.Zero, tweenBind) ?? Vector3.Zero);
            rect.LocalPosition = new(place.X, place.Y);
        }
        if ((tweenBind & TweenBind.Rotation) != 0)
            rect.Rotation = Mix(from.GetRotationWithBind(rect.Rotation, tweenBind), to.GetRotationWithBind(rect.Rotation, tweenBind))
                + (relative?.GetRotationWithBind(Vector3.Zero, tweenBind) ?? Vector3.Zero);
        if ((tweenBind & TweenBind.Scale) != 0)
            rect.Scale = Mix(from.GetScaleWithBind(rect.Scale, tweenBind), to.GetScaleWithBind(rect.Scale, tweenBind))
                * (relative?.GetScaleWithBind(Vector3.One, tweenBind) ?? Vector3.One);
        if (graphic is not null && (tweenBind & TweenBind.Color) != 0)
            graphic.Color = TweenColor
                .Mix(from.GetColorWithBind(graphic.Color, tweenBind), to.GetColorWithBind(graphic.Color, tweenBind), factor)
                .Tint(relative?.GetColorWithBind(SKColors.White, tweenBind) ?? SKColors.White);
        // Alpha bytes become 0 to 1: from 255 to 0 at 0.5 gives 0.5, and a base alpha of 51 makes
        // it 0.1.
        if (group is not null && tweenBind.HasFlag(TweenBind.ColorA))
            group.Alpha = (from.color.Alpha + (to.color.Alpha - from.color.Alpha) * factor) / 255 * (relative?.color.Alpha ?? 255) / 255;

        Vector3 Mix(Vector3 a, Vector3 b) => a + (b - a) * factor;
    }

    public static TweenUIState Desample(RectTransform rect, Graphic? graphic, CanvasGroup? group)
    {
        // A group's alpha replaces the graphic's, so a group at 0.5 gives 128 whatever the
        // colour's own alpha.
        var color = graphic?.Color ?? SKColors.White;
        return new()
        {
            position = new(rect.LocalPosition, 0), rotation = rect.Rotation, scale = rect.Scale,
            color = group is null ? color : color.WithAlpha((byte)MathF.Round(group.Alpha * 255)),
        };
    }
}

/// <summary>Moves, turns, stretches, colours and fades its element at once.</summary>
public sealed class TweenUI : Tweener
{
    public TweenUIData data = new();
    /// <summary>The pose that the data counts from; none takes its values as they are.</summary>
    public TweenUIState? relative { get; set; }

    /// <summary>
    /// Kept once found; while there is none, each use looks again.
    /// </summary>
    Graphic? mGraphic => field ??= GetComponent<Graphic>();
    CanvasGroup? mCanvasGroup => field ??= GetComponent<CanvasGroup>();

    public TweenUIState Desample() => TweenUIData.Desample(Rect, mGraphic, mCanvasGroup);

    public override void SetStartToCurrentValue() => data.from = Desample();
    public override void SetEndToCurrentValue() => data.to = Desample();
    /// <summary>
    /// Goes round the ease, writes just the bound parts and counts from relative.
    /// </summary>
    public override void SetCurrentValueToStart() => OnUpdate(0, false);
    public override void SetCurrentValueToEnd() => OnUpdate(1, false);

    protected override void OnUpdate(float factor, bool isFinished) => data.Sample(factor, Rect, mGraphic, mCanvasGroup, relative);

    /// <summary>Several elements may share the data; each gets a copy.</summary>
    public void Take(TweenUIData shared) =>
        (data, animationCurve, duration, delay) = (shared.Copy(), shared.animationCurve, shared.duration, shared.delay);

    public static TweenUI Begin(SceneObject owner, TweenUIData data)
    {
        // The duration of 1 lasts only until Take sets the data's own, which must come before
        // Begun looks at it. relative is not reset.
        var tween = Begin<TweenUI>(owner, 1);
        tween.Take(data);
        tween.Begun(data.delay);
        return tween;
    }
}
