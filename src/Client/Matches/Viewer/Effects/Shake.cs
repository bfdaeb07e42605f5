/*
 * Start arms the shake, Step moves the target through Way by elapsed time, and Stop puts it back;
 * a _strength of zero means idle, when Step and Stop leave the target alone.
 */
using System.Numerics;

namespace Kiv.Client.Matches;

/// <summary>Six short jumps that end where they began.</summary>
sealed class Shake
{
    const float StepTime = 0.05f;
    static readonly Vector2[] Way = [new(6, -4), new(-5, 5), new(4, -3), new(-3, 2), new(2, -1), default];

    /// <summary>
    /// _strength is a factor: a strength of 12 is stored as 2, so the first jump is (12, -8).
    /// </summary>
    float _strength, _time;

    /// <param name="strength">The largest jump, in canvas units.</param>
    public void Start(float strength) => (_strength, _time) = (strength / 6, 0);

    public void Step(RectTransform shaken)
    {
        if (_strength == 0)
            return;
        var step = (int)(_time / StepTime);
        _time += Game.Current.Clock.Delta;
        if (step >= Way.Length)
            Stop(shaken);
        else
            shaken.Shift = Way[step] * _strength;
    }

    public void Stop(RectTransform shaken)
    {
        if (_strength == 0)
            return;
        _strength = 0;
        shaken.Shift = default;
    }
}
