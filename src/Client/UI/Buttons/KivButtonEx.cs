/*
 * Adds a sound to accepted taps, submits and presses, and keeps the button the only Clickable on
 * its object by destroying others as it wakes.
 */
namespace Kiv.Client.UI;

/// <summary>The game's button: it sounds.</summary>
public class KivButtonEx : ButtonEx
{
    public SeType.eSeType seType = SeType.eSeType.Positive;

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var other in Owner.Components.OfType<Clickable>().Where(button => button != this).ToArray())
        {
            Debug.LogError("[KivButtonEx] found other button in same gameobject: " + Owner.Name);
            Game.Current.DestroyLater(other);
        }
    }

    public override void OnPointerDown(PointerEvent e)
    {
        // A button that answers the press but not the click sounds here, before the base handles
        // the press.
        if (IsInteractable() && callbackCulling.HasFlag(CallbackCulling.Press) && !callbackCulling.HasFlag(CallbackCulling.Click))
            Sound();
        base.OnPointerDown(e);
    }

    /// <summary>As a tap would.</summary>
    public void Submit()
    {
        Sound();
        ExecuteSubmit();
    }

    protected override void OnAccepted() => Sound();

    void Sound() => SoundManager.Instance?.Play(seType, true);
}
