namespace Kiv.Client.UI;

/// <summary>Answers to every tap, however fast they come.</summary>
public class AdvancedButton : ButtonEx
{
    protected override bool TakesRapidClicks => true;
}

/// <summary>The Escape key presses it.</summary>
public sealed class BackButton : AdvancedButton
{
    protected override void OnEnable()
    {
        base.OnEnable();
        clickOnEscape = true;
    }
}
