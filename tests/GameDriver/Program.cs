using Kiv.Client.UI;
using Kiv.GameDriver;

// Takes a picture of a screen, or of a dialog over the gallery: dotnet run --project tests/GameDriver -- UIScreenGallery gallery.png [height] [taps]
// Plays the game with a server of its own:                     dotnet run --project tests/GameDriver -- --play FOLDER [words, see Playthrough]
if (args.Length < 2)
{
    Console.WriteLine("Usage: NAME FILE.png [HEIGHT] [TAPS]    NAME is a screen or a dialog that needs no server");
    Console.WriteLine("       --play FOLDER [WORDS]            such as: --play /tmp/game home TeamButton 1 team.png");
    return 1;
}
if (args[0] == "--play")
{
    using var game = new Playthrough(args[1]);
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
var (name, file) = (args[0], args[1]);
var driver = new Driver(640, args.Length > 2 ? int.Parse(args[2]) : 1136);
var isScreen = name.StartsWith("UIScreen");
UIStage.Open(isScreen ? name : nameof(UIScreenGallery));
driver.WaitUntil(() => UIManager.isReady && !UIManager.isBusy, "the screen shows");
if (!isScreen)
    UIManager.ReqDialog("UI/" + name);
driver.StepSeconds(1);
// Further words are taps: an object's name, or seconds to wait.
foreach (var step in args.Skip(3))
    if (double.TryParse(step, System.Globalization.CultureInfo.InvariantCulture, out var seconds))
        driver.StepSeconds(seconds);
    else
        driver.Tap(step);
driver.Save(file);
return 0;
