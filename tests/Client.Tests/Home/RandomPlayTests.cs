using System.Globalization;
using Kiv.Client.Api;
using Kiv.Client.Home;
using Kiv.Client.UI;
using Kiv.Engine;
using Kiv.Engine.Controls;
using Kiv.Engine.Scenes;
using Kiv.GameDriver;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Xunit;

namespace Kiv.Client.Tests.Home;

/// <summary>
/// A player without a plan, on the game's own server, whose clock runs with the frames. KIV_PLAY_MINUTES makes it longer; an hour
/// takes some minutes.
/// </summary>
public sealed class RandomPlayTests : OwnTime
{
    static readonly double Minutes = double.Parse(Environment.GetEnvironmentVariable("KIV_PLAY_MINUTES") ?? "6", CultureInfo.InvariantCulture);

    /// <summary>No answer, a broken server, a refusal.</summary>
    static readonly int[] Faults = [0, 500, 1000];

    static readonly string[] Dialogs =
    [
        .. typeof(UIScreenHome).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(UIDialog)) && !type.IsAbstract && !type.Namespace!.EndsWith("Gallery")).Select(type => type.Name).Order(),
    ];

    readonly List<string> _errors = [];
    readonly Random _dice = new(3);

    public RandomPlayTests() : base(TimeSpan.FromMinutes(1), speed: 12) { }

    [Fact]
    public void Whatever_is_tapped_the_game_goes_on_and_grows_no_larger()
    {
        _game.Give(Reward.Gold(20_000_000), Reward.Crystal(100_000), Reward.AgentPoint(100_000), Reward.Training(100_000),
            Reward.OpenPack(Packs.SuperRare, 5), Reward.BoxedPack(Packs.Premium, 5));
        var player = new RandomPlayer(_game.Driver, seed: 11);
        Log.ErrorSink = error => _errors.Add($"{string.Join(" < ", player.Diary.Take(3))}: {error}");
        Play(player, Minutes / 3);
        var before = Measure(player);
        Play(player, Minutes * 2 / 3);
        var after = Measure(player);

        TestContext.Current.SendDiagnosticMessage(
            $"{Minutes} minutes, {player.Taps} taps: {Count(before)} then {Count(after)}\n{player.Met.Count} dialogs, not {string.Join(", ", Dialogs.Except(player.Met))}");
        Assert.True(player.Taps > Minutes * 10, $"only {player.Taps} taps in {Minutes} minutes");
        Assert.True(!_errors.Exists(error => error.Contains("Exception")), string.Join('\n', _errors.Take(10)));
        Assert.IsType<UIScreenHome>(UIManager.currentScreen);
        var grown = after.Objects.Select(now => (now.Key, By: now.Value - before.Objects.GetValueOrDefault(now.Key))).OrderByDescending(now => now.By);
        Assert.True(Count(after) < Count(before) * 1.05 + 400, $"{Count(before)} objects have become {Count(after)}: {string.Join(", ", grown.Take(80))}");
        // The league's weeks leave their records with the server; a leak would be far larger.
        Assert.InRange(after.Bytes, 0, before.Bytes + 40_000_000);
    }

    /// <summary>Lists keep the rows that they have once shown.</summary>
    static bool IsLasting(SceneObject o) => o.Parent?.GetComponentInParent<RecyclingList>(true) == null;

    static int Count((Dictionary<string, int> Objects, long Bytes) state) => state.Objects.Values.Sum();

    /// <summary>Now and then an answer gets lost, or is a refusal.</summary>
    void Play(RandomPlayer player, double minutes)
    {
        ApiManager.OnFetch += Disturb;
        player.Play(TimeSpan.FromMinutes(minutes));
        ApiManager.OnFetch -= Disturb;
        ApiManager.instance.dummyError = false;

        void Disturb(Type request)
        {
            ApiManager.instance.dummyError = _dice.Next(25) == 0;
            ApiManager.instance.dummyStatusCode = Faults[_dice.Next(Faults.Length)];
        }
    }

    /// <summary>What the home screen takes once everything else is closed: its objects by their places, and all memory.</summary>
    (Dictionary<string, int> Objects, long Bytes) Measure(RandomPlayer player)
    {
        player.Rest();
        // The server works in the same memory, and may be at a large answer.
        var bytes = Enumerable.Range(0, 5).Min(_ =>
        {
            Thread.Sleep(50);
            return GC.GetTotalMemory(forceFullCollection: true);
        });
        return (_game.Driver.Game.Scenes.AllObjects().Where(IsLasting).CountBy(o => $"{o.Parent?.Parent?.Parent?.Name}/{o.Parent?.Parent?.Name}/{o.Parent?.Name}/{o.Name}").ToDictionary(), bytes);
    }
}
