namespace Kiv.Client.UI;

/// <summary>Only shows where the view stands.</summary>
public sealed class NaturalBoundScrollbar : Scrollbar
{
    protected override void OnEnable()
    {
        base.OnEnable();
        Interactable = false;
        Change.RemoveAllListeners();
    }
}
