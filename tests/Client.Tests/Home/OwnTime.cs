using Kiv.Client.Assets;
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Content.Pictures;
using Kiv.Engine;
using Kiv.Engine.Loop;
using Kiv.GameDriver;
using Kiv.LocalServer;
using Kiv.LocalServer.Assets;
using Kiv.LocalServer.World;
using Kiv.Tests;
using SkiaSharp;

namespace Kiv.Client.Tests.Home;

/// <summary>A new team at home, on a server whose clock runs with the game's frames.</summary>
public abstract class OwnTime : IDisposable
{
    /// <summary>Every picture of the world, but as a dot, so that nobody waits for them to be drawn.</summary>
    sealed class Dots : IPictureSource
    {
        static readonly byte[] Dot = new SKBitmap(4, 4).Encode(SKEncodedImageFormat.Png, 100).ToArray();

        public IReadOnlyCollection<PictureName> Pictures { get; } =
            new PictureCatalog(PictureWorlds.Of(new GameWorld(GameWorld.DefaultSeed))).Pictures;
        public byte[] Encode(PictureName picture) => Dot;
    }

    sealed class GameClock : TimeProvider
    {
        /// <summary>Noon in Japan: no day ends in the middle of a test, whenever that runs.</summary>
        DateTimeOffset _start = new(DateTime.UtcNow.Date.AddHours(3), TimeSpan.Zero);
        Game? _game;

        public override DateTimeOffset GetUtcNow() => _start.AddSeconds(_game?.Clock.UnscaledTime ?? 0);

        public void Move(TimeSpan by) => _start += by;

        public void Follow(Game? game, TimeSpan after = default) => (_start, _game) = (GetUtcNow() + after, game);
    }

    readonly string _folder = Directory.CreateTempSubdirectory("kiv-play-").FullName;
    readonly Action<string> _errorSink = Log.ErrorSink;
    readonly Action<string> _browser = KivUtility.Browser;
    readonly GameClock _clock = new();
    protected LocalServerOptions _options;
    protected Playthrough _game;

    protected OwnTime(TimeSpan weekLength, double speed = 1, bool skipTutorial = true, string teamName = "汐見ランタンズ")
    {
        Preferences.Open(Path.Combine(_folder, "preferences.json"));
        BundleCache.Folder = Path.Combine(_folder, "bundles");
        MasterDataModelUtility.DeleteMasterCache();
        TeamDataModel.apiUserData.uid = TeamDataModel.apiUserData.playerId = "";
        KivUtility.Browser = _ => { };
        _options = new LocalServerOptions
        {
            DataFile = Path.Combine(_folder, "server.db"), CacheFolder = MadeOnce.Folder("dots"),
            Pictures = new Dots(), RandomSeed = 5, Time = _clock, WeekLength = weekLength, Speed = speed,
            SkipTutorial = skipTutorial,
        };
        _game = Start(goesHome: false);
        _game.GoHome(teamName);
    }

    Playthrough Start(bool goesHome = true)
    {
        var game = new Playthrough(KivUserDataManager.directoryPath, options: _options);
        _clock.Follow(game.Driver.Game);
        if (goesHome)
            game.GoHome();
        return game;
    }

    /// <summary>Somebody sets the computer's clock.</summary>
    protected void MoveClock(TimeSpan by) => _clock.Move(by);

    /// <summary>The program has been closed, however it stood, and is opened again.</summary>
    protected void Restart(TimeSpan after = default, bool goesHome = true)
    {
        _game.Dispose();
        _clock.Follow(null, after);
        _ = new Game();
        Store.Reset();
        _game = Start(goesHome);
    }

    public void Dispose()
    {
        _game.Dispose();
        Log.ErrorSink = _errorSink;
        KivUtility.Browser = _browser;
        // Else the next test would write this one's down, and bring the folder back.
        Preferences.Open(Path.Combine(OwnDataFolder.Path, "preferences.json"));
        Directory.Delete(_folder, true);
    }
}
