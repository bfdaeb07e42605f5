/*
 * Drags cards between random places of the lineup editor while FrameTimes records, then times the
 * evaluation of a lineup by itself. Run has to open the editor and wait until it has settled
 * before it reads the slots. The second part uses the cards of the team and the order and deck the
 * editor holds after the drags.
 */
using System.Diagnostics;
using System.Numerics;
using Kiv.Client.Data;
using Kiv.Client.TeamEdit;
using Kiv.Client.UI;
using Kiv.GameDriver;

namespace Kiv.Benchmarks;

/// <summary>Drags cards about the lineup editor, and tells how long the frames take and what each move costs to think about.</summary>
static class LineupDrag
{
    const int Drags = 60, Lineups = 5000;

    public static void Run()
    {
        using var game = new Playthrough(Path.Combine(Path.GetTempPath(), "kiv-swipe"));
        game.GoHome();
        var driver = game.Driver;
        UIManager.ReqScreen(nameof(UIScreenTeamEdit));
        driver.WaitFor("TeamDataSave");
        driver.StepSeconds(2);
        var places = ((UIScreenTeamEdit)UIManager.currentScreen!).playerFielderSlotList;
        using var frames = new FrameTimes(driver);
        // The fixed seed picks the same places on each run, so that runs can be compared.
        var (dice, input) = (new Random(5), driver.Game.Events.Input);
        for (var drag = 0; drag < Drags; drag++)
        {
            var (from, to) = (Somewhere(), Somewhere());
            input.PointerDown(from);
            // Twenty-one moves, from i / 20f of 0 to 1, so both ends are touched exactly.
            for (var i = 0; i <= 20; i++)
            {
                input.PointerMove(Vector2.Lerp(from, to, i / 20f));
                frames.Step();
            }
            input.PointerUp(to);
            for (var i = 0; i < 20; i++)
                frames.Step();
        }
        frames.Tell();

        var cards = TeamDataModel.FielderTeamPlayerCollection.Concat(TeamDataModel.PitcherTeamPlayerCollection)
            .Where(player => player.PlayerId != -1)
            .Select(player => new LineupCard(player, MasterDataModel.PlayerDictionary[player.PlayerId], false))
            .ToDictionary(card => card.Player.UniquePlayerId);
        var (order, deck) = (TeamEditDataModel.Instance.GetFormationData(), TeamEditDataModel.Instance.GetTempSaveData());
        // A first run that isn't timed, so that compiling and filling caches don't count.
        Think();
        var watch = Stopwatch.StartNew();
        Think();
        // The time is for all 5000 lineups: 50 ms in all would be told as 10 µs each.
        Console.WriteLine($"rate and combinations of a lineup: {watch.Elapsed.TotalMicroseconds / Lineups:F0} µs");

        void Think()
        {
            for (var i = 0; i < Lineups; i++)
            {
                var lineup = new Lineup(order, deck.AllIdList, cards);
                _ = lineup.Rate;
                CombinationManager.GetCombinationData(lineup);
            }
        }

        Vector2 Somewhere() => places[dice.Next(places.Count)].Place;
    }
}
