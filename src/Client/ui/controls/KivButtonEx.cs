/*
 * Sounds on an accepted click, or already at the press if the button answers to presses but not to
 * clicks, so one tap does not sound twice.
 */
namespace Kiv.Client.UI;

/// <summary>The game's button: it sounds.</summary>
public class KivButtonEx : ButtonEx
{
    public SeType.eSeType seType = SeType.eSeType.Positive;

    public override void OnPointerDown(PointerEvent e)
    {
        if (IsInteractable() && callbackCulling.HasFlag(CallbackCulling.Press) && !callbackCulling.HasFlag(CallbackCulling.Click))
            Sound();
        base.OnPointerDown(e);
    }

    protected override void OnAccepted() => Sound();

    void Sound() => SoundManager.Instance?.Play(seType, true);
}
