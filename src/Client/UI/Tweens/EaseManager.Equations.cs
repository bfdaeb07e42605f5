/*
 * Offers each easing curve as a function of its own that fits where an EaseDelegate is wanted.
 * Every one hands its three numbers to EasingFromType with a fixed EaseType; that method finds the
 * eased share and returns start + (end - start) * share. The functions hold no state, and start
 * may be larger than end, which makes the value run down. A new curve needs its EaseType member,
 * and a way for Share to compute it, first.
 */
namespace Kiv.Client.UI.TweenSystem;

/// <summary>Each equation by its own name.</summary>
public static partial class EaseManager
{
    /// <summary>
    /// t is the share of the way, 0 at start and 1 at end, not a time in seconds.
    /// </summary>
    public delegate float EaseDelegate(float start, float end, float t);

    /// <summary>
    /// From here to easeInOutCirc the share comes from the Eases table, which gets t as it is,
    /// without clamping it first.
    /// </summary>
    public static float easeInQuad(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInQuad);
    public static float easeOutQuad(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeOutQuad);
    public static float easeInOutQuad(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInOutQuad);
    public static float easeInCubic(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInCubic);
    public static float easeOutCubic(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeOutCubic);
    public static float easeInOutCubic(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInOutCubic);
    public static float easeInQuart(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInQuart);
    public static float easeOutQuart(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeOutQuart);
    public static float easeInOutQuart(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInOutQuart);
    public static float easeInQuint(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInQuint);
    public static float easeOutQuint(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeOutQuint);
    public static float easeInOutQuint(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInOutQuint);
    public static float easeInSine(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInSine);
    public static float easeOutSine(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeOutSine);
    public static float easeInOutSine(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInOutSine);
    public static float easeInExpo(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInExpo);
    public static float easeOutExpo(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeOutExpo);
    public static float easeInOutExpo(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInOutExpo);
    public static float easeInCirc(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInCirc);
    public static float easeOutCirc(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeOutCirc);
    public static float easeInOutCirc(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInOutCirc);
    /// <summary>
    /// Clamps the share: from 10 to 20, 0.25 gives 12.5 and 1.5 gives 20.
    /// </summary>
    public static float linear(float start, float end, float value) => EasingFromType(start, end, value, EaseType.linear);
    /// <summary>
    /// Clamps its input but not its result, so it can pass the end on the way: from 0 to 100, 0.5
    /// gives about 105.
    /// </summary>
    public static float spring(float start, float end, float value) => EasingFromType(start, end, value, EaseType.spring);
    /// <summary>
    /// From here the table serves again, easeInOutBack excepted.
    /// </summary>
    public static float easeInBounce(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInBounce);
    public static float easeOutBounce(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeOutBounce);
    public static float easeInOutBounce(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInOutBounce);
    public static float easeInBack(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInBack);
    public static float easeOutBack(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeOutBack);
    /// <summary>
    /// Has its own formula in Share, mirrored about the middle, that dips below start and rises
    /// above end: from 0 to 100, 0.25 gives about -10 and 0.75 about 110.
    /// </summary>
    public static float easeInOutBack(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInOutBack);
    public static float easeInElastic(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInElastic);
    public static float easeOutElastic(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeOutElastic);
    /// <summary>
    /// punch has no function of this shape because it takes an amplitude in place of start and end.
    /// </summary>
    public static float easeInOutElastic(float start, float end, float value) => EasingFromType(start, end, value, EaseType.easeInOutElastic);
}
