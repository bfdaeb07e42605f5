/*
 * Plays a set of movements on one element as tweens and can bring it back to its remembered pose.
 * Playing goes through Prepare, which remembers the pose once and builds a tween for each entry of
 * Movements, but only when no living tween is left in m_Tweens. Whoever wants other movements must
 * therefore call Kill or Stop first; Kill leaves the element in place, Stop also restores the
 * pose. The UITweenChannel classes play a single movement on a fixed channel.
 */
using System.Numerics;

namespace Kiv.Client.UI;

/// <summary>Moves its element. The element's pose is remembered at the first play, and all offsets count from it.</summary>
public abstract class UITweener : Component
{
    readonly List<Tween> m_Tweens = [];
    Pose? m_Pose;

    public bool playOnAwake;

    /// <summary>What the next play does.</summary>
    protected abstract UITweenData Movements { get; }

    public bool isTweenActive
    {
        get
        {
            // Tweens built with StayAlive count even after they have ended, so true does not mean
            // that something moves; IsPlaying tells that.
            m_Tweens.RemoveAll(static tween => !tween.IsAlive);
            return m_Tweens.Count > 0;
        }
    }

    protected bool IsPlaying
    {
        get
        {
            foreach (var tween in m_Tweens)
                if (tween.IsPlaying)
                    return true;
            return false;
        }
    }

    protected IReadOnlyList<Tween> Tweens => m_Tweens;

    /// <summary>Remembers the pose; again, when the element has been laid out anew.</summary>
    public void Init(bool forceBackup = false)
    {
        // The pose is read from the element as it stands, so forcing it in the middle of a
        // movement would make that passing place the new origin of all offsets.
        if (m_Pose is null || forceBackup)
            m_Pose = Pose.Of(this);
    }

    public void Play()
    {
        if (!isTweenActive)
            PlayForward();
        else
            Each(tween => tween.Play());
    }

    public void PlayForward(bool skipAnimation = false)
    {
        Prepare();
        Each(tween => tween.PlayForward());
        if (skipAnimation)
            Each(tween => tween.Complete());
    }

    public virtual void PlayBackwards(bool skipAnimation = false)
    {
        Prepare();
        Each(tween => tween.PlayBackwards());
        if (skipAnimation)
            Each(tween => tween.Complete());
    }

    public void Restart()
    {
        if (isTweenActive)
            Each(tween => tween.Restart());
        else
            PlayForward();
    }

    /// <summary>Back to the element's own pose.</summary>
    public void Stop()
    {
        Kill();
        m_Pose?.Restore(this);
    }

    /// <summary>Leaves the element where it is.</summary>
    public void Kill()
    {
        Each(tween => tween.Kill());
        m_Tweens.Clear();
    }

    public void Pause() => Each(tween => tween.Pause());

    public void TogglePause() => Each(tween =>
    {
        if (tween.IsPlaying)
            tween.Pause();
        else
            tween.Play();
    });

    protected override void OnWake()
    {
        // A copy begins at rest, whatever its template was doing.
        if (m_Tweens.Count == 0)
            m_Pose?.Restore(this);
        if (playOnAwake && IsActiveAndEnabled)
            Play();
    }

    protected override void OnDestroy() => Kill();

    void Prepare()
    {
        // Living tweens are used again, which lets PlayBackwards return along the movement that
        // PlayForward made.
        if (isTweenActive)
            return;
        Init();
        foreach (var data in Movements.channels)
            m_Tweens.Add(Create(data, m_Pose!));
    }

    void Each(Action<Tween> action)
    {
        // Callbacks may begin something new.
        foreach (var tween in m_Tweens.ToArray())
            action(tween);
    }

    Tween Create(TweenData data, Pose pose)
    {
        var rect = Rect;
        var all = Game.Current.Tweens;
        var own = pose[data.channel];
        // With an own alpha of 1, "alpha from -1 0.2" gives 1 + -1 = 0: the element is set to 0 at
        // once and the tween runs to 1. With "to" it runs from the current alpha to 0.
        var end = data.relative ? own + data.movement : data.movement;
        // An absolute position is turned into a shift from the layout's place. At local position
        // 130 with a shift of 30 the layout's place is 100, so "=150" becomes a shift of 50.
        if (!data.relative && data.channel == TweenChannel.Position)
            end -= new Vector3(rect.LocalPosition - rect.Shift, 0);
        var (get, set) = Access(data.channel);
        if (data.style == TweenStyle.From)
        {
            // At once, so that nothing shows in its place before a delay is over.
            set(end);
            end = own;
        }
        // A punch takes its strength as an offset, hence end - own. It is not told to stay alive,
        // unlike the others, which may be asked to run backwards later.
        var tween = data.style == TweenStyle.Punch
            ? all.Punch(Owner, get, set, end - own, data.time, data.vibrato, data.elastic)
            : (data.channel == TweenChannel.Rotation
                ? all.Rotation(rect, end, data.time)
                : all.To(Owner, get, set, end, data.time)).StayAlive();
        tween.SetEase(data.ease).SetDelay(data.delay);
        if (data.loop is { } loop && data.style != TweenStyle.Punch)
            tween.SetLoops(-1, loop);
        return tween;
    }

