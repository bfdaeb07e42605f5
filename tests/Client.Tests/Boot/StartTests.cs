/*
 * Plays the start of the game through its user interface, from the splash to home, against a local
 * game server running in the same process. The constructor points preferences, bundle cache and
 * server data at a fresh folder and starts the server; Start then opens the game, and the helpers
 * tap through registration and download. Calling Start again within a test acts as a restart,
 * since the folder and the server's data remain. Much client state is static, so the constructor
 * and Dispose reset what would leak into the next test. Time is moved through the calendar that
 * the server reads.
 */
using System.Text;
using Kiv.Client.Api;
using Kiv.Client.Assets;
using Kiv.Client.Boot;
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Client.Tests.Api;
using Kiv.Client.UI;
using Kiv.Client.Web;
using Kiv.Content.Pictures;
using Kiv.Engine.Input;
using Kiv.Engine.Typography;
using Kiv.GameDriver;
using Kiv.LocalServer;
using Kiv.Protocol;
using Kiv.Tests;
using Microsoft.Data.Sqlite;
using SkiaSharp;
using Xunit;

namespace Kiv.Client.Tests.Boot;

/// <summary>The way from the splash to home as a player goes it, against the game's own server.</summary>
public sealed class StartTests : IDisposable
{
    /// <summary>One small picture for each bundle that the start asks for.</summary>
    sealed class FewPictures : IPictureSource
    {
        /// <summary>
        /// The driver needs no real artwork, so these two names suffice and each picture is encoded
        /// as a 4 by 4 image.
        /// </summary>
        public IReadOnlyCollection<PictureName> Pictures { get; } = [new("bg_home", "BG_home_league01"), new("btn_stadium", "Stadium_01")];

        public byte[] Encode(PictureName picture)
        {
            using var dot = new SKBitmap(4, 4);
            return dot.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        }
    }

    /// <summary>
    /// The real clock plus an offset. Raising Ahead lets the server see days pass at once, while
    /// the clock runs on from there. Timers and timestamps of TimeProvider are not overridden and
    /// keep real time.
    /// </summary>
    sealed class Calendar : TimeProvider
    {
        public TimeSpan Ahead { get; set; }
        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
    }

    readonly Calendar _calendar = new();
    readonly string _folder = Directory.CreateTempSubdirectory("kiv-start-").FullName;
    LocalGameServer _server;
    /// <summary>
    /// Empty until Start runs; the helpers that tap or wait cannot be used before that.
    /// </summary>
    Driver _driver = null!;

    public StartTests()
    {
        // Preferences, bundles and master data are set up before the server starts, so nothing
        // stored by an earlier test is found.
        Preferences.Open(Path.Combine(_folder, "preferences.json"));
        BundleCache.Folder = Path.Combine(_folder, "bundles");
        MasterDataModelUtility.DeleteMasterCache();
        // The user data is static; without this the new test would start as the player of the one
        // before.
        TeamDataModel.apiUserData.uid = TeamDataModel.apiUserData.playerId = "";
        _server = StartServer();
    }

    /// <summary>
    /// Also used to bring the server back after a test has disposed it. It reads the same data
    /// file, so accounts survive, and the client is pointed at the new address, which need not be
    /// the old one. The fixed seed makes the random choices repeatable.
    /// </summary>
    LocalGameServer StartServer()
    {
        var server = LocalGameServer.Start(new LocalServerOptions
        {
            DataFile = DataFile, CacheFolder = MadeOnce.Folder("start"),
            Pictures = new FewPictures(), RandomSeed = 3, Time = _calendar,
            IsDevelopment = true, CatchUpWeeks = 40, SkipTutorial = true,
        });
        KivApiConstants.AppVerDomain = server.Address;
        return server;
    }

    string DataFile => Path.Combine(_folder, "server.db");

