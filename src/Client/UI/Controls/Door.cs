namespace Kiv.Client.UI;

/// <summary>Stands on what opens a dialog, and takes it away while the game has no such dialog.</summary>
public sealed class Door : Component
{
    /// <summary>The dialog's template.</summary>
    public string to = "";

    protected override void OnEnable()
    {
        if (!Game.Current.Templates.Contains(to))
            Owner.SetActive(false);
    }
}
