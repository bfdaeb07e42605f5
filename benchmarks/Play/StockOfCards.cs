/*
 * Puts a made-up stock of cards in place of the team's own, then measures work on it in two ways.
 * Tell prints the wall-clock time of single actions: filtering, sorting and opening the dialog.
 * FrameTimes then gathers the frames of scripted drags. The order matters: the stock must be in
 * the model before the dialog opens, and the dialog of the last round must stay open for the
 * scrolling.
 */
using System.Diagnostics;
using System.Numerics;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.UI;
using Kiv.GameDriver;
using Kiv.Protocol;

namespace Kiv.Benchmarks;

/// <summary>A stock of five hundred cards: how long it takes to open, to filter and to sort, and how it scrolls.</summary>
static class StockOfCards
{
    const int Cards = 500, Rounds = 5;

    public static void Run()
    {
        using var game = new Playthrough(Path.Combine(Path.GetTempPath(), "kiv-swipe"));
        game.GoHome();
        var driver = game.Driver;
        driver.StepSeconds(2);
        var masters = MasterDataModel.PlayerDictionary.Values.ToArray();
        // Steps of 37 mix the players: with 1000 masters, card 27 takes index 999 and card 28
        // wraps round to 36. With fewer masters than cards, players repeat, but ids stay unique.
        var stock = Enumerable.Range(0, Cards).Select(i => Card(900_000 + i, masters[i * 37 % masters.Length])).ToList();
        TeamDataModel.OverWriteTeamStockPlayerDataList(stock);
        driver.StepSeconds(1);

        var filter = new PlayerFilterSetting { PositionMatchCodeList = [ePositionCode.SS, ePositionCode.CF], SkillString = "打" };
        foreach (var turn in new[] { "first", "second" })
            Tell($"filter, {turn} time", () => stock.Count(card => filter.CanPassFilter(card.PlayerId, card.SkillIdList)));
        foreach (var order in Enum.GetValues<StockCards.eSortState>())
            Tell($"sort {order}", () => StockCards.Sort(stock, order));
        for (var round = 0; round < Rounds; round++)
        {
            Tell("open", () =>
            {
                // Opening alone would leave out the first frames, so three steps count towards the
                // time.
                UIDialogStockPlayer.Open();
                driver.Step(3);
            });
            driver.StepSeconds(1);
            if (round < Rounds - 1)
                UIManager.BackDialog();
            driver.StepSeconds(1);
        }

        using var frames = new FrameTimes(driver);
        for (var round = 0; round <= 8; round++)
        {
            var from = new Vector2(320, 300);
            driver.Game.Events.Input.PointerDown(from);
            for (var i = 0; i <= 6; i++)
            {
                // Seven moves take y from 300 to 780; in rounds 3 and 7 the factor -0.5 takes it
                // back the other way, to 60. The 40 frames after release catch any movement that
                // goes on by itself.
                driver.Game.Events.Input.PointerMove(from + new Vector2(0, 80 * i * (round % 4 == 3 ? -0.5f : 1)));
                frames.Step();
            }
            driver.Game.Events.Input.PointerUp(driver.Game.Events.Pointer.Position);
            for (var i = 0; i < 40; i++)
                frames.Step();
            if (round == 0)
                frames.Forget();
        }
        frames.Tell();
    }

    static TeamStockPlayerResponseEntity Card(long id, PlayerResponseEntity master)
    {
        var card = new TeamStockPlayerResponseEntity();
        card.SetTrainingData(eStockStatusCode.STAY, master.PlayerId, id, [.. master.SkillList.Take(4).Select(skill => skill.SkillId)],
            master.CombinationIdList,
            DateTime.UnixEpoch.AddMinutes(id), -1, false, [], DateTime.UnixEpoch, -1, false);
        return card;
    }

    static void Tell(string what, Action action)
    {
        var watch = Stopwatch.StartNew();
        action();
        Console.WriteLine($"{what}: {watch.Elapsed.TotalMilliseconds:F1} ms");
    }
}
