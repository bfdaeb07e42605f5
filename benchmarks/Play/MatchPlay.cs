/*
 * Plays whole matches through a game driver and prints what they cost. Run first watches one match
 * at each of two speeds, timing the drawn frames and hashing the picture at intervals; the long
 * run then rushes through fifty more and prints object and memory counts, where steady growth
 * would point to something being kept. Watch and Jump both begin with Open and end with Leave,
 * which goes back to the home screen, so one Playthrough serves all matches in turn.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using Kiv.Client.Matches;
using Kiv.Client.UI;
using Kiv.Engine.Loop;
using Kiv.GameDriver;
using SkiaSharp;

namespace Kiv.Benchmarks;

/// <summary>
/// Watches matches from the first event to the last, by itself at normal and at double speed, and tells how long the frames take
/// (drawn in memory at 640 × 1136), how long the match takes, how often a look tells nothing new, and whether anything grows from match to match.
/// </summary>
static class MatchPlay
{
    const int Matches = 50;
    /// <summary>Frames from look to look: 0.3 seconds.</summary>
    const int Look = 9;

    public static void Run(bool isLong)
    {
        using var game = new Playthrough(Path.Combine(Path.GetTempPath(), "kiv-match"));
        game.GoHome();
        Watch(game, taps: 1, "AUTO");
        Watch(game, taps: 2, "AUTO×2");
        if (!isLong)
            return;
        for (var match = 1; match <= Matches; match++)
        {
            Jump(game);
            // Prints after matches 1, 5, 10, 25 and 50. GetTotalMemory(true) collects garbage
            // before it counts, so the managed figure shows what is still held.
            if (match is 1 or 5 or 10 || match % 25 == 0)
                Console.WriteLine($"{match} matches: {Game.Current.Scenes.AllObjects().Count()} objects, "
                    + $"{GC.GetTotalMemory(true) / 1e6:F1} MB managed, {Resident():F0} MB in all");
        }
    }

    static void Watch(Playthrough game, int taps, string name)
    {
        var viewer = Open(game);
        for (var i = 0; i < taps; i++)
            viewer.OnClickPlayAutoButton();
        using var surface = SKSurface.Create(new SKImageInfo(640, 1136));
        var frames = new List<double>();
        var (watch, steps) = (new Stopwatch(), 0);
        var (last, equal, inARow, longest) = (Array.Empty<byte>(), 0, 0, 0);
        for (; viewer.autoModeType != InGameController.eAutoMode.Invalid; steps++)
        {
            watch.Restart();
            game.Driver.Game.Step(Driver.FrameTime);
            // A frame's time covers its step and its drawing, but not the hashing below. A step
            // that needs no redraw adds no time, and the surface keeps its last picture for the
            // next look.
            if (game.Driver.Game.NeedsRedraw)
            {
                game.Driver.Game.Draw(surface.Canvas);
                frames.Add(watch.Elapsed.TotalMilliseconds);
            }
            if (steps % Look > 0)
                continue;
            var now = SHA256.HashData(surface.PeekPixels().GetPixelSpan());
            // Four looks alike give inARow 0, 1, 2, 3, so equal grows by 3 and longest becomes 3.
            // The first look never matches, since last starts empty and a hash has 32 bytes.
            inARow = now.AsSpan().SequenceEqual(last) ? inARow + 1 : 0;
            (last, longest) = (now, Math.Max(longest, inARow));
            equal += Math.Min(inARow, 1);
        }
        var minutes = steps * Driver.FrameTime / 60;
        frames.Sort();
        // The sorted times are read by place: of 200 frames, index 100 is the middle, 198 is 99 of
        // 100 and 199 the slowest. A look stands for 9 steps, so 25 equal looks in 900 steps give
        // 25 × 9 / 900 = 25 %.
        Console.WriteLine($"{name}: {viewer.Replay!.Events.Count} events in {minutes:F1} minutes; "
            + $"{frames.Count} drawn frames take {frames[frames.Count / 2]:F1} ms, "
            + $"{frames[frames.Count * 99 / 100]:F1} ms at 99 of 100, {frames[^1]:F0} ms at most; "
            + $"{100.0 * equal * Look / steps:F1} % of looks tell nothing new, {longest} in a row at most");
        Leave(game);
    }

    /// <summary>Some events of each half inning, drawn, and on to the next.</summary>
    static void Jump(Playthrough game)
    {
        var viewer = Open(game);
        using var surface = SKSurface.Create(new SKImageInfo(640, 1136));
        while (viewer.autoModeType != InGameController.eAutoMode.Invalid)
        {
            for (var i = 0; i < 6; i++)
            {
                viewer.OnClickPlayNextScreenButton();
                game.Driver.StepSeconds(0.9);
                game.Driver.Game.Draw(surface.Canvas);
            }
            viewer.OnClickPlayFastButton();
        }
        Leave(game);
    }

    static InGameController Open(Playthrough game)
    {
        game.WatchMatch();
        game.Driver.WaitFor("UIDialogOpenMatchPerformance");
        var viewer = game.Driver.Find<InGameController>("Game");
        // Callers get the viewer only once eventDataIndex is 0 or more. Until then each turn
        // closes the opening dialog if it is the screen's tail, and lets the game go on for half a
        // second.
        while (viewer.eventDataIndex < 0)
        {
            (UIManager.currentScreen?.tail as UIDialogOpenMatchPerformance)?.Close();
            game.Driver.StepSeconds(0.5);
            game.Driver.WaitForLoading();
        }
        return viewer;
    }

    static void Leave(Playthrough game)
    {
        UIManager.BackScreen();
        game.Driver.WaitFor("UIScreenHome");
        game.Driver.WaitForRest();
    }

    static double Resident()
    {
        using var process = Process.GetCurrentProcess();
        return process.WorkingSet64 / 1e6;
    }
}