    public void Dispose()
    {
        // The server is stopped first, because its data file lies in the folder that is deleted at
        // the end.
        _server.Dispose();
        // Else the next test would write this one's down, and bring the folder back.
        Preferences.Open(Path.Combine(OwnDataFolder.Path, "preferences.json"));
        Directory.Delete(_folder, true);
    }

    /// <summary>
    /// Returns once the title is there, which is earlier than a screen that can be tapped; WaitFor
    /// covers that.
    /// </summary>
    void Start()
    {
        _driver = new Driver();
        StartScene.Open();
        _driver.WaitFor("UIScreenTitle");
    }

    /// <summary>
    /// Waits until the element exists and the interface is neither busy nor blocked, then lets half
    /// a second of game time pass, so that a tap right after it is not swallowed.
    /// </summary>
    void WaitFor(string name)
    {
        _driver.WaitFor(name);
        _driver.WaitUntil(() => !UIManager.isBusy && !UIBarrier.instance.isBlocking, $"{name} stands");
        _driver.StepSeconds(0.5);
    }

    /// <summary>
    /// Waits for the login, not for the home screen. A test that acts on that screen has to wait
    /// for UIScreenHome as well.
    /// </summary>
    void WaitForHome() => _driver.WaitUntil(() => TeamDataModel.IsLoggedin, "home");

    void Register()
    {
        WaitFor("AgreeButton");
        _driver.Tap("AgreeButton");
        _driver.StepSeconds(0.5);
        _driver.Tap("TeamName");
        // The spaces around the name are typed on purpose: the tests expect the team to be called
        // 汐見ランタンズ without them.
        _driver.Type(" 汐見ランタンズ ");
        // Each list has to be opened before its rows can be tapped, and the game runs on for half
        // a second after each tap.
        foreach (var (list, year) in new[] { ("Year", "1985年"), ("Month", "4月"), ("Day", "1日") })
        {
            _driver.Tap(list);
            _driver.StepSeconds(0.5);
            _driver.Tap($"Rows/{year}");
            _driver.StepSeconds(0.5);
        }
        _driver.Tap("ConfirmButton");
        _driver.StepSeconds(0.5);
        _driver.Tap("RegisterButton");
    }

    /// <summary>
    /// The full way of a first start. The size dialog comes because a fresh cache folder holds no
    /// bundles yet.
    /// </summary>
    void StartAsNewPlayer()
    {
        Start();
        Register();
        WaitFor("UIDialogDownloadSizeCheck");
        _driver.TapIn("UIDialogDownloadSizeCheck", "OkButton");
        WaitForHome();
    }

    [Fact]
    public void A_new_player_registers_downloads_and_is_home_and_the_second_start_asks_nothing()
    {
        StartAsNewPlayer();
        Assert.Equal("汐見ランタンズ", TeamDataModel.TeamInfo.Value.TeamName.Value);
        Assert.Empty(AssetBundleManager.NotCached());
        Assert.Equal(Device.UniqueIdentifier, TeamDataModel.apiUserData.uid);

        List<Type> requests = [];
        // The event is static, so the handler is taken off again below. That works although
        // requests.Add makes a new delegate there, because delegates with the same target and
        // method are equal.
        ApiManager.OnFetch += requests.Add;
        Start();
        WaitForHome();
        ApiManager.OnFetch -= requests.Add;
        Assert.Null(_driver.TryFind("UIDialogDownloadSizeCheck"));
        // On the second start the client still asks for the version of the master data, but no
        // longer for the data itself, since its stored copy is current.
        Assert.Contains(typeof(MasterVersionRequestPacket), requests);
        Assert.DoesNotContain(typeof(MasterDataRequestPacket), requests);
        Assert.Equal("汐見ランタンズ", TeamDataModel.TeamInfo.Value.TeamName.Value);
    }

