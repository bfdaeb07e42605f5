using Kiv.Client.Gallery;
using Kiv.Client.UI;
using Kiv.GameDriver;
using Kiv.Tests;

// Takes a picture of a screen, or of a dialog or another template over the gallery;
// with --team, a new team's cards and league fill the stores:
//   dotnet run --project tests/GameDriver -- UIScreenGallery gallery.png [HEIGHT or WIDTHxHEIGHT] [WORDS] [--team]
// Plays the game with a server of its own:
//   dotnet run --project tests/GameDriver -- --play FOLDER [WORDS]
// or opens the request console in its place:
//   dotnet run --project tests/GameDriver -- --console FOLDER [WORDS]
// WORDS are what is tapped, waited for or scrolled: see Driver.Play.
if (args.Length < 2)
{
    Console.WriteLine("Usage: NAME FILE.png [HEIGHT or WIDTHxHEIGHT] [WORDS] [--team]");
    Console.WriteLine("       --play FOLDER [WORDS]    such as: --play /tmp/game home team team.png");
    return 1;
}
if (args[0] is "--play" or "--console")
{
    using var game = new Playthrough(args[1], isConsole: args[0] == "--console");
    try
    {
        game.Play(args.Skip(2));
        return 0;
    }
    catch (DriverException e)
    {
        Console.WriteLine(e.Message);
        Console.WriteLine(game.Driver.Outline());
        game.Driver.Save("failed.png");
        return 1;
    }
}
if (args.Contains("--team"))
    Environment.SetEnvironmentVariable("KIV_DATA_FOLDER", MadeOnce.Folder("driver"));
var words = args.Where(word => word != "--team").ToArray();
var (name, file) = (words[0], words[1]);
var size = words.Length > 2 ? words[2].Split('x').Select(int.Parse).ToArray() : [1136];
var driver = new Driver(size.Length > 1 ? size[0] : 640, size[^1]);
using var account = args.Contains("--team") ? new LocalAccount(driver) : null;
account?.EnterGame();
var isScreen = name.StartsWith("UIScreen");
UIStage.Open(isScreen ? name : nameof(UIScreenGallery));
driver.WaitUntil(() => UIManager.isReady && !UIManager.isBusy, "the screen shows");
if (name.StartsWith("UIDialog"))
    driver.OpenDialog(name);
else if (!isScreen)
    driver.Game.Templates.Instantiate(name, UIManager.currentScreen!.Owner);
driver.StepSeconds(1);
foreach (var word in words.Skip(3))
    driver.Play(word);
driver.WaitForLoading();
driver.StepSeconds(1);
driver.Save(file);
return 0;
