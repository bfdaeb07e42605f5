/*
 * Plays the game up to the home screen, drags across its pages in rounds, and prints how the frame
 * times spread. Run owns the playthrough, the memory surface and the list of times, which its
 * local functions share. Swipe sends the pointer events of each page turn and calls Frame, which
 * steps the game, draws and records. The list has to be sorted before At can pick from it.
 */
using System.Diagnostics;
using System.Numerics;
using Kiv.Client.UI;
using Kiv.GameDriver;
using SkiaSharp;

namespace Kiv.Benchmarks;

/// <summary>
/// Swipes through the pages of the home screen, drawn into memory as on a machine without a graphics card, and tells how long
/// the frames take. A mean would hide the one that stutters.
/// </summary>
static class HomeSwipe
{
    const int Rounds = 5, PagesToTheRight = 3, PagesToTheLeft = 5;
    const double FrameTime = 33.3;

    public static void Run()
    {
        using var game = new Playthrough(Path.Combine(Path.GetTempPath(), "kiv-swipe"));
        game.GoHome();
        var driver = game.Driver;
        using var surface = SKSurface.Create(new SKImageInfo((int)driver.Game.Screen.PixelSize.X, (int)driver.Game.Screen.PixelSize.Y));
        var frames = new List<double>();

        // The first round brings up notices and guides, and fills what is kept.
        for (var round = 0; round <= Rounds; round++)
        {
            // Three pages one way, five back and two again add up to nothing, so each round starts
            // from the page where the last one did.
            Swipe(-1, PagesToTheRight);
            Swipe(1, PagesToTheLeft);
            Swipe(-1, PagesToTheLeft - PagesToTheRight);
            if (round == 0)
                frames.Clear();
        }
        frames.Sort();
        Console.WriteLine($"{frames.Count} frames: median {At(0.5):F1} ms, 90 % below {At(0.9):F1}, 99 % below {At(0.99):F1}, longest {frames[^1]:F1}; "
            + $"{100.0 * frames.Count(time => time < FrameTime) / frames.Count:F1} % within {FrameTime} ms");

        // Takes the time at that share of the sorted list, rounding the index down: with 101
        // frames, 0.9 picks index 90.
        double At(double share) => frames[(int)((frames.Count - 1) * share)];

        void Swipe(int way, int pages)
        {
            for (; pages > 0; pages--)
            {
                // An open dialog would take the drag. Each is closed and given a second of game
                // time before the tail is looked at again.
                while (UIManager.currentScreen?.tail is UIDialog)
                {
                    UIManager.BackDialog();
                    driver.StepSeconds(1);
                }
                driver.WaitUntil(() => !UIBarrier.instance.isBlocking, "the game takes taps");
                // For way -1 the finger goes from x 500 down to 140, for way 1 from 140 up to 500:
                // eight moves of 45 make the 360.
                var from = new Vector2(320 - way * 180, 400);
                driver.Game.Events.Input.PointerDown(from);
                for (var i = 0; i <= 8; i++)
                {
                    driver.Game.Events.Input.PointerMove(from + new Vector2(way * 45 * i, 0));
                    Frame();
                }
                driver.Game.Events.Input.PointerUp(from + new Vector2(way * 360, 0));
                for (var i = 0; i < 20; i++)
                    Frame();
            }
        }

        void Frame()
        {
            var watch = Stopwatch.StartNew();
            driver.Step();
            // A step that leaves the picture as it was adds no time, which would otherwise pull
            // the median down.
            if (!driver.Game.NeedsRedraw)
                return;
            driver.Game.Draw(surface.Canvas);
            frames.Add(watch.Elapsed.TotalMilliseconds);
        }
    }
}
