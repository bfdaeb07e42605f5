using System.Globalization;
using Kiv.Client.Boot;
using Kiv.Engine.Controls;
using Kiv.LocalServer;
using Kiv.Protocol;

namespace Kiv.GameDriver;

/// <summary>The whole game with a server of its own, from the splash on. Its data stay in a folder, so that the next run begins at home.</summary>
public sealed class Playthrough : IDisposable
{
    /// <summary>Where the way home ends or asks the player.</summary>
    static readonly string[] Stations = ["UIScreenHome", "AgreeButton", "UIDialogDownloadSizeCheck"];

    readonly LocalGameServer server;

    public Playthrough(string folder, int height = 1136, LocalServerOptions? options = null)
    {
        // The settings are read where they are needed first.
        Environment.SetEnvironmentVariable("KIV_DATA_FOLDER", folder);
        server = LocalGameServer.Start(options ?? new LocalServerOptions());
        KivApiConstants.AppVerDomain = server.Address;
        Driver = new Driver(640, height);
        StartScene.Open();
    }

    public Driver Driver { get; }

    /// <summary>Through the registration, if there is no team yet, and past the question before a download.</summary>
    public void GoHome(string teamName = "汐見ランタンズ")
    {
        while (Driver.TryFind("UIScreenHome") is null)
        {
            Driver.WaitUntil(() => Array.Exists(Stations, name => Driver.TryFind(name) is not null), "home", 9000);
            Driver.StepSeconds(0.5);
            if (Driver.TryFind("AgreeButton") is not null)
                Register(teamName);
            else if (Driver.TryFind("UIDialogDownloadSizeCheck") is not null)
                Driver.Tap("UIDialogDownloadSizeCheck/Frame/Window/Content/Buttons/OkButton");
            Driver.StepSeconds(1);
        }
        Driver.StepSeconds(1);
    }

    public void Register(string teamName)
    {
        Driver.Tap("AgreeButton");
        Driver.Tap("TeamName");
        Driver.Type(teamName);
        foreach (var (list, choice) in new[] { ("Year", 95), ("Month", 4), ("Day", 1) })
            Driver.Find<Dropdown>(list).Value = choice;
        Driver.StepSeconds(0.5);
        Driver.Tap("ConfirmButton");
        Driver.StepSeconds(0.5);
        Driver.Tap("RegisterButton");
    }

    /// <summary>
    /// Plays what each word says: a number waits that many seconds, +Name waits for an object, "'text" writes it, "x.png" takes a
    /// picture, "Name^300" drags something up by 300 units, "home" goes there, and any other word is the name of what is tapped.
    /// </summary>
    public void Play(IEnumerable<string> words)
    {
        foreach (var word in words)
            if (double.TryParse(word, CultureInfo.InvariantCulture, out var seconds))
                Driver.StepSeconds(seconds);
            else if (word == "home")
                GoHome();
            else if (word.StartsWith('+'))
                Driver.WaitFor(word[1..], 9000);
            else if (word.StartsWith('\''))
                Driver.Type(word[1..]);
            else if (word.Split('^') is [var dragged, var way])
                Driver.Drag(dragged, new(0, float.Parse(way, CultureInfo.InvariantCulture)), 20);
            else if (word.EndsWith(".png"))
                Driver.Save(word);
            else
                Driver.Tap(word);
    }

    public void Dispose() => server.Dispose();
}
