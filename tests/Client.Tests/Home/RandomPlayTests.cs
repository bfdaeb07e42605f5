using System.Globalization;
using Kiv.Client.Assets;
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.UI;
using Kiv.Content.Pictures;
using Kiv.Engine;
using Kiv.Engine.Loop;
using Kiv.GameDriver;
using Kiv.LocalServer;
using Kiv.LocalServer.Assets;
using Kiv.LocalServer.World;
using SkiaSharp;
using Xunit;

namespace Kiv.Client.Tests.Home;

/// <summary>
/// A player without a plan, on the game's own server, whose clock runs with the frames. KIV_PLAY_MINUTES makes it longer; an hour
/// takes some minutes.
/// </summary>
public sealed class RandomPlayTests : IDisposable
{
    static readonly double Minutes = double.Parse(Environment.GetEnvironmentVariable("KIV_PLAY_MINUTES") ?? "6", CultureInfo.InvariantCulture);

    /// <summary>Every picture of the world, but as a dot, so that nobody waits for them to be drawn.</summary>
    sealed class Dots : IPictureSource
    {
        static readonly byte[] Dot = new SKBitmap(4, 4).Encode(SKEncodedImageFormat.Png, 100).ToArray();

        public IReadOnlyCollection<PictureName> Pictures { get; } = new PictureCatalog(PictureWorlds.Of(new GameWorld(GameWorld.DefaultSeed))).Pictures;
        public byte[] Encode(PictureName picture) => Dot;
    }

    sealed class GameClock : TimeProvider
    {
        readonly DateTimeOffset _start = DateTimeOffset.UtcNow;
        public Game? Game { get; set; }
        public override DateTimeOffset GetUtcNow() => _start.AddSeconds(Game?.Clock.UnscaledTime ?? 0);
    }

    readonly string _folder = Directory.CreateTempSubdirectory("kiv-play-").FullName;
    readonly List<string> _errors = [];
    readonly Action<string> _errorSink = Log.ErrorSink;
    readonly Action<string> _browser = KivUtility.Browser;
    readonly Playthrough _game;

    public RandomPlayTests()
    {
        Preferences.Open(Path.Combine(_folder, "preferences.json"));
        BundleCache.Folder = Path.Combine(_folder, "bundles");
        MasterDataModelUtility.DeleteMasterCache();
        TeamDataModel.apiUserData.uid = TeamDataModel.apiUserData.playerId = "";
        KivUtility.Browser = _ => { };
        var clock = new GameClock();
        _game = new Playthrough(KivUserDataManager.directoryPath, options: new LocalServerOptions
        {
            DataFile = Path.Combine(_folder, "server.db"), CacheFolder = Path.Combine(Path.GetTempPath(), "kiv-dots-cache"),
            Pictures = new Dots(), RandomSeed = 5, Time = clock,
        });
        clock.Game = _game.Driver.Game;
    }

    public void Dispose()
    {
        _game.Dispose();
        Log.ErrorSink = _errorSink;
        KivUtility.Browser = _browser;
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void Whatever_is_tapped_the_game_goes_on_and_grows_no_larger()
    {
        _game.GoHome();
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
        Assert.InRange(after.Objects, 0, before.Objects * 1.05);
        // The league's weeks leave their records with the server; a leak would be far larger.
        Assert.InRange(after.Bytes, 0, before.Bytes + 20_000_000);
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