    [Fact]
    public void An_owner_who_was_long_away_is_offered_stronger_players_once()
    {
        StartAsNewPlayer();
        // Makes sure that there is something to exchange; otherwise the check for zero below would
        // prove nothing.
        Assert.NotEqual(0, WeakPlayers());

        // Twenty days without a login make the server treat the owner as a returning one.
        _calendar.Ahead = TimeSpan.FromDays(20);
        Start();
        WaitFor("UIDialogReturnUser");
        // Declining asks once more. Closing that question leads back to the offer, where the
        // change can still be accepted.
        _driver.Tap("QuitButton");
        WaitFor("UIDialogCommon");
        _driver.TapIn("UIDialogCommon", "CloseButton");
        _driver.StepSeconds(1);
        _driver.Tap("ChangeButton");
        WaitForHome();
        Assert.Equal(0, WeakPlayers());

        // The clock has not been moved again, so this start must reach home without the offer, and
        // the login reports the owner as active.
        Start();
        WaitForHome();
        Assert.Equal(eRestStatusCode.ACTIVE, LoginRequestPacket.response.Value!.RestStatus);

        // Counts fielders and pitchers whose master entry has the rarity NORMAL. A card without a
        // master entry does not count.
        static int WeakPlayers() => TeamDataModel.FielderTeamPlayerCollection.Concat(TeamDataModel.PitcherTeamPlayerCollection)
            .Count(card => MasterDataModel.PlayerDictionary.GetValueOrDefault(card.PlayerId)?.CardRarityCode == eCardRarityCode.NORMAL);
    }

    [Fact]
    public void A_season_goes_on_while_the_player_stays_and_its_end_is_told()
    {
        // From noon on, so that no day ends with it.
        _calendar.Ahead = DateTime.UtcNow.Date.AddDays(1).AddHours(3) - DateTime.UtcNow;
        StartAsNewPlayer();
        WaitFor("UIScreenHome");
        // The count is taken at home before the clock moves, so the next check can ask for exactly
        // one week more after five minutes.
        var played = WeeksPlayed();
        _calendar.Ahead += TimeSpan.FromMinutes(5);
        _driver.WaitUntil(() => WeeksPlayed() == played + 1, "the next week", 3000);

        // Three hours are enough to bring the season to its end.
        _calendar.Ahead += TimeSpan.FromHours(3);
        // The news waits until the player has closed what lies over his home.
        _driver.WaitUntil(() =>
        {
            // Closes one dialog at a time and only while nothing is moving. UIDialogCommon is left
            // alone because it is the news being waited for.
            if (UIManager.currentScreen?.tail is UIDialog and not UIDialogCommon && !UIManager.isBusy)
                UIManager.BackDialog();
            return _driver.TryFind("UIDialogCommon") is not null;
        }, "the news", 3000);
        WaitFor("UIDialogCommon");
        _driver.TapIn("UIDialogCommon", "OkButton");
        WaitFor("UIDialogSeasonResult");
        // The result must still be open after three seconds, not close or be covered by itself.
        _driver.StepSeconds(3);
        Assert.NotNull(_driver.TryFind("UIDialogSeasonResult"));

        static int WeeksPlayed() =>
            RegularSeriesDataModel.RegularSeriesCollection.Count(series => series.MatchStatusCode == eMatchStatusCode.AFTER);
    }