    (Func<Vector3> Get, Action<Vector3> Set) Access(TweenChannel channel)
    {
        var rect = Rect;
        switch (channel)
        {
            case TweenChannel.Position:
                return (() => new(rect.Shift, 0), v => rect.Shift = new(v.X, v.Y));
            case TweenChannel.Rotation:
                return (() => rect.Rotation, v => rect.Rotation = v);
            case TweenChannel.Scale:
                return (() => rect.Scale, v => rect.Scale = v);
            case TweenChannel.Size:
                return (() => new(rect.Rect.Size, 0), v => rect.SetSize(new(v.X, v.Y)));
            default:
                // An element without a CanvasGroup gets one here, as soon as an alpha movement is
                // built; until then Pose takes its alpha as 1.
                var group = Owner.GetOrAddComponent<CanvasGroup>();
                return (() => new(group.Alpha, 0, 0), v => group.Alpha = v.X);
        }
    }

    /// <summary>An element at rest. Positions count from where the layout puts it.</summary>
    sealed record Pose(Vector2 Shift, Vector3 Rotation, Vector3 Scale, Vector2 Size, float Alpha)
    {
        public static Pose Of(Component at) => new(
            at.Rect.Shift, at.Rect.Rotation, at.Rect.Scale, at.Rect.Rect.Size, at.GetComponent<CanvasGroup>()?.Alpha ?? 1);

        public Vector3 this[TweenChannel channel] => channel switch
        {
            TweenChannel.Position => new(Shift, 0),
            TweenChannel.Rotation => Rotation,
            TweenChannel.Scale => Scale,
            TweenChannel.Size => new(Size, 0),
            _ => new(Alpha, 0, 0),
        };

        /// <summary>
        /// The size is written back only if the current movements include Size, so a size that was
        /// changed by other means is kept. Alpha is skipped where there is no CanvasGroup.
        /// </summary>
        public void Restore(UITweener to)
        {
            (to.Rect.Shift, to.Rect.Rotation, to.Rect.Scale) = (Shift, Rotation, Scale);
            to.GetComponent<CanvasGroup>()?.Alpha = Alpha;
            if (to.Movements.channels.Any(data => data.channel == TweenChannel.Size))
                to.Rect.SetSize(Size);
        }
    }
}

/// <summary>One fixed movement, started by code.</summary>
public abstract class UITweenChannel : UITweener
{
    /// <summary>Style, value, seconds and so on, as in a state of <see cref="UIAnimation"/>.</summary>
    public TweenData? animationData;

    /// <summary>
    /// The component's own channel replaces the one in animationData: "alpha from -1 0.2" on a
    /// UITweenPosition moves the position by -1. Without data nothing plays.
    /// </summary>
    protected override UITweenData Movements => animationData is null ? UITweenData.None : new(animationData with { channel = Channel });
    protected abstract TweenChannel Channel { get; }

    /// <summary>A push has no way back.</summary>
    public override void PlayBackwards(bool skipAnimation = false)
    {
        if (animationData?.style != TweenStyle.Punch)
            base.PlayBackwards(skipAnimation);
    }
}

public sealed class UITweenPosition : UITweenChannel
{
    protected override TweenChannel Channel => TweenChannel.Position;
}

public sealed class UITweenRotation : UITweenChannel
{
    protected override TweenChannel Channel => TweenChannel.Rotation;
}

public sealed class UITweenScale : UITweenChannel
{
    protected override TweenChannel Channel => TweenChannel.Scale;
}

public sealed class UITweenSize : UITweenChannel
{
    protected override TweenChannel Channel => TweenChannel.Size;
}

public sealed class UITweenAlpha : UITweenChannel
{
    protected override TweenChannel Channel => TweenChannel.Alpha;
}
