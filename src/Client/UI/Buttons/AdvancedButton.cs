namespace Kiv.Client.UI;

/// <summary>Answers to every tap, however fast they come.</summary>
public class AdvancedButton : ButtonEx
{
    protected override bool TakesRapidClicks => true;
}

/// <summary>The Escape key presses it, however shortly after another tap, but not twice at once.</summary>
public sealed class BackButton : AdvancedButton
{
    const int FramesBetween = 10;

    static readonly PerGame<Shared> _shared = new(() => new());

    protected override void OnUpdate()
    {
        var (events, frame) = (Game.Current.Events, Game.Current.Clock.FrameCount);
        if (events.IsEscapeReleased && frame - _shared.Value.LastEscape >= FramesBetween && IsClickable())
        {
            _shared.Value.LastEscape = frame;
            events.TakeEscape();
            ExecuteSubmit();
        }
        base.OnUpdate();
    }

    sealed class Shared
    {
        public int LastEscape = -FramesBetween;
    }
}
