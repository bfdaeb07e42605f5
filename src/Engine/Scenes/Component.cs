using System.Collections;
using Kiv.Engine.Loop;

namespace Kiv.Engine.Scenes;

/// <summary>
/// Behaviour of a scene object. Public fields and fields that begin with "m_" can be set by a template and are copied
/// when the object is cloned; everything else belongs to the running component alone.
/// </summary>
public abstract class Component : EngineObject
{
    bool m_enabled = true;
    List<IDisposable>? _owned;

    public SceneObject Owner { get; internal set; } = null!;
    public RectTransform Rect => Owner.Rect;
    public string Name => Owner.Name;

    internal bool HasWoken { get; private set; }
    internal bool HasStarted { get; set; }
    internal bool IsRunning { get; private set; }

    public bool Enabled
    {
        get => m_enabled;
        set
        {
            if (m_enabled == value)
                return;
            m_enabled = value;
            Refresh();
        }
    }

    /// <summary>Enabled, and so is everything above it.</summary>
    public bool IsActiveAndEnabled => !IsDestroyed && m_enabled && Owner.ActiveInHierarchy;

    /// <summary>Once, at the first activation, inside the call that activates.</summary>
    protected virtual void OnWake() { }
    protected virtual void OnEnable() { }
    /// <summary>Once, before the first update.</summary>
    protected internal virtual void OnStart() { }
    protected internal virtual void OnUpdate() { }
    protected internal virtual void OnLateUpdate() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }
    protected internal virtual void OnParentChanged() { }
    protected internal virtual void OnRectChanged() { }
    protected internal virtual void OnApplicationPause(bool paused) { }
    protected internal virtual void OnApplicationQuit() { }

    public T? GetComponent<T>() where T : class => Owner.GetComponent<T>();

    /// <summary>Runs the routine up to its first yield at once; it ends with this component's object.</summary>
    public Routine StartRoutine(IEnumerator steps) => Game.Current.Routines.Start(this, steps);

    /// <summary>Disposes the subscription when this component is destroyed.</summary>
    public void Own(IDisposable subscription)
    {
        if (IsDestroyed)
            subscription.Dispose();
        else
            (_owned ??= []).Add(subscription);
    }

    /// <summary>Brings wake, enable and disable in line with the present state of the hierarchy.</summary>
    internal void Refresh()
    {
        if (IsDestroyed)
            return;
        var active = Owner.ActiveInHierarchy;
        if (active && !HasWoken)
        {
            HasWoken = true;
            Guard(OnWake);
            if (IsDestroyed)
                return;
            active = Owner.ActiveInHierarchy;
        }
        var run = active && m_enabled;
        if (run == IsRunning)
            return;
        IsRunning = run;
        Game.Current.RequestRedraw();
        if (run)
        {
            Game.Current.Components.Add(this);
            Guard(OnEnable);
        }
        else
        {
            Game.Current.Components.Remove(this);
            Guard(OnDisable);
        }
    }

    internal void Destroyed()
    {
        if (IsRunning)
        {
            IsRunning = false;
            Game.Current.Components.Remove(this);
            Guard(OnDisable);
        }
        Game.Current.Routines.StopAll(this);
        if (HasWoken)
            Guard(OnDestroy);
        if (_owned is not null)
            foreach (var subscription in _owned)
                Guard(subscription.Dispose);
        _owned = null;
        IsDestroyed = true;
    }

    /// <summary>Stores a value that changes the picture; true when it was a new one.</summary>
    protected bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        Game.Current.RequestRedraw();
        return true;
    }

    /// <summary>Runs the action; what it throws goes to the log.</summary>
    protected internal static void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }
}

/// <summary>The components that an object must carry beside this one; missing ones are added first.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequiresAttribute(params Type[] types) : Attribute
{
    public Type[] Types { get; } = types;
}
