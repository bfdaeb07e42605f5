namespace Kiv.Client.UI;

/// <summary>Goes on where it was when its object is switched off and on again.</summary>
public sealed class KivUIAnimation : UIAnimation
{
    protected override void OnDisable() { }
}
