namespace Kiv.Client.Assets;

/// <summary>A component of which there is one, on an object with the name of its type.</summary>
public abstract class SdkSingleton<T> : Component where T : SdkSingleton<T>, new()
{
    static readonly PerGame<T?> One = new();

    public static T Instance
    {
        get
        {
            if (One.Value.OrNull() is { } there)
                return there;
            var name = typeof(T).FullName!;
            var owner = Game.Current.Scenes.Find(name) ?? Game.Current.Scenes.Find(name + "(Clone)") ?? new SceneObject(name);
            if (owner.Parent is null)
                Game.Current.Scenes.Lasting.Add(owner);
            return One.Value = owner.GetOrAddComponent<T>();
        }
    }

    protected override void OnApplicationQuit() => One.Value = null;
}
