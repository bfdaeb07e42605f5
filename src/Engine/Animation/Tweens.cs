/*
 * Makes tweens for numbers, vectors and rectangles and keeps them in one list while they live. The
 * factory methods wrap a getter, a setter and a mixing function in a tween and pass it through
 * Add, which returns it so that delay, ease or loops can still be set. Step moves the whole list
 * by the frame's time. Killing only marks a tween as dead; the end of Step takes it off the list.
 */
using System.Numerics;
using Kiv.Engine.Scenes;

namespace Kiv.Engine.Animation;

/// <summary>All tweens of the game, stepped once a frame on scaled time.</summary>
public sealed class Tweens
{
    readonly List<Tween> _running = [];

    /// <summary>
    /// With from set, the tween runs from end to the value read when it begins. The mix is not
    /// clamped, because incremental loops pass shares above 1.
    /// </summary>
    public Tween To(EngineObject? target, Func<float> get, Action<float> set, float end, float duration, bool from = false) =>
        Add(new Tween<float>(target, get, set, end, duration, static (a, b, t) => a + (b - a) * t, from));

    public Tween To(EngineObject? target, Func<Vector2> get, Action<Vector2> set, Vector2 end, float duration, bool from = false) =>
        Add(new Tween<Vector2>(target, get, set, end, duration, static (a, b, t) => a + (b - a) * t, from));

    public Tween To(EngineObject? target, Func<Vector3> get, Action<Vector3> set, Vector3 end, float duration, bool from = false) =>
        Add(new Tween<Vector3>(target, get, set, end, duration, static (a, b, t) => a + (b - a) * t, from));

    /// <summary>Turns the short way round.</summary>
    public Tween Rotation(RectTransform rect, Vector3 end, float duration, bool from = false) =>
        Add(new Tween<Vector3>(rect.Owner, () => rect.Rotation, v => rect.Rotation = v, end, duration,
            static (a, b, t) => a + new Vector3(ShortWay(b.X - a.X), ShortWay(b.Y - a.Y), ShortWay(b.Z - a.Z)) * t, from));

    public Tween Scale(RectTransform rect, Vector3 end, float duration, bool from = false) =>
        To(rect.Owner, () => rect.Scale, v => rect.Scale = v, end, duration, from);

    public Tween Position(RectTransform rect, Vector2 end, float duration, bool from = false) =>
        To(rect.Owner, () => rect.AnchoredPosition, v => rect.AnchoredPosition = v, end, duration, from);

    /// <summary>A push that swings back: 0 elasticity swings to one side only, 1 as far to the other.</summary>
    public Tween Punch(EngineObject? target, Func<Vector3> get, Action<Vector3> set, Vector3 push, float duration, int vibrato = 10,
        float elasticity = 1)
    {
        // Filled when the tween begins, after any delay, and shared by both lambdas.
        var rest = Vector3.Zero;
        // Counts half waves: a vibrato of 10 over 0.5 s gives 5 swings, alternating in sign.
        var swings = MathF.Max(1, vibrato * duration);
        return Add(new Tween<float>(target, () =>
        {
            rest = get();
            return 0;
        }, t =>
        {
            // The factor 1 - t shrinks the swings, so that at t = 1 the value is back at rest.
            var swing = MathF.Sin(t * swings * MathF.PI) * (1 - t);
            set(rest + push * (swing < 0 ? swing * elasticity : swing));
        }, 1, duration, static (a, b, t) => a + (b - a) * t, false)).SetEase(Ease.Linear);
    }

    public IEnumerable<Tween> WithId(string id) => _running.Where(t => t.IsAlive && t.Id == id).ToArray();
    public bool IsTweening(string id) => _running.Exists(t => t.IsAlive && t.Id == id);

    public void Kill(string id, bool complete = false) => Each(id, t => t.Kill(complete));

    public void KillAllOf(EngineObject target, bool complete = false)
    {
        // Copied first, since completing a tween can run a callback that adds to the list.
        foreach (var tween in _running.Where(t => ReferenceEquals(t.Target, target)).ToArray())
            tween.Kill(complete);
    }

    internal void Step(float seconds)
    {
        // Tweens added by callbacks during the loop lie beyond this count and wait for the next
        // call.
        var count = _running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = _running[i];
            Exception? error = null;
            try
            {
                tween.Step(seconds);
            }
            catch (Exception exception)
            {
                error = exception;
            }
            if (error is null)
                continue;
            // A tween that throws is logged and killed alone; the rest still get their step.
            Log.Error(error);
            tween.Kill();
        }
        _running.RemoveAll(static t => !t.IsAlive);
    }

    Tween Add(Tween tween)
    {
        _running.Add(tween);
        return tween;
    }

    void Each(string id, Action<Tween> action)
    {
        foreach (var tween in WithId(id))
            action(tween);
    }

    static float ShortWay(float degrees)
    {
        // The remainder keeps its sign: from 350 to 10 gives -340, which becomes 20.
        degrees %= 360;
        return degrees > 180 ? degrees - 360 : degrees < -180 ? degrees + 360 : degrees;
    }
}
