using Kiv.LocalServer;

var settings = new ConfigurationBuilder().AddEnvironmentVariables("KIV_SERVER_").AddCommandLine(args).Build();
var defaults = new LocalServerOptions();
using var server = LocalGameServer.Start(settings.Get<LocalServerOptions>() ?? defaults);
Console.WriteLine($"ローカルサーバー: {server.Address}");
Console.WriteLine($"セーブデータ: {server.Services.Options.DataFile}");

using var end = new ManualResetEventSlim();
Console.CancelKeyPress += (_, key) =>
{
    key.Cancel = true;
    end.Set();
};
end.Wait();