    [Fact]
    public void A_team_moves_to_another_installation()
    {
        StartAsNewPlayer();
        var team = TeamDataModel.TeamId;
        var isSet = false;
        // The password is set through the API directly, and the answer arrives by callback, so the
        // test waits for it before it changes devices.
        TeamConfigureDataMigrationRequestPacket.Request(eSnsAccountTypeCode.PASSWORD,
            "secret1", $"{team}", Device.Model, "", _ => isSet = true);
        _driver.WaitUntil(() => isSet, "the password is set");

        // Another device id together with another preferences file makes the next start look like
        // a fresh installation, so the title offers registration and migration again.
        Environment.SetEnvironmentVariable("KIV_DEVICE_ID", new string('b', 32));
        try
        {
            Preferences.Open(Path.Combine(_folder, "other.json"));
            Start();
            WaitFor("MigrationButton");
            _driver.Tap("MigrationButton");
            WaitFor("UIDialogRegisterDataMigration");
            _driver.Tap("PasswordButton");
            WaitFor("UIDialogInputUserIdPasswordMigration");
            _driver.Tap("UserId/TextField");
            _driver.Type($"{team}");
            _driver.TapIn("UIDialogInputUserIdPasswordMigration", "OkButton");
            // Confirming with the user id alone must bring up the caution instead of sending
            // anything on.
            _driver.StepSeconds(0.5);
            Assert.NotNull(_driver.TryFind("Caution"));
            _driver.Tap("Password/TextField");
            _driver.Type("secret1-lost");
            _driver.TapIn("UIDialogInputUserIdPasswordMigration", "OkButton");
            WaitFor("UIDialogCommon");
            _driver.TapIn("UIDialogCommon", "OkButton");
            WaitForHome();
            Assert.Equal((team, "汐見ランタンズ"), (TeamDataModel.TeamId, TeamDataModel.TeamInfo.Value.TeamName.Value));
        }
        finally
        {
            // The variable belongs to the whole process and would give the following tests the
            // wrong device.
            Environment.SetEnvironmentVariable("KIV_DEVICE_ID", null);
        }
    }

    [Fact]
    public void Nobody_plays_under_new_terms_before_agreeing_to_them()
    {
        StartAsNewPlayer();
        // The server is stopped before its data file is changed from outside, and started again on
        // the same file afterwards.
        _server.Dispose();
        // Without pooling the connection really closes at the end of the block, so the file is
        // free for the new server.
        using (var data = new SqliteConnection($"Data Source={DataFile};Pooling=False"))
        {
            data.Open();
            using var forget = data.CreateCommand();
            // json_set works on text and returns text, so the column is cast to text and the
            // result back to a blob, the type it had. The check for one changed row proves that
            // exactly one account was hit.
            forget.CommandText = "UPDATE documents SET json = CAST(json_set(CAST(json AS TEXT), '$.AgreedTerms', 0) AS BLOB) WHERE kind = 'account'";
            Assert.Equal(1, forget.ExecuteNonQuery());
        }
        _server = StartServer();

        Start();
        WaitFor("UIDialogTermsCheck");
        // Disagreeing leads back to the splash and then to the same question, with nobody logged
        // in. Only agreeing opens the way home.
        _driver.Tap("DisagreeButton");
        _driver.WaitFor("UIScreenSplash");
        WaitFor("UIDialogTermsCheck");
        Assert.False(TeamDataModel.IsLoggedin);
        _driver.Tap("AgreeButton");
        WaitForHome();
    }

    [Fact]
    public void A_deleted_account_makes_room_for_a_new_one()
    {
        StartAsNewPlayer();
        var team = TeamDataModel.TeamId;
        WaitFor("UIScreenHome");
        UIManager.ReqDialog("UI/UIDialogDeleteAccountCheck");
        WaitFor("UIDialogDeleteAccountCheck");
        _driver.Tap("NextButton");
        WaitFor("UIDialogDeleteAccount");
        _driver.Tap("DeleteButton");
        WaitFor("UIDialogCommon");
        _driver.TapIn("UIDialogCommon", "OkButton");
        // After the deletion the game asks for a new registration. The bundles are still in the
        // cache, so no size dialog comes this time.
        Register();
        WaitForHome();
        Assert.NotEqual(team, TeamDataModel.TeamId);
    }

