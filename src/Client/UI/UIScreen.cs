namespace Kiv.Client.UI;

/// <summary>The root of a scene that fills the window. Its template has the class's name.</summary>
public class UIScreen : UIBase
{
    /// <summary>Rests in the history, as it is, while other screens show.</summary>
    public bool isSuspendable;

    public void Back() => UIManager.BackScreen();

    protected override void OnWake()
    {
        UIManager.RegisterAsScreen(this);
        base.OnWake();
    }

    // The request that replaces the screen unloads its scene.
    protected override void OnTransitingComplete() { }
}
