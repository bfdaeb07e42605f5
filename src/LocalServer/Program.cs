/*
 * Starts the server from the arguments, prints its address and save file, and waits for a signal;
 * save, settings or IO errors end it with code 1.
 */
using System.Runtime.InteropServices;
using Kiv.LocalServer;
using Kiv.LocalServer.Storage;

using var end = new ManualResetEventSlim();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
try
{
    using var server = LocalGameServer.Start(LocalServerOptions.FromSettings(args));
    Console.WriteLine($"ローカルサーバー: {server.Address}");
    Console.WriteLine($"セーブデータ: {server.Services.Options.DataFile}");
    end.Wait();
    return 0;
}
catch (Exception problem) when (problem is SaveException or SettingsException or IOException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}

void End(PosixSignalContext signal)
{
    // Stops the default termination, so the waiting code can return and dispose the server.
    signal.Cancel = true;
    end.Set();
}
