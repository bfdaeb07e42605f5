/*
 * Builds one hand of up to five cards from the master data and opens it as a pack three times
 * over, stepping the game through the effect frame by frame while FrameTimes measures. The cards
 * are made up here, so no pack has to be bought or drawn.
 */
using Kiv.Client.Data;
using Kiv.Client.Shop;
using Kiv.GameDriver;
using Kiv.Protocol;

namespace Kiv.Benchmarks;

/// <summary>Opens packs of five of the rarest cards, and tells how long the frames take.</summary>
static class PackOpening
{
    public static void Run()
    {
        using var game = new Playthrough(Path.Combine(Path.GetTempPath(), "kiv-swipe"));
        game.GoHome();
        var driver = game.Driver;
        var best = MasterDataModel.PlayerDictionary.Values.Where(player => player.CardRarityCode >= eCardRarityCode.ULTRA_RARE).Take(5);
        // The list is filled once and shared by all three packs, so later packs show the same
        // cards. The unique ids run from 1.
        List<AgentPlayerResponseEntity> cards = [.. best.Select((player, i) =>
            new AgentPlayerResponseEntity
            {
                uniquePlayerId = i + 1, playerId = player.PlayerId,
                skillIdList = [.. player.SkillList.Take(4).Select(skill => skill.SkillId)],
            })];
        using var frames = new FrameTimes(driver);
        for (var pack = 0; pack < 3; pack++)
        {
            // The first time brings the pictures.
            frames.Forget();
            UIDialogFivePackEffect.Open(new() { agentPlayerResponseEntityList = cards });
            for (var frame = 0; frame < 14 / Driver.FrameTime; frame++)
                frames.Step();
            driver.Find<UIDialogFivePackEffect>("UIDialogFivePackEffect").Close();
            driver.WaitForRest();
            driver.StepSeconds(1);
        }
        frames.Tell();
    }
}
