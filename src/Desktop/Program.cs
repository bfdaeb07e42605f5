using System.Runtime.InteropServices;
using Kiv.Client.Boot;
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Desktop;
using Kiv.Client.UI;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.LocalServer;
using Kiv.Protocol;

GameCulture.Fix();
// Reading the save file takes as long as opening the window.
_ = Task.Run(KivUserDataManager.GetUserSaveData);
// Without another address the game brings its own server along. It gets ready while the splash shows.
var server = KivApiConstants.AppVerDomain == "" && !args.Contains("--showcase") ? Task.Run(() => LocalGameServer.Start(LocalServerOptions.FromSettings())) : null;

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
        StartScene.Open(server is null ? null : GetReady(server));
        if (args.Contains("--time-start"))
            new SceneObject(nameof(StartWatch), UIManager.instance.Owner).AddComponent<StartWatch>();
    }
    window.Run();
}
if (server is { IsCompletedSuccessfully: true })
    server.Result.Dispose();

static async Task GetReady(Task<LocalGameServer> server)
{
    KivApiConstants.AppVerDomain = (await server.ConfigureAwait(false)).Address;
    await server.Result.WarmUp().ConfigureAwait(false);
}

void EndGame(PosixSignalContext signal)
{
    signal.Cancel = true;
    game.Post(game.Quit);
}
