namespace Kiv.Client.UI;

/// <summary>An overlay of which there is one: placed in the start scene, or made from its template on first use.</summary>
public abstract class UISingleton<T> : UIBase where T : UISingleton<T>
{
    static readonly PerGame<T?> One = new();

    public static bool exists => One.Value.OrNull() is not null;

    public static T instance
    {
        get
        {
            if (One.Value.OrNull() is { } there)
                return there;
            var said = UIPrefabAttribute.Get<T>()
                ?? throw new InvalidOperationException($"{typeof(T).Name} has no UIPrefab attribute");
            var template = string.IsNullOrEmpty(said.path)
                ? new SceneObject(typeof(T).Name)
                : Game.Current.Templates.PrototypeOf(said.path);
            return One.Value = UIManager.InstantiateUI<T>(template);
        }
    }

    public override void Show(bool skipAnimation)
    {
        Owner.SetActive(true);
        base.Show(skipAnimation);
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (One.Value.OrNull() is { } other && other != this)
        {
            Debug.LogError($"{Owner},Multiple,{typeof(T).Name},exist in scene. please fix it.");
            Enabled = false;
            Game.Current.DestroyLater(this);
            return;
        }
        One.Value = (T)this;
        UIManager.Register(this, null, UIPrefabAttribute.GetArgument<T>()
            ?? throw new InvalidOperationException($"{typeof(T).Name} has no UIPrefab attribute"));
    }

    protected override void OnTransitingComplete()
    {
        if (!isShow)
            Owner.SetActive(false);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (ReferenceEquals(One.Value, this))
            One.Value = null;
    }
}
