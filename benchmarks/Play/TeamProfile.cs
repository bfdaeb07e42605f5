/*
 * Opens the profiles of up to twelve other teams from the season's fixtures, one after another,
 * and prints for each the wall-clock time from the call until a picture with the dialog in it is
 * made.
 */
using System.Diagnostics;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.GameDriver;

namespace Kiv.Benchmarks;

/// <summary>How long the player waits for another team's profile: the server's answer, the dialog and its first picture.</summary>
static class TeamProfile
{
    const int Teams = 12;

    public static void Run()
    {
        using var game = new Playthrough(Path.Combine(Path.GetTempPath(), "kiv-swipe"));
        game.GoHome();
        game.CloseDialogs();
        var driver = game.Driver;
        var opponents = RegularSeriesDataModel.RegularSeriesCollection.SelectMany(series => new[] { series.HomeTeamId, series.AwayTeamId })
            .Where(team => team != TeamDataModel.TeamId).Distinct().Take(Teams);
        foreach (var team in opponents)
        {
            var watch = Stopwatch.StartNew();
            UIDialogTeamProfile.Open(team);
            // Steps of zero seconds let the game take in the answer without moving its clock on,
            // so real waiting is measured.
            while (driver.TryFind("CommandButton") is null)
                driver.Game.Step(0);
            using (driver.Picture())
                Console.Write($"{watch.Elapsed.TotalMilliseconds:F0} ms  ");
            // A dialog left open could let the next search find its button at once.
            game.CloseDialogs();
        }
        Console.WriteLine();
    }
}
