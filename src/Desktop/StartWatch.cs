using System.Diagnostics;
using System.Globalization;
using Kiv.Client.Boot;
using Kiv.Client.Home;
using Kiv.Client.UI;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;

namespace Kiv.Desktop;

/// <summary>
/// Tells how many seconds after its start the program takes taps on each screen, agrees to the download, and ends at home.
/// </summary>
sealed class StartWatch : Component
{
    UIScreen? _last;

    protected override void OnLateUpdate()
    {
        if (UIManager.isLoadingScene || UIBarrier.instance.isBlocking || UIManager.currentScreen is not { } screen)
            return;
        if (screen.child is UIDialogDownloadSizeCheck)
            UIManager.BackDialog();
        if (screen == _last)
            return;
        _last = screen;
        var seconds = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{screen.GetType().Name} {seconds:0.00}"));
        if (screen is UIScreenHome)
            Game.Current.Quit();
    }
}
