using System.Runtime.InteropServices;
using Kiv.Desktop;
using Kiv.Engine.Loop;

var game = new Game();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndGame);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndGame);
using var window = new GameWindow(game, "九回裏", useOpenGl: !args.Contains("--software"));
Showcase.Open(game);
window.Run();

void EndGame(PosixSignalContext signal)
{
    signal.Cancel = true;
    game.Post(game.Quit);
}
