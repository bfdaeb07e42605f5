using System.Globalization;
using Kiv.Client.Home;
using Kiv.Client.UI;
using Kiv.Engine;
using Kiv.GameDriver;
using Xunit;

namespace Kiv.Client.Tests.Home;

/// <summary>
/// A player without a plan, on the game's own server, whose clock runs with the frames. KIV_PLAY_MINUTES makes it longer; an hour
/// takes some minutes.
/// </summary>
public sealed class RandomPlayTests : OwnTime
{
    static readonly double Minutes = double.Parse(Environment.GetEnvironmentVariable("KIV_PLAY_MINUTES") ?? "6", CultureInfo.InvariantCulture);

    readonly List<string> _errors = [];

    public RandomPlayTests() : base(TimeSpan.FromMinutes(5)) { }

    [Fact]
    public void Whatever_is_tapped_the_game_goes_on_and_grows_no_larger()
    {
        var player = new RandomPlayer(_game.Driver, seed: 11);
        Log.ErrorSink = error => _errors.Add($"{string.Join(" < ", player.Diary.Take(3))}: {error}");
        player.Play(TimeSpan.FromMinutes(Minutes / 3));
        var before = Measure(player);
        player.Play(TimeSpan.FromMinutes(Minutes * 2 / 3));
        var after = Measure(player);

        TestContext.Current.SendDiagnosticMessage($"{Minutes} minutes, {player.Taps} taps: {before} then {after}");
        Assert.True(player.Taps > Minutes * 10, $"only {player.Taps} taps in {Minutes} minutes");
        Assert.True(!_errors.Exists(error => error.Contains("Exception")), string.Join('\n', _errors.Take(10)));
        Assert.IsType<UIScreenHome>(UIManager.currentScreen);
        // Lists keep the rows that they have once shown.
        Assert.InRange(after.Objects, 0, before.Objects * 1.05 + 400);
        // The league's weeks leave their records with the server; a leak would be far larger.
        Assert.InRange(after.Bytes, 0, before.Bytes + 40_000_000);
    }

    /// <summary>What the home screen takes once everything else is closed.</summary>
    (int Objects, long Bytes) Measure(RandomPlayer player)
    {
        player.Rest();
        // The server works in the same memory, and may be at a large answer.
        var bytes = Enumerable.Range(0, 5).Min(_ =>
        {
            Thread.Sleep(50);
            return GC.GetTotalMemory(forceFullCollection: true);
        });
        return (_game.Driver.Game.Scenes.AllObjects().Count(), bytes);
    }
}
