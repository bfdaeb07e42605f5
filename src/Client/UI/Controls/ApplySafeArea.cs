namespace Kiv.Client.UI;

/// <summary>Gives a frame that fills the window the height for tall or for common screens.</summary>
public sealed class ApplySafeArea : Component
{
    const float TallScreenHeight = 1244, ScreenHeight = 1136;

    protected override void OnStart()
    {
        var screen = Game.Current.Screen.PixelSize;
        Rect.Height = (int)screen.Y / (int)screen.X >= 2 ? TallScreenHeight : ScreenHeight;
    }
}
