using Kiv.Client.Data;
using Kiv.Client.Shop;
using Kiv.GameDriver;

namespace Kiv.Benchmarks;

/// <summary>Signs players of all ranks, and tells how long the frames take in which their cards are turned over.</summary>
static class NewCard
{
    public static void Run()
    {
        using var game = new Playthrough(Path.Combine(Path.GetTempPath(), "kiv-swipe"));
        game.GoHome();
        var driver = game.Driver;
        using var frames = new FrameTimes(driver);
        for (var round = 0; round < 2; round++)
        {
            // The first time brings the pictures.
            frames.Forget();
            foreach (var player in MasterDataModel.PlayerDictionary.Values.DistinctBy(player => player.CardRarityCode))
            {
                UIDialogPlayerAcquisition.Open(new()
                {
                    PlayerId = player.PlayerId, PlayerName = player.DisplayName1, RarityCode = player.CardRarityCode, ShowSnsShare = true,
                });
                for (var frame = 0; frame < 4 / Driver.FrameTime; frame++)
                    frames.Step();
                driver.CloseDialogs();
            }
        }
        frames.Tell();
    }
}
