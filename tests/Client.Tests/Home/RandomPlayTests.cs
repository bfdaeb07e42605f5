using System.Globalization;
using Kiv.Client.Api;
using Kiv.Client.Home;
using Kiv.Client.Tutorial;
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
/// A player without a plan, on the game's own server, whose clock runs with the frames, and whose answers get lost now and then.
/// KIV_RANDOM_SEED makes it another player.
/// </summary>
public sealed class RandomPlayTests : OwnTime
{
    /// <summary>No answer, a broken server, a refusal.</summary>
    static readonly int[] Faults = [0, 500, 1000];
    const int Maintenance = 503;

    static readonly string[] Dialogs =
    [
        .. typeof(UIScreenHome).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(UIDialog)) && !type.IsAbstract && !type.Namespace!.EndsWith("Gallery"))
            .Select(type => type.Name)
            // No lesson darkens the screen without a word.
            .Where(name => name != nameof(UIDialogTutorialMask)).Order(),
    ];

    const int LivesOfTeam = 5, MostLives = 30;

    static readonly int Seed = int.Parse(Environment.GetEnvironmentVariable("KIV_RANDOM_SEED") ?? "11", CultureInfo.InvariantCulture);

    readonly List<string> _errors = [];
    readonly Random _dice = new(3);
    readonly RandomPlayer _player;

    public RandomPlayTests() : base(TimeSpan.FromMinutes(1), speed: 12, teamName: RandomPlayer.TrickyName)
    {
        _player = new(_game.Driver, Seed);
        Log.ErrorSink = error => _errors.Add($"{string.Join(" < ", _player.Diary.Take(3))}: {error}");
        _game.MakeRich();
    }

    [Fact]
    public void Whatever_is_tapped_the_game_goes_on_and_grows_no_larger() => Live(minutes: 4);

    IEnumerable<string> Missing => Dialogs.Except(_player.Met);

    /// <summary>Some minutes of work for some hours of play: run it with "-explicit only".</summary>
    [Fact(Explicit = true)]
    public void A_long_life_leads_to_every_dialog()
    {
        for (var life = 0; Missing.Any(); life++)
        {
            Assert.True(life < MostLives, $"never met: {string.Join(", ", Missing)}");
            if (life % LivesOfTeam == LivesOfTeam - 1)
                BeginAnew();
            // One by one they are opened with a show.
            _game.SendMail(Reward.OpenPack(Packs.Standard));
            _game.SendMail(Reward.OpenPack(Packs.Standard));
            Live(minutes: 15);

            _game.ChangeTerms();
            _options = _options with { SkipTutorial = false };
            Restart(after: TimeSpan.FromDays(life == 0 ? 20 : 0), goesHome: false);
            _player.Driver = _game.Driver;
            _player.Rest();
        }
    }

    /// <summary>Gives the team up, and finds the way from the registration through the lessons.</summary>
    void BeginAnew()
    {
        _game.Play(["@UIDialogDeleteAccount", "1", "DeleteButton", "1"]);
        // The league's next round may find the team gone, and the title comes by itself.
        if (_game.Driver.TryFind("OkButton") is { } ok)
            _game.Driver.Tap(ok);
        _game.Play(["+UIScreenTitle"]);
        do
        {
            _player.Play(TimeSpan.FromSeconds(10));
            if (UIManager.currentScreen is UIScreenHome)
                new Pupil(_game.Driver).FindBack();
        }
        while (UIManager.currentScreen is not UIScreenHome || Pupil.IsLearning);
        _game.MakeRich();
    }

    /// <summary>A while of play in one go.</summary>
    void Live(double minutes)
    {
        var taps = _player.Taps;
        Play(minutes / 3);
        var before = Measure();
        Play(minutes * 2 / 3);
        var after = Measure();

        TestContext.Current.SendDiagnosticMessage(
            $"{minutes} minutes, {_player.Taps - taps} taps: {Count(before)} objects, then {Count(after)}\n"
            + $"{_player.Met.Count} dialogs so far, not {string.Join(", ", Missing)}");
        Assert.True(_player.Taps - taps > minutes * 10, $"only {_player.Taps - taps} taps in {minutes} minutes");
        Assert.DoesNotContain(_errors, error => error.Contains("Exception"));
        Assert.Empty(_player.Misread);
        Assert.IsType<UIScreenHome>(UIManager.currentScreen);
        var grown = after.Objects.Select(now => (now.Key, By: now.Value - before.Objects.GetValueOrDefault(now.Key)))
            .OrderByDescending(now => now.By);
        Assert.True(Count(after) < Count(before) * 1.05 + 400,
            $"{Count(before)} objects have become {Count(after)}: {string.Join(", ", grown.Take(80))}");
        // The league's weeks leave their records with the server; a leak would be far larger.
        Assert.InRange(after.Bytes, 0, before.Bytes + 40_000_000);
    }

    void Play(double minutes)
    {
        ApiManager.OnFetch += Disturb;
        _player.Play(TimeSpan.FromMinutes(minutes));
        ApiManager.OnFetch -= Disturb;
        ApiManager.instance.dummyError = false;

        void Disturb(Type request)
        {
            ApiManager.instance.dummyError = _dice.Next(25) == 0;
            ApiManager.instance.dummyStatusCode = _dice.Next(50) == 0 ? Maintenance : Faults[_dice.Next(Faults.Length)];
        }
    }

    /// <summary>What the home screen takes once everything else is closed: its objects by their places, and all memory.</summary>
    (Dictionary<string, int> Objects, long Bytes) Measure()
    {
        _player.Rest();
        // The server works in the same memory, and may be at a large answer.
        var bytes = Enumerable.Range(0, 5).Min(_ =>
        {
            Thread.Sleep(50);
            return GC.GetTotalMemory(forceFullCollection: true);
        });
        return (_game.Driver.Game.Scenes.AllObjects().Where(IsLasting)
            .CountBy(o => $"{o.Parent?.Parent?.Parent?.Name}/{o.Parent?.Parent?.Name}/{o.Parent?.Name}/{o.Name}").ToDictionary(), bytes);
    }

    static int Count((Dictionary<string, int> Objects, long Bytes) state) => state.Objects.Values.Sum();

    /// <summary>Lists keep the rows that they have once shown.</summary>
    static bool IsLasting(SceneObject o) => o.Parent?.GetComponentInParent<RecyclingList>(true) == null;
}
