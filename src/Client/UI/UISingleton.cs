/*
 * Keeps one overlay of a type per game. The instance getter hands out the remembered one or builds
 * it from the type's UIPrefab attribute, and OnWake remembers the copy that wakes first and
 * registers it with UIManager. Hiding leaves the object inactive rather than destroyed, so the
 * same overlay can be shown again.
 */
namespace Kiv.Client.UI;

/// <summary>An overlay of which there is one: placed in the start scene, or made from its template on first use.</summary>
public abstract class UISingleton<T> : UIBase where T : UISingleton<T>
{
    static readonly PerGame<T?> One = new();
    static readonly string NoAttribute = $"{typeof(T).Name} has no UIPrefab attribute";

    public static bool exists => One.Value.OrNull() is not null;

    public static T instance
    {
        get
        {
            if (One.Value.OrNull() is { } there)
                return there;
            if (UIPrefabAttribute.Get<T>() is not { } said)
            {
                Debug.LogError(NoAttribute);
                return null!;
            }
            var template = string.IsNullOrEmpty(said.path)
                ? new SceneObject(typeof(T).Name)
                : Game.Current.Templates.PrototypeOf(said.path);
            return One.Value = UIManager.InstantiateUI<T>(template);
        }
    }

    public override void Show(bool skipAnimation)
    {
        // A finished hide has left the object inactive, so it is woken before the base class
        // starts the transition.
        Owner.SetActive(true);
        base.Show(skipAnimation);
    }

    protected override void OnWake()
    {
        base.OnWake();
        // A later copy disables itself and leaves before it can replace the remembered one or be
        // registered.
        if (One.Value.OrNull() is { } other && other != this)
        {
            Debug.LogError($"{Owner},Multiple,{typeof(T).Name},exist in scene. please fix it.");
            Enabled = false;
            Game.Current.DestroyLater(this);
            return;
        }
        if (UIPrefabAttribute.GetArgument<T>() is not { } argument)
        {
            Debug.LogError(NoAttribute);
            return;
        }
        One.Value = (T)this;
        UIManager.Register(this, null, argument);
    }

    protected override void OnTransitingComplete()
    {
        if (!isShow)
            Owner.SetActive(false);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // A duplicate that is destroyed must not clear the slot of the overlay still in use.
        if (ReferenceEquals(One.Value, this))
            One.Value = null;
    }
}
