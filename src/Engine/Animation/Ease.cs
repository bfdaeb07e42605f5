/*
 * Turns time into values for animation, by named eases or by a curve through keys. Easing.At
 * derives the out and in-out forms from the one In formula of each family. Curve.At finds the two
 * keys around a time and joins them by such an ease, or by a cubic with the slopes worked out in
 * the constructor. Keys must be given in rising time, since nothing sorts them.
 */
namespace Kiv.Engine.Animation;

/// <summary>The numbers stand in templates and data; they must stay. 0 means that a curve is given.</summary>
public enum Ease
{
    Curve,
    Linear,
    /// <summary>
    /// Easing.At computes family and form from the position, so each line needs its three forms in
    /// this order, and the lines must follow the arms of In.
    /// </summary>
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InElastic, OutElastic, InOutElastic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
    Flash, InFlash, OutFlash, InOutFlash,
}

public static class Easing
{
    const float Overshoot = 1.70158f;

    /// <summary>The eased share of the way for a share of the time, both from 0 to 1.</summary>
    public static float At(this Ease ease, float time)
    {
        if (time <= 0)
            return 0;
        if (time >= 1)
            return 1;
        if (ease is <= Ease.Linear or >= Ease.Flash)
            return time;
        // Families stand in threes: in, out, in-out. The latter two are the first one mirrored.
        var family = (ease - Ease.InSine) / 3;
        // OutCubic stands 7 after InSine: 7 / 3 is family 2 and 7 % 3 is 1, so at 0.5 it gives 1 -
        // 0.5³ = 0.875.
        return ((ease - Ease.InSine) % 3) switch
        {
            0 => In(family, time),
            1 => 1 - In(family, 1 - time),
            _ => time < 0.5f ? In(family, time * 2) / 2 : 1 - In(family, 2 - time * 2) / 2,
        };
    }

    /// <summary>
    /// Results may leave the range from 0 to 1: family 8 gives about -0.09 at 0.5.
    /// </summary>
    static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        8 => t * t * ((Overshoot + 1) * t - Overshoot),
        _ => 1 - Bounce(1 - t),
    };

    /// <summary>
    /// Each arm shifts t before the second factor is read, so the shifted value is squared: 0.5
    /// becomes about -0.045 and gives 0.765625.
    /// </summary>
    static float Bounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t -= 1.5f / 2.75f) * t + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t -= 2.25f / 2.75f) * t + 0.9375f,
        _ => 7.5625f * (t -= 2.625f / 2.75f) * t + 0.984375f,
    };
}

/// <summary>A smooth line through keys. In a template: "0:0 0.3:1.2 1:1", time and value of each key.</summary>
public sealed class Curve
{
    readonly (float Time, float Value, float Slope)[] _keys;

    public Curve(params (float Time, float Value)[] keys)
    {
        if (keys.Length == 0)
            throw new FormatException("A curve needs a key");
        _keys = new (float, float, float)[keys.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            var (before, after) = (keys[Math.Max(0, i - 1)], keys[Math.Min(keys.Length - 1, i + 1)]);
            var isPeak = i > 0 && i < keys.Length - 1 && (keys[i].Value - before.Value) * (after.Value - keys[i].Value) <= 0;
            var span = after.Time - before.Time;
            // The slope is that of the line between the neighbours, or 0 at a peak so that the
            // curve turns there. In "0:0 0.3:1.2 1:1" the first key gets 4 and the middle one 0.
            _keys[i] = (keys[i].Time, keys[i].Value, isPeak || span <= 0 ? 0 : (after.Value - before.Value) / span);
        }
    }

    public float Duration => _keys[^1].Time;

    public static Curve Parse(string text) => new([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(key =>
    {
        var parts = key.Split(':');
        var culture = System.Globalization.CultureInfo.InvariantCulture;
        return parts.Length == 2
            ? (float.Parse(parts[0], culture), float.Parse(parts[1], culture))
            : throw new FormatException($"\"{key}\" is no key of a curve");
    })]);

    /// <summary>With an ease, each stretch between two keys follows it instead of the smooth line.</summary>
    public float At(float time, Ease ease = Ease.Curve)
    {
        if (time <= _keys[0].Time)
            return _keys[0].Value;
        for (var i = 1; i < _keys.Length; i++)
        {
            var (a, b) = (_keys[i - 1], _keys[i]);
            // Passing keys at or before the time keeps span above 0. Of two later keys at the same
            // time, the second one counts.
            if (time >= b.Time)
                continue;
            var span = b.Time - a.Time;
            var t = (time - a.Time) / span;
            if (ease != Ease.Curve)
                return a.Value + (b.Value - a.Value) * ease.At(t);
            var (t2, t3) = (t * t, t * t * t);
            // The slopes are per unit of time while t runs from 0 to 1, hence the factor span.
            return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.Slope
                + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.Slope;
        }
        return _keys[^1].Value;
    }
}