    [Fact]
    public void Maintenance_is_told_and_leads_back_to_the_start()
    {
        StartAsNewPlayer();
        Start();
        // Makes the client's requests meet error 503 while the server itself runs normally. It is
        // set back to 0 before the dialog is confirmed, so the new attempt can succeed.
        ApiManager.instance.requestMeta.debugErrorCode = 503;
        WaitFor("UIDialogMaintenance");
        // Maintenance has its own dialog; the general error dialog must not come up beside it.
        Assert.Null(_driver.TryFind("UIDialogCommon"));
        ApiManager.instance.requestMeta.debugErrorCode = 0;
        _driver.TapIn("UIDialogMaintenance", "OkButton");
        WaitForHome();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_server_that_is_away_is_told_and_tried_again(bool isResting)
    {
        // Two ways of being away: a server that answers 503 without a body, and an address where
        // no server is expected to listen.
        using var resting = new LoopbackServer
        {
            Answer = (_, response) =>
            {
                response.StatusCode = 503;
                return Task.FromResult(Array.Empty<byte>());
            },
        };
        KivApiConstants.AppVerDomain = isResting ? resting.Address : "http://127.0.0.1:9/";
        Start();
        WaitFor("UIDialogCommon");
        // The right address is restored before OK is tapped, because the tap starts the new
        // attempt.
        KivApiConstants.AppVerDomain = _server.Address;
        _driver.TapIn("UIDialogCommon", "OkButton");
        WaitFor("AgreeButton");
    }

    [Fact]
    public void A_download_that_breaks_off_says_so_and_starts_over()
    {
        Start();
        Register();
        WaitFor("UIDialogDownloadSizeCheck");
        // Stopped while the size dialog is open, so the download that OK starts finds no server.
        _server.Dispose();
        _driver.TapIn("UIDialogDownloadSizeCheck", "OkButton");
        WaitFor("UIDialogCommon");
        // The server is back before the message is confirmed. The account is in its data file, so
        // the game goes straight to the size dialog and does not ask for registration again.
        _server = StartServer();
        _driver.TapIn("UIDialogCommon", "OkButton");
        WaitFor("UIDialogDownloadSizeCheck");
        _driver.TapIn("UIDialogDownloadSizeCheck", "OkButton");
        WaitForHome();
    }

    [Fact]
    public void A_version_that_is_too_old_goes_no_further()
    {
        // The least version 98.0.0 lies above the client's own, and the review version 99.0.0
        // keeps it from counting as in review. In this raw string only double braces insert a
        // value; the single ones are part of the JSON.
        using var server = new LoopbackServer
        {
            Answer = (_, _) => Task.FromResult(Encoding.UTF8.GetBytes($$"""
                {"prodUrl":"{{_server.Address}}","expoUrl":"{{_server.Address}}","reviewVersion":"99.0.0","minVersion":"98.0.0","androidNoticeUrl":"{{_server.Address}}web/notice"}
                """)),
        };
        KivApiConstants.AppVerDomain = server.Address;
        Start();
        WaitFor("UIDialogMaintenance");
        Assert.Equal("アプリ更新が必要です", _driver.Find<Text>("Description").Content);
        // Opens the notice named in the version file, which the real server delivers. Escape
        // closes the page and leaves the maintenance dialog standing.
        _driver.Tap("InfoButton");
        WaitFor("Heading");
        _driver.Press(Key.Escape);
        WaitFor("UIDialogMaintenance");
        // A page that cannot be reached must show its message in the dialog, and Escape must still
        // lead back.
        UIDialogWebView.Open(UIDialogWebView.eWebViewType.MaintenanceNotice, "http://127.0.0.1:9/gone");
        _driver.WaitUntil(() => _driver.TryFind("State")?.GetComponent<Text>()?.Content == "ページを表示できませんでした", "the page is given up");
        _driver.WaitForRest();
        _driver.Press(Key.Escape);
        _driver.WaitForRest();
        WaitFor("UIDialogMaintenance");
        // Confirming starts over from the splash and ends at the same dialog, since the version
        // has not changed.
        _driver.TapIn("UIDialogMaintenance", "OkButton");
        _driver.WaitFor("UIScreenSplash");
        WaitFor("UIDialogMaintenance");
    }
}
