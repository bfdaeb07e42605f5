using System.Runtime.InteropServices;
using Kiv.Client.Boot;
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Client.DevTools;
using Kiv.Client.UI;
using Kiv.Desktop;
using Kiv.Engine;
using Kiv.Engine.Loop;
using Kiv.Engine.Scenes;
using Kiv.Engine.Typography;
using Kiv.LocalServer;
using Kiv.LocalServer.Storage;
using Kiv.Protocol;

SystemMemory.GiveBackSoon();
GameCulture.Fix();
if (Requirements.Lacking() is { } lack)
{
    Console.Error.WriteLine(lack);
    return 1;
}
// Reading the save file takes as long as opening the window.
_ = Task.Run(KivUserDataManager.GetUserSaveData);

var game = new Game();
using var ending = new CancellationTokenSource();
// For those who work on the game: any request, written by hand.
var isConsole = args.Contains("--console");
// Without another address the game brings its own server along.
var server = KivApiConstants.AppVerDomain == "" && !args.Contains("--showcase") ? StartServer(game, isConsole) : null;
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndGame);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndGame);
// The terminal was closed.
using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndGame);
try
{
    // Asked for now, a missing font is a word on the terminal and no black window.
    _ = Fonts.RegularTypeface;
    using var window = new GameWindow(game, "九回裏", useOpenGl: !args.Contains("--software"));
    if (args.Contains("--showcase"))
        Showcase.Open(game);
    else if (isConsole)
        UIScreenApiTest.Open(server is null ? Task.CompletedTask : GetReady(server));
    else
    {
        AttributionManualStart.LaunchAddress = Array.Find(args, arg => arg.StartsWith("kiv:", StringComparison.Ordinal)) ?? "";
        StartScene.Open(server is null ? null : GetReady(server));
        new SceneObject(nameof(HeadStart), UIManager.instance.Owner).AddComponent<HeadStart>();
        if (args.Contains("--time-start"))
            new SceneObject(nameof(StartWatch), UIManager.instance.Owner).AddComponent<StartWatch>();
    }
    window.Run(ending.Token);
}
catch (UnfitMachineException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
if (server is { IsCompletedSuccessfully: true })
    server.Result.Dispose();
return 0;

// It has the time of the splash to get ready. Any earlier, the two would only hold each other up.
static async Task<LocalGameServer> StartServer(Game game, bool isDevelopment)
{
    var firstFrame = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
    game.AtEndOfFrame(firstFrame.SetResult);
    await firstFrame.Task.ConfigureAwait(false);
    return LocalGameServer.Start(isDevelopment
        ? LocalServerOptions.FromSettings() with { IsDevelopment = true }
        : LocalServerOptions.FromSettings());
}

static async Task GetReady(Task<LocalGameServer> server)
{
    try
    {
        KivApiConstants.AppVerDomain = (await server.ConfigureAwait(false)).Address;
    }
    catch (Exception problem) when (problem is SaveException or SettingsException)
    {
        throw new UnfitMachineException(problem.Message);
    }
    await server.Result.WarmUp().ConfigureAwait(false);
}

void EndGame(PosixSignalContext signal)
{
    signal.Cancel = true;
    // Not by a frame of the game: a minimised one makes none.
    ending.Cancel();
}
