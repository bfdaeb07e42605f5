using Kiv.GameDriver;

namespace Kiv.Benchmarks;

/// <summary>An hour of random play with all pictures, drawn every few seconds: what the game and its server take of the machine's memory.</summary>
static class HourOfPlay
{
    const int Minutes = 60, SecondsBetweenPictures = 4;

    public static void Run()
    {
        using var game = new Playthrough(Path.Combine(Path.GetTempPath(), "kiv-swipe"));
        game.GoHome();
        var player = new RandomPlayer(game.Driver, seed: 5);
        for (var second = 0; second <= Minutes * 60; second += SecondsBetweenPictures)
        {
            if (second % 600 == 0)
                Console.WriteLine($"{second / 60,2} minutes: {Environment.WorkingSet / 1_000_000} MB, {GC.GetTotalMemory(false) / 1_000_000} of them objects");
            player.Play(TimeSpan.FromSeconds(SecondsBetweenPictures));
            using var picture = game.Driver.Picture();
        }
        Console.WriteLine($"{player.Taps} taps, {player.Met.Count} dialogs");
    }
}
