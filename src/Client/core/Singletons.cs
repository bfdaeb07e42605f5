/*
 * Gives components one shared instance per running game. Both bases cache it together with the
 * game it belongs to, claim the place in OnWake, remove latecomers and free the place in
 * OnDestroy. They differ when none exists: PersistentSingleton creates one among the lasting
 * objects, SceneSingleton returns null.
 */
namespace Kiv.Client.Core;

/// <summary>A manager with exactly one instance, made on first use and kept across scenes.</summary>
public abstract class PersistentSingleton<T> : Component where T : PersistentSingleton<T>, new()
{
    static T? _instance;
    static Game? _game;

    /// <summary>
    /// A subclass that sets this to false before OnWake stays in the scene it came with.
    /// </summary>
    protected bool m_DontDestroy = true;

    public static T instance
    {
        get
        {
            if (Cached is { } cached)
                return cached;
            // An instance that a scene already holds is preferred to a new one, and is switched on
            // below.
            var found = Game.Current.Scenes.FindComponent<T>();
            if (found == null)
            {
                var owner = new SceneObject(typeof(T).Name);
                Game.Current.Scenes.Lasting.Add(owner);
                found = owner.AddComponent<T>();
            }
            found.Enabled = true;
            found.Owner.SetActive(true);
            return Cached = found;
        }
    }

    // An instance of a game that has ended is none.
    static T? Cached
    {
        get => _game == Game.Current ? _instance.OrNull() : null;
        set => (_instance, _game) = (value, Game.Current);
    }

    protected override void OnWake()
    {
        Cached ??= (T)this;
        if (Cached != this)
        {
            Debug.LogError(this, "Multiple ", typeof(T).Name, " in scene. please fix it.");
            // Disabled at once, since the destruction only comes later.
            Enabled = false;
            Game.Current.DestroyLater(this);
        }
        else if (m_DontDestroy && Owner.Scene != Game.Current.Scenes.Lasting)
            Game.Current.Scenes.Lasting.Add(Owner);
    }

    protected override void OnDestroy()
    {
        // A rejected duplicate is destroyed too, and must not empty the place of the valid
        // instance.
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }
}

/// <summary>A component that a scene brings along once. Where there is none, there is none.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>
{
    static T? _instance;
    static Game? _game;

    /// <summary>
    /// A search without result is not remembered, so each access searches again until one is found.
    /// </summary>
    public static T? Instance => Cached ??= Game.Current.Scenes.FindComponent<T>();

    static T? Cached
    {
        get => _game == Game.Current ? _instance.OrNull() : null;
        set => (_instance, _game) = (value, Game.Current);
    }

    protected override void OnWake() => CheckInstance();

    /// <summary>
    /// Returns false for a duplicate, so an overriding OnWake can skip its own set-up.
    /// </summary>
    protected bool CheckInstance()
    {
        Cached ??= (T)this;
        if (Cached == this)
            return true;
        Debug.LogError("already : " + typeof(T).Name);
        Game.Current.DestroyLater(this);
        return false;
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }
}
