using System.Runtime.InteropServices;
using Kiv.Client.Boot;
using Kiv.Client.Core;
using Kiv.Desktop;
using Kiv.Engine.Loop;
using Kiv.LocalServer;
using Kiv.Protocol;

GameCulture.Fix();
// Without another address the game brings its own server along. It gets ready while the splash shows.
var server = KivApiConstants.AppVerDomain == "" && !args.Contains("--showcase") ? Task.Run(() => LocalGameServer.Start()) : null;

var game = new Game();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndGame);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndGame);
using (var window = new GameWindow(game, "九回裏", useOpenGl: !args.Contains("--software")))
{
    if (args.Contains("--showcase"))
        Showcase.Open(game);
    else
    {
        AttributionManualStart.LaunchAddress = Array.Find(args, arg => arg.StartsWith("kiv:", StringComparison.Ordinal)) ?? "";
        StartScene.Open(server?.ContinueWith(started => KivApiConstants.AppVerDomain = started.Result.Address, TaskScheduler.Default));
    }
    window.Run();
}
if (server is { IsCompletedSuccessfully: true })
    server.Result.Dispose();

void EndGame(PosixSignalContext signal)
{
    signal.Cancel = true;
    game.Post(game.Quit);
}
