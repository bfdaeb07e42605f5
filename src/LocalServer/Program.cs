using System.Runtime.InteropServices;
using Kiv.LocalServer;

using var server = LocalGameServer.Start(LocalServerOptions.FromSettings(args));
Console.WriteLine($"ローカルサーバー: {server.Address}");
Console.WriteLine($"セーブデータ: {server.Services.Options.DataFile}");

using var end = new ManualResetEventSlim();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
end.Wait();

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.Set();
}
