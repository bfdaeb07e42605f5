/*
 * Turns a share of the way, 0 to 1, into an eased value between two numbers. EasingFromType asks
 * Share, which picks a formula of its own, the table of engine eases or a plain clamped line;
 * clerp and punch stand apart and are called directly.
 */
namespace Kiv.Client.UI.TweenSystem;

/// <summary>The numbers stand in templates.</summary>
public enum EaseType
{
    /// <summary>
    /// Share compares by range, so the order matters as well as the numbers.
    /// </summary>
    none, easeInQuad, easeOutQuad, easeInOutQuad, easeInCubic, easeOutCubic, easeInOutCubic, easeInQuart, easeOutQuart, easeInOutQuart,
    easeInQuint, easeOutQuint, easeInOutQuint, easeInSine, easeOutSine, easeInOutSine, easeInExpo, easeOutExpo, easeInOutExpo,
    easeInCirc, easeOutCirc, easeInOutCirc, linear, spring, easeInBounce, easeOutBounce, easeInOutBounce,
    easeInBack, easeOutBack, easeInOutBack, easeInElastic, easeOutElastic, easeInOutElastic, punch,
}

public static partial class EaseManager
{
    /// <summary>
    /// Indexed by EaseType value, which works while the values run from 0 without gaps.
    /// </summary>
    static readonly Ease[] Eases = [.. Enum.GetNames<EaseType>().Select(name =>
        Enum.TryParse<Ease>(name.Replace("ease", ""), out var ease) ? ease : Ease.Linear)];

    public static float EasingFromType(float start, float end, float t, EaseType type) => start + (end - start) * Share(t, type);

    /// <summary>Between two angles, the short way round.</summary>
    public static float clerp(float start, float end, float value)
    {
        // From 350 to 10, way is -340 and becomes 20.
        var way = end - start;
        return start + (way < -180 ? way + 360 : way > 180 ? way - 360 : way) * value;
    }

    /// <summary>
    /// The formula alone would leave a small rest at 1, so both ends are set to 0.
    /// </summary>
    public static float punch(float amplitude, float value) =>
        value is 0 or 1 ? 0 : amplitude * MathF.Pow(2, -10 * value) * MathF.Sin(value * MathF.Tau / 0.3f);

    /// <summary>
    /// none and punch end up on the clamped line.
    /// </summary>
    static float Share(float t, EaseType type) => type switch
    {
        EaseType.spring => Spring(Math.Clamp(t, 0, 1)),
        EaseType.easeInOutBack => t < 0.5f ? Back(t * 2) / 2 : 1 - Back(2 - t * 2) / 2,
        > EaseType.none and < EaseType.linear or > EaseType.spring and < EaseType.punch => Eases[(int)type].At(t),
        _ => Math.Clamp(t, 0, 1),
    };

    static float Spring(float t) =>
        (MathF.Sin(t * MathF.PI * (0.2f + 2.5f * t * t * t)) * MathF.Pow(1 - t, 2.2f) + t) * (1 + 1.2f * (1 - t));

    /// <summary>There and back swings further out than each way alone.</summary>
    static float Back(float t) => t * t * (3.5949095f * t - 2.5949095f);
}
