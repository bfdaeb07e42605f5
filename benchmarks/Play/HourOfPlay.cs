/*
 * Lets a random player tap through the game for some minutes and prints the memory in use along
 * the way. Run replaces the driver's frame function with one of two: FastFrame steps without
 * waiting and draws now and then, RealFrame keeps to the clock and notes slow frames. Both share
 * the frame counter and the surface, and the list of slow frames is told only in real time.
 */
using System.Diagnostics;
using Kiv.Engine.Loop;
using Kiv.GameDriver;
using SkiaSharp;

namespace Kiv.Benchmarks;

/// <summary>
/// An hour of random play with all pictures: what the game and its server take of the machine's memory. Played fast it is drawn every
/// few seconds; in real time each frame is, and the slowest are told with what was tapped before them.
/// </summary>
static class HourOfPlay
{
    const int FramesBetweenPictures = 120;
    const double LongestFrame = 33.3;

    public static void Run(int minutes, bool isReal)
    {
        SystemMemory.GiveBackSoon();
        using var game = new Playthrough(Path.Combine(Path.GetTempPath(), "kiv-swipe"));
        game.GoHome();
        var driver = game.Driver;
        var player = new RandomPlayer(driver, seed: 5);
        using var surface = SKSurface.Create(new SKImageInfo((int)driver.Game.Screen.PixelSize.X, (int)driver.Game.Screen.PixelSize.Y));
        var slow = new List<(double Milliseconds, string After)>();
        var (watch, frames) = (Stopwatch.StartNew(), 0);
        // Set only after GoHome, so the way to the home screen isn't among the frames counted.
        driver.Frame = isReal ? RealFrame : FastFrame;

        var start = driver.Game.Clock.UnscaledTime;
        for (var minute = 0; minute <= minutes; minute++)
        {
            // Each goal is reckoned from the start, so an overrun isn't carried along: if minute 1
            // ends at 63 seconds, the next play lasts 57. Minute 0 asks for no time and so tells
            // the memory at the outset.
            player.Play(TimeSpan.FromSeconds(start + minute * 60 - driver.Game.Clock.UnscaledTime));
            if (minute % 10 == 0 || isReal)
                Console.WriteLine($"{minute,2} minutes: {Environment.WorkingSet / 1_000_000} MB, {GC.GetTotalMemory(false) / 1_000_000} of them objects");
        }
        Console.WriteLine($"{player.Taps} taps, {player.Met.Count} dialogs");
        if (!isReal)
            return;
        Console.WriteLine($"{slow.Count} of {frames} frames took longer than {LongestFrame} ms");
        foreach (var (milliseconds, after) in slow.OrderDescending().Take(20))
            Console.WriteLine($"{milliseconds,5:F0} ms after {after}");

        void FastFrame()
        {
            driver.Game.Step(Driver.FrameTime);
            if (frames++ % FramesBetweenPictures == 0)
                driver.Game.Draw(surface.Canvas);
        }

        void RealFrame()
        {
            // The watch has run since the last frame began, so this is what remains of its time.
            // It restarts after the sleep, so that waiting doesn't count as slowness.
            var left = TimeSpan.FromSeconds(Driver.FrameTime) - watch.Elapsed;
            if (left > TimeSpan.Zero)
                Thread.Sleep(left);
            watch.Restart();
            driver.Game.Step(Driver.FrameTime);
            if (driver.Game.NeedsRedraw)
                driver.Game.Draw(surface.Canvas);
            frames++;
            if (watch.Elapsed.TotalMilliseconds > LongestFrame)
                slow.Add((watch.Elapsed.TotalMilliseconds, player.Diary.FirstOrDefault("the start")));
        }
    }
}
