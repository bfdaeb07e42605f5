/*
 * Turns the pages of the home screen by drags and leaves the timing to FrameTimes. Run brings the
 * game home, plays one round to warm up and five that count, then has the times printed. Frames
 * between the drags, while dialogs close or taps are blocked, go straight to the driver and aren't
 * timed.
 */
using System.Numerics;
using Kiv.Client.UI;
using Kiv.GameDriver;

namespace Kiv.Benchmarks;

/// <summary>Swipes through the pages of the home screen, and tells how long the frames take.</summary>
static class HomeSwipe
{
    const int Rounds = 5, PagesToTheRight = 3, PagesToTheLeft = 5;

    public static void Run()
    {
        using var game = new Playthrough(Path.Combine(Path.GetTempPath(), "kiv-swipe"));
        game.GoHome();
        var driver = game.Driver;
        using var frames = new FrameTimes(driver);

        // The first round brings up notices and guides, and fills what is kept.
        for (var round = 0; round <= Rounds; round++)
        {
            // The three calls cancel out (3 - 5 + 2), so the next round begins on the same page.
            Swipe(-1, PagesToTheRight);
            Swipe(1, PagesToTheLeft);
            Swipe(-1, PagesToTheLeft - PagesToTheRight);
            if (round == 0)
                frames.Forget();
        }
        frames.Tell();

        void Swipe(int way, int pages)
        {
            for (; pages > 0; pages--)
            {
                while (UIManager.currentScreen?.tail is UIDialog)
                {
                    UIManager.BackDialog();
                    driver.StepSeconds(1);
                }
                driver.WaitUntil(() => !UIBarrier.instance.isBlocking, "the game takes taps");
                // Starts 180 to one side of x 320 and ends 180 to the other, so way -1 drags from
                // 500 to 140.
                var from = new Vector2(320 - way * 180, 400);
                driver.Game.Events.Input.PointerDown(from);
                for (var i = 0; i <= 8; i++)
                {
                    driver.Game.Events.Input.PointerMove(from + new Vector2(way * 45 * i, 0));
                    frames.Step();
                }
                driver.Game.Events.Input.PointerUp(from + new Vector2(way * 360, 0));
                // The page goes on moving after the finger is lifted, so these frames are timed
                // too.
                for (var i = 0; i < 20; i++)
                    frames.Step();
            }
        }
    }
}
