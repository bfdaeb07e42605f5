namespace Kiv.Client.DevTools;

/// <summary>Marks an object that is there only while its scene is worked on. In the game it takes it away.</summary>
public sealed class EditorOnly : Component
{
    public enum ActionOnPlay { None, Deactive, Destroy }

    public ActionOnPlay actionOnPlay = ActionOnPlay.Destroy;
    public bool automaticallyChangeName = true;

    protected override void OnWake() => Owner.Destroy();
}
