/*
 * Gives out one shared component per type, held in a PerGame slot that is filled on waking or on
 * first access and emptied on destruction. PersistentSingleton searches the scenes and, finding
 * nothing, makes its own object in the lasting scene; SceneSingleton only searches, so its
 * Instance can be null. When a second one wakes, the first keeps the slot and the newcomer is
 * logged and destroyed later.
 */
namespace Kiv.Client.Core;

/// <summary>A manager with exactly one instance, made on first use and kept across scenes.</summary>
public abstract class PersistentSingleton<T> : Component where T : PersistentSingleton<T>, new()
{
    static readonly PerGame<T?> One = new();

    protected bool m_DontDestroy = true;

    public static T instance
    {
        get
        {
            if (One.Value.OrNull() is { } cached)
                return cached;
            var found = Game.Current.Scenes.FindComponent<T>();
            if (found == null)
            {
                var owner = new SceneObject(typeof(T).Name);
                Game.Current.Scenes.Lasting.Add(owner);
                found = owner.AddComponent<T>();
            }
            // The one found may be switched off, so it is turned on before it is handed out.
            found.Enabled = true;
            found.Owner.SetActive(true);
            return One.Value = found;
        }
    }

    protected override void OnWake()
    {
        One.Value = One.Value.OrNull() ?? (T)this;
        if (One.Value != this)
        {
            Debug.LogError(this, "Multiple ", typeof(T).Name, " in scene. please fix it.");
            Enabled = false;
            Game.Current.DestroyLater(this);
        }
        else if (m_DontDestroy && Owner.Scene != Game.Current.Scenes.Lasting)
            Game.Current.Scenes.Lasting.Add(Owner);
    }

    protected override void OnDestroy()
    {
        // A duplicate on its way out must not empty the slot that the kept instance holds.
        if (ReferenceEquals(One.Value, this))
            One.Value = null;
    }
}

/// <summary>A component that a scene brings along once. Where there is none, there is none.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>
{
    static readonly PerGame<T?> One = new();

    public static T? Instance => One.Value = One.Value.OrNull() ?? Game.Current.Scenes.FindComponent<T>();

    protected override void OnWake() => CheckInstance();

    /// <summary>
    /// False tells an overriding OnWake that this is a duplicate and its own setup should stop.
    /// </summary>
    protected bool CheckInstance()
    {
        One.Value = One.Value.OrNull() ?? (T)this;
        if (One.Value == this)
            return true;
        Debug.LogError("already : " + typeof(T).Name);
        Game.Current.DestroyLater(this);
        return false;
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(One.Value, this))
            One.Value = null;
    }
}
